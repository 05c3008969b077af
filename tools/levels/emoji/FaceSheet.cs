/*
 * Draws the matching levels into one PNG, so that a whole round can be looked over at once. Save
 * reads each level and gives each left card a line of its own: the card, its partner, and the two
 * joined, with the level's number and headline beneath. Card paints a look scaled down about its
 * centre; Joined uses it for the third column and hands it the guest picture, which is drawn
 * before the canvas is restored and so in the card's own units.
 */
using SkiaSharp;
using Tessarine.Games.Emoji.Match;

namespace Tessarine.Levels;

/// <summary>All matching levels on one picture: left card, right card, and the pair joined. `levels facesheet FILE.png [round]`, rounds from 1.</summary>
static class FaceSheet
{
    const float Size = .3f;
    const int Wide = 104, High = 130, Columns = 8, Text = 26;

    [Makes("facesheet")]
    public static string Save(Wanted wanted)
    {
        // The user counts rounds from 1, the levels from 0: "2" becomes 1, and no second argument
        // means 0.
        int round = wanted.More.Count > 1 ? int.Parse(wanted.More[1]) - 1 : 0;
        var (level, tile) = (new SKSizeI(3 * Wide + 14, 3 * High + Text + 12), MatchingLevels.Sides);
        using var surface = SKSurface.Create(new SKImageInfo(Columns * level.Width, MatchingLevels.Count / Columns * level.Height));
        var c = surface.Canvas;
        c.Clear(Pal.Ink.Shadow);
        for (int n = 0; n < MatchingLevels.Count; n++)
        {
            var read = MatchList.Read(n, round);
            var (x, y) = (n % Columns * level.Width, n / Columns * level.Height);
            for (int i = 0; i < tile; i++)
            {
                var (left, right) = (read.Look(i), read.Look(read.Partner(i)));
                Card(c, left, Pal.Guava, x, y + i * High);
                Card(c, right, Pal.Sky, x + Wide, y + i * High);
                Joined(c, left, right, read.Joke(i), x + 2 * Wide, y + i * High);
            }
            Kit.Text(c, $"{n + 1} {read.Headline}", x + 6, y + 3 * High + Text / 2, 21, SKColors.White, align: 0);
        }
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(wanted.More[0], png.ToArray());
        return $"{MatchingLevels.Count} levels: {wanted.More[0]}";
    }

    static void Card(SKCanvas c, CardLook look, Hue field, float x, float y, Action? guest = null)
    {
        c.Save();
        c.Translate(x + Wide / 2, y + High / 2);
        c.Scale(Size);
        CardArt.Of(look, field).Paint(c);
        guest?.Invoke();
        c.Restore();
    }

    static void Joined(SKCanvas c, CardLook left, CardLook right, Joke? joke, float x, float y)
    {
        // Without a joke this compares null with false and is true, so the left card is the host
        // and opens with no guest.
        bool toLeft = joke?.ToLeft != false;
        var (host, guest) = toLeft ? (left, right) : (right, left);
        // A look given by the joke stands for the whole pair: neither host nor guest is drawn
        // then.
        if (joke?.Left is { } become) Card(c, become, Pal.Guava, x, y);
        else Card(c, host.Open, toLeft ? Pal.Guava : Pal.Sky, x, y, joke == null ? null : () =>
            CardPictures.Draw(c, guest.Picture, joke.Place.X * CardArt.Face / 50, joke.Place.Y * CardArt.Face / 50 + CardArt.Lift, CardArt.Face * joke.Size, joke.Turn));
    }
}
