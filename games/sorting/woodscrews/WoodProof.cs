namespace Tessarine.Games.Sorting.WoodScrews;

static class WoodProof
{
    public static Proof Proof => new(WoodLevels.All.Count, Open, (session, level) => WoodReplay.Touches(Level(session)!, WoodLevels.All[level - 1].Solution), Ending)
    {
        Rests = session => Level(session) is { } level && WoodReplay.Rests(level),
    };

    static string Open(Store store, int level)
    {
        store.Section(nameof(GameName.WoodScrew)).Set("Levle", level - 1);
        return WoodScene.Name;
    }

    static LevelStatus? Ending(Session session) => Level(session) is not { isPlaying: false } level ? null
        : level.woodCollected == level.woods.Length ? LevelStatus.Win : LevelStatus.Fail;

    static WoodScrewLevelManager? Level(Session session) => session.Find<WoodScrewLevelManager>();
}
