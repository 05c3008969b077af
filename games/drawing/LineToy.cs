namespace Tessarine.Games.Drawing;

/// <summary>A drawn line as a thick, moulded toy with a gloss along it. Its light stays above while it turns.</summary>
static class LineToy
{
    const float Gloss = 9;

    /// <param name="way">In the object's world units.</param>
    public static ToyPiece ShowLine(this SceneObject o, IReadOnlyList<Vector2> way, float width, Hue hue, float lip, SKColor gloss)
    {
        float u = o.Scene.Camera.Unit;
        var line = Kit.Build(b =>
        {
            b.MoveTo(way[0].X * u, -way[0].Y * u);
            // through the middles, so that corners are round
            for (int i = 1; i < way.Count - 1; i++) b.QuadTo(way[i].X * u, -way[i].Y * u, (way[i].X + way[i + 1].X) / 2 * u, -(way[i].Y + way[i + 1].Y) / 2 * u);
            b.LineTo(way[^1].X * u, -way[^1].Y * u);
        });
        return o.Add<ToyPiece>(t =>
        {
            (t.Shape, t.Hue, t.Lip) = (Kit.Tube(new SKPath(line), width * u), hue, lip);
            t.Marks = c => { using var shine = Kit.Moved(new SKPath(line), -5, -width * u * .18f); Kit.Line(c, shine, gloss, Gloss); };
        });
    }
}
