/*
 * Tries out rope components one at a time, mostly on an otherwise empty stage. A test adds the
 * component by hand, lets the stage run for some steps or seconds and reads back positions,
 * offsets or pixels. The blade and the splash screen need the real game and open it on a store in
 * which AgePanelPuzzle is set. Two checks rest on fixed places: the stage point (540, 960) must
 * meet the stone at the world's origin, and the muzzle's place and turn must be taken over by the
 * bullet.
 */
using System.Numerics;
using SkiaSharp;
using Tessarine.Engine.Testing;
using Tessarine.Games.Rescue.Rope;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Rescue.Rope;

/// <summary>Pieces that no arena has yet.</summary>
public class RopeSpareTests
{
    [Fact]
    public void AWindowThatChangesBeforeTheStartIsToldOnceToWhoListens()
    {
        using var s = Stage.Of(_ => { });
        List<SKRect> told = [];
        // The listener is attached before the component exists, so even a message sent while it is
        // being added would be counted.
        RopeSafeAreaDetection.OnSafeAreaChanged += told.Add;
        s.Scene.Stage.Add("safe area").Add<RopeSafeAreaDetection>();
        var panel = s.Scene.Stage.Add("panel").Add<RopeSafeAreaPanel>();
        // The size changes before the first step. Single then demands one message with the new
        // size, not one for the old size and another for the new.
        s.Session.Resize(800, 600);
        s.Steps(3);
        Assert.Equal(new SKRect(0, 0, 800, 600), Assert.Single(told));
        // The panel keeps fractions of the window, so a safe area that fills the window gives 0 to
        // 1 whatever the size.
        Assert.Equal(new SKRect(0, 0, 1, 1), panel._rectTransform);
    }

    [Fact]
    public void BlurLeavesEvenPlacesAndMixesEdges()
    {
        using var s = Stage.Of(_ => { });
        using var surface = SKSurface.Create(new SKImageInfo(160, 160));
        surface.Canvas.Clear(SKColors.White);
        // Black on the left, white on the right, with the edge at x 80. The result is a quarter of
        // the size, so the edge moves to x 20.
        surface.Canvas.DrawRect(0, 0, 80, 160, new SKPaint { Color = SKColors.Black });
        using var sharp = surface.Snapshot();
        using var soft = s.Scene.Stage.Add("blur").Add<RopeBlurController>().Blur(sharp);
        using var pixels = SKBitmap.FromImage(soft);
        Assert.Equal((40, 40), (soft.Width, soft.Height));
        // Columns 5 and 34 lie well away from the edge at 20 and must keep pure black and white.
        // Column 20 lies on it and must be something in between.
        Assert.Equal((0, 255), (pixels.GetPixel(5, 0).Red, pixels.GetPixel(34, 39).Red));
        Assert.InRange(pixels.GetPixel(20, 20).Red, 60, 200);
    }

    [Fact]
    public void TilesSlideAsTheirDriverSays()
    {
        using var s = Stage.Of(_ => { });
        // Puts tiles and their driver on one object. The type of set tells Add which driver to
        // create, so this works with a null set too.
        Tiles With<T>(Action<T>? set = null) where T : Component, new()
        {
            var o = s.Scene.Stage.Add(typeof(T).Name);
            var tiles = o.Add(new Tiles { Picture = new("tile", new(0, 0, 50, 50), c => c.Clear(SKColors.White)), Area = new(0, 0, 200, 200) });
            o.Add(set);
            return tiles;
        }
        Tiles[] all = [With<MaterialOffsetAnimator>(), With<ParalexEffect>(p => p.rotateY = true), With<ScrollingUVs_Layers>()];
        float before = (float)s.Session.Time.Now;
        s.Run(2);
        // The first two drivers follow the clock, so the time before the run counts: half a unit a
        // second for the first, .05 for the second. From 0 they reach 1 and .1 after two seconds.
        // The third is expected at 2 whatever the clock said before.
        Assert.Equal(before + 2, all[0].Offset.Y * 2, .05f);
        Assert.Equal((before + 2) * .05f, all[1].Offset.Y, .01f);
        Assert.Equal(2, all[2].Offset.X, .05f);
        // Nothing is asserted on the picture; drawing the shifted tiles just has to work.
        using var picture = new Strip(270, 480);
        picture.Add(s);
    }

    /// <summary>It leaps exactly as high as its target, and leaves a lower one alone.</summary>
    [Theory]
    [InlineData(2, 2)]
    [InlineData(-1, 0)]
    public void ALeapReachesWhatIsHigher(float target, float highest)
    {
        using var s = Stage.Of(scene => scene.Physics().Gravity = new(0, -9.81f));
        var goal = s.Scene.World.Add("goal", 1, target);
        var jumper = s.Scene.World.Add("jumper", 0, 0, o => o.Add<Body>()).Add<ProjectileMotion>(p => p.targetObject = goal);
        // To rise 2 against 9.81 the jumper must leave at √(2 · 9.81 · 2), about 6.3, and peaks
        // after about .64 seconds.
        jumper.Jump2();
        // Starts at the jumper's own height, so a body that only falls reports 0, which is what
        // the lower target expects.
        float top = 0;
        for (int i = 0; i < 60; i++) { s.Steps(1); top = MathF.Max(top, jumper.Object.Y); }
        Assert.Equal(highest, top, .1f);
    }

    [Fact]
    public void AFingerPullsABodyAndLetsItGo()
    {
        // Without gravity only the finger can move the stone.
        using var s = Stage.Of(scene => scene.Physics().Gravity = default);
        s.Scene.World.Add("drag").Add<DragTarget>(d => d.m_DragLayers = 1);
        var body = s.Scene.World.Add("stone", 0, 0, o => { o.Add<Body>(); o.Add<CircleCollider>(c => c.Radius = .5f); });
        // The finger stays down, which gives the stone a second to catch up before its place is
        // compared.
        s.Drag((540, 960), (860, 960), 1, release: false);
        s.Run(1);
        Assert.Equal(s.Scene.Camera.ToWorld(new(860, 960)).X, body.X, .2f);
        s.Release(860, 960);
        // The pull hangs on a child named hold; if it outlived the release, the stone would still
        // be tied to the finger.
        Assert.DoesNotContain(body.Children, c => c.Name == "hold");
    }

    [Fact]
    public void ACannonShootsTheWayItsMuzzleLooksAndAHelperHidesItself()
    {
        using var s = Stage.Of(_ => { });
        var muzzle = s.Scene.World.Add("muzzle", 1, 2, o => o.Turn = 30);
        // The bullet brings its own delay of 1, so it must still be active right after the shot
        // and gone after 1.1.
        var bullet = s.Scene.World.Add("cannon").Add(new ToupFireHandler { BulletPos = muzzle, Bullet = o => o.Add<DeactivateDelay>(d => d.delay = 1) }).ShootBullet();
        Assert.Equal((new Vector2(1, 2), 30, true), (bullet.Position, bullet.Turn, bullet.Active));
        s.Run(1.1f);
        Assert.False(bullet.Active);
    }

    [Fact]
    public void ABladeFliesAtWhoComesNear()
    {
        using var s = Stage.Open("Veskarn", RopeScene.SceneName, store => store.Common.Set("AgePanelPuzzle", 1));
        var game = s.Find<RopeGameManager>();
        // One unit to the hero's right is near enough to set the blade off; a decision within 2
        // shows that it struck.
        s.Scene.World.Add("trap", game.Player.Place + new Vector2(1, 0)).Add(new BladeTrap { Game = game });
        Assert.True(s.RunUntil(() => game.IsDecided, 2));
    }

    [Fact]
    public void TheSplashLeadsToTheMenuAndThatToTheArena()
    {
        // The program must contain the rope game's record, since this test moves between its
        // scenes by name.
        using var s = Stage.Open("Veskarn", RopeShell.Splash, store => store.Common.Set("AgePanelPuzzle", 1), program: GameProgram.Of([RopeShell.Record]));
        s.Run(9.2f);
        Assert.Equal(RopeShell.Menu, s.SceneName);
        s.Press("play");
        s.Run(.5f);
        Assert.Equal(RopeScene.SceneName, s.SceneName);
    }
}
