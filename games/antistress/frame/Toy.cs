namespace Tessarine.Games.Antistress;

/// <summary>
/// What sets one toy apart from the others: its name in the reports and its keys in the store.
/// The spellings are those of stored files and reports, so they stay.
/// </summary>
public sealed record Toy(string Report, string Visits)
{
    /// <summary>The flag of an item is this text followed by the item's index; empty where nothing is locked.</summary>
    public string Unlock { get; init; } = "";
    /// <summary>So many items are open from the start.</summary>
    public int Free { get; init; } = 1;
    /// <summary>Where the offer of a locked item belongs in the reports; null leaves the last one standing.</summary>
    public string? Placement { get; init; } = "UnlockItem";
    /// <summary>Each offer of a locked item is reported.</summary>
    public bool ReportsOffers { get; init; }
}
