/*
 * Runs the dispensers, which own numbered queues in dropData and have a contact whose contactTiles
 * holds the tile lying below. GetTileDropTiles gives out numbers and registers contacts;
 * CheckForDropTile answers a taken tile through DropTile, which closes a dispenser once its queue
 * runs out. In an undo PutIntoQueue belongs before Undispense, since it gives a closed dispenser
 * its contact back.
 */
namespace Tessarine.Games.Tiles;

/// <summary>Dispensers: each hands out its queue, one tile at a time, into the cell below it.</summary>
public sealed partial class TileGenerator
{
    /// <summary>
    /// Needs a Queue of 0 or more: a negative one, meaning none, would throw here, so Left tests
    /// for it first.
    /// </summary>
    DropTiles QueueOf(Tile dispenser) => dropData.drops[dispenser.Queue];
    /// <summary>Faces that are still to come.</summary>
    public int Left(Tile dispenser) => dispenser.Queue < 0 ? 0 : QueueOf(dispenser).types.Count - QueueOf(dispenser).index;

    void GetTileDropTiles()
    {
        foreach (var tile in allTiles.Where(t => t is { special: SpecialTile.TileDrop, isCollected: false }).ToArray())
        {
            // it keeps its number for good
            if (tile.Queue < 0) tile.Queue = FirstQueue();
            presentTiles.Remove(tile);
            if (tile.Queue < 0) { Close(tile); continue; }
            var contact = new SpecialTileContact(tile);
            if (SpotUnder(tile).Tile is { } below) contact.contactTiles.Add(below);
            specialContacts.Add(contact);
            // A tile already below was entered in the contact, so registering a dispenser again
            // hands out nothing extra.
            if (contact.contactTiles.Count == 0) DropTile(contact);
            show.Changed(tile, tile.special);
        }

        int FirstQueue()
        {
            // A number stays in use while a tile in allTiles has it, even a closed dispenser,
            // because undo may reopen that one.
            for (int i = 0; i < dropData.drops.Count; i++)
                if (dropData.drops[i].index <= dropData.drops[i].types.Count && !allTiles.Exists(t => t.Queue == i)) return i;
            return -1;
        }
    }

    Spot SpotUnder(Tile dispenser)
    {
        var cell = dispenser.position with { y = dispenser.position.y - 1 };
        return spots.Find(s => s.layer == dispenser.layer && s.position == cell)
            ?? NewSpot(dispenser.layer, cell, dispenser.spot.sortingOrder + OrderStep / 2, dispenser.spot.worldPosition - new Vector2(0, gridData.Pitch.Y));
    }

    void CheckForDropTile(Tile taken)
    {
        // A copy is needed: DropTile may close the dispenser, which removes its contact from
        // specialContacts.
        foreach (var c in specialContacts.Where(c => c.specialTile.special == SpecialTile.TileDrop && (c.contactTiles.Count == 0 || c.contactTiles[0] == taken)).ToArray()) DropTile(c);
    }

    void DropTile(SpecialTileContact contact)
    {
        var (dispenser, queue) = (contact.specialTile, QueueOf(contact.specialTile));
        contact.contactTiles.Clear();
        if (Left(dispenser) > 0)
        {
            var tile = new Tile { type = queue.types[queue.index++], baseType = dispenser.baseType, spot = SpotUnder(dispenser) };
            tile.isReady = tile.spot.Covers == 0;
            Add(tile);
            contact.contactTiles.Add(tile);
            show.Dropped(tile, dispenser);
        }
        // With three faces index goes 1, 2, 3, and the third call closes the dispenser while its
        // last tile still lies below.
        if (Left(dispenser) == 0) Close(dispenser);
    }

    /// <summary>Its queue is empty: it goes, and what it covered lies free.</summary>
    void Close(Tile dispenser)
    {
        specialContacts.RemoveAll(c => c.specialTile == dispenser);
        (dispenser.isCollected, dispenser.isTaken, dispenser.isReady) = (true, true, false);
        dispenser.spot.Put(null);
        show.Changed(dispenser, dispenser.special);
    }

    // ------------------------------------------------------------------ undone

    Tile? DispenserAbove(Spot spot) => allTiles.Find(t => t.Queue >= 0 && t.layer == spot.layer && t.position == (spot.position with { y = spot.position.y + 1 }));

    /// <summary>The tile that has taken an undone one's place goes back to the front of its queue.</summary>
    void PutIntoQueue(Tile there)
    {
        // DispenserAbove finds closed dispensers too, as Close leaves Queue alone. At index 0
        // nothing has been handed out, so nothing can go back.
        if (DispenserAbove(there.spot) is not { } dispenser || QueueOf(dispenser) is not { index: > 0 } queue) return;
        if (there.isBugLocked) LadybugJump(there);
        // From index 2 the face goes into slot 1 and index becomes 1, so the next DropTile hands
        // it out again.
        queue.types[--queue.index] = there.type;
        allTiles.Remove(there);
        presentTiles.Remove(there);
        there.spot.Put(null);
        // a finger may still lie on it
        there.isTaken = true;
        if (dispenser.isCollected)
        {
            (dispenser.isCollected, dispenser.isTaken) = (false, false);
            dispenser.spot.Put(dispenser);
            specialContacts.Add(new(dispenser));
        }
        show.PutBackIntoQueue(there, dispenser);
        show.Changed(dispenser, dispenser.special);
    }

    /// <summary>
    /// Without this the contact would be empty or still name the tile put back, and taking the
    /// returned tile would not be matched to it.
    /// </summary>
    void Undispense(Tile back)
    {
        if (DispenserAbove(back.spot) is not { } dispenser || specialContacts.Find(c => c.specialTile == dispenser) is not { } contact) return;
        contact.contactTiles.Clear();
        contact.contactTiles.Add(back);
    }
}
