/*
 * Paints the blasters and the small things around them, and keeps no state besides the fixed
 * tables All and Balls. Draw is the main path: it works from back to front through guard, trigger
 * and grip, then barrel and top, then the body, and ends with either a glass tube of balls or
 * three buttons. Coordinates are the blaster's own, with the barrel pointing right;
 * GunPlayManager.Look turns and scales the canvas before it calls Draw. Puff, cap, listener and
 * card picture each have a method of their own.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Antistress.Guns;

/// <summary>Six fat plastic blasters: each is colours, a barrel and what sits on top.</summary>
static class Blasters
{
    /// <summary>
    /// Each value picks a case in Muzzle, which has no default: a new value without a case would
    /// leave the blaster without a barrel.
    /// </summary>
    public enum Barrel { Ribbed, Long, Triple, Trumpet, Bubble, Spring }

    /// <summary>
    /// Dome also decides where the balls are seen: it holds them itself, while with the other tops
    /// Draw adds the glass tube.
    /// </summary>
    public enum Top { Dome, Scope, Fin, Drum }

    /// <summary>
    /// Body colours the hull, Trim the grip and guard, Spot the trigger, knob and most mouths.
    /// </summary>
    public record Kind(Hue Body, Hue Trim, Hue Spot, Barrel Barrel, Top Top);

    /// <summary>
    /// The order must match Blaster.All, since GunPlayManager uses one index for both: looks come
    /// from here, magazine size and sound from there.
    /// </summary>
    public static readonly Kind[] All =
    [
        new(Pal.Sky, Pal.Honey, Pal.Tangerine, Barrel.Ribbed, Top.Dome), new(Pal.Fern, Pal.Cream, Pal.Cherry, Barrel.Long, Top.Scope), new(Pal.Guava, Pal.Grape, Pal.Honey, Barrel.Trumpet, Top.Fin),
        new(Pal.Tangerine, Pal.Sky, Pal.Cream, Barrel.Triple, Top.Drum), new(Pal.Grape, Pal.Pear, Pal.Honey, Barrel.Bubble, Top.Fin), new(Pal.Honey, Pal.Cherry, Pal.Sky, Barrel.Spring, Top.Dome),
    ];

    /// <summary>
    /// The magazines below pick colours with i % 5, so a shorter list would be read past its end
    /// and a sixth colour would not show in them.
    /// </summary>
    public static readonly Hue[] Balls = [Pal.Cherry, Pal.Honey, Pal.Fern, Pal.Guava, Pal.Tangerine];

    /// <summary>
    /// Disposes the path it is given, so a caller hands over a fresh one and must not use it
    /// afterwards.
    /// </summary>
    public static void Part(SKCanvas c, SKPath p, Hue h, float lip = 14) { using (p) Toy(c, p, h, lip, 0, false); }

    public static void Shine(SKCanvas c, float x, float y, float w, float h = 20)
    {
        using var g = Block(x, y, w, h, h / 2);
        Fill(c, g, SKColors.White.A(.6f));
    }

    /// <summary>balls = foam balls left of a full magazine, pull = trigger 0..1.</summary>
    public static void Draw(SKCanvas c, Kind k, int balls, int magazine, float pull = 0)
    {
        // trigger guard
        using (var ring = Svg("M-30 96 Q-24 214 74 206 Q150 198 150 96")) Part(c, Tube(ring, 30), k.Trim, 10);
        // The trigger turns about (20, 90), near its upper end: 0 degrees at rest, 16 when fully
        // pulled.
        Part(c, Turned(Svg("M36 84 Q84 120 60 186 Q40 196 28 180 Q40 130 6 92 Z"), 16 * pull, 20, 90), k.Spot, 8);
        // grip
        Part(c, Poly(46, (-236, 40), (-46, 40), (-84, 366), (-276, 366)), k.Trim, 22);
        // Each groove lies 50 lower and 7 further left than the last, following the backward slant
        // of the grip. All turn about the first one's centre, so the row tilts as a whole.
        for (int i = 0; i < 4; i++)
        {
            using var r = Turned(Block(-166 - i * 7, 160 + i * 50, 116, 22, 11), 4, -166, 160);
            Well(c, r, k.Trim.Lip, 5);
        }
        // Barrel and top come before the body, which then covers the ends where they join it.
        Muzzle(c, k);
        // cocking knob
        Part(c, Block(-362, -24, 96, 132, 44), k.Spot, 14);
        Part(c, Block(-414, -24, 44, 180, 22), k.Trim, 14);
        // The dome has nine places whatever the magazine holds, so the count is scaled in whole
        // numbers: of six balls, 6 show as 9, 5 as 7 and 1 as 1. The magazine must not be 0.
        Above(c, k, balls * 9 / magazine);
        using var body = Svg("M-340 -30 C-340 -140 -250 -150 -150 -150 H150 C230 -150 262 -110 262 -36 C262 60 220 92 140 96 H-180 C-290 96 -340 70 -340 -30 Z");
        // Part disposes its path, and the body is still needed as a clip for the belly's shade, so
        // it gets a copy.
        Part(c, new SKPath(body), k.Body, 26);
        c.Save();
        c.ClipPath(body, SKClipOperation.Intersect, true);
        using (var belly = Svg("M-360 40 Q-40 10 280 40 V140 H-360 Z")) Fill(c, belly, k.Body.Lip.A(.35f));
        c.Restore();
        Shine(c, -70, -118, 300, 22);
        Shine(c, 120, -118, 26, 22);
        using (var disc = Circle(-180, -28, 74)) Toy(c, disc, k.Trim, 8, 0, false);
        Star(c, -180, -30, 52);
        if (k.Top != Top.Dome) { Magazine(c, balls, magazine); return; }
        foreach (var (x, y) in new[] { (30, -16), (96, -16), (162, -16) })
        {
            using var b = Circle(x, y, 21);
            Toy(c, b, k.Spot, 7, 0, false);
        }
    }

    /// <summary>Where no dome shows the magazine, its balls lie in a glass tube; the next one is at the front.</summary>
    static void Magazine(SKCanvas c, int balls, int magazine)
    {
        const float left = -92, right = 240, y = -24, high = 92, pad = 10;
        using var glass = Build(b => b.AddRoundRect(new(left, y - high / 2, right, y + high / 2), high / 2, high / 2));
        Fill(c, glass, Pal.Mix(Pal.Sky.Light, SKColors.White, .55f));
        // many lie in two rows
        bool rows = magazine > 6;
        // The balls are spread over the tube's length less padding and a radius at each end. Nine
        // give (332 - 66) / 8 = 33.25, less than a ball's width of 46, hence the two staggered
        // rows. A magazine of one would divide by zero and takes 0 instead.
        float r = rows ? 23 : 29, apart = magazine > 1 ? (right - left - 2 * (pad + r)) / (magazine - 1) : 0;
        // Without this limit three balls would lie 127 apart; now they lie 64 apart, gathered at
        // the front.
        if (!rows) apart = MathF.Min(apart, 2 * r + 6);
        c.Save();
        c.ClipPath(glass, SKClipOperation.Intersect, true);
        // Ball 0 lies at the muzzle end. A shot takes away the highest number, so the row shortens
        // from the back, and colours belong to places rather than to balls.
        for (int i = 0; i < balls; i++) Ball(c, right - pad - r - i * apart, y + (rows ? (i % 2 == 0 ? 13 : -13) : 0), r, Balls[i % 5], false);
        c.Restore();
        Bevel(c, glass, 7, SKColors.White.A(.8f), Pal.Sky.Body.A(.6f));
        Line(c, glass, SKColors.White, 8);
        Shine(c, (left + right) / 2 - 20, y - high * .27f, (right - left) * .6f, 10);
    }

    public static void Muzzle(SKCanvas c, Kind k)
    {
        // The rim is centred on x and the dark hole sits 21 nearer the front, .62 of the rim's
        // height.
        void Mouth(float x, float h)
        {
            Part(c, Block(x, -40, 78, h, 34), k.Spot, 16);
            using var hole = Block(x + 21, -40, 26, h * .62f, 13);
            Well(c, hole, k.Spot.Shadow, 5);
        }
        switch (k.Barrel)
        {
            case Barrel.Ribbed:
                Part(c, Block(330, -40, 230, 140, 30), k.Body);
                for (int i = 0; i < 3; i++) Part(c, Block(278 + i * 62, -40, 38, 184, 19), k.Trim, 12);
                Mouth(464, 222);
                break;
            case Barrel.Long:
                Part(c, Block(370, -40, 330, 92, 24), k.Trim);
                Part(c, Block(300, -40, 70, 140, 26), k.Spot);
                Mouth(528, 136);
                break;
            case Barrel.Triple:
                foreach (int d in new[] { -66, 66, 0 }) Part(c, Block(350, -40 + d, 260, 62, 22), d == 0 ? k.Spot : k.Trim, 12);
                Part(c, Block(306, -40, 44, 230, 22), k.Body);
                Part(c, Block(462, -40, 52, 240, 26), k.Body);
                break;
            case Barrel.Trumpet:
                Part(c, Svg("M230 -96 Q380 -90 470 -190 Q510 -214 516 -170 V90 Q510 134 470 110 Q380 16 230 16 Z"), k.Trim, 16);
                Part(c, Block(510, -40, 50, 330, 25), k.Spot, 14);
                break;
            case Barrel.Bubble:
                Part(c, Block(320, -40, 200, 110, 30), k.Trim);
                foreach (var (x, r) in new[] { (300f, 74f), (400f, 92f) }) Ball(c, x, -40, r, k.Spot, false);
                Mouth(492, 170);
                break;
            case Barrel.Spring:
                // Each coil leans 10 degrees about its own centre, so the six stay evenly spaced
                // at 38.
                for (int i = 0; i < 6; i++) Part(c, Turned(Block(270 + i * 38, -40, 24, 150, 12), 10, 270 + i * 38, -40), Pal.Steel, 8);
                Mouth(510, 230);
                break;
        }
    }

    /// <summary>
    /// The count is the one already scaled to nine places, and only the dome uses it.
    /// </summary>
    public static void Above(SKCanvas c, Kind k, int balls)
    {
        switch (k.Top)
        {
            case Top.Dome:
                using (var dome = Build(b => b.AddRoundRect(new(-200, -400, 90, -130), 136, 130)))
                {
                    Fill(c, dome, Pal.Mix(Pal.Sky.Light, SKColors.White, .5f).A(.75f));
                    (int X, int Y)[] at = [(-146, -182), (-56, -176), (34, -184), (-100, -254), (-10, -252), (64, -256), (-150, -270), (-56, -328), (28, -322)];
                    c.Save();
                    c.ClipPath(dome, SKClipOperation.Intersect, true);
                    // The places are listed from the bottom up, so the pile sinks from the top as
                    // balls are fired. The limit keeps a larger count within the list.
                    for (int i = 0; i < Math.Min(balls, at.Length); i++) Ball(c, at[i].X, at[i].Y, 45, Balls[i % 5], false);
                    c.Restore();
                    Bevel(c, dome, 9, SKColors.White.A(.8f), Pal.Sky.Body.A(.6f));
                    Line(c, dome, SKColors.White, 9);
                    using var g = Turned(Block(-152, -316, 26, 84, 13), 24, -152, -316);
                    Fill(c, g, SKColors.White.A(.9f));
                }
                Part(c, Block(-55, -146, 330, 46, 22), k.Trim, 10);
                break;
            case Top.Scope:
                Part(c, Block(-150, -176, 40, 80, 14), k.Spot);
                Part(c, Block(40, -176, 40, 80, 14), k.Spot);
                Part(c, Block(-50, -236, 360, 96, 44), k.Trim);
                Part(c, Block(136, -236, 64, 134, 30), k.Spot);
                Part(c, Block(-228, -236, 52, 120, 26), k.Spot);
                break;
            case Top.Fin:
                foreach (int x in new[] { -200, -90, 20 }) Part(c, Svg(Invariant($"M{x} -120 Q{x + 10} -230 {x - 70} -276 Q{x + 90} -270 {x + 110} -120 Z")), k.Trim);
                break;
            case Top.Drum:
                Part(c, Circle(-30, -210, 128), k.Trim, 16);
                // These six balls are decoration and stay the same while the magazine empties; the
                // tube shows the real count.
                for (int i = 0; i < 6; i++)
                {
                    var p = At(-30, -210, 78, i * 60);
                    Ball(c, p.X, p.Y, 33, Balls[i % 5], false);
                }
                Part(c, Circle(-30, -210, 30), k.Spot, 8);
                break;
        }
    }

    public static void GunsPuff(SKCanvas c, float x, float y, float r)
    {
        // Simplify joins the four overlapping circles into one outline, so that the lip follows
        // the cloud's outer edge and no circle shows inside it.
        using var p = Build(b =>
        {
            b.AddCircle(x, y, r);
            b.AddCircle(x - r * .9f, y + r * .25f, r * .66f);
            b.AddCircle(x + r * .9f, y + r * .2f, r * .72f);
            b.AddCircle(x + r * .2f, y - r * .6f, r * .64f);
        }).Simplify()!;
        Toy(c, p, Pal.Cream with { Body = SKColors.White, Lip = Pal.Sky.Light }, r * .2f, 0, false);
    }

    /// <summary>The empty cap of a shot: a small cup of soft plastic in any candy colour.</summary>
    public static void GunsCap(SKCanvas c, float x, float y, float turn, float s, Hue h)
    {
        // The cap is drawn around the origin, then scaled, turned and moved by the canvas; Restore
        // keeps this from reaching whatever is painted next.
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(turn);
        c.Scale(s);
        using var cup = Poly(18, (-40, -40), (40, -40), (30, 40), (-30, 40));
        Toy(c, cup, h, 10);
        using var rim = Block(0, -36, 96, 26, 13);
        Toy(c, rim, Pal.Cream, 6, 0, false);
        using var g = Block(-16, 8, 10, 40, 5);
        Fill(c, g, SKColors.White.A(.7f));
        c.Restore();
    }

    /// <summary>Tess listens, with ear muffs.</summary>
    public static void GunsListener(SKCanvas c, float x, float y, float r)
    {
        Kit.Tess(c, x, y, r, Mood.Joy, 4);
        c.Save();
        c.RotateDegrees(4, x, y);
        // Invariant keeps the decimal point: under a culture that writes a comma, the numbers in
        // the path would be read as different coordinates.
        using (var bow = Tube(Svg(Invariant($"M{x - r * 1.02f} {y} C{x - r * 1.06f} {y - r * 1.42f} {x + r * 1.06f} {y - r * 1.42f} {x + r * 1.02f} {y}")), r * .17f))
            Toy(c, bow, Pal.Blueberry, 5, 0, false);
        // Painted after the bow, whose ends at 1.02 r lie beneath the pads, which reach from .85 r
        // to 1.23 r.
        foreach (int d in new[] { -1, 1 })
        {
            using var pad = Block(x + d * r * 1.04f, y + r * .06f, r * .38f, r * .74f, r * .18f);
            Toy(c, pad, Pal.Sky, 9, 0, false);
        }
        c.Restore();
    }

    /// <summary>Pop! A foam ball flies.</summary>
    public static void Card(SKCanvas c)
    {
        Flourish.Flash(c, 76, -40, 50, Pal.Honey.Body, 11, -30);
        Flourish.Trail(c, "M86 -46 L118 -62", 8, 30, SKColors.White, .9f);
        Ball(c, 126, -66, 17, Pal.Cherry, false);
        // The blaster comes last, over flash and trail, with its trigger fully pulled but all nine
        // balls still in the dome.
        Frames.Small(c, -20, 10, .2f, () => Draw(c, All[0], 9, 9, 1), -27);
    }
}
