/*
 * Paints planks from an outline, a Hue, a grain angle and a seed. Whole works from the bottom up:
 * Shade, then a stack of lip copies, then Face on top. Face draws the grain in a frame turned
 * along it, the one in which Knots and Warp count their coordinates, and returns to the frame of
 * the canvas for carving and edge. Drilled makes the path with screw holes that WoodScene gives to
 * the view of a plank. Nothing is remembered between calls, and the same seed gives the same grain
 * again.
 */
namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>The wood tones, and how a plank is painted: a moulded body, flowing grain that bends round its knots, a light edge.</summary>
public static class Timber
{
    /// <summary>
    /// HoleRadius is shared with the holes painted on the board, so that a plank hole and a board
    /// hole cover each other exactly when they line up.
    /// </summary>
    public const float Lip = 17, HoleRadius = 33, ShadeDown = Lip * 1.9f;
    const float ShadeBlur = Lip * 2.1f;
    /// <summary>So far the soft shadow reaches beyond the plank, whatever its size.</summary>
    public const float ShadeReach = ShadeBlur * 1.5f;

    static readonly Hue Oak = Pal.Wood;
    /// <summary>
    /// The four colours are light, body, lip and shadow. The mixed tones all borrow the shadow of
    /// Pal.Wood.
    /// </summary>
    static readonly Hue Birch = new("Birch", SKColors.White, Pal.Mix(Pal.Cream.Body, Pal.Wood.Light, .62f), Pal.Mix(Pal.Wood.Body, Pal.Wood.Lip, .12f), Pal.Wood.Shadow);
    static readonly Hue Pine = new("Pine", Pal.Honey.Light, Pal.Mix(Pal.Honey.Body, Pal.Wood.Light, .42f), Pal.Mix(Pal.Honey.Lip, Pal.Wood.Lip, .4f), Pal.Wood.Shadow);
    static readonly Hue Walnut = new("Walnut", Pal.Wood.Body, Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .18f), Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .8f), Pal.Wood.Shadow);
    static readonly Hue Redwood = new("Redwood", Pal.Mix(Pal.Tangerine.Light, Pal.Wood.Body, .4f), Pal.Mix(Pal.Tangerine.Lip, Pal.Wood.Body, .38f),
        Pal.Mix(Pal.Tangerine.Shadow, Pal.Wood.Lip, .35f), Pal.Wood.Shadow);
    static readonly Hue Chestnut = new("Chestnut", Pal.Wood.Light, Pal.Mix(Pal.Wood.Body, Pal.Wood.Lip, .5f), Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .45f), Pal.Wood.Shadow);

    /// <summary>
    /// WoodScene stores the index of a name from this list, so changing the order changes the
    /// numbers. A new tone needs an entry here and a case in Tone, which otherwise paints it as
    /// Oak.
    /// </summary>
    public static List<string> Tones { get; } = ["Oak", "Birch", "Pine", "Walnut", "Redwood", "Chestnut"];
    public static Hue Tone(string name) => name switch
    {
        "Birch" => Birch, "Pine" => Pine, "Walnut" => Walnut, "Redwood" => Redwood, "Chestnut" => Chestnut, _ => Oak,
    };

    /// <summary>The plank with its screw holes.</summary>
    public static SKPath Drilled(SKPath outline, float[][] holes) => Kit.Build(b =>
    {
        // a hole stays open when it runs round the other way than the plank
        var way = Outline.Area(Outline.Corners(outline)) > 0 ? SKPathDirection.CounterClockwise : SKPathDirection.Clockwise;
        b.AddPath(outline);
        foreach (var h in holes) b.AddCircle(h[0], h[1], HoleRadius, way);
    });

    /// <summary>A plank as it lies at rest, turned so far: its lip and shadow are straight below it.</summary>
    public static void Whole(SKCanvas c, SKPath path, Hue h, float grain, int seed, SKPath? carve, float turn = 0)
    {
        using var p = Kit.Turned(path, turn, 0, 0);
        Shade(c, p, ShadeDown);
        // Twelve copies from 17 down to 0.5, the lowest first, so that each covers all but a thin
        // strip of the one before. Only the first, at 17, is above 15.5 and gets the darker
        // colour, which leaves a dark line along the bottom.
        for (float y = Lip; y > 0; y -= 1.5f)
        {
            c.Save();
            c.Translate(0, y);
            Kit.Fill(c, p, y > Lip - 1.5f ? Pal.Mix(h.Lip, h.Shadow, .25f) : h.Lip);
            c.Restore();
        }
        // Takes the unturned path, because Face turns it itself; p would be turned twice.
        Face(c, path, h, grain, seed, carve, turn);
    }

    public static void Shade(SKCanvas c, SKPath p, float down) => Kit.Shadow(c, p, down, ShadeBlur, Pal.Ink.Shadow.A(.5f));

    /// <summary>Its grain turns with it, the light on it doesn't.</summary>
    public static void Face(SKCanvas c, SKPath path, Hue h, float grain, int seed, SKPath? carve, float turn = 0)
    {
        using var p = Kit.Turned(path, turn, 0, 0);
        Kit.Grade(c, p, Pal.Mix(h.Light, h.Body, .35f), h.Body, h.Body, Pal.Mix(h.Body, h.Lip, .18f));
        var b = path.Bounds;
        // Half the diagonal and a margin, so that the lines cover the plank whatever way the grain
        // runs: bounds of 300 x 400 give 250 + 20 = 270.
        float half = MathF.Sqrt(b.Width * b.Width + b.Height * b.Height) / 2 + 20;
        // The sequence of draws decides the pattern: knots, phase, then the values of each line. A
        // draw added or moved changes the look of existing planks.
        var random = new Random(seed);
        c.Save();
        // The clip comes before the rotations because p is turned already. After them, 0,0 is the
        // middle of the bounds and x runs along the grain.
        c.ClipPath(p, SKClipOperation.Intersect, true);
        c.RotateDegrees(turn);
        c.Translate(b.MidX, b.MidY);
        c.RotateDegrees(grain);
        var knots = Knots(random, half, b, grain);
        float phase = random.NextSingle() * 6;
        for (float y = -half; y < half;)
        {
            float step = 17 + random.NextSingle() * 17, width = 4.5f + random.NextSingle() * 3.5f, alpha = .2f + random.NextSingle() * .2f;
            // About one line in three starts late, and one in three ends early. The start stays
            // left of the middle and the end right of it, so a line never runs backwards.
            float from = random.Next(3) == 0 ? -half + random.NextSingle() * half : -half, to = random.Next(3) == 0 ? half - random.NextSingle() * half : half;
            using var line = Kit.Build(q =>
            {
                q.MoveTo(from, Warp(from, y, phase, knots));
                for (float x = from + 14; x <= to; x += 14) q.LineTo(x, Warp(x, y, phase, knots));
            });
            if (random.Next(4) == 0) Kit.Line(c, line, h.Light.A(.22f), step * .8f);
            else Kit.Line(c, line, h.Lip.A(alpha), width);
            // The gap to the next line is 17 to 34 units, and a broad light streak fills .8 of it.
            y += step;
        }
        foreach (var k in knots)
        {
            using var rim = Kit.Oval(k.X, k.Y, 25, 13);
            Kit.Fill(c, rim, h.Lip.A(.42f));
            using var core = Kit.Oval(k.X + 1, k.Y, 12, 6);
            Kit.Fill(c, core, Pal.Mix(h.Lip, h.Shadow, .6f).A(.7f));
        }
        // Back to the unturned canvas: the carving is turned as a path instead, and needs the clip
        // set again because this drops it.
        c.Restore();
        if (carve != null)
        {
            c.Save();
            c.ClipPath(p, SKClipOperation.Intersect, true);
            using var line = Kit.Turned(carve, turn, 0, 0);
            Groove(c, line, h);
            c.Restore();
        }
        // Comes last so that grain and grooves don't paint over the edge.
        Kit.Bevel(c, p, Lip * .36f, Pal.Mix(h.Light, SKColors.White, .5f).A(.8f), h.Lip.A(.45f));
    }

    /// <summary>Only large planks have knots, and not where their screws are likely to sit.</summary>
    static Vector2[] Knots(Random random, float half, SKRect b, float grain)
    {
        // Judged by the bounds: 300 x 150 gets no knot, 400 x 200 gets one, 600 x 400 gets two.
        if (b.Width * b.Height < 60000) return [];
        // The offsets are picked along the sides of the plank, within the middle half of each, but
        // Face draws them in the frame of the grain. Turning them back by the grain angle cancels
        // that: at 90 degrees, (100, 0) becomes (0, -100), which the canvas turns to (100, 0)
        // again.
        var turn = Matrix3x2.CreateRotation(-grain * MathF.PI / 180);
        return [.. Enumerable.Range(0, b.Width * b.Height > 220000 ? 2 : 1).Select(i =>
            Vector2.Transform(new Vector2((random.NextSingle() - .5f) * b.Width * .5f, (random.NextSingle() - .5f) * b.Height * .5f), turn))];
    }

    static float Warp(float x, float y, float phase, Vector2[] knots)
    {
        // Two slow waves that move a line by 11 units at most. The y in the first makes
        // neighbouring lines differ a little.
        float o = 7 * MathF.Sin(x / 170 + phase + y / 130) + 4 * MathF.Sin(x / 71 + phase * 2);
        foreach (var k in knots)
        {
            float d = y - k.Y;
            // Pushes the line away from the knot, 24 units at its middle and less with distance:
            // 44 units to the side leave about 9. A line right through the middle counts as below
            // it, since a sign of 0 would leave it straight.
            o += MathF.Sign(d == 0 ? 1 : d) * 24 * MathF.Exp(-(x - k.X) * (x - k.X) / 6000) * MathF.Exp(-MathF.Abs(d) / 44);
        }
        return y + o;
    }

    /// <summary>Cut into the plank: a dark line, light on its lower edge.</summary>
    static void Groove(SKCanvas c, SKPath line, Hue h, float width = 9)
    {
        c.Save();
        // The light stroke goes first and about 5 units lower, so the dark one covers all but a
        // rim of some 4 units under a level groove.
        c.Translate(0, width * .55f);
        Kit.Line(c, line, Pal.Mix(h.Light, SKColors.White, .3f).A(.75f), width * .8f);
        c.Restore();
        Kit.Line(c, line, Pal.Mix(h.Lip, h.Shadow, .25f).A(.85f), width);
    }
}
