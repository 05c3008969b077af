/*
 * Hands a Proof the level count, the way to open a level, the touches that solve it, and a reading
 * of the result. Open prepares the store; the other callbacks look up the PlayerContain in the
 * session. While none is found, the outcome is null and the board does not count as resting.
 */
using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Screws;

static class ScrewProof
{
    public static Proof Proof => new(ScrewLevels.Count, Open, Solution, session => Board(session)?.Board?.Outcome switch
    {
        StackOutcome.Won => LevelStatus.Win,
        StackOutcome.Lost => LevelStatus.Fail,
        _ => null,
    })
    { Rests = session => Board(session) is { Board: not null } b && Rests(b) };

    static string Open(Store store, int level)
    {
        var own = store.Section(nameof(GameName.NutGame));
        own.Set("CURRENT_LEVEL", level);
        // the lessons about obstacles would lie over the board
        foreach (string lesson in new[] { "Boom", "Lock" }) own.Set($"is_done_tutTutorial_Extra_{lesson}_Step_1", 1);
        return ScrewScene.Name;
    }

    /// <summary>
    /// The stored solution names piles by their index in currentPileInGame; the lambda turns such
    /// an index into the middle of that pile's Touch.
    /// </summary>
    static Solution Solution(Session session, int level) =>
        StackTaps.Touches(ScrewLevels.Solution(level), pile => Board(session)!.currentPileInGame[pile].Object.Need<Touch>().Middle(), between: .05f);

    /// <summary>A screw whose key is on its way is free a little later.</summary>
    static bool Rests(PlayerContain b) => !b.wasTouchPile && !b.IsAnyMoving && b.Scews.All(s => !s.isLockMove || b.Board.IsLocked(s.Piece));

    static PlayerContain? Board(Session session) => session.Find<PlayerContain>();
}
