namespace Tessarine.Games.Drawing.Glass;

/// <summary>Tells when its object is switched on and off.</summary>
public sealed class EventCaller : Component
{
    public event Action? OnEnableEvent, OnDisableEvent;
    protected override void OnEnabled() => OnEnableEvent?.Invoke();
    protected override void OnDisabled() => OnDisableEvent?.Invoke();
}

/// <summary>What an animation can call on its way.</summary>
public sealed class BrimwellAnimationEvents : Component
{
    public event Action? animationEvent;
    public void AnimationUnityEvent() => animationEvent?.Invoke();
    public void PlayCap() => BrimwellAudio.instance?.PlayCap();
}

/// <summary>Stretches its object to the camera's width; it was made for a width of 9.2 units.</summary>
public sealed class SetWidthHeight : Component
{
    const float DesignWidth = 9.2f;
    protected override void OnStart() => Object.Scale = new(2 * Scene.Camera.HalfWidth / DesignWidth, Object.Scale.Y);
}

/// <summary>One a scene: a later one takes its object away.</summary>
public sealed class MenuManager : Component
{
    public static MenuManager? instance => Session.Current.Find<MenuManager>();
    protected override void OnCreated() { if (instance != this) Object.Destroy(); }
}

/// <inheritdoc cref="MenuManager"/>
public sealed class UIManager : Component
{
    public static UIManager? instance => Session.Current.Find<UIManager>();
    protected override void OnCreated() { if (instance != this) Object.Destroy(); }
}
