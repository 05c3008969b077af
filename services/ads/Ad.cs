namespace Tessarine.Services;

public enum AdFormat { Banner, Mrec, Interstitial, Rewarded, AppOpen }
public enum AdPosition { Top, Bottom, Center }
public enum AdMoment { Requested, Loaded, LoadFailed, Opened, Closed, ShowFailed, Earned, Paid }

/// <summary>What a network says of one advertisement. Revenue in whole units of the currency.</summary>
public sealed record AdInfo(string AdUnit, string Format, string Network = "", double Revenue = 0, string Currency = "USD", string Error = "");

/// <summary>
/// One advertisement of a network, loaded and shown any number of times. The network may report from any thread;
/// listeners always hear it on the main thread. Whatever it throws counts as a failure that it has reported.
/// </summary>
public abstract class Ad(AdFormat format, string unit)
{
    readonly ThreadDispatcher main = ThreadDispatcher.Instance;
    readonly Log log = Session.Current.Log;
    bool destroyed;

    /// <summary>Seconds in which a network that was told to show something says that it does. One that stays silent keeps nobody waiting.</summary>
    const float Silence = 5;
    sealed class Cover { public Ad? Ad; public bool Opened; public double Since; }
    /// <summary>One for the whole screen has been shown and isn't closed yet.</summary>
    public static bool CoversTheGame => Session.Current.State<Cover>() is { Ad: not null } c && (c.Opened || Session.Current.Time.Unscaled - c.Since < Silence);
    readonly Cover cover = Session.Current.State<Cover>();

    public AdFormat Format => format;
    public AdPosition Position { get; set; } = AdPosition.Bottom;
    public event Action<AdMoment, AdInfo>? Happened;

    public bool IsReady { get { bool ready = false; Try(() => ready = IsLoaded); return ready; } }
    public void Load() => Try(OnLoad, AdMoment.LoadFailed);
    public void Show(string placement = "")
    {
        if (format is not (AdFormat.Banner or AdFormat.Mrec) && IsReady) (cover.Ad, cover.Opened, cover.Since) = (this, false, Session.Current.Time.Unscaled);
        Try(() => OnShow(placement), AdMoment.ShowFailed);
    }
    public void Hide() => Try(OnHide);
    public void MoveTo(AdPosition where) { Position = where; Try(OnMoved); }

    /// <summary>Gone from the screen; what it still reports is not heard.</summary>
    public void Destroy() { destroyed = true; Uncover(); Hide(); }
    void Uncover() { if (cover.Ad == this) cover.Ad = null; }

    protected abstract bool IsLoaded { get; }
    protected abstract void OnLoad();
    protected abstract void OnShow(string placement);
    protected virtual void OnHide() { }
    /// <summary><see cref="Position"/> has changed while it may be on the screen.</summary>
    protected virtual void OnMoved() { }

    protected void Report(AdMoment what, AdInfo? info = null) =>
        main.Enqueue(() =>
        {
            if (what == AdMoment.Opened && cover.Ad == this) cover.Opened = true;
            if (what is AdMoment.Closed or AdMoment.ShowFailed) Uncover();
            if (!destroyed) Happened?.Invoke(what, info ?? new(unit, format.ToString()));
        });

    void Try(Action call, AdMoment? failure = null)
    {
        try { call(); }
        catch (Exception e)
        {
            log.Warn($"An ad network failed: {e.Message}");
            if (failure is { } what) Report(what, new(unit, format.ToString(), Error: e.Message));
        }
    }
}
