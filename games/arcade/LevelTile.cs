using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade;

/// <summary>A level's number at either end of the bar that shows the way through it.</summary>
static class LevelTile
{
    public static Picture Of(int number, Hue h) => new($"level tile {number} {h.Name}", Box(0, 0, 104, 96), c =>
    {
        using var p = Kit.Block(0, 0, 104, 96, 36);
        Toy(c, p, h, 10);
        string text = $"{number}";
        Title(c, text, 0, 2, TextPictures.Fit(text, 84, 58), SKColors.White, SKColors.White, Deep(h), rim: .2f, lip: .05f);
    });
}
