/*
 * Builds a card's picture in layers: the empty card, then the open picture or its hiding inside a
 * rounded window, then the window's edge. Hidings takes its measures from the constants here.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Match;

/// <summary>A card with whatever it shows.</summary>
static class CardArt
{
    public static readonly SKRect Card = Box(0, 0, 336, 424), Field = SKRect.Inflate(Card, -14, -14);
    public const float Face = 136;
    /// <summary>Pictures lie a little above the middle.</summary>
    public const float Lift = -4;

    public static Picture Of(CardLook look, Hue field) => new($"match card {look} {field.Name}", Card, c =>
    {
        FaceFamily.EmptyCard(c, Card, field);
        using var window = Round(Field, 40);
        c.Save();
        // Clipping comes before the shift, so the window stays put while its content moves up.
        c.ClipPath(window, SKClipOperation.Intersect, true);
        c.Translate(0, Lift);
        if (look.Hides) Hidings.Ways[look.Way](c, look, field);
        else
        {
            FaceFamily.Ground(c, Field, field, Face);
            CardPictures.Draw(c, look.Picture, 0, 0, Face);
        }
        // Ends clip and shift, both of which would spoil the bevel on the window's edge.
        c.Restore();
        if (look.Hides) Bevel(c, window, 4, field.Lip.A(.3f), SKColors.White.A(.2f));
    })
    { Margin = 90 };
}
