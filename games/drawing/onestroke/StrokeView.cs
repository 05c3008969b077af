namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>The stroke on the board with the ball at its tip. It comes after the rules: they know at once what it shows a moment later.</summary>
public sealed class StrokeView : Drawer
{
    /// <summary>Share of what is missing that the line runs in a step: a corner won ahead is reached in 80 ms.</summary>
    const float Haste = .34f;
    const float Grow = .12f, Lean = 8, StudPop = .16f, RingTime = .2f, LightTime = .5f, LightLong = .16f, BallStays = .35f, BallGoes = .3f;
    /// <summary>Seconds after which a finished stroke lies still.</summary>
    public const float FinishTime = BallStays + BallGoes;

    readonly Way way = new();
    readonly Dictionary<int, SceneObject> studs = [];
    SceneObject ball = null!, haste = null!, rings = null!;
    float shown, light = -1;

    public Hue Hue { get; set; }
    /// <summary>The corners of the figure, in stage units round the board's middle.</summary>
    public required Figure Figure { get; set; }

    protected override void OnCreated()
    {
        rings = Object.Add("rings", o => o.Order = 2);
        haste = Object.Add("trail", o => { o.Order = 3; o.Show(StrokeArt.Haste); o.SetActive(false); });
        ball = Object.Add("hand", o => { o.Order = 4; o.Add<Sprite>().Picture = StrokeArt.Ball(false); o.SetActive(false); });
    }

    /// <summary>The tracing has changed.</summary>
    public void Follow(Tracing t)
    {
        bool begins = way.Length == 0 && way.Corners.Count == 0;
        way.Take(t);
        if (!begins) return;
        shown = 0;
        foreach (var o in new[] { ball, haste })
        {
            o.KillTweens();
            o.SetActive(true);
            o.Scale = new(.01f);
            o.ScaleTo(1, Grow).Eased(Eases.OutBack);
        }
        Place(1);
        Pass(t.Corner);
    }

    /// <summary>A stud pops up in a corner, with a ring of light.</summary>
    public void Pass(int corner)
    {
        var at = Figure.Corners[corner] * FigureArt.Unit;
        if (!studs.TryGetValue(corner, out var stud)) studs[corner] = stud = Object.Add("stud", at.X, at.Y, o => { o.Order = 1; o.Show(StrokeArt.Stud(Hue)); });
        stud.KillTweens();
        stud.Scale = new(.01f);
        stud.ScaleTo(1, StudPop).Eased(Eases.OutBack);
        Ring(at, 0, .5f, 1);
    }

    public void Ring(Vector2 at, float after, float from, float to, float seconds = RingTime) => rings.Add("ring", at.X, at.Y, o =>
    {
        (o.Scale, o.Alpha) = (new(from), 0);
        o.Show(StrokeArt.Ring);
        o.Change(seconds, t => (o.Scale, o.Alpha) = (new(from + (to - from) * t), 1 - t)).After(after).Then(o.Destroy);
    });

    /// <summary>Here it begins: a wide ring for each time, .3 s apart.</summary>
    public void Beckon(int corner, int times = 1) { for (int i = 0; i < times; i++) Ring(Figure.Corners[corner] * FigureArt.Unit, .3f * i, .5f, 2.2f, .3f); }

    public void Clear()
    {
        way.Clear();
        foreach (var stud in studs.Values) stud.Destroy();
        studs.Clear();
        ball.SetActive(false);
        haste.SetActive(false);
        light = -1;
    }

    /// <summary>What was drawn turns red and runs back by itself; the board is free for the next stroke. In a dead end the missing paths show.</summary>
    public void Fail(Tracing t, float rest, bool isStuck = false)
    {
        if (t.Corner >= 0)
            Object.Parent!.Add("failed stroke", o =>
            {
                o.Order = Object.Order;
                o.Add<FailedStroke>(f =>
                {
                    f.Way.Take(t);
                    (f.Hue, f.Rest, f.Crossed) = (Hue, rest, rest > 0);
                    if (isStuck) f.Forgotten = [.. Figure.Paths.Where((_, i) => !t.IsTraced(i))];
                });
            });
        Clear();
    }

    /// <summary>All is traced: a light runs along the whole stroke.</summary>
    public void Finish()
    {
        ball.ScaleTo(.01f, BallGoes).Eased(Eases.InBack).After(BallStays).Then(() => ball.SetActive(false));
        haste.SetActive(false);
        Object.Change(LightTime, t => light = t).Eased(Eases.Linear).Then(() => light = -1);
    }

    protected override void OnStep()
    {
        if (way.Corners.Count == 0) return;
        shown = MathF.Min(way.Length, shown + (way.Length - shown) * Haste + 1);
        Place(.25f);
    }

    /// <param name="quickly">Share by which it turns where it is heading.</param>
    void Place(float quickly)
    {
        var (at, heading) = way.At(shown);
        ball.Position = haste.Position = new(at.X, at.Y);
        ball.Turn += (heading.X * Lean - ball.Turn) * quickly;
        float turn = MathF.Atan2(heading.Y, heading.X) * 180 / MathF.PI - haste.Turn;
        haste.Turn += (turn - 360 * MathF.Round(turn / 360)) * quickly;
    }

    protected override void Paint(SKCanvas c)
    {
        if (way.Corners.Count == 0) return;
        StrokeArt.Draw(c, way, shown, Hue);
        if (light < 0) return;
        using var line = way.Part(way.Length);
        float to = light * (1 + LightLong);
        Kit.Line(c, line, 44, [new(SKColors.White.A(.85f)) { Tail = SKColors.White.A(.5f) }], from: MathF.Max(0, to - LightLong), to: MathF.Min(1, to));
    }
}

/// <summary>A stroke that has failed: red, with a dizzy ball, it runs back to where it began. What it has forgotten lights up once.</summary>
public sealed class FailedStroke : Drawer
{
    const float Redden = .08f, Back = .3f, Pulse = .4f;

    internal Way Way { get; } = new();
    public Hue Hue { get; set; }
    /// <summary>Seconds before it runs back.</summary>
    public float Rest { get; set; }
    public bool Crossed { get; set; }
    public IReadOnlyList<LinePath> Forgotten { get; set; } = [];
    SceneObject ball = null!;
    float age;

    protected override void OnCreated() => ball = Object.Add("dizzy", o =>
    {
        o.Order = 1;
        o.Show(StrokeArt.Ball(true));
        if (Crossed) o.Add("cross", x => { x.Order = 1; x.Show(StrokeArt.Cross); x.Scale = new(.01f); x.ScaleTo(1, .18f).Eased(Eases.OutBack).After(.1f); });
    });

    protected override void OnStep()
    {
        age += Time.Delta;
        if (age > Rest + Back) { Object.Destroy(); return; }
        var (at, _) = Way.At(Length);
        ball.Position = new(at.X, at.Y);
        ball.Turn = 14 * MathF.Sin(age * 26) * MathF.Max(0, 1 - age / .4f);
        ball.Alpha = Math.Clamp((Rest + Back - age) / .1f, 0, 1);
    }

    float Length => Way.Length * (1 - Eases.InOutSine(Math.Clamp((age - Rest) / Back, 0, 1)));

    protected override void Paint(SKCanvas c)
    {
        if (age < Pulse)
            foreach (var path in Forgotten)
            {
                using var line = FigureArt.Path(path.Points);
                Kit.Line(c, line, SKColors.White.A(MathF.Sin(MathF.PI * age / Pulse)), 34);
            }
        float t = MathF.Min(1, age / Redden);
        StrokeArt.Draw(c, Way, Length,
            new("failing", Pal.Mix(Hue.Light, Pal.Cherry.Light, t), Pal.Mix(Hue.Body, Pal.Cherry.Body, t), Pal.Mix(Hue.Lip, Pal.Cherry.Lip, t), Pal.Mix(Hue.Shadow, Pal.Cherry.Shadow, t)));
    }
}
