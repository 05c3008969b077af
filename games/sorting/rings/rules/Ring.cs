namespace Tessarine.Games.Sorting.Rings;

/// <summary>What a ring is. The names are also the keys under which boosters are counted.</summary>
public enum RingType { BIG_RING, NORMAL_RING, SMALL_RING, MULTI_COLOR, BOMB_RING, COLOR_5X, COLOR_10X }

/// <summary>One ring, on the holder or on a dot.</summary>
public sealed class Ring(RingType type, int color, RingType? size)
{
    public const int NoColor = -1;

    public RingType ringType { get; } = type;
    /// <summary>Place in the list of colours; bomb and many-coloured ring have none of their own.</summary>
    public int colorIndex { get; } = color;
    /// <summary>The place it takes in a dot: big, normal or small. A bomb takes none, nor does a 5X or 10X ring.</summary>
    public RingType? Size { get; } = size;

    public bool IsBomb => ringType == RingType.BOMB_RING;
    public bool HasEveryColor => ringType == RingType.MULTI_COLOR;
    /// <summary>A many-coloured ring shows every colour, and it alone shows none.</summary>
    public bool Shows(int color) => HasEveryColor || colorIndex == color && color != NoColor;

    public static Ring Plain(RingType size, int color) => new(size, color, size);
    public static Ring Bomb() => new(RingType.BOMB_RING, NoColor, null);
    /// <summary>A 5X or 10X ring: it fills one of a dot's three places beside any size, and matches by its colour.</summary>
    public static Ring Sizeless(RingType type, int color) => new(type, color, null);
    public static Ring ManyColored(RingType size) => new(RingType.MULTI_COLOR, NoColor, size);
}
