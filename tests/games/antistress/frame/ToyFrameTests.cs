/*
 * Checks what the antistress toys have in common: counting and reporting visits, keeping still
 * during a break, buzzing, and beginning differently from visit to visit. The bubble board serves
 * as the example, except in the last test, which opens four toys. Each test opens a stage with
 * prepared settings and looks at progress, events or the platform's calls. UserInactivityChecker
 * is reached through a static instance, which the frame and the tests both change.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Antistress;
using Tessarine.Games.Antistress.Bubbles;
using Tessarine.Games.Antistress.Crocodile;
using Tessarine.Games.Antistress.Keyboards;
using Tessarine.Games.Antistress.Soap;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Antistress;

public sealed class ToyFrameTests
{
    const string Game = nameof(GameName.BubbleBoard);

    [Fact]
    public void AVisitIsCountedReportedAndEnded()
    {
        // The first board's entry is no number. It must be mended to 1 and leave this board open,
        // with all the others closed.
        using var stage = Stage.Open(Game, BubbleScene.Name, store => store.Section(Game).Set("BubbleBoards0", "broken"));
        stage.Steps(1);
        var toy = stage.Find<ToyFrame>();
        Assert.Equal((1, 1, 1), (stage.Session.Progress.GetInt("BubbleBoardLevel"), EventsManager.LevelNumber, stage.Session.Progress.GetInt("BubbleBoards0")));
        Assert.Equal(BoardShapes.All.Count - 1, Enumerable.Range(0, BoardShapes.All.Count).Count(i => !toy.IsOpen(i)));
        Assert.Contains(stage.Events, e => e.Name == "LevelStarted" && $"{e}".Contains("BubbleBoard") && $"{e}".Contains("Level1"));
        Assert.True(UserInactivityChecker.instance.isAdTimerAvailable);
        // Loading the scene again is a second visit, so the level number goes up to 2.
        stage.Session.Reload();
        stage.Steps(2);
        Assert.Equal(2, EventsManager.LevelNumber);
        stage.Press("home");
        // Turned off at once by the press, while the scene itself takes a moment longer to go.
        Assert.False(UserInactivityChecker.instance.isAdTimerAvailable);
        stage.Run(4);
        Assert.Equal("", stage.Scene.Game);
    }

    [Fact]
    public void NothingIsPlayedWithWhileABreakIsAnnounced()
    {
        using var stage = Stage.Open(Game, BubbleScene.Name);
        stage.Steps(1);
        UserInactivityChecker.instance.AdShowing = true;
        stage.Press(540, 940);
        Assert.Equal("0/30", stage.Find<PopCounter>().Text);
        // The same press counts as soon as the flag is down, so the first one was held back by the
        // flag and not by its place.
        UserInactivityChecker.instance.AdShowing = false;
        stage.Press(540, 940);
        Assert.Equal("1/30", stage.Find<PopCounter>().Text);
    }

    /// <summary>
    /// VIB holds the off switch: 0 lets the toy buzz for 40 ms, 1 keeps it still.
    /// </summary>
    [Theory]
    [InlineData(0, 40)]
    [InlineData(1, 0)]
    public void ToysBuzzOnlyWhileVibrationIsOn(int off, long milliseconds)
    {
        long buzz = 0;
        using var stage = Stage.Open(Game, BubbleScene.Name, store => store.Common.Set("VIB", off), platform: new() { Vibrate = ms => buzz += ms, Online = () => true });
        stage.Find<ToyFrame>().Buzz(Pulse.Medium);
        Assert.Equal(milliseconds, buzz);
    }

    /// <summary>The first thing that a visit shows.</summary>
    static string Seen(GameName game, int begun)
    {
        // Each toy counts its visits under a key of its own, so the count is written there before
        // the scene opens and reads it.
        using var stage = Stage.Open(game.ToString(), game.ToString(), store => store.Section(game.ToString()).Set(game switch
        {
            GameName.BubbleBoard => "BubbleBoardLevel",
            GameName.CrocodileTeeth => "CrocodileTeethLevel",
            GameName.SoapCutting => "SoapCuttingLevel",
            _ => "KeyboardLevel",
        }, begun));
        stage.Run(1);
        // For each toy the one value that tells its beginnings apart, as text so that all four can
        // be compared alike. A missing crocodile guest gives an empty text.
        return game switch
        {
            GameName.BubbleBoard => $"{stage.Find<PopController>().current_BubbleBoard.Shape.Order}",
            GameName.CrocodileTeeth => $"{stage.Find<TeethBurstManager>().Guest?.Round % 18}",
            GameName.SoapCutting => stage.Find<SoapCuttingController>()._soap!.Friend,
            _ => stage.Find<KeyGuest>().Next,
        };
    }

    [Theory]
    [InlineData(GameName.BubbleBoard)]
    [InlineData(GameName.CrocodileTeeth)]
    [InlineData(GameName.SoapCutting)]
    [InlineData(GameName.Keyboard)]
    public void AnotherDayBeginsWithSomethingElse(GameName game)
    {
        Assert.NotEqual(Seen(game, 0), Seen(game, 1));
        // a damaged count is no harm
        Seen(game, int.MinValue);
        // Passes if nothing is thrown. From the largest int, one visit more would overflow, and a
        // negative count could give a negative index.
        Seen(game, int.MaxValue);
    }
}
