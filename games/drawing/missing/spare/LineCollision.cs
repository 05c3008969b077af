using System.Numerics;

namespace Tessarine.Games.Drawing.Missing;

/// <summary>Makes a shown line solid: a rectangle round each of its pieces. Nothing in the pictures collides, so no scene has it.</summary>
public sealed class LineCollision : Component
{
    Stroke lineRenderer = null!;
    readonly List<PolygonCollider> polygonCollider = [];
    IReadOnlyList<Vector2> made = [];

    protected override void OnCreated() => lineRenderer = Object.Need<Stroke>();

    protected override void OnLateStep()
    {
        if (lineRenderer.Points.SequenceEqual(made)) return;
        made = [.. lineRenderer.Points];
        foreach (var c in polygonCollider) c.Destroy();
        polygonCollider.Clear();
        foreach (var outline in Paths(made, lineRenderer.Width)) polygonCollider.Add(Object.Add<PolygonCollider>(c => c.Outline = outline));
    }

    /// <summary>One for each piece, upright ones too; a piece without length has none.</summary>
    public static IEnumerable<Vector2[]> Paths(IReadOnlyList<Vector2> line, float width)
    {
        for (int i = 1; i < line.Count; i++)
        {
            var (from, to) = (line[i - 1], line[i]);
            if (from == to) continue;
            var along = Vector2.Normalize(to - from);
            var side = new Vector2(-along.Y, along.X) * width / 2;
            yield return [from + side, to + side, to - side, from - side];
        }
    }
}
