namespace Tessarine.Engine;

/// <summary>The changes that scene objects can go through. All of them start from the value at the moment they begin.</summary>
public static class Motion
{
    /// <summary>The general one: <paramref name="set"/> gets 0 to 1, eased.</summary>
    public static Tween Change(this SceneObject o, float seconds, Action<float> set) => o.Begin(seconds, () => set);

    /// <summary>Changes nothing: for what comes after a while, and only while the object is there.</summary>
    public static Tween Rest(this SceneObject o, float seconds) => o.Change(seconds, _ => { });

    /// <summary>For start values that are read when the change begins.</summary>
    public static Tween Begin(this SceneObject o, float seconds, Func<Action<float>> begin) =>
        o.Scene.Session.Tweens.Add(new(o, seconds, begin));

    public static Tween MoveTo(this SceneObject o, Vector2 to, float seconds) =>
        o.Begin(seconds, () => { var from = o.Position; return t => o.Position = Vector2.Lerp(from, to, t); });
    public static Tween MoveTo(this SceneObject o, float x, float y, float seconds) => o.MoveTo(new Vector2(x, y), seconds);
    public static Tween MoveBy(this SceneObject o, Vector2 by, float seconds) =>
        o.Begin(seconds, () => { var from = o.Position; return t => o.Position = from + by * t; });
    public static Tween MoveXTo(this SceneObject o, float x, float seconds) =>
        o.Begin(seconds, () => { float from = o.X; return t => o.X = from + (x - from) * t; });
    public static Tween MoveYTo(this SceneObject o, float y, float seconds) =>
        o.Begin(seconds, () => { float from = o.Y; return t => o.Y = from + (y - from) * t; });
    /// <summary>To a place measured in the world (or on the stage).</summary>
    public static Tween FlyTo(this SceneObject o, Vector2 world, float seconds, float arc = 0) =>
        o.Begin(seconds, () =>
        {
            var from = o.WorldPosition;
            float up = o.InWorld ? arc : -arc;
            return t => o.WorldPosition = Vector2.Lerp(from, world, t) + new Vector2(0, up * 4 * t * (1 - t));
        });
    /// <summary>Along straight pieces, at even speed.</summary>
    public static Tween PathTo(this SceneObject o, IReadOnlyList<Vector2> points, float seconds) => o.Begin(seconds, () =>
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
                if (left <= d || i == all.Length - 1) { o.Position = d == 0 ? all[i] : Vector2.Lerp(all[i - 1], all[i], Math.Min(1, left / d)); return; }
                left -= d;
            }
        };
    });

    public static Tween ScaleTo(this SceneObject o, float to, float seconds) => o.ScaleTo(new Vector2(to), seconds);
    public static Tween ScaleTo(this SceneObject o, Vector2 to, float seconds) =>
        o.Begin(seconds, () => { var from = o.Scale; return t => o.Scale = from + (to - from) * t; });
    public static Tween TurnTo(this SceneObject o, float degrees, float seconds) =>
        o.Begin(seconds, () => { float from = o.Turn; return t => o.Turn = from + (degrees - from) * t; });
    public static Tween FadeTo(this SceneObject o, float alpha, float seconds) =>
        o.Begin(seconds, () => { float from = o.Alpha; return t => o.Alpha = from + (alpha - from) * t; });

    /// <summary>Swells by a share of its size and comes back.</summary>
    public static Tween Punch(this SceneObject o, float share = .12f, float seconds = .2f) =>
        o.Begin(seconds, () =>
        {
            // only its own share comes and goes, so that two at once leave nothing behind
            float now = 1;
            return t => { float next = t >= 1 ? 1 : 1 + share * MathF.Sin(t * MathF.PI); o.Scale *= next / now; now = next; };
        }).Eased(Eases.OutQuad);
    /// <summary>For a moment wider by that share and as much lower, like something soft that lands.</summary>
    public static Tween Squash(this SceneObject o, float share, float seconds) =>
        o.Change(seconds, t => { float s = share * MathF.Sin(t * MathF.PI); o.Scale = new(1 + s, 1 - s); });
    /// <summary>Left and right and back: no, that does not go.</summary>
    public static Tween Shake(this SceneObject o, float width = 10, float seconds = .24f, int times = 3) =>
        o.Begin(seconds, () =>
        {
            float now = 0;
            return t => { float next = t >= 1 ? 0 : width * (1 - t) * MathF.Sin(t * times * 2 * MathF.PI); o.X += next - now; now = next; };
        }).Eased(Eases.Linear);

    public static IEnumerable<Tween> Tweens(this SceneObject o) => o.Scene.Session.Tweens.Of(o);
    public static void KillTweens(this SceneObject o) { o.Scene.Session.Tweens.Stop(t => t.Owner == o); }
}
