/*
 * Checks how news travels between parts of the game: events by id, messages by type, subjects that
 * late subscribers can join, and the singletons that may outlive a scene. Most tests use an empty
 * stage and reload it, followed by two steps, to see what a scene change drops and what it keeps.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Screws;

namespace Tessarine.Tests.Games.Sorting.Screws.Shell;

public class EventTests
{
    [Fact]
    public void ListenersHearInOrderAndLeaveOneByOne()
    {
        using var stage = Stage.Of(_ => { });
        var events = EventDispatcher.Instance;
        string heard = "";
        void A(object? _) => heard += "a";
        // Removes a listener while a post is under way, which must not disturb that post.
        void B(object? _) { heard += "b"; events.RemoveListener(EventID.CHANGE_COIN, A); }
        events.PostEvent(EventID.CHANGE_COIN);
        // A is registered twice. The first post gives "aba" although B removes an A midway; the
        // second gives "ab", so the later A was the one that left. B then removes the other, and
        // after the reload B is silent as well.
        foreach (var l in new Action<object?>[] { A, B, A }) events.RegisterListener(EventID.CHANGE_COIN, l);
        events.PostEvent(EventID.CHANGE_COIN); // whoever leaves during a post hears it to its end
        events.PostEvent(EventID.CHANGE_COIN);
        // Removing a listener that was never registered for this id must pass without an
        // exception.
        events.RemoveListener(EventID.CHANGE_REDO, A);
        Assert.Equal("abaab", heard);
        stage.Session.Reload();
        stage.Steps(2);
        EventDispatcher.Instance.PostEvent(EventID.CHANGE_COIN);
        Assert.Equal("abaab", heard);
    }

    sealed class Lonely : Singleton<Lonely>
    {
        public static int Awake;
        protected override void OnAwake() => Awake++;
    }

    [Theory]
    [InlineData(true, false, true)]
    [InlineData(false, false, false)]
    [InlineData(true, true, false)]
    public void OfASingletonTheFirstOneStays(bool lasting, bool below, bool survives)
    {
        // The counter is static and would otherwise carry over from one case to the next.
        Lonely.Awake = 0;
        using var stage = Stage.Of(_ => { });
        // Only an object directly on the stage can outlast the reload: with a parent above it, the
        // first one is lost even when it is marked as lasting.
        var parent = below ? stage.Scene.Stage.Add("parent") : stage.Scene.Stage;
        var first = parent.Add("first").Add<Lonely>(l => l.m_DontDestroyOnLoad = lasting);
        var second = stage.Scene.Stage.Add("second").Add<Lonely>();
        // The second one is destroyed at once and its OnAwake never runs, so the count stays at 1.
        Assert.Equal((1, true, false), (Lonely.Awake, first == Lonely.Instance, second.Object.Alive));
        stage.Session.Reload();
        stage.Steps(2);
        Assert.Equal(survives ? first : null, Lonely.Instance);
    }

    [Fact]
    public void MessagesReachThoseWhoListenForTheirKindUntilTheSceneChanges()
    {
        using var stage = Stage.Of(_ => { });
        List<object> heard = [];
        void Number(int n) => heard.Add(n);
        GameUtils.AddHandler<int>(Number);
        var stream = GameUtils.AsObservable<string>().Subscribe(new Listener(heard.Add));
        GameUtils.RaiseMessage(1);
        // Held as object on purpose: the string listener still hears it, so the kind is taken from
        // the value and not from the declared type.
        object held = "a";
        GameUtils.RaiseMessage(held);
        stream.Dispose();
        GameUtils.RaiseMessage("b");
        stage.Session.Reload();
        stage.Steps(2);
        GameUtils.RaiseMessage(2);
        Assert.Equal([1, "a"], heard);
    }

    [Fact]
    public void ALateSubscriberHearsThePresentValueOrTheOneResult()
    {
        using var stage = Stage.Of(_ => { });
        List<object> heard = [];
        GameServices.FetchFirebaseSubject.OnNext(false);
        GameServices.FetchFirebaseSubject.OnNext(true);
        GameServices.FetchFirebaseSubject.OnCompleted();
        // Subscribed after completion, it hears only the last value, true, and not the earlier
        // false.
        GameServices.FetchFirebaseSubject.Subscribe(new Listener<bool>(b => heard.Add(b)));
        GameServices.MyAvatar.Value = GameServices.defaultAvatar;
        GameServices.MyAvatar.Subscribe(new Listener<Picture?>(p => heard.Add(p!.Key)));
        Assert.Equal([true, GameServices.defaultAvatar.Key], heard);
    }

    /// <summary>
    /// Turns a delegate into an observer; completion and errors are ignored.
    /// </summary>
    class Listener<T>(Action<T> next) : IObserver<T>
    {
        public void OnNext(T value) => next(value);
        public void OnCompleted() { }
        public void OnError(Exception error) { }
    }
    sealed class Listener(Action<string> next) : Listener<string>(next);
}
