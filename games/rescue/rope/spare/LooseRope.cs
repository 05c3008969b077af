using System.Numerics;

namespace Tessarine.Games.Rescue.Rope;

/// <summary>Four ropes that an arena may hang up for show; nobody cuts them.</summary>
public enum RopeKind
{
    /// <summary>Segments on hinges, pulled towards both anchors.</summary>
    Rope,
    /// <summary>The same segments, but only drawn as they were at first.</summary>
    RopeController,
    /// <summary>A straight line that follows both ends.</summary>
    RopeSimulator,
    /// <summary>The same, with its points closer together near the ends.</summary>
    RopeSimulatorWithCurves,
}

/// <summary>A rope without a chain's links, from one anchor to the other.</summary>
public sealed class LooseRope : Component
{
    public RopeKind Kind;
    public SceneObject startAnchor = null!, endAnchor = null!;
    /// <summary>At least two.</summary>
    public int segmentCount = 10;
    public float segmentLength = .1f, stiffness = 100;
    /// <summary>Without one the first two kinds are half as wide as the others.</summary>
    public float? ropeWidth;
    public readonly List<Body> segmentBodies = [];
    Vector2[] points = [];

    public IReadOnlyList<Vector2> Points => points;

    protected override void OnStart()
    {
        points = new Vector2[Math.Max(2, segmentCount)];
        for (int i = 0; i < points.Length; i++) points[i] = At((float)i / (points.Length - 1));
        if (Kind is RopeKind.Rope or RopeKind.RopeController)
            for (int i = 0; i < points.Length; i++) segmentBodies.Add(Segment(i));
        Scene.World.Add("rope line", o => o.Order = 20).Line(points, ropeWidth ?? (segmentBodies.Count > 0 ? .05f : .1f), Coat.Rope(Pal.Wood));
    }

    Body Segment(int i)
    {
        var o = Scene.World.Add($"Segment {i}", points[i]);
        var body = o.Add<Body>(b => (b.Mass, b.FixedY) = (1, Kind == RopeKind.Rope));
        if (i > 0) o.Add<Hinge>(h => (h.To, h.Place) = (segmentBodies[i - 1], points[i - 1] - new Vector2(0, segmentLength / 2)));
        return body;
    }

    Vector2 At(float share) => Vector2.Lerp(startAnchor.WorldPosition, endAnchor.WorldPosition, share);

    protected override void OnStep()
    {
        switch (Kind)
        {
            case RopeKind.Rope:
                segmentBodies[0].AddForce(stiffness * (startAnchor.WorldPosition - segmentBodies[0].Object.WorldPosition));
                segmentBodies[^1].AddForce(stiffness * (endAnchor.WorldPosition - segmentBodies[^1].Object.WorldPosition));
                for (int i = 0; i < points.Length; i++) points[i] = segmentBodies[i].Object.WorldPosition;
                break;
            case RopeKind.RopeSimulator: for (int i = 0; i < points.Length; i++) points[i] = At((float)i / (points.Length - 1)); break;
            case RopeKind.RopeSimulatorWithCurves: for (int i = 0; i < points.Length; i++) points[i] = At(Bunched((float)i / (points.Length - 1))); break;
        }
    }

    /// <summary>A Catmull–Rom curve whose ends are doubled runs straight, slowly at first and at last.</summary>
    static float Bunched(float t) => .5f * t * (1 + t * (3 - 2 * t));
}

/// <summary>For whoever builds arenas: says in the log what a dragged line meets.</summary>
public sealed class LineCastDemo : Component
{
    public Vector2 startPosition, endPosition;
    public bool isLinecasting;

    protected override void OnStep()
    {
        var pointer = Input.Pointer;
        if (pointer.Pressed) (isLinecasting, startPosition) = (true, pointer.World);
        if (pointer.Released) isLinecasting = false;
        if (!isLinecasting) return;
        endPosition = pointer.World;
        foreach (var hit in Scene.Physics().Rays(startPosition, endPosition))
        {
            Log.Info($"Collider name: {hit.Collider.Object.Name}");
            Log.Info($"Point of intersection: {hit.Point}");
            Log.Info($"Normal at point of intersection: {hit.Normal}");
        }
    }
}
