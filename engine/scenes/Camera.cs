namespace Tessarine.Engine;

/// <summary>
/// What part of the world the stage shows. World units have y up, the stage y down;
/// pieces in the world are drawn in stage units around their place, so one set of drawings serves both.
/// </summary>
public sealed class Camera
{
    public const float StageWidth = 1080, StageHeight = 1920;

    /// <summary>Stage units a world unit takes at zoom 1. Fixed when the scene is built.</summary>
    public float Unit { get; set; } = 108;
    public float Zoom { get; set; } = 1;
    public Vector2 Place { get; set; }
    /// <summary>An offset in stage units that fades away by itself.</summary>
    public Vector2 Jolt { get; private set; }
    float jolt, joltLeft, joltTime;

    /// <summary>Half the visible height in world units.</summary>
    public float HalfHeight { get => StageHeight / 2 / (Unit * Zoom); set => Zoom = StageHeight / 2 / (Unit * value); }
    public float HalfWidth => StageWidth / 2 / (Unit * Zoom);

    public Matrix3x2 Matrix
    {
        get
        {
            float s = Unit * Zoom;
            return new(s, 0, 0, -s, StageWidth / 2 + Jolt.X - Place.X * s, StageHeight / 2 + Jolt.Y + Place.Y * s);
        }
    }
    public Vector2 ToStage(Vector2 world) => Vector2.Transform(world, Matrix);
    public Vector2 ToWorld(Vector2 stage)
    {
        float s = Unit * Zoom;
        return new(Place.X + (stage.X - StageWidth / 2) / s, Place.Y - (stage.Y - StageHeight / 2) / s);
    }

    /// <summary>Shakes by so many stage units, dying away.</summary>
    public void Shake(float strength = 14, float seconds = .3f) => (jolt, joltLeft, joltTime) = (strength, seconds, seconds);

    // ------------------------------------------------------------------ following

    SceneObject? followed;
    Vector2 free;
    float haste;
    (Vector2 Low, Vector2 High)? bounds;

    /// <summary>
    /// Keeps an object in view, from now on at once, another one later by gliding over to it. Null lets go.
    /// </summary>
    /// <param name="zone">Width and height around the middle in which it moves without the camera.</param>
    /// <param name="haste">How quickly the camera comes after: it has made two thirds of its way after 1/haste seconds.</param>
    /// <param name="within">Lower left and upper right of what may be seen.</param>
    public void Follow(SceneObject? what, Vector2 zone = default, float haste = 8, (Vector2 Low, Vector2 High)? within = null)
    {
        bool first = followed.OrGone() == null;
        (followed, free, this.haste, bounds) = (what, zone / 2, haste, within);
        if (first) Chase(1);
    }

    /// <summary>After everything has moved, so that nothing trembles in the picture.</summary>
    internal void Chase() => Chase(1 - MathF.Exp(-haste * Clock.StepSeconds));

    void Chase(float share)
    {
        if (followed.OrGone() is not { } o) return;
        var away = o.WorldPosition - Place;
        var goal = Place + away - Vector2.Clamp(away, -free, free);
        if (bounds is { } b)
        {
            // where less may be seen than the stage shows, that lies in the middle
            Vector2 half = new(HalfWidth, HalfHeight), middle = (b.Low + b.High) / 2, room = Vector2.Max(default, (b.High - b.Low) / 2 - half);
            goal = Vector2.Clamp(goal, middle - room, middle + room);
        }
        Place += (goal - Place) * share;
    }

    internal void Step()
    {
        if (joltLeft <= 0) { Jolt = default; return; }
        joltLeft -= Clock.StepSeconds;
        float s = jolt * MathF.Max(0, joltLeft / joltTime), t = joltLeft * 60;
        Jolt = new(s * MathF.Sin(t * 1.9f), s * MathF.Cos(t * 2.7f));
    }
}
