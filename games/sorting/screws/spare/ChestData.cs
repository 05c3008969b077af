/*
 * Holds plain records and the lists that wrap them; each list starts empty instead of null, so it
 * can be looped over before anything is filled in.
 */
namespace Tessarine.Games.Sorting.Screws;

public sealed record StarChest(int start, GiftType giftType, int amount);
public sealed record BirdChest(int level, List<int> idBird);
public sealed record LevelDataNeeded(int id, string description, int goalPostCount);

public sealed class StarChestData { public List<StarChest> lsStarChests = []; }
public sealed class BirdChestData { public List<BirdChest> lsBirdChests = []; }
public sealed class LevelDataForUI { public List<LevelDataNeeded> data = []; }
