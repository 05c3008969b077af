/*
 * Tries out components that no room uses, each in a small scene put together by the test. Most
 * start from an empty stage and add just the objects the component needs; the hand skin, the
 * windows and the greeting open the real scene, because they depend on the shop, the hand's place
 * or the way to the hub. The pattern is the same throughout: set the fields, let time or input
 * run, then compare the state of the objects.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Rescue.StretchyHand;

namespace Tessarine.Tests.Games.Rescue.Hand;

/// <summary>Pieces that no room has yet.</summary>
public class SpareTests
{
    [Fact]
    public void ThingsMoveTurnAndGo()
    {
        using var s = Stage.Of(_ => { });
        var world = s.Scene.World;
        // Starts at 1, 0. The first offset brings X to 3 within about a second and the second then
        // brings Y to 3, hence the two waits.
        var mover = world.Add("mover", 1, 0).Add<AnimationActions>(a => (a.offset1, a.offset2) = (new(2, 0), new(0, 3))).Object;
        s.Run(1.05f);
        Assert.Equal(3, mover.X, .2f);
        s.Run(1);
        Assert.Equal(3, mover.Y, .3f);
        // Switching the component off puts the object back where it started.
        mover.Need<AnimationActions>().Enabled = false;
        Assert.Equal(new Vector2(1, 0), mover.Position);

        var pointer = world.Add("pointer").Add<PlayerRotation>().Object;
        // The joystick is a function here, held fully to the right, while the pointer turns by the
        // press. Both have to arrive at 90 degrees.
        var stick = world.Add("stick").Add<PlayerMovement>(p => p._joystick = () => new(1, 0)).Object;
        s.Press(540, 300);
        Assert.Equal((90, 90), ((int)MathF.Round(pointer.Turn), (int)MathF.Round(stick.Turn)));
    }

    [Fact]
    public void ABodyFliesTowardsThePressAndStopsWithTheFinger()
    {
        using var s = Stage.Of(_ => { });
        // Without gravity, only the press can move the body.
        var flyer = s.Scene.World.Add("flyer", o => { o.Add<Body>(b => b.GravityScale = 0); o.Add<CircleCollider>(c => c.Radius = .3f); o.Add<PlayerMovementController>(p => p.movementSpeed = 2); });
        // Start and end are the same point, so the finger is simply held there until the release
        // below.
        s.Drag((900, 960), (900, 960), release: false);
        Assert.True(flyer.X > .5f);
        s.Release(900, 960);
        float x = flyer.X;
        s.Run(.5f);
        Assert.Equal(x, flyer.X, .1f);
    }

    [Fact]
    public void OthersWearTheSameHandAndTheRoomCanBeDrawnTogether()
    {
        using var s = Stage.Open("Garrowby", HandScene.SceneName);
        // Chosen before the second hand is added, which must take over number 4 on its own.
        ShopManager.selectbutton(4);
        var other = s.Scene.World.Add("other").Add<HandSkin2>();
        Assert.Equal(4, other.index);
        other.SetSelectedHand(withExplosion: true);
        var room = s.Find<LevelControl>().Object.Add<RoomScaler>();
        (room.scaleDown, room.scaleDownPos, room.scaleBG) = (new(.5f), new(0, 2), s.Scene.World.Add("ground"));
        // The ground jumps to scale 3 at once while the room is still at 1. The room shrinks over
        // .2 seconds, so it is at .5 and has moved to 2 when looked at a second later.
        room.ScaleDownLevel(.2f);
        Assert.Equal((3, 1), (room.scaleBG.Scale.X, room.Object.Scale.X));
        s.Run(1);
        Assert.Equal((.5f, 2f), (room.Object.Scale.X, room.Object.Y));
    }

    [Fact]
    public void APressDrawsOneLineAndTheLaserTakesWhatLiesInTheMiddle()
    {
        using var s = Stage.Of(_ => { });
        var line = s.Scene.World.Add("line").Add<CustomLineCreator>();
        // Lies on the same height as the gun, 3 units to its right, so a level ray meets it.
        var target = s.Scene.World.Add("target", 0, 0, o => o.Add<CircleCollider>(c => c.Radius = .5f));
        s.Scene.World.Add("gun", -3, 0).Add<RaycastGun>();
        s.Run(.3f);
        s.Press(200, 500);
        s.Run(.5f);
        s.Press(900, 900);
        // Two presses were made, but the line holds one entry.
        Assert.Single(line.points);
        Assert.False(target.Alive);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WindowsAndLampsNoticeTheHand(bool dogs)
    {
        using var s = Stage.Open("Garrowby", HandScene.SceneName);
        // Adds an object that is inactive from the start, so that being switched on can be
        // noticed.
        SceneObject Hidden(string name) => s.Scene.World.Add(name, o => o.SetActive(false));
        SceneObject calm = s.Scene.World.Add("dog"), angry = Hidden("angry"), lamp = Hidden("lamp"), boy = Hidden("boy"), other = s.Scene.World.Add("other boy");
        var hand = s.Find<GameManager>().Play.Hand.Place;
        // The window is put right where the hand is, so they touch without a stroke. With dogs the
        // calm one gives way to the angry one and the boys stay as they were; otherwise the boys
        // change places and the dogs stay.
        s.Scene.World.Add("window", hand).Add<OnICeTrigger>(t => (t.IsDogWindow, t.Dog, t.DogAngry, t.boylose1, t.boylose2) = (dogs, calm, angry, boy, other));
        // Both lights are the same object, which has to be on in either row.
        s.Scene.World.Add("switch", hand).Add<OpenLightTrigger>(t => t.lite1 = t.lite2 = lamp);
        s.Steps(3);
        Assert.Equal((dogs, !dogs, dogs, !dogs, true), (angry.Active, calm.Active, other.Active, boy.Active, lamp.Active));
    }

    [Fact]
    public void ARockFillsItsPlace()
    {
        using var s = Stage.Of(_ => { });
        var picked = s.Scene.World.Add("picked");
        Stroke filled = null!;
        s.Scene.World.Add("hole", o =>
        {
            filled = o.Line([default], .1f);
            // Hidden at first, and shown only once the rock lies in the sensor.
            filled.Enabled = false;
            o.Add<BoxCollider>(b => (b.Size, b.IsSensor) = (new(1, 1), true));
            o.Add(new RockTriger { _PickRock = picked, Filled = filled });
        });
        // No position is given for either object, so rock and hole overlap from the first step.
        s.Scene.World.Add("Rock", o => { o.Add<Body>(b => b.Kind = BodyKind.Moved); o.Add<CircleCollider>(c => c.Radius = .3f); });
        s.Steps(5);
        Assert.Equal((false, true), (picked.Active, filled.Enabled));
    }

    [Fact]
    public void NoticesComeAndGo()
    {
        using var s = Stage.Of(_ => { });
        var thought = s.Scene.Stage.Add("thought").Add<ThinkingPopupScripts>().Object;
        var rate = s.Scene.Stage.Add("rate").Add<ShowFPS>();
        s.Run(1);
        // The stage runs on simulated time, so the average is exactly 60 whatever the machine.
        Assert.Equal((1f, 60), (thought.Scale.X, rate.avgFrameRate));
        var notice = s.Scene.Stage.Add("notice").Add<InternetPopupScript>();
        s.PressWhenReady("Try again");
        Assert.True(notice.Popup.IsClosing);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void TheGreetingLeadsOnAndIsShorterOnASmallMachine(int noAds, bool both)
    {
        // NoAds goes into the store before the scene opens; with 1 the greeting switches its
        // second object off as soon as it is added.
        using var s = Stage.Open("Garrowby", HandScene.SceneName, k => k.Common.Set("NoAds", noAds));
        SceneObject first = s.Scene.Stage.Add("first"), second = s.Scene.Stage.Add("second");
        s.Scene.Stage.Add("greeting").Add<SplashScript>(g => g._offGb = [first, second]);
        Assert.Equal((true, both), (first.Active, second.Active));
        var before = s.Scene;
        s.Run(.9f);
        // The scene is still the same one after .9 seconds and must have given way to the hub
        // after 1.1.
        Assert.Same(before, s.Scene);
        s.Run(.2f);
        Assert.Equal(s.Session.Program.Scenes.Pages[Session.HubIndex].Name, s.SceneName);
    }

    [Fact]
    public void AButtonRevivesByWhatItIsGiven()
    {
        using var s = Stage.Of(_ => { });
        int revived = 0, rewarded = 0;
        var caller = s.Scene.Stage.Add("revive").Add<ThiefVideoAdCaller>(c => { c.Revive = () => revived++; c.rewardEvent += () => rewarded++; });
        caller.VideoWatches();
        caller.EventReward();
        // Both callbacks have run once after the two calls, so neither is set off twice.
        Assert.Equal((1, 1), (revived, rewarded));
    }
}
