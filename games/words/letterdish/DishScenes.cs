/*
 * Registers the game with its four scenes and builds the one that is played. Build restores the
 * player's place, loads its level and world, and then adds the landscape, the controllers, the top
 * bar, the answers, the dish and the buttons. The objects reach each other through scene.Find or a
 * static instance, so one that is looked up while building must have been added before. The
 * lesson's hand and the hint button are set up here, but ask the dish and the answers for their
 * state when they run.
 */
using Tessarine.Games.Template;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.LetterDish;

/// <summary>Draw through the letters of the dish and find all the words that it hides.</summary>
public static class DishScenes
{
    /// <summary>
    /// The names under which the scenes are registered below; Session.Load takes the same ones.
    /// </summary>
    public const string Game = "LetterDish", Worlds = "SelectWorld", Levels = "SelectLevel", Home = "DishHome";

    public static GameRecord Record => new()
    {
        Name = GameName.RuruVoverav,
        Title = "Letter Dish",
        Type = GameType.Puzzle,
        Scenes = [(Game, Build), (Worlds, WorldController.Build), (Levels, SelectLevelController.Build), (Home, HomeControllerWorl.Build)],
        Picture = Card,
        Ground = Pal.Fern,
        EventName = "RuruVoverav",
        Proves = () => DishProof.Proof,
        IsDragging = s => s.Find<LineDrawer>() is { isDragging: true },
    };

    static void Build(Scene scene)
    {
        GameState.LookAt(null);
        var place = GameState.Restore();
        Prefs.FixIssues();
        var (level, world) = (Utils.Load(place)!, World.Current);
        var land = Landscape.Add(scene, world, place.SubWorld);
        // A press on the landscape's light tickles the landscape.
        scene.Stage.Add("light").Add<Touch>(t => { t.Area = land.Light; t.Pressed += _ => land.Tickle(); });
        GameSound.Add(scene, Tunes.Words);
        scene.Stage.Add("game", o =>
        {
            o.Add<WordMainController>();
            // before the board: it may open letters
            o.Add<NotificationController>();
            // Must come before the top bar, which looks it up for its counter while the scene is
            // being built.
            o.Add<CurrencyBallance>();
        });
        // Run only by a tap on the gear or the level's name, so it may stand here before the
        // dialogs are installed at the end.
        void Pause() => DialogController.instance.ShowDialog(DialogType.Pause);
        // Levels count from 0 inside and from 1 for the player: Level 0 is shown as 1.
        TopBar.Add(scene, $"{GameState.currentSubWorldName} - {place.Level + 1}", gear: Pause, tokens: false, counter: scene.Find<CurrencyBallance>()!.Counter);
        // the level's name opens the pause, too
        scene.Stage.Add("level name", 540, 92, o => { o.Layer = 100; o.Add<Touch>(t => t.Area = Box(0, 0, 460, 116)).Clicked += Pause; });
        // Level and hue are set before the component joins the scene, so it has them from the
        // start. The same goes for the Pan.
        scene.Stage.Add("answers").Add(new WordRegion { gameLevel = level, Hue = world.Hue });
        scene.Stage.Add("dish", Pan.Middle, o =>
        {
            o.Add(new Pan { World = world, gameLevel = level });
            o.Add<LineDrawer>();
            // Decided once, when the scene is built. Whether the hand moves is asked again in each
            // step through Needed.
            if (Prefs.Unlocked == default) Lesson(o.Add("lesson"));
        });
        scene.Stage.Add("extra", 962, 880).Add<ExtraWord>();
        // An extra word on its way to the meter takes layer 60, between this plate at 50 and the
        // compliment at 70.
        scene.Stage.Add("plate", 540, 892, o => { o.Layer = 50; o.Add<TextPreview>(); });
        scene.Stage.Add("compliment", 540, 905, o => { o.Layer = 70; o.Add<Compliment>(); });
        // The button's own sound is taken away. The Pan is looked up at the click.
        scene.Stage.IconButton("shuffle", 118, 1796, 74, Pal.Sky, ShuffleSign, () => scene.Find<Pan>()!.Shuffle()).Sound = null;
        scene.Stage.Add("hint button", 962, 1796).Add<HintButton>();
        DishDialogs.Install(DialogController.instance);
    }

    /// <summary>Draws the first level's first answer.</summary>
    static void Lesson(SceneObject o) => o.Add<FirstWord>(f =>
    {
        // Shared by the two functions below: Way stores the slots of the letters, and Passes turns
        // a place in the way back into a slot. With slots 2, 0 and 3, passing place 1 punches the
        // letter in slot 0. FirstWord calls Way before it calls Passes, so the list is filled by
        // then.
        IReadOnlyList<int> slots = [];
        (Pan Pan, LineDrawer Line, WordRegion Words) On() => (o.Scene.Find<Pan>()!, o.Scene.Find<LineDrawer>()!, WordRegion.instance!);
        // The hand is wanted only while no letter is chosen, no answer is shown and no dialog is
        // open. As soon as one of these fails, FirstWord sets its rest back to 0 and sends the
        // hand away.
        f.Needed = () => On() is var on && on.Line.Chosen.Count == 0 && on.Words.lines.TrueForAll(l => !l.isShown) && !DialogController.instance.IsDialogShowing();
        // The lesson is a child of the dish with no offset of its own, so the Pan's slot positions
        // serve as they are.
        f.Way = () => [.. (slots = On().Pan.WayOf(On().Words.lines[0].answer)).Select(On().Pan.Slot)];
        f.Passes = i => On().Pan.At(slots[i]).Object.Punch(.1f, .25f);
    });

    static readonly Sign ShuffleSign = (c, x, y, _, rim) =>
    {
        c.Save();
        // The help sign is drawn around the origin, so the canvas is moved to the button's middle
        // first.
        c.Translate(x, y);
        HelpArt.Draw(c, Help.Shuffle, rim);
        c.Restore();
    };

    /// <summary>Three letters are joined, the fourth waits.</summary>
    static void Card(SKCanvas c)
    {
        using (var rim = Circle(0, -3, 94)) { Shadow(c, rim, 12, 16, Pal.Fern.Shadow.A(.6f)); Toy(c, rim, Pal.Cream, 8, 0, false); }
        using (var floor = Circle(0, -2, 85)) Well(c, floor, Pal.Mix(Pal.Tangerine.Light, Pal.Honey.Light, .35f), 5);
        SKPoint[] at = [new(-47, 0), new(0, -47), new(47, 0), new(0, 46)];
        var h = Pal.Guava;
        // A smooth curve through the first three letters only. It is painted before the discs,
        // which cover it where they lie.
        using var line = Kit.Build(b => { b.MoveTo(at[0]); foreach (var p in Curver.MakeSmoothCurve([.. at[..3].Select(q => new Vector2(q.X, q.Y))], 8)) b.LineTo(p.X, p.Y); });
        using var band = Tube(line, 20);
        Toy(c, band, h, 4);
        for (int i = 0; i < 4; i++)
        {
            bool on = i < 3;
            using var d = Circle(at[i].X, at[i].Y, 30);
            Toy(c, d, on ? h : Pal.Cream, 6);
            if (on) Title(c, "PEAR"[i].ToString(), at[i].X, at[i].Y, 42, SKColors.White, SKColors.White, Deep(h), rim: .17f, lip: .05f);
            else Text(c, "PEAR"[i].ToString(), at[i].X, at[i].Y, 40, Pal.Ink.Lip, plump: .07f);
        }
    }
}

/// <summary>The first hint ever is free; from then on a badge says that it costs a short pause.</summary>
public sealed class HintButton : Component
{
    static readonly Sign sign = (c, x, y, r, _) => Hint(c, x - 8, y - 2, r * 1.3f);
    TokenBadge badge = null!;

    protected override void OnCreated()
    {
        // Declared before it is assigned because its own click handler hands it to HintClick; the
        // compiler refuses a local that is used in its own initializer this way.
        Button button = null!;
        button = Object.IconButton("hint", 0, 0, 74, Pal.Fern, sign, () => { WordRegion.instance!.HintClick(button); Refresh(); });
        badge = Object.Add("video", 60, -74).Add<TokenBadge>();
        Refresh();
    }

    /// <summary>
    /// Called at the start and after each click, so the badge appears as soon as the stored number
    /// is above 0.
    /// </summary>
    void Refresh() => badge.Show(Session.Progress.GetInt("RURUVOVERAV_HINT_INDEX") > 0);
}
