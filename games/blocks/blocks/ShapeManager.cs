namespace Tessarine.Games.Blocks.Placing;

/// <summary>The tray of three pieces, and the question whether any of them still fits.</summary>
public sealed class ShapeManager : Component
{
    const float TestAfter = .8f, Apart = .07f;
    static readonly Vector2[] points = [new(216, 1640), new(540, 1640), new(864, 1640)];

    public required Grid Grid { get; set; }
    public required QuorbelManager Manager { get; set; }
    /// <summary>The pieces that are left, in the order in which they came.</summary>
    public List<Shape> shapes { get; } = [];
    public int shapeCount { get; private set; }

    PointingHand? lesson;
    bool learnt;

    protected override void OnStart()
    {
        Generate();
        Grid.Object.Add<Touch>(t => t.Area = BlockScene.Frame).Pressed += _ => Beckon();
        learnt = Manager.bestScore > 0;
        Call(Teach, .8f);
    }

    /// <summary>A press on the board places nothing: the pieces that wait to be dragged there show themselves.</summary>
    void Beckon()
    {
        if (Manager.isEnded || IsHoldingBlock()) return;
        Session.Play(Sounds.Click, .5f);
        foreach (var s in shapes.Where(s => s.HasRoom)) s.Object.Punch(.12f, .26f);
    }

    /// <summary>A hand goes from the tray to the board while nothing is held, until the first piece lies there.</summary>
    void Teach()
    {
        if (learnt) return;
        if (IsHoldingBlock()) { Call(Teach, 1); return; }
        lesson = Scene.Stage.PointAlong([points[1], Grid.Place(2, 3) + new Vector2(60, 0)]);
        lesson.Object.Order = Object.Order + 1;
    }

    protected override void OnStep()
    {
        if (lesson == null || !IsHoldingBlock()) return;
        lesson.Leave();
        lesson = null;
        Call(Teach, 1);
    }

    public void Generate()
    {
        while (shapeCount < points.Length)
        {
            var (cells, colour, at) = (Shapes.All[Random.Next(Shapes.All.Length)], Random.Next(GridBlock.Hues.Length), points[shapeCount]);
            var made = Object.Add($"piece {shapeCount}", at.X, at.Y).Add(new Shape { Cells = cells, colorIndex = colour, Manager = this, Grid = Grid });
            made.Enter(Apart * shapeCount++);
            shapes.Add(made);
        }
    }

    public bool IsHoldingBlock() => shapes.Any(s => s.isPointerDown);
    public bool isAnyShapeMoving() => shapes.Any(s => s.isMoving);

    /// <summary>The player wants something else now.</summary>
    public void StopWaiting() { foreach (var s in shapes.Where(s => s.Waits).ToArray()) s.Settle(); }

    public void Placed(Shape piece)
    {
        learnt = true;
        shapes.Remove(piece);
        CheckShapes();
    }

    public void CheckShapes()
    {
        if (shapes.Count == 0) { shapeCount = 0; Generate(); }
        foreach (var s in shapes) s.SetRoom(Fits(s.Cells));
        Manager.Watch(tight: shapes.Any(s => !s.HasRoom));
        Call(CheckForSpaces, TestAfter);
    }

    /// <summary>Cells that are being cleared count as free.</summary>
    public void CheckForSpaces()
    {
        if (Manager.isEnded || shapes.Any(s => Fits(s.Cells))) return;
        Failed();
    }

    bool Fits((int Row, int Column)[] cells) => Grid.blocks.Any(b => cells.All(c =>
        Grid.GetBlock(b.position.Row + c.Row - cells[0].Row, b.position.Column + c.Column - cells[0].Column) is { } t && (!t.isFilled || t.IsClearing)));

    public void Failed()
    {
        foreach (var s in shapes) s.Refuse();
        Manager.OnComplete();
    }
}
