namespace Tessarine.Games.Sorting.Screws;

public enum EventID
{
    NONE = 0, PLAYER_DEAD = 1, PLAYER_RESPAWN = 2, DISABLE_OUTLINE_BIRD = 3, CHANGE_LANGUAGE = 6, FLY_OUT_RANDOM = 8, MINI_GAME_CONNECT_BIRD_EGG = 9,
    CHANGE_REDO = 10, CHANGE_ADD_PILE = 11, CHANGE_REMOVE_BOOM = 12, CHANGE_REMOVE_CAGE = 13, ScrollEndChange = 100, CHANGE_COIN = 101,
}

/// <summary>
/// Tells the screens of one scene that a balance has changed. It goes with its scene, and every registration with it.
/// </summary>
public sealed class EventDispatcher : Component
{
    readonly Dictionary<EventID, Action<object?>> listeners = [];

    /// <summary>Made when it is first asked for.</summary>
    public static EventDispatcher Instance =>
        Session.Current.Find<EventDispatcher>() ?? Session.Current.Scene.Stage.Add("Singleton - EventDispatcher").Add<EventDispatcher>();

    public void RegisterListener(EventID id, Action<object?> callback) => listeners[id] = listeners.GetValueOrDefault(id) + callback;

    /// <summary>Takes out the last registration of the same handler and owner.</summary>
    public void RemoveListener(EventID id, Action<object?> callback)
    {
        if (!listeners.TryGetValue(id, out var known)) return;
        if (known - callback is { } rest) listeners[id] = rest; else listeners.Remove(id);
    }

    /// <summary>Who registers or leaves while a post runs changes only later ones.</summary>
    public void PostEvent(EventID id, object? payload = null) => listeners.GetValueOrDefault(id)?.Invoke(payload);

    public void ClearAllListener() => listeners.Clear();
}
