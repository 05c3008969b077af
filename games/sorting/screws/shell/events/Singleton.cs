namespace Tessarine.Games.Sorting.Screws;

/// <summary>A component that exists once: a second one takes itself out, with its whole object, before it has done anything.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    sealed class Place { public T? Taken; }

    /// <summary>Keeps the first one when the scene changes, unless it stands below another object.</summary>
    public bool m_DontDestroyOnLoad = true;

    public static T? Instance => Session.Current.State<Place>().Taken.OrGone();

    protected sealed override void OnCreated()
    {
        if (Instance != null) { Object.Destroy(); return; }
        Session.State<Place>().Taken = (T)this;
        if (m_DontDestroyOnLoad && Object.Parent?.Parent == null) Object.Survive();
        OnAwake();
    }

    protected virtual void OnAwake() { }

    protected override void OnDestroyed()
    {
        var place = Session.State<Place>();
        if (place.Taken == this) place.Taken = null;
    }
}

/// <summary>A plain object that exists once in a session.</summary>
public abstract class SingletonClass<T> where T : class, new()
{
    public static T Instance => Session.Current.State<T>();
}
