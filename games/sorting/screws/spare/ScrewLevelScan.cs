using System.Globalization;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>One row of the designers' sheet: a level number for each obstacle kind.</summary>
public sealed class ScanLevel
{
    public int boomLevel, CageLevel, Sleep, Egg, LockStandLevel;

    /// <summary>Reads the columns in order; from the first one that is missing or no whole number on, the rest stay 0.</summary>
    public static ScanLevel Read(IReadOnlyDictionary<string, string> row)
    {
        var scan = new ScanLevel();
        _ = Cell("Boom", out scan.boomLevel) && Cell("CageLevel", out scan.CageLevel) && Cell("Sleep Level", out scan.Sleep)
            && Cell("Egg Level", out scan.Egg) && Cell("LockStandLevel", out scan.LockStandLevel);
        return scan;

        bool Cell(string column, out int value)
        {
            value = 0;
            return row.TryGetValue(column, out string? text) && int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
        }
    }
}

/// <summary>The same sheet by columns.</summary>
public sealed class LevelType
{
    public List<int> boomLevel = [], cageLevel = [], sleepLevel = [], eggLevel = [], lockStandLevel = [];

    public void Add(ScanLevel row)
    {
        boomLevel.Add(row.boomLevel);
        cageLevel.Add(row.CageLevel);
        sleepLevel.Add(row.Sleep);
        eggLevel.Add(row.Egg);
        lockStandLevel.Add(row.LockStandLevel);
    }
}
