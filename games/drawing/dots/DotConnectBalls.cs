namespace Tessarine.Games.Drawing.Dots;

/// <summary>One friend: it looks at its partner or at the tip of the line, and feels accordingly.</summary>
public sealed class DotConnectBalls : Component
{
    const float Sad = .5f;
    /// <summary>Who waits leans towards its partner now and then, one pair after the other.</summary>
    const float LeanEvery = 4, LeanTime = .8f, Lean = 8;

    public int Pair;
    public DotConnectBalls Partner = null!;
    /// <summary>What it looks at while a line of its pair is drawn.</summary>
    public Vector2? Tip;
    public bool IsConnected;

    SceneObject ball = null!;
    SceneObject[] rings = [];
    Sprite face = null!;
    bool pressed;
    float age, surprised;

    protected override void OnCreated()
    {
        Object.Order = 40;
        rings = [.. Enumerable.Range(0, 2).Select(_ => Object.Add("ring", o => { o.Alpha = 0; o.Show(DotsArt.Ring(Pair)); }))];
        ball = Object.Add("ball");
        face = ball.Show(DotsArt.Dot(Pair, Feeling.Scared, 0, 0));
    }

    /// <summary>Its pair is pressed: it breathes, and rings widen round it.</summary>
    public void Drawing(bool here)
    {
        (pressed, age, IsConnected) = (true, 0, false);
        ball.KillTweens();
        ball.Position = default;
        if (here) Object.Squash(.08f, .18f);
    }

    public void DrawingStop()
    {
        (pressed, Tip, surprised) = (false, null, 0);
        ball.ScaleTo(1, .1f);
        ball.Shake(6, .3f);
    }

    /// <summary>The stroke counted for nothing.</summary>
    public void Restore(bool joined)
    {
        if (pressed) ball.ScaleTo(1, .1f);
        (pressed, Tip, IsConnected, surprised) = (false, null, joined, 0);
    }

    /// <summary>Joined: the partner jumps twice.</summary>
    public void DrawingComplete(bool jumps)
    {
        (pressed, Tip, IsConnected) = (false, null, true);
        ball.ScaleTo(1, .1f);
        if (jumps) Hop(26, 0, () => Hop(12, 0)); else Object.Squash(.08f, .2f);
    }

    public void Hop(float high = 22, float after = 0, Action? then = null)
    {
        float up = high / DotsArt.Unit;
        ball.Change(.13f + high * .005f, t => ball.Y = up * 4 * t * (1 - t)).After(after).Then(() => { ball.Y = 0; Object.Squash(.1f, .14f); then?.Invoke(); });
    }

    /// <summary>Another line has gone through its own.</summary>
    public void Broken() { IsConnected = false; surprised = Sad; ball.Shake(9, .3f); }

    protected override void OnStep()
    {
        age += Time.Delta;
        surprised -= Time.Delta;
        if (pressed)
        {
            float near = Tip is { } t ? Math.Clamp(1 - Vector2.Distance(t, Object.Position) / 3, 0, 1) : 0;
            ball.Scale = new(.925f + .025f * MathF.Sin(age * 12.6f) + .17f * near);
        }
        float lean = pressed || IsConnected ? 0 : MathF.Sin(MathF.PI * MathF.Min(1, (float)(Time.Now + Pair * .6) % LeanEvery / LeanTime));
        ball.Turn = Lean * lean * MathF.Sign(Partner.Object.X - Object.X);
        for (int i = 0; i < rings.Length; i++)
        {
            float t = (age + i * .5f) % 1;
            rings[i].Scale = new(1.1f + .6f * t);
            rings[i].Alpha = pressed ? .75f * (1 - t) : 0;
        }
        var look = (Tip ?? Partner.Object.Position) - Object.Position;
        look = look.Length() < .1f ? default : Vector2.Normalize(look);
        var feeling = surprised > 0 ? Feeling.Gasp : IsConnected ? Feeling.Glad : !pressed ? Feeling.Scared
            : Tip is { } tip && Vector2.Distance(tip, Object.Position) < 2.4f ? Feeling.Gasp : Feeling.Calm;
        face.Picture = DotsArt.Dot(Pair, feeling, feeling == Feeling.Glad ? 0 : (int)MathF.Round(look.X), feeling == Feeling.Glad ? 0 : -(int)MathF.Round(look.Y));
    }
}
