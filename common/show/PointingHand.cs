using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>
/// The gloved hand that shows a first move, again and again, until it is told to leave. All places are in the units of its
/// parent, in the world as on the stage.
/// </summary>
public sealed class PointingHand : Component
{
    /// <summary>Taps come so often, and draw back so far (stage units).</summary>
    const float TapTime = .84f, Reach = 26;
    /// <summary>Along a way: rests on its start, travels so many stage units a second, fades, and begins anew.</summary>
    const float Rest = .3f, Speed = 620, Shortest = .5f, Gone = .45f;
    const float Fade = .2f;
    /// <summary>From the tip of its finger to the cuff.</summary>
    const float Wide = 190;

    /// <summary>The tip of its finger is 0,0.</summary>
    public static Picture Picture { get; } = new("pointing hand", new(-80, -40, 220, 270), c =>
    {
        c.RotateDegrees(-22);
        using var cuff = Block(40, 212, 104, 44, 18);
        using var glove = Joined(Tube(Svg("M0 26 L0 120"), 50), Block(36, 148, 122, 104, 42), Tube(Svg("M-20 142 L-44 112"), 40));
        using var all = glove.Op(cuff, SKPathOp.Union)!;
        Shadow(c, all, 14, 16, Pal.Ink.Shadow.A(.5f));
        Line(c, all, Pal.Ink.Lip, 12);
        Toy(c, cuff, Pal.Tangerine, 5, 0, false);
        Toy(c, glove, Pal.Cream, 5, 0, false);
        using var folds = Svg("M32 104 L32 136 M62 104 L62 136");
        Line(c, folds, Pal.Cream.Lip, 6);
    });

    /// <summary>For still pictures; the tip of the finger is at x, y.</summary>
    public static void Draw(SKCanvas c, float x, float y, float size = 1)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(size);
        Picture.Paint(c);
        c.Restore();
    }

    IReadOnlyList<Vector2> way = [];
    float at, seen;
    bool leaving;

    /// <summary>Stage units that one unit of the parent takes.</summary>
    float Unit => Object.InWorldUnits ? Scene.Camera.Unit : 1;

    protected override void OnCreated()
    {
        Object.Show(Picture);
        Move();
    }

    /// <summary>Taps there.</summary>
    public void Tap(Vector2 place) => Stroke([place]);

    /// <summary>Waits lifted above that place as long as this is called in every step; then it taps there.</summary>
    public void Hover(Vector2 place) => (way, at, leaving) = ([place], TapTime / 2, false);

    /// <summary>Travels along the points, as a finger that draws or drags.</summary>
    public void Stroke(IReadOnlyList<Vector2> points) => (way, at, leaving) = (points, 0, false);

    /// <summary>Fades out. It can be called back with another <see cref="Tap"/> or <see cref="Stroke"/>.</summary>
    public void Leave() => leaving = true;

    protected override void OnStep()
    {
        at += Time.Delta;
        Move();
    }

    void Move()
    {
        if (way.Count == 0) { Object.Alpha = 0; return; }
        bool taps = way.Count == 1;
        float there = taps ? float.MaxValue : MathF.Max(Shortest, Length() * Unit / Speed), loop = Rest + there + Gone;
        float now = taps ? at : at % loop;
        seen = Math.Clamp(seen + (leaving || now > Rest + there ? -1 : 1) * Time.Delta / Fade, 0, 1);
        Object.Alpha = seen;
        if (taps)
        {
            Object.Position = way[0];
            // at the right edge it comes from the other side, so that the window doesn't cut it off
            float side = !Object.InWorld && Object.WorldPosition.X + Wide > Scene.Frame.View.Right ? -1 : 1;
            Object.Scale = new(side, 1);
            float back = Reach / Unit * (.5f - .5f * MathF.Cos(at / TapTime * 2 * MathF.PI));
            Object.Position += new Vector2(side * back, Object.InWorldUnits ? -back : back);
            return;
        }
        Object.Position = Along(Eases.InOutSine(Math.Clamp((now - Rest) / there, 0, 1)));
        // comes down on the start, lifts off at the end
        Object.Scale = new(1 + .18f * MathF.Max(0, 1 - now / Rest) + .12f * Math.Clamp((now - Rest - there) / Gone, 0, 1));
    }

    float Length()
    {
        float all = 0;
        for (int i = 1; i < way.Count; i++) all += Vector2.Distance(way[i - 1], way[i]);
        return all;
    }

    Vector2 Along(float share)
    {
        float left = share * Length();
        for (int i = 1; i < way.Count; i++)
        {
            float piece = Vector2.Distance(way[i - 1], way[i]);
            if (left <= piece) return piece == 0 ? way[i] : Vector2.Lerp(way[i - 1], way[i], left / piece);
            left -= piece;
        }
        return way[^1];
    }
}

public static class Pointing
{
    const int AboveThePieces = 600;

    /// <summary>A hand that taps there.</summary>
    public static PointingHand PointAt(this SceneObject parent, Vector2 place) => parent.PointAlong([place]);
    /// <summary>A hand that shows a stroke.</summary>
    public static PointingHand PointAlong(this SceneObject parent, IReadOnlyList<Vector2> way) => parent.Add("hand", o =>
    {
        o.Order = AboveThePieces;
        o.Add<PointingHand>(h => h.Stroke(way));
    }).Need<PointingHand>();
}
