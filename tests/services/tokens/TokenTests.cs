/*
 * Checks what a hint button takes from the purse and when it takes nothing. Open fills the store
 * with free uses and tokens, puts one booster on a stage and returns its script with a list that
 * grows by one for each use. The last test builds a foot row with a level run instead, because
 * there the price depends on what was already paid in that level.
 */
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services;

public class TokenTests
{
    static (Stage, TockenManagerScript, List<string>) Open(int free, int tokens, bool usable = true)
    {
        List<string> used = [];
        var stage = Stage.Of(s => s.Stage.Booster("hint", 500, 500, 60, Pal.Honey, Kit.Play, "hint_test", () => usable, () => used.Add("used")),
            store => { store.Common.Set("hint_test", free); store.Common.Set(Purse.TokensKey, tokens); });
        // Lets the button take its first steps before a test presses it or reads its badge.
        stage.Steps(2);
        return (stage, stage.Find<TockenManagerScript>(), used);
    }

    [Theory]
    [InlineData(1, 5, 0, 5)]
    [InlineData(0, 5, 0, 4)]
    public void AFreeUseGoesBeforeAToken(int free, int tokens, int freeAfter, int tokensAfter)
    {
        var (stage, _, used) = Open(free, tokens);
        using (stage)
        {
            stage.Press("hint");
            Assert.Equal((freeAfter, tokensAfter, 1), (Purse.FreeUses("hint_test"), Purse.Tokens, used.Count));
        }
    }

    [Fact]
    public void NothingIsPaidForWhatCannotBeUsed()
    {
        var (stage, _, used) = Open(1, 1, usable: false);
        using (stage)
        {
            stage.Press("hint");
            Assert.Equal((1, 1, 0), (Purse.FreeUses("hint_test"), Purse.Tokens, used.Count));
        }
    }

    [Fact]
    public void AnEmptyPurseLeadsToARewardedPauseOnce()
    {
        var (stage, _, used) = Open(0, 0);
        using (stage)
        {
            // With neither free uses nor tokens the press itself gives nothing; the use comes
            // within the next 4 s, and once.
            stage.Press("hint");
            Assert.Empty(used);
            stage.Run(4);
            Assert.Single(used);
        }
    }

    [Fact]
    public void TheBadgeFollowsTheStoreAndGiftsAddUp()
    {
        var (stage, button, _) = Open(2, 0);
        using (stage)
        {
            Purse.SetFreeUses("hint_test", 5);
            // Adds to what the store holds now, 5 + 2 = 7. A count kept from the start, when there
            // were 2, would give 4.
            button.AddHintBooster(2);
            Assert.Equal(7, button.GetHintCount());
            Purse.SetFreeUses("hint_test", 0);
            stage.Steps(1);
            Assert.True(button.hintRewardedIcon.Object.ActiveSelf);
            Assert.False(button.hintCountContainer.Object.ActiveSelf);
        }
    }

    [Fact]
    public void AHintThatWasPaidForIsFreeAgainUntilTheLevelIsWon()
    {
        int used = 0;
        using var stage = Stage.Of(s => FootRow.Add(s, LevelRun.Begin(s, new("Test") { Count = 5 }).Retry, ("hint_test", () => true, () => used++)),
            store => store.Common.Set(Purse.TokensKey, 5));
        void Hint() { stage.Run(.4f); stage.Press("Hint"); }
        void Again() { stage.Run(.1f); stage.Press("retry"); stage.Run(.5f); }
        Hint();
        Hint();
        Assert.Equal(3, Purse.Tokens);
        // Two hints have brought 5 tokens down to 3. After the retry the same two cost nothing,
        // and the third is new: 2 tokens left, 5 uses in all.
        Again();
        Hint();
        Hint();
        Assert.Equal(3, Purse.Tokens);
        Hint();
        Assert.Equal((2, 5), (Purse.Tokens, used));
        // Once the level is won, a press neither pays nor uses. Winning also ends the claim to
        // free repeats, so the first hint after the next retry costs a token again, from 2 to 1.
        stage.Find<LevelRun>().Won();
        Hint();
        Assert.Equal((2, 5), (Purse.Tokens, used));
        stage.Find<LevelRun>().Retry();
        stage.Run(.5f);
        Hint();
        Assert.Equal(1, Purse.Tokens);
    }
}
