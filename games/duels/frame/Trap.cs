namespace Tessarine.Games.Duels;

/// <summary>Who can win in two places at once can't be stopped. Each game tells it once a match.</summary>
static class Trap
{
    public static readonly Clip Sound = new("DuelTrap", s => s.Marimba("C5", .3f).At(.09f).Marimba("E5", .3f).At(.18f).Marimba("A5", .5f).Level(.7f));

    /// <param name="red">Places in which red would win.</param>
    /// <param name="blue">The same for blue; who can win now needn't fear a trap.</param>
    public static (string Text, Hue Hue, bool IsRed)? Of(int red, int blue) =>
        red > 1 && blue == 0 ? ("What a trap!", Pal.Honey, true) : blue > 1 && red == 0 ? ("Trapped!", Pal.Grape, false) : null;
}
