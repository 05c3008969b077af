/*
 * Checks the shared helpers of the screw game: delayed actions, random choices, number and
 * direction arithmetic, object pools, small behaviours and hand-stepped timers. Most tests open a
 * stage even for static helpers and use its session to set time scale, window size or safe area.
 * Coroutines need a component to run on, and the RotateObject that Empty puts on the stage serves
 * as that carrier. Expected values are mostly exact, so they also fix how bounds, rounding and
 * exhausted choices behave.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Screws;

namespace Tessarine.Tests.Games.Sorting.Screws.Shell;

public class LibraryTests
{
    static Stage Empty() => Stage.Of(s => s.Stage.Add("carrier").Add<RotateObject>());

    // ------------------------------------------------------------------ timed actions

    [Fact]
    public void ActionsWaitInGameTimeOrInRealTime()
    {
        using var stage = Empty();
        var carrier = stage.Find<RotateObject>();
        string heard = "";
        bool open = false;
        // With the scale at 0 game time stands still, so after two seconds only the real-time
        // action may have run. The conditional one follows a step after open turns true, and the
        // game-time one needs the scale back at 1, which gives the order r, c, g.
        stage.Session.Time.Scale = 0;
        carrier.Run(Helper.StartAction(() => heard += "g", 1));
        carrier.Run(Helper.StartActionRealTime(() => heard += "r", 1));
        carrier.Run(Helper.StartAction(() => heard += "c", () => open));
        stage.Run(2);
        Assert.Equal("r", heard);
        open = true;
        stage.Steps(1);
        stage.Session.Time.Scale = 1;
        stage.Run(1.1f);
        Assert.Equal("rcg", heard);
    }

    [Fact]
    public void AThreadAsksAfterEachWaitWhetherItIsDone()
    {
        using var stage = Empty();
        var carrier = stage.Find<RotateObject>();
        int count = 0, ended = 0;
        // Two seconds leave room for about twenty rounds of .1 s, so a count of exactly 3 shows
        // that the thread stopped, and ended shows that its last action ran once.
        carrier.Run(Helper.StartThread(() => count++, () => count == 3, () => ended++, .1f));
        stage.Run(2);
        Assert.Equal((3, 1), (count, ended));
    }

    // ------------------------------------------------------------------ choices and numbers

    [Fact]
    public void ChoicesAvoidWhatTheyAreToldTo()
    {
        using var stage = Empty();
        for (int i = 0; i < 50; i++)
        {
            // The upper bound 4 is exclusive and nothing below zero may come out although the
            // lower bound is -3; without 1 and 2 that leaves 0 and 3. Fifty rounds make a
            // forbidden value likely to show up.
            Assert.Contains(Helper.RandomCustom(-3, 4, [1, 2]), new[] { 0, 3 });
            Assert.Contains(Helper.RandomUnduplicated(5, [5, 6, 7]), new[] { 6, 7 });
            Assert.Equal(3, Helper.RandomUnduplicated([1, 2, 3], [1, 2]));
        }
        // When every choice is ruled out the helpers still return: the single value comes back
        // itself, here 5, and the list version gives 0.
        Assert.Equal((5, 0), (Helper.RandomUnduplicated(5, [5, 5]), Helper.RandomUnduplicated([1, 2], [1, 2])));
        // The order of the result is free, so it is sorted before the comparison; only a lost or
        // doubled element fails.
        Assert.Equal([1, 2, 3, 4], Helper.DisruptiveList([1, 2, 3, 4]).Order());
        Assert.Equal([1, 2, 3], Helper.SelectionSortList([3, 1, 2], (a, b) => (int)a - (int)b));
    }

    [Theory]
    [InlineData(5, "1 2 2")]
    [InlineData(10, "2 3 3 2")]
    [InlineData(22, "5 6 6 5")]
    [InlineData(40, null)]
    [InlineData(97, null)]
    public void RowsHoldExactlyAsManyAsThereAre(int count, string? rows)
    {
        var made = Helper.SetPos(count, 8);
        // A null layout checks the sum alone, as for 40 and 97.
        if (rows != null) Assert.Equal(rows, string.Join(' ', made));
        Assert.Equal(count, made.Sum());
    }

    [Fact]
    public void NumbersAreCutNotRounded()
    {
        // Cutting goes towards zero on both sides: -2.567 becomes -2.56, where rounding down would
        // give -2.57.
        Assert.Equal((2.56f, -2.56f, 6), (Helper.DecimalRounding(2.567f, 2), Helper.DecimalRounding(-2.567f, 2), Helper.gcd(54, 24)));
        using var stage = Empty();
        Assert.True(Helper.IsSixteenNineAspect);
        // The same two sides lying down don't count as sixteen to nine, and the answer follows the
        // window after a resize.
        stage.Session.Resize(1920, 1080);
        Assert.False(Helper.IsSixteenNineAspect);
    }

    // ------------------------------------------------------------------ directions

    [Theory]
    [InlineData(0, 0, 2)]
    [InlineData(90, 1, 0)]
    [InlineData(180, 0, -2)]
    [InlineData(360, -1, 0)]
    [InlineData(405, .70711f, .70711f)]
    [InlineData(450, 1, 0)]
    [InlineData(-90, 1, 0)] // the sign doesn't count
    public void DirectionsTurnWithTheClock(float angle, float x, float y)
    {
        // Length 2 shows at 0 and 180 degrees that the input's length survives; the other rows
        // start from length 1. Angles run clockwise from up: 90 turns (0, 1) into (1, 0), and 405
        // is 45 beyond a full turn, so both parts are .70711.
        float length = angle is 0 or 180 ? 2 : 1;
        var d = Helper.GetDirectionFromAngle(new(0, length, 0), angle, default);
        Assert.Equal((x, y), (MathF.Round(d.X, 5), MathF.Round(d.Y, 5)));
        Assert.Equal(d, Helper.GetDirectionFromAngle_2(new(0, length, 0), angle, default));
    }

    [Fact]
    public void ObjectsEaseRoundTheShorterWay()
    {
        using var stage = Empty();
        var o = stage.Scene.World.Add("o");
        // One call turns the object only part of the way, so many are needed before it stands at
        // 90 within the tolerance.
        for (int i = 0; i < 300; i++) Helper.LookAtToDirection(new(1, 0, 0), o, 5);
        Assert.Equal(90, o.Turn, 1);
        static Quaternion Turned(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * MathF.PI / 180);
        // True means that the angle grows along the shorter way: from 350 to 10 that is 20 degrees
        // up through zero, not 340 down.
        Assert.Equal((true, false, true), (Helper.GetRotateDirection(Turned(10), Turned(50)), Helper.GetRotateDirection(Turned(50), Turned(10)), Helper.GetRotateDirection(Turned(350), Turned(10))));
        bool done = false;
        stage.Find<RotateObject>().Run(Helper.DOLocalRotateQuaternion(Quaternion.CreateFromAxisAngle(Vector3.UnitZ, 0), 10, o, () => done = true));
        stage.Run(2);
        Assert.True(done);
        Assert.InRange(o.Turn, -8, 8);
    }

    // ------------------------------------------------------------------ pools

    [Fact]
    public void APoolUsesItsCopiesAgainInTheOrderTheyCameBack()
    {
        using var stage = Empty();
        var template = new Template("Coin", _ => { });
        var made = Enumerable.Range(0, 3).Select(_ => SimplePool.Spawn(template)).ToArray();
        Assert.Equal(["Coin (1)", "Coin (2)", "Coin (3)"], made.Select(o => o.Name));
        SimplePool.Despawn(made[1]);
        // Giving the same copy back twice must not stack it twice, or two later spawns would share
        // one object. The count of 1 below proves it, and the 0 shows that SimplePool2 keeps
        // stacks of its own.
        SimplePool.Despawn(made[1]);
        Assert.Equal((1, 0), (SimplePool.GetStackCount(template), SimplePool2.GetStackCount(template)));
        Assert.Same(made[1], SimplePool.Spawn(template, new(5, 6)));
        Assert.Equal((new Vector2(5, 6), true), (made[1].Position, made[1].Active));

        SimplePool.Despawn(made[0]);
        var stray = stage.Scene.Stage.Add("stray");
        // An object that the pool never made is destroyed instead of being kept.
        SimplePool.Despawn(stray);
        Assert.False(stray.Alive);
        stage.Session.Reload(); // the one that rests goes with its scene
        stage.Steps(2);
        // made[0] was resting but left with the old scene, so a new copy is made, and the
        // numbering goes on from 3.
        Assert.Equal("Coin (4)", SimplePool.Spawn(template).Name);
        SimplePool.PoolPreLoad(template, 2, stage.Scene.Stage.Add("aside", 300, 0));
        Assert.Equal(2, SimplePool.GetStackCount(template));
        // The preloaded copies hang under a parent at x 300; the spawn position counts in world
        // terms, so that offset must not add to it.
        Assert.Equal(new Vector2(5, 6), SimplePool.Spawn(template, new(5, 6)).WorldPosition);
    }

    [Fact]
    public void AnObjectCanHideItselfAfterItsTime()
    {
        using var stage = Empty();
        var o = stage.Scene.Stage.Add("o", o => o.Add<DisableMe>(d => d.time = 2));
        // The second round proves that the time starts afresh whenever the object is shown again:
        // 1.9 s is short of the 2, 2.1 is past it.
        for (int i = 0; i < 2; i++)
        {
            stage.Run(1.9f);
            Assert.True(o.ActiveSelf);
            stage.Run(.2f);
            Assert.False(o.ActiveSelf);
            o.SetActive(true);
        }
    }

    // ------------------------------------------------------------------ small behaviours

    [Fact]
    public void ThePictureAtTheMouseTakesThePlaceOfTheArrow()
    {
        List<bool> arrow = [];
        using var stage = Stage.Of(s => s.World.Add("mouse", o => { o.Add<Sprite>(); o.Add<MouseCustom>(); }),
            platform: new() { MemoryMegabytes = 4096, ShowCursor = arrow.Add });
        stage.Session.Input.Move(0, new(540, 960));
        stage.Steps(2);
        Assert.Equal(new Vector2(.4f, -.4f), stage.Find<MouseCustom>().Object.Position);
        stage.Session.Reload();
        stage.Steps(1);
        // The first scene hides the arrow and its end brings it back. Take(2) leaves out whatever
        // the rebuilt scene reports after that.
        Assert.Equal([false, true], arrow.Take(2));
    }

    [Fact]
    public void SmallBehavioursTurnGrowSoundAndCount()
    {
        using var stage = Stage.Of(s =>
        {
            GameController.Add(s);
            s.Stage.Pill("Press", 540, 960, 400, 160, Pal.Sky, () => { }).Object.Add<PlaySoundOnClick>(p => p.sound = Sounds.Pop);
            s.Stage.Add("wheel").Add<RotateObject>(r => r.speed = 3);
            s.Stage.Add("toy").Add<ScaleTransision>();
        });
        var toy = stage.Find<ScaleTransision>();
        // Six steps catch the toy in the middle of growing; it must have reached exactly 1 after
        // another .2 s.
        stage.Steps(6);
        Assert.InRange(toy.Object.Scale.X, .3f, .7f);
        stage.Run(.2f);
        Assert.Equal(1, toy.Object.Scale.X);
        toy.Disable();
        stage.Run(.25f);
        Assert.False(toy.Object.ActiveSelf);
        stage.Press("Press");
        Assert.Contains(stage.Session.Mixer.Played, p => p.Name == Sounds.Pop.Name);
        float turn = stage.Find<RotateObject>().Object.Turn;
        stage.Steps(10);
        // The speed counts per step, not per second: 10 steps of 3 degrees make 30.
        Assert.Equal(turn + 30, stage.Find<RotateObject>().Object.Turn);
        var counts = stage.Scene.Stage.Add("counts").Add<AnalyticsController>();
        // GetCount raises the count of its name with every call and returns the new value, so the
        // order of the names matters.
        Assert.Equal([1, 2, 1], new[] { "a", "a", "b" }.Select(counts.GetCount));
    }

    [Fact]
    public void PanelsKeepToThePartOfTheWindowThatCanBeSeen()
    {
        using var stage = Empty();
        stage.Session.State<ScreenArea>().Safe = s => new(0, 192, s.WindowWidth, s.WindowHeight);
        var o = stage.Scene.Stage.Add("panel");
        // Panel.Top is a share of the window height: 192 of 1920 is .1.
        Assert.Equal(.1f, o.Add<SafeArea>().Panel.Top, 4);
        o.Add<SafeAreaTop>();
        Assert.Equal(192, o.Y, 1);
        o.Add<MatchWidth>(m => m.sceneWidth = 20).Init();
        Assert.Equal(10, stage.Scene.Camera.HalfWidth, 3);
    }

    [Fact]
    public void TimersSteppedByHandTellOnce()
    {
        using var stage = Empty();
        float up = 0, down = .05f;
        // Each call moves the timer on by one step of a sixtieth of a second, without the stage
        // running. So .05 s is over at the third call, which alone returns 1; from then on the
        // answer is -1.
        Assert.Equal([0, 0, 1, -1], Enumerable.Range(0, 4).Select(_ => MzU.ManualInvoke(ref up, .05f)));
        Assert.Equal([0, 0, 1, -1], Enumerable.Range(0, 4).Select(_ => MzU.ManualCoutdown(ref down)));
        SceneObject Box(float x) => stage.Scene.World.Add("box", x, 0, o => o.Add<BoxCollider>());
        var (a, b, c) = (Box(0), Box(1), Box(2.1f));
        // The boxes are one unit wide: a and b meet at .5, which counts as overlapping, while b
        // ends at 1.5 and c begins at 1.6.
        Assert.Equal((true, false), (MzU.isUIOverLaps(a, b), MzU.isUIOverLaps(b, c)));
        a.Turn = 45;
        var slope = stage.Scene.World.Add("slope", 1, 0, o => o.Add<LineCollider>(l => (l.Points, l.Radius) = ([new(0, 0), new(2, 3)], .5f)));
        var around = MzU.GetBounds(slope);
        // A unit box turned by 45 degrees reaches half its diagonal, .70711. The line runs from
        // (1, 0) to (3, 3) in the world, and its radius of .5 widens each side, giving .5, -.5,
        // 3.5 and 3.5.
        Assert.Equal((.70711f, .5f, -.5f, 3.5f, 3.5f), (MathF.Round(MzU.GetBounds(a).Right, 5), around.Left, around.Top, around.Right, around.Bottom));
    }
}
