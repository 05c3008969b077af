namespace Tessarine.Games.Sorting.Screws;

// The records of a level document: object keys are the field names, enumerations whole numbers.

/// <summary>A pile's kind by its capacity.</summary>
public enum PileType { Slot_4, Slot_5, Slot_6, Slot_7, Slot_8 }

/// <summary>Only the bomb (`Boom`) and the lock (`LockBird`) have a behaviour.</summary>
public enum ExtralPlayType { None, Boom, LockBird, EggLock, SleepBird, LockStand }

/// <summary>On a screw, on a pile, or on the board.</summary>
public enum ExtralPlayPosition { InBird, InStand, InGamePlay }

public sealed partial class LevelConfig
{
    public int id;
    /// <summary>The piles in the order of their places.</summary>
    public List<PileConfig> standConfig = [];
    /// <summary>The obstacles; each keeps its index here as its id.</summary>
    public List<ExtralPlayData> extralsConfig = [];
    /// <summary>A time limit no level uses.</summary>
    public int min, second;

    /// <summary>The same piles and obstacles; numbers, times, heights and offsets don't count.</summary>
    public bool Equals2(LevelConfig other)
    {
        // a document may lack the list
        if (standConfig.Count != other.standConfig.Count || extralsConfig?.Count is not { } extrals || extrals != other.extralsConfig?.Count) return false;
        return standConfig.Zip(other.standConfig).All(p => Same(p.First.idBirds, p.Second.idBirds))
            && extralsConfig.Zip(other.extralsConfig).All(p => p.First.type == p.Second.type
                && p.First.positionData.indexScew == p.Second.positionData.indexScew
                && p.First.positionData.indexPile == p.Second.positionData.indexPile
                && Same(p.First.extralValues, p.Second.extralValues));
    }

    static bool Same<T>(IEnumerable<T>? a, IEnumerable<T>? b) => a == null || b == null ? a == b : a.SequenceEqual(b);
}

public sealed partial class PileConfig
{
    /// <summary>Colours from the bottom of the pile to its top.</summary>
    public List<int> idBirds = [];
    public PileData standData = new();
    public int side;
}

public sealed partial class PileData
{
    public PileType type;
    /// <summary>What the designer meant; the pile's kind decides.</summary>
    public int numSlot;
}

/// <summary>Partial, so that the scene can add its links to the screw or pile that carries the obstacle.</summary>
public sealed partial class ExtralPlayData
{
    public ExtralPlayType type;
    public ExtralPositionData positionData = new();
    /// <summary>Bomb: its moves. Lock: the key's colour, then, if given, the key screw's place from the top and its pile.</summary>
    public float[]? extralValues;
}

public sealed partial class ExtralPositionData
{
    public ExtralPlayPosition posType;
    public int indexPile;
    /// <summary>From the top of the pile, 0 being the top screw.</summary>
    public int indexScew;
    public LocalPosition localPosition;
}

public struct LocalPosition
{
    public float x, y, z;
}
