namespace Tessarine.Games.Sorting.Screws;

/// <summary>Hands messages to whoever listens for their kind. Each scene has its own, so no handler outlives the scene.</summary>
public sealed class MessageRouter : SceneSystem
{
    abstract class Handlers { public abstract void Tell(object message); }
    sealed class Handlers<T> : Handlers
    {
        public Action<T>? All;
        public override void Tell(object message) => All?.Invoke((T)message);
    }

    readonly Dictionary<Type, Handlers> handlers = [];

    public static MessageRouter Current => Session.Current.Scene.System<MessageRouter>();

    Handlers<T> Of<T>()
    {
        if (!handlers.TryGetValue(typeof(T), out var known)) handlers[typeof(T)] = known = new Handlers<T>();
        return (Handlers<T>)known;
    }

    public void AddHandler<T>(Action<T> handler) => Of<T>().All += handler;
    public void RemoveHandler<T>(Action<T> handler) => Of<T>().All -= handler;

    /// <summary>The message's own type counts, whatever it is held as.</summary>
    public void RaiseMessage(object message) => handlers.GetValueOrDefault(message.GetType())?.Tell(message);
}

/// <summary>The short way to the running scene's router.</summary>
public static class GameUtils
{
    public static void RaiseMessage(object message) => MessageRouter.Current.RaiseMessage(message);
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
