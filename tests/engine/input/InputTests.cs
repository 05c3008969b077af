/*
 * Feeds touches into a stage and checks what controls and components make of them. Input is queued
 * through Session.Input or the stage's helpers and takes effect when the stage steps, so the
 * number of steps between two calls is part of each scenario. Small components count what they see
 * in OnStep: Listener for raw presses and paths, Board for presses kept until later, Pen for
 * strokes finished or dropped. Buttons are plain objects with a Touch area.
 */
using System.Numerics;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine;

public class InputTests
{
    sealed class Listener : Component
    {
        public int Pressed, Released;
        public List<Vector2> Path = [];
        protected override void OnStep()
        {
            var p = Input.Pointer;
            if (p.Pressed) Pressed++;
            if (p.Released) Released++;
            // The step of the release is included, because the pointer is no longer held then but
            // its path may still bring the last stretch.
            if (p.Held || p.Released) Path.AddRange(p.Path);
        }
    }

    /// <summary>
    /// The area reaches 50 to each side of the object's place, which the tests rely on when they
    /// press just inside or well beside it.
    /// </summary>
    static SceneObject Button(SceneObject parent, string name, float x, float y, Action clicked) => parent.Add(name, x, y,
        o => o.Add<Touch>(t => { t.Area = new(-50, -50, 50, 50); t.Clicked += clicked; }));

    [Fact]
    public void ATapQuickerThanAStepIsStillAPressAndThenARelease()
    {
        using var stage = Stage.Of(s => s.World.Add("l").Add<Listener>());
        // Both events are queued before any step. The first step reports the press alone and the
        // second the release, so code that looks once a step can miss neither.
        stage.Session.Input.Press(0, new(5, 5));
        stage.Session.Input.Release(0, new(5, 5));
        var l = stage.Find<Listener>();
        stage.Steps(1);
        Assert.Equal((1, 0), (l.Pressed, l.Released));
        stage.Steps(1);
        Assert.Equal((1, 1), (l.Pressed, l.Released));
    }

    [Fact]
    public void AButtonPressedInTheStepOfTheLastReleaseClicks()
    {
        int clicks = 0;
        using var stage = Stage.Of(s => Button(s.Stage, "button", 500, 500, () => clicks++));
        var input = stage.Session.Input;
        input.Press(0, new(5, 5));
        stage.Steps(2);
        // Release and new press fall into the same gap between steps. The button must still get
        // its own press, although the finger was down elsewhere a moment ago.
        input.Release(0, new(5, 5));
        input.Press(0, new(500, 500));
        stage.Steps(3);
        input.Release(0, new(500, 500));
        stage.Steps(1);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void APressWhoseReleaseWasLostIsCancelledByTheNext()
    {
        int cancelled = 0;
        using var stage = Stage.Of(s => Button(s.Stage, "held", 200, 200, () => { }).Get<Touch>()!.Cancelled += _ => cancelled++);
        // Finger 0 goes down on the button and then again at 800 with no release between. The
        // second press has to end the first as a cancel, since no release will come for it.
        foreach (float x in (float[])[200, 800])
        {
            stage.Session.Input.Press(0, new(x, 200));
            stage.Steps(1);
        }
        Assert.Equal(1, cancelled);
    }

    [Fact]
    public void AQuickStrokeSkipsNothing()
    {
        using var stage = Stage.Of(s => s.World.Add("l").Add<Listener>());
        // With zero seconds the finger jumps 1000 units at once, yet the path must come filled in
        // with points at most 16 apart. The extra .01 allows for rounding.
        stage.Drag((100, 100), (900, 700), seconds: 0);
        var path = stage.Find<Listener>().Path;
        Assert.All(path.Zip(path.Skip(1)), p => Assert.True(Vector2.Distance(p.First, p.Second) <= 16.01f));
        Assert.Equal(new(900, 700), path[^1]);
    }

    [Fact]
    public void APressOnAControlGoesToTheTopmostAndNeverReachesTheBoard()
    {
        List<string> clicks = [];
        using var stage = Stage.Of(s =>
        {
            s.World.Add("l").Add<Listener>();
            // The two areas overlap from 470 to 550, so a press at 510 hits both. The higher Order
            // decides, although this button was added first.
            Button(s.Stage, "high", 500, 500, () => clicks.Add("high")).Order = 5;
            Button(s.Stage, "low", 520, 520, () => clicks.Add("low"));
            Button(s.World, "piece", 2, 3, () => clicks.Add("piece"));
        });
        stage.Press(510, 510);
        stage.Press("piece");
        Assert.Equal(["high", "piece"], clicks);
        // Both presses were taken by controls, so the listener saw none. The later press on free
        // ground proves that it does listen.
        Assert.Equal(0, stage.Find<Listener>().Pressed);
        stage.Press(1000, 1900);
        Assert.Equal(1, stage.Find<Listener>().Pressed);
    }

    /// <summary>A board that is busy for a while after each move.</summary>
    sealed class Board : Component
    {
        public List<string> Played = [];
        public bool Twice;
        double opens;
        /// <summary>
        /// A move shuts the board for .3 seconds by setting opens inside the kept action, so the
        /// time counts from when the move is played, not from when the press came.
        /// </summary>
        bool IsOpen => Time.Now >= opens;
        protected override void OnStep()
        {
            var p = Input.Pointer;
            if (p.Pressed) AsSoonAs(() => IsOpen, () => { Played.Add($"{p.PressedAt.X:0}"); opens = Time.Now + .3; }, Twice);
        }
    }

    /// <summary>
    /// 100 is played at once and shuts the board. 200 and 300 both come too early, and the later
    /// one replaces the earlier. A second 100 is dropped unless Twice allows the same move again.
    /// </summary>
    [Theory]
    [InlineData(false, "100 300", 100, 200, 300)]
    [InlineData(false, "100", 100, 100)]
    [InlineData(true, "100 100", 100, 100)]
    public void TheLastPressThatCameTooEarlyIsPlayedWhenTheBoardOpens(bool twice, string played, params int[] presses)
    {
        using var stage = Stage.Of(s => s.World.Add("board").Add<Board>(b => b.Twice = twice));
        foreach (int x in presses) { stage.Press(x, 500); stage.Steps(3); }
        stage.Run(1);
        Assert.Equal(played, string.Join(' ', stage.Find<Board>().Played));
    }

    [Fact]
    public void APanelForgetsTheKeptPressAndLetsGoWhatTheHandWasHolding()
    {
        int cancelled = 0;
        using var stage = Stage.Of(s =>
        {
            s.World.Add("board").Add<Board>();
            s.World.Add("pen").Add<Pen>();
            Button(s.Stage, "piece", 900, 900, () => { }).Get<Touch>()!.Cancelled += _ => cancelled++;
        });
        var input = stage.Session.Input;
        // This tap is played at once, shuts the board and gives the pen its first finished stroke.
        // The next press of finger 0 therefore waits at the board while the pen draws, and finger
        // 1 holds the piece.
        stage.Press(100, 500);
        input.Press(0, new(300, 500));
        input.Press(1, new(900, 900));
        stage.Steps(2);
        // Opening the panel has to cancel all three: the kept press, the pen's stroke and the held
        // piece. Moving and lifting finger 0 afterwards must not bring the stroke back.
        var panel = Panel.Show(stage.Session.Scene, "panel", _ => { });
        input.Move(0, new(600, 500));
        stage.Steps(2);
        input.Release(0, new(600, 500));
        stage.Run(.5f);
        panel.Close();
        stage.Run(.5f);
        var pen = stage.Find<Pen>();
        Assert.Equal((1, 1, 1), (cancelled, pen.Committed, pen.Dropped));
        Assert.Equal(["100"], stage.Find<Board>().Played);
        // After the panel has closed a fresh stroke counts as usual, so the cancel left nothing
        // stuck.
        stage.Drag((300, 500), (600, 500));
        Assert.Equal(2, pen.Committed);
    }

    sealed class Pen : Component
    {
        public int Committed, Dropped;
        bool draws;
        protected override void OnStep()
        {
            var p = Input.Pointer;
            // The cancel is handled first and returns, since a cancelled pointer that is no longer
            // down would otherwise pass the last check and count as committed.
            if (p.Cancelled) { if (draws) Dropped++; draws = false; return; }
            if (p.Pressed) draws = true;
            if (draws && !p.Down) { Committed++; draws = false; }
        }
    }

    /// <summary>
    /// When asked, the first press clicks Shop, which opens the panel, and a press .35 seconds
    /// later already counts. Otherwise Shop is inactive and code opens the panel right after a
    /// press, so the press at .35 is ignored and the one .6 seconds later is the first to click.
    /// </summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void APanelThatComesByItselfWaitsForACalmHand(bool asked, int clicks)
    {
        int clicked = 0;
        // Yes lies exactly where Shop does, so a hand that keeps tapping the same spot would hit
        // it unawares.
        void Open(Scene s) => Panel.Show(s, "offer", p => p.Object.Pill("Yes", 540, 900, 600, 200, Pal.Fern, () => clicked++));
        using var stage = Stage.Of(s => s.Stage.Pill("Shop", 540, 900, 600, 200, Pal.Sky, () => Open(s)).Object.SetActive(asked));
        stage.Press(540, 900);
        if (!asked) Open(stage.Session.Scene);
        stage.Run(.35f);
        stage.Press(540, 900);
        Assert.Equal(clicks, clicked);
        stage.Run(.6f);
        stage.Press(540, 900);
        Assert.Equal(clicks + 1, clicked);
    }

    [Fact]
    public void AReleaseBesideTheControlIsNoClick()
    {
        int clicks = 0;
        using var stage = Stage.Of(s => Button(s.Stage, "b", 500, 500, () => clicks++));
        // The press starts in the middle of the button, but the release is 200 away and the area
        // ends at 50.
        stage.Drag((500, 500), (700, 500));
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void AStrokeHoldsOnlyWhatWasTouched()
    {
        using var stage = Stage.Of(_ => { });
        var input = stage.Session.Input;
        Assert.False(input.Pointer.Seen);
        // A move without a press adds no point, so the stroke begins at 500 and not at 100.
        input.Move(0, new(100, 100));
        input.Press(0, new(500, 500));
        stage.Steps(1);
        Assert.Equal([new(500, 500)], input.Pointer.Stroke);
        stage.Steps(1);
        // A finger that rests leaves its last point in the stroke, while a move replaces it
        // instead of adding to it.
        Assert.Equal([new(500, 500)], input.Pointer.Stroke);
        input.Move(0, new(510, 500));
        stage.Steps(1);
        Assert.Equal([new(510, 500)], input.Pointer.Stroke);
        input.Release(0, new(520, 500));
        input.Move(0, new(900, 900));
        stage.Steps(2);
        Assert.Empty(input.Pointer.Stroke);
    }
}
