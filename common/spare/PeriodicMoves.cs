/*
 * Moves or resizes an object along a periodic curve. Both components take the object's value once
 * in OnStart, then compute each step afresh from that value and Time.SinceLoad, so errors don't
 * add up and other changes to it are overwritten.
 */
using System.Numerics;

namespace Tessarine.Common;

/// <summary>Rushes through its place and away, along a tangent on each axis.</summary>
public sealed class TrignometricTanMovement : Component
{
    public Vector2 Distance, MovementFrequency, Moveposition, startPosition;
    public bool circular;

    protected override void OnStart() => startPosition = Object.Position;
    protected override void OnStep()
    {
        float t = (float)Time.SinceLoad;
        // Tan repeats every pi: at frequency 1 an axis passes its start whenever t is a multiple
        // of 3.14.
        Moveposition = Distance * new Vector2(MathF.Tan(t * MovementFrequency.X), MathF.Tan(t * MovementFrequency.Y));
        Object.Position = startPosition + Moveposition;
    }
}

/// <summary>Breathes around its size.</summary>
public sealed class TrignometricScale : Component
{
    public Vector2 ScaleLimit, ScaleFrequency, FinalScale, StartRotation;

    /// <summary>StartRotation holds the first size.</summary>
    protected override void OnStart() => StartRotation = Object.Scale;
    protected override void OnStep()
    {
        float t = (float)Time.SinceLoad;
        Object.Scale = FinalScale = StartRotation + ScaleLimit * new Vector2(MathF.Sin(t * ScaleFrequency.X), MathF.Sin(t * ScaleFrequency.Y));
    }
}
