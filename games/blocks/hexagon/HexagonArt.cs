/*
 * Draws the pictures of the hexagon game by code, from wax pieces and holes to lids, bees and the
 * game's card. The public methods mostly return a Picture made of a name, its bounds and a drawing
 * routine, and the name carries the values that tell one look from another. A piece is drawn in
 * layers for the view to stack: Rim or Shade, Base with lip and shadow, then Face. Outline joins
 * the cells for these layers, and Card uses the same private helpers directly on a canvas.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Hexagon;

/// <summary>Wax, pieces and bees. Cells are given by their middles in cell edges with y up, sizes by the half width of a cell.</summary>
static class HexagonArt
{
    public static readonly Hue[] Hues = [Pal.Cherry, Pal.Sky, Pal.Grape, Pal.Tangerine, Pal.Fern, Pal.Guava, Pal.Lagoon, Pal.Blueberry];
    static readonly Hue wax = Pal.Honey with { Body = Pal.Mix(Pal.Honey.Body, Pal.Tangerine.Body, .16f) };
    static readonly Hue lidWax = Pal.Honey with { Body = Pal.Mix(Pal.Honey.Body, Pal.Honey.Light, .5f) };
    static readonly SKColor hollow = Pal.Mix(Pal.Honey.Shadow, Pal.Tangerine.Shadow, .5f), print = Pal.Mix(Pal.Cream.Lip, Pal.Wood.Body, .6f);
    /// <summary>How much darker (or, below 0, lighter) each bevel is, from the lower right one with the clock.</summary>
    static readonly float[] bevels = [.16f, .55f, .16f, -.25f, -.75f, -.25f];

    /// <summary>
    /// The hue follows from the id alone and wraps round after eight, so id 8 looks like id 0.
    /// CombView.Shine relies on this when it copies a piece with another id to recolour its lip.
    /// </summary>
    public static Hue HueOf(Piece piece) => Hues[piece.id % Hues.Length];
    static SKPath Cell(float x, float y, float r) => Ngon(x, y, r, 6, r * .16f, 0);

    // ------------------------------------------------------------------ pieces

    /// <summary>Where a piece's cells lie around its first one.</summary>
    static Vector2[] Offsets(Piece piece, float r) => [.. piece.defaultPositions.Select(c => (c.Centre - piece.center.Centre) * new Vector2(r, -r))];
    /// <summary>
    /// Holds hue, size and cells, which are what the drawings of a piece depend on; a new influence
    /// on the look belongs in here too.
    /// </summary>
    static string Key(Piece piece, float r) => $"{HueOf(piece).Name} {r} {string.Join('-', piece.defaultPositions)}";

    /// <summary>
    /// A cell reaches only about .87 r below its middle, so 1.1 r leaves some .23 r there, enough
    /// for the lip of .17 r.
    /// </summary>
    static SKRect Bounds(Vector2[] cells, float r) => new(cells.Min(c => c.X) - r, cells.Min(c => c.Y) - r, cells.Max(c => c.X) + r, cells.Max(c => c.Y) + r * 1.1f);

    /// <summary>All cells as one shape.</summary>
    static SKPath Outline(Vector2[] cells, float r)
    {
        // The extra hundredth makes neighbours overlap, so that Simplify can melt them into one
        // shape without seams between the cells.
        using var all = Build(b => { foreach (var p in cells) { using var q = Cell(p.X, p.Y, r * 1.01f); b.AddPath(q); } });
        // A new path that the caller owns and has to dispose.
        return all.Simplify()!;
    }
    public static SKPath Outline(Piece piece, float r) => Outline(Offsets(piece, r), r);

    /// <summary>Shadow and lip: they lie below the faces of all pieces, so that neighbours close up without a step.</summary>
    public static Picture Base(Piece piece, float r) => new($"wax base {Key(piece, r)}", Bounds(Offsets(piece, r), r), c =>
    {
        using var body = Outline(piece, r);
        float lip = r * .17f;
        Shadow(c, body, lip * 1.7f, lip * 1.4f, Pal.Ink.Shadow.A(.5f));
        Toy(c, body, HueOf(piece), lip, 0, false);
    });

    public static Picture Face(Piece piece, float r) => new($"wax face {Key(piece, r)}", Bounds(Offsets(piece, r), r), c => Face(c, Offsets(piece, r), r, HueOf(piece)));

    /// <summary>The far shadow of a piece in the hand.</summary>
    public static Picture Shade(Piece piece, float r) => new($"wax shade {Key(piece, r)}", Bounds(Offsets(piece, r), r), c =>
    {
        using var body = Outline(piece, r);
        float lip = r * .17f;
        Shadow(c, body, lip * 5.4f, lip * 4.8f, Pal.Ink.Shadow.A(.26f));
    });

    /// <summary>Worn where a piece would fall into place.</summary>
    public static Picture Rim(Piece piece, float r) => new($"wax rim {Key(piece, r)}", SKRect.Inflate(Bounds(Offsets(piece, r), r), 20, 20), c =>
    {
        using var body = Outline(piece, r);
        // The tube is only a band along the edge; joined with the body it makes a solid shape
        // slightly larger than the piece, of which a white border stays visible once base and face
        // lie on top.
        using var edge = Tube(body, 18);
        using var rim = edge.Op(body, SKPathOp.Union)!;
        Shadow(c, rim, r * .17f, 0, SKColors.White);
        Fill(c, rim, SKColors.White);
    });

    /// <summary>What a full comb becomes, cell by cell.</summary>
    public static Picture Glaze(Hue hue, float r) => new($"glaze {hue.Name} {r}", Box(0, 0, r * 2, r * 2), c => Face(c, [Vector2.Zero], r, hue));
    public static Picture Gleam(float r) => new($"gleam {r}", Box(0, 0, r * 2, r * 2), c => { using var all = Cell(0, 0, r); Fill(c, all, Pal.Mix(Pal.Honey.Light, SKColors.White, .5f)); });

    /// <summary>
    /// Paints from large to small: one gradient and edge light over the joined outline, then on
    /// each cell six bevels, the flat top and a small shine. Each layer covers part of the one
    /// before, so the order matters.
    /// </summary>
    static void Face(SKCanvas c, Vector2[] cells, float r, Hue h)
    {
        using (var body = Outline(cells, r))
        {
            Grade(c, body, Pal.Mix(h.Light, h.Body, .35f), h.Body, h.Body, Pal.Mix(h.Body, h.Lip, .18f));
            Bevel(c, body, MathF.Max(2, r * .07f), Pal.Mix(h.Light, SKColors.White, .55f).A(.85f), h.Lip.A(.4f));
        }
        foreach (var p in cells)
        {
            // The point at angle a, in degrees, and at k times the edge from the cell's middle,
            // which is raised by .02 r.
            SKPoint P(float k, float a) { var q = At(p.X, p.Y - r * .02f, r * k, a); return new(q.X, q.Y); }
            for (int i = 0; i < 6; i++)
            {
                // Side i spans the angles from 60 i to 60 i + 60. Its inner edge at .62 lies just
                // under the top, which is drawn later at .64 and hides the joint.
                using var side = Build(b => b.AddPoly([P(.93f, i * 60), P(.93f, i * 60 + 60), P(.62f, i * 60 + 60), P(.62f, i * 60)], true));
                // The sign picks the direction and the size the share: .55 at the bottom mixes 55%
                // of the lip colour in, -.75 at the top 75% of the light one.
                Fill(c, side, bevels[i] > 0 ? Pal.Mix(h.Body, h.Lip, bevels[i]) : Pal.Mix(h.Body, h.Light, -bevels[i]));
            }
            using var top = Cell(p.X, p.Y - r * .02f, r * .64f);
            Grade(c, top, Pal.Mix(h.Body, h.Light, .55f), h.Body);
            using var window = Turned(Oval(p.X - r * .26f, p.Y - r * .34f, r * .15f, r * .07f), -30, p.X - r * .26f, p.Y - r * .34f);
            Fill(c, window, SKColors.White.A(.9f));
        }
    }

    // ------------------------------------------------------------------ comb and tray

    public static Picture Comb(GameLevel level, CombLayout layout) => new($"comb {level.positions}", CombLayout.Comb, c =>
    {
        using (var frame = Round(CombLayout.Comb, 90)) { Shadow(c, frame, 30, 40, Pal.Ink.Shadow.A(.4f)); Toy(c, frame, wax, 24, 0, false); }
        foreach (var cell in level.Open) { var p = layout.OnComb(cell); Hole(c, p.X, p.Y, layout.R, hollow, 11); }
    });

    public static Picture Tray(GameLevel level, CombLayout layout) => new($"tray {level.pieces}", CombLayout.Tray, c =>
    {
        BoardParts.Frame(c, CombLayout.Tray, 70, Pal.Cream, Pal.Mix(Pal.Cream.Lip, Pal.Wood.Light, .5f), 16, 20);
        float r = layout.R * CombLayout.Small;
        // The prints are taken from where each piece waits, in the same scale as InTray, so a
        // waiting piece covers its own print.
        foreach (var cell in level.Pieces.SelectMany(p => p.At(p.bottomPosition)))
        {
            var p = layout.InTray(cell);
            using var hole = Cell(p.X, p.Y, r * .95f);
            Well(c, hole, print, 5);
        }
    });

    /// <summary>
    /// At .94 of the full size two neighbouring holes leave a wall of about .1 r between them, some
    /// 10 for an r of 100.
    /// </summary>
    static void Hole(SKCanvas c, float x, float y, float r, SKColor floor, float depth) { using var w = Cell(x, y, r * .94f); Well(c, w, floor, depth); }

    /// <summary>A free cell that the held piece would fill.</summary>
    public static Picture Light(Hue hue, float r) => new($"light {hue.Name} {r}", Box(0, 0, r * 2, r * 2), c => Hole(c, 0, 0, r, Pal.Mix(hue.Light, SKColors.White, .6f), 11));

    /// <summary>A closed cell; at the rim some carry a star, on the others sleeps a bee.</summary>
    public static Picture Lid(float r, bool star) => new($"lid {r} {star}", Box(0, 0, r * 2, r * 2), c =>
    {
        using var lid = Cell(0, -3, r * .92f);
        Toy(c, lid, lidWax, 9, 0, false);
        if (star) Mark(c, Pal.Honey, 0, -4, r * .4f);
    });

    // ------------------------------------------------------------------ bees

    /// <param name="wings">0 hangs, 1 is up, 2 is down.</param>
    public static Picture Bee(float r, int wings) => new($"bee {r} {wings}", Box(0, 0, r * 2.2f, r * 2.2f), c => Bee(c, 0, 0, r, wings));

    static void Bee(SKCanvas c, float x, float y, float r, int wings)
    {
        foreach (int d in new[] { -1, 1 })
        {
            // One angle serves both wings, as d mirrors it: raised wings turn by -62 on the right
            // and by 62 on the left.
            float wx = x + d * r * .54f, wy = y - r * .3f, turn = wings switch { 1 => -62, 2 => 4, _ => -38 };
            using var wing = Turned(Oval(wx, wy, r * .34f, r * .22f), d * turn, x + d * r * .3f, y - r * .2f);
            Toy(c, wing, Pal.Sky with { Body = Pal.Sky.Light, Light = SKColors.White }, 5);
            using var feeler = Svg(FormattableString.Invariant($"M{x + d * r * .14f} {y - r * .4f} Q{x + d * r * .16f} {y - r * .66f} {x + d * r * .32f} {y - r * .68f}"));
            Line(c, feeler, Pal.Ink.Lip, r * .08f);
            using var tip = Circle(x + d * r * .33f, y - r * .68f, r * .08f);
            Fill(c, tip, Pal.Ink.Lip);
        }
        // Drawn after wings and feelers, so that it covers their roots.
        using var body = Oval(x, y + r * .1f, r * .5f, r * .56f);
        Toy(c, body, Pal.Tangerine with { Body = Pal.Mix(Pal.Tangerine.Body, Pal.Honey.Body, .5f) }, r * .1f);
        c.Save();
        // The stripes are wider than the body and are cut off at its edge; Restore lifts the clip
        // again before the face is drawn.
        c.ClipPath(body, SKClipOperation.Intersect, true);
        foreach (float d in new[] { .36f, .62f })
        {
            // The lower arc of an ellipse centred .6 r above the stripe's place and .6 r high to
            // each side, so its lowest point lies d * r below y.
            using var stripe = Build(q => q.AddArc(Box(x, y + r * (d - .6f), r * 1.5f, r * 1.2f), 20, 140));
            Line(c, stripe, Pal.Ink.Lip, r * .13f);
        }
        c.Restore();
        Kit.Face(c, x, y - r * .08f, r * .42f, wings == 0 ? Mood.Sleepy : Mood.Joy);
    }

    // ------------------------------------------------------------------ card

    /// <summary>The red piece sinks into the comb; a bee sleeps beside it.</summary>
    public static void Card(SKCanvas c)
    {
        // With these the card is centred: column 3 falls on x 0, as -4.5 r + 3 * 1.5 r, and row 1
        // of an even column on y 0.
        const float r = 37, x0 = -4.5f * r, y0 = r * HexCell.Height;
        // The & gives 1 for column -1 as well, where % would give -1, so the columns left of zero
        // are staggered correctly.
        Vector2 Place(int column, int row) => new(x0 + column * 1.5f * r, y0 - (row + (column & 1) * .5f) * HexCell.Height * r);
        for (int i = -1; i < 8; i++) for (int j = -2; j < 5; j++) { var p = Place(i, j); Hole(c, p.X, p.Y, r, hollow, 6); }
        void Put(Hue hue, float up, params (int Column, int Row)[] cells)
        {
            Vector2[] at = [.. cells.Select(k => Place(k.Column, k.Row) - new Vector2(0, up))];
            using (var body = Outline(at, r))
            {
                // A lifted piece gets a white rim and a wide shadow, one that lies in the comb
                // only a short shadow.
                if (up > 0)
                {
                    using var edge = Tube(body, r * .2f);
                    using var rim = edge.Op(body, SKPathOp.Union)!;
                    Shadow(c, rim, 20, 18, Pal.Ink.Shadow.A(.4f));
                    Shadow(c, rim, 6, 0, SKColors.White);
                    Fill(c, rim, SKColors.White);
                }
                else Shadow(c, body, r * .28f, r * .24f, Pal.Ink.Shadow.A(.5f));
                Toy(c, body, hue, r * .17f, 0, false);
            }
            Face(c, at, r, hue);
        }
        Put(Pal.Sky, 0, (0, 2), (0, 1), (0, 0), (1, 1));
        Put(Pal.Grape, 0, (6, 2), (6, 1), (5, 1));
        var lid = Place(4, 0);
        using (var shut = Cell(lid.X, lid.Y - 3, r * .92f)) Toy(c, shut, lidWax, 5, 0, false);
        Bee(c, lid.X, lid.Y - 3, r, 0);
        // Comes last, so that its rim and shadow fall over the neighbours and the lid.
        Put(Pal.Cherry, 9, (3, 1), (3, 0), (2, 1), (4, 1));
    }
}
