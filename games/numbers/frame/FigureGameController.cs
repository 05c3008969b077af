namespace Tessarine.Games.Numbers;

/// <summary>What the boards share onto which figures are dragged: the slots, the light under the hand, and the drop.</summary>
public abstract class FigureGameController<TGameState, TRules> : BaseGameController<TGameState, TRules> where TGameState : PuzzleGameState, new() where TRules : FigureRules<TGameState>
{
    const float SnapTime = .08f;
    readonly List<SceneObject> cells = [];
    Sprite slots = null!;

    protected FigureTray Tray { get; private set; } = null!;

    /// <summary>Distance of the cells, and the place of the lower left one.</summary>
    protected abstract float Pitch { get; }
    protected abstract Vector2 Corner { get; }
    protected abstract Picture Look(NumberedBrick brick);
    /// <summary>The light on a cell under the figure.</summary>
    protected abstract Picture CellLight { get; }

    protected Vector2 Place(Spot s) => Corner + new Vector2(s.X, -s.Y) * Pitch;
    protected Spot CellNear(Vector2 at) => new((int)MathF.Round((at.X - Corner.X) / Pitch), (int)MathF.Round((Corner.Y - at.Y) / Pitch));

    /// <summary>Bricks, slots and touches, on a table that has its frame.</summary>
    protected void AddFigures(SKRect board, Func<int, Hue> hueOf)
    {
        Board = Table.Add("bricks", o => o.Order = 10).Add(new BrickBoard { Place = Place, Look = Look, HueOf = hueOf });
        var touch = Table.Add("cells").Add<Touch>(t => t.Area = board);
        touch.Clicked += () => { if (Aimed is not (null or BoosterType.RemoveFigure) && CellNear(Input.Pointer.Position) is var s && Rules.Field.Has(s)) Host.OnHighlightedTargetClick(s); };
        touch.Pressed += _ => { if (Tray.All.Any(CanDrag)) Beckon(Tray.All.Select(f => f.Object)); };
        Tray = Object.Add("tray", o => { o.Order = 60; slots = o.Add<Sprite>(); }).Add<FigureTray>(t =>
        {
            t.Picked = slot => Host.OnHighlightedTargetClick(new(slot, 0));
            t.Setup = f => (f.Pitch, f.Look, f.Interactable, f.PointerDown, f.PointerDrag, f.PointerUp, f.Cancelled) =
                (Pitch, Look, () => CanDrag(f), _ => Lifted(), FigureOnPointerDrag, FigureOnPointerUp, FigureOnCancelled);
        });
    }

    /// <summary>Figures can be dropped while a clear is still to be seen: the rules have done with it.</summary>
    protected virtual bool CanDrag(FigureController f) => Aimed == null && !IsStriking && !Round.Ended && !Time.IsHeld && !UserInactivityChecker.instance.AdShowing;
    protected virtual void Lifted() { }
    /// <summary>The figure hangs over these cells, or over none where it fits.</summary>
    protected abstract void Preview(FigureController f, Spot? at);
    /// <summary>It was let go where it doesn't fit.</summary>
    protected virtual void Missed() { }
    /// <summary>Its bricks lie on the board.</summary>
    protected abstract void Dropped(FigureController f, Spot at, IReadOnlyList<Step> steps);

    protected override void Dress()
    {
        var (theme, ground) = (Theme, Ground);
        slots.Picture = new($"slots {theme.Name} {Id}", new(40, 1356, 1040, 1690), c => FigureTray.Paint(c, ground));
        Board.Recolour();
        foreach (var b in Tray.All.SelectMany(f => f.Bricks)) b.Refresh();
    }

    protected override void Rebuild()
    {
        Board.Show(Rules.Field);
        Board.Greet(Rules.Field);
        Tray.Show(Rules.Figures, pops: true);
    }

    // ------------------------------------------------------------------ aiming at a figure

    public override IEnumerable<SceneObject> HighlightBoosterTarget(BoosterType type) => type == BoosterType.RemoveFigure ? [Tray.Object] : [Table];
    public override void Aim(BoosterType? type)
    {
        base.Aim(type);
        Tray.Aim(type == BoosterType.RemoveFigure);
    }
    public override bool BoosterExecute(BoosterType type, Spot at)
    {
        // it leaves its slot first: a new deal may fill the slot at once
        if (type == BoosterType.RemoveFigure && Rules.Figures[at.X] != null) Tray.Throw(at.X);
        return base.BoosterExecute(type, at);
    }

    // ------------------------------------------------------------------ dragging

    void FigureOnPointerDrag(FigureController f)
    {
        var at = CellNear(f.Corner);
        bool fits = Rules.IsCanPlaceFigure(f.Figure, at);
        Light(fits ? f.Figure.Cells.Select(c => c + at) : []);
        Preview(f, fits ? at : null);
    }

    /// <summary>The cells under the figure brighten.</summary>
    void Light(IEnumerable<Spot> under)
    {
        Vector2[] places = [.. under.Select(s => Place(s) + new Vector2(0, 4))];
        if (places.SequenceEqual(cells.Select(o => o.Position))) return;
        foreach (var o in cells) o.Destroy();
        cells.Clear();
        foreach (var p in places) cells.Add(Table.Add("cell", p, o => { o.Order = 3; o.Show(CellLight); }));
    }

    /// <summary>It flies home by itself.</summary>
    void FigureOnCancelled(FigureController f)
    {
        Light([]);
        Preview(f, null);
        Missed();
    }

    bool FigureOnPointerUp(FigureController f)
    {
        var at = CellNear(f.Corner);
        Light([]);
        // a panel may have opened over the figure in the hand
        if (!CanDrag(f) || Rules.Place(f.Slot, at) is not { } steps)
        {
            FigureOnCancelled(f);
            return false;
        }
        for (int i = 0; i < f.Bricks.Count; i++)
        {
            var s = at + f.Figure.Cells[i];
            Board.Take(s, f.Bricks[i]);
            var o = f.Bricks[i].Object;
            o.MoveTo(Place(s), SnapTime).Eased(Eases.OutQuad);
            o.ScaleTo(1, SnapTime);
            o.Squash(.1f, .16f);
        }
        Tray.Empty(f.Slot);
        Board.Object.Dust(Place(at));
        Dropped(f, at, steps);
        Decide(steps);
        return true;
    }
}
