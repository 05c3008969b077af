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
    public const float Left = 124, Pill = 540, Height = 150;
    const float Square = 70;

    /// <summary>
    /// Retry, hint and skip; what is left out leaves its place to the others. A skip costs a rewarded pause; a level that is won
    /// refuses it, and isn't thrown away by retry before its panel has come.
    /// </summary>
    /// <param name="hint">Key of its free uses, whether it can act now, what it does.</param>
    /// <param name="placement">The skip's name in the reports of its pause.</param>
    public static SceneObject Add(Scene scene, Action? retry = null, (string Key, Func<bool> CanUse, Action Use)? hint = null,
        Action? skip = null, Func<bool>? canSkip = null, string placement = "Skip") =>
        scene.Stage.Add("foot row", row =>
        {
            row.Layer = 100;
            if (retry != null) row.IconButton("retry", Left, Y, Square, Pal.Sky, Kit.Retry, () => { if (scene.Find<LevelRun>() is not { Outcome: LevelStatus.Win }) retry(); });
            if (hint is { } h) row.HintPill(540, Y, Pill, Height, h.Key, h.CanUse, h.Use).Stays = true;
            if (skip == null) return;
            var button = row.IconButton("skip", 956, Y, Square, Pal.Sky, Signs.Skip, () => { });
            button.Object.Add("video", Square - 14, -Square).Add<TokenBadge>();
            button.Clicked = () =>
            {
                if (canSkip?.Invoke() == false || scene.Find<LevelRun>() is { CanSkip: false }) { button.Refuse(); return; }
                Rewards.Ask(button, placement, skip);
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

    /// <summary>Where its badge sits on a plate.</summary>
    public static float BadgeX(float width) => width / 2 - 30;
    public const float BadgeY = -58;

    /// <summary>A booster's button without a price: for games that count and pay by rules of their own.</summary>
    public static Button Plate(SceneObject row, string name, float x, float y, float width, Hue hue, Action<SKCanvas> picture, Action clicked) =>
        row.Button(name, x, y, PlateArea(width), $"booster {name} {hue.Name}", (c, press) => PlateFace(c, width, hue, picture, press), clicked);

    public static SKRect PlateArea(float width) => Kit.Box(0, 0, width, 134);
    public static void PlateFace(SKCanvas c, float width, Hue hue, Action<SKCanvas> picture, float press)
    {
        using var p = Kit.Block(0, 0, width, 134, 52);
        Kit.Toy(c, p, hue, 17, press);
        c.Translate(0, 17 * press);
        using (var gloss = Kit.Block(0, -50, width - 96, 12, 6)) Kit.Fill(c, gloss, SKColors.White.A(.3f));
        c.Translate(-6, 2);
        picture(c);
    }

    /// <summary>Those that could help hop one after another: now is their time.</summary>
    public static void Offer(IEnumerable<SceneObject> boosters)
    {
        const float first = .2f, next = .12f;
        foreach (var (i, o) in boosters.Index())
        {
            float after = first + i * next;
            o.Rest(after).Then(() => o.Scene.Session.Play(Sounds.Pop, .4f));
            o.Punch(.14f, .3f).After(after);
        }
    }

    public static TockenManagerScript Button(SceneObject row, Booster b, float x, float y, float width, Hue hue)
    {
        var button = Plate(row, b.Name, x, y, width, hue, b.Picture, () => { });
        var price = button.Price(BadgeX(width), BadgeY, b.Key, b.CanUse, b.Use, b.Placement);
        (price.Coins, price.Price) = (b.Coins, b.Price);
        return price;
    }
}
