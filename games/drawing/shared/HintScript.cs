using Tessarine.Common;

namespace Tessarine.Games.Drawing;

/// <summary>A hint drawing: a dotted line along the stroke that works, and a pencil that travels it again and again.</summary>
public sealed class HintScript : Drawer
{
    const float Speed = 3.2f, Dot = 15, Apart = 34;

    /// <summary>The stroke, in the world.</summary>
    public IReadOnlyList<Vector2> Points { get; set; } = [];
    public Picture Pointer { get; set; } = null!;
    public bool IsShown => Object.ActiveSelf;

    public void Show() => Object.SetActive(Points.Count > 1);
    public void Hide() => Object.SetActive(false);
    /// <summary>One pencil at a time: the hint's own rests while the player draws.</summary>
    public void RestPointer(bool rest) => pointer?.SetActive(!rest);
    SceneObject? pointer;

    protected override void OnCreated()
    {
        if (Points.Count < 2) return;
        pointer = Object.Add("hint pointer", o =>
        {
            (o.Position, o.Turn, o.Scale, o.Order) = (Points[0], -30, new(.8f), 5);
            o.Show(Pointer);
            o.Add<PathMoveLoop>(m => (m.usePointsDirectly, m.points, m.speed, m.snapToStart) = (true, [.. Points], Speed, true));
        });
    }

    protected override void Paint(SKCanvas canvas)
    {
        using var path = Kit.Build(b => b.AddPoly([.. Points.Select(p => new SKPoint(Units(p.X), -Units(p.Y)))], false));
        float phase = -(float)(Time.Now * 40 % Apart);
        using var dash = SKPathEffect.CreateDash([.1f, Apart - .1f], phase);
        using var p = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round, PathEffect = dash };
        (p.StrokeWidth, p.Color) = (Dot + 10, SKColors.White);
        canvas.DrawPath(path, p);
        (p.StrokeWidth, p.Color) = (Dot, Pal.Fern.Body);
        canvas.DrawPath(path, p);
    }
}
