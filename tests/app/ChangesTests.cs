/*
 * Checks partial painting against full painting, for the menu and for each game. Random taps and
 * strokes drive the scene while one surface receives the changes of each step; at every twentieth
 * step a second surface is painted whole and both are compared by pixel. An error in the log fails
 * the test too.
 */
using SkiaSharp;
using Tessarine.App;
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.App;

/// <summary>Without a graphics card only what has changed is painted: the window must look as if all of it had been.</summary>
public class ChangesTests
{
    const int Width = 540, Height = 960, Seconds = 8, LookEvery = 20;
    /// <summary>Edges under a clip differ by shades; any more is a trace that something has left.</summary>
    const int Shades = 16, MostPixels = 10;
    public static TheoryData<string> Places => [GameProgram.Hub, .. Collection.All.Select(g => g.Key)];

    [Theory, MemberData(nameof(Places))]
    public void WhatIsPaintedInPartsLooksLikeTheWhole(string place)
    {
        var game = Collection.All.FirstOrDefault(g => g.Key == place);
        // Games with a proof open in the middle of their levels, others at their first scene. The
        // menu has no record, so its key is empty and the place itself names the scene.
        using var stage = game?.Proof is { } proof ? game.OpenLevel(proof.Count / 2)
            : Stage.Open(game?.Key ?? "", game?.Scenes[0].Name ?? place, s => s.Common.Set("AgePanelPuzzle", 1));
        stage.Session.Strict = false;
        stage.Session.Resize(Width, Height);
        // Lives through the whole loop and is never painted in full here, so a trace left by one
        // step is still there at the next look.
        using var kept = SKSurface.Create(new SKImageInfo(Width, Height));
        using var whole = SKSurface.Create(new SKImageInfo(Width, Height));
        // The fixed seed repeats the same draws in each run.
        var chance = new Random(3);
        System.Numerics.Vector2 Anywhere() => new(chance.Next(20, 1060), chance.Next(20, 1880));
        Replay? touch = null;
        for (int i = 0; i < Seconds * 60; i++)
        {
            // A null touch also counts as finished, so the first step creates one; a new touch
            // begins to play in the following step.
            if (touch?.Next() != true) touch = new(stage.Session, new(chance.Next(3) == 0 ? new Gesture(Anywhere(), Anywhere()) { Pause = .2f } : new Gesture(Anywhere()) { Pause = .2f }));
            stage.Steps(1);
            stage.Session.DrawChanges(kept.Canvas);
            if (i % LookEvery == 0) Assert.True(IsAlike(stage.Session, kept, whole, out int differ), $"{stage.SceneName} after {i} steps: {differ} pixels");
        }
        Assert.Empty(stage.Log.Errors);
    }

    /// <summary>A picture may become sharper between two looks: then the next ones agree.</summary>
    static bool IsAlike(Session session, SKSurface kept, SKSurface whole, out int differ)
    {
        differ = 0;
        for (int tries = 0; tries < 40; tries++)
        {
            session.Draw(whole.Canvas);
            using SKPixmap a = kept.PeekPixels(), b = whole.PeekPixels();
            differ = Differing(a.GetPixelSpan(), b.GetPixelSpan());
            if (differ <= MostPixels) return true;
            // Forty tries with this pause give late pictures at least 200 ms to arrive on both
            // surfaces.
            Thread.Sleep(5);
            session.DrawChanges(kept.Canvas);
        }
        return false;
    }

    static int Differing(ReadOnlySpan<byte> a, ReadOnlySpan<byte> b)
    {
        int count = 0;
        // Four bytes make a pixel and the fourth isn't compared. A channel of 100 against 116
        // passes, against 117 the pixel counts, once however many channels differ.
        for (int i = 0; i < a.Length; i += 4)
            if (Math.Abs(a[i] - b[i]) > Shades || Math.Abs(a[i + 1] - b[i + 1]) > Shades || Math.Abs(a[i + 2] - b[i + 2]) > Shades) count++;
        return count;
    }
}
