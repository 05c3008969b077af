namespace Tessarine.Games.Numbers;

/// <summary>
/// The colours of a game: the ground behind it, the frame of its board, and a change of its bricks' hues. One set serves all
/// nine games; the first one leaves each game its own.
/// </summary>
public sealed record ThemePreset(string Name, Price Price, Hue? Ground = null, Hue? Board = null, Func<Hue, Hue>? Tint = null)
{
    public static readonly IReadOnlyList<ThemePreset> All =
    [
        new("Candy", default),
        new("Night", new(PriceType.Coins, 50), Pal.Ink, Pal.Blueberry),
        new("Sorbet", new(PriceType.Coins, 60), Pal.Guava, Pal.Cream, h => Towards(h, new(h.Name, SKColors.White, SKColors.White, SKColors.White, h.Shadow), .3f)),
        new("Forest", new(PriceType.Coins, 70), Pal.Fern, Pal.Wood),
        new("Deep Sea", new(PriceType.Coins, 80), Pal.Blueberry, Pal.Lagoon),
        new("Toffee", new(PriceType.Coins, 100), Pal.Wood, Pal.Wood, h => Towards(h, Pal.Wood, .28f)),
    ];

    /// <summary>What the player's stock calls it.</summary>
    public string Item => $"Theme {Name}";
    public Hue Brick(Hue own) => Tint == null ? own : Tint(own) with { Name = $"{own.Name} {Name}" };
    public Hue GroundOr(Hue own) => Ground ?? own;
    public Hue BoardOr(Hue own) => Board ?? own;

    static Hue Towards(Hue h, Hue to, float share) =>
        new(h.Name, Pal.Mix(h.Light, to.Light, share), Pal.Mix(h.Body, to.Body, share), Pal.Mix(h.Lip, to.Lip, share), Pal.Mix(h.Shadow, to.Shadow, share));
}

/// <summary>Which theme the shown game wears; a locked one only for a look.</summary>
public static class ThemeController
{
    sealed class Wardrobe { public ThemePreset? Worn; public Action<ThemePreset>? Changed, Purchased; }
    static Wardrobe Here => Session.Current.GameState<Wardrobe>();

    public static event Action<ThemePreset>? ThemeChanged { add => Here.Changed += value; remove => Here.Changed -= value; }
    public static event Action<ThemePreset>? ThemePurchased { add => Here.Purchased += value; remove => Here.Purchased -= value; }

    public static ThemePreset CurrentTheme
    {
        get => Here.Worn ?? Saved;
        set { Here.Worn = value; Here.Changed?.Invoke(value); }
    }
    public static void OnThemePurchased(ThemePreset theme)
    {
        UserProgress.Current.OnItemPurchased(theme.Item);
        Here.Purchased?.Invoke(theme);
    }

    public static ThemePreset Saved => ThemePreset.All.FirstOrDefault(t => t.Name == UserProgress.Current.CurrentThemeId && IsThemePurchased(t)) ?? ThemePreset.All[0];
    public static bool IsThemePurchased(ThemePreset theme) => theme.Price.Value < 1 || UserProgress.Current.IsItemPurchased(theme.Item);
    public static void SaveCurrentTheme() => UserProgress.Current.CurrentThemeId = CurrentTheme.Name;
}
