using SkiaSharp;

namespace Tessarine.Games.Rescue;

/// <summary>Covers the whole view with a colour, or uncovers it.</summary>
public sealed class BlackScreen : Component
{
    const float First = .6f;
    SKColor colour = Pal.Ink.Lip;

    protected override void OnCreated()
    {
        Object.Layer = 3000;
        Object.Paint(c => c.DrawColor(colour.A(Object.Alpha)));
        Hide(First);
    }

    public void Show(float seconds, SKColor? with = null) { colour = with ?? Pal.Ink.Lip; Object.Alpha = 0; Fade(1, seconds); }
    public void Hide(float seconds) { Object.Alpha = 1; Fade(0, seconds); }
    void Fade(float to, float seconds) => Object.FadeTo(to, seconds).Eased(t => t * t * (3 - 2 * t));
}

/// <summary>A bar that fills and then hides.</summary>
public sealed class LoadingScript : Component
{
    public float fillRate = 1;
    public float Fill { get; private set; }

    protected override void OnCreated() => Object.Paint(c => Kit.Progress(c, new(-300, -30, 300, 30), Fill, Pal.Fern));

    protected override void OnStep()
    {
        Fill = MathF.Min(1, Fill + fillRate * Time.Delta);
        if (Fill >= 1) Object.SetActive(false);
    }
}

/// <summary>Waits a little and passes on to a scene.</summary>
public sealed class FlashScene : Component
{
    public string sceneLoad = ToiletPath.PathScene.SceneName;
    public float delay = 1;
    protected override void OnStart() => Call(() => Session.Load(sceneLoad), delay);
}

/// <summary>Pictures that slide more slowly the farther away they are, and come again.</summary>
public sealed class BackGroundController : Component
{
    /// <summary>Each with its share of the way, and after how much it repeats.</summary>
    public (SceneObject What, float Speed, float Wide)[] Layers = [];
    float startPosX;

    protected override void OnStart() => startPosX = Scene.Camera.Place.X;
    protected override void OnStep() { foreach (var (what, speed, wide) in Layers) what.X = -((Scene.Camera.Place.X - startPosX) * speed % 1) * wide; }
}
