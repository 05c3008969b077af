/*
 * Plays levels of a drawing game on test stages and writes PNG pictures of them at set moments.
 * Save handles many levels in parallel, each on its own stage: first the start, then the stroke,
 * then one picture for each moment. SaveCourse follows a single level from the half-drawn line to
 * the panel. A picture shows the stage as far as it has run, so the order of runs and saves
 * matters.
 */
using Tessarine.Games;
using Tessarine.Engine.Testing;
using Tessarine.Games.Drawing;
using Tessarine.Games.Drawing.Glass;

namespace Tessarine.Levels;

/// <summary>Saves what a player sees of each level while its hint stroke is played, or while the water is left to itself.</summary>
static class GlassPictures
{
    public static void Save(string folder, int[] numbers, float[] moments, bool free = false, int width = 540)
    {
        if (numbers.Length == 0) numbers = [.. Enumerable.Range(1, GlassLevels.All.Count)];
        numbers.AsParallel().ForAll(n =>
        {
            using var stage = Stage.Open("FillTheBottle", $"{n}", program: App.Collection.Program());
            stage.Steps(2);
            var stroke = free ? GlassTrial.Corner : GlassLevels.Get(n).Stroke;
            if (!free && stroke.Count > 1) { stage.Find<BrimwellGameManager>().Hint.Show(); stage.Run(.3f); }
            stage.Save($"{folder}/{n:00}-0.png", width, width * 16 / 9);
            // A stroke of fewer than two points is not drawn, so such a level gets only its first
            // picture.
            if (stroke.Count < 2) return;
            StrokeReplay.Draw(stage, stroke);
            float at = 0;
            foreach (float m in moments)
            {
                // Moments count from the end of Draw and must rise: 1 and 2.5 run the stage for 1,
                // then for 1.5 more.
                stage.Run(m - at);
                at = m;
                stage.Save($"{folder}/{n:00}-{m:0.0}.png", width, width * 16 / 9);
            }
        });
    }

    /// <summary>One level at full size: the pencil on its way, the flow, the lid, the panel.</summary>
    public static void SaveCourse(string folder, int n)
    {
        using var stage = Stage.Open("FillTheBottle", $"{n}", program: App.Collection.Program());
        stage.Run(.5f);
        var stroke = GlassLevels.Get(n).Stroke;
        var camera = stage.Scene.Camera;
        var (from, to) = (camera.ToStage(stroke[0]), camera.ToStage(stroke[stroke.Count / 2]));
        // The finger stays down for the picture of a half-drawn line; the loop below then goes on
        // from the same middle point.
        stage.Drag((from.X, from.Y), (to.X, to.Y), .5f, release: false);
        stage.Save($"{folder}/{n:00}-a-drawing.png");
        foreach (var p in stroke.Skip(stroke.Count / 2)) { stage.Session.Input.Move(0, camera.ToStage(p)); stage.Steps(6); }
        stage.Session.Input.Release(0, camera.ToStage(stroke[^1]));
        stage.Steps(1);
        stage.Run(1.2f);
        stage.Save($"{folder}/{n:00}-b-flow.png");
        // Without a happy or sad face inside the limit, the last two pictures are left out.
        if (!stage.RunUntil(() => stage.Find<GlassView>().Face is GlassFace.Happy or GlassFace.Sad, 12)) return;
        stage.Run(.35f);
        stage.Save($"{folder}/{n:00}-c-end.png");
        stage.Run(3.5f);
        stage.Save($"{folder}/{n:00}-d-panel.png");
    }
}
