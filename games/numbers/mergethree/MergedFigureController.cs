namespace Tessarine.Games.Numbers.MergeThree;

/// <summary>The waiting piece on its dish. A press turns it a quarter with the clock, digits stay upright; a drag places it.</summary>
public sealed class MergedFigureController : Component
{
    const float TurnTime = .15f, OnDish = 1.25f, Upright = .73f, Nudge = 8, Above = 90;
    static readonly Clip ratchet = new("MergeTurn", s => { for (int i = 0; i < 3; i++) s.At(i * .035f).Wood("G5", .02f, .5f); s.Level(.6f); });

    readonly List<NumberedBrick> bricks = [];
    Draggable drag = null!;
    SceneObject arrows = null!, link = null!;
    float angle;
    bool isAnimating;

    public required Func<NumberedBrick, Picture> Look { get; set; }
    public Func<bool> Interactable { get; set; } = () => true;
    public Action PointerBeginDrag { get; set; } = () => { };
    public Action PointerDrag { get; set; } = () => { };
    public Func<bool> PointerUp { get; set; } = () => false;
    public Action Turned { get; set; } = () => { };
    public IReadOnlyList<NumberedBrick> Bricks => bricks;
    /// <summary>Quarter turns with the clock.</summary>
    public int Quarters { get; private set; }

    protected override void OnCreated()
    {
        arrows = Object.Parent!.Add("arrows", Object.Position, o => o.Show(new("merge arrows", Kit.Box(0, 0, 720, 260), DropArt.Arrows)));
        link = Object.Add("link", o => o.Show(new("merge link", Kit.Box(0, 0, 130, 70), DropArt.Link)));
        Object.ToFront();
        drag = Object.Add<Draggable>(d =>
        {
            (d.Area, d.RestScale, d.LiftSound, d.DropSound) = (Dish(OnDish), OnDish, Sounds.Pop, null);
            d.CanLift = () => Interactable();
            d.Lifted = () => { Raise(); PointerBeginDrag(); };
            d.Moved = () => { if (Vector2.Distance(Object.Position, d.Home) > 30) PointerDrag(); };
            d.Dropped = () => PointerUp();
            d.Tapped = Turn;
        });
        Object.Add<BreakWaits>();
        Object.Scale = new(OnDish);
    }

    /// <summary>Wherever on the dish it was taken, it floats over the pointer, and the pointer covers no drop.</summary>
    void Raise()
    {
        float below = bricks.Count > 1 && Quarters % 2 == 1 ? DropArt.Pitch / 2 : 0;
        drag.Raise = new Vector2(0, -Above - below) - drag.Grip;
    }

    /// <summary>Deals a piece, unturned and at its place.</summary>
    public void Show(IReadOnlyList<int> numbers, bool pops = true)
    {
        foreach (var b in bricks) if (b.Object.Parent == Object) b.Object.Destroy();
        bricks.Clear();
        (Quarters, angle) = (0, 0);
        Rest(OnDish);
        Object.Position = drag.Home;
        foreach (int n in numbers) bricks.Add(Object.Add("drop", o => o.Order = 1).Add<NumberedBrick>(b => (b.Look, b.Number) = (Look, n)));
        Arrange();
        arrows.SetActive(numbers.Count > 1);
        if (!pops) return;
        Object.Scale = new(.001f);
        Object.ScaleTo(OnDish, .22f).Eased(Eases.OutBack).Unscaled();
    }

    public void Refresh() { foreach (var b in bricks) b.Refresh(); }

    void Turn()
    {
        if (bricks.Count < 2 || isAnimating) return;
        Turned();
        isAnimating = true;
        Quarters = (Quarters + 1) % 4;
        float from = angle;
        // upright it has to be smaller to stay on its dish
        Rest(Quarters % 2 == 0 ? OnDish : Upright);
        Object.ScaleTo(drag.RestScale, TurnTime);
        Session.Play(ratchet);
        Object.Change(TurnTime, t => { angle = from + 90 * t; Arrange(); }).Eased(Eases.OutQuad).Then(() => isAnimating = false);
        arrows.Change(TurnTime * 2, t => arrows.Turn = Nudge * MathF.Sin(t * MathF.PI));
    }

    /// <summary>It can be taken anywhere on the dish, whatever its size.</summary>
    void Rest(float size)
    {
        drag.RestScale = size;
        Object.Need<Touch>().Area = Dish(size);
    }
    static SKRect Dish(float size) => Kit.Box(0, 0, 940 / size, 316 / size);

    void Arrange()
    {
        link.SetActive(bricks.Count > 1);
        link.Turn = angle;
        for (int i = 0; i < bricks.Count; i++)
        {
            float turn = (angle + 180 * (1 - i)) * MathF.PI / 180;
            bricks[i].Object.Position = bricks.Count == 1 ? default : new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * DropArt.Pitch / 2;
        }
    }

    /// <summary>The cells under its bricks, on the board or beside it.</summary>
    public Spot[] Cells()
    {
        if (bricks.Count == 0) return [];
        Vector2 step = bricks.Count == 1 ? default : Quarters switch { 0 => new(1, 0), 1 => new(0, 1), 2 => new(-1, 0), _ => new(0, -1) };
        var at = (Object.Position - step * DropArt.Pitch / 2 - DropArt.Place(default)) / DropArt.Pitch;
        Spot first = new((int)MathF.Round(at.X), (int)MathF.Round(-at.Y));
        return bricks.Count == 1 ? [first] : [first, new(first.X + (int)step.X, first.Y - (int)step.Y)];
    }

    /// <summary>The bricks are the board's now. A finger that is quick can already wait on the dish for the next ones.</summary>
    public void Empty()
    {
        bricks.Clear();
        Object.Position = drag.Home;
        link.SetActive(false);
    }
}
