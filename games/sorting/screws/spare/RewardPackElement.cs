namespace Tessarine.Games.Sorting.Screws;

/// <summary>A gift's picture and number, for a pack of them.</summary>
public sealed class RewardPackElement : RewardElement;
