/*
 * Checks the flying texts and bursts that MoneyEffectController spawns, on a bare stage that holds
 * only what GameController adds. Each test spawns effects, lets time run where the flight matters,
 * and then looks at the effect objects or counts callbacks.
 */
using SkiaSharp;
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Screws;

namespace Tessarine.Tests.Games.Sorting.Screws.Shell;

public class EffectTests
{
    /// <summary>
    /// The caller has to dispose the stage, which is why each test wraps it in a using block.
    /// </summary>
    static (Stage, MoneyEffectController) Open()
    {
        var stage = Stage.Of(s => GameController.Add(s));
        stage.Steps(2);
        return (stage, stage.Find<MoneyEffectController>());
    }

    [Fact]
    public void TextsRiseDuringAPauseAndAreUsedAgain()
    {
        var (stage, effects) = Open();
        using (stage)
        {
            stage.Session.Time.Scale = 0;
            void Say() => effects.SpawnEffectText_FlyUp(default, "Thank you for the review!", SKColors.White, true, false, null);
            Say();
            Say();
            stage.Run(.5f);
            Assert.Equal(2, stage.All<MoneyEffect>().Count(e => e.Object.ActiveSelf));
            stage.Run(.2f);
            Assert.DoesNotContain(stage.All<MoneyEffect>(), e => e.Object.ActiveSelf);
            // Both texts have gone by .7 seconds, so the third takes one of them again and Made
            // stays at 2.
            Say();
            Assert.Equal(2, effects.Made);
        }
    }

    [Theory]
    [InlineData(-5, "-5")]
    [InlineData(0, "+0")]
    [InlineData(7, "+7")]
    public void AmountsCarryTheirSign(int amount, string text)
    {
        var (stage, effects) = Open();
        using (stage)
        {
            effects.SpawnEffect_FlyUp(default, GiftType.Coin, amount, SKColors.White, false, false, null);
            Assert.Equal(text, stage.Find<MoneyEffect>().addValueTxt.Text);
        }
    }

    [Fact]
    public void ABurstFliesToItsTargetAndTells()
    {
        var (stage, effects) = Open();
        using (stage)
        {
            int all = 0, first = 0;
            effects.SpawnEffect_GoDestination2(default, GiftType.Coin, 1, () => first++, default, 0);
            effects.SpawnEffect_GoDestination2(default, GiftType.Coin, 1, () => first++, new(2, 3), 5);
            effects.SpawnEffect_GoDestination(default, GiftType.Coin, 1, () => all++, new(2, 3));
            stage.Run(2);
            // Two calls report once in total, so a burst given 5 does not tell five times.
            Assert.Equal(1, first);
            // A single GoDestination call runs its callback seven to nine times, so the callback
            // must bear repetition.
            Assert.InRange(all, 7, 9);
        }
    }
}
