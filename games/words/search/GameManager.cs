namespace Tessarine.Games.Words.Search;

/// <summary>
/// The game behind the screens: which board is played, what is found and hinted, what a finished board brings. Everything is
/// saved at the move that changes it.
/// </summary>
public sealed partial class GameManager : SingletonComponent<GameManager>
{
    public const string dailyPuzzleId = "DailyPuzzle";
    const int startingHints = 3, adLevelCompleteAmount = 3, WinsBeforeDaily = 3;
    /// <summary>Key of this game at the gate before interstitials; the letter dish uses the other one.</summary>
    const string GateKey = "RuruVoverav";
    /// <summary>Seconds for the card that tells what the board has earned.</summary>
    const float OverlayTime = 1, Breath = .1f;
    /// <summary>The uncovered picture can be seen for so long before the card covers it.</summary>
    const float Admire = .9f;

    /// <summary>The board whose start has been reported and whose end has not: boards change within the scene, and may be left and played on.</summary>
    sealed class Reported { public string Board = ""; }

    SaveFile save = null!;
    int flying;

    public LetterBoard letterBoard { get; set; } = null!;
    public WordGrid wordGrid { get; set; } = null!;
    public SceneObject HintButton { get; set; } = null!;
    /// <summary>Seconds, day and year as the player has them; tests bring their own.</summary>
    public Func<DateTime> Now { get; set; } = () => Session.Current.Platform.Time.GetLocalNow().DateTime;

    public IReadOnlyList<CategoryInfo> categoryInfos => WordBoards.Categories;
    public IReadOnlyList<LevelInfo> dailyPuzzles => WordBoards.Daily.levelInfos;

    public int CurrentHints => save.CurrentHints;
    public string ActiveCategory => save.ActiveCategory;
    public int ActiveLevelIndex => save.ActiveLevelIndex;
    public int ActiveDailyPuzzleIndex => save.ActiveDailyPuzzleIndex;
    public DateTime NextDailyPuzzleAt => save.NextDailyPuzzleAt;
    public int LevelsToCompleteBeforeAd => save.LevelsToCompleteBeforeAd;
    public IReadOnlyDictionary<string, BoardState> SavedBoardStates => save.SavedBoardStates;
    public BoardState? ActiveBoardState { get; private set; }
    /// <summary>Letters of a found word are on their way.</summary>
    public bool AnimatingWord => flying > 0;

    protected override void OnCreated()
    {
        base.OnCreated();
        LoadSave();
        if (GetCategoryInfo(ActiveCategory) is not { } active || ActiveLevelIndex < 0 || ActiveLevelIndex >= active.Boards.Length) save.ActiveLevelIndex = 0;
        if (Session.Progress.GetInt("FirstWSearch") != 0) return;
        Session.Progress.Set("FirstWSearch", 1);
        Session.Progress.Set("LevelWordSearch", 1);
    }

    protected override void OnStart()
    {
        letterBoard.OnWordFound += OnWordFound;
        BigBanner.instance.bannerBigBannerHide();
    }

    /// <summary>Not one word has been found yet.</summary>
    public bool IsNewHere => save.CompletedLevels.Count == 0 && ActiveBoardState is { } state && !state.foundWords.Contains(true);

    /// <summary>Words of the board in play are found.</summary>
    public bool HasFound => ActiveBoardState is { } state && state.foundWords.Contains(true);

    // ------------------------------------------------------------------ boards

    public CategoryInfo? GetCategoryInfo(string name) => name == dailyPuzzleId ? WordBoards.Daily : categoryInfos.FirstOrDefault(c => c.name == name);
    public bool IsLevelCompleted(string category, int index) => save.CompletedLevels.GetValueOrDefault(WordBoards.Id(category, index));
    public int GetCompletedLevelCount(string category) => GetCategoryInfo(category) is { } c ? Enumerable.Range(0, c.Boards.Length).Count(i => IsLevelCompleted(category, i)) : 0;

    public void StartLevel(string category, int levelIndex)
    {
        (save.ActiveCategory, save.ActiveLevelIndex) = (category, levelIndex);
        string id = WordBoards.Id(category, levelIndex);
        if (WordBoards.Load(id) is not { } board)
        {
            Log.Error($"Could not load WordBoard with the boardId: {id}");
            return;
        }
        if (!save.SavedBoardStates.TryGetValue(id, out var state) || !state.Fits(board)) save.SavedBoardStates[id] = state = BoardState.Of(board);
        ActiveBoardState = state;
        Save();
        SetupActiveBoard();
        var reported = Session.GameState<Reported>();
        if (reported.Board == id) return;
        reported.Board = id;
        LevelReport.Started(null, Session.Progress.GetInt("LevelWordSearch", 1));
    }

    void SetupActiveBoard()
    {
        if (ActiveBoardState is not { } state)
        {
            Log.Error("[GameManager] No activeBoardState when SetupActiveBoard was called.");
            return;
        }
        letterBoard.Hidden.Hide(GetCategoryInfo(ActiveCategory)!, ActiveLevelIndex);
        letterBoard.Setup(state);
        wordGrid.Setup(state);
        AwaitWord();
    }

    void AwaitWord()
    {
        CancelCalls(OfferHint);
        Call(OfferHint, WordParts.Patience);
    }
    void OfferHint() { if (CanHint && HintButton.Active) FootRow.Offer([HintButton]); }

    /// <summary>A day has one puzzle, drawn when it is first opened. One that is still in play at midnight can be finished.</summary>
    public void StartDailyPuzzle()
    {
        if (dailyPuzzles.Count == 0) return;
        int index = ActiveDailyPuzzleIndex;
        string id = WordBoards.Id(dailyPuzzleId, index);
        if (index < 0 || index >= dailyPuzzles.Count || Now() >= NextDailyPuzzleAt)
        {
            save.SavedBoardStates.Remove(id);
            save.CompletedLevels.Remove(id);
            save.ActiveDailyPuzzleIndex = index = Random.Next(dailyPuzzles.Count);
            save.NextDailyPuzzleAt = Now().Date.AddDays(1);
        }
        StartLevel(dailyPuzzleId, index);
    }

    /// <summary>Until the next puzzle can be played; today's can be while it isn't finished.</summary>
    public TimeSpan DailyWait => IsLevelCompleted(dailyPuzzleId, ActiveDailyPuzzleIndex) ? NextDailyPuzzleAt - Now() : default;

    /// <summary>For buttons: letters that are still on their way land first. On a solved board nothing waits for them.</summary>
    public void WhenLanded(Action act) => AsSoonAs(() => !AnimatingWord || ActiveBoardState == null, act);

    public void RestartBoard() => WhenLanded(() =>
    {
        if (ActiveBoardState is not { } state) return;
        EventsManager.CountRetry();
        state.CoverAll();
        Save();
        SetupActiveBoard();
    });

    /// <summary>What was found on the board in play is given up; letters that hints have shown stay. Without a board nothing changes.</summary>
    public void RemoveAllBoardState()
    {
        if (ActiveBoardState is not { } state) return;
        if (state.hintLettersShown.Count == 0) save.SavedBoardStates.Remove(state.wordBoardId); else state.CoverAll();
        ActiveBoardState = null;
        Save();
    }

    /// <summary>Every word that is still hidden can be drawn.</summary>
    public bool CheckBoard() => ActiveBoardState?.CheckBoard() ?? true;

    // ------------------------------------------------------------------ hints

    public bool CanHint => ActiveBoardState != null && !AnimatingWord && wordGrid.HasHidden && (CurrentHints > 0 || CanEarn);
    /// <summary>Without hints a short pause earns one, but not on machines that have no room for advertisements.</summary>
    bool CanEarn => !AdServices.NoAds;
    public bool HintCostsPause => CurrentHints == 0 && CanEarn;

    public void DisplayNextHint()
    {
        Log.Info($"Current Hints : {CurrentHints}");
        if (!CanHint) return;
        if (CurrentHints == 0) { Rewards.Ask(this, "Hint", VideoWatches); return; }
        var state = ActiveBoardState!;
        var (shown, word, letter) = wordGrid.DisplayNextHint(ref state.nextHintIndex);
        if (!shown) return;
        letterBoard.Shine(state.WayOf(state.words[word])[letter]);
        save.CurrentHints--;
        state.hintLettersShown.Add((word, letter));
        AwaitWord();
        Session.Play(WordSoundManager.Hint);
        Save();
    }

    public void AddHint() { save.CurrentHints++; Save(); }
    public void VideoWatches() { AddHint(); DisplayNextHint(); }

    // ------------------------------------------------------------------ words

    /// <summary>What a word brings is decided and saved here; the letters only show it.</summary>
    public void OnWordFound(string word, IReadOnlyList<LetterTile> letterTiles, bool allFound)
    {
        if (ActiveBoardState is not { } state) return;
        foreach (var tile in letterTiles) state.tileStates[tile.TileIndex] = TileState.Found;
        for (int i = 0; i < state.words.Length; i++) if (state.words[i] == word) state.foundWords[i] = true;
        bool awarded = allFound && Complete(state);
        Save();
        AwaitWord();
        flying++;
        wordGrid.FoundWord(word, letterTiles, () =>
        {
            flying--;
            if (allFound) BoardComplete(awarded);
        });
    }

    /// <summary>Completion, hint and the next position. True when it has earned a hint.</summary>
    bool Complete(BoardState state)
    {
        var category = GetCategoryInfo(ActiveCategory)!;
        bool daily = category == WordBoards.Daily, awarded = daily || !IsLevelCompleted(ActiveCategory, ActiveLevelIndex) && GetCompletedLevelCount(ActiveCategory) == category.Boards.Length - 1;
        if (awarded) save.CurrentHints++;
        save.CompletedLevels[state.wordBoardId] = true;
        save.SavedBoardStates.Remove(state.wordBoardId);
        save.LevelsToCompleteBeforeAd--;
        ActiveBoardState = null;
        Done = (category, ActiveLevelIndex);
        if (!daily && ActiveLevelIndex + 1 < category.Boards.Length) save.ActiveLevelIndex++;
        else (save.ActiveCategory, save.ActiveLevelIndex) = ("", -1);
        Session.GameState<Reported>().Board = "";
        Session.Progress.Set("LevelWordSearch", Session.Progress.GetInt("LevelWordSearch", 1) + 1);
        LevelReport.Ended(null, null, LevelStatus.Win);
        return awarded;
    }

    /// <summary>The puzzle of the day has never been tried, and now the player knows how to search.</summary>
    public bool OffersDaily => Session.Progress.GetInt("LevelWordSearch", 1) == WinsBeforeDaily + 1 && Now() >= NextDailyPuzzleAt;

    /// <summary>The board that has just been completed.</summary>
    public (CategoryInfo Category, int Level) Done { get; private set; }

    void BoardComplete(bool awarded)
    {
        Session.Play(WordSoundManager.Win);
        letterBoard.Tip();
        wordGrid.Hop();
        Run(Finish(awarded, Admire));
    }

    /// <summary>For a button that shows the win panel again.</summary>
    public void NextBtn2() => Run(Finish(awarded: false));

    /// <summary>The picture for so long, then the card, then the win panel; a press leads on at once.</summary>
    IEnumerator<Wait> Finish(bool awarded, float admire = 0)
    {
        if (admire > 0)
        {
            for (float rest = admire; rest > 0 && !Input.Pointer.Pressed; rest -= Time.Delta) yield return Wait.Step;
            UIScreenController.instance?.Show(UIScreenCompleteOverlay.Id, overlay: true, data: awarded);
            yield return Wait.Step;
        }
        for (float rest = OverlayTime + Breath; rest > 0 && !Input.Pointer.Pressed; rest -= Time.Delta) yield return Wait.Step;
        AdCaller.AfterLevel(GateKey, () =>
        {
            Scene.Find<WordSearchGame>()?.ShowWin(awarded);
            BigBanner.instance.bannerBigBannerShow();
        });
    }

    // ------------------------------------------------------------------ the save file

    internal const string FileName = "WordSearch/save.dat";
    SafeFile File => Session.Store.File(FileName);
    /// <summary>What it was at the last good visit, for the day on which it is damaged.</summary>
    SafeFile Spare => Session.Store.File("WordSearch/save.spare.dat");

    public void Save() => File.Save(save.Write());

    /// <summary>False when there is none. For one that is gone or makes no sense the spare steps in.</summary>
    public bool LoadSave()
    {
        save = new() { CurrentHints = startingHints, LevelsToCompleteBeforeAd = adLevelCompleteAmount, NextDailyPuzzleAt = Now() };
        if (Load(File)) { Spare.Save(save.Write()); return true; }
        if (!Load(Spare)) return false;
        Save();
        return true;
    }

    bool Load(SafeFile from)
    {
        if (from.Read() is not { } text) return false;
        try { save = SaveFile.Read(text, Now()); return true; }
        catch (FormatException e) { from.SetAside(e.Message); return false; }
    }
}
