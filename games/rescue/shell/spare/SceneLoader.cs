namespace Tessarine.Games.Rescue;

/// <summary>Leads from game to game in a circle of the three, where a button asks for it; the hub opens each one by itself.</summary>
public static class SceneLoader
{
    sealed class State { public LevelType? Current; public bool Sequence; }
    static State Now => Session.Current.State<State>();

    public static LevelType currentLevelType { get => Now.Current ??= Known(Preferences.GetLevelType()); set => Now.Current = value; }
    /// <summary>The circle is followed instead of playing on in the same game.</summary>
    public static bool isSequence { get => Now.Sequence; set => Now.Sequence = value; }

    static LevelType Known(int type) => type is >= 1 and <= 3 ? (LevelType)type : LevelType.PinPull;

    public static void SetLevelType(int type) { currentLevelType = Known(type); Preferences.SetLevelType(type); }

    /// <summary>The next game of the circle is remembered; pins and bridge also pass their level.</summary>
    public static void NextSceneLevel(LevelType from)
    {
        if (from == LevelType.PinPull) Preferences.SetPinPullLevel(Preferences.GetPinPullLevel() + 1);
        if (from == LevelType.DrawBridge) Preferences.SetDrawBridgeLevel(Preferences.GetDrawBridgeLevel() + 1);
        Preferences.SetLevelType((int)currentLevelType % 3 + 1);
    }

    public static void LoadScenePattern() { if (isSequence) LoadSceneSequence(); else Session.Current.Reload(); }
    public static void LoadSceneSequence() => Load(currentLevelType = Known(Preferences.GetLevelType()));

    public static void PinPullPressed() => Load(LevelType.PinPull);
    public static void DrawBridgePressed() => Load(LevelType.DrawBridge);
    public static void SkellionPressed() => Load(LevelType.Skellion);

    public static string SceneOf(LevelType type) => type switch
    {
        LevelType.DrawBridge => Bridge.BridgeScene.SceneName,
        LevelType.Skellion => ToiletPath.PathScene.SceneName,
        _ => Pins.PinScene.SceneName
    };
    static void Load(LevelType type) => Session.Current.Load(SceneOf(type));
}
