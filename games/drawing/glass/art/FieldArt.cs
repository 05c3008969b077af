using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Glass;

/// <summary>The sheet with its table, and the frame around it.</summary>
public static class FieldArt
{
    static readonly Vector2 Middle = new(540, 960);
    /// <summary>Edge of the table, from the middle of the stage.</summary>
    public static readonly float Table = -Field.Table * Field.Unit + 4;

    static SKRect Around(SKRect r) { r.Offset(-Middle.X, -Middle.Y); return r; }
    static readonly SKRect frame = Around(Field.Frame), sheet = Around(Field.Sheet);
    /// <summary>What lies within the frame, around the middle of the stage.</summary>
    public static SKRect Inside => sheet;

    /// <summary>Upper and lower tone of the sheet; every ten levels another one.</summary>
    static readonly (Hue Top, Hue Bottom)[] Papers = [(Pal.Honey, Pal.Tangerine), (Pal.Pear, Pal.Fern), (Pal.Guava, Pal.Grape), (Pal.Tangerine, Pal.Guava), (Pal.Pear, Pal.Honey)];

    /// <summary>Around the middle of the stage, behind everything.</summary>
    public static Picture Sheet(int level)
    {
        int paper = (level - 1) / 10 % Papers.Length;
        return new($"glass sheet {paper}", frame, c => PaintSheet(c, Papers[paper].Top, Papers[paper].Bottom));
    }

    static void PaintSheet(SKCanvas c, Hue top, Hue bottom)
    {
        using var whole = Round(frame, 60);
        Toy(c, whole, Pal.Cream, 20);
        using var field = Round(sheet, 44);
        c.Save();
        c.ClipPath(field, SKClipOperation.Intersect, true);
        Grade(c, field, Pal.Mix(top.Light, SKColors.White, .3f), Pal.Mix(bottom.Light, SKColors.White, .28f));
        Tiles(c, Pal.Mix(bottom.Light, bottom.Body, .5f));
        using (var halo = Circle(60, -60, 420)) Fill(c, halo, SKColors.White.A(.42f), 260);
        using var table = Round(new(-520, Table, 520, 800), 20);
        Shadow(c, table, -10, 30, Pal.Wood.Lip.A(.35f));
        Wood(c, table, 4, 34);
        using var edge = Build(b => b.AddRect(new(-520, Table, 520, Table + 12)));
        Fill(c, edge, Pal.Wood.Light);
        c.Restore();
        Bevel(c, field, 7, Pal.Wood.Shadow.A(.4f), SKColors.White.A(.3f));
    }

    /// <summary>The wall of a kitchen, so faint that nothing in front of it is hard to see.</summary>
    static void Tiles(SKCanvas c, SKColor joint)
    {
        const float size = 164;
        for (float y = Table - size / 2; y > sheet.Top - size; y -= size)
            for (float x = -3 * size; x <= 3 * size; x += size)
            {
                using var tile = Block(x, y, size - 9, size - 9, 26);
                Fill(c, tile, SKColors.White.A(.13f));
                Bevel(c, tile, 5, SKColors.White.A(.5f), joint.A(.28f));
            }
    }

    /// <summary>The same frame once more, without its sheet: it covers what ends behind it.</summary>
    public static readonly Picture Rim = new("glass frame", frame, c =>
    {
        using var outer = Round(frame, 60);
        using var hole = Round(sheet, 44);
        using var ring = outer.Op(hole, SKPathOp.Difference)!;
        Grade(c, ring, Pal.Cream.Light, Pal.Cream.Body);
    });
}
