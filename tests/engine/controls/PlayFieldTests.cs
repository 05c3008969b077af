/*
 * Fills a field with fast balls to see that its walls and floor hold them, then presses through
 * and beside its frame. The setup callback also checks where the floor ends; the balls and the
 * wide touch area share the one stage.
 */
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine.Controls;

public class PlayFieldTests
{
    [Fact]
    public void WhatIsThrownAboutStaysInsideAndNothingIsTouchedThroughTheFrame()
    {
        int touched = 0;
        using var stage = Stage.Of(s =>
        {
            var field = PlayField.Add(s, "paper", _ => { }, walls: true, floor: 1500);
            Assert.True(field.Holds(s.Camera.ToWorld(new(60, 1499))) && !field.Holds(s.Camera.ToWorld(new(60, 1501))));
            // Five rows of six balls, with neighbours thrown in opposite directions so that they
            // also meet.
            for (int i = 0; i < 30; i++)
                s.World.Add("ball", i % 6 - 2.5f, i / 6, o => { o.Add<Body>(b => b.Velocity = new(i % 2 == 0 ? 60 : -60, 10)); o.Add<CircleCollider>(c => c.Radius = .3f); });
            s.World.Add("wide", 0, -4, o => o.Add<Touch>(t => t.Area = Kit.Box(0, 0, 1080, 200)).Pressed += _ => touched++);
        });
        stage.Run(5);
        foreach (var ball in stage.All<CircleCollider>())
        {
            var at = stage.Scene.Camera.ToStage(ball.Object.Position);
            Assert.True(at is { X: > 80 and < 1000, Y: < 1480 }, $"{at}");
        }
        // The area is 1080 wide and lies at 1392 on the stage. With the camera moved by 3 units,
        // or 324, it still reaches from -324 to 756, so both presses are over it and only the
        // frame can keep the one at 48 away.
        stage.Scene.Camera.Place = new(3, 0); // it looks elsewhere, the frame stays
        stage.Press(48, 1392);
        stage.Press(70, 1392);
        Assert.Equal(1, touched);
    }
}
