namespace Tessarine.Games.Tiles;

/// <summary>Every level is won by a player who sees only what lies free.</summary>
static class TileProof
{
    const int Tries = 400;
    const float BeforeClick = .05f;

    public static Proof Proof => new(SaveLoadManager.Read(new(null)).levelDatas.Count, Open, (session, _) => Solution(session), Ending)
    {
        Rests = session => session.Find<UIManager>() is { } ui && ui.Level is { Busy: 0 } level && level.holder.points >= TileHolder.AllSlots && !ui.IsFrontObjectActive(),
    };

    static string Open(Store store, int level)
    {
        var own = store.Section(nameof(GameName.TileMatch));
        own.Set("Level", level - 1);
        // whatever is new has been announced
        own.Set("SpecialTileLevel", level - 1);
        own.Set("TimeTutorial", 1);
        return TileScene.Name;
    }

    /// <summary>The clicks that win the running level from its start: the same seed deals, shuffles and drives the ladybug alike.</summary>
    static Solution Solution(Session session)
    {
        var (pile, ui) = (session.Find<Pile>()!, session.Find<UIManager>()!);
        var running = ui.Level;
        for (int i = 0; i < Tries; i++)
        {
            var level = new LevelManager(running.generator.levelData, running.Seed);
            level.holder.ConvertTo8Tile();
            level.generator.Open();
            if (new TilePlayer(i) { Led = ui.Board.onlyTile == null ? 0 : UIManager.TutorialTiles }.Play(level) is { } clicks)
                return new([.. clicks.Select(t => new Gesture(pile.Place(t.spot)) { Pause = BeforeClick })]);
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
