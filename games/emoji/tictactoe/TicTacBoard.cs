namespace Tessarine.Games.Emoji.TicTacToe;

public enum Mark { None, User, Ai }

/// <summary>The plain rules: nine places, eight lines, and a bot that plays at random.</summary>
public sealed class TicTacBoard(Random random)
{
    /// <summary>Failed draws of the bot before it takes the first free place.</summary>
    const int Patience = 10;
    const int LastTurn = 5;

    /// <summary>Rows, columns, diagonals.</summary>
    public static readonly int[][] Lines = [[0, 1, 2], [3, 4, 5], [6, 7, 8], [0, 3, 6], [1, 4, 7], [2, 5, 8], [0, 4, 8], [2, 4, 6]];

    readonly Mark[] places = new Mark[9];

    public Mark this[int place] => places[place];
    public bool isUserTurn { get; private set; } = true;
    public int userTurnCounter { get; private set; }
    public bool isGameFinished { get; private set; }
    public bool hasUserWin { get; private set; }
    /// <summary>The completed line; nothing when the board is merely full.</summary>
    public int[]? Line { get; private set; }

    /// <summary>Two in a line, and the third place is free.</summary>
    public bool IsClose(Mark who) => !isGameFinished && Lines.Any(l => l.Count(p => places[p] == who) == 2 && l.Any(p => places[p] == Mark.None));

    /// <summary>False when the place is taken or it isn't the player's turn.</summary>
    public bool Play(int place)
    {
        if (places[place] != Mark.None || !isUserTurn || isGameFinished) return false;
        (places[place], isUserTurn) = (Mark.User, false);
        userTurnCounter++;
        Test();
        // a full board is lost
        if (!isGameFinished && userTurnCounter == LastTurn) isGameFinished = true;
        return true;
    }

    /// <summary>The bot's move; gives its place.</summary>
    public int AiTurn()
    {
        int place = random.Next(places.Length);
        for (int failed = 1; places[place] != Mark.None; failed++)
            place = failed < Patience ? random.Next(places.Length) : Array.IndexOf(places, Mark.None);
        places[place] = Mark.Ai;
        Test();
        isUserTurn = !isGameFinished;
        return place;
    }

    void Test()
    {
        Line = Lines.FirstOrDefault(l => places[l[0]] != Mark.None && l.All(p => places[p] == places[l[0]]));
        if (Line == null) return;
        (isGameFinished, hasUserWin) = (true, places[Line[0]] == Mark.User);
    }
}
