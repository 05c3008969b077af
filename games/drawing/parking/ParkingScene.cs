/*
 * Declares the game and puts one level's scene together. Record offers Build as the scene; Build
 * begins a run under Rules, takes that level's plan and makes one MoveManager from it. Bays, cars
 * and cones are then created around the manager's own vehicle and cone objects, so they all work
 * on the same state. The pen comes last, because it works on the finished level.
 */
namespace Tessarine.Games.Drawing.Parking;

/// <summary>
/// Parking: draw every toy car a line to the bay of its colour; then all drive at once, and nobody may bump. Mostly somebody
/// else still stands in that bay: waiting doesn't help, only the right way does.
/// From back to front: bays (2), starts (4), lines (8, 12), cones (30), cars (40), rings (60), pen tips (70), crashes (80).
/// </summary>
public static class ParkingScene
{
    public const string SceneName = "VurirodIvododa";

    /// <summary>
    /// Reports sends a label up to the level count as it is. With 40 levels, label 57 would report
    /// 41 after a loss and nothing otherwise.
    /// </summary>
    public static readonly LevelRules Rules = new("VurirodIvododa")
    {
        Count = ParkingLevels.All.Count, LevelKey = VistrelPreferences.LevelKey, First = 0, LabelKey = VistrelPreferences.LevelNumberKey,
        RandomFrom = 1, GateKey = "Vistrel", GateFrom = 6, GateAfterLoss = false,
        // behind the last level only losses are told
        Reports = run => run.Label <= ParkingLevels.All.Count ? run.Label : run.Outcome == LevelStatus.Fail ? ParkingLevels.All.Count + 1 : null,
    };

    public static GameRecord Record => new()
    {
        Name = GameName.VurirodIvododa,
        Title = "Park the Cars",
        Type = GameType.Casual,
        EventName = "VurirodIvododa",
        Scenes = [(SceneName, Build)],
        Picture = ParkingArt.Card,
        Ground = Pal.Lagoon,
        Proves = () => Proof.Of(GameName.VurirodIvododa, SceneName, Rules, (_, n) => ParkingLevels.All[n - 1].Solution),
        IsDragging = session => session.Find<LineController>() is { IsDrawing: true },
    };

    static void Build(Scene scene)
    {
        var run = LevelRun.Begin(scene, Rules);
        // Run numbers start at 1, the list at 0.
        var plan = ParkingLevels.All[run.Number - 1];
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        PlayField.Add(scene, $"parking {run.Number}", c => ParkingArt.Ground(c, plan, run.Number));
        GameSound.Add(scene, Tunes.Drawing);

        var world = scene.World;
        var sound = scene.Stage.Add("sound");
        var system = sound.Add<SoundSystem>();
        var sounds = sound.Add(new VistrelSounds { soundSystem = system });
        var manager = scene.Stage.Add("manager").Add(new VistrelGameManager { Round = run, sounds = sounds });
        MoveManager road = new(plan);
        var level = world.Add("level").Add(new BasicLevel { Plan = plan, gameManager = manager, Road = road });
        var last = scene.Session.GameState<LastDrive>().In(run.Number, road.vehicles.Length);
        for (int i = 0; i < road.vehicles.Length; i++)
        {
            var v = road.vehicles[i];
            int number = i;
            // IsTaken compares places exactly, so a level must repeat the very same coordinates
            // for a car that waits in another's bay. Bays and cars are added in the order of
            // road.vehicles, so one index fits all three.
            level.Bays.Add(world.Add("bay", v.Car.Bay).Add(new ParkingTarget
            {
                parkVehicle = v,
                Number = number,
                Size = plan.Size < 1 ? .86f : 1,
                IsTaken = plan.Cars.Any(c => c.Start == v.Car.Bay),
            }));
            // IsOnBay asks the reverse of IsTaken: whether this car starts on a bay, be it its own
            // or another's.
            level.Cars.Add(world.Add("car", v.Car.Start).Add(new BasicCar
            {
                Data = v,
                Number = number,
                Size = plan.Size,
                sound = new(system, number),
                Last = last,
                IsOnBay = plan.Cars.Any(o => o.Bay == v.Car.Start),
            }));
        }
        foreach (var cone in road.Cones) world.Add("cone", cone.Place).Add(new ObstacleBasic { Data = cone });
        level.lineController = world.Add("pen").Add(new LineController { level = level });
        if (run.Number == 1)
        {
            // The solution is in world units; the lesson gets it in stage units.
            level.lineController.Lesson = [.. plan.Solution.FirstWay.Select(scene.Camera.ToStage)];
            level.lineController.Teach();
        }

        // Pen.Begin already puts the start into a line, so only a second point counts as drawn.
        // The condition holds from two such lines on.
        TopBar.Add(scene, run.Title, gear: () => PausePanel.Show(scene, run.Retry))
            .AskFirst(() => road.vehicles.Count(v => v.line.Points.Count > 1) > 1);
        FootRow.Add(scene, run.Retry, null, run.Skip);
        // before the first level there is none
        if (run.Label > 1) scene.Stage.IconButton("previous", 540, FootRow.Y, 70, Pal.Sky, Signs.Previous, manager.PreviousLevel).Object.Layer = 100;
    }
}
