/*
 * Plays out the encounters that fell an enemy or cost the hero the level: the fight, the robot's
 * laser, and the ways to vanish, burn or be struck. The fight is a coroutine that reads the flags
 * again after the enemy's leap, because other events may have changed them meanwhile. Enemies go
 * through KillEnemy or KillSpecialEnemy, which clear the alive flag and hand over to Fell. Fight
 * and laser report a loss through LevelFailed, which ignores reports once the level is decided.
 * Delayed steps depend on the constants below agreeing with the animations they wait for.
 */
namespace Tessarine.Games.Rescue.Rope;

/// <summary>Fights, lasers, and how each of them ends.</summary>
public sealed partial class RopeGameManager
{
    /// <summary>
    /// Leap is both the length of the enemy's path and the wait for it, and Vanish both the end of
    /// the fade and the moment of hiding. LaserTime is how long the beam shows before it takes
    /// effect.
    /// </summary>
    const float Leap = .5f, FightTime = 3, LaserTime = .5f, Vanish = 1;
    /// <summary>The end is known: from here on a touch leads to it.</summary>
    const float FightSeen = .8f;
    /// <summary>Between two fighters.</summary>
    const float Close = .4f, Apart = .7f;

    // ------------------------------------------------------------------ fights

    /// <summary>Once a play, and always lost, unless the enemy is felled while he leaps.</summary>
    public void PerformFight()
    {
        // GoOn clears hasFought when the enemy falls or is tied during the leap, so a fight broken
        // off that way doesn't use up the one allowed.
        if (IsDecided || hasFought || Enemy == null) return;
        Run(startFighting());
    }

    IEnumerator<Wait> startFighting()
    {
        (hasFought, disableMouse) = (true, true);
        StopWalk();
        Player.Chain.SetActive(false);
        Enemy!.Chain.SetActive(false);
        // he leaps at him, and doesn't push him away
        LetPass(Enemy);
        // Only the sideways speed is taken away; a hero still in the air goes on falling during
        // the leap.
        Player.Body.Velocity = new(0, Player.Body.Velocity.Y);
        Player.Puppet.Act = Act.Idle;
        Player.Puppet.Feel = Feel.Wow;
        MoveEnemyTowardsPlayer();
        yield return Wait.Seconds(Leap);
        // Ends what is left of the leap, which could otherwise overwrite the position set below.
        Enemy.Object.KillTweens();
        // something has felled one of them meanwhile
        if (IsDecided) yield break;
        // The enemy was killed or tied during the leap, so there is nobody to fight and the player
        // gets control back.
        if (!IsEnemyFree) { GoOn(); yield break; }
        Player.Freeze();
        Enemy.Freeze();
        // The path aimed at where the hero was when the leap began, and he may have dropped since.
        // This puts the enemy exactly .4 to his left, which is why the hero then faces left and
        // the enemy right.
        Enemy.Object.Position = Player.Place - new Vector2(Close, 0);
        ishit = true;
        var edge = FlashEffect();
        (Player.Puppet.Act, Player.Puppet.Left, Enemy.Puppet.Act, Enemy.Puppet.Left) = (Act.Fight, true, Act.Fight, false);
        var cloud = Scene.World.Add("fight", Player.Place + new Vector2(-.2f, .7f)).Add<FightCloud>();
        GlobalInstances.SMInstance?.PlaySound(13, cloud.Object);
        for (float fought = 0, blow = 0; fought < FightTime; fought += Time.Delta)
        {
            // The first blow falls at once, as blow starts at 0; each further one follows .08 to
            // .15 seconds later.
            if (fought >= blow) { HepticsEffect(); blow = fought + .08f + .07f * Session.Looks.NextSingle(); }
            // After .8 seconds a press cuts the fight short. The edge's beat writes its alpha
            // itself, so it is stopped before the fade. If the fight runs its full time, the edge
            // fades and goes by its own follow-up.
            if (fought > FightSeen && Input.Pointer.Pressed)
            {
                edge.KillTweens();
                edge.FadeTo(0, .3f).Then(edge.Destroy);
                Scene.Camera.Shake(8);
                break;
            }
            yield return Wait.Step;
        }
        ishit = false;
        cloud.End();
        var side = Level.FightEnds;
        // Has to come before the enemy is placed, because two of his three places are counted from
        // the hero's.
        if (side == FightEnds.HeroAtEnemysPlace) Player.Object.Position = enemyOrignalPosition;
        // With HeroAtEnemysPlace the last case applies: the enemy ends .7 to the left of the
        // hero's new place.
        Enemy.Object.Position = side switch
        {
            FightEnds.EnemyBack => enemyOrignalPosition,
            FightEnds.EnemyBehindHero => Player.Place + new Vector2(Apart, 0),
            _ => Player.Place - new Vector2(Apart, 0),
        };
        Enemy.Puppet.Act = Act.Idle;
        Enemy.Puppet.Feel = Feel.Sly;
        Player.Puppet.Act = Act.Lose;
        // hasFought is still true here. Collapse reads it half a second later, to give the Lose
        // pose even to a body that isn't dynamic.
        LevelFailed("Get rid of the bandit first");
    }

    /// <summary>What he stands on answers him once more.</summary>
    void GoOn()
    {
        (hasFought, disableMouse) = (false, false);
        Player.Puppet.Feel = Feel.Joy;
    }

    void MoveEnemyTowardsPlayer()
    {
        Enemy!.Puppet.Act = Act.Jump;
        Enemy.Puppet.Left = Player.Place.X < Enemy.Place.X;
        // Without a usable route he doesn't travel; startFighting still waits out the leap and
        // then sets him beside the hero.
        if (Level.EnemyRoute.Length < 2) { Log.Warn(TooFewPoints); return; }
        Enemy.Object.PathTo([.. Level.EnemyRoute.Select(p => (Vector2)p), Player.Place - new Vector2(Close, 0)], Leap).Eased(Eases.Linear);
    }

    /// <summary>The red edge beats as long as they fight.</summary>
    SceneObject FlashEffect()
    {
        var edge = Scene.Stage.Add("red edge", o => { (o.Layer, o.Alpha) = (50, 0); o.Show(RopeArt.RedEdge); });
        // The angle runs from 0 to 27 radians, and the absolute sine turns that into about eight
        // and a half beats, one every .35 seconds, with alpha peaking at .4.
        edge.Change(FightTime, t => edge.Alpha = .4f * MathF.Abs(MathF.Sin(t * FightTime * 9))).Eased(Eases.Linear).Then(() => edge.FadeTo(0, .8f).Then(edge.Destroy));
        Scene.Camera.Shake(8, FightTime);
        return edge;
    }

    /// <summary>
    /// The flag works in reverse: true in isVibOnOff means no vibration.
    /// </summary>
    public void HepticsEffect() { if (!StaticsForEvents.isVibOnOff) VovaZarudVibration.Vibrate(); }
    public void ShortVibration() { if (!StaticsForEvents.isVibOnOff) VovaZarudVibration.Vibrate(2); }

    // ------------------------------------------------------------------ the special enemy

    public void SpecialEnemyAttack(PlayerController target)
    {
        // While the barrier is up he never fires; SetBarrierFalse opens the way.
        if (isBarrierActive || !isSpecialEnemyAlive || SpecialEnemy == null || Play.Ended) return;
        var from = SpecialEnemy.Object.Position + new Vector2(0, 1.05f);
        SpecialEnemy.Puppet.Feel = Feel.Angry;
        SpecialEnemy.Puppet.Left = target.Place.X < from.X;
        var laser = Scene.World.Add("laser", o => o.Order = 60);
        laser.Line([from, target.Middle], .16f, new Coat(Pal.Cherry.Body.A(.6f)), new Coat(SKColors.White, .35f));
        laser.Shake(3, LaserTime);
        Scene.World.Sparkle(target.Middle, 6);
        GlobalInstances.SMInstance?.PlaySound(21);
        // Control is taken at once, while the loss follows only when the beam has gone, so the
        // player can't act in between.
        if (target == Player) { StopWalk(); disableMouse = true; Player.Puppet.Feel = Feel.Wow; }
        Call(() =>
        {
            laser.Destroy();
            // An enemy caught in the beam is felled, which can even break off his leap at the
            // hero. Any other target only sees the beam vanish.
            if (target == Player) { Soot(); LevelFailed("The robot spotted him"); } else if (target == Enemy) KillEnemy();
        }, LaserTime);
    }

    public void SetBarrierFalse()
    {
        isBarrierActive = false;
        // His collider is switched on together with the fall of the barrier; a level without him
        // just clears the flag.
        SpecialEnemy?.SpecialEnemyCollider?.SetActive(true);
    }

    // ------------------------------------------------------------------ deaths

    public void SetEnemyTied(bool tied)
    {
        // A dead enemy can be neither tied nor freed. Freeing a living one also restores his
        // collision with the hero, as LetPass gets the same value.
        if (Enemy == null || !isEnemyAlive) return;
        isEnemyTied = tied;
        Enemy.Tie(tied);
        LetPass(Enemy, tied);
    }

    /// <summary>The hero slips past whoever can do him no harm.</summary>
    public void LetPass(PlayerController who, bool yes = true) => Scene.Physics().Ignore(who.Body, Player.Body, yes);

    public void KillEnemy()
    {
        if (!isEnemyAlive || Enemy == null) return;
        // Cleared before Fell, so that a second call does nothing and a running fight finds the
        // enemy no longer free.
        isEnemyAlive = false;
        Fell(Enemy);
    }

    public void KillSpecialEnemy()
    {
        if (!isSpecialEnemyAlive || SpecialEnemy == null) return;
        isSpecialEnemyAlive = false;
        Fell(SpecialEnemy);
    }

    /// <summary>Flat as a coin for a moment, then stars, then nobody is there.</summary>
    void Fell(PlayerController who)
    {
        GlobalInstances.SMInstance?.PlaySound(2);
        who.Tie(false);
        foreach (var c in who.Held) if (!c.disconnected) c.RemoveChains();
        who.Chain.SetActive(false);
        // A leap under way would carry him on, and physics would move him, so both are stopped
        // before the animation.
        who.Object.KillTweens();
        who.Freeze();
        // He stays visible for another second, but with his colliders off nothing can touch him
        // any more.
        foreach (var c in who.Object.All<Collider>().ToArray()) c.Enabled = false;
        var figure = who.Puppet.Object;
        who.Puppet.Act = Act.Lose;
        // The sine goes from 0 to 1 and back: halfway he is 1.35 wide and .3 high, at the end his
        // normal size again.
        figure.Change(.2f, t => figure.Scale = new(1 + .35f * MathF.Sin(t * MathF.PI), 1 - .7f * MathF.Sin(t * MathF.PI))).Eased(Eases.Linear);
        Scene.World.Dust(who.Place, 1.4f, 5);
        Scene.World.Sparkle(who.Middle, 7, Pal.Honey);
        Crowd.Cheer();
        // Starts at .75 and ends at 1 second, just when the call below hides him. That call first
        // checks that his object still exists.
        figure.FadeTo(0, .25f).After(Vanish - .25f);
        Call(() => { if (!who.Object.Alive) return; who.Hide(); Scene.World.Dust(who.Place, 1.2f, 4); }, Vanish);
    }

    /// <summary>
    /// Only shows his end, as do the lava and the blow below; none of them reports the loss.
    /// </summary>
    public void KillPlayer()
    {
        Player.Hide();
        Call(() => Scene.World.Dust(Player.Place, 1.4f, 5), Vanish);
    }

    /// <summary>Lava: he hops out once with smoking trousers, then sinks waving.</summary>
    public void PlayFireParticles()
    {
        Player.Chain.SetActive(false);
        StopWalk();
        // Frozen, so that the tweens below alone move him.
        Player.Freeze();
        var from = Player.Place;
        Player.Puppet.Act = Act.Jump;
        Player.Puppet.Feel = Feel.Wow;
        Player.Puppet.Ground = false;
        // The nine puffs fan out evenly from left to right, while the remainders vary their upward
        // speed from 220 to 349 without chance.
        Scene.World.Fling("smoke", from, p => { p.Looks.Add(RopeArt.Smoke); (p.Gravity, p.Drag) = (-500, .8f); },
            p => { for (int i = 0; i < 9; i++) p.Emit(new(i * 9 - 36, -30), new(i * 40 - 160, -220 - i * 37 % 130), .8f + .1f * (i % 4), .7f + .15f * (i % 3), 40); });
        // The half sine lifts him 1.1 at its middle and brings him back to his starting height
        // after half a second. Sinking begins only then, to 2.1 below that height.
        Player.Object.Change(.5f, t => Player.Object.Position = from + new Vector2(0, 1.1f * MathF.Sin(t * MathF.PI))).Eased(Eases.Linear).Then(() =>
        {
            Player.Puppet.Act = Act.Fall;
            Player.Object.MoveYTo(from.Y - 2.1f, 1.3f).Eased(Eases.InOutQuad);
        });
    }

    /// <summary>A blow: stars, and he is thrown back. Nothing bloody.</summary>
    public void PlayBloodParticles()
    {
        Scene.World.Sparkle(Player.Middle, 8, Pal.Honey);
        Scene.World.Burst(Player.Middle, Pal.Cherry, 7);
        Scene.Camera.Shake(12, .25f);
        Session.Play(PeopleSounds.Hit);
        StopWalk();
        Player.Chain.SetActive(false);
        // He isn't frozen here, so a dynamic body goes on moving, and after a reported loss
        // Collapse replaces this pose with Lose.
        Player.Puppet.Act = Act.Fall;
        Player.Puppet.Feel = Feel.Dizzy;
    }

    void Soot()
    {
        Scene.World.Dust(Player.Middle, 2, 7);
        Player.Chain.SetActive(false);
        Player.Puppet.Feel = Feel.Dizzy;
    }
}
