using Tessarine.Common;

namespace Tessarine.Games.Drawing.Parking;

/// <summary>One play of a car park: lines, the drive, and what comes of it.</summary>
public sealed class BasicLevel : Component
{
    public ParkingLevel Plan = null!;
    public VistrelGameManager gameManager = null!;
    public LineController lineController = null!;
    public MoveManager Road = null!;
    public readonly List<BasicCar> Cars = [];
    public readonly List<ParkingTarget> Bays = [];

    /// <summary>All gather speed together.</summary>
    const float SpeedUp = .3f;
    /// <summary>With so much room between two cars they honk.</summary>
    const float Close = .75f;

    bool failed;
    float driven;

    /// <summary>Everybody back to the start; lines that have been driven go.</summary>
    public void ResetAllVehicles()
    {
        // whoever interrupts a drive begins anew with all of them
        if (Road.IsDriving) foreach (var v in Road.vehicles) v.hasDrawn = false;
        failed = false;
        CancelCalls(ResetAllVehicles);
        Road.ResetAllVehicles();
        foreach (var car in Cars) car.ResetVehicle();
        foreach (var bay in Bays) bay.Glow(Pen.IsFinished(bay.parkVehicle));
    }

    /// <summary>A finger has left a car: when all have been touched, those with a line set out together.</summary>
    public void Touched(VehicleData v)
    {
        v.hasDrawn = true;
        if (!Road.vehicles.All(o => o.hasDrawn)) return;
        if (!Road.Start()) { foreach (var o in Road.vehicles) o.hasDrawn = false; return; }
        driven = 0;
        foreach (var car in Cars) if (car.Data.IsMoving) car.OnMove();
    }

    protected override void OnStep()
    {
        if (Time.Delta <= 0 || gameManager.IsHome) return;
        driven += Time.Delta;
        Road.Step(Time.Delta * Math.Clamp(driven / SpeedUp, .15f, 1), Tell);
        if (!gameManager.IsLevelEnd && Road.IsDriving) Warn();
    }

    void Warn()
    {
        foreach (var car in Cars)
            if (car.Data.IsMoving && Cars.Any(o => o != car && Road.Room(car.Data, o.Data) < Close && car.IsBefore(o)) && car.Honk())
                gameManager.sounds.PlayHorn();
    }

    void Tell(RoadNews news, VehicleData v, Vector2 at)
    {
        int i = Array.IndexOf(Road.vehicles, v);
        switch (news)
        {
            case RoadNews.LineEnd:
                Cars[i].OnLineEnd();
                if (Road.IsCorrectParked(v)) { Bays[i].AlignVehicle(); gameManager.sounds.PlayParkingReach(); }
                if (!gameManager.IsLevelEnd) CheckAllTargets();
                break;
            case RoadNews.Push: gameManager.sounds.PlayPush(); break;
            case RoadNews.Crash:
                if (!gameManager.IsLevelEnd) Remember();
                Cars[i].DestroyVehicle(at);
                gameManager.Crash(at);
                break;
        }
    }

    void Remember() { foreach (var car in Cars) car.Remember(); }

    public void CheckAllTargets()
    {
        if (Road.IsWon)
        {
            lineController.Stop();
            Cars[0].Last.Forget(Cars.Count);
            foreach (var car in Cars) car.OnLevelComplete();
            Call(gameManager.sounds.PlayHorn, .3f);
            gameManager.OnLevelComplete();
        }
        else if (!Road.IsDriving) CheckTheLvlFailed();
    }

    /// <summary>All stand, but not where they should: the cars roll back by themselves.</summary>
    void CheckTheLvlFailed()
    {
        if (failed) return;
        failed = true;
        foreach (var v in Road.vehicles) v.hasDrawn = false;
        Remember();
        gameManager.Failed();
        Call(ResetAllVehicles, VistrelGameManager.FlashSeconds);
    }
}

/// <summary>Reads the fingers: each draws the line of the car at whose start it went down.</summary>
public sealed class LineController : Component
{
    public BasicLevel level = null!;
    /// <summary>Shows the first line until somebody draws.</summary>
    public PointingHand? tutorial;

    public bool IsDrawing => level.Road.vehicles.Any(v => v.touchData.id >= 0);

    /// <summary>No more drawing in this level.</summary>
    public void Stop()
    {
        foreach (var car in level.Cars) { car.Data.touchData.id = -1; car.LetGo(); }
        Enabled = false;
    }

    protected override void OnStep()
    {
        if (level.gameManager.IsLevelEnd) { Stop(); return; }
        for (int id = 0; id < Input.Fingers.Count; id++)
        {
            var finger = Input.Fingers[id];
            if (finger.Pressed) TouchStart(id, Scene.Camera.ToWorld(finger.PressedAt));
            if (level.Cars.FirstOrDefault(c => c.Data.touchData.id == id) is not { } car) continue;
            foreach (var p in finger.Stroke) TouchContinue(car, Scene.Camera.ToWorld(p));
            if (!finger.Down) TouchEnd(car);
        }
    }

    void TouchStart(int id, Vector2 at)
    {
        var car = level.Cars.Where(c => Vector2.Distance(c.Data.Car.Start, at) < Pen.maxRangeForStart).MinBy(c => Vector2.Distance(c.Data.Car.Start, at));
        if (car == null) return;
        level.ResetAllVehicles();
        Pen.Begin(car.Data);
        car.Data.touchData.id = id;
        car.Touched();
        level.gameManager.sounds.PlayTouched();
        level.Bays[car.Number].Glow(true);
    }

    void TouchContinue(BasicCar car, Vector2 at)
    {
        if (Vector2.Distance(at, car.Data.Car.Start) > .3f) { tutorial?.Leave(); tutorial = null; }
        if (!Pen.Draw(level.Plan, car.Data, at)) return;
        car.Drawn(car.Data.line.Points[^1]);
        if (!Pen.IsFinished(car.Data)) return;
        car.LetGo();
        level.Bays[car.Number].Snap();
        level.gameManager.sounds.PlaySnap();
    }

    void TouchEnd(BasicCar car)
    {
        car.Data.touchData.id = -1;
        car.LetGo();
        if (!Pen.IsFinished(car.Data)) level.Bays[car.Number].Glow(false);
        level.Touched(car.Data);
    }
}
