/*
 * Runs callbacks once game time reaches their due moment, at most once each per Step; Cancel only
 * marks entries, which Step removes after its loop, so that callbacks may add or cancel meanwhile.
 */
namespace Tessarine.Engine;

/// <summary>Calls that come later in game time, once or again and again, until their object is destroyed.</summary>
sealed class DelayedCalls(Clock clock)
{
    sealed class Pending(SceneObject owner, Action what, double due, float every)
    {
        public readonly SceneObject Owner = owner;
        public readonly Action What = what;
        public readonly float Every = every;
        public double Due = due;
        public bool Dropped;
    }

    readonly List<Pending> pending = [];

    public void Add(SceneObject owner, Action what, float after, float every) =>
        pending.Add(new(owner, what, clock.Now + after, every));

    public void Cancel(SceneObject owner, Action? what)
    {
        foreach (var p in pending) if (p.Owner == owner && (what == null || p.What == what)) p.Dropped = true;
    }

    public bool IsPending(SceneObject owner, Action what) =>
        pending.Exists(p => !p.Dropped && p.Owner == owner && p.What == what);

    public void Step(Action<SceneObject, Exception> failed)
    {
        if (clock.Scale == 0) return;
        // What a callback adds lies beyond this count and waits for the next step.
        int count = pending.Count;
        for (int i = 0; i < count; i++)
        {
            var p = pending[i];
            if (!p.Owner.Alive) p.Dropped = true;
            if (p.Dropped || clock.Now < p.Due - 1e-5) continue;
            // Counted from Due, not Now, so lateness doesn't add up: due at 1, every .5, run at
            // 1.01, next at 1.5.
            if (p.Every > 0) p.Due += p.Every; else p.Dropped = true;
            // One that throws is dropped, even if it repeats.
            try { p.What(); }
            catch (Exception e) { p.Dropped = true; failed(p.Owner, e); }
        }
        pending.RemoveAll(static p => p.Dropped);
    }
}
