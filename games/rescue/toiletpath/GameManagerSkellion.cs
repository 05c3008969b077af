namespace Tessarine.Games.Rescue.ToiletPath;

/// <summary>The course of a level: every child gets its way, all set out together, and the first bump or the last seat decides.</summary>
public sealed class GameManagerSkellion : Component
{
    /// <summary>A breath between the last way and the first step.</summary>
    const float Stillness = .15f;
    const float BumpSeen = 1.5f;
    const int FirstPoints = 20, AboveTheChildren = 2900;

    public required PathLevel Level;
    public required LevelRun Play;
    public required PathWalk Walk;
    public readonly List<CarController> listOfCars = [];
    public readonly List<PathPiece> Things = [];
    public readonly List<CoinsCollectSkellion> Coins = [];
    public readonly List<TriggerOnce> Switches = [];
    public HintManagerSkellion Hint = null!;
    public LastTry LastTry = null!;
    PointingHand? hand;

    double began;
    string why = "";
    public float Age => (float)(Time.Now - began);

    protected override void OnStart() => began = Time.Now;

    /// <summary>A hand shows how to draw the first way.</summary>
    public void Teach()
    {
        hand = Scene.Stage.PointAlong(FirstWay());
        hand.Object.Order = AboveTheChildren;
    }

    /// <summary>A press on a child sends it away.</summary>
    public void FirstPress() => hand?.Leave();

    /// <summary>A way that ended beside its toilet: the hand shows the whole one again.</summary>
    public void ShowAgain() { if (!Hint.IsShown) hand?.Stroke(FirstWay()); }

    /// <summary>From the child's belly: at its feet the hand would be half behind the buttons.</summary>
    Vector2[] FirstWay()
    {
        var way = Level.Solution.FirstWay;
        return [way[0] - new Vector2(0, CarController.Height / 2), .. way.SkipWhile(p => CarController.IsOnFigure(p - way[0]))];
    }

    public void CarLineConnected(CarController car, IReadOnlyList<Vector2> way)
    {
        LastTry.Keep([.. way.Select(Scene.Camera.ToWorld)], $"{car.Walker.Kind}", car.Line.Hue.Body);
        if (Walk.Connect(car.Walker, way)) Call(StartGame, Stillness);
    }

    /// <summary>A hint can be followed from the first way on: as soon as all have theirs, it is too late.</summary>
    public bool CanHint => !Hint.IsShown && !Play.Ended && listOfCars.Any(c => !c.isReadyToGo);

    public void HintActive()
    {
        foreach (var car in listOfCars) car.TakeBack();
        LastTry.Forget();
        // one guide at a time
        FirstPress();
        Hint.Show();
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
                if (why == "") why = Why(who, thing);
                var other = thing >= 0 ? Things[thing].Object.Position : thing == -1 ? listOfCars.First(c => c != car).Walker.Place : who.Place + new Vector2(0, -1);
                var at = thing >= 0 ? Vector2.Lerp(who.Place, other, .2f) : (who.Place + other) / 2;
                car.CollisionLose(other);
                if (thing >= 0) Things[thing].Bumped();
                Object.Star(at);
                break;
        }
    }

    string Why(Walker who, int thing)
    {
        string them = who.Kind == ParkingColor.Girl ? "her" : "him";
        return thing switch
        {
            -1 => "They ran into each other",
            < 0 => "That's somebody else's toilet!",
            _ => Things[thing].Thing switch
            {
                { Kind: Thing.Imp } => $"An imp ran into {them}",
                { Kind: Thing.Curtain, Open: true } => $"The curtain shut before {them}",
                { Kind: Thing.Curtain } => "The curtain was still shut",
                _ => "Find a way around",
            },
        };
    }

    void GameOver()
    {
        Object.Parent!.Shake(8, .2f);
        foreach (var car in listOfCars) if (!car.Walker.IsHit && !car.Walker.isReachToTheDestination) (car.Puppet.Act, car.Puppet.Feel) = (Act.Hurry, Feel.Wow);
        Play.Lost("Bump!", why, panelAfter: BumpSeen, second: SecondWay.Rewarded(Play, "Skip level", "Skip", SkipLevel));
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
        if (points > 0) Preferences.AddToiletPoints(points);
        foreach (var car in listOfCars) car.Call(() => car.Puppet.Feel = Feel.Joy, .4f);
    }
}
