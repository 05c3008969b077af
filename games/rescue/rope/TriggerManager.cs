namespace Tessarine.Games.Rescue.Rope;

/// <summary>
/// One thing of the arena that answers a touch. Solid things answer those who bump into them, things with a trigger those who
/// come into it; what they do then is in the other half of this class.
/// </summary>
public sealed partial class TriggerManager : Component, IContacts, ISensing
{
    /// <summary>How hard he falls on and off a platform.</summary>
    const float OnGround = 1.1f, OffGround = 7;
    /// <summary>He climbs an edge that is no higher than this above his feet.</summary>
    const float StepUp = .34f;

    public UsedTags usedTags;
    public required RopeGameManager Game;
    public required Piece Piece;
    /// <summary>It has done what it does only once.</summary>
    public bool once;
    public bool isLawa, isBomb, isSaw, ToupGola;
    /// <summary>A spring or a cannon has gone off.</summary>
    public Action? OnSpring;

    /// <summary>Height of what one can stand on.</summary>
    public float Top => Object.WorldPosition.Y;

    static PlayerController? Who(Collider c) => c.Object.Get<PlayerController>();

    // ------------------------------------------------------------------ triggers

    public void SensorEnter(Collider own, Collider other)
    {
        if (!own.IsSensor || own.Object != Object) return;
        if (other.Object.Get<ShootBlocker>() != null) { once = true; return; }
        if (Who(other) is not { } who) return;
        if (who.Tag == UsedTags.SpecialEnemy) { if (usedTags == UsedTags.ChargingStation) ChargeEnemy(who); return; }
        if (!once)
        {
            once = true;
            switch (usedTags)
            {
                case UsedTags.BaloonPoint: BaloonParent(who); break;
                case UsedTags.RopeGenerator: ChainParent(who); break;
                case UsedTags.LeverBar: LeverHurdlePlay(); break;
                case UsedTags.Toup: ShootBullet(); OnSpring?.Invoke(); break;
            }
        }
        if (usedTags == UsedTags.DamagePoint && who.Tag == UsedTags.Player) HitPlayer();
        if (usedTags == UsedTags.Spring && who.Tag == UsedTags.Enemy) who.Object.MoveXTo(Object.WorldPosition.X, 2);
        if (usedTags == UsedTags.SpecialEnemy) Game.SpecialEnemyAttack(who);
    }

    // ------------------------------------------------------------------ bumps

    public void ContactEnter(Contact c)
    {
        if (c.Own.Object != Object) return;
        if (c.Other.Object.Get<BarrierDestroyer>() is { } barrier) { if (usedTags == UsedTags.DamagePoint) { barrier.Destroy(this); Disarm(); } return; }
        if (Who(c.Other) is not { } who) { if (c.Speed > 2) Session.Play(RopeSounds.Falls); return; }
        switch (who.Tag)
        {
            case UsedTags.Player: Bump(c, who); break;
            case UsedTags.Enemy when usedTags == UsedTags.DamagePoint:
                Game.KillEnemy();
                if (!Game.hasTwoColliders && !isLawa) Disarm();
                if (isBomb) ExplodeBomb();
                break;
            case UsedTags.Enemy when usedTags == UsedTags.Spring:
                Disarm();
                GlobalInstances.SMInstance?.PlaySound(15);
                Game.MoveThroughPoints(Piece.Points, who);
                break;
            case UsedTags.SpecialEnemy when usedTags == UsedTags.DamagePoint:
                Game.KillSpecialEnemy();
                if (isBomb) ExplodeBomb();
                if (!(isSaw && isBomb) && !isLawa) Disarm();
                break;
        }
    }

    public void ContactStay(Contact c)
    {
        // he has slid up to an edge, or an edge to him; or whom he was about to fight is felled
        if (c.Own.Object == Object && !Game.disableMouse && (IsGround || usedTags is UsedTags.Spring or UsedTags.DoorPoint) && Who(c.Other) is { Tag: UsedTags.Player } who) Bump(c, who);
    }

    public void ContactExit(Contact c)
    {
        if (c.Own.Object != Object || Who(c.Other) is not { Tag: UsedTags.Player } who) return;
        if (usedTags is not (UsedTags.DoorPoint or UsedTags.DamagePoint) && !who.Hangs) Game.setPlayerGravity(OffGround);
    }

    bool IsGround => usedTags is UsedTags.SafePoint or UsedTags.Plank or UsedTags.SPlank;

    void Bump(Contact c, PlayerController who)
    {
        if (IsGround)
        {
            float below = Top - who.Place.Y;
            // its side, or its underside: he slides off
            if (below > StepUp) return;
            if (below > .02f) who.Object.Position = new(who.Place.X, Top + .01f);
            if (c.Speed > 2 && !Game.IsDecided) Landed(who, c.Speed);
        }
        if (!who.Hangs) Game.setPlayerGravity(OnGround);
        // ground answers each landing
        if (once && !IsGround) return;
        once = true;
        ImplementFunctinality(usedTags, who);
    }

    void Landed(PlayerController who, float speed)
    {
        who.Puppet.Object.Squash(MathF.Min(.16f, .03f * speed), .16f);
        Scene.World.Dust(who.Place, 1.2f, 4);
        Session.Play(PeopleSounds.Land);
    }

    /// <summary>What has struck is harmless from now on, and falls out of the picture.</summary>
    void Disarm()
    {
        foreach (var c in Object.All<Collider>().ToArray()) c.Enabled = false;
        if (Object.Get<Body>() is not { Kind: BodyKind.Dynamic } b) return;
        b.FixedTurn = false;
        (b.Velocity, b.Spin) = (new(Object.X > 0 ? 1.6f : -1.6f, 6), 240);
    }
}

/// <summary>Whatever bears it uses up the one time of the triggers it touches.</summary>
public sealed class ShootBlocker : Component;
