namespace Tessarine.Games.Sorting.Rings;

/// <summary>The board as the player sees it. It shows what the rules have already decided.</summary>
public sealed class DotController : Component
{
    /// <summary>Flight of a dropped ring to its peg.</summary>
    public const float Drop = .1f;
    /// <summary>From landing until the next set grows.</summary>
    public const float NextSet = .3f;

    readonly Dictionary<Ring, RingController> rings = [];
    SceneObject bright = null!;
    bool marked;

    protected override void OnCreated() => bright = Object.Add("bright", o => { o.Order = 1; o.Alpha = 0; o.Show(RingArt.Bright); });

    /// <summary>Rings carry the shapes of their colours once many colours are in play.</summary>
    public bool Marked { set { marked = value; foreach (var r in rings.Values) r.Marked = value; } }

    /// <summary>Lights up the dot that would take the held set; none without one.</summary>
    public void Light(int? dot)
    {
        if (dot is { } i) bright.Position = RingScene.Dots[i];
        bright.Alpha += ((dot == null ? 0 : 1) - bright.Alpha) * .35f;
    }

    /// <summary>Grows the rings that the rules have put on the board by themselves.</summary>
    public void Prepare(Board board, float after)
    {
        for (int i = 0; i < board.Dots.Count; i++)
            foreach (var ring in board.Dots[i].Rings)
                if (!rings.ContainsKey(ring)) (rings[ring] = RingController.Make(Object, ring, RingScene.Dots[i], marked)).Appear(after + i * .03f);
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
            RingSounds.Play(RingSounds.Land);
            if (gone.Length > 0) ClearingShow.Play(Object, outcome, gone);
        }, Drop);
    }
}
