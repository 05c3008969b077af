/*
 * Plays through the levels of all categories in the list, without the daily puzzles. Open writes a
 * save file that points at the level and names the scene to start; the words still hidden then
 * become gestures along the middles of their letters. A level counts as won once the manager's
 * Done has a category.
 */
namespace Tessarine.Games.Words.Search;

/// <summary>All levels one after the other; each is won by drawing its words.</summary>
static class SearchProof
{
    static readonly (CategoryInfo Category, int Level)[] all = [.. WordBoards.Categories.SelectMany(c => Enumerable.Range(0, c.Boards.Length).Select(i => (c, i)))];

    public static Proof Proof => new(all.Length, Open, (session, _) => new([.. Hidden(session).Select(w => new Gesture(Way(session, w)) { Pause = .1f })]),
        session => session.Find<GameManager>() is { Done.Category: not null } ? LevelStatus.Win : null)
    {
        Rests = session => session.Find<UIScreenController>() is { isAnimating: false } && session.Find<GameManager>() is { AnimatingWord: false },
    };

    /// <summary>
    /// Empty while no board is active, so no gestures come of it.
    /// </summary>
    static IEnumerable<string> Hidden(Session session) => session.Find<GameManager>()!.ActiveBoardState is { } state ? state.words.Where((_, i) => !state.foundWords[i]) : [];

    static string Open(Store store, int number)
    {
        // Levels are numbered from 1, the array from 0.
        var (category, level) = all[number - 1];
        store.File(GameManager.FileName).Save(new SaveFile { ActiveCategory = category.name, ActiveLevelIndex = level }.Write());
        return WordSearchScene.Name;
    }

    /// <summary>The middles of a hidden word's letters, on the stage.</summary>
    public static Vector2[] Way(Session session, string word)
    {
        var board = session.Find<LetterBoard>()!;
        return [.. session.Find<GameManager>()!.ActiveBoardState!.WayOf(word).Select(i => board.Object.ToWorld(board.Place(i)))];
    }
}
