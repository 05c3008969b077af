using SkiaSharp;

namespace Tessarine.Services;

/// <summary>Tells the player that a short break is coming: the last seconds, counted down. It takes no presses itself.</summary>
static class BreakNotice
{
    const int Layer = 900;
    const float Y = 330, Size = 92;
    static readonly SKRect Face = Kit.Box(0, 0, 620, 170);

    /// <summary>A hidden notice; the label shows the seconds.</summary>
    public static (SceneObject Notice, Label Seconds) Count(SceneObject parent)
    {
        Label seconds = null!;
        var notice = parent.Add("break count", Camera.StageWidth / 2, Y, o =>
        {
            o.Layer = Layer;
            o.Show(new("break count", Face, c => { Plaque(c); Kit.Text(c, "Short break in", -60, 0, 54, SKColors.White); }));
            seconds = o.Label("", 220, 0, Size, SKColors.White);
            o.SetActive(false);
        });
        return (notice, seconds);
    }

    /// <summary>The notice between two turns; it pops in from nothing.</summary>
    public static SceneObject Turn(SceneObject parent) => parent.Add("turn break", Camera.StageWidth / 2, Y, o =>
    {
        o.Layer = Layer;
        o.Scale = default;
        o.Show(new("turn break", Face, c => { Plaque(c); Kit.Text(c, "Short break", 0, 0, 84, SKColors.White); }));
    });

    static void Plaque(SKCanvas c)
    {
        using var shape = Kit.Round(Face, 52);
        Kit.Toy(c, shape, Pal.Ink, 16);
    }
}
