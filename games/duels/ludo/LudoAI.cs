namespace Tessarine.Games.Duels.Ludo;

/// <summary>Which of the tokens that may move the bot takes.</summary>
public sealed class LudoAI(Random random)
{
    public DifficultyEnum currentDifficulty { get; set; } = DifficultyEnum.Hard;

    public int Choose(LudoPlayer own, LudoPlayer other, IReadOnlyList<int> tokens, int stepCount)
    {
        if (currentDifficulty != DifficultyEnum.Easy)
        {
            // for a token in the yard the same sum counts, though it comes out on its start
            int Target(int token) => own.stepNum[token] + stepCount;
            foreach (int t in tokens) if (Target(t) == LudoBoard.Goal) return t;
            foreach (int t in tokens) if (LudoBoard.RingCell(own.isRed, Target(t)) is { } cell && other.stepNum.Any(s => LudoBoard.RingCell(other.isRed, s) == cell)) return t;
            if (currentDifficulty == DifficultyEnum.Hard && stepCount != 6) return tokens.MaxBy(t => own.stepNum[t]);
        }
        return tokens[random.Next(tokens.Count)];
    }
}
