using SkiaSharp;

namespace Tessarine.Services;

/// <summary>What the player sees between two places: Tess on a stack of toys, and a bar that fills.</summary>
public sealed class LoadingScreen : Component
{
    const float Bounce = .34f, Height = 46;
    ProgressBar bar = null!;
    SceneObject tess = null!;

    public float Fill { get => bar.Value; set => bar.Jump(value); }

    protected override void OnCreated()
    {
        Object.Add<Touch>(t => t.Shape = _ => true);
        var upright = Object.Add<Upright>();
        var ground = Ground.Of(Scene, Pal.DayCasual, .07f);
        Object.Paint(c => ground(c, upright.View));
        Object.Add("logo", o => o.Show(new("logo large", new(60, 240, 1060, 520), c => Kit.Logo(c, 92, 380, 174)), 1));
        tess = ToyStack.Add(Object);
        bar = Object.Add("bar").Add<ProgressBar>(b => (b.Area, b.Order, b.Value) = (new(170, 1540, 910, 1628), 2, 0));
        Object.Title("Opening the toy box", 540, 1712, 58).Order = 2;
    }

    protected override void OnEnabled()
    {
        tess.KillTweens();
        tess.Y = ToyStack.Seat.Y;
        tess.MoveYTo(ToyStack.Seat.Y - Height, Bounce).Eased(Eases.OutQuad).Loop().Unscaled();
        tess.Turn = 6;
        tess.TurnTo(-6, Bounce * 2).Loop().Unscaled();
    }
}
