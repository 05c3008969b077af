namespace Tessarine.Games.Blocks.Hexagon;

/// <summary>A piece of wax: where its cells belong, where it waits, and what it covers now.</summary>
/// <param name="defaultPositions">Its cells in the solution, by column, then row; the first one is its anchor.</param>
/// <param name="bottomPosition">The cell of the tray where its anchor waits.</param>
/// <param name="isRedundant">The board can be filled without it.</param>
public sealed record Piece(int id, HexCell[] defaultPositions, HexCell bottomPosition, bool isRedundant)
{
    public enum Status { Dragging, OnBoard, OnBottom, OnTween }

    /// <summary>Whether a hand can take it; the board itself only asks what is covered.</summary>
    public Status status { get; set; } = Status.OnBottom;
    public IReadOnlyList<HexCell> boardPositions { get; internal set; } = [];
    public HexCell center => defaultPositions[0];
    public bool IsOnBoard => boardPositions.Count > 0;

    /// <summary>Its cells when its anchor lies there.</summary>
    public HexCell[] At(HexCell anchor) => [.. defaultPositions.Select(c => c.Moved(center, anchor))];
}

/// <summary>The board's rules: which cells are free, where a piece fits, when all is full, and what a hint shows.</summary>
public sealed class TileRegion
{
    /// <summary>A piece falls into place within one cell edge.</summary>
    public const float Reach = 1;

    readonly Dictionary<HexCell, Piece?> slots;
    readonly List<(Piece Piece, Piece Place)> hints = [];

    public IReadOnlyList<Piece> pieces { get; }
    /// <summary>Every open cell, and what lies on it.</summary>
    public IReadOnlyDictionary<HexCell, Piece?> Slots => slots;
    /// <summary>Pieces that have had a hint, each with the piece whose place it was shown.</summary>
    public IReadOnlyList<(Piece Piece, Piece Place)> hintPieces => hints;
    public bool IsFull => slots.Values.All(p => p != null);
    /// <summary>Some piece of the tray still fits somewhere.</summary>
    public bool HasRoom => pieces.Any(p => !p.IsOnBoard && slots.Keys.Any(c => Fits(p, c)));

    /// <param name="prefs">The placement of an earlier win; what doesn't fit waits in the tray.</param>
    public TileRegion(GameLevel level, LevelPrefs? prefs = null)
    {
        slots = level.Open.ToDictionary(c => c, _ => (Piece?)null);
        pieces = [.. level.Pieces];
        foreach (var saved in (prefs?.piecesPrefs ?? []).OfType<PiecePrefs>())
            if (saved.id >= 0 && saved.id < pieces.Count && !pieces[saved.id].IsOnBoard && HexCell.Read(saved.boardPosition) is { } anchor) Place(pieces[saved.id], anchor);
    }

    public bool Fits(Piece piece, HexCell anchor) => piece.At(anchor).All(c => slots.TryGetValue(c, out var other) && (other == null || other == piece));

    /// <summary>The free cell next to a piece's anchor, if it lies within reach and the whole piece fits there.</summary>
    /// <param name="at">In cell edges, with y up.</param>
    public HexCell? CheckMatch(Piece piece, Vector2 at)
    {
        var near = slots.Where(s => s.Value == null).Select(s => s.Key).MinBy(c => Vector2.DistanceSquared(c.Centre, at));
        return slots.ContainsKey(near) && Vector2.Distance(near.Centre, at) < Reach && Fits(piece, near) ? near : null;
    }

    public bool Place(Piece piece, HexCell anchor)
    {
        if (!Fits(piece, anchor)) return false;
        Take(piece);
        piece.boardPositions = piece.At(anchor);
        foreach (var c in piece.boardPositions) slots[c] = piece;
        piece.status = Piece.Status.OnBoard;
        return true;
    }

    /// <summary>Its cells are free again at once.</summary>
    public void Take(Piece piece)
    {
        foreach (var c in piece.boardPositions) slots[c] = null;
        piece.boardPositions = [];
        piece.status = Piece.Status.OnBottom;
    }

    public LevelPrefs SavePrefs() => new() { piecesPrefs = [.. pieces.Where(p => p.IsOnBoard).Select(p => new PiecePrefs(p.id, $"{p.boardPositions[0]}"))] };

    // ------------------------------------------------------------------ hints

    /// <summary>Itself first, then all others that could lie in its place.</summary>
    IEnumerable<Piece> FindSamePieces(Piece piece) => pieces.Where(q => q != piece && piece.At(q.center).SequenceEqual(q.defaultPositions)).Prepend(piece);

    static bool LiesOn(Piece piece, Piece place) => piece.IsOnBoard && piece.boardPositions[0] == place.center;

    /// <summary>True when a piece of that shape lies just where the hint showed it.</summary>
    public bool IsFollowed((Piece Piece, Piece Place) hint) => FindSamePieces(hint.Piece).Any(p => LiesOn(p, hint.Place));

    /// <summary>
    /// A place for one more piece: first for those that lie wrong on the board, then for those in the tray. Nothing when every
    /// piece lies right or has had its hint.
    /// </summary>
    public (Piece Piece, Piece Place)? ShowHint()
    {
        if (NextHint() is not { } hint) return null;
        hints.Add(hint);
        return hint;
    }

    public (Piece Piece, Piece Place)? NextHint()
    {
        var open = pieces.Where(p => !p.isRedundant && p.status != Piece.Status.Dragging && hints.All(h => h.Piece != p)).ToArray();
        var wrong = open.Where(p => p.IsOnBoard && !FindSamePieces(p).Any(q => LiesOn(p, q)));
        foreach (var piece in wrong.Concat(open.Where(p => !p.IsOnBoard)))
        {
            var same = FindSamePieces(piece).ToArray();
            if (same.FirstOrDefault(q => !q.isRedundant && !same.Any(p => LiesOn(p, q))) is { } place) return (piece, place);
        }
        return null;
    }
}
