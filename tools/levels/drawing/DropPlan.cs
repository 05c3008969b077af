/*
 * Builds one drop level from a plan's name. Lay chooses the case, whose methods put stones, pools,
 * balls and blocks into things through Add and note the taps of the answer through Then. The order
 * list holds indexes into things, so a thing may be replaced in place but not moved or removed.
 * Lay doesn't empty the two lists first, so each level needs a DropPlan of its own. Sizes and
 * places are drawn while laying, so another sequence of calls gives another level from the same
 * seed.
 */
using Tessarine.Games.Drawing.Drop;

namespace Tessarine.Levels;

/// <summary>Lays out one tap-to-drop level: stones that make half a shelter, and what has to fall for the other half.</summary>
sealed partial class DropPlan(Random random)
{
    const float Floor = -5, R = .722f, Pillar = .7f;
    readonly List<DropThing> things = [];
    readonly List<int> order = [];

    float Any(float a, float b) => MathF.Round(a + (b - a) * random.NextSingle(), 2);
    /// <summary>
    /// Rounds place and size but not the turn, and returns the index by which Then and later
    /// replacements refer to the thing.
    /// </summary>
    int Add(DropThing t) { things.Add(t with { X = MathF.Round(t.X, 2), Y = MathF.Round(t.Y, 2), W = MathF.Round(t.W, 2), H = MathF.Round(t.H, 2) }); return things.Count - 1; }
    void Stone(float x, float y, float w, float h, float turn = 0) => Add(new(DropKind.Stone, x, y, w, h, turn));
    /// <summary>Stands on the grass.</summary>
    void Post(float x, float h, float w = Pillar) => Stone(x, Floor + h / 2, w, h);
    int Ball(float x, float y) => Add(new(DropKind.Ball, x, y));
    int Block(float x, float y, float w, float h) => Add(new(DropKind.Block, x, y, w, h));
    void Pool(float x, float w) => Add(new(DropKind.Acid, x, 0, w));
    void Then(params int[] taps) => order.AddRange(taps);

    public DropLevel Lay(string plan, int n)
    {
        bool spare = plan.EndsWith("spare", StringComparison.Ordinal);
        // Drawn for every plan, even where the case sets its own hive; skipping it would shift the
        // draws that follow.
        float hive = Any(-2.6f, 2.6f);
        // Cuts off the five letters of the ending: "feedspare" is laid as "feed", and Spare adds
        // its block afterwards.
        switch (spare ? plan[..^5] : plan)
        {
            case "roof": Stone(-1.2f, -1.6f, 3.6f, .6f); Post(-3.2f, 3.1f); Post(.9f, 2.4f); Then(Ball(-1.2f, -3.2f)); hive = 2; break;
            case "lid": Lid(-.8f, 1.9f, -.6f); hive = 2; break;
            case "lid2": Lid(-2.05f, Any(1.7f, 1.9f), Any(-1.2f, 0)); Lid(2.05f, Any(1.7f, 1.9f), Any(-1.2f, 0)); break;
            case "feed": Feed(Any(.4f, 1.4f), 1, 1, false); break;
            case "feed2": Feed(Any(-.3f, .3f), 1, 2, false); break;
            case "sump": Feed(Any(.4f, 1.4f), 1, 1, true); break;
            case "sump2": Feed(Any(-.3f, .3f), 1, 2, true); break;
            case "cave": Cave(false, false); hive = -Any(1, 2.6f); break;
            case "cavelid": Cave(true, false); hive = -Any(.4f, 2.4f); break;
            case "bridge": Cave(false, true); hive = -Any(1, 2.6f); break;
            case "bridgelid": Cave(true, true); hive = -Any(.4f, 2.4f); break;
            case "sumplid": SumpAndLid(Any(-.75f, .3f)); break;
            case "twin": Twin(false); break;
            case "twinfeed": Twin(true); break;
            case "overpass": Overpass(false); hive = -Any(.2f, 2.6f); break;
            case "overpasssump": Overpass(true); hive = -Any(.2f, 2.6f); break;
            case "domino": Domino(false); break;
            case "dominosump": Domino(true); break;
            case "lake": Lake(); hive = -Any(.2f, 2.2f); break;
            case "hall": Hall(); break;
            case "catapult": Catapult(); hive = Any(-.5f, .6f); break;
            default: throw new ArgumentException(plan);
        }
        if (spare) Spare();
        // Levels 1 and 2 are not mirrored and make no draw here. Things keep their sequence when
        // mirrored, so the indexes in order still fit.
        bool mirror = n > 2 && random.Next(2) == 0;
        var all = mirror ? things.Select(t => t with { X = -t.X, Turn = -t.Turn }) : things;
        // Bees grow by one every 8 levels: 3 up to n = 7, 4 from 8, and 6 from 24 on.
        return new() { Hive = MathF.Round(mirror ? -hive : hive, 1), Bees = Math.Min(6, 3 + n / 8), Drops = order.Count, Things = [.. all], Order = [.. order] };
    }

    /// <summary>Two posts and a plank for their top; the ball goes first.</summary>
    void Lid(float x, float inner, float y)
    {
        float h = Any(1.75f, 2.1f);
        // Half of inner + Pillar from the middle leaves a gap of inner between the posts. For 1.9
        // they stand at 1.3 either side and span 3.3; the plank is 3.8 wide, so even .4 aside it
        // still reaches over both.
        foreach (int d in new[] { -1, 1 }) Post(x + d * (inner + Pillar) / 2, h);
        // hung a little aside, so that it slides off a ball that still sleeps
        int plank = Block(x + Any(.25f, .4f) * (random.Next(2) * 2 - 1), y + 1.9f, inner + 2 * Pillar + .5f, .5f);
        Then(Ball(x + Any(-.1f, .1f), y), plank);
    }

    /// <summary>A shaft fed by ramps at one or both sides; a plug closes it from above. Over acid it needs a floor first.</summary>
    void Feed(float x, int dir, int balls, bool acid)
    {
        float inner = balls == 1 ? 1.75f : 1.8f, depth = balls == 1 ? 2.3f : 3.5f, lean = Any(20, 27), length = balls == 1 ? 2.7f : 2.2f;
        float top = Any(.9f, 1.6f);
        int floor = -1;
        // The floor is .2 narrower than the shaft, .1 at each side, so that it can fall in. It is
        // tapped before the balls, the plug after them.
        if (acid) { Pool(x, inner); floor = Block(x, -.9f, inner - .2f, 1.48f); }
        int plug = Block(x, acid ? 2.1f : top, inner - .2f, Any(.8f, 1.1f));
        if (acid) Then(floor);
        for (int i = 0; i < balls; i++)
        {
            int side = i == 0 ? -dir : dir;
            Then(Ramp(x, side, inner, depth, lean, length));
        }
        // With one ball there is a ramp at one side only, and this taller post closes the other;
        // with two, the second ramp brings its own post.
        if (balls == 1) Post(x + dir * (inner + Pillar) / 2, depth + 1.1f);
        Then(plug);
    }

    /// <summary>A shaft over acid, and beside it a pit with a plank; they share a post.</summary>
    void SumpAndLid(float x)
    {
        Feed(x, 1, 1, true);
        // These repeat Feed's numbers for one ball: width 1.75 and a far post of 2.3 + 1.1 = 3.4.
        // The pit shares that post, so its new one must be as high for the plank to lie level.
        const float inner = 1.75f, step = inner + Pillar, h = 3.4f;
        Post(x + step * 1.5f, h);
        float y = Any(-.6f, 0);
        int ball = Ball(x + step + Any(-.1f, .1f), y);
        Then(ball, Block(x + step + Any(.05f, .15f), y + Any(1.7f, 2), step + Pillar - .1f, .5f));
    }

    int Ramp(float x, int side, float inner, float depth, float lean, float length)
    {
        Post(x + side * (inner + Pillar) / 2, depth);
        float a = lean * MathF.PI / 180;
        // The ramp's low end, just outside the shaft and above the post's top. The stone is placed
        // by its middle, half a length outward and up. The ball is returned untapped, as the
        // caller decides its turn.
        float fromX = x + side * (inner / 2 + .12f), fromY = Floor + depth + .1f;
        Stone(fromX + side * MathF.Cos(a) * length / 2, fromY + MathF.Sin(a) * length / 2, length, .45f, side * lean);
        return Ball(fromX + side * MathF.Cos(a) * length * .62f, fromY + Any(2.1f, 3));
    }

    /// <summary>A ball rolls down into a cave, a door falls behind it. There may be acid on its way, or a second ball and a lid.</summary>
    void Cave(bool lid, bool pool)
    {
        float back = 4.05f, deep = pool ? 2.3f : Any(2.4f, 3), height = 2.2f, entrance = back - Pillar / 2 - deep;
        Post(back, height + .5f);
        Stone(back - deep / 2 - .1f, Floor + height + .25f, deep + .9f, .5f);
        float door = entrance - .75f, foot = pool ? door - 2.4f : door - Any(.9f, 1.3f);
        int bridge = -1;
        // The bridge is .16 narrower than the pool, so it fits between its sides.
        if (pool) { Pool(door - 1.2f, 1.5f); bridge = Block(door - 1.2f, Any(-2.2f, -1.4f), 1.34f, 1.48f); }
        float lean = pool ? 32 : Any(24, 30), length = 2.6f, a = lean * MathF.PI / 180;
        Stone(foot - MathF.Cos(a) * length / 2, Floor + .05f + MathF.Sin(a) * length / 2, length, .5f, -lean);
        int ball = Ball(foot - MathF.Cos(a) * length * .7f, Floor + MathF.Sin(a) * length * .7f + Any(2.6f, 3.4f));
        // The gate's right side ends .085 before the cave's roof begins, whatever deep is, so it
        // drops past the roof.
        int gate = Block(door + .09f, Any(-.3f, .5f), .75f, 1.95f);
        if (pool) Then(bridge);
        Then(ball, gate);
        if (lid) { int top = Ball(back - deep / 2 - .4f, 0); things[top] = things[top] with { Y = .4f }; Roof(top, back - deep / 2 - .1f, Floor + height + .5f); }
    }

    /// <summary>A second ball on the cave's roof, between two stones, with a plank for them.</summary>
    void Roof(int ball, float x, float floor)
    {
        const float inner = 1.7f, h = 1.65f;
        foreach (int d in new[] { -1, 1 }) Stone(x + d * (inner + .5f) / 2, floor + h / 2, .5f, h);
        // Replaces the ball under the same index, so its place in things holds. This is its final
        // position, whatever the caller set.
        things[ball] = things[ball] with { X = MathF.Round(x, 2), Y = .9f };
        Then(ball, Block(x + .3f, 2.6f, inner + 1.5f, .5f));
    }

    /// <summary>Two pits with one long plank over both.</summary>
    void Twin(bool fed)
    {
        const float inner = 1.75f;
        float x = fed ? .9f : Any(-.6f, .6f), h = Any(1.75f, 2), step = inner + Pillar;
        for (int i = -1; i <= 1; i++) Post(x + i * step, h);
        float y = Any(-1.4f, -.4f);
        int second = Ball(x + step / 2 + Any(-.1f, .1f), y);
        int first;
        if (!fed) first = Ball(x - step / 2 + Any(-.1f, .1f), y + Any(-.3f, .3f));
        else
        {
            float lean = Any(20, 26), a = lean * MathF.PI / 180, length = 2.5f, fromX = x - step + .2f, fromY = Floor + h + .12f;
            Stone(fromX - MathF.Cos(a) * length / 2, fromY + MathF.Sin(a) * length / 2, length, .45f, -lean);
            first = Ball(fromX - MathF.Cos(a) * length * .6f, fromY + Any(2.2f, 3));
        }
        // The plank covers both pits, so it comes after both balls: 2 * 2.45 + .7 + .5 = 6.1 wide
        // over posts that span 5.6.
        Then(first, second, Block(x + Any(.2f, .5f), y + 2.1f, 2 * step + Pillar + .5f, .5f));
    }

    /// <summary>Something that had better stay asleep: it costs a tap, and lands where it is in the way.</summary>
    void Spare()
    {
        var balls = order.Where(i => things[i].Kind == DropKind.Ball).ToArray();
        var over = things[balls[random.Next(balls.Length)]];
        float y = Math.Min(3.1f, over.Y + 1.9f), w = Any(.8f, 1.2f), x = over.X;
        // Redraws the place up to 30 times while it is too near to something other than acid;
        // after that the last one drawn stands, crowded or not.
        for (int t = 0; t < 30 && things.Any(o => o.Kind != DropKind.Acid && MathF.Abs(o.X - x) < (o.W + w) / 2 + .3f && MathF.Abs(o.Y - y) < (o.H + w) / 2 + .7f); t++) (x, y) = (Any(-3.6f, 3.6f), Any(0, 3.1f));
        // Its index is not passed to Then, so the answer and the number of drops stay the same.
        Block(x, y, w, w);
    }
}
