/*
 * Draws the tiles, their border and the bar as named pictures. The index of a colour in Hues is
 * the tile's kind, so Hues also fixes how many kinds the game deals. Tile serves the floors and
 * the bar, and At paints it directly for Card.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>Cream tiles with a coloured sign, and the bar they go to.</summary>
static class TileArt
{
    public const float Size = 142, Lip = 14;
    static readonly Hue[] Hues = [Pal.Cherry, Pal.Honey, Pal.Fern, Pal.Sky, Pal.Guava, Pal.Tangerine, Pal.Grape];
    public static int Kinds => Hues.Length;
    /// <summary>
    /// Wraps round: with seven hues, kind 7 looks like kind 0.
    /// </summary>
    public static Hue HueOf(int kind) => Hues[kind % Hues.Length];

    /// <summary>
    /// Kind and covered are both in the name, as each pair looks different.
    /// </summary>
    public static Picture Tile(int kind, bool covered = false) => new($"bar tile {kind} {covered}", Kit.Box(0, 0, Size, Size), c =>
    {
        // The face is 128 high and sits 7 above the centre, from -71 to 57, which leaves 14 below
        // it for the lip within the 142 box.
        using var p = Kit.Block(0, -Lip / 2, Size, Size - Lip, 36);
        Kit.Toy(c, p, covered ? Pal.Cream with { Light = Pal.Mix(Pal.Cream.Body, Pal.Ink.Light, .45f), Body = Pal.Mix(Pal.Cream.Body, Pal.Ink.Light, .5f),
            Lip = Pal.Mix(Pal.Cream.Lip, Pal.Ink.Light, .55f) } : Pal.Cream, Lip);
        var h = HueOf(kind);
        if (covered) h = h with { Light = Pal.Mix(h.Light, Pal.Ink.Light, .45f), Body = Pal.Mix(h.Body, Pal.Ink.Light, .45f), Lip = Pal.Mix(h.Lip, Pal.Ink.Body, .4f) };
        using var token = Kit.Block(0, -Lip / 2, 96, 96, 32);
        Kit.Toy(c, token, h, 8, 0, false);
        Kit.Mark(c, h, 0, -Lip / 2, 28);
    });

    public static readonly Picture Border = new("tile border", Kit.Box(0, 0, Size + 20, Size + 20), c =>
    {
        // A line of 12 round a block of 150 reaches 81 from the centre, just half of the 162 box.
        using var p = Kit.Block(0, 0, Size + 8, Size + 8, 42);
        Kit.Line(c, p, Pal.Honey.Body, 12);
    });

    public static Picture Bar(int slots, float step) => new($"tile bar {slots}", Kit.Box(0, 0, slots * step + 24, 220), c =>
    {
        using (var p = Kit.Block(0, 0, slots * step + 16, 200, 52)) Kit.Wood(c, p, 18);
        for (int i = 0; i < slots; i++)
        {
            // Centres the row: with 7 slots and a step of 150 the first well lies at -450, where
            // LevelController puts its first tile.
            using var well = Kit.Block((i - (slots - 1) / 2f) * step, 0, step - 12, 156, 34);
            Kit.Well(c, well, Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .35f), 7);
        }
    });

    static void At(SKCanvas c, int kind, float x, float y, float scale, float turn = 0)
    {
        // Save and Restore keep the move, turn and scale from reaching the next tile.
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(turn);
        c.Scale(scale);
        Tile(kind).Paint(c);
        c.Restore();
    }

    /// <summary>On the card that leads here.</summary>
    public static void Card(SKCanvas c)
    {
        At(c, 3, -104, 6, .62f, -6);
        At(c, 0, 0, 2, .7f);
        At(c, 1, 104, 6, .62f, 6);
    }
}
