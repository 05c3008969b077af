using System.Numerics;
using Tessarine.Engine;
using Tessarine.Games.Drawing.Smash;
using static Tessarine.Games.Drawing.Smash.SmashField;

namespace Tessarine.Levels;

/// <summary>
/// Lays out one draw-to-smash level of a kind, with some chance in it, and the stroke that is meant to win it.
/// Whether it does is for the physics to say.
/// </summary>
sealed partial class SmashPlan(Random random)
{
    const float Thick = .54f, Lid = .46f, PostWide = .7f, FruitHigh = 2 * Fruit, Edge = Wall;
    readonly List<SmashThing> things = [];
    readonly List<Vector2> way = [];
    readonly List<Gesture> taps = [];
    DrawArea[] areas = [];
    /// <summary>A tap that has to wait for the line.</summary>
    Gesture? last;
    bool reverse;
    /// <summary>Seconds before the line is begun.</summary>
    float wait = .5f;

    float Any(float from, float to) => MathF.Round(from + (to - from) * random.NextSingle(), 2);
    bool Half => random.Next(2) == 0;

    public SmashLevel Make(string kind)
    {
        switch (kind)
        {
            case "first": Shelf(0, -2.2f, 3); FruitOn(0, -2.2f); Line((-1.3f, 4.8f), (1.3f, 4.8f)); break;
            case "pair": foreach (int d in new[] { -1, 1 }) { Shelf(d * 2.1f, -2, 2.4f); FruitOn(d * 2.1f, -2); } Line((-2.6f, 4.8f), (2.6f, 4.8f)); break;
            case "pit": Pit(); break;
            case "slot": Slot(false); break;
            case "slotgood": Slot(true); break;
            case "span": Comb("fgf"); break;
            case "pits": Comb("f-f"); break;
            case "far": Comb("fggf"); break;
            case "steps": Comb("fgf", steps: true); break;
            case "three": Comb("f-f-f", steps: true); break;
            case "gate": Comb("gfgf"); break;
            case "wheel": Wheel(false); break;
            case "wheelgood": Wheel(true); break;
            case "bomb": Box(false); break;
            case "bombgood": Box(true); break;
            case "weight": Hung(false); break;
            case "weightgood": Hung(true); break;
            case "gear": Propeller(); break;
            case "lift": Elevator(false); break;
            case "liftgood": Elevator(true); break;
            case "swing": Seesaw(); break;
            case "roof": Roof(false); break;
            case "roofs": Roof(true); break;
            case "fuse": Fuse(2); break;
            case "fuselong": Fuse(3); break;
            case "bowling": Bowling(1); break;
            case "bowlingtwo": Bowling(2); break;
            case "bridge": Bridge(false); break;
            case "bridgegood": Bridge(true); break;
            case "ferry": Ferry(false); break;
            case "ferrybomb": Ferry(true); break;
            default: throw new ArgumentException(kind);
        }
        bool mirror = kind is not ("first" or "pair") && Half;
        if (mirror)
        {
            for (int i = 0; i < things.Count; i++) things[i] = things[i] with { X = -things[i].X, Turn = -things[i].Turn, To = things[i].To with { X = -things[i].To.X }, Speed = things[i].Kind is SmashKind.Gear or SmashKind.Swing ? -things[i].Speed : things[i].Speed };
            for (int i = 0; i < way.Count; i++) way[i] = way[i] with { X = -way[i].X };
            for (int i = 0; i < taps.Count; i++) taps[i] = new(taps[i].Way[0] with { X = -taps[i].Way[0].X }) { Pause = taps[i].Pause };
            if (last != null) last = new(last.Way[0] with { X = -last.Way[0].X }) { Pause = last.Pause };
            areas = [.. areas.Select(a => a with { Left = -a.Right, Right = -a.Left })];
        }
        return new()
        {
            Things = [.. things.Select(t => t with { X = Round(t.X), Y = Round(t.Y), W = Round(t.W), H = Round(t.H) })],
            Areas = areas, Reverse = reverse, Time = 9,
            Solution = new([.. taps, new Gesture([.. way.Select(p => new Vector2(Round(p.X), Round(p.Y)))]) { Pause = wait }, .. last == null ? Array.Empty<Gesture>() : [last]]) { InWorld = true },
        };
        static float Round(float v) => MathF.Round(v, 2);
    }

    // ------------------------------------------------------------------ parts

    void Put(SmashKind kind, float x, float y, float w = 1, float h = 1, float turn = 0) => things.Add(new(kind, x, y, w, h, turn));
    void Shelf(float x, float top, float w, float thick = Thick) => Put(SmashKind.Plank, x, top - thick / 2, w, thick);
    void ShelfFrom(float left, float right, float top, float thick = Thick) => Shelf((left + right) / 2, top, right - left, thick);
    void Post(float x, float top, float w = PostWide, float foot = Floor) => Put(SmashKind.Post, x, (top + foot) / 2, w, top - foot);
    void FruitOn(float x, float ground) => Put(SmashKind.Fruit, x, ground + Fruit);
    void GoodOn(float x, float ground) => Put(SmashKind.Good, x, ground + Good);

    void Line(params (float X, float Y)[] points) => way.AddRange(points.Select(p => new Vector2(p.X, p.Y)));
    void Ring(float x, float y, float r) { for (int i = 0; i <= 12; i++) way.Add(new(x + r * MathF.Sin(i * MathF.PI / 6), y + r * MathF.Cos(i * MathF.PI / 6))); }
    void Tap(float x, float y) => taps.Add(new(new Vector2(x, y)) { Pause = .6f });

    // ------------------------------------------------------------------ kinds

    /// <summary>A deep pit between two posts: only something short falls in.</summary>
    void Pit()
    {
        float x = Any(-2.4f, 2.4f), gap = Any(2.1f, 2.5f), top = Floor + FruitHigh + Any(1.4f, 2.4f);
        foreach (int d in new[] { -1, 1 }) Post(x + d * (gap + PostWide) / 2, top + (d > 0 ? Any(0, .7f) : 0));
        FruitOn(x, Floor);
        Line((x, 5.4f), (x, 3.6f));
    }

    /// <summary>A slit in a long roof, with the fruit below.</summary>
    void Slot(bool good)
    {
        float x = Any(-1.9f, 1.9f), gap = Any(1.15f, 1.35f), top = Any(-2.1f, -1.2f);
        ShelfFrom(-Edge, x - gap / 2, top);
        ShelfFrom(x + gap / 2, Edge, top);
        FruitOn(x, Floor);
        if (good) GoodOn(x > 0 ? x - gap / 2 - Any(1.5f, 2.2f) : x + gap / 2 + Any(1.5f, 2.2f), top);
        Line((x, 6.2f), (x, 3.4f));
    }

    /// <summary>
    /// Columns side by side: fruit (f), good ones (g), nothing (-). One stroke has to reach down to every fruit at once, like
    /// a comb, and stay above whatever lies between.
    /// </summary>
    void Comb(string columns, bool steps = false)
    {
        int n = columns.Length;
        float wide = n == 5 ? 1.6f : n == 4 ? 2.12f : Any(2.3f, 2.75f), left = -wide * (n - 1) / 2 + (n > 3 ? 0 : Any(-.5f, .5f));
        float ground = Any(-4.2f, -2.6f);
        float[] x = [.. Enumerable.Range(0, n).Select(i => left + wide * i)], grounds = [.. x.Select(_ => steps ? ground + Any(-.6f, .4f) : ground)], walls = new float[n];
        for (int i = 0; i < n; i++)
        {
            if (columns[i] == '-') { Post(x[i], walls[i] = ground + FruitHigh + Any(.5f, .9f), n == 5 ? .5f : Any(.8f, 1.2f)); continue; }
            if (columns[i] == 'g') grounds[i] = ground + (n == 4 ? -.2f : Any(-.5f, .1f));
            Post(x[i], grounds[i], n == 5 ? 1.6f : 1.7f);
            if (columns[i] == 'f') FruitOn(x[i], grounds[i]); else GoodOn(x[i], grounds[i]);
        }
        // once its legs have gone down through their fruit, the bar stands over everything else
        float rest = Enumerable.Range(0, n).Where(i => columns[i] != 'f').Select(i => columns[i] == 'g' ? grounds[i] + 2 * Good : walls[i]).Max() + Iron + .45f;
        int[] fruit = [.. Enumerable.Range(0, n).Where(i => columns[i] == 'f')];
        const float bar = 6.45f;
        // one stroke up and down each leg
        for (int k = 0; k < fruit.Length; k++)
        {
            float px = x[fruit[k]], low = MathF.Max(3.05f, bar - (rest - grounds[fruit[k]] - Iron));
            if (k == 0) Line((px, low), (px, bar));
            else if (k == fruit.Length - 1) Line((px, bar), (px, low));
            else Line((px, bar), (px, low), (px + .12f, bar));
        }
    }

    /// <summary>The fruit sits under a roof at the foot of a slope: only what rolls gets there.</summary>
    void Wheel(bool good)
    {
        float lean = Any(17, 24), a = lean * MathF.PI / 180, long_ = Any(3.6f, 4.4f);
        float ground = Floor, fruit = Edge - Fruit - .1f;
        FruitOn(fruit, ground);
        float height = ground + FruitHigh + .75f;
        ShelfFrom(fruit - Fruit - Any(.5f, .9f), Edge, height + Thick);
        float footX = fruit - Fruit - 1.6f;
        Put(SmashKind.Plank, footX - MathF.Cos(a) * long_ / 2, ground + MathF.Sin(a) * long_ / 2, long_, .4f, -lean);
        if (good) GoodOn(fruit - .3f, height + Thick);
        float x = footX - MathF.Cos(a) * long_ * Any(.6f, .85f);
        Ring(x, 4.6f, Any(.6f, .75f));
    }

    /// <summary>A closed box with a bomb beside it.</summary>
    void Box(bool good)
    {
        float x = Any(1.9f, 3), top = Floor + FruitHigh + .35f;
        FruitOn(x, Floor);
        ShelfFrom(x - 1.4f, Math.Min(Edge, x + 1.5f), top + Lid, Lid);
        Post(x - 1.15f, top, .5f);
        if (x + 1.5f < Edge) Post(x + 1.15f, top, .5f);
        float bomb = x - 1.4f - SmashField.Bomb - Any(.1f, .25f);
        Put(SmashKind.Bomb, bomb, Floor + SmashField.Bomb);
        Post(bomb - SmashField.Bomb - .55f, Floor + Any(2.6f, 3.6f), .6f);
        if (good) { GoodOn(bomb - 3.3f, Floor); if (Half) GoodOn(x + .2f, top + Lid + 1.7f); }
        if (things[^1].Kind == SmashKind.Good && things[^1].X > 0) Shelf(x + .2f, top + Lid + 1.7f, 2);
        Line((bomb, 5.2f), (bomb, 3.5f));
    }

    /// <summary>An iron ball on a rope over one fruit, the pen for the other.</summary>
    void Hung(bool good)
    {
        float x = Any(1.8f, 3.1f), hang = good ? Any(-1.9f, -1.6f) : Any(-.6f, .2f);
        FruitOn(x, Floor);
        things.Add(new(SmashKind.Weight, x + Any(-.2f, .2f), hang) { Tied = true });
        float roof = hang + Weight + 1.65f;
        ShelfFrom(x - 1.3f, Edge, roof + Thick / 2, Lid);
        Tap(things[^2].X, hang + Weight + .75f);
        float other = Any(-3, -1.6f), gap = Any(2.1f, 2.4f), top = Floor + FruitHigh + Any(1.2f, 2.6f);
        foreach (int d in new[] { -1, 1 }) Post(other + d * (gap + .6f) / 2, top + (d > 0 ? Any(0, .6f) : 0), .6f);
        FruitOn(other, Floor);
        if (good) GoodOn(x + .2f, roof + Thick / 2);
        Line((other, 5.6f), (other, 3.8f));
    }

    /// <summary>The line falls on a gear, which swings it round into the fruit below. Too long a line reaches the friends.</summary>
    void Propeller()
    {
        float x = Any(-.3f, .3f), y = Any(-1.6f, -.6f), wide = 1.8f;
        things.Add(new(SmashKind.Gear, x, y, wide, wide) { Speed = 110 });
        float ground = y - wide / 2 - FruitHigh - Any(.3f, .45f);
        Post(x, ground, 1.5f);
        FruitOn(x, ground);
        foreach (int d in new[] { -1, 1 })
        {
            float top = y + Any(.3f, .8f), side = x + d * Any(3.35f, 3.5f);
            Post(side, top, 1.5f);
            GoodOn(side, top);
        }
        Line((x - 1.5f, 4.6f), (x + 1.5f, 4.6f));
    }

    /// <summary>The fruit goes up and down in a shaft.</summary>
    void Elevator(bool good)
    {
        float x = Any(-2.2f, 2.2f), gap = Any(2.2f, 2.5f), low = Floor + .5f, rise = Any(1.4f, 2.2f), top = low + rise + FruitHigh + Any(.5f, .9f);
        things.Add(new(SmashKind.Lift, x, low, gap - .3f, .44f) { To = new(0, rise), Speed = Any(.9f, 1.5f) });
        things.Add(new(SmashKind.Fruit, x, low + .22f + Fruit) { Rides = true });
        foreach (int d in new[] { -1, 1 }) Post(x + d * (gap + PostWide) / 2, top);
        if (good) { float g = x > 0 ? x - gap / 2 - PostWide - 1.2f : x + gap / 2 + PostWide + 1.2f; Post(g, top - Any(.2f, 1), 1.6f); GoodOn(g, things[^1].Y + things[^1].H / 2); }
        Ring(x, 4.6f, Any(.5f, .6f));
    }

    /// <summary>A fruit on a swing, and friends who look on from both sides.</summary>
    void Seesaw()
    {
        float x = Any(-.5f, .5f), rope = Any(3.2f, 3.8f), seat = Any(-2.2f, -1.4f);
        things.Add(new(SmashKind.Swing, x, seat, 2.2f, rope) { Speed = Any(1.2f, 1.8f) });
        things.Add(new(SmashKind.Fruit, x, seat + .2f + Fruit) { Rides = true });
        foreach (int d in new[] { -1, 1 })
        {
            float top = seat - Any(-.2f, 1);
            Post(x + d * 3.4f, top, 1.5f);
            GoodOn(x + d * 3.4f, top);
        }
        Line((x - 1, 4.4f), (x + 1, 4.4f));
    }

    /// <summary>
    /// Thorns roll down a board and fly on; the line has to be a roof on two posts before they come. A long one hurts the friend
    /// beside it, and where there is one on the other side too, the roof needs an edge that stops the thorns.
    /// </summary>
    void Roof(bool edge)
    {
        reverse = true;
        const float wide = .6f;
        float x = edge ? Any(-.9f, -.7f) : Any(-1.6f, -.8f), gap = Any(2.2f, 2.4f), top = Floor + 2 * Good + Any(.5f, .9f), reach = gap / 2 + wide;
        foreach (int d in new[] { -1, 1 }) Post(x + d * (reach - wide / 2), top, wide);
        GoodOn(x, Floor);
        float side = x + reach + Good + Any(.12f, .2f), high = top - Any(.1f, .4f);
        Post(side, high, 1.5f);
        GoodOn(side, high);
        if (edge) GoodOn(x - reach - Good - .12f, Floor);
        float end = side + Any(.05f, .3f), lean = Any(11, 19), a = lean * MathF.PI / 180, endY = Any(.5f, 1.2f), length = (Edge - end) / MathF.Cos(a);
        Put(SmashKind.Plank, end + MathF.Cos(a) * length / 2, endY + MathF.Sin(a) * length / 2, length, .36f, lean);
        Put(SmashKind.Thorns, Edge - Thorns - .05f, endY + MathF.Sin(a) * length + .1f + Thorns);
        areas = [new(-4.1f, 3, MathF.Round(end - .4f, 2), 6.6f)];
        if (edge) Line((x - reach + .2f, 5), (x - reach + .2f, 4));
        Line((x - reach + .2f, 4), (x + reach - .3f, 4));
    }
}
