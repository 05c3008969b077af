/*
 * Paints a level's whole car park onto a canvas, from the asphalt up. Ground is the way in: it
 * lays the road, the stall rows, the lanes, the wear and last the beds, later layers lying over
 * earlier ones. Level data is in world units with y going up; Outline and Wall turn it into stage
 * units around 540, 960 with y going down. Wall passes a bed on to Parked, Island, Roundabout or
 * Meadow, or plants it as a hedge itself, mostly out of Bush and Blossom. The random marks are
 * seeded from the level's data, so they fall alike at each painting.
 */
using static System.FormattableString;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Parking;

/// <summary>The car park itself: asphalt, paint, gardens and other people's cars. Painted once for each level, in stage units.</summary>
static partial class ParkingArt
{
    static readonly SKColor paint = SKColors.White.A(.62f);

    /// <summary>So many levels lie in the same quarter, with asphalt of one colour.</summary>
    const int Quarter = 9;
    static readonly SKColor[] quarters = [Road.Body, Pal.Mix(Road.Body, Pal.Grape.Lip, .42f), Pal.Mix(Road.Body, Pal.Lagoon.Lip, .5f), Pal.Mix(Road.Body, Pal.Guava.Shadow, .4f)];

    public static void Ground(SKCanvas c, ParkingLevel level, int number)
    {
        // The crossing and all the wear draw from this one stream, so an extra draw shifts
        // whatever is drawn after it.
        Random random = new(level.Cars.Length * 97 + level.Walls.Sum(w => (int)(w.A.X * 10 - w.A.Y * 20)));
        // Whole-number division keeps levels 1 to 9 on the first colour and 10 to 18 on the
        // second; level 37 gives 36 / 9 % 4 = 0 and starts the round again.
        var tar = quarters[(number - 1) / Quarter % quarters.Length];
        using (var road = Build(b => b.AddRect(new(40, 190, 1040, 1676)))) Grade(c, road, Pal.Mix(tar, Road.Light, .1f), tar, Pal.Mix(tar, Road.Lip, .25f));
        Rows(c, level);
        // Drawn even for an open level, which shows no crossing, so Wear finds the stream at the
        // same point either way.
        int crossing = random.Next(3);
        if (!level.Open) Lane(c, crossing);
        Wear(c, random);
        // Beds higher on the stage come first, so lower ones overlap them.
        var walls = level.Walls.OrderByDescending(w => w.A.Y).ToArray();
        // beds that meet share one kerb and one lawn
        foreach (var w in walls) if (!w.Parked) { using var kerb = Outline(w, 0); Toy(c, kerb, Pal.Cream, 12); }
        // Islands are left out because Wall hands them this inner outline to fill by their kind.
        foreach (var w in walls) if (!w.Parked && !IsIsland(w)) { using var inner = Outline(w, Kerb); Toy(c, inner, Lawn, 0, 0, false); }
        foreach (var w in walls) Wall(c, w);
    }

    /// <summary>Two rows of stalls on light slabs.</summary>
    static void Rows(SKCanvas c, ParkingLevel level)
    {
        var slab = Pal.Mix(Pal.Wood.Light, Road.Light, .45f);
        foreach (var (top, bottom) in new[] { (190f, 548f), (1346f, 1676f) })
        {
            using (var row = Build(b => b.AddRect(new(40, top, 1040, bottom)))) Fill(c, row, slab.A(.8f));
            // The open side faces the lanes: 548 in the upper row, 1346 in the lower.
            float open = top < 500 ? bottom : top, closed = top < 500 ? top : bottom;
            using (var edge = Block(540, open, 1000, 10, 0)) Fill(c, edge, paint);
            if (level.Open) continue;
            float[] columns = Places(level, top < 500 ? ParkingLevel.High : ParkingLevel.Low);
            for (int i = 1; i < columns.Length; i++)
            {
                // Midway between neighbouring places; a row with fewer than two gets no line.
                float x = 540 + (columns[i - 1] + columns[i]) / 2 * Unit;
                // Stops 26 short of the edge line, at 522 above and 1372 below.
                using var line = Build(b => { b.MoveTo(x, closed); b.LineTo(x, open + (closed > open ? 26 : -26)); });
                Line(c, line, paint, 12);
            }
        }
    }

    /// <summary>What stands or parks in a row, from left to right.</summary>
    static float[] Places(ParkingLevel level, float row) =>
        [.. level.Cars.SelectMany(c => (Vector2[])[c.Start, c.Bay]).Concat(level.Walls.Where(w => w.Parked).Select(w => (w.A + w.B) / 2))
            .Where(p => MathF.Abs(p.Y - row) < .05f).Select(p => MathF.Round(p.X, 2)).Distinct().Order()];

    /// <summary>Between the rows two lanes run against each other; people cross them on stripes.</summary>
    static void Lane(SKCanvas c, int crossing)
    {
        // 0, 1 and 2 put the crossing at 410, 540 and 670.
        int across = 540 + (crossing - 1) * 130;
        for (int y = 588; y < 1330; y += 56) { using var stripe = Block(across, y, 150, 28, 5); Fill(c, stripe, SKColors.White.A(.36f)); }
        // Dashes too near the stripes are dropped: with the crossing at 540, those at 450 and 568.
        for (int x = 96; x < 1040; x += 118) if (Math.Abs(x - across) > 110) { using var dash = Block(x, 947, 66, 14, 7); Fill(c, dash, Pal.Honey.Light.A(.7f)); }
        foreach (var (x, y, way) in new[] { (210, 746, -1), (870, 746, -1), (210, 1148, 1), (870, 1148, 1) })
        {
            // The sign of way mirrors the arrow: its tip lies 92 to the left for -1, to the right
            // for 1.
            using var arrow = Svg(Invariant($"M{x + way * 92} {y} L{x + way * 26} {y - 52} L{x + way * 26} {y - 18} L{x - way * 82} {y - 18} L{x - way * 82} {y + 18} L{x + way * 26} {y + 18} L{x + way * 26} {y + 52} Z"));
            Fill(c, arrow, SKColors.White.A(.3f));
        }
    }

    /// <summary>What years of cars leave: grit, patches, oil, skid marks, a drain.</summary>
    static void Wear(SKCanvas c, Random random)
    {
        float Any(float from, float to) => from + random.NextSingle() * (to - from);
        c.Save();
        c.ClipRect(new(40, 190, 1040, 1676));
        for (int i = 0; i < 3; i++)
        {
            // Turned while its middle is still at 0, 0 and only then moved; the other way round,
            // the turn would swing it off its place.
            using var patch = Turned(Block(0, 0, Any(130, 240), Any(90, 150), 22), Any(-8, 8), 0, 0);
            using var set = Moved(patch, Any(120, 960), Any(620, 1290));
            Fill(c, set, Road.Lip.A(.08f));
        }
        for (int i = 0; i < 3; i++)
        {
            float x = Any(100, 900), y = Any(600, 1200), bend = Any(-160, 160);
            foreach (int k in new[] { 0, 62 })
            {
                // Invariant keeps the decimal point in every culture; a decimal comma would split
                // one number into two.
                using var skid = Svg(Invariant($"M{x + k} {y} q{bend * .2f} {Any(110, 120)} {bend} 210"));
                Line(c, skid, Pal.Ink.Lip.A(.13f), 19);
            }
        }
        for (int i = 0; i < 4; i++)
        {
            float x = Any(90, 990), y = Any(230, 1640), r = Any(16, 32);
            using SKPath oil = Oval(x, y, r * 1.3f, r), drop = Circle(x + r * 1.7f, y + r * .5f, r * .3f);
            Fill(c, oil, Pal.Ink.Lip.A(.2f), 8);
            Fill(c, drop, Pal.Ink.Lip.A(.2f), 3);
        }
        for (int i = 0; i < 420; i++)
        {
            using var grit = Circle(Any(50, 1030), Any(200, 1670), Any(1.5f, 3.6f));
            Fill(c, grit, i % 3 == 0 ? Pal.Ink.Lip.A(.22f) : SKColors.White.A(.17f));
        }
        float dx = Any(330, 750), dy = random.Next(2) * 290 + 800;
        using var drain = Circle(dx, dy, 40);
        Well(c, drain, Pal.Mix(Pal.Steel.Lip, Pal.Ink.Body, .4f), 6);
        foreach (int k in new[] { -18, 0, 18 }) { using var slot = Block(dx, dy + k, 46 - Math.Abs(k) * .6f, 8, 4); Fill(c, slot, Pal.Ink.Lip.A(.75f)); }
        c.Restore();
    }

    static void Bush(SKCanvas c, float x, float y, float r)
    {
        const int petals = 7;
        var leaf = Pal.Fern with { Light = Pal.Pear.Light, Body = Pal.Mix(Pal.Fern.Body, Pal.Pear.Body, .4f) };
        // Two tiers of lobes: the upper is smaller, raised by 12 and turned by 24 degrees, nearly
        // half the 51 between lobes, so it covers the gaps below.
        foreach (var (k, q, up) in new[] { (1f, .44f, 0f), (.62f, .4f, 12f) })
        {
            using var raw = Build(s =>
            {
                for (int i = 0; i < petals; i++) { var p = At(x, y - up, r * k * .62f, i * 360f / petals + up * 2); s.AddCircle(p.X, p.Y, r * q); }
                s.AddCircle(x, y - up, r * k * .7f);
            });
            // Merges the circles into one outline; otherwise shadow and rim would follow each
            // circle.
            using var one = raw.Simplify()!;
            Shadow(c, one, 10, 12, Pal.Fern.Shadow.A(.5f));
            Toy(c, one, leaf, 9, 0, false);
        }
        foreach (int i in new[] { 20, 140, 255 }) { var p = At(x, y - 12, r * .46f, i); Ball(c, p.X, p.Y, MathF.Min(13, r * .17f), Pal.Cherry, false); }
    }

    static void Blossom(SKCanvas c, float x, float y, float r, Hue h)
    {
        using var petals = Build(b => { for (int i = 0; i < 5; i++) { var p = At(x, y, r * .6f, i * 72); b.AddCircle(p.X, p.Y, r * .5f); } });
        using SKPath one = petals.Simplify()!, eye = Circle(x, y, r * .34f);
        Toy(c, one, h, 4);
        // Honey petals need another eye, since a honey one would hardly show on them.
        Fill(c, eye, h == Pal.Honey ? Pal.Tangerine.Body : Pal.Honey.Light);
    }

    /// <summary>
    /// The code below picks from these modulo a written 3, so a further colour also needs those
    /// places changed.
    /// </summary>
    static readonly Hue[] blossoms = [Pal.Guava, Pal.Honey, Pal.Cream];

    /// <summary>
    /// Island, Roundabout and Meadow repeat this width as a plain 15; change them together.
    /// </summary>
    const float Kerb = 15;
    static bool IsIsland(ParkingWall w) => w.A == w.B && w.R * Unit < Garden;

    /// <summary>
    /// The shape of a wall, drawn in by inset on all sides: 0 gives the kerb, Kerb the bed within
    /// it. The caller disposes of the path.
    /// </summary>
    static SKPath Outline(ParkingWall w, float inset)
    {
        SKPoint a = new(540 + w.A.X * Unit, 960 - w.A.Y * Unit), b = new(540 + w.B.X * Unit, 960 - w.B.Y * Unit);
        float r = w.R * Unit - inset;
        return SKPoint.Distance(a, b) < 1 ? Circle(a.X, a.Y, r) : Tube(Build(p => { p.MoveTo(a); p.LineTo(b); }), r * 2);
    }

    /// <summary>What stands or grows there.</summary>
    static void Wall(SKCanvas c, ParkingWall w)
    {
        SKPoint a = new(540 + w.A.X * Unit, 960 - w.A.Y * Unit), b = new(540 + w.B.X * Unit, 960 - w.B.Y * Unit);
        float r = w.R * Unit, length = SKPoint.Distance(a, b);
        // Taken from the place, so a bed keeps its look: A at 0, 2 gives 46, and 46 % 4 = 2 makes
        // an island a fountain. Without Abs, a negative kind could give a negative index into
        // blossoms.
        int kind = (int)MathF.Abs(w.A.X * 37 + w.A.Y * 23);
        // A car of size 1 is .6 to each side, so R / .6 gives back its size.
        if (w.Parked) { Parked(c, a.X, (a.Y + b.Y) / 2, w.R / .6f, kind); return; }
        if (IsIsland(w)) { using var inner = Outline(w, Kerb); Island(c, a.X, a.Y, r, inner, kind % 4); return; }
        if (length < 1) { Roundabout(c, a.X, a.Y, r); return; }
        if (r > 1.2f * Unit) { Meadow(c, a, b, r, kind); return; }
        float bush = MathF.Min(r - 8, 76), step = bush * 1.75f;
        // With r = 60 and a length of 300, bush is 52 and step 91, which makes 4 plants, 100
        // apart.
        int count = Math.Max(1, (int)(length / step) + 1);
        for (int i = 0; i < count; i++)
        {
            // A lone plant goes to the middle; the division would be 0 / 0 for it.
            float t = count == 1 ? .5f : i / (count - 1f), x = a.X + (b.X - a.X) * t, y = a.Y + (b.Y - a.Y) * t;
            if (kind % 2 == 0 || i % 2 == 0) Bush(c, x, y, bush); else Blossom(c, x, y, bush * .62f, blossoms[kind / 2 % 3]);
        }
    }

    /// <summary>A round place: a bush, a parasol, a fountain or flowers.</summary>
    static void Island(SKCanvas c, float x, float y, float r, SKPath inner, int kind)
    {
        switch (kind)
        {
            case 1:
                using (var cloth = Circle(x, y - 14, r - 2)) Toy(c, cloth, Pal.Cherry, 12);
                for (int i = 0; i < 8; i += 2)
                {
                    // Four white slices of 45 degrees leave the cherry cloth showing between them,
                    // and a radius 3 smaller leaves a thin rim.
                    using var slice = Build(b => { b.MoveTo(x, y - 14); b.ArcTo(Box(x, y - 14, r * 2 - 10, r * 2 - 10), i * 45 + 12, 45, false); b.Close(); });
                    Fill(c, slice, SKColors.White.A(.92f));
                }
                Ball(c, x, y - 18, 11, Pal.Honey);
                break;
            case 2:
                Well(c, inner, Pal.Sky.Body, 9);
                foreach (float k in new[] { .72f, .48f }) { using var wave = Circle(x, y + 2, (r - 15) * k); Line(c, wave, SKColors.White.A(.55f), 5); }
                using (var bowl = Circle(x, y - 4, r * .3f)) Toy(c, bowl, Pal.Cream, 8);
                Ball(c, x, y - 8, r * .15f, Pal.Sky, false);
                break;
            case 3:
                Well(c, inner, Pal.Wood.Lip, 7);
                for (int i = 0; i < 6; i++) { var p = At(x, y, r * .48f, i * 60 + 15); Blossom(c, p.X, p.Y, r * .29f, blossoms[i % 3]); }
                Blossom(c, x, y - 4, r * .3f, Pal.Cherry);
                break;
            default:
                Well(c, inner, Pal.Wood.Lip, 7);
                Bush(c, x, y, r - 14);
                break;
        }
    }

    /// <summary>So large a round place is a garden of its own.</summary>
    const float Garden = 1.6f * Unit;

    /// <summary>A fountain with a ring of bushes and flowers.</summary>
    static void Roundabout(SKCanvas c, float x, float y, float r)
    {
        float ring = r * .76f;
        // Rounded down to an even count, so bush and blossom still alternate where the ring
        // closes: r = 270 has room for 11 and gets 10.
        int count = (int)(2 * MathF.PI * ring / 112) / 2 * 2;
        for (int i = 0; i < count; i++)
        {
            var p = At(x, y, ring, i * 360f / count - 90);
            if (i % 2 == 0) Bush(c, p.X, p.Y, 50); else Blossom(c, p.X, p.Y, 26, blossoms[i / 2 % 3]);
        }
        using SKPath rim = Circle(x, y, r * .46f), pond = Circle(x, y, r * .46f - 15);
        Toy(c, rim, Pal.Cream, 12);
        Island(c, x, y, r * .46f, pond, 2);
    }

    /// <summary>A wide lawn: bushes and flowers in rows.</summary>
    static void Meadow(SKCanvas c, SKPoint a, SKPoint b, float r, int kind)
    {
        const float apart = 92, deep = 80;
        // How far a plant's middle may lie from the line between a and b, so that bushes stay
        // within the outer edge.
        float room = r - 15 - apart / 2, x = (a.X + b.X) / 2, y = (a.Y + b.Y) / 2;
        // Counted to each side of the middle. The extra column makes up for the half step by which
        // odd rows are shifted.
        int rows = (int)((MathF.Abs(a.Y - b.Y) / 2 + room) / deep), columns = (int)((MathF.Abs(a.X - b.X) / 2 + room) / apart) + 1;
        for (int row = -rows; row <= rows; row++)
            for (int i = -columns; i <= columns; i++)
            {
                // The bit test gives 1 for row -1 too, where a remainder would give -1 and shift
                // it the other way.
                SKPoint p = new(x + (i + (row & 1) * .5f) * apart, y + row * deep);
                if (Segments.Distance(new(p.X, p.Y), new(a.X, a.Y), new(b.X, b.Y)) > room) continue;
                // One plant in three along a row is a blossom, and those of one row share a
                // colour. Adding 12, a multiple of 3, keeps the index from going negative while i
                // + row is at least -12.
                if ((i * 2 + row + kind + 12) % 3 > 0) Bush(c, p.X, p.Y, 50); else Blossom(c, p.X, p.Y, 29, blossoms[(i + row + 12) % 3]);
            }
    }
}
