namespace Tessarine.Games.Emoji.Match;

/// <summary>A rubber band between two places of the stage. Its middle lags behind a quick hand and swings when it snaps in; at rest it is a kept picture.</summary>
public sealed class RubberBand : Drawer
{
    const float Stiff = 2600, Damping = 11, Lag = .06f, Furthest = 40, Twang = 1500;

    Vector2 middle;
    float bow, speed;
    bool pulled;

    public Vector2 From { get; set; }
    public Vector2 To { get; set; }
    public Hue Hue { get; set; }
    public float Width { get; set; } = 34;

    protected override void OnCreated() => middle = (From + To) / 2;

    /// <summary>The hand has moved its end.</summary>
    public void Pull(Vector2 to) => (To, pulled) = (to, true);

    /// <summary>It has snapped in, and swings until it rests.</summary>
    public void Snap(Vector2 to) { (To, pulled) = (to, false); speed += (Session.Looks.Next(2) * 2 - 1) * Twang; }

    protected override void OnStep()
    {
        float step = Time.Delta;
        if (pulled)
        {
            var now = (From + To) / 2;
            middle += (now - middle) * MathF.Min(1, step / Lag);
            var way = To - From;
            if (way.Length() > 1) bow = Math.Clamp(Vector2.Dot(middle - now, new Vector2(-way.Y, way.X) / way.Length()) * 1.4f, -Furthest, Furthest);
            speed = 0;
            return;
        }
        speed += (-Stiff * bow - Damping * speed) * step;
        bow += speed * step;
        if (MathF.Abs(bow) < .6f && MathF.Abs(speed) < 30) (bow, speed) = (0, 0);
    }

    protected override void Paint(SKCanvas c)
    {
        if (Vector2.Distance(From, To) < 6) return;
        if (pulled || bow != 0 || speed != 0) { FaceFamily.Band(c, From.ToPoint(), To.ToPoint(), Hue, bow, Width, moving: true); return; }
        var (from, to, hue, width) = (From, To, Hue, Width);
        var area = SKRect.Inflate(new(MathF.Min(from.X, to.X), MathF.Min(from.Y, to.Y), MathF.Max(from.X, to.X), MathF.Max(from.Y, to.Y)), 40, 70);
        Session.Pictures.Draw(c, new($"band {from} {to} {hue.Name} {width}", area, q => FaceFamily.Band(q, from.ToPoint(), to.ToPoint(), hue, 0, width)), 0, 0);
    }
}

static class Points { public static SKPoint ToPoint(this Vector2 v) => new(v.X, v.Y); }
