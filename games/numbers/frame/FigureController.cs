namespace Tessarine.Games.Numbers;

/// <summary>A waiting figure under the player's hand: it lifts, shows where it would land, and is placed or flies home.</summary>
public sealed class FigureController : Component
{
    Draggable drag = null!;
    /// <summary>The figure under way leaves its print in the slot.</summary>
    SceneObject print = null!;
    bool held;

    public Figure Figure { get; set; } = null!;
    public int Slot { get; set; }
    /// <summary>Distance of its bricks, and so of the board's cells.</summary>
    public float Pitch { get; set; }
    /// <summary>The room of its slot, around its place.</summary>
    public SKRect Room { get; set; }
    /// <summary>Its lowest bricks float so much higher than the pointer, wherever it was taken: none is covered.</summary>
    public float VerticalOffset { get; set; } = 40;
    public Func<NumberedBrick, Picture> Look { get; set; } = null!;
    public Func<bool> Interactable { get; set; } = () => true;
    public Action<FigureController> PointerDrag { get; set; } = _ => { };
    /// <summary>Let go; true when it has been placed.</summary>
    public Func<FigureController, bool> PointerUp { get; set; } = _ => false;
    /// <summary>A panel has taken it out of the hand.</summary>
    public Action<FigureController> Cancelled { get; set; } = _ => { };
    public Action<FigureController> PointerDown { get; set; } = _ => { };

    public List<NumberedBrick> Bricks { get; } = [];
    public bool IsHeld => drag.IsHeld;

    protected override void OnCreated()
    {
        for (int i = 0; i < Figure.Cells.Count; i++)
        {
            int number = Figure.Numbers[i];
            Bricks.Add(Object.Add("brick", Offset(Figure.Cells[i]), o => o.Order = Figure.Rows - Figure.Cells[i].Y).Add<NumberedBrick>(b => (b.Look, b.Number) = (Look, number)));
        }
        float rest = MathF.Min(.84f, MathF.Min(Room.Width * .94f / (Figure.Columns * Pitch), Room.Height * .94f / (Figure.Rows * Pitch)));
        drag = Object.Add<Draggable>(d =>
        {
            (d.Area, d.RestScale) = (new(Room.Left / rest, Room.Top / rest, Room.Right / rest, Room.Bottom / rest), rest);
            (d.LiftSound, d.DropSound) = (Sounds.Pop, null);
            d.CanLift = () => Interactable();
            d.Lifted = () => { Raise(); PointerDown(this); };
            d.Cancelled = () => Cancelled(this);
            d.Moved = () => PointerDrag(this);
            d.Dropped = () => PointerUp(this);
        });
        Object.Add<BreakWaits>();
        Object.Scale = new(rest);
        print = Object.Parent!.Add("print", Object.Position, o =>
        {
            (o.Scale, o.Alpha, float size) = (new(rest), 0, Pitch - 16);
            foreach (var c in Figure.Cells) o.Add("cell", Offset(c), w => w.Show(new($"figure print {size}", Kit.Box(0, 0, size, size), q =>
            {
                using var p = Kit.Block(0, 0, size, size, size * .26f);
                Kit.Fill(q, p, Pal.Ink.Shadow.A(.28f));
            }) { Margin = 2 }));
        });
        Object.ToFront();
    }

    void Raise() => drag.Raise = new(0, -(VerticalOffset + Figure.Rows * Pitch * drag.HeldScale / 2 + drag.Grip.Y));

    Vector2 Offset(Spot c) => new((c.X - (Figure.Columns - 1) / 2f) * Pitch, -(c.Y - (Figure.Rows - 1) / 2f) * Pitch);
    /// <summary>Where its lower left corner cell is now, on the table.</summary>
    public Vector2 Corner => Object.Position + Offset(default);

    protected override void OnStep()
    {
        if (held == drag.IsHeld) return;
        held = drag.IsHeld;
        print.FadeTo(held ? 1 : 0, .1f).Unscaled();
    }
    protected override void OnDestroyed() => print?.Destroy();
}

/// <summary>The three slots at the foot of a board.</summary>
public sealed class FigureTray : Component
{
    const float Top = 1356, Bottom = 1690, Gap = .06f;
    readonly FigureController?[] figures = new FigureController?[3];
    readonly Touch[] bins = new Touch[3];

    /// <summary>Sets up a new figure's look and ways.</summary>
    public Action<FigureController> Setup { get; set; } = _ => { };
    /// <summary>A slot is chosen while the player aims at one.</summary>
    public Action<int> Picked { get; set; } = _ => { };
    public IEnumerable<FigureController> All => figures.Where(f => f is { Alive: true })!;

    static Vector2 Middle(int slot) => new(200 + slot * 340, (Top + Bottom) / 2 - 3);
    public static SKRect Area(int slot) => new(40 + slot * 340, Top, 360 + slot * 340, Bottom);

    protected override void OnCreated()
    {
        for (int i = 0; i < bins.Length; i++)
        {
            int slot = i;
            bins[i] = Object.Add($"slot {i}", o => o.Order = 90).Add<Touch>(t => (t.Area, t.Enabled) = (Area(slot), false));
            bins[i].Clicked += () => Picked(slot);
        }
    }

    /// <summary>The figures are targets now, and can't be dragged.</summary>
    public void Aim(bool on) { foreach (var bin in bins) bin.Enabled = on; }

    public void Show(IReadOnlyList<Figure?> shown, bool pops)
    {
        for (int i = 0; i < figures.Length; i++)
        {
            figures[i]?.Object.Destroy();
            figures[i] = null;
            if (shown[i] is not { } figure) continue;
            int slot = i;
            var o = Object.Add($"figure {i}", Middle(i));
            figures[i] = o.Add<FigureController>(f =>
            {
                (f.Figure, f.Slot, f.Room) = (figure, slot, Kit.Box(0, 0, 320, Bottom - Top));
                Setup(f);
            });
            if (!pops) continue;
            var rest = o.Scale;
            o.Scale = new(.001f);
            o.ScaleTo(rest, .22f).Eased(Eases.OutBack).After(i * Gap).Unscaled();
        }
    }

    /// <summary>Its bricks lie on the board now.</summary>
    public void Empty(int slot)
    {
        // who holds it still moves it in this step
        if (figures[slot]?.Object is { } o) o.Rest(.2f).Unscaled().Then(o.Destroy);
        figures[slot] = null;
    }

    /// <summary>The player has thrown this one away.</summary>
    public void Throw(int slot)
    {
        if (figures[slot] is not { } f) return;
        figures[slot] = null;
        f.Object.FlyOff(new(slot * 300 - 300, -900));
    }

    public static void Paint(SKCanvas c, Hue ground)
    {
        for (int i = 0; i < 3; i++)
        {
            using var well = Kit.Round(Area(i), 54);
            Kit.Well(c, well, Pal.Mix(ground.Lip, ground.Shadow, .35f), 12);
        }
    }
}
