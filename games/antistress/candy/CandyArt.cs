using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Candy;

/// <summary>The bars, their slices and the scraper.</summary>
static class CandyArt
{
    /// <summary>A kind of candy: coating, pale candy, and the picture that runs through the whole bar.</summary>
    public record CandyKind(Hue Coat, Hue Core, Func<SKPath> Shape)
    {
        /// <summary>Now and then something else runs through it: a strawberry, a frog.</summary>
        public string? Inside { get; init; }
    }

    public static readonly CandyKind[] Candies =
    [
        new(Pal.Guava, Pal.Cherry, () => HeartPath(0, 7, 53)), new(Pal.Sky, Pal.Honey, () => StarPath(0, 2, 65, .64f, 15)),
        new(Pal.Fern, Pal.Fern, () => Build(b =>
        {
        for (int i = 0; i < 4; i++)
        {
        var p = At(0, 0, 28, 45 + 90 * i);
        b.AddCircle(p.X, p.Y, 30);
        }
        }).Simplify()!),
        new(Pal.Grape, Pal.Grape, () => Ngon(0, 0, 60, 6, 18)), new(Pal.Tangerine, Pal.Tangerine, () => Circle(0, 0, 52)), new(Pal.Lagoon, Pal.Lagoon, () => Block(0, 0, 96, 96, 30)),
    ];

    /// <summary>
    /// Each kind comes in its own coat first, later in those of the others, and every fourth time with something else inside.
    /// The number of such a variety is its kind, so many kinds more for each further coat, and so many coats more for each
    /// picture.
    /// </summary>
    public static CandyKind Of(int variety) => Candies[KindOf(variety)] with
    {
        Coat = Candies[(variety + variety / Candies.Length) % Candies.Length].Coat,
        Inside = IsFilled(variety) ? Catalogue.Tiles[(variety / Plain - 1) % Catalogue.Tiles.Count] : null,
    };
    static readonly int Plain = Candies.Length * Candies.Length;
    const int Every = 4, Onwards = 5;
    public static int KindOf(int variety) => variety % Candies.Length;
    public static bool IsFilled(int variety) => variety >= Plain;
    /// <param name="begun">Each visit begins with another picture.</param>
    public static int VarietyOf(int kind, int times, int begun = 0)
    {
        bool filled = times > 0 && (times + kind) % Every == Every - 1;
        return kind + Candies.Length * (times % Candies.Length) + (filled ? Plain * (1 + (times / Every + Onwards * (kind + begun)) % Catalogue.Tiles.Count) : 0);
    }

    /// <summary>The stripes of the coating, from - to in parts of one repeat; eight repeats go round the bar.</summary>
    public static (float From, float To, Hue Hue)[] CandyStripes(CandyKind k) => [(0, .5f, k.Coat), (.5f, .68f, Pal.Cream), (.68f, .78f, k.Core), (.78f, 1, Pal.Cream)];

    public const float CandyRepeat = 45;

    /// <summary>
    /// The coating at an angle round the bar. Its stripes melt into one another a little: hard edges would show the steps
    /// in which a roll is painted.
    /// </summary>
    public static Hue Coating((float From, float To, Hue Hue)[] stripes, float degrees)
    {
        const float melting = .035f;
        float u = degrees / CandyRepeat % 1;
        int i = 0;
        while (u >= stripes[i].To) i++;
        Hue h = stripes[i].Hue, next = stripes[(i + 1) % stripes.Length].Hue;
        float over = 1 - (stripes[i].To - u) / melting;
        return over <= 0 ? h : new(h.Name, Pal.Mix(h.Light, next.Light, over), Pal.Mix(h.Body, next.Body, over), Pal.Mix(h.Lip, next.Lip, over), h.Shadow);
    }

    /// <summary>Cut face at radius 100: twisted stripes, pale candy, the picture and its face, one window of light.</summary>
    public static void CandyFace(SKCanvas c, CandyKind k, Mood mood, float turn = 0)
    {
        using var all = Circle(0, 0, 100);
        Fill(c, all, Pal.Cream.Body);
        for (int i = 0; i < 8; i++) foreach (var s in CandyStripes(k))
        {
            if (s.Hue.Name == "Cream") continue;
            float a = turn + (i + s.From) * CandyRepeat, w = (s.To - s.From) * CandyRepeat;
            (float, float) P(float r, float t) => At(0, 0, r, a + w * t + (100 - r) * .8f);
            using var b = Poly(.1f, [.. Enumerable.Range(0, 7).Select(q => P(100, q / 6f)), P(88, 1), .. Enumerable.Range(0, 7).Select(q => P(74, 1 - q / 6f)), P(88, 0)]);
            Fill(c, b, s.Hue.Body);
        }
        Bevel(c, all, 5, SKColors.White.A(.9f), k.Coat.Lip.A(.5f));
        using var ring = Circle(0, 0, 81);
        Fill(c, ring, k.Coat.Lip.A(.4f), 5);
        using var pale = Circle(0, 1, 78);
        Grade(c, pale, SKColors.White, Pal.Mix(Pal.Cream.Body, k.Coat.Light, .3f));
        if (k.Inside != null) Catalogue.Draw(c, k.Inside, 0, 0, 58);
        else
        {
            using var pic = k.Shape();
            using (var wide = Tube(pic, 10)) Fill(c, wide, k.Core.Light.A(.75f));
            Grade(c, pic, Pal.Mix(k.Core.Light, k.Core.Body, .6f), k.Core.Body, Pal.Mix(k.Core.Body, k.Core.Lip, .2f));
            Face(c, 0, -1, 48, mood);
        }
        using var rim = Circle(0, 0, 98);
        Line(c, rim, Pal.Mix(k.Coat.Light, SKColors.White, .7f), 4);
        using var gloss = Build(b => b.AddArc(new(-89, -89, 89, 89), 198, 44));
        Line(c, gloss, SKColors.White.A(.85f), 9);
        using var dot = Build(b => b.AddArc(new(-89, -89, 89, 89), 254, 3));
        Line(c, dot, SKColors.White.A(.85f), 9);
    }

    public static void CandySlice(SKCanvas c, CandyKind k, float x, float y, float r, float thick, Mood mood, float flat = 1, float turn = 0, float lean = 0) =>
        Rolls.Slice(c, x, y, r, Pal.Cream, q => CandyFace(q, k, mood, turn), thick, flat, 0, lean, q =>
        // the stripes go on over the side, leaning
        {
            for (int i = -1; i < 9; i++) foreach (var s in CandyStripes(k))
            {
                if (s.Hue.Name == "Cream") continue;
                float a = turn + (i + s.From) * CandyRepeat, e = turn + (i + s.To) * CandyRepeat;
                SKPoint P(float t, float d, float twist)
                {
                    var p = At(0, 0, r, Math.Clamp(t - twist, -2, 182));
                    return new(p.X, p.Y * flat + d);
                }
                if (e < -5 || a > 195) continue;
                using var b = Build(w => w.AddPoly([P(a, -3, 0), P((a + e) / 2, -3, 0), P(e, -3, 0), P(e, thick + 3, 12), P((a + e) / 2, thick + 3, 12), P(a, thick + 3, 12)], true));
                Fill(q, b, s.Hue.Body);
            }
            using var shade = Oval(0, thick + 4, r, r * flat);
            Line(q, shade, k.Coat.Shadow.A(.3f), thick * .5f);
        });

    /// <summary>The scraper; 0,0 = middle of its edge, handle upwards.</summary>
    public static void CandyScraper(SKCanvas c, float x, float y, float turn)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(turn);
        using var blade = Poly(16, (-215, 0), (215, 0), (82, -290), (-82, -290));
        using var neck = Block(0, -304, 156, 70, 22);
        using var grip = Block(0, -440, 136, 250, 60);
        using var a = blade.Op(neck, SKPathOp.Union)!;
        using var b = a.Op(grip, SKPathOp.Union)!;
        Shadow(c, b, 34, 30, Pal.Ink.Shadow.A(.5f));
        Toy(c, blade, Pal.Steel, 10, 0, false);
        c.Save();
        c.ClipPath(blade, SKClipOperation.Intersect, true);
        using (var shine = Poly(4, (-150, 10), (-60, 10), (10, -320), (-40, -320))) Fill(c, shine, SKColors.White.A(.65f));
        using (var shine2 = Poly(4, (-30, 10), (0, 10), (46, -320), (30, -320))) Fill(c, shine2, SKColors.White.A(.55f));
        c.Restore();
        Toy(c, grip, Pal.Tangerine, 13, 0, false);
        Toy(c, neck, Pal.Honey, 10, 0, false);
        using (var g = Block(-42, -450, 14, 170, 7)) Fill(c, g, SKColors.White.A(.5f));
        using var hole = Circle(0, -524, 21);
        Well(c, hole, Pal.Tangerine.Shadow, 6);
        c.Restore();
    }

    /// <summary>The first slice comes off the bar; its picture smiles.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, 0, .3f, () =>
    {
        var k = Candies[0];
        var stripes = CandyStripes(k);
        Rolls.Draw(c, new(-40, -30), new(-380, -330), t => 236 - 40 * t, (t, a) => Coating(stripes, a + t * 110));
        CandySlice(c, k, 34, 36, 250, 84, Mood.Joy, 1, 6, 8);
        Flourish.Crumbs(c, 34, 36, 290, 400, -60, 60, 9, 30, 4, k.Coat, Pal.Cream, k.Core);
    });
}
