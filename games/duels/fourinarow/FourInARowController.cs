using static Tessarine.Games.Duels.FourInARow.FourInARowBoard;
using static Tessarine.Games.Duels.GameStateEnum;
using static Tessarine.Games.Duels.PlayerEnum;

namespace Tessarine.Games.Duels.FourInARow;

public sealed class FourInARowManager : Match
{
    /// <summary>The line is marked a second after the drop; then the player has time to see it.</summary>
    const float Seen = FourInARowController.MarkAfter + 1.5f;
    protected override MatchRules Rules { get; } = new(MatchRules.Levels("4 in a Row", "fourinarowlevel", "FourInARow")) { WinPause = Seen, LosePause = Seen };
    protected override void StartGame() => Scene.Find<FourInARowController>()!.StartGame();
    protected override bool HasLanded => Scene.Find<FourInARowController>() is not { IsFalling: true };
}

/// <summary>Whose turn it is, the disc in hand, what a drop brings.</summary>
public sealed class FourInARowController : Component
{
    public const float MarkAfter = 1;
    /// <summary>Seconds until the robot drops its disc: hardly any where it ends or stops a line.</summary>
    const float Thinks = .9f, Knows = .4f;
    const float NextDisc = .25f;

    readonly FourInARowBall?[,] ballFixed = new FourInARowBall?[Rows, Columns];
    FourInARowBot bot = null!;
    FourInARowBall? ball;

    public FourInARowBoard Board { get; } = new();
    public GameStateEnum currentState { get; private set; } = Player1Turn;
    public PlayerEnum winner { get; private set; }
    /// <summary>A drop is on its way; the next disc clears it.</summary>
    public bool isClickedAlready { get; private set; }
    public bool isBattleStarted { get; private set; }
    /// <summary>Discs that have not come to rest yet: a quick robot drops its own while the player's still falls.</summary>
    int falling;
    public bool IsFalling => falling > 0;
    public FourInARowBall? Ball => ball.OrGone();

    public required FourInARowManager Manager { get; set; }
    public FourInARowView View { get; set; } = null!;

    protected override void OnCreated() => bot = new(new Random(Random.Next()), Log.Info);

    public void StartGame()
    {
        isBattleStarted = true;
        ChangeAIDifficulty((int)Strength.Here.Now);
        View.Players.Meet(Strength.Here);
        SpawnNewBall();
    }

    public void ChangeAIDifficulty(int index) => bot.currentDifficulty = (DifficultyEnum)index;

    /// <summary>The player's disc waits above the board.</summary>
    bool IsInHand => Ball is { isRed: true, isPlaced: false };
    int? early;

    /// <summary>A tap that comes before the player's disc: its column answers, and it counts if he has seen what the robot does.</summary>
    protected override void OnStep()
    {
        var f = Input.Pointer;
        if (IsInHand || f.Cancelled || !isBattleStarted || currentState == GameOver) { early = null; return; }
        if (f.Pressed && FourInARowScene.ColumnAt(f.Position) is { } column)
        {
            early = column;
            View.Flash(column);
            Session.Play(FourSounds.Over);
        }
        if (!f.Released || early is not { } wanted) return;
        early = null;
        if (Ball is { isRed: false, isPlaced: true }) AsSoonAs(() => IsInHand, () => { if (!CellClicked(wanted)) Session.Play(FourSounds.Full); });
    }

    void SpawnNewBall()
    {
        isClickedAlready = false;
        ball = View.Spawn(currentState == Player1Turn);
    }

    /// <summary>The player lets go over a column. False when the disc stays in hand.</summary>
    public bool CellClicked(int column)
    {
        if (isClickedAlready || currentState != Player1Turn || Ball == null) return false;
        if (!Board.IsValidMove(column)) return false;
        isClickedAlready = true;
        Drop(column, Player1);
        if (currentState == GameOver) return true;
        // a second player's turn for a moment, then the bot's
        currentState = Player2Turn;
        currentState = AITurn;
        Run(BotMove());
        return true;
    }

    IEnumerator<Wait> BotMove()
    {
        float answers = (Board.WinningColumn(AI) ?? Board.WinningColumn(Player1)) == null ? Thinks : Knows;
        View.Think(answers);
        yield return Wait.Seconds(answers);
        // its disc may still be on the way
        while (Ball is not { isPlaced: false }) yield return Wait.Step;
        int column = bot.Choose(Board);
        View.Decide(column);
        isClickedAlready = true;
        Drop(column, AI);
    }

    void Drop(int column, PlayerEnum piece)
    {
        int row = Board.GetValidMoveRow(column);
        Board[row, column] = piece;
        var disc = ball!;
        ballFixed[row, column] = disc;
        falling++;
        CheckWin(row, column);
        disc._MoveBall(column, row, () =>
        {
            if (currentState == AITurn && piece == AI) currentState = Player1Turn;
            if (currentState != GameOver) Call(SpawnNewBall, NextDisc);
        }, () => falling--);
        View.Watch(Board);
    }

    void CheckWin(int row, int column)
    {
        if (Board.LineThrough(row, column) is { } line)
        {
            (currentState, winner) = (GameOver, line.Winner);
            Call(() => View.Mark(line, [.. line.Cells.Select(c => ballFixed[c.Row, c.Column]!)]), MarkAfter);
            if (winner == Player1) Manager.AddRedPoint(); else Manager.AddBluePoint();
        }
        else if (Board.IsBoardFull())
        {
            currentState = GameOver;
            Manager.ShowDraw(View.Object, 820, View.Empty);
        }
    }
}
