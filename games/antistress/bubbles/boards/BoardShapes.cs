/*
 * Builds the fixed list of boards once, when the class is first used. Each pattern is a run of
 * places and hues in which 1 is about the distance between two bubbles; BoardShape measures,
 * centres and scales it, so a pattern may start anywhere and have any size. Drawn boards go
 * through Rows and Named, round ones place their bubbles by angle through At, and Hexagon counts
 * along slanted axes. Static fields are set from top to bottom, so Vanilla has to stay above All,
 * which already uses it.
 */
namespace Tessarine.Games.Antistress.Bubbles;

/// <summary>
/// All boards, in the order of their buttons. A letter is a bubble in the hue that begins with it (U is guava, W vanilla);
/// two letters in a row of the drawing lie one bubble apart, so a row can be shifted by half a bubble.
/// </summary>
public static class BoardShapes
{
    /// <summary>Rows as close together as the bubbles in them, and rows that lie in one another's gaps.</summary>
    const float Square = 1, Nested = .88f;

    /// <summary>Cream, a little deeper, so that the white lights of a bubble stand out.</summary>
    static readonly Hue Vanilla = Pal.Cream with
    {
        Name = "Vanilla",
        Light = Pal.Cream.Body,
        Body = Pal.Mix(Pal.Cream.Body, Pal.Cream.Lip, .22f),
        Lip = Pal.Mix(Pal.Cream.Lip, Pal.Cream.Shadow, .25f),
    };

    /// <summary>
    /// The first drawing of a board gives places and hues; of further drawings BoardShape keeps the
    /// hues alone and pairs them with the places by index. So each one needs as many bubbles as the
    /// first, in the same reading order: 30 here. A letter too few would cut off the last bubble.
    /// The rainbow has 15 further drawings and shows the first again after 16 rounds; a board
    /// without any moves its own hues on.
    /// </summary>
    public static IReadOnlyList<BoardShape> All { get; } =
    [
        new("rainbow", Rows(Square,
            "C C C C C",
            "T T T T T",
            "H H H H H",
            "F F F F F",
            "S S S S S",
            "G G G G G"),
            // a smile, a heart, a rainbow aslant, a tulip, a boat, a cat, ice cream, a ghost, cherries, a rocket, a mushroom, a fish, an umbrella, a duck, a house
            Rows(Square,
            "H H H H H",
            "H B H B H",
            "H H H H H",
            "B H H H B",
            "H B B B H",
            "H H H H H"),
            Rows(Square,
            "S C S C S",
            "C C C C C",
            "C C C C C",
            "S C C C S",
            "S S C S S",
            "S S S S S"),
            Rows(Square,
            "C T H F S",
            "T H F S G",
            "H F S G C",
            "F S G C T",
            "S G C T H",
            "G C T H F"),
            Rows(Square,
            "H U H U H",
            "H U U U H",
            "H U U U H",
            "F H F H F",
            "H F F F H",
            "H H F H H"),
            Rows(Square,
            "S S C S S",
            "S S C C S",
            "S S C C C",
            "T T T T T",
            "B T T T B",
            "B B B B B"),
            Rows(Square,
            "T S S S T",
            "T T T T T",
            "T F T F T",
            "T T U T T",
            "T W W W T",
            "S T T T S"),
            Rows(Square,
            "S S C S S",
            "S U U U S",
            "U U U U U",
            "T T T T T",
            "S T T T S",
            "S S T S S"),
            Rows(Square,
            "G W W W G",
            "W W W W W",
            "W B W B W",
            "W W W W W",
            "W W W W W",
            "W G W G W"),
            Rows(Square,
            "H H F F H",
            "H F H F H",
            "H F H F H",
            "C C H C C",
            "C C H C C",
            "H H H H H"),
            Rows(Square,
            "B B C B B",
            "B W W W B",
            "B W S W B",
            "B W W W B",
            "C W W W C",
            "B T H T B"),
            Rows(Square,
            "S C C C S",
            "C W C C C",
            "C C C W C",
            "S H H H S",
            "S H H H S",
            "F F F F F"),
            Rows(Square,
            "S S S S S",
            "S T W S T",
            "T B W T T",
            "T T W T T",
            "S T W S T",
            "S S S S S"),
            Rows(Square,
            "S S G S S",
            "S G U G S",
            "G G U G G",
            "S S W S S",
            "S S W S S",
            "S W W S S"),
            Rows(Square,
            "S H H S S",
            "T B H S S",
            "S H H S H",
            "S H H H H",
            "S H H H H",
            "B B B B B"),
            Rows(Square,
            "S S C S S",
            "S C C C S",
            "C C C C C",
            "S H H H S",
            "S H B H S",
            "F H B H F")),
        new("heart", Rows(.96f,
            " U U   U U",
            "U C C C C U",
            "U C C C C U",
            " U C C C U",
            "  U C C U",
            "   U C U",
            "     U")),
        new("star", Tall(1.1f, Star())),
        new("flower", Tall(1.08f, Flower())),
        new("hexagon", Hexagon(Pal.Honey, Pal.Tangerine, Pal.Cherry, Pal.Grape)),
        new("wheel", Wheel(Pal.Cherry, Pal.Tangerine, Pal.Honey, Pal.Fern, Pal.Sky, Pal.Blueberry, Pal.Grape)),
        new("cupcake", Rows(.96f,
            "     C",
            "   U U U",
            " W W W W W",
            "U U U U U U",
            " H T H T H",
            "  T H T H",
            "  T H T H")),
        new("fish", Rows(.96f,
            "      H H",
            "     T W T",
            "H   T W B T",
            " H T W T T T",
            "H   T W T T",
            "     T W T",
            "      H H")),
        new("strawberry", Rows(.96f,
            "   F F F",
            " C C C C C",
            "C H C C H C",
            " C C H C C",
            "  C C C C",
            "   C H C",
            "    C C")),
        new("tree", Rows(Nested,
            "     H",
            "    F F",
            "   F C F",
            "  F F F F",
            " F S F H F",
            "F F F F F F",
            " F U F S F",
            "  F F F F",
            "     T")),
    ];

    /// <summary>
    /// A column counts half a bubble and a row counts step. In the heart's top row the letters
    /// stand in columns 1, 3, 7 and 9, which gives x = .5, 1.5, 3.5 and 4.5. Leading spaces
    /// therefore shift a row, while trailing ones do nothing. With Nested, a bubble half a place
    /// aside in the next row lies √(.5² + .88²), about 1.01, away.
    /// </summary>
    static IEnumerable<(float, float, Hue)> Rows(float step, params string[] rows)
    {
        for (int y = 0; y < rows.Length; y++)
            for (int x = 0; x < rows[y].Length; x++)
                if (rows[y][x] != ' ') yield return (x / 2f, y * step, Named(rows[y][x]));
    }

    /// <summary>
    /// Capitals only: W and any letter without a line of its own, a mistyped one too, become
    /// Vanilla without an error.
    /// </summary>
    static Hue Named(char letter) => letter switch
    {
        'C' => Pal.Cherry,
        'T' => Pal.Tangerine,
        'H' => Pal.Honey,
        'P' => Pal.Pear,
        'F' => Pal.Fern,
        'L' => Pal.Lagoon,
        'S' => Pal.Sky,
        'B' => Pal.Blueberry,
        'G' => Pal.Grape,
        'U' => Pal.Guava,
        _ => Vanilla,
    };

    /// <summary>Drawn out, to use the height there is.</summary>
    static IEnumerable<(float, float, Hue)> Tall(float share, IEnumerable<(float X, float Y, Hue Hue)> pattern) => pattern.Select(b => (b.X, b.Y * share, b.Hue));

    /// <summary>
    /// The radius is in bubble distances. The quarter turn taken off makes 0 degrees point up, as
    /// canvas angles begin at the right, so the first arm, petal or sector stands at the top.
    /// </summary>
    static (float, float, Hue) At(float radius, float degrees, Hue hue)
    {
        var (x, y) = Kit.At(0, 0, radius, degrees - 90);
        return (x, y, hue);
    }

    /// <summary>
    /// 21 bubbles: the middle and four for each of five arms. The angle of 15.5 degrees sets the
    /// pair in an arm 2 · 1.95 · sin 15.5°, about 1.04, apart. A bubble is .884 wide, so a clearly
    /// smaller angle would let the two overlap.
    /// </summary>
    static IEnumerable<(float, float, Hue)> Star()
    {
        yield return At(0, 0, Pal.Tangerine);
        for (int i = 0; i < 5; i++)
        {
            float arm = i * 72;
            yield return At(1.05f, arm, Pal.Tangerine);
            yield return At(1.95f, arm - 15.5f, Pal.Honey);
            yield return At(1.95f, arm + 15.5f, Pal.Honey);
            yield return At(2.85f, arm, Pal.Honey);
        }
    }

    /// <summary>
    /// 31 bubbles: the middle, a ring of six and four for each petal. At 15 degrees to either side
    /// the twelve of the next ring are spaced evenly, 1.02 apart; the outer pairs keep 1.03 within
    /// a petal but nearly 2 between petals, which parts them. The two hues alternate all round only
    /// because the number of petals is even.
    /// </summary>
    static IEnumerable<(float, float, Hue)> Flower()
    {
        yield return At(0, 0, Pal.Honey);
        for (int i = 0; i < 6; i++)
        {
            float petal = i * 60;
            var hue = i % 2 == 0 ? Pal.Grape : Pal.Guava;
            yield return At(1, petal, Pal.Honey);
            yield return At(1.97f, petal - 15, hue);
            yield return At(1.97f, petal + 15, hue);
            yield return At(2.9f, petal - 10.2f, hue);
            yield return At(2.9f, petal + 10.2f, hue);
        }
    }

    /// <summary>Rings of six sides around one bubble, each in its own hue.</summary>
    static IEnumerable<(float, float, Hue)> Hexagon(params Hue[] rings)
    {
        int far = rings.Length - 1;
        // The limits of b keep a + b within far as well, which cuts the slanted square down to a
        // hexagon: with four hues, 4 bubbles in the outer columns, 7 in the middle one, 37 in all.
        // The largest of the three amounts is the ring: a = 2, b = -1 lies at (1.732, 0) in ring
        // 2.
        for (int a = -far; a <= far; a++)
            for (int b = Math.Max(-far, -a - far); b <= Math.Min(far, far - a); b++)
                yield return (a * .866f, b + a / 2f, rings[Math.Max(Math.Max(Math.Abs(a), Math.Abs(b)), Math.Abs(a + b))]);
    }

    /// <summary>A wheel with a sector for each hue: one bubble of it inside, two outside.</summary>
    static IEnumerable<(float, float, Hue)> Wheel(params Hue[] sectors)
    {
        // The radii below suit seven sectors, with about one bubble distance between neighbours in
        // both rings. With eight, the outer ones would be only .87 apart and overlap.
        float wide = 360f / sectors.Length;
        yield return At(0, 0, Vanilla);
        for (int i = 0; i < sectors.Length; i++)
        {
            yield return At(1.17f, i * wide, sectors[i]);
            // A quarter of a sector to either side spaces the outer ring evenly, across the
            // borders of the sectors too.
            yield return At(2.24f, (i - .25f) * wide, sectors[i]);
            yield return At(2.24f, (i + .25f) * wide, sectors[i]);
        }
    }
}
