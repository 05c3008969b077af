/*
 * Sets up one level of the drawing puzzle and describes the game to the hub. Build takes the run,
 * picks its picture and puts page, wires and pen on the pad; the controller comes first, and the
 * Level second, because pen, lesson and hint read the Level or its Part. Pad and Wires are painted
 * in stage units round the picture's middle, whereas the hint's points are in world units, 108
 * stage units each.
 */
using static System.FormattableString;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Missing;

/// <summary>A sketch lacks one part; a stroke where it belongs brings the picture to life.</summary>
public static class MissingScene
{
    /// <summary>
    /// Scenes and the proof both use this name, so the two can't drift apart.
    /// </summary>
    internal const string SceneName = "KSQ";
    /// <summary>The middle of the picture on the stage.</summary>
    const float Middle = 1000;

    public static GameRecord Record => new()
    {
        Name = GameName.DrawPuzzle,
        Title = "Draw the Rest",
        Type = GameType.Puzzle,
        Scenes = [(SceneName, Build)],
        Picture = Card,
        Ground = Pal.Honey,
        EventName = "DrawPuzzle",
        IsDragging = s => s.Find<LineDrawer>() is { isDone: false } && s.Input.Pointer.Held,
        Proves = () => Proof.Of(GameName.DrawPuzzle, SceneName, GamePlayController.Rules, (session, _) => Solution(session.Find<Level>()!.Part)),
    };

    /// <summary>
    /// Replays Hint, the same points that lesson and hint show. They are already divided by
    /// MissingPart.Unit, hence InWorld.
    /// </summary>
    static Solution Solution(MissingPart part) => new(new Gesture([.. part.Hint]) { Pause = .1f, Seconds = 1.2f }) { InWorld = true };

    static void Build(Scene scene)
    {
        var run = LevelRun.Begin(scene, GamePlayController.Rules);
        // Run numbers count from 1 and the list from 0: level 1 takes All[0]. A number past the
        // end of the list throws.
        var picture = PictureText.All[run.Number - 1];
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        (scene.Camera.Unit, scene.Camera.Place) = (MissingPart.Unit, new(0, (Middle - Camera.StageHeight / 2) / MissingPart.Unit));
        GameSound.Add(scene, Tunes.Drawing, Preferences.Music, Preferences.Sound);

        // Only LevelRun is known at this point. The level, the hint manager, the lesson and the
        // foot row are assigned further down, so the controller can't use them while it is being
        // created.
        var game = scene.Stage.Add("game").Add(new GamePlayController { LevelRun = run });
        scene.World.Add("pad", pad => pad.AddStaged(o =>
        {
            o.Show(Pad);
            o.Add("page", page =>
            {
                page.Order = 1;
                // Area and radius repeat the rounded sheet that Pad and Wires paint; change all
                // three together, or the page's corners stick out.
                page.Add<Mask>(m => (m.Area, m.Radius) = (DrawnPicture.Sheet, 48));
                game.currentLevel = page.Add(new Level { Picture = picture, gamePlayController = game });
            });
            o.Add("wires", w => { w.Order = 20; w.Show(Wires); });
            o.Add("pen", p => { p.Order = 40; p.Add(new LineDrawer { level = game.currentLevel, Game = game }); });
        }));
        // Read after the Level was added, which must have built its Part by then.
        var part = game.currentLevel.Part;
        // The lesson belongs to a first visit to level 1; in other runs demo_Cursor isn't set
        // here.
        if (run is { Number: 1, IsReplay: false })
            game.currentLevel.demo_Cursor = scene.World.Add("lesson", o =>
            {
                o.Order = 600;
                o.Line(part.Hint, .16f, Coat.Dots(Pal.Fern)).Speed = .37f;
                o.PointAlong(part.Hint);
            });
        scene.World.Add("hint", o =>
        {
            o.Order = 30;
            game.hintManager = o.Add<HintManager>();
            o.Add("way", w => { game.hintManager.Path = w.Add(new HintScript { Points = part.Hint, Pointer = LineDrawer.Pencil }); w.SetActive(false); });
        });

        scene.Stage.Add("player").Add<KSQGameAudio>();
        var screen = scene.Stage.Add("screen").Add(new UIManager { Game = game });
        TopBar.Add(scene, UIManager.ShowLevelNumber(run.Label), gear: screen.Object.Add(new SettingsManager { LevelRun = run }).SettingsPressed);
        game.gamePlay_Ui = FootRow.Add(scene, hint: ("hint_ksq", () => game.CanHint, screen.HintPressed));
    }

    // ------------------------------------------------------------------ the drawing pad, round the picture's middle

    static readonly Picture Pad = new("pad", SKRect.Inflate(DrawnPicture.Sheet, 20, 30), c =>
    {
        var sheet = DrawnPicture.Sheet;
        // A second sheet, 12 narrower on each side and 14 lower, turned by 1.2 round (0, -40),
        // peeps out below the pad.
        using (var under = Turned(Round(new(sheet.Left + 12, sheet.Top + 24, sheet.Right - 12, sheet.Bottom + 14), 48), 1.2f, 0, -40)) Toy(c, under, Pal.Cream, 12);
        using var pad = Round(sheet, 48);
        Toy(c, pad, Pal.Cream, 18);
        Fill(c, pad, PictureArt.Paper);
    });

    static readonly Picture Wires = new("pad wires", new(DrawnPicture.Sheet.Left, DrawnPicture.Sheet.Top - 30, DrawnPicture.Sheet.Right, DrawnPicture.Sheet.Bottom), c =>
    {
        using var pad = Round(DrawnPicture.Sheet, 48);
        Bevel(c, pad, 6, SKColors.White.A(.8f), Pal.Wood.Body.A(.3f));
        // Eleven wires, 86 apart, run from -430 to 430 and so lie evenly about the middle. Each
        // ends 56 above its hole, at -794, which is why the picture's box reaches 30 above the
        // sheet, to -804.
        for (int i = 0; i < 11; i++)
        {
            float x = -430 + i * 86, y = DrawnPicture.Sheet.Top + 36;
            using var hole = Circle(x, y, 17);
            Well(c, hole, Pal.Wood.Shadow.A(.55f), 5);
            using var line = Svg(Invariant($"M{x} {y - 2} L{x} {y - 56}"));
            using var wire = Tube(line, 17);
            Toy(c, wire, Pal.Blueberry, 5);
        }
    });

    /// <summary>The trunk is drawn, and the elephant turns from pencil to colour.</summary>
    static void Card(SKCanvas c)
    {
        var elephant = PictureText.All.First(p => p.Name.StartsWith("elephant"));
        // Paints one half of the card. The clip keeps the whole elephant inside its half, and
        // Restore lifts it again for the other one.
        void Side(float left, float right, bool done, SKColor paper)
        {
            c.Save();
            c.ClipRect(new(left, -130, right, 130));
            using (var p = Kit.Build(b => b.AddRect(new(left, -130, right, 130)))) Fill(c, p, paper);
            c.Translate(0, 22);
            c.Scale(1.02f);
            // Both halves use the same shift and scale, so the outlines meet at x = 16.
            PictureArt.Draw(c, elephant, done, which: p => done || p.Layer != Layer.Missing);
            if (!done) { using var trunk = Svg("M0 -7 C-3 36 4 62 30 62 C56 62 66 44 64 14"); PictureArt.Pencil(c, trunk, 4.6f); }
            c.Restore();
        }
        Side(16, 200, false, PictureArt.Paper);
        Side(-200, 16, true, Pal.Honey.Light);
        using var edge = Svg("M16 -130 V130");
        Line(c, edge, SKColors.White, 7);
    }
}
