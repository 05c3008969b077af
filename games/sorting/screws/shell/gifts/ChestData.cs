/*
 * Holds the table of level chests and looks up the current one through a counter in UseProfile,
 * which PlusLevelOfLevelChest moves on.
 */
namespace Tessarine.Games.Sorting.Screws;

public sealed record levelChest(int level, GiftType giftType, int amount);

/// <summary>Chests for a number of levels, one after another; after the last one they begin anew.</summary>
public sealed class LevelChestData
{
    public List<levelChest> lsLevelChest =
    [
        new(5, GiftType.Coin, 50), new(10, GiftType.RedoBooster, 2), new(15, GiftType.AddPileBooster, 1),
        new(20, GiftType.RemoveBoomBooster, 1), new(25, GiftType.RemoveCageBooster, 1), new(30, GiftType.Coin, 150),
    ];

    /// <summary>
    /// The counter is used as a position in the list; outside 0 to 5, with this table, the result
    /// is null, which callers must allow for.
    /// </summary>
    public levelChest? CurrentLevelChest => UseProfile.LevelOfLevelChest is var i && i >= 0 && i < lsLevelChest.Count ? lsLevelChest[i] : null;

    public void PlusLevelOfLevelChest()
    {
        UseProfile.LevelOfLevelChest++;
        if (lsLevelChest.Count > 0 && lsLevelChest[^1].level < UseProfile.LevelOfLevelChest) UseProfile.LevelOfLevelChest = 0;
    }
}
