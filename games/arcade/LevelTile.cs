using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade;

/// <summary>A level's number at either end of the bar that shows the way through it.</summary>
static class LevelTile
{
    public static Picture Of(int number, Hue h) => Tile($"{number}", h, c =>
    {
        string text = $"{number}";
        Title(c, text, 0, 2, TextPictures.Fit(text, 84, 58), SKColors.White, SKColors.White, Deep(h), rim: .2f, lip: .05f);
    });

    /// <summary>No other level follows.</summary>
    public static Picture End(Hue h) => Tile("end", h, c => Signs.Crown(c, 0, 0, 30));

    static Picture Tile(string name, Hue h, Action<SKCanvas> sign) => new($"level tile {name} {h.Name}", Box(0, 0, 104, 96), c =>
    {
        using var p = Kit.Block(0, 0, 104, 96, 36);
        Toy(c, p, h, 10);
        sign(c);
    });
}
