/*
 * Builds the screens on which a player picks a part of a world and then a level, and a plain front
 * page. A controller's static Build restores the stored place first, then adds landscape and
 * sound, and its component lays out the list in OnCreated. A tap on a part sets what GameState
 * shows and loads the levels; a tap on a level makes it current and loads the game. Tiles get
 * their state by comparison with the frontier in Prefs.Unlocked: before it is won, at it is next,
 * beyond it is locked and only refuses.
 */
using Tessarine.Games.Template;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.LetterDish;

/// <summary>A page for each world, with the tiles of its five parts.</summary>
public sealed class WorldController : BaseController
{
    static readonly SKRect area = new(0, 180, Camera.StageWidth, 1900);
    protected override TemplateRules rules { get; } = new();
    public override Clip? music => Tunes.Words;
    ScrollView snapScroll = null!;
    Button earlier = null!, later = null!;
    Landscape land = null!;

    public static void Build(Scene scene)
    {
        GameState.Restore();
        // Forgets a part that was looked at earlier, so GameState.Shown falls back to the level
        // being played.
        GameState.LookAt(null);
        Landscape.Add(scene, World.Current);
        GameSound.Add(scene, Tunes.Words);
        TopBar.Add(scene, "Worlds", tokens: false);
        scene.Stage.Add("worlds").Add<WorldController>();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        snapScroll = Object.ScrollView("world pages", area, sideways: true);
        (snapScroll.Snap, snapScroll.Length) = (Camera.StageWidth, Camera.StageWidth * World.All.Length);
        // A page's middle lies half a screen past its left edge: world 2 stands at 2.5 widths and
        // fills the snap position 2 * StageWidth. This needs World.Index to equal the place in
        // World.All, which Look also relies on.
        foreach (var world in World.All)
            snapScroll.Content.Add($"world {world.Index + 1}", Camera.StageWidth * (world.Index + .5f), 0, page =>
            {
                page.Title(world.Name, 0, 110, 110, Deep(world.Hue));
                for (int i = 0; i < world.Parts.Length; i++) page.Add("tile", 0, 320 + 250 * i).Add(new WorldItem { World = world, subWorld = i });
                Dots(page, world.Index);
            });
        earlier = Object.IconButton("earlier", 120, 1780, 60, Pal.Sky, Kit.Back, () => Turn(-1));
        later = Object.IconButton("later", 960, 1780, 60, Pal.Sky, Kit.Forth, () => Turn(1));
        (earlier.Shortcut, later.Shortcut) = (Key.Left, Key.Right);
        land = Scene.Find<Landscape>()!;
        // The cap keeps a frontier whose world number lies past the array on the last page.
        snapScroll.Jump(Math.Min(Prefs.Unlocked.World, World.All.Length - 1) * Camera.StageWidth);
        Look();
    }

    /// <summary>
    /// Swiping moves the pages without telling this class, so the page is read anew at each step.
    /// </summary>
    protected override void OnStep() { base.OnStep(); Look(); }

    /// <summary>
    /// Counts from the page showing now: Turn(1) on page 2 glides to 3 * StageWidth.
    /// </summary>
    void Turn(int pages) => snapScroll.Glide((snapScroll.Page + pages) * Camera.StageWidth);

    /// <summary>Whoever leafs through the worlds sees each one's land.</summary>
    void Look()
    {
        int page = snapScroll.Page;
        earlier.Object.SetActive(page > 0);
        later.Object.SetActive(page < World.All.Length - 1);
        // The field takes what GoTo returns, so the next step's call goes to that landscape.
        land = land.GoTo(World.All[page]);
    }

    static void Dots(SceneObject page, int at) => page.Add("dots", 0, 1600).Show(new($"page dots {at}", Box(0, 0, 620, 60), c =>
    {
        for (int i = 0; i < World.All.Length; i++)
        {
            // Centres the row whatever the number of worlds. The float division keeps half steps:
            // with 4 worlds the first dot is at -1.5 * 56 = -84.
            using var dot = Circle((i - (World.All.Length - 1) / 2f) * 56, 0, i == at ? 20 : 13);
            Toy(c, dot, i == at ? World.All[at].Hue : Pal.Cream, 5, 0, false);
        }
    }));
}

/// <summary>A part of a world.</summary>
public sealed class WorldItem : Component
{
    static readonly SKRect area = Box(0, 0, 920, 204);
    public required World World { get; set; }
    public int subWorld { get; set; }

    protected override void OnCreated()
    {
        var frontier = Prefs.Unlocked;
        var first = new LevelPlace(World.Index, subWorld, 0);
        // Compares world and part only, world first. With the frontier at (1, 2, 7), part (1, 3)
        // gives a negative value and is locked, (1, 2) gives 0 and is under way, (0, 4) gives a
        // positive one and is finished.
        int count = Utils.GetNumLevels(World.Index, subWorld), here = (frontier.World, frontier.SubWorld).CompareTo((first.World, first.SubWorld));
        bool locked = here < 0;
        // Levels count from 0, so the frontier's level is also the number of levels won in its
        // part: level 7 means 7 are done.
        string name = World.Parts[subWorld], processText = $"{(locked ? 0 : here == 0 ? frontier.Level : count)}/{count}";
        var hue = locked ? Pal.Steel : World.Hue;
        var button = Object.Button(name, 0, 0, area, $"part {name} {processText} {locked}", (c, press) =>
        {
            using var card = Round(area, 56);
            Toy(c, card, Pal.Cream, 16, press);
            // Moves the labels down with the pressed card; without it they would stay behind while
            // the card sinks.
            c.Translate(0, 16 * press);
            using var end = Round(new(area.Left + 12, area.Top + 12, area.Left + 204, area.Bottom - 12), 46);
            Grade(c, end, Pal.Mix(hue.Light, hue.Body, .3f), hue.Body);
            Title(c, $"{subWorld + 1}", area.Left + 108, 0, 96, SKColors.White, SKColors.White, Deep(hue));
            // TextWidth at size 1 gives the width per unit of size, so the quotient is the size at
            // which the name is 480 wide. A name of width 6 could have 80 and is held to 64; one
            // of width 10 gets 48.
            Text(c, name, -214, -30, MathF.Min(64, 480 / TextWidth(name, 1)), locked ? Pal.Cream.Shadow.A(.6f) : Pal.Ink.Lip, 0);
            Text(c, processText, -214, 46, 46, Pal.Cream.Shadow, 0);
            if (locked) ListArt.Lock(c, 376, -4);
            else if (here > 0) ListArt.Done(c, 376, 0);
            else Play(c, 380, 0, 42, Deep(hue));
        }, () => { });
        // Set after creation because the handler calls Refuse on the button itself, and the local
        // can't be used inside its own declaration.
        button.Clicked = () => { if (locked) button.Refuse(); else OnButtonClick(); };
    }

    /// <summary>Leads to the part's first open level, and to the list around it.</summary>
    public void OnButtonClick()
    {
        var frontier = Prefs.Unlocked;
        // Changes only what the lists show. GameState.Current stays as it is until a level is
        // tapped, so leafing about doesn't lose the player's place.
        GameState.LookAt((frontier.World, frontier.SubWorld) == (World.Index, subWorld) ? frontier : new(World.Index, subWorld, 0));
        Session.Load(DishScenes.Levels);
    }
}

/// <summary>The levels of a part, each with a small picture of its dish.</summary>
public sealed class SelectLevelController : BaseController
{
    const int Columns = 3;
    const float Pitch = 340;
    static readonly SKRect area = new(0, 180, Camera.StageWidth, 1920);
    protected override TemplateRules rules { get; } = new();
    public override Clip? music => Tunes.Words;

    public static void Build(Scene scene)
    {
        GameState.Restore();
        Landscape.Add(scene, World.Current, GameState.Shown.SubWorld);
        GameSound.Add(scene, Tunes.Words);
        scene.Stage.IconButton("back", 96, 92, 54, Pal.Sky, Kit.Back, () => scene.Session.Load(DishScenes.Worlds)).Shortcut = Key.Escape;
        scene.Stage.Title(GameState.currentSubWorldName, 560, 94, 84).MaxWidth = 760;
        scene.Stage.Add("levels").Add<SelectLevelController>();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var here = GameState.Shown;
        int count = Utils.GetNumLevels(here.World, here.SubWorld);
        var list = Object.ScrollView("level tiles", area);
        list.ToEdge = true;
        // The integer division rounds up to whole rows: 20 levels give 22 / 3 = 7 rows, and a
        // length of 7 * 340 + 80 = 2460.
        list.Length = (count + Columns - 1) / Columns * Pitch + 80;
        // Level 4 falls in the middle column of the second row: x = 540, y = 210 + 340 = 550.
        for (int i = 0; i < count; i++)
            list.Content.Add("tile", 540 + (i % Columns - 1) * Pitch, 210 + i / Columns * Pitch).Add<LevelButton>(b => b.Place = here with { Level = i });
        var frontier = Prefs.Unlocked;
        // Brings the frontier's row to the middle of the view, in the frontier's part only. Level
        // 10 is in row 3, at y 1230; less half the height of 1740 the list jumps to 360.
        if ((frontier.World, frontier.SubWorld) == (here.World, here.SubWorld)) list.Jump(210 + frontier.Level / Columns * Pitch - area.Height / 2);
    }
}

/// <summary>A level: won, next, or still locked.</summary>
public sealed class LevelButton : Component
{
    static readonly SKRect area = Box(0, 0, 306, 306);
    const float Ring = 66;
    public LevelPlace Place { get; set; }

    protected override void OnCreated()
    {
        // Negative is won, 0 is next, positive is locked.
        int state = Place.CompareTo(Prefs.Unlocked);
        var hue = state > 0 ? Pal.Steel : state == 0 ? Pal.Guava : World.All[Place.World].Hue;
        // Reads the same stored order as the dish, so the tile shows the letters as the player
        // left them. SlotOrder.Read stores the plain order if none fits, so making a tile can
        // write to the progress. A level that can't be loaded gives no letters.
        string word = Utils.Load(Place)?.word ?? "", letters = string.Concat(SlotOrder.Read(Place, word.Length).Select(i => word[i]));
        int number = Place.Level + 1;
        var button = Object.Button($"level {number}", 0, 0, area, $"level tile {number} {letters} {hue.Name}", (c, press) =>
        {
            using var card = Round(area, 60);
            Toy(c, card, hue, 18, press);
            c.Translate(0, 18 * press);
            using var dish = Circle(0, 30, 108);
            Toy(c, dish, Pal.Cream, 8, 0, false);
            for (int i = 0; i < letters.Length; i++)
            {
                // Slot 0 is at the top, and the falling angle runs against the clock, as in
                // Pan.Slot.
                var (x, y) = At(0, 30, Ring, -90 - 360f * i / letters.Length);
                c.Save();
                c.Translate(x, y);
                // A tilt that looks random but depends only on the slot, so it is the same at
                // every drawing: slots 0 to 3 get -15, -4, 7 and -11 degrees.
                c.RotateDegrees(i * 11 % 29 - 15);
                Text(c, $"{letters[i]}", 0, 0, 48, state > 0 ? Pal.Steel.Lip.A(.55f) : Pal.Ink.Lip, plump: .07f);
                c.Restore();
            }
            Title(c, $"{number}", 0, -112, 64, SKColors.White, SKColors.White, Deep(hue));
            if (state > 0) ListArt.Lock(c, 108, 110); else if (state < 0) ListArt.Done(c, 108, 110);
        }, () => { });
        button.Clicked = () => { if (state > 0) button.Refuse(); else OnButtonClick(); };
    }

    /// <summary>
    /// Doesn't test the lock itself; the click handler does so first. A locked place must not
    /// become current, since GameState.Restore would lift the frontier up to it.
    /// </summary>
    public void OnButtonClick()
    {
        // A part left here would keep hiding the current level from GameState.Shown.
        GameState.LookAt(null);
        GameState.Current = Place;
        Session.Load(DishScenes.Game);
    }
}

/// <summary>A front door of the game's own. The menu leads straight into the game, so nothing opens it.</summary>
public sealed class HomeControllerWorl : BaseController
{
    protected override TemplateRules rules { get; } = new();
    public override Clip? music => Tunes.Words;

    public static void Build(Scene scene)
    {
        GameState.Restore();
        Landscape.Add(scene, World.Current);
        GameSound.Add(scene, Tunes.Words);
        TopBar.Add(scene, "", tokens: false);
        var home = scene.Stage.Add("home").Add<HomeControllerWorl>();
        scene.Stage.Title("Letter Dish", 540, 420, 160);
        scene.Stage.Pill("Play", 540, 1300, 620, 190, Pal.Fern, home.OnClick, Kit.Play, 96, "play").Shortcuts(Key.Enter);
    }

    public void OnClick() => Session.Load(DishScenes.Worlds);
}
