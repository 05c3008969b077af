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
    const float Breath = 1.04f, BreathEvery = 3;

    sealed record Triple(TilePiece[] Three, int Slot);

    readonly List<Triple> leaving = [];
    readonly List<SceneObject> wells = [];
    SceneObject slots = null!;
    float breathed;

    public LevelManager Level { get; set; } = null!;
    public StarBar Stars { get; set; } = null!;

    TileHolder Holder => Level.holder;
    bool IsWide => Holder.points > TileHolder.AllSlots;
    float Step => IsWide ? 123 : 141;
    float TileSize => IsWide ? .71f : .82f;
    /// <summary>Triples that have not burst yet.</summary>
    public bool Rests => leaving.Count == 0;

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
            if (wells.Count <= 6) continue;
            well.Scale = new(.001f);
            well.ScaleTo(1, .25f).Eased(Eases.OutBack);
        }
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
        for (int i = newest; i >= 0; i--) if (slot >= leaving[i].Slot) slot += 3;
        return slot;
    }

    public void Lay(IReadOnlyCollection<Tile>? arriving = null, float flight = 0, float arc = 0)
    {
        if (arriving?.Count > 0) ShowSlots();
        for (int i = 0; i < Holder.holdTiles.Count; i++)
            Send(Pile.Find(Holder.holdTiles[i])!, Shown(i, leaving.Count - 1));
        for (int t = 0; t < leaving.Count; t++)
            for (int k = 0; k < 3; k++)
                if (arriving?.Contains(leaving[t].Three[k].Tile) == true) Send(leaving[t].Three[k], Shown(leaving[t].Slot + k, t - 1));

        void Send(TilePiece piece, int slot)
        {
            if (arriving?.Contains(piece.Tile) == true) piece.Fly(Place(slot), flight, TileSize, slot, arc);
            else piece.Slide(Place(slot), SlideTime, TileSize, slot);
        }
    }

    public Pile Pile { get; set; } = null!;

    // ------------------------------------------------------------------ three of a kind

    public void Leave(TilePiece[] three, int slot, bool last, float flight, int chain)
    {
        var triple = new Triple(three, slot);
        leaving.Add(triple);
        Run(last ? Dance(triple, flight) : Burst(triple, flight, chain));
    }

    IEnumerator<Wait> Burst(Triple triple, float flight, int chain)
    {
        var glow = Glow(triple);
        yield return Wait.Seconds(flight + .02f);
        glow.FadeTo(0, .2f).Then(glow.Destroy);
        var middle = triple.Three[1].Object.Position;
        foreach (var piece in triple.Three)
        {
            piece.Object.MoveTo(Vector2.Lerp(piece.Object.Position, middle, .22f), Together);
            piece.Object.ScaleTo(piece.Object.Scale * 1.15f, Swelling).Eased(Eases.OutQuad);
        }
        GameAudio.inst?.PlayCollect(chain);
        yield return Wait.Seconds(Together);
        End(triple);
        Pile.Above.Cheer(middle, Pal.Honey, 9);
        Stars.Fly(middle);
        Lay();
    }

    /// <summary>Honey light behind the three places while the third tile is on its way.</summary>
    SceneObject Glow(Triple triple)
    {
        float width = 3 * Step, at = SlotX(Shown(triple.Slot, leaving.IndexOf(triple) - 1) + 1);
        return Object.Add("glow", at, WellY, o =>
        {
            o.Order = 3;
            o.Alpha = 0;
            o.Show(new($"glow {width}", Box(0, 0, width, 162), c =>
            {
                using var wide = Block(0, 0, width, 162, 42);
                Fill(c, wide, Pal.Honey.Body, 14);
                using var bright = Block(0, 0, width - 16, 146, 34);
                Fill(c, bright, Pal.Honey.Light, 8);
            }));
            o.FadeTo(.9f, .06f);
        });
    }

    /// <summary>The last three: the first one spins out and back, the others cross.</summary>
    IEnumerator<Wait> Dance(Triple triple, float flight)
    {
        const float time = .3f;
        yield return Wait.Seconds(flight + .1f);
        GameAudio.inst?.PlayFinal3();
        var (first, places) = (triple.Three[0].Object, triple.Three.Select(p => p.Object.Position).ToArray());
        first.TurnTo(360, time);
        first.MoveTo(places[0] - new Vector2(0, 240), time).Eased(Eases.OutQuad).Then(() => first.MoveTo(places[1], time).Eased(Eases.InQuad));
        triple.Three[1].Object.MoveTo(places[2], time).Then(() => triple.Three[1].Object.MoveTo(places[1], time));
        triple.Three[2].Object.MoveTo(places[0], time).Then(() => triple.Three[2].Object.MoveTo(places[1], time));
        yield return Wait.Seconds(2 * time);
        End(triple);
        Pile.Above.Cheer(places[1], Pal.Honey, 16);
        Stars.Fly(places[1]);
        GameAudio.inst?.PlayCollect(8);
    }

    void End(Triple triple)
    {
        leaving.Remove(triple);
        foreach (var piece in triple.Three) piece.Object.ScaleTo(.001f, Shrinking).Eased(Eases.InQuad).Then(() => piece.Object.SetActive(false));
    }

    // ------------------------------------------------------------------ one slot is left

    protected override void OnStep()
    {
        if (wells.Count != Holder.points) { ShowSlots(); Lay(); }
        if (!Holder.IsNearlyFull || Level.Outcome != Outcome.Playing || !Rests) { breathed = BreathEvery - .6f; return; }
        breathed += Time.Delta;
        if (breathed < BreathEvery) return;
        breathed = 0;
        GameAudio.inst?.PlayLowSpace();
        foreach (var o in wells.Concat(Holder.holdTiles.Select(t => Pile.Find(t)!.Object))) { o.Punch(Breath - 1 + .06f, .22f); o.Punch(Breath - 1 + .06f, .22f).After(.24f); }
    }
}
