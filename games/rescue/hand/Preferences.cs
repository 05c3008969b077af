namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>What the game's section holds.</summary>
public static class Preferences
{
    /// <summary>The highest level reached, and the number that counts on past the last one.</summary>
    public const string CurrentLevelKey = "ThiefLevel", LevelNumberKey = "LevelNumber";
    public const string Music = "Music", Sound = "Sound", Vibration = "Vibration";

    static Section Store => Session.Current.Progress;
    public static int CurrentLevel => Math.Max(1, Store.GetInt(CurrentLevelKey, 1));
    internal static GameSwitch VibrateSwitch => GameSwitch.Vibration(() => VibrateState, on => VibrateState = on);
    public static bool VibrateState { get => Store.GetInt(Vibration, 1) != 0; set => Store.Set(Vibration, value ? 1 : 0); }
}
