/*
 * Tests how the camera follows an object and how content laid out in stage units appears in the
 * world. The first test moves a hero about and reads the camera's place after some time. The
 * second draws the session into a bitmap, probes single pixels, and presses the same spot to see
 * that picture and touch agree.
 */
using SkiaSharp;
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
        // The zone is 2 wide, so the hero may stand 1 from the middle: 3 - 1 = 2. The first
        // placement happens without a glide.
        Assert.Equal(new(2, 0), camera.Place);
        hero.Position = new(1.5f, .9f);
        stage.Run(2);
        Assert.Equal(new(2, 0), camera.Place);
        hero.Position = new(8, 0);
        stage.Steps(1);
        Assert.InRange(camera.Place.X, 2.1f, 6);
        stage.Run(2);
        // The last argument is a whole number and so means decimals, not a tolerance.
        Assert.Equal(7, camera.Place.X, 2);
        hero.Position = new(100, 100);
        stage.Run(4);
        // The edge of the view stops at the bounds, not its centre.
        Assert.Equal((20f, 30f), (MathF.Round(camera.Place.X + camera.HalfWidth, 2), MathF.Round(camera.Place.Y + camera.HalfHeight, 2)));
        camera.Follow(other);
        stage.Steps(1);
        Assert.True(camera.Place.X > 5, "it glides to another one");
        // Nothing is asserted after this; the run just has to get by without the object it
        // followed.
        other.Destroy();
        stage.Run(1);
    }

    [Fact]
    public void WhatWasMadeForTheStageStandsInTheWorldAsItIs()
    {
        int pressed = 0;
        void Card(SceneObject o)
        {
            o.Add("corner", 100, 50, c =>
            {
                c.Show(new("corner", Kit.Box(0, 0, 40, 40), p => { using var all = Kit.Block(0, 0, 40, 40, 0); Kit.Fill(p, all, SKColors.White); }));
                c.Add<Touch>(t => { t.Area = Kit.Box(0, 0, 40, 40); t.Clicked += () => pressed++; });
            });
            o.Line([new(-100, 50), new(-100, 90)], 20, new Coat(SKColors.White));
        }
        SceneObject body = null!;
        using var stage = Stage.Of(s => (body = s.World.Add("body")).AddStaged(Card));
        // Points are offsets from the middle of the 1080 by 1920 picture, with y pointing down.
        void Check(params (int X, int Y)[] white)
        {
            using var picture = new SKBitmap(new SKImageInfo(1080, 1920));
            using var canvas = new SKCanvas(picture);
            stage.Session.Draw(canvas);
            Assert.All(white, p => Assert.Equal(SKColors.White, picture.GetPixel(540 + p.X, 960 + p.Y)));
        }
        Check((100, 50), (-100, 85));
        stage.Press(540 + 100, 960 + 50);
        stage.Press("corner");
        Assert.Equal(2, pressed);
        body.Turn = 90;
        // A quarter turn takes (x, y) to (y, -x) on the screen: (100, 50) becomes (50, -100), and
        // (-100, 85) becomes (85, 100).
        Check((50, -100), (85, 100));
    }
}
