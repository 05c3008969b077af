/*
 * Builds a level's scene from its GlassLevel: physics and border first, then water, loose pieces,
 * taps and glass, and the controls last. The steps pass their results on in one Found object, so
 * their order in Build counts: taps and glass need the water object, and Controls hands all of it
 * to the BrimwellGameManager. Whatever has to stop the pencil lies on the Obstacle layer, the only
 * one in the pen's mask. Positions are in world units; U converts to the units of the pictures.
 */
namespace Tessarine.Games.Drawing.Glass;

/// <summary>
/// One level. Painted from back to front: sheet, hot things and steam, obstacles (10), far wall of the glass (20),
/// water (30), the player's line (40), taps (45), foam, face and near wall (50), frame (90).
/// </summary>
static class GlassScene
{
    /// <summary>Ink for so many strokes like the hint, and never less than this many points. From a level on it is scarce.</summary>
    const float Strokes = 6, FewStrokes = 4.5f;
    const int LeastInk = 240, ScarceFrom = 20;
    const float U = Field.Unit;

    public static void Build(Scene scene, int number) => Build(scene, number, GlassLevels.Get(number));

    internal static void Build(Scene scene, int number, GlassLevel level)
    {
        var round = LevelRun.Begin(scene, BrimwellStatic.Rules);
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        var physics = scene.Physics();
        (physics.Gravity, physics.SubSteps) = (new(0, Field.Gravity), 2);
        // Gas passes through itself and through all the liquid layers, and each kind of stream
        // through itself. Gas and Obstacle are not listed, so this leaves them as they are.
        foreach (var (a, b) in new[] { (Field.Gas, Field.Water), (Field.Gas, Field.Gas), (Field.Gas, Field.Stream), (Field.Gas, Field.LavaStream),
            (Field.Stream, Field.Stream), (Field.LavaStream, Field.LavaStream) })
            physics.LetMeet(a, b, false);

        var world = scene.World;
        world.Add("sheet").Show(FieldArt.Sheet(number), -100);
        world.Add("frame").Show(FieldArt.Rim, 90);
        world.Add("border", o =>
        {
            // Each box is set back by half its thickness, so that its inner face lies on the
            // border: the side walls are 4 wide and centred at 6.46, which puts the face at 4.46,
            // and the floor's top is at Field.Table.
            const float w = Field.Wall, far = 30;
            o.Add<Body>(b => b.Kind = BodyKind.Static);
            o.Add<BoxCollider>(c => (c.Size, c.Offset, c.Layer) = (new(far, 4), new(0, Field.Table - 2), Field.Obstacle));
            foreach (int d in new[] { -1, 1 }) o.Add<BoxCollider>(c => (c.Size, c.Offset, c.Friction) = (new(4, far * 2), new(d * (w + 2), 0), .1f));
            // a drawn line ends at the frame, and touches no wall there
            const float half = .16f;
            // Sensors for the pen only, reaching .16 inside the border: the right one is centred
            // at 19.3 and 30 wide, so it begins at 4.3. There is none below, because the floor is
            // itself an Obstacle.
            foreach (var (size, at) in new[] { (new Vector2(far, far * 2), new Vector2(far / 2 + w - half, 0)), (new(far, far * 2), new(half - w - far / 2, 0)), (new(far * 2, far), new(0, Field.Ceiling - half + far / 2)) })
                o.Add<BoxCollider>(c => (c.Size, c.Offset, c.IsSensor, c.Layer) = (size, at, true, Field.Obstacle));
        });

        var found = new Found();
        // Drops is set inside the builder and used by the taps and the glass further down, so this
        // has to come before them.
        world.Add("water", o => { found.Drops = o; o.Add<BlurController>(b => (b.Area, b.Order) = (FieldArt.Inside, 30)); });
        foreach (var p in level.Pieces) if (Pieces.Add(world, p) is { } loose) found.Loose.Add(loose);
        world.Add("touch").Add<FieldTouch>();
        foreach (var t in level.Taps) found.Taps.Add(Tap(world, t, found.Drops));
        Glass(world, level.Glass, found);

        Controls(scene, round, level, found);
    }

    /// <summary>What the manager has to know of the level's objects.</summary>
    sealed class Found
    {
        public readonly List<Body> Loose = [];
        public readonly List<ParticleGenerator> Taps = [];
        public SceneObject Drops = null!;
        public Body Glass = null!;
        public GlassView View = null!;
        public GlassFill Fill = null!;
    }

    static ParticleGenerator Tap(SceneObject world, LevelTap t, SceneObject drops)
    {
        ParticleGenerator made = null!;
        // The pipe is made to run to the left; a tap right of the middle is mirrored, so that the
        // pipe always comes from the nearer wall. At X = -3 it is 1.46 long.
        int side = t.X <= 0 ? 1 : -1;
        float length = Field.Wall - MathF.Abs(t.X);
        world.Add("tap", t.X, t.Y, o =>
        {
            o.Order = 45;
            o.Scale = new(side, 1);
            // Push is a direction in the world, but this picture may be mirrored, so its sign is
            // turned along. A slope of .5 is 26.6 degrees and leans the mouth by about 16.
            o.Show(TapArt.Pipe(length * U, t.Lava, Lean(t.Push * side / t.Speed)));
            var lever = o.Add("lever", TapArt.Pivot.X, TapArt.Pivot.Y);
            var grip = lever.Add("grip", g => g.Show(TapArt.Lever(t.Lava), 1));
            o.Add<Answer>(a => a.Touched = () => Answer.Jiggle(grip));
            o.Add("pipe", p =>
            {
                // Spans from the wall at -length to .35 past the middle of the tap; the second box
                // is the piece that points down.
                p.Add<BoxCollider>(c => (c.Size, c.Offset, c.Layer) = (new(length + .35f, .7f), new((.35f - length) / 2, 1.05f), Field.Obstacle));
                p.Add<BoxCollider>(c => (c.Size, c.Offset, c.Layer) = (new(.93f, .7f), new(0, .42f), Field.Obstacle));
            });
            o.Add("mouth", 0, -.12f, m =>
            {
                m.Add<AudioSource>(a => (a.Clip, a.Volume) = (BrimwellAudio.tapSound, .7f));
                made = m.Add<ParticleGenerator>(g =>
                {
                    // Nothing flows yet: the tap is only handed on, and reaches the manager as
                    // waterTap.
                    g.Enabled = false;
                    (g.tapHandle, g.particlesParent, g.particleForce) = (lever, drops, new Vector2(t.Push, -t.Speed) * 60);
                    if (t.Lava) g.particlesState = STATES.LAVA;
                });
            });
        });
        return made;
    }

    /// <summary>The mouth leans with the flow, but never so far that it looks broken.</summary>
    static float Lean(float slope) => MathF.Atan(slope) * 180 / MathF.PI * .6f;

    static void Glass(SceneObject world, LevelGlass g, Found found)
    {
        const float rim = GlassArt.Height / U;
        world.Add("glass", g.X, g.Y, o =>
        {
            // Scales the children and colliders too, so the numbers below are for a glass of size
            // 1. Sway gets its width multiplied by hand.
            o.Scale = new(g.Size);
            found.Glass = o.Add<Body>(b => b.Kind = BodyKind.Static);
            // The left wall from rim to foot; the loop mirrors it for the right one by changing
            // the sign of X.
            Vector2[] left = [new(-1.68f, rim - .06f), new(-1.42f, .5f), new(-1.2f, .2f)];
            foreach (int d in new[] { 1, -1 })
                o.Add<LineCollider>(c => (c.Points, c.Radius, c.Layer, c.Density, c.Friction) = ([.. left.Select(p => p with { X = p.X * d })], .08f, Field.Obstacle, 4, .6f));
            o.Add<BoxCollider>(c => (c.Size, c.Offset, c.Layer, c.Density, c.Friction) = (new(2.5f, .24f), new(0, .12f), Field.Obstacle, 8, .6f));
            SceneObject lid = null!, face = null!;
            GlassArt.Foam foam = null!;
            var surface = o.Add(new GlassSurface { Water = found.Drops.Need<BlurController>() });
            var swaying = o.Add("swaying");
            o.Add(new Sway { Picture = swaying, Width = 2.5f * g.Size });
            var pictures = swaying.Add("pictures", v =>
            {
                v.Show(GlassArt.Far, 20);
                v.Show(GlassArt.Near, 55);
                foam = v.Add("foam").Add(new GlassArt.Foam { Water = surface, Order = 50 });
                face = v.Add("face", 0, 1.15f, f => f.Order = 52);
            });
            lid = o.Add("lid", 0, rim + .1f, l => { l.Show(GlassArt.Lid, 60); l.SetActive(false); });
            found.View = o.Add(new GlassView { Pictures = pictures, FaceObject = face });
            o.Add<Answer>(a => a.Touched = found.View.Tickle);
            o.Add("inside", i =>
            {
                // The space between the walls, a little wider at the top. It pushes nothing, but
                // on the Obstacle layer it keeps the pencil out of the glass.
                i.Add<PolygonCollider>(c => (c.Outline, c.IsSensor, c.Layer) = ([new(-1.2f, .35f), new(1.2f, .35f), new(1.4f, 1.8f), new(-1.4f, 1.8f)], true, Field.Obstacle));
                found.Fill = i.Add(new GlassFill { cap = lid, foam = foam, view = found.View });
            });
        });
    }

    static void Controls(Scene scene, LevelRun round, GlassLevel level, Found found)
    {
        int number = round.Number;
        LastTry.Add(round, 35);
        var stage = scene.Stage;
        ZOZAudioManager.Add<BrimwellAudio>(scene, Tunes.Drawing);
        var gauge = stage.Add("ink").Add<InkGauge>();
        var buttons = stage.Add("buttons").Add<ButtonManager>();
        TopBar.Add(scene, LevelTextSet.Text(scene.Session, number), gear: () => PausePanel.Show(scene, buttons.Reload, [new("Levels", () => scene.Session.Load(LevelSelect.SceneName))]));

        var hint = scene.World.Add("hint", o => o.Order = 70).Add(new HintScript { Points = level.Solution.FirstWay, Pointer = PencilArt.Pencil });
        var pencil = stage.Add("pencil", o => { (o.Layer, o.Turn) = (50, 30); o.Show(PencilArt.Pencil); });
        var pen = scene.World.Add("pen").Add<LineCreator>(c =>
        {
            (c.lineLayerMask, c.lineName, c.pencil) = (1u << Field.Obstacle, "BrimwellLine", pencil);
            c.isOnField = p => MathF.Abs(p.X) < Field.Wall && p.Y > Field.Table && p.Y < Field.Ceiling;
        });

        MyTimer.Timer timer = null!;
        BrimwellGameManager manager = null!;
        // The manager needs this row's retry button, so the row comes first and its condition
        // captures the variable. It must not be asked before manager is assigned below.
        var foot = FootRow.Add(scene, buttons.Reload, ("hint_brimwell", () => !manager.IsPouring && !hint.IsShown, buttons.Hint), buttons.NextLevelReward);
        stage.Add("game", o =>
        {
            timer = o.Add<MyTimer.Timer>();
            // The hint starts by itself only in level 1, and only until that has been won.
            manager = o.Add(new BrimwellGameManager
            {
                Round = round,
                maxPoints = Ink(number, OutlinePoints(level.Solution.FirstWay)),
                activeHint = number == 1 && !BrimwellPreferences.WasWon("1"),
                lineCreator = pen,
                gauge = gauge,
                timer = timer,
                restart_Btn = foot.Child("retry")!,
                Hint = hint,
                waterTap = found.Taps,
                Water = found.Drops.Need<BlurController>(),
                Glass = found.Glass,
                GlassView = found.View,
                Obs = found.Loose,
            });
        });
        // The fill was made with the glass, before there was a manager, so the link is closed
        // here.
        found.Fill.gm = manager;
    }

    /// <summary>
    /// A hint of 30 points would give 180 and is raised to 240; one of 56 gives 336. From level 20
    /// the minimum no longer holds: 30 points give 135, and 56 give 252.
    /// </summary>
    static int Ink(int number, int hint) => number < ScarceFrom ? Math.Max(LeastInk, (int)(Strokes * hint)) : (int)MathF.Ceiling(FewStrokes * hint);

    /// <summary>
    /// Estimates how many points the pen would spend on the stroke, two for each pace. A length of
    /// 3 is 27.3 paces, plus one and cut to 28, so 56 points; a stroke without length still counts
    /// 2.
    /// </summary>
    static int OutlinePoints(IReadOnlyList<Vector2> stroke)
    {
        // the pen's own, and the part of a pace by which it overshoots
        const float spacing = .11f;
        float length = 0;
        for (int i = 1; i < stroke.Count; i++) length += Vector2.Distance(stroke[i - 1], stroke[i]);
        return 2 * (int)(length / spacing + 1);
    }
}
