namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>Draws the whole stroke before the player's eyes, again and again, while its object is active.</summary>
public sealed class OneLineHint : Component
{
    /// <summary>Growth of the tip's step in a second, pause before it begins again, and how far past a reached point it goes on.</summary>
    public const float speed = .2f, waitTime = 1, jumpFactor = .8f;
    const float Reached = .2f, Wide = 24, Fade = .2f;
    /// <summary>Share of what is missing that the seen tip runs in a step: the jumps past the corners aren't seen.</summary>
    const float Haste = .15f;

    readonly List<Vector2> line = [], shown = [];
    Stroke stroke = null!;
    SceneObject finger = null!;
    int currentIndex;
    /// <summary>How far the tip has come, and how much of the way is seen.</summary>
    float current, seen;

    /// <summary>Points of the way, in board units.</summary>
    public IReadOnlyList<Vector2> positions { get; set; } = [];
    /// <summary>What is seen between a point of the way and the next: the arc that the groove follows there.</summary>
    public IReadOnlyList<Vector2[]> Pieces { get; set; } = [];
    public bool isMoving { get; private set; }

    protected override void OnCreated()
    {
        stroke = Object.Line(shown, Wide, new(Pal.Honey.Shadow.A(.35f), 1.5f) { Down = .3f }, new(SKColors.White, 1.5f), new(Pal.Honey.Body));
        stroke.Round = 0;
        finger = Object.Add("finger", o => { o.Order = 1; o.Show(PointingHand.Picture); });
    }

    protected override void OnEnabled() => ResetLine();

    protected override void OnDisabled()
    {
        CancelCalls();
        isMoving = false;
    }

    public void ResetLine()
    {
        Object.KillTweens();
        Object.Alpha = 1;
        line.Clear();
        line.AddRange([positions[0], positions[0]]);
        (currentIndex, current, seen, isMoving) = (1, 0, 0, true);
        Show();
    }

    protected override void OnStep()
    {
        if (isMoving) Move();
        Show();
    }

    void Move()
    {
        current += speed * Time.Delta;
        var goal = positions[currentIndex];
        line[^1] = Towards(line[^1], goal, current);
        if (Vector2.Distance(line[^1], goal) < Reached)
        {
            line[^1] = goal;
            current = 0;
            if (++currentIndex == positions.Count)
            {
                isMoving = false;
                Object.FadeTo(0, Fade).After(waitTime - Fade);
                Call(ResetLine, waitTime);
            }
            else line.Add(Towards(goal, positions[currentIndex], jumpFactor));
        }
    }

    static Vector2 Towards(Vector2 from, Vector2 to, float far)
    {
        float all = Vector2.Distance(from, to);
        return all <= far ? to : from + (to - from) * (far / all);
    }

    void Show()
    {
        shown.Clear();
        shown.Add(positions[0] * FigureArt.Unit);
        for (int i = 1; i < line.Count; i++)
        {
            var piece = Pieces[i - 1];
            // the tip has gone the same share of the arc as of the straight way
            float to = (piece.Length - 1) * MathF.Min(1, Vector2.Distance(positions[i - 1], line[i]) / Vector2.Distance(positions[i - 1], positions[i]));
            for (int k = 1; k <= to; k++) shown.Add(piece[k] * FigureArt.Unit);
            if (to % 1 > .01f) shown.Add(Vector2.Lerp(piece[(int)to], piece[(int)to + 1], to % 1) * FigureArt.Unit);
        }
        float whole = Segments.Length(shown);
        seen += (whole - seen) * Haste;
        for (float over = whole - seen; over > 0 && shown.Count > 1;)
        {
            var (end, before) = (shown[^1], shown[^2]);
            float piece = Vector2.Distance(end, before);
            if (piece > over) { shown[^1] = Vector2.Lerp(end, before, over / piece); break; }
            shown.RemoveAt(shown.Count - 1);
            over -= piece;
        }
        finger.Position = shown[^1];
    }
}
