namespace Tessarine.Games.Arcade.Spear;

/// <summary>One spear as it is seen: short and trembling while it is aimed, folded round its bounces, quivering in the wood before it turns about.</summary>
public sealed class SpearView : Drawer
{
    const float Shortens = .08f, Quivers = .14f, TurnsAbout = .2f;
    const float Shake = 3, ShakesASecond = 15, Shortest = 160, Below = 26;
    /// <summary>Its figures hang behind its head, each so much of its length further back.</summary>
    const float FirstPin = .26f, NextPin = .09f;
    const float Trail = 420;

    readonly List<Enemy> holder = [];
    Vector2 tail, head, stuckAt, stuckWay;
    float aimed, stuck = 9, age, faded = 1;
    bool wasAimed, burns;
    Particles? embers;
    float nextEmber;

    public required Spear Spear { get; set; }
    public required SpearManager Manager { get; set; }

    /// <summary>How far its head is from the wall.</summary>
    public float Length => Vector2.Distance(tail, head);
    public Vector2 Head => head;

    public void AddEnemyToHolder(Enemy enemy) => holder.Add(enemy);
    public void OnHitWall(Vector2 at, Vector2 way) => (stuck, stuckAt, stuckWay) = (0, at, way);

    /// <summary>A spear of the room has just come through the air when the level opens.</summary>
    protected override void OnCreated() { if (!Spear.isMoving) OnHitWall(Spear.refPoint, -Spear.normalVector); }

    public void Follow(float seconds)
    {
        age += Clock.StepSeconds;
        bool aims = Manager.Aims(Spear);
        if (aims && !wasAimed && Manager.input.Aims(Spear)) Manager.Audio.PlaySpearShort();
        wasAimed = aims;
        aimed = Math.Clamp(aimed + (aims ? 1 : -1) * Clock.StepSeconds / Shortens, 0, 1);
        stuck += seconds;
        faded = Spear.isMoving ? 0 : MathF.Min(1, faded + seconds / .25f);
        if (Spear.isMoving) (head, tail, aimed) = (Spear.Tip, Behind(Spear.Whole), 0);
        else if (stuck < Quivers + TurnsAbout && !aims) TurnAbout();
        else
        {
            var way = Spear.Pointing;
            float whole = Spear.Whole + (Spear.Aimed - Spear.Whole) * aimed, free = Manager.Game.Free(Spear, Spear.Lean) - 8;
            tail = Spear.refPoint;
            head = tail + way * Math.Clamp(whole, Shortest, MathF.Max(Shortest, free));
            if (aims)
            {
                var aside = new Vector2(-way.Y, way.X) * Shake * MathF.Sin(age * ShakesASecond * MathF.Tau);
                (tail, head) = (tail + aside * .3f, head + aside);
            }
        }
        if (Spear.isFireActive || Spear.isElectric) Glow(seconds);
        for (int i = 0; i < holder.Count; i++) holder[i].Ride(Vector2.Lerp(head, tail, FirstPin + NextPin * (i % 7)), seconds);
    }

    /// <summary>Fire and lightning leave embers or sparks on its way, and a few while it rests.</summary>
    void Glow(float seconds)
    {
        if (embers == null || burns != Spear.isFireActive)
        {
            burns = Spear.isFireActive;
            embers = Object.Parent!.Add("embers").Add<Particles>(p =>
            {
                (p.Once, p.Order, p.Gravity, p.Drag) = (false, -1, burns ? -700 : 0, .9f);
                p.Looks.Add(SpearArt.Ember(burns));
            });
        }
        for (nextEmber -= seconds; nextEmber <= 0; nextEmber += Spear.isMoving ? .012f : .07f)
        {
            var looks = Session.Looks;
            Vector2 aside = new(looks.Next(-26, 27), looks.Next(-26, 27));
            embers.Emit(head + aside, aside * 9, .35f + .3f * looks.NextSingle(), (burns ? .9f : .6f) + .7f * looks.NextSingle(), burns ? 0 : 300, turn: burns ? 0 : null);
        }
    }

    /// <summary>The head is in the wall; then the shaft swings round its middle, and points into the room again.</summary>
    void TurnAbout()
    {
        var back = -stuckWay;
        float length = Math.Clamp(Manager.Game.Free(Spear, Spear.Rest) - 8, Shortest, Spear.Whole);
        var middle = stuckAt + back * length / 2;
        float turn = stuck < Quivers
            ? 5 * MathF.Sin(stuck * 90) * (1 - stuck / Quivers)
            : 180 * Eases.InOutQuad((stuck - Quivers) / TurnsAbout);
        var way = stuckWay.Turned(turn);
        (head, tail) = (middle + way * length / 2, middle - way * length / 2);
    }

    /// <summary>The place on its way so far behind its head.</summary>
    Vector2 Behind(float far)
    {
        var at = Spear.Tip;
        for (int i = Spear.Way.Count - 1; i >= 0; i--)
        {
            float piece = Vector2.Distance(at, Spear.Way[i]);
            if (piece >= far) return at + (Spear.Way[i] - at) * (far / piece);
            far -= piece;
            at = Spear.Way[i];
        }
        return at;
    }

    protected override void Paint(SKCanvas c)
    {
        var kept = Session.Pictures;
        var way = head - tail;
        float length = way.Length(), turn = MathF.Atan2(way.X, -way.Y) * 180 / MathF.PI;
        if (faded < 1 && Spear.Way.Count > 0) PaintTrail(c);
        // folded round a bounce it is short for a moment
        bool isShort = aimed > .5f;
        float whole = isShort ? Spear.Aimed : Spear.Whole, stretch = MathF.Max(.2f, length / whole);
        c.Save();
        c.Translate(tail.X, tail.Y + Below);
        c.RotateDegrees(turn);
        c.Scale(1, length / Spear.Whole);
        kept.Draw(c, SpearArt.Shade, 0, 0);
        c.Restore();
        c.Save();
        c.Translate(tail.X, tail.Y);
        c.RotateDegrees(turn);
        if (aimed >= 1) kept.Draw(c, SpearArt.Tremble, 0, 0);
        c.Scale(1, stretch);
        kept.Draw(c, isShort ? SpearArt.Short : SpearArt.Long, 0, 0);
        c.Scale(1, 1 / stretch);
        if (Spear.isFireActive || Spear.isElectric) kept.Draw(c, SpearArt.Aura(Spear.isFireActive, (int)(age * 9) % 2), 0, -length + 20);
        c.Restore();
    }

    /// <summary>It bends where the spear has bounced.</summary>
    void PaintTrail(SKCanvas c)
    {
        float far = Spear.Whole + Trail, near = Spear.Whole - 10, passed = 0;
        Vector2 from = Behind(far), to = Behind(near), at = Spear.Tip;
        if (Vector2.Distance(from, to) < 40) return;
        List<Vector2> corners = [to];
        for (int i = Spear.Way.Count - 1; i > 0; i--)
        {
            passed += Vector2.Distance(at, Spear.Way[i]);
            at = Spear.Way[i];
            if (passed > near && passed < far) corners.Add(at);
        }
        using var line = Kit.Build(b =>
        {
            b.MoveTo(from.X, from.Y);
            for (int i = corners.Count - 1; i >= 0; i--) b.LineTo(corners[i].X, corners[i].Y);
        });
        Kit.Line(c, line, 26, Coat.Trail(SKColors.White, .85f * (1 - faded)), k => .1f + .9f * k);
    }
}
