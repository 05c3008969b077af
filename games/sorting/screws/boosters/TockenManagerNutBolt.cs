using Tessarine.Services;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>
/// A booster's button: it shows what a press costs and takes it, in this order: the booster's own count, a hint token,
/// a rewarded pause. The game says first whether the booster can be used at all.
/// </summary>
public abstract class TockenManagerNutBolt : Component
{
    public const float Height = 126;
    int shownCount;

    public Button hintButton { get; private set; } = null!;
    /// <summary>One use a level: after it the button rests.</summary>
    public bool disableInteration = true;
    public Func<bool> CanBeUsed = () => true;
    public Action? onBoosterUsed, onBoosterRewarded;
    public int tockensAvailable { get; private set; }

    protected abstract int Count { get; set; }
    protected abstract string Placement { get; }
    protected abstract string LogText { get; }
    protected abstract Sign Sign { get; }

    internal static T Add<T>(SceneObject parent, string name, Action<T> setup) where T : TockenManagerNutBolt, new()
    {
        T made = null!;
        parent.Add(name, o =>
        {
            var button = o.Add<Button>(b => b.Area = Kit.Box(0, 0, 235, Height));
            made = o.Add<T>(t => { t.hintButton = button; setup(t); });
            button.Face = (c, press) => Draw(c, button.Area, made.Sign, made.shownCount, made.tockensAvailable, press);
            button.Clicked = made.OnHintButtonClick;
        });
        return made;
    }

    /// <summary>Puts the button in its place among the others.</summary>
    internal void Place(float x, float y, float width)
    {
        Object.Position = new(x, y);
        hintButton.Area = Kit.Box(0, 0, width, Height);
        UpdateHintUI();
    }

    protected override void OnEnabled() => UpdateHintUI();
    protected override void OnStep() { if (tockensAvailable != Purse.Tokens) UpdateHintUI(); }

    public void UpdateHintUI()
    {
        (shownCount, tockensAvailable) = (Count, Purse.Tokens);
        Log.Info($"{LogText}{shownCount}");
        hintButton.Key = $"screw booster {GetType().Name} {shownCount} {tockensAvailable}";
        hintButton.Refresh();
    }

    public void OnHintButtonClick()
    {
        if (!CanBeUsed()) { hintButton.Refuse(); return; }
        if (!Purse.Pay(Count, left => Count = left))
        {
            Rewards.Ask(this, Placement, VideoWatches);
            return;
        }
        UpdateHintUI();
        Used(onBoosterUsed);
    }

    /// <summary>The reward has been granted; it spends nothing.</summary>
    public void VideoWatches() => Used(onBoosterRewarded);

    void Used(Action? act)
    {
        act?.Invoke();
        if (disableInteration) { hintButton.Ready = false; hintButton.Refresh(); }
    }

    static void Draw(SKCanvas c, SKRect area, Sign sign, int count, int tokens, float press)
    {
        const float lip = 17;
        float w = area.Width, h = area.Height, sink = lip * press, apart = MathF.Min(w * .28f, 84);
        using var p = Kit.Round(area, h * .36f);
        Kit.Toy(c, p, Pal.Sky, lip, press);
        using var gloss = Kit.Block(0, -h * .36f + sink, w - h * .62f, h * .1f, h * .05f);
        Kit.Fill(c, gloss, SKColors.White.A(.28f));
        sign(c, -apart * .68f, 4 + sink, h * .33f, Kit.Deep(Pal.Sky));
        Badge(c, count, tokens, apart * .86f, 4 + sink);
    }

    /// <summary>What pays: the booster's own count with the tokens below it, what is left of both, or a rewarded pause.</summary>
    static void Badge(SKCanvas c, int count, int tokens, float x, float y)
    {
        bool both = count > 0 && tokens > 0;
        using var well = both ? Kit.Block(x + 4, y, 82, 96, 30) : Kit.Circle(x, y, 37);
        Kit.Well(c, well, Kit.Deep(Pal.Sky).A(.75f), 5);
        if (both)
        {
            bool hasRoom = tokens < 100;
            Number(c, $"+{count}", x + 3, y - 21, 40);
            Number(c, $"{tokens}", x + (hasRoom ? 17 : 4), y + 22, 34);
            if (hasRoom) Kit.Hint(c, x - 18, y + 22, 14);
        }
        else if (count > 0) Number(c, $"{count}", x, y, 48);
        else if (tokens > 0)
        {
            Number(c, $"{tokens}", x, y, 48);
            Kit.Hint(c, x + 30, y - 30, 20);
        }
        else Kit.Play(c, x + 2, y, 19, Kit.Deep(Pal.Sky));
    }

    static void Number(SKCanvas c, string text, float x, float y, float size) => Kit.Text(c, text, x, y, MathF.Min(size, 60 / Kit.TextWidth(text, 1)), SKColors.White);
}

public sealed class TockenManagerNutBoltRedo : TockenManagerNutBolt
{
    protected override int Count { get => UseProfile.RedoBooster; set => UseProfile.RedoBooster = value; }
    protected override string Placement => "Redo";
    protected override string LogText => "Redo Available : ";
    protected override Sign Sign => SignArt.Undo;
}

public sealed class TockenManagerNutBoltAddPile : TockenManagerNutBolt
{
    protected override int Count { get => UseProfile.AddPileBooster; set => UseProfile.AddPileBooster = value; }
    protected override string Placement => "AddPile";
    protected override string LogText => "Piles Available : ";
    protected override Sign Sign => SignArt.AddPost;
}

public sealed class TockenManagerNutBoltRemoveBomb : TockenManagerNutBolt
{
    protected override int Count { get => UseProfile.CurrentNumRemoveBomb; set => UseProfile.CurrentNumRemoveBomb = value; }
    protected override string Placement => "BombRemove";
    protected override string LogText => "Bomb Available : ";
    protected override Sign Sign => SignArt.NoBomb;
}

public sealed class TockenManagerNutBoltRemoveCage : TockenManagerNutBolt
{
    protected override int Count { get => UseProfile.CurrentNumRemoveCage; set => UseProfile.CurrentNumRemoveCage = value; }
    protected override string Placement => "CageRemove";
    protected override string LogText => "Cage Available : ";
    protected override Sign Sign => SignArt.OpenLock;
}
