/*
 * Keeps the flying rings in one list that Ring fills, OnStep ages and thins out, and Paint draws;
 * boards and waves move by tweens on their own objects. PopController calls Ring for a press, Wave
 * when a colour is complete and Cheer when the board is full. To change boards it calls Leave,
 * waits the same number of seconds, hides the old board and calls Enter, which brings the new one
 * to Place.
 */
namespace Tessarine.Games.Antistress.Bubbles;

/// <summary>What happens around the bubbles: rings that fly off, the cheer for a full board, boards that come and go.</summary>
public sealed class PopShow : Drawer
{
    const float RingTime = .18f, RingFrom = .9f, RingTo = 1.3f, LastRing = 2.1f;
    const float Tip = -6, Settle = .04f, SettleTime = .22f, Beyond = 570;
    const float LightTime = .5f, RowApart = .07f;
    const float WaveSpeed = 2600;
    const int ChipsEach = 2;

    static readonly Clip lands = new("BubbleLands", s => s.Pop("A3", .09f).Pop("E4", .06f, .6f).Felt(.04f, .5f, 1400).Loud(-27));
    static readonly Hue[] Sparks = [Pal.Honey, Pal.Cream, Pal.Honey];

    struct Circle { public Vector2 At; public float Size, Grow, Age; }

    readonly List<Circle> rings = [];

    /// <summary>Where a board rests.</summary>
    public Vector2 Place { get; set; }
    protected override bool FadesItself => true;

    // ------------------------------------------------------------------ pops

    public void Ring(Pop p, bool last)
    {
        // The spot is in the coordinates of the bubble's parent; the ring keeps the world point,
        // so it doesn't follow a board that moves on.
        var at = p.Object.Parent!.ToWorld(p.Spot.At);
        rings.Add(new() { At = at, Size = BubbleArt.RingScale(p.Radius), Grow = last ? LastRing : RingTo });
        if (last) Scene.Stage.Burst(at, p.Spot.Hue, 14, 900, 30);
    }

    /// <summary>A ring on each of them, from the last one pressed outwards.</summary>
    public void Wave(IEnumerable<Pop> pops, Pop from)
    {
        // The pressed bubble is left out because its press has already rung it; one that lies 260
        // away follows after 260 / 2600 = .1 s.
        foreach (var p in pops.Where(p => p != from))
            p.Object.Rest(Vector2.Distance(p.Spot.At, from.Spot.At) / WaveSpeed).Then(() => { Ring(p, last: false); p.Nudge(); });
    }

    protected override void OnStep()
    {
        // Backwards, because a finished ring is replaced by the last in the list, which has then
        // already been aged in this step.
        for (int i = rings.Count - 1; i >= 0; i--)
        {
            // A copy of the struct: its new age counts only once it is written back.
            var r = rings[i];
            // Wider rings live longer in proportion: .18 s for a usual one, .18 * 2.1 / 1.3 =
            // about .29 s for the last.
            r.Age += Time.Delta / (RingTime * r.Grow / RingTo);
            if (r.Age >= 1) { rings[i] = rings[^1]; rings.RemoveAt(rings.Count - 1); }
            else rings[i] = r;
        }
    }

    protected override void Paint(SKCanvas c)
    {
        foreach (var r in rings)
        {
            float t = Eases.OutQuad(r.Age);
            c.Save();
            c.Translate(r.At.X, r.At.Y);
            c.Scale(r.Size * (RingFrom + (r.Grow - RingFrom) * t));
            Session.Pictures.Draw(c, BubbleArt.Ring, 0, 0, (1 - r.Age * r.Age) * Alpha);
            c.Restore();
        }
    }

    // ------------------------------------------------------------------ a full board

    /// <summary>A light runs down the board, and every row throws chips as it passes.</summary>
    public void Cheer(BubbleBoard board)
    {
        var light = board.Object.Add("light", o => o.Order = 2);
        var outline = new Silicone(board.Shape);
        float at = 0;
        light.Paint(c => BoardArt.Light(c, outline.Outline, at));
        // Each painting of the light reads the outline, so that is disposed of only after the
        // light is destroyed.
        light.Change(LightTime, t => at = t).Eased(Eases.InOutSine).Then(() => { light.Destroy(); outline.Dispose(); });
        // The change of no length serves as a delayed call: row 3 throws after 3 * .07 = .21 s.
        foreach (var row in board.Pops.GroupBy(board.Row)) board.Object.Change(0, _ => Throw(board, row)).After(row.Key * RowApart);
    }

    void Throw(BubbleBoard board, IEnumerable<Pop> row)
    {
        Scene.Stage.Fling("chips", default, p => { foreach (var h in Sparks) p.Looks.Add(Bursts.Chip(h, 2, 40)); }, p =>
        {
            foreach (var pop in row)
                for (int i = 0; i < ChipsEach; i++)
                    p.Emit(board.Object.ToWorld(pop.Spot.At), new(Session.Looks.Next(-260, 260), Session.Looks.Next(-760, -320)), .6f + Session.Looks.NextSingle() * .3f,
                        .6f + Session.Looks.NextSingle() * .5f, Session.Looks.Next(-400, 400));
        });
    }

    // ------------------------------------------------------------------ one board after another

    public void Leave(BubbleBoard board, float seconds)
    {
        var o = board.Object;
        o.KillTweens();
        o.MoveXTo(Scene.Frame.View.Left - Beyond, seconds).Eased(Eases.InCubic);
        o.TurnTo(Tip, seconds * .6f).Eased(Eases.OutQuad);
        Session.Play(Sounds.Slide);
    }

    public void Enter(BubbleBoard board, float seconds)
    {
        var o = board.Object;
        // Tweens left from an earlier way would pull against the start position and the moves set
        // here.
        o.KillTweens();
        o.SetActive(true);
        (o.Position, o.Turn, o.Scale) = (new(Scene.Frame.View.Right + Beyond, Place.Y), Tip, Vector2.One);
        o.MoveXTo(Place.X, seconds).Eased(Eases.OutCubic);
        o.TurnTo(0, seconds).Eased(Eases.InQuad);
        // Squash and landing sound begin together at 85 % of the way, for .35 s at about .3 s,
        // while the board still glides a little.
        o.Squash(Settle, SettleTime).Eased(Eases.OutQuad).After(seconds * .85f);
        Call(() => Session.Play(lands), seconds * .85f);
    }
}
