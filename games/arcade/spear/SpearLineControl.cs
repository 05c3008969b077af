namespace Tessarine.Games.Arcade.Spear;

/// <summary>The ways of all aimed spears: dots that grow smaller, a ring at each bounce, a cross at the end.</summary>
public sealed class SpearLineControl : Drawer
{
    const float Apart = 47, First = 20, Last = 14;
    /// <summary>Dots run towards the end, so many of their distances in a second.</summary>
    const float Runs = .6f;
    /// <summary>Dots that show each spear's way out of a ring: short, so that they startle nobody.</summary>
    const int Prong = 6;

    readonly List<(List<Vector2> Points, bool Hits, float From)> lines = [];
    readonly Stack<List<Vector2>> spare = [];
    readonly List<(Vector2 From, Vector2 To)> prongs = [];
    readonly List<Vector2> sockets = [];

    public void ClearPoints()
    {
        foreach (var line in lines) spare.Push(line.Points);
        lines.Clear();
        prongs.Clear();
        sockets.Clear();
    }

    /// <summary>Shows one spear's way from its head on; the figures that it meets.</summary>
    public uint LineUpdate(SpearLevelManager game, Spear s, float head)
    {
        var points = spare.TryPop(out var old) ? old : [];
        uint met = game.ReflectionUpdate(s, points, sockets);
        prongs.AddRange(game.Prongs(points));
        lines.Add((points, met != 0, head));
        return met;
    }

    protected override void Paint(SKCanvas c)
    {
        var kept = Session.Pictures;
        float run = (float)(Time.Now * Runs % 1) * Apart;
        foreach (var at in sockets) Draw(SpearArt.Glow, at, 1 + .08f * MathF.Sin((float)Time.Now * 9));
        foreach (var (from, to) in prongs)
        {
            float length = Vector2.Distance(from, to);
            for (int i = 0; i < Prong; i++)
                if (Gate.Radius + 10 + i * Apart + run is var far && far < length) Draw(SpearArt.Dots[0], Vector2.Lerp(from, to, far / length), MathF.Min(.95f - .07f * i, (Prong - i) - run / Apart));
        }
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
                    Draw(SpearArt.Dots[look], Vector2.Lerp(a, b, (next - passed) / length), 1 - .3f * next / all);
                }
                passed += length;
                kept.Draw(c, (i == points.Count - 1 ? SpearArt.Ends : SpearArt.Rings)[look], b.X, b.Y);
            }
        }

        void Draw(Picture picture, Vector2 at, float scale)
        {
            c.Save();
            c.Translate(at.X, at.Y);
            c.Scale(scale);
            kept.Draw(c, picture, 0, 0);
            c.Restore();
        }
    }
}
