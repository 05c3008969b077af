/*
 * Turns a DropLevel into a playable scene. Build begins the level run, sets up physics, paints the
 * field and fills one "level" object with grass, things, hive and bees, all placed in world units.
 * On the way SaveLevelSettings collects the balls, the order of taps, the hive and the bees; the
 * manager then gets these settings together with the run. The buttons come last because they ask
 * the manager what to offer. DropField holds the shared places and turns world units into stage
 * units for the painting.
 */
namespace Tessarine.Games.Drawing.Drop;

/// <summary>Places and sizes in the world that scenery, pieces and levels share.</summary>
static class DropField
{
    /// <summary>
    /// The stage is 1080 wide, so at 108 to the unit the world runs from -5 to 5 across.
    /// </summary>
    public const float Unit = 108, Floor = -5, Ball = DropArt.R / Unit;
    /// <summary>The grass ends here in pools; what has sunk so deep is lost.</summary>
    public const float Surface = Floor - .42f, Lost = Surface - .25f;
    /// <summary>Where the hive's door is.</summary>
    public const float Door = 4.6f;
    /// <summary>
    /// The number of a collision layer, not of bees: Bee puts its collider on it, and BeeWay masks
    /// it out when it looks for free space.
    /// </summary>
    public const int Bees = 3;
    public const float Gravity = -17;

    public static float StageX(float x) => 540 + x * Unit;
    /// <summary>
    /// World y goes up and stage y down, hence the minus: the floor at -5 lands at 960 + 540 =
    /// 1500.
    /// </summary>
    public static float StageY(float y) => 960 - y * Unit;
}

/// <summary>
/// Tap to drop: balls and blocks sleep in the air, a tap wakes one and it falls. After the last drop come bees, and every
/// ball has to lie in shelter. Painted from back to front: sky, things (10), acid (30), clouds (40), hive (50), bees (60).
/// </summary>
public static class DropScene
{
    public const string SceneName = "Save";

    /// <summary>Its reports bear the name "DrawBridge", as those of Pencil Bridge do.</summary>
    internal static readonly LevelRules Rules = new("DrawBridge")
    {
        // the last level is only met in order
        Count = DropLevels.All.Count, Section = SaveSystem.Game, LevelKey = SaveSystem.LevelKey, First = 0, RandomFrom = 1, ComesAtRandom = n => n < DropLevels.All.Count,
        HubCounter = "MiniPuzzle10", GateKey = "ReraZirUruraBall", WinPause = 1.3f, Pay = SaveSystem.GiveHint,
    };

    public static GameRecord Record => new()
    {
        Name = GameName.EmojiEscape,
        Title = "Smiley Drop",
        Type = GameType.Casual,
        EventName = "EmojiEscape",
        Scenes = [(SceneName, Build)],
        Picture = DropArt.Card,
        Ground = Pal.Sky,
        Proves = () => new(DropLevels.All.Count, SaveSystem.Open, (_, n) => DropLevels.Get(n).Solution(), s => s.Find<LevelRun>()?.Outcome),
    };

    static void Build(Scene scene) => Build(scene, null);

    /// <param name="tried">A level that isn't in the list (yet).</param>
    internal static void Build(Scene scene, DropLevel? tried)
    {
        SaveSystem.Begin(scene);
        var run = LevelRun.Begin(scene, Rules);
        // A tried level replaces only the plan. Title, sky and outcome still go by the run.
        var level = tried ?? DropLevels.Get(run.Number);
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        var physics = scene.Physics();
        (physics.Gravity, physics.SubSteps) = (new(0, DropField.Gravity), 2);
        // Bees pass through one another, so they can't block each other's way.
        physics.LetMeet(DropField.Bees, DropField.Bees, false);

        var pools = level.Things.Where(t => t.Kind == DropKind.Acid).ToArray();
        SKRect[] wells = [.. pools.Select(p => new SKRect(DropField.StageX(p.X - p.W / 2), 0, DropField.StageX(p.X + p.W / 2), 0))];
        float hive = DropField.StageX(level.Hive);
        var sky = DropArt.SkyOf(run.Number);
        // The name holds what sets one field apart from another: sky, hive and wells. Anything
        // else that Paper is made to depend on belongs in it too.
        PlayField.Add(scene, FormattableString.Invariant($"drop {sky.Name} {hive:0} {string.Join(' ', wells.Select(w => $"{w.Left:0}-{w.Right:0}"))}"),
            c => DropArt.Paper(c, sky, DropField.StageY(DropField.Floor), hive, wells), walls: true);

        SaveLevelSettings settings = null!;
        scene.World.Add("level", o =>
        {
            Grass(o, pools);
            // Has to exist before the things do, since Thing enters each ball in its
            // saveBallPlayer.
            settings = o.Add<SaveLevelSettings>(s => s.CountFallingObjects = level.Drops);
            SceneObject[] things = [.. level.Things.Select(t => Thing(o, t, settings))];
            // Follows the order of taps, not of things: an Order of 2, 0 gives things[2], then
            // things[0]. Only balls and blocks get a Sleeper, so Order may name no stone or pool.
            settings.AllObjs = [.. level.Order.Select(i => things[i].Need<Sleeper>())];
            settings.Hive = o.Add("hive", level.Hive, DropField.Door).Add<Hive>(h => h.Sleepers = level.Drops);
            for (int i = 0; i < level.Bees; i++) settings.enemies.Add(Bee(o, settings, level, i));
        });

        scene.Stage.Add("sound").Add<SaveSoundManager>();
        GameSound.Add(scene, Tunes.Drawing);
        // LevelLoad reads the run, so that is set first. It must also run before OnCreated starts
        // the guide and before the foot row asks HasHintButton.
        var manager = scene.Stage.Add("game").Add<SaveBallGamePlayManager>(m => { (m.SLS, m.Level) = (settings, run); m.LevelLoad(); });
        TopBar.Add(scene, run.Title, gear: () => PausePanel.Show(scene, manager.replay));
        FootRow.Add(scene, manager.replay, manager.HasHintButton ? (SaveSystem.HintsKey, () => manager.CanHint, manager.PLAY_HINT) : null, run.Skip);
    }

    /// <summary>The ground between the pools; below them the frame itself holds what falls in.</summary>
    static void Grass(SceneObject level, DropThing[] pools)
    {
        const float far = 6, deep = 2;
        float from = -far;
        // Sorted so that each piece runs from the last pool's right side to the next one's left. A
        // pool at 0, 2 wide, leaves -6 to -1 and 1 to 6; pools must not overlap, or a width turns
        // negative.
        foreach (var p in pools.OrderBy(p => p.X)) { Piece(from, p.X - p.W / 2); from = p.X + p.W / 2; }
        Piece(from, far);

        void Piece(float left, float right) => level.Add("grass", (left + right) / 2, DropField.Floor - deep / 2, o =>
        {
            o.Add<BoxCollider>(b => (b.Size, b.Friction) = (new(right - left, deep), .7f));
            o.Add<SaveBallOnCollision>();
        });
    }

    static SceneObject Thing(SceneObject level, DropThing t, SaveLevelSettings settings) => level.Add($"{t.Kind}".ToLowerInvariant(), t.X, t.Y, o =>
    {
        const float u = DropField.Unit;
        o.Order = 10;
        switch (t.Kind)
        {
            case DropKind.Ball:
                o.Add<Body>(b => (b.Kind, b.SpinDamping) = (BodyKind.Moved, 1.6f));
                o.Add<CircleCollider>(c => (c.Radius, c.Friction, c.Bounce) = (DropField.Ball, .6f, .12f));
                o.Add<Sleeper>(s => s.Half = new(DropField.Ball));
                settings.saveBallPlayer.Add(o.Add<SaveBallPlayer>());
                break;
            case DropKind.Block:
                o.Add<Body>(b => b.Kind = BodyKind.Moved);
                o.Add<BoxCollider>(c => (c.Size, c.Friction, c.Density, c.Bounce) = (new(t.W, t.H), .7f, 1.2f, .02f));
                o.Add<Sleeper>(s => s.Half = new(t.W / 2, t.H / 2));
                o.Add<SaveBallGamePlayObjects>();
                break;
            case DropKind.Stone:
                // Only this child is turned, for the collider's sake. The picture on the parent
                // has the turn painted in and would otherwise be turned twice.
                o.Add("shape", s => { s.Turn = t.Turn; s.Add<BoxCollider>(c => (c.Size, c.Friction) = (new(t.W, t.H), .5f)); s.Add<SaveBallOnCollision>(); });
                o.Show(DropArt.Stone(t.W * u, t.H * u, t.Turn));
                break;
            case DropKind.Acid:
                (o.Y, o.Order) = (DropField.Surface, 30);
                o.Show(DropArt.Acid(t.W * u, 170));
                // The offset of -.75 puts the top of this sensor, 1 high, exactly at Lost: a ball
                // must sink .25 below the surface to touch it. It stays .05 clear of the grass on
                // each side.
                o.Add<BoxCollider>(c => (c.Size, c.Offset, c.IsSensor) = (new(t.W - .1f, 1), new(0, DropField.Lost - DropField.Surface - .5f), true));
                o.Add<SaveBallEndCollider>();
                break;
        }
    });

    static SceneObject Bee(SceneObject level, SaveLevelSettings settings, DropLevel plan, int number) => level.Add("bee", plan.Hive, DropField.Door, o =>
    {
        o.Order = 60;
        // so light that none of them pushes a shelter away
        o.Add<Body>(b => (b.GravityScale, b.FixedTurn, b.Mass, b.MaySleep) = (0, true, .006f, false));
        o.Add<CircleCollider>(c => (c.Radius, c.Layer, c.Friction) = (SaveBeeEne.Radius, DropField.Bees, 0));
        // Spreads the bees evenly from -1 to 1: four get -1, -1/3, 1/3 and 1. A single bee gets 0,
        // as the formula would divide by zero.
        float fan = plan.Bees == 1 ? 0 : 2f * number / (plan.Bees - 1) - 1;
        o.Add(new SaveBeeEne { Level = settings, Fan = fan });
        o.SetActive(false);
    });
}
