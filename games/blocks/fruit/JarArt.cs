/*
 * Paints the jar, its table and the small lights of the game. Back and Front are two halves of one
 * glass: the scene shows Back behind the fruits and Front on the stage, so the pile seems to stand
 * inside. Both are drawn in stage units from the same edge constants, which must agree with the
 * walls in Jar. Inside and Row also serve the scene, as the pile's mask and the touch area of the
 * kinds. Star, Ring, Prize and Card are drawn round their own middle.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>The glass jar on its table, and the lights that flash in it.</summary>
static class JarArt
{
    /// <summary>
    /// Left and Right are the middle of the glass line, which is 13 wide: its inner edge is at 62 +
    /// 6.5 = 68.5. The physical wall stands at 540 - 3.72 * 127 = 67.56, so a change here needs one
    /// in Jar too.
    /// </summary>
    const float Left = 62, Right = 1018, Top = 512, Foot = 1524, Round = 116;
    static readonly Hue Rim = Pal.Sky with { Name = "JarRim", Body = Pal.Sky.Light, Light = SKColors.White, Lip = Pal.Sky.Body };
    /// <summary>
    /// The plank ends exactly on the lower edge: 1492 + 60 + 128 = 1680.
    /// </summary>
    static readonly SKRect Whole = new(10, 170, 1070, 1680);

    /// <summary>Cuts leaves and crowns off at the glass; stage units round the middle of the stage.</summary>
    public static readonly SKRect Inside = new(68 - 540, -2000, 1012 - 540, 1518 - 960);
    /// <summary>The row of all kinds on the table's front.</summary>
    public static readonly SKRect Row = new(40, 1574, 1040, 1664);

    const float Asleep = .34f;

    /// <summary>Middle and size of a kind in that row.</summary>
    public static (float X, float Y, float R) RowPlace(int kind) => (84 + kind * 90.6f - (10 - kind) * 1.2f, 1623, 30 + kind * 1.2f);

    /// <summary>The largest fruit of a round on its own small light.</summary>
    public static Picture Prize(Theme theme, FruitType kind) => new($"fruit prize {theme} {kind}", Box(0, 0, 300, 320), c =>
    {
        // The rays go first so that the fruit lies on them.
        BoardParts.Rays(c, 0, 0, 80, 148, Pal.Honey.Body.A(.55f), 12);
        ObjectDataSO.Draw(c, theme, kind, 0, 8, 100, Mood.Joy);
    });

    public static Picture Back(Theme theme) => new($"jar back {theme}", Whole, c =>
    {
        using (var halo = Circle(540, 980, 430)) Fill(c, halo, SKColors.White.A(.3f), 260);
        Plank(c, 10, 1070, 1492, 60, 128);
        using (var track = Kit.Round(Row, 45)) Well(c, track, Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .35f), 9);
        // The row is painted into a layer and faded as a whole. Fading fruit by fruit would let
        // overlapping shapes show through one another; of this colour just the alpha matters.
        using (var dim = new SKPaint { Color = SKColors.Black.A(Asleep) })
        {
            c.SaveLayer(dim);
            // RowPlace counts on eleven kinds: the first is centred at x 72 with radius 30, the
            // last at 990 with radius 42, both within Row's 40 to 1040.
            for (int i = 0; i < ObjectDataSO.Kinds; i++) ObjectDataSO.Draw(c, theme, (FruitType)i, RowPlace(i).X, RowPlace(i).Y, RowPlace(i).R, Mood.Sleepy);
            c.Restore();
        }

        using (var rail = Kit.Round(new(26, 232, 1054, 268), 18))
        {
            Shadow(c, rail, 12, 16, Pal.Ink.Shadow.A(.35f));
            Toy(c, rail, Pal.Cream, 9, 0, false);
        }

        using var cup = Svg(Invariant($"M{Left} {Top} L{Right} {Top} L{Right} {Foot - Round} Q{Right} {Foot} {Right - Round} {Foot} L{Left + Round} {Foot} Q{Left} {Foot} {Left} {Foot - Round} Z"));
        c.Save();
        // Keeps the shadow outside the cup, as the glass is translucent and would show it through.
        // Restore lifts the clip before the glass itself is filled.
        c.ClipPath(cup, SKClipOperation.Difference, true);
        Shadow(c, cup, 12, 26, Pal.Wood.Shadow.A(.5f));
        c.Restore();
        Grade(c, cup, Pal.Mix(Pal.Sky.Light, SKColors.White, .2f).A(.62f), Pal.Mix(Pal.Sky.Light, SKColors.White, .55f).A(.86f), Pal.Mix(Pal.Honey.Light, SKColors.White, .6f).A(.94f));
        using (var back = Oval(540, Top, 478, 34)) Fill(c, back, Pal.Sky.Lip.A(.3f));
        // Angles run clockwise from the right, so 180 to 360 is the upper, far half of the rim.
        // Front adds the near half from the same box, and the fruits pass between them.
        using var far = Tube(Build(q => q.AddArc(Box(540, Top, 956, 68), 180, 180)), 17);
        Toy(c, far, Rim, 4, 0, false);
    });

    public static readonly Picture Front = new("jar front", new(40, 470, 1040, 1550), c =>
    {
        // Left open at the top, unlike the cup in Back: this path is stroked, and a closing line
        // would run straight across the mouth.
        using (var wall = Svg(Invariant($"M{Left} {Top} L{Left} {Foot - Round} Q{Left} {Foot} {Left + Round} {Foot} L{Right - Round} {Foot} Q{Right} {Foot} {Right} {Foot - Round} L{Right} {Top}")))
        {
            // The wider line shows (22 - 13) / 2 = 4.5 units on either side of the white one as a
            // soft edge.
            Line(c, wall, Pal.Sky.Lip.A(.4f), 22);
            Line(c, wall, SKColors.White, 13);
        }
        foreach (var (x, from, to, width, strength) in new[] { (Left + 36, 602f, 1240f, 17f, .7f), (Left + 36, 1284, 1310, 17, .7f), (Right - 34, 596, 762, 11, .6f) })
        {
            using var light = Svg(Invariant($"M{x} {from} L{x} {to}"));
            Line(c, light, SKColors.White.A(strength), width);
        }
        using var near = Tube(Build(q => q.AddArc(Box(540, Top, 956, 68), 0, 180)), 23);
        Toy(c, near, Rim, 8, 0, false);
    });

    /// <summary>Wooden plank seen slightly from above: top face, then front face with grain and lip.</summary>
    public static void Plank(SKCanvas c, float x0, float x1, float y, float depth, float front)
    {
        using var all = Kit.Round(new(x0, y, x1, y + depth + front), 26);
        Shadow(c, all, 34, 34, Pal.Ink.Shadow.A(.6f));
        // The far edge is 26 shorter at both ends, which gives the slant. The near edge runs 14
        // past the depth, so wood and not a gap shows behind the rounded corners of the front
        // face.
        using var top = Build(b => b.AddPoly([new(x0 + 26, y), new(x1 - 26, y), new(x1, y + depth + 14), new(x0, y + depth + 14)], true));
        Grade(c, top, Pal.Mix(Pal.Wood.Body, Pal.Wood.Lip, .55f), Pal.Wood.Body, Pal.Wood.Light);
        c.Save();
        // The grain runs from x0 to x1, wider than the slanted face; the clip trims it.
        c.ClipPath(top, SKClipOperation.Intersect, true);
        for (int i = 0; i < 4; i++)
        {
            float at = y + 8 + i * depth * .27f;
            // These numbers have fractions, such as 24.2 for the second line at y 0 and depth 60.
            // Invariant writes them with a point, where a culture with decimal commas would break
            // the path.
            using var l = Svg(Invariant($"M{x0} {at} C{x0 + 300 + i * 60} {at - 4} {x0 + 600 - i * 50} {at + 6} {x1} {at - 1}"));
            Line(c, l, Pal.Wood.Lip.A(.28f), 4);
        }
        c.Restore();
        using var f = Kit.Round(new(x0, y + depth, x1, y + depth + front), 18);
        Wood(c, f, 13, 17);
    }

    /// <summary>The blink of a merge, for a scale of one world unit.</summary>
    public static readonly Picture Star = new("fruit star", Box(0, 0, 2 * Jar.Unit, 2 * Jar.Unit), c =>
    {
        // Points stand 15 degrees apart: odd ones pull in to .56, every fourth reaches the full
        // radius and the rest .82. That makes six long and six shorter spikes.
        SKPath Spiky(float k) => Poly(5, [.. Enumerable.Range(0, 24).Select(i => At(0, 0, Jar.Unit * k * (i % 2 == 1 ? .56f : i % 4 == 0 ? 1 : .82f), i * 15f))]);
        using var outer = Spiky(1);
        using var inner = Spiky(.72f);
        Fill(c, outer, Pal.Honey.Body.A(.5f), 40);
        Fill(c, outer, Pal.Honey.Body);
        Fill(c, inner, SKColors.White);
    });

    public static readonly Picture Ring = new("fruit touch", Box(0, 0, 130, 130), c =>
    {
        // The stroke reaches 56 + 5 = 61, inside the box's half width of 65.
        using var ring = Circle(0, 0, 56);
        Line(c, ring, SKColors.White.A(.8f), 10);
    }) { Margin = 4 };

    /// <summary>A tomato drops into the full jar.</summary>
    public static void Card(SKCanvas c)
    {
        // Painted from back to front: far rim, fruits, glass, near rim. The look is fixed to
        // Candy, so the card doesn't follow the chosen theme.
        Doodle.Floor(c, Pal.Guava, 70);
        using var jar = Svg("M-86 -40 L86 -40 L86 56 Q86 90 52 90 L-52 90 Q-86 90 -86 56 Z");
        Shadow(c, jar, 8, 14, Pal.Guava.Shadow.A(.4f));
        Fill(c, jar, SKColors.White.A(.6f));
        using (var back = Tube(Build(q => q.AddArc(Box(0, -42, 172, 26), 180, 180)), 9)) Toy(c, back, Rim, 3, 0, false);
        foreach (var (kind, x, y, r, mood, turn) in new[]
        {
            (FruitType.Pineapple, -36f, 36f, 46f, Mood.Happy, -8f), (FruitType.Orange, 60, -4, 22, Mood.Wow, 10), (FruitType.Blueberry, 18, -6, 18, Mood.Happy, -10),
            (FruitType.Apple, 45, 48, 37, Mood.Joy, 8), (FruitType.Tomato, -2, -64, 29, Mood.Joy, -8),
        }) ObjectDataSO.Draw(c, Theme.Candy, kind, x, y, r, mood, turn);
        Glass(c, jar, 7);
        using var near = Tube(Build(q => q.AddArc(Box(0, -42, 172, 26), 0, 180)), 11);
        Toy(c, near, Rim, 5, 0, false);
    }
}
