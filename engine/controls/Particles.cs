namespace Tessarine.Engine;

/// <summary>Small pieces that fly, fall, turn and fade: confetti, sparks, chips, drops. All from a few recorded pictures.</summary>
public sealed class Particles : Drawer
{
    struct Piece { public Vector2 At, Speed; public float Turn, Spin, Size, Age, Life; public int Look; }

    readonly List<Piece> pieces = [];

    /// <summary>Stage units a second squared, downwards.</summary>
    public float Gravity { get; set; } = 1500;
    /// <summary>Share of the speed lost each second.</summary>
    public float Drag { get; set; } = .6f;
    public List<Picture> Looks { get; } = [];
    /// <summary>Pieces swell from nothing at first; those of something broken are there at once.</summary>
    public bool Swells { get; set; } = true;
    /// <summary>Its object goes when the last piece has.</summary>
    public bool Once { get; set; } = true;
    protected internal override bool FadesItself => true;
    protected internal override bool OnlyPictures => true;

    public void Emit(Vector2 at, Vector2 speed, float life, float size = 1, float spin = 0, int look = -1, float? turn = null) =>
        pieces.Add(new() { At = at, Speed = speed, Life = life, Size = size, Spin = spin, Turn = turn ?? Session.Looks.NextSingle() * 360, Look = look < 0 ? Session.Looks.Next(Looks.Count) : look });

    protected override void OnStep()
    {
        float d = Clock.StepSeconds, keep = MathF.Pow(1 - Drag, d);
        for (int i = pieces.Count - 1; i >= 0; i--)
        {
            var p = pieces[i];
            p.Age += d;
            if (p.Age >= p.Life) { pieces[i] = pieces[^1]; pieces.RemoveAt(pieces.Count - 1); continue; }
            p.Speed = new(p.Speed.X * keep, p.Speed.Y * keep + Gravity * d);
            p.At += p.Speed * d;
            p.Turn += p.Spin * d;
            pieces[i] = p;
        }
        if (Once && pieces.Count == 0) Object.Destroy();
    }

    protected internal override void Paint(SKCanvas canvas)
    {
        foreach (var p in pieces)
        {
            float t = p.Age / p.Life, fade = t < .7f ? 1 : (1 - t) / .3f;
            canvas.Save();
            canvas.Translate(p.At.X, p.At.Y);
            canvas.RotateDegrees(p.Turn);
            canvas.Scale(p.Size * (Swells && t < .08f ? t / .08f : 1));
            Session.Pictures.Draw(canvas, Looks[p.Look], 0, 0, fade * Alpha);
            canvas.Restore();
        }
    }
}

public static class Bursts
{
    static readonly Hue[] Party = [Pal.Cherry, Pal.Honey, Pal.Sky, Pal.Fern, Pal.Guava, Pal.Tangerine, Pal.Grape];

    /// <summary>A moulded chip in a hue: 0 round, 1 long, 2 star, 3 square.</summary>
    public static Picture Chip(Hue hue, int shape, float size = 24) => new($"chip {hue.Name} {shape} {size}", Kit.Box(0, 0, size * (shape is 1 or 2 ? 1.7f : 1), size * (shape == 2 ? 1.7f : 1)), c =>
    {
        using var p = shape switch
        {
            0 => Kit.Circle(0, 0, size * .5f),
            1 => Kit.Block(0, 0, size * 1.7f, size * .7f, size * .22f),
            2 => Kit.StarPath(0, 0, size * .8f),
            _ => Kit.Block(0, 0, size, size, size * .28f),
        };
        Kit.Toy(c, p, hue, 4, 0, false);
    }) { Margin = 6 };

    /// <summary>Chips that burst from a matched piece, in its own hue. Place in the parent's units (stage or world).</summary>
    public static Particles Burst(this SceneObject parent, Vector2 at, Hue hue, int count = 8, float reach = 620, float size = 24, int order = 50) => parent.Fling("burst", at, p =>
    {
        p.Order = order;
        for (int i = 0; i < 4; i++) p.Looks.Add(Chip(hue, i, size));
    }, p =>
    {
        for (int i = 0; i < count; i++)
        {
            float a = (i + p.Session.Looks.NextSingle() * .7f) / count * 2 * MathF.PI, v = reach * (.55f + p.Session.Looks.NextSingle() * .6f);
            p.Emit(default, new(MathF.Cos(a) * v, MathF.Sin(a) * v - 160), .55f + p.Session.Looks.NextSingle() * .3f, .7f + p.Session.Looks.NextSingle() * .5f, p.Session.Looks.Next(-500, 500));
        }
    });

    /// <summary>Confetti for a won level: shot up from both sides of the window, it flutters down all over it.</summary>
    public static Particles Confetti(this Scene scene, int count = 120, int layer = 2000) => scene.Stage.Fling("confetti", default, p =>
    {
        p.Object.Layer = layer;
        (p.Gravity, p.Drag) = (1150, .9f);
        foreach (var h in Party) for (int i = 0; i < 4; i++) p.Looks.Add(Chip(h, i, 30));
    }, p =>
    {
        var (r, view) = (p.Session.Looks, scene.Frame.View);
        // so fast a piece must start for each unit that it shall fly before the drag has stopped it
        float speed = -MathF.Log(1 - p.Drag);
        for (int i = 0; i < count; i++)
        {
            bool left = i % 2 == 0;
            float force = .4f + .65f * r.NextSingle(), lean = r.NextSingle();
            float across = view.Width * .75f * force * lean, up = view.Height * force * (1 - .35f * lean);
            p.Emit(new(left ? view.Left : view.Right, view.Top + view.Height * .75f), new Vector2(left ? across : -across, -up) * speed,
                2 + r.NextSingle(), .7f + r.NextSingle() * .7f, r.Next(-260, 260));
        }
    });

    /// <summary>An emitter of any make: <paramref name="setup"/> gives it its looks, <paramref name="emit"/> its pieces.</summary>
    public static Particles Fling(this SceneObject parent, string name, Vector2 at, Action<Particles> setup, Action<Particles> emit)
    {
        var made = parent.Add(name, at.X, at.Y).Add<Particles>(p => { p.Order = 50; setup(p); });
        emit(made);
        return made;
    }
}
