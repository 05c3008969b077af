/*
 * Runs a level from the first stroke to its outcome. Until DrawFinish is set, OnStep only drains
 * ink for an open line; when the ink is gone, DrawFinishForce makes DrawManager end the stroke.
 * DrawManager then calls DrawEndLine, which sets DrawFinish, drops the friends and starts the
 * countdown and the swarm. From there it ends in FinishGame when the time is up, or in Lose, which
 * bees, acid and spikes call. BooleanManager holds the flags that this class and DrawManager
 * share.
 */
namespace Tessarine.Games.Drawing.Shield;

/// <summary>How far the level has come.</summary>
public sealed class BooleanManager : Component
{
    /// <summary>A stroke has begun; the shield stands; the ink has run out; somebody was hit.</summary>
    public bool DrawStart, DrawFinish, DrawFinishForce, GameLose;
}

/// <summary>Ink, bees, the five seconds, and what comes of them.</summary>
public sealed class GameManager : Component
{
    const int Swarm = 7, Seconds = 5, CoinsAStar = 10, MostStars = 240;
    /// <summary>
    /// Seven bees .4 seconds apart: the last comes after about 2.8 seconds and has some 2.2 of the
    /// five left.
    /// </summary>
    const float SpeedSpawnt = .4f, WinPause = 1.1f, LosePause = 1.4f, SlipSeen = .8f, Stop = .1f;
    const string StarsKey = "starsValue";

    /// <summary>
    /// Looked up in the current session at each use, and null when there is none; LineBykit.Bump
    /// gets to the audio this way.
    /// </summary>
    public static GameManager? inst => Session.Current.Find<GameManager>();

    public BooleanManager Bool { get; private set; } = null!;
    public AudioManager Audio { get; set; } = null!;
    public LevelRun Round { get; set; } = null!;
    public ShieldInk Ink { get; set; } = null!;
    public CountRing CountDownFill { get; set; } = null!;
    public DrawManager DrawManager { get; set; } = null!;
    public HintScript Hint { get; set; } = null!;
    public SceneObject SpawnEnemy { get; set; } = null!;
    /// <summary>Peeps in until its friends come.</summary>
    public SceneObject? Lookout { get; set; }
    public readonly List<PlayerManager> Players = [];
    public readonly List<EnemyManager> Enemies = [];
    /// <summary>The shield, if there is one.</summary>
    public LineBykit? Line { get; private set; }

    /// <summary>Lasts from the end of the stroke on.</summary>
    float left = Seconds;
    /// <summary>
    /// The number of the step before, so that each number ticks once. It starts at 0, so the 5
    /// ticks as well.
    /// </summary>
    int shown;
    BeeWays ways = null!;

    public bool IsOver => Round.Ended;
    public bool IsWon => Round.Outcome == LevelStatus.Win;
    public bool CanHint => !Hint.IsShown && !Bool.DrawFinish && !Round.Ended;

    protected override void OnCreated() => Bool = Object.Add<BooleanManager>();
    protected override void OnStart()
    {
        // Has to exist before the first bee, as each EnemyAI gets this one instance as its Seeker.
        ways = new(Scene);
        if (Round.Number == 1) HintEnable(); else Hint.Hide();
    }

    public void HintEnable()
    {
        // two dotted lines at once would only confuse
        Scene.Find<LastTry>()?.Forget();
        Hint.Show();
    }

    /// <summary>The pen's tip, later the nearest bee.</summary>
    public Vector2? Watched(Vector2 from) => DrawManager.Tip
        ?? (Enemies.Where(e => !e.IsGone).MinBy(e => Vector2.DistanceSquared(e.Object.WorldPosition, from)) is { } bee && !IsWon ? bee.Object.WorldPosition
            : Bool.DrawFinish && !IsOver ? SpawnEnemy.WorldPosition : null);

    public void Frighten(bool yes)
    {
        foreach (var p in Players) if (yes) p.PlayerExpressionDuringDraw(); else p.PlayerExpressionAfterDraw();
        if (yes) Audio.EmojiSFXAudio(2);
    }

    protected override void OnStep()
    {
        if (Round.Ended) { Audio.Swarm(0); return; }
        if (!Bool.DrawFinish)
        {
            Hint.RestPointer(DrawManager.currentLine != null);
            // only an open stroke costs ink
            if (DrawManager.currentLine is { pointsCount: > 0 } && Ink.Drain(Time.Delta)) Bool.DrawFinishForce = true;
            // The countdown stands still until DrawEndLine has set DrawFinish.
            return;
        }
        left -= Time.Delta;
        // Rounded up: 4.2 seconds left show a 5 with the ring at .84. The 0 comes only when the
        // time is up, and without a tick.
        int number = Math.Clamp((int)MathF.Ceiling(left), 0, Seconds);
        CountDownFill.Show(left / Seconds, number);
        if (number != shown && number > 0) Audio.Tick();
        shown = number;
        if (left <= 0) FinishGame();
    }

    /// <summary>The stroke is finished: friends fall, the shield too, and the swarm comes.</summary>
    public void DrawEndLine(LineBykit? line)
    {
        // Null when the ink ran out before there were two points, so whoever uses Line has to
        // check it.
        Line = line;
        // Way is filled by now, because EndDraw calls Harden before it comes here.
        if (line != null) Scene.Find<LastTry>()?.Keep(line.Way, colour: Pal.Lagoon.Body);
        // From here DrawManager.OnStep returns at once, OnStep counts down, and Lose can take
        // effect.
        Bool.DrawFinish = true;
        Hint.Hide();
        Frighten(true);
        foreach (var p in Players) p.Drop();
        Audio.SFXAudio(6);
        CountDownFill.Enter();
        Lookout?.FadeTo(0, .2f);
        Run(StartSpawning());
    }

    IEnumerator<Wait> StartSpawning()
    {
        for (int i = 0; i < Swarm; i++)
        {
            yield return Wait.Seconds(SpeedSpawnt);
            // The round may have ended during the wait; then no further bee comes.
            if (Round.Ended) yield break;
            Instantiateenemy(i);
            Audio.Swarm(Enemies.Count);
        }
    }

    /// <summary>
    /// Players mustn't be empty here, as the remainder by a Count of 0 throws. With two friends,
    /// bees 0, 2, 4 and 6 go for the first.
    /// </summary>
    void Instantiateenemy(int number) => Scene.World.Add("Enemy", SpawnEnemy.WorldPosition, o =>
    {
        o.Order = 60;
        // so light that no swarm pushes the shield away
        o.Add<Body>(b => (b.GravityScale, b.FixedTurn, b.Mass, b.MaySleep) = (0, true, .01f, false));
        o.Add<CircleCollider>(c => (c.Radius, c.Layer, c.Friction) = (ShieldField.Bee, ShieldField.Bees, 0));
        // The sting: a sensor of no density beside the solid collider, which
        // EnemyManager.SensorEnter tells apart by IsSensor.
        o.Add<CircleCollider>(c => (c.Radius, c.Layer, c.IsSensor, c.Density) = (ShieldField.Sting, ShieldField.Bees, true, 0));
        // the friends are their targets in turn
        o.Add(new EnemyAI { target = Players[number % Players.Count], Seeker = ways });
        // Added last, because its OnCreated needs the Body and the EnemyAI on the same object.
        Enemies.Add(o.Add(new EnemyManager { GameManager = this }));
    });

    public void CollectBtn() => Round.Next();
    public void ReplayBtn() => Round.Retry();
    public void skipLevelReward() => Round.Skip();
    public void BackBtn() => LoadingOnHomeBtn.instance?.EnableLoading();

    // ------------------------------------------------------------------ outcomes

    void FinishGame()
    {
        // Two stars bring 20 coins, a replay none.
        int stars = Ink.Stars, coins = Round.IsReplay ? 0 : stars * CoinsAStar;
        // The stored tally is held to 0 to 240 before the new stars are added, and capped again
        // after: 239 and 3 stars make 240.
        int tally = Math.Min(Math.Clamp(Session.Progress.GetInt(StarsKey), 0, MostStars) + stars, MostStars);
        // The note already shows the new tally, but it is saved, and coins are paid, only when Won
        // returns true.
        if (!Round.Won(stars, WinPause, coins, (c, x, y, r, _) => Kit.Coin(c, x, y, r), note: $"{tally}/{MostStars} stars", missing: "Draw with less ink")) return;
        Session.Progress.Set(StarsKey, tally);
        if (coins > 0) ShopManager.Coins.Add(coins);
        Audio.SFXAudio(2);
        Audio.EmojiSFXAudio(0);
        Scene.Confetti();
        Line?.Burst();
        CountDownFill.Leave();
        foreach (var p in Players) p.PlayerAfterWin();
    }

    /// <summary>False when it had ended before.</summary>
    public bool Lose(PlayerManager victim, string title, string note)
    {
        // a stub was no try: the level begins anew by itself
        bool isSlip = Line != null && LastTry.IsSlip(Scene, Line.Way);
        // DrawFinish is tested first, so a touch during the stroke never reaches Round. After that
        // a slip goes to Slipped and any other loss to Lost; if that returns false, nothing below
        // happens.
        if (!Bool.DrawFinish || !(isSlip ? Round.Slipped(SlipSeen) : Round.Lost(title, note, LosePause, second: SecondWay.Rewarded(Round, "Skip level", "Skip", Round.Skip)))) return false;
        Bool.GameLose = true;
        foreach (var p in Players) p.PlayerAfterDefeat();
        Audio.EmojiSFXAudio(1);
        Scene.Camera.Shake(12, .25f);
        CountDownFill.Leave();
        Line?.Object.FadeTo(.35f, .4f);
        Time.Hold(this);
        // Unscaled, so that the .1 seconds can run out while Time is held. LetGo has to name the
        // same holder as Hold.
        Object.Rest(Stop).Unscaled().Then(() => Time.LetGo(this));
        return true;
    }
}
