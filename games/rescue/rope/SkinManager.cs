namespace Tessarine.Games.Rescue.Rope;

/// <summary>Eight looks of the hero, and for each one an enemy that matches.</summary>
public static class RopeSkins
{
    public const int Count = 8;
    static readonly Hue[] hoods = [Pal.Cherry, Pal.Sky, Pal.Fern, Pal.Grape, Pal.Tangerine, Pal.Ink, Pal.Guava, Pal.Lagoon];
    static readonly Hue[] scarfs = [Pal.Honey, Pal.Cherry, Pal.Tangerine, Pal.Pear, Pal.Blueberry, Pal.Cherry, Pal.Lagoon, Pal.Guava];
    static readonly Hue[] hides = [Pal.Pear, Pal.Tangerine, Pal.Guava, Pal.Honey, Pal.Lagoon, Pal.Fern, Pal.Sky, Pal.Grape];
    static readonly Hue[] helmets = [Pal.Grape, Pal.Blueberry, Pal.Ink, Pal.Cherry, Pal.Grape, Pal.Tangerine, Pal.Cherry, Pal.Honey];

    public static readonly IReadOnlyList<string> Names = ["Ember", "Frost", "Moss", "Dusk", "Blaze", "Shade", "Petal", "Tide"];
    public static readonly IReadOnlyList<Dress> Heroes = [.. hoods.Select((h, i) => i == 0 ? Cast.Hero : Cast.Hero with { Top = h, Legs = h, Head = h, Scarf = scarfs[i], Shoes = scarfs[i] })];
    public static readonly IReadOnlyList<Dress> Enemies = [.. hides.Select((h, i) => i == 0 ? Cast.Enemy : Cast.Enemy with { Skin = h, Head = helmets[i], Legs = helmets[i] })];
    public static readonly IReadOnlyList<Dress> Robots = [Cast.Enemy with { Top = Pal.Steel, Legs = Pal.Ink, Skin = Pal.Steel, OwnHead = RopeArt.RobotHead }];

    /// <summary>A head that fits into a circle of that radius.</summary>
    public static void Head(SKCanvas c, int skin, float radius)
    {
        c.Save();
        c.Translate(0, radius * .1f);
        c.Scale(radius / 62);
        Cast.Head(c, Heroes[skin], Feel.Happy);
        c.Restore();
    }
}

/// <summary>The hero's looks: a filler that grows with wins gives one, a rewarded pause too.</summary>
public sealed class SkinManager : Component
{
    public const string Skins = "Skins", CharacterFillAmount = "CharacterFillAmount";
    /// <summary>The filler counts in tenths: five wins fill it, a loss takes half a win back.</summary>
    const int Full = 10, Win = 2, Loss = 1;
    const float FillTime = 1.3f, QuickFill = .5f, EmptyTime = 1, SinkTime = 3;
    /// <summary>Beneath the win panel; and between the loss panel and the foot row.</summary>
    const float WinY = 1790, LossY = 1640;

    public RopeGameManager? Game;
    /// <summary>The skin that a pending reward will unlock.</summary>
    public int id;
    public readonly RopeVideoAdCaller Video = new();
    SceneObject? holder;
    Panel? SkinPanel;

    Section Kept => Session.Progress;
    int Filler
    {
        // a damaged store must not fill it for ever
        get => Math.Clamp((int)MathF.Round(Kept.GetFloat(CharacterFillAmount) is var f && float.IsFinite(f) ? f * Full : 0), 0, Full);
        set => Kept.Set(CharacterFillAmount, value / (float)Full);
    }

    protected override void OnEnabled() { Kept.Set(Skins + 0, 1); Video.rewardEvent = PurchaseSkinRewarded; }

    public bool IsOpen(int skin) => Kept.GetInt(Skins + skin) == 1;
    /// <summary>The lowest locked one; -1 when all are open.</summary>
    public int GetSkinToUnlock() { for (int i = 1; i < RopeSkins.Count; i++) if (!IsOpen(i)) return i; return -1; }

    public void setAnimator(int skin)
    {
        Kept.Set(RopeGameManager.Currentskin, skin);
        GlobalInstances.SMInstance?.PlaySound(9);
        if (Game == null) return;
        Game.setAnimator(skin);
        // the new look is seen in the arena
        SkinPanel.OrGone()?.Close();
    }

    public void PurchaseSkin(int skin) { Kept.Set(Skins + skin, 1); setAnimator(skin); }
    public void SkinRewarded(int skin) => id = skin;

    /// <summary>The reward: open and worn at once, and on to the next level.</summary>
    public void PurchaseSkinRewarded()
    {
        PurchaseSkin(id);
        Object.Rest(.3f).Unscaled().Then(() => Game?.NextLevel());
    }

    /// <summary>The list of all looks; a locked one costs a rewarded pause.</summary>
    public void enableDisablePanel(bool show)
    {
        if (!show) { SkinPanel.OrGone()?.Close(); return; }
        SkinPanel = Shelf.Show(Scene, new("Heroes", [.. RopeSkins.Names.Select((n, i) => new ShelfItem(n, c => RopeSkins.Head(c, i, 84)))],
            IsOpen, PurchaseSkin, () => Math.Clamp(Kept.GetInt(RopeGameManager.Currentskin), 0, RopeSkins.Count - 1), setAnimator) { Placement = "UnlockSkin" });
    }

    public void enableDisableSettingsPanel(bool show)
    {
        if (show) PausePanel.Show(Scene); else Panel.OpenIn(Scene).LastOrDefault()?.Close();
    }

    /// <summary>The page that the settings name; without one there is nothing to open.</summary>
    public void MoreGames() { if (Session.Settings.GetText("StorePage") is { Length: > 0 } page) Session.Platform.OpenLink(page); }

    // ------------------------------------------------------------------ the filler

    /// <summary>
    /// Counts a win at once, and returns what shows it; that gives the offer which the win panel has to wait for. A full filler
    /// stays full until its hero has been offered.
    /// </summary>
    public Func<(float After, Func<Panel> Open)?>? UnlockSkinByFiller(bool counts)
    {
        int skin = GetSkinToUnlock(), from = Filler;
        if (skin < 0) return null;
        int to = Filler = Math.Min(Full, from + (counts ? Win : 0));
        return () =>
        {
            Show(skin, from, to, to < Full ? FillTime : QuickFill, WinY);
            if (to < Full) return null;
            return (QuickFill, () =>
            {
                Filler = 0;
                Show(skin, Full, 0, EmptyTime, WinY);
                return Offer(skin);
            });
        };
    }

    public void UnlockSkinByFillerD()
    {
        int skin = GetSkinToUnlock(), from = Filler;
        if (skin < 0) return;
        Show(skin, from, Filler = Math.Max(0, from - Loss), SinkTime, LossY, .8f);
    }

    /// <summary>A bar with the next hero at its end, beneath the panel.</summary>
    void Show(int skin, int from, int to, float seconds, float y, float scale = 1)
    {
        holder?.Destroy();
        holder = Scene.Stage.Add("skin filler", 540, y, o =>
        {
            (o.Layer, o.Scale, o.Alpha) = (Panel.BaseLayer + 1, new(scale), 0);
            o.FadeTo(1, .25f).Unscaled();
            var bar = o.Add("bar").Add<ProgressBar>(b => (b.Area, b.Value) = (new(-300, -38, 220, 38), from / (float)Full));
            o.Add("hero", 262, -4, h => h.Show(new($"next hero {skin}", Kit.Box(0, 0, 170, 170), c =>
            {
                using var plate = Kit.Circle(0, 0, 74);
                Kit.Toy(c, plate, Pal.Cream, 9, 0, false);
                RopeSkins.Head(c, skin, 54);
            })));
            o.Change(seconds, t => bar.Value = (from + (to - from) * t) / Full).Eased(Eases.InOutQuad).Unscaled();
        });
    }

    /// <summary>The full filler's panel: the hero can be had for a short pause.</summary>
    Panel Offer(int skin) => Panel.Show(Scene, "skin reward", panel =>
    {
        var o = panel.Object;
        o.Board(new(130, 520, 950, 1420), "New hero!", Pal.Grape);
        o.Add("hero", 540, 1110).Add<Puppet>(p => (p.Dress, p.Height, p.Act) = (RopeSkins.Heroes[skin], 400, Act.Cheer));
        o.Label(RopeSkins.Names[skin], 540, 1172, 64);
        var get = o.Pill("Get", 540, 1300, 520, 160, Pal.Fern, () => { }, Kit.Play, 80, "get");
        get.Clicked = () =>
        {
            SkinRewarded(skin);
            // the next level comes by itself: nothing waits for the panel's end any more
            Rewards.Ask(get, "UnlockSkin", () => { panel.Closed = null; panel.Close(); Video.VideoWatches(); });
        };
        o.IconButton("close", 934, 536, 60, Pal.Cherry, Kit.Close, () => panel.Close());
    });
}

/// <summary>Delivers a reward: first its event, then whatever code has asked for.</summary>
public sealed class RopeVideoAdCaller
{
    public Action? rewardEvent, codeRewardEvent;
    public void VideoWatches() { rewardEvent?.Invoke(); codeRewardEvent?.Invoke(); }
}
