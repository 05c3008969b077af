/*
 * Registers the game, assembles the scene of one level and paints the picture of its card. Build
 * lets the run choose a level, reads its figure and colours from the table, and hands the sounds,
 * shaker, level, banner and foot buttons to the manager through its properties. Those must be set
 * before the manager's OnStart, which starts the level and with it the tracing. Card draws with
 * the same figure, tracing and stroke code, but needs no scene.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>Trace every path of a picture once, without lifting the finger.</summary>
public static class OneStrokeScene
{
    const string SceneName = "OneLine";
    /// <summary>The middle of the board, above that of the stage.</summary>
    const float Middle = 996;

    /// <summary>
    /// Levels count from 1 here, hence n - 1 into the table. The solution negates Y because the
    /// level's Place flips it back to the board's y down. Rests holds only while input is read, so
    /// on a hard level the proof has to wait for the banner to rise.
    /// </summary>
    public static GameRecord Record => new()
    {
        Name = GameName.OneLineDraw,
        Title = "Trace It Once",
        Type = GameType.Puzzle,
        Scenes = [(SceneName, Build)],
        Picture = Card,
        Ground = Pal.Grape,
        EventName = "OneLineDraw",
        LevelsBeforeAd = () => FirebaseManager.targetLevel_oneline,
        IsDragging = s => s.Find<OneLineLevel>() is { Tracing.Corner: >= 0 },
        Proves = () => Proof.Of(GameName.OneLineDraw, SceneName, OneLineManager.Rules, (_, n) => SolutionOf(LevelInfo.levelInfos[n - 1].level)) with { Rests = s =>
            s.Find<OneLineLevel>() is { isUpdating: true } },
    };

    /// <summary>One stroke along the trail, at the pace of a calm hand.</summary>
    static Solution SolutionOf(Figure f) =>
        new(new Gesture([.. f.Trail.Select(p => p with { Y = -p.Y })]) { Pause = .1f, Seconds = f.Paths.Sum(p => p.Length) / 14 }) { InWorld = true };

    static void Build(Scene scene)
    {
        var run = LevelRun.Begin(scene, OneLineManager.Rules);
        var (figure, isHard, hue, stroke) = LevelInfo.levelInfos[run.Number - 1];
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        (scene.Camera.Unit, scene.Camera.Place) = (FigureArt.Unit, new(0, (Middle - Camera.StageHeight / 2) / FigureArt.Unit));

        var manager = scene.Stage.Add("game").Add(new OneLineManager { LevelRun = run });
        manager.sounds = ZOZAudioManager.Add<OneLineAudio>(scene, Tunes.Drawing);
        scene.World.Add("board", board => board.AddStaged(o =>
        {
            manager.shaker = board.Add<CameraShaker>();
            o.Show(FigureArt.Ground(hue));
            // Holds what is drawn of the figure, so that it can rejoice as one and Settle can
            // switch off its children and show a single picture instead. The ground and the hint
            // stay outside and are not switched off with them.
            var whole = o.Add("figure", p => p.Order = 1);
            whole.Add("paper", p => p.Show(FigureArt.Paper(figure, hue)));
            var facets = whole.Add("facets", f => { f.Order = 10; f.Add(new FacetView { Figure = figure, Board = hue, Stroke = stroke }); });
            whole.Add("grooves", g => { g.Order = 20; g.Show(FigureArt.Grooves(figure, hue)); });
            var view = whole.Add("stroke", s => { s.Order = 30; s.Add(new StrokeView { Figure = figure, Hue = stroke }); });
            // The trail has to be there before the hint is enabled, since ResetLine reads
            // positions[0] at once. Pieces[i - 1] must be the way from trail point i - 1 to i.
            var hint = o.Add("hint", h => { h.Order = 60; h.Add<OneLineHint>(l => (l.positions, l.Pieces) = (figure.Trail, [.. figure.TrailPieces])); h.SetActive(false); });
            manager.level = o.Add(new OneLineLevel { Whole = whole, View = view.Need<StrokeView>(), Facets = facets.Need<FacetView>(), hint = hint.Need<OneLineHint>() });
        }));

        // Read only when asked: Tracing is null until the manager's OnStart has called Begin.
        TopBar.Add(scene, run.Title, gear: () => PausePanel.Show(scene, run.Retry)).AskFirst(() => manager.level.Tracing.Order.Count > 3);
        // With hard levels at indexes 4 and 9, index 6 gives (6 - 4) / (9 - 4) = .4.
        if (run.Label <= OneLineManager.Rules.Count) ShowProgress(scene, OneLineManager.Progress([.. LevelInfo.levelInfos.Select(l => l.isHardLevel)], run.Number - 1));
        if (isHard) manager.hardLevelAnimation = Banner(scene);
        manager.bottomBtns = FootRow.Add(scene, run.Retry, ("hint_oneline", () => manager.CanHint, manager.CallHint), manager.SkipReward, () => !run.Ended);
    }

    /// <summary>The way to the next hard level.</summary>
    static void ShowProgress(Scene scene, float share) => scene.Stage.Add("progress", o => o.Show(new($"progress {share:0.000}", new(100, 170, 1030, 300), c =>
    {
        Progress(c, new(110, 206, 960, 266), share, Pal.Honey);
        using (var goal = Turned(Block(964, 232, 104, 104, 34), 6, 964, 232)) Toy(c, goal, Pal.Cherry, 11);
        Bolt(c, 964, 232, 1);
    })));

    static void Bolt(SKCanvas c, float x, float y, float size)
    {
        // Scaled round its own origin first, then moved, so that size doesn't shift x and y.
        using var bolt = Moved(Scaled(Poly(4, (20, -56), (-34, 6), (-4, 8), (-20, 56), (36, -10), (4, -12)), size), x, y);
        Toy(c, bolt, Pal.Honey, 4);
    }

    /// <summary>Announces a hard figure, then rises out of its way, so that it can be studied until it can be traced. The level takes the banner away.</summary>
    static SceneObject Banner(Scene scene) => scene.Stage.Add("banner", -640, 900, o =>
    {
        o.Layer = 50;
        o.Show(new("hard banner", Box(0, 0, 1200, 290), c =>
        {
            using var strip = Block(0, 0, 1200, 260, 80);
            Toy(c, strip, Pal.Cherry, 16);
            Title(c, "Tricky one!", 50, -4, 130, SKColors.White, Pal.Honey.Light, Deep(Pal.Cherry), rim: .2f);
            Bolt(c, -398, -4, 1.5f);
        }));
        o.MoveXTo(540, .25f).Eased(Eases.OutBack).After(.3f);
        // Rising and shrinking end at 1.2 + .3 = 1.5 s, just when the level begins to read input
        // (BannerRises); change them together.
        o.MoveYTo(236, .3f).Eased(Eases.InOutQuad).After(1.2f);
        o.ScaleTo(.5f, .3f).Eased(Eases.InOutQuad).After(1.2f);
    });

    /// <summary>Half the fox is traced; the line may not leave the picture.</summary>
    static void Card(SKCanvas c)
    {
        var fox = FigureText.Read("""
            fox tangerine
            a -2.4,-2.6 b -1,-1.15 c -2.73,.73 d 0,2.81
            ca ab bB cd
            eye -1.12,0 1.1
            nose 0,1.9 .85
            """);
        c.Save();
        // Moved before scaling, so the shift is a full 2 units; after it, it would be only .6.
        c.Translate(0, -2);
        c.Scale(.3f);
        c.Save();
        // Only the ground grows, to .3 * 1.4 = .42; Restore brings back .3 for the figure.
        c.Scale(1.4f);
        FigureArt.Ground(Pal.Grape).Paint(c);
        c.Restore();
        FigureArt.DrawPaper(c, fox, Pal.Grape);
        FigureArt.DrawGrooves(c, fox, Pal.Grape);
        var tracing = new Tracing(fox);
        // The first point begins the stroke, the others move it on. The last lies between two
        // corners, so the tip stops partway along a path.
        foreach (var p in new Vector2[] { new(-2.73f, .73f), new(-2.6f, -1), new(-2.4f, -2.6f), new(-1.7f, -1.8f), new(-1, -1.15f),
            new(0, -1.15f), new(1, -1.15f), new(1.8f, -2), new(2.4f, -2.6f), new(2.5f, -1) })
            if (tracing.Corner < 0) tracing.Begin(p); else tracing.Move(p);
        var way = new Way();
        way.Take(tracing);
        StrokeArt.Draw(c, way, way.Length, Pal.Tangerine);
        var (end, _) = way.At(way.Length);
        Doodle.Friend(c, end.X, end.Y, 74, Pal.Honey, Feeling.Glad);
        c.Restore();
    }
}
