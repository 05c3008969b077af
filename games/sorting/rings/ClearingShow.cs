namespace Tessarine.Games.Sorting.Rings;

/// <summary>What a clearing looks and sounds like: a beam along the line, rings that burst, a word of praise.</summary>
static class ClearingShow
{
    const float Shoot = .12f, BeamEnd = .42f, BeamReach = 104;
    const float BurstAt = .08f, DotToDot = .04f, Wave = .3f;
    const float ShakeWidth = 8, ShakeTime = .2f;
    const float WordSize = 172, AboveDots = 452;
    static readonly string[] Praise = ["GOOD!", "COOL!"];

    public static void Play(SceneObject board, Outcome outcome, IReadOnlyList<(int Dot, RingController Ring)> gone)
    {
        var cleared = outcome.Cleared;
        var session = board.Scene.Session;
        var from = RingScene.Dots[cleared.Dot];
        bool bomb = gone.Any(g => g.Ring.Ring.IsBomb);
        Hue own = bomb ? Pal.Tangerine : cleared.Lines.Count > 0 ? RingArt.HueOf(cleared.Lines[0].Color) : HueOf(gone.First(g => g.Dot == cleared.Dot).Ring.Ring, Pal.Honey);

        foreach (var line in cleared.Lines) Beam(board, line, from);
        if (cleared.WholeDot) Ripple(board, from, own);
        // from the dropped dot outwards
        int[] order = [.. gone.Select(g => g.Dot).Distinct().OrderBy(d => Vector2.Distance(RingScene.Dots[d], from))];
        foreach (var (dot, ring) in gone) ring.Burst(BurstAt + DotToDot * Array.IndexOf(order, dot), HueOf(ring.Ring, own));

        RingSounds.Play(bomb ? RingSounds.Blast : RingSounds.Clear(outcome.Combo));
        board.EndPraise();
        if (outcome.Combo < 2) return;
        Shake(board);
        var middle = cleared.Lines.Count > 0 ? RingScene.Dots[cleared.Lines[0].Middle] : from;
        string praise = Praise[session.Looks.Next(Praise.Length)];
        board.Praise($"x{outcome.Combo}", middle.X, middle.Y, own, WordSize, -7, BurstAt);
        // by then the next set can be dropped: the word stands above the dots
        board.Praise(praise, RingScene.Dots[1].X, AboveDots, own, turn: 5, after: BurstAt + Praising.Seconds);
    }

    static Hue HueOf(Ring ring, Hue otherwise) => ring.colorIndex == Ring.NoColor ? otherwise : RingArt.HueOf(ring.colorIndex);

    /// <summary>Shoots out of the dropped dot both ways, then thins to nothing.</summary>
    static void Beam(SceneObject board, Line line, Vector2 from)
    {
        Vector2 a = RingScene.Dots[line.First], z = RingScene.Dots[line.Last], way = Vector2.Normalize(z - a);
        // it ends as far beyond the outer dots in x and in y, so a slanting beam is longer
        float length = Vector2.Distance(a, z) + 2 * BeamReach * (MathF.Abs(way.X) + MathF.Abs(way.Y));
        board.Add("beam", from.X, from.Y, o =>
        {
            (o.Order, o.Turn, o.Scale) = (20, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI, new(.05f, .7f));
            o.Show(RingArt.Beam(RingArt.HueOf(line.Color), length));
            o.MoveTo((a + z) / 2, Shoot).Eased(Eases.OutQuad);
            o.ScaleTo(1, Shoot).Eased(Eases.OutQuad);
            o.ScaleTo(new Vector2(1, .02f), BeamEnd - Shoot).Eased(Eases.InQuad).After(Shoot).Then(o.Destroy);
        });
    }

    static void Ripple(SceneObject board, Vector2 at, Hue hue) => board.Add("ripple", at.X, at.Y, o =>
    {
        o.Order = 20;
        o.Scale = new(.3f);
        o.Show(RingArt.Wave(hue));
        o.ScaleTo(1.35f, Wave).Eased(Eases.OutQuad);
        o.FadeTo(0, Wave * .6f).After(Wave * .5f).Then(o.Destroy);
    });

    static void Shake(SceneObject board) => board.Begin(ShakeTime, () => t =>
        board.Position = t >= 1 ? default : new Vector2(MathF.Sin(t * 19), MathF.Cos(t * 27)) * ShakeWidth * (1 - t)).Eased(Eases.Linear);
}
