namespace Tessarine.Engine;

/// <summary>Something that goes on over time and belongs to a scene object: a routine, a delayed call, a tween.</summary>
public abstract class Timed
{
    internal Timed(SceneObject owner) => Owner = owner;

    internal SceneObject Owner { get; }
    public bool Ended { get; private set; }
    /// <summary>Ends it where it is.</summary>
    public void Stop() => Ended = true;

    internal abstract void Step(Clock clock);
}

/// <summary>Everything of one kind that goes on now. What is added during a step waits for the next; what fails is over.</summary>
sealed class Timetable<T>(Session session) where T : Timed
{
    readonly List<T> running = [];

    public T Add(T entry) { running.Add(entry); return entry; }
    public IEnumerable<T> Of(SceneObject owner) => running.Where(e => e.Owner == owner && !e.Ended);
    public void Stop(Predicate<T> which) { foreach (var e in running) if (which(e)) e.Stop(); }

    public void Step()
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
        {
            var e = running[i];
            try { if (!e.Ended) e.Step(session.Time); }
            catch (Exception x) { e.Stop(); session.Failed(e.Owner, x); }
        }
        running.RemoveAll(static e => e.Ended);
    }
}
