namespace Tessarine.Games.Blocks.Fruits;

/// <summary>The inside of the jar in world units: two walls and a floor that meet in round corners. Open above.</summary>
public static class Jar
{
    /// <summary>Stage units a world unit takes.</summary>
    public const float Unit = 127;
    public const float HalfWidth = 3.7f, Corner = .9f, WallTop = 14;
    public static readonly float Floor = Height(1513);
    const int CornerPieces = 8;
    /// <summary>The glass stands so much further out, so that what falls along it doesn't touch it.</summary>
    const float Hair = .02f;
    const float Friction = .25f, Bounce = .12f;

    /// <summary>World height of a height on the stage.</summary>
    public static float Height(float stage) => (Camera.StageHeight / 2 - stage) / Unit;

    public static void Build(SceneObject world) => world.Add("jar", o => o.Add<WallCollider>(w => (w.Points, w.Friction, w.Bounce) = (Outline(), Friction, Bounce)));

    static Vector2[] Outline()
    {
        var left = Enumerable.Range(0, CornerPieces + 1).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * i / CornerPieces);
            return new Vector2(-HalfWidth - Hair + Corner - Corner * cos, Floor + Corner - Corner * sin);
        }).ToArray();
        return [new(-HalfWidth - Hair, WallTop), .. left, .. left.Reverse().Select(p => new Vector2(-p.X, p.Y)), new(HalfWidth + Hair, WallTop)];
    }

    /// <summary>The nearest place at which something of that radius lies wholly inside.</summary>
    public static Vector2 Inside(Vector2 place, float radius)
    {
        float side = MathF.Max(0, HalfWidth - radius);
        var p = new Vector2(Math.Clamp(place.X, -side, side), MathF.Max(place.Y, Floor + radius));
        // in a corner the round part is nearer than both walls
        if (radius >= Corner) return p;
        var middle = new Vector2(MathF.CopySign(HalfWidth - Corner, p.X), Floor + Corner);
        var away = p - middle;
        if (MathF.Abs(p.X) <= MathF.Abs(middle.X) || p.Y >= middle.Y || away.Length() <= Corner - radius) return p;
        return middle + Vector2.Normalize(away) * (Corner - radius);
    }
}
