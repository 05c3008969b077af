/*
 * Paints the snake's floor, blocks, beads, head, food and finish ribbon from vector shapes. It
 * hands out Pictures, each a name, a box and a routine that paints later; where arguments change
 * the look, they go into the name. Track and Cover paint straight on the canvas they are given
 * instead. Cover, Seam and Squares look a land number up in one table, so that ground, hem and
 * signs of a land agree. Blocks and heads have private painters, which Card uses as well, at
 * places and sizes of its own.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade.Snake;

/// <summary>
/// The numeric value of a look is also its index in Heads, which is built from these values in
/// ascending order; a gap in the numbers would break that.
/// </summary>
enum SnakeLook { Happy, Chewing, Worried, Dizzy }

/// <summary>Track, beads, blocks and food, painted round their middle.</summary>
static class SnakeArt
{
    /// <summary>
    /// Five lanes of 192.8 make 964, which leaves 28 on either side of the 1020 wide ground that
    /// Cover paints.
    /// </summary>
    public const float BeadRadius = 59, HeadRadius = 92, LaneWidth = 192.8f;
    /// <summary>The lands through which the track leads, each with a sign on its squares; every level begins in another one.</summary>
    static readonly (Hue Hue, string Sign)[] lands =
    [
        (Pal.Blueberry, "M0 -40 L12 -14 L40 -11 L19 8 L25 36 L0 21 L-25 36 L-19 8 L-40 -11 L-12 -14 Z"),
        (Dark(Pal.Grape, "Plum"), "M0 36 C-58 -4 -34 -44 0 -18 C34 -44 58 -4 0 36 Z"),
        (Pal.Lagoon, "M0 -42 C16 -12 32 2 32 16 A32 32 0 0 1 -32 16 C-32 2 -16 -12 0 -42 Z"),
        (Dark(Pal.Wood, "Earth"), "M-34 34 C-44 -22 -4 -42 38 -38 C42 6 20 42 -22 26 L-34 34 Z"),
        (Pal.Ink, "M14 -40 A40 40 0 1 0 38 18 A34 34 0 0 1 14 -40 Z"),
    ];
    /// <summary>
    /// One step darker: the old lip becomes the body, and the new lip lies halfway between lip and
    /// shadow. It needs a name of its own, since Seam and Squares build their pictures' names from
    /// it.
    /// </summary>
    static Hue Dark(Hue h, string name) => h with { Name = name, Body = h.Lip, Lip = Pal.Mix(h.Lip, h.Shadow, .5f) };

    /// <summary>The colour tells the strength before the number is read; weak blocks are yellow, and the deeper the more they cost.</summary>
    public static Hue HueOf(int life) => life < 25 ? weak[life <= 2 ? 0 : life <= 9 ? 1 : 2] : life <= 50 ? Pal.Cherry : Pal.Grape;
    /// <summary>
    /// HueOf takes the first up to a life of 2, the second from 3 to 9 and the third from 10 to 24.
    /// From 25 to 50 it answers Cherry, above that Grape.
    /// </summary>
    static readonly Hue[] weak = [Pal.Honey, Amber(.45f), Amber(.9f)];
    static Hue Amber(float deep) =>
        new($"Amber {deep}", Pal.Mix(Pal.Honey.Light, Pal.Tangerine.Light, deep), Pal.Mix(Pal.Honey.Body, Pal.Tangerine.Body, deep),
            Pal.Mix(Pal.Honey.Lip, Pal.Tangerine.Lip, deep), Pal.Mix(Pal.Honey.Shadow, Pal.Tangerine.Shadow, deep));

    /// <summary>
    /// The numbers go round: land 7 is 7 % 5 = 2, the Lagoon. A negative number such as -1 stays
    /// negative under % and throws.
    /// </summary>
    public static Hue Land(int number) => lands[number % lands.Length].Hue;
    /// <summary>
    /// Cover and Seam both take their fill from here, so the hem runs into its land without a
    /// visible edge.
    /// </summary>
    static SKColor Ground(Hue land) => Pal.Mix(land.Lip, land.Body, .35f);

    /// <summary>A later land covers the track from its seam on.</summary>
    public static void Cover(SKCanvas c, int land, float top, float bottom)
    {
        using var all = Build(b => b.AddRect(new(-510, top, 510, bottom)));
        Fill(c, all, Ground(Land(land)));
    }

    /// <summary>Where a land begins: its ground hangs over the one before it, with a light hem.</summary>
    public static Picture Seam(int land) => new($"snake seam {Land(land).Name}", Box(0, 20, 1020, 80), c =>
    {
        // Thirteen scallops of 80 reach from -520 to 520, 10 beyond the ground on either side. The
        // curve sinks only half as deep as its control point, 38 of 76, so the hem hangs down to
        // 30.
        using var hem = Svg("M-520 -8 " + string.Concat(Enumerable.Repeat("q40 76 80 0 ", 13)) + "Z");
        Shadow(c, hem, 14, 12, Pal.Ink.Shadow.A(.4f));
        Fill(c, hem, Ground(Land(land)));
        // The same curve without the closing Z, so that the light line follows the scallops and
        // not the straight top.
        using var edge = Svg("M-520 -8 " + string.Concat(Enumerable.Repeat("q40 76 80 0 ", 13)));
        Line(c, edge, Pal.Mix(Land(land).Light, SKColors.White, .3f).A(.8f), 8);
    });

    public static void Track(SKCanvas c, Hue mat)
    {
        // Clear wipes out what was painted before, so the track has to come first. Its glow stands
        // at fixed canvas coordinates, while Cover counts from the middle of the track.
        c.Clear(Pal.Mix(mat.Lip, mat.Body, .2f));
        using var glow = Oval(540, 1060, 480, 620);
        Fill(c, glow, mat.Body.A(.7f), 260);
    }

    /// <summary>A row of the floor's light squares, with the land's sign or, where arrows lie, without; in the next row the others are light.</summary>
    public static Picture Squares(bool odd, int? land) => new($"snake squares {odd} {(land is { } l ? Land(l).Name : "")}", Box(0, 0, 5 * LaneWidth, LaneWidth), c =>
    {
        // An odd row lights lanes -1 and 1, an even one -2, 0 and 2; stacked in turns they make a
        // chequerboard.
        for (int i = odd ? -1 : -2; i <= 2; i += 2)
        {
            using var square = Kit.Block(i * LaneWidth, 0, LaneWidth - 8, LaneWidth - 8, 34);
            Fill(c, square, SKColors.White.A(.1f));
            if (land is not { } number) continue;
            using var sign = Svg(lands[number % lands.Length].Sign, i * LaneWidth, 0, 1);
            Fill(c, sign, SKColors.White.A(.1f));
        }
    });

    /// <summary>A row of arrows on the last stretch.</summary>
    public static readonly Picture Arrows = Row("snake arrows", Pal.Honey.Light);

    static Picture Row(string name, SKColor colour) => new(name, Box(0, 0, 964, 120), c =>
    {
        for (int i = -2; i <= 2; i++)
        {
            // Lane 2 starts at 341.6, and a culture with decimal commas would write that as 341,6
            // and spoil the path; hence Invariant.
            using var arrow = Svg(FormattableString.Invariant($"M{i * LaneWidth - 44} 26 l44 -40 l44 40"));
            Line(c, arrow, colour, 17);
        }
    });

    /// <summary>
    /// The number is not part of the picture, so all blocks of one hue share it, whether they cost
    /// 10 or 24.
    /// </summary>
    public static Picture Block(Hue h) => new($"snake block {h.Name}", Box(0, 0, 180, 172), c => Block(c, 0, 0, h));

    /// <summary>
    /// Height and width leave 12.8 between neighbours in a full row. Kit.Block must be written out
    /// in this class, because its own Block hides the imported one.
    /// </summary>
    static void Block(SKCanvas c, float x, float y, Hue h)
    {
        using var p = Kit.Block(x, y, 180, 172, 46);
        Shadow(c, p, 34, 30, Pal.Ink.Shadow.A(.55f));
        Toy(c, p, h, 22, 0, false);
        using var rim = Kit.Block(x, y, 148, 140, 32);
        Line(c, rim, Pal.Mix(h.Light, SKColors.White, .2f).A(.55f), 6);
        using var gloss = Kit.Block(x - 14, y - 66, 92, 11, 5);
        Fill(c, gloss, SKColors.White.A(.6f));
    }

    /// <summary>A block opens its eyes when the snake comes: weak ones fear it, strong ones don't.</summary>
    public static Picture Eyes(bool afraid) => new($"snake block eyes {afraid}", Box(0, -70, 130, 70), c =>
    {
        foreach (int d in new[] { -1, 1 })
        {
            using (var white = Circle(d * 30, -64, 21)) Toy(c, white, Pal.Cream with { Body = SKColors.White }, 3, 0, false);
            using (var pupil = Circle(d * 27, -58, afraid ? 8 : 11)) Fill(c, pupil, Pal.Ink.Lip);
            // d mirrors the brow. Afraid, its inner end is the higher one, -96 against -86;
            // otherwise the inner end is lower, -78 against -92, which makes a frown.
            using var brow = Svg(afraid ? $"M{d * 12} -96 L{d * 50} -86" : $"M{d * 8} -78 L{d * 50} -92");
            Line(c, brow, Pal.Ink.Lip, 9);
        }
    }) { Margin = 10 };

    public static Picture Post(float length) => new($"snake post {length:0}", Box(0, 0, 26, length), c =>
    {
        // The corner of 13 is half the width, so both ends are fully round.
        using var post = Kit.Block(0, 0, 26, length, 13);
        Toy(c, post, Pal.Cream, 9);
    });

    public static readonly Picture Food = new("snake food", Box(0, 0, 160, 160), c =>
    {
        using (var g = Circle(0, 0, 72)) Fill(c, g, Pal.Honey.Light.A(.4f), 40);
        using (var s = Circle(0, 16, 54)) Fill(c, s, Pal.Ink.Shadow.A(.5f), 16);
        Ball(c, 0, 0, 56, Pal.Fern, false);
        using var d = Circle(0, 0, 56);
        Line(c, d, SKColors.White, 8);
    });

    /// <summary>
    /// Kept apart from the beads, so that shadows can be laid under a whole body instead of falling
    /// on the neighbouring bead.
    /// </summary>
    public static readonly Picture BeadShadow = new("snake shadow", Box(0, 0, 120, 120), c => { using var s = Circle(0, 22, BeadRadius * .96f); Fill(c, s, Pal.Ink.Shadow.A(.5f), 18); });
    public static readonly Picture[] Beads = [Bead(Pal.Fern), Bead(Pal.Pear)];
    static Picture Bead(Hue h) => new($"snake bead {h.Name}", Box(0, 0, 118, 118), c => Ball(c, 0, 0, BeadRadius, h, false)) { Margin = 4 };

    /// <summary>
    /// Only the chewing head has its pupils painted in, because its lids must cover them. Happy and
    /// Worried have empty eyes for Pupils, and Dizzy has crosses.
    /// </summary>
    public static readonly Picture[] Heads =
        [.. Enum.GetValues<SnakeLook>().Select(l => new Picture($"snake head {l}", Box(0, 0, 200, 210), c => Head(c, 0, 0, HeadRadius, l, looks: l == SnakeLook.Chewing)))];
    /// <summary>They lie on a head that doesn't chew, and move in its eyes.</summary>
    public static readonly Picture Pupils = new("snake pupils", Box(0, -60, 160, 80), c => { c.Scale(HeadRadius / 100); foreach (int d in new[] { -1, 1 }) Pupil(c, d, 20); });

    /// <summary>
    /// Measured for a head of radius 100, so a caller has to scale first. The glint sits 7 to the
    /// right in both eyes, not mirrored, as from one light.
    /// </summary>
    static void Pupil(SKCanvas c, int side, float wide)
    {
        using var p = Oval(side * 42, -64, wide, wide * 1.15f);
        Fill(c, p, Pal.Ink.Lip);
        using var g = Circle(side * 42 + 7, -73, 8);
        Fill(c, g, SKColors.White);
    }

    /// <summary>
    /// Everything inside is drawn for a radius of 100 and scaled by r / 100: .92 for HeadRadius,
    /// 1.16 on the card. With looks false the eyes stay empty.
    /// </summary>
    static void Head(SKCanvas c, float x, float y, float r, SnakeLook look = SnakeLook.Happy, bool looks = true)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(r / 100);
        using (var s = Circle(0, 26, 98)) Fill(c, s, Pal.Ink.Shadow.A(.5f), 34);
        Ball(c, 0, 0, 100, Pal.Fern, false);
        foreach (int d in new[] { -1, 1 })
        {
            // eyes stand out at the top and look ahead
            using var e = Circle(d * 46, -52, 41);
            Toy(c, e, Pal.Cream with { Body = SKColors.White, Lip = Pal.Fern.Lip }, 9, 0, false);
            using var ch = Oval(d * 68, 20, 17, 12);
            Fill(c, ch, Pal.Guava.Body.A(.85f));
            if (look == SnakeLook.Dizzy)
            {
                using var cross = Svg($"M{d * 46 - 16} -68 l32 32 m0 -32 l-32 32");
                Line(c, cross, Pal.Ink.Lip, 11);
                // Leaves before the pupils, so a dizzy head has none even when looks is true.
                continue;
            }
            if (looks) Pupil(c, d, 20);
            if (look != SnakeLook.Chewing) continue;
            // a lid half down: it bites hard
            c.Save();
            // The lid is a plain four-sided shape wider than the eye, so it is cut to the eye's
            // circle.
            c.ClipPath(e, SKClipOperation.Intersect, true);
            // The lower edge slants towards the middle of the face: -56 at the inner side and -74
            // at the outer, for either eye.
            using var lid = Svg($"M{d * 46 - 46} -100 h92 v{(d > 0 ? 26 : 44)} L{d * 46 - 46} {(d > 0 ? -56 : -74)} Z");
            Fill(c, lid, Pal.Mix(Pal.Fern.Body, Pal.Fern.Lip, .35f));
            // Lifts the clip; without this the second eye and the mouth would be cut to the first
            // eye.
            c.Restore();
        }
        if (look is SnakeLook.Worried or SnakeLook.Dizzy)
        {
            using var wave = Svg("M-32 46 Q-18 26 0 40 T32 36");
            Line(c, wave, Pal.Ink.Lip, 12);
        }
        else
        {
            using var mouth = Svg(look == SnakeLook.Chewing ? "M-44 8 Q0 -14 44 8 Q46 62 0 66 Q-46 62 -44 8 Z" : "M-42 12 Q0 22 42 12 Q42 66 0 68 Q-42 66 -42 12 Z");
            Fill(c, mouth, Pal.Ink.Lip);
            Line(c, mouth, Pal.Ink.Lip, 6);
            c.Save();
            // The tongue's middle lies on the lower lip, so its lower half would hang over the
            // chin without this clip.
            c.ClipPath(mouth, SKClipOperation.Intersect, true);
            using var tongue = Oval(0, 66, 30, 24);
            Fill(c, tongue, Pal.Cherry.Body);
            c.Restore();
        }
        c.Restore();
    }

    public static Picture Flash(Hue h) => new($"snake flash {h.Name}", Box(0, 0, 480, 480), c => Flourish.Flash(c, 0, 0, 232, h.Body, 12, 6));

    /// <summary>One half of the ribbon at the finish; both together are as wide as the track.</summary>
    public static readonly Picture Ribbon = new("snake finish", new(0, -50, 482, 50), c =>
    {
        // Twelve squares of 40.2 fill the 482, and two rows of them the height. Even columns are
        // dark above, odd ones below. x starts at 0, not in the middle, so this half grows from
        // the centre of the track.
        const float size = 40.2f;
        using var all = Build(b => b.AddRect(new(0, -size, 482, size)));
        Shadow(c, all, 22, 18, Pal.Ink.Shadow.A(.5f));
        Fill(c, all, Pal.Cream.Body);
        for (int i = 0; i < 12; i++)
        {
            using var dark = Build(b => b.AddRect(new(i * size, i % 2 == 0 ? -size : 0, (i + 1) * size, i % 2 == 0 ? 0 : size)));
            Fill(c, dark, Pal.Ink.Lip);
        }
        using var light = Build(b => b.AddRect(new(0, -size, 482, -size + 8)));
        Fill(c, light, SKColors.White.A(.6f));
        using var shade = Build(b => b.AddRect(new(0, size - 8, 482, size)));
        Fill(c, shade, Pal.Ink.Shadow.A(.25f));
    });

    /// <summary>Head first through a row of bricks.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, -26, .45f, () =>
    {
        Flourish.Flash(c, 0, -10, 210, Pal.Honey.Body, 12, 6);
        // Lane 0 is left out, for there the head breaks through. The hues are set by hand and
        // don't follow HueOf.
        foreach (var (lane, n, hue) in new[] { (-2, 31, Pal.Tangerine), (-1, 8, Pal.Sky), (1, 12, Pal.Honey), (2, 46, Pal.Cherry) })
        {
            Block(c, lane * LaneWidth, 0, hue);
            Title(c, $"{n}", lane * LaneWidth, 2, 88, SKColors.White, SKColors.White, Deep(hue), rim: .2f, lip: .05f);
        }
        (float X, float Y)[] body = [(-360, 326), (-318, 262), (-240, 232), (-164, 204), (-84, 168), (-20, 112)];
        // The beads run from tail to neck, so each one covers part of the one before it, and the
        // head, painted last, covers the neck.
        for (int i = 0; i < body.Length; i++) Ball(c, body[i].X, body[i].Y, 66, i % 2 == 0 ? Pal.Pear : Pal.Fern);
        Head(c, 0, 10, 116);
    });
}
