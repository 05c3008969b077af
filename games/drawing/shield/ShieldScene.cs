/*
 * Builds the scene in one pass from a level's plain data: the run gives the number, the number the
 * plan, and the plan the things, friends, hint and the bees' entrance. The GameManager is made
 * before acid, things, friends and lookout, because they keep a reference to it or are handed to
 * it. World objects are placed in world units with y up, while stage objects and pictures use
 * pixels with y down, so sizes are multiplied by ShieldField.Unit on the way to ShieldArt.
 */
namespace Tessarine.Games.Drawing.Shield;

/// <summary>
/// Shield: one line of jelly has to keep seven bees away for five seconds, and there are three bars of ink for it.
/// Painted from back to front: things (10), friends (20), the last try (38), the shield (40), bees (60), bumps (70).
/// </summary>
public static class ShieldScene
{
    public const string SceneName = "ReraZirUrura", HintKey = "hint_saveemoji";
    const float FrameTop = 336;
    /// <summary>Nothing can stand in the acid.</summary>
    const float Abyss = 2500;

    /// <summary>
    /// Count asks ShieldLevels.All, so the level file is read as soon as this field is set up.
    /// </summary>
    internal static readonly LevelRules Rules = new("Emoji")
    {
        Count = ShieldLevels.All.Count, Ordered = ShieldLevels.Ordered, LevelKey = "EmojiLevel", First = 0, RandomFrom = 2, HubCounter = "MiniPuzzle3", GateKey = "SaveEmoji",
        // each level that was reached is remembered by itself
        Pay = label => Session.Current.Progress.Set($"EmojiCurrent{label}", 1),
    };

    public static GameRecord Record => new()
    {
        Name = GameName.ReraZirUrura,
        Title = "Bee Shield",
        Type = GameType.Casual,
        EventName = "ReraZirUrura",
        Scenes = [(SceneName, Build)],
        Picture = ShieldArt.Card,
        Ground = Pal.Grape,
        Proves = () => Proof.Of(GameName.ReraZirUrura, SceneName, Rules, (_, level) => ShieldLevels.Get(level).Solution),
        IsDragging = session => session.Find<DrawManager>() is { currentLine: not null },
    };

    static void Build(Scene scene) => Build(scene, null);

    /// <param name="tried">A level that isn't in the list (yet).</param>
    internal static void Build(Scene scene, ShieldLevel? tried)
    {
        var run = LevelRun.Begin(scene, Rules);
        // A tried level replaces only the plan; the sky still goes by the run's number.
        var plan = tried ?? ShieldLevels.Get(run.Number);
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        var physics = scene.Physics();
        (physics.Gravity, physics.SubSteps) = (new(0, ShieldField.Gravity), 2);
        physics.LetMeet(ShieldField.Bees, ShieldField.Bees, false);
        physics.LetMeet(ShieldField.Bees, ShieldField.Frame, false);
        var sky = ShieldArt.SkyOf(run.Number);
        PlayField.Add(scene, FormattableString.Invariant($"shield {sky.Name} {string.Join(' ', plan.Friends.Select(f => $"{f.X:0.0} {f.Y:0.0}"))}"),
            c => ShieldArt.Sky(c, sky, plan.Friends), top: FrameTop, walls: true, floor: Abyss);
        GameSound.Add(scene, Tunes.Drawing);

        var (world, stage) = (scene.World, scene.Stage);
        var manager = stage.Add("GameManager").Add<GameManager>(g =>
        {
            g.Round = run;
            g.Audio = stage.Add("sound").Add<AudioManager>();
            g.Ink = stage.Add("ink").Add<ShieldInk>();
            g.CountDownFill = stage.Add("count", CountX(plan), CountY).Add<CountRing>();
            g.Hint = world.Add("Hint", o => o.Order = 85).Add(new HintScript { Points = plan.Solution.FirstWay, Pointer = LineToy.Pencil(Pal.Lagoon) });
            g.DrawManager = world.Add("pen").Add(new DrawManager { GameManager = g });
            g.SpawnEnemy = world.Add("ContainerEnemy", plan.Spawn);
        });
        // A friend's OnStart looks for Fixed colliders under it, so the things must be in the
        // world by then.
        foreach (var thing in plan.Things) Add(world, thing, manager);
        Acid(world, manager);
        LastTry.Add(run, 38);
        foreach (var friend in plan.Friends) manager.Players.Add(Friend(world, friend));
        Lookout(world, plan.Spawn, manager);

        TopBar.Add(scene, run.Title, gear: () => PausePanel.Show(scene, run.Retry));
        FootRow.Add(scene, run.Retry, null, run.Skip);
        var hint = stage.HintPill(612, FootRow.Y, 420, 150, HintKey, () => manager.CanHint, manager.HintEnable);
        (hint.Stays, hint.Object.Layer) = (true, 100);
        ShopButton(scene, 294, FootRow.Y);
    }

    const float CountY = 500;

    /// <summary>In the middle, unless something is there or will be drawn there: then on the side with more room.</summary>
    static float CountX(ShieldLevel plan)
    {
        const float enough = 1.1f, aside = 3.25f;
        // With 2 units free on the left and 1.5 on the right, a crowded middle sends the ring to
        // -3.25, which is 189 on the stage; a tie goes right.
        return ShieldField.StageX(Room(0) >= enough ? 0 : Room(-aside) > Room(aside) ? -aside : aside);

        float Room(float x)
        {
            // StageY turned round: 500 on the stage is (960 - 500) / 108 = 4.26 in the world.
            Vector2 at = new(x, (960 - CountY) / ShieldField.Unit);
            var way = plan.Solution.FirstWay;
            // Distances go to edges, not middles, so a point within a friend gives less than 0.
            // Skip(1) pairs each point of the stroke with way[i], the one before it, and so makes
            // its segments; fewer than two points give none. The lookout is appended last, so Min
            // has a value even in an empty level.
            return plan.Things.Select(t => t.Distance(at))
                .Concat(plan.Friends.Select(f => Vector2.Distance(new(f.X, f.Y), at) - f.R))
                .Concat(way.Skip(1).Select((p, i) => Segments.Distance(at, way[i], p)))
                .Append(Vector2.Distance(LookoutAt(plan.Spawn), at) - ShieldField.Bee).Min();
        }
    }

    static void Add(SceneObject world, ShieldThing t, GameManager manager) => world.Add($"{t.Kind}".ToLowerInvariant(), t.X, t.Y, o =>
    {
        const float u = ShieldField.Unit, spikes = ShieldField.Spikes;
        (o.Order, o.Turn) = (10, t.Turn);
        if (t.Kind == ShieldKind.Spikes)
        {
            o.Order = 9;
            o.Show(ShieldArt.Spikes(t.W * u));
            // The origin is the spikes' foot, so the box is lifted by half its height; it ends .05
            // short of the spikes' width on each side.
            o.Add<BoxCollider>(c => (c.Size, c.Offset, c.IsSensor, c.Layer) = (new(t.W - .1f, spikes), new(0, spikes / 2), true, ShieldField.Fixed));
            o.Add(new WaterAcid { GameManager = manager, IsSpiky = true });
            return;
        }
        // An island at Y = -2 without a height is -2 + 6.46 + .5 = 4.96 deep, so its foot lies
        // half a unit below the frame's opening.
        float h = t.Deep;
        o.Add<BoxCollider>(c => (c.Size, c.Offset, c.Layer, c.Friction) = (new(t.W, h), new(0, -h / 2), ShieldField.Fixed, .9f));
        o.Show(t.Kind == ShieldKind.Earth ? ShieldArt.Earth(t.W * u, h * u) : ShieldArt.Stone(t.W * u, h * u));
    });

    static void Acid(SceneObject world, GameManager manager) => world.Add("acid", 0, ShieldField.Acid, o =>
    {
        const float deep = 2, shallow = .25f;
        o.Order = 5;
        o.Show(ShieldArt.Acid);
        // The sensor begins .25 under the surface, so a touch counts only after a little sinking.
        // It lies in the Frame layer, which bees don't meet.
        o.Add<BoxCollider>(c => (c.Size, c.Offset, c.IsSensor, c.Layer) = (new(2 * ShieldField.Wall, deep), new(0, -shallow - deep / 2), true, ShieldField.Frame));
        o.Add(new WaterAcid { GameManager = manager });
    });

    static PlayerManager Friend(SceneObject world, ShieldFriend f) => world.Add("Player", f.X, f.Y, o =>
    {
        o.Order = 20;
        // Static holds the friend in its place until Drop makes it dynamic.
        o.Add<Body>(b => (b.Kind, b.SpinDamping) = (BodyKind.Static, 2));
        o.Add<CircleCollider>(c => (c.Radius, c.Layer, c.Friction, c.Density) = (f.R, ShieldField.Friends, .9f, .4f));
    }).Add<PlayerManager>(p => p.Radius = f.R);

    /// <summary>One bee peeps in, so that everybody knows where the others will come from.</summary>
    static void Lookout(SceneObject world, Vector2 spawn, GameManager manager)
    {
        var at = LookoutAt(spawn);
        world.Add("lookout", at, o =>
        {
            o.Order = 55;
            o.Scale = new(at.X > 0 ? -1 : 1, 1);
            o.Show(ShieldArt.Lookout);
            // Spawn must lie beyond the clamped edge, since normalizing a zero vector gives NaN.
            // The default spawn 0, 6.6 puts the bee at 0, 5.5, and it moves straight up from
            // there.
            var away = Vector2.Normalize(spawn - at);
            o.Change(1.4f, t => o.Position = at + away * .45f * t).Loop();
            manager.Lookout = o;
        });
    }

    static Vector2 LookoutAt(Vector2 spawn)
    {
        Vector2 edge = new(ShieldField.Wall - .1f, ShieldField.Top - .1f);
        return Vector2.Clamp(spawn, -edge, edge);
    }

    static void ShopButton(Scene scene, float x, float y)
    {
        const float r = 70;
        Button button = null!;
        // The button starts with an empty face, and the call to Face below gives it the real one.
        // The shop gets Face as its callback, so wearing or taking off a face repaints the button.
        button = scene.Stage.Button("faces", x, y, Kit.Box(0, 0, 2 * r, 2 * r), "", (_, _) => { }, () => ShopManager.ShopMenu(scene, Face));
        button.Object.Layer = 100;
        Face();

        void Face()
        {
            int face = ShopManager.CurrentFace;
            button.Key = $"faces {face}";
            button.Face = (c, press) => Kit.RoundButton(c, 0, 0, r, Pal.Sky, (q, sx, sy, _, _) => { q.Save(); q.Translate(sx, sy); ShieldArt.Head(q, face, 42); q.Restore(); }, press);
            button.Refresh();
        }
    }
}
