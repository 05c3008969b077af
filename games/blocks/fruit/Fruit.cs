namespace Tessarine.Games.Blocks.Fruits;

/// <summary>One piece: held above the jar until it is released, then it falls, rolls, and merges with its like.</summary>
public sealed class Fruit : Component, IContacts
{
    const float Friction = .25f, Bounce = .12f, SpinDamping = 5;
    /// <summary>For so long the loss line takes no notice of a released one.</summary>
    const float NewFor = 1;
    /// <summary>A made one swells among its neighbours, from this share of its size.</summary>
    const float Swells = .1f, From = .35f;
    /// <summary>Speeds (units a second) of the softest landing that is noticed and of the hardest.</summary>
    const float Soft = 1.2f, Hard = 14;
    const float Squash = .1f;

    Body body = null!;
    CircleCollider circle = null!;
    float swollen = 1;
    int landings;
    bool isSad;

    public FruitType MyType { get; set; }
    public required GameManager MyGM { get; set; }
    /// <summary>May still merge.</summary>
    public bool bActive { get; set; } = true;
    public FruitLook Look { get; private set; } = null!;

    /// <summary>World units.</summary>
    public float raduis => RadiusOf(MyType);
    public static float RadiusOf(FruitType kind) => ObjectDataSO.Radius(kind) / Jar.Unit;

    /// <summary>Falls or lies in the jar; false while the trolley holds it.</summary>
    public bool IsReleased { get; private set; }
    /// <summary>Has been in the jar long enough to count for the loss line.</summary>
    public bool IsSettled { get; private set; }
    public bool HasLanded => landings > 0;
    public float Speed => body.Velocity.Length();
    public Body MyRigidbody2D => body;

    protected override void OnCreated()
    {
        body = Object.Add<Body>(b => (b.Enabled, b.SpinDamping) = (false, SpinDamping));
        circle = Object.Add<CircleCollider>(c => (c.Radius, c.Friction, c.Bounce) = (raduis, Friction, Bounce));
        Look = Object.Add<FruitLook>(l => (l.Kind, l.LooksAt, l.Feels, l.HasShadow) = (MyType, Below, Feeling, false));
    }

    /// <summary>A held one looks down into the jar, the others up at it.</summary>
    Vector2 Below() => IsReleased ? MyGM.SpawnLoc : Object.Position - Vector2.UnitY;
    Mood? Feeling() => isSad ? Mood.Sad : IsReleased && !HasLanded ? Mood.Wow : MyGM.warning.Frightens(this) ? Mood.Worried : null;

    /// <summary>Grows in the trolley's claws and will fall with so much weight until it first touches something.</summary>
    public void Initialize(float gravity)
    {
        body.GravityScale = gravity;
        Look.Grow(.5f, 1.08f);
    }

    public void Release()
    {
        IsReleased = Look.HasShadow = true;
        body.Enabled = true;
        Call(ResetLayer, NewFor);
    }

    /// <summary>Made in the middle of the pile: it needs its room little by little, else it would throw its neighbours about.</summary>
    public void Swell()
    {
        swollen = From;
        circle.Radius = raduis * swollen;
    }

    /// <summary>The round is over; it only shows.</summary>
    public void GameOver() => isSad = true;

    public void ResetLayer() => IsSettled = true;

    protected override void OnStep()
    {
        if (!IsReleased) return;
        if (swollen < 1 && Time.Delta > 0) circle.Radius = raduis * (swollen = MathF.Min(1, swollen + (1 - From) * Time.Delta / Swells));
        // whatever presses on it, it never leaves the jar
        var at = Object.Position;
        var inside = Jar.Inside(at, raduis * .9f * swollen);
        if (Vector2.DistanceSquared(at, inside) > 1e-6f) Object.Position = inside;
    }

    // ------------------------------------------------------------------ meeting others

    public void ContactEnter(Contact contact)
    {
        if (contact.Speed > Soft)
        {
            float force = MathF.Min(1, contact.Speed / Hard);
            Look.Squash(Squash * force / (1 + .5f * landings));
            MyGM.Landed(this, force);
        }
        landings++;
        Meet(contact);
    }

    public void ContactStay(Contact contact) => Meet(contact);

    void Meet(Contact contact)
    {
        if (body.GravityScale != 1) body.GravityScale = 1;
        if (bActive && contact.Other.Object.Get<Fruit>() is { bActive: true } other && other.MyType == MyType) MyGM.MergeFruit(this, other);
    }
}
