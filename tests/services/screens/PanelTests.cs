/*
 * Checks how panels hold the game, when their buttons begin to answer, and that a question gets
 * one answer. The timing tests turn on what came before a panel: one opened by a button's click
 * can be pressed at once, while one that comes by itself first keeps its buttons back, longer if
 * the player has just tapped. CanPress asks without pressing, and time passes only where a test
 * runs the stage.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Services;

public class PanelTests
{
    [Fact]
    public void APausePanelHoldsTheGameAndItsSwitchesSpeakForTheGameAlone()
    {
        using var stage = Stage.Of(s => { GameSound.Add(s, musicKey: "Music", soundKey: "Sound"); PausePanel.Show(s, () => { }); });
        stage.Run(.5f);
        Assert.Equal(0, stage.Session.Time.Scale);
        stage.Press("Sound");
        Assert.True(stage.Session.Mixer[Bus.Effects].Muted);
        Assert.False(StaticsForEvents.isSoundOnOff);
        stage.Press("go on");
        stage.Run(.5f);
        Assert.Equal(1, stage.Session.Time.Scale);
        // The mute goes with the GameSound object: once that is destroyed the effects bus sounds
        // again, so one game's switch doesn't silence the next.
        stage.Find<GameSound>().Object.Destroy();
        Assert.False(stage.Session.Mixer[Bus.Effects].Muted);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AVibrationRowStandsOnlyWhereSomethingCanVibrate(bool can)
    {
        var platform = can ? new Platform { Vibrate = _ => { } } : new Platform();
        using var stage = Stage.Of(s => PausePanel.Show(s, switches: [GameSwitch.Vibration(() => true, _ => { })]), platform: platform);
        Assert.Equal(can, stage.Session.Control("Vibration") != null);
    }

    [Fact]
    public void ALastChanceStandsStillWhileThePlayerIsAskedOrAwayAndEndsWithOneAnswer()
    {
        List<string> answers = [];
        // Of the three seconds, only the two runs of 1 s before and after the offer count. The .5
        // s under the offer and the 3 s without focus would bring the sum to 5.5 and end it too
        // early, which the check for no answers would catch.
        using var stage = Stage.Of(s => LastChance.Show(s, "Full", "Go on?", "Yes", "Revive", () => answers.Add("granted"), () => answers.Add("over"), seconds: 3));
        stage.Run(1);
        stage.Press("continue");
        stage.Run(.5f);
        stage.Press("close"); // refused: the clock runs on
        stage.Run(1);
        stage.Session.HasFocus = false;
        stage.Run(3);
        stage.Session.HasFocus = true;
        Assert.Empty(answers);
        stage.Run(3);
        Assert.Equal(["over"], answers);
        // Here the clock has 1 s and the offer is taken after .5 s. If time went on during the
        // offer, "over" would come before the reward or beside it.
        LastChance.Show(stage.Scene, "Full", "Go on?", "Yes", "Revive", () => answers.Add("granted"), () => answers.Add("over"), seconds: 1);
        stage.Run(.5f);
        stage.Press("continue");
        stage.Run(4);
        Assert.Equal(["over", "granted"], answers);
    }

    /// <param name="every">Seconds between its taps where the button comes, or its presses of the button's key; 0 waits for the button.</param>
    [Theory]
    [InlineData("calm", 2, 0, .1f, .4f)]
    [InlineData("calm, but impatient with the panel", 2, .1f, .1f, .4f)]
    [InlineData("has tapped a while ago", .6f, 0, .5f, .8f)]
    [InlineData("has just tapped", .1f, 0, .7f, 1)]
    [InlineData("taps on", .1f, .1f, .7f, 1)]
    public void APanelThatComesByItselfIsSeenBeforeItIsAnswered(string hand, float rested, float every, float seen, float answered)
    {
        // A key must be held back like a finger, so both hands go through the same times, each on
        // a fresh stage.
        foreach (bool keys in new[] { false, true })
        {
            using var stage = Stage.Of(_ => { });
            var (input, at) = (stage.Session.Input, new Vector2(540, 1310));
            // This tap lands before there is a panel, at the place where its button will come;
            // rested is the time between the two.
            stage.Press(at.X, at.Y);
            stage.Run(rested);
            var panel = LastChance.Show(stage.Scene, "Full", "Go on?", "Yes", "Revive", () => { }, () => { });
            var button = panel.Object.Child("end")!;
            float age = 0, came = 0, next = every;
            for (; !panel.IsClosing && age < 3; age += Clock.StepSeconds, stage.Run(Clock.StepSeconds))
            {
                if (came == 0 && button.Alpha > 0) came = age;
                // With every at 0 the hand waits until the button has been seen and then presses
                // in each step, so age ends at the first press that is accepted. Otherwise it
                // presses at its own pace, whether or not there is anything to see.
                if (every == 0 ? came == 0 : age < next) continue;
                next += every;
                if (keys) { input.KeyDown(Key.Escape); input.KeyUp(Key.Escape); } else { input.Press(0, at); input.Release(0, at); }
            }
            // The button is seen .3 s before it answers in all rows: .1 and .4 s after a long
            // rest, .7 and 1 s after a fresh tap. Tapping on expects the same times as one fresh
            // tap, so further taps must not put the button off for ever.
            Assert.True(MathF.Abs(came - seen) < .06f && age > answered - .02f && age < answered + .16f, $"{hand}: seen after {came:0.00} s, answered after {age:0.00} s");
        }
    }

    [Fact]
    public void WhatAButtonHasOpenedHasItsButtonsAtOnce()
    {
        using var stage = Stage.Of(s => s.Stage.Pill("open", 540, 300, 400, 100, Pal.Sky, () => PausePanel.Show(s)));
        stage.Press("open");
        Assert.True(stage.CanPress("go on"));
    }

    /// <summary>Such as "Undo", pressed once more when all is lost.</summary>
    [Fact]
    public void APanelIsNoAnswerToAButtonOfTheBoardThatWasPressedBefore()
    {
        using var stage = Stage.Of(s => s.Stage.Pill("undo", 540, 300, 400, 100, Pal.Sky, () => { }));
        stage.Press("undo");
        stage.Run(.2f);
        LosePanel.Show(stage.Scene, "Full", "", () => { });
        stage.Run(.4f);
        // The button pressed .2 s earlier did not open this panel, so its press earns no shortcut:
        // even .4 s after the panel came, retry is still held back.
        Assert.False(stage.CanPress("retry"));
    }

    /// <summary>A link on the pause panel leads to another panel; a result comes a moment after "No, thanks", and is to be read.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatAClosedPanelLeadsToHasItsButtonsAtOnceButNotWhatComesLater(bool atOnce)
    {
        using var stage = Stage.Of(_ => { });
        void Follow() => LosePanel.Show(stage.Scene, "Over", "", () => { });
        // Either the next panel is shown inside the answer's own callback, or .05 s later by a
        // timer. That short gap alone must decide whether its buttons are ready.
        LastChance.Show(stage.Scene, "Full", "Go on?", "Yes", "Revive", () => { }, over: atOnce ? Follow : () => stage.Scene.Stage.Rest(.05f).Then(Follow));
        stage.PressWhenReady("end");
        Assert.True(stage.RunUntil(() => Panel.OpenIn(stage.Scene).Any(), 1));
        Assert.Equal(atOnce, stage.CanPress("retry"));
    }

    [Fact]
    public void ATapThatHappensToEndAsAPanelComesHasNotAskedForIt()
    {
        using var stage = Stage.Of(s => s.Stage.Add("board").Add<Touch>(t =>
        {
            t.Shape = _ => true;
            t.Clicked += () => { };
            // The panel hangs on the release, not on Clicked, which does nothing here. It is open
            // by the time Press returns, and still must not count as something the tap asked for.
            t.Released += _ => s.Stage.Rest(0).Then(() => PausePanel.Show(s));
        }));
        stage.Press(540, 1000);
        Assert.Single(Panel.OpenIn(stage.Scene));
        Assert.False(stage.CanPress("go on"));
    }

    [Fact]
    public void HomeAndEndTurnTheLevelListToItsFirstAndLastPage()
    {
        using var stage = Stage.Of(_ => { });
        LevelList.Show(stage.Scene, count: 45, done: 21, _ => { });
        stage.Run(.5f);
        foreach (var (key, level) in new[] { (Key.End, "level 45"), (Key.Home, "level 1") })
        {
            // Makes sure that the key does the turning: level 45 is out of reach on the page the
            // list opens with, and level 1 is out of reach once End has gone to the last page.
            Assert.False(stage.CanPress(level));
            stage.Session.Input.KeyDown(key);
            stage.Run(.1f);
            stage.Session.Input.KeyUp(key);
            stage.Run(.4f);
            Assert.True(stage.CanPress(level));
        }
    }
}
