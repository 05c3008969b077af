namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>
/// Shows a plank. At rest it is one picture; while it turns, lip and shadow are laid straight below it anew,
/// because the light stays above whatever the plank does.
/// </summary>
public sealed class WoodView : Drawer
{
    /// <summary>Steps after which a plank is at rest, and those in which the light then comes round to its upper side.</summary>
    const int RestSteps = 12, LightSteps = 15;
    /// <summary>Seconds between two planks of a new level.</summary>
    public const float ArriveEvery = .04f;
    const float Moving = .02f, LipStep = 4, SlowestTrail = 50, ArriveTime = .22f;
    const float ShadeAlpha = .3f;
    static readonly float[] TrailAt = [.97f, .74f, .52f], TrailBehind = [14, 17, 21];

    public string Key = "";
    public required SKPath Path;
    public SKPath? Carve;
    /// <summary>Set by the plank, see <see cref="Wood.woodIndex"/>.</summary>
    public Hue Tone;
    public float Grain;
    public int Seed;

    Picture face = null!;
    Picture? rest;
    float turn;
    int still = RestSteps + LightSteps;
    float dip, arrived;
    Wood? wood;
    readonly SKPaint paint = new() { IsAntialias = true };

    protected override void OnCreated()
    {
        face = new($"{Key} face", Path.Bounds, c => Timber.Face(c, Path, Tone, Grain, Seed, Carve)) { Margin = 4 };
        turn = Object.Turn;
        wood = Get<Wood>();
    }

    /// <summary>A new level is put together plank by plank; only to the eye, it can be played at once.</summary>
    protected override void OnStart() => Object.Change(ArriveTime, t => arrived = t).After(ArriveEvery * (wood?.Number ?? 0)).Eased(Eases.OutBack);

    protected override void OnDestroyed() => paint.Dispose();

    public void Dip(float depth) => Object.Change(.16f, t => dip = Units(depth) * MathF.Sin(t * MathF.PI));

    protected override void OnStep()
    {
        bool moves = MathF.Abs(Object.Turn - turn) > Moving;
        if (moves) (turn, rest) = (Object.Turn, null);
        still = moves ? 0 : still + 1;
    }

    protected override bool OnlyPictures => still >= RestSteps + LightSteps;
    protected override void Paint(SKCanvas c)
    {
        if (arrived <= 0) return;
        // upright again, so that down is down
        c.Save();
        c.RotateDegrees(Object.Turn);
        c.Translate(0, dip);
        c.Scale(.8f + .2f * arrived);
        float settled = Math.Clamp((still - RestSteps) / (float)LightSteps, 0, 1);
        if (settled < 1)
        {
            // without soft edges, which cost a millisecond for each plank that swings
            Fill(c, Timber.ShadeDown, Pal.Ink.Shadow.A(ShadeAlpha * Alpha * (1 - settled)));
            for (float y = Timber.Lip; y > 0; y -= LipStep) Fill(c, y, Tone.Lip);
            c.Save();
            c.RotateDegrees(-Object.Turn);
            Session.Pictures.DrawWithin(c, Path, face, Alpha);
            c.Restore();
            if (wood is { ScrewCount: 1, IsReverting: false }) Trails(c);
        }
        if (settled > 0 && IsThere(c, settled)) Session.Pictures.Draw(c, rest!, 0, 0, Alpha * settled * MathF.Min(1, arrived * 2));
        c.Restore();
    }

    /// <summary>The picture at rest is painted aside while the plank settles: several may come to rest in the same frame.</summary>
    bool IsThere(SKCanvas c, float settled)
    {
        rest ??= Rest();
        return settled == 1 || Session.Pictures.IsReady(rest, c.TotalMatrix.ScaleX);
    }

    /// <summary>The outline of the turned plank, so far down.</summary>
    void Fill(SKCanvas c, float down, SKColor colour)
    {
        c.Save();
        c.Translate(0, down);
        c.RotateDegrees(-Object.Turn);
        paint.Color = colour;
        c.DrawPath(Path, paint);
        c.Restore();
    }

    /// <summary>Three white strokes follow the free end of a plank that swings fast.</summary>
    void Trails(SKCanvas c)
    {
        float speed = MathF.Abs(wood!.rb.Spin), alpha = Math.Clamp((speed - SlowestTrail) / 160, 0, .6f);
        if (alpha <= 0 || wood.ScrewWoodHole is not { } pin) return;
        var at = pin.Object.WorldPosition - Object.WorldPosition;
        var far = at;
        foreach (var p in wood.col.Outline)
            if (Object.ToWorld(p) - Object.WorldPosition is var q && Vector2.DistanceSquared(q, at) > Vector2.DistanceSquared(far, at)) far = q;
        float side = MathF.Sign(wood.rb.Spin), angle = MathF.Atan2(-(far.Y - at.Y), far.X - at.X) * 180 / MathF.PI, length = Units(Vector2.Distance(far, at));
        for (int i = 0; i < 3; i++)
        {
            c.Save();
            c.Translate(Units(at.X), -Units(at.Y));
            // the slower inner ones lie closer behind the plank
            c.RotateDegrees(angle + side * (TrailBehind[i] + speed * .02f));
            c.Translate(length * TrailAt[i], 0);
            c.Scale(1, side);
            Session.Pictures.Draw(c, WoodArt.Trail, 0, 0, alpha * Alpha);
            c.Restore();
        }
    }

    Picture Rest()
    {
        // as exactly as the key tells
        float now = MathF.Round(-turn, 2);
        using var path = Kit.Turned(Path, now, 0, 0);
        return new($"{Key} at {now:0.00}", path.Bounds, c => Timber.Whole(c, Path, Tone, Grain, Seed, Carve, now)) { Margin = Timber.ShadeDown + Timber.ShadeReach };
    }
}
