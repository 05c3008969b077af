namespace Tessarine.Games.Tiles;

/// <summary>Turns touches into picks: a press lifts a free tile, letting go near it takes it.</summary>
public sealed class InputController : Component
{
    /// <summary>World units from the tile within which letting go takes it, for tiles of the usual size.</summary>
    const float Reach = 1, UsualSize = 1.92f;
    const float ShakeAgain = .15f;
    const int MostFingers = 10;

    readonly TilePiece?[] held = new TilePiece?[MostFingers], shaken = new TilePiece?[MostFingers];
    double shakenAt = -1;

    public required Pile Pile { get; set; }
    public required UIManager UI { get; set; }
    /// <summary>While the first level points at a tile, nothing else can be taken.</summary>
    public Tile? onlyTile { get; set; }

    LevelManager Level => Pile.Level;
    bool allowInput => Level.IsOpen && allowTouch;
    /// <summary>A booster may still be at work: what is touched now is taken as soon as it has done.</summary>
    bool allowTouch => Level.Outcome == Outcome.Playing && !Level.holder.IsFull && !UI.IsFrontObjectActive() && !UserInactivityChecker.instance.AdShowing;

    protected override void OnStep()
    {
        if (!allowInput) UnHoldAllTiles();
        if (!allowTouch) return;
        for (int i = 0; i < Math.Min(MostFingers, Input.Fingers.Count); i++)
        {
            var finger = Input.Fingers[i];
            if (finger.Cancelled) { held[i]?.UnHold(); held[i] = null; continue; }
            if (finger.Pressed) Press(i, finger.PressedAt);
            if (finger.Released) Release(i, finger.Position);
        }
    }

    /// <summary>The topmost tile there: of the highest layer, and in it the one drawn last.</summary>
    TilePiece? At(Vector2 place)
    {
        TilePiece? top = null;
        foreach (var piece in Pile.Pieces)
        {
            var tile = piece.Tile;
            if (tile.isTaken || !Covers(piece, place)) continue;
            if (top == null || (tile.layer, tile.spot.sortingOrder).CompareTo((top.Tile.layer, top.Tile.spot.sortingOrder)) > 0) top = piece;
        }
        return top;
    }

    /// <summary>With its lip.</summary>
    bool Covers(TilePiece piece, Vector2 place)
    {
        var away = Vector2.Abs(place - piece.Home - new Vector2(0, TileArt.Lip / 2 * Pile.Size)) * 2 / Pile.Size;
        return away.X <= TileArt.Width && away.Y <= TileArt.Height + TileArt.Lip;
    }

    void Press(int finger, Vector2 place)
    {
        var piece = At(place);
        held[finger]?.UnHold();
        held[finger] = null;
        if (piece == null) return;
        if (onlyTile != null && piece.Tile != onlyTile)
        {
            Pile.Find(onlyTile)?.Beckon();
            GameAudio.inst?.PlayWrongTile();
            return;
        }
        if (!Level.IsOpen) { PressEarly(piece); return; }
        if (Level.CanPick(piece.Tile)) { (held[finger] = piece).SetHold(); return; }
        if (shaken[finger] == piece && Time.Now - shakenAt < ShakeAgain) return;
        (shaken[finger], shakenAt) = (piece, Time.Now);
        piece.Shake();
        // those that lie on it show themselves
        foreach (var upper in Pile.Pieces) if (!upper.Tile.isTaken && upper.Tile.layer > piece.Tile.layer && upper.Tile.spot.Overlaps(piece.Tile.spot)) upper.Object.Punch(.07f);
        GameAudio.inst?.PlayWrongTile();
    }

    /// <summary>Only on a tile that lies still: one that flies is touched by chance.</summary>
    void PressEarly(TilePiece piece)
    {
        var (tile, spot) = (piece.Tile, piece.Tile.spot);
        if (!Level.CanPick(tile) || Vector2.Distance(piece.Object.Position, piece.Home) > TileArt.Width / 4 * Pile.Size) return;
        piece.Object.Punch(.07f);
        AsSoonAs(() => allowInput, () => { if (tile.spot == spot && Level.CanPick(tile)) UI.Pick(tile); });
    }

    void Release(int finger, Vector2 place)
    {
        if (held[finger] is not { } piece) return;
        held[finger] = null;
        float reach = Reach * Level.generator.gridData.tileSize.x / UsualSize;
        // corners lie farther from the middle than that, and are the tile all the same
        bool isNear = Covers(piece, place) || Vector2.Distance(Scene.Camera.ToWorld(place), Scene.Camera.ToWorld(piece.Home)) < reach;
        if (!isNear || !Level.CanPick(piece.Tile)) { piece.UnHold(); return; }
        onlyTile = null;
        UI.Pick(piece.Tile);
    }

    /// <summary>A whole tap, which something above the board has heard.</summary>
    public void Tap(Vector2 place)
    {
        if (!allowTouch) return;
        Press(0, place);
        Release(0, place);
    }

    /// <summary>Whatever the fingers hold is let go.</summary>
    public void UnHoldAllTiles()
    {
        for (int i = 0; i < MostFingers; i++) { held[i]?.UnHold(); held[i] = null; }
    }
}
