namespace Tessarine.Games.Sorting.Screws;

/// <summary>For the designers: which levels have which obstacles, read from their sheet.</summary>
public sealed class GetTypeLevel : Component
{
    public string docID = "";
    /// <summary>Where the sheet lies; empty where there is none.</summary>
    public string host = "";
    public int sheetID;
    public List<ScanLevel> lsScanLevels = [];
    public LevelType lsLevelType = new();

    /// <summary>The lists are filled once the sheet is there.</summary>
    public void LoadData(string dataID) => Run(Load(dataID));

    IEnumerator<Wait> Load(string dataID)
    {
        lsScanLevels = [];
        var reading = CSVOnlineReader.ReadGSheet(host, dataID, sheetID);
        yield return Wait.Until(() => reading.IsCompleted);
        lsScanLevels.AddRange(reading.Result.Select(ScanLevel.Read));
        foreach (var level in lsScanLevels) lsLevelType.Add(level);
    }
}
