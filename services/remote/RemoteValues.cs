using System.Globalization;
using System.Text.Json;

namespace Tessarine.Services;

/// <summary>The remote values with what holds until, and unless, they are delivered.</summary>
public sealed class RemoteValues
{
    /// <summary>In the order in which they are read.</summary>
    public static readonly IReadOnlyList<string> Keys =
    [
        "timer", "adtimer", "targetLvl", "selectionSorting", "winScreenBtns", "interstitial_ad", "custom_rev", "Revenue_OnImpression",
        "djson2", "thief_adLevel", "oneline_adLevel", "ridizorerav_adLevel", "ab_test_group_name", "ab_test_group_value",
    ];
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
        foreach (string key in Keys)
        {
            if (!delivered.TryGetValue(key, out var text) || text == "") continue;
            if (Take(key, text)) taken.Add(key);
            else log.Warn($"The remote value {key} can't be used: {text}");
        }
        return taken;
    }

    bool Take(string key, string text) => key switch
    {
        "timer" => Whole(text, ref AdGap),
        "adtimer" => Whole(text, ref IngameTimer, ShortestIngameTimer),
        "targetLvl" => Whole(text, ref Target),
        "selectionSorting" => Whole(text, ref ModeSelection),
        "winScreenBtns" => Flag(text, ref WinButtons),
        "interstitial_ad" => Flag(text, ref NoLevelEndAds),
        "custom_rev" => Number(text, ref RevenueStep),
        "Revenue_OnImpression" => Whole(text, ref ImpressionStep),
        "djson2" => TakeArrangement(text),
        "thief_adLevel" => Whole(text, ref Thief),
        "oneline_adLevel" => Whole(text, ref OneLine),
        "ridizorerav_adLevel" => Whole(text, ref Spear),
        "ab_test_group_name" => (Group = text) != "",
        "ab_test_group_value" => Whole(text, ref GroupValue),
        _ => false,
    };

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
