/*
 * Carries out what arena pieces do once the other half of the class has decided that a touch
 * counts. Solid pieces come from Bump into ImplementFunctinality, which branches on the tag;
 * sensors have their own method called straight from SensorEnter. Bump sets once before the effect
 * runs, so a case that cannot act yet has to clear it to get another try. The effects that catch
 * or hang someone remove his old chains first, and BaloonParent leaves him in passenger for OnStep
 * to carry.
 */
namespace Tessarine.Games.Rescue.Rope;

/// <summary>What the things of an arena do.</summary>
public sealed partial class TriggerManager
{
    const float TiedAfter = 1, Rise = 2.2f;
    const float BulletSpeed = 13, BulletRadius = .2f;

    /// <summary>Carries the caught one away.</summary>
    PlayerController? passenger;

    /// <summary>
    /// Ground pieces get here even when once is set, since Bump lets them through, so their cases
    /// must bear being repeated while he stands there. A tag without a case does nothing.
    /// </summary>
    public void ImplementFunctinality(UsedTags kind, PlayerController who)
    {
        switch (kind)
        {
            case UsedTags.Enemy: if (IsFightDue) Game.PerformFight(); break;
            case UsedTags.SafePoint: Game.LevelUpThings(); break;
            case UsedTags.DamagePoint: HitPlayer(); break;
            case UsedTags.AutoRopePoint: enableRopes(who); break;
            // A door that did not open clears once, and ContactStay then asks again for as long as
            // he leans on it.
            case UsedTags.DoorPoint: Game.OpenDoor(); if (Game.DoorTriggered) Disarm(); else once = false; break;
            case UsedTags.Plank: if (IsFightDue) Game.PerformFight(); else Game.MovePlayer(new(Piece.To, Top)); break;
            case UsedTags.SPlank: if (IsFightDue) Game.PerformFight(); else Game.MovePlayerPos(); break;
            case UsedTags.Spring:
                // While a fight is due the spring keeps its single use: with once cleared,
                // ContactStay can bring him here again, and sound, squash and OnSpring wait for
                // that.
                if (IsFightDue) once = false;
                else
                {
                    GlobalInstances.SMInstance?.PlaySound(15);
                    Object.Squash(.5f, .3f);
                    OnSpring?.Invoke();
                    GiveWay(who);
                }
                Game.MoveThroughPoints(Piece.Points, who);
                break;
        }
    }

    /// <summary>Whoever comes back to what acts only once falls through it: nobody shall rest there for ever.</summary>
    void GiveWay(PlayerController who) => Scene.Physics().Ignore(Object.Need<Body>(), who.Body);

    /// <summary>
    /// Tying the enemy ends the fight just as felling him does, which is why balloon, chain and
    /// lever all end in SetEnemyTied.
    /// </summary>
    bool IsFightDue => Game.isEnemyAlive && !Game.isEnemyTied;

    /// <summary>
    /// SensorEnter calls this without regard to once, so IsDecided is what stops a second failure.
    /// </summary>
    void HitPlayer()
    {
        if (Game.IsDecided) return;
        // The first flag that is set picks the words: a saw with a bomb on it reports the bomb.
        Game.LevelFailed(isLawa ? "Ouch, the lava is hot!" : isBomb ? "Careful, that was a bomb!" : isSaw ? "The saw was in his way"
            : ToupGola ? "The cannon hit the wrong one" : "Ouch, that was sharp!");
        playSound();
        if (isBomb) ExplodeBomb();
        if (ToupGola) Object.SetActive(false);
    }

    /// <summary>
    /// Lava returns early, so only the other dangers throw him back.
    /// </summary>
    void playSound()
    {
        var sounds = GlobalInstances.SMInstance;
        if (isLawa) { sounds?.PlaySound(11); Game.PlayFireParticles(); return; }
        sounds?.PlaySound(14);
        sounds?.PlaySound(2);
        Game.PlayBloodParticles();
        // thrown back, and past what has struck him
        if (Object.Get<Body>() is { } b) Scene.Physics().Ignore(b, Game.Player.Body);
        // A player at 3 struck by a piece at 5 gets -1 and flies left at 2.2; at equal X the sign
        // is 0 and he goes right.
        float away = MathF.Sign(Game.Player.Place.X - Object.WorldPosition.X);
        Game.Player.Body.Velocity = new((away == 0 ? 1 : away) * 2.2f, 5);
        Game.Player.Body.GravityScale = 1;
    }

    /// <summary>The balloon's chain lets go, and both rise out of the picture.</summary>
    void BaloonParent(PlayerController who)
    {
        // OnBreak is cleared before the removal, so that letting the balloon go does not run the
        // chain's break handler.
        foreach (var c in Game.AllChains) if (c.Load?.Object == Object && !c.disconnected) { c.OnBreak = null; c.RemoveChains(); }
        foreach (var c in who.Held) if (!c.disconnected) c.RemoveChains();
        who.Chain.SetActive(false);
        who.Freeze();
        foreach (var c in who.Object.All<Collider>().ToArray()) c.Enabled = false;
        who.Puppet.Act = Act.Hang;
        passenger = who;
        // Without gravity the speed that OnStep sets is the whole movement.
        Object.Need<Body>().GravityScale = 0;
        Session.Play(RopeSounds.Rises);
        if (who.Tag == UsedTags.Player) { Game.LevelFailed("The balloon flew off with him"); return; }
        // Until this delay is over an untied living enemy still counts for IsFightDue.
        Call(() => Game.SetEnemyTied(true), TiedAfter);
    }

    protected override void OnStep()
    {
        if (passenger is not { Object.Alive: true } || Time.Delta == 0) return;
        Object.Need<Body>().Velocity = new(0, Rise);
        // His colliders are off, so he is placed anew in each running step, a fixed distance below
        // the balloon.
        passenger.Object.Position = Object.WorldPosition - new Vector2(0, RopeField.GripY + .55f);
    }

    public void HideBallon()
    {
        Scene.World.Burst(Object.WorldPosition, Pal.Cherry, 9);
        Object.SetActive(false);
    }

    /// <summary>All chains that held him go, and a hidden one takes hold of him.</summary>
    void ChainParent(PlayerController who)
    {
        // Both flags are set first, so RemoveChains meets a chain already marked as disconnected
        // and without an enemy.
        foreach (var c in who.Held) if (!c.disconnected) { (c.HasEnemy, c.disconnected) = (false, true); c.RemoveChains(); }
        var chain = Game.NewChain(Piece.Points[0]);
        chain.Grip = new(0, RopeField.GripY);
        // His feet go GripY below this piece, which puts a grip GripY above them on the piece
        // itself. Piece.Points must hold at least one point for the anchor.
        chain.enableChainsAndSetCharcter(who, Object.WorldPosition - new Vector2(0, RopeField.GripY));
        if (who.Tag == UsedTags.Player) Game.Chain.PlayerConnectedChains.Add(chain);
        else Call(() => Game.SetEnemyTied(true), TiedAfter);
        Object.FadeTo(0, .2f);
        Session.Play(RopeSounds.Creak);
    }

    /// <summary>Hangs the hero up again: the last point is his place, the others are where his ropes come from.</summary>
    void enableRopes(PlayerController who)
    {
        // One anchor and one place are the least it needs; with fewer he keeps the ropes he has.
        if (Piece.Points.Length < 2) return;
        GiveWay(who);
        foreach (var c in who.Held) if (!c.disconnected) c.RemoveChains();
        Vector2 feet = Piece.Points[^1];
        foreach (var anchor in Piece.Points.SkipLast(1))
        {
            var chain = Game.NewChain(anchor);
            // Points A, B, P give two ropes, from A and B, with his feet at P and true as the last
            // argument; A, P give one rope and false.
            chain.Grip = RopeScene.GripFor(anchor, feet, Piece.Points.Length > 2);
            chain.enableChainsAndSetCharcter(who, feet);
            Game.Chain.PlayerConnectedChains.Add(chain);
        }
        Scene.World.Sparkle(feet + new Vector2(0, 1), 6);
        Session.Play(RopeSounds.Creak);
    }

    /// <summary>A cage falls over the enemy; from the pull on it is harmless.</summary>
    void LeverHurdlePlay()
    {
        // A lever at 25 swings over to -75, one at 0 to -50.
        Object.TurnTo(-Object.Turn - 50, .2f).Eased(Eases.OutBack);
        Session.Play(RopeSounds.Lever);
        Game.SetEnemyTied(true);
        // The tie above already holds; without a living enemy or a cage only the falling cage is
        // left out.
        if (Game.Enemy is not { } enemy || !Game.isEnemyAlive) return;
        if (Game.Cage is not { } cage) return;
        cage.Order = 29;
        cage.MoveTo(enemy.Place, .35f).Eased(Eases.InQuad).Then(() => { Session.Play(RopeSounds.Falls); Scene.World.Dust(enemy.Place, 1.6f, 5); cage.Squash(.08f, .2f); });
    }

    void ShootBullet()
    {
        Game.Startle(.7f);
        GlobalInstances.SMInstance?.PlaySound(19);
        // With X at 4 and To at 1 the side is -1: the muzzle lies at 3.5 and the bullet flies
        // left. Equal values shoot right.
        float side = Piece.To >= Piece.X ? 1 : -1;
        var muzzle = Piece.Place + new Vector2(side * .5f, 0);
        Scene.World.Dust(muzzle, 1.6f, 5);
        Object.Punch(.15f, .25f);
        Scene.World.Add("bullet", muzzle, o =>
        {
            o.Order = 32;
            o.Show(RopeArt.Bullet);
            o.Add<Body>(b => (b.GravityScale, b.Velocity, b.Quick, b.FixedTurn) = (0, new(side * BulletSpeed, 0), true, true));
            o.Add<CircleCollider>(c => (c.Radius, c.Layer) = (BulletRadius, RopeField.Weights));
            // The bullet is a DamagePoint of its own with a solid collider, so its hits pass
            // through ContactEnter; ToupGola makes it vanish on hitting the player.
            o.Add(new TriggerManager { usedTags = UsedTags.DamagePoint, Game = Game, Piece = Piece, ToupGola = true });
            // At speed 13 this allows about 15.6 units of flight.
            o.Rest(1.2f).Then(o.Destroy);
        });
    }

    void ChargeEnemy(PlayerController special)
    {
        // SensorEnter calls this on each entry, whatever once says, so this flag alone keeps the
        // charge from repeating.
        if (!Game.isSpecialEnemyAlive) return;
        Game.isSpecialEnemyAlive = false;
        GlobalInstances.SMInstance?.PlaySound(20);
        special.Puppet.Act = Act.Sit;
        special.Puppet.Feel = Feel.Sleepy;
        Scene.World.Sparkle(special.Middle, 10, Pal.Sky);
        Object.Punch(.12f, .4f);
        Game.Crowd.Cheer();
    }

    public void ExplodeBomb()
    {
        // The effects belong to the world and not to this object, so they do not depend on its
        // staying active.
        var at = Object.WorldPosition;
        // a saw turns on without its charge
        Object.SetActive(isSaw);
        GlobalInstances.SMInstance?.PlaySound(18);
        Scene.World.Burst(at, Pal.Tangerine, 14);
        Scene.World.Dust(at, 3, 8);
        Scene.Camera.Shake(18, .35f);
    }
}
