namespace Tessarine.Games.Numbers;

public enum PriceType { Coins, Ads }

/// <param name="Value">In coins or in rewarded pauses; below 1 it is free.</param>
public readonly record struct Price(PriceType Type, int Value);

/// <summary>One of the nine games: what it is called, what it costs and which helps it has.</summary>
/// <param name="Name">The game's id: its document lies under it.</param>
public sealed record GamePreset(string Name, string Title, Hue Ground, Action<SceneObject, GamePreset> GameTemplate, LastChance LastChance, IReadOnlyList<BoosterConfig> BoosterConfigs)
{
    public Price Price { get; init; }
    /// <summary>What the game is about, told until it has been done once.</summary>
    public string Lesson { get; init; } = "";
    /// <summary>Why it has ended.</summary>
    public string Over { get; init; } = "";
    /// <summary>A booster that has run out can be bought at its button.</summary>
    public bool CanBuyBoosters { get; init; } = true;
    /// <summary>Chance of a coin with each merge or placed figure.</summary>
    public float CoinProbability { get; init; }
    /// <summary>Right edge of the score bar: what shows the next brick stands beside it.</summary>
    public float ScoreEdge { get; init; } = 1040;
}

/// <summary>A booster of a game, and how many of it a new game has at least.</summary>
public sealed record BoosterConfig(BoosterPreset Booster, int StartCount);

/// <param name="Name">Part of the item's name in the player's stock.</param>
/// <param name="Description">What the offer says.</param>
/// <param name="Aim">What the player is told while he chooses a target.</param>
public sealed record BoosterPreset(string Name, BoosterType Type, Help Icon, string Description, string Aim)
{
    public Price Price { get; init; } = new(PriceType.Coins, 10);
    public int CountToBuy { get; init; } = 1;

    public static readonly BoosterPreset
        Undo = new("Undo", BoosterType.Undo, Help.Undo, "Takes one move back", ""),
        Hammer = new("Hammer", BoosterType.ClearBrick, Help.Hammer, "Breaks one brick", "Which brick?"),
        Magnet = new("Magnet", BoosterType.ClearNumber, Help.Magnet, "Lifts all bricks of one number", "Which number?"),
        Bomb = new("Bomb", BoosterType.Explosion, Help.Bomb, "Blasts a 3 × 3 square", "Where?"),
        Bin = new("Bin", BoosterType.RemoveFigure, Help.Bin, "Throws a waiting piece away", "Which piece?"),
        Row = new("Row", BoosterType.ClearHorizontalLine, Help.Row, "Sweeps a whole row", "Which row?"),
        Column = new("Column", BoosterType.ClearVerticalLine, Help.Column, "Sweeps a whole column", "Which column?");

    /// <summary>Four helps of a game with three, two, one and none of them.</summary>
    public static BoosterConfig[] Row4(params BoosterPreset[] four) => [.. four.Select((b, i) => new BoosterConfig(b, 3 - i))];
}
