/*
 * Holds a tile's way between its floor and the bar, and the floor it belongs to. Tap asks
 * LevelController.Place, which answers by calling GoToBar; GoBack undoes that. isActive tells
 * whether the tile lies on its floor, and Floor.Tiles lists only such tiles, which is what the
 * level uses to find covered and remaining ones.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>A tile on one of the floors, or in the bar.</summary>
public sealed class Tile : Component
{
    const float Fly = .22f, Back = .4f, Settle = .16f, Squash = .08f;
    const float Shaking = .4f, ShakeAngle = 5;
    Sprite picture = null!;

    public int Kind { get; internal set; }
    public Floor Floor { get; internal set; } = null!;
    /// <summary>Where it lies on its floor, also while it is still on its way there.</summary>
    public Vector2 Place { get; private set; }
    public LevelController Level { get; internal set; } = null!;
    /// <summary>Lies on its floor and covers what is below.</summary>
    public bool isActive { get; private set; } = true;
    public bool isClickable { get; private set; } = true;

    internal static Tile Add(SceneObject floor, Vector2 at, LevelController level)
    {
        Tile made = null!;
        floor.Add("tile", o =>
        {
            o.Position = at;
            // The floor object must already carry its Floor component.
            made = o.Add<Tile>(t => (t.picture, t.Floor, t.Place, t.Level) = (o.Add<Sprite>(), floor.Need<Floor>(), at, level));
            var touch = o.Add<Touch>(t => t.Area = Kit.Box(0, 0, TileArt.Size, TileArt.Size));
            touch.Pressed += _ => made.Tap();
            // under the mouse it comes nearer
            touch.Pointed += on => { if (made.isActive) o.ScaleTo(on && made.isClickable ? 1.06f : 1, .08f); };
        });
        return made;
    }

    internal void SetClickable(bool on)
    {
        isClickable = on;
        // Paints by Kind, so Kind has to be set before.
        picture.Picture = TileArt.Tile(Kind, covered: !on);
    }

    void Tap()
    {
        // Place does the move itself and returns false if it is refused. A refused tile on the
        // floor shakes; one in the bar only gives the sound.
        if (isActive && isClickable && Level.Place(this)) return;
        Session.Play(Sounds.Wrong);
        if (isActive) Object.Shake();
    }

    internal void GoToBar(SceneObject bar, Vector2 place)
    {
        isActive = false;
        // Changes the parent first, because place is measured from the bar's centre.
        Object.MoveTo(bar);
        Object.ToFront();
        Slide(place);
    }

    internal void Slide(Vector2 place)
    {
        // A stopped hover or tremble would leave the tile scaled or tilted, so both are set back
        // before the new flight.
        Object.KillTweens();
        (Object.Scale, Object.Turn) = (Vector2.One, 0);
        Object.MoveTo(place, Fly).Eased(Eases.OutCubic);
        // Starts .13 seconds into the flight of .22, so the squash is under way as the tile lands.
        Object.Squash(Squash, Settle).After(Fly * .6f).Eased(Eases.Linear);
    }

    /// <summary>The bar is almost full.</summary>
    internal void Tremble(float after) => Object.Change(Shaking, t => Object.Turn = ShakeAngle * (1 - t) * MathF.Sin(t * 6 * MathF.PI)).After(after).Eased(Eases.Linear);

    internal void GoBack()
    {
        Object.KillTweens();
        (Object.Scale, Object.Turn) = (Vector2.One, 0);
        // Place is measured on the floor, so the tile must belong to it again before it moves
        // there.
        Object.MoveTo(Floor.Object);
        Object.MoveTo(Place, Back).Eased(Eases.OutCubic);
        isActive = true;
    }
}

/// <summary>One layer of tiles. It slides in when the level starts.</summary>
public sealed class Floor : Component
{
    const float Away = 720, Speed = 5;
    public IEnumerable<Tile> Tiles => Object.All<Tile>().Where(t => t.isActive);

    public void MoveLeft(float share) => Enter(Away * share);
    public void MoveRight(float share) => Enter(-Away * share);

    void Enter(float from)
    {
        // The present X is taken as home, so the floor must be at rest when this is called. The
        // slide takes 1 / 5 = .2 seconds, well before taps are accepted.
        float home = Object.X;
        Object.X = home + from;
        Object.MoveXTo(home, 1 / Speed).Eased(Eases.OutQuad);
    }
}
