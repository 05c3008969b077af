/*
 * Keeps progress counts, one-time flags and dates in the game's section of the store, one key to
 * each property and no copy in memory. The setters here post no event, so a screen that shows such
 * a value has to read it again. Dates pass through Set and GetDateTime, which turn them into text
 * and back. Stored builds on both: it fills in a missing date and saves it, so merely reading an
 * opening or online date can write to the store.
 */
using System.Globalization;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Chests, counters and dates.</summary>
public static partial class UseProfile
{
    const string DailyGift = "date_recive_gift_daily";

    /// <summary>
    /// Kept under another key than CurrentLevel, so setting one leaves the other as it was; the
    /// stored number comes back without a clamp.
    /// </summary>
    public static int LevelUnlock { get => Store.GetInt("CURRENT_LEVEL_PLAY", 1); set => Store.Set("CURRENT_LEVEL_PLAY", value); }
    public static string ListSave { get => Store.GetText(GameData.LEVEL_SAVE); set => Store.Set(GameData.LEVEL_SAVE, value); }
    public static int EggRanking { get => Store.GetInt("score_ranking"); set => Store.Set("score_ranking", value); }
    public static int EggChest { get => Store.GetInt("egg_chest"); set => Store.Set("egg_chest", value); }
    public static int LevelEggChest { get => Store.GetInt("level_egg_chest", 1); set => Store.Set("level_egg_chest", value); }
    public static int LevelOfLevelChest { get => Store.GetInt("level_of_level_chest"); set => Store.Set("level_of_level_chest", value); }
    public static int LevelOfBirdChest { get => Store.GetInt("level_of_bird_chest"); set => Store.Set("level_of_bird_chest", value); }
    public static int CurrentLevelOfLevelChest { get => Store.GetInt("current_level_of_level_chest"); set => Store.Set("current_level_of_level_chest", value); }
    public static int CurrentLevelOfBirdChest { get => Store.GetInt("current_level_of_bird_chest"); set => Store.Set("current_level_of_bird_chest", value); }

    public static bool FirstShowOpenAds { get => Is("first_show_open_ads"); set => Put("first_show_open_ads", value); }
    public static bool FirstLoading { get => Is("LOADING_COMPLETE"); set => Put("LOADING_COMPLETE", value); }
    public static bool IsFirstTimeInstall { get => Is("FIRST_TIME_INSTALL", true); set => Put("FIRST_TIME_INSTALL", value); }
    public static bool CanShowRate { get => Is("CAN_SHOW_RATE", true); set => Put("CAN_SHOW_RATE", value); }
    /// <summary>
    /// Clamped on the way in, not on the way out: -2 is stored as 0.
    /// </summary>
    public static int RetentionD { get => Store.GetInt("retent_type"); set => Store.Set("retent_type", Math.Max(0, value)); }
    public static int DaysPlayed { get => Store.GetInt("days_played", 1); set => Store.Set("days_played", value); }
    public static int NumberOfAdsInDay { get => Store.GetInt("NUMBER_OF_ADS_IN_DAY"); set => Store.Set("NUMBER_OF_ADS_IN_DAY", value); }
    public static int NumberOfDisplayedInterstitialD0_D1 { get => Store.GetInt("number_of_displayed_interst_itial_d0_d1_key"); set => Store.Set("number_of_displayed_interst_itial_d0_d1_key", value); }
    public static int NumberOfDisplayedInterstitialD1 { get => Store.GetInt("number_of_displayed_interst_itial_d1_key"); set => Store.Set("number_of_displayed_interst_itial_d1_key", value); }
    public static int NumberRewardShowed { get => Store.GetInt("number_reward_showed"); set => Store.Set("number_reward_showed", value); }
    public static int NumberInterShowed { get => Store.GetInt("number_inter_showed"); set => Store.Set("number_inter_showed", value); }

    // ------------------------------------------------------------------ dates, as the decimal text of their binary form

    public static DateTime FirstTimeOpenGame { get => Yesterday("FIRST_TIME_OPEN_GAME"); set => Set("FIRST_TIME_OPEN_GAME", value); }
    public static DateTime LastTimeOpenGame { get => Yesterday("LAST_TIME_OPEN_GAME"); set => Set("LAST_TIME_OPEN_GAME", value); }
    public static DateTime LastTimeOnline { get => Yesterday("LAST_TIME_ONLINE"); set => Set("LAST_TIME_ONLINE", value); }

    public static void SetDateTimeReciveDailyGift(DateTime value) => Set(DailyGift, value);
    /// <summary>
    /// Reading this one writes nothing: until a gift date is set it gives DateTime.MinValue.
    /// </summary>
    public static DateTime GetDateTimeReciveDailyGift() => GetDateTime(DailyGift, DateTime.MinValue);

    /// <summary>A text that no date was written as counts as missing.</summary>
    public static DateTime GetDateTime(string key, DateTime defaultValue)
    {
        // The sign must be allowed: ToBinary marks local times in the top bit, so their numbers
        // are negative. Empty text does not parse and gives the default.
        if (!long.TryParse(Store.GetText(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long binary)) return defaultValue;
        // A number can parse and still hold ticks outside DateTime's range; FromBinary throws
        // then.
        try { return DateTime.FromBinary(binary); }
        catch (ArgumentException) { return defaultValue; }
    }

    internal static DateTime Now => Session.Current.Time.Date.LocalDateTime;
    internal static void Set(string key, DateTime value) => Store.Set(key, value.ToBinary().ToString(CultureInfo.InvariantCulture));

    /// <summary>A date that was never written is yesterday, from the first look on.</summary>
    static DateTime Yesterday(string key) => Stored(key, () => Now.AddDays(-1));

    /// <summary>
    /// Calls first only when no usable date is stored. An opening date first read at noon is saved
    /// as noon of the day before, and later reads give that same moment, not a new yesterday.
    /// </summary>
    internal static DateTime Stored(string key, Func<DateTime> first)
    {
        var known = GetDateTime(key, DateTime.MinValue);
        // MinValue doubles as the sign for missing, so a stored MinValue is replaced as well.
        if (known != DateTime.MinValue) return known;
        Set(key, known = first());
        return known;
    }
}
