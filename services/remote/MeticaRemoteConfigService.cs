/*
 * Fetches the variants when the component starts, reads the JSON answer into
 * meticaConfigObjectList and hands that list to TimerSetter, whose rows then carry the delivered
 * gap and level count. Each variant read is also reported a moment later through
 * AppmetricaEventsManager. When the fetch fails, the rules that the TimerSetter rows hold are
 * reported instead. The waiting happens in coroutines, so nothing here blocks a step.
 */
using System.Globalization;
using System.Text.Json;

namespace Tessarine.Services;

/// <summary>One game's variant as it is delivered.</summary>
public sealed record MeticaConfigureData(VariantPayloadLevelsName? testname = null);
public sealed record VariantPayloadLevelsName(string variantname, AtWhichLevelAndAdTimer atWhichLevelAndAdTimers);
/// <param name="AdTimer">Seconds between two interstitials.</param>
/// <param name="AtWhichLevel">Ended levels until the first one.</param>
public sealed record AtWhichLevelAndAdTimer(int variant = 0, int AtWhichLevel = 0, int AdTimer = 0);

/// <summary>Asks once a run which advertising rules six of the games follow, and reports the answer.</summary>
public sealed class MeticaRemoteConfigService : Component
{
    const float ReportDelay = 1, FetchedDelay = 2, ErrorDelay = 5, LastDelay = 12;
    /// <summary>
    /// A testname that lacks variantname or its rules, or has null there, throws a JsonException
    /// instead of giving a half-filled record. Parameters with a default may be missing: without
    /// AdTimer the gap reads as 0.
    /// </summary>
    static readonly JsonSerializerOptions Complete = new() { RespectRequiredConstructorParameters = true, RespectNullableAnnotations = true };

    public static readonly IReadOnlyList<string> _keysToFetch = ["Garrowby", "MergeByLine", "ReraZirUrura", "RidizOrerav", "OneLineDraw", "Veskarn"];

    public static MeticaRemoteConfigService Instance => ReportServices.The<MeticaRemoteConfigService>();

    public readonly List<MeticaConfigureData> meticaConfigObjectList = [];
    public string rawJson = "";
    /// <summary>Where <see cref="CheckIslvlPresent"/> found its game.</summary>
    public int index;
    public bool CanFireOnce;

    protected override void OnStart()
    {
        // A second copy removes its own object before it fetches, so the variants are not read and
        // reported twice.
        if (Instance != this) Object.Destroy();
        else Run(Fetch());
    }

    /// <summary>True when the game follows a variant.</summary>
    public bool CheckIslvlPresent(string name)
    {
        // The ! relies on TakeDataOfGames, which adds only entries that have a testname. When no
        // entry matches, index keeps its former value, so check the result before using it.
        int found = meticaConfigObjectList.FindIndex(v => v.testname!.variantname == name);
        if (found >= 0) index = found;
        return found >= 0;
    }

    IEnumerator<Wait> Fetch()
    {
        var answer = RemoteEnds.Here.Variants.Fetch(_keysToFetch);
        // The task may finish on another thread; polling it keeps the reading and reporting below
        // inside this coroutine.
        yield return Wait.Until(() => answer.IsCompleted);
        if (answer.IsCompletedSuccessfully)
        {
            rawJson = answer.Result;
            Log.Info($"RAW JSON: \n{rawJson}");
            TakeDataOfGames(rawJson);
            Run(FireEvent(FetchedDelay, "Fetched"));
        }
        else
        {
            // A canceled task carries no exception, hence the fallback text.
            Log.Error($"No variants: {answer.Exception?.InnerException?.Message ?? "canceled"}");
            Run(FireEvent(ErrorDelay, "FetchError"));
        }
        Run(FireEvent(LastDelay, "FetchDelay"));
    }

    IEnumerator<Wait> FireEvent(float delay, string what)
    {
        if (CanFireOnce) yield break;
        yield return Wait.Unscaled(delay);
        CanFireOnce = true;
        Log.Info($"Metica Event Fired: {what}");
        // Only a failed fetch leads here, ErrorDelay seconds after the failure.
        if (what == "FetchError") SetTheDefault();
    }

    /// <summary>What was read before an unreadable member stays known, but then no game's rules change.</summary>
    public void TakeDataOfGames(string json)
    {
        if (string.IsNullOrEmpty(json)) { Log.Error("JSON string is empty!"); return; }
        try
        {
            using var document = JsonDocument.Parse(json);
            // A root that is no object, such as [], throws the InvalidOperationException caught
            // below.
            foreach (var member in document.RootElement.EnumerateObject())
            {
                // The member's own name is ignored; the game is taken from variantname. A null
                // member, or one like {} without testname, is skipped.
                if (member.Value.Deserialize<MeticaConfigureData>(Complete) is not { testname: { } test } variant) continue;
                meticaConfigObjectList.Add(variant);
                Log.Info($"Deserialized the string{nameof(MeticaConfigureData)}");
                Run(Report(test));
            }
            Log.Info($"Total Configs in List: {meticaConfigObjectList.Count}");
            // Stands after the loop so that an exception in any member skips it.
            TimerSetter.instance.SetTheTimer2(meticaConfigObjectList);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException) { Log.Error($"The variants can't be read: {e.Message}"); }
    }

    IEnumerator<Wait> Report(VariantPayloadLevelsName test)
    {
        yield return Wait.Unscaled(ReportDelay);
        var rules = test.atWhichLevelAndAdTimers;
        Report(test.variantname, rules.variant, rules.AdTimer, rules.AtWhichLevel);
    }

    /// <summary>Without an answer the games follow their own rules: those are reported.</summary>
    public void SetTheDefault()
    {
        // A key without a row is left out, and variant is 0 in a row that no variant has changed.
        foreach (string key in _keysToFetch)
            foreach (var row in TimerSetter.instance._timerGroup.Where(r => r.Lvl_name == key))
                Report(key, row.variant, row.timer, row.lvl_CountForTimer);
    }

    void Report(string game, int variant, float gap, int level)
    {
        // The invariant culture keeps the reported text alike on every device: 2.5 never becomes
        // "2,5".
        string seconds = gap.ToString(CultureInfo.InvariantCulture);
        Log.Info($"{game}{variant}AdTimer : {seconds}");
        AppmetricaEventsManager.ComaparisonTestAB(game, $"{variant}", $"AdTimer : {seconds}");
        AppmetricaEventsManager.ComaparisonTestAB(game, $"{variant}", $"LevelNo : {level}");
    }
}
