using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.Search;

/// <summary>One empty place for a letter of the list, and what stands in it.</summary>
public sealed class GridTile(SceneObject place, Sprite sprite, char letter)
{
    public SceneObject gridTileObject { get; } = place;
    public Sprite Sprite { get; } = sprite;
    public char letter { get; } = letter;
    public bool displayed { get; set; }
}

/// <summary>The hidden words in rows, an empty place a letter. Found words fly in; hints show single letters.</summary>
public sealed class WordGrid : Component
{
    public static readonly SKRect Card = new(40, 190, 1040, 490);
    /// <summary>Room for the rows, and the measures of a letter at full size.</summary>
    const float Width = 950, Height = 262, tileSize = 59, spaceBetweenLetters = 4, spaceBetweenWords = 38;
    /// <summary>From row to row, and the least of it when there are many.</summary>
    const float Row = 90, Tight = 73;
    const float Largest = 1.4f, Finer = .02f;
    const float FlyTime = .4f;
    /// <summary>From letter to letter of a found word.</summary>
    internal const float Apart = .04f;

    static readonly Hue[] hues = [Pal.Tangerine, Pal.Fern, Pal.Guava, Pal.Sky, Pal.Honey, Pal.Grape, Pal.Cherry, Pal.Lagoon];
    /// <summary>The colour of the word that is found after so many others.</summary>
    public static Hue HueOf(int found) => hues[found % hues.Length];

    readonly Dictionary<string, GridTile[]> allGridTiles = [];
    string[] currentWords = [];
    SceneObject? rows;
    int found;

    /// <summary>How much the letters had to shrink (or could grow) for all rows to fit.</summary>
    public float Zoom { get; private set; } = 1;
    public bool HasHidden => allGridTiles.Values.Any(w => w.Any(t => !t.displayed));
    /// <summary>What flies to the list flies above everything on the screen.</summary>
    public SceneObject animationContainer { get; set; } = null!;

    // ------------------------------------------------------------------ set-up

    /// <summary>The words row by row, as many in a row as there is room for.</summary>
    internal static List<List<string>> Rows(IReadOnlyList<string> words, float zoom)
    {
        List<List<string>> rows = [[]];
        float used = 0;
        foreach (string word in words)
        {
            float width = WidthOf(word) * zoom + (rows[^1].Count > 0 ? spaceBetweenWords * zoom : 0);
            if (used + width > Width && rows[^1].Count > 0) { rows.Add([]); (used, width) = (0, WidthOf(word) * zoom); }
            rows[^1].Add(word);
            used += width;
        }
        return rows;
    }

    static float WidthOf(string word) => tileSize * word.Length + spaceBetweenLetters * (word.Length - 1);

    /// <summary>The largest letters with which all rows fit.</summary>
    internal static float Fit(IReadOnlyList<string> words)
    {
        float zoom = Largest;
        while (zoom > Finer && (Rows(words, zoom).Count * Tight * zoom > Height || words.Max(WidthOf) * zoom > Width)) zoom -= Finer;
        return zoom;
    }

    public void Setup(GameManager.BoardState state)
    {
        Reset();
        currentWords = state.words;
        Zoom = Fit(currentWords);
        var lines = Rows(currentWords, Zoom);
        float pitch = MathF.Min(Row * Zoom, Height / lines.Count);
        rows = Object.Add("rows", all =>
        {
            for (int r = 0; r < lines.Count; r++)
            {
                float x = 540 - (lines[r].Sum(WidthOf) + spaceBetweenWords * (lines[r].Count - 1)) * Zoom / 2 + tileSize * Zoom / 2;
                float y = Card.MidY - 4 + (r - (lines.Count - 1) / 2f) * pitch;
                foreach (string word in lines[r])
                {
                    allGridTiles[word] = [.. word.Select((letter, i) =>
                    {
                        var place = all.Add("place", x + i * (tileSize + spaceBetweenLetters) * Zoom, y);
                        return new GridTile(place, place.Show(Empty), letter);
                    })];
                    x += (WidthOf(word) + spaceBetweenLetters + spaceBetweenWords) * Zoom - spaceBetweenLetters * Zoom;
                }
            }
        });
        for (int i = 0; i < currentWords.Length; i++)
            if (state.foundWords[i]) { foreach (var t in allGridTiles[currentWords[i]]) Display(t, HueOf(found)); found++; }
        foreach (var (word, letter) in state.hintLettersShown) if (allGridTiles[currentWords[word]][letter] is { displayed: false } t) DisplayLetter(t);
    }

    public void Reset()
    {
        rows?.Destroy();
        rows = null;
        allGridTiles.Clear();
        found = 0;
    }

    // ------------------------------------------------------------------ places and letters

    float Size => tileSize * Zoom;
    Picture Empty => EmptyOf(Size);
    static Picture EmptyOf(float size) => new($"list place {size:0.#}", Box(0, 3, size, size * 1.1f), c => PaintEmpty(c, size)) { Margin = 8 };
    static void PaintEmpty(SKCanvas c, float size)
    {
        using var w = Block(0, size * .05f, size, size * 1.1f, size * .3f);
        Well(c, w, Pal.Mix(Pal.Grape.Light, Pal.Cream.Body, .42f), 5);
    }

    void Display(GridTile tile, Hue hue)
    {
        (tile.displayed, tile.Sprite.Picture) = (true, LetterTile.Look(tile.letter, Size + 2, hue));
    }

    /// <summary>A letter that a hint has shown.</summary>
    public void DisplayLetter(GridTile tile)
    {
        tile.displayed = true;
        float size = Size;
        char letter = tile.letter;
        tile.Sprite.Picture = new($"list hint {letter} {size:0.#}", Box(0, 3, size, size * 1.1f), c =>
        {
            PaintEmpty(c, size);
            Text(c, letter.ToString(), 0, size * .06f, size * .68f, Pal.Grape.Lip);
        }) { Margin = 8 };
    }

    /// <summary>Shows the next letter, one word after the other in turn.</summary>
    public (bool Shown, int Word, int Letter) DisplayNextHint(ref int nextHint)
    {
        for (int k = 0; k < currentWords.Length; k++)
        {
            int word = (nextHint + k) % currentWords.Length, letter = Array.FindIndex(allGridTiles[currentWords[word]], t => !t.displayed);
            if (letter < 0) continue;
            var tile = allGridTiles[currentWords[word]][letter];
            DisplayLetter(tile);
            tile.gridTileObject.Punch(.35f, .3f);
            animationContainer.Sparkle(tile.gridTileObject.WorldPosition, 5);
            nextHint = (word + 1) % currentWords.Length;
            return (true, word, letter);
        }
        return (false, -1, -1);
    }

    /// <summary>The letters leave the board one by one and fly to their places.</summary>
    public void FoundWord(string word, IReadOnlyList<LetterTile> letterTiles, Action callback)
    {
        if (!allGridTiles.TryGetValue(word, out var places))
        {
            Log.Error($"There is no word \"{word}\" on the WordGrid. Hidding the GameTiles.");
            foreach (var t in letterTiles) t.Object.SetActive(false);
            callback();
            return;
        }
        var hue = HueOf(found++);
        for (int i = 0; i < places.Length; i++)
        {
            var (place, tile, last) = (places[i], letterTiles[i], i == places.Length - 1);
            place.displayed = true;
            tile.Colour(hue);
            var o = tile.Object;
            o.KillTweens();
            o.MoveTo(animationContainer);
            float wait = i * Apart;
            o.ScaleTo(Size / tile.Size, FlyTime).Eased(Eases.InOutQuad).After(wait);
            o.TurnTo(i % 2 == 0 ? 8 : -8, FlyTime / 2).Loop(2).After(wait);
            o.FlyTo(place.gridTileObject.WorldPosition, FlyTime, 60).Eased(Eases.InOutQuad).After(wait).Then(() =>
            {
                o.Destroy();
                if (!place.gridTileObject.Alive) { if (last) callback(); return; }
                Display(place, hue);
                place.gridTileObject.Punch(.12f, .16f);
                animationContainer.Sparkle(place.gridTileObject.WorldPosition, 2, reach: 260, size: 18);
                Session.Play(WordSoundManager.Lands);
                if (last) callback();
            });
        }
    }

    /// <summary>All words hop, one after the other.</summary>
    public void Hop()
    {
        for (int w = 0; w < currentWords.Length; w++)
            foreach (var t in allGridTiles[currentWords[w]])
            {
                float y = t.gridTileObject.Y;
                t.gridTileObject.MoveYTo(y - 14, .09f).Loop(2).After(w * .07f);
            }
    }
}
