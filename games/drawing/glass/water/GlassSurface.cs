namespace Tessarine.Games.Drawing.Glass;

/// <summary>
/// The surface of the water in the glass, column by column. Drops alone would lie in heaps, like grain: where the surface
/// slopes they are pushed down the slope, as their weight would push a liquid.
/// </summary>
public sealed class GlassSurface : Component
{
    public const int Columns = 13;
    /// <summary>World units of a glass of size 1.</summary>
    public const float Apart = .23f;
    const float Reach = .28f, Steepest = 1, Push = 14;
    /// <summary>Faster drops still fall and are no surface yet.</summary>
    const float Still = 1.5f;

    public BlurController Water { get; set; } = null!;
    readonly float[] tops = new float[Columns];

    /// <summary>Height of the highest drop near each column, above the foot of the glass; 0 without water.</summary>
    public IReadOnlyList<float> Tops => tops;
    public static float Place(int column) => (column - (Columns - 1) / 2f) * Apart;

    protected override void OnStep()
    {
        Array.Clear(tops);
        var drops = Water.Drops;
        foreach (var d in drops)
        {
            if (!d.InGlassWater || d.Body.Velocity.Length() > Still) continue;
            var at = Object.ToLocal(d.Object.WorldPosition);
            if (at.Y > GlassArt.Height / Field.Unit) continue;
            for (int i = 0; i < Columns; i++) if (MathF.Abs(at.X - Place(i)) < Reach) tops[i] = Math.Max(tops[i], at.Y);
        }
        foreach (var d in drops)
        {
            if (!d.InGlassWater) continue;
            int i = Math.Clamp((int)MathF.Round(Object.ToLocal(d.Object.WorldPosition).X / Apart + (Columns - 1) / 2f), 1, Columns - 2);
            float slope = Math.Clamp((tops[i + 1] - tops[i - 1]) / (2 * Apart), -Steepest, Steepest);
            if (MathF.Abs(slope) > .05f) d.Body.AddForce(new Vector2(-slope * Push, 0) * d.Body.Mass);
        }
    }
}
