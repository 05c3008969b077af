/*
 * Checks the player's stored values as the game reads and writes them through the static
 * UseProfile. Open builds an empty scene and lets a test fill the store first, so a value can be
 * missing, odd or out of range when it is read. The tests fix the defaults, the limits applied to
 * bad values and the events that balance changes send. A stage must be open while UseProfile is
 * used.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Screws;

namespace Tessarine.Tests.Games.Sorting.Screws.Shell;

public class ProfileTests
{
    static Stage Open(Action<Store>? fill = null) => Stage.Of(_ => { }, fill);

    [Fact]
    public void AFreshPlayerHasTheFirstBalancesAndEverySwitchOn()
    {
        using var stage = Open();
        Assert.Equal((1, 0, 2, 2, 2, 2, 0), (UseProfile.CurrentLevel, UseProfile.Coin, UseProfile.RedoBooster, UseProfile.AddPileBooster,
            UseProfile.CurrentNumRemoveBomb, UseProfile.CurrentNumRemoveCage, UseProfile.CurrentNumRemoveEgg));
        Assert.Equal((true, true, true, true, false, false), (UseProfile.OnMusic, UseProfile.OnSound, UseProfile.OnVibration, UseProfile.CanShowRate,
            UseProfile.IsShowTutRedo, UseProfile.FirstLoading));
        // A gift date that was never written reads as DateTime.MinValue, unlike LastTimeOnline,
        // which falls back to yesterday.
        Assert.Equal((DateTime.MinValue, ""), (UseProfile.GetDateTimeReciveDailyGift(), UseProfile.ListSave));
    }

    [Fact]
    public void OddValuesAreReadAndKeptSafely()
    {
        using var stage = Open(s =>
        {
            s.Section("NutGame").Set("ONOFF_MUSIC", 2);
            s.Section("NutGame").Set("LAST_TIME_ONLINE", "soon");
            s.Section("NutGame").Set("coin", int.MaxValue);
            s.Section("NutGame").Set("heart", -7);
        });
        // A plain int sum of int.MaxValue and 50 would wrap below zero; the balance has to stay
        // positive. The stored heart of -7 counts as 0, so one more makes 1.
        UseProfile.Coin += 50;
        UseProfile.Heart++;
        Assert.Equal((true, 1), (UseProfile.Coin > 0, UseProfile.Heart));
        Assert.False(UseProfile.OnMusic);
        UseProfile.RetentionD = -3;
        Assert.Equal(0, UseProfile.RetentionD);
        Assert.True(UseProfile.LastTimeOnline > DateTime.Now.AddDays(-2));
    }

    [Fact]
    public void ADateThatWasNeverWrittenIsYesterdayFromTheFirstLookOn()
    {
        using var stage = Open();
        var first = UseProfile.LastTimeOnline;
        Assert.InRange(DateTime.Now - first, TimeSpan.FromHours(23.9), TimeSpan.FromHours(24.1));
        stage.Run(5);
        // The first read fixes the fallback date; otherwise it would have moved on with the clock.
        Assert.Equal(first, UseProfile.LastTimeOnline);
        var gift = new DateTime(2026, 3, 5, 10, 30, 0, DateTimeKind.Local);
        UseProfile.SetDateTimeReciveDailyGift(gift);
        // DateTime equality ignores Kind, so Kind is compared on its own.
        Assert.Equal((gift, DateTimeKind.Local), (UseProfile.GetDateTimeReciveDailyGift(), UseProfile.GetDateTimeReciveDailyGift().Kind));
    }

    [Fact]
    public void EachBalanceTellsOfItsChangeAlsoWhenItStays()
    {
        using var stage = Open();
        List<EventID> heard = [];
        // Listening to every event makes a surplus one fail too. Six values are set but five
        // events expected, because Heart sends none.
        foreach (var id in Enum.GetValues<EventID>()) EventDispatcher.Instance.RegisterListener(id, _ => heard.Add(id));
        UseProfile.Coin = UseProfile.Coin;
        UseProfile.RedoBooster++;
        UseProfile.AddPileBooster++;
        UseProfile.CurrentNumRemoveBomb--;
        UseProfile.CurrentNumRemoveCage--;
        UseProfile.Heart++;
        Assert.Equal([EventID.CHANGE_COIN, EventID.CHANGE_REDO, EventID.CHANGE_ADD_PILE, EventID.CHANGE_REMOVE_BOOM, EventID.CHANGE_REMOVE_CAGE], heard);
    }
}
