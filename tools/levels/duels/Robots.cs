/*
 * Measures how strong the robots are by letting three kinds of simulated player meet each of them
 * many times, and writes the shares of wins, draws and losses as a text table. Measure calls Add
 * once for a game; Add runs the matches in parallel and counts their results. Each game has a
 * method that plays one match on its own board, with its own robot and random numbers, and returns
 * 1, 0 or -1 from the player's side. Helpers such as Column, Cell, Worth and Shot choose the
 * player's moves by skill.
 */
using System.Numerics;
using System.Text;
using Tessarine.Games.Arcade.PingPong;
using Tessarine.Games.Duels;
using Tessarine.Games.Duels.FourInARow;
using Tessarine.Games.Duels.Ludo;
using Tessarine.Games.Duels.Pool;
using Tessarine.Games.Duels.TicTacToe;
using static Tessarine.Games.Duels.PlayerEnum;

namespace Tessarine.Levels;

/// <summary>
/// Plays simulated players against each robot of the duels and of ping-pong: a simple one goes anywhere, a sensible one wins
/// where he can and blocks where he must, a strong one also leaves out what hands the robot a win and seeks two threats at once.
/// </summary>
static class Robots
{
    /// <summary>Games with balls take longer to play.</summary>
    const int Matches = 1000, BallMatches = 100;
    /// <summary>
    /// The place in this array is the robot number that Add hands to the play functions, so the
    /// names made from it keep the same order.
    /// </summary>
    static readonly DifficultyEnum[] strengths = [DifficultyEnum.Easy, DifficultyEnum.Medium, DifficultyEnum.Hard];
    /// <summary>
    /// The order counts: Cell compares skills with &lt; and &gt;, and the table's columns follow
    /// it.
    /// </summary>
    enum Skill { Simple, Sensible, Strong }

    [Makes("duels")]
    public static string Measure(Wanted wanted)
    {
        var text = new StringBuilder("Made by `dotnet run -c Release --project tools/levels -- duels`. Won, drawn and lost by each player in a hundred matches.\n\n");
        text.Append($"{"game",-14}{"robot",-10}{string.Concat(Enum.GetValues<Skill>().Select(s => $"{s.ToString().ToLowerInvariant(),14}"))}\n");
        string[] named = [.. strengths.Select(s => $"{s}".ToLowerInvariant())];
        Add("4 in a row", named, (skill, robot, random) => Four(skill, strengths[robot], random));
        Add("tic-tac-toe", named, (skill, robot, random) => Tic(skill, strengths[robot], random));
        Add("ludo", named, (skill, robot, random) => Ludo(skill, strengths[robot], random));
        Add("pool", ["its only"], (skill, _, random) => Pool(skill, random), BallMatches);
        // The names stand for wins from -2 to 2, so robot - 2 turns the index 0 to 4 into that
        // number.
        Add("ping-pong", ["2 losses", "1 loss", "at first", "1 win", "2 wins"], (skill, robot, random) => PingPong(skill, robot - 2, random), BallMatches);
        File.WriteAllText(wanted.Beside("duels/robots.txt"), text.ToString());
        return text.ToString();

        void Add(string game, string[] robots, Func<Skill, int, Random, int> play, int matches = Matches)
        {
            for (int robot = 0; robot < robots.Length; robot++)
            {
                text.Append($"{game,-14}{robots[robot],-10}");
                foreach (var skill in Enum.GetValues<Skill>())
                {
                    // Match i gets a Random with seed i, the same for each robot and skill, and
                    // shares no state with the matches beside it. The ends may be counted in any
                    // order.
                    int[] ends = [.. Enumerable.Range(0, matches).AsParallel().WithDegreeOfParallelism(3).Select(i => play(skill, robot, new(i)))];
                    // Shares are rounded to whole percents, 437 of 1000 to 44, so the three in a
                    // cell needn't add up to 100.
                    string Share(int end) => $"{100f * ends.Count(e => e == end) / matches:0}";
                    text.Append($"{$"{Share(1)}/{Share(0)}/{Share(-1)}",14}");
                }
                text.Append('\n');
            }
        }
    }

    /// <summary>1 when the player wins, -1 when the robot does.</summary>
    static int Four(Skill skill, DifficultyEnum strength, Random random)
    {
        FourInARowBoard board = new();
        FourInARowBot bot = new(random) { currentDifficulty = strength };
        for (bool mine = true; !board.IsBoardFull(); mine = !mine)
        {
            int column = mine ? Column(board, skill, random) : bot.Choose(board), row = board.GetValidMoveRow(column);
            board[row, column] = mine ? Player1 : AI;
            // Whoever has just moved owns the line, since an earlier one would have ended the
            // match.
            if (board.LineThrough(row, column) != null) return mine ? 1 : -1;
        }
        return 0;
    }

    /// <summary>
    /// Needs a board with a free column; the loop in Four sees to that.
    /// </summary>
    static int Column(FourInARowBoard board, Skill skill, Random random)
    {
        int[] free = [.. Enumerable.Range(0, FourInARowBoard.Columns).Where(board.IsValidMove)];
        if (skill == Skill.Simple) return free[random.Next(free.Length)];
        // The player's own win comes before the block, because it ends the match at once.
        if ((board.WinningColumn(Player1) ?? board.WinningColumn(AI)) is { } forced) return forced;
        if (skill == Skill.Sensible) return free[random.Next(free.Length)];
        // Worth gives whole numbers and the random part stays below 1, so it only decides between
        // equals.
        return free.MaxBy(c => Worth(board, c) + random.NextDouble());
    }

    /// <summary>Two moves ahead: never hand over a win; two ways to win at once are worth most.</summary>
    static int Worth(FourInARowBoard board, int column)
    {
        int row = board.GetValidMoveRow(column);
        board[row, column] = Player1;
        // Column gets here only when the robot has no winning column, so one that shows up now was
        // opened by this disc.
        bool loses = board.WinningColumn(AI) != null;
        int threats = Enumerable.Range(0, FourInARowBoard.Columns).Count(c => board.GetValidMoveRow(c) is >= 0 and var r && board.isCheckWin(r, c, Player1));
        // The trial disc must go again, as the match continues on the same board.
        board[row, column] = None;
        // One threat two columns from the middle gives 10 - 2 = 8, or -92 if the robot could then
        // win. More than two threats count as two.
        return (loses ? -100 : 0) + 10 * Math.Min(2, threats) - Math.Abs(column - FourInARowBoard.Columns / 2);
    }

    static int Tic(Skill skill, DifficultyEnum strength, Random random)
    {
        TicTacToeBoard board = new();
        TicTacToeBot bot = new(random) { currentDifficulty = strength };
        for (bool mine = true; !board.IsBoardFull(); mine = !mine)
        {
            var (x, y) = mine ? Cell(board, skill, random) : bot.Choose(board);
            board[x, y] = mine ? Player1 : AI;
            if (board.GetWinner() != None) return mine ? 1 : -1;
        }
        return 0;
    }

    static (int, int) Cell(TicTacToeBoard board, Skill skill, Random random)
    {
        var free = board.Free().ToArray();
        if (skill > Skill.Simple && (board.WinningCell(Player1) ?? board.WinningCell(AI)) is { } forced) return forced;
        if (skill < Skill.Strong) return free[random.Next(free.Length)];
        return free.MaxBy(c =>
        {
            board[c.X, c.Y] = Player1;
            // The free cells are copied first because the count sets and clears cells on the board
            // while it runs.
            int threats = board.Free().ToArray().Count(t => { board[t.X, t.Y] = Player1; bool wins = board.GetWinner() == Player1; board[t.X, t.Y] = None; return wins; });
            board[c.X, c.Y] = None;
            // A threat outweighs the middle, and the middle outweighs chance: one threat in the
            // middle gives 12, two elsewhere give 20, each plus less than 1.
            return 10 * threats + (c is (1, 1) ? 2 : 0) + random.NextDouble();
        });
    }

    static int Ludo(Skill skill, DifficultyEnum strength, Random random)
    {
        LudoPlayer red = new(true), blue = new(false);
        LudoAI bot = new(random) { currentDifficulty = strength };
        // There is no draw here; the loop ends only when a move wins.
        for (bool mine = true; ;)
        {
            var (side, other) = mine ? (red, blue) : (blue, red);
            int value = side.Roll(random);
            var choices = side.GetNumberFromDice(value);
            if (choices.Count > 0)
            {
                int token = !mine ? bot.Choose(blue, red, choices, value) : skill == Skill.Simple ? choices[random.Next(choices.Count)] : choices.MaxBy(t => Worth(red, blue, t, value, skill));
                if (side.MoveToken(token, other).Won) return mine ? 1 : -1;
            }
            // Asked after the move, and also when the throw allowed none; the turn passes unless
            // the side may throw again.
            if (!side.PlaysAgain()) mine = !mine;
        }
    }

    /// <summary>The first token home wins: run with the front one; the strong also catch, and leave where they may be caught.</summary>
    static int Worth(LudoPlayer red, LudoPlayer blue, int token, int value, Skill skill)
    {
        // A token with a negative step isn't on the way yet and enters at step 0, whatever the
        // throw.
        int from = red.stepNum[token], to = from < 0 ? 0 : from + value;
        if (skill == Skill.Sensible) return to;
        bool catches = !LudoBoard.IsSafe(true, to) && blue.stepNum.Any(s => s >= 0 && LudoBoard.RingCell(false, s) is { } cell && cell == LudoBoard.RingCell(true, to));
        // From step 10 with a 4, a catch that also escapes a chaser is worth 14 + 60 + 20 = 94.
        return to + (catches ? 60 : 0) + (Chased(from) ? 20 : 0) - (Chased(to) ? 20 : 0);

        // Chased means that a blue token could reach this cell with one throw of 1 to 6. Each side
        // counts steps from its own start, so places are compared as ring cells.
        bool Chased(int step) => step >= 0 && !LudoBoard.IsSafe(true, step) && LudoBoard.RingCell(true, step) is { } cell
            && blue.stepNum.Any(s => s >= 0 && Enumerable.Range(1, 6).Any(n => LudoBoard.RingCell(false, s + n) == cell));
    }

    static int Pool(Skill skill, Random random)
    {
        const float step = 1 / 60f;
        const int mostShots = 2000;
        PoolMatch match = new();
        BilliardAI bot = new(random);
        for (int shots = 0; match.Winner == null; shots++)
        {
            // Turns a match without end into an error instead of a run that hangs.
            if (shots > mostShots) throw new InvalidOperationException("The match never ends.");
            // The robot plays blue and the simulated player red.
            var (direction, power) = match.billiardTurn == BilliardTurn.BlueTurn ? bot.MakeMove(match) : Shot(match, skill, random);
            // The balls must come to rest before the winner and the turn are looked at again.
            match.StrikeBall(direction, power);
            while (match.IsRolling) match.Step(step);
        }
        return match.Winner == BilliardTurn.RedTurn ? 1 : -1;
    }

    /// <summary>Straight at any red ball, or at the one nearest to a pocket; the strong aim beside it, so that it rolls into a pocket, and heed the black ball's fear.</summary>
    static (Vector2 Direction, float Power) Shot(PoolMatch match, Skill skill, Random random)
    {
        const float least = 2, more = 1.5f, steady = .01f;
        var cue = match.Cue.Position;
        // At least one wanted ball must be left, or the choices below have nothing to pick from.
        Vector2[] own = [.. match.Wanted().Select(i => match.Table.Balls[i].Position)];
        float power = least + more * random.NextSingle();
        if (skill == Skill.Simple) return (Vector2.Normalize(own[random.Next(own.Length)] - cue), power);
        if (skill == Skill.Sensible) return (Vector2.Normalize(own.MinBy(b => PoolTable.Pockets.Min(p => Vector2.Distance(p, b))) - cue), power);
        // Aims at where the cue ball's centre must be on contact: two radii behind the ball, seen
        // from the pocket. The dot product is 1 for a straight shot and 0 for a right-angled cut;
        // each unit from ball to pocket costs .15.
        var ways = from ball in own
                   from pocket in PoolTable.Pockets
                   let along = Vector2.Normalize(pocket - ball)
                   let way = Vector2.Normalize(ball - along * 2 * PoolTable.Radius - cue)
                   orderby Vector2.Dot(way, along) - .15f * Vector2.Distance(ball, pocket) descending
                   select way;
        // An error of up to .01 radians either way, the same for all four candidates.
        float off = (random.NextSingle() * 2 - 1) * steady;
        Vector2[] best = [.. ways.Take(4).Select(w => Vector2.Transform(w, Matrix3x2.CreateRotation(off)))];
        // The cast to a nullable lets "none found" come back as null rather than as a zero vector;
        // then the best way is played although it sinks the black ball.
        return (best.Cast<Vector2?>().FirstOrDefault(w => !match.WouldSinkBlackTooEarly(w!.Value, power)) ?? best[0], power);
    }

    /// <summary>The simple push the ball back; the sensible wait for it and swing late; the strong place it.</summary>
    static int PingPong(Skill skill, int wins, Random random)
    {
        PingPongManager match = new(random, wins: wins);
        return PingPongHand.Wins(match, skill switch
        {
            Skill.Simple => new PingPongBeginner(random).Finger,
            Skill.Sensible => new PingPongHand(random, off: .6f).Finger,
            _ => new PingPongHand(random).Finger,
        }) ? 1 : -1;
    }
}
