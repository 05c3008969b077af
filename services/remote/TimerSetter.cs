namespace Tessarine.Services;

/// <summary>One game's advertising rules.</summary>
public sealed class Timergroup
{
    public string Lvl_name = "";
    /// <summary>Seconds between two interstitials.</summary>
    public float timer;
    /// <summary>Ended levels until the first one.</summary>
    public int lvl_CountForTimer;
    /// <summary>The variant that the row follows.</summary>
    public int variant;
}

/// <summary>The advertising rules of all games: as their records say, until a variant changes them for this run.</summary>
public sealed class TimerSetter
{
    const float UsualGap = 10;

    public static TimerSetter instance => Session.Current.State<TimerSetter>();

    public Timergroup[] _timerGroup =
        [.. GameTable.Of(Session.Current).Games.Select(g => new Timergroup { Lvl_name = g.Key, timer = g.Gap, lvl_CountForTimer = g.LevelsForGap })];

    Timergroup? Row(string name) => Array.Find(_timerGroup, r => r.Lvl_name == name);

    public float AdTimer(string name) => Row(name)?.timer ?? UsualGap;
    public int GetTheCountOfLevel(string name) => Row(name)?.lvl_CountForTimer ?? 0;

    public void SetTheTimer(string name) { if (Row(name) is { } row) AdCaller._inst._timeTake = row.timer; }

    /// <summary>A later variant for the same game wins; one for an unknown game changes nothing.</summary>
    public void SetTheTimer2(IEnumerable<MeticaConfigureData> variants)
    {
        foreach (var (name, rules) in variants.Select(v => v.testname!))
            if (Row(name) is { } row) (row.timer, row.lvl_CountForTimer, row.variant) = (rules.AdTimer, rules.AtWhichLevel, rules.variant);
    }
}
