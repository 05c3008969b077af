/*
 * Shows a cabin door, shut or open, and plays the child's way through it. Look makes the picture
 * from the door's state and the chosen seat, and Refresh puts it on the sprite when the leaf opens
 * or another seat is chosen. Open runs the key's flight, then OpenLeaf, then Enter; Character must
 * be set by then.
 */
namespace Tessarine.Games.Rescue;

/// <summary>A cabin door and the child that waits in front of it: pins and bridge end here.</summary>
public sealed class DoorView : Component
{
    const float Hole = 74 / 300f;

    public bool Girl;
    /// <summary>Of the frame, in stage units.</summary>
    public float Height = 380;
    public Puppet Character = null!;
    Sprite door = null!;
    public bool IsOpen { get; private set; }

    public Hue Hue => Girl ? Pal.Guava : Pal.Sky;
    public Dress Dress => Girl ? Cast.Girl : Cast.Boy;

    protected override void OnCreated() => door = Object.Show(Look, 2);

    Picture Look
    {
        get
        {
            // it may be painted later, when the door is open
            var (open, seat) = (IsOpen, Seats.Hue(Girl, Preferences.GetToiletSeatUnlocked()));
            // The name carries what the painting depends on; a shut door hides the seat, so its
            // name leaves that out. The open leaf reaches 142 of 300 to the left, .47 of the
            // height, so the left bound is the wider one.
            return new($"door {Girl} {Height:0} {open} {(open ? seat.Name : "")}", new(-.5f * Height, -1.03f * Height, .37f * Height, .08f * Height),
                c => PottyArt.Door(c, 0, 0, Height, Hue, Dress, open, seat));
        }
    }

    protected override void OnEnabled() => ToiletSeatSelection.toiletSelected += Refresh;
    protected override void OnDisabled() => ToiletSeatSelection.toiletSelected -= Refresh;
    void Refresh() { if (door != null) door.Picture = Look; }

    public void OpenLeaf()
    {
        // Set before Refresh, because Look reads it.
        IsOpen = true;
        Refresh();
        Object.Squash(.04f, .2f);
        Session.Play(PottySounds.Unlock);
    }

    /// <summary>A golden key flies to the lock, turns, the door opens and the child dashes in.</summary>
    public void Open(Pins.JarView jar)
    {
        const float shine = .15f, flight = .5f, turn = .15f, run = .5f;
        var key = jar.Key;
        var from = key.WorldPosition;
        // The place in the world is read before the key changes its parent and set again
        // afterwards, so that it starts where it hung.
        key.MoveTo(Scene.World);
        key.Position = from;
        key.Scale = new Vector2(1, 1);
        foreach (var d in key.All<Drawer>()) d.Order += 60;
        key.Punch(.2f, shine);
        Character.Act = Act.Cheer;
        // World units for one unit of the door's drawing, which is 300 high.
        float unit = Scene.Camera.Unit, s = Height / 300 / unit;
        key.FlyTo(Object.WorldPosition + new Vector2(54, 92) * s, flight, arc: 2).After(shine).Eased(Eases.InOutQuad);
        key.ScaleTo(.4f, flight).After(shine);
        // The turn starts at .15 + .5 = .65 seconds and ends at .8; only then does the leaf open.
        key.TurnTo(-90, turn).After(shine + flight).Then(() =>
        {
            key.Destroy();
            OpenLeaf();
            Object.Parent!.Sparkle(Object.Position + new Vector2(0, 150) * s, 6);
            Enter(run);
        });
    }

    /// <summary>The child runs in and sits.</summary>
    public void Enter(float seconds, Action? seated = null)
    {
        var child = Character.Object;
        Character.Act = Act.Run;
        Character.Left = child.WorldPosition.X > Object.WorldPosition.X;
        var seat = Object.WorldPosition + new Vector2(0, 10 / Scene.Camera.Unit);
        child.FlyTo(seat, seconds).Eased(Eases.Linear).Then(() =>
        {
            Character.Act = Act.Sit;
            Character.Feel = Feel.Joy;
            Session.Play(PottySounds.Seat);
            Object.Squash(.04f, .2f);
            child.Parent!.Cheer(seat + new Vector2(0, 1), Pal.Guava, 8);
            seated?.Invoke();
        });
    }
}
