/*
 * Checks how gifts are credited, shown and claimed, and how the free gift and the shop pay out.
 * The tests start on the home screen, act through its buttons or through PopupRewardBase, and
 * compare the balances in UseProfile with what the popup shows. Time passes in two ways: Run moves
 * the stage, while HandClock moves only when a test sets it, which lets the free gift's wait be
 * checked without running ten minutes.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Screws;

namespace Tessarine.Tests.Games.Sorting.Screws.Shell;

public class GiftTests
{
    static Stage Home(Action<Store>? fill = null, int seed = 1, Platform? platform = null)
    {
        var stage = Stage.Open("NutGame", HomeScreen.Name, fill, seed, platform);
        stage.Run(.2f);
        return stage;
    }

    /// <summary>
    /// Reads the profile anew at each use, so a value kept in a variable is a snapshot. The order
    /// matters to the test that lists the expected numbers.
    /// </summary>
    static int[] Balances => [UseProfile.Coin, UseProfile.Heart, UseProfile.AddPileBooster, UseProfile.RedoBooster, UseProfile.CurrentNumRemoveBomb, UseProfile.CurrentNumRemoveCage];

    [Fact]
    public void EachGiftGoesToItsOwnBalance()
    {
        using var stage = Home();
        var gifts = GameController.Instance!.dataContain.giftDatabase;
        // Each gift is claimed with its own enum number as the amount, so a gift credited to the
        // wrong balance shows up as a wrong sum. The four boosters begin at 2, hence 2 + 4 for the
        // first of them.
        foreach (var type in Enum.GetValues<GiftType>()) gifts.Claim(type, (int)type);
        Assert.Equal([2, 3, 2 + 4, 2 + 5, 2 + 6, 2 + 7], Balances);
    }

    [Fact]
    public void TheFreeGiftIsCreditedWithThePressAndIsThereAgainTenMinutesLater()
    {
        var clock = new HandClock();
        using var stage = Home(platform: new() { Time = clock, MemoryMegabytes = 4096, Online = () => true });
        var free = stage.Find<RandomWatchVideo>();
        var before = Balances;
        stage.Press("btnReward");
        // The second press must find the button no longer ready; otherwise two gifts would be
        // shown and counted.
        stage.Press("btnReward");
        stage.Run(.5f);
        Assert.Equal((4, false, 1), (free.CountNumberWatchVideoInShop, free.btnBuy.Ready, stage.Find<RewardIAPBox>().Shown.Count()));
        // whoever closes the program now has it
        var after = Balances;
        // Exactly one balance has grown before the popup is claimed. Pressing claim afterwards
        // only closes the matter and must not credit the gift again.
        Assert.Single(before.Zip(after), b => b.First < b.Second);
        stage.Press("claimBtn");
        Assert.Equal(after, Balances);

        // Nine of the ten minutes leave 60 seconds, and the short run after the reload brings the
        // display to 00:59.
        clock.Now += TimeSpan.FromMinutes(9);
        stage.Session.Reload();
        stage.Run(.2f);
        free = stage.Find<RandomWatchVideo>();
        Assert.Equal((false, "00:59"), (free.btnBuy.Ready, free.tvCountTime.Text));
        // The clock jumps while the stage barely moves, so the countdown has to catch up with the
        // clock: 00:59 becomes 00:29. The 30 seconds run afterwards then finish it by stage time
        // alone.
        clock.Now += TimeSpan.FromSeconds(30); // with the window hidden
        stage.Run(.1f);
        Assert.Equal((false, "00:29"), (free.btnBuy.Ready, free.tvCountTime.Text));
        stage.Run(30);
        Assert.Equal((true, ""), (free.btnBuy.Ready, free.tvCountTime.Text));
        // a clock that was set back costs the usual wait, once
        clock.Now -= TimeSpan.FromDays(30);
        // The first check finds the clock far behind and sets the full 600 seconds, counted from
        // the new time. Five minutes later 300 are left, then none, so the wait is not begun again
        // at each check.
        List<float> waits = [];
        for (int i = 0; i < 3; i++)
        {
            free.CheckOnOffButtonBuy();
            waits.Add(free.timeCoolDown);
            clock.Now += TimeSpan.FromMinutes(5);
        }
        Assert.Equal([600, 300, 0], waits);
    }

    [Theory]
    [InlineData("claimBtn")]
    [InlineData("close")]
    [InlineData("leave")]
    public void GiftsAreClaimedOnceByWhateverRoadThePopupGoes(string road)
    {
        using var stage = Home();
        // The second round shows that the popup can be used again and that its claim is armed
        // anew.
        for (int round = 1; round <= 2; round++)
        {
            int claimed = 0;
            var popup = PopupRewardBase.Setup().Show([new(GiftType.Coin, 5)], () => claimed++);
            stage.Run(.5f);
            // The direct Claim after the button must do nothing. Closing, or leaving the scene by
            // a reload, has to claim as well, so that no gift is lost.
            if (road == "claimBtn") { stage.Press(road); popup.Claim(); }
            else if (road == "close") popup.Close();
            else stage.Session.Reload();
            stage.Run(.5f);
            Assert.Equal(1, claimed);
        }
    }

    [Theory]
    [InlineData(9, 300)]
    [InlineData(12, 320)]
    public void ManyGiftsLieInRowsThatAllFit(int count, float row)
    {
        using var stage = Home();
        var popup = PopupRewardBase.Setup().Show([.. Enumerable.Range(0, count).Select(i => new GiftRewardShow(GiftType.Coin, i))]);
        stage.Run(1);
        // The first gift has the amount 0, which is shown as an empty text and not as a zero.
        Assert.Equal((count, row, ""), (popup.Shown.Count(), popup.Cell.Y, popup.Shown.First().valueTxt.Text));
        Assert.All(popup.Shown, r => Assert.InRange(r.Object.WorldPosition.Y, 100, 1700));
        Assert.InRange(popup.claimBtn.Object.WorldPosition.Y, 1000, 1800);
    }

    [Fact]
    public void MoreGiftsThanHaveRoomScroll()
    {
        using var stage = Home();
        var popup = PopupRewardBase.Setup().Show([.. Enumerable.Range(1, 15).Select(i => new GiftRewardShow(GiftType.Coin, i))]);
        stage.Run(1);
        Assert.InRange(popup.claimBtn.Object.WorldPosition.Y, 1000, 1800);
        float Last() => popup.Shown.Last().Object.WorldPosition.Y;
        // Y grows downwards. Before the drag the last gift lies lower than 150 above the claim
        // button; dragging up by 700 has to bring it to at least 250 above it.
        Assert.True(Last() > popup.claimBtn.Object.WorldPosition.Y - 150);
        stage.Drag((540, 1200), (540, 500), .2f);
        stage.Run(2);
        Assert.InRange(Last(), 900, popup.claimBtn.Object.WorldPosition.Y - 250);
    }

    [Fact]
    public void AGiftThatMovesIsShownInsteadOfItsPicture()
    {
        using var stage = Home();
        var moving = new Template("moving", o => o.Add<RotateObject>());
        // This gift has both a picture and a moving template; the template's copy is shown and the
        // picture is hidden.
        var popup = PopupRewardBase.Setup().Show([new(GiftType.Coin, 25, GiftArt("own"), moving)]);
        stage.Run(1);
        var view = popup.Shown.Single();
        Assert.Equal((false, "moving (1)"), (view.iconImg.Object.ActiveSelf, view.animParent.Children.Single().Name));
        popup.Close();
        popup.Show([new(GiftType.Coin, 25)]);
        // The same view is used again for a plain gift: its picture returns, and the moving copy
        // has gone back to the pool, where one now lies.
        Assert.Equal((true, 1), (view.iconImg.Object.ActiveSelf, SimplePool.GetStackCount(moving)));
        static Picture GiftArt(string name) => new(name, new(0, 0, 9, 9), _ => { });
    }

    [Theory]
    [InlineData(25, "27 29 49 50")]
    [InlineData(5, "6 7 9 10")]
    [InlineData(-20, "")]
    public void DoublingCountsUpToTwiceTheAmount(int amount, string some)
    {
        using var stage = Home();
        var view = PopupRewardBase.Setup().Show([new(GiftType.Coin, amount)]).Shown.Single();
        stage.Run(.5f);
        List<string> seen = [view.valueTxt.Text];
        view.MakeX2();
        for (int i = 0; i < 60; i++) { if (seen[^1] != view.valueTxt.Text) seen.Add(view.valueTxt.Text); stage.Steps(1); }
        // Leaves out the starting text and keeps the first two and the last two changes. For 25
        // the count begins 27, 29 and ends 49, 50, the last step being cut short at the double;
        // for 5 it goes up by ones. A negative amount never changes, so nothing is left to join.
        Assert.Equal(some, string.Join(' ', seen.Skip(1).Where((_, i) => i < 2 || i >= seen.Count - 3)));
    }

    [Fact]
    public void LevelChestsFollowEachOtherAndBeginAnew()
    {
        using var stage = Home();
        var chests = new LevelChestData { lsLevelChest = [new(1, GiftType.Coin, 5), new(2, GiftType.Heart, 1)] };
        List<int?> amounts = [];
        // After the last chest comes one turn with none, read as null, and the next step begins
        // with the first again.
        for (int i = 0; i < 4; i++) { amounts.Add(chests.CurrentLevelChest?.amount); chests.PlusLevelOfLevelChest(); }
        Assert.Equal([5, 1, null, 5], amounts);
    }

    // ------------------------------------------------------------------ the shop

    [Theory]
    [InlineData(59, 59, 2)]
    [InlineData(130, 70, 5)]
    public void TheShopSellsForCoinsOnly(int coins, int left, int undos)
    {
        using var stage = Home(s => s.Section("NutGame").Set("coin", coins));
        stage.Press("btnCoin");
        stage.Run(1);
        stage.Press("buy Undo");
        stage.Run(.5f);
        // The purchase costs 60 and brings three undos on top of the two at the start. With 59
        // coins there is no question to confirm, so the test presses yes only when the coins
        // suffice.
        if (coins >= 60) stage.Press("yesBtn");
        Assert.Equal((left, undos, $"{left}"), (UseProfile.Coin, UseProfile.RedoBooster, stage.Find<HomeScene>().tvCoin.Text));
    }

    /// <summary>
    /// A clock that stands still until a test changes Now, and that can also be set back.
    /// </summary>
    sealed class HandClock : TimeProvider
    {
        public DateTimeOffset Now = new(2026, 5, 4, 12, 0, 0, TimeSpan.Zero);
        public override DateTimeOffset GetUtcNow() => Now;
    }
}
