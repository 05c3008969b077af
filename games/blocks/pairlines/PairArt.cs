using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.PairLines;

/// <summary>Friends in the shape of their colour, fat lines of paint, and the tray they live in. Sizes are for cells 162 apart.</summary>
static class PairArt
{
    public const float Step = 162, CellSize = 152, CellRound = 40, Tube = 66, Friend = 66, Bend = .42f;
    const float TrayWall = 14;
    public static readonly Hue[] Hues = [Pal.Cherry, Pal.Honey, Pal.Sky, Pal.Fern, Pal.Guava, Pal.Tangerine, Pal.Grape];
    /// <summary>Each family of ten levels has its own rim.</summary>
    public static readonly Hue[] Rims = [Pal.Cream, Pal.Guava, Pal.Lagoon, Pal.Honey, Pal.Cherry, Pal.Fern, Pal.Tangerine, Pal.Steel];

    /// <summary>Heart, star, triangle, disc, diamond, square, hexagon: each colour has its own.</summary>
    static SKPath Body(Hue h, float r) => h.Name switch
    {
        "Cherry" => HeartPath(0, 0, r * 1.04f),
        "Honey" => StarPath(0, r * .04f, r * 1.2f, .68f, r * .3f),
        "Fern" => Ngon(0, r * .2f, r * 1.34f, 3, r * .42f),
        "Sky" => Circle(0, 0, r * .96f),
        "Guava" => Turned(Block(0, 0, r * 1.66f, r * 1.66f, r * .46f), 45, 0, 0),
        "Tangerine" => Block(0, 0, r * 1.82f, r * 1.78f, r * .54f),
        _ => Ngon(0, 0, r * 1.1f, 6, r * .34f),
    };

    /// <param name="glance">Looks to the left (-1) or to the right (1).</param>
    public static void DrawFriend(SKCanvas c, float r, Hue h, Mood mood, int glance = 0)
    {
        float lip = r * .19f;
        using var body = Body(h, r);
        using var rim = Tube(body, r * .2f);
        using var all = rim.Op(body, SKPathOp.Union)!;
        Shadow(c, all, lip * 1.9f, lip * 1.6f, h.Shadow.A(.7f));
        Shadow(c, all, lip * .8f, 0, SKColors.White);
        Fill(c, all, SKColors.White);
        Toy(c, body, h, lip, 0, false);
        // where a corner is, no window of light has room
        if (h.Name is not ("Fern" or "Guava" or "Honey"))
        {
            using var light = Turned(Oval(-r * .42f, -r * .5f, r * .15f, r * .09f), -35, -r * .42f, -r * .5f);
            Fill(c, light, SKColors.White.A(.85f));
        }
        float y = h.Name switch { "Fern" => .3f, "Honey" => .1f, "Cherry" => -.1f, _ => .04f };
        Face(c, r * .13f * glance, r * y, r * (h.Name is "Fern" or "Honey" ? .62f : .74f), mood);
    }

    /// <param name="tilt">Whole degrees. A picture for each costs far less than turning one all the time.</param>
    public static Picture FriendPicture(float r, Hue h, Mood mood, int glance = 0, int tilt = 0) =>
        new($"friend {h.Name} {mood} {glance} {tilt} {r:0.0}", Box(0, 0, r * 2.7f, r * 2.7f), c => { c.RotateDegrees(tilt); DrawFriend(c, r, h, mood, glance); });

    /// <summary>What flies up when two friends meet.</summary>
    public static Picture Chip(Hue h, float r) => new($"friend chip {h.Name} {r:0}", Box(0, 0, r * 2.6f, r * 2.6f), c =>
    {
        using var body = Body(h, r);
        using var rim = Tube(body, r * .3f);
        Fill(c, rim, SKColors.White);
        Toy(c, body, h, r * .14f, 0, false);
    })
    { Margin = 6 };

    /// <summary>Thick paint with a wet light on it. Strokes alone make it, so that it can also be painted while it grows.</summary>
    /// <param name="rests">Its shadow is as soft as that of all pieces; too dear for each picture anew.</param>
    public static void DrawTube(SKCanvas c, SKPath way, Hue h, float width, bool rests = true)
    {
        void Lay(SKColor colour, float wide, float x, float y)
        {
            c.Save();
            c.Translate(x * width, y * width);
            Line(c, way, colour, width * wide);
            c.Restore();
        }
        if (rests) Line(c, way, width, [new(h.Shadow.A(.42f)) { Down = .3f, Blur = .26f }]);
        else for (int i = 0; i < 3; i++) Lay(h.Shadow.A(.12f), 1.12f - .1f * i, 0, .3f);
        for (int i = 3; i > 0; i--) Lay(h.Lip, 1, 0, .06f * i);
        Lay(Pal.Mix(h.Body, h.Lip, .3f), 1, 0, 0);
        Lay(h.Body, .93f, 0, -.025f);
        Lay(Pal.Mix(h.Body, h.Light, .55f), .36f, -.1f, -.12f);
        Lay(SKColors.White.A(.75f), .12f, -.16f, -.18f);
    }

    public static Picture CellPicture(float pitch, Hue h) =>
        new($"pair cell {h.Name} {pitch:0.0}", Box(0, 0, pitch, pitch), c => DrawCell(c, 0, 0, pitch / Step, Pal.Mix(h.Light, h.Body, .25f))) { Margin = 2 };

    static void DrawCell(SKCanvas c, float x, float y, float size, SKColor colour)
    {
        using var cell = Block(x, y, CellSize * size, CellSize * size, CellRound * size);
        Well(c, cell, colour, 7);
    }

    /// <summary>The tray with all its cells empty. It has the shape of its board; through its holes one sees the ground.</summary>
    public static Picture Tray(CellGrid grid, IReadOnlyCollection<Cell> cells, Hue rim)
    {
        var frame = Box(grid.Centre.X, grid.Centre.Y, grid.Columns * grid.Pitch + 2 * TrayWall, grid.Rows * grid.Pitch + 2 * TrayWall + 8);
        return new($"pair tray {rim.Name} {grid.Pitch:0.0} {string.Join(' ', cells)}", frame, c =>
        {
            float corner = MathF.Min(76, .45f * grid.Pitch);
            using SKPath edge = grid.Around(cells, TrayWall, corner), well = grid.Around(cells, 2, corner - 12);
            Shadow(c, edge, 30, 40, Pal.Ink.Shadow.A(.4f));
            Toy(c, edge, rim, 24, 0, false);
            Well(c, well, Pal.Mix(Pal.Blueberry.Light, Pal.Steel.Lip, .3f), 11);
            foreach (var cell in cells) { var p = grid.Place(cell); DrawCell(c, p.X, p.Y, grid.Pitch / Step, Pal.Mix(Pal.Cream.Body, SKColors.White, .3f)); }
        });
    }

    /// <summary>Two hearts have met; two discs still look for each other.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, -2, .5f, () =>
    {
        static Vector2 At(int column, int row) => new((column - 1) * Step, (row - .5f) * Step);
        Vector2[] way = [At(0, 0), At(1, 0), At(1, 1), At(2, 1)];
        for (int i = -1; i < 4; i++) for (int j = -1; j < 3; j++) { var p = At(i, j); DrawCell(c, p.X, p.Y, 1, way.Contains(p) ? Pal.Cherry.Light : Pal.Cream.Body); }
        using (var line = LineTouch.Way(way, Step * Bend)) DrawTube(c, line, Pal.Cherry, 70);
        foreach (var (p, h, mood) in new[] { (At(0, 0), Pal.Cherry, Mood.Joy), (At(2, 1), Pal.Cherry, Mood.Joy), (At(2, 0), Pal.Sky, Mood.Worried), (At(0, 1), Pal.Sky, Mood.Worried) })
        {
            c.Save();
            c.Translate(p.X, p.Y - 4);
            DrawFriend(c, 74, h, mood);
            c.Restore();
        }
    });
}
