namespace Tessarine.Engine;

/// <summary>The changes that scene objects can go through. All of them start from the value at the moment they begin.</summary>
public static class Motion
{
    /// <summary>The general one: <paramref name="set"/> gets 0 to 1, eased.</summary>
    public static Tween Change(this SceneObject o, float seconds, Action<float> set) => o.Begin(seconds, () => set);

    /// <summary>Changes nothing: for what comes after a while, and only while the object is there.</summary>
    public static Tween Rest(this SceneObject o, float seconds) => o.Change(seconds, _ => { });

    /// <summary>For start values that are read when the change begins.</summary>
    public static Tween Begin(this SceneObject o, float seconds, Func<Action<float>> begin) => o.Start(seconds, Axes.None, _ => begin());

    static Tween Start(this SceneObject o, float seconds, Axes axes, Func<Tween, Action<float>> begin) =>
        o.Scene.Session.Tweens.Add(new(o, seconds, begin, axes));

    // ------------------------------------------------------------------ place

    static void Put(this Tween t, SceneObject o, Vector2 place) =>
        o.Position = new(t.Changes(Axes.X) ? place.X : o.X, t.Changes(Axes.Y) ? place.Y : o.Y);

    public static Tween MoveTo(this SceneObject o, Vector2 to, float seconds) =>
        o.Start(seconds, Axes.Place, tween => { var from = o.Position; return t => tween.Put(o, from + (to - from) * t); });
    public static Tween MoveTo(this SceneObject o, float x, float y, float seconds) => o.MoveTo(new Vector2(x, y), seconds);
    /// <summary>With so many units a second, however far it is.</summary>
    public static Tween MoveAt(this SceneObject o, Vector2 to, float speed) => o.Start(0, Axes.Place, tween =>
    {
        var from = o.Position;
        tween.Length = Vector2.Distance(from, to) / speed;
        return t => tween.Put(o, from + (to - from) * t);
    }).Eased(Eases.Linear);
    public static Tween MoveBy(this SceneObject o, Vector2 by, float seconds) =>
        o.Start(seconds, Axes.Place, tween => { var from = o.Position; return t => tween.Put(o, from + by * t); });
    public static Tween MoveXTo(this SceneObject o, float x, float seconds) =>
        o.Start(seconds, Axes.X, _ => { float from = o.X; return t => o.X = from + (x - from) * t; });
    public static Tween MoveYTo(this SceneObject o, float y, float seconds) =>
        o.Start(seconds, Axes.Y, _ => { float from = o.Y; return t => o.Y = from + (y - from) * t; });
    /// <summary>To a place measured in the world (or on the stage).</summary>
    public static Tween FlyTo(this SceneObject o, Vector2 world, float seconds, float arc = 0) =>
        o.Start(seconds, Axes.Place, tween =>
        {
            var from = o.WorldPosition;
            float up = o.InWorld ? arc : -arc;
            return t =>
            {
                var at = Vector2.Lerp(from, world, t) + new Vector2(0, up * 4 * t * (1 - t));
                tween.Put(o, o.Parent?.ToLocal(at) ?? at);
            };
        });
    /// <summary>Along straight pieces, at even speed.</summary>
    public static Tween PathTo(this SceneObject o, IReadOnlyList<Vector2> points, float seconds) => o.Start(seconds, Axes.Place, tween =>
    {
        Vector2[] all = [o.Position, .. points];
        float total = 0;
        for (int i = 1; i < all.Length; i++) total += Vector2.Distance(all[i - 1], all[i]);
        return t =>
        {
            float left = t * total;
            for (int i = 1; i < all.Length; i++)
            {
                float d = Vector2.Distance(all[i - 1], all[i]);
                if (left <= d || i == all.Length - 1) { tween.Put(o, d == 0 ? all[i] : Vector2.Lerp(all[i - 1], all[i], Math.Min(1, left / d))); return; }
                left -= d;
            }
        };
    });

    /// <summary>Stage units a second squared, and the share of its height to which a fallen piece bounces once.</summary>
    const float Fall = 5200, Bounce = .12f;
    static float Pull(SceneObject o) => o.InWorldUnits ? -Fall / o.Scene.Camera.Unit : Fall;

    /// <summary>Lets a piece fall down to a height and bounce once; <paramref name="landed"/> runs at the first touch.</summary>
    public static Tween FallTo(this SceneObject o, float y, float after = 0, Action? landed = null) => o.Start(0, Axes.Y, tween =>
    {
        float from = o.Y, pull = Pull(o), down = MathF.Sqrt(MathF.Max(0, 2 * (y - from) / pull)), hop = 2 * down * MathF.Sqrt(Bounce);
        bool told = false;
        tween.Length = down + hop;
        return t =>
        {
            float now = t * (down + hop);
            if (now < down) { o.Y = from + pull * now * now / 2; return; }
            float left = now - down;
            o.Y = t >= 1 ? y : y - pull / 2 * left * (hop - left);
            if (!told) { told = true; landed?.Invoke(); }
        };
    }).Eased(Eases.Linear).After(after);

    /// <summary>Thrown off the board: it flies, falls, turns, fades and is gone. Speeds in stage units (or world units) and degrees a second.</summary>
    public static Tween FlyOff(this SceneObject o, Vector2 speed, float spin = 360, float life = .9f) => o.Start(life, Axes.Place | Axes.Turn | Axes.Alpha, tween =>
    {
        var (from, turn, alpha) = (o.Position, o.Turn, o.Alpha);
        // half as heavy as what falls, so that it is seen
        Vector2 pull = new(0, Pull(o) / 2);
        return t =>
        {
            float s = t * life;
            tween.Put(o, from + speed * s + pull * s * s / 2);
            if (tween.Changes(Axes.Turn)) o.Turn = turn + spin * s;
            if (tween.Changes(Axes.Alpha)) o.Alpha = alpha * MathF.Min(1, 3 * (1 - t));
        };
    }).Eased(Eases.Linear).Then(o.Destroy);

    // ------------------------------------------------------------------ size, turn, alpha

    public static Tween ScaleTo(this SceneObject o, float to, float seconds) => o.ScaleTo(new Vector2(to), seconds);
    public static Tween ScaleTo(this SceneObject o, Vector2 to, float seconds) =>
        o.Start(seconds, Axes.Scale, _ => { var from = o.Scale; return t => o.Scale = from + (to - from) * t; });
    public static Tween TurnTo(this SceneObject o, float degrees, float seconds) =>
        o.Start(seconds, Axes.Turn, _ => { float from = o.Turn; return t => o.Turn = from + (degrees - from) * t; });
    public static Tween FadeTo(this SceneObject o, float alpha, float seconds) =>
        o.Start(seconds, Axes.Alpha, _ => { float from = o.Alpha; return t => o.Alpha = from + (alpha - from) * t; });

    // ------------------------------------------------------------------ for the eye alone: these leave place and size as they are

    /// <summary>Swells by a share of its size and comes back.</summary>
    public static Tween Punch(this SceneObject o, float share = .12f, float seconds = .2f) =>
        o.Swelling(seconds, t => new(1 + share * MathF.Sin(t * MathF.PI))).Eased(Eases.OutQuad);
    /// <summary>For a moment wider by that share and as much lower, like something soft that lands.</summary>
    public static Tween Squash(this SceneObject o, float share, float seconds) =>
        o.Swelling(seconds, t => { float s = share * MathF.Sin(t * MathF.PI); return new(1 + s, 1 - s); });
    /// <summary>Left and right and back: no, that does not go. The width is in stage units, in the world too.</summary>
    public static Tween Shake(this SceneObject o, float width = 10, float seconds = .24f, int times = 3) => o.Begin(seconds, () =>
    {
        float now = 0, wide = o.InWorldUnits ? width / o.Scene.Camera.Unit : width;
        return t =>
        {
            float next = t >= 1 ? 0 : wide * (1 - t) * MathF.Sin(t * times * 2 * MathF.PI);
            o.Jolt += new Vector2(next - now, 0);
            now = next;
        };
    }).Eased(Eases.Linear);

    /// <summary>Only its own share comes and goes, so that two at once leave nothing behind.</summary>
    static Tween Swelling(this SceneObject o, float seconds, Func<float, Vector2> size) => o.Begin(seconds, () =>
    {
        var now = Vector2.One;
        return t =>
        {
            var next = t >= 1 ? Vector2.One : size(t);
            o.Swell *= next / now;
            now = next;
            if (Vector2.Distance(o.Swell, Vector2.One) < 1e-4f) o.Swell = Vector2.One;
        };
    });

    public static IEnumerable<Tween> Tweens(this SceneObject o) => o.Scene.Session.Tweens.Of(o);
    public static void KillTweens(this SceneObject o) { o.Scene.Session.Tweens.Stop(t => t.Owner == o); (o.Jolt, o.Swell) = (default, Vector2.One); }
}
