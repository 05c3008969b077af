namespace Tessarine.Games.Sorting.Stacks;

/// <summary>
/// The rules of every stack-sorting game, without a picture. The run of one colour on top of a post moves onto an empty post
/// or onto its own colour, as far as there is room. The level is won when every post is empty or full of one colour.
/// A finished move counts every bomb down, but a completed post defuses the bombs of its colour and opens the locks it is the key of.
/// </summary>
public sealed class StackBoard
{
    public const int TallestPost = 8;

    readonly byte[] colours;          // by piece
    readonly StackObstacle[] obstacles;
    readonly byte[] obstaclePieces;   // by obstacle
    readonly short[] left;            // by obstacle: a bomb's moves; any other active one 1; 0 when it is over
    readonly byte[] locks;            // by piece: closed locks on it
    readonly Stack<StackMove> history = [];
    byte[] slots, counts, capacities; // slots: TallestPost places a post, the bottom first

    public StackBoard(StackLevel level)
    {
        int posts = level.Posts.Count;
        (slots, counts, capacities) = (new byte[posts * TallestPost], new byte[posts], new byte[posts]);
        colours = [.. level.Posts.SelectMany(p => p.Colours).Select(c => checked((byte)c))];
        locks = new byte[colours.Length];
        int piece = 0;
        for (int p = 0; p < posts; p++)
        {
            var post = level.Posts[p];
            if (post.Capacity is < 1 or > TallestPost || post.Colours.Count > post.Capacity)
                throw new ArgumentException($"post {p} can't hold {post.Colours.Count} pieces in {post.Capacity} slots");
            capacities[p] = (byte)post.Capacity;
            foreach (int _ in post.Colours) slots[p * TallestPost + counts[p]++] = (byte)piece++;
        }
        obstacles = [.. level.Obstacles];
        (obstaclePieces, left) = (new byte[obstacles.Length], new short[obstacles.Length]);
        for (int i = 0; i < obstacles.Length; i++)
        {
            var o = obstacles[i];
            if (o.Kind == StackObstacleKind.None) continue;
            if ((uint)o.Post >= posts || (uint)o.FromTop >= counts[o.Post]) throw new ArgumentException($"obstacle {i} sits on no piece");
            obstaclePieces[i] = slots[o.Post * TallestPost + counts[o.Post] - 1 - o.FromTop];
            left[i] = o.Kind == StackObstacleKind.Bomb ? (short)o.Value : (short)1;
            if (o.Kind == StackObstacleKind.Lock) locks[obstaclePieces[i]]++;
        }
    }

    StackBoard(StackBoard b)
    {
        (colours, obstacles, obstaclePieces) = (b.colours, b.obstacles, b.obstaclePieces);
        (left, locks, slots) = ([.. b.left], [.. b.locks], [.. b.slots]);
        (counts, capacities, Outcome) = ([.. b.counts], b.capacities, b.Outcome);
    }

    /// <summary>The same position with nothing to take back: for trying moves out.</summary>
    public StackBoard Copy() => new(this);

    // what is

    public StackOutcome Outcome { get; private set; }
    public int PostCount => counts.Length;
    public int PieceCount => colours.Length;
    public int Capacity(int post) => capacities[post];
    public int Count(int post) => counts[post];
    public int Room(int post) => capacities[post] - counts[post];
    /// <summary>The pieces of a post from its bottom to its top. A piece keeps its number for the whole level: they run post by post, each from the bottom.</summary>
    public ReadOnlySpan<byte> Pieces(int post) => slots.AsSpan(post * TallestPost, counts[post]);
    public int Colour(int piece) => colours[piece];
    /// <summary>-1 for an empty post.</summary>
    public int TopColour(int post) => counts[post] == 0 ? -1 : colours[Pieces(post)[^1]];
    public bool IsLocked(int piece) => locks[piece] > 0;

    public bool IsComplete(int post) => counts[post] == capacities[post] && IsOneColour(post);

    /// <summary>Every post is empty or complete.</summary>
    public bool IsSorted()
    {
        for (int p = 0; p < PostCount; p++) if (counts[p] > 0 && !IsComplete(p)) return false;
        return true;
    }

    public bool IsOneColour(int post)
    {
        var pieces = Pieces(post);
        foreach (byte p in pieces) if (colours[p] != colours[pieces[0]]) return false;
        return true;
    }

    /// <summary>How many pieces on top share a colour and are free to go; none when the topmost is locked.</summary>
    public int TopRun(int post)
    {
        var pieces = Pieces(post);
        int run = 0;
        while (run < pieces.Length && colours[pieces[^(run + 1)]] == colours[pieces[^1]] && locks[pieces[^(run + 1)]] == 0) run++;
        return run;
    }

    /// <summary>Can this post be the source of a move?</summary>
    public bool CanLift(int post) => Outcome == StackOutcome.Playing && TopRun(post) > 0 && !IsComplete(post);

    /// <summary>How many pieces a move would take; 0 when it isn't allowed.</summary>
    public int MoveCount(int from, int to)
    {
        if (from == to || counts[from] == 0 || counts[to] == capacities[to]) return 0;
        if (counts[to] > 0 && TopColour(to) != TopColour(from)) return 0;
        return CanLift(from) ? Math.Min(TopRun(from), Room(to)) : 0;
    }

    public IEnumerable<StackStep> Moves()
    {
        for (int from = 0; from < PostCount; from++)
            for (int to = 0; to < PostCount; to++)
                if (MoveCount(from, to) > 0) yield return new(from, to);
    }

    public StackObstacle Obstacle(int i) => obstacles[i];
    public int ObstacleCount => obstacles.Length;
    public int PieceUnder(int obstacle) => obstaclePieces[obstacle];
    public bool IsActive(int obstacle) => left[obstacle] > 0;
    public int MovesLeft(int bomb) => left[bomb];
    /// <summary>The first obstacle of a kind that is still active, or -1: the one a booster takes.</summary>
    public int FirstActive(StackObstacleKind kind)
    {
        for (int i = 0; i < obstacles.Length; i++) if (obstacles[i].Kind == kind && IsActive(i)) return i;
        return -1;
    }

    // what happens

    /// <summary>Null when the move isn't allowed; nothing has changed then.</summary>
    public StackMove? Move(int from, int to)
    {
        int n = MoveCount(from, to);
        if (n == 0) return null;
        var top = Pieces(from)[^n..].ToArray();
        Array.Reverse(top);
        var move = new StackMove(from, to, [.. top]);
        Apply(from, to, n, move);
        history.Push(move);
        return move;
    }

    /// <summary>The same move without a report and without a way back: for searches.</summary>
    public bool Try(int from, int to)
    {
        int n = MoveCount(from, to);
        if (n > 0) Apply(from, to, n, null);
        return n > 0;
    }

    public bool CanTakeBack => Outcome == StackOutcome.Playing && history.Count > 0;

    /// <summary>
    /// Puts the last move's pieces back and returns that move; null when there is none or the level is over.
    /// Obstacles stay as they are: counts aren't given back and opened locks stay open.
    /// </summary>
    public StackMove? TakeBack()
    {
        if (!CanTakeBack) return null;
        var move = history.Pop();
        Shift(move.To, move.From, move.Count);
        return move;
    }

    /// <summary>The moves so far can't be taken back any more.</summary>
    public void ForgetMoves() => history.Clear();

    /// <summary>A new empty post like the first one. Returns its number.</summary>
    public int AddPost()
    {
        int post = PostCount;
        slots = [.. slots, .. new byte[TallestPost]];
        counts = [.. counts, 0];
        capacities = [.. capacities, capacities[0]];
        return post;
    }

    /// <summary>Defuses a bomb or opens a lock; false when it is over already.</summary>
    public bool Remove(int obstacle)
    {
        if (Outcome != StackOutcome.Playing || !IsActive(obstacle)) return false;
        left[obstacle] = 0;
        if (obstacles[obstacle].Kind == StackObstacleKind.Lock) locks[obstaclePieces[obstacle]]--;
        return true;
    }

    /// <summary>Counts one move for a single bomb, without a move; false when it is over already.</summary>
    public bool CountDown(int bomb)
    {
        if (Outcome != StackOutcome.Playing || obstacles[bomb].Kind != StackObstacleKind.Bomb || !IsActive(bomb)) return false;
        TellObstacle(bomb, -1, null);
        return true;
    }

    /// <summary>Ends the level for a reason that isn't on the board. A won one stays won.</summary>
    public void Lose() { if (Outcome == StackOutcome.Playing) Outcome = StackOutcome.Lost; }

    void Apply(int from, int to, int n, StackMove? report)
    {
        Shift(from, to, n);
        bool completed = IsComplete(to);
        // the win comes first: a bomb can't take it back
        if (completed && IsSorted()) Outcome = StackOutcome.Won;
        for (int i = 0; i < obstacles.Length; i++)
            if (left[i] > 0) TellObstacle(i, completed ? TopColour(to) : -1, report);
        if (report == null) return;
        report.Completed = completed;
        report.Outcome = Outcome;
    }

    void TellObstacle(int i, int completedColour, StackMove? report)
    {
        if (obstacles[i].Kind == StackObstacleKind.Lock)
        {
            if (completedColour != obstacles[i].Value) return;
            left[i] = 0;
            locks[obstaclePieces[i]]--;
            report?.OpenedLocks.Add(i);
        }
        else if (obstacles[i].Kind == StackObstacleKind.Bomb)
        {
            if (completedColour == colours[obstaclePieces[i]]) { left[i] = 0; report?.DefusedBombs.Add(i); return; }
            left[i]--;
            report?.TickedBombs.Add(i);
            if (left[i] > 0) return;
            report?.ExplodedBombs.Add(i);
            if (Outcome == StackOutcome.Playing) Outcome = StackOutcome.Lost;
        }
    }

    /// <summary>The top piece goes first, so a moved run arrives upside down; back again, it stands as before.</summary>
    void Shift(int from, int to, int n)
    {
        for (; n > 0; n--) slots[to * TallestPost + counts[to]++] = slots[from * TallestPost + --counts[from]];
    }
}
