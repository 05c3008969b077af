namespace Tessarine.Games.Drawing.Glass;

public static partial class GlassArt
{
    /// <summary>White foam that lies on the water in the glass and follows its surface.</summary>
    public sealed class Foam : Drawer
    {
        const int Columns = 13;
        const float Haste = .12f, Swell = .5f, Apart = 25, Wave = 36;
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
                float around = (tops[Math.Max(0, i - 1)] + tops[i] + tops[Math.Min(Columns - 1, i + 1)]) / 3;
                float target = mean + Math.Clamp(around - mean, -Wave, Wave) * .5f;
                surface[i] = surface[i] == 0 ? target : surface[i] + (target - surface[i]) * Haste;
            }
        }

        static float Place(int column) => (column - (Columns - 1) / 2f) * Apart;

        protected override void Paint(SKCanvas c)
        {
            if (grown == 0 || surface[0] == 0) return;
            using var p = new SKPaint { IsAntialias = true };
            for (int pass = 0; pass < 3; pass++)
            {
                p.Color = pass switch { 0 => Pal.Sky.Lip.A(.3f), 1 => Pal.Sky.Light, _ => SKColors.White };
                for (int i = 0; i < Columns; i++)
                {
                    float at = surface[i], room = HalfFoot - 24 + (HalfRim - HalfFoot) * at / Height;
                    if (MathF.Abs(Place(i)) > room) continue;
                    float r = Sizes[i] * grown;
                    c.DrawCircle(Place(i), -at + (pass switch { 0 => 13, 1 => 6, _ => -1 }), pass == 2 ? r - 2 : r, p);
                }
            }
        }
    }
}
