using System.Numerics;

namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>A free pen that draws a shape of its own, for trying out figures. No scene has it.</summary>
public sealed class SplineDrawer : Component
{
    const float Spacing = .5f;

    public bool allowDrawing = true, firstTime = true;
    /// <summary>The drawn shape: its object stands where the stroke began, its points are counted from there.</summary>
    public Stroke? shapeController;
    public Vector2 lastPos, currentPos, lastPoint;
    public float distance;
    public bool secondPointCorrection { get; private set; }

    protected override void OnStep()
    {
        if (!allowDrawing) return;
        currentPos = Input.Pointer.World;
        distance = Vector2.Distance(lastPos, currentPos);
        if (Input.Pointer.Pressed) { firstTime = true; return; }
        if (shapeController == null) return;
        if (firstTime)
        {
            firstTime = false;
            shapeController.Object.WorldPosition = lastPos = currentPos;
            shapeController.Points = [default, .. shapeController.Points.Skip(1)];
        }
        else if (distance > Spacing)
        {
            shapeController.Points = [.. shapeController.Points, currentPos - shapeController.Object.WorldPosition];
            lastPos = lastPoint = currentPos;
        }
        // a fresh shape has a second point that nobody drew: the first drawn one takes its place
        if (secondPointCorrection || shapeController.Points.Count <= 2) return;
        secondPointCorrection = true;
        shapeController.Points = [shapeController.Points[0], .. shapeController.Points.Skip(2)];
    }
}

/// <summary>Puts an object on a line, as far along as the pointer is beside it. No scene has it.</summary>
public sealed class SplineTest : Component
{
    public IReadOnlyList<Vector2> computer = [];
    public SceneObject? positioner;

    protected override void OnStep()
    {
        if (computer.Count == 0) return;
        float percent = Percent(Input.Pointer.World, computer[0], computer[^1]);
        Log.Info($"{percent}");
        if (positioner != null) positioner.WorldPosition = Along(percent);
    }

    /// <summary>Of the way from a to b; 0 where they are the same place.</summary>
    public static float Percent(Vector2 at, Vector2 a, Vector2 b) =>
        a == b ? 0 : MathF.Min(1, MathF.Abs(Vector2.Dot(at - a, b - a)) / Vector2.DistanceSquared(a, b));

    Vector2 Along(float percent)
    {
        float left = percent * computer.Zip(computer.Skip(1), Vector2.Distance).Sum();
        for (int i = 1; i < computer.Count; i++)
        {
            float piece = Vector2.Distance(computer[i - 1], computer[i]);
            if (left <= piece && piece > 0) return Vector2.Lerp(computer[i - 1], computer[i], left / piece);
            left -= piece;
        }
        return computer[^1];
    }
}
