namespace Tessarine.Games.Rescue.Rope;

/// <summary>What hero and enemies do once the pieces of the arena have reported a touch. All waits count game time.</summary>
public sealed partial class RopeGameManager
{
    /// <summary>World units a second.</summary>
    const float WalkSpeed = 1.5f, FallsFrom = -5;
    const float Carry = 1;
    /// <summary>At the door he cheers, it opens behind him, he runs in.</summary>
    const float OpenTime = .3f, CheerTime = .85f, HomeTime = .5f;
    /// <summary>Below this nobody sees that he was stopped.</summary>
    const float Unseen = 1.2f;
    const string TooFewPoints = "At least two points are required to move the object.";

    Tween? walk;

    // ------------------------------------------------------------------ the hero

    /// <summary>He has safe ground under his feet.</summary>
    public void LevelUpThings()
    {
        if (IsDecided || hasFought) return;
        Player.Chain.SetActive(false);
        disableMouse = true;
        if (IsEnemyFree) PerformFight(); else MovePlayer(Door.Object.Position);
    }

    public void MovePlayer(Vector2 pos)
    {
        MovePlayerPos();
        if (IsDecided) return;
        float way = pos.X - Player.Place.X;
        Player.Puppet.Left = way < 0;
        Player.Body.Velocity = new(0, Player.Body.Velocity.Y);
        // only sideways: up and down belong to gravity
        walk = Player.Object.MoveXTo(pos.X, MathF.Abs(way) / WalkSpeed).Eased(Eases.Linear);
    }

    /// <summary>He runs on the spot, and what he stands on carries him.</summary>
    public void MovePlayerPos()
    {
        if (IsDecided) return;
        Player.Chain.SetActive(false);
        disableMouse = true;
        StopWalk();
        Player.Puppet.Act = Act.Run;
        Player.Puppet.Ground = true;
    }

    /// <summary>For scenes of their own making: on to the door, and a while to get there.</summary>
    public IEnumerator<Wait> FinishAnimation()
    {
        Log.Info("Collider Available");
        MovePlayer(Door.Object.Position);
        yield return Wait.Seconds(4);
    }

    void StopWalk() { if (walk is { Ended: false }) Player.Object.KillTweens(); walk = null; }

    /// <summary>For as long as something flies at him he stands and stares; if it misses, he walks on.</summary>
    public void Startle(float seconds)
    {
        if (walk is not { Ended: false } way || IsDecided) return;
        way.Paused = true;
        Player.Puppet.Act = Act.Idle;
        Player.Puppet.Feel = Feel.Wow;
        Call(() => { if (IsDecided || walk != way) return; way.Paused = false; Player.Puppet.Act = Act.Run; }, seconds);
    }

    /// <summary>A second after each cut he stands still for a moment, in the air too: his scarf opens like a parachute.</summary>
    public void StopPlayer()
    {
        if (Player.Body.Kind != BodyKind.Dynamic) return;
        if (!IsDecided && Player.Body.Velocity.Length() > Unseen)
        {
            Session.Play(RopeSounds.Clank);
            Scene.World.Dust(Player.Middle, 1.2f, 4);
        }
        (Player.Body.Velocity, Player.Body.Spin) = (default, 0);
    }

    /// <summary>The falling pose; asked in every step.</summary>
    public void Jump()
    {
        if (IsDecided || Player.Hangs || Player.Puppet.Act == Act.Run) return;
        if (Player.Body.Velocity.Y < FallsFrom) Player.Puppet.Act = Act.Fall;
        else if (Player.Puppet.Act == Act.Hang) Player.Puppet.Act = Act.Jump;
    }

    public void setPlayerGravity(float scale) => Player.Body.GravityScale = scale;
    public void setPlayerPosition(Vector2 place) => Player.Object.Position = place;

    /// <summary>Along waypoints, as a spring throws; at the end without the speed that gravity has added meanwhile.</summary>
    public void MoveThroughPoints(IReadOnlyList<Spot> points, PlayerController actor)
    {
        if (IsDecided) return;
        if (actor == Player && IsEnemyFree) { PerformFight(); return; }
        if (points.Count < 2) { Log.Warn(TooFewPoints); return; }
        actor.Body.Velocity = default;
        actor.Puppet.Act = Act.Jump;
        if (actor == Player) { StopWalk(); disableMouse = true; }
        actor.Puppet.Left = points[^1].X < actor.Place.X;
        actor.Object.PathTo([.. points.Select(p => (Vector2)p)], Carry).Eased(Eases.Linear).Then(() => actor.Body.Velocity = default);
    }

    // ------------------------------------------------------------------ the door

    public void OpenDoor()
    {
        if (IsDecided || hasFought) return;
        if (isSpecialEnemyAlive && !isBarrierActive) { SpecialEnemyAttack(Player); return; }
        if (IsEnemyFree) { PerformFight(); return; }
        StopWalk();
        (DoorTriggered, disableMouse) = (true, true);
        // who flies at the door still has to come down before it
        float high = MathF.Max(0, Player.Place.Y - Door.PlayerPos.Y), fall = MathF.Max(.1f, MathF.Sqrt(2 * high / -RopeField.Gravity));
        LevelComplete(fall + CheerTime + HomeTime);
        Player.Chain.SetActive(false);
        Player.Freeze();
        Player.Object.MoveTo(Door.PlayerPos, fall).Eased(Eases.InQuad).Then(() => Celebrate(high > .2f));
        Call(() => { Door.Open(); GlobalInstances.SMInstance?.PlaySound(8); }, fall + OpenTime);
        Call(GoHome, fall + CheerTime);
    }

    void Celebrate(bool landed)
    {
        if (landed)
        {
            Player.Puppet.Object.Squash(.16f, .16f);
            Scene.World.Dust(Player.Place, 1.4f, 6);
            Session.Play(PeopleSounds.Land);
        }
        Player.Puppet.Act = Act.Cheer;
        var sounds = GlobalInstances.SMInstance;
        sounds?.PlaySound(8);
        sounds?.PlaySound(12);
        Crowd.Cheer();
        Scene.World.Cheer(Player.Middle + new Vector2(0, .7f), Pal.Honey);
    }

    /// <summary>Through the open door, into the light.</summary>
    void GoHome()
    {
        var hero = Player.Puppet.Object;
        Player.Puppet.Act = Act.Run;
        hero.ScaleTo(.72f, HomeTime).Eased(Eases.InQuad);
        // nobody hears steps behind the closed door
        hero.FadeTo(0, HomeTime * .5f).After(HomeTime * .5f).Then(() => Player.Puppet.Act = Act.Idle);
    }
}
