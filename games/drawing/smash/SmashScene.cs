/*
 * Registers the game with the hub and builds its scenes. The hub opens the splash, SplashLoading
 * passes on to the game scene, and Build puts that together from the level's plan: room, sound,
 * pen, hint, level manager, things and buttons. The order counts, since the manager takes pen and
 * hint, the things enter themselves in the manager, and the game manager takes the level.
 * ObjectSelectionManager adds the shelf where the player picks a fruit, stored in
 * VovaZarudPreferences.
 */
namespace Tessarine.Games.Drawing.Smash;

/// <summary>
/// Draw to smash: one line in the squared place turns to iron and falls on cheeky fruit; the ones with caps must stay whole.
/// Painted from back to front: traces (2), scenery (3 to 9), things (10), puddles (30), the line (40), pieces (44), blasts (60).
/// </summary>
public static class SmashScene
{
    public const string SceneName = "VovaZarudGame", SplashName = "VovaZarudSplash", HintKey = "hint_vovazarud";
    const string Game = nameof(GameName.VovaZarud);

    /// <summary>
    /// Setting this up reads the level file, through SmashLevels.All.
    /// </summary>
    internal static readonly LevelRules Rules = new(Game)
    {
        // the first two are only met in order
        Count = SmashLevels.All.Count, LevelKey = VovaZarudPreferences.LevelKey, First = 0, LabelKey = VovaZarudPreferences.LevelNumberKey, RandomFrom = 3, Pay = CountInHub,
    };

    /// <summary>The hub counts the levels that come in order.</summary>
    internal static void CountInHub(int label)
    {
        const string counter = "MiniPuzzle0";
        var common = Session.Current.Store.Common;
        // With 20 levels, label 20 still counts and label 21 doesn't.
        if (label <= SmashLevels.All.Count) common.Set(counter, common.GetInt(counter) + 1);
    }

    /// <summary>
    /// The proof plays the same Solution that the hint shows. IsDragging holds from the first point
    /// of a line until it is released or thrown away, as the pen has a shapeController just that
    /// long.
    /// </summary>
    public static GameRecord Record => new()
    {
        Name = GameName.VovaZarud,
        Title = "Melon Squash",
        Type = GameType.Casual,
        EventName = Game,
        Scenes = [(SplashName, SplashLoading.Build), (SceneName, Build)],
        Picture = SmashArt.Card,
        Ground = Pal.Honey,
        Proves = () => Proof.Of(GameName.VovaZarud, SceneName, Rules, (_, level) => SmashLevels.Get(level).Solution),
        IsDragging = session => session.Find<SplineDrawer>() is { shapeController: not null },
    };

    static void Build(Scene scene) => Build(scene, null);

    /// <param name="tried">A level that isn't in the list (yet).</param>
    internal static void Build(Scene scene, SmashLevel? tried)
    {
        var run = LevelRun.Begin(scene, Rules);
        // a pause within the level is reported under its index
        EventsManager.LevelNumber = VovaZarudPreferences.Level;
        // Get clamps the number into the list. A tried level replaces only the plan; the wall and
        // the title still come from the run.
        var plan = tried ?? SmashLevels.Get(run.Number);
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        var physics = scene.Physics();
        (physics.Gravity, physics.SubSteps) = (new(0, SmashField.Gravity), 2);
        // Debris is cut off from layers 1 to 31, its own included. Starting at 1 leaves Scenery,
        // layer 0, as it was, so broken bits can still land on planks and posts.
        for (int layer = 1; layer < 32; layer++) physics.LetMeet(SmashField.Debris, layer, false);

        var wall = SmashArt.WallOf(run.Number);
        // The name holds the wall and the areas, the two things the painter works from; whatever
        // else the picture comes to depend on belongs in it too.
        PlayField.Add(scene, FormattableString.Invariant($"smash {wall.Name} {string.Join(' ', plan.Areas)}"), c => SmashArt.Room(c, wall, plan.Areas),
            walls: true, floor: SmashField.StageY(SmashField.Floor));
        scene.Stage.Add("sound").Add<VovaZarudAudio>();
        var sound = GameSound.Add(scene, Tunes.Drawing, "Music", "Sound");

        // The areas go in with the setup because the pen reads drawAreas[0] in OnCreated. The list
        // can't be empty: a plan without areas gives SmashField.Area.
        var pen = scene.World.Add("pen").Add<SplineDrawer>(p => p.drawAreas = plan.Areas);
        var hint = scene.World.Add("hint").Add<SmashHint>(h => h.Solution = plan.Solution);
        var level = scene.World.Add("level").Add(new VovaZarudLevelManager { Round = run, Pen = pen, hint = hint, totalLevelTime = plan.Time, useReverseLogic = plan.Reverse });
        foreach (var thing in plan.Things) SmashPieces.Add(level, thing);
        // Only now is the count right, as tied weights add their knots in the loop above.
        level.checkClickTriggers = level.clickTriggers.Count > 0;

        LastTry.Add(run, 2);
        var game = scene.Stage.Add("game").Add(new VovaZarudGameManager { Round = run, level = level });
        TopBar.Add(scene, run.Title, gear: () => PausePanel.Show(scene, run.Retry));
        FootRow.Add(scene, run.Retry, null, game.SkipLevelReward);
        if (game.HasHintButton)
        {
            var hinting = scene.Stage.HintPill(612, FootRow.Y, 420, 150, HintKey, () => game.CanHint, game.HintReward);
            (hinting.Stays, hinting.Object.Layer) = (true, 100);
        }
        ObjectSelectionManager.AddButton(scene, 294, FootRow.Y);
    }
}

/// <summary>The scene that the hub opens: it passes straight on to the game.</summary>
public sealed class SplashLoading : Component
{
    internal static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        scene.Stage.Add("entry").Add<SplashLoading>();
    }

    /// <summary>
    /// Goes through Call with no delay instead of loading the next scene straight from OnCreated.
    /// </summary>
    protected override void OnCreated() => Call(LoadingComplete, 0);
    public void LoadingComplete() => Session.Load(SmashScene.SceneName);
}

/// <summary>The shelf of fruit, and the button that opens it.</summary>
public static class ObjectSelectionManager
{
    const float Radius = 70;

    public static void AddButton(Scene scene, float x, float y)
    {
        // Declared ahead because the tap handler refers to the button itself; by the time of a tap
        // it is assigned.
        Button button = null!;
        button = scene.Stage.Button("fruit", x, y, Kit.Box(0, 0, 2 * Radius, 2 * Radius), "", (_, _) => { }, () => Open(scene, () => Face(button)));
        button.Object.Layer = 100;
        Face(button);
    }

    /// <summary>
    /// Runs once at the start and again after each choice. The key carries the fruit's name, so it
    /// changes along with the picture.
    /// </summary>
    static void Face(Button button)
    {
        var fruit = FruitArt.Get(VovaZarudPreferences.ItemIndex);
        button.Key = $"fruit button {fruit.Name}";
        button.Face = (c, press) => Kit.RoundButton(c, 0, 0, Radius, Pal.Sky, (q, x, y, r, _) => Small(q, fruit, x, y + 4, 44), press);
        button.Refresh();
    }

    /// <summary>
    /// Draws at radius 96 and scales the canvas, so that details shrink in proportion: 44 gives a
    /// scale of about .46. Save and Restore leave the caller's canvas as it was.
    /// </summary>
    static void Small(SKCanvas c, FruitLook fruit, float x, float y, float r)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(r / 96);
        FruitArt.Draw(c, fruit, 96, Common.Feeling.Cheeky);
        c.Restore();
    }

    static void Open(Scene scene, Action changed) => Shelf.Show(scene, new("Fruit", [.. FruitArt.All.Select(f => new ShelfItem(f.Name, c => Small(c, f, 0, 6, 76)))],
        VovaZarudPreferences.IsOpen, VovaZarudPreferences.SetItemUnlock, () => Math.Clamp(VovaZarudPreferences.ItemIndex, 0, FruitArt.All.Length - 1), i =>
        {
            // Stored before the two calls below, because Face reads the index back from the
            // preferences.
            VovaZarudPreferences.ItemIndex = i;
            VovaZarudLevelManager.instance?.ReselectSkin();
            changed();
        }));
}
