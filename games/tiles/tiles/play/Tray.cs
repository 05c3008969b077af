/*
 * Shows the tray's slots and the tiles in them, and lets the picture lag behind the rules. Leave
 * takes a triple that the rules have already removed and keeps it in leaving while Burst or Dance
 * plays; End drops it. Meanwhile Lay sends every held tile to its slot, counting those still taken
 * up by leaving triples. Finished triples go on to StarBar.Fly. OnStep follows changes in the
 * number of slots and warns when one slot is left.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Tiles;

/// <summary>
/// The picture of the tray. Three of a kind have left it by the rules at once; here they keep their slots until they have
/// burst, and what lies behind them waits as long.
/// </summary>
public sealed class Tray : Component
{
    const float Y = 1564, WellY = 1574, SlideTime = .15f;
    const float Together = .08f, Swelling = .07f, Shrinking = .13f;
    const float Breath = .1f, BreathEvery = 3;

    /// <summary>Words for triples that follow each other quickly.</summary>
    static readonly (int Chain, string Word)[] praises = [(3, "Nice!"), (5, "Super!"), (8, "Fantastic!"), (12, "Unstoppable!")];

    /// <summary>
    /// Slot is the first of its three slots, counted when it left, after older triples had already
    /// been taken out.
    /// </summary>
    sealed record Triple(TilePiece[] Three, int Slot);

    /// <summary>
    /// Oldest first. Shown relies on this order, because each Slot is counted without the triples
    /// before it.
    /// </summary>
    readonly List<Triple> leaving = [];
    readonly List<SceneObject> wells = [];
    SceneObject slots = null!;
    float breathed;
    /// <summary>Light round the last free slot.</summary>
    SceneObject? warning;
    /// <summary>Said once, until there is room again.</summary>
    bool hasOfferedHelp;

    public required LevelManager Level { get; set; }
    public required StarBar Stars { get; set; }

    TileHolder Holder => Level.holder;
    /// <summary>
    /// More slots than usual need narrower steps and smaller tiles to fit the same tray.
    /// </summary>
    bool IsWide => Holder.points > TileHolder.AllSlots;
    float Step => IsWide ? 123 : 141;
    float TileSize => IsWide ? .71f : .82f;
    /// <summary>Triples that have not burst yet.</summary>
    public bool Rests => leaving.Count == 0;

    /// <summary>
    /// Centres the row on 540. With 8 slots in a wide row they run from 109.5 to 970.5. With fewer
    /// points than AllSlots the row is still laid out for AllSlots, so later slots appear at the
    /// right without shifting the others.
    /// </summary>
    float SlotX(float slot) => 540 + (slot - (Math.Max(TileHolder.AllSlots, Holder.points) - 1) / 2f) * Step;
    /// <summary>What has no slot for a moment lies on the edge.</summary>
    Vector2 Place(int slot) => new(SlotX(MathF.Min(slot, Holder.points - .6f)), Y);

    protected override void OnCreated()
    {
        Object.Layer = TilePiece.TopLayer;
        Object.Show(new("tray", new(30, 1482, 1050, 1676), c => { using var t = Round(new(30, 1482, 1050, 1676), 56); Wood(c, t, 18, 24); }));
        slots = Object.Add("slots", o => o.Order = 1);
        ShowSlots();
    }

    /// <summary>A new slot pops in; the others make room.</summary>
    public void ShowSlots()
    {
        float width = IsWide ? 112 : 130;
        while (wells.Count < Holder.points)
        {
            var well = slots.Add("slot", SlotX(wells.Count), WellY);
            wells.Add(well);
            // The well is already counted here, so the first six are simply there and only those
            // from the seventh on pop in.
            if (wells.Count <= 6) continue;
            well.Scale = new(.001f);
            well.ScaleTo(1, .25f).Eased(Eases.OutBack);
            if (IsWide) Pile.Above.Cheer(well.Position, Pal.Honey); else Pile.Above.Dust(well.Position + new Vector2(0, 66), 1.4f, 5);
        }
        // Goes over all wells, as a wide row changes the width and place of the old ones, too.
        for (int i = 0; i < wells.Count; i++)
        {
            (wells[i].Get<Sprite>() ?? wells[i].Add<Sprite>()).Picture = new($"slot {width}", Box(0, 0, width, 146), c =>
            {
                using var w = Block(0, 0, width, 146, 32);
                Well(c, w, Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .25f), 9);
            });
            if (wells[i].X != SlotX(i)) wells[i].MoveXTo(SlotX(i), .2f);
        }
    }

    // ------------------------------------------------------------------ where tiles lie

    /// <summary>The slot in which it is seen: behind the triples that haven't burst yet.</summary>
    int Shown(int slot, int newest)
    {
        // Undoes the removals from the newest back to the oldest. If a triple left at slot 0 and
        // then another at slot 2, a tile now in slot 2 is seen in 5 after the newer and in 8 after
        // the older; one in slot 1 is seen in 4. The other direction would compare slots counted
        // at different times.
        for (int i = newest; i >= 0; i--) if (slot >= leaving[i].Slot) slot += 3;
        return slot;
    }

    public void Lay(IReadOnlyCollection<Tile>? arriving = null, float flight = 0, float arc = 0)
    {
        if (arriving?.Count > 0) ShowSlots();
        for (int i = 0; i < Holder.holdTiles.Count; i++)
            Send(Pile.Find(Holder.holdTiles[i])!, Shown(i, leaving.Count - 1));
        // Tiles that complete a triple are no longer held by the rules but must still fly in.
        // Their slot is shifted only by older triples, up to t - 1, as newer ones left after it
        // was counted.
        for (int t = 0; t < leaving.Count; t++)
            for (int k = 0; k < 3; k++)
                if (arriving?.Contains(leaving[t].Three[k].Tile) == true) Send(leaving[t].Three[k], Shown(leaving[t].Slot + k, t - 1));

        void Send(TilePiece piece, int slot)
        {
            if (arriving?.Contains(piece.Tile) == true) piece.Fly(Place(slot), flight, TileSize, slot, arc);
            else piece.Slide(Place(slot), SlideTime, TileSize, slot);
        }
    }

    public required Pile Pile { get; set; }

    // ------------------------------------------------------------------ three of a kind

    public void Leave(TilePiece[] three, int slot, bool last, float flight, int chain)
    {
        var triple = new Triple(three, slot);
        // Added before the animation starts, since Burst looks up its index, and Lay has to keep
        // its slots free.
        leaving.Add(triple);
        Run(last ? Dance(triple, flight) : Burst(triple, flight, chain));
    }

    IEnumerator<Wait> Burst(Triple triple, float flight, int chain)
    {
        // while the third tile is on its way
        var glow = Glow(SlotX(Shown(triple.Slot, leaving.IndexOf(triple) - 1) + 1), 3 * Step, Pal.Honey);
        // Waits until the third tile has landed, with .02 s to spare; the positions read next are
        // then those in the slots.
        yield return Wait.Seconds(flight + .02f);
        glow.FadeTo(0, .2f).Then(glow.Destroy);
        var middle = triple.Three[1].Object.Position;
        foreach (var piece in triple.Three)
        {
            // Draws the outer tiles 22 % of the way to the middle one, while all swell by 15 %.
            piece.Object.MoveTo(Vector2.Lerp(piece.Object.Position, middle, .22f), Together);
            piece.Object.ScaleTo(piece.Object.Scale * 1.15f, Swelling).Eased(Eases.OutQuad);
        }
        GameAudio.inst?.PlayCollect(chain);
        yield return Wait.Seconds(Together);
        // Has to come before Lay below: only when the triple is out of leaving do the tiles behind
        // it close up.
        End(triple);
        Pile.Above.Cheer(middle, Pal.Honey, 7 + 2 * Math.Min(8, chain));
        // Praise comes only at the exact length of a chain, so 4 says nothing. Without a match
        // Find gives a default pair whose Word is null.
        if (Array.Find(praises, p => p.Chain == chain).Word is { } word) Pile.Above.Praise(word, 540, 1440, Pal.Cherry, 110);
        Stars.Fly(middle);
        Lay();
    }

    /// <summary>Light behind some of the tiles; with order 0 behind the slots, too, so that only a rim is seen.</summary>
    SceneObject Glow(float x, float width, Hue hue, int order = 3) => Object.Add("glow", x, WellY, o =>
    {
        o.Order = order;
        o.Alpha = 0;
        o.Show(new($"glow {width} {hue.Body}", Box(0, 0, width, 162), c =>
        {
            using var wide = Block(0, 0, width, 162, 42);
            Fill(c, wide, hue.Body, 14);
            using var bright = Block(0, 0, width - 16, 146, 34);
            Fill(c, bright, hue.Light, 8);
        }));
        o.FadeTo(.9f, .06f);
    });

    /// <summary>The last three leap onto the empty board, the outer ones change places, and all burst together.</summary>
    IEnumerator<Wait> Dance(Triple triple, float flight)
    {
        const float leap = .32f, cross = .26f, apart = 240, large = 1.35f;
        Vector2 middle = new(540, 860);
        var three = triple.Three.Select(p => p.Object).ToArray();
        yield return Wait.Seconds(flight + .05f);
        GameAudio.inst?.PlayFinal3();
        for (int i = 0; i < 3; i++)
        {
            triple.Three[i].LieOnTop(50 + i);
            // The three land at 300, 540 and 780, and the outer ones make a full turn in opposite
            // directions.
            three[i].FlyTo(middle + new Vector2((i - 1) * apart, 0), leap, 120).Eased(Eases.OutQuad);
            three[i].ScaleTo(large, leap);
            three[i].TurnTo((i - 1) * 360, leap);
        }
        yield return Wait.Seconds(leap);
        // Arcs of opposite sign let the two pass each other on different sides of the middle tile
        // instead of colliding.
        three[0].FlyTo(middle + new Vector2(apart, 0), cross, 150).Eased(Eases.InOutSine);
        three[2].FlyTo(middle - new Vector2(apart, 0), cross, -150).Eased(Eases.InOutSine);
        three[1].Punch(.25f, cross);
        yield return Wait.Seconds(cross);
        foreach (var o in three) o.MoveTo(middle, Together).Eased(Eases.InQuad);
        yield return Wait.Seconds(Together);
        End(triple);
        foreach (var hue in new[] { Pal.Guava, Pal.Sky, Pal.Fern, Pal.Grape }) Pile.Above.Burst(middle, hue, 10, 1300, 44);
        Pile.Above.Cheer(middle, Pal.Honey, 22);
        Stars.Fly(middle);
        GameAudio.inst?.PlayCollect(8);
    }

    /// <summary>No room for another tile: all tremble on red light.</summary>
    public void Overflow(float after) => Object.Rest(after).Then(() =>
    {
        var light = Glow(540, TileHolder.AllSlots * 141, Pal.Cherry);
        light.FadeTo(0, .3f).After(.6f).Then(light.Destroy);
        Object.Shake(12, .45f, 5);
        foreach (var tile in Holder.holdTiles) Pile.Find(tile)?.Object.Shake(16, .45f, 6);
        GameAudio.inst?.PlayLowSpace();
    });

    void End(Triple triple)
    {
        // Frees the slots for Lay at once, while the tiles still shrink; they are switched off
        // only after that, and not destroyed.
        leaving.Remove(triple);
        foreach (var piece in triple.Three) piece.Object.ScaleTo(.001f, Shrinking).Eased(Eases.InQuad).Then(() => piece.Object.SetActive(false));
    }

    // ------------------------------------------------------------------ one slot is left

    protected override void OnStep()
    {
        // The number of slots can change without a call to the tray. Lay follows because place and
        // size of the tiles depend on it.
        if (wells.Count != Holder.points) { ShowSlots(); Lay(); }
        // While a triple is still leaving there is no warning, as the picture is behind the rules.
        // Resetting breathed to 2.4 of 3 s makes the first breath come .6 s after a warning
        // starts, not at once and not after a full wait.
        if (!Holder.IsNearlyFull || Level.Outcome != Outcome.Playing || !Rests)
        {
            (breathed, hasOfferedHelp) = (BreathEvery - .6f, false);
            // Destroy is bound to this light before the field is cleared, so a new warning can
            // start while the old one fades.
            warning?.FadeTo(0, .2f).Then(warning.Destroy);
            warning = null;
            return;
        }
        // Order 0 puts the light behind the wells, and being 12 wider than a step it shows as a
        // rim.
        warning ??= Glow(SlotX(Holder.points - 1), Step + 12, Pal.Cherry, 0);
        breathed += Time.Delta;
        if (breathed < BreathEvery) return;
        breathed = 0;
        GameAudio.inst?.PlayLowSpace();
        // Two beats .24 s apart, for wells, light and held tiles together.
        foreach (var o in wells.Append(warning).Concat(Holder.holdTiles.Select(t => Pile.Find(t)!.Object))) { o.Punch(Breath, .22f); o.Punch(Breath, .22f).After(.24f); }
        // Offered with the first breath only; the flag is cleared when the warning ends.
        if (!hasOfferedHelp) UIManager.inst?.OfferHelp();
        hasOfferedHelp = true;
    }
}
