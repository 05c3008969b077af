/*
 * Draws foam in two ways. FoamBand is a fixed picture of a row of bubbles, sized by its width in
 * world units. Foam is a live drawer: it stays hidden until Rise is called, then OnStep swells the
 * bubbles and lets one height per water column trail the surface, and Paint draws from those
 * heights.
 */
namespace Tessarine.Games.Drawing.Glass;

public static partial class GlassArt
{
    /// <summary>A row of bubbles that lies on the water of a second container.</summary>
    public static Picture FoamBand(float width) => new($"foam {width}", Kit.Box(0, 0, width * Field.Unit + 60, 90), c =>
    {
        const float Apart = 24;
        // Whole bubbles only: 100 units give 4, with centres at -36, -12, 12 and 36. Below 24
        // units the row is empty.
        int n = (int)(width * Field.Unit / Apart);
        using var shade = new SKPaint { IsAntialias = true, Color = Pal.Sky.Light };
        using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
        for (int pass = 0; pass < 2; pass++)
            for (int i = 0; i < n; i++)
                c.DrawCircle((i - (n - 1) / 2f) * Apart, pass == 0 ? 7 : 0, 15 + i * 7 % 5 * 1.6f, pass == 0 ? shade : white);
    });

    /// <summary>White foam that lies on the water in the glass and follows its surface.</summary>
    public sealed class Foam : Drawer
    {
        const int Near = 2;
        const float Haste = .12f, Swell = .5f, Wave = 34, AboveDrop = 20;
        /// <summary>
        /// Indexed by column, so it needs at least GlassSurface.Columns entries.
        /// </summary>
        static readonly float[] Sizes = [24, 18, 27, 20, 25, 17, 26, 21, 28, 19, 24, 22, 26];

        public required GlassSurface Water { get; set; }
        /// <summary>
        /// Stage units above the foot; 0 means not set yet.
        /// </summary>
        readonly float[] heights = new float[GlassSurface.Columns];
        /// <summary>
        /// Share of full size, and also the switch: 0 is hidden. Rise sets .01 only from 0, so
        /// calling it again doesn't restart the swelling.
        /// </summary>
        float grown;

        /// <summary>It shows from now on.</summary>
        public void Rise() { if (grown == 0) grown = .01f; }
        public bool IsShown => grown > 0;

        protected override void OnStep()
        {
            if (grown == 0) return;
            grown = Math.Min(1, grown + Time.Delta / Swell);
            var tops = Water.Tops;
            float level = Water.Seen(Water.Level);
            for (int i = 0; i < heights.Length; i++)
            {
                // one high drop makes no peak, one gap no hole
                float around = 0;
                // Averages five columns. At the edges the index is clamped, so column 0 counts
                // three times for itself.
                for (int k = -Near; k <= Near; k++) around += Water.Seen(tops[Math.Clamp(i + k, 0, heights.Length - 1)]) / (2 * Near + 1);
                // The average may leave the level by 34 at most: level 200 and average 260 give
                // 200 + 34 + 20 = 254.
                float target = Units(level) + Math.Clamp(Units(around - level), -Wave, Wave) + AboveDrop;
                // The first value is taken at once, so the foam doesn't climb from the foot. After
                // that each step closes 12 percent of the gap: from 100 towards 200 it goes to
                // 112, then about 122.6.
                heights[i] = heights[i] == 0 ? target : heights[i] + (target - heights[i]) * Haste;
            }
        }

        protected override void Paint(SKCanvas c)
        {
            if (grown == 0 || heights[0] == 0) return;
            using var p = new SKPaint { IsAntialias = true };
            using var bubble = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 4, StrokeCap = SKStrokeCap.Round, Color = Pal.Sky.Light };
            // Each layer is finished for the whole row before the next, so the shade of one bubble
            // can't cover the white of its neighbour.
            for (int pass = 0; pass < 3; pass++)
            {
                p.Color = pass switch { 0 => Pal.Sky.Lip.A(.3f), 1 => Pal.Sky.Light, _ => SKColors.White };
                for (int i = 0; i < heights.Length; i++)
                {
                    // Half the width open to bubble centres, growing with height as the glass
                    // widens: 134 at the foot and 150 at half height. Bubbles outside it are
                    // skipped.
                    float at = heights[i], x = Units(GlassSurface.Place(i)), room = HalfFoot - 24 + (HalfRim - HalfFoot) * at / Height;
                    if (MathF.Abs(x) > room) continue;
                    float r = Sizes[i] * grown;
                    c.DrawCircle(x, -at + (pass switch { 0 => 13, 1 => 6, _ => -1 }), pass == 2 ? r - 2 : r, p);
                    if (pass == 2 && i % 2 == 0) c.DrawArc(Kit.Box(x + 4, 2 - at, r, r), 20, 140, false, bubble);
                }
            }
        }
    }
}
