/*
 * Turns one press, drag and release of the pointer into a cut through the chains. OnStep follows
 * the finger: a press fixes startPoint, each step moves endPoint and has Cross collect afresh into
 * hits the links that the line meets, and the release hands them to Cut. PaintSlash draws from the
 * same fields, so the glow shows what a release would cut now. Cut slows Time.Scale, which is why
 * the tweens that end the slash and the slowdown run unscaled.
 */
namespace Tessarine.Games.Rescue.Rope;

/// <summary>The swipe: a straight line from press to release. It cuts on release every link that lies on it.</summary>
public sealed class LineCast2D : Component
{
    const float Shrink = .12f, Widest = 20, Halo = 16, Glow = 34, Shortest = .05f;
    /// <summary>Stage units that a tap may slip.</summary>
    const float Tap = 4;
    /// <summary>Half a ring, and half a fingertip.</summary>
    const float Ring = .17f, Fingertip = .2f;

    public required RopeGameManager Game;
    public required PlayField Field;
    public Vector2 startPoint, endPoint;
    public readonly List<ChainLink> hits = [];
    public bool isPressed;
    SceneObject ScreenLine = null!;
    /// <summary>
    /// Where the drawn line begins. After the release it runs to endPoint, while startPoint stays
    /// put for the tap test in PaintSlash.
    /// </summary>
    Vector2 shownStart;
    bool shrinking;

    protected override void OnCreated() => ScreenLine = Scene.World.Add("slash", o => { o.Order = 70; o.Paint(PaintSlash); o.SetActive(false); });

    protected override void OnStep()
    {
        // Comes before the check below, so that the falling pose still works while touches are
        // disabled.
        Game.Jump();
        if (Game.disableMouse || Game.Play.Ended) { if (isPressed) { isPressed = false; ScreenLine.SetActive(false); } return; }
        var pointer = Input.Pointer;
        if (pointer.Pressed && !isPressed && Scene.Find<DragTarget>()?.Under(pointer.World) == null)
        {
            (startPoint, isPressed, shrinking) = (Scene.Camera.ToWorld(pointer.PressedAt), true, false);
            hits.Clear();
            // The last slash may still be shrinking, and its tween would end by hiding the new
            // one.
            ScreenLine.KillTweens();
            ScreenLine.SetActive(true);
            Session.Play(RopeSounds.Draw);
        }
        if (!isPressed) return;
        // a panel or the way home has taken the finger: nothing is cut
        if (pointer.Cancelled) { isPressed = false; ScreenLine.SetActive(false); return; }
        (endPoint, shownStart) = (pointer.World, startPoint);
        // Cross rebuilds hits in every step, so the old count tells whether the line has just
        // reached another link.
        int before = hits.Count;
        Cross();
        if (!pointer.Released)
        {
            if (hits.Count > before) Session.Play(RopeSounds.Clank);
            return;
        }
        isPressed = false;
        if (hits.Count > 0) Cut(); else if (Vector2.Distance(startPoint, endPoint) > Shortest) Session.Play(RopeSounds.Miss);
        shrinking = true;
        ScreenLine.Change(Shrink, t => shownStart = Vector2.Lerp(startPoint, endPoint, t)).Unscaled().Then(() => { shrinking = false; ScreenLine.SetActive(false); });
    }

    /// <summary>A ray leaves out the link it starts in, so both ends are asked for by themselves.</summary>
    void Cross()
    {
        const uint chains = 1u << RopeField.Chains;
        var physics = Scene.Physics();
        hits.Clear();
        foreach (var c in physics.At(startPoint, chains).Concat(physics.Rays(startPoint, endPoint, chains).Select(h => h.Collider)).Concat(physics.At(endPoint, chains)))
            if (c.Object.Get<ChainLink>() is { Pin.Enabled: true, Chain.disconnected: false } link && !hits.Contains(link)) hits.Add(link);
        // whoever swipes along the beam meets the rings, and a tap beside the thin links means them
        var whole = Game.AllChains.Where(c => !c.disconnected && c.Chains.Count > 0 && !hits.Exists(l => l.Chain == c)).ToArray();
        // These are the chains that nothing has hit yet, copied before hits grows. A ring counts
        // as the first link of its chain.
        hits.AddRange(whole.Where(c => Away(c.Object.Position) < Ring).Select(c => c.Chains[0]));
        if (hits.Count == 0 && Vector2.Distance(startPoint, endPoint) < Fingertip && whole.SelectMany(c => c.Chains).MinBy(l => Away(l.Middle)) is { } near
            && Away(near.Middle) < Fingertip) hits.Add(near);
    }

    /// <summary>
    /// Distance from p to the nearest point of the swipe, not of the endless line through it. From
    /// 0,0 to 2,0 with p at 3,1, along is 6/4, held to 1, so the answer is the distance to 2,0,
    /// about 1.41. Without length along is 0, which avoids dividing by 0.
    /// </summary>
    float Away(Vector2 p)
    {
        var way = endPoint - startPoint;
        float along = way == default ? 0 : Math.Clamp(Vector2.Dot(p - startPoint, way) / way.LengthSquared(), 0, 1);
        return Vector2.Distance(p, startPoint + way * along);
    }

    void Cut()
    {
        foreach (var link in hits.ToArray())
        {
            link.Chain.Cut(link);
            Session.Progress.Set(RopeGameManager.Tutorial, 1);
            Game.HideTutorial();
            link.Chain.RemoveChains();
            ChainBreak(link.Middle);
            GlobalInstances.SMInstance?.PlaySound(6);
        }
        // Once a swipe, however many links it cut. The wait counts real time, or the slow motion
        // would stretch itself.
        Time.Scale = RopeField.Slow;
        Object.Rest(RopeField.SlowTime).Unscaled().Then(() => Time.Scale = 1);
    }

    /// <summary>Ticks of light, and four links that fly off turning.</summary>
    void ChainBreak(Vector2 at)
    {
        Scene.World.Fling("ticks", at, p => { p.Order = 60; p.Looks.Add(RopeArt.Tick); p.Drag = .97f; }, p =>
        {
            for (int i = 0; i < 8; i++) { var (x, y) = Kit.At(0, 0, 1, i * 45 + 10); p.Emit(new(x * 34, y * 34), new(x * 420, y * 420), .3f, turn: i * 45 + 10); }
        });
        Scene.World.Fling("links", at, p => { p.Order = 59; p.Looks.Add(RopeArt.FlatLink); p.Gravity = 1900; }, p =>
        {
            for (int i = 0; i < 4; i++) p.Emit(default, new(-330 + 220 * i, -420 - 130 * (i % 2)), .8f, 1, 500 - 300 * i);
        });
    }

    /// <summary>Thick in the middle, pointed at both ends. What it will cut glows. A tap is a glint.</summary>
    void PaintSlash(SKCanvas c)
    {
        float unit = Scene.Camera.Unit;
        SKPoint from = new(shownStart.X * unit, -shownStart.Y * unit), to = new(endPoint.X * unit, -endPoint.Y * unit);
        float length = SKPoint.Distance(from, to);
        if (length < Tap)
        {
            // The tail of a long swipe gets this short too while it shrinks; only a true tap
            // glints. Leaving here also keeps a length of 0 out of the division below.
            if (Vector2.Distance(startPoint, endPoint) * unit >= Tap) return;
            using var glint = Kit.Circle(to.X, to.Y, Glow / Scene.Camera.Zoom);
            Kit.Fill(c, glint, SKColors.White.A(.85f), Halo);
            return;
        }
        // A line of 100 is 12 wide at zoom 1, and from about 167 on it stays at 20. A quadratic
        // curve goes only halfway to its control point, so the two sides together make up this
        // width.
        float wide = MathF.Min(Widest, length * .12f) / Scene.Camera.Zoom, nx = -(to.Y - from.Y) / length, ny = (to.X - from.X) / length;
        SKPoint middle = new((from.X + to.X) / 2, (from.Y + to.Y) / 2);
        SKPath Blade(float k) => Kit.Build(b =>
        {
            b.MoveTo(from);
            b.QuadTo(new(middle.X + nx * wide * k, middle.Y + ny * wide * k), to);
            b.QuadTo(new(middle.X - nx * wide * k, middle.Y - ny * wide * k), from);
            b.Close();
        });
        using (var halo = Blade(2.2f)) Kit.Fill(c, halo, Pal.Sky.Light.A(shrinking ? .3f : .45f), Halo);
        using (var blade = Blade(1)) Kit.Fill(c, blade, SKColors.White);
        // After the release the links in hits are already cut.
        if (shrinking) return;
        foreach (var link in hits)
        {
            var at = link.Middle * unit;
            using var glow = Kit.Circle(at.X, -at.Y, Glow / Scene.Camera.Zoom);
            Kit.Fill(c, glow, Pal.Honey.Light.A(.85f), Halo);
        }
    }
}
