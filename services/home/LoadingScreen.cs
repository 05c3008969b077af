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
        Object.Add("toys", o => o.Show(new("toy stack", new(240, 920, 840, 1400), Toys), 1));
        tess = Object.Add("tess", 540, 840, o => { o.Turn = 6; o.Show(new("tess joy 134", Kit.Box(0, -20, 340, 400), c => Kit.Tess(c, 0, 0, 134, Mood.Joy)), 2); });
        bar = Object.Add("bar").Add<ProgressBar>(b => (b.Area, b.Order, b.Value) = (new(170, 1540, 910, 1628), 2, 0));
        Object.Title("Opening the toy box", 540, 1712, 58).Order = 2;
    }

    protected override void OnEnabled()
    {
        tess.KillTweens();
        tess.Y = 840;
        tess.MoveYTo(840 - Height, Bounce).Eased(Eases.OutQuad).Loop().Unscaled();
        tess.Turn = 6;
        tess.TurnTo(-6, Bounce * 2).Loop().Unscaled();
    }

    static void Toys(SKCanvas c)
    {
        Block(c, 400, 1226, 278, 0, Pal.Blueberry, (x, y) => Kit.Turned(Kit.Block(x, y, 77, 77, 23), 45, x, y));
        Block(c, 692, 1226, 278, 0, Pal.Cherry, (x, y) => Kit.HeartPath(x, y, 49));
        Block(c, 536, 1020, 290, -4, Pal.Honey, (x, y) => Kit.StarPath(x, y, 60));
    }

    static void Block(SKCanvas c, float x, float y, float w, float turn, Hue hue, Func<float, float, SKPath> mark)
    {
        c.Save();
        c.RotateDegrees(turn, x, y);
        using var block = Kit.Block(x, y, w, 181, 53);
        Kit.Toy(c, block, hue, 28);
        using var sign = mark(x, y);
        Kit.Well(c, sign, hue.Lip, 7);
        c.Restore();
    }
}
