/*
 * Promises gifts for time away and pays them on return. When the component is destroyed or the
 * session leaves the front, OutGame queues messages, stores what they promise and stamps the time.
 * When it is created or the front comes back, InGame compares the hours passed with each promise,
 * pays what is due and clears the messages. The ingame flag makes the two alternate, and Tell
 * reports the rubies once InGame has counted them.
 */
using Tessarine.Games.Template;

namespace Tessarine.Games.Words.LetterDish;

/// <summary>Where messages to players who are away would go. This one keeps them and tells nobody.</summary>
public sealed class LocalNotifications
{
    public List<(float Hours, string Title, string Text)> Waiting { get; } = [];
    public void Send(float hours, string title, string text) => Waiting.Add((hours, title, text));
    public void CancelAll() => Waiting.Clear();
}

/// <summary>Who stays away for a day finds another letter open, who stays away for days finds rubies. Every end of the scene counts as leaving.</summary>
public sealed class NotificationController : Component
{
    /// <summary>
    /// The position in each array is part of the stored key: letters use numbers 1 and 2, rubies 3
    /// to 7. Reordering the hours would tie stored promises to other waiting times.
    /// </summary>
    static readonly int[] letterHours = [24, 48], rubyHours = [96, 168, 240, 360, 720];
    bool ingame;
    /// <summary>
    /// Rubies paid but not yet announced.
    /// </summary>
    int given;

    static LocalNotifications Messages => Session.Current.State<LocalNotifications>();
    static string LetterKey(int i) => $"is_noti_{i + 1}_enabled";
    static string RubyKey(int i) => $"noti_{i + 3}_ruby";
    const string LeftKey = "out_game_time";

    protected override void OnCreated() { Session.FrontChanged += Front; InGame(); }
    protected override void OnStart() => Tell();
    protected override void OnDestroyed() { Session.FrontChanged -= Front; OutGame(); }
    void Front(bool here) { if (here) { InGame(); Tell(); } else OutGame(); }

    public void OutGame()
    {
        // Losing the front and then being destroyed would otherwise stamp the time and promise
        // twice.
        if (!ingame) return;
        ingame = false;
        var store = Session.Progress;
        // The index is also the number of hidden letters to skip, so the second message names the
        // letter that follows the first one's.
        for (int i = 0; i < letterHours.Length; i++)
            if (Prefs.HasProgress && GetUnlockLetter(i) is { } letter)
            {
                PushUnlockLetter(letter, letterHours[i]);
                store.Set(LetterKey(i), 1);
            }
        for (int i = 0; i < rubyHours.Length; i++) store.Set(RubyKey(i), PushFreeRuby(rubyHours[i]));
        CPlayerPrefs.SetDouble(LeftKey, CUtils.GetCurrentTime());
    }

    static void PushUnlockLetter(char letter, float hours) =>
        Messages.Send(hours, "Unlock letter", $"We unlocked a letter {letter} for you. Open the game and continue :)");

    /// <summary>How many it promises.</summary>
    static int PushFreeRuby(float hours)
    {
        // The upper bound is exclusive, so 5 to 7. InGame clamps each stored gift to 7; a larger
        // gift needs both changed.
        int amount = Session.Current.Looks.Next(5, 8);
        Messages.Send(hours, "Ruby gift", $"You got {amount} free rubies. Let's play and challenge yourself");
        return amount;
    }

    public static void GiveFreeRuby(int amount) => CurrencyController.CreditBalance(amount);

    public void InGame()
    {
        if (ingame) return;
        ingame = true;
        var store = Session.Progress;
        if (CPlayerPrefs.HasKey(LeftKey))
        {
            double hours = (CUtils.GetCurrentTime() - CPlayerPrefs.GetDouble(LeftKey, CUtils.GetCurrentTime())) / 3600;
            // used up: nobody gets his gifts twice
            CPlayerPrefs.DeleteKey(LeftKey);
            // Each call opens the letter that is then the first hidden one, so after 50 hours two
            // different letters open.
            for (int i = 0; i < letterHours.Length; i++) if (hours > letterHours[i] && store.GetInt(LetterKey(i)) == 1 && Prefs.HasProgress) UnlockLetter();
            // Gifts add up: 200 hours away pass both 96 and 168, so promises of 5 and 6 pay 11.
            int rubies = Enumerable.Range(0, rubyHours.Length).Where(i => hours > rubyHours[i]).Sum(i => Math.Clamp(store.GetInt(RubyKey(i)), 0, 7));
            if (rubies > 0) GiveFreeRuby(rubies);
            given += rubies;
        }
        // OutGame only writes 1 here, so an old promise has to be cleared or it would count next
        // time.
        for (int i = 0; i < letterHours.Length; i++) store.Set(LetterKey(i), 0);
        Messages.CancelAll();
    }

    void Tell()
    {
        if (given > 0) Template.Toast.instance.ShowMessage($"You got {given} free rubies");
        given = 0;
    }

    /// <summary>The hidden letter after <paramref name="skip"/> others; never the last one of the level.</summary>
    public static (int Line, int Cell)? GetUnlockLetterIndex(IReadOnlyList<string> progress, int skip)
    {
        var hidden = progress.SelectMany((p, line) => p.Select((c, cell) => (c, line, cell))).Where(h => h.c == '0').ToArray();
        return hidden.Length - skip >= 2 ? (hidden[skip].line, hidden[skip].cell) : null;
    }

    public static char? GetUnlockLetter(int skip)
    {
        if (Utils.Load(Prefs.Unlocked) is not { } level || GetUnlockLetterIndex(Prefs.LevelProgress, skip) is not var (line, cell)) return null;
        // Stored progress may not fit the level's answers, hence the bounds check.
        return line < level.answers.Length && cell < level.answers[line].Length ? level.answers[line][cell] : null;
    }

    public static void UnlockLetter()
    {
        string[] progress = Prefs.LevelProgress;
        if (GetUnlockLetterIndex(progress, 0) is not var (line, cell)) return;
        // Strings can't be changed in place, so the line is put together anew: cell 1 of "100"
        // gives "110".
        progress[line] = $"{progress[line][..cell]}1{progress[line][(cell + 1)..]}";
        Prefs.LevelProgress = progress;
    }
}
