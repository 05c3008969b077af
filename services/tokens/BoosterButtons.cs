namespace Tessarine.Services;

public static class BoosterButtons
{
    /// <summary>A round booster button with its price on it. <paramref name="used"/> runs once the price is paid.</summary>
    public static TockenManagerScript Booster(this SceneObject parent, string name, float x, float y, float radius, Hue hue, Sign sign,
        string boosterKey, Func<bool> canBeUsed, Action used, string eventName = "Hint") =>
        Price(parent.IconButton(name, x, y, radius, hue, sign, () => { }), radius, -radius, boosterKey, canBeUsed, used, eventName);

    /// <summary>The wide "Hint" button in the middle of the lower edge.</summary>
    public static TockenManagerScript HintPill(this SceneObject parent, float x, float y, float width, float height,
        string boosterKey, Func<bool> canBeUsed, Action used, string text = "Hint") =>
        Price(parent.HintPill(x, y, width, height, () => { }, text),
            width / 2 - 30, -height / 2 + 4, boosterKey, canBeUsed, used, "Hint");

    /// <summary>The same without a price: for games that count their hints in the top bar.</summary>
    public static Button HintPill(this SceneObject parent, float x, float y, float width, float height, Action clicked, string text = "Hint") =>
        parent.Pill(text, x, y, width, height, Pal.Fern, clicked, (q, sx, sy, r, _) => Kit.Hint(q, sx - 8, sy, r * 1.3f), height * .54f);

    /// <summary>Puts a price on any button; its badge sits at that place from the button's middle.</summary>
    public static TockenManagerScript Price(this Button button, float x, float y, string key, Func<bool> canBeUsed, Action used, string eventName)
    {
        TokenBadge Badge(string name) => button.Object.Add(name, x, y).Add<TokenBadge>();
        button.Sound = Sounds.Tap;
        return button.Object.Add(new TockenManagerScript
        {
            hintButton = button,
            boosterKey = key,
            boosterNameForEvent = eventName,
            disableInteration = false,
            hintCountContainer = Badge("count"),
            tockenCountContainer = Badge("sum"),
            hintRewardedIcon = Badge("video"),
            CanBeUsed = canBeUsed,
            onHintUsed = used,
        });
    }
}
