namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>
/// Shows a plank. At rest it is one picture; while it turns, lip and shadow are laid straight below it anew,
/// because the light stays above whatever the plank does.
/// </summary>
public sealed class WoodView : Drawer
{
    const int RestSteps = 15;
    const float Moving = .02f, LipStep = 4;

    public string Key = "";
    public SKPath Path = null!;
    public SKPath? Carve;
    public Hue Tone;
    public float Grain;
    public int Seed;

    Picture face = null!, shade = null!;
    Picture? rest;
    float turn;
    int still = RestSteps;
    Vector2 place;
    float dip;
    readonly SKPaint lip = new() { IsAntialias = true };

    protected override void OnCreated()
    {
        var bounds = Path.Bounds;
        face = new($"{Key} face", bounds, c => { Kit.Toy(c, Path, Tone, 1, 0, false); Timber.Face(c, Path, Tone, Grain, Seed, Carve); });
        shade = new($"{Key} shade", bounds, c => Kit.Fill(c, Path, Pal.Ink.Shadow.A(.5f), Timber.Lip * 2.1f));
        lip.Color = Tone.Lip;
        turn = Object.Turn;
    }

    protected override void OnDestroyed() => lip.Dispose();

    public void Dip(float depth) => Object.Change(.16f, t => dip = Units(depth) * MathF.Sin(t * MathF.PI));

    protected override void OnStep()
    {
        bool moves = MathF.Abs(Object.Turn - turn) > Moving;
        if (moves) (turn, rest) = (Object.Turn, null);
        still = moves ? 0 : still + 1;
        place = Object.Position;
    }

    protected override void Paint(SKCanvas c)
    {
        // upright again, so that down is down
        c.Save();
        c.RotateDegrees(Object.Turn);
        c.Translate(0, dip);
        if (still >= RestSteps) Session.Pictures.Draw(c, rest ??= Rest(), 0, 0, Alpha);
        else
        {
            Turned(c, Timber.Lip * 2.4f, () => Session.Pictures.Draw(c, shade, 0, 0, Alpha));
            for (float y = Timber.Lip; y > 0; y -= LipStep) Turned(c, y, () => c.DrawPath(Path, lip));
            Turned(c, 0, () => Session.Pictures.Draw(c, face, 0, 0, Alpha));
        }
        c.Restore();
    }

    void Turned(SKCanvas c, float down, Action paint)
    {
        c.Save();
        c.Translate(0, down);
        c.RotateDegrees(-Object.Turn);
        paint();
        c.Restore();
    }

    Picture Rest()
    {
        float now = -turn;
        var path = Kit.Turned(Path, now, 0, 0);
        var carve = Carve == null ? null : Kit.Turned(Carve, now, 0, 0);
        return new(FormattableString.Invariant($"{Key} at {now:0.00}"), path.Bounds, c => Timber.Whole(c, path, Tone, Grain + now, Seed, carve));
    }
}
