/*
 * Defines the kinds of gift, how they look and how they are credited. GiftDatabase maps a GiftType
 * to a Gift whose picture GiftArt draws, and Claim adds an amount to the matching balance in
 * UseProfile. DataContain holds this table together with the chest table, and MoneyEffect reaches
 * it there to find its icon.
 */
namespace Tessarine.Games.Sorting.Screws;

public enum GiftType { None = 0, Coin = 2, Heart = 3, AddPileBooster = 4, RedoBooster = 5, RemoveBoomBooster = 6, RemoveCageBooster = 7 }
public enum Reason { none, play_with_item, watch_video_claim_item_main_home, daily_login, lucky_spin, unlock_skin_in_special_gift, reward_accumulate }

/// <summary>A kind of gift: its picture, or something that moves and is shown instead.</summary>
public sealed record Gift(Picture giftSprite, Template? giftAnim = null)
{
    public Picture getGiftSprite => giftSprite;
    public Template? getGiftAnim => giftAnim;
}

/// <summary>One line of the reward popup; what is left out comes from the gift table.</summary>
public sealed record GiftRewardShow(GiftType type, int amount, Picture? icon = null, Template? rewardAnim = null);

public sealed record RandomGift(GiftType giftType, int amount);

/// <summary>What can be given, how it looks, and where it goes.</summary>
public sealed class GiftDatabase
{
    /// <summary>
    /// None has no entry, so GetGift returns false for it and the two lookups below return null. No
    /// entry passes an animation, so with this table GetAnimItem gives null for every type.
    /// </summary>
    public Dictionary<GiftType, Gift> giftList = new()
    {
        [GiftType.Coin] = new(GiftArt.Coin),
        [GiftType.Heart] = new(GiftArt.Heart),
        [GiftType.AddPileBooster] = new(GiftArt.Booster("add post", Pal.Sky, SignArt.AddPost)),
        [GiftType.RedoBooster] = new(GiftArt.Booster("undo", Pal.Grape, SignArt.Undo)),
        [GiftType.RemoveBoomBooster] = new(GiftArt.Booster("no bomb", Pal.Cherry, SignArt.NoBomb)),
        [GiftType.RemoveCageBooster] = new(GiftArt.Booster("open lock", Pal.Lagoon, SignArt.OpenLock)),
    };

    public bool GetGift(GiftType giftType, out Gift? gift) => giftList.TryGetValue(giftType, out gift);
    public Picture? GetIconItem(GiftType giftType) => giftList.GetValueOrDefault(giftType)?.getGiftSprite;
    public Template? GetAnimItem(GiftType giftType) => giftList.GetValueOrDefault(giftType)?.getGiftAnim;
    public static bool IsCharacter(GiftType giftType) => false;

    /// <summary>Credits a gift.</summary>
    public void Claim(GiftType giftType, int amount, Reason reason = Reason.none)
    {
        // A type without a case, such as None, credits nothing and raises no error.
        switch (giftType)
        {
            case GiftType.Coin:
                UseProfile.Coin += amount;
                // Posted after the balance has changed and without a payload: a listener has to
                // read UseProfile.Coin, and finds the new sum there.
                EventDispatcher.Instance.PostEvent(EventID.CHANGE_COIN);
                break;
            case GiftType.Heart: UseProfile.Heart += amount; break;
            case GiftType.AddPileBooster: UseProfile.AddPileBooster += amount; break;
            case GiftType.RedoBooster: UseProfile.RedoBooster += amount; break;
            case GiftType.RemoveBoomBooster: UseProfile.CurrentNumRemoveBomb += amount; break;
            case GiftType.RemoveCageBooster: UseProfile.CurrentNumRemoveCage += amount; break;
        }
    }
}

/// <summary>The tables that the game's root holds for every screen.</summary>
public sealed class DataContain : Component
{
    public GiftDatabase giftDatabase = new();
    public LevelChestData levelChestData = new();
}

static class GiftArt
{
    /// <summary>
    /// Must stand above Coin and Heart: static initialisers run in the order of the text, and both
    /// pass Area on as they are made.
    /// </summary>
    static readonly SKRect Area = Kit.Box(0, 0, 160, 160);

    public static Picture Coin { get; } = new("gift coin", Area, c => Kit.Coin(c, 0, 0, 66));
    public static Picture Heart { get; } = new("gift heart", Area, c => Kit.Heart(c, 0, 0, 64));

    public static Picture Booster(string name, Hue hue, Sign sign) => new($"gift {name}", Area, c =>
    {
        // A block of 136 in an area of 160 leaves 24 of the width and height free around it.
        using var p = Kit.Block(0, 0, 136, 136, 44);
        Kit.Toy(c, p, hue, 14);
        sign(c, 0, 0, 42, Kit.Deep(hue));
    });
}
