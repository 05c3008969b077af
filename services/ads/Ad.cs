namespace Tessarine.Services;

public enum AdFormat { Banner, Mrec, Interstitial, Rewarded, AppOpen }
public enum AdPosition { Top, Bottom, Center }
public enum AdMoment { Requested, Loaded, LoadFailed, Opened, Closed, ShowFailed, Earned, Paid }

/// <summary>What a network says of one advertisement. Revenue in whole units of the currency.</summary>
public sealed record AdInfo(string AdUnit, string Format, string Network = "", double Revenue = 0, string Currency = "USD", string Error = "");

/// <summary>An advertising network, as its adapter sees it. The program ships with <see cref="SilentNetwork"/> in every place.</summary>
public interface IAdNetwork
{
    /// <summary>Calls back, on any thread, when it is ready for the rest.</summary>
    void Start(Action started);
    Ad Make(AdFormat format, string unit);
}

/// <summary>
/// One advertisement of a network, loaded and shown any number of times. The network may report from any thread;
/// listeners always hear it on the main thread.
/// </summary>
public abstract class Ad(AdFormat format, string unit)
{
    readonly ThreadDispatcher main = ThreadDispatcher.Instance;
    bool destroyed;

    public AdFormat Format => format;
    public string Unit => unit;
    public AdPosition Position { get; set; } = AdPosition.Bottom;
    public event Action<AdMoment, AdInfo>? Happened;

    public abstract bool IsReady { get; }
    public abstract void Load();
    public abstract void Show(string placement = "");
    public virtual void Hide() { }

    /// <summary>Gone from the screen; what it still reports is not heard.</summary>
    public void Destroy() { destroyed = true; Hide(); }

    protected void Report(AdMoment what, AdInfo? info = null) =>
        main.Enqueue(() => { if (!destroyed) Happened?.Invoke(what, info ?? new(unit, format.ToString())); });
}
