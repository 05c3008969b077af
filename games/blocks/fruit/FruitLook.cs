using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>
/// What is seen of a fruit: a soft shadow, the body that rolls under a light that stands still, and a face that looks where
/// the next one falls, blinks, worries near the line and laughs when it has grown.
/// </summary>
public sealed class FruitLook : Drawer
{
    const float SquashTime = .17f, LaughTime = .9f, StareTime = .4f, BlinkTime = .12f;
    /// <summary>Eyes and mouth wander by this share of the radius, and come after so quickly.</summary>
    const float Gaze = .085f, Haste = .16f;
    /// <summary>What is left of a sudden way after each step.</summary>
    const float LagKept = .55f;
    const float FaceBox = 1.9f;

    static readonly Dictionary<(float, Mood, bool, SKColor?), Turning> faces = [];
    static readonly Lock making = new();

    FruitData data = null!;
    Turning? face;
    (Mood, bool) shownFace = ((Mood)(-1), false);
    float size = 1, grown, growTime, growTop, growAfter, squash, squashed = SquashTime, laughs, stares, blinks;
    Vector2 lag, gaze, staresAt;
    bool jolly;
    Theme theme;

    public FruitType Kind { get; set; }
    /// <summary>Where in the world it looks when nothing nearer catches its eye.</summary>
    public Func<Vector2> LooksAt { get; set; } = () => default;
    /// <summary>What it feels when it has no reason to laugh; nothing is its usual good mood.</summary>
    public Func<Mood?> Feels { get; set; } = () => null;
    public bool HasShadow { get; set; } = true;
    /// <summary>It is shown so far from its place (stage units) and hurries there.</summary>
    public Vector2 Lag { get => lag; set => lag = value; }
    float Radius => ObjectDataSO.Radius(Kind);
    protected override bool FadesItself => true;

    protected override void OnCreated()
    {
        theme = Static.theme;
        data = ObjectDataSO.GetFruitData(Kind);
        jolly = Session.Looks.Next(4) == 0;
        blinks = 1 + 4 * Session.Looks.NextSingle();
        Object.Add(new FruitShadow { Look = this, Order = -100 });
    }

    // ------------------------------------------------------------------ what happens to it

    /// <summary>From nothing over its size to its size.</summary>
    public void Grow(float seconds, float top = 1.15f, float after = 0) => (size, grown, growTime, growTop, growAfter) = (0, 0, seconds, top, after);
    public void Squash(float share) { if (share < .015f) return; (squash, squashed) = (share, 0); }
    public void Laugh() => laughs = LaughTime;
    public void Stare(Vector2 at) => (stares, staresAt) = (StareTime, at);

    protected override void OnStep()
    {
        float d = Time.Delta;
        if (d == 0) return;
        lag = lag.LengthSquared() < 1 ? default : lag * LagKept;
        squashed += d;
        laughs -= d;
        stares -= d;
        if ((blinks -= d) < -BlinkTime) blinks = 3 + 3 * Session.Looks.NextSingle();
        if (growTime > 0)
        {
            if (growAfter > 0) { growAfter -= d; return; }
            float t = MathF.Min(1, (grown += d) / growTime);
            size = t < .6f ? growTop * Eases.OutQuad(t / .6f) : growTop + (1 - growTop) * Eases.InOutQuad((t - .6f) / .4f);
            if (t >= 1) (size, growTime) = (1, 0);
        }
        var way = (stares > 0 ? staresAt : LooksAt()) - Object.WorldPosition;
        var wanted = way.LengthSquared() < .01f ? default : Vector2.Normalize(way) * new Vector2(1, -1);
        gaze += (wanted - gaze) * Haste;
    }

    Mood Mood => laughs > 0 ? Mood.Joy : stares > 0 ? Mood.Wow : Feels() ?? (jolly ? Mood.Joy : Mood.Happy);

    // ------------------------------------------------------------------ the picture

    protected override void Paint(SKCanvas c)
    {
        if (size <= .01f) return;
        float r = Radius, turn = -Object.WorldTurn;
        float s = squashed < SquashTime ? squash * MathF.Sin(MathF.PI * squashed / SquashTime) : 0;
        c.Save();
        c.RotateDegrees(-turn);
        c.Translate(lag.X, lag.Y + r * s);
        c.Scale(size * (1 + s), size * (1 - s));
        c.Save();
        c.RotateDegrees(turn);
        data.sprite.Draw(c, Session.Pictures, Alpha);
        c.Restore();
        var (down, _) = ObjectDataSO.FaceOf(theme, Kind);
        var (x, y) = At(0, 0, down * r, 90 + turn);
        c.Translate(x + gaze.X * r * Gaze, y + gaze.Y * r * Gaze);
        c.RotateDegrees(turn);
        Face().Draw(c, Session.Pictures, Alpha);
        c.Restore();
    }

    Turning Face()
    {
        var wanted = (Mood, blinks < 0);
        if (face != null && wanted == shownFace) return face;
        shownFace = wanted;
        return face = FaceFor(MathF.Round(ObjectDataSO.FaceOf(theme, Kind).Half * Radius), wanted.Mood, wanted.Item2, ObjectDataSO.InkOf(theme, Kind));
    }

    static Turning FaceFor(float half, Mood mood, bool blink, SKColor? ink)
    {
        lock (making)
        {
            if (faces.TryGetValue((half, mood, blink, ink), out var made)) return made;
            return faces[(half, mood, blink, ink)] = new($"face {half} {mood} {blink} {ink}", Box(0, 0, half * FaceBox, half * FaceBox), (c, turn) =>
            {
                c.RotateDegrees(turn);
                Kit.Face(c, 0, 0, half, mood, ink, blink);
            }, margin: 2);
        }
    }

    /// <summary>Lies below all fruits, so that none darkens another.</summary>
    sealed class FruitShadow : Drawer
    {
        Picture picture = null!;
        public required FruitLook Look { get; set; }
        protected override bool FadesItself => true;

        protected override void OnCreated()
        {
            float r = Look.Radius;
            picture = new($"fruit shadow {r:0}", Box(0, 0, 2 * r, 2 * r), c =>
            {
                using var p = Circle(0, 0, r * .98f);
                Fill(c, p, Pal.Sky.Shadow.A(.4f), r * .16f + 8);
            }) { Margin = r * .2f + 14 };
        }

        protected override void Paint(SKCanvas c)
        {
            if (Look.size <= .05f || !Look.HasShadow) return;
            c.Save();
            c.RotateDegrees(Object.WorldTurn);
            c.Translate(Look.lag.X, Look.lag.Y + Look.Radius * .1f);
            c.Scale(Look.size);
            Session.Pictures.Draw(c, picture, 0, 0, Alpha);
            c.Restore();
        }
    }
}
