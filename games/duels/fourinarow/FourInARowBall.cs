namespace Tessarine.Games.Duels.FourInARow;

/// <summary>A disc: held above the board, led by the pointer, dropped into a column.</summary>
public sealed class FourInARowBall : Component
{
    /// <summary>Stage units a second on the way to its column.</summary>
    const float SlideSpeed = 1000;
    const float Swing = 8, SwingAt = 900, Held = 1.2f;
    const float Left = FourInARowScene.Left - 40, Right = FourInARowScene.Right + 40;

    /// <summary>Share of its distance from the finger that is left after each step: it is drawn there, not thrown.</summary>
    const float Nears = .75f;
    float offset, swing;
    int lit = -1;

    public bool isRed { get; set; }
    public bool isPlaced { get; private set; }
    public bool isDrag { get; private set; }
    public required FourInARowController Game { get; set; }
    public required FourInARowView View { get; set; }

    protected override void OnCreated()
    {
        Object.Show(FourArt.Shown(isRed));
        Object.Scale = new(Held);
    }

    protected override void OnStep()
    {
        if (isPlaced) return;
        if (Time.IsHeld) { if (Input.Pointer.Cancelled) LetGo(); return; }
        float before = Object.X;
        if (isRed && Game.isBattleStarted && Game.currentState == GameStateEnum.Player1Turn) Follow(Input.Pointer);
        float target = Math.Clamp((Object.X - before) / Time.Delta / SwingAt, -1, 1) * -Swing;
        swing += (target - swing) * .2f;
        Object.Turn = swing;
    }

    void Follow(Finger f)
    {
        // a finger that was put down during the robot's turn takes it, too
        if (f.Held && !isDrag)
        {
            Object.KillTweens();
            (isDrag, offset) = (true, Object.X - f.Position.X);
        }
        if (!isDrag) { Hover(f); return; }
        if (f.Cancelled) { LetGo(); return; }
        offset *= Nears;
        Object.X = Math.Clamp(f.Position.X + offset, Left, Right);
        int? column = FourInARowScene.ColumnAt(f.Position);
        if (column != lit)
        {
            if (column is { } c) Session.Play(FourSounds.Over);
            View.Light(column, column is { } over ? Game.Board.GetValidMoveRow(over) : -1);
            lit = column ?? -1;
        }
        if (f.Held) return;
        LetGo();
        if (column is { } there && !Game.CellClicked(there) && !Game.isClickedAlready)
        {
            Session.Play(FourSounds.Full);
            Object.Shake(14, .26f);
        }
    }

    /// <summary>The disc glides over the column to which the mouse points, and a ring shows where it would rest.</summary>
    void Hover(Finger f)
    {
        int? column = f.Seen && !f.Down && !View.Teaches ? FourInARowScene.ColumnAt(f.Position) : null;
        View.Hover(column, column is { } over ? Game.Board.GetValidMoveRow(over) : -1);
        if (column is { } c) Object.X += (FourInARowScene.X(c) - Object.X) * (1 - Nears);
    }

    void LetGo()
    {
        isDrag = false;
        View.Light(null, -1);
        lit = -1;
    }

    /// <summary>Slides above its column, then falls behind the plate.</summary>
    public void _MoveBall(int column, int row, Action arrived, Action landed)
    {
        isPlaced = true;
        View.Hover(null, -1);
        View.Flash(column);
        Object.TurnTo(0, .1f);
        Object.MoveAt(new(FourInARowScene.X(column), Object.Y), SlideSpeed).Then(() =>
        {
            Object.ScaleTo(1, .08f);
            Object.FallTo(FourInARowScene.Y(row) + 3, 0, () => { Session.Play(FourSounds.Lands(row)); View.Lands(column, row); landed(); });
            arrived();
        });
    }
}
