using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Tiles;

/// <summary>All that makes a tile look as it does. <paramref name="Detail"/> is a stage of leaves, the count of a bomb (below 1 it lies there as a picture of its own) or a dispenser, or an open curtain.</summary>
public readonly record struct TileLook(int Pack, TileType Type, SpecialTile Special = SpecialTile.None, int Detail = 0);

/// <summary>The tile: a cream top on a coloured base, its picture, and what lies on it.</summary>
static class TileArt
{
    public const float Width = 154, Height = 160, Lip = 11;
    /// <summary>Columns lie so far apart where tiles have their own size.</summary>
    public const float Pitch = 161;
    const float Radius = 36, Picture = 68;

    /// <summary>Multiplied with covered tiles, so that their pictures keep their colours.</summary>
    static readonly SKColor shade = Pal.Mix(Pal.Mix(Pal.Grape.Light, Pal.Blueberry.Light, .5f), SKColors.White, .16f);

    /// <param name="size">1 is the size of this drawing.</param>
    public static Picture Of(TileLook look, float size, bool covered) =>
        new(FormattableString.Invariant($"tile {look} {size:0.000} {covered}"), Box(0, Lip * size, Width * size, (Height + 2 * Lip) * size), c =>
        {
            c.Scale(size);
            Draw(c, look, covered ? 1 : 0);
        })
        { Margin = 26 * size };

    public static void Draw(SKCanvas c, TileLook look, float covered = 0, float lift = 0)
    {
        using var top = Block(0, 0, Width, Height, Radius);
        var @base = look.Special == SpecialTile.TileDrop ? Pal.Grape : TilePacks.All[look.Pack].Base;
        Shadow(c, top, Lip * 2 + 7 + lift, 13 + lift * .8f, Pal.Ink.Shadow.A(.5f));
        for (float d = Lip * 2; d > Lip; d -= 1.5f) Fill(c, top, d > Lip * 1.85f ? @base.Lip : @base.Body, down: d);
        Toy(c, top, look.Special == SpecialTile.TileDrop ? Pal.Grape : Pal.Cream, Lip, 0, false);
        if (look.Special is not (SpecialTile.TileDrop or SpecialTile.Wrapper)) TilePacks.All[look.Pack].Draw(c, look.Type, Picture);
        TileKindArt.Draw(c, look, top);
        if (covered <= 0) return;
        using var paint = new SKPaint { IsAntialias = true, Color = Pal.Mix(SKColors.White, shade, covered), BlendMode = SKBlendMode.Multiply };
        using var all = Round(new(-Width / 2, -Height / 2, Width / 2, Height / 2 + Lip * 2), Radius);
        c.DrawPath(all, paint);
    }

    /// <summary>For a layer with something else that lies covered.</summary>
    public static SKPaint Covered() => new() { ColorFilter = SKColorFilter.CreateBlendMode(shade, SKBlendMode.Modulate) };

    /// <summary>The fox lies free on top of the pile.</summary>
    public static void Card(SKCanvas c)
    {
        foreach (var (x, y, face) in new[]
        {
            (-146f, -8f, TileType.Grapes), (146f, -8f, TileType.Leaf), (-74f, -48f, TileType.Field), (74f, -48f, TileType.Flower1),
            (-76f, 44f, TileType.Compass), (76f, 44f, TileType.Cap), (0f, -52f, TileType.Flower2),
        }) Small(x, y, .48f, face, MathF.Abs(x) > 100 ? 1 : .6f, 0);
        Small(0, 20, .66f, TileType.Carrot, 0, 12);

        void Small(float x, float y, float size, TileType face, float covered, float lift)
        {
            c.Save();
            c.Translate(x, y);
            c.Scale(size);
            Draw(c, new(0, face), covered, lift);
            c.Restore();
        }
    }
}
