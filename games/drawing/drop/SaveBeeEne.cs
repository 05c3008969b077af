namespace Tessarine.Games.Drawing.Drop;

/// <summary>
/// A bee dives straight at the nearest ball. What is in its way throws it back; it is dizzy for a moment, then looks for a hole.
/// </summary>
public sealed class SaveBeeEne : Component, IContacts
{
    public const float Radius = .36f;
    /// <summary>Units a second.</summary>
    const float Speed = 8, Back = 2.6f;
    const float SpreadTime = .22f, Dizzy = .3f, Apart = .5f;
    /// <summary>Degrees to each side in which they leave the hive.</summary>
    const float FanAngle = 65;

    SceneObject look = null!;
    Sprite sprite = null!;
    Body body = null!;
    float spread = SpreadTime, dizzy, age;

    public required SaveLevelSettings Level { get; set; }
    /// <summary>-1 to 1: its place in the swarm.</summary>
    public float Fan { get; set; }
    public bool isBeeFall { get; private set; }
    /// <summary>For whom it flies, and who was out of reach: with two balls, an open one is found behind a shelter.</summary>
    SaveBallPlayer? wanted, tried;

    protected override void OnCreated()
    {
        body = Object.Need<Body>();
        look = Object.Add("look", o => sprite = o.Show(DropArt.Bee(Feeling.Cheeky)));
        look.Scale = new(.3f);
    }

    protected override void OnStep()
    {
        age += Time.Delta;
        if (Level.IsOver) { Leave(); return; }
        var place = Object.WorldPosition;
        if (spread > 0)
        {
            spread -= Time.Delta;
            float a = (-90 + Fan * FanAngle) * MathF.PI / 180;
            Fly(new Vector2(MathF.Cos(a), MathF.Sin(a)) * Speed * .7f);
        }
        else if (dizzy > 0)
        {
            dizzy -= Time.Delta;
            body.Velocity *= .93f;
            look.Turn += 360 * Time.Delta / Dizzy;
            if (dizzy <= 0) sprite.Picture = DropArt.Bee(Feeling.Cheeky);
        }
        else if (Level.Nearest(place, tried) is { } ball)
        {
            wanted = ball;
            if (isBeeFall && Level.BeeWay.From(place) is { } there && there != place) { Fly(Vector2.Normalize(there - place) * Speed); return; }
            // each at its own part of the ball, so that the swarm stays a swarm
            var to = ball.Object.WorldPosition - place;
            Fly(Vector2.Normalize(to + Vector2.Normalize(new(-to.Y, to.X)) * Fan * Apart) * Speed);
        }
    }

    void Fly(Vector2 velocity)
    {
        body.Velocity = velocity;
        float size = MathF.Min(1, .3f + age * 4), wings = 1 + .04f * MathF.Sin(age * 90);
        bool left = velocity.X < 0;
        look.Scale = new(left ? -size : size, size * wings);
        float turn = MathF.Atan2(velocity.Y, MathF.Abs(velocity.X)) * 180 / MathF.PI * .45f;
        look.Turn = left ? -turn : turn;
    }

    /// <summary>Home again, whatever came of it.</summary>
    void Leave() => Fly(new(Fan * 3, 7));

    public void ContactEnter(Contact contact)
    {
        if (Level.IsOver || contact.Other.Object.Get<SaveBallPlayer>() != null) return;
        if (!isBeeFall)
        {
            isBeeFall = true;
            SaveVibration.Vibrate(100);
            SaveSoundManager.inst?.PlaySfx(7, .5f);
        }
        if (dizzy <= 0) Bump(contact.Point);
        tried = wanted;
        spread = 0;
        dizzy = Dizzy;
        sprite.Picture = DropArt.Bee(Feeling.Dizzy);
        var away = Object.WorldPosition - contact.Point;
        body.Velocity = (away == default ? Vector2.UnitY : Vector2.Normalize(away)) * Back;
    }

    void Bump(Vector2 at) => Scene.World.Add("bump", at, o =>
    {
        (o.Order, o.Scale, o.Turn) = (70, new(.1f), Session.Looks.Next(60));
        o.Show(DropArt.Bump);
        o.ScaleTo(1, .07f).Eased(Eases.OutQuad);
        o.ScaleTo(0, .09f).After(.08f).Then(o.Destroy);
    });
}
