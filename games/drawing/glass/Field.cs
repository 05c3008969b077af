namespace Tessarine.Games.Drawing.Glass;

/// <summary>The place where a level is played, in world units, and the layers that its bodies lie on.</summary>
public static class Field
{
    /// <summary>A world unit on the stage.</summary>
    public const float Unit = 108;
    /// <summary>Half the width between the walls.</summary>
    public const float Wall = 4.46f;
    public const float Table = -5.55f, Ceiling = 5.6f;
    /// <summary>Brisk: water crosses the field within a second.</summary>
    public const float Gravity = -14;

    /// <summary>What stops the pencil.</summary>
    public const int Obstacle = 1;
    /// <summary>Drops that still fall as one stream pass through each other.</summary>
    public const int Stream = 5, LavaStream = 8;
    public const int Water = 6, Gas = 7;

    /// <summary>The same field on the stage.</summary>
    public static readonly SKRect Frame = new(40, 336, 1040, 1690), Sheet = SKRect.Inflate(Frame, -18, -18);
}
