namespace Tessarine.Games.Duels.Ludo;

/// <summary>What a move has brought.</summary>
public sealed record LudoMove(int Token, int From, int To, IReadOnlyList<int> Captured, bool Won)
{
    public bool LeftTheYard => From < 0;
}

/// <summary>One side in the plain rules: where its tokens are, and what a roll lets it do.</summary>
public sealed class LudoPlayer(bool isRed)
{
    public const int Tokens = 4, InYard = -1;
    /// <summary>The third six in a row is forfeited.</summary>
    const int MostSixes = 2;

    public bool isRed { get; } = isRed;
    /// <summary>The index of each token's cell on its side's path.</summary>
    public int[] stepNum { get; } = [InYard, InYard, InYard, InYard];
    public bool isAnyOneOpenToMove => stepNum.Any(s => s != InYard);
    public int steps { get; private set; } = -1;
    /// <summary>The side plays again after this move.</summary>
    public bool isSix { get; private set; }
    public int NumberOfSixesInRow { get; private set; }
    bool hasRolled;

    /// <summary>The first roll of a match is a six, so that a token comes out.</summary>
    public int Roll(Random random)
    {
        int value = hasRolled ? random.Next(1, 7) : 6;
        hasRolled = true;
        return value;
    }

    /// <summary>The tokens that may move with that roll; with none the turn goes on by <see cref="PlaysAgain"/>.</summary>
    public IReadOnlyList<int> GetNumberFromDice(int value)
    {
        steps = value;
        if (value == 6) return OnSix6();
        if (!isAnyOneOpenToMove) return [];
        NumberOfSixesInRow = 0;
        return OnTheWay(value);
    }

    /// <summary>Those on the path that can still go so far.</summary>
    IReadOnlyList<int> OnTheWay(int value) => Where(s => s != InYard && s + value < LudoBoard.PathLength);

    /// <summary>Nobody may move with that roll: it is over as soon as it is thrown.</summary>
    public bool IsStuck(int value) => value != 6 && OnTheWay(value).Count == 0;

    /// <summary>Its first token stands before the goal and waits for its number.</summary>
    public bool Waits => stepNum.Max() >= LudoBoard.Shared;

    /// <summary>Of its first token, to the goal.</summary>
    public int StepsLeft => LudoBoard.Goal - Math.Max(0, stepNum.Max());

    /// <summary>The rolls that bring a token home at once.</summary>
    public int[] WinningRolls => [.. stepNum.Where(s => s >= LudoBoard.Goal - 6).Select(s => LudoBoard.Goal - s).Distinct().Order()];

    IReadOnlyList<int> OnSix6()
    {
        isSix = NumberOfSixesInRow++ < MostSixes;
        return isSix ? Where(s => s + 6 < LudoBoard.PathLength) : [];
    }

    IReadOnlyList<int> Where(Func<int, bool> may) => [.. Enumerable.Range(0, Tokens).Where(i => may(stepNum[i]))];

    public LudoMove MoveToken(int token, LudoPlayer other)
    {
        int from = stepNum[token], to = from == InYard ? 0 : from + steps;
        stepNum[token] = to;
        int[] captured = LudoBoard.IsSafe(isRed, to) ? [] : [.. other.Where(s => LudoBoard.RingCell(other.isRed, s) == LudoBoard.RingCell(isRed, to))];
        foreach (int i in captured) other.stepNum[i] = InYard;
        if (captured.Length > 0)
        {
            isSix = true;
            if (!other.isAnyOneOpenToMove) other.NumberOfSixesInRow = 0;
        }
        return new(token, from, to, captured, to == LudoBoard.Goal);
    }

    /// <summary>At the end of a move: does the same side roll again?</summary>
    public bool PlaysAgain()
    {
        bool again = isSix;
        isSix = false;
        return again;
    }
}
