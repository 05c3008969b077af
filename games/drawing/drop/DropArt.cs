/*
 * Paints the pieces and the scenery of the tap-to-drop game. Measures are stage units with y going
 * down, so callers that hold world units multiply by DropField.Unit first. Most pieces are Picture
 * values: a name made from the arguments, a box, and the code that paints round 0,0. Card, Puff,
 * Dent and Paper paint straight onto the canvas they get. Irregular patterns are worked out from
 * sizes and positions, so nothing has to be remembered between paintings.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Drawing.Drop;

/// <summary>What hangs in the air sleeps on little clouds; a hive on a branch watches.</summary>
static class DropArt
{
    /// <summary>
    /// The painted radius also sets the size in play: DropField.Ball is R / Unit, 78 / 108 or about
    /// .72, and the collider and the ways of the bees are worked out from that.
    /// </summary>
    public const float R = 78;
    /// <summary>Blocks that have been tapped: they stand out from sky, grass and moss.</summary>
    public static readonly Hue Awake = Pal.Blueberry;

    /// <summary>What is left of a cloud in the moment after the tap.</summary>
    public static void Puff(SKCanvas c, float x, float y, float s)
    {
        foreach (var (a, d, r) in new[] { (200f, 1f, .3f), (232f, .8f, .2f), (165f, .84f, .24f), (-20f, 1f, .3f), (14f, .84f, .22f), (-52f, .8f, .18f) })
        {
        var p = At(x, y, s * d, a);
        using var b = Circle(p.X, p.Y, s * r);
        Toy(c, b, Pal.Cream with { Body = SKColors.White, Lip = Pal.Sky.Light, Shadow = Pal.Sky.Shadow }, 6);
        }
    }

    /// <summary>A block that still sleeps: plain wood with nails.</summary>
    public static Picture Crate(float w, float h) => new(Invariant($"crate {w:0} {h:0}"), Box(0, 0, w, h), c =>
    {
        using var p = Block(0, 0, w, h, Corner(w, h));
        Wood(c, p, 14, 20);
        bool tall = h > w;
        // Nails sit 34 in from each end of the longer side: a crate 216 long has them at -74 and
        // 74. Below a length of 96 far drops under 14, and the single 0 puts one nail in the
        // middle.
        float far = MathF.Max(w, h) / 2 - 34;
        // a small one has room for one nail only
        foreach (int d in far < 14 ? [0] : new[] { -1, 1 })
        {
            using var nail = tall ? Circle(0, d * far, 12) : Circle(d * far, 0, 12);
            Toy(c, nail, Pal.Steel, 4, 0, false);
        }
    });

    /// <summary>Its outline, and the square that is pressed into it once it is awake.</summary>
    public static SKPath Outline(float w, float h) => Block(0, 0, w, h, Corner(w, h));
    public static void Dent(SKCanvas c, float w, float h)
    {
        // Half the shorter side comes off both measures, so the rim is equally wide all round: 216
        // by 108 leaves 162 by 54 and a rim of 27.
        using var i = Block(0, 0, w - MathF.Min(w, h) * .5f, h - MathF.Min(w, h) * .5f, 14);
        Fill(c, i, Pal.Mix(Awake.Body, Awake.Lip, .5f));
    }

    /// <summary>
    /// Two fifths of the shorter side, at most 26, which is reached at 65. Less than half keeps two
    /// corners from meeting, and as Crate and Outline both ask here, the outline fits the crate.
    /// </summary>
    static float Corner(float w, float h) => MathF.Min(26, MathF.Min(w, h) * .4f);

    /// <summary>Scenery that stands for good.</summary>
    public static Picture Stone(float w, float h, float turn) => new(Invariant($"stone {w:0} {h:0} {turn:0.#}"), Box(0, 0, MathF.Max(w, turn == 0 ? 0 : w), MathF.Max(h, turn == 0 ? 0 : w)), c =>
    {
        // Levels count the turn against the clock with y going up; on the canvas y goes down,
        // hence the minus. Masonry has to turn its stones by the same angle round the same 0,0.
        using var p = Turned(Block(0, 0, w, h, Corner(w, h)), -turn, 0, 0);
        Toy(c, p, Pal.Steel with { Body = Pal.Mix(Pal.Steel.Body, Pal.Steel.Lip, .3f) }, 14);
        Masonry(c, w, h, turn);
        // Moss is painted level, so a turned stone gets none. Its longest wave sags about 55 below
        // the upper edge, which would cover most of a stone of 70 or less.
        if (turn == 0 && h > 70) Moss(c, w, h);
    });

    /// <summary>Stones pressed into the face, in rows along its longer side.</summary>
    static void Masonry(SKCanvas c, float w, float h, float turn)
    {
        const float row = 52, gap = 12;
        float wide = w - 24, high = h - 22;
        // As many rows of 52 as fit, then stretched to the full height: h = 216 leaves 194, so 3
        // rows of about 65. A flat stone still gets one.
        int rows = Math.Max(1, (int)(high / row));
        // Seeded from the size, so a stone keeps its pattern each time it is painted. The turn
        // plays no part in it.
        Random random = new((int)(w * 3 + h));
        for (int i = 0; i < rows; i++)
        {
            float y = -high / 2 + (i + .5f) * high / rows, x = -wide / 2;
            while (x < wide / 2 - 16)
            {
                float length = MathF.Min(wide / 2 - x, 44 + random.Next(46));
                // A rest under 30 would be a sliver, so this stone takes it in: with 112 left and
                // a length of 85 only 27 would remain, and the stone becomes 112 long, which ends
                // the row.
                if (wide / 2 - x - length < 30) length = wide / 2 - x;
                // every third place stays smooth
                if (random.Next(3) > 0)
                {
                    using var stone = Turned(Block(x + length / 2, y, length - gap, MathF.Min(high / rows - gap, 40), 11), -turn, 0, 0);
                    Fill(c, stone, Pal.Steel.Lip.A(.3f));
                    Fill(c, stone, Pal.Mix(Pal.Steel.Body, Pal.Steel.Lip, .22f), 0, 3);
                }
                x += length;
            }
        }
    }

    /// <summary>It hangs a little over the upper edge, in waves.</summary>
    static void Moss(SKCanvas c, float w, float h)
    {
        float half = w / 2 - 1, top = -h / 2, corner = Corner(w, h);
        int n = Math.Max(2, (int)MathF.Round(w / 46));
        float step = 2 * half / n;
        using var moss = Build(b =>
        {
            b.MoveTo(-half, top + corner);
            b.QuadTo(-half, top, -half + corner, top);
            b.LineTo(half - corner, top);
            b.QuadTo(half, top, half, top + corner);
            for (int i = 0; i < n; i++)
            {
                // The path ran along the top to the right, so the waves lead back to the left. i *
                // 29 % 3 * 9 gives 0, 18, 9 and so on again, for depths of 32, 50 and 41.
                float x = half - step * i, low = top + 32 + i * 29 % 3 * 9;
                b.CubicTo(x, low + 14, x - step, low + 14, x - step, top + corner);
            }
            b.Close();
        });
        Toy(c, moss, Pal.Fern with { Body = Pal.Mix(Pal.Fern.Body, Pal.Pear.Body, .55f), Light = Pal.Pear.Light }, 5, 0, false);
    }

    static readonly Hue grey = Pal.Steel with { Lip = Pal.Mix(Pal.Steel.Lip, Pal.Steel.Body, .35f) };

    public static readonly Picture Sleeper = new("sleeper", Box(0, 0, 2 * R, 2 * R), c => Doodle.Friend(c, 0, 0, R, grey, Feeling.Asleep, shadow: false));

    /// <summary>Awake; <paramref name="x"/> and <paramref name="y"/> say where it looks.</summary>
    public static Picture Ball(Feeling f, int x = 0, int y = 0) => new($"ball {f} {x} {y}", Box(0, 0, 2 * R, 2 * R), c =>
    {
        Doodle.Friend(c, 0, 0, R, Pal.Honey, f, x, y, shadow: false);
        if (f == Feeling.Gasp) Doodle.Sweat(c, R * 1.16f, -R * .82f, 20);
        if (f != Feeling.Dizzy) return;
        using var bump = Circle(R * .3f, -R * .96f, 24);
        Toy(c, bump, Pal.Cherry, 6, 0, false);
    });

    public static Picture Cloud(float w) => new($"cloud {w:0}", new(-w / 2, -w * .4f, w / 2, 10), c => Doodle.Cloud(c, 0, 0, w, 10));
    public static readonly Picture Puffs = new("puffs", Box(0, 0, 300, 300), c => Puff(c, 0, 0, 120));
    public static readonly Picture Z = new("z", Box(0, 0, 80, 90), c => Title(c, "z", 0, 0, 76, SKColors.White, SKColors.White, Pal.Blueberry.Lip));
    public static readonly Picture Speed = new("speed", new(-60, -190, 60, 10), c => Doodle.Speed(c, 0, 0, -90, 170, 116, 3, .95f)) { Margin = 6 };

    public static Picture Bee(Feeling f) => new($"bee {f}", Box(0, -6, 150, 150), c => Doodle.Bee(c, 0, 0, 44, 0, false, f));

    public static readonly Picture Bump = new("bee bump", Box(0, 0, 130, 130), c => Doodle.Bump(c, 0, 0, 48, Pal.Honey));

    /// <summary>The hive around the middle of its body, with a dark door.</summary>
    public static readonly Picture Hive = new("hive", Box(0, -20, 280, 330), c =>
    {
        // The rope's upper end at -180 is the point round which Hive swings the body. Hive holds
        // the same 180, so the two have to change together.
        using (var rope = Tube(Svg("M0 -180 V-90"), 20)) Toy(c, rope, Pal.Wood, 5);
        var h = Pal.Honey with { Body = Pal.Mix(Pal.Honey.Body, Pal.Tangerine.Body, .45f), Lip = Pal.Tangerine.Lip };
        // Middle and width of each ring, from the bottom up, so that each laps over the one below.
        // They are 72 high but only 42 to 56 apart, which leaves no gaps.
        foreach (var (dy, w) in new[] { (104f, 176f), (52f, 250f), (-4f, 272f), (-56f, 226f), (-98f, 140f) })
        {
            using var ring = Block(0, dy, w, 72, 36);
            Toy(c, ring, h, 12, 0, dy > 100);
        }
        using var door = Oval(0, DoorY, 94, 66);
        Well(c, door, Pal.Tangerine.Shadow, 14);
    });
    public const float DoorY = 22;

    /// <summary>Somebody in the dark of the door: asleep, or awake and cross.</summary>
    public static Picture Eyes(bool awake) => new($"hive eyes {awake}", Box(0, -6, 80, 64), c =>
    {
        foreach (int d in new[] { -1, 1 })
        {
            float x = d * 17;
            if (!awake)
            {
                using var lid = Svg(Invariant($"M{x - 11} 0 Q{x} 13 {x + 11} 0"));
                Line(c, lid, Pal.Honey.Light, 6);
                continue;
            }
            using var eye = Oval(x, 0, 14, 17);
            Fill(c, eye, SKColors.White);
            using var pupil = Circle(x - 2, 5, 7);
            Fill(c, pupil, Pal.Ink.Lip);
            // The inner end at -13 lies lower than the outer at -26, on both sides: that makes the
            // scowl.
            using var brow = Svg(Invariant($"M{d * 4} -13 L{d * 32} -26"));
            Line(c, brow, Pal.Honey.Light, 7);
        }
    });

    /// <summary>A finger is about to burst the cloud beneath a sleeper.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, 0, .5f, () =>
    {
        Doodle.Friend(c, -10, -54, 100, Pal.Honey, Feeling.Asleep, 0, 0, -6, false);
        Doodle.Cloud(c, 0, 112, 350, 14);
        foreach (var (x, y, s, t) in new[] { (108f, -98f, 62f, -8f), (168f, -144f, 84f, 10f) })
        {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(t);
        Title(c, "z", 0, 0, s, SKColors.White, SKColors.White, Pal.Blueberry.Lip);
        c.Restore();
        }
        PointingHand.Draw(c, 76, 64, .95f);
    });

    // ------------------------------------------------------------------ the field

    /// <summary>Sky, hills and grass, in stage units; the pools are sunk into the grass.</summary>
    static readonly Hue[] skies = [Pal.Sky, Pal.Guava, Pal.Grape, Pal.Honey];
    /// <summary>Morning, evening, dusk and a summer's noon.</summary>
    public static Hue SkyOf(int level) => Scenery.At(level, skies);

    /// <summary>
    /// Floor and hive are stage places, the height of the grass and the middle of the hive. Of the
    /// pools only Left and Right are read; their depth follows from the floor.
    /// </summary>
    public static void Paper(SKCanvas c, Hue hue, float floor, float hive, IReadOnlyList<SKRect> pools)
    {
        using (var sky = Build(b => b.AddRect(new(0, 180, 1080, 1700)))) Grade(c, sky, Pal.Mix(hue.Body, hue.Light, .35f), Pal.Mix(hue.Light, SKColors.White, .55f));
        using (var sun = Circle(500, 1180, 420)) Fill(c, sun, SKColors.White.A(.5f), 260);
        using (var far = Svg("M0 1420 Q180 1250 420 1360 T820 1330 T1100 1400 V1700 H0 Z")) Grade(c, far, Pal.Mix(Pal.Lagoon.Light, hue.Light, .3f), Pal.Lagoon.Light);
        using (var grass = Build(b => b.AddRect(new(-20, floor, 1100, 1740))))
        {
            Shadow(c, grass, -8, 20, Pal.Fern.Shadow.A(.25f));
            Grade(c, grass, Pal.Fern.Body, Pal.Fern.Body, Pal.Fern.Lip);
        }
        using (var edge = Build(b => b.AddRect(new(-20, floor, 1100, floor + 14)))) Fill(c, edge, Pal.Fern.Light);
        Doodle.Haze(c, 300, 560, 330);
        Doodle.Haze(c, 930, 790, 260, .4f);
        Doodle.Haze(c, 130, 1010, 240, .4f);
        // A flower closer than 40 to a pool is left out, or it would stand over the pit: a pool
        // from 550 to 700 removes the one at 520.
        foreach (var (x, y, s, h) in new[] { (112f, 1592f, 26f, Pal.Guava), (520f, 1610f, 22f, Pal.Honey), (958f, 1584f, 28f, Pal.Cherry),
            (300f, 1630f, 18f, Pal.Cream), (760f, 1626f, 20f, Pal.Grape) })
            if (!pools.Any(p => x > p.Left - 40 && x < p.Right + 40)) Doodle.Flower(c, x, y, s, h);
        foreach (var p in pools)
        {
            // The pit starts 60 above the grass and is clipped at the floor, so its rounded upper
            // corners are cut off and it opens flush with the grass. Without the Restore the clip
            // would also swallow the branch, which is painted later and far higher.
            using var pit = Build(b => b.AddRoundRect(new SKRect(p.Left, floor - 60, p.Right, 1800), 10, 10));
            c.Save();
            c.ClipRect(new(0, floor, 1080, 1740));
            Well(c, pit, Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .4f), 16);
            c.Restore();
        }
        using (var branch = Tube(Svg("M1080 262 C860 210 640 300 420 250 S180 270 130 300"), 42)) Wood(c, branch, 12, 14, 3);
        // Leaves within 60 of the hive's rope are left out. A hive at world x -2 hangs at 324, so
        // the leaf at 300 goes.
        foreach (var (x, y, s, t) in new[] { (140f, 300f, 66f, -190f), (150f, 318f, 58f, 70f), (300f, 250f, 60f, -40f),
            (470f, 278f, 62f, 80f), (560f, 252f, 56f, -20f), (980f, 262f, 62f, 50f), (930f, 226f, 50f, -30f) })
            if (MathF.Abs(x - hive) > 60) Leaf(c, x, y, s, t, 5);
    }

    /// <summary>What the pool holds, seen through: things sink into it. 0,0 is the middle of its surface.</summary>
    public static Picture Acid(float w, float depth) => new(Invariant($"acid {w:0} {depth:0}"), new(-w / 2, -20, w / 2, depth), c =>
    {
        c.ClipRect(new(-w / 2 + 3, -80, w / 2 - 3, depth));
        using var pool = Svg(Invariant($"M{-w / 2} 4 Q{-w / 4} -10 0 2 T{w / 2} 2 V{depth} H{-w / 2} Z"));
        // Body and bevel are painted into a layer that is laid down once at .82, so they fade as
        // one. The Restore ends this layer but not the clip before it, which still holds the
        // bubbles in.
        c.SaveLayer(new SKPaint { Color = SKColors.White.A(.82f) });
        Grade(c, pool, Pal.Pear.Light, Pal.Pear.Body, Pal.Pear.Lip);
        Bevel(c, pool, 8, SKColors.White.A(.8f), SKColors.Transparent);
        c.Restore();
        for (int i = 0; i < (int)(w / 40); i++)
        {
            // Remainders scatter the bubbles without chance. With w = 216 and depth = 170 there
            // are five, 37 apart from -82 on, at heights 26, 79, 132, 65 and 118.
            using var b = Circle(-w / 2 + 26 + i * 37 % (w - 52), 26 + i * 53 % MathF.Max(30, depth - 50), 7 + i * 5 % 9);
            Fill(c, b, Pal.Pear.Light.A(.75f));
            Line(c, b, SKColors.White.A(.85f), 4);
        }
    });
}
