namespace Tessarine.Games.Sorting.Screws;

/// <summary>A gift among others, drawn by its weight.</summary>
public sealed class RewardRandom(GiftType item, int amount, int weight)
{
    public int id;
    public GiftType typeItem = item;
    public int amount = amount, weight = weight;
    public GiftRewardShow GetReward() => new(typeItem, amount);
}
