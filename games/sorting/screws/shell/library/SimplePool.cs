namespace Tessarine.Games.Sorting.Screws;

/// <summary>What a scene object is copied from. Two templates are two things even when they look the same.</summary>
public sealed class Template(string name, Action<SceneObject> build)
{
    public string Name => name;
    public SceneObject Copy(SceneObject parent, string name, Vector2 position, float turn) =>
        parent.Add(name, o => { (o.Position, o.Turn) = (position, turn); build(o); });
}

/// <summary>The copies of one template: those that rest wait in line for their next use.</summary>
public sealed class Pool(Template template, int capacity)
{
    readonly Queue<SceneObject> _inactive = new(capacity);
    readonly HashSet<SceneObject> MemberIDs = [];
    int _nextId = 1;

    public int StackCount => _inactive.Count;
    public bool Made(SceneObject o) => MemberIDs.Contains(o);

    public SceneObject Spawn(Vector2 position, float turn)
    {
        SceneObject? obj = null;
        while (obj == null && _inactive.TryDequeue(out var next)) obj = next.OrGone();
        if (obj == null) return Make(Session.Current.Scene.Stage, position, turn);
        // it may rest below a parent of its own
        (obj.WorldPosition, obj.WorldTurn) = (position, turn);
        obj.SetActive(true);
        return obj;
    }

    /// <summary>One that rests already stays where it waits.</summary>
    public void Despawn(SceneObject obj)
    {
        if (!obj.ActiveSelf || !obj.Alive) return;
        obj.SetActive(false);
        _inactive.Enqueue(obj);
    }

    internal void Preload(SceneObject parent) => Despawn(Make(parent, default, 0));

    SceneObject Make(SceneObject parent, Vector2 position, float turn)
    {
        // copies of scenes that are gone will never come back
        MemberIDs.RemoveWhere(o => !o.Alive);
        var made = template.Copy(parent, $"{template.Name} ({_nextId++})", position, turn);
        MemberIDs.Add(made);
        return made;
    }
}

/// <summary>Pools by their templates. They outlive scenes; copies go with theirs.</summary>
public abstract class PoolBook<TSelf> where TSelf : PoolBook<TSelf>
{
    public const int DEFAULT_POOL_SIZE = 3;
    sealed class Pools { public readonly Dictionary<Template, Pool> ByTemplate = []; }
    static Dictionary<Template, Pool> _pools => Session.Current.State<Pools>().ByTemplate;

    /// <summary>Makes a pool with room for so many, but no copies yet.</summary>
    public static void Init(Template? template, int quantity = DEFAULT_POOL_SIZE) { if (template != null) _pools.TryAdd(template, new(template, quantity)); }

    /// <summary>So many new copies, whatever rests already.</summary>
    public static void PoolPreLoad(Template template, int quantity, SceneObject parent)
    {
        Init(template);
        for (int i = 0; i < quantity; i++) _pools[template].Preload(parent);
    }

    /// <summary>Takes so many out, and lays them back: afterwards at least as many rest.</summary>
    public static SceneObject[] Preload(Template template, int quantity, SceneObject? parent = null)
    {
        var all = Enumerable.Range(0, quantity).Select(_ => Spawn(template)).ToArray();
        foreach (var o in all)
        {
            if (parent != null) o.MoveTo(parent);
            Despawn(o);
        }
        return all;
    }

    public static SceneObject Spawn(Template template, Vector2 position = default, float turn = 0)
    {
        Init(template);
        return _pools[template].Spawn(position, turn);
    }

    public static T Spawn<T>(Template template, Vector2 position = default, float turn = 0) where T : Component => Spawn(template, position, turn).Need<T>();

    public static void Despawn(SceneObject obj)
    {
        if (_pools.Values.FirstOrDefault(p => p.Made(obj)) is { } home) { home.Despawn(obj); return; }
        Session.Current.Log.Info($"Object '{obj.Name}' wasn't spawned from a pool. Destroying it instead.");
        obj.Destroy();
    }

    public static int GetStackCount(Template? template) => template != null && _pools.TryGetValue(template, out var p) ? p.StackCount : 0;
    public static void ClearPool() => _pools.Clear();
}

public sealed class SimplePool : PoolBook<SimplePool>;
