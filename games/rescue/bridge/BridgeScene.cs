/*
 * Builds a puzzle scene in which one drawn line becomes the way for a child to its door. Build
 * begins a level run, picks the level by the run's number and hands Fill to LevelDoor.Open; the
 * tutorial and the bars are added only when a game comes back. Fill turns the level's data into
 * colliders, pictures and components, with Water, Thought, Obeying and Pen as its helpers. It has
 * to create things in order, because the door dresses the child, Obeying reads the child's place,
 * and the pen's events reach almost everything. From then on the pen's events and the contacts
 * drive the game.
 */
using static System.FormattableString;

namespace Tessarine.Games.Rescue.Bridge;

/// <summary>
/// Draw a bridge: one line falls where it is drawn, and the child trots over it to its door.
/// Painted from back to front: water and crocodile (2 to 4), hanging things (5), ledges (6), door (8), the line (40), the child (45).
/// </summary>
public static class BridgeScene
{
    public const string SceneName = "Draw Bridge";
    /// <summary>Layers of the physics: what holds the pencil back.</summary>
    internal const int Ground = 1, Figure = 2;
    /// <summary>
    /// Kept positive here and negated in Fill, since the world's y points up. DbCharacter works out
    /// the speed of its hop from the physics' gravity, so a change here keeps the height of the
    /// hop.
    /// </summary>
    const float Gravity = 13.9f;
    /// <summary>
    /// Both are in stage units. The child's collider has its own height in DbCharacter, so another
    /// ChildHeight changes the picture and the place of the thought, but not what the child bumps
    /// into.
    /// </summary>
    internal const float DoorHeight = 330, ChildHeight = 250;
    const float WishRadius = 62;
    /// <summary>Between the walls at the paper's sides.</summary>
    const float Left = 58, Right = 1022, Edge = 60;
    /// <summary>The child is lost when its feet are as low as this.</summary>
    const float Deep = 1470;

    /// <summary>
    /// Labels may run past the last level, but the reported number stops one after it: with 40
    /// levels, labels 41 and 90 both report 41. Pay adds the same WinPoints that DbGameManager
    /// names to the panel after a win, so the two have to agree.
    /// </summary>
    public static readonly LevelRules Rules = new("DrawBridge")
    {
        Count = BridgeLevels.All.Count,
        Section = Preferences.Section,
        LevelKey = Preferences.DrawBridgeLevel,
        LabelKey = Preferences.DrawBridgeCurrentLevel,
        RandomFrom = 16,
        HubCounter = "MiniPuzzle9",
        Reports = run => Math.Min(run.Label, BridgeLevels.All.Count + 1),
        Pay = _ => Preferences.AddToiletPoints(Preferences.WinPoints),
    };

    /// <summary>
    /// Levels are counted from 1 in the proof, hence n - 1 for the list. With no pen in the scene
    /// the pattern in IsDragging doesn't match, which gives false.
    /// </summary>
    public static GameRecord Record => new()
    {
        Name = GameName.DrawBridge,
        Title = "Pencil Bridge",
        Type = GameType.Puzzle,
        EventName = "DrawBridge",
        Scenes = [(SceneName, Build)],
        Picture = BridgeArt.Card,
        Ground = Pal.Sky,
        Proves = () => Proof.Of(GameName.DrawBridge, SceneName, Rules, (_, n) => BridgeLevels.All[n - 1].Solution),
        IsDragging = session => session.Find<LineCreator>() is { is_drawing: true },
    };

    static void Build(Scene scene)
    {
        var run = LevelRun.Begin(scene, Rules);
        Statics.LevelStarted(LevelType.DrawBridge);
        // The run's number starts at 1 and the list at 0, so the number has to lie between 1 and
        // the count.
        var data = BridgeLevels.All[run.Number - 1];
        scene.Ground = Engine.Ground.Of(scene, Pal.DayPuzzle);
        GameSound.Add(scene, Tunes.Rescue, Preferences.Music, Preferences.Sound, Preferences.Section);
        var page = BridgePage.Of(run.Number);
        PlayField.Add(scene, $"bridge paper {page.Name}", c => BridgeArt.Paper(c, page));
        LastTry.Add(run, 30);
        // Without a game there is nothing to teach, hint at or skip, so the method ends before the
        // tutorial and the bars.
        if (LevelDoor.Open(run, () => Fill(scene, data, run)) is not { } game) return;
        // The hand moves on the stage, so it takes the way in stage points as the level has it;
        // the hint in Fill lives in the world and needs the same points converted.
        game.levelManager.ShowTutorial(data.Solution.FirstWay);
        TopBar.Add(scene, run.Title, gear: () => PausePanel.Show(scene, run.Retry, switches: [Preferences.VibrateSwitch]), counter: MenuManager.Counter(scene));
        FootRow.Add(scene, run.Retry, ("hint_drawbridge", () => game.CanHint, game.HintActive), run.Skip, () => !run.Ended);
    }

    /// <summary>The level itself; levels are tried out with this alone.</summary>
    public static DbGameManager Fill(Scene scene, BridgeLevel data, LevelRun run)
    {
        var physics = scene.Physics();
        (physics.Gravity, physics.SubSteps) = (new(0, -Gravity), 2);
        // Level data is in stage units with y down, while physics works in world units with y up.
        // At converts places; bare lengths are divided by unit instead, so at 100 to the unit a
        // plank of 300 would be 3 wide.
        Vector2 At(float x, float y) => scene.Camera.ToWorld(new(x, y));
        float unit = scene.Camera.Unit;
        var world = scene.World;

        DbGameManager game = null!;
        var level = world.Add("level").Add<DbLevelManager>();
        game = scene.Stage.Add("game").Add(new DbGameManager { Play = run, levelManager = level });

        Water(scene, data, level);
        var page = BridgePage.Of(run.Number);
        foreach (var l in data.Ledges) world.Add("ledge", At(l.Left, l.Ground), o =>
        {
            // the rug is round at its ends
            float w = (l.Right - l.Left) / unit, deep = (1760 - l.Ground) / unit, over = 12 / unit, round = 14 / unit;
            // The outline starts at the left tip and is relative to the ledge's upper left corner.
            // A ledge from 100 to 400 is flat from 102 to 398, has its tips at 88 and 412, 14
            // lower, and narrows to its own width at the bottom.
            o.Add<PolygonCollider>(c =>
                (c.Outline, c.Layer, c.Friction) = ([new(-over, -round), new(-over + round, 0), new(w + over - round, 0), new(w + over, -round), new(w, -deep), new(0, -deep)], Ground, .6f));
            o.AddStaged(s =>
            {
                // Moves the origin back to the stage's corner, so that the painting can use the
                // level's own coordinates.
                s.Position = At(0, 0) - o.Position;
                // The name holds the page and the numbers that the painting depends on, so ledges
                // that look different are named differently. Invariant writes the digits alike in
                // every culture.
                s.Show(new(Invariant($"bridge ledge {page.Name} {l.Left:0} {l.Right:0} {l.Top:0}"), new(l.Left - 40, l.Top - 40, l.Right + 40, 1700), c =>
                    BridgeArt.Ledge(c, page, l.Left, l.Right, l.Top, (int)(l.Left + l.Top))), 6);
            });
        });
        // the paper's edges hold balls and stones
        foreach (float x in new[] { Left - Edge / 2, Right + Edge / 2 })
            world.Add("edge", At(x, 900)).Add<BoxCollider>(c => (c.Size, c.Friction, c.Layer) = (new(Edge / unit, 3000 / unit), .1f, Ground));
        foreach (var p in data.Planks) world.Add("plank", At(p.X, p.Y), o =>
        {
            // The sign flips with the y axis: 30 in the level becomes -30 in the world. The slides
            // and their stop marks do the same.
            o.Turn = -p.Angle;
            o.Add<BoxCollider>(c => (c.Size, c.Layer, c.Friction) = (new(p.Length / unit, BridgeArt.PlankThick / unit), Ground, .5f));
            o.Show(new(Invariant($"bridge plank {p.Length:0}"), Kit.Box(0, 0, p.Length + 30, 90), c => BridgeArt.Plank(c, p.Length)), 7);
        });
        // Weights and boulders share one list, because RunCharacter lets them all fall when the
        // line is finished. Hangs also picks the words when the child is hit: ball or stone.
        foreach (var b in data.Weights) level.obstacles.Add(world.Add("weight", At(b.X, b.Y)).Add<Obstacle>(w => (w.Radius, w.Hangs) = (b.Radius, true)));
        foreach (var b in data.Boulders) level.obstacles.Add(world.Add("boulder", At(b.X, b.Y)).Add<Obstacle>(w => w.Radius = b.Radius));

        var door = world.Add("door", At(data.DoorX, data.DoorGround + 6), o => o.Order = 2).Add<DoorView>(d => (d.Girl, d.Height) = (data.Girl, DoorHeight));
        var child = world.Add("child", At(data.ChildX, data.ChildGround), o => o.Order = 45);
        // The puppet takes its dress from the door, so the door has to come first. The door holds
        // the puppet too, as it leads the child in at the end.
        var puppet = door.Character = child.Add<Puppet>(p => (p.Dress, p.Height, p.Act) = (door.Dress, ChildHeight, Act.Hurry));
        // This must stand before Obeying, which reads level.character and its height at the start.
        // minY is Deep converted to the world, where lower means smaller.
        level.character = game.character = child.Add(new DbCharacter { Puppet = puppet, Game = game, minY = At(0, Deep).Y });
        Obeying(scene, data, level);
        level.finish = door.Object.Add(new ToiletFinish { Door = door, Game = game });
        var wish = Thought(data);
        level.Wish = world.Add("wish", At(wish.X, wish.Y), o => { o.Order = 46; o.Show(new("bridge wish", Kit.Box(0, 20, 200, 240), c => PottyArt.Wish(c, 0, 0, WishRadius))); });

        game.Hint = world.Add("hint", o => o.Order = 70).Add(new HintScript { Points = [.. data.Solution.FirstWay.Select(p => At(p.X, p.Y))], Pointer = BridgeArt.Pencil });
        game.Hint.Hide();
        // Comes last because Pen connects the game to the pen's events, and their handlers use the
        // level, the child and the hint.
        game.lineCreator = Pen(scene, game);
        return game;
    }

    /// <summary>Where the thought is above the head: at the first place at which it hides least of the pieces.</summary>
    static Vector2 Thought(BridgeLevel data)
    {
        const float thick = BridgeArt.PlankThick, button = 112;
        // Stage y grows downward, so the head is at the ground minus the height: ground 1000 puts
        // it at 750.
        Vector2 head = new(data.ChildX, data.ChildGround - ChildHeight), close = head + new Vector2(48, -96);
        // the frame counts as one
        SKRect Board(float x, float y, float length, float angle) => angle == 90 ? Kit.Box(x, y, thick, length) : Kit.Box(x, y, length, thick);
        // These are the areas the thought should keep off, in stage units. A board at exactly 90
        // counts as upright, and one at another angle as lying flat.
        List<SKRect> pieces =
        [
            new(0, 0, 1080, 208), .. data.Planks.Select(p => Board(p.X, p.Y, p.Length, p.Angle)), .. data.Slides.Select(p => Board(p.X, p.Y, p.Length, p.Angle)),
            .. data.Weights.Concat(data.Boulders).Select(b => Kit.Box(b.X, b.Y, 2 * b.Radius, 2 * b.Radius)),
        ];
        // Foot is the gate's lower end and the box is set by its middle: foot 1000 and height 200
        // give 900.
        if (data.Gate is { } g) pieces.Add(Kit.Box(g.X, g.Foot - g.Height / 2, BridgeArt.GateWide, g.Height));
        foreach (var b in new[] { data.Switch, data.Bell }) if (b != null) pieces.Add(Kit.Box(b.X, b.Y, button, button));
        // The order is the order of preference, for MinBy keeps the first of equal places. When
        // nothing is in the way, the first one wins.
        Vector2[] places = [head + new Vector2(128, -70), close, head + new Vector2(-8, -108), head + new Vector2(112, -34), head + new Vector2(138, 72)];
        // Adds up the hidden areas; pieces that don't touch the thought give an empty rectangle
        // and so 0. A strip 24 wide across the whole thought, which is 124 high, costs 2976.
        return places.MinBy(p => pieces.Sum(r => SKRect.Intersect(r, Kit.Box(p.X, p.Y, 2 * WishRadius, 2 * WishRadius)) is var hidden ? hidden.Width * hidden.Height : 0));
    }

    static LineCreator Pen(Scene scene, DbGameManager game)
    {
        var pencil = scene.Stage.Add("pencil", o => { (o.Layer, o.Turn) = (50, -18); o.Show(BridgeArt.Pencil); o.Add<Rocking>(); });
        // The mask has bits 1 and 2 set, which makes 6: the child holds the pencil back as the
        // ground does, and the game's Refused handler squashes the child when it is hit.
        var pen = scene.World.Add("pen").Add<LineCreator>(c =>
        {
            (c.lineLayerMask, c.width, c.hue, c.pencil, c.density) = (1u << Ground | 1u << Figure, 36 / scene.Camera.Unit, Pal.Ink, pencil, 1.6f);
            // Takes a world point and tests it on the stage, borders excluded. DbGameManager uses
            // the same test before a new stroke restarts the level after a slip.
            c.isOnField = p => scene.Camera.ToStage(p) is { X: > Left and < Right, Y: > 208 and < 1658 };
        });
        game.Listen(pen);
        return pen;
    }

    static void Water(Scene scene, BridgeLevel data, DbLevelManager level)
    {
        // Sorted from left to right, so that Zip pairs each ledge with its right neighbour. Ledges
        // ending at 300 and beginning at 700 leave a gap of 400; one of exactly 90 is dropped.
        var ledges = data.Ledges.OrderBy(l => l.Left).ToArray();
        var gaps = ledges.Zip(ledges.Skip(1), (a, b) => (Left: a.Right, Right: b.Left)).Where(g => g.Right - g.Left > 90).ToArray();
        // Water is left out only when no gap is left and the last ledge reaches past the right
        // wall. Reading the last ledge needs at least one in the level.
        if (gaps.Length == 0 && ledges[^1].Right > Right) return;
        var corner = scene.Camera.ToWorld(default);
        scene.World.AddStaged(o =>
        {
            o.Position = corner;
            o.Show(new("bridge far water", new(40, 1380, 1040, 1700), BridgeArt.FarWater), 2);
            o.Add("near", n => n.Add<Bobbing>());
            // the crocodile waits where somebody has to cross
            if (gaps.Length == 0) return;
            var widest = gaps.MaxBy(g => g.Right - g.Left);
            // The borders are set here because the crocodile takes its size and place from them
            // when it is created. Without a gap the field stays null, which the child's splash
            // allows for.
            level.Crocodile = o.Add("crocodile", o => o.Order = 3).Add<Crocodile>(c => (c.Left, c.Right) = (widest.Left, widest.Right));
        });
    }

    /// <summary>The buttons and the pieces of their colours: yellow ones move, purple ones vanish.</summary>
    static void Obeying(Scene scene, BridgeLevel data, DbLevelManager level)
    {
        float unit = scene.Camera.Unit;
        var world = scene.World;
        Vector2 At(float x, float y) => scene.Camera.ToWorld(new(x, y));
        // Each slide or gate adds its action to one of the two lists, and a button runs its whole
        // list, so one press can set off several pieces.
        List<Action> moves = [], fades = [];
        foreach (var p in data.Slides)
        {
            world.Add("slide", At(p.X, p.Y), o =>
            {
                o.Turn = -p.Angle;
                o.Add<Body>(b => b.Kind = BodyKind.Moved);
                var board = o.Add<BoxCollider>(c => (c.Size, c.Layer, c.Friction) = (new(p.Length / unit, BridgeArt.PlankThick / unit), Ground, .5f));
                o.Show(new(Invariant($"bridge slide {p.Length:0} {p.Angle:0} {p.ByX:0} {p.ByY:0}"), Kit.Box(0, 0, p.Length + 40, 110), c => BridgeArt.Slide(c, p)), 9);
                if (p.Fades) fades.Add(o.Add<BlockVanish>(b => b.colliders = [board]).CollidersOff);
                else moves.Add(o.Add<MoveOnce>(m => (m.finalPosition, m.speed) = (new(p.ByX / unit, -p.ByY / unit), p.Speed)).TriggerMove);
            });
            // where a moving board will stop, for those who plan ahead
            if (!p.Fades) world.Add("stop", At(p.X + p.ByX, p.Y + p.ByY), o =>
            {
                o.Turn = -p.Angle;
                o.Show(new(Invariant($"bridge stop {p.Length:0}"), Kit.Box(0, 0, p.Length + 20, 60), c => BridgeArt.Stop(c, p.Length)), 12);
            });
        }
        if (data.Gate is { } gate) world.Add("gate", At(gate.X, gate.Foot - gate.Height / 2), o =>
        {
            var post = o.Add<BoxCollider>(c => (c.Size, c.Layer) = (new(BridgeArt.GateWide / unit, gate.Height / unit), Ground));
            o.Show(new(Invariant($"bridge gate {gate.Height:0} {gate.Fades}"), Kit.Box(0, 0, BridgeArt.GateWide + 60, gate.Height + 60), c => BridgeArt.Gate(c, gate.Height, gate.Fades)), 9);
            // A gate that moves rises by 1.02 of its height, 306 for one of 300, and so ends just
            // above its old top.
            if (gate.Fades) fades.Add(o.Add<BlockVanish>(b => b.colliders = [post]).CollidersOff);
            else moves.Add(o.Add<MoveOnce>(m => (m.finalPosition, m.speed, m.turnColliderOff) = (new(0, gate.Height / unit * 1.02f), 5, true)).TriggerMove);
        });
        var child = level.character.Object;
        float start = child.Y;
        Button(data.Switch, moves, false);
        Button(data.Bell, fades, true);

        // A level without this button passes null and nothing is added. Inside, fades is the flag
        // for the button's kind and hides the list of the same name.
        void Button(BridgeSpot? at, List<Action> acts, bool fades)
        {
            if (at != null) world.Add("switch", At(at.X, at.Y)).Add<ObstacleTrigger>(t =>
            {
                (t.triggerEvent, t.Fades, t.Way) = (() => acts.ForEach(a => a()), fades, data.Slides.FirstOrDefault(p => !p.Fades)?.Way ?? BridgeArt.Up);
                (t.Lifts, t.Shuts) = (!fades && data.Slides.Any(p => p.ByY < 0), !fades && data.Slides.Any(p => p.ByY > 0));
                // DbGameManager asks this about buttons not yet pressed, to name the one that was
                // needed. It holds if the gate obeys this kind of button; no gate compares as
                // false. For the purple one it also holds while ChildY is above zero and the child
                // is less than half a world unit below its start: from 2.0, still at 1.6 but not
                // at 1.4.
                t.IsMissed = () => data.Gate?.Fades == fades || fades && data.ChildY > 0 && child.Y > start - .5f;
            });
        }
    }
}
