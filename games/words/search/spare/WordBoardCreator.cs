namespace Tessarine.Games.Words.Search;

/// <summary>
/// Builds boards beside the running scene and hands each one over when it is done, also one that couldn't be built. It is there
/// for scenes that make levels; the game itself loads finished boards.
/// </summary>
public sealed class WordBoardCreator : Component
{
    sealed record ActiveThread(string id, Task thread, WordBoard board, Action<WordBoard> callback);
    readonly List<ActiveThread> activeThreads = [];

    public IReadOnlyList<string> CurrentlyCreatingBoards => [.. activeThreads.Select(a => a.id)];
    public bool IsCreatingBoard(string id) => activeThreads.Exists(a => a.id == id);

    /// <summary>False when a board of this id is under way.</summary>
    /// <param name="randomNumberSeed">The same seed lays out the same board.</param>
    /// <param name="restartTimer">Milliseconds after which the build begins again with another seed.</param>
    public bool StartCreatingBoard(string id, string[] words, Action<WordBoard> callback, int? randomNumberSeed = null, long restartTimer = long.MaxValue)
    {
        if (IsCreatingBoard(id))
        {
            Log.Error($"Could not start board creation because the id \"{id}\" already exist.");
            return false;
        }
        int seed = randomNumberSeed ?? Random.Next(int.MaxValue);
        var board = new WordBoard { id = id, words = words, randSeed = seed, rand = new(seed), restartTime = restartTimer };
        activeThreads.Add(new(id, Task.Run(() => WordLayout.ProcessBoard(board, words)), board, callback));
        return true;
    }

    /// <summary>The callback isn't called.</summary>
    public void AbortBoardCreation(string id)
    {
        int at = activeThreads.FindIndex(a => a.id == id);
        if (at < 0)
        {
            Log.Warn($"Could not abort board creation because the id \"{id}\" does not exist.");
            return;
        }
        activeThreads[at].board.Abandoned = true;
        activeThreads.RemoveAt(at);
    }

    public void AbortAll() { while (activeThreads.Count > 0) AbortBoardCreation(activeThreads[^1].id); }
    protected override void OnDestroyed() => AbortAll();

    protected override void OnStep()
    {
        // a callback may start and abort builds
        foreach (var active in activeThreads.AsEnumerable().Reverse().ToArray())
        {
            if (!activeThreads.Contains(active)) continue;
            if (active.thread.IsFaulted) active.board.boardState = WordBoard.BoardState.DoneFailed;
            switch (active.board.boardState)
            {
                case WordBoard.BoardState.DoneSuccess or WordBoard.BoardState.DoneFailed:
                    activeThreads.Remove(active);
                    active.callback(active.board);
                    break;
                case WordBoard.BoardState.Restart:
                    AbortBoardCreation(active.id);
                    StartCreatingBoard(active.id, active.board.words, active.callback, restartTimer: active.board.restartTime);
                    break;
            }
        }
    }
}

public static class Utilities
{
    /// <summary>The program's own files are not written while it runs: the level tool does that.</summary>
    public static void SaveWordBoard(WordBoard board) => Session.Current.Log.Error($"Board {board.id} is not saved: boards can be saved only in the editor.");
}
