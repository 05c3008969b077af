/*
 * Checks the showpieces: shards of a broken picture, a thrown die, a pointing hand and a word of
 * praise. The shards are painted one by one into bitmaps and summed; the others run on a stage and
 * are looked at while they move and after they have come to rest or gone.
 */
using System.Numerics;
using SkiaSharp;
using Tessarine.Common;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Common;

public class ShowTests
{
    [Fact]
    public void TheShardsOfAPictureFitTogether()
    {
        var tile = new Picture("tile", Kit.Box(0, 0, 80, 60), c => c.DrawColor(SKColors.Red));
        var seen = new int[80, 60];
        foreach (var shard in tile.Shatter(9))
        {
            using var picture = new SKBitmap(80, 60);
            using var canvas = new SKCanvas(picture);
            // A shard's At counts from the middle of the picture, which lies at (40, 30) in the
            // bitmap.
            canvas.Translate(40 + shard.At.X, 30 + shard.At.Y);
            shard.Picture.Paint(canvas);
            // A pixel on a crack is shared: 100 from one shard and 155 from its neighbour again
            // make 255. A gap falls below the range, an overlap rises above it.
            for (int x = 0; x < 80; x++) for (int y = 0; y < 60; y++) seen[x, y] += picture.GetPixel(x, y).Alpha;
        }
        // every point lies in exactly one of them, save for the rounding along the cracks
        Assert.All(seen.Cast<int>(), alpha => Assert.InRange(alpha, 245, 265));
    }

    [Fact]
    public void AThrownDieLandsOnceWithItsNumber()
    {
        int landed = 0;
        using var stage = Stage.Of(s => s.Stage.Add("die", 540, 960).Add<Die>());
        var die = stage.Find<Die>();
        die.Throw(2);
        stage.Run(.1f);
        // Overtakes the first throw while it is still in the air; the die must end with 4 and
        // report one landing.
        die.Throw(4, () => landed++);
        stage.Run(.4f);
        Assert.False(die.Rests);
        stage.Run(2);
        Assert.Equal((true, 4, 1), (die.Rests, die.Number, landed));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheHandShowsTheWholeWayUntilItIsToldToLeave(bool world)
    {
        using var stage = Stage.Of(_ => { });
        Vector2 from = new(1, 1), to = new(3, 2);
        var hand = (world ? stage.Scene.World : stage.Scene.Stage).PointAlong([from, to]);
        stage.Steps(6);
        Assert.Equal(from, hand.Object.Position);
        // Alpha is part of the condition, so a hand that fades out before its last point fails.
        Assert.True(stage.RunUntil(() => hand.Object.Position == to && hand.Object.Alpha > .9f, 3));
        hand.Leave();
        stage.Run(.5f);
        Assert.Equal(0, hand.Object.Alpha);
    }

    [Fact]
    public void PraiseKeepsOffTheEdgeAndGoes()
    {
        using var stage = Stage.Of(_ => { });
        // Asked for at 1060, near the right edge, the word has to be moved inwards, though not as
        // far as beyond the middle at 540.
        var word = stage.Scene.Stage.Praise("Brilliant!", 1060, 400);
        Assert.InRange(word.X, 540, 800);
        // too long for its size, it shrinks
        Assert.Equal(540, stage.Scene.Stage.Praise("The longest rally of all!", 900, 700).X, .1f);
        stage.Run(2);
        Assert.False(word.Alive);
    }
}
