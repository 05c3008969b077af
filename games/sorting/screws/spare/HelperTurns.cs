using System.Numerics;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Directions and turns. Places have three parts, of which the third is only carried along.</summary>
public static partial class Helper
{
    const float NearZero = .00001f, NearTarget = 8, AlreadyThere = .999999f;

    static Vector3 Unit(Vector3 v) => v.Length() <= NearZero ? default : Vector3.Normalize(v);

    public static Vector3 GetPointDistanceFromObject_new(float distance, Vector3 direction, Vector3 fromPoint) => fromPoint + Unit(direction) * distance;

    /// <summary>The direction's own length counts for the first unit.</summary>
    public static Vector3 GetPointDistanceFromObject(float distance, Vector3 direction, Vector3 fromPoint) =>
        fromPoint + direction + Unit(direction) * (distance - 1);

    /// <summary>Turned with the clock, whatever the angle's sign. What lies behind needs the other one, save straight behind.</summary>
    public static Vector3 GetDirectionFromAngle(Vector3 vectorP, float angle, Vector3 positionStart)
    {
        var aside = new Vector3(vectorP.Y, -vectorP.X, 0);
        if (angle == 0) return vectorP;
        if (angle == 360) return Unit(-aside);
        angle = Reduced(angle);
        // the tangent knows no right angles, and no way back
        switch (angle)
        {
            case 90: return Unit(aside);
            case 180: return -vectorP;
            case 270: return Unit(-aside);
        }
        var ahead = GetPointDistanceFromObject(1, vectorP, positionStart);
        var reached = GetPointDistanceFromObject(MathF.Tan(angle * MathF.PI / 180), aside, ahead);
        return vectorP.Length() <= NearZero ? default : Unit(reached - positionStart);
    }

    /// <summary>The same, also for what lies behind.</summary>
    public static Vector3 GetDirectionFromAngle_2(Vector3 vectorP, float angle, Vector3 positionStart) =>
        GetDirectionFromAngle(Reduced(angle) is > 90 and < 270 and not 180 ? -vectorP : vectorP, angle, positionStart);

    static float Reduced(float angle) => MathF.Abs(angle > 360 ? angle - 360 : angle);

    /// <summary>True when the way with growing angles about the upright axis is the shorter one.</summary>
    public static bool GetRotateDirection(Quaternion from, Quaternion to)
    {
        float a = Upright(from), b = Upright(to);
        float growing = a <= b ? b - a : 360 - a + b, shrinking = a <= b ? a + 360 - b : a - b;
        return growing <= shrinking;
    }

    static float Upright(Quaternion q)
    {
        var ahead = Vector3.Transform(Vector3.UnitZ, q);
        float degrees = MathF.Atan2(ahead.X, ahead.Z) * 180 / MathF.PI;
        return degrees < 0 ? degrees + 360 : degrees;
    }

    /// <summary>Eases an object round, once a step.</summary>
    public static void LookAtToDirection(Vector3 direction, SceneObject o, float speed) => LookAtToDirectionAngleDetal(direction, o, 0, speed);

    public static void LookAtToDirectionAngleDetal(Vector3 direction, SceneObject o, float AngleDetal, float speed)
    {
        float target = MathF.Atan2(direction.Y, direction.X) * 180 / MathF.PI + 90 + AngleDetal;
        o.Turn += MathF.IEEERemainder(target - o.Turn, 360) * MathF.Min(1, o.Scene.Session.Time.Delta * speed);
    }

    public static void LookAtToPosition(Vector3 position, SceneObject o, float speed) => LookAtToPositionAngleDetal(position, o, 0, speed);
    public static void LookAtToPositionAngleDetal(Vector3 position, SceneObject o, float AngleDetal, float speed) =>
        LookAtToDirectionAngleDetal(position - new Vector3(o.WorldPosition, 0), o, AngleDetal, speed);

    /// <summary>Turns an object towards an angle until it is near, then tells.</summary>
    public static IEnumerator<Wait> DOLocalRotateQuaternion(Quaternion target, float speedRotate, SceneObject o, Action actionComplete)
    {
        while (true)
        {
            yield return Wait.Unscaled(Clock.StepSeconds);
            var now = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, o.Turn * MathF.PI / 180);
            float dot = MathF.Min(1, MathF.Abs(Quaternion.Dot(now, target)));
            if (dot > AlreadyThere || 2 * MathF.Acos(dot) * 180 / MathF.PI <= NearTarget) break;
            var next = Quaternion.Slerp(now, target, MathF.Min(1, Clock.StepSeconds * speedRotate));
            // an object turns about one axis only
            o.Turn = 2 * MathF.Atan2(next.Z, next.W) * 180 / MathF.PI;
        }
        actionComplete();
    }
}
