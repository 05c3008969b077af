using Tessarine.Engine.Testing;

namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>Plays taps on a test stage as a calm player does: the next screw is touched when the planks have settled.</summary>
public static class WoodReplay
{
    const float LongestWait = 3, LastFall = 6;

    public static bool Play(Stage stage, IReadOnlyList<int> taps, float pause = .3f)
    {
        var level = stage.Find<WoodScrewLevelManager>();
        stage.Play(WoodProof.Touches(level, taps, pause), () => WoodProof.Rests(level));
        return stage.RunUntil(() => level.woodCollected == level.woods.Length, LastFall);
    }

    /// <summary>Lifts a screw and names its new hole. False when the hole doesn't take it.</summary>
    public static bool Turn(Stage stage, WoodScrewLevelManager level, int from, int to)
    {
        stage.PressWorld(level.holes[from].Object.WorldPosition);
        stage.PressWorld(level.holes[to].Object.WorldPosition);
        return level.holes[to].HasScrew && !level.holes[from].HasScrew;
    }

    public static void Settle(Stage stage, WoodScrewLevelManager level, float pause = .3f)
    {
        stage.Run(pause);
        stage.RunUntil(() => WoodProof.Rests(level), LongestWait);
    }
}
