using System.Numerics;
using Tessarine.Games.Drawing.Shield;
using static Tessarine.Games.Drawing.Shield.ShieldField;

namespace Tessarine.Levels;

/// <summary>
/// Lays out one level of the shield game of a kind, with some chance in it, and the stroke that is meant to keep the bees out.
/// Whether it does is for the physics to say.
/// </summary>
sealed class ShieldPlan(Random random)
{
    /// <summary>Between the drawn line and whatever it goes round.</summary>
    const float Gap = .5f, Foot = .42f, Ledge = .62f;
    readonly List<ShieldThing> things = [];
    readonly List<ShieldFriend> friends = [];
    readonly List<Vector2> way = [];
    Vector2 spawn;

    float Any(float from, float to) => MathF.Round(from + (to - from) * random.NextSingle(), 2);

    public ShieldLevel Make(string kind)
    {
        spawn = new(Any(1.6f, 3.8f), Top + 1);
        switch (kind)
        {
            case "open": Open(Any(1.4f, 1.56f)); break;
            case "pair": Pair(Any(1.05f, 1.2f), false); break;
            case "post": Bell(Any(1.2f, 1.45f)); break;
            case "roof": Roofed(Any(1.15f, 1.35f)); break;
            case "islands": Islands(Any(.95f, 1.1f), 0); break;
            case "cradle": Cradle(1, Any(1.1f, 1.25f)); break;
            case "spikes": Spiked(Any(1.2f, 1.4f)); break;
            case "towers": Islands(Any(.95f, 1.1f), Any(1.5f, 2.1f)); break;
            case "high": Pair(Any(1.05f, 1.2f), true); break;
            case "stack": Stack(Any(1.08f, 1.2f)); break;
            case "cradle2": Cradle(2, Any(.93f, 1.05f)); break;
            case "bells": Bells(Any(.95f, 1.05f)); break;
            case "tall": Tall(Any(1.35f, 1.55f)); break;
            case "thorns": Pair(Any(1.05f, 1.15f), true); Thorns(); break;
            case "stairs": Stairs(Any(1, 1.12f)); break;
            case "mixed": Mixed(Any(1, 1.1f)); break;
            default: throw new ArgumentException(kind);
        }
        // now and then they come from the side
        if (random.Next(4) == 0) spawn = new(Wall + 1, Any(1, 3.6f));
        int mirror = random.Next(2) * 2 - 1;
        return new()
        {
            Friends = [.. friends.Select(f => new ShieldFriend(Round(f.X * mirror), Round(f.Y), f.R))],
            Things = [.. things.Select(t => t with { X = Round(t.X * mirror), Y = Round(t.Y), W = Round(t.W), H = Round(t.H) })],
            Spawn = spawn with { X = spawn.X * mirror },
            Solution = ShieldTrial.Stroke([.. Curve().Select(p => new Vector2(Round(p.X * mirror), Round(p.Y)))]),
        };
        static float Round(float v) => MathF.Round(v, 2);
    }

    // ------------------------------------------------------------------ parts

    void Earth(float x, float top, float w, float h = 0) => things.Add(new(ShieldKind.Earth, x, top, w, h));
    void Stone(float x, float top, float w, float h) => things.Add(new(ShieldKind.Stone, x, top, w, h));
    void FriendOn(float x, float ground, float r) => friends.Add(new(x, ground + r + .02f, r));
    void Go(params (float X, float Y)[] points) => way.AddRange(points.Select(p => new Vector2(p.X, p.Y)));

    /// <summary>A hand draws no corners.</summary>
    IEnumerable<Vector2> Curve()
    {
        const float round = 1.1f;
        yield return way[0];
        for (int i = 1; i < way.Count - 1; i++)
        {
            var (p, c, q) = (way[i - 1], way[i], way[i + 1]);
            float r = Math.Min(round, Math.Min(Vector2.Distance(p, c), Vector2.Distance(c, q)) * .48f);
            Vector2 a = c + Vector2.Normalize(p - c) * r, b = c + Vector2.Normalize(q - c) * r;
            for (int k = 0; k <= 4; k++) { float t = k / 4f; yield return (1 - t) * (1 - t) * a + 2 * t * (1 - t) * c + t * t * b; }
        }
        yield return way[^1];
    }

    /// <summary>Up, across and down again: the ends stand on the ground.</summary>
    void Dome(float left, float right, float ground, float top, float? groundRight = null) =>
        Go((left, ground + Foot), (left, top), (right, top), (right, (groundRight ?? ground) + Foot));

    // ------------------------------------------------------------------ kinds

    void Open(float r)
    {
        float x = Any(-1, 1), ground = Any(-4.6f, -3.6f), half = r + Any(.75f, 1);
        Earth(x, ground, 2 * half + 1.1f);
        FriendOn(x, ground, r);
        Dome(x - half, x + half, ground, ground + 2 * r + Gap + .35f);
    }

    /// <summary>Two side by side; on pedestals it takes more ink.</summary>
    void Pair(float r, bool high)
    {
        float ground = high ? Any(-4.7f, -4.4f) : Any(-4.5f, -3.6f), apart = r + Any(.15f, .4f), half = apart + r + .6f, lift = high ? Any(2, 2.7f) : 0;
        Earth(0, ground, Math.Min(8.6f, 2 * half + 1.1f));
        foreach (int d in new[] { -1, 1 })
        {
            if (high) Stone(d * apart, ground + lift, 1.5f, lift);
            FriendOn(d * apart, ground + lift, r);
        }
        if (high) Ceiling(0, ground + lift + 2 * r + 2.3f, Any(3.4f, 4.4f));
        Dome(-half, half, ground, ground + lift + 2 * r + Gap + .2f);
    }

    /// <summary>Something floats between the hive and those below: the swarm comes from the sides.</summary>
    void Ceiling(float x, float top, float w) { if (top < Top - .5f) Earth(x, top, w, Ledge); }

    /// <summary>On a post above the acid: the line hangs on the friend like a bell, and reaches below its feet.</summary>
    void Bell(float r)
    {
        float x = Any(-1.2f, 1.2f), ground = Any(-2.6f, -1.4f), post = 1.7f;
        Post(x, ground, post);
        FriendOn(x, ground, r);
        BellOver(x, ground, r);
    }

    void Post(float x, float ground, float w)
    {
        Earth(x, ground, w);
        // a rim, so that nobody rolls off
        foreach (int d in new[] { -1, 1 }) Stone(x + d * (w / 2 - .14f), ground + .2f, .28f, .3f);
    }

    void BellOver(float x, float ground, float r)
    {
        float half = r + Gap - .05f, low = ground - .75f, top = ground + 2 * r + Gap;
        Go((x - half, low), (x - half, top), (x + half, top), (x + half, low));
    }

    /// <summary>Two posts, two bells in one stroke.</summary>
    void Bells(float r)
    {
        float x = Any(2, 2.2f), ground = Any(-2.6f, -1.6f), half = r + Gap - .05f, low = ground - .7f, top = ground + 2 * r + Gap;
        foreach (int d in new[] { -1, 1 }) { Post(d * x, ground, 1.5f); FriendOn(d * x, ground, r); }
        Ceiling(0, top + 1.9f, Any(3, 5));
        float inner = x - half;
        Go((-x - half, low), (-x - half, top), (-inner, top), (-inner + .05f, low), (inner - .05f, low), (inner, top), (x + half, top), (x + half, low));
    }

    /// <summary>A floating roof leads the bees round to the sides.</summary>
    void Roofed(float r)
    {
        float x = Any(-.8f, .8f), ground = Any(-4.4f, -3.6f), half = r + Any(.7f, .9f), top = ground + 2 * r + Gap + .3f;
        Earth(x, ground, 2 * half + 1.1f);
        FriendOn(x, ground, r);
        Earth(x, top + .7f + Ledge, 2 * r + 1.6f, Ledge);
        Dome(x - half, x + half, ground, top);
    }

    /// <summary>One friend on each island, acid between, and a tower that the line has to climb.</summary>
    void Islands(float r, float lift)
    {
        float ground = lift > 0 ? Any(-4.7f, -4.4f) : Any(-4.5f, -3.4f), x = Any(2.05f, 2.2f), half = 3.95f, other = ground + (lift > 0 ? 0 : Any(-.5f, .5f));
        foreach (var (d, g) in new[] { (-1, ground), (1, other) })
        {
            Earth(d * (half - 1.15f), g, 3.2f);
            if (lift > 0) Stone(d * x, g + lift, 1.5f, lift);
            FriendOn(d * x, g + lift, r);
        }
        float top = Math.Max(ground, other) + lift + 2 * r + Gap + .3f;
        if (lift > 0) Ceiling(Any(-.5f, .5f), top + 1.9f, Any(4, 5.4f));
        Dome(-half, half, ground, top, other);
    }

    /// <summary>High on a pillar of stone.</summary>
    void Tall(float r)
    {
        float x = Any(-1, 1), ground = Any(-4.7f, -4.3f), lift = Any(2, 2.7f), half = r + Any(.75f, .95f);
        Earth(x, ground, 2 * half + 1.2f);
        Stone(x, ground + lift, 1.6f, lift);
        FriendOn(x, ground + lift, r);
        if (ground + lift + 2 * r < 1) Ceiling(x, ground + lift + 2 * r + 2.6f, Any(2.6f, 4));
        Dome(x - half, x + half, ground, ground + lift + 2 * r + Gap + .2f);
    }

    /// <summary>On the free ground beside the feet of the line.</summary>
    void Thorns()
    {
        float ground = things[0].Y, from = way[^1].X + .55f, to = 4.2f;
        things[0] = things[0] with { W = 8.6f };
        foreach (int d in new[] { -1, 1 }) things.Add(new(ShieldKind.Spikes, d * (from + to) / 2, ground, to - from));
    }

    /// <summary>One stands much higher than the other.</summary>
    void Stairs(float r)
    {
        float low = Any(-4.7f, -4.4f), high = low + Any(2.6f, 3.2f), half = 3.95f, top = high + 2 * r + Gap + .25f;
        Earth(-2.15f, low, 4.5f);
        Earth(2.25f, high, 4.3f);
        FriendOn(-Any(1.7f, 2.1f), low, r);
        FriendOn(Any(1.9f, 2.2f), high, r);
        Ceiling(Any(-1, 1), top + 1.9f, Any(3, 4.6f));
        Dome(-half, half, low, top, high);
    }

    /// <summary>One on an island, one on a post: the line stands here and hangs there.</summary>
    void Mixed(float r)
    {
        float ground = Any(-4.6f, -4.2f), post = ground + Any(2.1f, 2.9f), x = Any(2, 2.3f), half = 3.95f, top = post + 2 * r + Gap;
        Earth(-2.6f, ground, 3.6f);
        FriendOn(-Any(2.1f, 2.4f), ground, r);
        Post(x, post, 1.5f);
        FriendOn(x, post, r);
        Ceiling(Any(-1, 1), top + 1.9f, Any(3, 4.6f));
        float right = x + r + Gap - .05f;
        Go((-half, ground + Foot), (-half, top), (right, top), (right, post - .8f));
    }

    /// <summary>Spikes all round its feet leave little room to stand on.</summary>
    void Spiked(float r)
    {
        float ground = Any(-4.4f, -3.6f), half = r + 1.15f, spikes = .85f;
        Earth(0, ground, 8.2f);
        foreach (int d in new[] { -1, 1 }) things.Add(new(ShieldKind.Spikes, d * (half + .5f + spikes / 2), ground, spikes));
        FriendOn(0, ground, r);
        Dome(-half, half, ground, ground + 2 * r + Gap + .35f);
    }

    /// <summary>One above the other: a high, narrow roof for both.</summary>
    void Stack(float r)
    {
        float x = Any(-.9f, .9f), ground = Any(-4.7f, -4.4f), floor = ground + 2 * r + .35f + Ledge, half = r + .95f, top = floor + 2 * r + Gap + .2f;
        Earth(x, ground, 2 * half + 1.2f);
        FriendOn(x, ground, r);
        Earth(x, floor, 2 * r + .5f, Ledge);
        FriendOn(x, floor, r);
        if (top < 2.4f) Ceiling(x, top + 1.7f, Any(2.6f, 3.8f));
        Dome(x - half, x + half, ground, top);
    }

    /// <summary>They hang over the acid: the line must catch them as well, and lie on both banks.</summary>
    void Cradle(int count, float r)
    {
        float ground = Any(-3.2f, -2.2f), hole = count * 2 * r + (count - 1) * .2f + .5f, bank = (2 * Wall - hole) / 2, y = ground + r + Gap + .55f, half = hole / 2 + .75f;
        foreach (int d in new[] { -1, 1 }) Earth(d * (Wall - bank / 2 + .1f), ground, bank + .2f);
        for (int i = 0; i < count; i++) friends.Add(new((i - (count - 1) / 2f) * (2 * r + .2f), y, r));
        float low = ground + Foot, top = y + r + Gap + .25f;
        if (count > 1) Ceiling(0, top + 1.8f, Any(3.4f, 5));
        Go((-half + .5f, low), (half, low), (half, top), (-half, top), (-half, low + .35f));
    }
}
