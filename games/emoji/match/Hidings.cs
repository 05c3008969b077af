/*
 * Paints the hidden versions of a card's picture. CardArt looks up the look's way in Ways and
 * calls that painter with the canvas already clipped to the card's window, so what is painted here
 * may run past the field's edge. Some ways darken or cover the figure, working from its outline;
 * others show a part of it through a shape, mostly by way of Within, or coarsen it to tiles.
 * Numbers of a look are read by position, and a missing one throws.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Match;

/// <summary>
/// How a card hides its picture. Each way paints into the card's field, round 0,0; the numbers of a look are units of the
/// picture, 50 to each side.
/// </summary>
static class Hidings
{
    /// <summary>Half the height of a picture on its card, and the stage units of one of its own.</summary>
    const float Face = CardArt.Face, Unit = Face / 50;
    /// <summary>
    /// Reaches from -154 to 154 across and from -198 to 198 down.
    /// </summary>
    static readonly SKRect field = CardArt.Field;

    /// <summary>
    /// The keys are also the words that CardLook.Read recognises: a word missing here is read as
    /// part of the picture's name. The four halves must match the names in CardLook.halves too, or
    /// they can't be joined.
    /// </summary>
    public static IReadOnlyDictionary<string, Action<SKCanvas, CardLook, Hue>> Ways { get; } = new Dictionary<string, Action<SKCanvas, CardLook, Hue>>
    {
        ["shadow"] = Shadow,
        ["present"] = Present,
        ["eyes"] = Eyes,
        ["snow"] = Snow,
        ["stars"] = Stars,
        ["lens"] = Lens,
        ["keyhole"] = Keyhole,
        ["peek"] = Peek,
        ["glass"] = Glass,
        ["back"] = Back,
        ["left"] = (c, look, _) => Half(c, look, new(-field.Width, -field.Height, 0, field.Height)),
        ["right"] = (c, look, _) => Half(c, look, new(0, -field.Height, field.Width, field.Height)),
        ["upper"] = (c, look, _) => Half(c, look, new(-field.Width, -field.Height, field.Width, 0)),
        ["lower"] = (c, look, _) => Half(c, look, new(-field.Width, 0, field.Width, field.Height)),
    };

    static void Picture(SKCanvas c, CardLook look) => CardPictures.Draw(c, look.Picture, 0, 0, Face);
    /// <summary>
    /// Gives a new path in stage units, which the caller disposes; a size of .94 makes it that much
    /// smaller round 0,0.
    /// </summary>
    static SKPath Outline(CardLook look, float size = 1)
    {
        using var own = CardPictures.Outline(look.Picture);
        return Scaled(own, Unit * size);
    }

    /// <summary>
    /// Restore also undoes any shift made inside paint, which Keyhole relies on.
    /// </summary>
    static void Within(SKCanvas c, SKPath shape, Action paint)
    {
        c.Save();
        c.ClipPath(shape, SKClipOperation.Intersect, true);
        paint();
        c.Restore();
    }

    // ------------------------------------------------------------------ in the dark, under something

    static void Shadow(SKCanvas c, CardLook look, Hue hue)
    {
        FaceFamily.Ground(c, field, hue, Face);
        using var all = Outline(look);
        // The dark figure painted next covers the inner half of this line, so a white rim remains
        // outside.
        Line(c, all, SKColors.White, 12);
        Grade(c, all, Pal.Ink.Lip, Pal.Ink.Shadow);
    }

    static readonly Hue[] papers = [Pal.Guava, Pal.Grape, Pal.Lagoon, Pal.Tangerine];

    static void Present(SKCanvas c, CardLook look, Hue hue)
    {
        FaceFamily.Ground(c, field, hue, Face);
        using var thing = Outline(look, .94f);
        using var paper = Joined(new SKPath(thing), Tube(thing, 18));
        // The sum of the letters picks the paper, so a picture gets the same one each time: "ball"
        // gives 411, and 411 % 4 = 3 is Tangerine.
        Toy(c, paper, papers[look.Picture.Sum(letter => letter) % papers.Length], 12);
        var b = paper.Bounds;
        Within(c, paper, () =>
        {
            for (int row = 0; row < 14; row++)
                for (int i = 0; i < 9; i++)
                {
                    // Odd rows are shifted by half a step: row 0 starts at -184, row 1 at -161.
                    using var dot = Circle(-184 + 46 * i + row % 2 * 23, -204 + 34 * row, 8);
                    Fill(c, dot, SKColors.White.A(.6f));
                }
            // Both ribbons are 40 longer than the paper and are trimmed by the clip, so they end
            // exactly at its edge.
            foreach (var ribbon in (SKPath[])[Block(b.MidX, b.MidY, 24, b.Height + 40, 0), Block(b.MidX, b.MidY, b.Width + 40, 24, 0)])
                using (ribbon) Toy(c, ribbon, Pal.Honey, 5, 0, false);
        });
        // the bow sits where the ribbons cross
        using var loops = Joined(Turned(Oval(b.MidX - 30, b.MidY - 16, 34, 20), 24, b.MidX - 30, b.MidY - 16), Turned(Oval(b.MidX + 30, b.MidY - 16, 34, 20), -24, b.MidX + 30, b.MidY - 16));
        Toy(c, loops, Pal.Honey, 7);
        using var knot = Circle(b.MidX, b.MidY - 2, 17);
        Toy(c, knot, Pal.Honey, 6, 0, false);
    }

    static void Night(SKCanvas c)
    {
        using var all = Round(field, 40);
        Grade(c, all, Pal.Ink.Lip, Pal.Mix(Pal.Ink.Lip, Pal.Ink.Shadow, .5f), Pal.Ink.Shadow);
    }

    /// <summary>gap, y, radius</summary>
    static void Eyes(SKCanvas c, CardLook look, Hue hue)
    {
        Night(c);
        using (var all = Outline(look))
        {
            Fill(c, all, Pal.Ink.Shadow.A(.6f));
            Line(c, all, Pal.Ink.Light.A(.28f), 4);
        }
        float r = look[2] * Unit;
        foreach (int side in (int[])[-1, 1])
        {
            // The gap counts from the middle to one eye: a gap of 15 puts the eyes at -40.8 and
            // 40.8, twice that apart.
            using var eye = Circle(side * look[0] * Unit, look[1] * Unit, r);
            Fill(c, eye, Pal.Honey.Light.A(.55f), r * .9f);
            Within(c, eye, () => Picture(c, look));
        }
    }

    static void Snow(SKCanvas c, CardLook look, Hue hue)
    {
        const float Edge = 14 * Unit;
        FaceFamily.Ground(c, field, hue, Face);
        Picture(c, look);
        using var all = Outline(look);
        using var thick = Joined(new SKPath(all), Tube(all, 14));
        // A block from above the field down to a wavy edge at about y = 38; each T mirrors the
        // curve before it, so the waves go down and up in turn. Cut with the thickened figure, it
        // leaves snow on the upper part, and the picture shows below.
        using var drift = Svg($"M-200 -260 L200 -260 L200 {Edge} Q170 {Edge + 26} 135 {Edge} T70 {Edge} T5 {Edge} T-60 {Edge} T-125 {Edge} T-200 {Edge} Z");
        using var snow = thick.Op(drift, SKPathOp.Intersect)!;
        Toy(c, snow, Sketch.Hue("snow"), 9, 0, false);
        for (int i = 0; i < 16; i++)
        {
            // Remainders scatter the flakes without chance, so the card looks the same at each
            // painting: flake 3 lies at -140 + 291 % 284 = -133, and -180 + 183 = 3.
            using var flake = Circle(-140 + i * 97 % 284, -180 + i * 61 % 360, 4 + i % 3 * 2);
            Fill(c, flake, SKColors.White.A(.9f));
        }
    }

    static void Stars(SKCanvas c, CardLook look, Hue hue)
    {
        const float Apart = 46;
        Night(c);
        for (int i = 0; i < 18; i++)
        {
            using var far = Circle(-140 + i * 89 % 284, -180 + i * 127 % 360, 2 + i % 2);
            Fill(c, far, SKColors.White.A(.5f));
        }
        using var all = Outline(look);
        using var measure = new SKPathMeasure(all);
        List<SKPoint> dots = [];
        do
        {
            // A contour 460 long gets 10 stars, 46 apart; one of 100 would get 2, too few for a
            // figure, and is raised to 3.
            int count = Math.Max(3, (int)(measure.Length / Apart));
            // what lies inside the outline, such as the hole of a handle, is part of the figure as well
            SKPoint[] ring = [.. Enumerable.Range(0, count).Select(i => measure.GetPosition(measure.Length * i / count))];
            using var line = Build(b => b.AddPoly(ring, true));
            Line(c, line, SKColors.White.A(.4f), 4);
            dots.AddRange(ring);
        }
        while (measure.NextContour());
        // Stars come after all the rings, so that no line crosses them.
        foreach (var at in dots)
        {
            using var star = Circle(at.X, at.Y, 9);
            Fill(c, star, Pal.Honey.Light.A(.8f), 14);
            Fill(c, star, Pal.Honey.Light);
        }
    }

    // ------------------------------------------------------------------ only a part is seen

    /// <summary>The place x, y comes to the middle, so many times as large.</summary>
    static void Close(SKCanvas c, CardLook look) =>
        CardPictures.Draw(c, look.Picture, -look[0] * Unit * look[2], -look[1] * Unit * look[2], Face * look[2]);

    /// <summary>x, y, times</summary>
    static void Lens(SKCanvas c, CardLook look, Hue hue)
    {
        using (var grip = Tube(Svg("M100 100 L168 172"), 46)) Toy(c, grip, Pal.Tangerine, 12);
        using (var rim = Circle(0, 0, 144)) Toy(c, rim, Pal.Steel, 12);
        using var glass = Circle(0, 0, 128);
        Fill(c, glass, SKColors.White);
        // For "lens ladybird 4 10 2.4" Close draws the picture with a radius of 136 * 2.4 = 326.4
        // and shifts it by -26.1, -65.3, which is where the place 4, 10 lies at that size; so it
        // ends up in the middle of the glass.
        Within(c, glass, () => { Fill(c, glass, hue.Light.A(.5f)); Close(c, look); });
        Bevel(c, glass, 8, Pal.Ink.Shadow.A(.4f), SKColors.White.A(.4f));
        using var shine = Turned(Oval(-66, -82, 32, 13), -38, -66, -82);
        Fill(c, shine, SKColors.White.A(.7f));
    }

    /// <summary>x, y, times</summary>
    static void Keyhole(SKCanvas c, CardLook look, Hue hue)
    {
        for (int i = 0; i < 4; i++)
        {
            // The step of 77 is 3 more than a plank's width and leaves a dark-free slit of that
            // size between neighbours.
            using var plank = Block(-116 + 77 * i, 0, 74, field.Height + 30, 8);
            Wood(c, plank, 4, 26, 90);
        }
        using (var plate = Block(0, 0, 244, 340, 112)) Toy(c, plate, Pal.Honey, 12);
        using var hole = Joined(Circle(0, -44, 92), Poly(16, (-42, -10), (42, -10), (84, 140), (-84, 140)));
        Fill(c, hole, SKColors.White);
        // The shift by -24 moves the chosen place up towards the round part of the hole; Within
        // takes it back before the bevel.
        Within(c, hole, () => { Fill(c, hole, hue.Light.A(.8f)); c.Translate(0, -24); Close(c, look); });
        Bevel(c, hole, 10, Pal.Ink.Shadow.A(.6f), SKColors.Transparent);
    }

    /// <summary>height of the wall</summary>
    static void Peek(SKCanvas c, CardLook look, Hue hue)
    {
        const float Down = 14 * Unit, High = 48, Wide = 92;
        // The picture goes first, lowered by 14 of its units, and the wall then covers it from top
        // downwards. A smaller first number means a higher wall, and less to see.
        CardPictures.Draw(c, look.Picture, 0, Down, Face);
        float top = look[0] * Unit;
        using (var mortar = Block(0, top + 300, 340, 600, 0)) { Kit.Shadow(c, mortar, -8, 14, Pal.Ink.Shadow.A(.35f)); Fill(c, mortar, Pal.Mix(Pal.Cream.Lip, Pal.Wood.Body, .3f)); }
        // Runs one row past the field's bottom: with a height of 10, top is 27.2 and rows 0 to 4
        // are laid.
        for (int row = 0; top + row * High < field.Bottom + High; row++)
            for (int i = -3; i < 3; i++)
            {
                // Even rows sit half a brick to the side of odd ones, so the joints don't line up.
                using var brick = Block(i * Wide + (row % 2 == 0 ? Wide / 2 : Wide), top + row * High + High / 2, Wide - 8, High - 10, 8);
                Toy(c, brick, (i + row) % 3 == 0 ? Pal.Wood : Pal.Tangerine, 6, 0, false);
            }
    }

    static void Half(SKCanvas c, CardLook look, SKRect side)
    {
        using var torn = Torn(side);
        using (var rest = Outline(look.Other == null ? look : look with { Picture = look.Other }))
        {
            c.Save();
            // Difference leaves open what lies outside the torn side. There goes the other card's
            // half if the two have been joined, else a pale shape of the missing one.
            c.ClipPath(torn, SKClipOperation.Difference, true);
            if (look.Other != null) CardPictures.Draw(c, look.Other, 0, 0, Face);
            else { Fill(c, rest, SKColors.White.A(.3f)); Line(c, rest, SKColors.White.A(.75f), 8); }
            c.Restore();
        }
        Within(c, torn, () => Picture(c, look));
        if (look.Other != null) return;
        // the white fibres of the tear
        using var all = Outline(look);
        // Clipped to the figure, so the tear shows on the picture but not across the bare field.
        // Joined cards have returned before this.
        Within(c, all, () => Line(c, torn, SKColors.White, 9));
    }

    /// <summary>That side of the field, with a torn edge through the middle.</summary>
    static SKPath Torn(SKRect side)
    {
        // Ways passes 308 by 792 for left and right, and 616 by 396 for upper and lower, so the
        // narrower width marks an upright tear.
        bool upright = side.Width < side.Height;
        return Build(b =>
        {
            List<SKPoint> edge = [];
            // The teeth run from -240 to 240, beyond the field at both ends, and don't depend on
            // the side asked for; so the left and right pieces fit each other without a gap.
            for (int i = -10; i <= 10; i++)
            {
                float along = i * 24, aside = (i & 1) == 0 ? 7 : -7;
                edge.Add(upright ? new(aside, along) : new(along, aside));
            }
            // The edge ends at 240, so the far corners must follow in the order 240, -240; the
            // other way round the shape would cross itself.
            if (upright) { float far = side.Left < 0 ? side.Left : side.Right; edge.Add(new(far, 240)); edge.Add(new(far, -240)); }
            else { float far = side.Top < 0 ? side.Top : side.Bottom; edge.Add(new(240, far)); edge.Add(new(-240, far)); }
            b.AddPoly([.. edge], true);
        });
    }

    /// <summary>columns</summary>
    static void Glass(SKCanvas c, CardLook look, Hue hue)
    {
        // With 7 columns a tile is 308 / 7 = 44 and 9 rows fill the height exactly; with 8 it is
        // 38.5, and 11 rows stand out a little above and below. The number has to be at least 1.
        int columns = (int)look[0];
        float tile = field.Width / columns;
        int rows = (int)MathF.Ceiling(field.Height / tile);
        const int Fine = 8;
        using var sharp = SKSurface.Create(new SKImageInfo(columns * Fine, rows * Fine));
        sharp.Canvas.Clear(Pal.Honey.Light);
        sharp.Canvas.Scale(Fine / tile);
        // Comes after the scale and so counts in stage units: the field's left edge goes to pixel
        // 0, and the middle row of tiles to the middle of the small surface.
        sharp.Canvas.Translate(-field.Left, rows * tile / 2);
        Picture(sharp.Canvas, look);
        using var pixels = sharp.PeekPixels();
        for (int row = 0; row < rows; row++)
            for (int i = 0; i < columns; i++)
            {
                int red = 0, green = 0, blue = 0;
                for (int k = 0; k < Fine * Fine; k++)
                {
                    // Walks the tile's 8 by 8 pixels in one loop: k = 19 is column 3 of row 2. The
                    // sums are ints, as 64 * 255 is far beyond a byte.
                    var p = pixels.GetPixelColor(i * Fine + k % Fine, row * Fine + k / Fine);
                    (red, green, blue) = (red + p.Red, green + p.Green, blue + p.Blue);
                }
                const int All = Fine * Fine;
                SKColor mean = new((byte)(red / All), (byte)(green / All), (byte)(blue / All));
                // rows / 2f must stay a fraction: of 11 rows, row 5 then lies at 5.5 - 5.5 = 0, in
                // the middle.
                using var pane = Block(field.Left + (i + .5f) * tile, (row + .5f - rows / 2f) * tile, tile - 2.5f, tile - 2.5f, 5);
                Fill(c, pane, mean);
                Bevel(c, pane, 3, SKColors.White.A(.55f), Pal.Mix(mean, Pal.Ink.Shadow, .5f).A(.4f));
            }
    }

    static void Back(SKCanvas c, CardLook look, Hue hue)
    {
        FaceFamily.Ground(c, field, hue, Face);
        // Back needs an entry "tail" with the picture's name in pictures.txt; without one the
        // lookup throws.
        Sketch.Paint(c, CardPictures.Back(look.Picture), 0, 0, Unit);
    }
}
