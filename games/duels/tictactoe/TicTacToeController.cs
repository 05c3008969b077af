using static Tessarine.Games.Duels.GameStateEnum;
using static Tessarine.Games.Duels.PlayerEnum;

namespace Tessarine.Games.Duels.TicTacToe;

public sealed class TicTacToeManager : Match
{
    protected override MatchRules Rules { get; } = new(MatchRules.Levels("TicTacToe", "TicTacToe", "TicTacTow")) { WinPause = 2.2f, LosePause = 2 };
    protected override bool HasLanded => Scene.Find<TicTacToeController>() is not { View.IsRolling: true };
    protected override void StartGame() => Scene.Find<TicTacToeController>()!.StartGame();
}

/// <summary>Taps, the bot's answers, the end.</summary>
public sealed class TicTacToeController : Component
{
    /// <summary>Seconds until the robot answers: hardly any where there is nothing to think about.</summary>
    const float Thinks = 1, Knows = .45f;
    const float BannerAfter = .2f;
    TicTacToeBot aiController = null!;

    public TicTacToeBoard Board { get; } = new();
    public GameStateEnum currentState { get; private set; } = Player1Turn;
    /// <summary>The countdown is over.</summary>
    public bool IsOpen { get; private set; }
    public required TicTacToeManager Manager { get; set; }
    public TicTacToeView View { get; set; } = null!;

    protected override void OnCreated() => aiController = new(new Random(Random.Next()), Log.Info);

    public void StartGame()
    {
        IsOpen = true;
        ChangeAIDifficulty((int)Strength.Here.Now);
        View.Players.Meet(Strength.Here);
        View.ChangeBG(currentState);
    }

    public void ChangeAIDifficulty(int index) => aiController.currentDifficulty = (DifficultyEnum)index;

    /// <summary>Pressed during the robot's turn: played after it, if the cell is still free.</summary>
    public (int X, int Y)? Early => IsPressKept ? early : null;
    (int X, int Y) early;

    public void CellClicked(int x, int y)
    {
        if (currentState == GameOver) return;
        if (Board[x, y] != None) { View.Refuse(x, y); return; }
        early = (x, y);
        AsSoonAs(() => IsOpen && currentState == Player1Turn, () => { if (Board[x, y] == None) Play(x, y); });
    }

    void Play(int x, int y)
    {
        Place(x, y, Player1);
        if (currentState == GameOver) return;
        // a second player's turn for a moment, then the bot's
        currentState = Player2Turn;
        currentState = AITurn;
        float answers = IsPlain() ? Knows : Thinks;
        // who answers at once needn't say that it's his turn
        if (answers == Thinks) Banner();
        var choice = aiController.Choose(Board);
        View.Think(choice.X, choice.Y, answers);
        Call(() =>
        {
            var gap = Board.WinningCell(Player1);
            Place(choice.X, choice.Y, AI);
            if (currentState == GameOver) return;
            currentState = Player1Turn;
            // an easy robot doesn't see every line
            if (gap is { } c && Board[c.X, c.Y] == None) View.Oops(); else Banner();
        }, answers);
    }

    /// <summary>His first answer, the last free cell, and a line that he ends or stops.</summary>
    bool IsPlain() => !aiController.isFirstMove || Board.Free().Count() == 1 || Board.WinningCell(AI) != null || Board.WinningCell(Player1) != null;

    void Banner() => Call(() => View.ChangeBG(currentState), BannerAfter);

    void Place(int x, int y, PlayerEnum owner)
    {
        Board[x, y] = owner;
        View.Put(x, y, owner);
        CheckWinCondition();
        View.Breathe(Board);
    }

    void CheckWinCondition()
    {
        int[] lines = [.. Board.FullLines()];
        if (lines.Length == 0 && !Board.IsBoardFull()) return;
        currentState = GameOver;
        if (lines.Length == 0)
        {
            Log.Info("Draw");
            View.EndBanners();
            Manager.ShowDraw(View.Object, 300, View.Empty);
            return;
        }
        bool red = Board.GetWinner() == Player1;
        Log.Info(red ? "Red Win" : "Blue Win");
        View.Win(lines, red);
        if (red) Manager.AddRedPoint(); else Manager.AddBluePoint();
    }
}
