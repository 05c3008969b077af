using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade.Knives;

/// <summary>The disc as it is seen: its face turns, its thick edge and the light on it stand still; blades stick in it from behind.</summary>
public sealed class TargetController : Component
{
    const float Deep = 76, BladeSize = .8f, CoinOut = 46;
    const float Kick = 30, KickTime = .05f, WhiteTime = .06f, FlashTime = .12f, Quiver = 4, QuiverTime = .16f;
    /// <summary>Degrees a second from which arcs are seen.</summary>
    const float Fast = 200;
    const int Wedges = 7;
    /// <summary>A coin given as a reward leaps so high, up to twice.</summary>
    const float Leap = 130, LeapTime = .5f;

    readonly Dictionary<RimThing, SceneObject> things = [];
    SceneObject face = null!, white = null!, flash = null!, arcs = null!, holder = null!;
    IReadOnlyList<Shard> shards = [];
    Vector2 home;

    public required KnifeStage Stage { get; set; }
    public int Skin { get; set; }
    DiscStuff stuff = null!;
    BossFace? Boss => Stage.Plan.Boss?.Face;
    /// <summary>The face of a boss; wood has none.</summary>
    public BossMien? Mien { get; private set; }
    /// <summary>Where the tip of a blade ends that comes from below, beside the disc's middle.</summary>
    public const float TipEnds = DiscArt.Radius - Deep;

    protected override void OnCreated()
    {
        home = Object.Position;
        stuff = DiscStuff.Of(KnifeStateManager.Instance.CurrentState);
        holder = Object.Add("disc", disc =>
        {
            flash = disc.Add("flash", 0, DiscArt.Radius + 40, o => { (o.Order, o.Alpha) = (-10, 0); o.Show(DiscArt.Flash); });
            disc.Add("edge").Show(DiscArt.Edge(Boss is { } b ? BossArt.Of(b).Edge : stuff.Edge));
            face = disc.Add("face", o =>
            {
                o.Add("wood", w => w.Order = 5).Show(Boss is { } b ? new Picture($"boss {b}", Box(0, 0, 570, 570), BossArt.Of(b).Body) { Margin = 4 } : stuff.Face);
                if (Boss is { } boss) Mien = o.Add("mien", m => m.Order = 5).Add(new BossMien { Boss = boss, Stage = Stage });
                arcs = o.Add("arcs", a => { (a.Order, a.Alpha) = (-15, 0); a.Show(DiscArt.Arcs); });
            });
            disc.Add("light", o => o.Order = 6).Show(DiscArt.Light);
            white = disc.Add("white", o => { (o.Order, o.Alpha) = (7, 0); o.Show(DiscArt.White); });
        });
        foreach (var thing in Stage.Rim) Place(thing);
        holder.Scale = new(.5f);
        holder.ScaleTo(1, .2f).Eased(Eases.OutBack);
    }

    /// <summary>The pieces are painted long before the disc breaks.</summary>
    protected override void OnStart()
    {
        shards = DiscArt.Whole(Boss, stuff).Shatter(Wedges);
        foreach (var s in shards) Session.Pictures.Prepare(s.Picture);
    }

    SceneObject Place(RimThing thing)
    {
        var (kind, angle) = (thing.Kind, thing.Angle);
        float far = kind switch { RimKind.Guard => DiscArt.Radius, RimKind.Coin => DiscArt.Radius + CoinOut, _ => TipEnds };
        var (x, y) = At(0, 0, far, angle);
        return things[thing] = face.Add($"{kind}", x, y, o =>
        {
            (o.Order, o.Turn) = kind switch { RimKind.Guard => (8, angle + 90), RimKind.Coin => (9, 0), _ => (-20, angle - 90) };
            if (kind is RimKind.Guard or RimKind.Coin) { o.Show(kind == RimKind.Guard ? DiscArt.Guard : DiscArt.RimCoin); return; }
            o.Scale = new(BladeSize);
            o.Show(kind == RimKind.Fixed ? BladeArt.Fixed : BladeArt.Of(Skin));
            o.Add<BladeShadow>(s => s.Order = -5);
        });
    }

    protected override void OnLateStep()
    {
        face.Turn = Stage.Turning.Turn;
        float speed = Stage.Turning.Speed, shown = Math.Clamp((MathF.Abs(speed) - Fast) / 120, 0, 1);
        arcs.Alpha += (shown - arcs.Alpha) * .15f;
        if (speed != 0) arcs.Scale = new(speed > 0 ? 1 : -1, 1);
        foreach (var (thing, o) in things) if (thing.Kind == RimKind.Coin) o.Turn = -face.Turn;
    }

    // ------------------------------------------------------------------ hits

    /// <summary>A blade sticks: flash, kick, chips, and it quivers.</summary>
    public void Stick(RimThing blade)
    {
        var o = Place(blade);
        float turn = o.Turn;
        o.Change(QuiverTime, t => o.Turn = turn + Quiver * (1 - t) * MathF.Sin(t * 6 * MathF.PI)).Eased(Eases.Linear).Then(() => o.Turn = turn);
        Object.MoveTo(home - new Vector2(0, Kick), KickTime).Eased(Eases.OutQuad).Then(() => Object.MoveTo(home, KickTime).Eased(Eases.InQuad));
        (white.Alpha, flash.Alpha, flash.Scale) = (.75f, 1, new(.7f));
        white.FadeTo(0, WhiteTime).Eased(Eases.InQuad);
        flash.ScaleTo(1, FlashTime).Eased(Eases.OutQuad);
        flash.FadeTo(0, FlashTime).Eased(Eases.InQuad);
        Mien?.Start();
        Chips();
    }

    void Chips() => Object.Fling("chips", new(0, DiscArt.Radius + 20), p =>
    {
        p.Order = 30;
        for (int i = 0; i < 6; i++) p.Looks.Add(DiscArt.Chip(i, Boss is { } b ? BossArt.Of(b).Edge : stuff.Name == "wood" ? null : stuff.Edge));
        p.Gravity = 2600;
    }, p =>
    {
        for (int i = 0; i < 18; i++)
        {
            // down and to the sides, never over the blade
            int side = i % 2 == 0 ? 1 : -1;
            float aside = 190 + 420 * Session.Looks.NextSingle();
            p.Emit(new(side * (30 + 60 * Session.Looks.NextSingle()), 0), new(side * aside, 60 + 420 * Session.Looks.NextSingle()),
                .5f, .5f + .7f * Session.Looks.NextSingle(), Session.Looks.Next(-500, 500), i % 6);
        }
    });

    /// <summary>It swells and bursts into four pieces; gives the place where it stood, on the stage.</summary>
    public Vector2 TakeCoin(RimThing coin)
    {
        things.Remove(coin, out var o);
        return Burst(o!);
    }

    /// <summary>For a reward: the coin leaps off the rim and bursts where it would begin to fall.</summary>
    public void PlayRewardCoinsEffect(RimThing coin)
    {
        if (!things.Remove(coin, out var o)) return;
        Stage.Rim.Remove(coin);
        o.MoveTo(Object.Parent!);
        o.TurnTo(o.Turn + 200, LeapTime);
        o.MoveYTo(o.Y - Leap * (1 + Session.Looks.NextSingle()), LeapTime).Eased(Eases.OutQuad).Then(() => Burst(o));
    }

    Vector2 Burst(SceneObject coin)
    {
        var at = Object.Parent!.ToLocal(coin.WorldPosition);
        coin.Destroy();
        Object.Parent.Fling("coin", at, p => { p.Order = 60; p.Looks.Add(DiscArt.CoinPart); p.Looks.Add(DiscArt.CoinPart); }, p =>
        {
            for (int i = 0; i < 4; i++) { var (x, y) = At(0, 0, 520, 45 + i * 90); p.Emit(default, new(x, y - 200), .5f, 1.1f, 400, turn: i * 90); }
        });
        Object.Parent.Sparkle(at, 5, Pal.Honey);
        return at;
    }

    /// <summary>The coins that a boss had kept fly to the counter.</summary>
    public void GiveCoins()
    {
        float after = 0;
        foreach (var (coin, o) in things.Where(t => t.Key.Kind == RimKind.Coin).ToArray())
        {
            things.Remove(coin);
            var at = o.WorldPosition;
            o.Destroy();
            Scene.FlyCoins(Scene.Camera.ToStage(at), Services.TopBar.CounterPlace, 1, after: after += .06f);
        }
    }

    /// <summary>The last blade has split it: the pieces fly up, blades and all the rest outward.</summary>
    public void Break()
    {
        foreach (var (thing, o) in things)
        {
            var away = Vector2.Transform(o.Position, Matrix3x2.CreateRotation(face.Turn * MathF.PI / 180));
            o.MoveTo(Object);
            o.FlyOff(Vector2.Normalize(away) * (thing.Kind == RimKind.Coin ? 900 : 760) - new Vector2(0, 420), away.X < 0 ? -420 : 420, 1);
        }
        things.Clear();
        Object.Fling("pieces", default, p =>
        {
            (p.Order, p.Swells, p.Object.Turn, p.Gravity) = (20, false, face.Turn, 0);
            foreach (var s in shards) p.Looks.Add(s.Picture);
        }, p =>
        {
            // thrown in the disc's own frame, so gravity has to be turned back
            var up = Vector2.Transform(new(0, -520), Matrix3x2.CreateRotation(-face.Turn * MathF.PI / 180));
            for (int i = 0; i < shards.Count; i++)
            {
                var away = Vector2.Normalize(shards[i].At + new Vector2(.01f, .02f));
                p.Emit(shards[i].At, away * (560 + 90 * (i % 3)) + up, .75f, 1, i % 2 == 0 ? 260 : -260, i, turn: 0);
            }
        });
        holder.Destroy();
    }

    /// <summary>The outline of a stuck blade, a little below it on the wall.</summary>
    sealed class BladeShadow : Drawer
    {
        const float Down = 22;
        protected override bool FadesItself => true;

        protected override void Paint(SKCanvas c)
        {
            float turn = Object.WorldTurn;
            c.Save();
            c.RotateDegrees(-turn);
            c.Translate(0, Down);
            c.RotateDegrees(turn);
            Session.Pictures.Draw(c, BladeArt.Shadow, 0, 0, Alpha);
            c.Restore();
        }
    }
}
