using System.Globalization;
using System.Text.Json;

namespace Tessarine.Services;

/// <summary>The remote values with what holds until, and unless, they are delivered.</summary>
public sealed class RemoteValues
{
    delegate bool Reader(RemoteValues to, string text);

    /// <summary>In the order in which they are read.</summary>
    static readonly (string Key, Reader Read)[] Readers =
    [
        ("timer", (v, text) => Whole(text, ref v.AdGap)),
        ("adtimer", (v, text) => Whole(text, ref v.IngameTimer, ShortestIngameTimer)),
        ("targetLvl", (v, text) => Whole(text, ref v.Target)),
        ("selectionSorting", (v, text) => Whole(text, ref v.ModeSelection)),
        ("winScreenBtns", (v, text) => Flag(text, ref v.WinButtons)),
        ("interstitial_ad", (v, text) => Flag(text, ref v.NoLevelEndAds)),
        ("custom_rev", (v, text) => Number(text, ref v.RevenueStep)),
        ("Revenue_OnImpression", (v, text) => Whole(text, ref v.ImpressionStep)),
        ("djson2", (v, text) => v.TakeArrangement(text)),
        ("thief_adLevel", (v, text) => Whole(text, ref v.Thief)),
        ("oneline_adLevel", (v, text) => Whole(text, ref v.OneLine)),
        ("ridizorerav_adLevel", (v, text) => Whole(text, ref v.Spear)),
        ("ab_test_group_name", (v, text) => (v.Group = text) != ""),
        ("ab_test_group_value", (v, text) => Whole(text, ref v.GroupValue)),
    ];
    public static IEnumerable<string> Keys => Readers.Select(r => r.Key);

    /// <summary>Seconds. The countdown before an advertisement takes two of them.</summary>
    const long ShortestIngameTimer = 3;

    public long AdGap, IngameTimer = 60, Target = 2, Thief = 2, OneLine = 2, Spear = 2, ModeSelection = 1, GroupValue;
    /// <summary>Next and Home on the win panels, from the first win on.</summary>
    public bool WinButtons = true;
    public bool NoLevelEndAds;
    public double RevenueStep = .15;
    public int ImpressionStep = 20;
    public string Arrangement = "", Group = "default";
    public LevelDataList? Levels;

    /// <summary>Takes over what was delivered and can be read; each value stands for itself.</summary>
    /// <returns>The keys that were taken.</returns>
    public IReadOnlySet<string> Take(IReadOnlyDictionary<string, string> delivered, Log log)
    {
        var taken = new HashSet<string>();
        foreach (var (key, read) in Readers)
        {
            if (!delivered.TryGetValue(key, out var text) || text == "") continue;
            if (read(this, text)) taken.Add(key);
            else log.Warn($"The remote value {key} can't be used: {text}");
        }
        return taken;
    }

    internal bool TakeArrangement(string text)
    {
        if (LevelDataList.Read(text) is not { } levels) return false;
        (Arrangement, Levels) = (text, levels);
        return true;
    }

    static bool Whole<T>(string text, ref T value, T? least = null) where T : struct, System.Numerics.IBinaryInteger<T>
    {
        if (!T.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out T read) || read < least) return false;
        value = read;
        return true;
    }

    static bool Number(string text, ref double value)
    {
        if (!double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double read) || !double.IsFinite(read)) return false;
        value = read;
        return true;
    }

    static bool Flag(string text, ref bool value)
    {
        if (text is "1" or "0") { value = text == "1"; return true; }
        if (!bool.TryParse(text, out bool read)) return false;
        value = read;
        return true;
    }
}

/// <summary>Which game stands where on the hub's shelves.</summary>
public sealed record LevelDataList(IReadOnlyList<LevelData> levels)
{
    /// <summary>Nothing when the text isn't such a document.</summary>
    public static LevelDataList? Read(string text)
    {
        try { return JsonSerializer.Deserialize<LevelDataList>(text) is { levels: { } l } list && !l.Contains(null!) ? list : null; }
        catch (JsonException) { return null; }
    }
}

/// <param name="takedataFromJ">For each place on the shelf, the number (from 0) of the game that stands there.</param>
public sealed record LevelData(string? gameCategory, IReadOnlyList<int>? takedataFromJ);
