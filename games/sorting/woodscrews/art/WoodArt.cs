/*
 * Holds the drawings of the game as pictures with a name, bounds and a painting callback, next to
 * the layers and the board area that WoodScene builds with. Painting runs from back to front, so
 * the order of calls decides what covers what. Board and ClockWell are drawn in stage coordinates
 * and fit an object at the stage's 0,0; the other pictures are drawn relative to the place of the
 * object that shows them. Seated, Standing and Driver are shared between several pictures, and
 * Card puts two of the screws on planks painted by Timber.
 */
namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>The board, its holes and screws, and what the buttons show.</summary>
static class WoodArt
{
    /// <summary>
    /// Locks rank below the planks and screws above them. Planks share one layer and are sorted
    /// within it by their number.
    /// </summary>
    public const int LockLayer = 1, PlankLayer = 2, ScrewLayer = 10;
    /// <summary>
    /// Also the area in which WoodScene listens for touches, so a change here moves both the
    /// picture and what can be tapped.
    /// </summary>
    public static readonly SKRect BoardArea = new(40, 190, 1040, 1676);
    /// <summary>
    /// The radius of a seated screw head. At 43 it hides the hole of radius 33 beneath it.
    /// </summary>
    const float Head = 43;

    /// <summary>The boards are painted anew every ten levels.</summary>
    static readonly Hue[] Paints = [Pal.Lagoon, Pal.Fern, Pal.Sky, Pal.Blueberry, Pal.Grape];
    /// <summary>
    /// Takes the index from 0: levels 0 to 9 are Lagoon, 10 to 19 Fern, and 50 starts over with
    /// Lagoon. It must not be negative, as the remainder would then fall outside the array from -10
    /// on.
    /// </summary>
    public static Hue Paint(int level) => Paints[level / 10 % Paints.Length];

    /// <summary>
    /// The colour is part of the name, so that boards of different paint don't share one.
    /// </summary>
    public static Picture Board(Hue paint) => new($"wood board {paint.Name}", BoardArea, c =>
    {
        using var board = Kit.Round(BoardArea, 64);
        Kit.Shadow(c, board, 34, 44, Pal.Ink.Shadow.A(.45f));
        Kit.Toy(c, board, paint with { Body = Pal.Mix(paint.Body, paint.Lip, .55f), Lip = Pal.Mix(paint.Lip, paint.Shadow, .65f) }, 22, 0, false);
        c.Save();
        c.ClipPath(board, SKClipOperation.Intersect, true);
        // Four grooves at x = 240, 440, 640 and 840 part the board, from 40 to 1040, into five
        // slats of 200.
        for (int i = 1; i < 5; i++)
        {
            using var groove = Kit.Svg($"M{40 + i * 200} 196 V1670");
            Kit.Line(c, groove, paint.Shadow.A(.4f), 7);
            c.Save();
            c.Translate(6, 0);
            Kit.Line(c, groove, paint.Light.A(.28f), 4);
            c.Restore();
        }
        c.Restore();
    });

    /// <summary>A hole in the board with its countersink.</summary>
    public static Picture Drill(Hue paint) => new($"wood drill {paint.Name}", Kit.Box(0, 0, 90, 90), c =>
    {
        const float r = Timber.HoleRadius;
        using var sink = Kit.Circle(0, 0, r + 11);
        Kit.Fill(c, sink, paint.Shadow.A(.35f));
        // Smaller than the ring before and 4 units lower, so the dark one shows mainly at the top,
        // like the shaded side of a hollow.
        using var sink2 = Kit.Circle(0, 4, r + 9);
        Kit.Fill(c, sink2, paint.Body.A(.55f));
        using var hole = Kit.Circle(0, 0, r);
        Kit.Well(c, hole, Pal.Mix(paint.Shadow, Pal.Ink.Shadow, .6f), 9);
    });

    // ------------------------------------------------------------------ screws

    public static Picture ScrewDown { get; } = new("wood screw", Kit.Box(0, 0, Head * 2, Head * 2), c => Seated(c, 0));
    /// <summary>The light on it stays above however far it is driven in; its cross looks the same after a quarter turn.</summary>
    public static Turning ScrewSeated { get; } = new("wood screw seated", Kit.Box(0, 0, Head * 2, Head * 2), Seated, same: 90);

    /// <summary>
    /// Only the cross follows the turn. Shadow, dish and shine are drawn as they are at 0, and the
    /// cross has four equal arms, which is what allows same: 90 above.
    /// </summary>
    static void Seated(SKCanvas c, float turn)
    {
        using var p = Kit.Circle(0, 0, Head);
        Kit.Shadow(c, p, 13, 15, Pal.Wood.Shadow.A(.6f));
        Kit.Toy(c, p, Pal.Steel, 9, 0, false);
        using (var dish = Kit.Circle(0, 0, Head * .76f)) Kit.Brushed(c, dish, 0, 0);
        using var slots = Kit.Tube(Kit.Svg($"M{-Head * .42f} 0 L{Head * .42f} 0 M0 {-Head * .42f} L0 {Head * .42f}"), Head * .29f);
        using var cross = Kit.Turned(slots, turn, 0, 0);
        Kit.Well(c, cross, Pal.Mix(Pal.Steel.Lip, Pal.Steel.Shadow, .75f), 5);
        using var shine = Kit.Build(b => b.AddArc(Kit.Box(0, 0, Head * 1.72f, Head * 1.72f), 205, 50));
        Kit.Line(c, shine, SKColors.White.A(.95f), 6);
    }

    /// <summary>Stands over its open hole, tip down.</summary>
    public static Picture ScrewUp { get; } = new("wood screw up", new(-110, -250, 110, 60), c =>
    {
        using (var shade = Kit.Oval(0, 20, 50, 26)) Kit.Fill(c, shade, Pal.Wood.Shadow.A(.42f), 16);
        using (var hole = Kit.Circle(0, 0, Timber.HoleRadius)) Kit.Well(c, hole, Pal.Mix(Pal.Wood.Shadow, Pal.Ink.Shadow, .5f), 9);
        // The moves start after shade and hole are painted, so only the screw leans and grows
        // while the hole stays round and in place.
        c.Translate(0, -4);
        c.RotateDegrees(7);
        c.Scale(1.14f);
        Wiggles(c);
        Standing(c);
    });

    /// <summary>On its way, with no hole under it.</summary>
    public static Picture ScrewFlying { get; } = new("wood screw flying", new(-110, -250, 110, 60), c => { c.RotateDegrees(7); c.Scale(1.14f); Standing(c); });

    static void Wiggles(SKCanvas c)
    {
        // Colour is the outer loop so that all the dark strokes lie under all the white ones.
        foreach (var (colour, width) in new[] { (Pal.Wood.Shadow.A(.45f), 17f), (SKColors.White, 9f) })
            foreach (int side in new[] { -1, 1 })
                for (int i = 0; i < 2; i++)
                {
                    float r = 84 + i * 21, sweep = 36 - i * 12;
                    // 216 and 324 degrees mirror each other, 36 above the level on the left and on
                    // the right. The inner arc has radius 84 and sweeps 36 degrees, so on the left
                    // it runs from 198 to 234; the outer one has 105 and 24.
                    using var arc = Kit.Build(b => b.AddArc(Kit.Box(0, -148, r * 2, r * 1.76f), (side < 0 ? 216 : 324) - sweep / 2, sweep));
                    Kit.Line(c, arc, colour, width);
                }
    }

    /// <summary>
    /// The tip is close to 0,0 and the head around y = -148, so that a caller's turn or scale keeps
    /// the tip where it is.
    /// </summary>
    static void Standing(SKCanvas c)
    {
        using var shaft = Kit.Poly(9, (-23, -120), (23, -120), (21, -26), (0, 8), (-21, -26));
        Kit.Toy(c, shaft, Pal.Steel with { Body = Pal.Mix(Pal.Steel.Body, Pal.Steel.Lip, .35f) }, 3, 0, false);
        for (int i = 1; i < 5; i++)
        {
            // Threads at y = -77, -58, -39 and -20, with half widths from 27.4 down to 19.6 to
            // follow the taper of the shaft. Each slants, its left end 10 units lower than its
            // right.
            float y = -96 + i * 19, w = 30 - i * 2.6f;
            using var thread = Kit.Svg($"M{-w} {y + 5} Q0 {y + 10} {w} {y - 5}");
            Kit.Line(c, thread, Pal.Steel.Shadow, 11);
            c.Save();
            c.Translate(0, -2.5f);
            Kit.Line(c, thread, Pal.Steel.Body, 6.5f);
            c.Restore();
        }
        // Shade from the head on the shaft; the head comes next and covers its upper part.
        using (var under = Kit.Oval(0, -112, 44, 20)) Kit.Fill(c, under, Pal.Steel.Shadow.A(.5f), 8);
        using var head = Kit.Oval(0, -148, 64, 47);
        Kit.Toy(c, head, Pal.Steel, 19, 0, false);
        using (var dish = Kit.Oval(0, -148, 49, 35)) Kit.Brushed(c, dish, 0, -148);
        c.Save();
        c.Translate(0, -148);
        // About the same flattening as the head, 47 to 64. It has to stand before the rotation, so
        // that the cross is turned first and then squashed along the upright axis like the oval it
        // sits in.
        c.Scale(1, .73f);
        c.RotateDegrees(28);
        using (var cross = Kit.Tube(Kit.Svg("M-27 0 L27 0 M0 -27 L0 27"), 18)) Kit.Well(c, cross, Pal.Mix(Pal.Steel.Lip, Pal.Steel.Shadow, .75f), 6);
        c.Restore();
        using var shine = Kit.Build(b => b.AddArc(Kit.Box(0, -148, 110, 78), 200, 55));
        Kit.Line(c, shine, SKColors.White, 7);
    }

    // ------------------------------------------------------------------ marks on the board

    public static Picture TapRing { get; } = new("wood tap", Kit.Box(0, 0, 120, 120), c => { using var p = Kit.Circle(0, 0, 54); Kit.Line(c, p, SKColors.White.A(.7f), 9); });

    /// <summary>Round a hole that would take the lifted screw.</summary>
    public static Picture Welcome { get; } = new("wood welcome", Kit.Box(0, 0, 110, 110), c =>
    {
        using var ring = Kit.Circle(0, 0, 46);
        // The wide dark stroke under the narrower light one leaves 3.5 units on both sides, which
        // keeps the ring visible on any paint.
        Kit.Line(c, ring, Pal.Ink.Shadow.A(.4f), 15);
        Kit.Line(c, ring, Pal.Cream.Body, 8);
    });

    /// <summary>A stroke that thins out away from what it follows: thick end up, on a circle round a far point at the left.</summary>
    public static Picture Trail { get; } = new("wood trail", new(-30, -10, 20, 130), c =>
    {
        // A round cap of radius 8 at the top, from where both sides curve to one point at (-16,
        // 118).
        using var p = Kit.Svg("M-8 0 A8 8 0 0 1 8 0 Q8 60 -16 118 Q-4 60 -8 0 Z");
        Kit.Fill(c, p, SKColors.White);
    });

    /// <summary>A screw that the screwdriver can take.</summary>
    public static Picture Target { get; } = new("wood target", Kit.Box(0, 0, 140, 140), c =>
    {
        // Four arcs of 54 degrees starting at 18, 108, 198 and 288, so the gaps of 36 lie at the
        // right, bottom, left and top.
        using var ring = Kit.Build(b => { for (int i = 0; i < 4; i++) b.AddArc(Kit.Box(0, 0, 116, 116), i * 90 + 18, 54); });
        Kit.Line(c, ring, Pal.Cherry.Shadow.A(.6f), 18);
        Kit.Line(c, ring, Pal.Honey.Body, 11);
    });

    /// <summary>Over a locked hole: a film sign says what opens it.</summary>
    public static Picture Lock { get; } = new("wood lock", Kit.Box(0, 0, 116, 130), c =>
    {
        c.Scale(.92f);
        c.Translate(0, 8);
        // The ends of the bow reach down to -8, behind the body, which is painted later and hides
        // them.
        using var bow = Kit.Svg("M-24 -8 V-34 A24 24 0 0 1 24 -34 V-8");
        using var steel = Kit.Tube(bow, 15);
        Kit.Toy(c, steel, Pal.Steel, 5);
        using var body = Kit.Block(0, 16, 104, 78, 24);
        Kit.Toy(c, body, Pal.Honey, 10);
        Kit.Play(c, 2, 16, 21, Kit.Deep(Pal.Honey));
    });

    // ------------------------------------------------------------------ controls

    public static void DriverSign(SKCanvas c, float x, float y, float r, SKColor rim) => Driver(c, x - r * .35f, y + r * .1f, r / 52, 42, rim);
    /// <summary>
    /// The tip ends at 104 * 1.7 - 196, about -19, so the tool stands just above the point where
    /// its object is placed. The bounds leave room for the rim, which is scaled too.
    /// </summary>
    public static Picture DriverTool { get; } = new("wood driver", new(-60, -390, 60, 10), c => { c.Translate(0, -196); Driver(c, 0, 0, 1.7f, 0, Kit.Deep(Pal.Steel)); });

    static void Driver(SKCanvas c, float x, float y, float s, float turn, SKColor rim)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(turn);
        c.Scale(s);
        using var shaft = Kit.Poly(4, (-9, 0), (9, 0), (9, 74), (14, 84), (5, 104), (-5, 104), (-14, 84), (-9, 74));
        using var handle = Kit.Svg("M-26 8 Q-30 -14 -24 -36 Q-34 -62 -27 -88 Q-18 -106 0 -106 Q18 -106 27 -88 Q34 -62 24 -36 Q30 -14 26 8 Q0 18 -26 8 Z");
        // One joined outline, so that the rim runs round the whole tool without a line where shaft
        // and handle meet.
        using var all = shaft.Op(handle, SKPathOp.Union)!;
        Kit.Line(c, all, rim, 16);
        c.Save();
        // The rim once more, 5 units lower, gives the tool a thicker lower edge. The inner half of
        // both strokes vanishes under shaft and handle.
        c.Translate(0, 5);
        Kit.Line(c, all, rim, 16);
        c.Restore();
        Kit.Toy(c, shaft, Pal.Steel, 2, 0, false);
        Kit.Toy(c, handle, Pal.Cherry, 3, 0, false);
        foreach (int d in new[] { -1, 0, 1 })
        {
            using var g = Kit.Svg($"M{d * 13} -82 L{d * 13} -48");
            Kit.Line(c, g, d < 0 ? SKColors.White.A(.75f) : Pal.Cherry.Lip, 7);
        }
        c.Restore();
    }

    /// <summary>
    /// Stage coordinates: the clock at 782,92 and the time at 936,96 in WoodScene are placed to fit
    /// into it, so they have to move together.
    /// </summary>
    public static Picture ClockWell { get; } = new("wood clock well", new(762, 52, 1040, 140), c => { using var t = Kit.Round(new(762, 52, 1040, 140), 44); Kit.Well(c, t, Pal.Ink.Body.A(.85f), 7); });

    public static Picture ClockFace { get; } = new("wood clock", Kit.Box(0, 0, 110, 120), c =>
    {
        // The bells come first so that the rim covers their lower parts.
        foreach (int d in new[] { -1, 1 }) { using var bell = Kit.Circle(d * 30, -40, 16); Kit.Toy(c, bell, Pal.Honey, 4, 0, false); }
        using var rim = Kit.Circle(0, 0, 50);
        Kit.Toy(c, rim, Pal.Cherry, 9);
        using var dial = Kit.Circle(0, 0, 35);
        Kit.Fill(c, dial, Pal.Cream.Body);
        Kit.Bevel(c, dial, 4, Pal.Cream.Lip, SKColors.Transparent);
        using var hands = Kit.Svg("M0 -20 L0 0 L14 9");
        Kit.Line(c, hands, Pal.Ink.Lip, 9);
    });

    // ------------------------------------------------------------------ the card

    public static void Card(SKCanvas c)
    {
        using var low = Kit.Turned(Kit.Block(0, 44, 216, 62, 30), -9, 0, 44);
        // The path is turned already, so Whole gets no turn and the grain angle has to include it:
        // -9 runs along this plank, and 114 = 24 + 90 along the upright one below.
        Timber.Whole(c, low, Timber.Tone("Redwood"), -9, 4, null);
        using var high = Kit.Turned(Kit.Block(-44, 0, 58, 170, 28), 24, -44, 0);
        Timber.Whole(c, high, Timber.Tone("Birch"), 114, 7, null);
        Small(ScrewDown, -66, 54, .6f);
        Small(ScrewUp, 60, 42, .5f);

        void Small(Picture p, float x, float y, float scale)
        {
            // Pictures paint round 0,0, so the canvas is moved instead. Restoring it also undoes
            // the lean and scale that the painting of ScrewUp leaves set.
            c.Save();
            c.Translate(x, y);
            c.Scale(scale);
            p.Paint(c);
            c.Restore();
        }
    }
}
