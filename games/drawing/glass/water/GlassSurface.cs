namespace Tessarine.Games.Drawing.Glass;

/// <summary>
/// The surface of the water in the glass, column by column. Drops alone would lie in heaps, like grain: where the surface
/// slopes they are pushed down the slope, as their weight would push a liquid. It is seen higher than the drops lie: they fill
/// a third of a large glass and most of a small one, but the eye wants to know how many are still missing.
/// </summary>
public sealed class GlassSurface : Component
{
    public const int Columns = 13;
    /// <summary>World units of a glass of size 1.</summary>
    public const float Apart = .23f;
    const float Reach = .34f, Steepest = 1, Push = 14;
    /// <summary>A drop further above the others still falls and is no surface yet. A line may lie between them.</summary>
    const float Gap = .95f, Floor = .24f;
    const float Rim = GlassArt.Height / Field.Unit;
    /// <summary>How fast the seen level follows, in each step; in a glass that leans so many degrees water is seen where it is.</summary>
    const float Haste = .1f, Leaning = 35;

    public required BlurController Water { get; set; }
    readonly float[] tops = new float[Columns];
    readonly List<(Body Body, Vector2 At)> drops = [];
    float seen;

    /// <summary>How full the glass should look, as a share of its height. It never looks emptier than it is.</summary>
    public float Fullness { get; set; }

    /// <summary>How high the drops lie on one another near each column, above the foot of the glass; 0 without water.</summary>
    public IReadOnlyList<float> Tops => tops;
    /// <summary>The middle one of all: a stream that falls in lifts a few columns only.</summary>
    public float Level { get; private set; }
    public static float Place(int column) => (column - (Columns - 1) / 2f) * Apart;

    /// <summary>Where something in the glass is seen: what lies in the water is drawn out, what is above moves together.</summary>
    public float Seen(float height) => seen <= Level || Level <= Floor || height <= Floor || height >= Rim ? height
        : height < Level ? Floor + (height - Floor) * (seen - Floor) / (Level - Floor) : Rim - (Rim - height) * (Rim - seen) / (Rim - Level);

    /// <summary>The same for a drop in the world; outside the glass it is seen where it is.</summary>
    public Vector2 Seen(Vector2 drop)
    {
        if (seen <= Level || Level <= Floor) return drop;
        var at = Object.ToLocal(drop);
        return at.Y < 0 || at.Y > Rim || MathF.Abs(at.X) > HalfWidth(at.Y) ? drop : Inside(at.X / HalfWidth(at.Y), Seen(at.Y));
    }

    /// <summary>Whether a place in the world lies in the glass.</summary>
    public bool Holds(Vector2 place) => Object.ToLocal(place) is { Y: > 0 and < Rim } at && MathF.Abs(at.X) < HalfWidth(at.Y);

    /// <summary>Places in the world, close together, all through the water: drawn out, the drops alone would leave holes.</summary>
    public IEnumerable<Vector2> Filled()
    {
        if (seen <= Level || Level <= Floor) yield break;
        for (int i = 0; i < Columns; i++)
        {
            if (tops[Math.Max(0, i - 1)] == 0 || tops[Math.Min(Columns - 1, i + 1)] == 0) continue;
            float top = MathF.Min(seen, Seen(tops[i]));
            for (float y = Floor + Apart; y < top; y += Apart) yield return Inside(Place(i) / HalfWidth(Rim), y);
        }
    }

    /// <param name="aside">-1 is the left wall, 1 the right one.</param>
    Vector2 Inside(float aside, float height) => Object.ToWorld(new(aside * HalfWidth(height), height));

    static float HalfWidth(float height) => (GlassArt.HalfFoot + (GlassArt.HalfRim - GlassArt.HalfFoot) * height / Rim) / Field.Unit;

    protected override void OnCreated() => Water.Glass = this;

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
        Level = tops.Order().ElementAt(Columns / 2);
        float wish = Level > Floor && MathF.Abs(Object.Turn) < Leaning ? MathF.Max(Level, Fullness * Rim) : Level;
        seen += (wish - seen) * Haste;
        foreach (var (body, at) in drops)
        {
            int i = Math.Clamp((int)MathF.Round(at.X / Apart + (Columns - 1) / 2f), 1, Columns - 2);
            float slope = Math.Clamp((tops[i + 1] - tops[i - 1]) / (2 * Apart), -Steepest, Steepest);
            if (MathF.Abs(slope) > .05f) body.AddForce(new Vector2(-slope * Push, 0) * body.Mass);
        }
    }
}
