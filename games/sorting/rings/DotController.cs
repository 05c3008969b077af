namespace Tessarine.Games.Sorting.Rings;

/// <summary>The board as the player sees it. It shows what the rules have already decided.</summary>
public sealed class DotController : Component
{
    /// <summary>Flight of a dropped ring to its peg.</summary>
    public const float Drop = .1f;
    /// <summary>From landing until the next set grows: after a clearing, and where nothing cleared.</summary>
    public const float NextSet = .3f, NextSetAtOnce = .05f;
    const float DotByDot = .07f, GrowByDot = .03f, Glow = .35f, Faint = .55f;

    readonly Dictionary<Ring, RingController> rings = [];
    SceneObject bright = null!;
    SceneObject[] welcome = [];
    int? lit;

    protected override void OnCreated()
    {
        bright = Object.Add("bright", o => { o.Order = 1; o.Alpha = 0; o.Show(RingArt.Bright); });
        welcome = [.. RingScene.Dots.Select(dot => Object.Add("welcome", dot.X, dot.Y, o => { o.Alpha = 0; o.Show(RingArt.Bright); }))];
    }

    /// <summary>While a set is in the hand, all dots that would take it glow a little.</summary>
    public void Welcome(Func<int, bool> fits)
    {
        for (int i = 0; i < welcome.Length; i++) welcome[i].Alpha += ((fits(i) ? Faint : 0) - welcome[i].Alpha) * Glow;
    }

    /// <summary>Lights up the dot that would take the held set, and stirs the rings that would then clear; none without a dot.</summary>
    public void Light(Board board, IReadOnlyList<Ring> set, int? dot)
    {
        bright.Alpha += ((dot == null ? 0 : 1) - bright.Alpha) * Glow;
        if (dot == lit) return;
        lit = dot;
        if (dot is { } i) bright.Position = RingScene.Dots[i];
        var excited = dot is { } d ? board.WouldClear(set, d) : null;
        foreach (var (ring, shown) in rings) shown.IsExcited = excited?.Contains(ring) == true;
    }

    /// <summary>Grows the rings that the rules have put on the board by themselves.</summary>
    public void Prepare(Board board, float after)
    {
        for (int i = 0; i < board.Dots.Count; i++)
            foreach (var ring in board.Dots[i].Rings)
                if (!rings.ContainsKey(ring)) (rings[ring] = RingController.Make(Object, ring, RingScene.Dots[i])).Appear(after + i * GrowByDot);
    }

    public void Clear()
    {
        foreach (var ring in rings.Values) ring.Object.Destroy();
        rings.Clear();
    }

    public void Show(IReadOnlyList<RingController> dropped, Outcome outcome)
    {
        var cleared = outcome.Cleared;
        foreach (var r in dropped) rings[r.Ring] = r;
        (int Dot, RingController Ring)[] gone = [.. cleared.Rings.Select(g => (g.Dot, rings[g.Ring]))];
        foreach (var (_, ring) in cleared.Rings) rings.Remove(ring);
        foreach (var r in dropped) r.Land(Object, RingScene.Dots[cleared.Dot], Drop, settles: rings.ContainsKey(r.Ring));
        Call(() =>
        {
            RingSounds.Play(RingSounds.Land(dropped[0].Ring));
            if (gone.Length > 0) ClearingShow.Play(Object, outcome, gone);
        }, Drop);
    }

    /// <summary>The rings that are in the way say so.</summary>
    public void Refuse(Dot dot) { foreach (var ring in dot.Rings) rings[ring].Object.Shake(); }

    /// <summary>The level is won: what is left bursts too, dot by dot. Returns when the last one does.</summary>
    public float Finish(Board board, float at)
    {
        int step = 0;
        foreach (var dot in board.Dots.Where(d => !d.isEmptyRing))
        {
            foreach (var ring in dot.Rings) rings[ring].Burst(at, RingArt.HueOf(ring.colorIndex));
            var sound = RingSounds.Farewell(step++);
            Call(() => RingSounds.Play(sound), at);
            at += DotByDot;
        }
        return at;
    }
}
