/*
 * Paints the hub's cards, tabs and section heads, and holds the table of shelves that they share.
 * A card comes in two parts: Card paints the body anew for its press, while CardFace paints
 * picture, name and badge, which the component of that name then moves as a whole. LargeCard joins
 * both for the loading screen. Tabs and heads take a shelf's number and look up name, hue and
 * picture in Shelves.
 */
using SkiaSharp;
using Tessarine.Services;

namespace Tessarine.App;

/// <summary>The faces of the hub's cards, tabs and section heads.</summary>
static class HubArt
{
    /// <summary>
    /// The index is the shelf's number and must agree with the values of GameType: the menu
    /// compares the two when a tab is pressed.
    /// </summary>
    public static readonly (string Name, Hue Hue, Action<SKCanvas, float, float, float> Picture)[] Shelves =
        [("Casual", Pal.Tangerine, ShelfArt.Casual), ("Puzzle", Pal.Grape, ShelfArt.Puzzle), ("Antistress", Pal.Fern, ShelfArt.Antistress)];
    public static readonly (SKColor Top, SKColor Bottom)[] Days = [Pal.DayCasual, Pal.DayPuzzle, Pal.DayCalm];

    const float NameSize = 36;
    /// <summary>Room for the longest note, and for the name of a shelf.</summary>
    public const float NoteWidth = 520;
    /// <summary>How far a pressed card sinks.</summary>
    public const float CardLip = 14;

    /// <summary>
    /// The face sinks by CardLip * Press on its own, so the body needs the same lip or the two
    /// would part.
    /// </summary>
    public static void Card(SKCanvas c, SKRect r, float press) => Kit.Card(c, r, 40, CardLip, press);

    /// <summary>What lies on a card.</summary>
    public static void CardFace(SKCanvas c, SKRect r, GameRecord game)
    {
        const float band = NameSize * 1.62f;
        GamePicture.Draw(c, new(r.Left + 10, r.Top + 10, r.Right - 10, r.Bottom - band), 31, game.Picture, game.Ground);
        // A long title shrinks to the card's width less 36: on a card of 320, one that measures
        // 355 is drawn at 36 * 284 / 355 = 28.8.
        float size = MathF.Min(NameSize, NameSize * (r.Width - 36) / Kit.TextWidth(game.Title, NameSize));
        Kit.Text(c, game.Title, r.MidX, r.Bottom - band / 2 - 1, size, Pal.Ink.Lip, .5f, .035f);
        if (game.Badge != BadgeType.None)
            Kit.Badge(c, game.Badge.ToString(), r.Right - 38, r.Top + 14, game.Badge == BadgeType.New ? Pal.Fern : Pal.Cherry, 32);
    }

    /// <summary>The card alone, with its upper edge at 0.</summary>
    public static Picture LargeCard(GameRecord game, float size)
    {
        float width = HubLayout.CardWidth, height = 256;
        return new($"large card {game.Key}", new(-width * size / 2, 0, width * size / 2, height * size), c =>
        {
            // The bounds above are already enlarged, but the painting is in plain card units: size
            // 1.7 makes 320 x 256 into 544 x 435.2.
            c.Scale(size);
            SKRect whole = new(-width / 2, 0, width / 2, height);
            Card(c, whole, 0);
            CardFace(c, whole, game with { Badge = BadgeType.None });
        });
    }

    public static void Tab(SKCanvas c, SKRect r, int shelf, bool lit, float press)
    {
        var (name, hue, picture) = Shelves[shelf];
        if (lit)
        {
            using var low = Kit.Round(new(r.Left - 8, r.Top - 8, r.Right + 8, r.Bottom + 22), 46);
            Kit.Shadow(c, low, 10, 24, Pal.Ink.Shadow.A(.45f));
            Kit.Fill(c, low, SKColors.White);
        }
        using var p = Kit.Round(r, 38);
        Kit.Toy(c, p, lit ? hue : Dim(hue), 13, press, !lit);
        float half = lit ? 42 : 34, width = half * 2 + 10 + Kit.TitleWidth(name, NameSize);
        float size = NameSize, fit = (r.Width - 24) / width, sink = 13 * press;
        // The letters stop shrinking at 32 while the picture goes on, so the width is measured
        // again to keep both centred. With fit .8, size is 32 rather than 28.8, and half falls
        // from 34 to 27.2.
        if (fit < 1) { size = MathF.Max(32, size * fit); half *= fit; width = half * 2 + 10 + Kit.TitleWidth(name, size); }
        float x = r.MidX - width / 2;
        picture(c, x + half, r.MidY - (lit ? 6 : 0) + sink, half);
        Kit.Title(c, name, x + half * 2 + 10, r.MidY + sink, size, SKColors.White, SKColors.White, Kit.Deep(hue), 0, .2f, .05f);
    }

    public static void SectionHead(SKCanvas c, int shelf)
    {
        var (name, _, picture) = Shelves[shelf];
        picture(c, 34, 42, 30);
        Kit.Title(c, name, 80, 42, 48, SKColors.White, SKColors.White, Pal.Ink.Lip, 0, .2f, .06f);
    }

    /// <summary>At the right end of a section's head.</summary>
    public static void Note(SKCanvas c, string text, float press) => Kit.Text(c, text, 0, 2 + 5 * press, 34, SKColors.White.A(.9f), 1, .03f);

    static Hue Dim(Hue h) => h with { Light = Pal.Mix(h.Light, h.Body, .6f), Body = Pal.Mix(h.Body, h.Lip, .25f) };
}
