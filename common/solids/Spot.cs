using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>
/// Where a solid lies and how it is turned. Begin with <see cref="Table"/>, then <see cref="Move"/> and <see cref="Turn"/> in the
/// solid's own directions: x to the right, y up, z towards the player. There is no perspective, so equal things look equal
/// everywhere on the stage and can share one picture.
/// </summary>
public readonly record struct Spot(Matrix4x4 M)
{
    const float Degree = MathF.PI / 180;

    /// <summary>A table seen from above by <paramref name="tilt"/> degrees (0 is level, 90 straight down); its origin lies on x, y of the stage.</summary>
    public static Spot Table(float x, float y, float tilt, float scale = 1) =>
        new(Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationX(tilt * Degree) * Matrix4x4.CreateTranslation(x, -y, 0));

    public Spot Move(float x, float y, float z) => new(Matrix4x4.CreateTranslation(x, y, z) * M);
    /// <summary>Degrees: yaw about the upright axis, pitch nods towards the player, roll tips to the left.</summary>
    public Spot Turn(float yaw, float pitch = 0, float roll = 0) => new(Matrix4x4.CreateFromYawPitchRoll(yaw * Degree, pitch * Degree, roll * Degree) * M);
    /// <summary>For turns that follow one another freely, as of something that tumbles.</summary>
    public Spot Turn(Quaternion turn) => new(Matrix4x4.CreateFromQuaternion(turn) * M);

    public SKPoint Point(Vector3 p)
    {
        var seen = Vector3.Transform(p, M);
        return new(seen.X, -seen.Y);
    }
    /// <summary>A direction as the player sees it: z above 0 faces the player.</summary>
    public Vector3 Way(Vector3 n) => Vector3.Normalize(Vector3.TransformNormal(n, M));
    /// <summary>Draw the solids with the smaller value first.</summary>
    public float Depth => M.M43;

    /// <summary>
    /// Lays a flat drawing onto a plane in space. The result is an ordinary shape on the stage: fill it, or press it in with
    /// <c>Well</c>, and its light still comes from above.
    /// </summary>
    public SKPath Lay(SKPath drawn, Vector3 middle, Vector3 right, Vector3 down)
    {
        SKPoint o = Point(middle), u = Point(middle + right) - o, v = Point(middle + down) - o;
        return With(drawn, new(u.X, v.X, o.X, u.Y, v.Y, o.Y, 0, 0, 1));
    }
}
