namespace Tessarine.Games.Drawing.Drop;

/// <summary>The pieces of the running level: who sleeps, who has to be sheltered, who waits in the hive.</summary>
public sealed class SaveLevelSettings : Component
{
    const float BeforeBees = 1, Siege = 3.2f, NextHint = 1, WayLasts = .5f, Calm = 4, Snore = 2.5f;

    public readonly List<SceneObject> enemies = [];
    public readonly List<SaveBallPlayer> saveBallPlayer = [];
    /// <summary>The solution, in the order in which the guided hint asks for it.</summary>
    public IReadOnlyList<Sleeper> AllObjs { get; set; } = [];
    public int CountFallingObjects { get; set; }
    public Hive Hive { get; set; } = null!;

    BeeWay? way;
    double wayMade;
    /// <summary>Things still fall and roll: it is made anew when it is old.</summary>
    public BeeWay BeeWay
    {
        get
        {
            if (way == null || Time.Now - wayMade > WayLasts) (way, wayMade) = (new(Scene, saveBallPlayer), Time.Now);
            return way;
        }
    }

    public bool isPlayingHint { get; private set; }
    public int currentObj { get; private set; }
    /// <summary>The bees are on their way, or out.</summary>
    public bool IsReleased { get; private set; }
    public bool IsOver => SaveBallGamePlayManager.inst is { Level.Ended: true };

    /// <summary>The thing that a tap at this place wakes; while the hint guides, only the one it points at.</summary>
    public Sleeper? At(Vector2 place)
    {
        var all = isPlayingHint && currentObj < AllObjs.Count ? [AllObjs[currentObj]] : Object.All<Sleeper>();
        return all.Where(s => !s.IsAwake && s.Miss(place) <= Sleeper.FarthestMiss).MinBy(s => (s.Miss(place), Vector2.Distance(s.Object.WorldPosition, place)));
    }

    /// <summary>A tap that woke nobody.</summary>
    public void Beckon()
    {
        if (IsReleased) return;
        Session.Play(Sounds.WoodTap, .4f);
        foreach (var s in Object.All<Sleeper>()) s.Beckon();
    }

    /// <param name="tried">Comes last: a bee has just been thrown back there.</param>
    public SaveBallPlayer? Nearest(Vector2 place, SaveBallPlayer? tried = null) => saveBallPlayer.MinBy(b => (b == tried, Vector2.DistanceSquared(b.Object.WorldPosition, place)));

    // ------------------------------------------------------------------ bees

    protected override void OnCreated() => Repeat(Remind, Calm, Snore);

    /// <summary>The bees sleep on while a tap is left: whoever waits for them sees who hasn't opened his eyes yet, and what could still fall.</summary>
    void Remind()
    {
        if (IsOver || IsReleased || isPlayingHint || Input.Calm < Calm || SaveBallGamePlayManager.inst is not { countFallObjects: > 0 and var fallen }) return;
        Hive.Doze(fallen);
        foreach (var s in Object.All<Sleeper>()) s.Beckon();
    }

    public void Check(int fallen)
    {
        Hive.Wake(fallen);
        if (fallen != CountFallingObjects) return;
        IsReleased = true;
        Run(Release());
    }

    IEnumerator<Wait> Release()
    {
        Hive.Stir();
        yield return Wait.Seconds(BeforeBees);
        if (IsOver) yield break;
        SaveSoundManager.inst?.PlaySfx(2);
        Hive.Open();
        yield return Wait.Step;
        // one a step, the last first
        for (int i = enemies.Count - 1; i >= 0; i--) { enemies[i].SetActive(true); yield return Wait.Step; }
        yield return Wait.Seconds(Siege);
        SaveBallGamePlayManager.inst?.LevelComplete();
    }

    protected override void OnStep()
    {
        if (IsOver || !IsReleased) return;
        foreach (var ball in saveBallPlayer)
            if (enemies.Where(e => e.Active).MinBy(e => Vector2.DistanceSquared(e.WorldPosition, ball.Object.WorldPosition)) is { } bee) ball.Watch(bee.WorldPosition);
            else ball.Watch(Hive.Object.WorldPosition);
    }

    // ------------------------------------------------------------------ the guided hint

    public void Guide()
    {
        isPlayingHint = true;
        AllObjs[0].Mark(true);
    }

    public void EnableNextIndicator() { if (isPlayingHint) Call(DelayedExecution, NextHint); }

    void DelayedExecution()
    {
        currentObj++;
        if (currentObj < AllObjs.Count && !IsOver) AllObjs[currentObj].Mark(true);
    }

    /// <summary>Nothing moves any more.</summary>
    public void OffPhysicsFallObject() { foreach (var s in Object.All<Sleeper>()) s.Object.Need<Body>().Kind = BodyKind.Static; }
}
