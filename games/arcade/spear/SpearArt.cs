/*
 * Paints the spear, its shadow, aim line and trace, the gates it flies through with the flames or
 * lightning it then carries, and the card of the game. What has a fixed look is kept in static
 * pictures; GateRing, Aura and Ember build a Picture for the values they are given and put these
 * into its name. Draw is the one painter of the spear, shared by Short, Long and Card. Spear,
 * shadow and tremble have their origin at the spear's tail and point up, so the same place and
 * turn fit all three.
 */
using static System.FormattableString;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade.Spear;

/// <summary>The spear, its aim line, and what it meets in the air.</summary>
static class SpearArt
{
    /// <summary>The head beyond the shaft.</summary>
    const float Head = 92;

    /// <summary>From its tail at 0,0 straight up.</summary>
    static Picture Make(string name, float length) => new($"spear {name}", new(-60, -length, 60, 30), c => Draw(c, length - Head)) { Margin = 12 };
    /// <summary>
    /// Both lengths include the head, so Make takes 92 off: shafts of 290 and 420. Only the shaft
    /// differs; head and feathers keep their size, which scaling one picture would not do.
    /// </summary>
    public static readonly Picture Short = Make("aimed", Spear.Aimed), Long = Make("whole", Spear.Whole);

    /// <summary>Falls on whatever lies below it, straight down however the spear is turned.</summary>
    public static readonly Picture Shade = new("spear shade", new(-40, -Spear.Whole, 40, 10), c =>
    {
        // As long as the whole spear with its head, and a little wider than the shaft: 34 against
        // 32.
        using var all = Block(0, -Spear.Whole / 2, 34, Spear.Whole, 17);
        Fill(c, all, Pal.Wood.Shadow.A(.4f), 20);
    }) { Margin = 40 };

    /// <summary>
    /// Length is the shaft's alone, and the head reaches 92 further. It must be more than 60, or
    /// nothing is left for the gleam.
    /// </summary>
    public static void Draw(SKCanvas c, float length)
    {
        using var shaft = Block(0, -length / 2, 32, length, 14);
        // The head is drawn around 0 and moved up to the shaft's end; its lower edge reaches up to
        // 16 back over the shaft and hides the joint, so it is painted after the shaft.
        using var tip = Svg("M0 -92 C24 -58 42 -24 40 12 Q20 2 0 16 Q-20 2 -40 12 C-42 -24 -24 -58 0 -92 Z", 0, -length, 1);
        foreach (int d in new[] { -1, 1 })
            for (int i = 0; i < 2; i++)
            {
                // The feathers start 8 from the middle, and the shaft, 16 to each side and painted
                // next, covers their roots. The second pair sits 40 further up.
                using var feather = Svg(Invariant($"M{d * 8} {-26 - i * 40} Q{d * 46} {-34 - i * 40} {d * 52} {2 - i * 40} Q{d * 32} {12 - i * 40} {d * 8} {10 - i * 40} Z"));
                Toy(c, feather, i == 0 ? Pal.Cherry : Pal.Honey, 5, 0, false);
            }
        Toy(c, shaft, Pal.Blueberry, 6, 0, false);
        using (var gleam = Block(-5, -length / 2, 6, length - 60, 3)) Fill(c, gleam, SKColors.White.A(.55f));
        // Shares of the length, so the bands move with it: on a shaft of 420 they lie 210, 243.6
        // and 277.2 from the tail.
        foreach (float k in new[] { .5f, .58f, .66f })
        {
            using var band = Block(0, -length * k, 39, 15, 7);
            Toy(c, band, Pal.Honey, 3, 0, false);
        }
        Toy(c, tip, Pal.Steel with { Body = Pal.Mix(Pal.Steel.Body, SKColors.White, .45f) }, 6, 0, false);
        using var ridge = Svg(Invariant($"M0 {-length - 70} V{-length}"));
        Line(c, ridge, Pal.Steel.Lip, 8);
        // The white ridge is the dark one moved 5 to the left; Restore undoes the move, so that it
        // doesn't carry over to what the caller paints next.
        c.Save();
        c.Translate(-5, 0);
        Line(c, ridge, SKColors.White, 5);
        c.Restore();
    }

    /// <summary>It trembles: two strokes to each side, around its tail.</summary>
    public static readonly Picture Tremble = new("spear tremble", new(-150, -350, 150, -220), c =>
    {
        foreach (int d in new[] { -1, 1 })
            for (int i = 0; i < 2; i++)
            {
                float r = 330 - i * 60;
                // Angles count from the right with the clock, so -90 is up. Each arc is 10 degrees
                // long with its middle 17 degrees to one side: -78 to -68 on the right, -112 to
                // -102 on the left.
                using var arc = Build(b => b.AddArc(Box(0, 0, r * 2, r * 2), -90 + d * 17 - 5, 10));
                Line(c, arc, Pal.Wood.Lip.A(.5f), 16);
                Line(c, arc, SKColors.White, 10);
            }
    });

    // ------------------------------------------------------------------ the aim line

    /// <summary>White while it meets nobody.</summary>
    static SKColor Colour(bool meets) => meets ? Pal.Cherry.Body : Pal.Mix(Pal.Wood.Lip, Pal.Wood.Body, .45f);
    /// <summary>
    /// Index 0 is the look that meets nobody, 1 the one that meets somebody; whoever picks from the
    /// array relies on this order. The painter is told only the colour, and r must hold its widest
    /// stroke.
    /// </summary>
    static Picture[] Both(string name, float r, Action<SKCanvas, SKColor> paint) =>
        [.. new[] { false, true }.Select(meets => new Picture($"aim {name} {meets}", Box(0, 0, 2 * r, 2 * r), c => paint(c, Colour(meets))) { Margin = 10 })];

    public static readonly Picture[] Dots = Both("dot", 18, (c, colour) =>
    {
        using SKPath rim = Circle(0, 0, 18), dot = Circle(0, 0, 13);
        Shadow(c, rim, 4, 8, Pal.Wood.Shadow.A(.6f));
        Fill(c, rim, SKColors.White);
        // The colour is the only hint of which look is being painted. The dot that meets nobody
        // stays plain white, so Colour must give two different results.
        if (colour == Colour(true)) Fill(c, dot, colour);
    });
    public static readonly Picture[] Rings = Both("ring", 34, (c, colour) =>
    {
        // The white stroke spans 16.5 to 33.5 from the middle, just inside the 34 given to Both.
        using var ring = Circle(0, 0, 25);
        Line(c, ring, SKColors.White, 17);
        Line(c, ring, colour, 8);
    });
    public static readonly Picture[] Ends = Both("end", 32, (c, colour) =>
    {
        using var cross = Svg("M-19 -19 L19 19 M19 -19 L-19 19");
        // White goes first and wider, which leaves a rim of 5.5 on each side of the coloured
        // cross.
        Line(c, cross, SKColors.White, 25);
        Line(c, cross, colour, 14);
    });

    /// <summary>Where the last throw has flown.</summary>
    public static readonly Picture Trace = new("spear trace", Box(0, 0, 24, 24), c =>
    {
        using SKPath rim = Circle(0, 0, 11), dot = Circle(0, 0, 8);
        Fill(c, rim, Pal.Wood.Lip.A(.55f));
        Fill(c, dot, SKColors.White.A(.85f));
    }) { Margin = 4 };

    /// <summary>Around a socket that will draw the spear.</summary>
    public static readonly Picture Glow = new("socket glow", Box(0, 0, 150, 150), c =>
    {
        using SKPath wide = Circle(0, 0, 52), ring = Circle(0, 0, 36);
        Fill(c, wide, Pal.Honey.Body.A(.75f), 24);
        // The ring's white stroke begins 28.5 from the middle, outside the socket's own radius of
        // 24.
        Line(c, ring, SKColors.White, 15);
        Line(c, ring, Pal.Honey.Lip, 7);
    }) { Margin = 20 };

    // ------------------------------------------------------------------ gates

    public static Picture GateRing(Gate gate) => new($"gate {gate.Kind} {gate.multiplyCount}", Box(0, 0, 190, 200), c =>
    {
        // The ring is 24 wide, with the gate's radius in the middle of its band.
        const float r = Gate.Radius;
        var hue = gate.Kind switch { GateKind.Fire => Pal.Tangerine, GateKind.Electric => Pal.Sky, _ => Pal.Fern };
        using SKPath outer = Circle(0, 0, r + 12), inner = Circle(0, 0, r - 12), ring = outer.Op(inner, SKPathOp.Difference)!;
        if (gate.Kind == GateKind.Fire)
            for (int i = 0; i < 9; i++)
            {
                // Nine flames 40 degrees apart close the circle, starting at the top. They are
                // moved but not turned, so all of them rise upward, and the ring painted later
                // covers parts of them.
                var p = At(0, 0, r + 6, i * 40 - 90);
                using var flame = Svg("M0 20 C-18 18 -20 -2 -6 -12 C-6 -24 2 -30 4 -38 C10 -26 22 -10 18 4 C16 16 10 20 0 20 Z", p.X, p.Y, i % 2 == 0 ? 1 : .8f);
                Toy(c, flame, i % 2 == 0 ? Pal.Cherry : Pal.Honey, 4, 0, false);
            }
        Fill(c, inner, hue.Light.A(.4f));
        Toy(c, ring, hue, 9);
        // A multiplying gate shows its number and is done; the signs below are for the other
        // kinds.
        if (gate.Kind == GateKind.Multiply) { Title(c, $"x{gate.multiplyCount}", 0, 2, 66, SKColors.White, Pal.Fern.Light, Deep(Pal.Fern)); return; }
        using var sign = gate.Kind == GateKind.Fire
            ? Svg("M0 34 C-28 32 -30 2 -8 -14 C-8 -26 2 -34 4 -42 C14 -26 32 -6 26 14 C22 30 12 34 0 34 Z")
            : Poly(4, (6, -42), (-24, 6), (-4, 6), (-10, 42), (24, -10), (4, -10));
        Toy(c, sign, Pal.Honey, 5, 0, false);
    });

    /// <summary>What a spear carries on its head: flames or lightning, in two looks that take turns.</summary>
    public static Picture Aura(bool fire, int look) => new($"aura {fire} {look}", Box(0, 0, 130, 170), c =>
    {
        for (int i = 0; i < 5; i++)
        {
            // The middle one stands highest, and every second one drops by 16. Look 0 gives
            // heights of 20, 16, -20, 16, 20 and look 1 gives 36, 0, -4, 0, 36, so taking turns
            // makes them flicker.
            float side = (i - 2) * 24, up = 20 * MathF.Abs(i - 2) - 20 + (i + look) % 2 * 16;
            using var p = fire
                ? Svg("M0 20 C-18 18 -20 -2 -6 -12 C-6 -24 2 -30 4 -38 C10 -26 22 -10 18 4 C16 16 10 20 0 20 Z", side, up + 30, 1.3f - .15f * MathF.Abs(i - 2))
                : Svg("M4 -30 L-12 4 L0 4 L-6 30 L14 -6 L2 -6 Z", side * 1.2f, up + 20, .9f);
            // Flame colours swap with the same parity as the heights. For lightning the fill
            // covers the inner half of the white line, leaving a rim of 4.
            if (fire) Toy(c, p, (i + look) % 2 == 0 ? Pal.Tangerine : Pal.Honey, 4, 0, false);
            else { Line(c, p, SKColors.White, 8); Fill(c, p, Pal.Sky.Body); }
        }
    });

    public static Picture Ember(bool fire) => new($"ember {fire}", Box(0, 0, 60, 70), c =>
    {
        using var p = fire ? Svg("M0 26 C-22 24 -24 0 -8 -10 C-8 -20 0 -26 4 -32 C10 -20 24 -6 20 8 C18 20 10 26 0 26 Z") : Svg("M4 -26 L-12 4 L0 4 L-6 26 L14 -6 L2 -6 Z");
        // A spark of lightning has the colours of Aura's bolts the other way round, and returns
        // before the bright core that only a flame gets.
        if (!fire) { Line(c, p, Pal.Sky.Body, 12); Fill(c, p, SKColors.White); return; }
        Fill(c, p, Pal.Tangerine.Body);
        using var core = Circle(-1, 12, 10);
        Fill(c, core, Pal.Honey.Light);
    }) { Margin = 8 };

    /// <summary>Three short lines in the wood, above the point that was hit.</summary>
    public static readonly Picture Crack = new("spear crack", Box(0, 0, 120, 70), c =>
    {
        using var crack = Svg("M-8 0 L-30 -12 L-52 -4 M0 4 L4 -16 L-4 -32 M8 0 L30 -10 L50 0");
        // The broad light stroke lies under the narrower dark one and shows as an edge beside it.
        Line(c, crack, Pal.Wood.Light, 11, 3);
        Line(c, crack, Pal.Wood.Shadow, 7);
    }) { Margin = 8 };

    /// <summary>Someone leaps for joy, not knowing what flies at him.</summary>
    public static void Card(SKCanvas c)
    {
        Frames.Small(c, 0, 0, .42f, () => RoomArt.Plate(c, new(-330, -250, 30, -190)));
        // The dots climb from -144,66 to -84,-44, close to the spear's tail at -80,-62, so they
        // read as its way up to the plate before it turns down toward the figure.
        for (int i = 0; i < 6; i++)
        {
            using var dot = Circle(-144 + i * 12, 66 - i * 22, 5.5f);
            Fill(c, dot, SKColors.White);
        }
        Cast.Draw(c, 52, 98, 160, Enemy.Imp(0), Pose.Cheer(0) with { Lift = -4 }, Feel.Wow, true);
        // Painted last, over plate, dots and figure. A shaft of 160 instead of 420 keeps the head
        // large on the small card.
        Frames.Small(c, -80, -62, .46f, () => Draw(c, 160), 124);
    }
}
