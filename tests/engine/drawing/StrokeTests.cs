/*
 * Draws one bent line on a stage and reads single pixels back to see where paint landed. A row of
 * Looks supplies a change to the stroke and world points that must be painted or bare. The stage
 * runs for a second before the picture is taken, so looks that move have had time to do so.
 */
using System.Numerics;
using SkiaSharp;
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine.Drawing;

public class StrokeTests
{
    /// <summary>
    /// The path is 8 long with its corner at 4, so To or From at .5 cuts it exactly there. Tapered,
    /// the width at (4, 2) is 1 - 6/8 = .25, which leaves (3.6, 2) bare although the whole line
    /// would cover it. At speed .5 the dots have moved half a gap after one second.
    /// </summary>
    public static TheoryData<string, Action<Stroke>, Vector2[], Vector2[]> Looks => new()
    {
        { "whole", _ => { }, [new(0, 0), new(4, 0), new(4, 3)], [new(2, 1), new(0, 3)] },
        { "grown by half", s => s.To = .5f, [new(0, 0), new(3, 0)], [new(4, 2), new(4, 3)] },
        { "half used up", s => s.From = .5f, [new(4, 1), new(4, 3)], [new(0, 0), new(3, 0)] },
        { "thinner", s => s.Taper = t => 1 - t, [new(0, 0), new(0, .4f), new(4, 2)], [new(3.6f, 2)] },
        { "dotted", s => s.Coats = [new(SKColors.White, .2f) { Gap = 1 }], [new(0, 0), new(1.1f, 0)], [new(.5f, 0), new(4, .5f)] },
        { "dots run", s => (s.Coats, s.Speed) = ([new(SKColors.White, .2f) { Gap = 1 }], .5f), [new(.5f, 0)], [new(1, 0)] },
    };

    [Theory, MemberData(nameof(Looks))]
    public void ALineIsPaintedWhereItShallBe(string look, Action<Stroke> change, Vector2[] painted, Vector2[] bare)
    {
        using var stage = Stage.Of(s => change(s.World.Add("line").Line([default, new(4, 0), new(4, 4)], 1, new Coat(SKColors.White))));
        stage.Run(1);
        using var surface = SKSurface.Create(new SKImageInfo(1080, 1920));
        stage.Session.Draw(surface.Canvas);
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        bool White(Vector2 world) { var at = stage.Scene.Camera.ToStage(world); return pixels.GetPixelColor((int)at.X, (int)at.Y).Red > 200; }
        Assert.All(painted, p => Assert.True(White(p), $"{look}: {p} is bare"));
        Assert.All(bare, p => Assert.False(White(p), $"{look}: {p} is painted"));
    }
}
