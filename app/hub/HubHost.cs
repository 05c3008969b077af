using SkiaSharp;
using Tessarine.Services;

namespace Tessarine.App;

/// <summary>
/// Tess waits on her toys where the cards leave room for them, else alone in the place of a missing card.
/// She hops for joy when one of the toys is pressed, or she herself.
/// </summary>
static class HubHost
{
    const float Least = .4f, Most = 1, Space = 30;
    /// <summary>Her half width in the place of a card.</summary>
    const float Alone = .34f;
    const float Hop = 70, HopTime = .2f;

    public static void Add(SceneObject list, HubLayout layout)
    {
        var place = layout.Free.MaxBy(Size);
        float size = MathF.Min(Most, Size(place));
        if (size < Least)
        {
            if (layout.Missing is { } gap) Sit(Tess.Add(list, gap.MidX, gap.MidY + gap.Height * .08f, gap.Height * Alone, Mood.Happy));
            return;
        }
        var stack = ToyStack.Bounds;
        list.Add("host", place.MidX - stack.MidX * size, place.Bottom - Space - stack.Bottom * size, o =>
        {
            o.Scale = new(size);
            Action jump = () => { };
            jump = Sit(ToyStack.Add(o, Mood.Happy, () => jump()));
        });
    }

    /// <summary>Gives back her hop for joy.</summary>
    static Action Sit(Tess tess)
    {
        float seat = tess.Object.Y;
        return tess.Clicked = () => Jump(tess, seat);
    }

    static float Size(SKRect place) => MathF.Min(place.Width / ToyStack.Bounds.Width, (place.Height - Space) / ToyStack.Bounds.Height);

    static void Jump(Tess tess, float seat)
    {
        if (tess.Mood == Mood.Joy) return;
        tess.Mood = Mood.Joy;
        tess.Object.MoveYTo(seat - Hop, HopTime).Eased(Eases.OutQuad).Then(() =>
            tess.Object.MoveYTo(seat, HopTime).Eased(Eases.InQuad).Then(() =>
                tess.Object.Rest(HopTime).Then(() => tess.Mood = Mood.Happy)));
    }
}
