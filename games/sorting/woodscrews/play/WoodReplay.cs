using Tessarine.Engine.Testing;

namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>Plays taps on a test stage as a calm player does: the next screw is touched when the planks have settled.</summary>
public static class WoodReplay
{
    const float LongestWait = 3, LastFall = 6;

    /// <summary>
    /// Pairs of taps: a screw, and the hole it goes to. A number below 0 before a pair tells how many seconds have to pass since
    /// the last one: a plank that stands on end seems to be at rest, and then tips over.
    /// </summary>
    public static Solution Touches(WoodScrewLevelManager level, IReadOnlyList<int> taps, float pause = .3f)
    {
        var touches = new List<Gesture>();
        float wait = pause;
        foreach (int tap in taps)
        {
            if (tap < 0)
            {
                wait = MathF.Max(wait, -tap);
                continue;
            }
            touches.Add(new(level.holes[tap].Object.WorldPosition) { Pause = wait });
            wait = touches.Count % 2 == 0 ? pause : 0;
        }
        return new([.. touches]) { InWorld = true };
    }

    public static bool Rests(WoodScrewLevelManager level) => !level.isPlaying || level.IsCalm;

    public static bool Play(Stage stage, IReadOnlyList<int> taps, float pause = .3f)
    {
        var level = stage.Find<WoodScrewLevelManager>();
        stage.Play(Touches(level, taps, pause), () => Rests(level));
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
        stage.RunUntil(() => Rests(level), LongestWait);
    }
}
