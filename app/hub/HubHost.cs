using SkiaSharp;
using Tessarine.Services;

namespace Tessarine.App;

/// <summary>Tess waits on the toys where a short list leaves room, and hops when pressed.</summary>
static class HubHost
{
    const float Least = .5f, Most = 1, Space = 30;
    const float Breath = 1.02f, BreathTime = 1.6f, Hop = 70, HopTime = .2f;

    public static void Add(SceneObject hub, SKRect free)
    {
        var stack = ToyStack.Bounds;
        float size = MathF.Min(Most, (free.Height - Space) / stack.Height);
        if (size < Least) return;
        hub.Add("host", free.MidX - stack.MidX * size, free.Bottom - Space - stack.Bottom * size, o =>
        {
            o.Order = -1;
            o.Scale = new(size);
            var tess = ToyStack.Add(o);
            tess.ScaleTo(Breath, BreathTime).Loop().Unscaled();
            bool hopping = false;
            tess.Add<Touch>(t => t.Area = Kit.Box(0, 0, 270, 270)).Clicked += () =>
            {
                if (hopping) return;
                hopping = true;
                tess.Scene.Session.Play(Sounds.Tap);
                tess.MoveYTo(ToyStack.Seat.Y - Hop, HopTime).Eased(Eases.OutQuad).Then(() =>
                    tess.MoveYTo(ToyStack.Seat.Y, HopTime).Eased(Eases.InQuad).Then(() => hopping = false));
            };
        });
    }
}
