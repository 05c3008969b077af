using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Drawing.Missing;

/// <summary>Colour that runs out of the stroke over the whole sheet, behind a rim of white foam.</summary>
public sealed class Flood : Drawer
{
    const float Swell = .18f, Spread = .6f, Foam = 15, Far = 1750;
    const int Discs = 15, Between = 3, Drops = 4;

    public IReadOnlyList<Vector2> Stroke { get; set; } = [];
    public float Width { get; set; }
    public Hue Hue { get; set; }
    public Picture Finished { get; set; } = null!;
    public Action Done { get; set; } = () => { };
    readonly List<(Vector2 Place, float Haste)> discs = [];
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
        foreach (var (place, haste) in discs) b.AddCircle(place.X, place.Y, thick + far * haste + more);
    });
}
