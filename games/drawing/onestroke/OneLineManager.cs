namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>Chooses the figure, keeps the progress, and leads from the last path to the next level.</summary>
public sealed class OneLineManager : Component
{
    /// <summary>So many first levels follow each other without a panel.</summary>
    const int Opening = 3;
    const float ZoomAfter = .3f, ZoomTime = .3f, ZoomIn = 1.05f, ConfettiAfter = .9f, NextAfter = 1.6f, PanelAfter = 2;
    static readonly string[] words = ["Great!", "Neat!", "Smooth!", "Lovely!", "Clever!", "Wow!"];

    public static readonly LevelRules Rules = new("OneLine")
    {
        Count = LevelInfo.levelInfos.Length,
        LevelKey = ZOZPreferences.LevelKey,
        First = 0,
        LabelKey = ZOZPreferences.LevelNumberKey,
        RandomFrom = 15,
        ComesAtRandom = n => !LevelInfo.levelInfos[n - 1].isHardLevel,
    };

    public static OneLineManager? inst => Session.Current.Find<OneLineManager>();

    public required LevelRun LevelRun { get; set; }
    public OneLineAudio sounds { get; set; } = null!;
    public OneLineLevel level { get; set; } = null!;
    public CameraShaker shaker { get; set; } = null!;
    public SceneObject bottomBtns { get; set; } = null!;
    /// <summary>The banner of a hard level.</summary>
    public SceneObject? hardLevelAnimation { get; set; }
    /// <summary>Index into the level table.</summary>
    public int levelIndex { get; private set; }
    public Figure Figure => LevelInfo.levelInfos[LevelRun.Number - 1].level;

    public bool IsPlayable => !LevelRun.Ended && !Panel.OpenIn(Scene).Any();

    protected override void OnStart()
    {
        levelIndex = LevelRun.Number - 1;
        level.Begin(this, Figure);
        Scene.Camera.Zoom = .94f;
        Object.Change(.35f, t => Scene.Camera.Zoom = .94f + .06f * t).Eased(Eases.OutBack);
        for (int i = 0; i < Figure.Corners.Count; i++) level.View.Ring(Figure.Corners[i] * FigureArt.Unit, .15f + .03f * i, 1, .55f);
        bool first = ZOZPreferences.FirstTimeTutorial == 0;
        ZOZPreferences.FirstTimeTutorial = 1;
        // whoever has never played sees how
        if (first || LevelRun is { Number: 1, IsReplay: false }) level.HintState(true);
        if (Figure.IsHard) sounds.PlayHard(); else PlayBGM();
    }

    public void PlayBGM() => sounds.PlayStartGame();
    public void Vibrate(long milliseconds) { if (!StaticsForEvents.isVibOnOff) ZOZVibration.Vibrate(milliseconds); }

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

    // ------------------------------------------------------------------ hint and skip

    public void CallHint() => HintReward();
    public void HintReward()
    {
        level.HintState(true);
        hintAsked = true;
    }
    bool hintAsked;
    /// <summary>The one that a first level shows by itself doesn't count.</summary>
    public bool CanHint => IsPlayable && level.isUpdating && !(hintAsked && level.hint.Object.Active);

    public void CallSkip() => WatchRewardedVideo(true);
    public void WatchRewardedVideo(bool isSkip) => Rewards.Ask(this, isSkip ? "Skip" : "Hint", isSkip ? SkipReward : HintReward);

    public void SkipReward()
    {
        if (LevelRun.Ended) return;
        LevelUpdate();
        LevelRun.Skip();
    }

    /// <summary>The run itself stores which level comes next.</summary>
    public void LevelUpdate() { if (!LevelRun.IsReplay) Session.Progress.Set("lvlprogress", Session.Progress.GetInt("lvlprogress") + 1); }

    // ------------------------------------------------------------------ ways that no button offers, beside home and replay

    public void Home() => HomeBtnScript.Home();
    public void Replay() => LevelRun.Retry();
    /// <summary>The scene comes anew; what is played then is what the store says.</summary>
    public void Next() => Turn(1);
    public void Previous() => Turn(-1);
    void Turn(int by)
    {
        levelIndex = Math.Clamp(levelIndex + by, 0, LevelInfo.levelInfos.Length - 1);
        Replay();
    }
    public void SettingsState(bool open) => sounds.PlayClick();
    public void ResetLevelUpdate() => level.LevelReset();

    // ------------------------------------------------------------------ the win

    /// <summary>All paths are traced. The win is stored now; what follows is only seen.</summary>
    public void OnCompleted()
    {
        bool opening = LevelRun.Number <= Opening;
        if (!(opening ? LevelRun.Won(panelAfter: NextAfter, panel: LevelRun.Next) : LevelRun.Won(panelAfter: PanelAfter))) return;
        LevelUpdate();
        bottomBtns.SetActive(false);
        Vibrate(200);
        ShowAPText();
        sounds.PlayCompleted(Figure.Paths.Count);
        Object.Change(ZoomTime, t => Scene.Camera.Zoom = 1 + (ZoomIn - 1) * t).After(ZoomAfter);
        Object.Change(ZoomTime, t => Scene.Camera.Zoom = ZoomIn + (1 - ZoomIn) * t).After(ZoomAfter + ZoomTime);
        if (!opening) Call(Confetti, ConfettiAfter);
    }

    public void ShowAPText() => Scene.Stage.Praise(words[Session.Looks.Next(words.Length)], 540, 1800, size: 130, after: ZoomAfter);
    public void Confetti() { Scene.Confetti(); sounds.PlayConffCom(); }
}
