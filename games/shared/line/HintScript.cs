namespace Tessarine.Games;

/// <summary>A hint drawing: a dotted line along the stroke that works, and a pencil that travels it again and again.</summary>
public sealed class HintScript : Component
{
    const float Speed = 3.2f, Dot = .14f, DotSpeed = .37f;
    /// <summary>So near to the ends of the way the pencil fades: it isn't seen to jump back.</summary>
    const float Fade = .5f;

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
            (o.Position, o.Turn, o.Scale, o.Order) = (Points[0], -30, new(.8f), 5);
            o.Show(Pointer);
            travel = o.Add<PathMoveLoop>(m => (m.usePointsDirectly, m.points, m.speed, m.snapToStart) = (true, [.. Points], Speed, true));
        });
    }

    protected override void OnStep()
    {
        if (pointer == null) return;
        float gone = Vector2.Distance(Points[travel.currentIndex], pointer.Position), whole = 0;
        for (int i = 1; i < Points.Count; i++)
        {
            float piece = Vector2.Distance(Points[i - 1], Points[i]);
            whole += piece;
            if (i <= travel.currentIndex) gone += piece;
        }
        pointer.Alpha = Math.Clamp(MathF.Min(gone, whole - gone) / Fade, 0, 1);
    }
}
