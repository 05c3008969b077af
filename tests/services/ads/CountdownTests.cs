/*
 * Steps a simulated stage through time to pin down when two separate ad breaks begin and end.
 * AdsTimer, a scene component, has its countdown on while the static timeCompleted is true;
 * UserInactivityChecker, reached through its instance, has its announcement on while AdShowing is
 * true. Tests that need the first put it into the scene, often through Timer, and the rest
 * exercise the checker alone. Run lengths fall just before and just after a threshold, so changing
 * a delay in either class means recalculating them.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services;

public class CountdownTests
{
    static int Shown(AdStage ads) => ads.Count("primary show Interstitial");
    static void Timer(Scene s) => s.Stage.Add("timer").Add<AdsTimer>();

    [Fact]
    public void TheTimerCountsThreeTwoOneAndAsksTheGate()
    {
        using var ads = new AdStage(Timer);
        var timer = ads.Stage.Find<AdsTimer>();
        // The countdown starts at 60 s and asks for the ad three seconds later: 60.1 is inside it,
        // 62.9 is still too early, and 63.2 is past it with the clock back at 60.
        ads.Run(59.9f);
        Assert.False(AdsTimer.timeCompleted);
        ads.Run(.2f);
        Assert.True(AdsTimer.timeCompleted);
        ads.Run(2.8f);
        Assert.Equal(0, Shown(ads));
        ads.Run(.3f);
        Assert.Equal((1, false, 60), (Shown(ads), AdsTimer.timeCompleted, timer.timeInSec));
    }

    [Fact]
    public void WithNothingToShowNoCountdownEverBlocksTheGame()
    {
        using var stage = Stage.Of(Timer);
        // Both routes are now live, so 200 s without either flag rising covers several would-be
        // breaks of each.
        UserInactivityChecker.instance.isAdTimerAvailable = true;
        bool blocked = stage.RunUntil(() => AdsTimer.timeCompleted || UserInactivityChecker.instance.AdShowing, 200);
        Assert.False(blocked);
    }

    [Fact]
    public void TheBreakWaitsWhileTheGameSaysThatSomethingIsDragged()
    {
        // The IsDragging lambda captures this variable, so clearing it later releases the waiting
        // break.
        bool dragging = true;
        using var ads = new AdStage(s => s.Stage.Add("timer").Add<AdsTimer>(t => t.NoticeStays = 1));
        GameTable.Of(ads.Stage.Session).Games =
            [new GameRecord { Name = GameName.HexaPuzzle, Title = "", Type = GameType.Puzzle, Scenes = [], Picture = _ => { }, Ground = Pal.Sky, IsDragging = _ => dragging }];
        ads.Run(65.5f);
        Assert.False(AdsTimer.timeCompleted);
        dragging = false;
        ads.Run(1);
        Assert.True(AdsTimer.timeCompleted);
        // The countdown starts within the second after release, so three more seconds reach the
        // ad. With NoticeStays at 1 the flag is still up here, whereas the first test sees it
        // already down.
        ads.Run(3);
        Assert.Equal((1, true), (Shown(ads), AdsTimer.timeCompleted));
    }

    [Fact]
    public void ATurnBasedGameCallsForTheBreakItself()
    {
        using var ads = new AdStage(s => s.Stage.Add("timer").Add<AdsTimer>(t => t.GameOfTurns = "Ludo"));
        var timer = ads.Stage.Find<AdsTimer>();
        ads.Run(30);
        // A call at 30 s comes before the minute is over and is not remembered: at 90 s the clock
        // rests at 0 and nothing was shown.
        timer.ShowAdWithoutAdBreak();
        ads.Run(60);
        Assert.Equal((0, 0, false), (Shown(ads), timer.timeInSec, AdsTimer.timeCompleted));
        timer.ShowAdWithoutAdBreak();
        // The doubled call must still give one ad, after which the clock starts again from 60.
        timer.ShowAdWithoutAdBreak();
        ads.Run(.5f);
        Assert.Equal((1, 60), (Shown(ads), timer.timeInSec));
    }

    [Fact]
    public void WhoGoesHomeBetweenTwoTurnsIsLeftAlone()
    {
        using var ads = new AdStage(s => s.Stage.Add("timer").Add<AdsTimer>(t => t.GameOfTurns = "Ludo"));
        var timer = ads.Stage.Find<AdsTimer>();
        ads.Run(61);
        timer.ShowAdWithoutAdBreak();
        ads.Run(.1f);
        // Leaving .1 s after the call cancels the pending ad, and the next call must not revive it
        // or leave the "turn break" object visible.
        AdServices.LeaveGame();
        ads.Run(.3f);
        timer.ShowAdWithoutAdBreak();
        ads.Run(.3f);
        Assert.Equal((0, Vector2.Zero), (Shown(ads), ads.Stage.Scene.Child("turn break")!.Scale));
    }

    [Fact]
    public void ATimerThatHasNotBegunHoldsUpNobodyOnTheWayHome()
    {
        // The object is deactivated before the component is added, so LeaveGame meets a timer that
        // has not started.
        using var ads = new AdStage(s => s.Stage.Add("later", o => { o.SetActive(false); o.Add<AdsTimer>(); }));
        AdServices.LeaveGame();
        Assert.False(AdsTimer.timeCompleted);
    }

    [Fact]
    public void AfterAMinuteOfPlayABreakIsAnnouncedForTwoSeconds()
    {
        using var ads = new AdStage();
        var checker = UserInactivityChecker.instance;
        // These ten seconds do not count, because the checker is still off. From switching on, the
        // announcement comes at 58 s and the ad at 60 s.
        ads.Run(10);
        checker.isAdTimerAvailable = true;
        ads.Run(57.9f);
        Assert.False(checker.AdShowing);
        ads.Run(.2f);
        Assert.True(checker.AdShowing);
        ads.Run(2);
        Assert.Equal((1, false, false, "QuickAd"), (Shown(ads), checker.AdShowing, checker.isadshow, EventsManager.Placement));
        Assert.InRange(checker.time, 0, .2f);
    }

    public static TheoryData<string, Action<AdStageHandle>> Ends => new()
    {
        { "home", a => AdServices.LeaveGame() },
        { "switched off", a => UserInactivityChecker.instance.isAdTimerAvailable = false },
        { "offline", a => a.Ads.Online = false },
        { "next scene", a => a.Ads.Stage.Session.Load(Session.HubIndex) },
        { "refusal", a => { AdsManager.instance.ShowRewardedAd(); a.Ads.Primary.Last(AdFormat.Rewarded).Tell(AdMoment.Closed); } },
        { "reward", a => UserInactivityChecker.instance.TimerResetForad() },
    };
    /// <summary>
    /// Lets the public theory data and test signature carry an AdStage while naming that type only
    /// in an internal member.
    /// </summary>
    public sealed record AdStageHandle { internal AdStage Ads { get; init; } = null!; }

    [Theory]
    [MemberData(nameof(Ends))]
    public void WhateverEndsTheBreakGivesTheInputBack(string what, Action<AdStageHandle> end)
    {
        using var ads = new AdStage(Timer);
        var checker = UserInactivityChecker.instance;
        // This offset makes the breaks overlap: at 60.7 s the countdown (60 to 63) and the
        // announcement (60.5 to 62.5) are both on. The check at 61.3 s comes before either would
        // end by itself.
        ads.Run(2.5f);
        checker.isAdTimerAvailable = true;
        ads.Run(58.2f);
        Assert.True(checker.AdShowing && AdsTimer.timeCompleted, what);
        end(new() { Ads = ads });
        ads.Run(.6f);
        Assert.False(checker.AdShowing || checker.isadshow || AdsTimer.timeCompleted, what);
        Assert.InRange(checker.time, 0, .7f);
    }

    [Fact]
    public void AHeldPieceDelaysTheAnnouncementInTheNumberPuzzles()
    {
        using var ads = new AdStage();
        var checker = UserInactivityChecker.instance;
        ads.Run(10);
        (checker.isAdTimerAvailable, checker.isItemDraging) = (true, true);
        ads.Run(65);
        Assert.False(checker.AdShowing);
        // Holding a piece delays only the announcement, which appears at once on release and still
        // lasts its full two seconds before the ad.
        checker.ResetDraging();
        ads.Run(.1f);
        Assert.True(checker.AdShowing);
        ads.Run(1.8f);
        Assert.Equal(0, Shown(ads));
        ads.Run(.3f);
        Assert.Equal(1, Shown(ads));
    }
}
