namespace Tessarine.Games.Rescue.ToiletPath;

/// <summary>The course of a level: every child gets its way, all set out together, and the first bump or the last seat decides.</summary>
public sealed class GameManagerSkellion : Component
{
    /// <summary>A breath between the last way and the first step.</summary>
    const float Stillness = .15f;
    const float BumpSeen = 1.5f;
    const int FirstPoints = 20;

    public PathLevel Level = null!;
    public LevelRun Play = null!;
    public PathWalk Walk = null!;
    public readonly List<CarController> listOfCars = [];
    public readonly List<PathPiece> Things = [];
    public readonly List<CoinsCollectSkellion> Coins = [];
    public readonly List<TriggerOnce> Switches = [];
    public HintManagerSkellion Hint = null!;
    public PointingHand? Hand;

    double began;
    public float Age => (float)(Time.Now - began);

    protected override void OnStart() => began = Time.Now;

    /// <summary>A press on a child sends the hand away that shows how.</summary>
    public void FirstPress() => Hand?.Leave();

    /// <summary>A way that ended beside its toilet: the hand shows the whole one again.</summary>
    public void ShowAgain() => Hand?.Stroke(Level.Solution.FirstWay);

    public void CarLineConnected(CarController car, IReadOnlyList<Vector2> way)
    {
        if (Walk.Connect(car.Walker, way)) Call(StartGame, Stillness);
    }

    public void StartGame()
    {
        if (Play.Ended) return;
        Walk.Begin();
        Hint.Hide();
        Session.Play(PathSounds.Start);
        foreach (var car in listOfCars) car.IPlay();
    }

    protected override void OnStep()
    {
        // on the way home nobody wins or loses any more
        if (Time.Delta == 0 || !Walk.IsWalking || Play.Ended) return;
        Walk.Step(Time.Delta, Age, Tell);
        if (Walk.IsLost) GameOver();
        else if (Walk.IsWon) GameSuccess();
    }

    void Tell(PathNews news, Walker who, int thing)
    {
        var car = listOfCars.First(c => c.Walker == who);
        switch (news)
        {
            case PathNews.Coin: Coins[thing].Take(); break;
            case PathNews.Switch:
                Switches[thing].OnTriggering();
                foreach (var t in Things) t.Draw();
                break;
            case PathNews.Seated: car.ReachedTheTarget(); break;
            case PathNews.Bump:
                var other = thing >= 0 ? Things[thing].Object.Position : thing == -1 ? listOfCars.First(c => c != car).Walker.Place : who.Place + new Vector2(0, -1);
                var at = thing >= 0 ? Vector2.Lerp(who.Place, other, .2f) : (who.Place + other) / 2;
                car.CollisionLose(other);
                if (thing >= 0) Things[thing].Bumped();
                Object.Star(at);
                break;
        }
    }

    void GameOver()
    {
        Object.Parent!.Shake(8, .2f);
        foreach (var car in listOfCars) if (!car.Walker.IsHit && !car.Walker.isReachToTheDestination) (car.Puppet.Act, car.Puppet.Feel) = (Act.Hurry, Feel.Wow);
        Play.Lost("Bump!", Walk.Walkers.Count(w => w.IsHit) > 1 ? "They ran into each other" : "Find a way around", panelAfter: BumpSeen);
    }

    /// <summary>One more level is behind the player, for the gift to the very first wins.</summary>
    void CountLevel() { if (!Play.IsReplay) Preferences.SetSkellionCurrentLevel(Preferences.GetSkellionCurrentLevel() + 1); }

    public void SkipLevel()
    {
        if (!Play.CanSkip) return;
        CountLevel();
        Play.Skip();
    }

    void GameSuccess()
    {
        // asked before the win is stored: a gift for the very first wins of the three games
        int points = !Play.IsReplay && Preferences.GetDrawBridgeCurrentLevel() + Preferences.GetPinPullCurrentLevel() + Preferences.GetSkellionCurrentLevel() <= 4 ? FirstPoints : 0;
        if (!Play.Won(panelAfter: 1.2f, panel: ToiletSeatSelection.AfterWin(Play, points))) return;
        CountLevel();
        TakeAdjustProgresEvents.inst.checkMiniLevels();
        if (points > 0) Preferences.AddToiletPoints(points);
        foreach (var car in listOfCars) car.Call(() => car.Puppet.Feel = Feel.Joy, .4f);
    }
}
