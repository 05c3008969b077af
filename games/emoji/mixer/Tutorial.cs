namespace Tessarine.Games.Emoji.Mixer;

/// <summary>The first merge is led by the hand: dice, wheel, merge, and on.</summary>
public sealed partial class VadUzuzi
{
    /// <summary>Seconds after the first throw until the wheel is pointed at, and until that counts.</summary>
    const float WheelHint = 2.2f, WheelCounts = .5f;

    const int AboveTheBar = 110;

    static readonly Vector2 Dice = new(946, 1580);

    PointingHand? tutIndicators;
    /// <summary>The merge that is running ends the tutorial: the hand will point at the way on.</summary>
    bool pointsOn;

    bool InTutorial => Progress.Store.GetInt("HasTutPlayed") != 1;
    int Step(int n) => Progress.Store.GetInt($"tutInd_{n}PLayed");
    void SetStep(int n, int value) => Progress.Store.Set($"tutInd_{n}PLayed", value);

    void Hint(params Vector2[] way)
    {
        if (tutIndicators is { Alive: true }) { tutIndicators.Stroke(way); return; }
        tutIndicators = Object.PointAlong(way);
        tutIndicators.Object.Layer = AboveTheBar;
    }

    void BeginTutorial()
    {
        if (!InTutorial) return;
        for (int i = 1; i <= 3; i++) SetStep(i, 0);
        Hint(Dice);
    }

    void DicePressed()
    {
        if (!InTutorial || Step(1) != 0) return;
        SetStep(1, 1);
        tutIndicators?.Leave();
        Call(ActiveScrollINd, WheelHint);
    }

    void ActiveScrollINd()
    {
        if (!InTutorial) return;
        Hint(new(794, 1220), new(794, 960));
        Call(() => { if (Step(2) == 0) SetStep(2, 1); }, WheelCounts);
    }

    void WheelsRest()
    {
        if (!InTutorial || Step(1) != 1 || Step(2) != 1) return;
        SetStep(2, 2);
        Hint(new Vector2(560, 1600));
    }

    /// <summary>Whoever merges has understood: any merge ends the tutorial, also one before its turn.</summary>
    void TutorialMerge()
    {
        if (!InTutorial) return;
        tutIndicators?.Leave();
        SetStep(3, 1);
        Progress.Store.Set("HasTutPlayed", 1);
        foreach (var s in scrolls) (s.Tutorial, s.Refills) = (false, true);
        pointsOn = true;
    }

    /// <summary>Points at the way on, once.</summary>
    void AfterMerge()
    {
        if (!pointsOn) return;
        pointsOn = false;
        Hint(new Vector2(560, 1600));
    }
}
