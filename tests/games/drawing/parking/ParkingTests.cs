/*
 * Tests the parking game at two depths. Some tests build a small ParkingLevel by hand, draw with
 * Pen and step a MoveManager by 1/60 second, with no scene; the others open the scene at a stored
 * level and act through fingers, buttons and the scene's components. Either way the lines are
 * drawn first, then the cars set out, then time runs to a win or a hit. DrawAnswer replays the
 * stored solution of one car and can leave the finger down, which the tests of unfinished strokes
 * build on.
 */
using System.Numerics;
using Tessarine.Engine.Testing;
using Tessarine.Games.Drawing.Parking;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Drawing.Parking;

public class ParkingTests
{
    /// <summary>
    /// The level is stored twice, as an index from zero and as a number from one: Open(6) stores 5
    /// and 6.
    /// </summary>
    static Stage Open(int level) => Stage.Open("VurirodIvododa", ParkingScene.SceneName, s =>
    {
        s.Section("VurirodIvododa").Set("VistrelLevel", level - 1);
        s.Section("VurirodIvododa").Set("VistrelLevelNumber", level);
    });

    /// <summary>
    /// Works on the data alone, without a finger or a scene. Pen.Begin comes first on each call, so
    /// a second Draw for the same car begins a new line.
    /// </summary>
    static void Draw(VehicleData v, ParkingLevel level, params Vector2[] way)
    {
        Pen.Begin(v);
        foreach (var p in way) Pen.Draw(level, v, p);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void OnlyCarsWithABumperPushCones(bool pushes, bool wins)
    {
        // The cone stands .1 beside the straight way from (0, -5) to (0, 5), so the car cannot
        // miss it; the bumper alone decides between a win and a hit.
        ParkingLevel level = new() { Cars = [new(new(0, -5), new(0, 5), pushes)], Cones = [new(.1f, 0)] };
        MoveManager road = new(level);
        Draw(road.vehicles[0], level, new Vector2(0, 5));
        Assert.True(road.Start());
        // 300 steps of 1/60 make five seconds of driving.
        for (int i = 0; i < 300; i++) road.Step(1 / 60f);
        Assert.Equal((wins, !wins), (road.IsWon, road.vehicles[0].IsHit));
        road.ResetAllVehicles();
        // The reset must undo all three: the car's place, the place of a cone that was pushed, and
        // the drawn line.
        Assert.Equal((new(0, -5), new(.1f, 0), 0), (road.vehicles[0].Place, road.Cones[0].Place, road.vehicles[0].line.Points.Count));
    }

    [Fact]
    public void ALineWaitsAtAWallAndSnapsIntoItsBay()
    {
        // The wall lies across the straight way, so a move to (0, 3) would cut it. The line then
        // keeps its single point and Pen.Waits says so.
        ParkingLevel level = new() { Cars = [new(new(0, -5), new(0, 5))], Walls = [new(new(-1, 0), new(1, 0), .4f)] };
        VehicleData v = new(level.Cars[0]);
        Draw(v, level, new Vector2(0, 3));
        Assert.Single(v.line.Points);
        Assert.True(Pen.Waits(level, v, new(0, 3)));
        // This way passes the wall at x = 3. The point (.5, 4.4) is near enough to the bay to
        // become (0, 5), and (-2, 2) comes after that and is ignored, which leaves four points
        // with the one the line began with.
        Draw(v, level, new Vector2(3, -3), new Vector2(3, 3), new Vector2(.5f, 4.4f), new Vector2(-2, 2));
        Assert.Equal(new(0, 5), v.line.Points[^1]);
        Assert.Equal(4, v.line.Points.Count);
    }

    [Fact]
    public void ACarThatStopsAtTheEdgeOfItsBayStaysParked()
    {
        ParkingLevel level = new() { Cars = [new(new(3, -5), new(0, 5))] };
        MoveManager road = new(level);
        // The last point lies 1.05 beside the bay's own point (0, 5), and Start must still accept
        // the line.
        Draw(road.vehicles[0], level, new(3, 5), new(1.05f, 5));
        Assert.True(road.Start());
        // The number of steps is fixed, about 6.7 seconds, so a win reached earlier must also last
        // to the end.
        for (int i = 0; i < 400; i++) road.Step(1 / 60f);
        Assert.True(road.IsWon);
    }

    [Fact]
    public void TapsAloneStartNobodyAndAPressAsideDoesNothing()
    {
        using var s = Open(2);
        var level = s.Find<BasicLevel>();
        // The default vector is the world's origin, where no car of this level may answer.
        s.PressWorld(default);
        Assert.DoesNotContain(level.Road.vehicles, v => v.hasDrawn);
        s.PressWorld(level.Road.vehicles[0].Car.Start);
        Assert.True(level.Road.vehicles[0].hasDrawn);
        s.PressWorld(level.Road.vehicles[1].Car.Start);
        // The first tap set hasDrawn; the second must clear it for all cars instead of starting a
        // drive.
        Assert.DoesNotContain(level.Road.vehicles, v => v.hasDrawn || v.IsMoving);
    }

    /// <summary>Draws the stored line of one car of the level; the finger stays where it is said.</summary>
    static VehicleData DrawAnswer(Stage s, int car, float share = 1, int finger = 0)
    {
        // Number counts from one and the list from zero. The touches of a solution stand in the
        // order of the cars, so one index serves both.
        var way = ParkingLevels.All[s.Find<LevelRun>().Number - 1].Solution.Touches[car].Way;
        // At least two places are taken, since the first is only the press and a move needs
        // another.
        var places = way.Take(Math.Max(2, (int)(way.Count * share))).Select(s.Scene.Camera.ToStage).ToArray();
        s.Session.Input.Press(finger, places[0]);
        s.Steps(1);
        // A share below 1 shortens the stroke twice: fewer places are taken, and each is drawn
        // back towards the first. With .5, a place 10 from the start is touched at 5, so the
        // stroke stays well short of the bay.
        foreach (var p in places.Skip(1)) { s.Session.Input.Move(finger, share < 1 ? Vector2.Lerp(places[0], p, share) : p); s.Steps(2); }
        // Only a whole stroke lifts its finger. After a partial one the finger is still down, and
        // the caller must release it or test what happens while it rests.
        if (share == 1) { s.Session.Input.Release(finger, places[^1]); s.Steps(2); }
        return s.Find<BasicLevel>().Road.vehicles[car];
    }

    [Fact]
    public void AWayThatThePenAllowsEndsAtNoHedge()
    {
        // The bows run from -3.6 to 3.6 in steps of .6. Each car is tried alone and without cones,
        // so a hit can come neither from another car nor from a cone.
        var crashed = from level in ParkingLevels.All
                      from car in level.Cars
                      from bow in Enumerable.Range(-6, 13).Select(i => i * .6f)
                      where Crashes(level with { Cars = [car], Cones = [] }, bow)
                      select $"{car} in a bow of {bow}";
        Assert.Empty(crashed);

        // Tells whether a car is hit on a finished way; a way that the pen cut short is no crash
        // and counts as false.
        static bool Crashes(ParkingLevel level, float bow)
        {
            MoveManager road = new(level);
            var (v, way) = (road.vehicles[0], level.Cars[0].Bay - level.Cars[0].Start);
            var aside = Vector2.Normalize(new(-way.Y, way.X)) * bow;
            // The factor 4t(1 - t) is 0 at both ends and 1 at t = .5, so the way bends aside by
            // the whole bow in the middle and still ends in the bay.
            Draw(v, level, [.. Enumerable.Range(1, 60).Select(i => i / 60f).Select(t => v.Car.Start + way * t + aside * (4 * t * (1 - t)))]);
            if (!Pen.IsFinished(v)) return false;
            road.Start();
            while (road.IsDriving) road.Step(1 / 60f);
            return v.IsHit;
        }
    }

    [Fact]
    public void NobodySetsOutWhileAWayIsBeingDrawn()
    {
        using var s = Open(2);
        DrawAnswer(s, 0);
        // Finger 0 stays down on the first car, so the second needs a finger of its own.
        var again = DrawAnswer(s, 0, .5f);
        var other = DrawAnswer(s, 1, finger: 1);
        Assert.True(again.hasDrawn && other.hasDrawn);
        Assert.False(again.IsMoving || other.IsMoving);
        // Releasing at the finger's present place adds no further move; only the lifting can set
        // the cars off.
        s.Session.Input.Release(0, s.Session.Input.Fingers[0].Position);
        s.Steps(2);
        Assert.True(again.IsMoving && other.IsMoving);
    }

    [Fact]
    public void ATapKeepsAWayAndTakesThatOfTheLastDriveAgain()
    {
        using var s = Open(2);
        var first = DrawAnswer(s, 0);
        // Copied into an array, because the line's own list may change before it is compared
        // again.
        Vector2[] way = [.. first.line.Points];
        s.PressWorld(first.Car.Start);
        Assert.Equal(way, first.line.Points);
        var second = DrawAnswer(s, 1);
        s.Run(.5f);
        Assert.True(first.IsMoving && second.IsMoving);
        // a tap in mid-drive brings all back, and him his way
        s.PressWorld(first.Car.Start);
        Assert.Equal((true, false, false), (first.hasDrawn, second.hasDrawn, second.IsMoving));
        Assert.Equal(way, first.line.Points);
        // The second car lost its way in the reset as well. This tap brings it back, and with both
        // ways in place the drive starts and can be won.
        s.PressWorld(second.Car.Start);
        Assert.True(s.RunUntil(() => s.Find<LevelRun>().Outcome == LevelStatus.Win));
    }

    [Fact]
    public void APanelInMidStrokeGivesTheOldWayBack()
    {
        using var s = Open(2);
        var car = DrawAnswer(s, 0);
        Vector2[] way = [.. car.line.Points];
        DrawAnswer(s, 0, .5f);
        Assert.NotEqual(way, car.line.Points);
        PausePanel.Show(s.Scene);
        s.Run(.3f);
        // The finger was never released, so an id of -1 shows that the panel itself ended the
        // stroke.
        Assert.Equal((-1, true), (car.touchData.id, car.hasDrawn));
        Assert.Equal(way, car.line.Points);
    }

    [Fact]
    public void ATapLetsWhoNeedsNoPlaceStandAgain()
    {
        // Looks for the first level with exactly two cars of which the second is not required;
        // First throws if the list holds none.
        using var s = Open(Enumerable.Range(1, ParkingLevels.All.Count).First(n => ParkingLevels.All[n - 1].Cars is [_, { IsNotRequired: true }]));
        var pale = DrawAnswer(s, 1);
        Assert.True(pale.line.Points.Count > 1);
        s.PressWorld(pale.Car.Start);
        // One point and hasDrawn together mean that the car stands still yet counts as ready.
        Assert.Equal((1, true), (pale.line.Points.Count, pale.hasDrawn));
    }

    [Fact]
    public void ASkippedParkReportsItsEndAndSoDoesALossBehindTheLastOne()
    {
        using var s = Open(7);
        s.Find<LevelRun>().Skip();
        Assert.Contains("7", Assert.Single(s.Events, e => e.Name == "LevelCompleted").ToString());
        // One number past the last level can still be opened, and the event must name that number,
        // not the one of a level in the list.
        using var behind = Open(ParkingLevels.All.Count + 1);
        Assert.Empty(behind.Events);
        behind.Find<LevelRun>().Lost();
        Assert.Contains($"{ParkingLevels.All.Count + 1}", Assert.Single(behind.Events, e => e.Name == "LevelFailed").ToString());
    }

    [Theory]
    [InlineData(5, false)]
    [InlineData(6, true)]
    public void AWinIsStoredAtOnceAndTheFirstLevelsGoOnByThemselves(int number, bool panel)
    {
        using var s = Open(number);
        s.Play(ParkingLevels.All[number - 1].Solution);
        Assert.True(s.RunUntil(() => s.Find<LevelRun>().Outcome == LevelStatus.Win));
        var kept = s.Store.Section("VurirodIvododa");
        // Read as soon as the win shows and before the three seconds pass, so storing cannot hang
        // on the move to the next level. After level 5 the store holds 5 and 6.
        Assert.Equal((number, number + 1), (kept.GetInt("VistrelLevel"), kept.GetInt("VistrelLevelNumber")));
        s.Run(3);
        Assert.Equal(panel ? number : number + 1, s.Find<LevelRun>().Number);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(4, 3)]
    public void OneLevelBackButNeverBeforeTheFirst(int from, int to)
    {
        using var s = Open(from);
        Assert.Equal(from > 1, s.CanPress("previous"));
        // Called directly, because on level 1 the button cannot be pressed and the method must
        // hold the limit by itself.
        s.Find<VistrelGameManager>().PreviousLevel();
        s.Run(.5f);
        Assert.Equal((to, to), (s.Find<LevelRun>().Number, s.Find<LevelRun>().Label));
    }

    [Fact]
    public void OneLevelBackFromALevelThatIsPlayedAgain()
    {
        using var s = Open(6);
        s.Play(ParkingLevels.All[5].Solution);
        Assert.True(s.RunUntil(() => s.Find<LevelRun>().Outcome == LevelStatus.Win));
        s.Find<LevelRun>().Retry();
        s.Run(.5f);
        // The win has already stored 7 as the next number. A step back counted from the store
        // would give 6 again; it must count from the level being played.
        s.Press("previous");
        s.Run(.5f);
        Assert.Equal((5, 5), (s.Find<LevelRun>().Number, s.Find<LevelRun>().Label));
    }

    [Fact]
    public void EachPlayingSoundHasAHandleOfItsOwn()
    {
        using var s = Open(1);
        var system = s.Find<SoundSystem>();
        SoundData hum = VistrelSounds.Engine(0);
        int Play() => system.CreateSound().WithSoundData(hum).PlayWithId();
        int first = Play();
        // While the same sound plays, a second request gets 0, which is no handle.
        Assert.Equal(0, Play());
        system.ReturnToPoolById(first);
        int second = Play();
        Assert.True(second > first);
        // The old handle is returned once more after its sound has ended; it must not stop the
        // newer one.
        system.ReturnToPoolById(first);
        Assert.True(system.IsThisPlaying(hum));
    }
}
