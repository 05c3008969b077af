/*
 * Paints cabins, obstacles, curtains, switches, the floor and the game's card from vector shapes,
 * and keeps no state but a fixed list of tile hues. Each painter works from back to front, since
 * later shapes cover earlier ones. Some take a place or a scale, others draw around the origin and
 * leave both to the caller. Those that move, scale or clip the canvas restore it before they
 * return, or the next drawing would be shifted or cut. Track differs: it returns a whole Picture,
 * because its box depends on the way that the imp runs.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Rescue.ToiletPath;

/// <summary>Cabins and what stands in the way.</summary>
static class PathArt
{
    /// <summary>Toilet cabin from the front: side walls, glow in the colour of its owner, sign above.</summary>
    public static void Cabin(SKCanvas c, float x, float y, Hue h, Dress who, bool near)
    {
        using var back = Round(new(x - 168, y - 330, x + 168, y + 6), 40);
        // The white goes down before the walls, which then cover its inner part, so that only a
        // rim of light is left around the cabin.
        if (near)
        {
            Fill(c, back, SKColors.White, 70);
            Line(c, back, SKColors.White, 22);
        }
        Toy(c, back, h with { Body = Pal.Mix(h.Light, h.Body, .55f) }, 12);
        using var inner = Round(new(x - 138, y - 300, x + 138, y + 6), 26);
        Well(c, inner, Pal.Mix(h.Light, SKColors.White, .35f), 9);
        c.Save();
        c.ClipPath(inner, SKClipOperation.Intersect, true);
        using (var glow = Circle(x, y - 120, near ? 170 : 130)) Fill(c, glow, SKColors.White.A(near ? .95f : .7f), 90);
        // The clip must end before the sign: its plate reaches from 382 to 278 above y, but the
        // inner wall begins at 300, so most of it would be cut off.
        c.Restore();
        using var plate = Circle(x, y - 330, 52);
        Toy(c, plate, Pal.Cream, 8);
        c.Save();
        c.Translate(x, y - 326);
        c.Scale(.58f);
        Cast.Head(c, who, Feel.Happy, 0);
        c.Restore();
    }

    public static void Duck(SKCanvas c, float x, float y, float s)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(s);
        using var body = Svg("M-62 -6 C-70 -34 -44 -34 -30 -20 C-14 -8 4 -14 14 -26 L44 -26 C66 -4 58 42 6 42 C-36 42 -58 24 -62 -6 Z");
        using var head = Circle(28, -44, 34);
        // Merged into one path, head and body share one outline; painted one by one, the edge of
        // the second would run across the first.
        using var all = body.Op(head, SKPathOp.Union)!;
        Toy(c, all, Pal.Honey, 6, 0, false);
        using var beak = Svg("M54 -50 Q82 -48 82 -38 Q80 -28 54 -30 Z");
        Toy(c, beak, Pal.Tangerine, 3, 0, false);
        using var eye = Oval(38, -54, 5.5f, 7.5f);
        Fill(c, eye, Pal.Ink.Lip);
        using var wing = Svg("M-34 4 Q-8 26 16 2");
        Line(c, wing, Pal.Honey.Lip, 7);
        c.Restore();
    }

    /// <summary>Bath tub from above, without its duck, which rocks.</summary>
    public static void Tub(SKCanvas c, float x, float y, float w, float h)
    {
        using var rim = Block(x, y, w, h, h * .42f);
        Toy(c, rim, Pal.Cream, 20);
        using var water = Block(x, y + 2, w - 60, h - 60, h * .32f);
        Well(c, water, Pal.Sky.Body, 14);
        c.Save();
        c.ClipPath(water, SKClipOperation.Intersect, true);
        // waves and foam keep to the rim of a tub of any size
        float across = w / 470, down = h / 300;
        foreach (var (dx, dy, l) in new[] { (-90f, 44f, 60f), (90f, 58f, 50f), (70f, -50f, 40f) })
        {
            // A wave is centred on its point: with l = 60 and dx = -90 in a tub 470 wide at x = 0,
            // it runs from -120 to -60. The t mirrors the first bend, so a crest is followed by a
            // trough. Invariant keeps a decimal comma out of the path data.
            using var a = Svg(Invariant($"M{x + dx * across - l / 2} {y + dy * down} q{l / 4} -9 {l / 2} 0 t{l / 2} 0"));
            Line(c, a, SKColors.White.A(.7f), 7);
        }
        c.Restore();
        // Only the places of the bubbles follow the size of the tub; their radii stay as given.
        foreach (var (dx, dy, r) in new[] { (-150f, -36f, 30f), (-118f, -58f, 24f), (-126f, -18f, 20f), (-164f, 4f, 20f), (140f, 20f, 22f), (160f, -6f, 28f), (130f, -22f, 16f) })
        {
            using var b = Circle(x + dx * across, y + dy * down, r);
            Toy(c, b, Pal.Cream with { Body = SKColors.White, Lip = Pal.Sky.Light }, 4, 0, false);
        }
    }

    public static void Roll(SKCanvas c, float x, float y)
    {
        var paper = Pal.Cream with { Body = SKColors.White, Lip = Pal.Mix(Pal.Steel.Body, Pal.Steel.Lip, .35f) };
        using var roll = Round(new(x - 50, y - 66, x + 50, y + 22), 24);
        Toy(c, roll, paper, 8);
        using var top = Oval(x, y - 56, 50, 22);
        Toy(c, top, paper, 0, 0, false);
        Line(c, top, Pal.Steel.Body, 4);
        using var tube = Oval(x, y - 56, 21, 9);
        Fill(c, tube, Pal.Wood.Lip);
        Line(c, tube, Pal.Wood.Light, 5);
        using var end = Svg(Invariant($"M{x + 16} {y - 30} V{y + 16}"));
        Line(c, end, Pal.Steel.Body, 5);
    }

    public static void Slime(SKCanvas c, float x, float y, float s)
    {
        c.Save();
        c.Translate(x, y);
        // The sides of the puddle lie at -104 and 104, so a caller that wants a certain width
        // passes that width / 208.
        c.Scale(s);
        using var puddle = Svg("M-104 18 C-112 -6 -76 -10 -62 -22 C-54 -92 54 -92 62 -22 C78 -10 112 -6 104 18 C98 40 56 34 30 44 C8 52 -18 40 -44 44 C-76 46 -100 36 -104 18 Z");
        Shadow(c, puddle, 9, 12, Pal.Ink.Shadow.A(.35f));
        Toy(c, puddle, Pal.Grape, 9, 0, false);
        using var g = Turned(Oval(-26, -56, 16, 8), -34, -26, -56);
        Fill(c, g, SKColors.White.A(.75f));
        foreach (int k in new[] { -1, 1 })
        {
            using var w = Circle(k * 22, -24, 16);
            Fill(c, w, SKColors.White);
            using var p = Circle(k * 22 + 4, -20, 8);
            Fill(c, p, Pal.Ink.Lip);
            using var b = Svg($"M{k * 38} -52 L{k * 10} -42");
            Line(c, b, Pal.Grape.Shadow, 9);
        }
        using var m = Svg("M-20 6 Q0 -4 20 6");
        Line(c, m, Pal.Grape.Shadow, 8);
        c.Restore();
    }

    /// <summary>Three rolls on top of each other, seen from the front; x, y = the middle of the heap.</summary>
    public static void Rolls(SKCanvas c, float x, float y)
    {
        // The upper roll comes last, because its foot overlaps the tops of the two below and has
        // to cover them.
        foreach (var (dx, dy) in new[] { (-52, 52), (52, 52), (0, -32) }) Roll(c, x + dx, y + dy);
    }

    /// <summary>A basin full of foam.</summary>
    public static void Basin(SKCanvas c, float w, float h)
    {
        using var rim = Block(0, 0, w, h, MathF.Min(w, h) * .45f);
        Toy(c, rim, Pal.Honey, 18);
        using var water = Block(0, 2, w - 44, h - 44, MathF.Min(w, h) * .38f);
        Well(c, water, Pal.Sky.Body, 11);
        // in a low one they are smaller
        float size = MathF.Min(1, MathF.Min(w, h) / 200);
        // Places are shares of the basin's width and height from its middle, radii are units at
        // full size. A basin 150 high has size .75, so the bubble of 32 shrinks to 24.
        foreach (var (dx, dy, r) in new[] { (-.2f, -.1f, 26f), (-.06f, -.2f, 32f), (.14f, -.14f, 26f), (.2f, .02f, 22f), (-.1f, .06f, 20f), (.04f, .02f, 28f) })
        {
            using var b = Circle(dx * w, dy * h, r * size);
            Toy(c, b, Pal.Cream with { Body = SKColors.White, Lip = Pal.Sky.Light }, 4, 0, false);
        }
    }

    /// <summary>A long board with folded towels and soap on it, lying or standing.</summary>
    public static void Shelf(SKCanvas c, float w, float h)
    {
        using var board = Block(0, 0, w, h, 30);
        Wood(c, board, 18);
        bool lies = w > h;
        float length = MathF.Max(w, h), room = length - 50;
        // One piece for each full 104 of room, and at least one on a short board. A length of 470
        // leaves room for 420, which gives 4 pieces.
        int count = Math.Max(1, (int)(room / 104));
        Hue[] hues = [Pal.Guava, Pal.Cream, Pal.Sky, Pal.Fern];
        for (int i = 0; i < count; i++)
        {
            // Spreads the pieces evenly about the middle: 4 of them in 420 stand 105 apart, at
            // -157.5, -52.5, 52.5 and 157.5.
            float at = (i + .5f - count / 2f) * (room / count);
            var (x, y) = lies ? (at, -4f) : (0f, at);
            var hue = hues[(i + (int)length) % hues.Length];
            // Soap and hues follow from the length alone, so a board looks the same at each
            // drawing while boards of other lengths can differ. At 470 the sum starts with 47, and
            // so the pieces 0 and 3 are soap.
            if ((i + (int)length / 10) % 3 == 2)
            {
                using var soap = Block(x, y, 54, 40, 18);
                Toy(c, soap, Pal.Lagoon, 8, 0, false);
                continue;
            }
            using var towel = Block(x, y, 74, 54, 16);
            Toy(c, towel, hue, 9, 0, false);
            using var fold = Svg(Invariant($"M{x - 26} {y + 4} H{x + 26}"));
            Line(c, fold, hue.Lip.A(.4f), 5);
        }
    }

    /// <summary>A germ in a hurry of its own.</summary>
    public static void Imp(SKCanvas c)
    {
        // Nine horns, 40 degrees apart, make a full turn. They reach from 51 to 73 from the
        // middle, and the body of radius 54, painted afterwards, hides their roots.
        for (int i = 0; i < 9; i++)
        {
            var (x, y) = At(0, -34, 62, i * 40 + 10);
            using var horn = Circle(x, y, 11);
            Toy(c, horn, Pal.Pear, 4, 0, false);
        }
        using var body = Circle(0, -34, 54);
        Toy(c, body, Pal.Pear, 9, 0, false);
        foreach (int k in new[] { -1, 1 })
        {
            using SKPath white = Circle(k * 20, -40, 15), black = Circle(k * 17, -37, 7), brow = Svg($"M{k * 36} -66 L{k * 9} -56");
            Fill(c, white, SKColors.White);
            Fill(c, black, Pal.Ink.Lip);
            Line(c, brow, Pal.Pear.Shadow, 8);
        }
        using var mouth = Svg("M-18 -8 Q0 -18 18 -8");
        Line(c, mouth, Pal.Pear.Shadow, 7);
    }

    /// <summary>Footprints to where an imp will run: nobody shall be run over unwarned.</summary>
    public static Picture Track(PathThing imp)
    {
        const float every = 46, foot = 11;
        // Place and Goal must differ, as a way without length has no direction and would turn
        // every point into NaN. The vector aside is ahead turned by a right angle; it sets left
        // and right feet apart and gives the arrow its width.
        Vector2 way = imp.Goal - imp.Place, ahead = Vector2.Normalize(way), aside = new(-ahead.Y, ahead.X);
        // The drawing uses stage coordinates, so its object has to stay at the board's origin. The
        // margin of 70 holds the arrow's half width of 36 and the feet, which reach 25 to the
        // side.
        var box = SKRect.Create(MathF.Min(imp.X, imp.Goal.X) - 70, MathF.Min(imp.Y, imp.Goal.Y) - 70, MathF.Abs(way.X) + 140, MathF.Abs(way.Y) + 140);
        return new($"path track {imp.Place} {imp.Goal}", box, c =>
        {
            var ink = Pal.Pear.Lip.A(.55f);
            // Leaves the end free for the arrow. A way of 510 gives count 10, so prints stand from
            // 46 to 414 and the arrow begins at 466. Below 142 there are no prints, just the
            // arrow.
            int count = (int)((way.Length() - 50) / every);
            for (int i = 1; i < count; i++)
            {
                var p = imp.Place + ahead * every * i + aside * (i % 2 == 0 ? 14 : -14);
                using var step = Circle(p.X, p.Y, foot);
                Fill(c, step, ink);
            }
            Vector2 tip = imp.Goal, back = tip - ahead * 44;
            using var head = Poly(8, [(tip.X, tip.Y), (back.X + aside.X * 36, back.Y + aside.Y * 36), (back.X - aside.X * 36, back.Y - aside.Y * 36)]);
            Fill(c, head, ink);
        });
    }

    /// <summary>Where a curtain hangs or will hang: its rail on the floor.</summary>
    public static void Rail(SKCanvas c, float w, float h, Hue hue)
    {
        const float thick = 26;
        bool lies = w > h;
        // The rail runs along the longer side and ignores the shorter one; a square counts as
        // standing.
        using var rail = lies ? Block(0, 0, w, thick, thick / 2) : Block(0, 0, thick, h, thick / 2);
        Well(c, rail, Pal.Mix(hue.Light, hue.Body, .5f), 5);
    }

    /// <summary>A shower curtain, in the hue of the child that moves it.</summary>
    public static void Curtain(SKCanvas c, float w, float h, Hue hue)
    {
        using var cloth = Block(0, 0, w, h, 26);
        Toy(c, cloth, hue with { Body = Pal.Mix(hue.Light, hue.Body, .6f) }, 14);
        bool lies = w > h;
        // Folds lie 34 apart along the longer side and end before the last 20 units. A length of
        // 200 gives five, at -66, -32, 2, 36 and 70.
        for (float at = -MathF.Max(w, h) / 2 + 34; at < MathF.Max(w, h) / 2 - 20; at += 34)
        {
            using var fold = Svg(lies ? Invariant($"M{at} {-h / 2 + 16} V{h / 2 - 16}") : Invariant($"M{-w / 2 + 16} {at} H{w / 2 - 16}"));
            Line(c, fold, hue.Lip.A(.35f), 7);
        }
    }

    public static void Switch(SKCanvas c, Hue hue, Dress who, bool on)
    {
        using var foot = Circle(0, 0, 60);
        Toy(c, foot, Pal.Steel, 9);
        // When pressed, the knob sinks by 8 and gets thinner; the head below moves by the same 8,
        // so that it stays on the knob.
        using var knob = Circle(0, on ? 0 : -8, 47);
        Toy(c, knob, on ? Pal.Fern : hue, on ? 3 : 12, 0, false);
        c.Save();
        c.Translate(0, on ? 2 : -6);
        c.Scale(.48f);
        Cast.Head(c, who, on ? Feel.Joy : Feel.Happy, 0);
        c.Restore();
    }

    static readonly Hue[] tiles = [Pal.Lagoon, Pal.Guava, Pal.Honey, Pal.Grape];
    public static Hue TilesOf(int level) => Scenery.At(level, tiles, 8);

    public static void Floor(SKCanvas c, Hue hue)
    {
        using (var grout = Kit.Build(b => b.AddRect(new(40, 190, 1040, 1676)))) Fill(c, grout, Pal.Mix(hue.Light, SKColors.White, .12f));
        for (int i = 0; i < 9; i++)
            for (int j = 0; j < 13; j++)
            {
                bool pale = i % 2 == j % 2;
                // Tiles of 112 at a step of 120 leave gaps of 8 where the grout shows. The outer
                // tiles reach past the grout on all four sides, so it has no border of its own.
                using var t = Block(60 + i * 120, 226 + j * 120, 112, 112, 18);
                Grade(c, t, Pal.Mix(hue.Light, SKColors.White, pale ? .82f : .6f), Pal.Mix(hue.Light, SKColors.White, pale ? .7f : .46f));
            }
    }

    /// <summary>A boy in a hurry, and the way that somebody drew for him.</summary>
    public static void Card(SKCanvas c)
    {
        PottyArt.Draw(c, 64, 46, 128, Pal.Guava);
        c.Save();
        // The scale brings the ends of the way to the other two drawings: its start (-100, 190)
        // lands near (-42, 80) by the boy's feet, its end (152, 116) near (64, 49) at the potty.
        c.Scale(.42f);
        using (var way = Svg("M-100 190 C20 230 250 240 250 180 C250 140 170 170 152 116")) Ribbon.Paint(c, way, Pal.Sky);
        c.Restore();
        Cast.Draw(c, -44, 88, 160, Cast.Boy, Pose.Hurry(.3f), Feel.Worried);
    }
}
