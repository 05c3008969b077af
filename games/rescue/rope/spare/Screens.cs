namespace Tessarine.Games.Rescue.Rope;

/// <summary>Tells everybody when the usable part of the window has changed between its making and its start.</summary>
public sealed class RopeSafeAreaDetection : Component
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
public sealed class RopeSafeAreaPanel : Component
{
    /// <summary>Its edges as shares of the window.</summary>
    public SKRect _rectTransform;

    protected override void OnCreated() => Fit(RopeSafeAreaDetection.Now(Session));
    protected override void OnEnabled() => RopeSafeAreaDetection.OnSafeAreaChanged += Fit;
    protected override void OnDisabled() => RopeSafeAreaDetection.OnSafeAreaChanged -= Fit;

    void Fit(SKRect area)
    {
        var (w, h) = (Session.WindowWidth, Session.WindowHeight);
        _rectTransform = new(area.Left / w, area.Top / h, area.Right / w, area.Bottom / h);
    }
}

/// <summary>Lets so many units fill the width, with the world's origin in the lower left corner.</summary>
public sealed class SetupOrthographicCamera : Component
{
    public float targetWidth = 1920, pixelsToUnits = 100;

    protected override void OnStart()
    {
        float half = targetWidth / Session.WindowWidth * Session.WindowHeight * .5f;
        Scene.Camera.HalfHeight = half / pixelsToUnits;
        Scene.Camera.Place = new Vector2(targetWidth * .5f, half) / pixelsToUnits;
    }
}

/// <summary>Blurs all that has been painted before it: on few pixels, each time a little wider.</summary>
public sealed class RopeBlurController : Drawer
{
    const int Shrink = 4;
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    public int iterations = 3;
    public float blurSpread = .6f;

    protected override void Paint(SKCanvas canvas)
    {
        if (canvas.Surface is not { } shown) return;
        using var now = shown.Snapshot();
        using var soft = Blur(now, shown.Context);
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(soft, new SKRect(0, 0, now.Width, now.Height), Smooth);
        canvas.Restore();
    }

    /// <param name="card">Where the picture lies on a graphics card, the blurred one must too.</param>
    public SKImage Blur(SKImage source, GRRecordingContext? card = null)
    {
        int width = Math.Max(1, source.Width / Shrink), height = Math.Max(1, source.Height / Shrink);
        var image = FourTimes(source, width, height, 1, card);
        for (int j = 0; j < iterations; j++)
        {
            using var before = image;
            image = FourTimes(before, width, height, .5f + j * blurSpread, card);
        }
        return image;
    }

    /// <summary>The mean of four copies, each moved to one corner by so many of the source's pixels.</summary>
    static SKImage FourTimes(SKImage source, int width, int height, float aside, GRRecordingContext? card)
    {
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888);
        using var surface = (card == null ? null : SKSurface.Create(card, true, info)) ?? SKSurface.Create(info);
        float sx = (float)width / source.Width, sy = (float)height / source.Height;
        int copy = 0;
        foreach (var (x, y) in new[] { (-1, -1), (-1, 1), (1, 1), (1, -1) })
        {
            using var shader = source.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Smooth, SKMatrix.CreateScaleTranslation(sx, sy, x * aside * sx, y * aside * sy));
            using var paint = new SKPaint { Shader = shader, Color = SKColors.White.A(1f / ++copy) };
            surface.Canvas.DrawPaint(paint);
        }
        return surface.Snapshot();
    }
}
