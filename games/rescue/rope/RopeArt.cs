/*
 * Draws the arena's pictures as vector shapes: chain links, rings, things to stand on, lights, the
 * door, lava and the hub card. Each picture is a name, a box in its own coordinates and a callback
 * that paints into it, with y growing downwards. Pictures without variants are static fields,
 * while the others come from methods that put their arguments into the picture's name. Widths of
 * stands and planks arrive in world units and are multiplied by U. Within a callback the order of
 * calls is the order of layers, so later shapes cover earlier ones.
 */
using static System.FormattableString;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.Rope;

/// <summary>Chains, stands and scenery of the arena; its tools are in the other half. Sizes are in stage units.</summary>
static partial class RopeArt
{
    const float U = RopeField.Unit;
    static readonly Hue stone = Pal.Ink with { Name = "Arena", Light = Pal.Blueberry.Light, Body = Pal.Mix(Pal.Ink.Light, Pal.Blueberry.Body, .35f),
        Lip = Pal.Mix(Pal.Ink.Body, Pal.Blueberry.Lip, .4f) };
    static readonly Hue dark = Pal.Ink with { Name = "Iron", Light = Pal.Ink.Light, Body = Pal.Mix(Pal.Ink.Body, Pal.Ink.Light, .35f) };

    // ------------------------------------------------------------------ chains

    static Picture Link(bool flat) => new($"rope link {flat}", Box(0, 0, 44, 58), c => Link(c, 0, 0, 0, flat)) { Margin = 4 };
    /// <summary>
    /// Two views of one link. Laid alternately along a line they read as a chain, as Card does with
    /// its even and odd links.
    /// </summary>
    public static readonly Picture FlatLink = Link(true), StandingLink = Link(false);

    /// <summary>
    /// Turns the link about its own middle first and moves it afterwards; the other way round x and
    /// y would be turned as well. The wide shadow line goes down first and stays visible as an
    /// outline around the steel.
    /// </summary>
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
        // The wheel is painted before the eye, so the eye appears to be fixed in front of it.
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
        // Half the width on either side of the middle: a stand one world unit wide reaches from
        // -108 to 108.
        float left = -width * U / 2, right = -left;
        // The corner radius is 40, but at most a third of the stand's width, so that narrow stands
        // keep a straight piece between their corners. The limit takes hold below a width of about
        // .56.
        using var p = Round(new(left, 0, right, 120), MathF.Min(40, width * U / 3));
        Toy(c, p, stone, 34);
        using var top = Round(new(left + 8, 0, right - 8, 30), 15);
        Toy(c, top, Pal.Lagoon, 6, 0, false);
        // One lamp for each 86 units left after 70 are taken off for the margins, and at least
        // one. Width 2 gives (432 - 70) / 86 = 4 lamps; width .5 gives 0, raised to 1.
        int lamps = Math.Max(1, (int)((right - left - 70) / 86));
        for (int i = 0; i < lamps; i++)
        {
            // Centres the row: four lamps stand at -129, -43, 43 and 129, a single one at 0.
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
        // Way 0 is the ferry. Its wheels come before the wood, which hides their upper rims.
        if (way == 0) foreach (int k in new[] { -1, 1 }) { using var wheel = Circle(k * half * .6f, 60, 22); Line(c, wheel, Pal.Ink.Shadow, 6); Toy(c, wheel, Pal.Tangerine, 5, 0, false); }
        using var p = Round(new(-half, 0, half, 46), 20);
        Wood(c, p, 12, 12);
        // Only the ferry gets the Lagoon strip, and it leaves here because it has no direction for
        // arrows to show.
        if (way == 0) { using var top = Round(new(-half + 8, 0, half - 8, 16), 8); Toy(c, top, Pal.Lagoon, 3, 0, false); return; }
        for (int i = -1; i <= 1; i++)
        {
            float x = i * 46;
            // The sign of way turns the arrow: with 1 its tip lies 9 to the right of x, with -1 9
            // to the left. Invariant keeps the path readable for the SVG parser whatever the
            // system's number format is.
            using var arrow = Svg(Invariant($"M{x - way * 9} 12 L{x + way * 9} 25 L{x - way * 9} 38"));
            Line(c, arrow, Pal.Honey.Light, 9);
        }
    });

    public static readonly Picture Spring = new("rope spring", new(-80, -6, 80, 100), c =>
    {
        // The coil comes first so that foot and pad cover its loose ends.
        using var coil = Svg("M-34 92 L34 78 L-34 62 L34 46 L-34 30");
        Line(c, coil, Pal.Ink.Shadow, 20);
        Line(c, coil, Pal.Steel.Body, 12);
        using var foot = Block(0, 90, 120, 18, 9);
        Toy(c, foot, dark, 5, 0, false);
        using var pad = Block(0, 14, 146, 30, 15);
        Toy(c, pad, Pal.Guava, 8, 0, false);
    });

    /// <summary>Lies on what he would land on; 0,0 is its middle.</summary>
    static Picture Light(string name, SKColor colour, float strong) => new($"rope light {name}", Box(0, 0, 110, 44), c =>
    {
        // The halo carries the colour, the smaller heart the same colour mixed half with white;
        // strong is the opacity of both.
        using (var halo = Oval(0, 0, 46, 13)) Fill(c, halo, colour.A(strong), 6);
        using var heart = Oval(0, 0, 31, 7.5f);
        Fill(c, heart, Pal.Mix(colour, SKColors.White, .5f).A(strong));
    });
    public static readonly Picture GoodLight = Light("good", Pal.Honey.Body, 1), BadLight = Light("bad", SKColors.White, .55f);

    public static readonly Picture Hook = new("rope hook", new(-90, -6, 90, 90), c =>
    {
        using var foot = Block(0, 40, 150, 60, 24);
        Toy(c, foot, dark, 12);
        using var top = Block(0, 14, 166, 28, 14);
        Toy(c, top, Pal.Grape, 7, 0, false);
        // The flat link is taller than wide, so a quarter turn lays the three end to end along the
        // hook.
        foreach (int k in new[] { -1, 0, 1 }) Link(c, k * 44, 52, 90, true);
    });

    // ------------------------------------------------------------------ door, arena, card

    /// <summary>0,0 is the middle of its sill. Open it shows only warm light.</summary>
    public static Picture Door(int skin, bool open) => new($"rope door {skin} {open}", new(-190, -390, 150, 30), c =>
    {
        // Skin picks the hero for the closed door only and must be a valid index there. This
        // branch leaves before the scaling below, since it passes the full height of 370 itself.
        if (!open) { PottyArt.Door(c, 0, 0, 370, Pal.Fern, RopeSkins.Heroes[skin]); return; }
        // The open door is laid out 300 high; the scale brings its top from -300 to -370, level
        // with the closed one.
        c.Scale(370 / 300f);
        // Straight sides up to top + w, then a half circle of radius w. The frame's sides end at
        // -300 + 104 = -196 and its arc peaks at -300; the hole's sides end at -196 too, so both
        // arcs share a centre.
        static SKPath Arch(float w, float top) => Svg(Invariant($"M{-w} 0 L{-w} {top + w} A{w} {w} 0 0 1 {w} {top + w} L{w} 0 Z"));
        using (var frame = Arch(104, -300)) Toy(c, frame, Pal.Cream, 9);
        using (var hole = Arch(84, -280))
        {
            Well(c, hole, Pal.Mix(Pal.Honey.Body, Pal.Tangerine.Body, .4f), 9);
            c.Save();
            // The glow's radius of 96 is more than the hole's half width of 84, so without the
            // clip light would spill over the frame. Restore must come before the leaf, which lies
            // wholly outside the hole and would otherwise be cut away.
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

    /// <summary>The lava lights whoever stands behind it; 0,0 is the middle of its surface.</summary>
    public static readonly Picture Heat = new("rope heat", new(-560, -320, 560, 260), c =>
    {
        using var sky = Build(b => b.AddRect(new(-560, -320, 560, 260)));
        Grade(c, sky, Pal.Cherry.Body.A(0), Pal.Cherry.Body.A(.3f), Pal.Tangerine.Body.A(.62f));
    }) { Shrink = 4 };

    /// <summary>One of three waves of lava, wide enough to sway; 0,0 is the middle of the stage's lower part.</summary>
    public static Picture Wave(int number) => new($"rope wave {number}", new(-680, -50, 680, 260), c =>
    {
        // Number indexes these tables and must be 0, 1 or 2; anything else throws.
        var hue = new[] { Pal.Cherry, Pal.Tangerine, Pal.Honey }[number];
        float step = new[] { 120f, 140, 160 }[number], high = new[] { 40f, 40, 30 }[number];
        using var wave = Build(b =>
        {
            b.MoveTo(-680, 0);
            // Each step is one arc, and s flips its side, beginning with a crest. A quadratic
            // curve rises only half as far as its control point, so a high of 40 gives crests of
            // 20. The last arc ends at 720 or 760, beyond the box's edge at 680, which keeps the
            // slanted closing side out of the picture.
            for (float x = -680, s = -1; x < 680; x += step, s = -s) b.QuadTo(x + step / 2, s * high, x + step, 0);
            b.LineTo(900, 300);
            b.LineTo(-680, 300);
            b.Close();
        });
        Toy(c, wave, hue, 0, 0, false);
        // The remainders scatter height and size without chance, so a wave looks the same whenever
        // it is painted: heights 34, 63, 62, 61 and sizes 13, 18, 14, 19. The shift of 70 per wave
        // keeps the bubbles of different waves from lining up.
        for (int i = 0; i < 4; i++) Kit.Ball(c, -420 + i * 260 + number * 70, 34 + i * 29 % 30, 13 + i * 5 % 9, Pal.Honey, false);
    });

    /// <summary>For the hub: he hangs in his chains, glad.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, 0, .56f, () =>
    {
        // Nine links a side, 29 apart. The first pass lays the flat even links, the second the
        // standing odd ones over them, so that each standing link seems to grip both neighbours.
        foreach (int k in new[] { -1, 1 }) for (int pass = 0; pass < 2; pass++) for (int i = pass; i < 9; i += 2) Link(c, k * 104, -300 + i * 29, 0, i % 2 == 0);
        Cast.Draw(c, 0, 230, 330, Cast.Hero, Pose.Hang(), Feel.Joy, ground: false);
        using var halo = Svg("M-250 60 Q0 -40 250 -120 Q10 -8 -250 60 Z");
        Fill(c, halo, Pal.Sky.Light.A(.6f), 16);
        using var blade = Svg("M-240 56 Q0 -30 240 -116 Q8 -14 -240 56 Z");
        Fill(c, blade, SKColors.White);
    });
}
