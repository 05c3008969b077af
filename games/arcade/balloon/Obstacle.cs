namespace Tessarine.Games.Arcade.Balloon;

/// <summary>A piece hangs in the sky and comes down with it; touched by the shield or another piece it falls and tumbles.</summary>
public class Obstacle : Component, IContacts
{
    const float FallGravity = .6f, Damping = .3f, Lowest = -20, Beside = 10;
    const int WayLength = 24;
    /// <summary>World units a second at which it tumbles off.</summary>
    const float LeastSpeed = 1.5f;
    /// <summary>One that lies still on top of the shield, within so much of it and for so many seconds, is sprung off it, clear of the balloon.</summary>
    const float Still = .02f, Near = 1.1f, Rests = .5f;
    static readonly Vector2 springs = new(4, 2);
    float rested;

    protected ZephyrineMainController Main { get; private set; } = null!;
    protected Body rigid { get; private set; } = null!;
    public Piece Piece { get; set; }
    /// <summary>It floats until it is hit.</summary>
    public bool noGravity { get; private set; } = true;
    public Vector2 Velocity => rigid.Velocity;
    public Vector2 Place => Object.Position;
    /// <summary>Where it has just been since it was hit, the oldest place first.</summary>
    public Queue<Vector2> Way { get; } = [];

    protected override void OnCreated()
    {
        Main = ZephyrineMainController.instance;
        rigid = Object.Add<Body>(b => (b.GravityScale, b.Damping, b.MaySleep) = (0, Damping, false));
        BalloonArt.Dress(Object, Piece);
    }

    protected override void OnStep()
    {
        if (noGravity) Hang(); else { Remember(); SpringOff(); }
        if (Object.Y < Lowest || MathF.Abs(Object.X) > Beside) Object.Destroy();
    }

    void Remember()
    {
        if (Time.Delta == 0) return;
        Way.Enqueue(Place);
        if (Way.Count > WayLength) Way.Dequeue();
    }

    void SpringOff()
    {
        var above = Place - Main.protection.Place;
        bool lies = Main.IsPlaying && above.Y > 0 && above.Length() < Protection.Radius + Near && Velocity.Length() < Still;
        rested = lies ? rested + Time.Delta : 0;
        if (rested < Rests) return;
        rested = 0;
        rigid.Velocity = above.X < 0 ? springs with { X = -springs.X } : springs;
        Main.protection.Answer(Main.protection.Place + Vector2.Normalize(above) * Protection.Radius, Piece.Shape);
    }

    protected virtual void Hang() => rigid.Velocity = Main.IsPlaying ? new(0, -Sky.Speed) : default;

    public void ContactEnter(Contact contact)
    {
        if (contact.Other.Object.Get<Obstacle>() == null && contact.Other.Object.Get<Protection>() == null) return;
        if (rigid.Kind != BodyKind.Dynamic) return;
        Fall();
        // one that flew in without weight gets it at the first touch
        if (rigid.GravityScale == 0) rigid.GravityScale = FallGravity;
    }

    protected void Fall(bool gravity = true)
    {
        if (!noGravity) return;
        noGravity = false;
        if (gravity) rigid.GravityScale = FallGravity;
        if (gravity && rigid.Velocity.Length() > LeastSpeed) rigid.Spin += Piece.X > 0 ? -90 : 90;
    }

    /// <summary>The balloon is hit: everything slows down.</summary>
    public void Slow()
    {
        noGravity = false;
        rigid.Kind = BodyKind.Dynamic;
        rigid.Velocity *= .1f;
        rigid.Spin *= .1f;
        rigid.GravityScale *= .1f;
        rigid.Damping *= 10;
        rigid.SpinDamping = rigid.Damping;
    }
}

/// <summary>Turns on its pin as long as it hangs.</summary>
public sealed class RotateStaticObstacle : Obstacle
{
    public float rotateForce { get; set; } = 70;
    public bool? clockwise { get; set; }
    /// <summary>It turns only below this height of the world.</summary>
    public float startPosY { get; set; } = float.MaxValue;

    protected override void Hang()
    {
        base.Hang();
        bool turns = Main.IsPlaying && Object.Y < startPosY;
        rigid.Spin = !turns ? 0 : clockwise ?? Piece.Y % 2 <= 1 ? -rotateForce : rotateForce;
    }
}

/// <summary>Waits at the edge, and flies at the balloon when it has come down to it.</summary>
public sealed class MoveObstacle : Obstacle
{
    public const float sideSpeed = 3, lowSpeed = 4.2f;
    /// <summary>Trembles so long before it lets go, for a player to see.</summary>
    const float Warning = 1.6f;
    bool warned;

    /// <summary>Low fliers can't be knocked off their place before they let go.</summary>
    bool staticUntilMove => Piece.LetsGo is > 0 and < 3;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (staticUntilMove) rigid.Kind = BodyKind.Moved;
    }

    /// <summary>Seconds after which it lets go wherever it is, counted from where it comes below <see cref="startTimingPosY"/>.</summary>
    public float? startFallTime { get; set; }
    public float startTimingPosY { get; set; } = float.MaxValue;
    /// <summary>World units a second that it is pushed upwards as it lets go, and degrees a second that it then turns.</summary>
    public float upForce { get; set; }
    public float rotateForce { get; set; } = 120;
    float waited;

    /// <summary>Shot from a cannon: on its way from the beginning.</summary>
    public float Shot { get; set; }

    protected override void Hang()
    {
        base.Hang();
        if (!Main.IsPlaying) return;
        // a slower one lets go earlier, and so meets the balloon at the same place
        float above = Object.Y - MyPlayer.Home.Y, share = Main.FliersPace, speed = Piece.LetsGo < 3 ? lowSpeed : sideSpeed;
        float letsGo = Piece.LetsGo + Sky.Speed * MathF.Abs(Object.X) / speed * (1 / share - 1);
        if (Object.Y < startTimingPosY) waited += Time.Delta;
        if (!warned && above < letsGo + Warning && Shot == 0) { warned = true; Object.Shake(.09f, .5f, 5); }
        if (Shot == 0 && above > letsGo && !(waited > startFallTime)) return;
        Fall(gravity: false);
        rigid.Kind = BodyKind.Dynamic;
        rigid.Velocity = new(Shot > 0 ? Shot : -MathF.Sign(Object.X) * speed * share, upForce - Sky.Speed);
        rigid.Spin = rotateForce * MathF.Sign(Object.X);
    }
}

/// <summary>Stands at the left edge and shoots a ball each second while it is in sight.</summary>
public sealed class SpecialGroupObstacle : Component
{
    const float Every = 1, Speed = 4.5f;
    /// <summary>It ceases fire so high above the balloon: from lower down no shield could get between.</summary>
    const float Ceases = 3;
    float wait = Every;
    public required ZephyrineMainController Main { get; set; }

    protected override void OnCreated() => Object.AddStaged(o => o.Show(BalloonArt.Cannon));

    protected override void OnStep()
    {
        if (!Main.IsPlaying) return;
        Object.Y -= Sky.Speed * Time.Delta;
        if (Object.Y < -Sky.HalfHeight - 2) { Object.Destroy(); return; }
        if (Object.Y > Sky.HalfHeight || Object.Y < MyPlayer.Home.Y + Ceases || (wait -= Time.Delta) > 0) return;
        wait = Every;
        Object.Punch(.15f);
        Session.Play(BalloonSounds.Shot);
        Main.Put<MoveObstacle>(new(Shape.Disc, Object.X, Object.Y, Pal.Tangerine), m => m.Shot = Speed);
    }
}

/// <summary>One more for the purse, when the shield reaches it.</summary>
public sealed class Ruby : Component
{
    const float Reach = .45f;
    bool taken;
    public required ZephyrineMainController Main { get; set; }

    protected override void OnCreated() => Object.AddStaged(o => o.Show(BalloonArt.Ruby));

    protected override void OnStep()
    {
        if (taken || !Main.IsPlaying) return;
        Object.Y -= Sky.Speed * Time.Delta;
        if (Object.Y < -20) Object.Destroy();
        if (Vector2.Distance(Object.Position, Main.protection.Place) > Protection.Radius + Reach) return;
        taken = true;
        Template.CurrencyController.CreditBalance(1);
        Session.Play(BalloonSounds.Ruby);
        Main.player.Laugh();
        var place = Scene.Camera.ToStage(Object.Position);
        var one = Scene.Stage.Title("+1", place.X, place.Y, 64, Kit.Deep(Pal.Guava)).Object;
        one.MoveYTo(place.Y - 80, .5f).Then(one.Destroy);
        Object.MoveTo(Main.protection.Place, .15f);
        Object.ScaleTo(0, .15f).Then(Object.Destroy);
    }
}
