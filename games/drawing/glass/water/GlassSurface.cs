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
    const float Reach = .34f, Steepest = 1, Push = 14;
    /// <summary>A drop further above the others still falls and is no surface yet. A line may lie between them.</summary>
    const float Gap = .95f, Floor = .24f;

    public required BlurController Water { get; set; }
    readonly float[] tops = new float[Columns];
    readonly List<(Body Body, Vector2 At)> drops = [];

    /// <summary>How high the drops lie on one another near each column, above the foot of the glass; 0 without water.</summary>
    public IReadOnlyList<float> Tops => tops;
    public static float Place(int column) => (column - (Columns - 1) / 2f) * Apart;

    protected override void OnStep()
    {
        Array.Clear(tops);
        drops.Clear();
        foreach (var d in Water.Drops)
        {
            var at = Object.ToLocal(d.Object.WorldPosition);
            // also what lies on a full glass, too high to be counted
            if (!d.IsInStream && !d.gas && at.Y > 0 && at.Y < GlassArt.Height / Field.Unit && MathF.Abs(at.X) < GlassArt.HalfRim / Field.Unit) drops.Add((d.Body, at));
        }
        drops.Sort((a, b) => a.At.Y.CompareTo(b.At.Y));
        foreach (var (_, at) in drops)
            for (int i = 0; i < Columns; i++)
                if (MathF.Abs(at.X - Place(i)) < Reach && at.Y < Math.Max(tops[i], Floor) + Gap) tops[i] = at.Y;
        foreach (var (body, at) in drops)
        {
            int i = Math.Clamp((int)MathF.Round(at.X / Apart + (Columns - 1) / 2f), 1, Columns - 2);
            float slope = Math.Clamp((tops[i + 1] - tops[i - 1]) / (2 * Apart), -Steepest, Steepest);
            if (MathF.Abs(slope) > .05f) body.AddForce(new Vector2(-slope * Push, 0) * body.Mass);
        }
    }
}
