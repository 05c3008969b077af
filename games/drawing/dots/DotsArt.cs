/*
 * Draws what a dots level shows: the tray with its blocks, the friends, their arms and rings, the
 * joined heart and the move plate. The tray is painted in stage pixels, with X and Y turning world
 * units into them; the friends, rings, hearts and plates are drawn round their own 0,0 and placed
 * by their objects. Pictures carry a name built from the values passed in, so a new value that
 * changes a drawing belongs in its name too. HueOf ties a pair's number to its colour, and Shape
 * ties that colour to a mark.
 */
using static System.FormattableString;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Dots;

/// <summary>Pairs of friends who want to hold hands, on a tray with wooden blocks.</summary>
static class DotsArt
{
    /// <summary>
    /// Pixels, with Unit pixels to one world unit. DotsBoard writes 74 / 108 and 44 / 108 out by
    /// itself, so a change of R or Unit must be made there too.
    /// </summary>
    public const float R = 74, Rope = 40, Unit = 108;
    static readonly Hue[] colors = [Pal.Cherry, Pal.Honey, Pal.Sky, Pal.Guava, Pal.Fern, Pal.Tangerine];

    /// <summary>
    /// Colours repeat after six pairs: pair 6 looks like pair 0.
    /// </summary>
    public static Hue HueOf(int pair) => colors[pair % colors.Length];

    static float X(float x) => 540 + x * Unit;
    /// <summary>
    /// World y goes up and canvas y down: 4.74 lands at about 448, -5.63 at about 1568.
    /// </summary>
    static float Y(float y) => 960 - y * Unit;

    /// <summary>Every few levels the tray has another cloth, always dark enough for all friends.</summary>
    static readonly Hue[] cloths = [Pal.Lagoon, Pal.Blueberry, Pal.Grape, Pal.Fern];
    const int Same = 5;

    public static void Tray(SKCanvas c, DotsLevel level, int number)
    {
        // Levels 1 to 5 share the first cloth, 6 to 10 the second, and 21 starts over.
        var cloth = cloths[(number - 1) / Same % cloths.Length];
        SKRect r = new(40, 340, 1040, 1676);
        using (var rim = Round(r, 70)) Toy(c, rim, Pal.Wood, 22);
        // The corner radius shrinks with the inset, so the grain runs parallel to the rim.
        foreach (float i in new[] { 11f, 23f }) { using var grain = Round(SKRect.Inflate(r, -i, -i), 70 - i); Line(c, grain, Pal.Wood.Lip.A(.28f), 4); }
        using var field = Round(SKRect.Inflate(r, -34, -34), 46);
        Well(c, field, Pal.Mix(cloth.Lip, cloth.Shadow, .42f), 18);
        c.Save();
        // Keeps light, dots, seam and wood inside the field until Restore.
        c.ClipPath(field, SKClipOperation.Intersect, true);
        using (var light = Circle(r.MidX, r.MidY, 420)) Fill(c, light, cloth.Body.A(.42f), 330);
        for (int y = 0; y < 16; y++) for (int x = 0; x < 11; x++) { using var d = Circle(r.Left + 90 + x * 82, r.Top + 90 + y * 82, 7); Fill(c, d, cloth.Light.A(.13f)); }
        // lines stay inside this seam; who stands on it touches the wood
        using (var seam = Round(new(X(DotsBoard.Low.X), Y(DotsBoard.High.Y), X(DotsBoard.High.X), Y(DotsBoard.Low.Y)), 8)) Line(c, seam, cloth.Light.A(.3f), 5);
        // wood that touches is one piece
        SKPath? wood = null;
        foreach (var b in level.Blocks)
        {
            // 88 pixels wide, so half of it is the distance within which IsFree refuses a line:
            // the middle of an arm stops at the drawn edge.
            var beam = Tube(Build(p => { p.MoveTo(X(b.A.X), Y(b.A.Y)); p.LineTo(X(b.B.X), Y(b.B.Y)); }), 2 * DotsBoard.Block * Unit);
            if (wood == null) { wood = beam; continue; }
            // Op makes a new path, so both old ones are disposed here; the last one is disposed
            // after drawing.
            using (beam) using (var before = wood) wood = before.Op(beam, SKPathOp.Union)!;
        }
        if (wood != null) using (wood) Wood(c, wood, 16, 24, 8);
        c.Restore();
    }

    /// <summary>A ball with a feeler that carries the mark of its colour; it looks somewhere by -1 to 1.</summary>
    public static Picture Dot(int pair, Feeling f, int lx, int ly) => new($"friend {pair} {f} {lx} {ly}", new(-R - 6, -R * 2 - 4, R + 6, R + 40), c => Dot(c, 0, 0, HueOf(pair), f, lx, ly));

    public static void Dot(SKCanvas c, float x, float y, Hue h, Feeling f, float lx = 0, float ly = 0, float s = 1)
    {
        float r = R * s;
        // Invariant writes decimal points in any culture; a comma would spoil the path text.
        using (var stalk = Svg(Invariant($"M{x} {y - r * .9f} Q{x + 4} {y - r * 1.15f} {x} {y - r * 1.3f}"))) Line(c, stalk, h.Lip, 11 * s);
        using (var shade = Oval(x, y + r * .5f, r * 1.02f, r * .8f)) Fill(c, shade, Pal.Lagoon.Shadow.A(.6f), 26 * s);
        Ball(c, x, y, r, h, false);
        Doodle.Face(c, x, y + r * .1f, r * .86f, f, lx, ly);
        // The mark repeats the colour as a form, so pairs differ by more than hue.
        using var knob = Shape(h, x, y - r * 1.5f, r * .34f);
        Toy(c, knob, h with { Body = Pal.Mix(h.Body, h.Light, .35f) }, 6 * s);
    }

    /// <summary>
    /// Drawn at the ball's radius; DotConnectBalls widens it from 1.1 to 1.7 times that.
    /// </summary>
    public static Picture Ring(int pair) => new($"friend ring {pair}", Box(0, 0, 2 * R + 20, 2 * R + 20), c => { using var ring = Circle(0, 0, R); Line(c, ring, HueOf(pair).Light, 10); });

    public static Picture Hit(int pair) => new($"joined heart {pair}", Box(0, 0, 100, 100), c => Kit.Heart(c, 0, 0, 40));

    /// <summary>A soft arm in the colour of its pair. A mended one has stitches: it won't tear again.</summary>
    public static Coat[] Arm(Hue h, bool mended = false) =>
        mended ? [.. Arm(h), new(h.Shadow.A(.5f), .62f) { Dash = .2f, Gap = .62f, Cut = true, Down = .05f }, new(SKColors.White, .56f) { Dash = .2f, Gap = .62f, Cut = true }] :
            [new(Pal.Lagoon.Shadow.A(.35f)) { Down = .5f }, new(h.Lip) { Down = .25f }, new(h.Lip) { Down = .12f }, new(h.Body),
                new(Pal.Mix(h.Body, h.Light, .45f), .6f) { Down = -.1f }, new(SKColors.White.A(.4f), .18f) { Down = -.2f }];

    public static Picture Plate(int moves, bool last) => new($"moves {moves} {last}", Box(0, 0, 470, 104), c =>
    {
        using var plate = Block(0, 0, 470, 104, 46);
        Toy(c, plate, Pal.Cream, 13);
        Text(c, $"Moves Left: {moves}", 0, -2, 54, last ? Pal.Cherry.Lip : Pal.Ink.Lip);
    });

    /// <summary>
    /// Chosen by the hue's name: a hue without a case gets the rounded block. The caller disposes
    /// the path.
    /// </summary>
    static SKPath Shape(Hue h, float x, float y, float r) => h.Name switch
    {
        "Cherry" => HeartPath(x, y, r * .95f),
        "Honey" => StarPath(x, y, r * 1.15f),
        "Fern" => Ngon(x, y + r * .15f, r * 1.2f, 3, r * .3f),
        "Sky" => Circle(x, y, r * .9f),
        "Guava" => Turned(Block(x, y, r * 1.5f, r * 1.5f, r * .4f), 45, x, y),
        _ => Block(x, y, r * 1.6f, r * 1.6f, r * .46f),
    };

    public static void Card(SKCanvas c)
    {
        // Drawn before the friends, whose balls of about 46 pixels then cover both ends of the
        // arm.
        using (var way = Svg("M-62 34 C-30 96 20 -10 62 30")) using (var arm = Tube(way, 22)) Toy(c, arm, Pal.Cherry, 6);
        Dot(c, -62, 14, Pal.Cherry, Feeling.Glad, s: .62f);
        Dot(c, 62, 14, Pal.Cherry, Feeling.Glad, s: .62f);
    }
}
