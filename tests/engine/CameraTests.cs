/*
 * Follows one hero with the camera through a single story: the start, a move inside the zone, a
 * move beyond it, the border of the world and a change to another object. Each stage of it starts
 * from where the camera was left, so the order matters.
 */
using System.Numerics;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine;

public class CameraTests
{
    [Fact]
    public void TheCameraLetsItsHeroMoveInTheZoneFollowsBeyondAndShowsNothingOutside()
    {
        SceneObject hero = null!, other = null!;
        using var stage = Stage.Of(s => (hero, other) = (s.World.Add("hero", 3, 0), s.World.Add("other", -4, 0)));
        var camera = stage.Scene.Camera;
        camera.Follow(hero, zone: new(2, 2), within: (new(-20, -30), new(20, 30)));
        // The zone reaches 1 to either side of the camera, so a hero at 3 puts it at 2, at once
        // and without a glide.
        Assert.Equal(new(2, 0), camera.Place);
        hero.Position = new(1.5f, .9f);
        stage.Run(2);
        Assert.Equal(new(2, 0), camera.Place);
        hero.Position = new(8, 0);
        stage.Steps(1);
        // One step must bring the camera on its way but not yet to its goal at 8 - 1 = 7.
        Assert.InRange(camera.Place.X, 2.1f, 6);
        stage.Run(2);
        Assert.Equal(7, camera.Place.X, 2);
        hero.Position = new(100, 100);
        stage.Run(4);
        // The edge of the view, not its middle, stops at the border of (20, 30).
        Assert.Equal((20f, 30f), (MathF.Round(camera.Place.X + camera.HalfWidth, 2), MathF.Round(camera.Place.Y + camera.HalfHeight, 2)));
        camera.Follow(other);
        stage.Steps(1);
        Assert.True(camera.Place.X > 5, "it glides to another one");
        other.Destroy();
        // Has no check of its own: it fails if following a destroyed object throws.
        stage.Run(1);
    }
}
