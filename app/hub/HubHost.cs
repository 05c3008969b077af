using SkiaSharp;
using Tessarine.Services;

namespace Tessarine.App;

/// <summary>Tess waits on her toys where the cards leave room. She hops for joy when one of them is pressed, or she herself.</summary>
static class HubHost
{
    const float Least = .4f, Most = 1, Space = 30;
    const float Hop = 70, HopTime = .2f;

    public static void Add(SceneObject list, IEnumerable<SKRect> free)
    {
        var place = free.MaxBy(Size);
        float size = MathF.Min(Most, Size(place));
        if (size < Least) return;
        var stack = ToyStack.Bounds;
        list.Add("host", place.MidX - stack.MidX * size, place.Bottom - Space - stack.Bottom * size, o =>
        {
            o.Scale = new(size);
            Tess tess = null!;
            tess = ToyStack.Add(o, Mood.Happy, () => Jump(tess));
        });
    }

    static float Size(SKRect place) => MathF.Min(place.Width / ToyStack.Bounds.Width, (place.Height - Space) / ToyStack.Bounds.Height);

    static void Jump(Tess tess)
    {
        if (tess.Mood == Mood.Joy) return;
        tess.Mood = Mood.Joy;
        tess.Object.MoveYTo(ToyStack.Seat.Y - Hop, HopTime).Eased(Eases.OutQuad).Then(() =>
            tess.Object.MoveYTo(ToyStack.Seat.Y, HopTime).Eased(Eases.InQuad).Then(() =>
                tess.Object.Rest(HopTime).Then(() => tess.Mood = Mood.Happy)));
    }
}
