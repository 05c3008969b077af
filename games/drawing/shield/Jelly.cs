namespace Tessarine.Games.Drawing.Shield;

/// <summary>How the finished shield looks: a soft wall that dents where something hits it and swings out. Its light stays above while it turns.</summary>
public sealed class Jelly : Component
{
    /// <summary>World units: how far it gives way, how wide a dent is, and how finely the wall bends.</summary>
    const float Deep = .15f, Wide = .62f, Fine = .2f;
    const float SwingTime = .3f, Swings = 2.5f, HitTime = .03f;

    static readonly Coat[] coats =
    [
        new(SKColors.White.A(.16f), 1.75f), new(SKColors.White.A(.2f), 1.4f),
        new(Pal.Lagoon.Shadow.A(.22f)) { Down = .42f },
        new(Pal.Lagoon.Lip) { Down = .24f }, new(Pal.Lagoon.Lip) { Down = .12f }, new(Pal.Mix(Pal.Lagoon.Light, SKColors.White, .4f)),
        new(Pal.Lagoon.Body, .93f) { Down = .03f }, new(Pal.Mix(Pal.Lagoon.Body, Pal.Lagoon.Light, .35f), .6f) { Down = -.09f },
        new(SKColors.White.A(.65f), .16f) { Down = -.2f },
    ];

    record struct Dent(Vector2 At, Vector2 Push, float Age);

    readonly List<Dent> dents = [];
    Vector2[] rest = [], bent = [];
    SceneObject upright = null!;
    Stroke wall = null!;
    float turn = float.NaN;

    /// <param name="way">The middle of the wall, in its object's units.</param>
    public void Show(IReadOnlyList<Vector2> way, float width)
    {
        rest = [.. Finely(way)];
        bent = [.. rest];
        upright = Object.Add("jelly");
        wall = upright.Line(bent, width, coats);
        OnStep();
    }

    /// <param name="push">Where to, in the world; its length is the blow's strength, 1 for a bee.</param>
    public void Hit(Vector2 world, Vector2 push) => dents.Add(new(world - Object.WorldPosition, push * Deep, 0));

    protected override void OnStep()
    {
        if (wall == null || (dents.Count == 0 && turn == Object.Turn)) return;
        turn = Object.Turn;
        upright.Turn = -turn;
        var here = Object.WorldPosition;
        for (int i = 0; i < rest.Length; i++)
        {
            var p = Object.ToWorld(rest[i]) - here;
            var give = Vector2.Zero;
            foreach (var d in dents) give += d.Push * MathF.Exp(-Vector2.DistanceSquared(p, d.At) / (Wide * Wide)) * Swing(d.Age);
            bent[i] = p + give;
        }
        for (int i = dents.Count - 1; i >= 0; i--)
            if (dents[i].Age >= SwingTime) dents.RemoveAt(i); else dents[i] = dents[i] with { Age = dents[i].Age + Time.Delta };
    }

    /// <summary>In at once, then to and fro, less each time; 0 at the end.</summary>
    static float Swing(float age)
    {
        float left = Math.Clamp(1 - age / SwingTime, 0, 1);
        return MathF.Min(1, age / HitTime) * left * MathF.Cos((1 - left) * Swings * MathF.PI);
    }

    static IEnumerable<Vector2> Finely(IReadOnlyList<Vector2> way)
    {
        for (int i = 1; i < way.Count; i++)
        {
            int parts = Math.Max(1, (int)(Vector2.Distance(way[i - 1], way[i]) / Fine));
            for (int k = 0; k < parts; k++) yield return Vector2.Lerp(way[i - 1], way[i], (float)k / parts);
        }
        yield return way[^1];
    }
}
