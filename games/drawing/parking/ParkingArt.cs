/*
 * Paints the cars, bays, start marks, signs and effects of the car park as vector shapes. Most
 * public members return a name, a box and a paint routine; Car and Card paint straight onto a
 * canvas instead. Car parts go through Set, which enlarges, turns and places each outline, while
 * bays, mats and glows go through Towards and Laid, so that the same closed end lines them up.
 * HueOf ties a car's number to the colour of its body, bay, mat and pad. The only state is a
 * handful of fixed colours.
 */
using static System.FormattableString;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Parking;

/// <summary>Cars, bays and all that flies about, from above. Shapes are turned, not the canvas: lips and shadows always fall straight down.</summary>
static partial class ParkingArt
{
    /// <summary>
    /// Drawing units to one world unit at size 1. Wheels divides by it: 58 * 1.24 / 108 puts a
    /// front wheel about .67 ahead of the middle, and 50 * 1.24 / 108 about .57 to the side.
    /// </summary>
    const float Unit = 108;
    /// <summary>
    /// Pale bays and pads mix its body colour into their own, which sinks them towards the ground.
    /// </summary>
    static readonly Hue Road = new("Road", Pal.Steel.Body, Pal.Mix(Pal.Steel.Lip, Pal.Ink.Light, .45f), Pal.Mix(Pal.Ink.Light, Pal.Ink.Body, .4f), Pal.Ink.Lip);
    static readonly Hue Lawn = Pal.Fern with { Light = Pal.Pear.Light, Body = Pal.Mix(Pal.Fern.Body, Pal.Pear.Body, .7f) };
    static readonly Hue Sand = new("Sand", Pal.Mix(Pal.Wood.Light, Pal.Cream.Light, .5f), Pal.Mix(Pal.Wood.Light, Pal.Cream.Body, .35f), Pal.Mix(Pal.Wood.Body, Pal.Cream.Lip, .3f), Pal.Wood.Lip);
    static readonly Hue[] hues = [Pal.Sky, Pal.Cherry, Pal.Honey, Pal.Fern, Pal.Guava];

    /// <summary>
    /// The colours repeat after five: car 5 is Sky again, like car 0. Numbers must not be negative,
    /// since the remainder would then fall outside the array.
    /// </summary>
    public static Hue HueOf(int car) => hues[car % hues.Length];

    /// <summary>
    /// Car outlines are written smaller than they are painted, and Set enlarges them by this.
    /// Whatever is drawn to fit a car without Set, such as lamps' light, must have it worked in
    /// already.
    /// </summary>
    const float Big = 1.24f;
    /// <summary>Front wheels from the middle of a car of size 1, in world units.</summary>
    public static readonly Vector2 Wheels = new Vector2(58, 50) * Big / Unit;

    /// <summary>What a car rolls on: shadow, rear wheels, bumper. Above it come the front wheels, which steer, and the body, which leans.</summary>
    public static Turning Chassis(float size, bool bumper) => Layer($"chassis {size:0.00} {bumper}", size, (c, turn) => Chassis(c, 0, 0, turn, bumper, false));
    /// <summary>
    /// The name holds number and size, the two values the painting depends on. Sizes that round to
    /// the same hundredth get the same name.
    /// </summary>
    public static Turning Body(int number, float size) => Layer($"car {number} {size:0.00}", size, (c, turn) => Body(c, 0, 0, turn, HueOf(number), Make.Racer, true));

    /// <summary>
    /// Painted about its own middle, not at its place on the car; Wheels says where that is. It has
    /// the same block as the rear wheels in Chassis, so a change to one needs the other.
    /// </summary>
    public static Turning Wheel(float size) => new($"front wheel {size:0.00}", Box(0, 0, 80 * size, 80 * size), (c, turn) => { c.Scale(size); Wheel(c, 0, 0, turn); }, 10, 180);

    /// <summary>Light before the lamps; like the brake lights it has no lip and can be turned as it is.</summary>
    public static Picture Beams(float size) => new($"beams {size:0.00}", new(90 * size, -110 * size, 290 * size, 110 * size), c =>
    {
        c.Scale(size);
        foreach (int k in new[] { -1, 1 })
        {
            // Written in enlarged units: the lamp at 85, 30 in Body lands near 105, 37, just
            // behind where the beam starts. At the far end the beams cover -74 to 10 and -6 to 78,
            // so they overlap in the middle. Invariant keeps the reader's culture from putting
            // another minus or decimal sign into the path text.
            using var beam = Svg(Invariant($"M112 {k * 34} L236 {k * 34 - 40} Q262 {k * 40} 236 {k * 34 + 44} Z"));
            Fill(c, beam, Pal.Honey.Light.A(.34f), 22);
        }
    });

    /// <summary>
    /// The lamps lie exactly over the red ones in Body: for a Racer, 6 - 85 * 1.14 is -90.9, times
    /// 1.24 is -113, and 32 * 1.24 is 40. If those move, these must follow.
    /// </summary>
    public static Picture Brakes(float size) => new($"brake lights {size:0.00}", new(-165 * size, -90 * size, -90 * size, 90 * size), c =>
    {
        c.Scale(size);
        foreach (int k in new[] { -1, 1 })
        {
            using SKPath halo = Oval(-116, k * 40, 24, 28), lamp = Block(-113, k * 40, 12, 30, 6);
            Fill(c, halo, Pal.Cherry.Body.A(.7f), 18);
            Fill(c, lamp, Pal.Cherry.Light);
        }
    });

    /// <summary>
    /// Box and canvas take the same size, so the paint routines can work as if it were 1. The box
    /// is square because what lies in it may point any way.
    /// </summary>
    static Turning Layer(string key, float size, Action<SKCanvas, float> paint) => new(key, Box(0, 0, 270 * size, 270 * size), (c, turn) => { c.Scale(size); paint(c, turn); });

    /// <summary>
    /// The order counts: Parked casts 1 to 3 to a make, which leaves out Racer, the make of the
    /// players' cars.
    /// </summary>
    enum Make { Racer, Van, PickUp, Mini }

    /// <summary>
    /// Enlarges and turns about the origin first and moves last, so x and y are neither enlarged
    /// nor turned. At turn 180 a wheel at 58, 50 comes to -72, -62 from the given place.
    /// </summary>
    static SKPath Set(SKPath p, float x, float y, float turn) => Moved(Turned(Scaled(p, Big), turn, 0, 0), x, y);

    static void Wheel(SKCanvas c, float x, float y, float turn)
    {
        using var wheel = Set(Block(0, 0, 50, 26, 11), x, y, turn);
        Toy(c, wheel, Pal.Ink, 9, 0, false);
    }

    /// <summary>
    /// Goes under Body, which covers the inner part of the wheels. With all it paints four wheels;
    /// without, the front pair is left to Wheel, so that it can steer.
    /// </summary>
    static void Chassis(SKCanvas c, float x, float y, float turn, bool bumper, bool all)
    {
        using (var s = Set(Block(0, 0, 204, 124, 50), x, y, turn)) Shadow(c, s, 16, 14, Pal.Ink.Shadow.A(.5f));
        // The rear pair must stay first, because Take(2) keeps just the head of the list. Wheels
        // reach 63 from the car's axis and the body 53, so 10 of each shows before enlarging.
        foreach (var (wx, wy) in new[] { (-58f, 50f), (-58f, -50f), (58f, 50f), (58f, -50f) }.Take(all ? 4 : 2))
        {
            using var wheel = Set(Block(wx, wy, 50, 26, 11), x, y, turn);
            Toy(c, wheel, Pal.Ink, 9, 0, false);
        }
        if (!bumper) return;
        using var bar = Set(Block(100, 0, 22, 104, 11), x, y, turn);
        Toy(c, bar, Pal.Steel, 10, 0, false);
    }

    static void Body(SKCanvas c, float x, float y, float turn, Hue h, Make make, bool mark)
    {
        // Hides the outer Set within this method and fills in place and turn; the outer one
        // therefore has to be called by its class name.
        SKPath Set(SKPath p) => ParkingArt.Set(p, x, y, turn);
        using var body = Set(Svg(make switch
        {
            Make.Van or Make.PickUp => "M-102 -30 Q-102 -54 -78 -54 L68 -54 Q100 -52 100 -20 L100 20 Q100 52 68 54 L-78 54 Q-102 54 -102 30 Z",
            Make.Mini => "M-84 -24 Q-86 -52 -52 -53 L40 -53 Q86 -50 86 0 Q86 50 40 53 L-52 53 Q-86 52 -84 24 Z",
            _ => "M-98 -26 Q-98 -52 -70 -53 L52 -53 Q102 -50 102 0 Q102 50 52 53 L-70 53 Q-98 52 -98 26 Z",
        }));
        Toy(c, body, h, 14, 0, false);
        // One number places the lights at both ends. The shorter Mini gets 70, which puts the
        // headlamps 16 behind its tip at 86 and the red lamps at 6 - 79.8, about -74, inside its
        // tail at -84.
        float nose = make == Make.Mini ? 70 : 85;
        foreach (int k in new[] { -1, 1 })
        {
            using SKPath lamp = Set(Oval(nose, k * 30, 10, 13)), red = Set(Block(6 - nose * 1.14f, k * 32, 10, 24, 5)),
                crease = Set(Svg(Invariant($"M{nose - 37} {k * 20} Q{nose - 15} {k * 18} {nose - 3} {k * 10}")));
            Fill(c, lamp, Pal.Honey.Light);
            Line(c, lamp, SKColors.White, 4);
            Fill(c, red, Pal.Cherry.Lip);
            Line(c, crease, h.Lip.A(.45f), 5);
        }
        using var glass = Set(Svg(make switch
        {
            Make.Van => "M-84 -40 L-84 40 L48 42 Q66 36 66 0 Q66 -36 48 -42 Z",
            Make.PickUp => "M-8 -40 L-8 40 L36 42 Q56 36 56 0 Q56 -36 36 -42 Z",
            _ => "M-66 -38 Q-76 0 -66 38 L26 40 Q46 36 46 0 Q46 -36 26 -40 Z",
        }));
        Fill(c, glass, Pal.Mix(Pal.Ink.Body, Pal.Sky.Shadow, .4f));
        Bevel(c, glass, 5, Pal.Sky.Light.A(.75f), SKColors.Transparent);
        // Follows the front edge of the glass: that lies at 46 on a Racer or Mini, at 56 on a
        // PickUp and at 66 on a Van, hence 0, 10 and 20. The shift comes before the turn and so
        // runs along the car.
        using var shine = Set(Moved(Svg("M32 -22 Q38 -6 36 10"), make == Make.Van ? 20 : make == Make.PickUp ? 10 : 0, 0));
        Line(c, shine, SKColors.White.A(.85f), 7);
        c.Save();
        // Lifts the roof up the canvas, whichever way the car points, since the shapes are already
        // turned when this applies.
        c.Translate(0, -7);
        using var roof = Set(make switch { Make.Van => Block(-22, 0, 112, 74, 20), Make.PickUp => Block(10, 0, 46, 70, 18), _ => Block(-20, 0, 72, 66, 22) });
        Toy(c, roof, h with { Body = Pal.Mix(h.Body, h.Light, .22f) }, 8, 0, false);
        // Three bars 36 apart, centred on the roof's middle at -22. They need the lift too, so
        // they come before Restore.
        if (make == Make.Van) foreach (int k in new[] { -58, -22, 14 }) { using var rack = Set(Block(k, 0, 9, 74, 4)); Toy(c, rack, Pal.Steel, 4, 0, false); }
        c.Restore();
        if (make == Make.PickUp)
        {
            // The bed spans -91 to -17 and the PickUp's glass begins at -8, so the two don't
            // touch.
            using var bed = Set(Block(-54, 0, 74, 80, 14));
            Well(c, bed, Pal.Wood.Lip, 7);
            foreach (var (dx, dy) in new[] { (-70f, -20f), (-38f, -18f), (-66f, 18f), (-36f, 20f) })
            {
                // A tiny circle is sent through Set merely to learn where the spot lands; the ball
                // is then painted there unturned.
                using var at = Set(Circle(dx, dy, 1));
                Ball(c, at.Bounds.MidX, at.Bounds.MidY, 20, Pal.Fern, false);
            }
        }
        if (make == Make.Mini) foreach (int k in new[] { -11, 11 }) { using var stripe = Set(Block(64, k, 30, 9, 4)); Fill(c, stripe, SKColors.White.A(.85f)); }
        if (!mark) return;
        // The middle of the Racer's roof: 20 behind the car's, times 1.24, is about 25, and 7 is
        // the roof's lift, which Restore has undone by now. Another make with a mark would need
        // its own distance.
        var m = At(x, y - 7, 25, turn + 180);
        Mark(c, h, m.X, m.Y, 25);
    }

    /// <summary>
    /// For a car in one piece: all four wheels, and no bumper.
    /// </summary>
    public static void Car(SKCanvas c, float x, float y, float turn, Hue h)
    {
        Chassis(c, x, y, turn, false, true);
        Body(c, x, y, turn, h, Make.Racer, true);
    }

    /// <summary>One that belongs to nobody here: other makes, other colours, no mark on the roof.</summary>
    static void Parked(SKCanvas c, float x, float y, float size, int kind)
    {
        // the players' cars alone are colourful
        Hue[] paints = [Pal.Cream, Sand, Pal.Steel];
        c.Save();
        c.Translate(x, y);
        c.Scale(size);
        // Four kinds in a row point one way and the next four the other, each up to 2 degrees
        // askew. Kind 7 gives 90 + 2 - 2, so 90. Its remainder by 3 is 1, which picks both Sand
        // and PickUp: make and paint go together.
        float turn = (kind / 4 % 2 == 0 ? -90 : 90) + kind % 5 - 2;
        Chassis(c, 0, 0, turn, false, true);
        Body(c, 0, 0, turn, paints[kind % paints.Length], (Make)(1 + kind % 3), false);
        c.Restore();
    }

    /// <summary>Where a bay's closed end lies on the stage: one step that way.</summary>
    static SKPoint Towards(float shut) => new(MathF.Round(MathF.Cos(shut * MathF.PI / 180)), -MathF.Round(MathF.Sin(shut * MathF.PI / 180)));
    /// <summary>A block that lies along or across a bay, whichever way that is open.</summary>
    static SKPath Laid(SKPoint way, float far, float wide, float tall, float round) =>
        way.X == 0 ? Block(0, way.Y * far, wide, tall, round) : Block(way.X * far, 0, tall, wide, round);

    /// <param name="shut">Where its closed end lies, in degrees.</param>
    public static Picture Bay(int car, float size, float shut, bool pale) => new($"bay {car} {size:0.00} {shut} {pale}", Box(0, 0, 280 * size, 280 * size), c =>
    {
        c.Scale(size);
        var h = HueOf(car);
        // Towards rounds to whole steps because Laid asks whether X is exactly 0, which the cosine
        // of 90 degrees as a float is not. Shut 90 gives 0, -1: the stop lies at 0, -92, towards
        // the top, and the mark at 0, 6. Only quarter turns make sense here.
        var way = Towards(shut);
        using SKPath all = Laid(way, 0, 196, 280, 40), floor = Laid(way, 0, 168, 252, 28), stop = Laid(way, 92, 112, 22, 11);
        Fill(c, all, SKColors.White.A(pale ? .55f : 1));
        Well(c, floor, pale ? Pal.Mix(h.Light, Road.Body, .55f) : Pal.Mix(h.Body, h.Light, .25f), 10);
        Mark(c, h, way.X * -6, way.Y * -6, 46);
        Toy(c, stop, Pal.Cream, 6, 0, false);
    });

    /// <summary>Before the open end of a bay in which somebody still stands.</summary>
    public static Picture Mat(int car, float size, float shut) => new($"bay mat {car} {size:0.00} {shut}", Box(0, 0, 450 * size, 450 * size), c =>
    {
        c.Scale(size);
        var h = HueOf(car);
        // The minus before 176 puts the mat on the open side. It covers 132 to 220 from the bay's
        // middle, so it overlaps the bay's rim, which ends at 140, by 8, and still fits the box's
        // half of 225.
        var way = Towards(shut);
        using SKPath mat = Laid(way, -176, 116, 88, 26), floor = Laid(way, -176, 96, 68, 18);
        Fill(c, mat, SKColors.White);
        Fill(c, floor, Pal.Mix(h.Body, h.Light, .25f));
        Mark(c, h, way.X * -176, way.Y * -176, 27);
    });

    public static Picture Glow(float size, float shut) => new($"bay glow {size:0.00} {shut}", Box(0, 0, 324 * size, 324 * size), c =>
    {
        c.Scale(size);
        // Stands out 2 beyond the bay's outer block of 196 by 280 on each side, and the box leaves
        // another 20 for the glow at the ends.
        using var all = Laid(Towards(shut), 0, 200, 284, 42);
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
        // The radius takes the size here, not the canvas, so the outline is 13 thick on a ring of
        // any size.
        using var ring = Circle(0, 0, 148 * size);
        Fill(c, ring, SKColors.White.A(.22f));
        Line(c, ring, SKColors.White.A(.9f), 13);
    });

    /// <summary>
    /// Like the other pictures without parameters, this makes a new Picture under the same name at
    /// each read.
    /// </summary>
    public static Picture Honk => new("honk", Box(0, 0, 240, 240), c =>
    {
        using var ring = Circle(0, 0, 108);
        Line(c, ring, Pal.Honey.Light, 18);
    });

    public static Picture Tip => new("pen tip", Box(0, 0, 100, 100), c =>
    {
        using SKPath halo = Circle(0, 0, 40), disc = Circle(0, 0, 22);
        Fill(c, halo, SKColors.White.A(.6f), 22);
        Fill(c, disc, SKColors.White);
    });

    /// <summary>The same where a line can't go on.</summary>
    public static Picture Stop => new("pen waits", Box(0, 0, 100, 100), c =>
    {
        using SKPath halo = Circle(0, 0, 42), disc = Circle(0, 0, 26), bar = Block(0, 0, 30, 10, 4);
        Fill(c, halo, Pal.Cherry.Light.A(.7f), 18);
        Toy(c, disc, Pal.Cherry, 4, 0, false);
        Fill(c, bar, SKColors.White);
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
        // The larger star must come first, or it would cover the smaller.
        Common.Doodle.Bump(c, 0, 0, 160, Pal.Tangerine, 11);
        Common.Doodle.Bump(c, 0, 0, 104, Pal.Honey);
    });

    public static Picture Cap => new("hub cap", Box(0, 0, 48, 48), c =>
    {
        using SKPath rim = Circle(0, 0, 21), hub = Circle(0, 0, 8);
        Toy(c, rim, Pal.Steel, 5, 0, false);
        Fill(c, hub, Pal.Steel.Lip);
        // Five holes, 72 degrees apart. At 14 from the middle with a radius of 3 they fill 11 to
        // 17, between the hub's edge at 8 and the rim's at 21.
        foreach (int turn in new[] { 0, 72, 144, 216, 288 }) { var p = At(0, 0, 14, turn); using var hole = Circle(p.X, p.Y, 3); Fill(c, hole, Pal.Ink.Body); }
    }) { Margin = 8 };

    /// <summary>
    /// The origin lies in the foot, not in the middle of the picture, so the box reaches 76 up but
    /// 40 down.
    /// </summary>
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

    public static void Card(SKCanvas c)
    {
        // The lines bound two places, with middles near -51 and 45; the parked car and the bay
        // below are set into them.
        foreach (int x in new[] { -98, -4, 94 }) { using var line = Block(x, -78, 8, 112, 4); Fill(c, line, SKColors.White.A(.75f)); }
        c.Save();
        c.Translate(46, -62);
        c.Scale(.4f);
        // Bay number 1 is Cherry by HueOf, which the line and the car further down name outright;
        // a new colour has to be changed in all three.
        Bay(1, 1, 90, false).Paint(c);
        c.Restore();
        c.Save();
        c.Translate(-50, -62);
        c.Scale(.44f);
        Parked(c, 0, 0, 1, 0);
        c.Restore();
        using (var way = Svg("M-40 60 C10 60 44 40 46 -50"))
        {
            // The wider white stroke goes under the coloured one and leaves a rim of 3.5 on each
            // side. The dashes are a path of their own laid along this curve, so both must be
            // reshaped together.
            Line(c, way, SKColors.White, 25);
            Line(c, way, Pal.Cherry.Body, 18);
            using var dashes = Svg("M4 52 L16 45 M30 32 L36 20 M42 2 L44 -12 M46 -30 L46 -44");
            Line(c, dashes, SKColors.White, 5);
        }
        // Painted before the car, whose tail ends near -120 and so covers part of them.
        foreach (var (x, y, r) in new[] { (-112f, 70f, 11f), (-130f, 60f, 8f), (-128f, 80f, 6f) }) { using var puff = Circle(x, y, r); Fill(c, puff, SKColors.White); }
        c.Save();
        c.Translate(-46, 56);
        c.Scale(.6f);
        Car(c, 0, 0, -8, Pal.Cherry);
        c.Restore();
        c.Save();
        c.Translate(104, 66);
        c.Scale(.62f);
        Cone_(c, 0, 4);
        c.Restore();
    }
}
