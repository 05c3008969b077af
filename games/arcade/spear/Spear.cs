namespace Tessarine.Games.Arcade.Spear;

/// <summary>One spear by its rules: it rests on a wall and can be turned, or it flies. Places are stage units with y down.</summary>
public sealed class Spear
{
    /// <summary>Stage units a second, and lengths from end to end: aimed, and at rest or in flight.</summary>
    public const float moveSpeed = 1800, Aimed = 382, Whole = 512;

    public bool isMoving { get; internal set; }
    /// <summary>It rests, and waits for the player.</summary>
    public bool allowInput => !isMoving;
    /// <summary>Its end at the wall, and that wall's rounded normal; in flight, the last wall that doesn't slant.</summary>
    public Vector2 refPoint { get; internal set; }
    public Vector2 normalVector { get; internal set; }
    /// <summary>Degrees from the normal, with the clock: as it came to rest, and as it is turned now.</summary>
    public float Rest { get; internal set; }
    public float Lean { get; internal set; }

    public Vector2 moveDirection { get; internal set; }
    /// <summary>Its head in flight.</summary>
    public Vector2 Tip { get; internal set; }
    /// <summary>The corners of this flight, the place of the throw first: the shaft follows the head round them.</summary>
    public List<Vector2> Way { get; private set; } = [];
    public int Bounces { get; internal set; }
    /// <summary>A socket or a multiplying gate that draws it, and the wall or gate that this belongs to.</summary>
    internal (Vector2 At, Vector2 Normal, int Wall, int Gate)? Drawn;

    public bool isFireActive { get; internal set; }
    public bool isElectric { get; internal set; }

    public Vector2 Pointing => isMoving ? moveDirection : normalVector.Turned(Lean);

    internal Spear Copy()
    {
        var twin = (Spear)MemberwiseClone();
        twin.Way = [.. Way];
        return twin;
    }
}
