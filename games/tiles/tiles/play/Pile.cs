/*
 * Shows on the stage what the rules do to the tiles. Begin opens the level and makes a TilePiece
 * for each tile not yet taken, with glue seams and a ladybug where needed; later calls through
 * ITileShow find the piece by its tile and animate it. Taken only notes arrivals and their flight
 * time, which Collected and Settle pass on to the Tray, so Settle has to follow each call of the
 * rules. Blast and Recover play a bomb and take it back.
 */
namespace Tessarine.Games.Tiles;

/// <summary>The picture of a level in play: it hears what the rules have decided, and lets the tiles go there.</summary>
public sealed class Pile : Component, ITileShow
{
    public const float ClickTime = .16f;
    const float GlueTime = .3f, MagicTime = .5f, UndoTime = .4f;
    /// <summary>Of a whole board growing in.</summary>
    const float GrowAfter = .015f, GrowWithin = .45f;
    const float Arc = 60, Lift = 10;
    const float Outwards = .25f, Homewards = .35f;
    /// <summary>Seconds after which a triple rings the first note again.</summary>
    const double ChainTime = 7;

    /// <summary>
    /// A tile put back into its dispenser loses its entry, which is why most lookups go through
    /// Find and allow for null.
    /// </summary>
    readonly Dictionary<Tile, TilePiece> pieces = [];
    /// <summary>
    /// Torn seams stay in this list, so readers have to ask whether they are alive.
    /// </summary>
    readonly List<GlueSeam> glues = [];
    BugPiece? bug;
    /// <summary>
    /// Tiles taken since the last Settle, which empties the list.
    /// </summary>
    readonly List<Tile> arriving = [];
    /// <summary>
    /// Set by the latest Taken. Tiles that arrive together share it, and the last one decides.
    /// </summary>
    float flight;
    /// <summary>
    /// Far enough back that the first triple cannot count as following another.
    /// </summary>
    double lastTriple = -100;
    int chain;

    public LevelManager Level { get; private set; } = null!;
    public Tray Tray { get; set; } = null!;
    public StarBar Stars { get; set; } = null!;
    /// <summary>For all that flies and bursts above the tiles.</summary>
    public SceneObject Above { get; private set; } = null!;
    public int Pack { get; private set; }
    /// <summary>Of the tiles; 1 is their own.</summary>
    public float Size { get; private set; } = 1;
    public IEnumerable<TilePiece> Pieces => pieces.Values;
    /// <summary>All that shows tiles of that kind: glue and ladybug are pictures of their own.</summary>
    public IEnumerable<SceneObject> Of(SpecialTile kind)
    {
        IEnumerable<SceneObject> tiles = Pieces.Where(p => p.Tile.special == kind && !p.Tile.isTaken).Select(p => p.Object);
        return kind switch
        {
            SpecialTile.Sticky => tiles.Concat(glues.Where(g => g.Alive).Select(g => g.Object)),
            SpecialTile.Ladybug when bug.OrGone() is { } b => tiles.Append(b.Object),
            _ => tiles,
        };
    }
    public TilePiece? Find(Tile tile) => pieces.GetValueOrDefault(tile);

    /// <summary>On the stage. Higher layers lie a little higher.</summary>
    public Vector2 Place(Spot spot) => Scene.Camera.ToStage(spot.worldPosition + new Vector2(0, UIManager.BoardUp)) - new Vector2(0, (spot.layer - 1) * Lift * Size);

    public void Begin(LevelManager level)
    {
        (Level, Pack) = (level, TilePacks.Chosen);
        // Twice as far above TopOrder as a walking ladybug, so bursts cover it.
        Above = Object.Add("above", o => (o.Layer, o.Order) = (TilePiece.TopLayer, TilePiece.TopOrder + 120));
        var pitch = level.generator.gridData.Pitch;
        // The pitch is turned from world to stage units and compared with that of the art: half
        // the art's pitch gives .5. Set before any piece is added, since placing and drawing
        // depend on it.
        Size = pitch.X * Scene.Camera.Unit * Scene.Camera.Zoom / TileArt.Pitch;
        level.generator.Open();
        var tiles = level.generator.allTiles;
        // 20 tiles start .015 s apart, 90 tiles .005 s, so the last one begins within .45 s
        // however large the board. With no tiles the quotient is infinite and the loop does not
        // run.
        float apart = MathF.Min(GrowAfter, GrowWithin / tiles.Count);
        for (int i = 0; i < tiles.Count; i++) if (!tiles[i].isTaken) Add(tiles[i]).Grow(i * apart);
        foreach (var glue in level.generator.glues) glues.Add(Object.Add("glue").Add(new GlueSeam { Glue = glue, Pile = this }));
        if (tiles.Find(t => t.isBugLocked) is { } held) bug = Object.Add("ladybug").Add(new BugPiece { Tile = held, Pile = this });
    }

    /// <summary>
    /// Written by index, so a tile that comes out of its dispenser again simply gets a new piece.
    /// </summary>
    TilePiece Add(Tile tile) => pieces[tile] = Object.Add($"tile {tile.type}").Add(new TilePiece { Tile = tile, Pile = this });

    // ------------------------------------------------------------------ what the rules tell

    void ITileShow.Taken(Tile tile, Leaving how)
    {
        arriving.Add(tile);
        flight = how switch { Leaving.Click => ClickTime, Leaving.Glued => GlueTime, _ => MagicTime };
        if (how == Leaving.Magic) Find(tile)?.Object.Add(new Glitter { Above = Above });
    }

    void ITileShow.Collected(IReadOnlyList<Tile> three, int slot, bool last)
    {
        // Triples at 10, 15, 21 and 30 s give 1, 2, 3 and 1: each gap is measured from the triple
        // before, not from the first of the chain.
        chain = Time.Now - lastTriple < ChainTime ? chain + 1 : 1;
        lastTriple = Time.Now;
        // Uses the flight of the Taken that came before. Each of the three must still have its
        // piece, or the lookup throws.
        Tray.Leave([.. three.Select(t => pieces[t])], slot, last, flight, chain);
    }

    /// <summary>After each call of the rules: every tile of the tray goes to its slot, new ones in an arc.</summary>
    public void Settle()
    {
        // Only tiles noted since the last call count as new; with none noted, the tray gets an
        // empty list.
        Tray.Lay(arriving, flight, Arc);
        arriving.Clear();
    }

    void ITileShow.Undone(Tile tile) => Find(tile)?.FlyHome(UndoTime);

    void ITileShow.Shuffled(IReadOnlyList<Tile> moved)
    {
        foreach (var tile in moved)
        {
            if (Find(tile) is not { } piece) continue;
            var o = piece.Object;
            var away = o.Position - new Vector2(540, 900);
            // A tile almost at the centre has no direction that could be normalized, so it goes
            // straight up.
            away = away.Length() < 1 ? new(0, -1) : Vector2.Normalize(away);
            // Between 170 and 260 units.
            float far = 170 + 90 * Session.Looks.NextSingle();
            var outside = o.Position + away * far;
            // Keeps tiles near the sides from being thrown off the stage.
            outside.X = Math.Clamp(outside.X, 80, 1000);
            // Ends older moves and scalings before the new ones are queued; after them it would
            // end those as well.
            o.KillTweens();
            o.Scale = Vector2.One;
            o.MoveTo(outside, Outwards).Eased(Eases.OutQuad).Then(piece.LieDown);
            // Waits as long as the way out takes, so the two moves follow each other. Only a ready
            // tile raises dust.
            o.MoveTo(piece.Home, Homewards).After(Outwards).Then(() => { o.Punch(.05f); if (tile.isReady) o.Dust(new(0, 70 * Size), 2, 2).Order = -1; });
        }
    }

    void ITileShow.Dropped(Tile tile, Tile dispenser)
    {
        if (Find(dispenser) is not { } from) return;
        var piece = Add(tile);
        piece.Object.Position = from.Object.Position;
        // Below the dispenser while it slides out; LieDown comes once it has arrived.
        piece.Object.Order = dispenser.spot.sortingOrder - 3;
        piece.Object.MoveTo(piece.Home, .3f).After(.1f).Eased(Eases.OutBack).Then(piece.LieDown);
        from.Object.Squash(.06f, .2f);
        GameAudio.inst?.PlayCameraPop();
    }

    void ITileShow.PutBackIntoQueue(Tile tile, Tile dispenser)
    {
        if (Find(tile) is not { } piece) return;
        // Forgotten at once, though its picture still flies for .25 s: Find no longer returns it,
        // and a new drop can make a fresh piece.
        pieces.Remove(tile);
        piece.Object.Order = dispenser.spot.sortingOrder - 3;
        piece.Object.MoveTo(pieces[dispenser].Home, .25f).Then(piece.Object.Destroy);
        // An emptied dispenser has been shrunk and switched off by Changed; with a tile in it
        // again it has to come back.
        pieces[dispenser].Object.SetActive(true);
        pieces[dispenser].Object.ScaleTo(1, .2f);
    }

    void ITileShow.Changed(Tile tile, SpecialTile was)
    {
        if (Find(tile) is not { } piece) return;
        var at = piece.Object.Position;
        // The same kind is reported for a step and for its end. A bomb that counts down is not
        // gone and only jolts, while a lock or wrapper bursts once it is gone.
        bool gone = tile.special == SpecialTile.None;
        switch (was)
        {
            case SpecialTile.Locked when gone:
                Above.Burst(at, Pal.Sky, 10, 560, 26);
                GameAudio.inst?.PlayIceBreak();
                break;
            case SpecialTile.Leaf:
                Above.Burst(at, Pal.Fern, 6, 420, 24);
                piece.Object.Punch(.06f);
                GameAudio.inst?.PlayLeaves();
                break;
            case SpecialTile.Curtain when !tile.isTaken:
                piece.Object.Squash(.05f, .25f);
                GameAudio.inst?.PlayCurtain();
                break;
            case SpecialTile.Bomb when !gone:
                // The jolt doubles for the last two counts.
                piece.Object.Punch(tile.bombCount <= 2 ? .14f : .07f);
                break;
            case SpecialTile.Wrapper when gone:
                Above.Burst(at, Pal.Guava, 9, 520, 26);
                GameAudio.inst?.PlayUnwrap();
                break;
            case SpecialTile.TileDrop when tile.isCollected:
                // The dispenser vanishes .8 s after it is used up. A tile may be put back
                // meanwhile, so isCollected is asked again before it is switched off.
                piece.Object.ScaleTo(.001f, .3f).After(.5f).Then(() => { if (!tile.isCollected) return; piece.Object.SetActive(false); Above.Dust(at, 1, 4); });
                break;
        }
    }

    void ITileShow.Split(Glue glue)
    {
        foreach (var seam in glues) if (seam.Glue == glue) seam.Tear();
        GameAudio.inst?.PlayGlue();
    }

    void ITileShow.BugMoved(Tile from, Tile? to)
    {
        bug.OrGone()?.Walk(to);
        GameAudio.inst?.PlayLadybug();
    }

    // ------------------------------------------------------------------ a bomb goes off

    public void Blast(IReadOnlyList<Tile> tiles)
    {
        const float fuse = .8f;
        foreach (var tile in tiles)
        {
            if (Find(tile) is not { } piece) continue;
            var o = piece.Object;
            // a finger may lie on it
            piece.UnHold();
            // Lifted before it swells, so that its neighbours do not cover it.
            piece.LieOnTop(80);
            o.Shake(12, fuse, 9);
            o.ScaleTo(1.25f, fuse).Eased(Eases.InQuad).Then(() =>
            {
                // Shrunk to almost nothing but neither destroyed nor forgotten, so Recover can
                // bring the same piece back.
                o.Scale = new(.001f);
                Above.Burst(o.Position, Pal.Tangerine, 16, 900, 34);
                Above.Cheer(o.Position, Pal.Cherry, 14);
                GameAudio.inst?.PlayBomb();
                // Everything still on the board shakes, whatever its distance.
                foreach (var near in Pieces) if (!near.Tile.isTaken && near != piece) near.Object.Shake(14, .35f, 4);
            });
        }
    }

    public void Recover(IReadOnlyList<Tile> tiles)
    {
        foreach (var tile in tiles)
        {
            if (Find(tile) is not { } piece) continue;
            // Stops what Blast may have left running before the piece is laid down and grown
            // again.
            piece.Object.KillTweens();
            piece.LieDown();
            piece.Object.ScaleTo(1, .3f).Eased(Eases.OutBack).After(.2f);
            Above.Dust(piece.Home, 1, 4);
        }
    }
}

/// <summary>Glitter behind a tile that magic carries.</summary>
sealed class Glitter : Component
{
    const float Every = .04f, Life = .5f;
    public required SceneObject Above { get; set; }
    /// <summary>
    /// Sits on the flying tile itself, so each puff appears where the tile is by then: about a
    /// dozen in half a second.
    /// </summary>
    protected override void OnStart() { Repeat(() => Above.Sparkle(Object.Position, 4, Pal.Honey, 200, 22), 0, Every); Call(Destroy, Life); }
}

/// <summary>The blob across the seam of two glued tiles.</summary>
sealed class GlueSeam : Component
{
    Sprite sprite = null!;
    public required Glue Glue { get; set; }
    public required Pile Pile { get; set; }

    protected override void OnCreated()
    {
        // The order is taken from the tile drawn later, so the blob lies over both; at + 5 it is
        // also above a ladybug sitting there at + 3.
        var upper = Glue.tile1.spot.sortingOrder > Glue.tile2.spot.sortingOrder ? Glue.tile1 : Glue.tile2;
        (Object.Layer, Object.Order) = (upper.layer, upper.spot.sortingOrder + 5);
        Object.Position = (Pile.Place(Glue.tile1.spot) + Pile.Place(Glue.tile2.spot)) / 2 + new Vector2(0, 8 * Pile.Size);
        Object.Scale = new(.001f);
        Object.ScaleTo(1, .2f).Eased(Eases.OutBack).After(.6f);
        sprite = Object.Add<Sprite>();
        // Gives the sprite its picture at once instead of at the first step.
        OnStep();
    }

    protected override void OnStep()
    {
        // Drawn as covered only while neither tile is ready; one ready tile is enough to show it
        // clear, and so is the first tile being taken.
        var (size, covered) = (Pile.Size, !Glue.tile1.isReady && !Glue.tile2.isReady && !Glue.tile1.isTaken);
        sprite.Picture = new(FormattableString.Invariant($"glue {size:0.000} {covered}"), Kit.Box(0, 0, 100 * size, 80 * size), c => { c.Scale(size); TileKindArt.Glue(c, covered); });
    }

    public void Tear()
    {
        // Stops OnStep from redrawing the seam by the state of its tiles while it tears.
        Enabled = false;
        Object.Layer = TilePiece.TopLayer;
        Object.KillTweens();
        // Stretched wide and flat first; the burst and the end come when that is done.
        Object.ScaleTo(new Vector2(1.7f, .5f), .14f).Then(() => { Pile.Above.Burst(Object.Position, Pal.Honey, 7, 420, 20); Object.Destroy(); });
    }
}
