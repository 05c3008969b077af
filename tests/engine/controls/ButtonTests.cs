/*
 * Checks which button answers to a key, a mouse or a tap when panels open and close above others.
 * Buttons write into a list or a counter that the test reads at the end. Input goes through the
 * session or through the stage's Press, and the runs in between give panels time to open or go.
 */
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine.Controls;

public class ButtonTests
{
    [Fact]
    public void EscapePressesTheTopmostCrossAndNothingBeneathAPanel()
    {
        List<string> pressed = [];
        using var stage = Stage.Of(s => s.Stage.IconButton("below", 100, 100, 54, Pal.Cherry, Kit.Close, () => pressed.Add("below")));
        Panel.Show(stage.Scene, "panel", p => p.Object.IconButton("above", 900, 500, 54, Pal.Cherry, Kit.Close, () => { pressed.Add("above"); p.Close(); }));
        // The first Escape closes the panel by its cross, the second finds the way free to the
        // button below.
        for (int i = 0; i < 2; i++)
        {
            stage.Run(.5f);
            stage.Session.Input.KeyDown(Key.Escape);
            // The key is held for one step, so that the step sees it down before it is let go.
            stage.Steps(1);
            stage.Session.Input.KeyUp(Key.Escape);
        }
        Assert.Equal(["above", "below"], pressed);
    }

    /// <summary>Not the help button of the game behind it, which costs something.</summary>
    [Fact]
    public void EnterPressesTheMainButtonOfAPanelOnly()
    {
        List<string> pressed = [];
        // The hint has the same colour as the main button of the panel, so a search that didn't
        // stop at the panel could press it.
        using var stage = Stage.Of(s => s.Stage.Pill("Hint", 540, 1800, 520, 150, Pal.Fern, () => pressed.Add("hint")));
        var panel = Panel.Show(stage.Scene, "panel", p =>
        {
            p.Object.Pill("Go on", 540, 900, 520, 170, Pal.Fern, () => pressed.Add("go on"));
            p.Object.Pill("Shop", 540, 1200, 520, 170, Pal.Sky, () => pressed.Add("shop"));
        });
        // In the second round the panel is closed, and Enter must still not reach the hint. Go on
        // leaves the panel open itself, so the loop closes it.
        for (int i = 0; i < 2; i++)
        {
            stage.Run(.5f);
            stage.Session.Input.KeyDown(Key.Enter);
            stage.Steps(1);
            stage.Session.Input.KeyUp(Key.Enter);
            panel.Close();
        }
        Assert.Equal(["go on"], pressed);
    }

    [Fact]
    public void AButtonRisesUnderTheMouseAndStillSinksWhenPressed()
    {
        using var stage = Stage.Of(s => s.Stage.Pill("Next", 540, 900, 520, 170, Pal.Fern, () => { }));
        var button = stage.Find<Button>();
        // The run gives the button time to reach its new height before it is read.
        void Mouse(float y) { stage.Session.Input.Move(0, new(540, y)); stage.Run(.3f); }
        Mouse(900);
        // Press is negative while the button is raised under the mouse, 1 when fully down and 0 at
        // rest.
        Assert.True(button.Press < 0);
        stage.Session.Input.Press(0, new(540, 900));
        stage.Run(.3f);
        Assert.Equal(1, button.Press);
        stage.Session.Input.Release(0, new(540, 900));
        stage.Run(.3f);
        Mouse(1200);
        Assert.Equal(0, button.Press);
    }

    [Fact]
    public void AnImpatientSecondTapOnAClosingPanelIsNoSecondClick()
    {
        int clicks = 0;
        using var stage = Stage.Of(_ => { });
        Panel.Show(stage.Scene, "panel", p => p.Object.Pill("Next", 540, 900, 520, 170, Pal.Fern, () => { clicks++; p.Close(); }));
        stage.Run(.5f);
        // The second tap comes right after the first, while the panel is on its way out, and must
        // not count.
        for (int i = 0; i < 2; i++) stage.Press(540, 900);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void TheSecondHalfOfADoubleTapIsNotForWhatComesToLight()
    {
        int below = 0;
        using var stage = Stage.Of(s => s.Stage.Pill("Play", 540, 900, 520, 170, Pal.Fern, () => below++));
        Panel.Show(stage.Scene, "panel", p => p.Object.Pill("Claim", 540, 900, 520, 170, Pal.Fern, () => p.Close()));
        stage.Run(.5f);
        stage.Press(540, 900);
        stage.Run(.2f); // the panel has gone
        // Play lies just where Claim was. So soon after the panel has gone the stage refuses the
        // press with an error, which makes a test that taps too early fail loudly instead of
        // missing the button.
        Assert.Contains("double tap", Assert.Throws<InvalidOperationException>(() => stage.Press("Play")).Message);
        Assert.Equal(0, below);
        stage.Run(.2f);
        stage.Press(540, 900);
        // Play has been in sight long enough by now, so two quick taps on it are two clicks.
        stage.Press(540, 900);
        Assert.Equal(2, below);
    }
}
