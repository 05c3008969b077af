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
            using var stage = Stage.Open("FillTheBottle", $"{n}", program: App.Games.Program());
            stage.Steps(2);
            var stroke = free ? GlassTrial.Corner : GlassLevels.Get(n).Stroke;
            if (!free && stroke.Count > 1) { stage.Find<BrimwellGameManager>().Hint.Show(); stage.Run(.3f); }
            stage.Save($"{folder}/{n:00}-0.png", width, width * 16 / 9);
            if (stroke.Count < 2) return;
            StrokeReplay.Draw(stage, stroke);
            float at = 0;
            foreach (float m in moments)
            {
                stage.Run(m - at);
                at = m;
                stage.Save($"{folder}/{n:00}-{m:0.0}.png", width, width * 16 / 9);
            }
        });
    }
}
