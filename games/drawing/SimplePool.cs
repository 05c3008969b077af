namespace Tessarine.Games.Drawing;

/// <summary>A few effects that are made once and shown again and again; each hides itself when it is over.</summary>
public sealed class SimplePool : Component
{
    public SceneObject[] pool = [];

    /// <summary>Shows the first free one there; with all of them busy, nothing.</summary>
    public SceneObject? Get(Vector2 at) => Show(pool.FirstOrDefault(o => !o.ActiveSelf), at);

    /// <summary>Any free one.</summary>
    public SceneObject? GetRandom(Vector2 at)
    {
        SceneObject[] free = [.. pool.Where(o => !o.ActiveSelf)];
        return free.Length == 0 ? null : Show(free[Session.Looks.Next(free.Length)], at);
    }

    static SceneObject? Show(SceneObject? o, Vector2 at)
    {
        if (o == null) return null;
        o.WorldPosition = at;
        o.SetActive(true);
        return o;
    }

    /// <summary>An effect that swells up and is gone; it can be shown again at once.</summary>
    public static SceneObject Flash(SceneObject parent, Picture look, int order, float seconds = .35f) => parent.Add("flash", o =>
    {
        o.Order = order;
        o.Show(look);
        o.Add<Flashing>(f => f.Seconds = seconds);
        o.SetActive(false);
    });

    sealed class Flashing : Component
    {
        public float Seconds;
        protected override void OnEnabled()
        {
            (Object.Scale, Object.Alpha) = (new(.2f), 1);
            Object.ScaleTo(1, Seconds * .3f).Eased(Eases.OutBack);
            Object.FadeTo(0, Seconds * .4f).After(Seconds * .6f).Then(() => Object.SetActive(false));
        }
    }
}
