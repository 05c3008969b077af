using static System.FormattableString;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Parking;

/// <summary>Cars, bays and gardens from above. Shapes are turned, not the canvas: lips and shadows always fall straight down.</summary>
static class ParkingArt
{
    const float Unit = 108;
    static readonly Hue Road = new("Road", Pal.Steel.Body, Pal.Mix(Pal.Steel.Lip, Pal.Ink.Light, .45f), Pal.Mix(Pal.Ink.Light, Pal.Ink.Body, .4f), Pal.Ink.Lip);
    static readonly Hue Lawn = Pal.Fern with { Light = Pal.Pear.Light, Body = Pal.Mix(Pal.Fern.Body, Pal.Pear.Body, .7f) };
    static readonly Hue[] hues = [Pal.Sky, Pal.Cherry, Pal.Honey, Pal.Fern, Pal.Guava];

    public static Hue HueOf(int car) => hues[car % hues.Length];

    public static Turning Car(int number, float size, bool bumper) =>
        new($"car {number} {size:0.00} {bumper}", Box(0, 0, 270 * size, 270 * size), (c, turn) => { c.Scale(size); Car(c, 0, 0, turn, HueOf(number), bumper); }) ;

    public static void Car(SKCanvas c, float x, float y, float turn, Hue h, bool bumper = false)
    {
        const float big = 1.24f;
        SKPath Set(SKPath p) => Moved(Turned(Scaled(p, big), turn, 0, 0), x, y);
        using (var s = Set(Block(0, 0, 204, 124, 50))) Shadow(c, s, 16, 14, Pal.Ink.Shadow.A(.5f));
        foreach (var (wx, wy) in new[] { (58f, 50f), (-58f, 50f), (58f, -50f), (-58f, -50f) })
        {
            using var wheel = Set(Block(wx, wy, 50, 26, 11));
            Toy(c, wheel, Pal.Ink, 9, 0, false);
        }
        if (bumper)
        {
            using var bar = Set(Block(100, 0, 22, 104, 11));
            Toy(c, bar, Pal.Steel, 10, 0, false);
        }
        using var body = Set(Svg("M-98 -26 Q-98 -52 -70 -53 L52 -53 Q102 -50 102 0 Q102 50 52 53 L-70 53 Q-98 52 -98 26 Z"));
        Toy(c, body, h, 14, 0, false);
        foreach (int k in new[] { -1, 1 })
        {
            using SKPath lamp = Set(Oval(85, k * 30, 10, 13)), red = Set(Block(-91, k * 32, 10, 24, 5)), crease = Set(Svg($"M48 {k * 20} Q70 {k * 18} 82 {k * 10}"));
            Fill(c, lamp, Pal.Honey.Light);
            Line(c, lamp, SKColors.White, 4);
            Fill(c, red, Pal.Cherry.Lip);
            Line(c, crease, h.Lip.A(.45f), 5);
        }
        using var glass = Set(Svg("M-66 -38 Q-76 0 -66 38 L26 40 Q46 36 46 0 Q46 -36 26 -40 Z"));
        Fill(c, glass, Pal.Mix(Pal.Ink.Body, Pal.Sky.Shadow, .4f));
        Bevel(c, glass, 5, Pal.Sky.Light.A(.75f), SKColors.Transparent);
        using var shine = Set(Svg("M32 -22 Q38 -6 36 10"));
        Line(c, shine, SKColors.White.A(.85f), 7);
        c.Save();
        c.Translate(0, -7);
        using var roof = Set(Block(-20, 0, 72, 66, 22));
        Toy(c, roof, h with { Body = Pal.Mix(h.Body, h.Light, .22f) }, 8, 0, false);
        var m = At(x, y, 25, turn + 180);
        Mark(c, h, m.X, m.Y, 25);
        c.Restore();
    }

    /// <summary>Its closed end is the upper one in the upper half, else the lower one.</summary>
    public static Picture Bay(int car, float size, bool up, bool pale) => new($"bay {car} {size:0.00} {up} {pale}", Box(0, 0, 196 * size, 280 * size), c =>
    {
        c.Scale(size);
        var h = HueOf(car);
        using SKPath all = Block(0, 0, 196, 280, 40), floor = Block(0, 0, 168, 252, 28), stop = Block(0, up ? -92 : 92, 112, 22, 11);
        Fill(c, all, SKColors.White.A(pale ? .55f : 1));
        Well(c, floor, pale ? Pal.Mix(h.Light, Road.Body, .55f) : Pal.Mix(h.Body, h.Light, .25f), 10);
        Mark(c, h, 0, up ? 6 : -6, 46);
        Toy(c, stop, Pal.Cream, 6, 0, false);
    });

    public static Picture Glow(float size) => new($"bay glow {size:0.00}", Box(0, 0, 240 * size, 324 * size), c =>
    {
        using var all = Block(0, 0, 200 * size, 284 * size, 42 * size);
        Fill(c, all, SKColors.White.A(.85f), 46);
    });

    public static Picture Pad(int car, float size) => new($"pad {car} {size:0.00}", Box(0, 0, 152 * size, 152 * size), c =>
    {
        c.Scale(size);
        using SKPath pad = Circle(0, 0, 76), disc = Circle(0, 0, 62);
        Fill(c, pad, SKColors.White.A(.5f));
        Well(c, disc, Pal.Mix(HueOf(car).Body, Road.Body, .35f), 8);
    });

    public static Picture Ring(float size) => new($"start ring {size:0.00}", Box(0, 0, 330 * size, 330 * size), c =>
    {
        using var ring = Circle(0, 0, 150 * size);
        Line(c, ring, SKColors.White.A(.9f), 11);
    });

    public static Picture Tip => new("pen tip", Box(0, 0, 100, 100), c =>
    {
        using SKPath halo = Circle(0, 0, 40), disc = Circle(0, 0, 22);
        Fill(c, halo, SKColors.White.A(.6f), 22);
        Fill(c, disc, SKColors.White);
    });

    public static Picture Puff => new("exhaust", Box(0, 0, 56, 56), c =>
    {
        using var puff = Circle(0, 0, 26);
        Toy(c, puff, Pal.Cream with { Body = SKColors.White, Lip = Pal.Steel.Body }, 4, 0, false);
    }) { Margin = 10 };

    public static Picture Smoke => new("smoke", Box(0, 0, 70, 70), c =>
    {
        using var puff = Circle(0, 0, 32);
        Toy(c, puff, Pal.Steel, 5, 0, false);
    }) { Margin = 10 };

    public static Picture Star => new("crash star", Box(0, 0, 360, 360), c =>
    {
        Common.Doodle.Bump(c, 0, 0, 160, Pal.Tangerine, 11);
        Common.Doodle.Bump(c, 0, 0, 104, Pal.Honey);
    });

    public static Picture Cap => new("hub cap", Box(0, 0, 48, 48), c =>
    {
        using SKPath rim = Circle(0, 0, 21), hub = Circle(0, 0, 8);
        Toy(c, rim, Pal.Steel, 5, 0, false);
        Fill(c, hub, Pal.Steel.Lip);
        foreach (int turn in new[] { 0, 72, 144, 216, 288 }) { var p = At(0, 0, 14, turn); using var hole = Circle(p.X, p.Y, 3); Fill(c, hole, Pal.Ink.Body); }
    }) { Margin = 8 };

    public static Picture Cone => new("cone", new(-40, -76, 40, 40), c => Cone_(c, 0, 4));

    static void Cone_(SKCanvas c, float x, float y)
    {
        using SKPath foot = Block(x, y, 74, 60, 18),
            cone = Svg(Invariant($"M{x - 24} {y + 4} L{x - 9} {y - 62} Q{x} {y - 72} {x + 9} {y - 62} L{x + 24} {y + 4} Q{x} {y + 18} {x - 24} {y + 4} Z")),
            band = Svg(Invariant($"M{x - 16} {y - 24} Q{x} {y - 14} {x + 16} {y - 24}"));
        Toy(c, foot, Pal.Tangerine, 8);
        Toy(c, cone, Pal.Tangerine, 3, 0, false);
        Line(c, band, SKColors.White, 13);
    }

    static void Bush(SKCanvas c, float x, float y, float r)
    {
        const int petals = 7;
        var leaf = Pal.Fern with { Light = Pal.Pear.Light, Body = Pal.Mix(Pal.Fern.Body, Pal.Pear.Body, .4f) };
        foreach (var (k, q, up) in new[] { (1f, .44f, 0f), (.62f, .4f, 12f) })
        {
            using var raw = Build(s =>
            {
                for (int i = 0; i < petals; i++) { var p = At(x, y - up, r * k * .62f, i * 360f / petals + up * 2); s.AddCircle(p.X, p.Y, r * q); }
                s.AddCircle(x, y - up, r * k * .7f);
            });
            using var one = raw.Simplify()!;
            Shadow(c, one, 10, 12, Pal.Fern.Shadow.A(.5f));
            Toy(c, one, leaf, 9, 0, false);
        }
        foreach (int i in new[] { 20, 140, 255 }) { var p = At(x, y - 12, r * .46f, i); Ball(c, p.X, p.Y, MathF.Min(13, r * .17f), Pal.Cherry, false); }
    }

    /// <summary>The ground with all that stands on it for good, in stage units.</summary>
    public static void Ground(SKCanvas c, ParkingLevel level)
    {
        using (var road = Build(b => b.AddRect(new(40, 190, 1040, 1676)))) Grade(c, road, Pal.Mix(Road.Body, Road.Light, .12f), Road.Body, Pal.Mix(Road.Body, Road.Lip, .3f));
        foreach (int y in new[] { 566, 1320 })
            for (int x = 86; x < 1000; x += 92) { using var dash = Block(x + 22, y, 50, 14, 7); Fill(c, dash, SKColors.White.A(.38f)); }
        foreach (var w in level.Walls) Wall(c, w);
    }

    static void Wall(SKCanvas c, ParkingWall w)
    {
        SKPoint a = new(540 + w.A.X * Unit, 960 - w.A.Y * Unit), b = new(540 + w.B.X * Unit, 960 - w.B.Y * Unit);
        float r = w.R * Unit, length = SKPoint.Distance(a, b);
        SKPath Round(float radius) => length < 1 ? Circle(a.X, a.Y, radius) : Tube(Build(p => { p.MoveTo(a); p.LineTo(b); }), radius * 2);
        using SKPath kerb = Round(r), inner = Round(r - 15);
        Toy(c, kerb, Pal.Cream, 12);
        if (length < 1) Well(c, inner, Pal.Wood.Lip, 7); else Toy(c, inner, Lawn, 0, 0, false);
        if (length < 1) { Bush(c, a.X, a.Y, r - 14); return; }
        float bush = MathF.Min(r - 8, 76), step = bush * 1.75f;
        // lawns at the side have most of their green outside the frame
        float shift = MathF.Abs(w.A.X) > 4.5f ? -MathF.Sign(w.A.X) * r * .52f : 0;
        int count = Math.Max(1, (int)(length / step) + 1);
        for (int i = 0; i < count; i++)
        {
            float t = count == 1 ? .5f : i / (count - 1f);
            Bush(c, a.X + (b.X - a.X) * t + shift, a.Y + (b.Y - a.Y) * t, shift != 0 ? bush * .85f : bush);
        }
    }

    public static void Card(SKCanvas c)
    {
        using (var way = Svg("M-70 84 C-70 10 50 40 52 -40")) { using var t = Tube(way, 20); Toy(c, t, Pal.Cherry, 5); }
        c.Save();
        c.Translate(52, -46);
        c.Scale(.46f);
        Bay(1, 1, true, false).Paint(c);
        c.Restore();
        c.Save();
        c.Translate(-50, 38);
        c.Scale(.62f);
        Car(c, 0, 0, -62, Pal.Cherry);
        c.Restore();
    }
}
