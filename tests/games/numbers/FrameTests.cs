/*
 * Drives whole number games through a Stage, by button names and screen points, to check what
 * surrounds the boards: booster offers and payment, the way home, themes, prices and score goals.
 * A test typically opens a game with stored progress, presses, lets time run and then reads the
 * controller and UserProgress.Current. Held session time is the sign that a panel is open. The
 * steering test does without a game and listens to a bare input area.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Numbers;
using Tessarine.Games.Numbers.FallingBricks;

namespace Tessarine.Tests.Games.Numbers;

/// <summary>What all number games share around their boards: offers, themes, ways to steer.</summary>
public class FrameTests
{
    static Stage Open(string game, string progress) => Stage.Open(game, game, s => s.Section("Numbers").Set("UserProgress", progress));

    [Fact]
    public void AnEmptyBoosterIsOfferedAndPaidOnceOrTheBoardComesBack()
    {
        using var stage = Open("CrossSum", "{\"coins\":25}");
        var game = stage.Find<BaseGameController>();
        stage.Press("Bin");
        stage.Run(.5f);
        Assert.True(stage.Session.Time.IsHeld);
        stage.Press("close");
        stage.Run(.5f);
        Assert.Equal((true, 25, 0), (game.IsOpen, UserProgress.Current.Coins, BoostersController.GetBoosterPurchaseCount(BoosterPreset.Bin)));
        stage.Press("Bin");
        stage.Run(.5f);
        var (x, y) = (350, 1200);
        stage.Press(x, y);
        // The second press on the same spot must neither pay again nor spend the bin: the coins go
        // from 25 to 15 once, and the bin stays until a figure is pressed.
        stage.Press(x, y);
        stage.Run(.5f);
        // it is in the player's hand at once, and not spent before it has a target
        Assert.Equal((BoosterType.RemoveFigure, 15, 1), (game.Aimed, UserProgress.Current.Coins, BoostersController.GetBoosterPurchaseCount(BoosterPreset.Bin)));
        stage.Press(200, 1520);
        stage.Run(.5f);
        Assert.Equal((null, 0, true), (game.Aimed, BoostersController.GetBoosterPurchaseCount(BoosterPreset.Bin), game.IsOpen));
    }

    [Fact]
    public void WithABoosterInTheHandHomeStillAsksFirst()
    {
        using var stage = Stage.Open("FillNumber", "FillNumber");
        stage.Run(31);
        stage.Press("Hammer");
        stage.Press("home");
        // Home asks even while a booster is aimed; going on puts the booster away, keeps the scene
        // and lets time run again.
        stage.PressWhenReady("go on", 1);
        stage.Run(.5f);
        Assert.Equal(("FillNumber", null, false), (stage.SceneName, stage.Find<BaseGameController>().Aimed, stage.Session.Time.IsHeld));
    }

    /// <summary>The board was touched before the bin was taken: another finger lies on it.</summary>
    [Fact]
    public void OnlyTheTrayTakesTheBin()
    {
        using var stage = Open("CrossSum", "{\"coins\":25}");
        var game = stage.Find<BaseGameController>();
        BoostersController.SetBoosters([new(BoosterPreset.Bin, 1)]);
        // These are the x of the three waiting places, but pressed at board height. Neither finger
        // 0 moving there nor finger 1 lifting there may spend the bin.
        foreach (float x in new[] { 200f, 540, 880 })
        {
            stage.Session.Input.Press(1, new(x, 800));
            stage.Press("Bin");
            Assert.Equal(BoosterType.RemoveFigure, game.Aimed);
            stage.Session.Input.Move(0, new(x, 800));
            stage.Session.Input.Release(1, new(x, 800));
            stage.Run(.5f);
            Assert.Equal(BoosterType.RemoveFigure, game.Aimed);
            stage.Press(540, 60);
            stage.Run(.5f);
        }
    }

    [Theory]
    [InlineData("CrossSum")]
    [InlineData("MergeNumber")]
    public void APressOnTheBoardMakesTheWaitingPiecesShowThemselves(string game)
    {
        using var stage = Open(game, "");
        stage.Run(1);
        stage.Press(540, 800);
        Assert.All(stage.All<Draggable>(), d => Assert.True(d.Object.Swell.X > 1));
        Assert.Contains(stage.Session.Mixer.Played, p => p.Name == "Click");
    }

    [Fact]
    public void NoBoosterIsOfferedThatCouldDoNothing()
    {
        using var stage = Open("MergeNumber", "{\"coins\":25}");
        stage.Run(.5f);
        stage.Press("Bomb");
        stage.Run(.5f);
        Assert.False(stage.Session.Time.IsHeld);
        // A new player owns three undos. They are taken away so that only the lack of a move to
        // take back can prevent the offer.
        for (int i = 0; i < 3; i++) UserProgress.Current.RemoveItemPurchase(BoostersController.ItemName(BoosterPreset.Undo));
        stage.Press("Undo");
        stage.Run(.5f);
        Assert.False(stage.Session.Time.IsHeld);
    }

    [Fact]
    public void ALockedThemeIsOnlyTriedOnAndABoughtOneIsHadInEveryGame()
    {
        using var stage = Open("CrossSum", "{\"coins\":60}");
        var game = stage.Find<BaseGameController>();
        void Themes(params string[] presses)
        {
            stage.PressWhenReady("gear");
            stage.PressWhenReady("Themes");
            foreach (string p in presses.Append("close")) { stage.Run(.4f); stage.Press(p); }
            stage.Run(.5f);
        }
        Themes("Night");
        Assert.Equal(("Candy", 60, true), (game.Theme.Name, UserProgress.Current.Coins, game.IsOpen));
        // Night costs 50 and leaves 10. Taking Forest then changes nothing, and after closing the
        // game wears Night, not the theme last tried on.
        Themes("Night", "take", "Forest", "take");
        Assert.Equal(("Night", 10, "Night"), (game.Theme.Name, UserProgress.Current.Coins, UserProgress.Current.CurrentThemeId));
        using var other = Open("MergeNumber", stage.Store.Section("Numbers").GetText("UserProgress"));
        // What is owned is shared through the stored progress, but not what is worn: the other
        // game still shows Candy.
        Assert.Equal("Candy", other.Find<BaseGameController>().Theme.Name);
        Assert.True(ThemeController.IsThemePurchased(ThemePreset.All[1]));
    }

    [Fact]
    public void APriceThatIsPaidInPartsShowsWhatIsLeft()
    {
        using var stage = Open("CrossSum", "{\"purchaseInProgress\":[{\"item\":\"Thing\",\"value\":1}]}");
        var button = stage.Scene.Stage.Pill("", 540, 900, 300, 100, Pal.Fern, () => { });
        button.Object.Add(new PriceLabel { Item = "Thing", Price = new(PriceType.Ads, 3), Size = 60 });
        Assert.Contains("price 2 Ads", button.Key);
        // The progress is set to 2, not raised by 2, and the label already on the button follows:
        // 3 - 2 leaves 1.
        UserProgress.Current.SetItemPurchaseProgress("Thing", 2);
        Assert.Contains("price 1 Ads", button.Key);
    }

    /// <summary>
    /// The goal lies strictly above the score, so 10 leads to 25 and 1000 to 1500. With no int
    /// above it, int.MaxValue is its own goal.
    /// </summary>
    [Theory]
    [InlineData(0, 10)]
    [InlineData(10, 25)]
    [InlineData(99, 100)]
    [InlineData(500, 1000)]
    [InlineData(1000, 1500)]
    [InlineData(7600, 10_000)]
    [InlineData(int.MaxValue, int.MaxValue)]
    public void ThereIsAlwaysANextGoal(int score, int goal) => Assert.Equal(goal, ScoreBar.GoalAbove(score));

    /// <summary>
    /// A move of 20 still counts as a tap and drops; 21 steers once, and 170 is long enough for two
    /// commands. A stroke that has steered must not drop as well when it ends.
    /// </summary>
    [Theory]
    [InlineData(20, "D")]
    [InlineData(21, "R")]
    [InlineData(-21, "L")]
    [InlineData(170, "RR")]
    public void AStrokeSteersAndATapDrops(float by, string commands)
    {
        string heard = "";
        using var stage = Stage.Of(scene => scene.Stage.Add("area").Add<PointerInputController>(p =>
            (p.Area, p.Left, p.Right, p.Down) = (new(0, 0, 1080, 1920), () => heard += "L", () => heard += "R", () => heard += "D")));
        stage.Stroke([new Vector2(500, 900), new(500 + by, 900)], .2f);
        stage.Steps(3);
        Assert.Equal(commands, heard);
    }
}
