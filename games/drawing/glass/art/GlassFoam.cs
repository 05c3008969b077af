namespace Tessarine.Games.Drawing.Glass;

public static partial class GlassArt
{
    /// <summary>White foam that lies on the water in the glass and follows its surface.</summary>
    public sealed class Foam : Drawer
    {
        const int Columns = 13, Near = 3;
        const float Haste = .12f, Swell = .5f, Apart = 25, Wave = 16;
        static readonly float[] Sizes = [24, 18, 27, 20, 25, 17, 26, 21, 28, 19, 24, 22, 26];

        readonly float[] surface = new float[Columns];
        readonly float[] tops = new float[Columns];
        float grown;

        /// <summary>It shows from now on.</summary>
        public void Rise() { if (grown == 0) grown = .01f; }
        public bool IsShown => grown > 0;

        protected override void OnStep()
        {
            if (grown == 0) return;
            grown = Math.Min(1, grown + Time.Delta / Swell);
            Array.Clear(tops);
            float scale = Units(1);
            foreach (var d in Session.Find<BlurController>()!.Drops)
            {
                if (!d.InGlassWater) continue;
                var at = Object.ToLocal(d.Object.WorldPosition) * scale;
                if (at.Y > Height) continue;
                for (int i = 0; i < Columns; i++) if (MathF.Abs(at.X - Place(i)) < 30) tops[i] = Math.Max(tops[i], at.Y + 20);
            }
            float mean = tops.Average();
            for (int i = 0; i < Columns; i++)
            {
                // one high drop makes no peak, one gap no hole
                float around = 0;
                for (int k = -Near; k <= Near; k++) around += tops[Math.Clamp(i + k, 0, Columns - 1)] / (2 * Near + 1);
                float target = mean + Math.Clamp(around - mean, -Wave, Wave);
                surface[i] = surface[i] == 0 ? target : surface[i] + (target - surface[i]) * Haste;
            }
        }

        static float Place(int column) => (column - (Columns - 1) / 2f) * Apart;

        protected override void Paint(SKCanvas c)
        {
            if (grown == 0 || surface[0] == 0) return;
            using var p = new SKPaint { IsAntialias = true };
            using var bubble = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 4, StrokeCap = SKStrokeCap.Round, Color = Pal.Sky.Light };
            for (int pass = 0; pass < 3; pass++)
            {
                p.Color = pass switch { 0 => Pal.Sky.Lip.A(.3f), 1 => Pal.Sky.Light, _ => SKColors.White };
                for (int i = 0; i < Columns; i++)
                {
                    float at = surface[i], room = HalfFoot - 24 + (HalfRim - HalfFoot) * at / Height;
                    if (MathF.Abs(Place(i)) > room) continue;
                    float r = Sizes[i] * grown;
                    c.DrawCircle(Place(i), -at + (pass switch { 0 => 13, 1 => 6, _ => -1 }), pass == 2 ? r - 2 : r, p);
                    if (pass == 2 && i % 2 == 0) c.DrawArc(Kit.Box(Place(i) + 4, 2 - at, r, r), 20, 140, false, bubble);
                }
            }
        }
    }
}
