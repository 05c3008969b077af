namespace Tessarine.Engine;

/// <summary>A filled track. The shown fill runs after the value.</summary>
public sealed class ProgressBar : Drawer
{
    /// <summary>Share of the way to the value that the fill makes in one step.</summary>
    const float Haste = .18f;
    float value, shown = -1;
    Picture? picture;
    (int, SKRect) painted;

    public SKRect Area { get; set; }
    public Hue Hue { get; set; } = Pal.Honey;
    public float Value { get => value; set { this.value = Math.Clamp(value, 0, 1); if (shown < 0) shown = this.value; } }

    /// <summary>Shows the value at once.</summary>
    public void Jump(float to) { Value = to; shown = value; }

    protected override void OnStep() => shown += (value - shown) * Haste;

    protected internal override void Paint(SKCanvas canvas)
    {
        // half per cent steps: a bar that rests is one picture, and a running one leaves none behind
        int step = (int)MathF.Round(shown * 200);
        if (picture == null || painted != (step, Area))
        {
            if (picture != null) Session.Pictures.Return(picture);
            painted = (step, Area);
            picture = new($"bar {Hue.Name} {Area.Left:0} {Area.Width:0}x{Area.Height:0} {step}", Area, c => Kit.Progress(c, Area, step / 200f, Hue));
        }
        Session.Pictures.Draw(canvas, picture, 0, 0, Alpha);
    }
    protected internal override bool FadesItself => true;
    protected internal override bool OnlyPictures => true;
}
