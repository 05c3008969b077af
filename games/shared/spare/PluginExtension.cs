using System.Numerics;

namespace Tessarine.Games.Template;

public static class PluginExtension
{
    /// <summary>Turns its right side towards a place in the world.</summary>
    public static void LookAt2D(this SceneObject o, Vector2 place)
    {
        var way = place - o.WorldPosition;
        o.WorldTurn = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
    }
}
