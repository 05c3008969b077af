/*
 * Lets a level be played through by its stored solution: Open picks level and scene, Solution
 * turns moves into touches.
 */
using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Bottles;

static class BottleProof
{
    public static Proof Proof => new(BottleLevels.All.Count, Open, Solution, session => Game(session) is { IsWon: true } ? LevelStatus.Win : null)
    {
        // A pour locks unfinished bottles too, so one of those means it still runs; without a game
        // this is false.
        Rests = session => Game(session)?.bottles.All(b => !b.IsLocked || b.IsComplete) == true,
    };

    static string Open(Store store, int level)
    {
        // Level 1 is stored as 0.
        store.Section(nameof(GameName.WaterSort)).Set("LevelIsUnlocked", level - 1);
        return BottleScene.Name;
    }

    static Solution Solution(Session session, int level) =>
        StackTaps.Touches(BottleLevels.All[level - 1].Steps, bottle => Game(session)!.bottles[bottle].Touch.Middle());

    static GameControllerColorSorting? Game(Session session) => session.Find<GameControllerColorSorting>();
}
