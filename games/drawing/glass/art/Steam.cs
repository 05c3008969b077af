/*
 * Keeps a list of short-lived curls: a hiss from Hot and a timer in OnStep both add to it, OnStep
 * ages and removes them, and Paint only reads it. Each curl is the same picture, moved, stretched
 * and faded by its age as a share of its life. Get must find a Hot by the time OnCreated runs, or
 * subscribing throws.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Glass;

/// <summary>Curls that rise from a hot plate and roll up at their ends; a drop that touches it sends up one more.</summary>
public sealed class Steam : Drawer
{
    const float Rise = 140, Life = .9f, Every = 1.1f, Slow = 2.6f, SameHiss = .12f;

    sealed class Curl { public float X, Age, Life, Size; public bool Mirrored; }

    public float Width { get; set; }
    readonly List<Curl> curls = [];
    /// <summary>
    /// At -1, even a hiss at time 0 passes the SameHiss test.
    /// </summary>
    float due, hissed = -1;

    static readonly Picture Look = new("steam curl", new(-60, -210, 100, 10), c =>
    {
        using var line = Svg("M0 0 C44 -50 -52 -96 -6 -156 C26 -200 84 -186 78 -142 C72 -108 28 -116 38 -146");
        using var measure = new SKPathMeasure(line, false, 4);
        using var paint = new SKPaint { IsAntialias = true };
        for (int pass = 0; pass < 2; pass++)
            for (float s = 0; s <= measure.Length; s += 3)
            {
                measure.GetPosition(s, out var p);
                // The radius swells from 6 to 16 near the middle and is back at 6 from k = .95 on.
                float k = s / measure.Length, r = 6 + 10 * MathF.Sin(MathF.PI * MathF.Min(1, k * 1.05f));
                paint.Color = pass == 0 ? Pal.Tangerine.Light : SKColors.White;
                c.DrawCircle(p.X, p.Y + (pass == 0 ? 4 : 0), r, paint);
            }
    });

    protected override void OnCreated() => Get<Hot>()!.Hissed += at =>
    {
        if (Time.SinceLoad - hissed < SameHiss) return;
        hissed = (float)Time.SinceLoad;
        curls.Add(new() { X = Units(at.X - Object.WorldPosition.X), Life = Life, Size = .62f, Mirrored = Session.Looks.Next(2) == 0 });
        BrimwellAudio.instance?.PlayHiss();
    };

    protected override void OnStep()
    {
        // Backwards, so that RemoveAt skips no curl; those left have Age below Life, which keeps t
        // in Paint under 1.
        for (int i = curls.Count - 1; i >= 0; i--) if ((curls[i].Age += Time.Delta) >= curls[i].Life) curls.RemoveAt(i);
        if ((due -= Time.Delta) > 0) return;
        due = Every;
        curls.Add(new() { X = (Session.Looks.NextSingle() - .5f) * Width * .7f, Life = Slow, Size = .5f + Session.Looks.NextSingle() * .4f, Mirrored = Session.Looks.Next(2) == 0 });
    }

    protected override void Paint(SKCanvas canvas)
    {
        foreach (var s in curls)
        {
            float t = s.Age / s.Life;
            canvas.Save();
            canvas.Translate(s.X, -20 - Rise * t);
            canvas.Scale(s.Size * (.6f + .4f * t) * (s.Mirrored ? -1 : 1), s.Size * (.4f + .6f * MathF.Min(1, t * 2)));
            // Full strength (.9) lasts from t = .2 to about .58.
            Session.Pictures.Draw(canvas, Look, 0, 0, .9f * MathF.Min(1, t * 5) * MathF.Min(1, (1 - t) * 2.4f));
            canvas.Restore();
        }
    }
}
