/*
 * Answers questions about remote settings, consent and ad timing from values in memory or
 * constants, without calling a service. FirebaseManager's settable static properties go through
 * one instance that the current session holds as its state, so a value set in one place is read
 * everywhere in that session. ThreadDispatcher is different: it queues actions and runs them
 * during its own step.
 */
namespace Tessarine.Services;
public sealed class FirebaseManager
{
    public bool interstitial; public long timer = 60, target = 2, thief = 2, oneline = 2, spear = 2; public char? consent;
    static FirebaseManager S => Session.Current.State<FirebaseManager>();
    public static FirebaseManager Instance => S;
    public static bool hasWinScreenBtnsEnabled => true;
    public static bool interstitial_ad { get => S.interstitial; set => S.interstitial = value; }
    public static long ingameTimer { get => S.timer; set => S.timer = value; }
    public static long targetLevel { get => S.target; set => S.target = value; }
    public static long targetLevel_thief { get => S.thief; set => S.thief = value; }
    public static long targetLevel_oneline { get => S.oneline; set => S.oneline = value; }
    public static long targetLevel_ridizorerav { get => S.spear; set => S.spear = value; }
    public void OnFireBase() { }
    public void SendFirebaseConsentDetail(char c) => consent = c;
}
public sealed class MeticaRemoteConfigService { public static MeticaRemoteConfigService? Instance => null; public bool CheckIslvlPresent(string n) => false; }
public sealed class ThreadDispatcher : Component
{
    readonly System.Collections.Concurrent.ConcurrentQueue<Action> waiting = new();
    /// <summary>
    /// The first access in a session adds the dispatcher to the lasting stage; later ones find that
    /// same component.
    /// </summary>
    public static ThreadDispatcher Instance => Session.Current.Find<ThreadDispatcher>() ?? Session.Current.Lasting.Stage.Add("dispatcher").Add<ThreadDispatcher>();
    public void Enqueue(Action a) => waiting.Enqueue(a);
    /// <summary>
    /// Empties the queue within one step, so an action that enqueues another has it run in the same
    /// step.
    /// </summary>
    protected override void OnStep() { while (waiting.TryDequeue(out var a)) a(); }
}
public sealed class TimerSetter { public static TimerSetter? instance => null; public float AdTimer(string n) => 10; public int GetTheCountOfLevel(string n) => 0; }
public static class ArrangeGameByRemote { public static IReadOnlyList<GameRecord> Arrange(IReadOnlyList<GameRecord> g) => g; }
