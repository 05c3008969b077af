using SkiaSharp;
using Tessarine.Common;

namespace Tessarine.Services;

/// <summary>A help that a press on the foot of the screen gives: its picture within 56 units of 0,0, its own free uses, and what it does.</summary>
/// <param name="Key">Free uses lie under it; then tokens (or the game's coins) pay, then a rewarded pause.</param>
/// <param name="CanUse">Asked before anything is paid.</param>
public sealed record Booster(string Name, string Key, Action<SKCanvas> Picture, Func<bool> CanUse, Action Use)
{
    public string Placement { get; init; } = "Hint";
    public OwnPurse? Coins { get; init; }
    public int Price { get; init; }
}

/// <summary>The lower edge of a game: retry, hint and skip, or the boosters.</summary>
public static class FootRow
{
    public const float Y = 1796;
    const float Square = 70, Pill = 540, Height = 150;

    /// <summary>Retry, hint and skip; what is left out leaves its place to the others. A skip costs a rewarded pause; a level that is won refuses it.</summary>
    /// <param name="hint">Key of its free uses, whether it can act now, what it does.</param>
    public static SceneObject Add(Scene scene, Action? retry = null, (string Key, Func<bool> CanUse, Action Use)? hint = null, Action? skip = null, Func<bool>? canSkip = null) =>
        scene.Stage.Add("foot row", row =>
        {
            row.Layer = 100;
            if (retry != null) row.IconButton("retry", 124, Y, Square, Pal.Sky, Kit.Retry, retry);
            if (hint is { } h) row.HintPill(540, Y, Pill, Height, h.Key, h.CanUse, h.Use);
            if (skip == null) return;
            var button = row.IconButton("skip", 956, Y, Square, Pal.Sky, Signs.Skip, () => { });
            button.Object.Add("video", Square - 14, -Square).Add<TokenBadge>();
            button.Clicked = () =>
            {
                if (canSkip?.Invoke() == false || scene.Find<LevelRun>() is { CanSkip: false }) { button.Refuse(); return; }
                Rewards.Ask(button, "Skip", skip);
            };
        });

    /// <summary>Up to five boosters side by side, each with its stock or price in the corner.</summary>
    public static TockenManagerScript[] AddBoosters(Scene scene, IReadOnlyList<Booster> boosters, Hue? hue = null, float y = Y)
    {
        var made = new TockenManagerScript[boosters.Count];
        scene.Stage.Add("boosters", row =>
        {
            row.Layer = 100;
            float width = (1000 - 20 * (boosters.Count - 1)) / (float)boosters.Count;
            for (int i = 0; i < boosters.Count; i++)
                made[i] = Button(row, boosters[i], 40 + width / 2 + i * (width + 20), y, width, hue ?? Pal.Sky);
        });
        return made;
    }

    public static TockenManagerScript Button(SceneObject row, Booster b, float x, float y, float width, Hue hue)
    {
        var button = row.Button(b.Name, x, y, Kit.Box(0, 0, width, 134), $"booster {b.Name} {hue.Name}", (c, press) =>
        {
            using var p = Kit.Block(0, 0, width, 134, 52);
            Kit.Toy(c, p, hue, 17, press);
            c.Translate(0, 17 * press);
            using (var gloss = Kit.Block(0, -50, width - 96, 12, 6)) Kit.Fill(c, gloss, SKColors.White.A(.3f));
            c.Translate(-6, 2);
            b.Picture(c);
        }, () => { });
        var price = button.Price(width / 2 - 30, -58, b.Key, b.CanUse, b.Use, b.Placement);
        (price.Coins, price.Price) = (b.Coins, b.Price);
        return price;
    }
}
