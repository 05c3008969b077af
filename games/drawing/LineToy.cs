namespace Tessarine.Games.Drawing;

/// <summary>A drawn line as a thick, moulded toy with a gloss along it. Its light stays above while it turns.</summary>
static class LineToy
{
    const float Gloss = 9;

    /// <param name="way">In the object's world units.</param>
    public static ToyPiece ShowLine(this SceneObject o, IReadOnlyList<Vector2> way, float width, Hue hue, float lip, SKColor gloss)
    {
        float u = o.Scene.Camera.Unit, round = width * .6f;
        var line = Kit.Build(b =>
        {
            b.MoveTo(At(way[0]));
            for (int i = 1; i < way.Count - 1; i++)
            {
                b.LineTo(At(Towards(way[i], way[i - 1])));
                b.QuadTo(At(way[i]), At(Towards(way[i], way[i + 1])));
            }
            b.LineTo(At(way[^1]));
        });
        return o.Add<ToyPiece>(t =>
        {
            (t.Shape, t.Hue, t.Lip) = (Kit.Tube(new SKPath(line), width * u), hue, lip);
            t.Marks = c => { using var shine = Kit.Moved(new SKPath(line), -5, -width * u * .18f); Kit.Line(c, shine, gloss, Gloss); };
        });

        SKPoint At(Vector2 p) => new(p.X * u, -p.Y * u);
        // no further than the body's own corners are round
        Vector2 Towards(Vector2 from, Vector2 to) => Vector2.Lerp(from, to, MathF.Min(.5f, round / Vector2.Distance(from, to)));
    }

    /// <summary>The pen of a game; 0,0 is its tip.</summary>
    public static Picture Pencil(Hue hue) => new($"pencil {hue.Name}", new(-40, -180, 40, 10), c => Common.Doodle.Pencil(c, 0, 0, 1, 0, hue));

    /// <summary>The pen in the player's hand. It lies on the stage: the frame would cut it where he writes near the top.</summary>
    public static SceneObject AddPen(this Scene scene, Hue hue) => scene.Stage.Add("pencil", o => { (o.Layer, o.Turn) = (50, 24); o.Show(Pencil(hue)); });
}
