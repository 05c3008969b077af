namespace Tessarine.Games.Arcade.Spear;

/// <summary>The ways of all aimed spears: dots that grow smaller, a ring at each bounce, a cross at the end.</summary>
public sealed class SpearLineControl : Drawer
{
    const float Apart = 47, First = 20, Last = 14;
    /// <summary>Dots run towards the end, so many of their distances in a second.</summary>
    const float Runs = .6f;

    readonly List<(List<Vector2> Points, bool Hits, float From)> lines = [];
    readonly Stack<List<Vector2>> spare = [];

    public void ClearPoints()
    {
        foreach (var line in lines) spare.Push(line.Points);
        lines.Clear();
    }

    /// <summary>Shows one spear's way from its head on; the figures that it meets.</summary>
    public uint LineUpdate(SpearLevelManager game, Spear s, float head)
    {
        var points = spare.TryPop(out var old) ? old : [];
        uint met = game.ReflectionUpdate(s, points);
        lines.Add((points, met != 0, head));
        return met;
    }

    protected override void Paint(SKCanvas c)
    {
        var kept = Session.Pictures;
        float run = (float)(Time.Now * Runs % 1) * Apart;
        foreach (var (points, hits, head) in lines)
        {
            int look = hits ? 1 : 0;
            float all = 0, next = head + First + run, passed = 0;
            for (int i = 1; i < points.Count; i++) all += Vector2.Distance(points[i - 1], points[i]);
            for (int i = 1; i < points.Count; i++)
            {
                Vector2 a = points[i - 1], b = points[i];
                float length = Vector2.Distance(a, b);
                for (; next < passed + length && next < all - Last; next += Apart)
                {
                    var at = Vector2.Lerp(a, b, (next - passed) / length);
                    c.Save();
                    c.Translate(at.X, at.Y);
                    c.Scale(1 - .3f * next / all);
                    kept.Draw(c, SpearArt.Dots[look], 0, 0);
                    c.Restore();
                }
                passed += length;
                kept.Draw(c, (i == points.Count - 1 ? SpearArt.Ends : SpearArt.Rings)[look], b.X, b.Y);
            }
        }
    }
}
