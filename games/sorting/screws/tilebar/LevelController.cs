/*
 * Runs the tile game from the deal to the win or loss. OnCreated gives the tiles their kinds, so
 * floors, TypeOfLevel and TileAmount must be filled by then; OnStart slides the floors in and soon
 * after opens the game for taps. A tap comes from Tile into Place, which fills a slot and lets
 * CheckBar decide between a match, a full bar and going on. tilesInBar is the truth about the
 * slots, and last with lastSlot remembers the one tap that Undo can take back.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>Tiles on stacked floors go into a bar of seven; three alike leave it.</summary>
public sealed class LevelController : Component
{
    public const float SlotStep = 150;
    const float FirstSlot = -450, ClearAfter = .3f, ReadyAfter = .5f, EndAfter = .6f, LossAfter = 1.1f, LandsAfter = .25f, ShowAfter = 3.5f;
    const int MostDeals = 60;

    /// <summary>The same deal comes again until it has been cleared.</summary>
    sealed class Table { public int? Deal; }

    /// <summary>
    /// From the bottom up: floors[i + 1] lies on floors[i].
    /// </summary>
    public List<Floor> floors = [];
    /// <summary>Kinds of tile, and how many there are of each.</summary>
    public int[] TypeOfLevel = [], TileAmount = [];
    public required SceneObject bar;
    public required Button undoBtn;
    public Tile?[] tilesInBar { get; } = new Tile?[TileDeal.Slots];
    public HashSet<int> TypeInBar { get; } = [];
    Tile? last;
    int lastSlot, taps, chain;
    bool ready, ended;

    IEnumerable<Tile> Tiles => floors.SelectMany(f => f.Tiles);

    protected override void OnCreated()
    {
        var places = floors.SelectMany((f, i) => f.Object.All<Tile>().Select(t => (Floor: i, At: f.Object.Position + t.Place, Tile: t))).ToArray();
        // Kinds [3, 5] with amounts [2, 1] become 3, 3, 5. The total must match the number of
        // places, as both are read by the same index.
        int[] kinds = [.. TypeOfLevel.SelectMany((k, i) => Enumerable.Repeat(k, TileAmount[i]))];
        // shuffled until a careful player has cleared it
        int deals = 0;
        // The stored seed makes a reload repeat the same run of shuffles.
        var random = new Random(Session.State<Table>().Deal ??= Random.Next());
        // Stops at the first deal that TileDeal.Clear can solve; the sixtieth is taken without a
        // test.
        do random.Shuffle(kinds);
        while (++deals < MostDeals && TileDeal.Clear([.. places.Select((p, i) => (p.Floor, p.At, kinds[i]))]) == null);
        for (int i = 0; i < places.Length; i++) places[i].Tile.Kind = kinds[i];
        // Only now, because SetClickable paints each tile by its Kind.
        CheckClickable();
    }

    protected override void OnStart()
    {
        for (int i = 0; i < floors.Count; i++) if (i % 2 == 0) floors[i].MoveLeft(1); else floors[i].MoveRight(1);
        Session.Play(Sounds.Slide);
        Call(() => ready = true, ReadyAfter);
        undoBtn.Clicked = Undo;
        Repeat(ShowThree, ShowAfter, ShowAfter);
    }

    /// <summary>Whoever doesn't know where to begin sees three alike hop, until the first tap.</summary>
    void ShowThree()
    {
        // taps falls back to 0 at a match, but chain is at least 1 from then on, so the sum stays
        // above 0 after the first tap.
        if (taps + chain > 0) return;
        var three = Tiles.Where(t => t.isClickable).GroupBy(t => t.Kind).FirstOrDefault(g => g.Count() >= TileDeal.Alike)?.Take(TileDeal.Alike) ?? [];
        foreach (var (i, tile) in three.Index()) tile.Object.Punch(.16f, .4f).After(i * .15f);
    }

    /// <summary>What an active tile of the next floor lies on can't be tapped.</summary>
    public void CheckClickable()
    {
        for (int i = 0; i < floors.Count; i++)
        {
            // Only the floor directly above counts. The top floor has none, so its tiles are all
            // free.
            var above = i + 1 < floors.Count ? floors[i + 1] : null;
            foreach (var tile in floors[i].Tiles)
                tile.SetClickable(above?.Tiles.All(t => !TileDeal.Covers(above.Object.Position + t.Place, floors[i].Object.Position + tile.Place)) ?? true);
        }
    }

    /// <summary>A tapped tile goes to the first free slot.</summary>
    internal bool Place(Tile tile)
    {
        // Gives -1 when the bar is full. Taps are also refused before the floors have settled and
        // after the end.
        int slot = Array.IndexOf(tilesInBar, null);
        if (slot < 0 || !ready || ended) return false;
        (tilesInBar[slot], last, lastSlot) = (tile, tile, slot);
        taps++;
        TypeInBar.Add(tile.Kind);
        tile.GoToBar(bar, new(FirstSlot + slot * SlotStep, 0));
        Session.Play(Sounds.WoodTap);
        // Comes after GoToBar, which makes the tile inactive and so uncovers what it lay on.
        CheckClickable();
        CheckBar(tile.Kind);
        return true;
    }

    void CheckBar(int kind)
    {
        var alike = tilesInBar.Where(t => t?.Kind == kind).OfType<Tile>().ToArray();
        if (alike.Length < TileDeal.Alike)
        {
            int free = tilesInBar.Count(t => t == null);
            // Tiles in the bar don't count as cleared: with 30 on the floors and 7 in the bar, 1 -
            // 37 / 84 gives .44. With one slot free, the tiles tremble in turn, once the new one
            // has landed.
            if (free == 0) End(() => LosePanel.Show(Scene, "Bar is full", "Three alike make room", Session.Reload, 1 - (float)(Tiles.Count() + TileDeal.Slots) / TileAmount.Sum(), GoHome), LossAfter);
            else if (free == 1) for (int i = 0; i < tilesInBar.Length; i++) tilesInBar[i]?.Tremble(LandsAfter + i * .03f);
            return;
        }
        // The slots are free at once, though the tiles stay visible until Clear, so quick taps can
        // already use them.
        for (int i = 0; i < tilesInBar.Length; i++) if (tilesInBar[i]?.Kind == kind) tilesInBar[i] = null;
        TypeInBar.Remove(kind);
        last = null;
        // three taps for three tiles: the next bell is a higher one
        (chain, taps) = (taps <= TileDeal.Alike ? chain + 1 : 1, 0);
        // A copy, since another match may change chain before Clear runs.
        int bell = chain;
        Call(() => Clear(alike, bell), ClearAfter);
        if (Tiles.Any()) return;
        Session.State<Table>().Deal = null;
        End(() => WinPanel.Show(Scene, Session.Reload, home: GoHome), EndAfter);
    }

    void GoHome() => Session.Load(HomeScreen.Name);

    void End(Action how, float after)
    {
        // Set before the delay, so no tap or undo gets in while the panel is awaited.
        ended = true;
        Call(how, after);
    }

    void Clear(Tile[] alike, int bell)
    {
        Session.Play(Sounds.Match(bell));
        foreach (var tile in alike)
        {
            bar.Burst(tile.Object.Position, TileArt.HueOf(tile.Kind));
            tile.Object.Add<ScaleTransision>(s => s.scaleOnEnable = false).Disable();
        }
        // The rest is gathered before the slots are emptied, then closes up from the left in its
        // old order. This includes tiles tapped since the match.
        var left = tilesInBar.OfType<Tile>().ToArray();
        Array.Clear(tilesInBar);
        for (int i = 0; i < left.Length; i++)
        {
            tilesInBar[i] = left[i];
            left[i].Slide(new(FirstSlot + i * SlotStep, 0));
            if (left[i] == last) lastSlot = i;
        }
    }

    /// <summary>The last tile goes back, as long as it is still in its slot.</summary>
    public void Undo()
    {
        // A match sets last to null, so it can't be undone. taps isn't lowered by an undo, so the
        // tap still counts against the chain.
        if (ended || last == null || tilesInBar[lastSlot] != last) { undoBtn.Object.Shake(); return; }
        tilesInBar[lastSlot] = null;
        // The slot is emptied first, or the tile would find itself and its kind would stay listed.
        if (!tilesInBar.Any(t => t?.Kind == last.Kind)) TypeInBar.Remove(last.Kind);
        last.GoBack();
        last = null;
        CheckClickable();
    }
}
