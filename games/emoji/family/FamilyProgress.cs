namespace Tessarine.Games.Emoji;

/// <summary>What the family stores. All its games share these numbers, and lead to one another only by them.</summary>
sealed class FamilyProgress(Section store)
{
    public static FamilyProgress Of(Session session) => new(session.Store.Section(nameof(GameName.EmojiPuzzle)));

    public Section Store => store;

    int Get(string key) => Math.Max(0, store.GetInt(key));

    /// <summary>The level of matching that comes next, from 0. After the last one it reads <see cref="Match.MatchingLevels.Count"/> until matching is opened again.</summary>
    public int MatchGameLevel { get => Get("MatchGameLevel"); set => store.Set("MatchGameLevel", value); }
    /// <summary>How often all levels of matching have been played: each time they come in another guise.</summary>
    public int MatchRound { get => Get("MatchRound"); set => store.Set("MatchRound", value); }
    /// <summary>The place of the quiz or tic-tac-toe that comes next; see <see cref="MiniGames"/>.</summary>
    public int Level1SubLevel { get => Get("Level1SubLevel"); set => store.Set("Level1SubLevel", value); }
    /// <summary>All wins of the family together.</summary>
    public int MatchAndMiniGames { get => Get("MatchAndMiniGames"); set => store.Set("MatchAndMiniGames", value); }
    /// <summary>Levels that were passed without a win and that <see cref="MatchAndMiniGames"/> leaves out.</summary>
    public int Skipped { get => Get("SkippedLevels"); set => store.Set("SkippedLevels", value); }
    /// <summary>The one count that the player sees in all games of the family, whatever each of them stores.</summary>
    public string Title => $"LEVEL {(long)MatchAndMiniGames + Skipped + 1}";
    public int ConnectImageLevel { get => Get("ConnectImageLevel"); set => store.Set("ConnectImageLevel", value); }
    public int Coins { get => Get("coins"); set => store.Set("coins", value); }

    public bool IsQuizDue { get => Get("IsQuizLevel") == 1; set => store.Set("IsQuizLevel", value ? 1 : 0); }
    public bool IsImageDue { get => Get("IsConnectImageLevel") == 1; set => store.Set("IsConnectImageLevel", value ? 1 : 0); }
    public bool IsAnyDue => IsQuizDue || IsImageDue;

    /// <summary>After each pair of levels a surprise: a quiz and a picture to put together, in turn. One that still waits comes first.</summary>
    public void MakeNextDue()
    {
        if (IsAnyDue) return;
        bool image = Get("QuizOrConnectImageLvl") == 1;
        store.Set("QuizOrConnectImageLvl", image ? 0 : 1);
        (IsQuizDue, IsImageDue) = (!image, image);
    }

    /// <summary>A won game of the family, except matching: that leaves what is due.</summary>
    public void CountWin()
    {
        (IsQuizDue, IsImageDue) = (false, false);
        MatchAndMiniGames++;
    }

    /// <summary>From the very first level again; only coins and pictures stay.</summary>
    public void StartOver()
    {
        (Level1SubLevel, MatchGameLevel, MatchRound, MatchAndMiniGames, Skipped) = (0, 0, 0, 0, 0);
        (IsQuizDue, IsImageDue) = (false, false);
    }
}
