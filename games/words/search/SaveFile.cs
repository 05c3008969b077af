/*
 * Turns the kept state of the game into one line of text and back. Write nests small helpers that
 * each return finished text, and Read takes the parsed map apart with getters that put a default
 * in place of a missing or mistyped value. The keys are spelled out once on each side, in mixed
 * case, and must match exactly. A new field therefore needs a line in both Write and Read, and for
 * boards in both the board's Write and ReadBoard.
 */
using System.Globalization;

namespace Tessarine.Games.Words.Search;

/// <summary>All that the game keeps, as one document. Its form stays as it is to the letter, so that every older file can be read.</summary>
sealed class SaveFile
{
    /// <summary>
    /// Holds the day only, so the time of day is lost on writing and reads back as midnight.
    /// </summary>
    const string DayForm = "yyyyMMdd";
    /// <summary>No more hints than the counter has room for.</summary>
    const int MostHints = 9999;

    public int CurrentHints;
    public string ActiveCategory = "";
    public int ActiveLevelIndex, ActiveDailyPuzzleIndex = -1;
    public DateTime NextDailyPuzzleAt;
    public int LevelsToCompleteBeforeAd;
    /// <summary>
    /// The key has to equal the board's wordBoardId: only the values are written, and Read makes
    /// the keys anew from that id. If an id comes twice, the last board wins.
    /// </summary>
    public Dictionary<string, GameManager.BoardState> SavedBoardStates = [];
    /// <summary>
    /// Only ids with true are written, as a plain list; an entry with false is gone after a reload,
    /// the same as no entry.
    /// </summary>
    public Dictionary<string, bool> CompletedLevels = [];

    // ------------------------------------------------------------------ writing

    public string Write() => Map(
        ("currentHints", Number(CurrentHints)),
        ("activeCategory", Text(ActiveCategory)),
        ("activeLevelIndex", Number(ActiveLevelIndex)),
        ("ActiveDailyPuzzleIndex", Number(ActiveDailyPuzzleIndex)),
        ("NextDailyPuzzleAt", Text(NextDailyPuzzleAt.ToString(DayForm, CultureInfo.InvariantCulture))),
        ("LevelsToCompleteBeforeAd", Number(LevelsToCompleteBeforeAd)),
        ("savedBoardStates", List(SavedBoardStates.Values.Select(Write))),
        ("completedLevels", List(CompletedLevels.Where(l => l.Value).Select(l => Text(l.Key)))));

    /// <summary>
    /// A shown hint becomes one text of two indexes counted from 0: "2,0" is the first letter of
    /// the third word.
    /// </summary>
    static string Write(GameManager.BoardState s) => Map(
        ("wordBoardId", Text(s.wordBoardId)),
        ("wordBoardSize", Number(s.wordBoardSize)),
        ("nextHintIndex", Number(s.nextHintIndex)),
        ("words", List(s.words.Select(Text))),
        ("foundWords", List(s.foundWords.Select(f => f ? "True" : "False"))),
        ("tileStates", List(s.tileStates.Select(t => Number((int)t)))),
        ("tileLetters", List(s.tileLetters.Select(c => Text(c.ToString())))),
        ("hintLetters", List(s.hintLettersShown.Select(h => Text($"{Number(h.Word)},{Number(h.Letter)}")))));

    /// <summary>
    /// The fixed culture keeps digits and minus sign the same whatever language the device is set
    /// to.
    /// </summary>
    static string Number(int n) => n.ToString(CultureInfo.InvariantCulture);
    /// <summary>
    /// Backslashes go first; the other way round, those put before the quotes would be doubled as
    /// well. The text a"b is written as "a\"b".
    /// </summary>
    static string Text(string s) => $"\"{s.Replace("\\", "\\\\").Replace("\"", "\\\"")}\"";
    static string List(IEnumerable<string> items) => $"[{string.Join(',', items)}]";
    /// <summary>
    /// Values go in as they are, so they must already have passed through Number, Text, List or
    /// Map; keys are not escaped.
    /// </summary>
    static string Map(params (string Key, string Value)[] members) => $"{{{string.Join(',', members.Select(m => $"\"{m.Key}\":{m.Value}"))}}}";

    // ------------------------------------------------------------------ reading: what is missing reads as 0, false or an empty text

    /// <summary>A <see cref="FormatException"/> tells that the text is no save file.</summary>
    public static SaveFile Read(string text, DateTime now)
    {
        // A list, a bare value or null at the top is refused here; below this level wrong types
        // mostly turn into defaults.
        var map = LooseJson.Parse(text) as Dictionary<string, object?> ?? throw new FormatException("It is no map.");
        // An empty day means now. Otherwise it is the midnight of that day, but no later than the
        // coming midnight: a day ten days ahead becomes tomorrow. A day in another form throws a
        // FormatException.
        string day = TextOf(map, "NextDailyPuzzleAt");
        return new()
        {
            CurrentHints = Math.Clamp(NumberOf(map, "currentHints"), 0, MostHints),
            ActiveCategory = TextOf(map, "activeCategory"),
            ActiveLevelIndex = NumberOf(map, "activeLevelIndex"),
            ActiveDailyPuzzleIndex = NumberOf(map, "ActiveDailyPuzzleIndex"),
            NextDailyPuzzleAt = day == "" ? now : Earlier(DateTime.ParseExact(day, DayForm, CultureInfo.InvariantCulture), now.Date.AddDays(1)),
            LevelsToCompleteBeforeAd = NumberOf(map, "LevelsToCompleteBeforeAd"),
            SavedBoardStates = ListOf(map, "savedBoardStates").OfType<Dictionary<string, object?>>().Select(ReadBoard).GroupBy(s => s.wordBoardId).ToDictionary(g => g.Key, g => g.Last()),
            CompletedLevels = ListOf(map, "completedLevels").OfType<string>().Distinct().ToDictionary(id => id, _ => true),
        };
    }

    /// <summary>
    /// Bad entries in words, foundWords, tileStates and tileLetters become defaults instead of
    /// being dropped, because their position tells which word or tile they belong to. Hints carry
    /// their own indexes, so unreadable ones are left out.
    /// </summary>
    static GameManager.BoardState ReadBoard(Dictionary<string, object?> map) => new()
    {
        wordBoardId = TextOf(map, "wordBoardId"),
        wordBoardSize = NumberOf(map, "wordBoardSize"),
        nextHintIndex = NumberOf(map, "nextHintIndex"),
        words = [.. ListOf(map, "words").Select(w => w as string ?? "")],
        foundWords = [.. ListOf(map, "foundWords").Select(f => f is true)],
        tileStates = [.. ListOf(map, "tileStates").Select(t => (GameManager.TileState)Whole(t))],
        tileLetters = [.. ListOf(map, "tileLetters").Select(l => l is string { Length: > 0 } s ? s[0] : '\0')],
        hintLettersShown = [.. ListOf(map, "hintLetters").OfType<string>().Select(ReadHint).OfType<(int, int)>()],
    };

    /// <summary>
    /// Takes exactly two whole numbers: "2,0" gives (2, 0), while "2" or "2,x" gives null, which
    /// ReadBoard filters out.
    /// </summary>
    static (int, int)? ReadHint(string text) =>
        text.Split(',') is [var word, var letter] && int.TryParse(word, CultureInfo.InvariantCulture, out int w) && int.TryParse(letter, CultureInfo.InvariantCulture, out int l) ? (w, l) : null;

    /// <summary>Nobody waits longer than a day for the next puzzle, also after the clock was set back.</summary>
    static DateTime Earlier(DateTime a, DateTime b) => a < b ? a : b;

    /// <summary>
    /// Clamped before the cast, so 3e10 becomes int.MaxValue; fractions are cut off, 2.9 to 2.
    /// </summary>
    static int Whole(object? value) => value is double d ? (int)Math.Clamp(d, int.MinValue, int.MaxValue) : 0;
    static int NumberOf(Dictionary<string, object?> map, string key) => Whole(map.GetValueOrDefault(key));
    static string TextOf(Dictionary<string, object?> map, string key) => map.GetValueOrDefault(key) as string ?? "";
    /// <summary>
    /// A missing key or another type gives an empty list, so callers can go on without a null
    /// check.
    /// </summary>
    static List<object?> ListOf(Dictionary<string, object?> map, string key) => map.GetValueOrDefault(key) as List<object?> ?? [];
}
