namespace Tessarine.Games.Numbers;

/// <summary>Shows the bricks of a field, and replays what the rules have decided, step by step.</summary>
public sealed class BrickBoard : Component
{
    /// <summary>A brick on its way needs so long for each cell; the farthest starts first, all arrive together.</summary>
    const float CellTime = .1f, RaiseTime = .25f, Swell = .2f, ClearTime = .25f, BlastTime = .5f, PullTime = .2f;
    const float ColumnGap = .03f, RowGap = .07f, FallPull = 5200, Settle = .12f;
    /// <summary>Seconds after loading in which a board opens.</summary>
    const float Opening = .2f;
    const int Running = 20, Raised = 40, Rows = 12;
    /// <summary>Lower bricks lie above the lips of the upper ones.</summary>
    static int Depth(Spot at) => Rows - at.Y;
    static readonly Clip[] landings = [.. new[] { "C3", "D3", "E3", "G3" }.Select((n, i) => new Clip($"NumberLanding{i}", s => s.Thud(n, .08f).Wood(((Pitch)n).Up(12), .06f, .9f).Loud(-30)))];
    static readonly Clip run = new("NumberRun", s => { for (int i = 0; i < 3; i++) s.At(i * .05f).Pop(new[] { "E4", "G4", "A4" }[i], .05f); s.Level(.35f); });
    static readonly Clip boom = new("NumberBoom", s =>
        s.Thud("C2", .35f).Pop("C4", .1f, .7f).Felt(.1f, .7f, 2200).At(.03f).Thud("G2", .2f, .5f).At(.12f).Bell("E6", .2f, .2f).At(.2f).Bell("C6", .2f, .2f).Loud(-21));

    /// <summary>What makes a merge heavy: deeper with each link.</summary>
    static readonly Clip[] weights = [.. new[] { "G2", "E2", "C2", "A1" }.Select((n, i) => new Clip($"NumberWeight{i}", s =>
        s.Thud(n, .14f + .03f * i).Wood(((Pitch)n).Up(36), .1f, .7f).Loud(-27.5f + 1.3f * i)))];
    /// <summary>From this link on the whole board feels it.</summary>
    const int Heavy = 3;

    readonly Dictionary<Spot, NumberedBrick> bricks = [];
    /// <summary>What the chain that is being shown has earned, and its words.</summary>
    long earned;
    SceneObject? points;

    public required Func<Spot, Vector2> Place { get; set; }
    public Func<NumberedBrick, Picture> Look { get; set; } = null!;
    public Func<int, Hue> HueOf { get; set; } = null!;
    /// <summary>Where new bricks come into sight before they fall; without it they pop up in their cells.</summary>
    public float? FallsFrom { get; set; }
    /// <summary>Bricks that are about to run together lean towards each other for so long.</summary>
    public float LeanTime { get; set; }
    /// <summary>From the raising of one group to what comes next.</summary>
    public float RaiseRest { get; set; } = RaiseTime;
    /// <summary>The next bricks to be cleared fly there.</summary>
    public Vector2? Magnet { get; set; }
    /// <summary>A group's target has its new number; the second is the link of the chain, from 1.</summary>
    public Action<Merged, int> HasMerged { get; set; } = (_, _) => { };

    public NumberedBrick? this[Spot s] => bricks.GetValueOrDefault(s).OrGone();
    public IEnumerable<KeyValuePair<Spot, NumberedBrick>> All => bricks;
    /// <summary>Its cell now; nothing when it has left the board.</summary>
    public Spot? Where(NumberedBrick brick) => bricks.Where(b => b.Value == brick).Select(b => (Spot?)b.Key).FirstOrDefault();

    public NumberedBrick Add(Spot at, int number) => bricks[at] = Object.Add($"brick {at.X} {at.Y}", Place(at), o => o.Order = Depth(at)).Add<NumberedBrick>(b => (b.Look, b.Number) = (Look, number));
    /// <summary>A brick that was carried here belongs to the board from now on.</summary>
    public void Take(Spot at, NumberedBrick brick)
    {
        if (brick.Object.Parent != Object) brick.Object.MoveTo(Object);
        (bricks[at], brick.Object.Order) = (brick, Depth(at));
    }
    public NumberedBrick? Release(Spot at) => bricks.Remove(at, out var brick) ? brick : null;

    /// <summary>Each brick lies in its cell, and none that has left can still be seen.</summary>
    public bool IsAtRest => Object.Children.Count(o => o.Get<NumberedBrick>() != null) == bricks.Count && bricks.All(b => Vector2.Distance(b.Value.Object.Position, Place(b.Key)) < 1);

    /// <summary>The scene has just opened.</summary>
    public bool Opens => Session.Time.SinceLoad < Opening;

    /// <summary>The field as it is. When the scene has just opened, the bricks pop up one after another; else those that are new stir.</summary>
    public void Show(Field field)
    {
        var before = bricks.ToDictionary(b => b.Key, b => b.Value.Number);
        foreach (var o in Object.Children.ToArray()) o.Destroy();
        bricks.Clear();
        bool opens = Opens;
        foreach (var s in field.Bricks)
        {
            var o = Add(s, field[s]).Object;
            if (!opens)
            {
                if (before.GetValueOrDefault(s) != field[s]) o.Punch(.16f, .25f).Unscaled();
                continue;
            }
            o.Scale = new(.001f);
            o.ScaleTo(1, .24f).Eased(Eases.OutBack).After((s.X + s.Y) * .025f).Unscaled();
        }
    }

    /// <summary>An empty board greets the player.</summary>
    public void Greet(Field field)
    {
        if (Opens && !field.Bricks.Any()) Shine(field);
    }

    /// <summary>Light runs over its cells from the middle outwards.</summary>
    public void Shine(Field field)
    {
        var middle = new Vector2(field.Columns - 1, field.Rows - 1) / 2;
        foreach (var s in field.All) Object.Flash(Place(s), .15f + .09f * Vector2.Distance(new(s.X, s.Y), middle));
    }

    public void Recolour() { foreach (var b in bricks.Values) b.Refresh(); }

    /// <param name="link">Merges of the same chain that have been shown before.</param>
    public IEnumerator<Wait> Play(IReadOnlyList<Step> steps, int link = 0)
    {
        foreach (var step in steps)
            switch (step)
            {
                case Step.Merge merge:
                    yield return Wait.Seconds(Run(merge));
                    Raise(merge, ++link);
                    yield return Wait.Seconds(RaiseRest);
                    break;
                case Step.Clear clear:
                    Clear(clear);
                    yield return Wait.Seconds(clear.Middle == null ? ClearTime : BlastTime);
                    break;
                case Step.Fall fall:
                    // the new ones follow before the last has landed
                    yield return Wait.Seconds(Fall(fall) * (step == steps[^1] || steps[^1] is not Step.Come ? 1 : .4f));
                    break;
                case Step.Come come:
                    yield return Wait.Seconds(Come(come));
                    break;
            }
    }

    /// <summary>
    /// Shows a merge and ends as soon as it has landed: what fills the holes is on its way then, but the next move can be made.
    /// </summary>
    public IEnumerator<Wait> PlayOpen(IReadOnlyList<Step> steps)
    {
        float after = 0;
        foreach (var step in steps)
            switch (step)
            {
                case Step.Merge merge:
                    yield return Wait.Seconds(Run(merge));
                    Raise(merge, 1);
                    break;
                case Step.Fall fall: after = Fall(fall) * .4f; break;
                case Step.Come come: Come(come, after); break;
            }
    }

    /// <summary>From both sides towards the target, and back.</summary>
    float Lean(Step.Merge merge)
    {
        const float far = 16;
        if (LeanTime == 0) return 0;
        foreach (var g in merge.Groups)
            foreach (var way in g.Ways)
                if (this[way[0]] is { } brick)
                {
                    var to = Vector2.Normalize(Place(g.Target) - Place(way[0])) * far;
                    brick.Object.Change(LeanTime, t => brick.Face.Position = to * t).Eased(Eases.OutQuad);
                }
        return LeanTime;
    }

    float Run(Step.Merge merge)
    {
        float lean = Lean(merge);
        int longest = merge.Groups.Max(g => g.Ways.Max(w => w.Count - 1));
        foreach (var way in merge.Groups.SelectMany(g => g.Ways))
        {
            if (Release(way[0]) is not { } brick) continue;
            var o = brick.Object;
            float length = (way.Count - 1) * CellTime;
            o.Order += Running;
            o.PathTo([.. way.Skip(1).Select(Place)], length).Eased(Eases.Linear).After(lean + longest * CellTime - length).Then(o.Destroy);
        }
        Session.Play(run);
        return lean + longest * CellTime;
    }

    void Raise(Step.Merge merge, int link)
    {
        foreach (var g in merge.Groups)
        {
            if (this[g.Target] is { } brick)
            {
                brick.Number = g.Number;
                int order = brick.Object.Order;
                brick.Object.Order = Raised;
                brick.Object.Punch(Swell + .06f * (link - 1), RaiseTime);
                brick.Object.Rest(RaiseTime).Then(() => brick.Object.Order = order);
            }
            Object.Cheer(Place(g.Target), HueOf(g.Number), 6 + 2 * Math.Min(8, g.Size + link));
            Object.Glow(Place(g.Target), link, Raised - 1);
            earned = link > 1 ? earned + g.Number : g.Number;
            points.OrGone()?.Destroy();
            points = Object.Points(Place(g.Target), earned, HueOf(g.Number), link, Raised + 20);
            HasMerged(g, link);
        }
        Session.Play(weights[Math.Min(link, weights.Length) - 1]);
        if (link >= Heavy) Object.Parent!.Shake(Math.Min(18, 4 + 2 * link), .22f, 4);
    }

    void Clear(Step.Clear clear)
    {
        if (clear.Middle is { } middle)
        {
            Session.Play(boom);
            Object.Cheer(Place(middle), Pal.Honey, 16);
            Object.Parent!.Shake(8, .2f);
        }
        else Session.Play(Sounds.Pop);
        int n = 0;
        foreach (var s in clear.Spots)
        {
            if (Release(s) is not { } brick) continue;
            float after = clear.Middle == null ? .04f * n++ : s == clear.Middle ? 0 : .08f;
            if (Magnet is { } magnet)
            {
                brick.Object.Order += Raised;
                brick.Object.MoveTo(magnet, PullTime).Eased(Eases.InQuad).After(after);
                after += PullTime;
            }
            brick.Pop(HueOf(brick.Number), after);
        }
        Magnet = null;
    }

    float Fall(Step.Fall fall)
    {
        float longest = 0;
        foreach (var (from, to) in fall.Moves)
        {
            if (Release(from) is not { } brick) continue;
            Take(to, brick);
            longest = MathF.Max(longest, Drop(brick, to, 0));
        }
        return longest + Settle;
    }

    /// <param name="after">Seconds until the first is seen.</param>
    float Come(Step.Come come, float after = 0)
    {
        float longest = 0;
        int n = 0;
        Dictionary<int, int> above = [];
        foreach (var (to, number) in come.Bricks.OrderBy(b => b.To.Y))
        {
            var brick = Add(to, number);
            var o = brick.Object;
            if (FallsFrom is not { } top)
            {
                o.Scale = new(.001f);
                o.ScaleTo(1, .18f).Eased(Eases.OutBack).After(.05f * n++);
                longest = MathF.Max(longest, .18f + .05f * n);
                continue;
            }
            int waits = above[to.X] = above.GetValueOrDefault(to.X, -1) + 1;
            (o.Y, o.Alpha) = (top, 0);
            o.FadeTo(1, .06f).After(after + waits * RowGap + to.X * ColumnGap);
            longest = MathF.Max(longest, Drop(brick, to, after + waits * RowGap));
        }
        return longest + Settle;
    }

    /// <summary>How long the brick falls.</summary>
    float Drop(NumberedBrick brick, Spot to, float after)
    {
        var (o, y) = (brick.Object, Place(to).Y);
        after += to.X * ColumnGap;
        float seconds = MathF.Sqrt(MathF.Max(0, 2 * (y - o.Y) / FallPull));
        o.FallTo(y, after, () => { o.Squash(.1f, .16f); Session.Play(landings[to.X % landings.Length], .5f); });
        return after + seconds;
    }
}
