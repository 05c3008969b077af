namespace Tessarine.Games.Words.Search;

/// <summary>All levels one after the other; each is won by drawing its words.</summary>
static class SearchProof
{
    static readonly (CategoryInfo Category, int Level)[] all = [.. WordBoards.Categories.SelectMany(c => Enumerable.Range(0, c.Boards.Length).Select(i => (c, i)))];

    public static Proof Proof => new(all.Length, Open, (session, _) => new([.. session.Find<GameManager>()!.ActiveBoardState!.words.Select(w => new Gesture(Way(session, w)) { Pause = .1f })]),
        session => session.Find<GameManager>() is { Done.Category: not null } ? LevelStatus.Win : null)
    {
        Rests = session => session.Find<UIScreenController>() is { isAnimating: false } && session.Find<GameManager>() is { AnimatingWord: false },
    };

    static string Open(Store store, int number)
    {
        var (category, level) = all[number - 1];
        store.File(GameManager.FileName).Save(new SaveFile { ActiveCategory = category.name, ActiveLevelIndex = level }.Write());
        return WordSearchScene.Name;
    }

    /// <summary>The middles of a hidden word's letters, on the stage.</summary>
    public static Vector2[] Way(Session session, string word)
    {
        var state = session.Find<GameManager>()!.ActiveBoardState!;
        var board = session.Find<LetterBoard>()!;
        List<int> way = [];
        for (int i = 0; i < state.tileStates.Length && way.Count == 0; i++) Follow(i);
        return [.. way.Select(i => board.Object.ToWorld(board.Place(i)))];

        bool Follow(int cell)
        {
            if (way.Contains(cell) || state.tileStates[cell] != GameManager.TileState.UsedButNotFound || state.tileLetters[cell] != word[way.Count]) return false;
            way.Add(cell);
            if (way.Count == word.Length || WordLayout.Around(state.wordBoardSize, cell).Any(Follow)) return true;
            way.RemoveAt(way.Count - 1);
            return false;
        }
    }
}
