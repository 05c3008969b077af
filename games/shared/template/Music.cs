namespace Tessarine.Games.Template;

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
