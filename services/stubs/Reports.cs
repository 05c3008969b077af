namespace Tessarine.Services;
public enum GameName { OneLineDraw, VovaZarud, DrawPuzzle, DrawBridge, FillTheBottle, Garrowby, EmojiEscape, Skellion, EmojiPuzzle, VurirodIvododa, ConnectBall, ReraZirUrura, Quorbel, Lissandre, TileMatch, Ophrent, RingPuzzle, WaterSort, WoodScrew, DudovUraz, HexaPuzzle, VivevuVeved, FillNumber, NumberFall, NutGame, MergeByLine, Zarquell, Veskarn, PinPulling, TicTacToe, FourInARow, CandyDrop, Billiard, Ludo, CrossSum, MergeNumber, Keyboard, VegetableCut, SoapCutting, CrocodileTeeth, CandyCutting, BubbleBoard, GunSound, Sequin, MurrowelCandyCutting, Zephyrine, WordSearch, RuruVoverav, RidizOrerav, PingPong }
public enum GameType { Casual, Puzzle, Antistress }
public enum GameCategory { Level, Score, Default }
public enum BadgeType { None, New, Hot }
public enum GameStatus { Exit, Win, Fail }
public enum LevelStatus { Win, Fail, Exit }
public static class StaticsForEvents { static Section S => Session.Current.Store.Common; public static bool isMusicOnOff { get => S.GetInt("MUSIC", 0) != 0; set => S.Set("MUSIC", value ? 1 : 0); } public static bool isSoundOnOff { get => S.GetInt("SOUND", 0) != 0; set => S.Set("SOUND", value ? 1 : 0); } public static bool isVibOnOff { get => S.GetInt("VIB", 0) != 0; set => S.Set("VIB", value ? 1 : 0); } }
public static class EventsManager { public static string Placement = ""; public static int orderId; public static GameName gameName; public static GameType gameType; public static GameCategory gameCategory; public static BadgeType badgeType; public static int RetryCount_GameBasedEvent, RetryCount_LevelBasedEvent, InterstitialCount_LevelBasedEvent, InterstitialCount_GameBasedEvent, RewardedCount_LevelBasedEvent, RewardedCount_GameBasedEvent; public static void SendGameStarted() { } public static void SendGameFinished(GameStatus s) { } public static void SendLevelFinished(LevelStatus s) { } }
public sealed class VADivoderor : Component { public static VADivoderor? inst => null; public void ReportEvent(string n, params string[] s) { } }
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
    public static ThreadDispatcher Instance => Session.Current.Find<ThreadDispatcher>() ?? Session.Current.Lasting.Stage.Add("dispatcher").Add<ThreadDispatcher>();
    public void Enqueue(Action a) => waiting.Enqueue(a);
    protected override void OnStep() { while (waiting.TryDequeue(out var a)) a(); }
}
public sealed class TimerSetter { public static TimerSetter? instance => null; public float AdTimer(string n) => 10; public int GetTheCountOfLevel(string n) => 0; }
public static class ArrangeGameByRemote { public static IReadOnlyList<GameRecord> Arrange(IReadOnlyList<GameRecord> g) => g; }
