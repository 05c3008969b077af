namespace Tessarine.Games.Rescue.Rope;

/// <summary>
/// A masked hero hangs in chains over an arena of traps: swipe to cut, let him swing, fall and land, then he walks to the door.
/// Back to front: night, crowd (1), far lava (2), stands and tools (10), chains (20), people (30), near lava (40).
/// </summary>
public static class RopeScene
{
    public const string SceneName = "RopeRescue", Title = "Snip & Swing";

    internal static readonly LevelRules Rules = new("Wendmoor")
    {
        Count = RopeLevels.All.Count,
        LevelKey = "level",
        First = 0,
        Encore = 5,
        GateKey = "RopeRescue",
        // the encore starts under its own number, and ends as the first level, whose place it takes
        Reports = run => run.IsSkipped ? null : run.Label <= RopeLevels.All.Count ? run.Label - 1 : run.Outcome == null ? run.Number - 1 : 0,
    };

    public static GameRecord Record => new()
    {
        Name = GameName.Veskarn,
        Title = Title,
        Type = GameType.Casual,
        EventName = "Wendmoor",
        Scenes = [(SceneName, Build)],
        Picture = RopeArt.Card,
        Ground = Pal.Grape,
        Proves = () => Proof.Of(GameName.Veskarn, SceneName, Rules, (_, n) => RopeLevels.All[n - 1].Solution()),
        IsDragging = session => session.Find<LineCast2D>() is { isPressed: true },
    };

    static void Build(Scene scene) => Build(scene, null);

    /// <param name="tried">A level that isn't in the list (yet).</param>
    internal static void Build(Scene scene, Levels? tried)
    {
        var run = LevelRun.Begin(scene, Rules);
        var level = tried ?? RopeLevels.All[run.Number - 1];
        var camera = scene.Camera;
        (camera.Unit, camera.Zoom) = (RopeField.Unit, level.Zoom);
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        var physics = scene.Physics();
        (physics.Gravity, physics.SubSteps) = (new(0, RopeField.Gravity), 2);
        for (int layer = 0; layer <= RopeField.LavaLayer; layer++) physics.LetMeet(RopeField.Chains, layer, false);
        physics.LetMeet(RopeField.LavaLayer, RopeField.Weights, false);
        physics.LetMeet(RopeField.LavaLayer, 0, false);
        for (int layer = 0; layer <= RopeField.Shutters; layer++) physics.LetMeet(RopeField.Shutters, layer, layer == RopeField.Weights);

        int hall = RopeArt.Hall(run.Number);
        var field = PlayField.Add(scene, $"rope night {hall}", c => RopeArt.Night(c, hall), walls: true, frame: RopeArt.Frame);
        GameSound.Add(scene, Tunes.Rescue);
        scene.Stage.Add("sounds").Add<SoundsManager>();
        var skins = scene.Stage.Add("skins").Add<SkinManager>();
        RopeGameManager game = null!;
        scene.World.Add("arena", o =>
        {
            game = o.Add(new RopeGameManager { Level = level, Play = run });
            o.Add(new LineCast2D { Game = game, Field = field });
        });
        skins.Game = game;

        TopBar.Add(scene, $"Level No: {run.Label}", game.Home, gear: () => PausePanel.Show(scene, game.RestartLevel, home: game.Home), tokens: false);
        Foot(scene, game, skins);
    }

    static void Foot(Scene scene, RopeGameManager game, SkinManager skins)
    {
        var row = FootRow.Add(scene, game.RestartLevel, skip: game.NextLevelSkip);
        var heroes = row.Button("skins", 294, FootRow.Y, Kit.Box(0, 0, 140, 140), "", (_, _) => { }, () => skins.enableDisablePanel(true));
        game.Dressed = ShowHero;

        void ShowHero()
        {
            int skin = game.currentAnimator;
            (heroes.Key, heroes.Face) = ($"hero button {skin}", (c, press) => Kit.RoundButton(c, 0, 0, 70, Pal.Sky, (c, x, y, r, _) =>
            {
                // a blue hero must be seen on the blue button, too
                using (var plate = Kit.Circle(x, y, r * 1.35f)) Kit.Fill(c, plate, Pal.Cream.Body);
                c.Save();
                c.Translate(x, y);
                RopeSkins.Head(c, skin, r * 1.05f);
                c.Restore();
            }, press));
            heroes.Refresh();
        }
    }

    /// <summary>Which hand takes a chain that comes from there; a single one is taken above the head.</summary>
    public static Vector2 GripFor(Vector2 anchor, Vector2 feet, bool several) =>
        new(!several ? 0 : MathF.Abs(anchor.X - feet.X) < .1f ? 0 : anchor.X < feet.X ? -RopeField.GripX : RopeField.GripX, RopeField.GripY);
}
