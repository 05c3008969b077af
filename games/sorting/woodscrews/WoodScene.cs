/*
 * Sets up one level of the game: planks, holes and physics in the world, and touch areas, clock
 * and buttons on the stage. Build takes the level number from LevelRun, lets BuildLevel make the
 * level, and hands the resulting WoodScrewLevelManager to a NutBoltManager, whose fields it then
 * fills with the labels and buttons. BuildLevel needs no NutBoltManager, only a level, a key and a
 * colour. Its touch handlers share one variable for the leading finger and pass world points to
 * the level manager. AddPlank turns the drawn outline of a plank into a collider, a view and hole
 * objects.
 */
namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>
/// Wood Screws: planks hang on a board full of holes. Tap a screw, tap an empty hole: a plank on its last screw swings,
/// a plank without screws falls. All planks have to fall within three minutes.
/// </summary>
public static class WoodScene
{
    public const string Name = "WoodScrew", Title = "Wood Screws";
    /// <summary>
    /// Two boosters reach exactly to the right edge of the board: 214 + 403 + 20 + 403 = 1040.
    /// </summary>
    const float BoostersLeft = 214, BoosterWidth = 403, BoosterGap = 20;
    const float PlankFriction = .12f, PlankBounce = .12f;
    /// <summary>Stage units that a finger goes before it means to drag: a tap between two holes may slip a little.</summary>
    const float Dragged = 40;

    public static GameRecord Record => new()
    {
        Name = GameName.WoodScrew, Title = Title, Type = GameType.Puzzle, Scenes = [(Name, Build)],
        Picture = WoodArt.Card, Ground = Pal.Lagoon, EventName = Name, Proves = () => WoodProof.Proof,
    };

    static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        var run = LevelRun.Begin(scene, NutBoltManager.Rules);
        // Run numbers count from 1 and WoodLevels.All from 0. The index also chooses the paint and
        // goes into the plank keys.
        int index = run.Number - 1;
        var level = BuildLevel(scene, WoodLevels.All[index], $"{index}", WoodArt.Paint(index));
        var stage = scene.Stage;
        // Set inside the callback below. That has to have run before the foot row is made, because
        // manager.Restart and manager.Undo bind to the object at the moment they are passed.
        NutBoltManager manager = null!;
        stage.Add("game", o =>
        {
            var sounds = ZOZAudioManager.Add<GameAudio>(scene, GameAudio.bgm, .8f);
            manager = o.Add(new NutBoltManager { Level = run, levelManager = level, sounds = sounds });
        });
        if (run.Label == 1) stage.Add("first moves").Add(new FirstMoves { Level = level });
        TopBar.Add(scene, "", gear: () => PausePanel.Show(scene, manager.Restart), tokens: false).AskFirst();
        stage.Add("clock bar", o =>
        {
            o.Layer = 100;
            manager.levelText = o.Title($"Level {run.Number}", 522, 94, 72);
            manager.levelText.MaxWidth = 420;
            o.Show(WoodArt.ClockWell);
            manager.clock = o.Add("clock", 782, 92, c => c.Show(WoodArt.ClockFace, 1));
            manager.timerText = o.Label("", 936, 96, 54, SKColors.White);
            manager.timerText.Order = 1;
        });
        var foot = FootRow.Add(scene, manager.Restart);
        manager.restartBtn = foot.Child("retry")!;
        (manager.undoBtn, manager.undoBlocker) = Booster(foot, 0, new("Undo", NutBoltManager.UndoKey, HelpArt.On(Pal.Sky, Help.Undo), () => level.CanUndo, manager.Undo), manager.UndoRewarded);
        (manager.screwDriverBtn, manager.screwDriverBlocker) = Booster(foot, 1, new("Screwdriver", NutBoltManager.ScrewDriverKey, c => WoodArt.DriverSign(c, 0, 0, 50, Kit.Deep(Pal.Sky)),
            () => level.CanUseScrewDriver, manager.ScrewDriver), manager.ScrewDriverRewarded);
    }

    /// <summary>The button, and what takes its place while it has to be filled up.</summary>
    static (TockenManagerScript, SceneObject) Booster(SceneObject row, int place, Booster booster, Action refill)
    {
        // The middle of the button, not its left edge: 415.5 for place 0 and 838.5 for place 1.
        // The refill plate gets the same x and so lies in the same spot.
        float x = BoostersLeft + BoosterWidth / 2 + place * (BoosterWidth + BoosterGap);
        var button = FootRow.Button(row, booster with { Placement = booster.Key }, x, FootRow.Y, BoosterWidth, Pal.Sky);
        var more = FootRow.Plate(row, $"more {booster.Name}", x, FootRow.Y, BoosterWidth, Pal.Guava, booster.Picture, refill).Object;
        more.Add("video", FootRow.BadgeX(BoosterWidth), FootRow.BadgeY).Add<TokenBadge>();
        return (button, more);
    }

    /// <summary>Holes and planks in the world, where physics moves them, and the touch that reaches them.</summary>
    public static WoodScrewLevelManager BuildLevel(Scene scene, WoodLevel level, string key, Hue? colour = null)
    {
        WoodLayers.Set(scene.Physics());
        var paint = colour ?? Pal.Lagoon;
        WoodScrewLevelManager manager = null!;
        // The finger that leads, shared by the handlers of the board and of the single holes, so a
        // drag may start on one area and still be told from the touches of another.
        Finger? hand = null;
        Vector2 Place(float x, float y) => scene.Camera.ToWorld(new(x, y));
        scene.World.Add("board", Place(0, 0)).Show(WoodArt.Board(paint));
        scene.World.Add("level", root =>
        {
            manager = root.Add<WoodScrewLevelManager>();
            root.Add(new WoodCollector { levelManager = manager });
            // Keeps the order of the level file, because its Solution names holes by index: tap 3
            // means manager.holes[3].
            manager.holes = [.. level.Holes.Select((h, i) =>
                root.Add($"hole {i}", Place(h.X, h.Y), o => o.Show(WoodArt.Drill(paint)))
                    .Add<Hole>(c => (c.Number, c.holeState, c.isAdBlocked) = (i, h.Screw ? Hole.HoleState.Screw : Hole.HoleState.Empty, h.Locked)))];
            manager.woods = [.. level.Planks.Select((p, i) => AddPlank(root, p, i, $"{key} plank {i}", Place(p.X, p.Y)))];
        });
        scene.Stage.Add("taps", o =>
        {
            Listen(o.Add<Touch>(t => (t.Area, t.Order) = (WoodArt.BoardArea, -10)));
            // a place of its own for each hole, so that the mouse can rest on it
            for (int i = 0; i < manager.holes.Length; i++)
            {
                // A variable of the loop body, because the Pointed handler runs later, when the
                // shared i has long moved on.
                var hole = manager.holes[i];
                o.Add($"hole {i}", level.Holes[i].X, level.Holes[i].Y, at =>
                {
                    var touch = at.Add<Touch>(t => (t.Area, t.Order) = (Kit.Box(0, 0, 104, 104), -9));
                    touch.Pointed += on => hole.IsPointed = on;
                    Listen(touch);
                });
            }
        });
        return manager;

        void Listen(Touch touch)
        {
            touch.Pressed += f =>
            {
                // a screw follows the finger that took it, whatever another one does meanwhile
                var held = f != hand && hand is { Down: true } ? manager.grabbed : null;
                // While the leading finger drags a screw, having gone more than 40 units, a press
                // by another finger is ignored altogether.
                if (held is { HasScrew: true } && hand!.Travel > Dragged) return;
                manager.HandleInputs(scene.Camera.ToWorld(f.Position));
                // HandleInputs may have changed what is grabbed. The new finger leads if it took
                // hold of something or if no other finger is down; otherwise the earlier hold is
                // put back, so that a stray second touch doesn't make the first one lose its
                // screw.
                if (manager.grabbed != null || hand is not { Down: true }) hand = f; else manager.grabbed = held;
            };
            touch.Moved += f => { if (f == hand && f.Travel > Dragged) manager.HandleDrag(scene.Camera.ToWorld(f.Position)); };
            touch.Cancelled += f => { if (f == hand) manager.LetGo(); };
            touch.Released += f =>
            {
                if (f != hand) return;
                // A finger that went 40 units or less has made a tap, which the press has already
                // dealt with, so it only lets go.
                if (f.Travel > Dragged) manager.HandleRelease(scene.Camera.ToWorld(f.Position)); else manager.LetGo();
            };
        }
    }

    static Wood AddPlank(SceneObject root, Plank plank, int number, string key, Vector2 place)
    {
        float unit = root.Scene.Camera.Unit;
        // For offsets from the middle of a plank: it scales and flips y but adds no camera
        // position, unlike Place in BuildLevel. The flip is also why the turn of the plank is
        // negated below.
        Vector2 World(float x, float y) => new Vector2(x, -y) / unit;
        Wood wood = null!;
        root.Add($"plank {number}", o =>
        {
            (o.Position, o.Turn, o.Layer, o.Order) = (place, -plank.Turn, WoodArt.PlankLayer, number);
            var outline = Kit.Svg(plank.Shape);
            o.Add<Body>(b => b.Kind = BodyKind.Static);
            // Made from the outline before the screw holes are drilled, so they are open in the
            // picture but not in the collider.
            o.Add<PolygonCollider>(c => (c.Outline, c.Layer, c.Friction, c.Bounce) = ([.. Outline.Corners(outline).Select(p => World(p.X, p.Y))], WoodLayers.Pinned, PlankFriction, PlankBounce));
            // The index is the place of the name in Timber.Tones, or -1 for a name that isn't
            // listed there.
            wood = o.Add<Wood>(w => (w.Number, w.woodIndex) = (number, Timber.Tones.IndexOf(plank.Tone)));
            o.Add(new WoodView
            {
                Key = key,
                Path = Timber.Drilled(outline, plank.Holes),
                Carve = plank.Carve == null ? null : Kit.Svg(plank.Carve),
                Grain = plank.Grain,
                Seed = number * 7 + 3,
            });
            // Children of the plank, so they move and turn with it. They come from the same
            // numbers as the drilled openings and keep their order.
            wood.holes = [.. plank.Holes.Select(h => o.Add("hole", World(h[0], h[1])).Add<WoodHole>())];
        });
        return wood;
    }
}
