/*
 * Describes each land as data and draws the figures that stand in it. Landscape asks Of for a
 * Scenery once when it is added, then paints from it: sky, light, drifting shapes, and hills with
 * things between them. Each Thing holds a closure, so Tree, Pine, House and the like run only when
 * Landscape paints the ground. It saves the canvas, moves it to the thing's place and restores it
 * afterwards, so these painters draw around 0, 0 with negative y upward, and may scale or move the
 * canvas without undoing it.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.LetterDish;

/// <summary>The ten lands. Behind the answers lies only calm sky; strong colour begins at the dish.</summary>
static class Lands
{
    /// <summary>
    /// Shared by several lands, so its elements must not be changed. Landscape tints colour i with
    /// the hour, from High to Low by min(1, 2i / (count - 1)); with five colours that gives 0, .5,
    /// 1, 1, 1.
    /// </summary>
    static readonly SKColor[] day = [Pal.Sky.Body, Pal.Mix(Pal.Sky.Light, Pal.Sky.Body, .3f), Pal.Sky.Light, Pal.Honey.Light, Pal.Honey.Light];

    /// <summary>
    /// Names must match exactly; any other gets the last arm, the orchard with the barn. A thing's
    /// first number says how many hills are painted before it: 0 puts the whale behind all three, 3
    /// puts things in front of them. A number above the count of hills would never be painted.
    /// Within one number Landscape sorts by y, so the order in these lists matters only for equal
    /// y. Things not marked as the only one are repeated beyond the stage.
    /// </summary>
    public static Scenery Of(World world) => world.Name switch
    {
        "Beach" => new(day, Pal.Honey, Cloud,
            [new(Pal.Lagoon, 960, 6, 8, 6, .1f), new(Pal.Sky, 1040, 8, -8, 6, .3f), new(Pal.Honey, 1150, 22, 16, 8, .1f)],
            [
                It("ship", 1, 700, 960, 70, true), It("palm", 2, 846, 1090, 120), It("umbrella", 3, 96, 1270, 96, true), It("palm", 2, 60, 1090, 120),
                .. Foot("shell", "crab", "bucket", "shell", "beachball", "fish"),
            ]),
        "Lake" => new(day, Pal.Honey, Cloud,
            [new(Pal.Fern, 980, 26, 22, -14, .1f), new(Pal.Pear, 1050, -18, 18, 0, .2f), new(Pal.Lagoon, 1130, 6, 8, 5, .2f)],
            [
                Pine(1, 690, 970, .6f), Pine(1, 770, 990, .8f), Pine(2, 850, 1050, .7f), Pine(2, 60, 1080, 1), It("duck", 3, 940, 1190, 72, true), It("duck", 3, 1030, 1216, 50, true),
                .. Foot("lilypad", "frog", "lilypad", "fish", "lilypad", "flower"),
            ]),
        "Forest" => new([Pal.Sky.Body, Pal.Sky.Light, Pal.Pear.Light, Pal.Pear.Light], Pal.Honey, Cloud,
            [new(Pal.Lagoon, 950, 18, 24, 10, .2f), new(Pal.Fern, 1050, -20, 22, 10, .35f), new(Pal.Fern, 1150, 18, 20, 0, .5f)],
            [
                .. Pines(1, 40, 960, 1050, .7f, 8), .. Pines(2, 60, 1080, 1040, 1, 6), It("owl", 3, 990, 1250, 66, true),
                .. Foot("mushroom", "hedgehog", "acorn", "mushroom", "squirrel", "leaf"),
            ]),
        "Snow" => new([Pal.Blueberry.Light, Pal.Sky.Light, SKColors.White, SKColors.White], Pal.Honey, Cloud,
            [new(Pal.Sky, 940, 30, 36, 18, .1f), new(snow with { Body = Pal.Mix(Pal.Sky.Light, SKColors.White, .3f) }, 1050, -20, 24, 8, 0), new(snow, 1150, 18, 20, 0, 0)],
            [
                Pine(1, 700, 960, .5f), It("fir", 2, 846, 1070, 100, true), Pine(2, 1040, 1120, .8f), Pine(2, 60, 1090, 1), Pine(2, 150, 1080, .7f), It("snowman", 3, 980, 1250, 92, true),
                .. Foot("snowflake", "penguin", "woolly hat", "snowflake", "cocoa", "snowflake"),
            ]),
        "Desert" => new([Pal.Sky.Body, Pal.Sky.Light, Pal.Honey.Light, Pal.Tangerine.Light], Pal.Honey, Haze,
            [new(Pal.Tangerine, 960, 26, 30, -16, 0), new(Pal.Cherry, 1060, -22, 16, 10, 0), new(Pal.Honey, 1150, 20, 20, 0, .3f)],
            [
                Cactus(2, 846, 1090, 1), Cactus(2, 60, 1100, 1.1f), Cactus(1, 690, 970, .5f), It("camel", 3, 960, 1240, 90, true),
                .. Foot("flower", "snail", "bone", "flower", "worm", "hedgehog"),
            ]),
        "Night camp" => new([Pal.Blueberry.Lip, Pal.Blueberry.Body, Pal.Grape.Body, Pal.Grape.Light], Pal.Cream, Haze,
            [new(Pal.Blueberry, 960, 24, 30, 14, .6f), new(Pal.Grape, 1060, -20, 20, 8, .7f), new(Pal.Blueberry, 1150, 18, 20, 0, 1)],
            [
                .. Pines(1, 330, 970, 1050, .8f, 6), It("tent", 3, 960, 1240, 104, true), It("campfire", 3, 90, 1290, 72, true),
                .. Foot("star", "owl", "marshmallows", "star", "bat", "star"),
            ]) { Hours = .4f },
        "Village" => new(day, Pal.Honey, Cloud,
            [new(Pal.Pear, 970, 20, 26, 14, .1f), new(Pal.Fern, 1060, -16, 20, 8, .1f), new(Pal.Pear, 1150, 18, 20, 0, .5f)],
            [
                new(1, 700, 960, c => House(c, .62f, Pal.Honey)), new(2, 846, 1080, c => House(c, .9f, Pal.Cherry)),
                new(2, 1000, 1120, c => House(c, .9f, Pal.Sky)), new(2, 70, 1080, c => House(c, 1.1f, Pal.Guava)),
                .. Foot("flower", "hen", "flower", "cat", "birdhouse", "flower"),
            ]),
        "Reef" => new([Pal.Sky.Light, Pal.Sky.Body, Pal.Lagoon.Body, Pal.Blueberry.Light], null, (c, wide) => Catalogue.Draw(c, "fish", 0, -wide * .2f, wide * .34f),
            [new(Pal.Lagoon, 960, 24, 30, 14, .5f), new(Pal.Blueberry, 1060, -20, 20, 8, .4f), new(Pal.Honey, 1160, 18, 20, 0, .2f)],
            [
                It("whale", 0, 190, 900, 110, true), It("coral", 2, 840, 1100, 90), It("coral", 1, 700, 980, 56), It("coral", 2, 70, 1080, 120), It("octopus", 3, 980, 1260, 80, true),
                .. Foot("shell", "crab", "star", "coral", "shell", "seal"),
            ]) { Hours = .3f },
        "Clouds" => new([Pal.Sky.Body, Pal.Sky.Light, Pal.Guava.Light, Pal.Honey.Light], Pal.Honey, Cloud,
            [new(snow with { Light = Pal.Guava.Light, Body = Pal.Guava.Light }, 970, 24, 30, 24, 0), new(snow with { Body = Pal.Sky.Light }, 1060, -20, 26, 20, 0), new(snow, 1150, 18, 24, 18, 0)],
            [
                It("rainbow", 1, 670, 980, 110, true), It("castle", 2, 840, 1090, 104, true), It("balloon", 2, 70, 1060, 90),
                .. Foot("star", "kite", "balloon", "star", "unicorn", "star"),
            ]),
        _ => new(day, Pal.Honey, Cloud,
            [new(Pal.Lagoon, 970, 22, -10, 26), new(Pal.Pear, 1056, 14, -24, -10, .2f), new(Pal.Fern, 1150, 14, 22, 0, .3f)],
            [
                new(2, 848, 1124, Barn, true), new(2, 268, 1100, c => Tree(c, .5f)), new(2, 84, 1160, c => Tree(c, .84f)), new(2, 1016, 1196, c => Tree(c, .6f)),
                .. Flowers(Pal.Guava, Pal.Cream, Pal.Honey), new(3, 72, 1400, c => Orange(c, 36)), new(3, 1012, 1392, c => Orange(c, 34)),
            ]),
    };

    /// <summary>
    /// The hills of Snow and Clouds take copies through "with", which leave this one as it is.
    /// Their tone of 0 starts the upper edge at the pure Light colour.
    /// </summary>
    static readonly Hue snow = new("Snow", SKColors.White, Pal.Mix(SKColors.White, Pal.Sky.Light, .22f), Pal.Mix(Pal.Sky.Light, Pal.Sky.Body, .25f), Pal.Sky.Shadow);

    /// <summary>
    /// Draws at .9 r above the given y, so that y means the foot: the ship with r 70 at y 960 is
    /// drawn at 897.
    /// </summary>
    static Thing It(string name, int before, float x, float y, float r, bool only = false) => new(before, x, y, c => Catalogue.Draw(c, name, 0, -r * .9f, r), only);

    static Thing Pine(int before, float x, float y, float s) => new(before, x, y, c => Pine(c, s));
    static Thing Cactus(int before, float x, float y, float s) => new(before, x, y, c => Cactus(c, s));

    /// <summary>A row of trees of three sizes.</summary>
    static IEnumerable<Thing> Pines(int before, float from, float y, float to, float s, int count) =>
        Enumerable.Range(0, count).Select(i => Pine(before, from + (to - from) * i / (count - 1), y + i * 37 % 40, s * (.8f + .16f * (i * 2 % 3))));

    /// <summary>Small things beside the dish, clear of the buttons.</summary>
    static IEnumerable<Thing> Foot(params string[] names)
    {
        (float X, float Y, float R)[] at = [(70, 1440, 46), (84, 1620, 54), (1010, 1440, 44), (1000, 1640, 52), (268, 1880, 46), (806, 1884, 44)];
        // There are six places, and names fill them in order: the third name goes to 1010, 1440.
        // Fewer names leave the last places empty; a seventh would throw when the list is built.
        return names.Select((n, i) => It(n, 3, at[i].X, at[i].Y, at[i].R));
    }

    static IEnumerable<Thing> Flowers(params Hue[] hues)
    {
        (float X, float Y, float R)[] at = [(70, 1290, 26), (132, 1600, 24), (52, 1500, 20), (1020, 1300, 24), (968, 1610, 27), (1040, 1480, 20), (262, 1856, 24), (806, 1868, 22)];
        // Hues go round in turn: with three, places 0, 3 and 6 share the first. The remainder is
        // taken inside the closure, so an empty list of hues would fail only when painting.
        return at.Select((p, i) => new Thing(3, p.X, p.Y, c => Flower(c, p.R, hues[i % hues.Length])));
    }

    // ------------------------------------------------------------------ what drifts

    static void Cloud(SKCanvas c, float wide) => Doodle.Cloud(c, 0, 0, wide, 7);
    /// <summary>
    /// Landscape names the picture of a drifting shape by land and width alone, so the drawing must
    /// not depend on anything else that changes.
    /// </summary>
    static void Haze(SKCanvas c, float wide) => Doodle.Haze(c, 0, 0, wide);

    // ------------------------------------------------------------------ what stands

    static void Tree(SKCanvas c, float s)
    {
        // Scaling first keeps the numbers below in full-size units and holds the foot in place: at
        // .5 the crown's top, 324 up, comes to 162.
        c.Scale(s);
        using var trunk = Poly(8, (-16, -130), (16, -130), (26, 6), (-26, 6));
        Toy(c, trunk, Pal.Wood, 4, 0, false);
        // One joined shape gets one finish instead of four overlapping ones. Its lowest circle
        // reaches down to -70 and so hides the trunk's top at -130, which is why the trunk comes
        // first.
        using var crown = Joined(Circle(0, -220, 104), Circle(-78, -170, 72), Circle(78, -170, 72), Circle(0, -150, 80));
        Toy(c, crown, Pal.Fern, 14, 0, false);
        using var light = Oval(-26, -276, 52, 26);
        Fill(c, light, Pal.Pear.Light.A(.5f), 26);
        foreach (var (u, v) in new[] { (-70f, -196f), (-10f, -258f), (62f, -212f), (8f, -170f), (-44f, -136f), (88f, -150f) }) Ball(c, u, v, 21, Pal.Tangerine, false);
    }

    static void Flower(SKCanvas c, float r, Hue h)
    {
        // Five petals, 72 degrees apart. Neighbouring centres are about .73 r from each other and
        // each radius is .46 r, so they overlap, and Simplify merges them into one outline.
        using var p = Build(b => { for (int i = 0; i < 5; i++) { var q = At(0, 0, r * .62f, -90 + 72 * i); b.AddCircle(q.X, q.Y, r * .46f); } }).Simplify()!;
        Toy(c, p, h, r * .2f, 0, false);
        // Petal centres lie .62 r out but reach only .46 r back, which leaves a gap in the middle.
        // The eye covers it and so has to come last.
        using var eye = Circle(0, 0, r * .34f);
        // A honey flower takes a tangerine eye, since a honey one would not stand out.
        Fill(c, eye, h == Pal.Honey ? Pal.Tangerine.Body : Pal.Honey.Body);
    }

    /// <summary>
    /// Centred on its place, as Flower is, so the y given in Of is the middle and not the foot.
    /// </summary>
    static void Orange(SKCanvas c, float r)
    {
        Ball(c, 0, 0, r, Pal.Tangerine);
        Leaf(c, 0, -r * .9f, r * .78f, 0, 3);
    }

    static void Barn(SKCanvas c)
    {
        using var barn = Poly(8, (-58, -94), (0, -148), (58, -94), (58, 0), (-58, 0));
        Toy(c, barn, Pal.Cherry, 4, 0, false);
        using var roof = Svg("M-70 -92 L0 -154 L70 -92");
        // The same path is drawn twice: the cream line, 17 wide, leaves 2.5 of this darker one
        // showing on each side.
        Line(c, roof, Pal.Cherry.Shadow.A(.4f), 22);
        Line(c, roof, Pal.Cream.Body, 17);
        using var gate = Block(0, -26, 44, 60, 12);
        Fill(c, gate, Pal.Cream.Body);
    }

    static void Pine(SKCanvas c, float s)
    {
        c.Scale(s);
        using var trunk = Block(0, -14, 30, 44, 8);
        Toy(c, trunk, Pal.Wood, 4, 0, false);
        // From the bottom up, with half-widths 76, 58 and 40. Each tier starts 50 higher but is 96
        // tall, so its base covers the tip of the one before by 46; the reverse order would show
        // the tips.
        for (int i = 0; i < 3; i++)
        {
            float w = 76 - i * 18, y = -28 - i * 50;
            using var tier = Poly(12, (-w, y), (0, y - 96), (w, y));
            Toy(c, tier, Pal.Fern, 8, 0, false);
        }
    }

    static void Cactus(SKCanvas c, float s)
    {
        c.Scale(s);
        // Both arms start at 4 from the middle, well inside the body's half-width of 23, so that
        // joining leaves no gap.
        using var arms = Tube(Svg("M-4 -64 H-46 V-104 M4 -44 H44 V-92"), 30);
        using var body = Block(0, -70, 46, 160, 23);
        using var all = Joined(arms, body);
        Toy(c, all, Pal.Fern, 8, 0, false);
        Flower(c, 0, -154, 17, Pal.Guava);
    }

    static void Flower(SKCanvas c, float x, float y, float r, Hue h)
    {
        // The canvas stays moved afterwards, so a caller must draw this last, as Cactus does.
        c.Translate(x, y);
        Flower(c, r, h);
    }

    static void House(SKCanvas c, float s, Hue roof)
    {
        c.Scale(s);
        using var walls = Block(0, -50, 112, 110, 12);
        Toy(c, walls, Pal.Cream, 4, 0, false);
        // The eaves lie at -98, below the walls' top at -105, and 20 wider on each side, so the
        // roof must be painted over the walls.
        using var top = Poly(14, (-76, -98), (0, -172), (76, -98));
        Toy(c, top, roof, 8, 0, false);
        using var door = Block(-22, -28, 34, 62, 12);
        Fill(c, door, roof.Lip);
        using var window = Block(26, -52, 34, 34, 9);
        Well(c, window, Pal.Sky.Light, 4);
    }
}
