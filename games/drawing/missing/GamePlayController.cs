using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Missing;

/// <summary>From the first look at a sketch to the next one.</summary>
public sealed class GamePlayController : Component
{
    const long Pulse = 100;
    /// <summary>After the finished picture has been looked at.</summary>
    const float ConfettiAfter = .4f, StripAfter = .5f;
    const float VoiceAfter = .5f;

    /// <summary>Levels are stored from 0 here; past the list neither the first nor the last one comes back.</summary>
    public static readonly LevelRules Rules = new("KSQ")
    {
        Count = PictureText.All.Count, LevelKey = Preferences.LevelKey, First = 0, LabelKey = Preferences.LevelNumberKey, HubCounter = "MiniPuzzle4",
        RandomFrom = 2, ComesAtRandom = n => n < PictureText.All.Count, Reports = run => Math.Min(run.Label, PictureText.All.Count + 1),
    };

    public required LevelRun LevelRun { get; set; }
    public Level currentLevel { get; set; } = null!;
    public HintManager hintManager { get; set; } = null!;
    public SceneObject gamePlay_Ui { get; set; } = null!;

    public bool IsPlayable => !LevelRun.Ended && !Engine.Panel.OpenIn(Scene).Any();
    /// <summary>The lesson shows the same way for nothing.</summary>
    public bool CanHint => IsPlayable && !hintManager.ishintCalled && currentLevel.demo_Cursor == null;

    public static GamePlayController? Instance => Session.Current.Find<GamePlayController>();
    bool admired;

    public void ShowHint() => hintManager.HintActive();
    public void HideHint() => hintManager.HintInactive();
    public void Home() => HomeBtnScript.Home();
    /// <summary>The first press only, so no picture is skipped.</summary>
    public void Next() => LevelRun.Next();
    public void LoadScene() => LevelRun.Retry();

    /// <summary>Stored at once; then the colour runs, and the picture may be looked at.</summary>
    public void SuccessFullDraw(IReadOnlyList<Vector2> stroke)
    {
        if (!LevelRun.Won(once: () => admired, panelAfter: StripAfter, panel: ShowStrip)) return;
        HideHint();
        gamePlay_Ui.SetActive(false);
        currentLevel.SuccessFullDraw(stroke);
        currentLevel.audioCaller.PlayAfterAudioList();
        Call(currentLevel.audioCaller.AudioPlay, VoiceAfter);
        Vibration.Vibrate(Pulse);
        PrepareNext();
    }

    /// <summary>The picture has been looked at: confetti, then the way on.</summary>
    public void NextBtn()
    {
        if (admired) return;
        admired = true;
        Call(ActiveParticles, ConfettiAfter);
    }

    public void ActiveParticles() { Scene.Confetti(); Session.Play(Sounds.Confetti, .7f); }

    /// <summary>The next sketch is painted while this one is admired.</summary>
    void PrepareNext()
    {
        if (LevelRun.InOrder(Session, Rules) is { } next) Session.Pictures.Prepare(PictureArt.Sketch(PictureText.All[next - 1], false));
    }

    /// <summary>Below the pad, so that the finished picture stays in sight.</summary>
    void ShowStrip() => Scene.Stage.Add("win strip", o =>
    {
        o.Layer = 100;
        o.IconButton("home", 124, FootRow.Y, 70, Pal.Sky, Kit.Home, Home).Shortcut = Key.Escape;
        o.Pill("Next", 540, FootRow.Y, 540, 150, Pal.Fern, UIManager.instance!.OnNextPressed, Play, 88, "next").Shortcut = Key.Enter;
        o.Y = 300;
        o.MoveYTo(0, .3f).Eased(Eases.OutBack);
        Session.Play(Sounds.Win, .7f);
        // at the picture's corner: beside "Next" it would look like a button
        Scene.Stage.Add("tick", 944, 1590, t => { (t.Layer, t.Scale) = (100, new(.01f)); t.Show(Tick); t.ScaleTo(.8f, .3f).Eased(Eases.OutBack).After(.1f); });
    });

    static Picture Tick { get; } = new("tick", Box(0, 0, 160, 170), c =>
    {
        using var disc = Circle(0, 0, 75);
        Toy(c, disc, Pal.Fern, 12);
        using var sign = Svg("M-32 2 L-9 26 L34 -24");
        Line(c, sign, Deep(Pal.Fern), 30);
        Line(c, sign, SKColors.White, 18);
    });
}
