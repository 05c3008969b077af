namespace Tessarine.Games.Rescue.Rope;

/// <summary>Hero, enemy or special enemy: a body that falls upright, and the figure that is seen in its place.</summary>
public sealed class PlayerController : Component
{
    /// <summary>A swing that is no faster makes no sound.</summary>
    const float Quiet = 1.5f;
    /// <summary>Who hangs in one hand leans under it; who swings leans with the chain.</summary>
    const float OneHand = 12, WithSwing = 3.2f, MostLean = 32, LeanTime = .12f;
    /// <summary>Half a figure with its arms out, which the frame shouldn't cut off.</summary>
    const float Wide = .5f;

    public UsedTags Tag;
    /// <summary>Its looks, one a skin.</summary>
    public IReadOnlyList<Dress> PlayerAnimators = [];
    public float Height = RopeField.HeroHeight;
    public bool HangsAtStart;
    /// <summary>Holds all its grips: switched off, it lets go of every chain. The special enemy's laser starts there.</summary>
    public SceneObject Chain = null!;
    /// <summary>The special enemy's field of view.</summary>
    public SceneObject? SpecialEnemyCollider;
    public Body Body = null!;
    public Puppet Puppet = null!;
    public required RopeGameManager Game;
    /// <summary>Chains that hold it now.</summary>
    public readonly List<ChainHandler> Held = [];
    SceneObject? bonds;
    float lean, aside, fastest, before;

    public Vector2 Place => Object.Position;
    public Vector2 Middle => Object.Position + new Vector2(0, RopeField.Body / 2);
    public bool Hangs => Chain.Active && Held.Any(c => c.Holds);

    protected override void OnCreated()
    {
        Body = Object.Add<Body>(b => (b.FixedTurn, b.MaySleep, b.Mass) = (true, false, Tag == UsedTags.Player ? 3 : 12));
        Object.Add<LineCollider>(l => (l.Points, l.Radius, l.Layer, l.Friction) =
            ([new(0, RopeField.Foot), new(0, RopeField.Body - RopeField.Foot)], RopeField.Foot, RopeField.People, .4f));
        Chain = Object.Add("chain", 0, RopeField.GripY);
        Puppet = Scene.World.Add($"{Tag} figure", Object.Position, o => o.Order = Tag == UsedTags.Player ? 30 : 26).Add<Puppet>(p =>
        {
            (p.Dress, p.Height, p.Left, p.Ground) = (PlayerAnimators[0], Height, Object.X > 0, !HangsAtStart);
            p.Act = HangsAtStart ? Act.Hang : Act.Idle;
            p.Bend = Bend;
            p.Stepped = right => { if (Tag == UsedTags.Player) Session.Play(PeopleSounds.Step(right)); };
        });
        if (Tag == UsedTags.Player) Puppet.Feel = Feel.Joy;
        else Puppet.Feel = Tag == UsedTags.Enemy ? Feel.Sly : Feel.Angry;
    }

    /// <summary>An enemy in a chain holds on with both hands together, a hero in one chain with one. Enemies follow the hero with their eyes.</summary>
    Pose Bend(Pose pose)
    {
        if (Tag != UsedTags.Player && Game.Player is { } hero && Puppet.Act == Act.Idle)
            return pose with { Look = Math.Clamp((hero.Place.X - Place.X) * .6f, -1, 1) * (Puppet.Left ? -1 : 1) };
        if (Puppet.Act != Act.Hang) return pose;
        if (Tag != UsedTags.Player) return pose with { HandL = new(-9, -188, .5f), HandR = new(9, -188, -.5f) };
        if (Held.Count(c => c.Holds) != 1) return pose;
        bool right = Held.First(c => c.Holds).Grip.X > 0 != Puppet.Left;
        return right ? pose with { HandL = new(-66, -104, .4f), Look = .5f } : pose with { HandR = new(66, -104, -.4f), Look = -.5f };
    }

    /// <summary>The figure follows the body, after physics has moved it.</summary>
    protected override void OnLateStep()
    {
        Creak();
        float goal = 0;
        if (Hangs)
        {
            goal = Body.Velocity.X * WithSwing;
            var holding = Held.Where(c => c.Holds).ToArray();
            if (Tag == UsedTags.Player && holding.Length == 1) goal += MathF.Sign(holding[0].Grip.X) * -OneHand;
        }
        lean += (Math.Clamp(goal, -MostLean, MostLean) - lean) * MathF.Min(1, Time.Delta / LeanTime);
        // it turns about the hands that hold it
        var grip = Hangs ? Held.First(c => c.Holds).Grip : new Vector2(0, RopeField.Body / 2);
        var figure = Puppet.Object;
        figure.Turn = lean;
        figure.Position = Object.Position + grip - Vector2.Transform(grip, Matrix3x2.CreateRotation(lean * MathF.PI / 180));
        float room = RopeField.HalfWidth(Scene.Camera.Zoom) - Wide, x = figure.X;
        aside += ((Hangs ? 0 : Math.Clamp(x, -room, room) - x) - aside) * MathF.Min(1, Time.Delta / LeanTime);
        figure.X += aside;
        if (bonds != null) bonds.Position = Object.Position;
    }

    /// <summary>A chain creaks where the swing turns round.</summary>
    void Creak()
    {
        float speed = Hangs ? Body.Velocity.X : 0;
        fastest = MathF.Max(fastest, MathF.Abs(speed));
        if (speed * before > 0 || fastest < Quiet) { before = speed; return; }
        if (before != 0 && Hangs) Session.Play(RopeSounds.Creak);
        (fastest, before) = (0, speed);
    }

    /// <summary>Ropes round its body: it is harmless.</summary>
    public void Tie(bool tied)
    {
        if (tied == (bonds != null)) return;
        if (!tied) { bonds!.Destroy(); bonds = null; return; }
        bonds = Scene.World.Add("bonds", Object.Position, o => { o.Order = 28; o.Show(RopeArt.Bonds); o.Punch(.2f, .3f); });
        Puppet.Feel = Feel.Worried;
    }

    public void Wear(int skin) => Puppet.Dress = PlayerAnimators[Math.Clamp(skin, 0, PlayerAnimators.Count - 1)];

    /// <summary>Out of the play: neither falls nor bumps.</summary>
    public void Freeze()
    {
        Body.Velocity = default;
        Body.Kind = BodyKind.Static;
    }

    public void Hide() { Puppet.Object.SetActive(false); bonds?.SetActive(false); Object.SetActive(false); }
}
