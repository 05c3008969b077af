/*
 * Turns a level's data into scene objects and hands them to the game manager. Lay keeps a fixed
 * order: lava and door, then pieces, then figures, then chains, because Hang finds what a chain
 * holds in loads, which Build and Figure fill by name on the way. Add makes one piece through
 * Build and puts posts under it where it needs them. Two small components belong to the same
 * world: LavaPool switches off weights that have sunk, and EnemyTouch starts a fight when the hero
 * bumps into an enemy.
 */
namespace Tessarine.Games.Rescue.Rope;

/// <summary>Builds the arena of a level from its data.</summary>
sealed class RopeArena(Scene scene, Levels level, RopeGameManager game)
{
    const int Tools = 10, Things = 24;
    const float SnareRim = .35f;
    /// <summary>
    /// What a chain can hold, by the name that ChainLine.Holds gives: the body, where the chain
    /// grips it relative to its place, and the object that lets go when switched off, which only
    /// figures have. A name that isn't in here makes Hang throw.
    /// </summary>
    readonly Dictionary<string, (Body Body, Vector2 Grip, SceneObject? Hand)> loads = [];
    SceneObject World => scene.World;

    public void Lay()
    {
        Lava();
        game.Door = World.Add("door", level.Door, o => o.Order = 8).Add<DoorPoint>();
        // The box reaches from .02 to .88 above the door's place. Its tag is set by hand, since no
        // look yields DoorPoint.
        World.Add("door point", (Vector2)level.Door + new Vector2(0, .45f), o =>
        {
            o.Add<Body>(b => b.Kind = BodyKind.Static);
            o.Add<BoxCollider>(b => b.Size = new(.24f, .86f));
            o.Add(new TriggerManager { usedTags = UsedTags.DoorPoint, Game = game, Piece = new Piece(Look.Stand, 0, 0) });
        });
        // Chains refer to pieces by these numbers, so whoever reorders the level data has to
        // renumber its chains too.
        for (int i = 0; i < level.Arena.Length; i++) Add(level.Arena[i], $"a{i}");
        for (int i = 0; i < level.DamagePoint.Length; i++) Add(level.DamagePoint[i], $"{i}");
        foreach (var plank in level.Plank) Add(plank, "");
        game.Player = Figure(UsedTags.Player, level.Player, RopeSkins.Heroes, RopeField.HeroHeight, "player");
        game.Crowd.Hero = game.Player;
        if (level.Enemy is { } e) game.Enemy = Figure(UsedTags.Enemy, e, RopeSkins.Enemies, RopeField.EnemyHeight, "enemy");
        if (level.SecondEnemy is { } s) game.SecondEnemy = Figure(UsedTags.Enemy, s, RopeSkins.Enemies, RopeField.EnemyHeight, "enemy2");
        if (level.SpecialEnemy is { } r)
        {
            game.SpecialEnemy = Figure(UsedTags.SpecialEnemy, r, RopeSkins.Robots, RopeField.EnemyHeight, "special");
            // Finds the piece that Build has renamed to "eye", so the arena has to be laid first.
            game.SpecialEnemy.SpecialEnemyCollider = World.Child("eye");
        }
        // Takes hero and enemy, and Hang fills its lists, so it has to come between the two.
        game.Chain = World.Add("container").Add(new PlayerContainer { Player = game.Player, Enemy = game.Enemy });
        foreach (var line in level.Chains) Hang(line);
    }

    void Lava()
    {
        float zoom = level.Zoom, top = RopeField.WorldY(RopeField.Lava, zoom);
        // the arena fills its frame at any zoom
        SceneObject Scenery(string name, float stageY, int order) => World.Add(name, 0, RopeField.WorldY(stageY, zoom), o => (o.Order, o.Scale) = (order, new(1 / zoom)));
        game.Crowd = Scenery("crowd", 950, 1).Add<Spectators>();
        Scenery("heat", 1420, 2).Show(RopeArt.Heat, 1);
        for (int i = 0; i < 3; i++)
        {
            int number = i;
            // The first wave is drawn behind pieces and figures, the other two in front of them at
            // 41 and 42, so what sinks goes down between them.
            var wave = Scenery($"wave{i}", new[] { 1480f, 1546, 1610 }[i], i == 0 ? 2 : 40 + i);
            wave.Show(RopeArt.Wave(i));
            wave.Add<Wave>(w => w.Number = number);
        }
        World.Add("lava", 0, top, o =>
        {
            o.Add<Body>(b => b.Kind = BodyKind.Static);
            o.Add<BoxCollider>(b => (b.Size, b.Offset, b.Layer) = (new(12, 2), new(0, -1), RopeField.LavaLayer));
            o.Add(new LavaPool { Game = game });
            o.Add(new TriggerManager { usedTags = UsedTags.DamagePoint, Game = game, Piece = new Piece(Look.Spikes, 0, 0), isLawa = true });
        });
    }

    PlayerController Figure(UsedTags tag, Vector2 at, IReadOnlyList<Dress> dresses, float height, string name)
    {
        bool hangs = level.Chains.Any(c => c.Holds == name);
        var made = World.Add(name, at).Add(new PlayerController { Tag = tag, PlayerAnimators = dresses, Height = height, Game = game, HangsAtStart = hangs });
        if (tag == UsedTags.Enemy) made.Object.Add(new EnemyTouch { Game = game });
        // PlayerController makes Body and Chain in OnCreated, so Add must have run it by now.
        loads[name] = (made.Body, new(0, RopeField.GripY), made.Chain);
        return made;
    }

    void Hang(ChainLine line)
    {
        var (body, grip, hand) = loads[line.Holds];
        var who = body.Object.Get<PlayerController>();
        // Only the hero's grip depends on where the chain comes from and on whether another one
        // holds him too.
        if (who?.Tag == UsedTags.Player) grip = RopeScene.GripFor(line.Anchor, body.Object.Position, level.Chains.Count(c => c.Holds == "player") > 1);
        var chain = World.Add("chain", line.Anchor).Add<ChainHandler>(c =>
        {
            (c.Game, c.Load, c.Grip, c.Hand, c.Slack, c.HasEnemy) = (game, body, grip, hand, line.Slack, line.Holds == "enemy");
            if (line.EndPoint is { } end) (c.Moveable, c.endPoint, c.speed, c.waitTime) = (true, end, line.Speed, line.WaitTime);
        });
        game.AllChains.Add(chain);
        who?.Held.Add(chain);
        // A barrier is static while it hangs; once its chain breaks it becomes dynamic, so that it
        // can fall.
        if (body.Object.Get<BarrierDestroyer>() != null) chain.OnBreak = () => { chain.BreakBarriers(); body.Kind = BodyKind.Dynamic; };
        // A chain enters one of the two lists at most: those that follow, or those of the hero
        // that call CheckIfBreak when they break.
        if (line.Follows) game.Chain.chainsToBreak.Add(chain);
        else if (who?.Tag == UsedTags.Player) { game.Chain.PlayerConnectedChains.Add(chain); chain.OnBreak = game.Chain.CheckIfBreak; }
    }

    // ------------------------------------------------------------------ pieces

    void Add(Piece p, string name)
    {
        Build(p, name);
        // nothing floats: what doesn't hang stands on posts in the lava
        void Post(float x, float y) => World.Add("post", x, y, o => { o.Order = 1; o.Show(RopeArt.Post); });
        switch (p.Look)
        {
            case Look.Stand or Look.Plank or Look.Spikes:
                // One post for each full 1.1 of width, but at least one. A width of 2.5 gives two,
                // 1.25 apart, at .625 to either side of the middle.
                int posts = Math.Max(1, (int)(p.W / 1.1f));
                for (int i = 0; i < posts; i++) Post(p.X + (i - (posts - 1) / 2f) * p.W / posts, p.Y - (p.Look == Look.Stand ? .5f : 0));
                break;
            case Look.Ferry:
                // The rail covers the plank's whole way and half its width beyond either end:
                // points from -1 to 2 and a width of 1 make it 4 long, with posts at -.25 and
                // 1.25. Without points Min throws.
                float left = p.Points.Min(s => s.X), right = p.Points.Max(s => s.X), rail = p.Y - .4f;
                World.Add("rail", (left + right) / 2, rail, o => { o.Order = 1; o.Show(RopeArt.Rail(right - left + p.W)); });
                foreach (float part in new[] { .25f, .75f }) Post(float.Lerp(left, right, part), rail);
                break;
            case Look.Saw: Post(p.X, p.Y); break;
            case Look.Spring or Look.Hook or Look.Cannon: Post(p.X, p.Y - .35f); break;
        }
    }

    void Build(Piece p, string name) => World.Add(name == "" ? $"{p.Look}" : $"{p.Look} {name}", p.Place, o =>
    {
        o.Order = Tools;
        // A piece starts static, with a trigger of its kind; the cases below change what differs.
        var body = o.Add<Body>(b => b.Kind = BodyKind.Static);
        var trigger = o.Add(new TriggerManager { usedTags = p.Kind, Game = game, Piece = p });
        switch (p.Look)
        {
            case Look.Stand:
                o.Show(RopeArt.Stand(p.W));
                Ground(o, p.W, RopeField.StandHeight);
                break;
            case Look.Plank:
                o.Show(RopeArt.Plank(p.W, p.To < p.X ? -1 : 1));
                Ground(o, p.W, .2f);
                break;
            case Look.Ferry:
                o.Order = Tools - 1;
                o.Show(RopeArt.Plank(p.W, 0));
                Ground(o, p.W, .2f);
                body.Kind = BodyKind.Moved;
                o.Add<RigidBodyMover>(m => (m.points, m.speed, m.waitTime) = (p.Points, p.Speed, p.Wait));
                break;
            case Look.Spring: o.Show(RopeArt.Spring); Ground(o, RopeField.SpringWidth, .4f); break;
            // The last point is where the hero will hang, so it gets no ring.
            case Look.Hook: LaterRings(p.Points.SkipLast(1)); o.Show(RopeArt.Hook); Ground(o, RopeField.HookWidth, .3f); break;
            case Look.Saw:
                trigger.isSaw = true;
                o.Show(RopeArt.SawWind);
                // The blade is a child, so it turns while the saw's own body stands still.
                o.Add("blade").Show(RopeArt.Saw, 1).Object.TurnTo(-360, 1.1f).Eased(Eases.Linear).Loop(-1, LoopKind.Restart);
                o.Scale = new(p.W / .98f);
                o.Add<CircleCollider>(c => c.Radius = .45f);
                break;
            case Look.Spikes:
                o.Show(RopeArt.Spikes(p.W));
                o.Add<BoxCollider>(b => (b.Size, b.Offset) = (new(p.W - .06f, .34f), new(0, .12f)));
                break;
            case Look.Ball or Look.Bomb:
                o.Order = Things;
                trigger.isBomb = p.Look == Look.Bomb;
                o.Show(trigger.isBomb ? RopeArt.Bomb : RopeArt.Ball(Mood.Joy));
                (body.Kind, body.MaySleep, body.SpinDamping, body.FixedTurn) = (BodyKind.Dynamic, false, 3, true);
                o.Add<CircleCollider>(c => (c.Radius, c.Layer, c.Density, c.Friction) = (RopeField.BallRadius, RopeField.Weights, 5, .8f));
                loads[name] = (body, new(0, .36f), null);
                break;
            case Look.Balloon:
                o.Order = Things;
                o.Show(RopeArt.Balloon);
                (body.Kind, body.MaySleep, body.GravityScale, body.FixedTurn, body.Damping) = (BodyKind.Dynamic, false, -.25f, true, .8f);
                o.Add<CircleCollider>(c => (c.Radius, c.IsSensor) = (.4f, true));
                // The negative gravity scale makes it rise, so its chain holds it from below, .48
                // under the middle.
                loads[name] = (body, new(0, -.48f), null);
                break;
            case Look.Cannon:
                int way = p.To < p.X ? -1 : 1;
                // The beam begins .5 from the muzzle and ends at To: from 1 to 4 it is 2.5 long
                // and covers 1.5 to 4. To must lie more than .5 away, or no length is left.
                float reach = MathF.Abs(p.To - p.X) - .5f;
                o.Order = Things;
                o.Show(RopeArt.Cannon(way));
                o.Add("beam", way * (reach / 2 + .5f), 0).Show(RopeArt.Beam(reach));
                o.Add<BoxCollider>(b => (b.Size, b.Offset, b.IsSensor) = (new(reach, .1f), new(way * (reach / 2 + .5f), 0), true));
                break;
            case Look.Lever:
                float beam = RopeField.Beam(level.Zoom);
                // its place is the middle of the leaning arm
                o.Position += new Vector2(.16f, -.35f);
                // Starts at the shifted place, so it has to come after the move above, and reaches
                // up to the beam.
                World.Add("lever rod", o.Position, rod => { rod.Order = Tools + 2; rod.Show(RopeArt.LeverRod(beam - rod.Y)); });
                if (level.Enemy is { } caged) game.Cage = World.Add("cage", caged.X, beam - 1.72f, cage => { cage.Order = Tools + 1; cage.Show(RopeArt.Cage); });
                o.Order = Tools + 1;
                o.Show(RopeArt.Lever, 1);
                o.Turn = 25;
                // Sits .69 from the middle of the arm, so a touch at the middle doesn't pull the
                // lever.
                o.Add<CircleCollider>(c => (c.Radius, c.Offset, c.IsSensor) = (.3f, new(0, .69f), true));
                break;
            case Look.Snare:
                o.Order = Things;
                o.Show(RopeArt.Snare);
                // The cord runs from the rim of the loop to the first point, which must exist and
                // lie further off than SnareRim. Its turn is 0 for a point straight above and -90
                // for one straight to the right.
                var up = p.Points[0] - p.Place;
                float far = up.Length();
                o.Add("cord", up * (SnareRim / far), cord => { cord.Turn = MathF.Atan2(-up.X, up.Y) * 180 / MathF.PI; cord.Show(RopeArt.Cord(far - SnareRim)); });
                LaterRings(p.Points);
                o.Add<CircleCollider>(c => (c.Radius, c.IsSensor) = (.3f, true));
                break;
            case Look.Station:
                o.Show(RopeArt.Station);
                o.Add<BoxCollider>(b => (b.Size, b.Offset, b.IsSensor) = (new(1, .5f), new(0, .2f), true));
                break;
            case Look.Eye:
                o.Name = "eye";
                o.Order = Tools - 5;
                o.Show(RopeArt.Eye(p.W, p.H));
                o.Add<BoxCollider>(b => (b.Size, b.IsSensor) = (new(p.W, p.H), true));
                break;
            case Look.Barrier:
                o.Order = Things;
                o.Show(RopeArt.Barrier(p.H));
                o.Add(new BarrierDestroyer { Game = game });
                o.Add<BoxCollider>(b => (b.Size, b.Layer) = (new(.3f, p.H), RopeField.Shutters));
                // The chain holds it at its upper edge, half its height above the middle.
                loads[name] = (body, new(0, p.H / 2), null);
                break;
        }
    });

    /// <summary>From where a chain will come later.</summary>
    void LaterRings(IEnumerable<Spot> places)
    {
        foreach (var place in places) World.Add("later ring", place, o => { (o.Order, o.Alpha) = (20, .4f); o.Show(RopeArt.Ring(false)); });
    }

    /// <summary>Solid, with its upper edge at the object's place.</summary>
    static void Ground(SceneObject o, float width, float height) => o.Add<BoxCollider>(b => (b.Size, b.Offset, b.Friction) = (new(width, height), new(0, -height / 2), .6f));
}

/// <summary>Weights sink in lava and are gone.</summary>
public sealed class LavaPool : Component
{
    const float Deep = 1.6f;
    public required RopeGameManager Game;
    protected override void OnStep()
    {
        // Figures are given no TriggerManager, so they are left out; a barrier counts once it has
        // been cut loose. The matches are copied first, so that switching them off can't disturb
        // the search.
        foreach (var o in Scene.World.Children.Where(o => o.Get<TriggerManager>() != null && o.Get<Body>() is { Kind: BodyKind.Dynamic } && o.Y < Object.Y - Deep).ToArray()) o.SetActive(false);
    }
}

/// <summary>Whoever bumps into a free enemy has to fight.</summary>
public sealed class EnemyTouch : Component, IContacts
{
    public required RopeGameManager Game;
    public void ContactEnter(Contact c)
    {
        // Figure gives this to both ordinary enemies but not to the special one. A dead or tied
        // enemy can be touched without a fight.
        if (c.Other.Object.Get<PlayerController>() is { Tag: UsedTags.Player } && Game.isEnemyAlive && !Game.isEnemyTied) Game.PerformFight();
    }
}
