/*
 * Paints all of this game's artwork as vectors, in pixels with y down: sky, acid, islands, spikes,
 * bees, friends and the hub's card. Pictures that never vary are kept in static fields; those that
 * depend on size or mood are made on request, and their name carries the values that shape them.
 * Decoration comes from Random with a fixed or size-bound seed, so a repaint looks the same, but
 * one call more or less shifts all that follow. Friends in play and heads in the shop share Draw,
 * which layers body, lids and features in that order.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Drawing.Shield;

/// <summary>A purple evening, islands over acid, round friends and a swarm of bees.</summary>
static class ShieldArt
{
    const float U = ShieldField.Unit;

    static readonly Hue[] skies = [Pal.Grape, Pal.Sky, Pal.Guava, Pal.Lagoon];
    public static Hue SkyOf(int level) => Scenery.At(level, skies, 7);

    public static void Sky(SKCanvas c, Hue hue, IReadOnlyList<ShieldFriend> friends)
    {
        // The sheet runs from 300 to 1700, a little past the frame's opening, whose edges lie at
        // 960 - 5.6 * 108 = 355 and 960 + 6.46 * 108 = 1658.
        using (var all = Build(b => b.AddRect(new(0, 300, 1080, 1700)))) Grade(c, all, Pal.Mix(hue.Light, hue.Body, .42f), Pal.Mix(hue.Light, SKColors.White, .5f));
        Far(c, hue);
        Doodle.Haze(c, 240, 640, 300, .35f);
        Doodle.Haze(c, 860, 900, 320, .35f);
        foreach (var f in friends) { using var halo = Circle(ShieldField.StageX(f.X), ShieldField.StageY(f.Y), 200 + f.R * U); Fill(c, halo, SKColors.White.A(.5f), 160); }
    }

    /// <summary>A low sun, hills in two rows and an island that floats far away: pale, so that nothing of it looks solid.</summary>
    static void Far(SKCanvas c, Hue hue)
    {
        using (SKPath glow = Circle(850, 1300, 300), sun = Circle(850, 1300, 170)) { Fill(c, glow, SKColors.White.A(.2f), 60); Fill(c, sun, SKColors.White.A(.34f)); }
        using (var back = Svg("M0 1400 Q150 1210 330 1330 T640 1290 T900 1340 T1100 1250 V1700 H0 Z")) Fill(c, back, Pal.Mix(hue.Light, hue.Body, .35f).A(.5f));
        using (var front = Svg("M0 1480 Q220 1330 430 1450 T820 1430 T1100 1460 V1700 H0 Z")) Fill(c, front, Pal.Mix(hue.Light, hue.Body, .6f).A(.5f));
        foreach (var (x, y, s) in new[] { (70f, 1452f, 1f), (128f, 1436f, .7f), (948f, 1452f, 1.1f), (1010f, 1462f, .75f) })
        {
            using SKPath trunk = Block(x, y - 16 * s, 12 * s, 50 * s, 5), crown = Oval(x, y - 66 * s, 34 * s, 48 * s);
            Fill(c, trunk, hue.Lip.A(.3f));
            Fill(c, crown, hue.Lip.A(.24f));
        }
        using (var isle = Svg("M92 806 Q170 770 260 800 Q282 812 256 824 Q216 838 190 890 Q176 914 160 884 Q136 838 98 828 Q74 818 92 806 Z")) Fill(c, isle, hue.Lip.A(.17f));
        using (var green = Svg("M88 810 Q170 766 264 804 Q270 822 240 822 Q210 812 180 824 Q140 812 104 826 Q80 824 88 810 Z")) Fill(c, green, SKColors.White.A(.34f));
        using (var tree = Circle(200, 752, 30)) Fill(c, tree, SKColors.White.A(.3f));
        using (var stem = Block(200, 784, 9, 34, 4)) Fill(c, stem, SKColors.White.A(.3f));
    }

    /// <summary>From side to side; 0,0 is the middle of its surface.</summary>
    public static readonly Picture Acid = new("acid", new(-540, -90, 540, 240), c =>
    {
        using var pool = Svg("M-540 8 Q-400 -10 -270 6 T0 4 T270 6 T540 4 V240 H-540 Z");
        Grade(c, pool, Pal.Pear.Light, Pal.Pear.Body, Pal.Pear.Lip);
        Bevel(c, pool, 8, SKColors.White.A(.8f), SKColors.Transparent);
        var random = new Random(3);
        for (int i = 0; i < 22; i++)
        {
            // Every fourth bubble, from i = 0 on, floats above the surface; the others lie 26 to
            // 135 deep. The highest can reach -14 - 49 - 24 = -87, just inside the picture's upper
            // bound of -90, so larger ones would need more room there.
            float r = 8 + random.Next(17), x = -510 + i * 48 + random.Next(20), y = i % 4 == 0 ? -14 - random.Next(50) : 26 + random.Next(110);
            using var b = Circle(x, y, r);
            Fill(c, b, Pal.Pear.Light.A(.75f));
            Line(c, b, SKColors.White.A(.85f), 4);
        }
    });

    public static readonly Picture Bubble = new("acid bubble", Box(0, 0, 70, 70), c => { using var b = Circle(0, 0, 30); Fill(c, b, Pal.Pear.Light); Line(c, b, SKColors.White, 5); });

    /// <summary>A lump of earth with stones in it, under a turf that hangs over; 0,0 is the middle of its upper edge.</summary>
    public static Picture Earth(float w, float h) => new(Invariant($"earth {w:0} {h:0}"), new(-w / 2 - 16, -8, w / 2 + 16, h + 20), c =>
    {
        float half = w / 2, foot = half - MathF.Min(24, h * .08f);
        // Invariant keeps the decimal points that SVG path text needs; a decimal comma would split
        // a number in two. The upper edge lies at 6, hidden by the turf that begins at 0.
        using var rock = Svg(Invariant($"M{-half} 6 H{half} L{foot} {h - 18} Q{foot} {h} {foot - 18} {h} H{-foot + 18} Q{-foot} {h} {-foot} {h - 18} Z"));
        Toy(c, rock, Pal.Wood, 12);
        c.Save();
        // Without this clip, stones near the sides would stick out of the rock.
        c.ClipPath(rock, SKClipOperation.Intersect, true);
        var random = new Random((int)(w + h));
        // Rows begin at 96, clear of the turf, and stop 26 above the foot: h = 200 gives rows at
        // 96 and 158, and up to h = 122 there are none.
        for (float y = 96; y < h - 26; y += 62)
            for (float x = -half + 50 + random.Next(60); x < half - 40; x += 130 + random.Next(60))
            {
                float s = 40 + random.Next(50);
                using var stone = Block(x, y + random.Next(20), s, s * .56f, s * .26f);
                Well(c, stone, Pal.Mix(Pal.Wood.Body, Pal.Wood.Lip, .5f), 5);
            }
        c.Restore();
        // its lower edge hangs in waves
        float edge = half + 12, deep = MathF.Min(46, h * .62f);
        // An island 324 wide gets round(3.52) = 4 waves over 2 * 174 = 348, each 87 wide; narrow
        // ones still get two.
        int n = Math.Max(2, (int)MathF.Round(w / 92));
        float step = 2 * edge / n;
        using var turf = Build(b =>
        {
            b.MoveTo(-edge + 18, 0);
            b.LineTo(edge - 18, 0);
            b.QuadTo(edge, 0, edge, 20);
            for (int i = 0; i < n; i++)
            {
                // Waves run from right to left. As 37 % 3 is 1, their depths repeat as deep, deep
                // + 6, deep + 12.
                float x = edge - step * i, low = deep + (i * 37 % 3) * 6;
                // The last wave ends at 20 instead of deep * .62, because the left corner's curve
                // starts from there, just as the right corner ended at 20.
                b.CubicTo(x, low + 10, x - step, low + 10, x - step, i == n - 1 ? 20 : deep * .62f);
            }
            b.QuadTo(-edge, 0, -edge + 18, 0);
            b.Close();
        });
        Toy(c, turf, Pal.Fern, 9);
        // daisies and blades
        for (float x = -half + 34 + random.Next(40); x < half - 24; x += 88 + random.Next(70))
        {
            using SKPath blade = Svg(Invariant($"M{x + 30} 15 l5 -9 l5 9 M{x + 42} 17 l4 -7 l4 7")), eye = Circle(x, 19, 4.5f);
            Line(c, blade, Pal.Fern.Light, 4);
            // Five petals stand 72 degrees apart, and each has one chance in nine of not being
            // white. The eye is painted after them and covers their inner ends.
            for (int i = 0; i < 5; i++) { var p = At(x, 19, 8, i * 72); using var petal = Circle(p.X, p.Y, 5.4f); Fill(c, petal, random.Next(9) < 8 ? SKColors.White : Pal.Guava.Light); }
            Fill(c, eye, Pal.Honey.Body);
        }
    });

    public static Picture Stone(float w, float h) => new(Invariant($"rock {w:0} {h:0}"), new(-w / 2, 0, w / 2, h), c =>
    {
        using var p = Block(0, h / 2, w, h, MathF.Min(28, MathF.Min(w, h) * .36f));
        Toy(c, p, Pal.Steel with { Body = Pal.Mix(Pal.Steel.Body, Pal.Grape.Light, .35f), Lip = Pal.Mix(Pal.Steel.Lip, Pal.Grape.Lip, .3f) }, 12);
        // The dent keeps 22 from each side. It isn't painted when the shorter side is 60 or less,
        // where no more than 16 of it would remain.
        using var dent = Block(0, h / 2 + 2, MathF.Max(12, w - 44), MathF.Max(12, h - 44), 12);
        if (MathF.Min(w, h) > 60) Well(c, dent, Pal.Mix(Pal.Steel.Body, Pal.Grape.Body, .35f), 4);
    });

    public static Picture Spikes(float w) => new(Invariant($"spikes {w:0}"), new(-w / 2, -60, w / 2, 10), c =>
    {
        // Whole spikes only, stretched to fill the width: w = 216 gives 4, each 54 wide instead of
        // 46, and a short strip still gets one.
        int n = Math.Max(1, (int)(w / 46));
        for (int i = 0; i < n; i++)
        {
            float x = -w / 2 + (i + .5f) * w / n;
            // The feet go 6 below 0; the scene puts spikes at order 9, behind the things at 10, so
            // the ground hides that part.
            using var p = Poly(5, (x - w / n * .5f, 6), (x, -56), (x + w / n * .5f, 6));
            // against the pale sky steel alone is hardly seen
            Line(c, p, Pal.Ink.Shadow, 6);
            Toy(c, p, Pal.Steel, 5, 0, false);
        }
    });

    // ------------------------------------------------------------------ bees

    public static Picture Bee(Feeling f) => new($"bee {f}", Box(0, -6, 160, 160), c => Doodle.Bee(c, 0, 0, 48, 0, false, f));
    public static readonly Picture Speed = new("bee speed", new(-190, -60, -50, 40), c => Doodle.Speed(c, -70, -8, 180, 110, 56, 3, .85f)) { Margin = 6 };
    public static readonly Picture Bump = new("bump", Box(0, 0, 160, 160), c => Doodle.Bump(c, 0, 0, 62, Pal.Lagoon));
    /// <summary>Somebody peeps in where the swarm will come from.</summary>
    public static readonly Picture Lookout = new("lookout", Box(0, -6, 160, 160), c => Doodle.Bee(c, 0, 0, 48, 14, false, Feeling.Cheeky));

    // ------------------------------------------------------------------ friends

    static readonly Hue[] hues = [Pal.Grape, Pal.Sky, Pal.Fern, Pal.Guava];
    const float R = 100;

    /// <param name="face">Which of the shop's, -1 for the plain one.</param>
    public static Picture Friend(int face, float radius, Feeling f, bool blinks, int x, int y) =>
        new(Invariant($"friend {face} {radius} {f} {blinks} {x} {y}"), Box(0, -10, radius * U * 2.5f, radius * U * 2.6f), c =>
        {
            // Draw works for a head of radius 100, so a friend of radius .7 is scaled by .7 * 108
            // / 100 = .756.
            c.Scale(radius * U / R);
            Draw(c, face, f, blinks, x, y);
        });

    static void Draw(SKCanvas c, int face, Feeling f, bool blinks, float x, float y)
    {
        // The shop's index picks the hue, so hues must keep the order of ShopManager.Faces and be
        // at least as long, or this throws. A new face needs its case in Features too.
        var hue = face < 0 ? Pal.Honey : hues[face];
        // Painted before the body, whose top at -100 then covers the flame's lower end at -92.
        if (face == 3) Flame(c);
        Doodle.Friend(c, 0, 0, R, hue, f, x, y, shadow: false);
        // Over the eyes just painted, but under whatever Features adds.
        if (blinks) Lids(c, hue);
        Features(c, face);
        if (f == Feeling.Scared)
        {
            Doodle.Sweat(c, R * 1.08f, -R * .66f, 16);
            foreach (int d in new[] { -1, 1 }) { using var hand = Oval(d * R * .62f, R * .52f, R * .23f, R * .185f); Toy(c, hand, hue, 6, 0, false); }
        }
        if (f != Feeling.Dizzy) return;
        using var bump = Circle(R * .3f, -R * .97f, R * .19f);
        Toy(c, bump, Pal.Cherry, 6, 0, false);
    }

    static void Lids(SKCanvas c, Hue hue)
    {
        float s = R * .84f;
        foreach (int d in new[] { -1, 1 })
        {
            // With R = 100 the lids sit 33.6 to each side and 3.8 above the middle. They take no
            // account of x and y, so closed eyes stay put wherever the friend looks.
            float ex = d * s * .4f, ey = R * .08f - s * .14f;
            using var lid = Oval(ex, ey, s * .33f, s * .39f);
            Fill(c, lid, Pal.Mix(hue.Body, hue.Light, .12f));
            using var line = Svg(Invariant($"M{ex - s * .22f} {ey} Q{ex} {ey + s * .18f} {ex + s * .22f} {ey}"));
            Line(c, line, Pal.Ink.Lip, s * .1f);
        }
    }

    static void Features(SKCanvas c, int face)
    {
        switch (face)
        {
            case 0: // a plum with its leaf
                Leaf(c, 0, -R * .92f, R * .5f, 28);
                break;
            case 1: // always under his own cloud
                Doodle.Cloud(c, 0, -R * .74f, R * 1.25f, 7);
                foreach (var (x, y) in new[] { (-.5f, -.6f), (.46f, -.62f) }) Doodle.Sweat(c, x * R, y * R, 9);
                break;
            case 2: // a false moustache, and a hat that is too small
                using (var hat = Svg("M-56 -82 H56 Q62 -70 50 -70 H-50 Q-62 -70 -56 -82 Z M-34 -84 V-124 Q-34 -134 -24 -134 H24 Q34 -134 34 -124 V-84 Z")) Toy(c, hat, Pal.Ink, 6, 0, false);
                using (var hair = Svg("M0 26 Q-14 12 -32 22 Q-46 30 -58 20 Q-50 48 -26 44 Q-8 42 0 32 Q8 42 26 44 Q50 48 58 20 Q46 30 32 22 Q14 12 0 26 Z"))
                    Toy(c, hair, Pal.Wood with { Body = Pal.Wood.Lip, Light = Pal.Wood.Body }, 4, 0, false);
                break;
            case 3: // a candle that drips
                using (var wax = Svg("M-72 -68 Q0 -122 72 -68 Q74 -40 62 -40 Q52 -40 50 -58 Q44 -70 36 -60 Q30 -36 20 -48 Q10 -74 -6 -62 Q-18 -44 -28 -60 Q-40 -72 -46 -50 Q-54 -28 -64 -40 Q-74 -50 -72 -68 Z")) Toy(c, wax, Pal.Cream, 5, 0, false);
                break;
        }
    }

    static void Flame(SKCanvas c)
    {
        using var outer = Svg("M0 -168 Q30 -134 22 -112 Q16 -92 0 -92 Q-16 -92 -22 -112 Q-28 -134 0 -168 Z");
        Toy(c, outer, Pal.Tangerine, 4, 0, false);
        using var inner = Svg("M0 -138 Q14 -118 10 -106 Q6 -98 0 -98 Q-6 -98 -10 -106 Q-14 -118 0 -138 Z");
        Fill(c, inner, Pal.Honey.Light);
    }

    /// <summary>A head alone, for buttons and the shop.</summary>
    public static void Head(SKCanvas c, int face, float r)
    {
        c.Save();
        // Cloud, hat and flame rise above the head, so those faces are lowered and shrunk. For
        // face 3 at r = 42 the flame's tip comes to -168 * .42 * .84 + 8.4 = -51 instead of -71.
        // The shift comes before the scale, so it isn't shrunk as well.
        c.Translate(0, face > 0 ? r * .2f : 0);
        c.Scale(r / R * (face > 0 ? .84f : 1));
        Draw(c, face, Feeling.Glad, false, 0, 0);
        c.Restore();
    }

    // ------------------------------------------------------------------ the hub's card

    /// <summary>Bees bump into the drawn roof over a worried friend.</summary>
    public static void Card(SKCanvas c)
    {
        Doodle.Floor(c, Pal.Fern, 80);
        c.Save();
        c.Scale(.42f);
        Doodle.Friend(c, 0, 110, 94, Pal.Honey, Feeling.Scared, .8f, -.8f);
        // S mirrors the first curve's control point, which makes both halves of the roof alike.
        // Tube and Moved each get a copy, so this one path serves for wall and gloss.
        using var roof = Svg("M-166 196 C-200 50 -120 -46 0 -46 S200 50 166 196");
        using (var wall = Tube(new SKPath(roof), 54)) Toy(c, wall, Pal.Lagoon, 13);
        using (var gloss = Moved(new SKPath(roof), -4, -13)) Line(c, gloss, SKColors.White.A(.6f), 9);
        Doodle.Bump(c, 122, -42, 54, Pal.Honey, 10);
        Doodle.Bee(c, 176, -112, 72, 20, true, Feeling.Dizzy);
        Doodle.Speed(c, -250, -170, 208, 90, 60);
        Doodle.Bee(c, -168, -126, 70, 26);
        c.Restore();
    }
}
