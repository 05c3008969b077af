using static Tessarine.Games.Antistress.Sequins.SequinArt;

namespace Tessarine.Games.Antistress.Sequins;

/// <summary>The whole field: some eight hundred sequins in rows like scales, each with its side, its lie and its turning over.</summary>
public sealed class SequinGroup : Component
{
    const int Lies = 16, Sides = 2, Flips = 3, Sparks = 3;
    /// <summary>A stroke against a sequin's lie turns it over.</summary>
    const float Against = 110;
    const float FlipTime = .12f;
    /// <summary>Every few seconds a soft band of light wanders over the field.</summary>
    const float Wander = 6, Passing = 1.6f, Band = 110;

    struct Sequin { public Vector2 At; public float Way; public bool Gold, Fresh; public int Stroke; public float Flip; public byte Spark; }

    Sequin[] all = [];
    Crowd crowd = null!;
    readonly List<int>[] rows = new List<int>[64];
    int stroke;

    public SKRect Area { get; set; }
    public int Count => all.Length;
    public int Golden => all.Count(s => s.Gold);

    static readonly Sheet sheet = new("sequins", Sides * Lies * Sparks + Flips, Kit.Box(0, 4, 72, 78), (c, look) =>
    {
        if (look >= Sides * Lies * Sparks) { SequinFlip(c, new(0, 0, 90, false, true, .5f), 0, .2f + .25f * (look - Sides * Lies * Sparks)); return; }
        int spark = look % Sparks, lie = look / Sparks % Lies;
        SequinArt.Sequin(c, new(0, 0, lie * 360f / Lies, look >= Lies * Sparks, false, .25f + .25f * spark));
    });

    protected override void OnCreated()
    {
        List<Sequin> made = [];
        for (int r = 0; r < 41; r++)
            for (int i = 0; i < 21; i++)
            {
                Vector2 at = new(60 + i * SequinX + r % 2 * SequinX / 2, 214 + r * SequinY);
                if (at.X < Area.Left - 10 || at.X > Area.Right + 10 || at.Y < Area.Top - 10 || at.Y > Area.Bottom + 14) continue;
                (rows[r] ??= []).Add(made.Count);
                made.Add(new() { At = at, Way = 90, Fresh = true, Stroke = -1, Flip = 1, Spark = (byte)Session.Looks.Next(Sparks) });
            }
        all = [.. made];
        crowd = Object.Add<Crowd>(c => c.Sheet = sheet);
        Refresh();
    }

    public void BeginStroke() => stroke++;

    /// <summary>The brush passes over a place, on its way in that direction (degrees). Gives the number of sequins that turn over.</summary>
    public int Brush(Vector2 at, float way)
    {
        int turned = 0;
        int first = Math.Max(0, (int)((at.Y - SequinBrush - 214) / SequinY)), last = Math.Min(40, (int)((at.Y + SequinBrush - 214) / SequinY) + 1);
        for (int r = first; r <= last; r++)
            foreach (int i in rows[r] ?? [])
            {
                ref var s = ref all[i];
                if (Vector2.DistanceSquared(s.At, at) > SequinBrush * SequinBrush) continue;
                bool over = s.Fresh || MathF.Abs(MathF.IEEERemainder(way - s.Way, 360)) > Against;
                s.Way = way;
                // once a stroke; later in it only its light follows
                if (!over || s.Stroke == stroke) continue;
                (s.Gold, s.Fresh, s.Stroke, s.Flip) = (!s.Gold, false, stroke, 0);
                turned++;
            }
        return turned;
    }

    protected override void OnStep()
    {
        for (int i = 0; i < all.Length; i++) if (all[i].Flip < 1) all[i].Flip += Clock.StepSeconds / FlipTime;
        Refresh();
    }

    void Refresh()
    {
        crowd.Things.Clear();
        float light = (float)(Time.Now % Wander) / Passing * 2600 - 300;
        // from the lowest row upwards: each hangs over the one beneath
        for (int i = all.Length - 1; i >= 0; i--)
        {
            ref var s = ref all[i];
            int lie = (int)MathF.Round((s.Way + 360) % 360 / (360f / Lies)) % Lies;
            // they catch the light one after the other
            float off = MathF.Abs(s.At.X * .8f + s.At.Y - light);
            int spark = off < Band ? Sparks - 1 : s.Spark;
            if (off < Band * .6f) lie = (lie + 2) % Lies;
            int look = s.Flip < 1 ? Sides * Lies * Sparks + Math.Min(Flips - 1, (int)(s.Flip * Flips)) : ((s.Gold ? Lies : 0) + lie) * Sparks + spark;
            crowd.Things.Add(new(look, s.At.X, s.At.Y));
        }
    }
}
