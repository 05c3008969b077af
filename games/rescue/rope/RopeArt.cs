using static System.FormattableString;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.Rope;

/// <summary>Chains, stands and tools of the arena, each with an outline of its own. Sizes are in stage units.</summary>
static class RopeArt
{
    const float U = RopeField.Unit;
    static readonly Hue stone = Pal.Ink with { Name = "Arena", Light = Pal.Blueberry.Light, Body = Pal.Mix(Pal.Ink.Light, Pal.Blueberry.Body, .35f), Lip = Pal.Mix(Pal.Ink.Body, Pal.Blueberry.Lip, .4f) };
    static readonly Hue dark = Pal.Ink with { Name = "Iron", Light = Pal.Ink.Light, Body = Pal.Mix(Pal.Ink.Body, Pal.Ink.Light, .35f) };

    // ------------------------------------------------------------------ chains

    static Picture Link(bool flat) => new($"rope link {flat}", Box(0, 0, 44, 58), c => Link(c, 0, 0, 0, flat)) { Margin = 4 };
    public static readonly Picture FlatLink = Link(true), StandingLink = Link(false);

    static void Link(SKCanvas c, float x, float y, float turn, bool flat)
    {
        using var l = flat ? Tube(Oval(0, 0, 12, 19), 11) : Tube(Svg("M0 -15 V15"), 14);
        using var p = Moved(Turned(l, turn, 0, 0), x, y);
        Line(c, p, Pal.Ink.Shadow, 7);
        Toy(c, p, Pal.Steel, 3, 0, false);
    }

    /// <summary>The eye in the beam; a travelling one sits on a small wheel.</summary>
    public static Picture Ring(bool moves) => new($"rope ring {moves}", Box(0, 0, 90, 90), c =>
    {
        if (moves) { using var wheel = Circle(0, -14, 30); Line(c, wheel, Pal.Ink.Shadow, 6); Toy(c, wheel, Pal.Tangerine, 6, 0, false); }
        using var eye = Tube(Circle(0, 0, 20), 13);
        Line(c, eye, Pal.Ink.Shadow, 6);
        Toy(c, eye, Pal.Steel, 4, 0, false);
    });

    public static readonly Picture Tick = new("rope tick", Box(0, 0, 44, 14), c => { using var t = Svg("M-15 0 H15"); Line(c, t, Pal.Honey.Light, 9); }) { Margin = 4 };
    public static readonly Picture Smoke = new("rope smoke", Box(0, 0, 70, 70), c => { using var p = Circle(0, 0, 26); Fill(c, p, Pal.Ink.Body.A(.5f), 9); });

    // ------------------------------------------------------------------ what one can stand on

    /// <summary>Where Lagoon shines one can stand. 0,0 is the middle of its upper edge.</summary>
    public static Picture Stand(float width) => new(Invariant($"rope stand {width:0.##}"), new(-width * U / 2, -2, width * U / 2, 170), c =>
    {
        float left = -width * U / 2, right = -left;
        using var p = Round(new(left, 0, right, 120), MathF.Min(40, width * U / 3));
        Toy(c, p, stone, 34);
        using var top = Round(new(left + 8, 0, right - 8, 30), 15);
        Toy(c, top, Pal.Lagoon, 6, 0, false);
        int lamps = Math.Max(1, (int)((right - left - 70) / 86));
        for (int i = 0; i < lamps; i++)
        {
            float x = (i - (lamps - 1) / 2f) * 86;
            using var glow = Circle(x, 78, 17);
            Fill(c, glow, Pal.Honey.Body.A(.5f), 20);
            using var bulb = Circle(x, 78, 14);
            Toy(c, bulb, Pal.Honey, 4, 0, false);
        }
    });

    /// <summary>A plank shows where it leads; a ferry runs on wheels.</summary>
    public static Picture Plank(float width, int way) => new(Invariant($"rope plank {width:0.##} {way}"), new(-width * U / 2, -4, width * U / 2, 110), c =>
    {
        float half = width * U / 2;
        if (way == 0) foreach (int k in new[] { -1, 1 }) { using var wheel = Circle(k * half * .6f, 60, 22); Line(c, wheel, Pal.Ink.Shadow, 6); Toy(c, wheel, Pal.Tangerine, 5, 0, false); }
        using var p = Round(new(-half, 0, half, 46), 20);
        Wood(c, p, 12, 12);
        if (way == 0) { using var top = Round(new(-half + 8, 0, half - 8, 16), 8); Toy(c, top, Pal.Lagoon, 3, 0, false); return; }
        for (int i = -1; i <= 1; i++)
        {
            float x = i * 46;
            using var arrow = Svg(Invariant($"M{x - way * 9} 12 L{x + way * 9} 25 L{x - way * 9} 38"));
            Line(c, arrow, Pal.Honey.Light, 9);
        }
    });

    public static readonly Picture Spring = new("rope spring", new(-80, -6, 80, 100), c =>
    {
        using var coil = Svg("M-34 92 L34 78 L-34 62 L34 46 L-34 30");
        Line(c, coil, Pal.Ink.Shadow, 20);
        Line(c, coil, Pal.Steel.Body, 12);
        using var foot = Block(0, 90, 120, 18, 9);
        Toy(c, foot, dark, 5, 0, false);
        using var pad = Block(0, 14, 146, 30, 15);
        Toy(c, pad, Pal.Guava, 8, 0, false);
    });

    public static readonly Picture Hook = new("rope hook", new(-90, -6, 90, 90), c =>
    {
        using var foot = Block(0, 40, 150, 60, 24);
        Toy(c, foot, dark, 12);
        using var top = Block(0, 14, 166, 28, 14);
        Toy(c, top, Pal.Grape, 7, 0, false);
        foreach (int k in new[] { -1, 0, 1 }) Link(c, k * 44, 52, 90, true);
    });

    // ------------------------------------------------------------------ what hurts

    public static readonly Picture Saw = new("rope saw", Box(0, 0, 250, 250), c =>
    {
        const float r = 104;
        using var teeth = Build(b =>
        {
            for (int i = 0; i < 14; i++)
            {
                float a = i * 360f / 14;
                var (p, q, s) = (At(0, 0, r * .78f, a), At(0, 0, r * 1.06f, a + 16), At(0, 0, r * .78f, a + 25.7f));
                if (i == 0) b.MoveTo(p.X, p.Y); else b.LineTo(p.X, p.Y);
                b.LineTo(q.X, q.Y);
                b.LineTo(s.X, s.Y);
            }
            b.Close();
        });
        Line(c, teeth, Pal.Ink.Shadow, 9);
        Toy(c, teeth, Pal.Steel, 7, 0, false);
        using var disc = Circle(0, 0, r * .6f);
        Brushed(c, disc, 0, 0);
        using var hub = Circle(0, 0, r * .24f);
        Toy(c, hub, Pal.Cherry, 5, 0, false);
    });

    public static readonly Picture SawWind = new("rope saw wind", Box(0, 0, 290, 290), c =>
    {
        foreach (int k in new[] { 200, 20 }) { using var a = Build(b => b.AddArc(Box(0, 0, 260, 260), k, 50)); Line(c, a, SKColors.White.A(.55f), 9); }
    });

    public static Picture Spikes(float width) => new(Invariant($"rope spikes {width:0.##}"), new(-width * U / 2 - 4, -90, width * U / 2 + 4, 30), c =>
    {
        int n = Math.Max(2, (int)(width * U / 46));
        float step = width * U / n;
        for (int i = 0; i < n; i++)
        {
            float x = -width * U / 2 + (i + .5f) * step;
            using var spike = Poly(5, (x - step * .46f, 0), (x + step * .46f, 0), (x, -78));
            Line(c, spike, Pal.Ink.Shadow, 6);
            Toy(c, spike, Pal.Steel, 4, 0, false);
        }
        using var foot = Block(0, 6, width * U, 26, 12);
        Toy(c, foot, Pal.Cherry, 7, 0, false);
    });

    public static Picture Ball(Mood mood) => new($"rope ball {mood}", Box(0, 0, 230, 230), c =>
    {
        c.Scale(.92f);
        for (int i = 0; i < 10; i++) { using var spike = Turned(Poly(5, (-17, -62), (17, -62), (0, -108)), i * 36 + 18, 0, 0); Toy(c, spike, Pal.Steel, 4, 0, false); }
        Kit.Ball(c, 0, 0, 74, Pal.Grape, false);
        Face(c, 0, 8, 62, mood);
        using var eye = Tube(Circle(0, -82, 14), 10);
        Toy(c, eye, Pal.Steel, 4, 0, false);
    });

    public static readonly Picture Bomb = new("rope bomb", Box(0, -10, 190, 230), c =>
    {
        Kit.Ball(c, 0, 8, 78, Pal.Ink, false);
        using var cap = Block(0, -72, 46, 28, 9);
        Toy(c, cap, Pal.Steel, 5, 0, false);
        using var star = StarPath(0, 14, 34);
        Toy(c, star, Pal.Tangerine, 5, 0, false);
        using var eye = Tube(Circle(0, -94, 12), 9);
        Toy(c, eye, Pal.Steel, 4, 0, false);
    });

    public static readonly Picture Bullet = new("rope bullet", Box(0, 0, 100, 100), c => { using var rim = Circle(0, 0, 44); Line(c, rim, Pal.Tangerine.Light.A(.8f), 6); Kit.Ball(c, 0, 0, 42, Pal.Ink, false); });

    public static Picture Cannon(int way) => new($"rope cannon {way}", Box(0, 0, 260, 190), c =>
    {
        c.Scale(way, 1);
        using var barrel = Svg("M-70 -44 L70 -34 L70 34 L-70 44 Q-112 0 -70 -44 Z");
        Toy(c, barrel, Pal.Tangerine, 10);
        using var mouth = Block(78, 0, 34, 92, 14);
        Toy(c, mouth, Pal.Honey, 8, 0, false);
        using var wheel = Circle(-24, 50, 36);
        Line(c, wheel, Pal.Ink.Shadow, 6);
        Toy(c, wheel, Pal.Wood, 7, 0, false);
        using var hub = Circle(-24, 50, 12);
        Toy(c, hub, Pal.Steel, 3, 0, false);
    });

    /// <summary>A dotted beam of light shows where it looks.</summary>
    public static Picture Beam(float length) => new(Invariant($"rope beam {length:0.##}"), Box(0, 0, length * U, 20), c =>
    {
        for (float x = -length * U / 2 + 12; x < length * U / 2; x += 34) { using var dot = Block(x, 0, 18, 8, 4); Fill(c, dot, Pal.Cherry.Light.A(.75f)); }
    }) { Margin = 4 };

    // ------------------------------------------------------------------ tools

    public static readonly Picture Balloon = new("rope balloon", new(-100, -130, 100, 130), c =>
    {
        using var knot = Poly(4, (0, 84), (-16, 106), (16, 106));
        Toy(c, knot, Pal.Sky, 4, 0, false);
        using var skin = Svg("M0 90 C-50 70 -88 20 -88 -28 A88 88 0 0 1 88 -28 C88 20 50 70 0 90 Z");
        Toy(c, skin, Pal.Sky, 9, 0, false);
        using var shine = Turned(Oval(-40, -56, 17, 26), 30, -40, -56);
        Fill(c, shine, SKColors.White.A(.75f));
        Face(c, 0, -6, 54, Mood.Happy);
    });

    public static readonly Picture Lever = new("rope lever", Box(0, 0, 110, 230), c =>
    {
        using var arm = Tube(Svg("M0 84 V-60"), 20);
        Line(c, arm, Pal.Ink.Shadow, 6);
        Toy(c, arm, Pal.Steel, 5, 0, false);
        Kit.Ball(c, 0, -76, 32, Pal.Cherry, false);
    });
    public static readonly Picture LeverFoot = new("rope lever foot", Box(0, 0, 150, 80), c => { using var p = Block(0, 0, 120, 54, 24); Toy(c, p, dark, 10); });

    public static readonly Picture Cage = new("rope cage", new(-150, -390, 150, 20), c =>
    {
        using var hoop = Tube(Svg("M-118 -250 A118 110 0 0 1 118 -250"), 18);
        Toy(c, hoop, Pal.Honey, 6, 0, false);
        for (int i = -2; i <= 2; i++) { using var bar = Tube(Svg(Invariant($"M{i * 56} 0 V{-350 + i * i * 24}")), 15); Line(c, bar, Pal.Ink.Shadow, 4); Toy(c, bar, Pal.Honey, 4, 0, false); }
        foreach (float y in new[] { -250f, -8 }) { using var ring = Block(0, y, 262, 24, 12); Toy(c, ring, Pal.Honey, 6, 0, false); }
    });

    public static readonly Picture Bonds = new("rope bonds", new(-80, -200, 80, -40), c =>
    {
        for (int i = 0; i < 3; i++)
        {
            float y = -146 + i * 27;
            using var turn = Tube(Svg(Invariant($"M-50 {y} Q0 {y + 24} 50 {y}")), 15);
            Line(c, turn, Pal.Wood.Shadow, 5);
            Toy(c, turn, Pal.Wood, 4, 0, false);
        }
    });

    /// <summary>A loop that waits for whoever flies through it.</summary>
    public static readonly Picture Snare = new("rope snare", Box(0, 0, 180, 180), c =>
    {
        using var glow = Circle(0, 0, 64);
        Line(c, glow, Pal.Honey.Light.A(.45f), 34);
        for (int i = 0; i < 14; i++) { var (x, y) = At(0, 0, 62, i * 360f / 14); Link(c, x, y, i * 360f / 14, i % 2 == 0); }
    });

    public static readonly Picture Station = new("rope station", new(-140, -70, 140, 60), c =>
    {
        using var foot = Block(0, 16, 240, 50, 24);
        Toy(c, foot, dark, 12);
        using var plate = Block(0, -10, 200, 26, 13);
        Toy(c, plate, Pal.Honey, 7, 0, false);
        using var bolt = Poly(3, (10, -66), (-22, -24), (-2, -24), (-10, 10), (24, -34), (4, -34));
        Line(c, bolt, Pal.Ink.Shadow, 8);
        Toy(c, bolt, Pal.Honey, 4, 0, false);
    });

    public static Picture Eye(float w, float h) => new(Invariant($"rope eye {w:0.##} {h:0.##}"), Box(0, 0, w * U, h * U), c =>
    {
        using var field = Block(0, 0, w * U - 8, h * U - 8, 40);
        Fill(c, field, Pal.Cherry.Body.A(.16f));
        Line(c, field, Pal.Cherry.Light.A(.5f), 6);
    });

    public static readonly Picture Trap = new("rope trap", Box(0, 0, 170, 170), c =>
    {
        using var box = Block(0, 0, 130, 130, 34);
        Toy(c, box, dark, 13);
        using var slit = Block(0, 0, 92, 22, 11);
        Well(c, slit, Pal.Ink.Shadow, 5);
        foreach (int k in new[] { -1, 1 }) { using var eye = Circle(k * 30, -36, 9); Fill(c, eye, Pal.Cherry.Light); }
    });

    public static Picture Barrier(float height) => new(Invariant($"rope barrier {height:0.##}"), Box(0, 0, 70, height * U), c =>
    {
        int n = Math.Max(2, (int)(height * U / 62));
        float step = height * U / n;
        for (int i = 0; i < n; i++) { using var slat = Block(0, -height * U / 2 + (i + .5f) * step, 62, step - 4, 14); Toy(c, slat, i % 2 == 0 ? Pal.Honey : Pal.Ink, 7, 0, false); }
    });

    public static readonly Picture RedEdge = new("rope red edge", new(0, 0, 1080, 1920), c =>
    {
        using var edge = Round(new(40, 190, 1040, 1676), 60);
        c.ClipPath(edge, SKClipOperation.Intersect, true);
        Line(c, edge, Pal.Cherry.Body, 110);
    }) { Shrink = 4 };

    // ------------------------------------------------------------------ door, arena, card

    /// <summary>0,0 is the middle of its sill. Open it shows only warm light.</summary>
    public static Picture Door(int skin, bool open) => new($"rope door {skin} {open}", new(-190, -390, 150, 30), c =>
    {
        if (!open) { PottyArt.Door(c, 0, 0, 370, Pal.Fern, RopeSkins.Heroes[skin]); return; }
        c.Scale(370 / 300f);
        static SKPath Arch(float w, float top) => Svg(Invariant($"M{-w} 0 L{-w} {top + w} A{w} {w} 0 0 1 {w} {top + w} L{w} 0 Z"));
        using (var frame = Arch(104, -300)) Toy(c, frame, Pal.Cream, 9);
        using (var hole = Arch(84, -280))
        {
            Well(c, hole, Pal.Mix(Pal.Honey.Body, Pal.Tangerine.Body, .4f), 9);
            c.Save();
            c.ClipPath(hole, SKClipOperation.Intersect, true);
            using var glow = Circle(0, -90, 96);
            Fill(c, glow, SKColors.White.A(.85f), 60);
            c.Restore();
        }
        using var leaf = Svg("M-84 0 L-84 -192 Q-88 -226 -112 -250 Q-136 -262 -142 -240 L-142 16 Z");
        Toy(c, leaf, Pal.Fern, 5);
        using var knob = Circle(-127, -104, 9);
        Toy(c, knob, Pal.Honey, 3);
    });

    public static readonly Hue Frame = Pal.Ink with { Name = "Arena frame", Body = Pal.Mix(Pal.Ink.Light, Pal.Blueberry.Body, .3f), Light = Pal.Blueberry.Light };

    /// <summary>Night, lamps and the beam, on the stage.</summary>
    public static void Night(SKCanvas c)
    {
        using (var night = Build(b => b.AddRect(new(40, 190, 1040, 1680)))) Grade(c, night, Pal.Mix(Pal.Ink.Body, Pal.Blueberry.Lip, .4f), Pal.Mix(Pal.Blueberry.Lip, Pal.Grape.Lip, .4f), Pal.Mix(Pal.Grape.Lip, Pal.Cherry.Lip, .45f));
        foreach (var (x, to) in new[] { (120f, 520f), (960f, 600f) })
        {
            using var cone = Svg(Invariant($"M{x - 30} 200 H{x + 30} L{to + 240} 1200 H{to - 240} Z"));
            Fill(c, cone, SKColors.White.A(.1f), 40);
        }
        using (var heat = Build(b => b.AddRect(new(40, 1360, 1040, 1700)))) Fill(c, heat, Pal.Cherry.Body.A(.42f), 160);
        using var beam = Round(new(20, 196, 1060, 290), 20);
        Wood(c, beam, 16, 22);
    }

    /// <summary>One of three waves of lava, wide enough to sway; 0,0 is the middle of the stage's lower part.</summary>
    public static Picture Wave(int number) => new($"rope wave {number}", new(-680, -50, 680, 260), c =>
    {
        var hue = new[] { Pal.Cherry, Pal.Tangerine, Pal.Honey }[number];
        float step = new[] { 120f, 140, 160 }[number], high = new[] { 40f, 40, 30 }[number];
        using var wave = Build(b =>
        {
            b.MoveTo(-680, 0);
            for (float x = -680, s = -1; x < 680; x += step, s = -s) b.QuadTo(x + step / 2, s * high, x + step, 0);
            b.LineTo(900, 300);
            b.LineTo(-680, 300);
            b.Close();
        });
        Toy(c, wave, hue, 0, 0, false);
        for (int i = 0; i < 4; i++) Kit.Ball(c, -420 + i * 260 + number * 70, 34 + i * 29 % 30, 13 + i * 5 % 9, Pal.Honey, false);
    });

    /// <summary>For the hub: he hangs in his chains, glad.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, 0, .56f, () =>
    {
        foreach (int k in new[] { -1, 1 }) for (int pass = 0; pass < 2; pass++) for (int i = pass; i < 9; i += 2) Link(c, k * 104, -300 + i * 29, 0, i % 2 == 0);
        Cast.Draw(c, 0, 230, 330, Cast.Hero, Pose.Hang(), Feel.Joy, ground: false);
        using var halo = Svg("M-250 60 Q0 -40 250 -120 Q10 -8 -250 60 Z");
        Fill(c, halo, Pal.Sky.Light.A(.6f), 16);
        using var blade = Svg("M-240 56 Q0 -30 240 -116 Q8 -14 -240 56 Z");
        Fill(c, blade, SKColors.White);
    });
}
