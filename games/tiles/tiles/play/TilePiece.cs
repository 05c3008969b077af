/*
 * Shows one tile of the pile and moves it about. Each step it compares what the rules say about
 * its Tile with what is shown, renews the pictures on a change and fades the shade of covered
 * tiles. Movement comes from outside: Tray sends tiles to their slots with Fly and Slide, FlyHome
 * brings one back to its spot, and SetHold and UnHold follow the finger. Layer and order go along
 * with this: LieOnTop while held, flying or in the tray, LieDown on the board.
 */
namespace Tessarine.Games.Tiles;

/// <summary>The picture of one tile. What it shows follows the rules by itself; where it goes it is told.</summary>
public sealed class TilePiece : Component
{
    /// <summary>Above all layers of the board.</summary>
    public const int TopLayer = 15, TopOrder = 300;
    const float Growing = .3f, FadeTime = .15f, Hop = .04f, Swell = 1.2f, SwellTime = .1f;
    const float Lean = 9, Landing = .1f;
    /// <summary>Of a bomb that goes off with the next move: seen on a full board, too.</summary>
    const float LitSize = 1.25f, Bob = 14, BobTime = .4f, Rock = 20, RockTime = .4f;
    /// <summary>Above all tiles of its layer.</summary>
    const int LitOrder = 250;

    /// <summary>
    /// Two pictures of the same look, the covered one on top. Fading its opacity blends between
    /// free and covered without painting the tile anew.
    /// </summary>
    Sprite face = null!, shade = null!;
    TileLook shown;
    SceneObject? bomb;
    bool covered;

    public required Tile Tile { get; set; }
    public required Pile Pile { get; set; }
    public bool IsHeld { get; private set; }
    public Vector2 Home => Pile.Place(Tile.spot);

    /// <summary>
    /// Compared by value on each step, so a change in any field renews the pictures. A lit bomb
    /// counts one less: a bomb at 1 that becomes free goes from 1 to 0, which both removes it from
    /// the tile's picture and triggers the Refresh that creates the separate bomb. Sticky and
    /// Ladybug look like plain tiles here.
    /// </summary>
    TileLook Look => new(Pile.Pack, Tile.type, Tile.special is SpecialTile.Sticky or SpecialTile.Ladybug ? SpecialTile.None : Tile.special, Tile.special switch
    {
        SpecialTile.Leaf => Tile.leafIndex,
        SpecialTile.Bomb => IsLit ? Tile.bombCount - 1 : Tile.bombCount,
        SpecialTile.Curtain => Tile.isCurtainOpen ? 1 : 0,
        SpecialTile.TileDrop => Pile.Level.generator.Left(Tile),
        _ => 0,
    });

    /// <summary>Its bomb goes off with the next move: it is a picture of its own, and rocks.</summary>
    bool IsLit => Tile is { special: SpecialTile.Bomb, bombCount: <= 1, isReady: true };

    protected override void OnCreated()
    {
        face = Object.Add<Sprite>();
        shade = Object.Add<Sprite>(s => s.Order = 1);
        // Set from the rules at the start, so that tiles which begin free don't hop and sound on
        // the first step.
        covered = !Tile.isReady && !Tile.isTaken;
        shade.Opacity = covered ? 1 : 0;
        Object.Position = Home;
        LieDown();
        Refresh();
    }

    /// <summary>Back into the order of the board.</summary>
    public void LieDown() => (Object.Layer, Object.Order) = (Tile.layer, Tile.spot.sortingOrder);
    /// <summary>
    /// Two orders for each step: 0, 1 and 2 become 300, 302 and 304.
    /// </summary>
    public void LieOnTop(int order = 0) => (Object.Layer, Object.Order) = (TopLayer, TopOrder + order * 2);

    protected override void OnStep()
    {
        if (Look != shown) Refresh();
        bool now = !Tile.isReady && !Tile.isTaken;
        // a taken tile has no shade from the first moment on
        float fade = Tile.isTaken ? 1 : Time.Delta / FadeTime;
        // A full fade takes .15 s, whatever the frame rate; a taken tile loses the whole shade in
        // one step.
        shade.Opacity = Math.Clamp(shade.Opacity + (now ? fade : -fade), 0, 1);
        if (now == covered) return;
        covered = now;
        // Only a tile that became free on the board goes on to hop, not one that was covered or
        // taken.
        if (covered || Tile.isTaken) return;
        Object.Punch(Hop, FadeTime);
        GameAudio.inst?.PlayFreed();
    }

    void Refresh()
    {
        shown = Look;
        face.Picture = TileArt.Of(shown, Pile.Size, false);
        shade.Picture = TileArt.Of(shown, Pile.Size, true);
        ShowBomb();
    }

    void ShowBomb()
    {
        bomb?.Destroy();
        bomb = null;
        if (!IsLit) return;
        var (size, count) = (Pile.Size, Tile.bombCount);
        bomb = Object.Add("bomb", TileKindArt.BombPlace * size, o => (o.Order, o.Scale) = (LitOrder, new(LitSize * size)));
        // The bomb is painted around its place on the tile, so it is moved back by that place to
        // sit in the middle of its own picture and rock about itself.
        bomb.Show(new($"lit bomb {count}", Kit.Box(0, 0, 110, 110), c => { c.Translate(-TileKindArt.BombPlace.X, -TileKindArt.BombPlace.Y); TileKindArt.Bomb(c, count); }));
        if (count < 1) return;
        // Starts at one end of the swing, so that the loop runs across to the other, from 20 to
        // -20.
        bomb.Turn = Rock;
        bomb.MoveTo(bomb.Position - new Vector2(0, Bob * size), BobTime).Loop();
        bomb.TurnTo(-Rock, RockTime).Loop();
    }

    public void Grow(float after)
    {
        Object.Scale = new(.001f);
        Object.ScaleTo(1, Growing).Eased(Eases.OutBack).After(after);
    }

    // ------------------------------------------------------------------ under a finger

    public void SetHold()
    {
        IsHeld = true;
        LieOnTop(50);
        Object.ScaleTo(Swell, SwellTime).Eased(Eases.OutQuad);
    }

    public void UnHold()
    {
        // Fly clears IsHeld, so letting go after the tile was sent off doesn't pull it back to the
        // board's layer or size.
        if (!IsHeld) return;
        IsHeld = false;
        LieDown();
        Object.ScaleTo(1, SwellTime);
    }

    /// <summary>It can't be taken now.</summary>
    public void Shake() => Object.Shake(10 * Pile.Size);

    /// <summary>Another one was touched while this one is meant: it jumps for attention.</summary>
    public void Beckon()
    {
        // Only a tile lying exactly at home jumps; one in the tray or on its way would be torn
        // from its path.
        if (IsHeld || Object.Position != Home) return;
        Object.FlyTo(Home, .3f, 44);
        Object.Punch(.1f, .3f);
    }

    // ------------------------------------------------------------------ on its way

    public void Fly(Vector2 to, float seconds, float size, int order, float arc = 0, float after = 0)
    {
        IsHeld = false;
        // Stops holds, hops and earlier flights, which would pull at the same position and scale.
        // One cut short may leave a lean, so Turn is set to 0 below.
        Object.KillTweens();
        shade.Opacity = 0;
        // Flies above those already lying: with order 3 it has 346 on the way and 306 once landed.
        LieOnTop(order + 20);
        Object.FlyTo(to, seconds, arc).Eased(Eases.InOutSine).After(after).Then(() =>
        {
            LieOnTop(order);
            Object.Squash(Landing, .2f);
            GameAudio.inst?.PlayTilePlace();
        });
        // The pictures are already painted at Pile.Size, so the wanted size is divided by it: .82
        // in a pile of size .5 needs a scale of 1.64.
        Object.ScaleTo(size / Pile.Size, seconds).Eased(Eases.InQuad).After(after);
        Object.Turn = 0;
        if (arc > 0) Pile.Above.Add("tail", Object.Position, o => Tail(o, to, seconds));
        // The sine leans the tile up to 9 degrees halfway and brings it upright at both ends. The
        // .1 keeps Sign from giving 0 on a straight vertical flight.
        if (arc > 0) Object.Change(seconds, t => Object.Turn = Lean * MathF.Sin(t * MathF.PI) * MathF.Sign(to.X - Object.X + .1f)).After(after);
    }

    /// <summary>Three white strokes show where it came from.</summary>
    static void Tail(SceneObject o, Vector2 to, float seconds)
    {
        const float length = 300;
        var way = to - o.Position;
        o.Order = -60;
        // The strokes are drawn downwards, which is 90 degrees for Atan2; taking that off gives no
        // turn for a flight straight down and -90 for one to the right.
        o.Turn = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI - 90;
        o.Show(new("tile tail", Kit.Box(0, length / 2, 130, length), c =>
        {
            foreach (var (x, from, end) in new[] { (-40f, 60f, 250f), (4f, 0f, 290f), (46f, 50f, 240f) })
                Flourish.Trail(c, FormattableString.Invariant($"M{x} {from} L{x * .9f} {end}"), 3, 15, SKColors.White, .85f);
        })
        { Margin = 10 });
        o.Scale = new(1, .05f);
        // Stretches to four fifths of the way: for 600 that is 480, a scale of 1.6 on the drawn
        // 300.
        o.ScaleTo(new Vector2(1, way.Length() * .8f / length), seconds);
        o.FadeTo(0, seconds * 1.5f).Eased(Eases.InQuad).Then(o.Destroy);
    }

    public void Slide(Vector2 to, float seconds, float size, int order)
    {
        LieOnTop(order);
        // Tray.Lay calls this for tiles that may already lie right; small differences start no new
        // movement.
        if (Vector2.Distance(Object.Position, to) > .5f) Object.MoveTo(to, seconds).Eased(Eases.OutQuad);
        if (MathF.Abs(Object.Scale.X - size / Pile.Size) > .01f) Object.ScaleTo(size / Pile.Size, seconds);
    }

    public void FlyHome(float seconds, float after = 0)
    {
        Object.KillTweens();
        LieOnTop(40);
        Object.Turn = 0;
        // Stays above the board until it lands, and only then takes its old place in the order.
        Object.FlyTo(Home, seconds, 60).After(after).Then(() => { LieDown(); Pile.Above.Dust(Object.Position, 1, 4); });
        Object.ScaleTo(1, seconds).After(after);
    }
}
