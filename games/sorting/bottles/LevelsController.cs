namespace Tessarine.Games.Sorting.Bottles;

/// <summary>The level that the scene shows, and the ways on from it.</summary>
public sealed class LevelsController : Component
{
    /// <summary>Levels are stored from 0 here. After the last one it begins again, and all stay open.</summary>
    public static readonly LevelRules Rules = new(BottleScene.Name)
    {
        Count = BottleLevels.All.Count, LevelKey = "LevelIsUnlocked", First = 0, AllWonKey = "AllLevelsWon", GateKey = "ColorSorting", WinPause = 1.3f,
    };

    public required LevelRun Level;
    /// <summary>From 0.</summary>
    public int Index => Level.Number - 1;

    protected override void OnStart() => Log.Info($"levels.Length : {Rules.Count}");

    public void NextLevel() => Level.Next();
    /// <summary>The skip has been paid.</summary>
    public void SkipLevel() => Level.Skip();
    public void PlayAgain() => Level.Retry();
    public void HomeBtnFunc() => HomeBtnScript.Home();
}
