namespace Tessarine.Games.Sorting.Screws;

/// <summary>A stream that can be written to: whoever subscribes hears what comes from then on.</summary>
public class Subject<T> : IObservable<T>, IObserver<T>
{
    IObserver<T>[] observers = [];

    public bool IsCompleted { get; private set; }

    public virtual IDisposable Subscribe(IObserver<T> observer)
    {
        if (IsCompleted) observer.OnCompleted(); else observers = [.. observers, observer];
        return new Subscription(() => observers = [.. observers.Where(o => o != observer)]);
    }

    public virtual void OnNext(T value) { if (!IsCompleted) foreach (var o in observers) o.OnNext(value); }
    public virtual void OnCompleted() => End(o => o.OnCompleted());
    public void OnError(Exception error) => End(o => o.OnError(error));

    void End(Action<IObserver<T>> tell)
    {
        if (IsCompleted) return;
        IsCompleted = true;
        foreach (var o in observers) tell(o);
        observers = [];
    }
}

/// <summary>A value whose changes can be followed; a new subscriber hears the present one first.</summary>
public sealed class ReactiveProperty<T>(T value) : Subject<T>
{
    public T Value { get => value; set { if (!Equals(this.Value, value)) OnNext(value); } }
    public override void OnNext(T next) { value = next; base.OnNext(next); }
    public override IDisposable Subscribe(IObserver<T> observer)
    {
        observer.OnNext(value);
        return base.Subscribe(observer);
    }
}

/// <summary>Gives its last value once, when it is complete, also to those who come later.</summary>
public sealed class AsyncSubject<T> : Subject<T>
{
    T? last;
    bool any;

    public override void OnNext(T value) { if (!IsCompleted) (last, any) = (value, true); }
    public override void OnCompleted()
    {
        if (any) base.OnNext(last!);
        base.OnCompleted();
    }
    public override IDisposable Subscribe(IObserver<T> observer)
    {
        if (IsCompleted && any) observer.OnNext(last!);
        return base.Subscribe(observer);
    }
}

sealed class Subscription(Action end) : IDisposable { public void Dispose() => end(); }
sealed class Observer<T>(Action<T> next) : IObserver<T>
{
    public void OnNext(T value) => next(value);
    public void OnCompleted() { }
    public void OnError(Exception error) { }
}
