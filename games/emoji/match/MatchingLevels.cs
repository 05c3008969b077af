namespace Tessarine.Games.Emoji.Match;

/// <summary>One line between two options. Options 0 to 2 stand on the left, 3 to 5 on the right.</summary>
public sealed class MatchCombination
{
    public int pointA, pointB;
    public bool hasSubmitted, isCorrectMatch;

    public bool Has(int option) => hasSubmitted && (pointA == option || pointB == option);
}

/// <summary>One level: three pictures on the left, their partners on the right, and up to three lines between them.</summary>
sealed class MatchingLevels(string headline, Pair[] pairs, int[] partners)
{
    public const int Count = 40;
    public const int Sides = 3;

    /// <summary>To which slots the options go, left 0 to 2 and right 0 to 2, by the number of the arrangement.</summary>
    static readonly int[][] arrangements = [[0, 1, 2, 0, 1, 2], [2, 0, 1, 1, 0, 2], [1, 2, 0, 0, 2, 1], [0, 2, 1, 1, 2, 0], [2, 0, 1, 2, 1, 0]];
    public static int Arrangements => arrangements.Length;
    public static int SlotOf(int option, int arrangement) => arrangements[arrangement][option];

    /// <summary>The question that all three pairs answer.</summary>
    public string Headline => headline;
    public CardLook[] leftSideOptions { get; } = [.. pairs.Select(p => p.Left)];
    public CardLook[] rightSideOptions { get; } = [.. Enumerable.Range(0, Sides).Select(place => pairs[Array.IndexOf(partners, place)].Right)];
    public MatchCombination[] submittedCombinations { get; } = [new(), new(), new()];

    /// <summary>Two options belong together when their ids are equal.</summary>
    public int Id(int option) => option < Sides ? option : Array.IndexOf(partners, option - Sides);
    public int Partner(int left) => partners[left] + Sides;
    public CardLook Look(int option) => option < Sides ? leftSideOptions[option] : rightSideOptions[option - Sides];
    /// <summary>What comes of the pair that this option belongs to.</summary>
    public Joke? Joke(int option) => pairs[Id(option)].Joke;
    public static bool IsLeft(int option) => option < Sides;

    public int numberOfAnswersSubmitted => submittedCombinations.Count(c => c.hasSubmitted);
    public bool IsWon => submittedCombinations.All(c => c is { hasSubmitted: true, isCorrectMatch: true });

    // ------------------------------------------------------------------ taps

    /// <summary>The option that was tapped last and waits for its partner.</summary>
    public int? currentPoint { get; private set; }

    /// <summary>Taps one option; gives the one that it is to be joined with, if the two taps make a line.</summary>
    public int? Tap(int option)
    {
        int? previousPoint = currentPoint;
        currentPoint = option;
        return previousPoint is { } from && IsLeft(from) != IsLeft(option) ? from : null;
    }

    public void ForgetTap() => currentPoint = null;

    // ------------------------------------------------------------------ lines

    /// <summary>Frees the lines that end at the option, and gives their slots.</summary>
    public int[] Free(int option)
    {
        int[] freed = [.. Enumerable.Range(0, Sides).Where(i => submittedCombinations[i].Has(option))];
        foreach (int i in freed) submittedCombinations[i].hasSubmitted = false;
        return freed;
    }

    /// <summary>Joins two options of different sides in the first free slot; lines that had an end there must have been freed.</summary>
    public int Join(int a, int b)
    {
        int slot = Array.FindIndex(submittedCombinations, c => !c.hasSubmitted);
        var line = submittedCombinations[slot];
        (line.pointA, line.pointB, line.hasSubmitted, line.isCorrectMatch) = (a, b, true, Id(a) == Id(b));
        ForgetTap();
        return slot;
    }
}
