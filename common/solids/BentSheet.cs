using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>A thin sheet that bends in space: a peel, a curl, a ribbon.</summary>
public static class BentSheet
{
    /// <summary>Two edges of equal length; the outer side in one hue, the inner in another. <paramref name="thick"/>: how broad its cut edges look.</summary>
    public static void Draw(SKCanvas c, Spot spot, Vector3[] left, Vector3[] right, Hue outer, Hue inner, float thick = 0)
    {
        var strips = Enumerable.Range(0, left.Length - 1).OrderBy(i => Vector3.Transform(left[i] + left[i + 1] + right[i] + right[i + 1], spot.M with { Translation = default }).Z);
        foreach (int i in strips)
        {
            SKPoint a = spot.Point(left[i]), b = spot.Point(left[i + 1]), d = spot.Point(right[i + 1]), e = spot.Point(right[i]);
            var way = spot.Way(Vector3.Cross(left[i + 1] - left[i], right[i] - left[i]));
            bool inside = way.Z < 0;
            if (inside) way = -way;
            var tone = Pal.Mix(Daylight.Tone(inside ? inner : outer, Daylight.On(way)), SKColors.White, .35f * Daylight.Shine(way, 20));
            using var strip = Build(q => q.AddPoly([a, b, d, e], true));
            Fill(c, strip, tone);
            // closes the hair between two neighbours
            Line(c, strip, tone, 1.6f);
            if (thick <= 0) continue;
            using var edges = Build(q => { q.AddPoly([a, b], false); q.AddPoly([e, d], false); });
            Line(c, edges, Pal.Mix(outer.Light, outer.Body, .5f), thick);
        }
    }
}
