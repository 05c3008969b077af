namespace Tessarine.Games.Duels;

/// <summary>
/// How strong the bot of a visit plays. It begins in the middle, unless a game lets it begin elsewhere; who wins twice without
/// a loss meets the next strength, who loses or draws twice running the one before.
/// </summary>
public sealed class Strength
{
    const int WinsToRise = 2, DrawsToFall = 2;
    int wins, draws;
    bool begun;

    public DifficultyEnum Now { get; private set; } = DifficultyEnum.Medium;
    /// <summary>It has become stronger since the last match, and the player hasn't been told.</summary>
    public bool HasRisen { get; private set; }

    /// <summary>Of the running game, until the player leaves it.</summary>
    public static Strength Here => Session.Current.GameState<Strength>();

    /// <summary>The first match of a visit is played at that strength.</summary>
    public void Begin(DifficultyEnum first)
    {
        if (!begun) Now = first;
        begun = true;
    }

    public void Won()
    {
        draws = 0;
        if (++wins < WinsToRise) return;
        wins = 0;
        HasRisen = Now < DifficultyEnum.Hard;
        if (HasRisen) Now++;
    }

    public void Lost()
    {
        (wins, draws, HasRisen) = (0, 0, false);
        if (Now > DifficultyEnum.Easy) Now--;
    }

    /// <summary>At its best the bot gives way at once: at tic-tac-toe nobody ever beats it then.</summary>
    public void Drawn() { if (++draws == DrawsToFall || Now == DifficultyEnum.Hard) Lost(); }

    /// <summary>True once for each rise.</summary>
    public bool TellsRise()
    {
        bool tells = HasRisen;
        HasRisen = false;
        return tells;
    }
}
