namespace Tessarine.Games.Drawing.Dots;

/// <summary>
/// Dot connect: draw a line from each friend to its partner without crossing another one.
/// From back to front: tray, arms (20), friends (40), hearts (60).
/// </summary>
public static class DotsScene
{
    public const string SceneName = "ConnectBall";

    public static readonly LevelRules Rules = new("DudoReriz")
    {
        // after the last one the list begins anew, as if it had never been played
        Count = DotsLevels.All.Count, LevelKey = "LevelIndex", First = 0, AllWonKey = "AllConnected", GateKey = "ConnectBall", GateAfterLoss = false,
        // the last one is never reported as completed
        Reports = run => run.IsSkipped || run is { Outcome: LevelStatus.Win } && run.Number == DotsLevels.All.Count ? null : run.Label,
    };

    public static GameRecord Record => new()
    {
        Name = GameName.ConnectBall,
        Title = "Hold Hands",
        Type = GameType.Puzzle,
        EventName = "DudoReriz",
        Scenes = [(SceneName, Build)],
        Picture = DotsArt.Card,
        Ground = Pal.Pear,
        Proves = () => Proof.Of(GameName.ConnectBall, SceneName, Rules, (_, n) => DotsLevels.All[n - 1].Solution),
        IsDragging = session => session.Find<DotConnectLineController>() is { Board.isDrawing: true },
    };

    static void Build(Scene scene)
    {
        var run = LevelRun.Begin(scene, Rules);
        var level = DotsLevels.All[run.Number - 1];
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        GameSound.Add(scene, Tunes.Drawing);
        scene.Behind.Add("tray").Show(new($"dots tray {run.Number}", new(40, 340, 1040, 1676), c => DotsArt.Tray(c, level, run.Number)));
        var manager = scene.Stage.Add("manager").Add(new DotConnectLevelManager { Round = run });
        var lines = manager.dotConectLine = scene.World.Add("lines").Add(new DotConnectLineController { Level = level, Manager = manager });
        // whoever comes round again knows how
        if (LevelRun.Done(scene.Session, Rules) == 0)
            lines.Lesson = scene.World.Add("lesson", o =>
            {
                o.Order = 60;
                var way = level.Solution.FirstWay;
                var dots = o.Line(way, .16f, Coat.Dots(DotsArt.HueOf(0)));
                // not over the faces
                float face = DotsBoard.Ball / Vector2.Distance(way[0], way[^1]);
                (dots.From, dots.To) = (face, 1 - face);
                o.PointAlong(way);
            });

        TopBar.Add(scene, run.Title, gear: () => PausePanel.Show(scene, run.Retry)).AskFirst(() => lines.Board.Joined > 0);
        FootRow.Add(scene, run.Retry, null, run.Skip, placement: DotConnectLevelManager.SkipPlacement);
    }
}
