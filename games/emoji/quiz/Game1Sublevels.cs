namespace Tessarine.Games.Emoji.Quiz;

/// <summary>One quiz: a figure in trouble, and the two options that help it.</summary>
sealed class Game1Sublevels
{
    /// <summary>So many options are asked for.</summary>
    public const int Asked = 2;

    public required string Scene { get; init; }
    public required Thing[] Options { get; init; }
    public required int[] requiredOptions { get; init; }
    public required string Trouble { get; init; }
    public required string Happy { get; init; }
    /// <summary>How the happy figure celebrates, and what puffs out round it.</summary>
    public required (string Antic, string Puff) Finish { get; init; }
    /// <summary>Somebody is in trouble, not something.</summary>
    public bool HasFace => Trouble.Contains('#') || Trouble.Contains("eyes");

    public List<int> submittedOptions { get; } = [];
    public int counter => submittedOptions.Count;
    public bool IsDecided => counter >= Asked;
    public bool IsWon => IsDecided && submittedOptions.All(requiredOptions.Contains);

    /// <summary>By their places; where there is none, a tic-tac-toe is played.</summary>
    public static IReadOnlyDictionary<int, Func<Game1Sublevels>> All => all.Value;
    static readonly Lazy<Dictionary<int, Func<Game1Sublevels>>> all = new(() =>
    {
        Dictionary<int, Func<Game1Sublevels>> read = [];
        foreach (string block in LevelFile.Read("emoji/quiz/levels/quizzes.txt").Split("\nplace ").Skip(1))
        {
            string[] lines = block.Split('\n');
            string Line(string word) => lines.First(l => l.StartsWith(word + " ", StringComparison.Ordinal))[(word.Length + 1)..].Trim();
            int[] right = [.. Line("right").Split(' ').Select(int.Parse)];
            read.Add(int.Parse(lines[0]), () => new()
            {
                Scene = Line("scene"),
                Options = [.. Line("things").Split(", ").Select(Thing.Read)],
                requiredOptions = right,
                Trouble = Line("trouble"),
                Happy = Line("happy"),
                Finish = Line("finish").Split(' ', 2) is [var antic, var puff] ? (antic, puff) : throw new FormatException(lines[0]),
            });
        }
        return read;
    });
}
