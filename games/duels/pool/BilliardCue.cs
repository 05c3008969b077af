using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Duels.Pool;

/// <summary>
/// Pull back from the cue ball, let go: the longer the pull, the harder the shot. Lengths are in world units, as the table's.
/// </summary>
public sealed class BilliardCue : Component
{
    const float maxPower = 10, Least = .2f;
    /// <summary>Where its tip stands behind the ball's middle, and how much of the drag it draws back.</summary>
    const float Tip = 56 / PoolTable.Unit, DrawBack = 1 / 2.5f, AimShare = .5f;
    const float StrikeTime = .09f, Sway = 2, SwayTime = .7f;
    /// <summary>Who doesn't know how to shoot is shown it: at once in the first match, later after so many seconds.</summary>
    const float Patience = 9, Pull = 300;
    /// <summary>The view widens a little while the finger moves.</summary>
    const float Near = 4.8f, Far = 5.4f, zoomSensitivity = .1f;

    SceneObject cueStick = null!, aimLine = null!;
    readonly List<SceneObject> dots = [];
    /// <summary>A ring where the first ball will be met, and a cross in it when that one isn't the player's.</summary>
    SceneObject ghost = null!, wrong = null!;
    PointingHand? hand;
    /// <summary>Seconds between two looks at what a shot would bring: each takes the time of a frame.</summary>
    const float LooksEvery = .1f;

    /// <summary>Where the pull began, on the stage: the view widens meanwhile.</summary>
    Vector2 startPosition, last;
    float size = Near, sway, idle, looked;
    bool sways, hasShot, points;
    /// <summary>The finger lies on the table, perhaps since the robot's turn: its pull begins as soon as the player may shoot.</summary>
    bool isReady;

    public required BilliardTurnManager Turns { get; set; }
    public required PoolView View { get; set; }
    /// <summary>Everything that lies on the table, to be seen nearer or further.</summary>
    public required SceneObject Table { get; set; }
    public bool isAiming { get; private set; }

    protected override void OnCreated()
    {
        aimLine = Object.Add("aim", o => o.Order = 20);
        for (int i = 0; i < 40; i++) dots.Add(aimLine.Add("dot"));
        ghost = aimLine.Add("ghost", o => o.Show(new("pool ghost", Box(0, 0, 110, 110), c => { using var p = Circle(0, 0, 43); Kit.Line(c, p, SKColors.White.A(.9f), 6); }) { Margin = 4 }));
        wrong = ghost.Add("wrong", o => o.Show(new("pool wrong ball", Box(0, 0, 90, 90), c =>
        {
            using var p = Svg("M-17 -17 L17 17 M17 -17 L-17 17");
            Kit.Line(c, p, Pal.Cherry.Shadow, 20);
            Kit.Line(c, p, Pal.Cherry.Light, 11);
        }) { Margin = 4 }));
        aimLine.SetActive(false);
        cueStick = Object.Add("cue", o => o.Order = 60);
        cueStick.Add<ToyPiece>(p => (p.Shape, p.Hue, p.Lip, p.Marks) = (PoolArt.CueShape(), Pal.Wood with { Body = Pal.Wood.Light, Light = SKColors.White }, 11, c =>
            PoolArt.CueMarks(c, Turns.Match.billiardTurn == BilliardTurn.RedTurn ? Pal.Cherry : Pal.Blueberry)));
        cueStick.SetActive(false);
    }

    protected override void OnStep()
    {
        var f = Input.Pointer;
        var touched = Table.ToLocal(f.Position);
        bool mayShoot = Turns.isBattleTime && Turns.canShoot && !AdsTimer.timeCompleted && !Time.IsHeld;
        // the whole table takes the pull: behind a ball at the rail there is no room for it
        if (f.Pressed) isReady = PoolTable.Frame.Contains(touched.X, touched.Y);
        if (!f.Held) isReady = false;
        if (mayShoot)
        {
            if (isReady)
            {
                (isReady, isAiming, startPosition, last) = (false, true, f.Position, f.Position);
                View.EndNote();
            }
            if (isAiming)
            {
                var drag = (f.Position - startPosition) * new Vector2(1, -1) / PoolTable.Unit;
                float d = drag.Length();
                var direction = d <= .00001f ? default : -drag / d;
                if (f.Cancelled) { isAiming = false; Hide(); }
                else if (f.Held)
                {
                    size = Math.Clamp(size + Vector2.Distance(last, f.Position) * zoomSensitivity * Time.Delta, Near, Far);
                    last = f.Position;
                    if (d >= Least) { Aim(direction, d); Warn(direction, Math.Clamp(d, 0, maxPower)); } else Hide();
                }
                else
                {
                    isAiming = false;
                    if (d >= Least) { hasShot = true; Strike(direction, Math.Clamp(d, 0, maxPower)); } else Hide();
                }
            }
        }
        else if (isAiming)
        {
            // a panel has opened over the pull
            isAiming = false;
            Hide();
        }
        Teach(mayShoot && !isAiming);
        if (!isAiming) size += (Near - size) * Math.Clamp(Time.Delta * 10, 0, 1);
        Table.Scale = new(Near / size);
        Table.Position = new Vector2(PoolTable.MiddleX, PoolTable.MiddleY) * (1 - Near / size);
        if (!sways) return;
        sway += Time.Delta;
        cueStick.Turn += Sway * (MathF.Sin((sway + Time.Delta) * MathF.Tau / SwayTime) - MathF.Sin(sway * MathF.Tau / SwayTime));
    }

    /// <summary>A hand pulls back from the white ball, away from the nearest ball of the player's.</summary>
    void Teach(bool waits)
    {
        idle = waits ? idle + Time.Delta : 0;
        bool shows = waits && (idle > Patience || !hasShot && Turns.Manager.Level.Label == 1 && idle > 1);
        if (shows == points) return;
        points = shows;
        if (!shows) { hand?.Leave(); return; }
        var ball = Turns.Match.Cue.Position;
        var target = Turns.Match.Wanted().Select(i => Turns.Match.Table.Balls[i].Position).DefaultIfEmpty(PoolTable.RackSpot).MinBy(p => Vector2.Distance(p, ball));
        Vector2 from = PoolTable.ToStage(ball), back = Vector2.Normalize(from - PoolTable.ToStage(target)) * Pull;
        if (hand == null) hand = Table.PointAlong([from, from + back]); else hand.Stroke([from, from + back]);
    }

    /// <summary>Lays the stick behind the ball and, for the player, the line before it.</summary>
    public void Aim(Vector2 direction, float power, bool sways = false)
    {
        var ball = Turns.Match.Cue.Position;
        Lay(direction, power);
        if (sways != this.sways) { this.sways = sways; sway = 0; cueStick.Need<ToyPiece>().Changed(); }
        View.Tighten(MathF.Sqrt(Math.Clamp(power / maxPower, 0, 1)), direction);
        aimLine.SetActive(!sways);
        if (!sways) Line(ball, direction, power * AimShare);
    }

    /// <summary>A shot that would sink the black ball too early frightens it before it is lost.</summary>
    void Warn(Vector2 direction, float power)
    {
        looked += Time.Delta;
        if (looked < LooksEvery) return;
        looked = 0;
        View.Fear(Turns.Match.WouldSinkBlackTooEarly(direction, power));
    }

    void Lay(Vector2 direction, float power)
    {
        cueStick.SetActive(true);
        cueStick.Position = PoolTable.ToStage(Turns.Match.Cue.Position - direction * (Tip + power * DrawBack));
        cueStick.Turn = MathF.Atan2(direction.Y, -direction.X) * 180 / MathF.PI;
    }

    /// <summary>
    /// Dots to the first ball or cushion, a ring where that ball will be met, and the way that it will take. As far as the
    /// length reaches they are bold; the rest is a pale trace.
    /// </summary>
    void Line(Vector2 from, Vector2 direction, float length)
    {
        const float space = 42 / PoolTable.Unit, first = 78 / PoolTable.Unit, way = 190 / PoolTable.Unit;
        float reach = PoolTable.ToCushion(from, direction);
        int? met = null;
        for (int i = 1; i < Turns.Match.Table.Balls.Count; i++)
        {
            var b = Turns.Match.Table.Balls[i];
            var off = b.Position - from;
            float along = Vector2.Dot(off, direction), beside = off.LengthSquared() - along * along, both = 2 * PoolTable.Radius;
            if (!b.IsIn || along <= 0 || beside >= both * both) continue;
            float t = along - MathF.Sqrt(both * both - beside);
            if (t < reach) (reach, met) = (t, i);
        }
        int n = 0;
        float last = reach - (met == null ? 0 : 50 / PoolTable.Unit);
        for (float s = first; s < last && n < dots.Count; s += space)
            if (s < length) Dot(n++, from + direction * s, 12 - s * PoolTable.Unit * .012f, "white", SKColors.White.A(.95f)); else Dot(n++, from + direction * s, 6, "trace", SKColors.White.A(.55f));
        ghost.SetActive(met != null);
        if (met is { } ball)
        {
            var meeting = from + direction * reach;
            ghost.Position = PoolTable.ToStage(meeting);
            wrong.SetActive(!Turns.Match.Wanted().Contains(ball));
            var (there, on) = (Turns.Match.Table.Balls[ball].Position, Vector2.Normalize(Turns.Match.Table.Balls[ball].Position - meeting));
            for (float s = 66 / PoolTable.Unit; s < MathF.Max(way, length - reach) && n < dots.Count; s += space) Dot(n++, there + on * s, 9, "way", Pal.Cherry.Light);
        }
        for (int i = 0; i < dots.Count; i++) dots[i].SetActive(i < n);
    }

    void Dot(int i, Vector2 at, float r, string name, SKColor colour)
    {
        dots[i].Position = PoolTable.ToStage(at);
        dots[i].Scale = new(r / 12);
        (dots[i].Get<Sprite>() ?? dots[i].Add<Sprite>()).Picture = new($"pool dot {name}", Box(0, 0, 26, 26), c => { using var p = Circle(0, 0, 12); Fill(c, p, colour); }) { Margin = 2 };
    }

    void Hide()
    {
        sways = false;
        cueStick.SetActive(false);
        aimLine.SetActive(false);
        View.Tighten(0);
        View.Fear(false);
    }

    /// <summary>The stick shoots forward; then the ball goes.</summary>
    public void Strike(Vector2 direction, float power)
    {
        aimLine.SetActive(false);
        View.Fear(false);
        sways = false;
        Lay(direction, power);
        cueStick.MoveTo(PoolTable.ToStage(Turns.Match.Cue.Position - direction * PoolTable.Radius), StrikeTime).Eased(Eases.InQuad).Then(() =>
        {
            Turns.StrikeBall(direction, power);
            cueStick.FadeTo(0, .12f).After(.06f).Then(() => { cueStick.SetActive(false); cueStick.Alpha = 1; });
        });
    }
}
