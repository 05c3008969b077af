namespace Tessarine.Games.Arcade.PingPong;

/// <summary>Places on and round the table, in world units from its middle, with y up.</summary>
public static class PingPongTable
{
    public const float HalfWidth = 2.8f, HalfLength = 4.7f;
    /// <summary>All round the table: a ball that comes so far is lost.</summary>
    const float LostX = 3.8f, LostY = 6.1f;
    /// <summary>A bat may go round its end of the table, up to the net.</summary>
    const float BatX = 3.1f, BatNear = 1.25f, BatFar = 5.3f;

    public static bool Holds(Vector2 p) => MathF.Abs(p.X) <= HalfWidth && MathF.Abs(p.Y) <= HalfLength;
    public static bool IsLost(Vector2 p) => MathF.Abs(p.X) > LostX || MathF.Abs(p.Y) > LostY;

    /// <summary>The place nearest to the finger that a bat of that side can reach.</summary>
    public static Vector2 Reach(Player side, Vector2 finger)
    {
        int end = side == Player.Player1 ? -1 : 1;
        return new(Math.Clamp(finger.X, -BatX, BatX), end * Math.Clamp(finger.Y * end, BatNear, BatFar));
    }

    public static bool IsAtNet(Vector2 bat) => MathF.Abs(bat.Y) < BatNear + .02f;
}
