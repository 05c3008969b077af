using System.Globalization;

namespace Tessarine.Games.Template;

/// <summary>The controller of a scene: counts the visit, tells who wants to know, and begins the scene's music.</summary>
public abstract class BaseController : Component
{
    public static TemplateRules Rules => Session.Current.Scene.Find<BaseController>()?.rules ?? new();

    protected abstract TemplateRules rules { get; }
    public string sceneName => Scene.Name;
    public virtual Clip? music => null;
    /// <summary>How often this scene has been entered.</summary>
    public int numofEnterScene { get; private set; }

    protected override void OnCreated() => numofEnterScene = CUtils.IncreaseNumofEnterScene(sceneName);

    protected override void OnStart()
    {
        JobWorker.instance.onEnterScene?.Invoke(sceneName);
        Music.Play(music);
    }
}

/// <summary>Hooks that other code may fill.</summary>
public sealed class JobWorker
{
    public static JobWorker instance => Session.Current.GameState<JobWorker>();
    public Action<string>? onEnterScene;
    public Action? onLink2Store, onDailyGiftReceived, onShowBanner, onCloseBanner, onShowFixedBanner, onShowInterstitial;
}

/// <summary>The scene's music. It is heard when the hub's switch and the game's own say so, and ends on the way home.</summary>
public static class Music
{
    /// <summary>What the scene wants to be heard, also while the game's own switch is off.</summary>
    sealed class Wish { public Clip? Clip; }
    static Wish Wanted => Session.Current.GameState<Wish>();
    /// <summary>Its pause panel turns the template's own switches.</summary>
    static GameSound Player
    {
        get
        {
            var player = Session.Current.Scene.Find<GameSound>() ?? GameSound.Add(Session.Current.Scene, volume: BaseController.Rules.MusicVolume);
            player.KeepSwitches(bus => bus == Bus.Music ? IsEnabled : Sound.IsEnabled, (bus, on) => { if (bus == Bus.Music) SetEnabled(on); else Sound.SetEnabled(on); });
            return player;
        }
    }

    public static bool IsEnabled => CPlayerPrefs.GetBool("music_enabled", true);
    public static void SetEnabled(bool enabled, bool now = true)
    {
        CPlayerPrefs.SetBool("music_enabled", enabled);
        if (now && enabled) Play();
        if (now && !enabled) Stop();
    }
    /// <summary>The same clip runs on, also from scene to scene.</summary>
    public static void Play(Clip? clip) { if (clip != null) Wanted.Clip = clip; Play(); }
    public static void Play()
    {
        var player = Player;
        if (IsEnabled && Wanted.Clip is { } clip) player.Music = clip;
    }
    public static void Stop() => Player.Music = null;
}

/// <summary>Effects under the game's own switch; the hub's holds for every sound.</summary>
public static class Sound
{
    public static bool IsEnabled => CPlayerPrefs.GetBool("sound_enabled", true);
    public static void SetEnabled(bool enabled) => CPlayerPrefs.SetBool("sound_enabled", enabled);
    public static void Play(Clip? clip, float volume = 1) { if (IsEnabled) Session.Current.Play(clip, volume); }
    public static void PlayButton() => Play(Sounds.Tap);
}

/// <summary>Delayed calls in game time that end with whoever asked for them.</summary>
public static class Timer
{
    public static void Schedule(Component behaviour, float delay, Action task) => behaviour.Run(After(delay, task));

    static IEnumerator<Wait> After(float delay, Action task)
    {
        yield return delay > 0 ? Wait.Seconds(delay) : Wait.Step;
        task();
    }
}

/// <summary>Small helpers of all games of the template.</summary>
public static class CUtils
{
    public static int IncreaseNumofEnterScene(string scene)
    {
        string key = $"numof_enter_scene_{scene}";
        int visits = CPlayerPrefs.GetInt(key) + 1;
        CPlayerPrefs.SetInt(key, visits);
        return visits;
    }

    /// <summary>The template's own request, which shows nothing: breaks come by the gate of the services.</summary>
    public static void ShowInterstitialAd() => Session.Current.Log.Info("Show Interstitial");

    /// <summary>Asked once, ever, by the house.</summary>
    public static void RateGame() => RateUsPanel.inst?.ShowRateusPanel();

    public static bool IsGameInitialzied => CPlayerPrefs.GetBool("init_game");
    public static void SetInitGame(bool on) => CPlayerPrefs.SetBool("init_game", on);

    /// <summary>Empty parts are left out.</summary>
    public static List<T> BuildListFromString<T>(string text, char separator = '|') where T : IParsable<T> =>
        [.. text.Split(separator, StringSplitOptions.RemoveEmptyEntries).Select(p => T.TryParse(p, CultureInfo.InvariantCulture, out var value) ? (true, value) : (false, default(T)!)).Where(p => p.Item1).Select(p => p.Item2)];
    public static string BuildStringFromCollection<T>(IEnumerable<T> values, char separator = '|') =>
        string.Join(separator, values.Select(v => Convert.ToString(v, CultureInfo.InvariantCulture)));

    /// <summary>Seconds since 1970, by the local clock.</summary>
    public static double GetCurrentTime() => (Session.Current.Platform.Time.GetLocalNow().DateTime - new DateTime(1970, 1, 1)).TotalSeconds;
    public static double GetCurrentTimeInDays() => GetCurrentTime() / 86400;
    public static double GetCurrentTimeInMills() => GetCurrentTime() * 1000;
    public static void SetActionTime(string action) => CPlayerPrefs.SetDouble($"{action}_time", GetCurrentTime());
    public static double GetActionTime(string action) => CPlayerPrefs.GetDouble($"{action}_time");

    /// <summary>Between two places, moved sideways by a share of their distance's direction: the top of a curved flight. With y down.</summary>
    public static Vector2 GetMiddlePoint(Vector2 a, Vector2 b, float offset)
    {
        var d = b - a;
        float length = d.Length();
        var middle = (a + b) / 2;
        return length > .00001f ? middle + offset / length * new Vector2(d.Y, -d.X) : middle;
    }
}
