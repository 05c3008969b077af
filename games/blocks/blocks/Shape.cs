using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks.Placing;

/// <summary>A piece of the tray: small at rest, full size in the hand, with a preview of where it would lie.</summary>
public sealed class Shape : Component
{
    const float Step = JewelArt.BlocksStep, scaling = .6f, PickTime = .09f, HomeTime = .2f, Pale = .4f;
    /// <summary>The lowest cells of the held piece lie so far above the pointer, so that no hand covers them.</summary>
    const float AbovePointer = 110;

    /// <summary>The held piece has found cells that would take it.</summary>
    static readonly Clip fits = new("BlockFits", s => s.Wood("E5", .03f, .6f).Felt(.03f, .3f).Loud(-32));

    Sprite sprite = null!;
    Touch touch = null!;
    Vector2 startPos, jump, aim;
    double pressedAt;
    SceneObject? print;
    readonly List<int> rowsReady = [], columnsReady = [];

    public (int Row, int Column)[] Cells { get; set; } = [];
    public required ShapeManager Manager { get; set; }
    public required Grid Grid { get; set; }
    public int colorIndex { get; set; }

    /// <summary>A piece without a place on the board is pale; in the hand it never is.</summary>
    public bool HasRoom { get; private set; } = true;

    public void SetRoom(bool room)
    {
        if (HasRoom == room) return;
        HasRoom = room;
        Object.FadeTo(room || isMoving ? 1 : Pale, .25f);
    }

    /// <summary>The round is over, and this is why.</summary>
    public void Refuse()
    {
        Object.FadeTo(1, .15f);
        Object.Shake(12, .6f, 6);
    }

    /// <summary>Let go above jewels that are on their way out: it lands when they are gone.</summary>
    public bool Waits { get; private set; }
    public bool isMoving { get; private set; }
    public bool isPointerDown { get; private set; }
    /// <summary>Every cell of it has a place.</summary>
    public bool readyToFill { get; private set; }
    public List<GridBlock> gridBlocks { get; } = [];

    /// <summary>Middle of the piece, in cells from its lower left one.</summary>
    Vector2 Middle => new((Cells.Min(c => c.Column) + Cells.Max(c => c.Column)) / 2f, (Cells.Min(c => c.Row) + Cells.Max(c => c.Row)) / 2f);

    protected override void OnCreated()
    {
        startPos = Object.Position;
        sprite = Object.Add<Sprite>();
        Look();
        touch = Object.Add<Touch>(t => (t.Area, t.IsHandle) = (Box(0, 0, 308 / scaling, 376 / scaling), true));
        touch.Pressed += _ => Press();
        // also on the last bit of the way, just before it is let go
        touch.Moved += _ => Carry();
        touch.Released += _ => Release();
        touch.Cancelled += _ => Cancel();
        Object.Scale = new(.001f);
        Object.Y = startPos.Y + 120;
    }

    /// <summary>Hops in from below.</summary>
    public void Enter(float after)
    {
        Object.ScaleTo(scaling, .22f).After(after).Eased(Eases.OutBack);
        Object.MoveYTo(startPos.Y, .22f).After(after).Eased(Eases.OutBack);
    }

    void Look()
    {
        var (hue, middle, held, rim) = (GridBlock.Hues[colorIndex], Middle, isMoving, isMoving && readyToFill);
        (int X, int Y)[] cells = [.. Cells.Select(c => (c.Column, -c.Row))];
        float half = 2.2f * Step;
        sprite.Picture = new($"piece {hue.Name} {held} {rim} {string.Join(' ', Cells)}", new(-half, -half, half, half), c =>
            JewelArt.BlocksPiece(c, -middle.X * Step, middle.Y * Step, Step, hue, cells, held ? 54 : 23, held, rim));
    }

    /// <summary>Its place in the tray stays marked while it is away.</summary>
    void LeavePrint()
    {
        print?.Destroy();
        var middle = Middle;
        float half = 2.2f * Step;
        print = Object.Parent!.Add("print", startPos.X, startPos.Y, o =>
        {
            (o.Order, o.Scale) = (-1, new(scaling));
            o.Show(new($"print {string.Join(' ', Cells)}", new(-half, -half, half, half), c =>
            {
                foreach (var (row, column) in Cells)
                {
                    using var p = Block((column - middle.X) * Step, (middle.Y - row) * Step, 110, 110, 24);
                    Well(c, p, Pal.Mix(Pal.Cream.Lip, Pal.Wood.Body, .45f), 8);
                }
            }));
        });
    }

    void Press()
    {
        if (Manager.Manager.isEnded || Manager.IsHoldingBlock() || AdsTimer.timeCompleted) return;
        Manager.StopWaiting();
        if (!Object.Alive) return;
        (isMoving, isPointerDown) = (true, true);
        Object.Order = 500;
        // caught on its way home or into the tray
        Object.KillTweens();
        Manager.Manager.PlayPick();
        Object.ScaleTo(1, PickTime).Eased(Eases.OutBack);
        Object.FadeTo(1, PickTime);
        Look();
        LeavePrint();
        AdsTimer.OnInterstitialComplete = PointerUpEvent;
        (pressedAt, jump) = (Time.Now, default);
        var from = Object.Position;
        Follow();
        jump = from - Object.Position;
        Object.Position = from;
    }

    protected override void OnStep()
    {
        Carry();
        if (Waits && !IsPressKept) Settle();
    }
    void Carry() { if (isMoving && !Manager.Manager.isEnded && !AdsTimer.timeCompleted) Follow(); }

    void Follow()
    {
        if (touch.Finger is not { } f) return;
        // the pointer is below the piece, so that the hand never covers it
        float lowest = (Middle.Y - Cells.Min(c => c.Row)) * Step;
        aim = Object.Parent!.ToLocal(f.Position) - new Vector2(0, AbovePointer + lowest);
        float still = 1 - Math.Clamp((float)(Time.Now - pressedAt) / PickTime, 0, 1);
        Object.Position = aim + jump * still * still;
        // it lands where it is seen
        CheckGridBlocks();
    }

    GridBlock?[] Targets() => [.. Cells.Select(c => Grid.At(aim + new Vector2(c.Column - Middle.X, Middle.Y - c.Row) * Step))];

    void CheckGridBlocks()
    {
        var targets = Targets();
        bool ready = targets.All(t => t is { isFilled: false });
        if (ready && readyToFill && targets.SequenceEqual(gridBlocks)) return;
        if (!ready && !readyToFill) return;
        Revert();
        if (ready != readyToFill) { readyToFill = ready; Look(); }
        if (!ready) return;
        Session.Play(fits);
        gridBlocks.AddRange(targets!);
        foreach (var b in gridBlocks) { b.SetColorIndex(colorIndex); b.SetReady(); }
        foreach (var (r, c) in gridBlocks.Select(b => b.position))
        {
            if (!rowsReady.Contains(r) && Grid.IsRowReady(r)) rowsReady.Add(r);
            if (!columnsReady.Contains(c) && Grid.IsColumnReady(c)) columnsReady.Add(c);
        }
        foreach (int c in columnsReady) Grid.SetColumnReady(c, colorIndex);
        foreach (int r in rowsReady) Grid.SetRowReady(r, colorIndex);
        if (rowsReady.Count + columnsReady.Count > 0) Session.Play(Sounds.Match(7), .25f);
    }

    void Revert()
    {
        foreach (int r in rowsReady) Grid.RevertRowColor(r);
        foreach (int c in columnsReady) Grid.RevertColumnColor(c);
        Grid.SetBlocksNotReady();
        rowsReady.Clear();
        columnsReady.Clear();
        gridBlocks.Clear();
    }

    void Release(bool cancelled = false)
    {
        if (Manager.Manager.isEnded || !isPointerDown) return;
        var targets = Targets();
        if (!readyToFill && !cancelled && targets.All(t => t is { isFilled: false } or { IsClearing: true }))
        {
            (isPointerDown, Waits) = (false, true);
            AsSoonAs(() => targets.All(t => !t!.isFilled), Settle);
            return;
        }
        PointerUpEvent();
        AdsTimer.OnInterstitialComplete = null;
    }

    /// <summary>Lands now: the place is free, or the player wants something else already and it is cleared at once.</summary>
    public void Settle()
    {
        if (!Waits) return;
        Waits = false;
        if (Manager.Manager.isEnded) return;
        foreach (var t in Targets()) t?.Vacate();
        CheckGridBlocks();
        PointerUpEvent();
        AdsTimer.OnInterstitialComplete = null;
    }

    /// <summary>A panel has taken it out of the hand: it goes home, whatever it lay above.</summary>
    void Cancel()
    {
        if (Manager.Manager.isEnded || !isPointerDown) return;
        Revert();
        readyToFill = false;
        Release(cancelled: true);
    }

    public void PointerUpEvent()
    {
        if (!isMoving) return;
        (isMoving, isPointerDown) = (false, false);
        print?.Destroy();
        if (!readyToFill)
        {
            Manager.Manager.PlayPick();
            Object.Order = 0;
            Object.MoveTo(startPos, HomeTime).Eased(Eases.InOutQuad);
            Object.ScaleTo(scaling, HomeTime);
            if (!HasRoom) Object.FadeTo(Pale, HomeTime);
            Look();
            return;
        }
        Manager.Manager.PlayPlace();
        foreach (var b in gridBlocks) { b.ApplyShape(); b.GlowPlacing(); }
        foreach (int r in rowsReady) Grid.CompleteRow(r);
        foreach (int c in columnsReady) Grid.CompleteColumn(c);
        if (rowsReady.Count + columnsReady.Count == 0) Manager.Manager.Landed(gridBlocks);
        readyToFill = false;
        Manager.Placed(this);
        Object.Destroy();
    }

    protected override void OnDisabled() { if (isMoving) AdsTimer.OnInterstitialComplete = null; }
}
