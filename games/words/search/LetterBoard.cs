using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.Search;

/// <summary>The square of letters. The player draws through neighbours, in any direction and round any corner; a found word leaves the board.</summary>
public sealed class LetterBoard : Component
{
    /// <summary>Width of the letters' square, and the share of it between two letters that stays free: a tile's lip needs more room when it is large.</summary>
    const float Side = 960, tileSpacing = .075f;
    /// <summary>Share of a tile that takes the pointer: with all of it every slanting stroke would catch a neighbour.</summary>
    const float tileTouchOffset = .67f;
    /// <summary>A letter takes so long to come, the last one so much longer.</summary>
    const float EnterTime = .24f, Wave = .2f;
    /// <summary>From a letter's leave until the picture shows in its place.</summary>
    const float Opens = .08f;
    const float Lands = .08f;
    static readonly SKRect FrameArea = Box(0, 3, 1000, 1006);

    public event Action<string, IReadOnlyList<LetterTile>, bool>? OnWordFound;
    public event Action<string, Hue>? OnSelectedWordChanged;
    /// <summary>The player has let go of a word; true when it was one of the list.</summary>
    public event Action<bool>? OnReleased;

    readonly List<LetterTile> selectedLetterTiles = [];
    readonly List<string> foundWords = [];
    LetterTile?[] letterTiles = [];
    string[] currentWords = [];
    string selectedWord = "";
    int currentBoardSize;
    float currentTileSize;
    SceneObject? letters;

    public Ribbon Ribbon { get; set; } = null!;
    public Sprite Frame { get; set; } = null!;
    public HiddenPicture Hidden { get; set; } = null!;
    /// <summary>False while the screen slides.</summary>
    public Func<bool> CanPlay { get; set; } = () => true;
    public string SelectedWord => selectedWord;
    /// <summary>The word under way has the colour that it will have in the list.</summary>
    Hue Hue => WordGrid.HueOf(foundWords.Count);

    // ------------------------------------------------------------------ set-up

    /// <summary>The middle of a cell, around the board's middle.</summary>
    public Vector2 Place(int cell)
    {
        float pitch = Side / currentBoardSize, first = -(currentBoardSize - 1) / 2f * pitch;
        return new(first + cell % currentBoardSize * pitch, first + cell / currentBoardSize * pitch);
    }

    public void Setup(GameManager.BoardState state)
    {
        Reset();
        int n = currentBoardSize = state.wordBoardSize;
        currentTileSize = Side / n * (1 - tileSpacing);
        (currentWords, letterTiles) = (state.words, new LetterTile?[n * n]);
        foundWords.AddRange(state.words.Where((_, i) => state.foundWords[i]));
        Frame.Picture = Board(state);
        letters = Object.Add("letters", all =>
        {
            for (int i = 0; i < letterTiles.Length; i++)
                if (state.tileStates[i] == GameManager.TileState.UsedButNotFound) letterTiles[i] = LetterTile.Add(all, Place(i), i, state.tileLetters[i], currentTileSize);
                else if (state.tileStates[i] == GameManager.TileState.Found) Uncover(i, 0);
        });
        // they come in a wave from the upper left corner, and can be touched at once
        foreach (var tile in letterTiles.OfType<LetterTile>())
        {
            tile.Object.Scale = new(.4f);
            tile.Object.ScaleTo(1, EnterTime).Eased(Eases.OutBack).After(Wave * (tile.TileIndex / n + tile.TileIndex % n) / (2 * n));
        }
    }

    /// <summary>The frame with a deep place for each letter.</summary>
    Picture Board(GameManager.BoardState state)
    {
        int n = currentBoardSize;
        Vector2[] wells = [.. Enumerable.Range(0, n * n).Where(i => state.tileStates[i] != GameManager.TileState.NotUsed).Select(Place)];
        float size = currentTileSize;
        return new($"letter board {n} {wells.Length}", FrameArea, c =>
        {
            BoardParts.Frame(c, FrameArea, 64, Pal.Blueberry, Pal.Mix(Pal.Blueberry.Lip, Pal.Blueberry.Shadow, .45f), 14, 22);
            foreach (var p in wells) { using var w = Block(p.X, p.Y + 3, size, size, size * .27f); Well(c, w, Pal.Blueberry.Shadow, 9); }
        });
    }

    public void Reset()
    {
        letters?.Destroy();
        letters = null;
        letterTiles = [];
        foundWords.Clear();
        Clear(found: false);
        Object.Turn = 0;
    }

    /// <summary>A lesson's hand passes over this letter.</summary>
    public void Nod(int cell) => letterTiles[cell]?.Object.Punch(-.07f, .25f);

    /// <summary>Where a letter lies that a hint has shown in the list.</summary>
    public void Shine(int cell) => letterTiles[cell]?.Shine();

    /// <summary>The empty board tips for joy, once the thing on its picture has come down from its hop.</summary>
    public void Tip() => Object.TurnTo(4, .12f).After(Lands).Then(() => Object.TurnTo(-2, .14f).Then(() => Object.TurnTo(0, .12f)));

    // ------------------------------------------------------------------ drawing a word

    protected override void OnStep()
    {
        var pointer = Input.Pointer;
        if (!CanPlay()) { if (selectedWord != "") Clear(found: false); return; }
        foreach (var place in pointer.Stroke) if (pointer.Held || pointer.Released) UpdateSelectedTiles(place);
        if (selectedWord != "" && !pointer.Held) TrySelectWord();
    }

    public void UpdateSelectedTiles(Vector2 stage)
    {
        var p = Object.ToLocal(stage);
        float half = currentTileSize * tileTouchOffset * .5f;
        for (int i = 0; i < letterTiles.Length; i++)
        {
            var middle = Place(i);
            if (letterTiles[i] is not { } tile || MathF.Abs(p.X - middle.X) >= half || MathF.Abs(p.Y - middle.Y) >= half) continue;
            if (!tile.Selected && !tile.Found && CheckCanSelectTile(i)) AddSelectedLetter(tile);
            return;
        }
    }

    /// <summary>The first one is free; then one of the eight neighbours of the last.</summary>
    public bool CheckCanSelectTile(int cell)
    {
        if (selectedLetterTiles.Count == 0) return true;
        int last = selectedLetterTiles[^1].TileIndex, n = currentBoardSize;
        return Math.Abs(last / n - cell / n) <= 1 && Math.Abs(last % n - cell % n) <= 1;
    }

    public void AddSelectedLetter(LetterTile tile)
    {
        tile.SetSelected(true, Hue);
        selectedLetterTiles.Add(tile);
        selectedWord += tile.Letter;
        Ribbon.Grow(Place(tile.TileIndex), tile.Letter, currentTileSize, Hue);
        Session.Play(WordSoundManager.tap(selectedWord.Length));
        OnSelectedWordChanged?.Invoke(selectedWord, Hue);
    }

    public void TrySelectWord()
    {
        string word = selectedWord;
        LetterTile[] tiles = [.. selectedLetterTiles];
        bool found = currentWords.Contains(word) && !foundWords.Contains(word);
        OnReleased?.Invoke(found);
        Clear(found);
        if (found)
        {
            Session.Play(WordSoundManager.Match(word.Length));
            FoundWord(word, tiles);
        }
        Session.Play(WordSoundManager.LetGo);
    }

    /// <summary>A hidden word, drawn from its end.</summary>
    public bool IsBackwards(string word) => string.Concat(word.Reverse()) is var hidden && currentWords.Contains(hidden) && !foundWords.Contains(hidden);

    void Clear(bool found)
    {
        foreach (var tile in selectedLetterTiles) tile.SetSelected(false);
        selectedLetterTiles.Clear();
        Ribbon.Leave(found);
        if (selectedWord == "") return;
        selectedWord = "";
        OnSelectedWordChanged?.Invoke("", Hue);
    }

    public void FoundWord(string word, IReadOnlyList<LetterTile> tiles)
    {
        foundWords.Add(word);
        for (int i = 0; i < tiles.Count; i++) { tiles[i].Found = true; Uncover(tiles[i].TileIndex, i * WordGrid.Apart + Opens); }
        if (FoundAllWords()) Hidden.Complete(tiles.Count * WordGrid.Apart + 2 * Opens);
        OnWordFound?.Invoke(word, tiles, FoundAllWords());
    }

    void Uncover(int cell, float after) => Hidden.Uncover(cell, Place(cell), currentTileSize, after);

    public bool FoundAllWords() => letterTiles.All(t => t is null or { Found: true });
}
