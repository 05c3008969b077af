namespace Tessarine.Games.Drawing.Parking;

/// <summary>Where the player's way through the levels is kept.</summary>
public static class VistrelPreferences
{
    public const string LevelKey = "VistrelLevel", LevelNumberKey = "VistrelLevelNumber";
}

/// <summary>Ends of a level, and the ways from one to another.</summary>
public sealed class VistrelGameManager : Component
{
    const float In = .1f, Stay = .3f, Out = .3f;
    public const float FlashSeconds = In + Stay;
    /// <summary>The first levels go on without a panel.</summary>
    const int Quick = 5;

    public required LevelRun Round;
    public required VistrelSounds sounds;
    SimplePool destroyPool = null!;
    SceneObject redScreen = null!;
    bool isFailed;

    public bool IsLevelEnd => Round.Ended;
    /// <summary>Nothing drives on while the player leaves.</summary>
    public bool IsHome => Round.Ended && Round.Outcome == null;

    protected override void OnCreated()
    {
        destroyPool = Object.Add<SimplePool>(p => p.pool = [.. Enumerable.Range(0, 3).Select(_ => SimplePool.Flash(Scene.World, ParkingArt.Star, 80, .5f))]);
        redScreen = Scene.Stage.Add("red screen", o =>
        {
            (o.Order, o.Alpha) = (500, 0);
            o.Show(new("red screen", new(0, 0, 1080, 1920), c => { using var all = Kit.Build(b => b.AddRect(new(-600, -200, 1680, 2120))); Kit.Fill(c, all, Pal.Cherry.Body.A(.5f)); }) { Shrink = 8 });
        });
    }

    public void OnLevelComplete()
    {
        // asked before the win raises the stored level
        bool panel = Round.Number > Quick || Round.Label > Quick;
        if (!Round.Won(panelAfter: panel ? 1 : .9f, panel: panel ? null : Round.Next)) return;
        Scene.Confetti();
        sounds.PlayClickConfetti();
    }

    /// <param name="isLineShort">The line of somebody who needs his place ended on the way.</param>
    /// <param name="hasGuest">Somebody here needs no place: whoever doesn't know it tries in vain to park him.</param>
    public void Crash(Vector2 at, bool isLineShort, bool hasGuest)
    {
        destroyPool.Get(at);
        Wreck.Bang(Scene.World, at);
        sounds.PlayCarCrash();
        Scene.Camera.Shake(16, .35f);
        string note = isLineShort ? "One line didn't reach its place" : hasGuest ? "A pale place can stay empty" : "One of them needs another way";
        Round.Lost("Crash!", note, panelAfter: 1.2f, second: SecondWay.Rewarded(Round, "Skip level", "Skip", Round.Skip));
    }

    /// <summary>All have stopped, but not everybody is at home.</summary>
    public void Failed()
    {
        if (isFailed) return;
        isFailed = true;
        sounds.PlayWrong();
        redScreen.FadeTo(1, In);
        redScreen.FadeTo(0, Out).After(In + Stay).Then(() => isFailed = false);
    }

    /// <summary>One level back from the one in play, also when that is played again; from there wins count as before.</summary>
    public void PreviousLevel()
    {
        if (Round.Ended) return;
        int count = ParkingLevels.All.Count, played = Round.Label > count ? count : Round.Number - 1;
        Session.Progress.Set(VistrelPreferences.LevelKey, Math.Max(0, played - 1));
        Session.Progress.Set(VistrelPreferences.LevelNumberKey, Math.Clamp(Round.Label - 1, 1, count));
        Session.Reload();
    }
}
