using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Tiles;

/// <summary>Something new, announced once at the first start of its level.</summary>
/// <param name="Level">Its index.</param>
/// <param name="Kind">The tiles that are shown on the board afterwards.</param>
/// <param name="Tip">Said beneath them.</param>
/// <param name="Booster">The button that is pointed at afterwards.</param>
public sealed record Feature(int Level, string Title, string Text, string More, Action<SKCanvas> Picture, SpecialTile Kind = SpecialTile.None, string Tip = "", string? Booster = null)
{
    /// <summary>From this entry on they belong to the levels' own tiles, in the order of <see cref="featureLevels"/>.</summary>
    const int Boosters = 3;

    public bool IsClock => Kind == SpecialTile.None && Booster == null;

    public static readonly IReadOnlyList<Feature> All =
    [
        new(1, "Magic wand", "It fetches the tiles", "you need to make three.", Help(Common.Help.Magic), Booster: "magic"),
        new(2, "Shuffle", "The tiles on the board", "change places.", Help(Common.Help.Shuffle), Booster: "shuffle"),
        new(3, "Undo", "The last tile goes back", "to where it came from.", Help(Common.Help.Undo), Booster: "undo"),
        new(4, "Glue", "Take them together", "once both are free.", Glued, SpecialTile.Sticky, "They go together"),
        new(7, "Ice", "Take a tile next to it", "to break the ice.", One(TileType.Field, SpecialTile.Locked), SpecialTile.Locked, "Take a tile next to it"),
        new(10, "Dispenser", "Take the tile below it,", "and the next one drops.", One(TileType.Field, SpecialTile.TileDrop, 6), SpecialTile.TileDrop, "Take the tile below it"),
        new(13, "Leaves", "A few leaves fall", "with each of your moves.", One(TileType.Carrot, SpecialTile.Leaf), SpecialTile.Leaf, "Every move blows some away"),
        new(16, "Bomb", "Take its tile", "before the count is over!", One(TileType.Flower2, SpecialTile.Bomb, 6), SpecialTile.Bomb, "Take it in time!"),
        new(19, "Curtain", "It opens and closes", "with each of your moves.", One(TileType.Compass, SpecialTile.Curtain), SpecialTile.Curtain, "Take it while it is open"),
        new(22, "Beat the clock", "Empty the board in time.", "The quicker, the more coins.", c => Catalogue.Draw(c, "clock", 0, 0, 140)),
        new(25, "Ladybug", "It holds the tile it sits on,", "and walks on when you move.", Bug, SpecialTile.Ladybug, "It walks on when you move"),
        new(28, "Wrapper", "It comes off", "as soon as its tile lies free.", One(TileType.Gift, SpecialTile.Wrapper), SpecialTile.Wrapper, "Clear what lies on it"),
    ];

    /// <summary>The levels that bring glue, ice, dispenser, leaves, bomb, curtain, clock, ladybug and wrapper.</summary>
    public static int[] featureLevels => [.. All.Skip(Boosters).Select(f => f.Level)];

    static Action<SKCanvas> Help(Help help) => c => { c.Scale(2.5f); HelpArt.Draw(c, help, Deep(Pal.Sky)); };
    static Action<SKCanvas> One(TileType face, SpecialTile kind, int detail = 0) => c => { c.Translate(0, -10); c.Scale(1.6f); TileArt.Draw(c, new(0, face, kind, detail)); };

    static void Glued(SKCanvas c)
    {
        c.Translate(0, -10);
        c.Scale(1.45f);
        foreach (var (x, face) in new[] { (-80f, TileType.Field), (80f, TileType.Carrot) }) { c.Save(); c.Translate(x, 0); TileArt.Draw(c, new(0, face)); c.Restore(); }
        c.Translate(0, 8);
        TileKindArt.Glue(c, false);
    }

    static void Bug(SKCanvas c)
    {
        One(TileType.Grapes, SpecialTile.None)(c);
        c.RotateDegrees(24);
        TileKindArt.Ladybug(c);
    }
}
