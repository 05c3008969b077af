namespace Tessarine.Games.Drawing.Missing;

/// <summary>What the game remembers; 1 is on. The hub's switches work on top of these.</summary>
public static class Preferences
{
    public const string LevelKey = "KSQLevel", LevelNumberKey = "KSQLevelNumber", Music = "MusicState", Sound = "SoundState", Vibrate = "VibrateState";
    static Section Here => Session.Current.Progress;

    /// <summary>Index of the next picture; it stops behind the last one.</summary>
    public static int KSQLevel { get => Here.GetInt(LevelKey); set => Here.Set(LevelKey, value); }
    public static int KSQLevelNumber { get => Here.GetInt(LevelNumberKey, 1); set => Here.Set(LevelNumberKey, value); }
    public static int MusicState { get => Here.GetInt(Music, 1); set => Here.Set(Music, value); }
    public static int SoundState { get => Here.GetInt(Sound, 1); set => Here.Set(Sound, value); }
    public static int VibrateState { get => Here.GetInt(Vibrate, 1); set => Here.Set(Vibrate, value); }
}
