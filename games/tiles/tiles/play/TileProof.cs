namespace Tessarine.Games.Tiles;

/// <summary>Every level is won by a player who sees only what lies free.</summary>
static class TileProof
{
    const int Tries = 400;
    const float BeforeClick = .05f;

    public static Proof Proof => new(LevelLoader.Load(new(null)).levelDatas.Count, Open, (session, _) => Solution(session), Ending)
    {
        Rests = session => session.Find<UIManager>() is { } ui && ui.Level is { Busy: 0 } level && level.holder.points >= TileHolder.AllSlots && !ui.IsFrontObjectActive(),
    };

    static string Open(Store store, int level)
    {
        store.Section(nameof(GameName.TileMatch)).Set("Level", level - 1);
        return TileScene.Name;
    }

    /// <summary>The clicks that win the running level from its start: the same seed deals, shuffles and drives the ladybug alike.</summary>
    static Solution Solution(Session session)
    {
        var (pile, running) = (session.Find<Pile>()!, session.Find<UIManager>()!.Level);
        for (int i = 0; i < Tries; i++)
        {
            var level = new LevelManager(running.generator.levelData, running.Seed);
            level.holder.ConvertTo8Tile();
            level.generator.Open();
            if (new TilePlayer(i).Play(level) is { } clicks) return new([.. clicks.Select(t => new Gesture(pile.Place(t.spot)) { Pause = BeforeClick })]);
        }
        return new();
    }

    static LevelStatus? Ending(Session session) => session.Find<UIManager>()?.Level.Outcome switch
    {
        Outcome.Won => LevelStatus.Win,
        Outcome.Playing or null => null,
        _ => LevelStatus.Fail,
    };
}
