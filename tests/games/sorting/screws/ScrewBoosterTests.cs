/*
 * Plays small levels by pressing posts and booster buttons, then compares the piles, the stored
 * booster counts and the number of posts with what is expected. A pile string lists the posts in
 * index order, each with its screws from bottom to top, so "1000" is three 0s on a 1 and "-" is an
 * empty post. Each test opens a table of its own. The stage runs between presses decide whether
 * screws are still flying or have landed, so their lengths are part of what is tested.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Screws;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Sorting.Screws;

public class ScrewBoosterTests
{
    /// <summary>
    /// After both moves the piles are "1 0000 - 2". The first undo gives "1 0000 2 -", the second
    /// "1000 0 2 -", so even a move that completed a post can be taken back.
    /// </summary>
    [Fact]
    public void UndoBringsTheRunBackAsItStood()
    {
        using var t = ScrewTable.Of("1000 0 2 -");
        t.Move(0, 1);
        Assert.True(t[1].IsCompleted);
        t.Move(2, 3);
        foreach (string after in new[] { "1 0000 2 -", "1000 0 2 -" })
        {
            t.Stage.Press("btnReturn");
            t.Stage.Run(2);
            Assert.Equal(after, t.Piles);
            t.AssertSeated();
        }
        Assert.Equal(0, UseProfile.RedoBooster);
    }

    [Fact]
    public void NothingIsPaidWhenNothingCanBeDone()
    {
        using var t = ScrewTable.Of("1000 0 2 -");
        t.Stage.Press("btnReturn"); // no move yet
        t.Tap(0);
        // Pressed directly with no run after it, so the three 0s are in flight when both boosters
        // are tried and refused.
        t[1].OnPress();
        t.Stage.Press("btnReturn"); // still flying
        t.Stage.Press("btnAddPile");
        Assert.Equal((2, 2), (UseProfile.RedoBooster, UseProfile.AddPileBooster));
        t.Stage.Run(2);
        t.Stage.Press("btnAddPile");
        t.Stage.Run(1);
        t.Stage.Press("btnAddPile"); // once a level
        Assert.Equal((1, 5), (UseProfile.AddPileBooster, t.Board.currentPileInGame.Count));
        t.AssertSeated();
        // The added post comes last, at index 4, and takes screws like any other.
        t.Move(2, 4);
        Assert.Equal("1 0000 - - 2", t.Piles);
    }

    [Fact]
    public void BoostersWaitUntilEveryScrewSits()
    {
        // Opened and pressed with no time in between, while the screws of the level are still
        // being set up, so both counts must stay at 2.
        using var stage = Stage.Open("NutGame", ScrewScene.Name, s => s.Section("NutGame").Set("CURRENT_LEVEL", 5));
        stage.Press("btnReturn");
        stage.Press("btnAddPile");
        Assert.Equal((2, 2), (UseProfile.RedoBooster, UseProfile.AddPileBooster));
    }

    [Fact]
    public void PostsMakeRoomUnderAScrewThatIsOnItsWayBack()
    {
        using var t = ScrewTable.Of("12 2 3 4 -");
        t.Tap(3);
        // The second press sends the lifted screw down again; the new post arrives .3 s into that,
        // and the screw must still end on its seat.
        t[3].OnPress();
        t.Stage.Run(.3f);
        t.Stage.Press("btnAddPile");
        t.Stage.Run(1);
        t.AssertSeated();
    }

    [Fact]
    public void AScrewMayGoToANewPostAtOnce()
    {
        using var t = ScrewTable.Of("12 2 3 4 -");
        t.Tap(0);
        // A screw that is up but not flying doesn't hold the booster back, and it can then go to
        // index 5, the post just added.
        t.Stage.Press("btnAddPile");
        t.Stage.Run(.1f);
        t[5].OnPress();
        t.Stage.Run(2);
        Assert.Equal("1 2 3 4 - 2", t.Piles);
        t.AssertSeated();
    }

    /// <summary>
    /// The rows follow the order of payment. With 2 in stock one is used and the tokens stay at 5;
    /// with none in stock a token goes, 5 to 4; with neither, the level keeps its 4 posts until the
    /// pause is over.
    /// </summary>
    [Theory]
    [InlineData(2, 5, 1, 5)]
    [InlineData(0, 5, 0, 4)]
    [InlineData(0, 0, 0, 0)]
    public void ABoosterCostsItsOwnCountThenATokenThenAPause(int count, int tokens, int countAfter, int tokensAfter)
    {
        using var t = ScrewTable.Of("1000 0 2 -", fill: s =>
        {
            s.Section("NutGame").Set("add_pile_booster", count);
            s.Common.Set("TockensAvailable", tokens);
        });
        t.Stage.Press("btnAddPile");
        bool paused = count + tokens == 0;
        Assert.Equal(paused ? 4 : 5, t.Board.currentPileInGame.Count);
        Assert.Equal((countAfter, tokensAfter), (UseProfile.AddPileBooster, t.Stage.Store.Common.GetInt("TockensAvailable")));
        if (!paused) return;
        Assert.Equal("AddPile", EventsManager.Placement);
        Assert.True(t.Stage.RunUntil(() => t.Board.currentPileInGame.Count == 5, 6));
    }

    /// <summary>
    /// Both moves leave a 1 on the empty post. From "000 1110 1" the 0 completes post 0 and the 1s
    /// can join, so no reminder may come in 3 s. From "000 1112 1" no top screw fits on another
    /// post, so the undo button has to swell.
    /// </summary>
    [Theory]
    [InlineData("0001 1110 -", false)]
    [InlineData("0001 1112 -", true)]
    public void UndoRemindsOfItselfWhereNoWayToWinIsLeft(string piles, bool reminds)
    {
        using var t = ScrewTable.Of(piles);
        t.Move(0, 2);
        var undo = t.Play.gameScene.btnReturn.Object;
        Assert.Equal(reminds, t.Stage.RunUntil(() => undo.Swell is { X: < 1, Y: > 1.05f }, 3)); // never wider: the next button is near
    }

    [Fact]
    public void APlayerWithoutUndosStartsWithThree()
    {
        // Only an empty stock is filled up to three; a single undo that is left stays one.
        foreach (var (stored, given) in new[] { (0, 3), (1, 1) })
        {
            using var t = ScrewTable.Of("10 2 -", fill: s => s.Section("NutGame").Set("redo_booster", stored));
            Assert.Equal(given, UseProfile.RedoBooster);
        }
    }

    [Fact]
    public void TheRemoveBoostersTakeTheFirstObstacleThatIsLeft()
    {
        using var t = ScrewTable.Of("12 12 3 -", extrals: [ScrewTable.Lock(0, 0, 3), ScrewTable.Bomb(0, 1, 9), ScrewTable.Bomb(1, 1, 9)]);
        var scene = t.Play.gameScene;
        t.Stage.Run(1);
        t.Stage.Press("btnRemoveBoom");
        Assert.Equal([true, false], t.Stage.All<BoomExtral>().Select(b => b.wasComplete));
        t.Stage.Press("btnRemoveBoom");
        // Both bombs are gone by now, and so is the stock of two, so this press changes nothing.
        t.Stage.Press("btnRemoveBoom");
        Assert.Equal([true, true], t.Stage.All<BoomExtral>().Select(b => b.wasComplete));
        Assert.Equal((0, false, true), (UseProfile.CurrentNumRemoveBomb, scene.btnRemoveBoom.Ready, scene.btnRemoveCage.Ready));
        t.Stage.Press("btnRemoveCage");
        t.Stage.Run(1);
        // The lifted screw shows that the lock on post 0 is really off.
        t.Tap(0);
        Assert.Equal([0], t.Lifted);
    }

    [Fact]
    public void TheRemovalPanelClearsKindsThatHaveRemovalsLeft()
    {
        using var t = ScrewTable.Of("12 2 -", fill: s => s.Section("NutGame").Set("CURRENT_NUM_REMOVE_CAGE", 0));
        var scene = t.Play.gameScene;
        var cleared = new List<string>();
        // Two kinds are announced, so the combined button stays hidden after the first call and
        // appears with the second, once both kinds are known.
        scene.numTypeExtralInGame = 2;
        scene.InitExtral(ExtralPlayType.Boom, Pictures("bomb"), () => cleared.Add("bombs"));
        Assert.False(scene.extralCombinationBtn.Object.ActiveSelf);
        scene.InitExtral(ExtralPlayType.LockBird, Pictures("lock"), () => cleared.Add("locks"));
        Assert.Equal([2, 0], scene.extralCombinationBtn.Kinds.Select(k => k.Count));

        // Bombs have removals in stock and are cleared, which costs one of two. Locks have none,
        // so they become the current kind, with their own picture on the single button.
        scene.OnClickBuyExtralCombination();
        Assert.Equal(["bombs"], cleared);
        Assert.Equal((1, ExtralPlayType.LockBird, "lock"), (UseProfile.CurrentNumRemoveBomb, scene.currentExtralType, scene.extralAdIcon!.icon.Key));
        Assert.True(scene.extralBtn.Object.ActiveSelf && scene.adIcon.ActiveSelf);
        scene.extralBtn.Clicked(); // nothing left to pay with
        Assert.Equal(["bombs"], cleared);
        scene.HandleCompleteExtral(ExtralPlayType.LockBird);
        Assert.True(scene.isExtralSuccess);
        Assert.False(scene.extralBtn.Ready || scene.adIcon.ActiveSelf);

        static Picture Pictures(string name) => new(name, new(0, 0, 10, 10), _ => { });
    }

    [Fact]
    public void AGrantedPauseSkipsTheLevelOrGivesABooster()
    {
        using var t = ScrewTable.Shipped(9);
        t.Stage.Scene.Stage.Add("gift").Add<RewardedVideoCallerScrewPuzzle>(r => r.isBombRemove = true).VideoWatches();
        Assert.Equal(3, UseProfile.CurrentNumRemoveBomb);
        // The gift above is handed over directly by VideoWatches; this call goes through the pause
        // first, so the next level is given up to 6 s to open.
        t.Stage.Scene.Stage.Add("skip").Add<RewardedVideoCallerScrewPuzzle>(r => r.isSkipLevel = true).WatchRewardedVideo();
        Assert.Equal("Skip", EventsManager.Placement);
        Assert.True(t.Stage.RunUntil(() => t.Stage.Find<PlayerContain>().Level == 10, 6));
    }

    [Fact]
    public void TheFullestLevelHasRoomForOneMorePost()
    {
        using var t = ScrewTable.Shipped(100);
        t.Stage.Press("btnAddPile");
        t.Stage.Run(1);
        Assert.Equal(15, t.Board.currentPileInGame.Count);
        // Turns a width of 176 stage units into world units, since post positions are in world
        // units.
        float nut = 2 * 88 / t.Stage.Scene.Camera.Unit;
        // Each pair is measured both ways, once with the scale of either post. The post itself is
        // left out, as its distance to itself is zero.
        foreach (var a in t.Board.currentPileInGame)
            Assert.All(t.Board.currentPileInGame.Where(b => b != a), b => Assert.True(System.Numerics.Vector2.Distance(a.Object.Position, b.Object.Position) > nut * a.Object.Scale.X));
    }
}
