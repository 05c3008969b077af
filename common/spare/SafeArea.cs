using SkiaSharp;

namespace Tessarine.Common;

/// <summary>Tells when the usable part of the window has changed between its making and its start.</summary>
public class SafeAreaDetection : Component
{
    public delegate void SafeAreaChanged(SKRect safeArea);
    sealed class Listeners { public SafeAreaChanged? All; }

    public static event SafeAreaChanged OnSafeAreaChanged
    {
        add => Session.Current.State<Listeners>().All += value;
        remove => Session.Current.State<Listeners>().All -= value;
    }

    public SKRect _safeArea;

    /// <summary>Nothing covers a part of a desktop's window.</summary>
    public static SKRect Now(Session session) => new(0, 0, session.WindowWidth, session.WindowHeight);

    protected override void OnCreated() => _safeArea = Now(Session);

    protected override void OnStart()
    {
        if (Now(Session) is var now && now == _safeArea) return;
        _safeArea = now;
        Session.State<Listeners>().All?.Invoke(now);
    }
}

/// <summary>Keeps to the usable part of the window while it is enabled.</summary>
public class SafeAreaPanel : Component
{
    /// <summary>Its edges as shares of the window.</summary>
    public SKRect _rectTransform;

    protected override void OnCreated() => RefreshPanel(SafeAreaDetection.Now(Session));
    protected override void OnEnabled() => SafeAreaDetection.OnSafeAreaChanged += RefreshPanel;
    protected override void OnDisabled() => SafeAreaDetection.OnSafeAreaChanged -= RefreshPanel;

    public void RefreshPanel(SKRect area)
    {
        var (w, h) = (Session.WindowWidth, Session.WindowHeight);
        _rectTransform = new(area.Left / w, area.Top / h, area.Right / w, area.Bottom / h);
    }
}
