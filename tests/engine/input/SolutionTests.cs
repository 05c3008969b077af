/*
 * Checks the written form of a Solution and how a stage plays it. Read and ToString must undo each
 * other, and Play turns the text into touches at exact steps. A Listener notes the step and stage
 * position of presses and releases, which the tests compare with the written moments and places.
 */
using System.Numerics;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine;

public class SolutionTests
{
    sealed class Listener : Component
    {
        public readonly List<(long Step, Vector2 At)> Pressed = [], Released = [];
        protected override void OnStep()
        {
            if (Input.Pointer.Pressed) Pressed.Add((Time.Steps, Input.Pointer.PressedAt));
            if (Input.Pointer.Released) Released.Add((Time.Steps, Input.Pointer.Position));
        }
    }

    /// <summary>
    /// The samples cover pauses, several points, durations after a slash, the world prefix and the
    /// closing tilde. In \"3--0.5\" the first dash joins two points and the second is a minus sign.
    /// </summary>
    [Theory]
    [InlineData("540,900")]
    [InlineData("0.5 540,900 1.2 200,900-800,900/0.4 300,300~")]
    [InlineData("world -1.2,3--0.5,-2-4,-1/0.8 0.1 0,-0.25")]
    public void ItIsReadAsItIsWritten(string text)
    {
        Assert.Equal(text, Solution.Read(text).ToString());
        Assert.Equal($"\"{text}\"", System.Text.Json.JsonSerializer.Serialize(Solution.Read(text)));
    }

    [Fact]
    public void TouchesComeAtTheirMomentsAndWaitForTheBoardAfterAPause()
    {
        using var stage = Stage.Of(s => s.World.Add("l").Add<Listener>());
        var l = stage.Find<Listener>();
        long start = stage.Session.Time.Steps;
        // The board rests from step 90 on, later than the written pause of .5, so the first touch
        // comes at 91. The second follows 5 steps later without a pause. The third waits another
        // 30 steps, .5 seconds at 60 steps a second, and its drag of .2 seconds ends 13 steps
        // after its press.
        stage.Play(Solution.Read("world 0.5 0,0 1,1 0.5 1,1-2,-1/0.2"), rests: () => stage.Session.Time.Steps >= start + 90, aside: new(10, 0));
        // The shift is added after the change to stage units, so it is 10 on the stage and not in
        // the world.
        Vector2 At(float x, float y) => stage.Scene.Camera.ToStage(new(x, y)) + new Vector2(10, 0);
        Assert.Equal([(91, At(0, 0)), (96, At(1, 1)), (131, At(1, 1))], l.Pressed.Select(p => (p.Step - start, p.At)));
        Assert.Equal((131 + 13, At(2, -1)), (l.Released[^1].Step - start, l.Released[^1].At));
    }

    [Fact]
    public void AFingerThatStaysIsLiftedByTheNextTouch()
    {
        using var stage = Stage.Of(s => s.World.Add("l").Add<Listener>());
        // The tilde leaves the finger down at the end. The next Play must lift it at 200,200
        // before its own touch, which is why two releases are noted.
        stage.Play(Solution.Read("100,100-200,200~"));
        Assert.True(stage.Session.Input.Pointer.Down);
        stage.Play(Solution.Read("500,500"));
        Assert.Equal([new(200, 200), new(500, 500)], stage.Find<Listener>().Released.Select(r => r.At));
    }
}
