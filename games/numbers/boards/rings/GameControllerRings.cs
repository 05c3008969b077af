/*
 * Shows the three by three board of nested rings and lets the player drag the waiting piece into
 * it. Drop asks RingRules.Place, which changes the rules at once and returns steps; Show then
 * plays these, so during the animation the rules are already ahead of the scene. `rings` records
 * what the scene shows by cell and size, and is kept in step by AddRing, Burst and Rebuild.
 * Rebuild throws the drawn rings away and makes them again from the rules, whatever was shown
 * before.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers.Rings;

/// <summary>The scene of the doughnuts: a piece of one or two rings is dragged into a cell where they fit.</summary>
public sealed class GameControllerRings : BaseGameController<GameStateRings, RingRules>
{
    const float Raise = 90, EyesTime = .2f, BurstGap = .05f, SugarTime = .15f;
    static readonly Clip dough = new("RingDrop", s => s.Thud("E3", .09f).Wood("C4", .05f, .5f).Felt(.06f, .3f).Level(.8f));
    static readonly Clip laugh = new("RingLaugh", s => { for (int i = 0; i < 6; i++) s.At(i * .07f).Bell(new[] { "C5", "E5", "G5", "C6", "G5", "C6" }[i], .3f, .7f); s.Reverb(.12f); });
    static readonly Clip sugar = new("RingSugar", s => s.Whoosh(.2f, .5f, 1600, 3200).At(.12f).Bell("E5", .4f, .8f).Level(.7f));
    /// <summary>
    /// The gaps widen as the spin runs down: the knocks fall at 0, .0575, .13, .2175 and .32 s.
    /// </summary>
    static readonly Clip spin = new("RingNew", s => { for (int i = 0; i < 5; i++) s.At(i * .05f * (1 + i * .15f)).Wood("A5", .03f, .7f); s.Bell("A5", .5f, .5f).Level(.7f); });

    public static GamePreset Preset3 { get; } = new("Rings", "Sweet Rings", Pal.Cherry, (o, _) => o.Add<GameControllerRings>(o.InParents<GameSelector>()!.Hold), new(LastChanceType.Explosion),
        BoosterPreset.Row4(BoosterPreset.Undo, BoosterPreset.Hammer with { Description = "Empties one cell", Aim = "Which cell?" }, BoosterPreset.Row, BoosterPreset.Bin))
    { CoinProbability = .15f, Price = new(PriceType.Coins, 60), Lesson = "One colour in a line or a cell", Over = "The piece fits nowhere" };

    /// <summary>
    /// A ring leaves this table as soon as it starts to burst, while its object lives on until the
    /// tween ends.
    /// </summary>
    readonly Dictionary<(Spot, int), (SceneObject Object, int Colour)> rings = [];
    /// <summary>
    /// Indexed by colour; null means that the flavour has not been shown yet.
    /// </summary>
    readonly SceneObject?[] shelf = new SceneObject?[RingRules.colorsCount];
    Sprite frame = null!, plate = null!;
    SceneObject pieces = null!, dish = null!, nextRing = null!, light = null!, room = null!;
    Draggable drag = null!;
    Touch bin = null!;

    protected override string? LevelKey => null;
    public override bool Resumes => true;
    protected override bool HasBoard => gameState.Rings.Length > 0;
    protected override RingRules Make(Random random) => new(random);

    protected override void Build()
    {
        var table = AddTable(822);
        frame = table.Add("frame").Add<Sprite>();
        light = table.Add("light", o =>
        {
            (o.Order, o.Alpha) = (1, 0);
            o.Show(new("ring light", Box(0, 0, 312, 312), c => { using var w = Block(0, 0, 300, 300, 66); Fill(c, w, SKColors.White.A(.8f), 6); }));
        });
        room = table.Add("room", o => o.Order = 1);
        pieces = table.Add("rings", o => o.Order = 10);
        // the common part replays steps of bricks, which this board has none of
        Board = table.Add("bricks").Add(new BrickBoard { Place = RingArt.Place });
        table.Add("cells").Add<Touch>(t => t.Area = RingArt.Frame).Clicked += () => { if (Aimed != null) Host.OnHighlightedTargetClick(CellNear(Input.Pointer.Position)); };
        dish = Object.Add("dish", o =>
        {
            o.Order = 60;
            plate = o.Add<Sprite>();
            nextRing = o.Add("piece", 540, RingArt.PlateY - 8, p => p.Order = 3);
            drag = nextRing.Add<Draggable>(d =>
            {
                (d.Area, d.LiftSound, d.DropSound) = (Box(0, 0, 330, 330), Sounds.Pop, null);
                d.CanLift = () => IsOpen;
                // as high over the pointer wherever it was taken
                d.Lifted = () => { d.Raise = new Vector2(0, -Raise) - d.Grip; ShowRoom(); };
                // The place of the piece counts, as in Drop, and not that of the pointer below it,
                // so the lit cell is the one that will be filled.
                d.Moved = () => Light(CellNear(nextRing.Position));
                d.Dropped = Drop;
            });
            nextRing.Add<BreakWaits>();
            bin = o.Add("bin", b => b.Order = 90).Add<Touch>(t => (t.Area, t.Enabled) = (Box(540, RingArt.PlateY, 344, 344), false));
            // RingRules.Boost ignores the cell for RemoveFigure, so the default spot will do.
            bin.Clicked += () => Host.OnHighlightedTargetClick(default);
        });
    }

    protected override void Dress()
    {
        var (theme, ground) = (Theme, Ground);
        frame.Picture = new($"ring frame {theme.Name}", RingArt.Frame, c => RingArt.Board(c, theme.BoardOr(Pal.Cream), ground));
        plate.Picture = new($"ring plate {theme.Name}", RingArt.Foot, c => RingArt.Plate(c, ground, theme.BoardOr(Pal.Cream)));
        // Drawn rings keep their old hue until made anew. The piece is checked as well, because
        // one can be waiting while the board is empty.
        if (rings.Count > 0 || nextRing.Child("ring") != null) Rebuild();
    }

    Picture Look(int size, int colour)
    {
        var hue = Theme.Brick(RingArt.Flavour(colour));
        float reach = 2 * RingArt.Reach(size);
        return new($"ring {size} {colour} {hue.Name}", Box(0, 0, reach, reach), c => RingArt.Ring(c, size, colour, hue));
    }

    /// <summary>
    /// Turns RingArt.Place round, but for its shift of 4: (862, 500) gives 322 / 322 + 1 = 2 both
    /// ways, the spot (2, 2). Points off the board give spots outside 0 to 2, so callers have to
    /// check with Has.
    /// </summary>
    static Spot CellNear(Vector2 at) => new((int)MathF.Round((at.X - 540) / RingArt.Pitch) + 1, (int)MathF.Round((822 - at.Y) / RingArt.Pitch) + 1);
    static bool Has(Spot s) => s.X is >= 0 and < RingRules.Size && s.Y is >= 0 and < RingRules.Size;

    protected override void Rebuild()
    {
        foreach (var o in pieces.Children.ToArray()) o.Destroy();
        rings.Clear();
        foreach (var s in RingRules.Cells) for (int i = 0; i < RingRules.Sizes; i++) if (Rules[s][i] != RingRules.emptyColor) AddRing(s, i, Rules[s][i]);
        Deal();
        // ShowFlavours skips filled slots, so they must be emptied to get the theme's new hues,
        // and to lose flavours when the score has gone down.
        for (int i = 0; i < shelf.Length; i++) { shelf[i]?.Destroy(); shelf[i] = null; }
        ShowFlavours(news: false);
    }

    void AddRing(Spot s, int size, int colour) => rings[(s, size)] = (pieces.Add("ring", RingArt.Place(s), o => { o.Order = size; o.Show(Look(size, colour)); }), colour);

    void Deal()
    {
        foreach (var o in nextRing.Children.ToArray()) o.Destroy();
        for (int i = 0; i < RingRules.Sizes; i++) if (Rules.Next[i] is var colour and not RingRules.emptyColor)
        {
            int size = i;
            nextRing.Add("ring", o => { o.Order = size; o.Show(Look(size, colour)); });
        }
        nextRing.Position = drag.Home;
        nextRing.Scale = new(.001f);
        nextRing.ScaleTo(1, .22f).Eased(Eases.OutBack).Unscaled();
    }

    /// <summary>A new flavour drops into its well and spins once.</summary>
    void ShowFlavours(bool news)
    {
        // The slot number is the colour. Colours follows the score: at 30 points two thresholds
        // are reached, so 3 + 2 = 5 slots are filled.
        for (int i = 0; i < Rules.Colours; i++)
        {
            if (shelf[i] != null) continue;
            int colour = i;
            var o = shelf[i] = dish.Add("flavour", RingArt.Shelf(i), f => { (f.Order, f.Scale) = (2, new(.94f)); f.Show(Look(2, colour)); });
            if (!news) continue;
            Session.Play(spin);
            float y = o.Y;
            o.Y -= 260;
            o.FallTo(y);
            o.Change(.6f, t => o.Turn = 360 * t).Eased(Eases.OutQuad);
        }
    }

    protected override bool HasBricks => rings.Count > 0;
    /// <summary>
    /// Bursting rings are already gone from `rings` but still children of `pieces`, so the counts
    /// differ until the last one is destroyed. The name test leaves out the glory, which is a
    /// child, too.
    /// </summary>
    public override bool IsAtRest => pieces.Children.Count(o => o.Name == "ring") == rings.Count;
    public override IEnumerable<SceneObject> HighlightBoosterTarget(BoosterType type) => type == BoosterType.RemoveFigure ? [dish] : [Table];
    public override void Aim(BoosterType? type)
    {
        base.Aim(type);
        bin.Enabled = type == BoosterType.RemoveFigure;
    }
    /// <summary>
    /// The bin passes no real cell, so only the other boosters need one on the board.
    /// </summary>
    public override bool BoosterExecute(BoosterType type, Spot at) => (type == BoosterType.RemoveFigure || Has(at)) && base.BoosterExecute(type, at);

    // ------------------------------------------------------------------ the piece

    /// <summary>The cells where the piece fits brighten a little, as long as it is held.</summary>
    void ShowRoom()
    {
        // RingArt.Place lies 4 above the middle of the well; adding 4 brings the light back onto
        // it.
        foreach (var s in RingRules.Cells.Where(Rules.CanMerge)) room.Add("cell", RingArt.Place(s) + new Vector2(0, 4), o =>
        {
            o.Alpha = .001f;
            o.Show(light.Get<Sprite>()!.Picture!);
            o.FadeTo(.4f, .1f);
        });
    }

    /// <summary>
    /// Clearing whenever the piece isn't held covers each way a drag can end, so no caller has to
    /// tidy up.
    /// </summary>
    protected override void OnStep() { if (!drag.IsHeld) foreach (var o in room.Children.ToArray()) o.Destroy(); }

    void Light(Spot? over)
    {
        // Has must come first: the rules look up X * 3 + Y, so the spot (0, 3) would quietly read
        // the cell (1, 0).
        bool fits = over is { } s && Has(s) && Rules.CanMerge(s);
        if (fits) light.Position = RingArt.Place(over!.Value) + new Vector2(0, 4);
        light.Alpha = fits ? 1 : 0;
    }

    /// <summary>
    /// Place is the last test because it changes the rules as soon as it succeeds; a false result
    /// thus leaves them untouched.
    /// </summary>
    bool Drop()
    {
        var at = CellNear(nextRing.Position);
        Light(null);
        // a panel may have opened over the piece in the hand
        if (!IsOpen || !Has(at) || Rules.Place(at) is not { } steps) return false;
        Session.Play(dough);
        Decide(steps);
        return true;
    }

    protected override IEnumerator<Wait> Show(IReadOnlyList<Step> steps)
    {
        foreach (var step in steps)
            switch (step)
            {
                case RingRules.Put put:
                    foreach (var o in nextRing.Children.ToArray()) o.Destroy();
                    // a quick finger can already wait there for the next ones
                    nextRing.Position = drag.Home;
                    // The rings come from the step, since Rules.Next already holds the following
                    // piece by now.
                    for (int i = 0; i < RingRules.Sizes; i++) if (put.Rings[i] != RingRules.emptyColor) { AddRing(put.At, i, put.Rings[i]); rings[(put.At, i)].Object.Squash(.08f, .18f); }
                    pieces.Dust(RingArt.Place(put.At) + new Vector2(0, 120));
                    yield return Wait.Seconds(.12f);
                    break;
                case RingRules.OneColour one:
                    GetCoins(RingArt.Place(one.Cell));
                    pieces.Add("glory", RingArt.Place(one.Cell) + new Vector2(0, 4), o =>
                    {
                        o.Order = -1;
                        o.Show(new("ring glory", Box(0, 0, 312, 312), RingArt.Glory) { Margin = 0 });
                        o.FadeTo(0, .3f).After(.5f).Then(o.Destroy);
                    });
                    // Size 2 is the small ring. It must get its eyes before Burst takes it from
                    // `rings`; being its child, they shrink with it.
                    if (rings.TryGetValue((one.Cell, 2), out var small)) small.Object.Add("eyes", o => { o.Order = 1; o.Show(new("ring eyes", Box(0, 0, 70, 90), RingArt.Eyes)); });
                    Session.Play(laugh);
                    yield return Wait.Seconds(EyesTime);
                    Praise("Sweet!", RingArt.Frame.Top, Pal.Cherry, 130);
                    Burst(one.Gone, one.Cell);
                    yield return Wait.Seconds(.35f);
                    break;
                // Boosters and the last chance send this step, too, with no lines and no points:
                // then there is no sugar, no wait and no praise, and the burst starts at the first
                // ring taken. Gone[0] exists, as the rules send no such step when nothing was
                // taken.
                case RingRules.Lines lines:
                    foreach (var line in lines.All) Pour(line);
                    if (lines.All.Count > 0) { GetCoins(RingArt.Place(lines.All[0].Cells[1])); Session.Play(sugar); ShowScore(); }
                    yield return Wait.Seconds(lines.All.Count > 0 ? SugarTime : 0);
                    Burst(lines.Gone, lines.All.Count > 0 ? lines.All[0].Cells[0] : lines.Gone[0].At);
                    if (lines.Points > 0) Praise($"+{lines.Points}", RingArt.Frame.Top, Pal.Honey, 130);
                    yield return Wait.Seconds(.35f);
                    break;
                case Step.Deal:
                    Deal();
                    ShowFlavours(news: true);
                    break;
            }
    }

    /// <summary>White sugar runs along the line, under its rings.</summary>
    void Pour(RingRules.Line line)
    {
        Vector2 from = RingArt.Place(line.Cells[0]), to = RingArt.Place(line.Cells[^1]);
        var way = to - from;
        Table.Add("sugar", (from + to) / 2, o =>
        {
            float length = way.Length() + 180;
            (o.Order, o.Turn, o.Scale) = (5, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI, new(.01f, 1));
            // The length is in the name because it differs: 644 + 180 = 824 along a row or column,
            // about 1091 on a diagonal.
            o.Show(new($"ring sugar {length:0}", Box(0, 0, length, 100), c =>
            {
                using var p = Block(0, 0, length, 90, 45);
                Fill(c, p, SKColors.White.A(.5f), 10);
                Fill(c, p, SKColors.White);
            }) { Margin = 24 });
            // Show waits for the same SugarTime, so the rings burst when the sugar has reached the
            // end.
            o.ScaleTo(1, SugarTime);
            o.FadeTo(0, .3f).After(.45f).Then(o.Destroy);
        });
    }

    void Burst(IReadOnlyList<(Spot At, int Size)> gone, Spot from)
    {
        foreach (var (s, size) in gone)
        {
            // A ring listed twice, or no longer shown, is passed over.
            if (!rings.Remove((s, size), out var burst)) continue;
            var (ring, hue) = (burst.Object, Theme.Brick(RingArt.Flavour(burst.Colour)));
            // Small rings go first, and each cell further out starts two gaps later: a big ring
            // two cells away waits .05 * (2 * 2 + 2 - 0) = .3 s.
            float after = BurstGap * (Math.Max(Math.Abs(s.X - from.X), Math.Abs(s.Y - from.Y)) * 2 + 2 - size);
            ring.ScaleTo(1.15f, .07f).After(after);
            // Starts when the growing of .07 s is over; both tweens work on the same scale.
            ring.ScaleTo(.001f, .13f).Eased(Eases.InQuad).After(after + .07f).Then(ring.Destroy);
            ring.Rest(after + .08f).Then(() => pieces.Burst(ring.Position, hue, 6));
        }
        Session.Play(Sounds.Pop);
    }

    /// <summary>
    /// Row 2, the top one, fades first after .06 s, row 0 last after .18 s.
    /// </summary>
    protected override void Ended() { foreach (var ((s, _), (ring, _)) in rings) ring.FadeTo(.6f, .2f).After(.06f * (RingRules.Size - s.Y)); }
    /// <summary>
    /// A fade still waiting from Ended would dim the ring again, so the tweens are killed before
    /// the reset.
    /// </summary>
    protected override void OnLastChanceCompleted() { foreach (var (ring, _) in rings.Values) { ring.KillTweens(); ring.Alpha = 1; } }
}
