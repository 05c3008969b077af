/*
 * Follows the win panel from its showing until it is left, with and without buttons. Won sets the
 * static switch for the buttons, shows the panel and notes in a list which way it was left, so an
 * empty list means that it still stands. The tests then put taps, a gift, a question or an offer
 * in its way and check what waits for what. Stars are recognised by the sounds the mixer has
 * played.
 */
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services;

public class WinPanelTests
{
    static (Stage, List<string>) Won(bool buttons, Action<Scene>? also = null, (float, Func<Panel>)? gift = null)
    {
        List<string> left = [];
        // The switch is set before Show so that the panel is built with it. What also adds comes
        // after the panel and thus lies above it. The caller has to dispose of the stage.
        var stage = Stage.Of(s => { FirebaseManager.hasWinScreenBtnsEnabled = buttons; WinPanel.Show(s, () => left.Add("next"), stars: 3, home: () => left.Add("home"), gift: gift); also?.Invoke(s); });
        return (stage, left);
    }

    [Fact]
    public void ItWaitsForThePlayerAndIsLeftOnce()
    {
        var (stage, left) = Won(buttons: true);
        using var _ = stage;
        stage.Run(5);
        Assert.Empty(left);
        stage.Press("next");
        // The first way out wins: neither the other button nor a second press of the same one may
        // add to the list.
        stage.Press("home");
        stage.Press("next");
        Assert.Equal(["next"], left);
    }

    [Fact]
    public void NobodyWaitsForTheStarsButForAGift()
    {
        Panel? gift = null;
        List<string> left = [];
        using var stage = Stage.Of(s => WinPanel.Show(s, () => left.Add("next"), after: 0, gift: (1, () => gift = Panel.Show(s, "gift", _ => { }))));
        stage.Run(2);
        Assert.False(stage.CanPress("next"));
        gift!.Close();
        Assert.True(stage.RunUntil(() => stage.CanPress("next"), .5f));

        var (plain, _) = Won(buttons: true);
        using var __ = plain;
        // Next has to be ready within .8 s, and the check below shows that this is before the
        // third star has sounded.
        Assert.True(plain.RunUntil(() => plain.CanPress("next"), .8f));
        Assert.DoesNotContain(plain.Session.Mixer.Played, s => s.Name == "Star3");
    }

    [Fact]
    public void TapsMeantForTheBoardPressNoHiddenButton()
    {
        var (stage, left) = Won(buttons: true);
        using var _ = stage;
        // No time has passed since the panel was shown, so both presses are refused; after 1.3 s
        // the same button works.
        stage.Press("home");
        stage.Press("next");
        Assert.Empty(left);
        stage.Run(1.3f);
        stage.Press("next");
        Assert.Equal(["next"], left);
    }

    /// <summary>Five taps a second, just where a button comes: until the stars are seen, or without end.</summary>
    [Theory]
    [InlineData(.3f, "")]
    [InlineData(9, "after the stars")]
    public void WhoStillTapsTheBoardSeesWhatHeHasWon(float stops, string left)
    {
        using var stage = Stage.Of(_ => { });
        // A tap before the panel makes the player one who is already tapping when it comes.
        stage.Press(700, 1474);
        WinPanel.Show(stage.Scene, () => { }, stars: 3, after: 0);
        bool gone = false;
        stage.Find<WinPanel>().Next.Clicked = () => gone = true;
        for (float t = 0; t < 3 && !gone; t += .2f)
        {
            // With stops at .3 the taps fall at 0 and .2 s, and the panel must still stand after 3
            // s. With 9 they never cease within the loop, and one of them may leave, but not
            // before Star3 has sounded.
            if (t < stops) stage.Press(700, 1474);
            stage.Run(.2f);
        }
        Assert.Equal(left, !gone ? "" : stage.Session.Mixer.Played.Any(s => s.Name == "Star3") ? "after the stars" : "before the stars");
    }

    [Fact]
    public void ATapBesideTheButtonsShowsAllAtOnce()
    {
        using var stage = Stage.Of(s => WinPanel.Show(s, () => { }, stars: 3, after: 0));
        stage.Run(.5f);
        stage.Press(540, 300);
        Assert.Contains(stage.Session.Mixer.Played, p => p.Name == "WinEnd");
    }

    [Fact]
    public void WithoutButtonsItGoesOnByItself()
    {
        var (stage, left) = Won(buttons: false);
        using var _ = stage;
        stage.Run(1.9f);
        Assert.Empty(left);
        Assert.False(stage.CanPress("next") || stage.CanPress("home"));
        // Together with the run before, this brackets the departure between 1.9 and 2.2 s.
        stage.Run(.3f);
        Assert.Equal(["next"], left);
    }

    [Fact]
    public void WithoutButtonsAGiftIsStillAnsweredFirst()
    {
        Panel? gift = null;
        var (stage, left) = Won(buttons: false, gift: (1, () => gift = Panel.Show(Session.Current.Scene, "gift", _ => { })));
        using var _ = stage;
        // Four seconds are well past the time at which a panel without buttons leaves, so it is
        // the open gift that holds it.
        stage.Run(4);
        Assert.Empty(left);
        gift!.Close();
        stage.Run(2.5f);
        Assert.Equal(["next"], left);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void ItsStarsWaitForTheAnswerToAQuestionAboveIt(bool buttons)
    {
        Panel question = null!;
        // The question belongs to the session's lasting scene, not to the one with the win panel,
        // and must hold back the stars all the same. Without buttons it must also stop the panel
        // from leaving by itself within the 3 s.
        var (stage, left) = Won(buttons, s => question = Panel.Show(s.Session.Lasting, "question", _ => { }));
        using var __ = stage;
        bool Rang() => stage.Session.Mixer.Played.Any(s => s.Name == "Star1");
        stage.Run(3);
        Assert.False(Rang());
        Assert.Empty(left);
        question.Close();
        stage.Run(1);
        Assert.True(Rang());
    }

    [Fact]
    public void AnOfferMadeOnItCanBeAnswered()
    {
        var (stage, _) = Won(buttons: true);
        using var __ = stage;
        stage.Run(2);
        int refused = 0;
        Rewards.Ask(stage.Find<WinPanel>(), "Double", () => { }, () => refused++);
        stage.Run(.5f);
        stage.Press("close");
        stage.Run(.5f);
        Assert.Equal(1, refused);
    }
}
