using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>The kinds, in order of size.</summary>
public enum FruitType { Blueberry, Lemon, Tomato, Orange, Apple, Kiwi, Pomegranate, Melon, Coconut, Pineapple, WaterMelon }

/// <summary>How the eleven kinds look.</summary>
public enum Theme { Candy, Ball, Donut }

/// <summary>One kind in one look.</summary>
/// <param name="sprite">Without its face; turns while the light stands still.</param>
/// <param name="pieces">The two halves that a knife leaves.</param>
/// <param name="color">Of juice and chips.</param>
public sealed record FruitData(FruitType type, Turning sprite, Picture[] pieces, Hue color);

/// <summary>The table of all kinds in all looks, and how they are painted.</summary>
public static class ObjectDataSO
{
    public const int Kinds = 11;
    /// <summary>Stage units; physics takes the same.</summary>
    static readonly float[] radius = [.. new[] { 38f, 50, 62, 76, 92, 108, 126, 146, 168, 192, 222 }.Select(r => r * .9f)];
    /// <summary>Leaves and crowns reach so far beyond a radius of 1.</summary>
    const float Reach = 1.32f, CrownReach = 1.68f;

    static readonly (Action<RollingBrush>[] Paint, Hue[] Hues)[] looks = [(FruitArt.All, FruitArt.Hues), (BallArt.All, BallArt.Hues), (DonutArt.All, DonutArt.Hues)];

    public static IReadOnlyList<FruitData> fruits { get; } = List(Theme.Candy);
    public static IReadOnlyList<FruitData> balls { get; } = List(Theme.Ball);
    public static IReadOnlyList<FruitData> donuts { get; } = List(Theme.Donut);

    public static float Radius(FruitType kind) => radius[(int)kind];
    public static FruitData GetFruitData(FruitType kind) => (Static.theme switch { Theme.Ball => balls, Theme.Donut => donuts, _ => fruits })[(int)kind];

    static FruitData[] List(Theme theme) => [.. Enumerable.Range(0, Kinds).Select(k =>
    {
        float r = radius[k], far = r * (theme == Theme.Candy && k == (int)FruitType.Pineapple ? CrownReach : Reach);
        return new FruitData((FruitType)k, new($"{theme} {k}", Box(0, 0, 2 * far, 2 * far), (c, turn) => Body(c, theme, k, r, turn), margin: 4),
            [Half(theme, k, -1), Half(theme, k, 1)], looks[(int)theme].Hues[k]);
    })];

    // ------------------------------------------------------------------ painting

    static void Body(SKCanvas c, Theme theme, int kind, float r, float turn)
    {
        c.Save();
        c.RotateDegrees(turn);
        c.Scale(r / 100);
        looks[(int)theme].Paint[kind](new(c, turn));
        c.Restore();
    }

    /// <summary>Where the face lies below the middle, and half its width, for a radius of 1.</summary>
    public static (float Down, float Half) FaceOf(Theme theme, FruitType kind) => theme switch
    {
        Theme.Donut => (.36f, .6f),
        Theme.Ball => (.12f, .7f),
        _ => kind switch
        {
            FruitType.Blueberry => (.18f, .84f),
            FruitType.Lemon or FruitType.Tomato => (.12f, .84f),
            FruitType.Kiwi => (.02f, .56f),
            FruitType.Coconut => (.26f, .72f),
            _ => (.12f, .72f),
        },
    };

    /// <summary>Eyes and mouth on a dark ball have to be light.</summary>
    public static SKColor? InkOf(Theme theme, FruitType kind) => theme == Theme.Ball && kind == FruitType.Coconut ? Pal.Cream.Body : null;

    /// <summary>A whole one with its face, for still pictures.</summary>
    public static void Draw(SKCanvas c, Theme theme, FruitType kind, float x, float y, float r, Mood mood, float turn = 0)
    {
        var (down, half) = FaceOf(theme, kind);
        c.Save();
        c.Translate(x, y);
        Body(c, theme, (int)kind, r, turn);
        c.RotateDegrees(turn);
        Face(c, 0, down * r, half * r, mood, InkOf(theme, kind));
        c.Restore();
    }

    /// <summary>Cut from top to bottom: the left or the right half, its flesh turned a little to the player.</summary>
    static Picture Half(Theme theme, int kind, int side)
    {
        float r = radius[kind];
        return new($"{theme} {kind} half {side}", Box(0, 0, 2.7f * r, 2.7f * r), c =>
        {
            var hue = looks[(int)theme].Hues[kind];
            c.Save();
            c.ClipRect(side < 0 ? new(-2 * r, -2 * r, 0, 2 * r) : new(0, -2 * r, 2 * r, 2 * r));
            Body(c, theme, kind, r, 0);
            c.Restore();
            using var flesh = Oval(0, 0, r * .27f, r * .97f);
            Fill(c, flesh, hue.Lip);
            using var inside = Oval(0, 0, r * .2f, r * .88f);
            if (theme == Theme.Ball) { Grade(c, inside, Pal.Mix(hue.Lip, hue.Shadow, .7f), hue.Lip); return; }
            var flour = theme == Theme.Donut ? Pal.Wood.Light : hue.Light;
            Grade(c, inside, Pal.Mix(flour, SKColors.White, .6f), Pal.Mix(flour, SKColors.White, .25f));
            if (theme == Theme.Candy) for (int i = -2; i <= 2; i++) { using var seed = Oval(0, i * r * .27f, r * .035f + 1.5f, r * .06f + 2); Fill(c, seed, hue.Shadow.A(.6f)); }
        }) { Margin = 4 };
    }
}

/// <summary>The look that the player has chosen; an impossible number is the first.</summary>
public static class Static
{
    public static Theme theme
    {
        get => Session.Current.Store.Section(FruitScene.Section).GetInt(ShopManager.SelectedKey) is var t && Enum.IsDefined((Theme)t) ? (Theme)t : Theme.Candy;
        set => Session.Current.Store.Section(FruitScene.Section).Set(ShopManager.SelectedKey, (int)value);
    }
}
