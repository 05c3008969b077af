namespace Tessarine.Games.Rescue.Rope;

/// <summary>Who is who in the running arena; whoever needs one of them asks here.</summary>
public static class GlobalInstances
{
    public static RopeGameManager? GMInstance => Session.Current.Find<RopeGameManager>();
    public static SoundsManager? SMInstance => Session.Current.Find<SoundsManager>();
    public static SkinManager? SKMInstance => Session.Current.Find<SkinManager>();
    /// <summary>The play is a replay of a level that is already won: its end raises nothing.</summary>
    public static bool LevelRestarted => Session.Current.Find<LevelRun>() is { IsReplay: true };
}
