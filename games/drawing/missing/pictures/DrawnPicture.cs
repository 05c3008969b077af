namespace Tessarine.Games.Drawing.Missing;

/// <summary>Where a part of a picture lies, from back to front. The figure moves, the scenery stands still, the missing part also moves by itself.</summary>
public enum Layer { Scenery, Behind, Missing, Before, Foreground }

/// <summary>A moulded shape, a seam (a line without a body) or a face.</summary>
public sealed record Part(Layer Layer, PartKind Kind, Hue Hue, string Shape)
{
    /// <summary>Of a seam; half the width of a face.</summary>
    public float Size { get; init; }
    /// <summary>Of a face, with its mood before the part is drawn and after.</summary>
    public Vector2 Place { get; init; }
    public Feeling Before { get; init; }
    public Feeling After { get; init; }
    public Vector2 Looks { get; init; }
}

public enum PartKind { Shape, Seam, Face }

/// <summary>What the missing part does once it is there.</summary>
public enum Joke { Wag, Nod, Spin, Roll, Pulse, Stretch, Flicker, Hop, Tall, Long, Lift }

/// <summary>
/// One puzzle, 200 wide and 260 high round 0,0. The same parts give the pencil sketch, which lacks one, and the finished picture.
/// </summary>
/// <param name="Pivot">The joke turns round it, or grows from it.</param>
public sealed record DrawnPicture(string Name, Hue Ground, Joke Joke, Vector2 Pivot, string Voice, IReadOnlyList<Part> Parts)
{
    /// <summary>How people draw what is missing, one stroke each; the first one is the hint.</summary>
    public IReadOnlyList<string> Ways { get => field ?? []; init; } = [];
    public Backdrop Backdrop { get; init; }
    /// <summary>What flies out during the joke, from where, and to which side: -1 to 1.</summary>
    public Treat Treat { get; init; }
    public Vector2 TreatFrom { get; init; }
    public float TreatWay { get; init; }

    /// <summary>Stage units that a unit of the picture takes.</summary>
    public const float Scale = 4.9f;
    /// <summary>The sheet of the pad round the picture's middle, in stage units.</summary>
    public static readonly SKRect Sheet = new(-500, -774, 500, 676);
}
