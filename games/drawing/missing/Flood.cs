using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Missing;

/// <summary>Colour that runs out of the stroke over the whole sheet, behind a rim of white foam.</summary>
public sealed class Flood : Drawer
{
    const float Swell = .18f, Spread = .6f, Foam = 15, Far = 1750;
    const int Discs = 15, Between = 3, Drops = 4, Lobes = 11;

    public IReadOnlyList<Vector2> Stroke { get; set; } = [];
    public float Width { get; set; }
    public Hue Hue { get; set; }
    public required Picture Finished { get; set; }
    public Action Done { get; set; } = () => { };
    readonly List<(Vector2 Place, float Haste)> discs = [];
    /// <summary>Tongues of paint round every third disc that runs ahead: their direction, and their size in shares of the disc's way.</summary>
    readonly List<(Vector2 Way, float Size)> lobes = [];
    float age;

    protected override void OnCreated()
    {
        int count = Discs * Between;
        for (int i = 0; i < count; i++)
        {
            // every third runs ahead of those between, so the edge is lively but has no holes
            float haste = i % Between == 0 ? .75f + .5f * Session.Looks.NextSingle() : .6f;
            discs.Add((Stroke[(Stroke.Count - 1) * i / (count - 1)], haste));
        }
        for (int i = 0; i < Lobes; i++)
        {
            var (y, x) = MathF.SinCos((i + .5f * Session.Looks.NextSingle()) * MathF.Tau / Lobes);
            lobes.Add((new(x, y), .12f + .16f * Session.Looks.NextSingle()));
        }
        // drops of paint fly ahead
        Call(() => { for (int i = 0; i < Drops; i++) Object.Burst(Stroke[(Stroke.Count - 1) * i / (Drops - 1)], Hue, 4, 700, 26); }, Swell);
    }

    protected override void OnStep()
    {
        age += Time.Delta;
        if (age >= Swell + Spread) Done();
    }

    protected override void Paint(SKCanvas c)
    {
        float swell = Eases.OutQuad(MathF.Min(1, age / Swell)), run = MathF.Max(0, (age - Swell) / Spread);
        float thick = 12 + (Width / 2 - 12) * swell, far = Far * run * run;
        using SKPath foam = Wet(thick, far, Foam * swell), wet = Wet(thick, far, 0);
        Fill(c, foam, SKColors.White);
        c.Save();
        c.ClipPath(wet, SKClipOperation.Intersect, true);
        Session.Pictures.Draw(c, Finished, 0, 0);
        c.Restore();
    }

    SKPath Wet(float thick, float far, float more) => Build(b =>
    {
        for (int i = 0; i < discs.Count; i++)
        {
            var (place, haste) = discs[i];
            float run = far * haste;
            b.AddCircle(place.X, place.Y, thick + run + more);
            if (run < 1 || i % (3 * Between) != 0) continue;
            foreach (var (way, size) in lobes) { var p = place + way * (thick + run); b.AddCircle(p.X, p.Y, run * size + more); }
        }
    });
}
