namespace Tessarine.Games.Tiles;

/// <summary>The special tiles: how they hang together, and what each taken tile and each move does to them.</summary>
public sealed partial class TileGenerator
{
    /// <summary>With no more free tiles than these a ladybug finds no rest and flies away.</summary>
    const int FewTiles = 2;

    bool isCurtainOpen, bugsCovered;

    public List<SpecialTileContact> specialContacts { get; } = [];
    public List<Glue> glues { get; } = [];

    // ------------------------------------------------------------------ setting up

    /// <summary>The first readiness check. A board is built plain; from now on its tiles are what the level says.</summary>
    public void Open()
    {
        int i = 0;
        foreach (var cell in levelData.Cells) allTiles[i++].special = cell.special;
        CheckAllTilesForReady();
        GetAllSpecialTiles();
        // after the glued pairs: whoever is known as a neighbour of ice would not be looked at any more
        GetLockedTiles();
        GetTileDropTiles();
        CheckAllTilesForReady();
    }

    void GetAllSpecialTiles()
    {
        foreach (var tile in presentTiles)
            switch (tile.special)
            {
                case SpecialTile.Sticky when !IsAlreadyAddedToSticky(tile):
                    List<Tile> pair = [];
                    if (Beside(tile, -1) is { special: SpecialTile.Sticky } left) Join(left, tile, left);
                    if (Beside(tile, 1) is { special: SpecialTile.Sticky } right) Join(tile, right, right);
                    specialContacts.Add(new(tile, pair));
                    void Join(Tile first, Tile second, Tile other)
                    {
                        pair.AddRange([other, tile]);
                        glues.Add(first.glue = second.glue = new(first, second));
                    }
                    break;
                case SpecialTile.Curtain:
                    specialContacts.Add(new(tile));
                    // every other one begins open
                    if (isCurtainOpen = !isCurtainOpen) ChangeCurtains(tile);
                    break;
                case SpecialTile.Ladybug:
                    specialContacts.Add(new(tile));
                    tile.isBugLocked = true;
                    break;
                case SpecialTile.Leaf or SpecialTile.Bomb:
                    specialContacts.Add(new(tile));
                    break;
            }
    }

    public bool IsAlreadyAddedToSticky(Tile tile) => specialContacts.Exists(c => c.specialTile == tile || c.contactTiles.Contains(tile));

    public Tile? GetTileInPresent(int layer, Cell cell) => presentTiles.Find(t => t.layer == layer && t.position == cell);
    Tile? Beside(Tile tile, int columns) => GetTileInPresent(tile.layer, tile.position with { x = tile.position.x + columns });

    void GetLockedTiles()
    {
        foreach (var tile in presentTiles)
            if (tile.special == SpecialTile.Locked) specialContacts.Add(new(tile, [.. new[] { Beside(tile, -1), Beside(tile, 1) }.OfType<Tile>()]));
    }

    /// <summary>Neighbours have changed places. Nothing happens before ice or a dispenser has been registered once.</summary>
    public void GetLockedAndDropTilesAgain()
    {
        if (specialContacts.RemoveAll(c => c.specialTile.special is SpecialTile.Locked or SpecialTile.TileDrop) == 0) return;
        GetLockedTiles();
        GetTileDropTiles();
    }

    // ------------------------------------------------------------------ a tile is taken

    void SetSpecialNone(Tile tile)
    {
        var was = tile.special;
        (tile.special, tile.isBugLocked) = (SpecialTile.None, false);
        specialContacts.RemoveAll(c => c.specialTile == tile);
        show.Changed(tile, was);
    }

    /// <summary>Ice breaks when a tile beside it goes.</summary>
    void CheckForLocked(Tile tile)
    {
        for (int i = specialContacts.Count - 1; i >= 0; i--)
            if (specialContacts[i] is { specialTile: { special: SpecialTile.Locked } ice } c && c.contactTiles.Contains(tile)) SetSpecialNone(ice);
    }

    /// <summary>Parts a glued pair; without magic only when both lie free.</summary>
    public bool CheckForSticky(Tile tile, bool isMagic)
    {
        if (tile.glue is not { } glue || !isMagic && !glue.IsFree) return false;
        show.Split(glue);
        foreach (var t in new[] { glue.tile1, glue.tile2 })
        {
            if (t.glue == glue) t.glue = null;
            if (t.special == SpecialTile.Sticky) SetSpecialNone(t);
        }
        return true;
    }

    // ------------------------------------------------------------------ each move, once

    /// <summary>What has been free since before this move.</summary>
    Tile[] Acting(SpecialTile kind) => [.. specialContacts.Where(c => c.specialTile is { isReady: true } t && t.special == kind && t.FreeSince < Move).Select(c => c.specialTile)];

    internal void CheckForLeaves() { foreach (var tile in Acting(SpecialTile.Leaf)) BreakLeaves(tile); }
    internal void CheckForCurtains() { foreach (var tile in Acting(SpecialTile.Curtain)) ChangeCurtains(tile); }

    /// <summary>Gives the tiles whose bombs go off.</summary>
    internal IReadOnlyList<Tile> CheckForBomb()
    {
        var bombs = Acting(SpecialTile.Bomb);
        foreach (var tile in bombs) { tile.bombCount--; show.Changed(tile, tile.special); }
        return [.. bombs.Where(t => t.bombCount <= 0)];
    }

    void BreakLeaves(Tile tile)
    {
        if (++tile.leafIndex >= Tile.LeafStages) SetSpecialNone(tile); else show.Changed(tile, tile.special);
    }

    void ChangeCurtains(Tile tile)
    {
        tile.isCurtainOpen = tile.keepCurtainOpen || !tile.isCurtainOpen;
        show.Changed(tile, tile.special);
    }

    /// <summary>After a bomb has gone off and the player goes on: the tile is back, and plain.</summary>
    internal void RecoverTile(Tile tile) => SetSpecialNone(tile);

    // ------------------------------------------------------------------ the ladybug

    /// <summary>In each move, and when something comes to lie above it.</summary>
    internal void MoveLadybug(Tile? pickTile) { if (Acting(SpecialTile.Ladybug).Length > 0) CheckForLadybug(pickTile); }

    /// <summary>It walks to another free tile, or away when there are too few.</summary>
    void CheckForLadybug(Tile? pickTile)
    {
        if (specialContacts.Find(c => c.specialTile.special == SpecialTile.Ladybug) is not { specialTile: var from }) return;
        Tile[] plain = readyTiles.Count <= FewTiles ? [] : [.. readyTiles.Where(t => t.special == SpecialTile.None && t.glue == null && t != from && t != pickTile)];
        if (plain.Length == 0) { LadybugJump(from); return; }
        var to = plain[random.Next(plain.Length)];
        SetSpecialNone(from);
        (to.special, to.isBugLocked) = (SpecialTile.Ladybug, true);
        specialContacts.Add(new(to));
        show.BugMoved(from, to);
    }

    void LadybugJump(Tile from)
    {
        SetSpecialNone(from);
        show.BugMoved(from, null);
    }

    // ------------------------------------------------------------------ never stuck

    /// <summary>Tiles remain, but none can be taken: leaves and curtains open, and a ladybug flies away.</summary>
    internal void OpenWhatIsStuck()
    {
        if (presentTiles.Count == 0 || readyTiles.Exists(t => t.CanBeTaken)) return;
        foreach (var tile in readyTiles.ToArray())
            if (tile.special == SpecialTile.Leaf) SetSpecialNone(tile);
            else if (tile is { special: SpecialTile.Curtain, isCurtainOpen: false }) ChangeCurtains(tile);
            else if (tile.isBugLocked) LadybugJump(tile);
    }
}
