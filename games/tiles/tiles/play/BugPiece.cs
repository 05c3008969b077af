/*
 * Keeps the ladybug on its tile and moves it when told. While it sits, OnStep places and draws it
 * anew from the tile's state; Walk sets walking, which stops that until the bug has arrived on its
 * new Tile or is destroyed off the stage.
 */
namespace Tessarine.Games.Tiles;

/// <summary>The ladybug: sits on its tile, walks to another one, or flies away.</summary>
sealed class BugPiece : Component
{
    /// <summary>Stage units a second.</summary>
    const float Speed = 760, Stride = 1.35f;

    Sprite sprite = null!;
    bool walking;

    public required Tile Tile { get; set; }
    public required Pile Pile { get; set; }

    protected override void OnCreated()
    {
        sprite = Object.Add<Sprite>();
        Object.Scale = new(.001f);
        Object.ScaleTo(1, .25f).Eased(Eases.OutBack).After(.7f);
        Object.Turn = 20;
        Sit();
        OnStep();
    }

    /// <summary>
    /// Three above the tile's own order, so the bug is drawn over it.
    /// </summary>
    void Sit() => (Object.Layer, Object.Order) = (Tile.layer, Tile.spot.sortingOrder + 3);

    protected override void OnStep()
    {
        if (walking) return;
        Object.Position = Pile.Place(Tile.spot);
        Look(!Tile.isReady);
    }

    void Look(bool covered)
    {
        float size = Pile.Size;
        sprite.Picture = new(FormattableString.Invariant($"ladybug {size:0.000} {covered}"), Kit.Box(0, 0, 110 * size, 120 * size), c =>
        {
            c.Scale(size);
            if (covered) { using var tint = TileArt.Covered(); c.SaveLayer(tint); }
            TileKindArt.Ladybug(c);
        });
    }

    public void Walk(Tile? to)
    {
        // Without this OnStep would pull the bug back to its old tile at every step.
        walking = true;
        Look(false);
        (Object.Layer, Object.Order) = (TilePiece.TopLayer, TilePiece.TopOrder + 60);
        var from = Object.Position;
        // off the nearer side when it has nowhere to go
        var goal = to == null ? new Vector2(from.X > 540 ? 1260 : -180, from.Y - 240) : Pile.Place(to.spot);
        // 380 units take .5 s; short hops are stretched to .12 s and long flights cut to .6 s.
        float time = Math.Clamp(Vector2.Distance(from, goal) / Speed, .12f, .6f);
        var way = goal - from;
        // The growing-in tween may still be waiting or running and would fight the scale set
        // below.
        Object.KillTweens();
        // Y grows downwards, and 0 degrees means heading up: a way of (0, -100) gives 0, (100, 0)
        // gives 90.
        Object.Turn = MathF.Atan2(way.X, -way.Y) * 180 / MathF.PI;
        Object.Scale = Vector2.One;
        Object.ScaleTo(Stride, time / 2).Loop(2);
        Object.MoveTo(goal, time).Eased(Eases.Linear).Then(() =>
        {
            if (to == null) { Object.Destroy(); return; }
            (Tile, walking) = (to, false);
            Sit();
        });
    }
}
