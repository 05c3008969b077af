using SkiaSharp;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>The part of the window that nothing covers, in pixels. All of it, unless the machine says otherwise.</summary>
public sealed class ScreenArea
{
    public Func<Session, SKRect> Safe { get; set; } = s => new(0, 0, s.WindowWidth, s.WindowHeight);
    public static SKRect Of(Session session) => session.State<ScreenArea>().Safe(session);
}

/// <summary>Keeps a panel within the safe part of the window, as it was when the panel was made.</summary>
public sealed class SafeArea : Component
{
    public SKRect LastSafeArea { get; private set; }
    /// <summary>The panel's edges as shares of the window.</summary>
    public SKRect Panel { get; private set; } = new(0, 0, 1, 1);

    protected override void OnCreated()
    {
        var (safe, w, h) = (ScreenArea.Of(Session), Session.WindowWidth, Session.WindowHeight);
        if (safe == LastSafeArea) return;
        LastSafeArea = safe;
        Panel = new(safe.Left / w, safe.Top / h, safe.Right / w, safe.Bottom / h);
        Log.Info($"New safe area applied to {Object.Name}: x={safe.Left}, y={safe.Top}, w={safe.Width}, h={safe.Height} on full extents w={w}, h={h}");
    }
}

/// <summary>Moves a panel's upper edge down by the share that the top of the window can't show.</summary>
public sealed class SafeAreaTop : Component
{
    public float Height = Camera.StageHeight;
    public float Offset { get; private set; }

    protected override void OnCreated()
    {
        Offset = Height * ScreenArea.Of(Session).Top / Session.WindowHeight;
        Object.Y += Offset;
    }
}

/// <summary>Lets so many world units fill the window's width.</summary>
public sealed class MatchWidth : Component
{
    public float sceneWidth = 10;

    public void Init()
    {
        float desired = sceneWidth / Session.WindowWidth * .5f * Session.WindowHeight;
        Scene.Camera.HalfHeight = desired;
        Log.Info($"desiredHalfHeight {desired}");
    }
}
