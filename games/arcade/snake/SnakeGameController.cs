namespace Tessarine.Games.Arcade.Snake;

/// <summary>States of a run, the finger, the camera, and the two ways in which a run ends.</summary>
public sealed class SnakeGameController : Component
{
    public enum SnakeGameState { MENU, GAME, GAMEOVER, LEVELCOMPLETE }

    const string Name = "Ophrent";
    const float FailPause = .75f, WinPause = .25f, PanelPause = .5f;
    /// <summary>How far the camera looks above the head, and its share of the way that is left in each step.</summary>
    const float Ahead = 1.3f, Follow = .1f;
    static readonly Hue[] filler_colors = [Pal.Fern, Pal.Grape, Pal.Tangerine, Pal.Sky, Pal.Guava, Pal.Honey];

    LevelManager levels = null!;
    PointingHand? hand;
    SceneObject? hint;
    float? mousePreviousPos;

    public SnakeGameState gameState { get; private set; }
    public SnakeTrack Track { get; private set; } = null!;
    public SnakeView View { get; set; } = null!;
    public TopBar Bar { get; set; } = null!;

    protected override void OnStart()
    {
        levels = new(Session.Progress);
        levels.CountVisit();
        EventsManager.gameType = GameType.Puzzle;
        // not the levels are counted in the reports, but the runs; only one without beads left is told as ended
        LevelReport.Started(Name, levels.Visits);
        BigBanner.instance.bannerBigBannerHide();
        View.FirstLand = levels.Lvlno;
        View.Track = Track = new(new(Random.Next()), levels.CurrentLevel, levels.MaxDist, levels.RunningScore, levels.initialAmount);
        Scene.Camera.Place = new(0, Ahead);
        ShowLevel();
        hint = Scene.Stage.Title("Drag to steer", 540, 1610, 84).Object;
        // whoever has a score knows how
        if (levels is { HighestScore: 0, Lvlno: 0 }) hand = Scene.Stage.PointAlong([new(400, 1690), new(680, 1690), new(400, 1690)]);
    }

    /// <summary>The way between two numbered tiles.</summary>
    void ShowLevel()
    {
        int n = levels.Lvlno, c = levels.ColorIndex % filler_colors.Length;
        Scene.Stage.Add("lvl_indicator", o =>
        {
            o.Add("way").Add<ProgressBar>(b => (b.Area, b.Hue) = (new(110, 206, 970, 266), filler_colors[c]));
            o.Add("startlvl", 96, 232).Show(LevelTile.Of(n + 1, filler_colors[c]));
            o.Add("endlvl", 984, 232).Show(LevelTile.Of(n + 2, filler_colors[(c + 1) % filler_colors.Length]));
        });
    }

    /// <summary>The first touch begins the run.</summary>
    public void SetGame()
    {
        gameState = SnakeGameState.GAME;
        hand?.Leave();
        hint?.FadeTo(0, .15f).Then(hint.Destroy);
        Scene.Stage.Praise(Track.Kind.Name, 540, 620, filler_colors[levels.ColorIndex % filler_colors.Length]);
    }

    protected override void OnStep()
    {
        var finger = Input.Pointer;
        if (gameState == SnakeGameState.MENU && finger.Pressed) SetGame();
        float? now = finger.Held ? finger.World.X : null;
        float moved = now - mousePreviousPos ?? 0;
        mousePreviousPos = now;
        if (gameState == SnakeGameState.GAME && Time.Delta > 0)
        {
            Track.Step(Time.Delta, moved);
            foreach (var news in Track.News) View.Tell(news);
            if (Track.IsOver) SetGameover(); else if (Track.IsFinished && !isLvlCom) lvlComplete();
        }
        Bar.Title = $"Score {Track.Score:N0}";
        Scene.Stage.Child("way")!.Need<ProgressBar>().Value = Track.Progress;
        if (!Track.IsOver) Scene.Camera.Place += (new Vector2(0, Track.SM.Height + Ahead) - Scene.Camera.Place) * Follow;
    }

    // ------------------------------------------------------------------ ends

    /// <summary>No bead is left: stored now, so that the next run begins with four beads and a score of 0.</summary>
    void SetGameover()
    {
        gameState = SnakeGameState.GAMEOVER;
        int best = levels.HighestScore;
        levels.Failed(Track.Score);
        LevelReport.Ended(Name, levels.Visits, LevelStatus.Win);
        RunEnd.ShowEnd(this, FailPause, null, Name, () => LosePanel.Show(Scene, "Out of beads!", "", Again, Track.Progress,
            score: new(Track.Score, levels.HighestScore, best > 0 && Track.Score > best)));
    }

    bool isLvlCom;
    void lvlComplete()
    {
        isLvlCom = true;
        levels.LevelComplete(Track.SM.BodyParts.Count, Track.Score, filler_colors.Length);
        string beads = Track.SM.BodyParts.Count == 1 ? "1 bead" : $"{Track.SM.BodyParts.Count} beads";
        Call(() => WinPanel.Show(Scene, Session.Reload, 0, note: $"You keep {beads}", after: PanelPause), WinPause);
    }

    /// <summary>A run that is left begins its level again, as it began before.</summary>
    public void Again()
    {
        BigBanner.instance.bannerBigBannerHide();
        EventsManager.CountRetry();
        Session.Reload();
    }
}
