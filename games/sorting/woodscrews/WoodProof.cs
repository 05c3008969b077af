namespace Tessarine.Games.Sorting.WoodScrews;

static class WoodProof
{
    public static Proof Proof => new(WoodLevels.All.Count, Open, (session, level) => Touches(Level(session)!, WoodLevels.All[level - 1].Solution), Ending)
    {
        Rests = session => Level(session) is { } level && Rests(level),
    };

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

    static string Open(Store store, int level)
    {
        store.Section(nameof(GameName.WoodScrew)).Set("Levle", level - 1);
        return WoodScene.Name;
    }

    static LevelStatus? Ending(Session session) => Level(session) is not { isPlaying: false } level ? null
        : level.woodCollected == level.woods.Length ? LevelStatus.Win : LevelStatus.Fail;

    static WoodScrewLevelManager? Level(Session session) => session.Find<WoodScrewLevelManager>();
}
