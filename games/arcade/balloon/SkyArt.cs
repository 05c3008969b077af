/*
 * Builds the pictures Sky paints its background with: stretches of a level, a single soft cloud,
 * and the cloud row on a level's edge. Stretch lays a gradient over its area, then chooses what
 * else to paint by colour and part: light and land for the home stretch, stars at night, a sun at
 * noon and in the evening, birds by day. Y grows downwards, so a stretch that stands on 0 has its
 * top at minus its height. Chance is seeded from colour and part, so a picture painted again comes
 * out the same.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade.Balloon;

/// <summary>Pictures of the sky, in stage units: its colours and lights, clouds, and the land below it.</summary>
static class SkyArt
{
    /// <summary>From top to bottom: dawn, noon, meadow, evening, night.</summary>
    static readonly SKColor[][] tones =
    [
        [Pal.Mix(Pal.Grape.Light, Pal.Grape.Body, .3f), Pal.Mix(Pal.Guava.Light, Pal.Grape.Light, .3f), Pal.Mix(Pal.Tangerine.Light, SKColors.White, .3f)],
        [Pal.Mix(Pal.Sky.Light, Pal.Sky.Body, .5f), Pal.Sky.Light, Pal.Mix(Pal.Sky.Light, SKColors.White, .65f)],
        [Pal.Mix(Pal.Lagoon.Light, Pal.Lagoon.Body, .35f), Pal.Mix(Pal.Lagoon.Light, Pal.Honey.Light, .5f), Pal.Honey.Light],
        [Pal.Blueberry.Light, Pal.Mix(Pal.Blueberry.Light, Pal.Guava.Light, .5f), Pal.Guava.Light],
        [Pal.Mix(Pal.Ink.Light, Pal.Ink.Body, .45f), Pal.Mix(Pal.Ink.Light, Pal.Grape.Lip, .35f), Pal.Mix(Pal.Ink.Light, Pal.Grape.Light, .5f)],
    ];
    /// <summary>
    /// Index of the last row of tones. The tests for 1 and 3 in Stretch rest on the same row order,
    /// and Sky.Colours has to equal the number of rows, because Sky counts its colour round by it.
    /// </summary>
    const int Night = 4;

    /// <summary>A stretch of a level: its lower half, its upper half, or all in one. It stands on 0.</summary>
    public static Picture Stretch(int colour, int part, float height)
    {
        // a hair larger, so that no seam is seen
        var area = new SKRect(-490, -height - 2, 490, 2);
        // The name carries colour, part and rounded height, which are what the painting depends
        // on.
        return new($"sky {colour} {part} {height:0}", area, c =>
        {
            var t = tones[colour];
            using var all = Build(b => b.AddRect(area));
            // Both halves have t[1] where they meet, so the gradient runs on from one into the
            // other.
            Grade(c, all, part switch { 0 => [t[1], t[2]], 1 => [t[0], t[1]], _ => t });
            // The light goes first: the far hills, about 220 high at that spot, cover the lower
            // rim of its disc, which reaches down to 174.
            if (part == 2) { Light(c, -165, -270, 96, Pal.Honey.Light); Land(c); }
            else if (colour == Night) Stars(c, height, part);
            // the sun stands high at noon and low in the evening
            else if (colour == 1 && part == 1 || colour == 3 && part == 0) Light(c, colour == 1 ? -270 : 240, colour == 1 ? -700 : -420, 92, colour == 1 ? Pal.Honey.Light : Pal.Tangerine.Light);
            if (part < 2 && colour != Night) Birds(c, colour, height, part);
        }) { Margin = 0 };
    }

    static void Light(SKCanvas c, float x, float y, float r, SKColor colour)
    {
        using (var far = Circle(x, y, r * 2.3f)) Fill(c, far, SKColors.White.A(.16f), 50);
        using (var near = Circle(x, y, r * 1.45f)) Fill(c, near, SKColors.White.A(.24f), 16);
        // soft and pale, so that nobody takes it for an obstacle
        using var disc = Circle(x, y, r);
        Fill(c, disc, Pal.Mix(colour, SKColors.White, .45f).A(.8f), 7);
    }

    /// <summary>Where the flight begins: two rows of hills with trees, and a house.</summary>
    static void Land(SKCanvas c)
    {
        SKColor far = Pal.Mix(Pal.Lagoon.Light, Pal.Honey.Light, .35f), near = Pal.Mix(Pal.Fern.Light, Pal.Honey.Light, .35f), tree = Pal.Mix(Pal.Fern.Body, Pal.Lagoon.Light, .3f);
        // Runs to 500 at the sides and 10 below, past the area's 490 and 2, so the cut ends stay
        // out of the picture.
        using (var hills = Svg("M-500 10 V-190 Q-330 -330 -130 -200 Q60 -90 230 -230 Q380 -330 500 -220 V10 Z")) Fill(c, hills, far);
        foreach (var (x, y, r) in new[] { (-400f, -166f, 34f), (-344, -150, 44), (330, -134, 46), (394, -148, 34) })
        {
            using var trunk = Block(x, y + r * 1.3f, r * .3f, r * 1.4f, r * .14f);
            Fill(c, trunk, Pal.Wood.Lip.A(.8f));
            using var crown = Circle(x, y, r);
            Fill(c, crown, tree);
            using var light = Circle(x - r * .25f, y - r * .3f, r * .5f);
            Fill(c, light, SKColors.White.A(.2f));
        }
        using (var wall = Block(226, -118, 74, 66, 8)) Fill(c, wall, Pal.Cream.Body);
        using (var roof = Poly(8, (174, -142), (226, -196), (278, -142))) Fill(c, roof, Pal.Mix(Pal.Guava.Body, Pal.Tangerine.Light, .3f));
        using (var door = Block(226, -104, 20, 36, 8)) Fill(c, door, Pal.Wood.Body);
        // Last, to cover the feet of the trunks: the leftmost trunk ends at -98, where this hill
        // is already about 126 high.
        using (var hill = Svg("M-500 10 V-100 Q-300 -170 -60 -92 Q180 -40 500 -130 V10 Z")) Fill(c, hill, near);
    }

    static void Stars(SKCanvas c, float height, int part)
    {
        var chance = new Random(part + 3);
        for (int i = 0; i < 26; i++)
        {
            // One star to each of 26 equal bands, so no part of the height stays bare: at 1560 a
            // band is 60 and the first star sits at -30. A further call on chance would shift the
            // stars that follow.
            float x = chance.Next(-460, 460), y = -height * (i + .5f) / 26, r = 5 + 11 * chance.NextSingle();
            if (i % 4 == 0) Signs.Spark(c, x, y, r * 1.5f, SKColors.White.A(.75f));
            else { using var dot = Circle(x, y, r * .35f); Fill(c, dot, SKColors.White.A(.6f)); }
        }
        if (part != 1) return;
        Light(c, 250, -height * .5f, 88, Pal.Honey.Light);
        // Here x counts from the middle of the stage but y from the middle of the moon, so a moon
        // moved sideways needs new x values.
        foreach (var (x, y, r) in new[] { (222f, -18f, 17f), (276, 24, 22), (268, -42, 11) })
        {
            using var crater = Circle(x, -height * .5f + y, r);
            Fill(c, crater, Pal.Honey.Body.A(.25f));
        }
    }

    static void Birds(SKCanvas c, int colour, float height, int part)
    {
        // Four day colours and two halves give the seeds 0 to 7, so no two of these pictures share
        // a flock.
        var chance = new Random(colour * 2 + part);
        float x = chance.Next(-300, 300), y = -height * (.25f + .5f * chance.NextSingle());
        for (int i = 0; i < 3; i++)
        {
            using var wings = Svg("M-1 -.15 Q-.55 -.85 0 0 Q.55 -.85 1 -.15", x + i * 76 - (i == 1 ? 14 : 0), y + i % 2 * 52, 32 - i * 4);
            Line(c, wings, Pal.Grape.Shadow.A(.4f), 6);
        }
    }

    static void DrawCloud(SKCanvas c, float x, float y, float s, float blur)
    {
        using var p = Build(b =>
        {
            b.AddRoundRect(new(x - 150 * s, y - 30 * s, x + 150 * s, y + 40 * s), 35 * s, 35 * s);
            b.AddCircle(x - 58 * s, y - 34 * s, 56 * s);
            b.AddCircle(x + 34 * s, y - 48 * s, 76 * s);
        });
        using var one = p.Simplify()!;
        Fill(c, one, SKColors.White, blur);
    }

    /// <summary>
    /// The cloud itself spans -150 to 150 and -124 to 40; the rest of the bounds is room for its
    /// blurred rim.
    /// </summary>
    public static readonly Picture Cloud = new("cloud", new(-190, -160, 190, 80), c => DrawCloud(c, 0, 0, 1, 10));
    /// <summary>Puffs from edge to edge, round above and below.</summary>
    public static readonly Picture CloudRow = new("cloud row", new(-560, -190, 560, 170), c =>
    {
        using var row = Build(b =>
        {
            // Remainders stand in for chance: puff 1 gets y 37 - 25 = 12 and radius 74 + 7 = 81.
            // Steps of 85 stay below the sum of two neighbouring radii, so the row has no gaps.
            for (int i = 0; i < 13; i++) b.AddCircle(-510 + i * 85, i * 37 % 50 - 25, 74 + i * 53 % 46);
        });
        using var one = row.Simplify()!;
        Fill(c, one, Pal.Grape.Light.A(.35f), 14, 16);
        Fill(c, one, SKColors.White, 5);
    });
}
