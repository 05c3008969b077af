/*
 * Registers the pin puzzle with the game and builds its scene. Record names Build as the maker of
 * the scene; Build begins a run, hands LevelDoor a call to Fill for the level's world, and puts
 * bars, buttons and hints around the level it gets back. Fill needs just a scene, the level data
 * and a run, so PinTrial plays levels through it without those buttons. Places are written in
 * stage units, with y growing downwards, and turned into world units for physics.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.Pins;

/// <summary>Pull the pins in the right order: every ball has to come into the jar, and coloured.</summary>
public static class PinScene
{
    public const string SceneName = "Pin Pull";
    const float Floor = 1590;
    /// <summary>Who is stuck is told between the room and the buttons.</summary>
    const float SignY = 1694;
    /// <summary>World units a second squared.</summary>
    const float Gravity = 13.9f;
    /// <summary>Seconds between the pins of the solution.</summary>
    const float Pause = 1;

    public static readonly LevelRules Rules = new("PinPull")
    {
        Count = PinLevels.All.Count,
        // the last one only comes by chance
        Ordered = PinLevels.All.Count - 1,
        Section = Preferences.Section,
        LevelKey = Preferences.PinPullLevel,
        LabelKey = Preferences.PinPullCurrentLevel,
        RandomFrom = 16,
        HubCounter = "MiniPuzzle8",
        Reports = run => run.Label,
        Pay = _ => Preferences.AddToiletPoints(Preferences.WinPoints),
    };

    public static GameRecord Record => new()
    {
        Name = GameName.PinPulling,
        Title = "Pins Out",
        Type = GameType.Puzzle,
        EventName = "PinPulling",
        Scenes = [(SceneName, Build)],
        Picture = PinArt.Card,
        Ground = Pal.Sky,
        Proves = () => Proof.Of(GameName.PinPulling, SceneName, Rules, (_, n) => Solution(PinLevels.All[n - 1], Pause)) with { Patience = 20 },
    };

    /// <summary>
    /// Order holds indexes into Pins, counted from zero: an order of 2, 0 touches the ring of
    /// Pins[2] and then that of Pins[0], both with the given pause.
    /// </summary>
    public static Solution Solution(PinLevel level, float pause) => new([.. level.Order.Select(i => new Gesture(level.Pins[i].Ring) { Pause = pause })]);

    static void Build(Scene scene)
    {
        var run = LevelRun.Begin(scene, Rules);
        Statics.LevelStarted(LevelType.PinPull);
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        GameSound.Add(scene, Tunes.Rescue, Preferences.Music, Preferences.Sound, Preferences.Section);
        PlayField.Add(scene, "pin room", Room);
        // Level numbers count from one and the list from zero, so level 1 is All[0]. Without a
        // level the building ends here, because the bar, the buttons and the hints below all read
        // from it.
        if (LevelDoor.Open(run, () => Fill(scene, PinLevels.All[run.Number - 1], run)) is not { } level) return;
        var (hint, wish) = (level.hintManager, scene.Session.GameState<HintWish>());
        TopBar.Add(scene, run.Title, gear: () => PausePanel.Show(scene, run.Retry, switches: [Preferences.VibrateSwitch]), counter: MenuManager.Counter(scene))
            .AskFirst(() => level.pins.Exists(p => p.isClicked) && !level.IsStuck);
        var row = FootRow.Add(scene, run.Retry, ("hint_pinpull", () => !hint.isHintActive && !hint.IsSpent && !level.IsStuck, Help), run.Skip, () => !run.Ended);
        WayOn.Tell(scene, () => level.IsStuck, "Stuck: try again", [row.Child("retry")], SignY);
        Answer(scene, level);
        if (wish.Level == run.Number) hint.HintActive();
        else if (run.Number == 1) hint.Teach();
        // Cleared whether it matched or not, so a wish serves one building of the scene and cannot
        // start a hint in a later one.
        wish.Level = 0;

        void Help()
        {
            if (!hint.IsAstray) { hint.HintActive(); return; }
            // The wish has to be noted before the retry: it lies in the session, where the next
            // Build finds its own level number and starts the hint.
            wish.Level = run.Number;
            run.Retry();
        }
    }

    /// <summary>Whoever pokes at child, key or door hears that they are waiting, too.</summary>
    static void Answer(Scene scene, LevelManager level)
    {
        var (door, child) = (level.Door, level.Door.Character.Object);
        void On(float x, float y, float w, float h, Action answer) =>
            scene.Stage.Add("answer", x, y).Add<Touch>(t => t.Area = Box(0, 0, w, h)).Pressed += _ => { if (!level.Play.Ended) answer(); };
        // The areas lie around their middles and leave gaps: the jar takes x from 202 to 502, the
        // child 545 to 735, the door 759 to 1009. So one touch gets one answer.
        On(640, 1470, 190, 270, () => { child.Squash(.08f, .2f); scene.Session.Play(PottySounds.Wait(door.Girl)); });
        On(884, 1410, 250, 370, () => { door.Object.Punch(.03f, .2f); scene.Session.Play(PinSounds.Knock); });
        On(352, 1440, 300, 300, () => { level.Jar.Key.Punch(.12f, .3f); scene.Session.Play(PinSounds.Gold(0), .5f); });
    }

    /// <summary>The level itself; levels are tried out with this alone.</summary>
    public static LevelManager Fill(Scene scene, PinLevel data, LevelRun run)
    {
        // World y points up, against the stage, hence the minus.
        var physics = scene.Physics();
        (physics.Gravity, physics.SubSteps) = (new(0, -Gravity), 2);
        var world = scene.World;
        Vector2 At(float x, float y) => scene.Camera.ToWorld(new(x, y));
        // Disposed when Fill returns, so walls and places have to be read out of it before that.
        using var hollow = new Hollow(data.Rooms);

        world.Add("block", o =>
        {
            string rooms = data.Rooms;
            var hue = PinArt.BlockOf(run.Number);
            o.AddStaged(s => { s.Position = At(0, 0); s.Show(new($"pin block {hue.Name} {rooms}", new(40, 190, 1040, 1260), c => PinArt.Block(c, hue, rooms))); });
            o.Add<Body>(b => b.Kind = BodyKind.Static);
            foreach (var wall in hollow.Walls)
                o.Add<WallCollider>(w => (w.Points, w.Friction, w.Bounce) = ([.. wall.Select(p => At(p.X, p.Y))], 0, .15f));
        });

        // Filled inside the next call, which runs its callback at once; the lines after it already
        // rely on that.
        LevelManager level = null!;
        world.Add("level", o =>
        {
            // the mouth of the jar, wide enough for whatever leaves the outlet
            o.Position = At(352, 1345);
            // Stage lengths over 108 give world units: 300 by 50 becomes about 2.78 by .46. As a
            // sensor it notices balls without stopping them.
            o.Add<BoxCollider>(b => (b.Size, b.IsSensor) = (new(300 / 108f, 50 / 108f), true));
            level = o.Add(new LevelManager { Play = run });
            o.Add(new PlayerInput { Level = level });
            level.hintManager = o.Add(new HintManagerPinPull { Level = level, hintList = data.Order });
        });
        level.Jar = world.Add("jar", At(0, 0)).Add<JarView>();
        bool girl = run.Number % 2 == 0;
        level.Door = world.Add("door", At(884, Floor), o => o.Order = 2).Add<DoorView>(d => d.Girl = girl);
        level.Door.Character = world.Add("child", At(640, Floor + 30), o => o.Order = 25)
            .Add<Puppet>(p => (p.Dress, p.Height, p.Act) = (girl ? Cast.Girl : Cast.Boy, 262, Act.Hurry));

        level.Door.Character.Object.Add<Impatience>(i => (i.Girl, i.Waits) = (girl, () => !run.Ended));
        foreach (var sheet in data.Sheets) world.Add("paper", At(sheet.X, sheet.Y)).Add(new ObjectDestroyer { Sheet = sheet });
        foreach (var gully in data.Gullies) world.Add("gully", At(gully.X, gully.Y)).Add(new Gully { Level = level });
        foreach (var heap in data.Heaps)
            foreach (var place in hollow.Places(heap, data.Pins))
                world.Add(heap.Kind == HeapKind.Bomb ? "bomb" : "ball", At(place.X, place.Y), o =>
                {
                    // Bombs stay out of level.balls, so whatever goes through that list meets only
                    // plain and coloured balls.
                    if (heap.Kind == HeapKind.Bomb) o.Add(new Bomb { Level = level });
                    else level.balls.Add(o.Add(new Ball { Level = level, IsColored = heap.Kind == HeapKind.Coloured }));
                });
        // Pins join level.pins in the order of the data. Solution takes its indexes from data.Pins
        // and PinTrial clicks level.pins by the same numbers, so sorting or skipping here would
        // pull the wrong pins.
        foreach (var rod in data.Pins)
            world.Add("pin", At(rod.X, rod.Y), o => { o.Order = 30; level.pins.Add(o.Add(new PinController { Rod = rod, Level = level })); });
        return level;
    }

    static void Room(SKCanvas c)
    {
        using (var all = Kit.Build(b => b.AddRect(new(40, 190, 1040, 1700)))) Grade(c, all, Pal.Mix(Pal.Sky.Light, SKColors.White, .45f), Pal.Mix(Pal.Sky.Light, SKColors.White, .2f));
        for (int i = 0; i < 8; i++)
            for (int j = 0; j < 4; j++)
            {
                // Steps of 122 and 104 leave joints of 10 between tiles of 112 by 94. The lowest
                // row reaches down to 1635, past Floor, so the boards must be painted after the
                // tiles to cover the rest.
                using var tile = Block(117 + i * 122, 1276 + j * 104, 112, 94, 16);
                Kit.Fill(c, tile, SKColors.White.A(j % 2 == i % 2 ? .5f : .34f));
            }
        using var floor = Kit.Build(b => b.AddRect(new(40, Floor, 1040, 1700)));
        Wood(c, floor, 0, 34);
        using var edge = Kit.Build(b => b.AddRect(new(40, Floor, 1040, Floor + 10)));
        Kit.Fill(c, edge, Pal.Wood.Light);
    }
}
