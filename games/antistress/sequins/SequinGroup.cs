using static Tessarine.Games.Antistress.Sequins.SequinArt;

namespace Tessarine.Games.Antistress.Sequins;

/// <summary>The whole field: some eight hundred sequins in rows like scales, each with its side, its lie and its turning over.</summary>
public sealed class SequinGroup : Component
{
    const int Lies = 12, Flips = 3, Sparks = 3;
    /// <summary>The violet one, and each colour that a hidden picture has.</summary>
    static readonly int Sides = 1 + HiddenPicture.Hues.Length;
    /// <summary>A stroke against a sequin's lie turns it over.</summary>
    const float Against = 110;
    const float FlipTime = .12f;
    /// <summary>Every few seconds a soft band of light wanders over the field.</summary>
    const float Wander = 6, Passing = 1.6f, Band = 110;

    struct Sequin { public Vector2 At; public float Way; public bool Gold, Greets; public int Turned; public float Flip; public byte Spark, Behind; }

    /// <summary>What a stroke does is settled where it begins: on turned sequins, against their lie, it wipes; anywhere else it uncovers.</summary>
    enum Stroke { Begins, Uncovers, Wipes, Greets }

    Sequin[] all = [];
    Crowd crowd = null!;
    readonly List<int>[] rows = new List<int>[64];
    int stroke;
    Stroke kind;
    /// <summary>What the eyes close with, and while they are closed what they open with.</summary>
    IReadOnlyList<(int Place, byte Lid)> lids = [];

    public SKRect Area { get; set; }
    public int Count => all.Length;
    public int Golden => all.Count(s => s.Gold);
    /// <summary>Those that the brush has turned by itself: one colour, beneath which the picture still hides.</summary>
    public int Greeting => all.Count(s => s.Greets);
    /// <summary>The picture is whole: strokes only play with its light.</summary>
    public bool IsShown { get; set; }

    static readonly Sheet sheet = new("sequins", Sides * (Lies * Sparks + Flips), Kit.Box(0, 4, 72, 78), (c, look) =>
    {
        int flip = look - Sides * Lies * Sparks;
        if (flip >= 0) { SequinFlip(c, flip < Flips ? Pal.Grape : HiddenPicture.Hues[flip / Flips - 1], .2f + .25f * (flip % Flips)); return; }
        int spark = look % Sparks, lie = look / Sparks % Lies, side = look / Sparks / Lies;
        SequinArt.Sequin(c, new(0, 0, lie * 360f / Lies, side > 0, false, .25f + .25f * spark), side > 0 ? HiddenPicture.Hues[side - 1] : null);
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
                made.Add(new() { At = at, Way = 90, Turned = -1, Flip = 1, Spark = (byte)Session.Looks.Next(Sparks) });
            }
        all = [.. made];
        crowd = Object.Add<Crowd>(c => c.Sheet = sheet);
        Refresh();
    }

    /// <summary>Another picture lies behind all sequins that are covered.</summary>
    public void Hide(int picture)
    {
        (var behind, lids) = HiddenPicture.Behind(picture, [.. all.Select(s => s.At)], new(Area.MidX, Area.MidY));
        for (int i = 0; i < all.Length; i++) all[i].Behind = behind[i];
    }

    /// <summary>The eyes of a whole picture close, or open again.</summary>
    public void Blink()
    {
        lids = [.. lids.Select(l =>
        {
            ref var s = ref all[l.Place];
            byte before = s.Behind;
            (s.Behind, s.Flip) = (l.Lid, 0);
            return (l.Place, before);
        })];
    }

    /// <param name="wipes">It may cover what it begins on.</param>
    public void BeginStroke(bool wipes) => (stroke, kind) = (stroke + 1, wipes ? Stroke.Begins : Stroke.Uncovers);
    public void BeginGreeting() => (stroke, kind) = (stroke + 1, Stroke.Greets);

    /// <summary>A wave has come down to that height: all that it has passed lies on one side.</summary>
    public void Wave(float y, bool gold)
    {
        foreach (ref var s in all.AsSpan())
        {
            if (s.Gold == gold && !s.Greets || s.At.Y + 60 * MathF.Sin(s.At.X * .012f) > y) continue;
            (s.Gold, s.Greets, s.Flip, s.Way) = (gold, false, 0, 90);
        }
    }

    /// <summary>The brush passes over a place, on its way in that direction (degrees). Gives the number of sequins that turn over.</summary>
    public int Brush(Vector2 at, float way)
    {
        int turned = 0;
        if (kind == Stroke.Begins) kind = Wipes(at, way) ? Stroke.Wipes : Stroke.Uncovers;
        int first = Math.Max(0, (int)((at.Y - SequinBrush - 214) / SequinY)), last = Math.Min(40, (int)((at.Y + SequinBrush - 214) / SequinY) + 1);
        for (int r = first; r <= last; r++)
            foreach (int i in rows[r] ?? [])
            {
                ref var s = ref all[i];
                if (Vector2.DistanceSquared(s.At, at) > SequinBrush * SequinBrush) continue;
                bool against = MathF.Abs(MathF.IEEERemainder(way - s.Way, 360)) > Against;
                s.Way = way;
                // whoever comes from the picture to covered sequins wants to see more of it
                if (kind == Stroke.Wipes && !s.Gold && s.Turned != stroke) kind = Stroke.Uncovers;
                // once a stroke; later in it only its light follows
                if (IsShown || s.Turned == stroke || (kind == Stroke.Wipes ? !s.Gold || !against : s.Gold)) continue;
                (s.Greets, s.Turned, s.Flip) = (kind == Stroke.Greets, stroke, 0);
                if (!s.Greets) s.Gold = !s.Gold;
                turned++;
            }
        return turned;
    }

    bool Wipes(Vector2 at, float way)
    {
        var under = all.Where(s => Vector2.DistanceSquared(s.At, at) < SequinBrush * SequinBrush);
        return under.All(s => s.Gold) && under.Count(s => MathF.Abs(MathF.IEEERemainder(way - s.Way, 360)) > Against) * 2 > under.Count();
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
            int side = s.Greets ? 1 : s.Gold ? 1 + s.Behind : 0;
            int look = s.Flip < 1 ? Sides * Lies * Sparks + side * Flips + Math.Min(Flips - 1, (int)(s.Flip * Flips)) : (side * Lies + lie) * Sparks + spark;
            crowd.Things.Add(new(look, s.At.X, s.At.Y));
        }
    }
}
