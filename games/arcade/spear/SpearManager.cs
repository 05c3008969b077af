namespace Tessarine.Games.Arcade.Spear;

/// <summary>Plays a room: steps its rules, and shows and sounds whatever they tell.</summary>
public sealed class SpearManager : Component
{
    /// <summary>A hit holds the picture for a moment, so that it is felt.</summary>
    const float Still = .06f;
    /// <summary>After the last hit: how slow, how long (by the clock on the wall), and how near the view comes.</summary>
    const float Slow = .2f, SlowFor = 2, Near = 1.5f, Glide = .5f, PanelAfter = 2.5f;
    /// <summary>Seconds after which the room is painted for the near view: nothing happens yet.</summary>
    const float LooksAhead = .6f;
    const float ShakeBy = 8, ShakeFor = .15f;
    const float angleRange = 14;
    static readonly Vector2 middle = new(540, 1020), farthest = new(170, 310);
    static readonly string[] compliments = ["Bonk!", "Nice!", "Wow!", "Zap!", "Gotcha!", "Super!", "Bingo!", "Yeah!"];

    readonly Dictionary<Spear, SpearView> views = [];
    /// <summary>One for each wall behind the frame's beams, for each gate, and for each figure: the ropes it hangs on, if any.</summary>
    readonly List<SceneObject?> walls = [], gates = [], swings = [];
    readonly List<Enemy> enemies = [];
    SceneObject front = null!;
    Sprite backdrop = null!;
    /// <summary>The room, and the same painted for the near view: a stretched one would cost five times as much in each frame.</summary>
    Picture room = null!, nearRoom = null!;
    SpearLineControl line = null!;
    SpearTrace trace = null!;
    float still;
    /// <summary>Whom spears had met when the last one was thrown, while any of them flies.</summary>
    uint? takenBefore;
    uint metBefore;

    public required SpearLevelManager Game { get; set; }
    public required LevelRun Play { get; set; }
    public SpearInput input { get; private set; } = null!;
    public SpearAudio Audio { get; private set; } = null!;
    public SpearPar Par { get; set; } = null!;
    /// <summary>Only in the first rooms.</summary>
    public SpearLesson? tutorial { get; set; }
    public bool Aims(Spear s) => input.Aims(s) || tutorial?.Aims(s) == true;

    // ------------------------------------------------------------------ building

    protected override void OnCreated()
    {
        Game.Tell = Hear;
        Audio = Object.Add<SpearAudio>();
        input = Object.Add(new SpearInput { Manager = this });
        var plan = Game.Room;
        room = RoomArt.Room(Play.Label);
        nearRoom = room with { Key = $"{room.Key} near", Picked = true };
        backdrop = Object.Add("room").Show(room);
        Call(() => Session.Pictures.Prepare(nearRoom, Near), LooksAhead);
        foreach (var f in plan.Figures) swings.Add(f.Perch == Perch.Ground ? null : AddRopes(f));
        foreach (var wall in plan.All.Skip(SpearRoom.Beams)) walls.Add(wall is WallBreak ? AddBiscuits(wall) : AddWall(wall));
        foreach (var gate in plan.Gates) gates.Add(AddGate(gate));
        trace = Object.Add("last flight").Add<SpearTrace>(t => (t.Room, t.Rests) = (Play.Number, () => Game.Rests && !Play.Ended));
        line = Object.Add("aim").Add<SpearLineControl>();
        for (int i = 0; i < plan.Figures.Length; i++)
        {
            var f = plan.Figures[i];
            // above the aim line, with room for a white rim between
            enemies.Add(Object.Add("enemy", f.At(0), o => o.Order = 10).Add(new Enemy { Plan = f, Index = i + Play.Number }));
        }
        front = Object.Add("front", o => o.Order = 20);
        // they have just come through the air
        foreach (var s in Game.spears) ViewOf(s);
        Audio.PlayHitWall();
    }

    SceneObject AddWall(WallBase wall) => Object.Add("wall", wall.X, wall.Y, o => { o.Turn = wall.Turn; o.Show(RoomArt.Wall(wall)); });

    SceneObject AddBiscuits(WallBase wall) => Object.Add("biscuits", wall.X, wall.Y, o =>
    {
        int columns = (int)MathF.Round(wall.W / WallBreak.Block), rows = (int)MathF.Round(wall.H / WallBreak.Row);
        for (int row = rows - 1; row >= 0; row--)
            for (int i = 0; i < columns; i++)
                o.Add("biscuit", (i - (columns - 1) / 2f) * WallBreak.Block, (row - (rows - 1) / 2f) * WallBreak.Row)
                    .Show(RoomArt.Biscuit((row + i) % 2 + (row == 1 || row == 2 && i == 1 ? 2 : 0)));
    });

    SceneObject AddGate(Gate gate) => Object.Add("gate", gate.At, o =>
    {
        o.Show(SpearArt.GateRing(gate));
        // it floats
        o.Change(2.4f, t => o.Y = gate.Y + 8 * MathF.Sin(t * MathF.Tau)).Eased(Eases.Linear).Loop();
    });

    SceneObject AddRopes(Figure f) => Object.Add("ropes", f.X, SpearRoom.Top, o =>
    {
        bool swing = f.Perch == Perch.Swing;
        float length = swing ? f.Y - SpearRoom.Top + 12 : f.Y - .88f * Figure.Height - SpearRoom.Top;
        foreach (int side in new[] { -1, 1 }) o.Add("rope", side * RoomArt.Aside(swing), 0).Show(RoomArt.Rope(length));
        o.Add("bar", 0, length).Show(RoomArt.Bar(swing));
    });

    SpearView ViewOf(Spear s)
    {
        if (!views.TryGetValue(s, out var view)) views[s] = view = front.Add("spear").Add(new SpearView { Spear = s, Manager = this });
        return view;
    }

    // ------------------------------------------------------------------ playing

    public void OnGrip()
    {
        tutorial?.Leave();
        front.EndPraise();
        trace.Forget();
    }

    /// <summary>Counted before the first spear leaves, since its first step may win already.</summary>
    public void Throw(List<Spear> thrown)
    {
        Par.Count();
        trace.Keep(Game.spears);
        takenBefore ??= Game.Taken;
        foreach (var s in thrown) Game.OnInputUp(s);
        Audio.PlaySpearSwoosh();
    }

    protected override void OnStep()
    {
        float seconds = Time.Delta;
        if (still > 0) { still -= seconds; seconds = 0; }
        if (seconds > 0) Game.Step(seconds);
        foreach (var s in Game.spears) ViewOf(s).Follow(seconds);
        Audio.Carry(Game.spears.Exists(s => s.isFireActive), Game.spears.Exists(s => s.isElectric));

        line.ClearPoints();
        uint met = 0;
        foreach (var s in Game.spears) if (Aims(s)) met |= line.LineUpdate(Game, s, ViewOf(s).Length);
        if (input.isPressing && (met & ~metBefore) != 0) Audio.PlayMet(BitOperations.PopCount(met));
        metBefore = met;
        foreach (var s in Game.spears) if (s.isMoving) foreach (var enemy in enemies) enemy.Duck(s.Tip, s.moveDirection);
        var watched = Game.spears.Find(s => s.isMoving) ?? Game.spears.Find(Aims);
        for (int i = 0; i < enemies.Count; i++) enemies[i].Show(Game.Room.Figures[i].At(Game.Now), (met >> i & 1) != 0, watched == null ? null : ViewOf(watched).Head);
        if (takenBefore != null && Game.Rests) EndThrow();
    }

    /// <summary>Who was missed has a good laugh.</summary>
    void EndThrow()
    {
        if (Game.Taken == takenBefore)
        {
            foreach (var enemy in enemies) enemy.Tease();
            Audio.PlayTease();
        }
        takenBefore = null;
        if (!Game.isLevelEnd) Par.Beckon();
    }

    // ------------------------------------------------------------------ news

    void Hear(SpearNews news)
    {
        var (_, spear, i, at, normal) = news;
        switch (news.What)
        {
            case SpearEvent.Impaled: Impale(spear, i); break;
            case SpearEvent.Lit:
            case SpearEvent.Multiplied:
                Audio.PlayGate(news.What == SpearEvent.Multiplied);
                var gate = gates[i]!;
                gate.KillTweens();
                gate.ScaleTo(1.5f, .18f);
                gate.FadeTo(0, .18f).Then(gate.Destroy);
                front.Sparkle(at, 6);
                break;
            case SpearEvent.Bounced:
            case SpearEvent.ThrownBack:
                if (news.What == SpearEvent.Bounced) Audio.PlayHitReflect(spear.Bounces); else Audio.PlayHitRubber();
                if (i >= SpearRoom.Beams) walls[i - SpearRoom.Beams]?.Shake(6, .15f);
                front.Sparkle(at + normal * 12, 5);
                break;
            case SpearEvent.Broke:
                Audio.PlayBreak();
                walls[i - SpearRoom.Beams]!.Crumble(at);
                break;
            case SpearEvent.Stuck:
                Audio.PlayHitWall();
                ViewOf(spear).OnHitWall(at, spear.moveDirection);
                if (!Game.isLevelEnd) Scene.Camera.Shake(ShakeBy, ShakeFor);
                if ((Game.Broken >> i & 1) != 0) break;
                foreach (var enemy in enemies) enemy.Jolt(at);
                Object.Crack(at, normal);
                front.Splinter(at, normal);
                if (i >= SpearRoom.Beams) walls[i - SpearRoom.Beams]?.Shake(5, .18f);
                break;
        }
    }

    void Impale(Spear spear, int i)
    {
        var enemy = enemies[i];
        var chest = enemy.Object.Position - new Vector2(0, Figure.Height / 2);
        enemy.Death();
        enemy.Object.MoveTo(front);
        enemy.Object.Order = -1;
        ViewOf(spear).AddEnemyToHolder(enemy);
        Audio.PlayHitEnemy(i);
        var left = enemies.FindAll(e => !e.IsTaken);
        foreach (var friend in left) friend.Gasp();
        if (left is [var last]) last.Worry();
        swings[i]?.Sway(spear.moveDirection.X > 0 ? -1 : 1);
        front.Struck(chest, Enemy.Imp(enemy.Index).Head, Game.isLevelEnd);
        // each word leans in its own way, so that its picture is painted only once
        int which = Session.Looks.Next(compliments.Length);
        string word = compliments[which];
        float turn = angleRange * (which * 3 % compliments.Length * 2f / (compliments.Length - 1) - 1);
        still = Still;
        if (Game.isLevelEnd) { End(chest, word, turn); return; }
        int hits = BitOperations.PopCount(Game.Taken & ~(takenBefore ?? 0));
        front.Compliment(word, chest, spear.moveDirection, hits, turn);
    }

    // ------------------------------------------------------------------ the last hit

    /// <summary>Won and stored now. Then everything is slow for a while, and the view draws near.</summary>
    void End(Vector2 at, string word, float turn)
    {
        if (!Play.Won(Par.Stars, PanelAfter, missing: Par.Missing)) return;
        Par.End();
        trace.Forget();
        front.EndPraise();
        still = 0;
        Time.Scale = Slow;
        var camera = Scene.Camera;
        var goal = middle + Vector2.Clamp(at - middle, -farthest, farthest);
        Vector2 place = camera.Place, near = new((goal.X - 540) / camera.Unit, (960 - goal.Y) / camera.Unit);
        // on the stage, where the near view doesn't cut it: below a hit in the upper half, above one in the lower
        float seen = 960 + (at.Y - goal.Y) * Near;
        var last = Scene.Stage.Praise(word, 540, seen + (seen < 1000 ? 480 : -480), size: 170, turn: turn);
        foreach (var tween in front.Children.Where(o => o.Name == "praise").Append(last).SelectMany(o => o.Tweens())) tween.Unscaled();
        void View(float t) => (camera.Zoom, camera.Place) = (1 + (Near - 1) * t, Vector2.Lerp(place, near, t));
        Session.Pictures.Prepare(nearRoom, Near);
        Object.Change(Glide, View).Eased(Eases.OutQuad).Unscaled();
        IEnumerator<Wait> Sharpen()
        {
            yield return Wait.Until(() => Session.Pictures.IsReady(nearRoom));
            if (camera.Zoom > 1) backdrop.Picture = nearRoom;
        }
        Run(Sharpen());
        Object.Change(Glide, t => View(1 - t)).Eased(Eases.InOutQuad).Unscaled().After(SlowFor - Glide).Then(() =>
        {
            backdrop.Picture = room;
            Time.Scale = 1;
            Scene.Confetti();
            Session.Play(Sounds.Confetti);
        });
    }
}
