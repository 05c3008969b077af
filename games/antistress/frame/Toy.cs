namespace Tessarine.Games.Antistress;

/// <summary>What sets one toy apart from the others: its name in the reports and its keys in the store.</summary>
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

    // the spellings are those of the stored files and reports
    public static Toy CandyCutting { get; } = new("CandyCutting", "CandyCuttingLevel") { Unlock = "Candies", ReportsOffers = true };
    public static Toy NeedleCarving { get; } = new("MurrowelCandyCutting", "MurrowelCandyCuttingLevel") { Unlock = "Candy" };
    public static Toy SoapCutting { get; } = new("SoapCutting", "SoapCuttingLevel") { Unlock = "Soap", Free = 2, Placement = null };
    public static Toy GunSounds { get; } = new("GunSound", "GunSoundLevel") { Unlock = "Gun" };
    public static Toy Keyboard { get; } = new("Keyboard", "KeyboardLevel") { Unlock = "KeyBoard", Placement = null };
    public static Toy BubbleBoard { get; } = new("BubbleBoard", "BubbleBoardLevel") { Unlock = "BubbleBoards", ReportsOffers = true };
    public static Toy Sequins { get; } = new("Sequin", "SequinLevel");
    public static Toy VegetableSlicing { get; } = new("VegitableCutting", "VegitableCuttingLevel");
    public static Toy CrocodileTeeth { get; } = new("CrocodileTeeth", "CrocodileTeethLevel");
}
