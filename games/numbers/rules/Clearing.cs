namespace Tessarine.Games.Numbers;

/// <summary>Helps that are aimed at the board or act at once. The numbers are stored ones.</summary>
public enum BoosterType { Undo, ClearBrick, ClearNumber, Explosion, RemoveFigure, ClearHorizontalLine, ClearVerticalLine }

public enum LastChanceType { Numbers, CrossLines, LinesHorizontal, LinesVertical, Explosion }

/// <summary>What a board loses so that a finished game can go on.</summary>
public sealed record LastChance(LastChanceType LastChanceType, int MaxNumber = 4, int LinesCount = 1);

/// <summary>Which bricks boosters and last chances take off a board, in the order in which they go.</summary>
public static class Clearing
{
    /// <summary>Nothing when the target gives the booster nothing to do.</summary>
    public static Step.Clear? Of(BoosterType booster, Field field, Spot at) => booster switch
    {
        BoosterType.ClearBrick => Take(field, [at]),
        BoosterType.ClearNumber => field[at] == 0 ? null : Take(field, field.All.Where(s => field[s] == field[at])),
        BoosterType.Explosion => Blast(field, at),
        BoosterType.ClearHorizontalLine => Take(field, Rows(field, at.Y, 1)),
        BoosterType.ClearVerticalLine => Take(field, Columns(field, at.X, 1)),
        _ => null,
    };

    /// <param name="topRows">The rows go from above and not from the middle of the board.</param>
    public static Step.Clear? Of(LastChance chance, Field field, bool topRows = false)
    {
        int n = chance.LinesCount;
        return chance.LastChanceType switch
        {
            LastChanceType.Numbers => Take(field, field.All.Where(s => field[s] <= chance.MaxNumber)),
            LastChanceType.CrossLines => Take(field, Rows(field, field.Rows / 2, 1).Concat(Columns(field, field.Columns / 2, 1))),
            LastChanceType.LinesHorizontal => Take(field, Rows(field, topRows ? field.Rows - n : (field.Rows - n) / 2, n)),
            LastChanceType.LinesVertical => Take(field, Columns(field, (field.Columns - n) / 2, n)),
            _ => Blast(field, new(field.Columns / 2, field.Rows / 2)),
        };
    }

    /// <summary>The middle and all around it.</summary>
    public static Step.Clear? Blast(Field field, Spot middle) => Take(field, field.GetAdjacentAreaCoords(middle).Prepend(middle), middle);

    static IEnumerable<Spot> Rows(Field field, int first, int count) => field.All.Where(s => s.Y >= first && s.Y < first + count);
    static IEnumerable<Spot> Columns(Field field, int first, int count) => field.All.Where(s => s.X >= first && s.X < first + count);

    public static Step.Clear? Take(Field field, IEnumerable<Spot> spots, Spot? middle = null)
    {
        Spot[] taken = [.. spots.Where(s => field[s] != 0).Distinct()];
        foreach (var s in taken) field[s] = 0;
        return taken.Length == 0 ? null : new(taken, middle);
    }
}
