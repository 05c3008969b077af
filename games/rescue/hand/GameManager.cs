namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>The course of a level: the finger moves the hand, the first outcome is final, boosters help.</summary>
public sealed class GameManager : Component
{
    /// <summary>Up to this level the way shows by itself.</summary>
    public const int Guided = 5;
    /// <summary>Up to this room a line shows how the hand takes along what waits for the way back.</summary>
    const int CollectGuided = 24;
    const int Buzz = 100;
    const float LetGo = .8f, Below = 260;

    public required HandPlay Play;
    public required LevelRun Level;
    public required LevelControl levelControl;
    /// <summary>The boosters. At the end of a room they make way: it belongs to the thief.</summary>
    public SceneObject? gameplayUIPanel;

    float onLoot;

    public bool IsGuided => Preferences.CurrentLevel <= Guided;
    public bool isHandProtected => Play.isHandProtected;

    protected override void OnCreated() => Play.Tell = Hear;
    protected override void OnStart()
    {
        if (Play.AfterPickObjects.Count > 0) levelControl.ShowWayBack(withLine: Level.Number <= CollectGuided);
        if (!IsGuided) return;
        HintReward();
        if (Preferences.CurrentLevel == 1) levelControl.Teach();
    }

    protected override void OnStep()
    {
        if (Input.Pointer.Cancelled) Play.Hand.Drop();
        if (Time.Delta == 0 || Level.Ended) return;
        Play.Step(Time.Delta, Input.Pointer.Held ? Input.Pointer.World : null);
        if (!Play.Hand.is_dragable && Input.IsHeld(Key.R)) Play.Hand.Reel(Time.Delta);
        if (IsGuided) TellToLetGo();
    }

    /// <summary>Newcomers hold the hand on the loot and wait.</summary>
    void TellToLetGo()
    {
        onLoot = Play.Hand is { isPickedup: true, is_dragable: true } ? onLoot + Time.Delta : 0;
        if (onLoot < LetGo) return;
        onLoot = -LetGo;
        Scene.Stage.Praise("Let go!", 540, 860);
    }

    void Hear(HandNews news, object? what)
    {
        levelControl.Show(news, what);
        if (news == HandNews.Won) LevelCompleted();
        else if (news == HandNews.Lost) LevelFailed();
    }

    public void LevelCompleted()
    {
        if (!Level.Won()) return;
        levelControl.OnWinState();
        HideButtons();
        Session.Play(ThiefGameAudio.Confetti);
        Scene.Confetti(70);
        Vibrate(Buzz);
    }

    public void LevelFailed()
    {
        // newcomers forget that the arm counts, too
        string you = Play.Caught is { } caught && caught.At != Play.Hand.Place ? "Your arm" : "You";
        var (title, note) = Play.Caught?.By.Trap.Kind switch
        {
            TrapKind.Bomb => ("Boom!", isHandProtected ? "No shield stops a bomb" : $"{you} woke the bomb"),
            TrapKind.Barrier or TrapKind.Beam => ("Alarm!", $"{you} touched the light"),
            TrapKind.Water => ("Splash!", "Something lives in there"),
            TrapKind.Guard => ("Caught!", $"{you} woke the guard"),
            TrapKind.Dog => ("Woof!", $"{you} woke the dog"),
            TrapKind.Walker => ("Oops!", $"{you} got in the way"),
            _ => ("Oh no!", "You left something behind"),
        };
        if (!Level.Lost(title, note, second: SecondWay.Rewarded(Level, "Skip level", "Skip", SkipReward))) return;
        levelControl.OnLoseState();
        HideButtons();
    }

    void HideButtons()
    {
        if (gameplayUIPanel is { } row) row.MoveBy(new(0, Below), .25f).Eased(Eases.InBack).Then(() => row.SetActive(false));
    }

    // ------------------------------------------------------------------ ways on

    public void ReplayLevel() => Level.Retry();
    public void NextLevel() => Level.Next();
    public void LoadCurrentScene() => Session.Reload();
    public void LoadMenuScene() => Session.Load(HandScene.HomeName);
    /// <summary>Leads home; the list of the rooms opens from the pause panel.</summary>
    public void OpenLevelList() => LoadingOnHomeBtn.instance?.EnableLoading();

    /// <summary>Past this room, also once it is lost.</summary>
    public void SkipReward()
    {
        if (!Level.CanSkip) return;
        if (!Level.IsReplay) HandScene.CountInHub(Level.Label);
        Level.Skip();
    }

    // ------------------------------------------------------------------ help

    /// <summary>The first two rooms hold nothing that a hint could lead past.</summary>
    public bool HasHint => !IsGuided && Level.Number > 2;
    public bool CanHint => !Level.Ended && Play.Back == null && !levelControl.IsHinting;
    public void HintReward() => levelControl.HintObjectState(true);

    /// <summary>Not where only bombs lie, which no shield impresses.</summary>
    public bool CanShield => !Level.Ended && Play.IsInDanger && !Play.isHandProtected && Play.Pieces.Any(p => p is Obstacle { IsFrozen: false });
    public void OnReward_Shield()
    {
        Play.isHandProtected = true;
        levelControl.Protect();
    }

    public bool CanFreeze => !Level.Ended && Play.IsInDanger && FreezeAllObjects.HasAny(Play);
    public void OnReward_FreezeAll()
    {
        FreezeAllObjects.Freeze(Play);
        Session.Play(ThiefGameAudio.Freeze);
    }

    public void Vibrate(int milliseconds) { if (Preferences.VibrateState && !StaticsForEvents.isVibOnOff) Session.Platform.Vibrate(milliseconds); }
}

/// <summary>Shield, freeze, hint and skip.</summary>
static class Boosters
{
    public static void Add(Scene scene, GameManager game) => game.gameplayUIPanel = scene.Stage.Add("boosters", row =>
    {
        row.Layer = 100;
        List<(Booster Booster, Hue Hue)> all =
        [
            (new("shield", "shield_garrowby", Signed(Shield, Pal.Sky), () => game.CanShield, game.OnReward_Shield) { Placement = "UnlockItem" }, Pal.Sky),
            (new("freeze", "freeze_garrowby", Signed(Snow, Pal.Sky), () => game.CanFreeze, game.OnReward_FreezeAll) { Placement = "UnlockItem" }, Pal.Sky),
        ];
        if (game.HasHint) all.Add((new("hint", "hint_garrowby", c => Kit.Hint(c, 0, 0, 58), () => game.CanHint, game.HintReward), Pal.Fern));
        float width = (1000 - 20f * all.Count) / (all.Count + 1);
        for (int i = 0; i < all.Count; i++)
        {
            // shield and freeze last until the room ends, a hint until it is won
            var button = FootRow.Button(row, all[i].Booster, 40 + width / 2 + i * (width + 20), FootRow.Y, width, all[i].Hue);
            (button.disableInteration, button.Stays) = (i < 2, i == 2);
            // pale where they could do nothing
            if (i < 2 && !all[i].Booster.CanUse()) { button.hintButton.Ready = false; button.hintButton.Refresh(); }
        }
        Skip(row, game, 1040 - width / 2, width);
    });

    static void Skip(SceneObject row, GameManager game, float x, float width)
    {
        var button = FootRow.Plate(row, "skip", x, FootRow.Y, width, Pal.Sky, Signed(Signs.Skip, Pal.Sky), () => { });
        button.Object.Add("video", FootRow.BadgeX(width), FootRow.BadgeY).Add<TokenBadge>();
        button.Clicked = () => { if (game.Level.CanSkip) Rewards.Ask(button, "Skip", game.SkipReward); else button.Refuse(); };
    }

    static Action<SKCanvas> Signed(Sign sign, Hue hue) => c => sign(c, 0, 0, 46, Kit.Deep(hue));

    internal static readonly Sign Shield = (c, x, y, r, rim) =>
    {
        using var p = Kit.Svg("M0 -1.05 Q.45 -.78 .9 -.78 L.9 .05 Q.84 .72 0 1.08 Q-.84 .72 -.9 .05 L-.9 -.78 Q-.45 -.78 0 -1.05 Z", x, y, r);
        Kit.Cut(c, p, r, rim);
        using var h = Kit.HeartPath(x, y, r * .42f);
        Kit.Fill(c, h, rim);
    };

    static readonly Sign Snow = (c, x, y, r, rim) =>
    {
        using var arm = Kit.Svg("M0 0 V-.95 M-.28 -.86 L0 -.58 L.28 -.86");
        using var all = Kit.Build(b => { for (int i = 0; i < 6; i++) { using var t = Kit.Moved(Kit.Turned(Kit.Scaled(arm, r), i * 60, 0, 0), x, y); b.AddPath(t); } });
        Kit.Cut(c, all, r, rim, true, .24f);
    };
}
