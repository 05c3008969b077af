namespace Tessarine.Games.Antistress;

#pragma warning disable CS8981 // small letters: the pools are lists of it
/// <summary>A kind of thing that a pool keeps ready: its tag, how it is made, and how many are made in advance.</summary>
public sealed record pool(string Tag, Action<SceneObject> pool_Obj, int pool_count);
#pragma warning restore CS8981

/// <summary>
/// Hands out ready-made things by their tag. One is free again as soon as its user switches it off; nothing is ever
/// handed back, and the pool grows when all of a kind are in use.
/// </summary>
public sealed class ObjectsPooling : Component
{
    sealed class Tagged : Component { public string Tag = ""; }

    /// <summary>The first one of the scene.</summary>
    public static ObjectsPooling? instance => Session.Current.Find<ObjectsPooling>();

    public IReadOnlyList<pool> _pool { get; set; } = [];
    /// <summary>Every thing that it has made, in that order.</summary>
    public List<SceneObject> poolObj { get; } = [];

    protected override void OnCreated()
    {
        foreach (var kind in _pool) for (int i = 0; i < kind.pool_count; i++) Make(kind).SetActive(false);
    }

    SceneObject Make(pool kind)
    {
        var made = Object.Add(kind.Tag, o => { o.Add<Tagged>(t => t.Tag = kind.Tag); kind.pool_Obj(o); });
        poolObj.Add(made);
        return made;
    }

    /// <summary>Null when there is no such tag.</summary>
    public SceneObject? getTheObject(string tag)
    {
        foreach (var o in poolObj)
        {
            if (!o.Alive || o.Active || o.Get<Tagged>()?.Tag != tag) continue;
            o.SetActive(true);
            return o;
        }
        return _pool.FirstOrDefault(k => k.Tag == tag) is { } kind ? Make(kind) : null;
    }
}
