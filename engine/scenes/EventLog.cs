namespace Tessarine.Engine;

public readonly record struct GameEvent(string Name, string Body);

/// <summary>What the game reports of its course: kept in memory (the last few thousand) and written to a file, never sent.</summary>
public sealed class EventLog(Session session)
{
    const int Kept = 4000;
    readonly List<GameEvent> all = [];

    public IReadOnlyList<GameEvent> All => all;

    public void Report(string name, string body = "")
    {
        if (all.Count >= Kept) all.RemoveRange(0, Kept / 4);
        all.Add(new(name, body));
        session.Log.Info($"event {name} {body}");
    }

    public int Count(string name) => all.Count(e => e.Name == name);
}
