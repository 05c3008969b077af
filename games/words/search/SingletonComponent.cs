namespace Tessarine.Games.Words.Search;

/// <summary>A component of which a scene has one. The first one that wakes keeps the place until it is gone.</summary>
public abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>
{
    sealed class Place { public T? Holder; }

    public static T? instance => Session.Current.State<Place>().Holder.OrGone();

    public static T? Instance
    {
        get
        {
            if (instance == null) Session.Current.Log.Warn($"[SingletonComponent] Returning null instance for component of type {typeof(T).Name}.");
            return instance;
        }
    }

    protected override void OnCreated()
    {
        if (instance != null && instance != this) Log.Warn($"[SingletonComponent] Instance already set for type {typeof(T).Name}");
        else Session.State<Place>().Holder = (T)this;
    }
}
