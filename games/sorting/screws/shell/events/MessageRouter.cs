namespace Tessarine.Games.Sorting.Screws;

/// <summary>Hands messages to whoever listens for their kind. Each scene has its own, so no handler outlives the scene.</summary>
public sealed class MessageRouter : SceneSystem
{
    readonly Dictionary<Type, Delegate> handlers = [];

    public static MessageRouter Current => Session.Current.Scene.System<MessageRouter>();

    public void AddHandler<T>(Action<T> handler) => handlers[typeof(T)] = Delegate.Combine(handlers.GetValueOrDefault(typeof(T)), handler);

    public void RemoveHandler<T>(Action<T> handler)
    {
        if (Delegate.Remove(handlers.GetValueOrDefault(typeof(T)), handler) is { } rest) handlers[typeof(T)] = rest;
        else handlers.Remove(typeof(T));
    }

    public void RaiseMessage<T>(T message) { if (handlers.GetValueOrDefault(typeof(T)) is Action<T> known) known(message); }
}

/// <summary>The short way to the running scene's router.</summary>
public static class GameUtils
{
    public static void RaiseMessage<T>(T message) => MessageRouter.Current.RaiseMessage(message);
    public static void AddHandler<T>(Action<T> handler) => MessageRouter.Current.AddHandler(handler);
    public static void RemoveHandler<T>(Action<T> handler) => MessageRouter.Current.RemoveHandler(handler);

    /// <summary>The messages as a stream: subscribing adds a handler, ending the subscription removes it.</summary>
    public static IObservable<T> AsObservable<T>() => new Messages<T>();

    sealed class Messages<T> : IObservable<T>
    {
        public IDisposable Subscribe(IObserver<T> observer)
        {
            var router = MessageRouter.Current;
            Action<T> next = observer.OnNext;
            router.AddHandler(next);
            return new Subscription(() => router.RemoveHandler(next));
        }
    }
}
