/*
 * Tests single pieces of the smash game in levels made up on the spot. Each test places only the
 * things it needs through SmashTrial, sets off one event, such as a fuse or a falling body, and
 * lets the stage run before it reads the state of the pieces.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Drawing.Smash;

namespace Tessarine.Tests.Games.Drawing.Smash;

public class SmashPieceTests
{
    static Stage Open(params SmashThing[] things) => SmashTrial.Open(new() { Things = things });

    [Fact]
    public void ABlastLightsTheNextBombAndTwoHurtFriendsAreOneLoss()
    {
        // The bombs stand 1.8 apart and both friends lie within 2 of the second but more than 3
        // from the first. So the first blast lights the second bomb and spares the friends, and
        // only the second hurts them.
        using var stage = Open(new(SmashKind.Bomb, -3, 0), new(SmashKind.Bomb, -1.2f, 0), new(SmashKind.Good, .6f, 0), new(SmashKind.Good, -.2f, 1.7f), new(SmashKind.Fruit, 3.6f, 0));
        var bombs = stage.All<Bomb>().ToArray();
        bombs[0].CallStartTimer();
        stage.Run(bombs[0].timer + .2f);
        Assert.Equal((true, true, false), (bombs[0].IsGone, bombs[1].isExploding, bombs[1].IsGone));
        Assert.All(stage.All<VovaZarudGood>(), g => Assert.False(g.isDestroyed));
        stage.Run(bombs[1].timer);
        Assert.All(stage.All<VovaZarudGood>(), g => Assert.True(g.isDestroyed));
        // Leaves time for a second report of the loss, which must not come.
        stage.Run(4);
        Assert.Single(stage.Events, e => e.Name.Contains("Fail", StringComparison.OrdinalIgnoreCase));
    }

    [Theory]
    [InlineData(13, false, false, true)]
    [InlineData(14, true, true, false)]
    [InlineData(16, false, true, false)]
    [InlineData(16, true, false, true)]
    [InlineData(18, true, false, false)]
    [InlineData(18, false, true, true)]
    public void AFruitBreaksAtWhatItsLevelAllows(int layer, bool bad, bool good, bool breaks)
    {
        using var stage = Open(new SmashThing(SmashKind.Fruit, 0, 0));
        // The flags are set before the body falls from 2 above, so the hit already meets them.
        var fruit = stage.Find<VovaZarudWatermelon>();
        (fruit.allowDestroyWithBad, fruit.allowDestroyWithGood) = (bad, good);
        stage.Scene.World.Add("falls", 0, 2, o => { o.Add<Body>(); o.Add<CircleCollider>(c => (c.Radius, c.Layer) = (.5f, layer)); });
        stage.Run(1);
        Assert.Equal(breaks, fruit.isDestroyed);
    }

    [Fact]
    public void ABoardTurnsBackUnderAHeavyLoadWithoutARest()
    {
        using var stage = Open(new SmashThing(SmashKind.Lift, 0, 0, 2, .4f) { To = new(0, 3), Speed = 1 });
        var board = stage.Find<Tessarine.Games.Drawing.Smash.Platform>();
        stage.Run(1);
        Assert.Equal(board.positivePos, board.targetPos);
        // At density 100 the load is far too heavy to lift, and the board must turn towards
        // negativePos.
        stage.Scene.World.Add("load", 0, 4, o => { o.Add<Body>(); o.Add<CircleCollider>(c => (c.Radius, c.Density) = (.5f, 100)); });
        Assert.True(stage.RunUntil(() => board.targetPos == board.negativePos, 2));
        Assert.False(board.useTimer);
    }
}
