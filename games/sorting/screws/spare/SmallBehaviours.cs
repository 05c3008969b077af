using System.Numerics;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Small behaviours that work by standing on an object.</summary>
public sealed class RotateObject : Component
{
    /// <summary>Degrees a step.</summary>
    public float speed = 1;
    protected override void OnStep() { if (Time.Scale != 0) Object.Turn += speed; }
}

/// <summary>A sound for each press of the button, or change of the switch, that it stands on.</summary>
public sealed class PlaySoundOnClick : Component
{
    public Clip? sound;
    public bool isEnableSoundToggle = true;

    protected override void OnStart()
    {
        if (Get<Button>() is { } button) button.Clicked += Play;
        if (isEnableSoundToggle && Get<Toggle>() is { } toggle) toggle.Changed += _ => Play();
    }

    void Play() => GameController.Instance?.musicManager.PlayOneShot(sound, MusicManagerGameBase.SourceAudio.Effect);
}

/// <summary>Marks of the template, without a behaviour of their own.</summary>
public sealed class SelfDefine : Component;

public sealed class AdmobController : Component;

public sealed class AnalyticsController : Component
{
    public void LoadingComplete() { if (!UseProfile.FirstLoading) UseProfile.FirstLoading = true; }

    public int GetCount(string name)
    {
        string key = "CountEvent_" + name;
        Session.Progress.Set(key, Session.Progress.GetInt(key) + 1);
        return Session.Progress.GetInt(key);
    }
}

/// <summary>A picture that follows the mouse in place of the system's arrow.</summary>
public sealed class MouseCustom : Component
{
    static readonly Vector2 Aside = new(.4f, -.4f);
    public Sprite mouse = null!;

    protected override void OnStart()
    {
        mouse = Object.Need<Sprite>();
        Session.Platform.ShowCursor(false);
    }
    protected override void OnStep() => Object.WorldPosition = Input.Pointer.World + Aside;
    protected override void OnDestroyed() => Session.Platform.ShowCursor(true);
}
