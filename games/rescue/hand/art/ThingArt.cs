/*
 * Builds the pictures of a room's furniture, the things standing on it, loot and the goals. A
 * Picture is made from a name that spells out the inputs its look varies with, a box around its
 * origin, and a callback that paints on the canvas it is given. Painting runs from back to front,
 * so the order of calls decides what covers what, and y grows downward. Sizes in room units are
 * turned into drawing units with HandField.Unit. Clips and moves are held between Save and
 * Restore, and what is drawn after the Restore relies on their being gone.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>Of a locker or a manhole; a friend sits inside until it is empty.</summary>
enum Door { Shut, Open, Empty }

/// <summary>Furniture and loot.</summary>
static class ThingArt
{
    /// <summary>Height of what is seen of a piece of furniture's front.</summary>
    public const float Lip = 44;
    /// <summary>Things on furniture stand so far below its upper edge, and rise so far above their foot.</summary>
    const float Stand = 52, Tall = 130;

    /// <summary>Around the middle of its outline.</summary>
    public static Picture Furniture(Furniture f, SettingLook look)
    {
        var hue = look.Furniture;
        float w = f.W * HandField.Unit, h = f.H * HandField.Unit;
        return new(Invariant($"furniture {look.Make} {hue.Name} {w:0}x{h:0}"), Box(0, 0, w, h), c =>
        {
            // The upper surface ends Lip above the bottom of the outline, and the strip below it
            // is the front. With h = 200 the surface runs from -100 to 56 and the front from 56 to
            // 100.
            SKRect face = new(-w / 2, -h / 2, w / 2, h / 2 - Lip);
            using (var b = Round(face, 36)) Shadow(c, b, 40, 34, Pal.Ink.Shadow.A(.5f));
            if (look.Make == Make.Hedge) Hedge(c, w, h, hue);
            else
            {
                using (var b = Round(face, 36)) Toy(c, b, hue, Lip, 0, false);
                using (var top = Round(SKRect.Inflate(face, -20, -18), 22))
                {
                    Well(c, top, Pal.Mix(hue.Body, hue.Lip, .4f), 7);
                    // Top draws over the whole face and even beyond it, so this clip is what keeps
                    // its lines inside the sunken surface. It has to be lifted before Front, which
                    // paints below the face.
                    c.Save();
                    c.ClipPath(top, SKClipOperation.Intersect, true);
                    Top(c, face, look.Make, hue);
                    c.Restore();
                }
                Front(c, face, look.Make, hue);
            }
        });
    }

    /// <summary>Where the things on it stand, around its middle.</summary>
    public static Vector2 Place(Furniture f, int number) => new(f.W * ((number + .5f) / f.On!.Length - .5f), f.H / 2 - Stand / HandField.Unit);

    /// <summary>
    /// Crates get grooves and counters get a shine; other makes keep the plain surface. It sets no
    /// clip itself and relies on the caller's.
    /// </summary>
    static void Top(SKCanvas c, SKRect face, Make make, Hue hue)
    {
        // For a face 300 wide the grooves fall at -76, -14, 48 and 110; the next would be at 172,
        // past the limit of 120.
        if (make == Make.Crate) for (float x = face.Left + 74; x < face.Right - 30; x += 62) { using var gap = Svg(Invariant($"M{x} {face.Top} V{face.Bottom}")); Line(c, gap, hue.Shadow.A(.35f), 6); }
        if (make != Make.Counter) return;
        // Two slanted bands, 40 and 16 wide, start at the lower edge and lean 60 to the right over
        // the full height of the face, whatever that height is.
        using var shine = Svg(Invariant($"M{face.Left + 50} {face.Bottom} l60 {-face.Height} h40 l-60 {face.Height} Z M{face.Left + 124} {face.Bottom} l60 {-face.Height} h16 l-60 {face.Height} Z"));
        Fill(c, shine, SKColors.White.A(.16f));
    }

    /// <summary>Drawers with knobs, boards with nails, or a plain rail.</summary>
    static void Front(SKCanvas c, SKRect face, Make make, Hue hue)
    {
        float y = face.Bottom + Lip / 2 + 3, wide = face.Width - 56;
        // One part for about each 150 units of width, and at least one, so the divisions by parts
        // below are never by zero. A face 506 wide leaves 450 between the margins and gets 3
        // parts.
        int parts = Math.Max(1, (int)MathF.Round(wide / 150));
        for (int i = 0; i < parts; i++)
        {
            // The middle of part i, and half its width less 8, which leaves 16 between neighbours.
            // With 450 in 3 parts, x is 103, 253 and 403 from the left edge and half is 67.
            float x = face.Left + 28 + wide * (i + .5f) / parts, half = wide / parts / 2 - 8;
            if (make == Make.Drawers)
            {
                using (var drawer = Block(x, y, half * 2, 27, 10)) { Fill(c, drawer, Pal.Mix(hue.Lip, hue.Body, .38f)); Bevel(c, drawer, 3, SKColors.White.A(.4f), hue.Shadow.A(.4f)); }
                using var knob = Circle(x, y, 7);
                Toy(c, knob, Pal.Honey, 3, 0, false);
            }
            else if (make == Make.Crate)
            {
                // Adding back the 8 that half gave up puts this line on the border between two
                // parts. The last part has no neighbour to its right, so its line is not drawn.
                using var edge = Svg(Invariant($"M{x + half + 8} {y - 18} V{y + 16}"));
                if (i < parts - 1) Line(c, edge, hue.Shadow.A(.45f), 6);
                foreach (int k in new[] { -1, 1 }) { using var nail = Circle(x + k * (half - 10), y, 5); Fill(c, nail, hue.Shadow.A(.6f)); }
            }
            else { using var rail = Block(x, y, half * 2, 9, 4); Fill(c, rail, hue.Light.A(.55f)); }
        }
    }

    /// <summary>Clipped green lumps with blossoms, as large as the box that they stand for.</summary>
    static void Hedge(SKCanvas c, float w, float h, Hue hue)
    {
        // Radius of a lump. Centres are kept this far inside the box, so the lumps touch its edges
        // without crossing them.
        const float r = 40;
        float high = h - Lip;
        // Numbers of gaps between lumps, aimed at 52 each. For w = 300 it is 220 / 52, rounded to
        // 4, so 5 lumps stand 55 apart. Rounding never stretches a gap beyond 78, which is below
        // the diameter of 80, so neighbours overlap and the hedge has no holes along its edge.
        int across = Math.Max(2, (int)MathF.Round((w - 2 * r) / 52)), down = Math.Max(1, (int)MathF.Round((high - 2 * r) / 52));
        using var green = Build(b =>
        {
            // Rows along the upper and lower edge; the next loop adds the columns at the left and
            // right. Both are centred on -Lip / 2, the middle of the upper surface, because the
            // front takes up the lowest Lip of the box.
            for (int i = 0; i <= across; i++) foreach (int side in new[] { -1, 1 }) b.AddCircle(-w / 2 + r + (w - 2 * r) * i / across, -Lip / 2 + side * (high / 2 - r), r);
            for (int j = 0; j <= down; j++) foreach (int side in new[] { -1, 1 }) b.AddCircle(side * (w / 2 - r), -Lip / 2 - high / 2 + r + (high - 2 * r) * j / down, r);
            // Fills the middle: it reaches the centres of the side columns and goes 20 past those
            // of the rows, so no gap is left between them.
            b.AddRect(Box(0, -Lip / 2, w - 2 * r, high - r));
        });
        // Merges the overlapping lumps into one outline, so that Toy doesn't work on the circles'
        // inner edges. Simplify gives null when it fails, and then the unmerged path is used.
        using var all = green.Simplify() ?? green;
        Toy(c, all, hue, Lip, 0, false);
        // One leaf for each 5200 square units: 300 by 200 gives 12.
        for (int i = 0; i < w * high / 5200; i++)
        {
            // Scatters by remainder instead of chance, so a hedge of the same size gets the same
            // leaves. With w = 300, leaf 3 has 291 % 232 = 59 and lands at x = -57. The floor of
            // 20 keeps the divisor positive on a low hedge.
            float x = -w / 2 + 34 + i * 97 % (w - 68), y = -h / 2 + 34 + i * 61 % MathF.Max(20, high - 68);
            using var leaf = Svg(Invariant($"M{x - 14} {y + 5} q14 -16 28 0"));
            Line(c, leaf, hue.Lip.A(.5f), 6);
        }
        foreach (int side in new[] { -1, 1 }) for (int i = 0; i < 2; i++)
        {
            // Mirrored on both sides, with the second blossom 34 further in and 14 higher. For w =
            // 300 they stand at 106 and 72 from the middle.
            float x = side * (w / 2 - 44 - i * 34), y = high / 2 - Lip / 2 - 26 - i * 14;
            using SKPath blossom = Circle(x, y, 11), heart = Circle(x, y, 5);
            Toy(c, blossom, i == 0 ? Pal.Guava : Pal.Cream, 3, 0, false);
            Fill(c, heart, Pal.Honey.Body);
        }
    }

    /// <summary>Shines round it while the arm lies against it.</summary>
    public static Picture Rim(Furniture f)
    {
        // Takes the full height, front included, unlike the face in Furniture. The line is 18 wide
        // and centred on the edge, so 9 of it lies outside the box, within the Margin of 14.
        float w = f.W * HandField.Unit, h = f.H * HandField.Unit;
        return new(Invariant($"furniture rim {w:0}x{h:0}"), Box(0, 0, w, h), c => { using var b = Block(0, 0, w, h, 36); Line(c, b, Pal.Honey.Light, 18); }) { Margin = 14 };
    }

    /// <summary>What stands on furniture; its foot is 0,0.</summary>
    public static Picture On(Furniture f, int number)
    {
        // Needs furniture that has things on it, and a number that is an index into them.
        string what = f.On![number];
        // The colour follows from the place, so a vase keeps it from one call to the next. Number
        // 0 at -133.4 drawing units gives 133 % 4 = 1, Guava. Abs keeps the index from going
        // negative.
        var hue = new[] { Pal.Sky, Pal.Guava, Pal.Tangerine, Pal.Fern }[(number + (int)MathF.Abs(Place(f, number).X * HandField.Unit)) % 4];
        // The hue enters the name for a vase alone, since the other things are painted without it.
        return new($"on furniture {what}{(what == "vase" ? hue.Name : "")}", new(-70, -Tall - 10, 70, 16), c =>
        {
            if (what == "vase") Vase(c, 0, 0, hue);
            else if (what == "cup") Cup(c, 0, 0);
            else
            {
                using (var sh = Oval(0, 2, 42, 10)) Fill(c, sh, Pal.Ink.Shadow.A(.4f), 10);
                Catalogue.Draw(c, what, 0, -46, 50);
            }
        });
    }

    static void Vase(SKCanvas c, float x, float y, Hue h)
    {
        using (var sh = Oval(x, y + 2, 46, 12)) Fill(c, sh, Pal.Wood.Shadow.A(.6f), 10);
        using var v = Svg(Invariant($"M{x - 26} {y} C{x - 66} {y - 40} {x - 44} {y - 84} {x - 20} {y - 100} L{x - 28} {y - 126} H{x + 28} L{x + 20} {y - 100} C{x + 44} {y - 84} {x + 66} {y - 40} {x + 26} {y} Z"));
        Toy(c, v, h, 6, 0, false);
        c.Save();
        // The wave below is 120 wide but the body only about 94, so the clip cuts the band off at
        // the outline.
        c.ClipPath(v, SKClipOperation.Intersect, true);
        using var band = Svg(Invariant($"M{x - 60} {y - 52} q15 16 30 0 t30 0 t30 0 t30 0"));
        Line(c, band, SKColors.White.A(.9f), 9);
        c.Restore();
    }

    static void Cup(SKCanvas c, float x, float y)
    {
        using (var sh = Oval(x, y + 2, 46, 12)) Fill(c, sh, Pal.Wood.Shadow.A(.6f), 10);
        // Painted before the cup, which then hides the inner ends of both handles.
        using var ears = Tube(Svg(Invariant($"M{x - 38} {y - 112} C{x - 78} {y - 116} {x - 66} {y - 62} {x - 26} {y - 62} M{x + 38} {y - 112} C{x + 78} {y - 116} {x + 66} {y - 62} {x + 26} {y - 62}")), 13);
        Toy(c, ears, Pal.Honey, 4, 0, false);
        using var cup = Svg(Invariant($"M{x - 44} {y - 130} H{x + 44} C{x + 44} {y - 80} {x + 30} {y - 56} {x + 10} {y - 46} L{x + 14} {y - 20} H{x + 34} V{y} H{x - 34} V{y - 20} H{x - 14} L{x - 10} {y - 46} C{x - 30} {y - 56} {x - 44} {y - 80} {x - 44} {y - 130} Z"));
        Toy(c, cup, Pal.Honey, 6, 0, false);
        using var st = StarPath(x, y - 94, 19);
        Fill(c, st, Pal.Tangerine.Lip);
    }

    /// <summary>Light and pedestal; the loot's middle is 0,0.</summary>
    public static Picture Pedestal { get; } = new("loot stand", new(-190, -170, 190, 220), c =>
    {
        using (var pool = Oval(0, 168, 150, 40)) Fill(c, pool, Pal.Honey.Light.A(.4f), 24);
        Shine(c);
        // The column begins at 96 and the pad spans 70 to 106, so the pad, painted later, hides
        // the joint.
        using (var column = Svg("M-54 172 L-44 96 H44 L54 172 Q0 190 -54 172 Z")) Toy(c, column, Pal.Cream, 8);
        using var pad = Block(0, 88, 138, 36, 18);
        Toy(c, pad, Pal.Cherry, 9);
    });

    static void Shine(SKCanvas c) { using var halo = Circle(0, 0, 130); Fill(c, halo, SKColors.White.A(.55f), 90); }

    /// <summary>The light alone, behind what has no stand.</summary>
    public static Picture Halo { get; } = new("loot light", Box(0, 0, 380, 380), Shine);

    public static Picture Loot(string thing, float r) => new(Invariant($"loot {thing} {r:0}"), Box(0, 0, 2.5f * r, 2.4f * r), c =>
    {
        // Catalogue outlines are drawn to a size of 50, hence r / 50: r = 75 scales by 1.5. The
        // line is centred on the outline and the thing painted over it, which leaves about 7 of
        // white showing around.
        using var edge = Moved(Scaled(Catalogue.Outline(thing), r / 50), 0, 0);
        Line(c, edge, SKColors.White, 14);
        Catalogue.Draw(c, thing, 0, 0, r);
    });

    /// <summary>Where something will be taken along on the way back.</summary>
    public static Picture Ghost(string thing, float r) => new(Invariant($"ghost {thing} {r:0}"), Box(0, 0, 2.3f * r, 2.3f * r), c =>
    {
        using var edge = Scaled(Catalogue.Outline(thing), r / 50);
        Fill(c, edge, SKColors.White.A(.3f));
        Line(c, edge, SKColors.White.A(.9f), 7);
    });

    public static Picture Spark { get; } = new("loot spark", Box(0, 0, 60, 60), c =>
    {
        // The path is written with its tips at 1 and enlarged to 27, which stays inside the box's
        // half width of 30.
        using var s = Svg("M0 -1 Q.12 -.12 1 0 Q.12 .12 0 1 Q-.12 .12 -1 0 Q-.12 -.12 0 -1 Z", 0, 0, 27);
        Fill(c, s, SKColors.White);
    }) { Margin = 4 };

    // ------------------------------------------------------------------ won by a touch

    public static readonly Dress Friend = Cast.Thief with { Head = Pal.Fern };

    /// <summary>A balloon on its string, a manhole, or a locker with a friend in it; 0,0 is where it is touched.</summary>
    public static Picture Goal(LootKind kind, Door door) => new($"goal {kind} {door}", new(-130, -170, 130, 170), c =>
    {
        // The door makes no difference to a balloon, and a kind that is neither balloon nor hole
        // is drawn as a locker.
        if (kind == LootKind.Balloon) Balloon(c);
        else if (kind == LootKind.Hole) Hole(c, door);
        else Locker(c, door);
    });

    static void Balloon(SKCanvas c)
    {
        // String and knot come first because the body, which reaches down to 80, has to cover
        // their upper ends.
        using (var line = Svg("M0 78 Q-16 110 4 134 T0 168")) Line(c, line, SKColors.White, 6);
        using (var knot = Poly(3, (0, 66), (16, 88), (-16, 88))) Toy(c, knot, Pal.Cherry, 4, 0, false);
        using var body = Oval(0, -4, 74, 84);
        Toy(c, body, Pal.Cherry, 8);
        using (var shine = Svg("M-42 -34 Q-34 -60 -10 -66")) Line(c, shine, SKColors.White.A(.85f), 13);
        Face(c, 4, 2, 62, Mood.Happy, Pal.Cherry.Shadow);
    }

    static void Hole(SKCanvas c, Door door)
    {
        using (var rim = Oval(0, 22, 112, 66)) Toy(c, rim, Pal.Steel, 9);
        using var hole = Oval(0, 20, 92, 50);
        Well(c, hole, Pal.Ink.Shadow, 9);
        if (door == Door.Shut)
        {
            c.Save();
            c.ClipPath(hole, SKClipOperation.Intersect, true);
            // The inner Save holds only the move and the scale. After its Restore the bars are
            // drawn at full size, yet still clipped to the hole.
            c.Save();
            c.Translate(0, 34);
            c.Scale(.72f);
            Cast.Head(c, Friend, Feel.Worried);
            c.Restore();
            for (int i = -2; i <= 2; i++) { using var bar = Block(i * 36, 20, 9, 110, 4); Fill(c, bar, Pal.Steel.Body); }
            c.Restore();
            return;
        }
        c.Save();
        // Set before the move, so 34 counts in the picture's own coordinates. It cuts the head off
        // inside the hole, so that the friend seems to rise out of it.
        c.ClipRect(new(-120, -170, 120, 34));
        c.Translate(0, -18);
        if (door == Door.Open) Cast.Head(c, Friend, Feel.Joy);
        c.Restore();
        // The near side of the hole, from 12 to 168 degrees, is drawn again over the cut edge of
        // the head.
        using var edge = Build(b => b.AddArc(Box(0, 20, 184, 100), 12, 156));
        Line(c, edge, Pal.Steel.Body, 15);
        using var lid = Turned(Oval(88, 84, 80, 26), -8, 88, 84);
        Toy(c, lid, Pal.Steel, 9);
    }

    static void Locker(SKCanvas c, Door door)
    {
        using (var box = Round(new(-86, -140, 86, 140), 24)) Toy(c, box, Pal.Blueberry, 14);
        using var inside = Round(new(-66, -120, 66, 124), 14);
        // Open and Empty share the swung door and the dark inside; they differ only in the friend,
        // whose raised arms the clip keeps within the frame.
        if (door != Door.Shut)
        {
            Well(c, inside, Pal.Ink.Lip, 9);
            c.Save();
            c.ClipPath(inside, SKClipOperation.Intersect, true);
            if (door == Door.Open) Cast.Draw(c, 0, 122, 226, Friend, Pose.Cheer(), Feel.Joy, ground: false);
            c.Restore();
            using var leaf = Poly(12, (-70, -122), (-118, -100), (-118, 146), (-70, 126));
            Toy(c, leaf, Pal.Sky, 6, 0, false);
            return;
        }
        // The same shape that is the opening of an open locker serves here as the closed door.
        Toy(c, inside, Pal.Sky, 6, 0, false);
        using (var window = Block(0, -62, 92, 56, 14))
        {
            Well(c, window, Pal.Ink.Lip, 6);
            c.Save();
            c.ClipPath(window, SKClipOperation.Intersect, true);
            c.Translate(0, -48);
            c.Scale(.72f);
            Cast.Head(c, Friend, Feel.Worried);
            c.Restore();
        }
        // Drawn after the Restore, so neither scaled nor clipped; at 58 high they overlap the
        // window of 56 by 1 at each end.
        for (int i = -1; i <= 1; i++) { using var bar = Block(i * 28, -62, 8, 58, 4); Fill(c, bar, Pal.Steel.Body); }
        Catalogue.Draw(c, "padlock", 0, 44, 40);
    }
}
