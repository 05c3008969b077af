namespace Tessarine.Games.Words.LetterDish;

/// <summary>The hidden answers above the dish. Judges every word that the player spells, and gives the hints.</summary>
public sealed class WordRegion : Component
{
    public const float Left = 40, Top = 190, Width = 1000, Height = 560;
    /// <summary>So many answers are worth a word of praise in the end.</summary>
    const int Many = 6;
    /// <summary>Letters that were given while the player was away are shown so long after his return.</summary>
    const float ResumeDelay = .5f;

    public static WordRegion? instance => Session.Current.Find<WordRegion>();

    public required GameLevel gameLevel { get; set; }
    public Hue Hue { get; set; }
    public List<LineWord> lines { get; } = [];
    public BoardLayout Layout { get; private set; } = null!;
    public bool AllShown => lines.TrueForAll(l => l.isShown);
    TextPreview textPreview = null!;
    WordMainController game = null!;

    protected override void OnCreated() => Load(gameLevel);
    protected override void OnStart()
    {
        (textPreview, game) = (Scene.Find<TextPreview>()!, Scene.Find<WordMainController>()!);
        Session.FrontChanged += Resume;
        Call(OfferHelp, WordParts.Patience);
    }

    /// <summary>Nothing was found for a while: another order of the letters may help, or a hint.</summary>
    void OfferHelp()
    {
        if (!game.isGameComplete) FootRow.Offer([Scene.Stage.Child("shuffle")!, Scene.Stage.Child("hint button")!]);
    }

    protected override void OnDestroyed() => Session.FrontChanged -= Resume;
    void Resume(bool front) { if (front) Call(UpdateBoard, ResumeDelay); }

    public void Load(GameLevel level)
    {
        Layout = BoardLayout.Of([.. level.answers.Select(a => a.Length)], Width, Height);
        string[] progress = GetLevelProgress();
        if (!CheckLevelProgress(progress, level.answers)) { ClearLevelProgress(); progress = []; }
        for (int i = 0; i < level.answers.Length; i++)
        {
            var line = Object.Add("line", new Vector2(Left, Top) + Layout.Places[i]).Add<LineWord>(l => (l.answer, l.cellSize, l.Hue) = (level.answers[i], Layout.cellSize, Hue));
            line.Build();
            if (progress.Length > 0) line.SetProgress(progress[i]);
            lines.Add(line);
        }
    }

    // ------------------------------------------------------------------ words and hints

    /// <summary>What the player has let go of, in capitals.</summary>
    public void CheckAnswer(string word)
    {
        if (word == "" || game.isGameComplete) return;
        // a single letter was only touched
        if (word.Length == 1) { textPreview.FadeOut(); return; }
        if (lines.Find(l => l.answer == word) is { } line)
        {
            if (line.isShown)
            {
                textPreview.SetExistColor();
                Session.Play(WordSoundManager.LetGo);
                foreach (var cell in line.cells) cell.Hop(0);
            }
            else
            {
                textPreview.SetAnswerColor();
                line.ShowAnswer(textPreview.PlaceOf);
                Scene.Find<Landscape>()?.Feel(Mood.Joy);
                Session.Play(WordSoundManager.Match(word.Length));
                if (line == lines[^1]) Scene.Find<Compliment>()?.ShowRandom(line.Flight);
                CheckGameComplete(line.Flight);
            }
        }
        else if (gameLevel.validWords.Contains(word)) Scene.Find<ExtraWord>()!.ProcessWorld(word);
        else
        {
            textPreview.SetWrongColor();
            Session.Play(WordSoundManager.wrong);
            Scene.Find<Landscape>()?.Feel(Mood.Worried);
        }
        textPreview.FadeOut();
    }

    /// <summary>The first one ever is free; each later one costs a short pause.</summary>
    public void HintClick(Button button)
    {
        if (AllShown) { button.Refuse(); return; }
        int before = Math.Clamp(Session.Progress.GetInt("RURUVOVERAV_HINT_INDEX"), 0, int.MaxValue - 1);
        Session.Progress.Set("RURUVOVERAV_HINT_INDEX", before + 1);
        if (before < 1) OnReward(); else Rewards.Ask(this, "UnlockItem", OnReward);
    }

    public void OnReward()
    {
        if (game.isGameComplete) return;
        Session.Play(WordSoundManager.Hint);
        if (lines.Find(l => !l.isShown) is not { } line) return;
        line.ShowHint();
        string key = $"numhint_used_{GameState.Current}";
        Session.Progress.Set(key, Session.Progress.GetInt(key) + 1);
        CheckGameComplete();
    }

    public void CheckGameComplete(float landed = 0)
    {
        SaveLevelProgress();
        CancelCalls(OfferHelp);
        Call(OfferHelp, WordParts.Patience);
        if (!AllShown || game.isGameComplete) return;
        ClearLevelProgress();
        if (lines.Count >= Many) Scene.Find<Compliment>()?.ShowRandom(landed);
        game.OnComplete(landed);
    }

    // ------------------------------------------------------------------ what is kept of the frontier's level

    public void SaveLevelProgress() { if (Prefs.IsLastLevel) Prefs.LevelProgress = [.. lines.Select(l => l.Progress)]; }
    public string[] GetLevelProgress() => Prefs.IsLastLevel ? Prefs.LevelProgress : [];
    public void ClearLevelProgress() { if (Prefs.IsLastLevel) Prefs.LevelProgress = []; }
    /// <summary>One that is all open was won: it can't be played on.</summary>
    public static bool CheckLevelProgress(string[] progress, string[] answers) =>
        progress.Length == answers.Length && !progress.Where((p, i) => p.Length != answers[i].Length).Any() && progress.Any(p => p.Any(c => c != '1'));

    public void UpdateBoard()
    {
        string[] progress = GetLevelProgress();
        if (!game.isGameComplete && CheckLevelProgress(progress, gameLevel.answers)) for (int i = 0; i < lines.Count; i++) lines[i].SetProgress(progress[i]);
    }
}
