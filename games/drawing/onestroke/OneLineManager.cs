namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>Chooses the figure, keeps the progress, and leads from the last path to the next level.</summary>
public sealed class OneLineManager : Component
{
    /// <summary>So many first levels follow each other without a panel.</summary>
    const int Opening = 3;
    const float ZoomAfter = .3f, ZoomTime = .3f, ZoomIn = 1.05f, Confetti = .9f, NextAfter = 1.8f, PanelAfter = 2.4f;
    static readonly string[] words = ["Great!", "Neat!", "Smooth!", "Lovely!", "Clever!", "Wow!"];

    public static readonly LevelRules Rules = new("OneLine")
    {
        Count = FigureText.All.Count,
        LevelKey = "OneLineLevel",
        First = 0,
        LabelKey = "OneLineLevelNumber",
        RandomFrom = 15,
        ComesAtRandom = n => !FigureText.All[n - 1].IsHard,
    };

    public LevelRun LevelRun { get; set; } = null!;
    public OneLineAudio sounds { get; set; } = null!;
    public OneLineLevel level { get; set; } = null!;
    public SceneObject bottomBtns { get; set; } = null!;
    public Figure Figure { get; set; } = null!;

    public bool IsPlayable => !LevelRun.Ended && !Panel.OpenIn(Scene).Any();

    protected override void OnStart()
    {
        level.Begin(this, Figure);
        Scene.Camera.Zoom = .94f;
        Object.Change(.35f, t => Scene.Camera.Zoom = .94f + .06f * t).Eased(Eases.OutBack);
        for (int i = 0; i < Figure.Corners.Count; i++) level.View.Ring(Figure.Corners[i] * FigureArt.Unit, .15f + .03f * i, 1, .55f);
        bool first = Session.Progress.GetInt("FirstTimeTutorial") == 0;
        Session.Progress.Set("FirstTimeTutorial", 1);
        // whoever has never played sees how
        if (first || LevelRun is { Number: 1, IsReplay: false }) level.HintState(true);
        if (Figure.IsHard) sounds.PlayHard(); else sounds.PlayStartGame();
    }

    /// <summary>How far the way to the next hard level is gone; 1 on it, 0 past the last one.</summary>
    public static float Progress(IReadOnlyList<bool> hard, int level)
    {
        if (hard[level]) return 1;
        int before = 0, next = -1;
        for (int i = 0; i < hard.Count; i++)
        {
            if (hard[i] && i < level) before = i;
            if (hard[i] && i > level && next < 0) next = i;
        }
        return next < 0 ? 0 : (float)(level - before) / (next - before);
    }

    public void CallHint()
    {
        level.HintState(true);
        hintAsked = true;
    }
    bool hintAsked;
    /// <summary>The one that a first level shows by itself doesn't count.</summary>
    public bool CanHint => IsPlayable && level.isUpdating && !(hintAsked && level.hint.Object.Active);

    public void Vibrate(long milliseconds) { if (!StaticsForEvents.isVibOnOff) Session.Platform.Vibrate(milliseconds); }

    public void LevelUpdate() { if (!LevelRun.IsReplay) Session.Progress.Set("lvlprogress", Session.Progress.GetInt("lvlprogress") + 1); }

    public void SkipReward()
    {
        if (LevelRun.Ended) return;
        LevelUpdate();
        LevelRun.Skip();
    }

    /// <summary>All paths are traced. The win is stored now; what follows is only seen.</summary>
    public void OnCompleted()
    {
        bool opening = LevelRun.Number <= Opening;
        if (!(opening ? LevelRun.Won(panelAfter: NextAfter, panel: LevelRun.Next) : LevelRun.Won(panelAfter: PanelAfter))) return;
        LevelUpdate();
        bottomBtns.SetActive(false);
        Vibrate(200);
        Scene.Stage.Praise(words[Session.Looks.Next(words.Length)], 540, 1800, size: 130, after: ZoomAfter);
        sounds.PlayCompleted(Figure.Paths.Count);
        Object.Change(ZoomTime, t => Scene.Camera.Zoom = 1 + (ZoomIn - 1) * t).After(ZoomAfter);
        Object.Change(ZoomTime, t => Scene.Camera.Zoom = ZoomIn + (1 - ZoomIn) * t).After(ZoomAfter + ZoomTime);
        if (!opening) Call(() => { Scene.Confetti(); sounds.PlayConffCom(); }, Confetti);
    }
}
