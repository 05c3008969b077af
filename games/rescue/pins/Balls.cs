/*
 * Runs the loose things of a pin room: balls that pass on colour, bombs, paper sheets and the hole
 * that swallows. Balls and bombs enter their bodies in Level.Loose when they are created, and from
 * then on contacts and sensors drive them. A ball's state changes at the touch, while its picture
 * follows through delayed calls. A bomb goes from OnBlast to Explosion after a short wait, and
 * there it pushes bodies, blackens balls and breaks paper.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.Pins;

/// <summary>A ball, grey or coloured. Colour goes from one to the other as soon as they touch; the picture follows in a wave.</summary>
public sealed class Ball : Component, IContacts
{
    public const float Radius = Hollow.BallRadius / 108;
    static readonly Hue[] colors = [Pal.Cherry, Pal.Honey, Pal.Fern, Pal.Sky, Pal.Guava];
    /// <summary>
    /// Also the mark of a ball whose colour has not been shown yet: Clean compares Hue with it, so
    /// it must stay out of the colours above.
    /// </summary>
    static readonly Hue grey = new("Grey", Pal.Steel.Body, Pal.Mix(Pal.Steel.Body, Pal.Steel.Lip, .5f), Pal.Steel.Lip, Pal.Steel.Shadow);
    /// <summary>From ball to ball, from the ring to the new colour, and how long soot stays.</summary>
    const float Wave = .1f, ChangeAfter = .2f, SootTime = 1.1f;

    public required LevelManager Level;
    /// <summary>
    /// True from the touch on, while Hue may still be grey. A ball that starts coloured needs it
    /// set before OnCreated, which picks the hue.
    /// </summary>
    public bool IsColored { get; set; }
    public Hue Hue { get; private set; } = grey;
    public Sprite Face { get; private set; } = null!;
    /// <summary>
    /// When the colour is due to show. It stays 0 on a ball that was coloured from the start, so
    /// its neighbours count from now.
    /// </summary>
    double seen;

    protected override void OnCreated()
    {
        Level.Loose.Add(Object.Add<Body>(b => (b.Kind, b.FixedTurn) = (BodyKind.Dynamic, true)));
        // Density is one over the area, which makes the mass 1 whatever the radius.
        Object.Add<CircleCollider>(c => (c.Radius, c.Friction, c.Bounce, c.Density) = (Radius, 0, .15f, 1 / (MathF.PI * Radius * Radius)));
        Face = Object.Show(Picture(grey), 10);
        if (IsColored) ColorPicker();
    }

    static Picture Picture(Hue hue) => new($"pin ball {hue.Name}", Box(0, 0, 60, 60), c => Kit.Ball(c, 0, 0, Hollow.BallRadius - 1, hue, false)) { Margin = 3 };

    void ColorPicker() { Hue = colors[Session.Looks.Next(colors.Length)]; Face.Picture = Picture(Hue); }

    public void ContactEnter(Contact contact) { Level.Rattle(contact.Speed); Touch(contact.Other); }
    /// <summary>
    /// Two grey balls may already lie together when one gets its colour. No new contact begins
    /// then, so the grey one has to keep asking.
    /// </summary>
    public void ContactStay(Contact contact) { if (!IsColored) Touch(contact.Other); }

    void Touch(Collider other)
    {
        // A ball only ever colours itself, from a coloured neighbour; the coloured side has
        // nothing to do.
        if (IsColored || other.Object.Get<Ball>() is not { IsColored: true } ball) return;
        IsColored = true;
        // Each ball shows a tenth of a second after the one it got its colour from, even if all
        // touch at once. Touched at 2.0 by a ball coloured from the start, it is due at 2.1; a
        // third one touching it at 2.02 is due at 2.2 and waits .18.
        seen = Math.Max(Time.Now, ball.seen) + Wave;
        // under soot nobody sees it yet
        if (!IsPending(Clean)) Call(ChangeColor, (float)(seen - Time.Now));
    }

    void ChangeColor()
    {
        // The count before this ball picks the sound, so the first one gets number 0.
        Session.Play(PinSounds.Colour(Level.Coloured++));
        Object.Punch(.12f, ChangeAfter);
        Object.Add("ring", o =>
        {
            o.Order = 12;
            o.Show(new("pin ring", Box(0, 0, 110, 110), c =>
            {
                using var ring = Circle(0, 0, 36);
                Line(c, ring, SKColors.White.A(.92f), 6);
                for (int a = 0; a < 360; a += 45)
                {
                    var (p, q) = (At(0, 0, 45, a), At(0, 0, 52, a));
                    using var tick = Build(b => { b.MoveTo(p.X, p.Y); b.LineTo(q.X, q.Y); });
                    Line(c, tick, SKColors.White.A(.9f), 5);
                }
            })
            { Margin = 4 });
            o.FadeTo(0, .2f).After(ChangeAfter).Then(o.Destroy);
        });
        // Hue stays grey until the ring has stood for this long.
        Call(ColorPicker, ChangeAfter);
    }

    /// <summary>A bomb has gone off beside it: black, but smiling, until the soot falls off.</summary>
    public void Soot()
    {
        // Drops a colour change that is still waiting, which Clean makes up for, and an earlier
        // Clean, so that a second blast starts the soot time anew.
        CancelCalls();
        Face.Picture = new("pin ball soot", Box(0, 0, 60, 60), c =>
        {
            Kit.Ball(c, 0, 0, Hollow.BallRadius - 1, Pal.Ink, false);
            Kit.Face(c, 0, 2, 24, Mood.Happy, SKColors.White);
        })
        { Margin = 3 };
        Call(Clean, SootTime);
    }

    void Clean()
    {
        Face.Picture = Picture(Hue);
        // Coloured but still grey means that the change was held back or cancelled by soot, so it
        // is shown now.
        if (IsColored && Hue == grey) ChangeColor();
    }
}

/// <summary>Sleeps until a ball touches it, or another bomb.</summary>
public sealed class Bomb : Component, IContacts
{
    const float explosionForce = 20, Reach = 2, WakeTime = .15f;
    const float Radius = Hollow.BombRadius / 108;

    /// <summary>It opens its eyes when something rolls so near.</summary>
    const float Hears = 1.5f;
    const int LooksEvery = 6;

    public required LevelManager Level;
    public bool IsBlown { get; private set; }
    Sprite face = null!;
    bool awake;
    int steps;

    protected override void OnCreated()
    {
        Level.Loose.Add(Object.Add<Body>(b => (b.Kind, b.FixedTurn) = (BodyKind.Dynamic, true)));
        Object.Add<CircleCollider>(c => (c.Radius, c.Friction, c.Bounce, c.Density) = (Radius, 0, .1f, 1 / (MathF.PI * Radius * Radius)));
        face = Object.Show(Look(Mood.Sleepy), 11);
    }

    static Picture Look(Mood mood) => new($"pin bomb {mood}", Box(0, 0, 120, 130), c => PinArt.Bomb(c, 0, 0, Hollow.BombRadius, mood));

    protected override void OnStep()
    {
        // Looks at steps 6, 12, 18 and so on, which spares a search at each step. Once blown, it
        // keeps the startled face.
        if (IsBlown || ++steps % LooksEvery != 0) return;
        // The squared speed must exceed 1, so a ball lying still nearby does not wake it.
        bool near = Scene.Physics().Circle(Object.Position, Hears, sensors: false).Any(c => c.Object.Get<Ball>() != null && c.Body!.Velocity.LengthSquared() > 1);
        if (near == awake) return;
        awake = near;
        face.Picture = Look(near ? Mood.Worried : Mood.Sleepy);
        if (near) Object.Punch(.1f, .16f);
    }

    public void ContactEnter(Contact contact)
    {
        var other = contact.Other.Object;
        if (other.Get<Ball>() != null) { OnBlast(); Level.LevelFailed("Boom!", "A ball woke the bomb"); }
        else if (other.Get<Bomb>() != null || other.Get<ObjectDestroyer>() != null) OnBlast();
    }

    /// <summary>
    /// Several contacts can come within the wait before the explosion; only the first one starts
    /// it.
    /// </summary>
    public void OnBlast()
    {
        if (IsBlown) return;
        IsBlown = true;
        face.Picture = Look(Mood.Wow);
        Object.Punch(.16f, WakeTime);
        Call(Explosion, WakeTime);
    }

    void Explosion()
    {
        var at = Object.Position;
        foreach (var c in Scene.Physics().Circle(at, Reach, sensors: false))
        {
            c.Object.Get<ObjectDestroyer>()?.Break();
            // Paper is static and has been dealt with above; the bomb itself is left out too.
            if (c.Body is not { Kind: BodyKind.Dynamic } body || body.Object == Object) continue;
            var away = body.Object.Position - at;
            // A body exactly on the bomb has no direction, and normalising a zero vector would
            // give NaN; it gets no push.
            var d = away.Length() <= .00001f ? default : Vector2.Normalize(away);
            // The vertical part is made positive, so what lies below is thrown up as well: a
            // direction of (.6, -.8) gives an impulse of (12, 16).
            body.AddImpulse(new(d.X * explosionForce, MathF.Abs(d.Y) * explosionForce));
            body.Object.Get<Ball>()?.Soot();
        }
        Session.Play(PinSounds.Blast);
        Scene.Camera.Shake(12, .3f);
        // Flash, dust and burst hang on the parent, because the bomb is gone at the end of this
        // method.
        Object.Parent!.Add("flash", Object.Position, o =>
        {
            (o.Order, o.Scale) = (60, new(.2f));
            o.Show(new("pin flash", Box(0, 0, 420, 420), c => { using var ball = Circle(0, 0, 190); Fill(c, ball, SKColors.White, 24); }));
            o.ScaleTo(1, .12f).Eased(Eases.OutQuad);
            o.FadeTo(0, .22f).After(.1f).Then(o.Destroy);
        });
        Object.Parent!.Dust(Object.Position, 3, 7);
        Object.Parent!.Burst(Object.Position, Pal.Ink, 10);
        // at once, so that nothing rests on what has burst
        Object.Destroy();
    }
}

/// <summary>A sheet of paper that holds things up until a bomb goes off beside it.</summary>
public sealed class ObjectDestroyer : Component
{
    const float Thick = 11;
    public required PinSheet Sheet;

    protected override void OnCreated()
    {
        float unit = Scene.Camera.Unit;
        Object.Turn = -Sheet.Angle;
        Object.Add<Body>(b => b.Kind = BodyKind.Static);
        // The line starts at the object's own position, so that is one end of the sheet and not
        // its middle. Lengths are divided by the camera's unit for physics, while the picture
        // keeps them as they are.
        Object.Add<LineCollider>(c => (c.Points, c.Radius, c.Friction, c.Bounce) = ([default, new(Sheet.Length / unit, 0)], Thick / unit, 0, .1f));
        Object.Show(new($"pin paper {Sheet.Length:0}", new(-30, -40, Sheet.Length + 30, 50), c => PinArt.Paper(c, Sheet.Length)), 8);
    }

    public void Break()
    {
        Session.Play(PinSounds.Paper);
        // The whole length as a vector, turned as the sheet is; the scraps fly from a quarter, a
        // half and three quarters of it.
        var along = Vector2.Transform(new(Sheet.Length / Scene.Camera.Unit, 0), Matrix3x2.CreateRotation(Object.Turn * MathF.PI / 180));
        for (int i = 1; i < 4; i++) Object.Parent!.Burst(Object.Position + along * (i / 4f), Pal.Cream, 5);
        Object.Destroy();
    }
}

/// <summary>A hole that swallows what comes: a bomb is safe there, a ball is lost.</summary>
public sealed class Gully : Component, ISensing
{
    public required LevelManager Level;

    protected override void OnCreated()
    {
        // A sensor reports what enters without pushing it away. The bomb's searches leave sensors
        // out, so a blast passes it by.
        Object.Add<CircleCollider>(c => (c.Radius, c.IsSensor) = (56f / 108, true));
        Object.Show(new("pin gully", Box(0, 0, 180, 180), c =>
        {
            using SKPath rim = Circle(0, 0, 80), hole = Circle(0, 0, 60);
            Toy(c, rim, Pal.Grape, 10);
            Well(c, hole, Pal.Ink.Lip, 12);
            for (int i = 0; i < 3; i++)
            {
                using var swirl = Build(b => b.AddArc(Box(0, 0, 84 - i * 26, 84 - i * 26), 40 + i * 110, 150));
                Line(c, swirl, Pal.Lagoon.Body.A(.7f), 7);
            }
        }), 4);
    }

    public void SensorEnter(Collider own, Collider other)
    {
        if (other.Object.Get<Ball>() is { } ball) Level.Spill(ball);
        else if (other.Object.Get<Bomb>() == null) return;
        else Session.Play(PinSounds.Gulp);
        var (o, place) = (other.Object, Object.Position);
        // Without colliders it can touch nothing more on its way in, and with the body off physics
        // does not pull against the move.
        foreach (var c in o.All<Collider>().ToArray()) c.Enabled = false;
        o.Get<Body>()!.Enabled = false;
        o.MoveTo(place, .16f);
        // The shrinking outlasts the move by .04 seconds, so it reaches the middle before it is
        // destroyed.
        o.ScaleTo(.05f, .2f).Then(o.Destroy);
    }
}
