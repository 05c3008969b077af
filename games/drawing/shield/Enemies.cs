/*
 * Flies the swarm and settles what its touches do. EnemyManager.OnStep drives a bee: it asks the
 * EnemyAI on the same object for a velocity through Heading, which takes a way from BeeWays and
 * picks the next point on it. A contact with the shield interrupts that for a short dizzy time,
 * while the sting on a friend goes to GameManager.Lose. WaterAcid sends friends the same way, but
 * calls Die on bees. Once GameManager.IsOver holds, a bee only plays out Leave.
 */
namespace Tessarine.Games.Drawing.Shield;

/// <summary>Searches a way to its friend every half second and flies along it, a little beside it, so that the swarm spreads.</summary>
public sealed class EnemyAI : Component
{
    const float SearchEvery = .5f, Spread = 2;

    List<Vector2> path = [];
    int currentWaypoint;
    /// <summary>
    /// Starts at 0, so the first Heading searches at once. It runs down only in Heading, so a dizzy
    /// bee doesn't search.
    /// </summary>
    float nextSearch;

    public required PlayerManager target { get; set; }
    public required BeeWays Seeker { get; set; }
    /// <summary>Units a second.</summary>
    public float speed = 8;
    public float nextWaypointDistance = .7f;
    public Vector2 randomOffset { get; private set; }
    public bool reachedEndofPath { get; private set; }

    protected override void OnCreated()
    {
        // The root spreads the offsets evenly over the disc instead of crowding them in the
        // middle: a random .25 gives r = .5, an offset 1 unit long.
        float a = Random.NextSingle() * 2 * MathF.PI, r = MathF.Sqrt(Random.NextSingle());
        randomOffset = new Vector2(MathF.Cos(a), MathF.Sin(a)) * r * Spread;
    }

    /// <summary>Where it wants to fly now.</summary>
    public Vector2 Heading()
    {
        nextSearch -= Time.Delta;
        var here = Object.WorldPosition;
        if (nextSearch <= 0) { nextSearch = SearchEvery; UpdatePath(here); }
        while (currentWaypoint < path.Count && Vector2.Distance(here, Aim(here, path[currentWaypoint])) < nextWaypointDistance) currentWaypoint++;
        // An empty path counts as finished too, so a bee for which Find has no way flies straight
        // at its friend.
        reachedEndofPath = currentWaypoint >= path.Count;
        var to = (reachedEndofPath ? target.Object.WorldPosition : Aim(here, path[currentWaypoint])) - here;
        // Normalizing a zero vector would give NaN, so a bee exactly at its goal gets no velocity.
        return to == default ? default : Vector2.Normalize(to) * speed;
    }

    void UpdatePath(Vector2 here) => (path, currentWaypoint) = (Seeker.Find(here, target.Object.WorldPosition), 0);

    /// <summary>Its own place beside the way, as far as it can fly straight there.</summary>
    Vector2 Aim(Vector2 here, Vector2 waypoint)
    {
        // Tries the offset at 1, .5, .25 and .125 of its length, so in a narrow gap the bee closes
        // up to the way itself.
        for (float share = 1; share > .1f; share /= 2)
        {
            var aim = waypoint + randomOffset * share;
            if (Seeker.IsFree(aim) && Seeker.Sees(here, aim)) return aim;
        }
        return waypoint;
    }
}

/// <summary>One bee of the swarm: bumps off the shield, stings whom it touches.</summary>
public sealed class EnemyManager : Component, IContacts, ISensing
{
    const float Back = .7f, Aside = 1.6f, BackTime = .35f, GrowTime = .2f, Smallest = .4f, Near = 3, Weight = 17, FastestFall = 6;

    SceneObject look = null!;
    Sprite sprite = null!;
    EnemyAI ai = null!;
    Body gbRigid = null!;
    float dizzy, age;
    Vector2 away, fall;

    public required GameManager GameManager { get; set; }
    public bool IsGone { get; private set; }
    /// <summary>It has been at the shield, or near its friend.</summary>
    public bool HasArrived { get; private set; }

    protected override void OnCreated()
    {
        (ai, gbRigid) = (Object.Need<EnemyAI>(), Object.Need<Body>());
        look = Object.Add("look", o => { o.Scale = new(Smallest); sprite = o.Show(ShieldArt.Bee(Feeling.Cheeky)); });
        look.Add("speed", o => { o.Order = -1; o.Show(ShieldArt.Speed); });
    }

    protected override void OnStep()
    {
        if (IsGone || Time.Delta == 0) return;
        age += Time.Delta;
        // With |= it stays true once set, even when the bee is thrown back out of reach.
        HasArrived |= Vector2.Distance(Object.WorldPosition, ai.target.Object.WorldPosition) < Near;
        if (GameManager.IsOver) { Leave(); return; }
        if (dizzy > 0)
        {
            dizzy -= Time.Delta;
            // Back / BackTime is 2 units a second, so in .35 seconds the bee goes .7 back and, by
            // Aside, 1.12 to the side.
            gbRigid.Velocity = away * (Back / BackTime);
            look.Turn += 360 * Time.Delta / BackTime;
            // On the step when dizzy runs out it goes on below, where changeDirection overwrites
            // the turn left over from the spin.
            if (dizzy > 0) return;
            sprite.Picture = ShieldArt.Bee(Feeling.Cheeky);
        }
        gbRigid.Velocity = ai.Heading();
        changeDirection(ai.target.Object.WorldPosition);
    }

    /// <summary>Its nose towards its friend.</summary>
    public void changeDirection(Vector2 to)
    {
        var d = to - Object.WorldPosition;
        bool left = d.X < 0;
        // Size grows from .4 to 1 in .12 seconds (.4 + .12 / .2). The height flutters by 5 percent
        // 20 times a second, and the nose tilts by half the true angle: 22.5 degrees for a friend
        // 45 degrees up.
        float size = MathF.Min(1, Smallest + age / GrowTime), wings = 1 + .05f * MathF.Sin(age * 2 * MathF.PI * 20), turn = MathF.Atan2(d.Y, MathF.Abs(d.X)) * 180 / MathF.PI * .5f;
        look.Scale = new(left ? -size : size, size * wings);
        look.Turn = left ? -turn : turn;
        look.Child("speed")!.Alpha = 1;
    }

    /// <summary>Won: the bursting shield throws them off, and they drop like leaves, past everything. Lost: they hang about, content.</summary>
    void Leave()
    {
        look.Child("speed")!.Alpha = 0;
        if (!GameManager.IsWon)
        {
            gbRigid.Velocity = new Vector2(MathF.Cos(age * 5 + ai.randomOffset.X * 4), MathF.Sin(age * 7)) * .7f;
            return;
        }
        // An enabled body means the fall hasn't begun, so its start is set only once. With the
        // body off, Position is moved by hand below.
        if (gbRigid.Enabled)
        {
            gbRigid.Enabled = false;
            sprite.Picture = ShieldArt.Bee(Feeling.Dizzy);
            float side = Object.WorldPosition.X - ai.target.Object.WorldPosition.X;
            // Outwards from the friend, and faster the further off: 1 unit to the right gives 2.6
            // + 1.4 = 4. Upwards it is 3.5 to 7.5, as the offset is at most 2 long.
            fall = new(MathF.CopySign(2.6f, side) + 1.4f * side, 5.5f + ai.randomOffset.Y);
        }
        fall = new(fall.X * (1 - .8f * Time.Delta), MathF.Max(fall.Y - Weight * Time.Delta, -FastestFall));
        float sway = age * 5 + ai.randomOffset.X * 3;
        Object.Position += (fall + new Vector2(1.6f * MathF.Sin(sway), 0)) * Time.Delta;
        look.Turn = 32 * MathF.Sin(sway);
    }

    public void ContactEnter(Contact contact)
    {
        // The test of dizzy keeps a bee that is still being thrown back from bumping again.
        if (IsGone || dizzy > 0 || GameManager.IsOver || contact.Other.Body?.Object.Get<LineBykit>() is not { } line) return;
        HasArrived = true;
        var from = Object.WorldPosition - line.Closest(Object.WorldPosition);
        // A bee right on the middle of the line has no direction away from it, so it is thrown
        // straight up.
        var back = from == default ? Vector2.UnitY : Vector2.Normalize(from);
        // each glances off to its own side: so the swarm searches the whole shield for a gap
        away = back + new Vector2(back.Y, -back.X) * MathF.CopySign(Aside, ai.randomOffset.X);
        dizzy = BackTime;
        sprite.Picture = ShieldArt.Bee(Feeling.Dizzy);
        look.Child("speed")!.Alpha = 0;
        line.Bump(contact.Point, back);
    }

    public void SensorEnter(Collider own, Collider other)
    {
        // A bee has a solid collider and a sting, and only the sting against something solid
        // counts.
        if (IsGone || !own.IsSensor || other.IsSensor || (other.Body?.Object ?? other.Object).Get<PlayerManager>() is not { } friend) return;
        GameManager.Lose(friend, "Ouch!", "The bees found a way in");
    }

    /// <summary>Acid and spikes spare nobody.</summary>
    public void Die()
    {
        if (IsGone) return;
        // Set before anything else, so that later steps, contacts and touches return early. The
        // bee stays in GameManager.Enemies, where Watched passes over it.
        IsGone = true;
        GameManager.Audio.SFXAudio(7);
        gbRigid.Kind = BodyKind.Static;
        look.ScaleTo(0, .25f).Then(() => Object.SetActive(false));
        Scene.World.Burst(Object.WorldPosition, Pal.Pear, 5, 300, 18);
    }
}

/// <summary>Acid and spikes: friends and bees are lost at a touch.</summary>
public sealed class WaterAcid : Component, ISensing
{
    public required GameManager GameManager { get; set; }
    /// <summary>Spikes prick, acid swallows.</summary>
    public bool IsSpiky { get; set; }

    public void SensorEnter(Collider own, Collider other)
    {
        if (!own.IsSensor || other.IsSensor) return;
        var thing = other.Body?.Object ?? other.Object;
        if (thing.Get<PlayerManager>() is { } friend)
        {
            // When Lose returns false, as it does before the stroke is finished, the friend
            // doesn't sink and no sound is played.
            if (!GameManager.Lose(friend, IsSpiky ? "Ouch!" : "Plop!", IsSpiky ? "Those were spikes" : "That was the acid")) return;
            if (!IsSpiky) friend.Sink();
            GameManager.Audio.SFXAudio(8);
        }
        else thing.Get<EnemyManager>()?.Die();
    }
}
