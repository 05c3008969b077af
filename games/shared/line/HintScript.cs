namespace Tessarine.Games;

/// <summary>A hint drawing: a dotted line along the stroke that works, and a pencil that travels it again and again.</summary>
public sealed class HintScript : Component
{
    const float Speed = 3.2f, Dot = .14f, DotSpeed = .37f;
    /// <summary>So near to the ends of the way the pencil fades: it isn't seen to jump back.</summary>
    const float Fade = .5f;
    /// <summary>The pointer leans to the right and stands above the line.</summary>
    const float Lean = 30;
    /// <summary>Places of the stage between which it turns over to the left, and those between which it hangs below: no frame cuts it.</summary>
    static readonly Vector2 turns = new(800, 480), turned = new(960, 360);

    /// <summary>The stroke, in the world.</summary>
    public IReadOnlyList<Vector2> Points { get; set; } = [];
    public required Picture Pointer { get; set; }
    public bool IsShown => Object.ActiveSelf;

    public void Show() => Object.SetActive(Points.Count > 1);
    public void Hide() => Object.SetActive(false);
    /// <summary>One pencil at a time: the hint's own rests while the player draws.</summary>
    public void RestPointer(bool rest) => pointer?.SetActive(!rest);
    SceneObject? pointer;
    PathMoveLoop travel = null!;

    protected override void OnCreated()
    {
        if (Points.Count < 2) return;
        Object.Line(Points, Dot, Coat.Dots(Pal.Fern)).Speed = DotSpeed;
        pointer = Object.Add("hint pointer", o =>
        {
            (o.Position, o.Turn, o.Scale, o.Order) = (Points[0], -Lean, new(.8f), 5);
            o.Show(Pointer);
            travel = o.Add<PathMoveLoop>(m => (m.usePointsDirectly, m.points, m.speed, m.snapToStart) = (true, [.. Points], Speed, true));
        });
    }

    protected override void OnStep()
    {
        if (pointer == null) return;
        FadeAtTheEnds(pointer);
        LeanInwards(pointer);
    }

    void FadeAtTheEnds(SceneObject pointer)
    {
        float gone = Vector2.Distance(Points[travel.currentIndex], pointer.Position), whole = 0;
        for (int i = 1; i < Points.Count; i++)
        {
            float piece = Vector2.Distance(Points[i - 1], Points[i]);
            whole += piece;
            if (i <= travel.currentIndex) gone += piece;
        }
        pointer.Alpha = Math.Clamp(MathF.Min(gone, whole - gone) / Fade, 0, 1);
    }

    void LeanInwards(SceneObject pointer)
    {
        var free = Vector2.Clamp((Scene.Camera.ToStage(pointer.WorldPosition) - turned) / (turns - turned), Vector2.Zero, Vector2.One) * 2 - Vector2.One;
        var (right, up) = MathF.SinCos(Lean / 180 * MathF.PI);
        pointer.Turn = -MathF.Atan2(right * free.X, up * free.Y) * 180 / MathF.PI;
    }
}
