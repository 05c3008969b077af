namespace Tessarine.Common;

/// <summary>Wanders around its place along a sine on each axis; with <see cref="circular"/> in a circle.</summary>
public sealed class TrignometricMovement : Component
{
    public Vector2 Distance, MovementFrequency, Moveposition, startPosition;
    public bool circular;

    protected override void OnStart() => startPosition = Object.Position;
    protected override void OnStep()
    {
        float t = (float)Time.SinceLoad, y = t * MovementFrequency.Y;
        Moveposition = new(Distance.X * MathF.Sin(t * MovementFrequency.X), Distance.Y * (circular ? MathF.Cos(y) : MathF.Sin(y)));
        Object.Position = startPosition + Moveposition;
    }
}

/// <summary>Swings to both sides of its angle, in degrees.</summary>
public sealed class TrignometricRotation : Component
{
    public float AngleLimit, RotationFrequency, FinalRotation, StartRotation;

    protected override void OnStart() => StartRotation = Object.Turn;
    protected override void OnStep()
    {
        if (AngleLimit == 0 || RotationFrequency == 0) return;
        Object.Turn = FinalRotation = StartRotation + AngleLimit * MathF.Sin((float)Time.SinceLoad * RotationFrequency);
    }
}
