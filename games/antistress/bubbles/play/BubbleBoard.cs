namespace Tessarine.Games.Antistress.Bubbles;

/// <summary>One board with its bubbles.</summary>
public sealed class BubbleBoard : Component
{
    /// <summary>
    /// How near a finger must come to press a bubble, in shares of the distance between two. A tap always means one;
    /// a stroke along a row leaves the next row alone.
    /// </summary>
    const float Tap = .62f, Stroke = .47f;
    const float Near = 1.25f;
    const float RowDelay = .04f;

    BoardShape? drawn;
    Sprite body = null!;

    public required BoardShape Shape { get; set; }
    /// <summary>So often it has been full. Each time it comes back with another picture, or with another order of its colours.</summary>
    public int Rounds { get; private set; }
    /// <summary>The picture with which this visit begins.</summary>
    public int First { get; set; }
    public IReadOnlyList<Pop> Pops { get; private set; } = [];
    /// <summary>How many bubbles it has.</summary>
    public int PopCount => Shape.Spots.Count;

    BoardShape Next => (drawn ?? Shape).Recoloured(First + Rounds);

    public void Fill() => Rounds++;

    /// <summary>It comes in next.</summary>
    public void Return()
    {
        var next = Next;
        if (drawn == null || Shape.Order == next.Order) return;
        Shape = next;
        body.Picture = BoardArt.Body(Shape);
        for (int i = 0; i < Pops.Count; i++) Pops[i].Recolour(Shape.Spots[i].Hue);
    }

    /// <summary>Has its pictures painted behind the scenes, so that it can glide in smoothly.</summary>
    public void Prepare()
    {
        var pictures = Session.Pictures;
        var next = Next;
        pictures.Prepare(BoardArt.Body(next));
        foreach (var hue in next.Spots.Select(s => s.Hue).Distinct())
            for (int stage = 0; stage <= BubbleArt.Stages; stage++) pictures.Prepare(BubbleArt.Bubble(hue, Shape.Radius, stage));
    }

    protected override void OnCreated()
    {
        drawn = Shape;
        Shape = Next;
        Prepare();
        body = Object.Show(BoardArt.Body(Shape));
        Pops = [.. Shape.Spots.Select(Add)];
        foreach (var a in Pops) foreach (var b in Pops)
            if (a != b && Vector2.Distance(a.Spot.At, b.Spot.At) < Shape.Pitch * Near) a.Meet(b);
    }

    Pop Add(Spot spot) => Object.Add("pop", spot.At, o => o.Order = 1).Add<Pop>(p => (p.Spot, p.Radius) = (spot, Shape.Radius));

    /// <summary>For a cheer or a return that runs over the board: how many rows lie above this bubble.</summary>
    public int Row(Pop p) => (int)MathF.Round((p.Spot.At.Y - Shape.Bounds.Top - Shape.Edge) / Shape.Pitch);

    /// <summary>All bubbles come back, row by row from the top. Returns how many rows there are.</summary>
    public int ReleaseRows()
    {
        foreach (var p in Pops) p.Release(Row(p) * RowDelay);
        return Pops.Max(Row) + 1;
    }

    protected override void OnDisabled() { foreach (var p in Pops) p.Reset(); }

    /// <summary>The bubble under a place of the stage, wherever the board is just now.</summary>
    public Pop? At(Vector2 stage, bool tap)
    {
        var at = Object.ToLocal(stage);
        Pop? best = null;
        float nearest = Shape.Pitch * (tap ? Tap : Stroke);
        foreach (var p in Pops)
        {
            float d = Vector2.Distance(p.Spot.At, at);
            if (d < nearest) (best, nearest) = (p, d);
        }
        return best;
    }
}
