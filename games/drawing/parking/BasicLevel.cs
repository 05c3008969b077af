namespace Tessarine.Games.Drawing.Parking;

/// <summary>One play of a car park: lines, the drive, and what comes of it.</summary>
public sealed class BasicLevel : Component
{
    public required ParkingLevel Plan;
    public required VistrelGameManager gameManager;
    public LineController lineController = null!;
    public required MoveManager Road;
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
        if (Road.IsDriving)
        {
            Remember();
            foreach (var v in Road.vehicles) v.hasDrawn = false;
        }
        failed = false;
        CancelCalls(TryAgain);
        Road.ResetAllVehicles();
        foreach (var car in Cars) car.ResetVehicle();
        foreach (var bay in Bays) bay.Glow(Pen.IsFinished(bay.parkVehicle));
    }

    /// <summary>A finger has left a car: when all have been touched and nobody draws, those with a line set out together.</summary>
    public void Touched(VehicleData v)
    {
        v.hasDrawn = true;
        if (lineController.IsDrawing || !Road.vehicles.All(o => o.hasDrawn)) return;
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
                gameManager.Crash(at, Road.vehicles.Any(o => !o.Car.IsNotRequired && !Pen.IsFinished(o)), Plan.Cars.Any(c => c.IsNotRequired));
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
        for (int i = 0; i < Bays.Count; i++) if (!Road.vehicles[i].Car.IsNotRequired && !Road.IsCorrectParked(Road.vehicles[i])) Bays[i].Miss();
        Call(TryAgain, VistrelGameManager.FlashSeconds);
    }

    void TryAgain()
    {
        ResetAllVehicles();
        lineController.Teach();
    }
}

/// <summary>Reads the fingers: each draws the line of the car at whose start it went down.</summary>
public sealed class LineController : Component
{
    public required BasicLevel level;
    /// <summary>The first line, on the stage: a hand shows it until somebody draws, and again after a drive that went wrong.</summary>
    public Vector2[] Lesson = [];
    PointingHand? tutorial;
    /// <summary>Shows, until it has been done once, that a tap takes an old way again.</summary>
    PointingHand? tapping;

    /// <summary>A finger that has gone no farther has only tapped.</summary>
    const float Tap = .3f;
    const float TickEvery = .4f;
    double nextTick;

    public bool IsDrawing => level.Road.vehicles.Any(v => v.touchData.id >= 0);

    public void Teach()
    {
        if (Lesson.Length == 0) return;
        tutorial ??= Scene.Stage.PointAlong(Lesson);
        tutorial.Stroke(Lesson);
    }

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
            if (CarOf(id) is not { } car) continue;
            if (finger.Cancelled) { TouchCancelled(car); continue; }
            foreach (var p in finger.Stroke) TouchContinue(car, Scene.Camera.ToWorld(p));
            if (!finger.Down) TouchEnd(car);
            else if (car.Data.touchData.IsStroke) ShowWhetherItFollows(car, finger.World);
        }
    }

    BasicCar? CarOf(int id) => level.Cars.FirstOrDefault(c => c.Data.touchData.id == id);

    void TouchStart(int id, Vector2 at)
    {
        if (CarOf(id) is { } lost) TouchCancelled(lost);
        var car = level.Cars.Where(c => c.Data.touchData.id < 0 && Vector2.Distance(c.Data.Car.Start, at) < Pen.maxRangeForStart).MinBy(c => Vector2.Distance(c.Data.Car.Start, at));
        if (car == null) return;
        level.ResetAllVehicles();
        var touch = car.Data.touchData;
        (touch.id, touch.PressedAt, touch.IsStroke, touch.Before) = (id, at, false, [.. car.Data.line.Points]);
        car.Touched();
        level.gameManager.sounds.PlayTouched();
        level.Bays[car.Number].Glow(true);
    }

    void TouchContinue(BasicCar car, Vector2 at)
    {
        var touch = car.Data.touchData;
        if (!touch.IsStroke)
        {
            if (Vector2.Distance(at, touch.PressedAt) < Tap) return;
            touch.IsStroke = true;
            Pen.Begin(car.Data);
            tutorial?.Leave();
        }
        if (!Pen.Draw(level.Plan, car.Data, at)) return;
        car.Drawn(car.Data.line.Points[^1]);
        if (!Pen.IsFinished(car.Data)) return;
        car.LetGo();
        level.Bays[car.Number].Snap();
        level.gameManager.sounds.PlaySnap();
    }

    /// <summary>A line that can't follow its finger says so, and ticks while the finger tries on.</summary>
    void ShowWhetherItFollows(BasicCar car, Vector2 at)
    {
        if (!Pen.Waits(level.Plan, car.Data, at)) { car.Follow(); return; }
        if (!car.IsStuck) Rustle(car.Data.line.Points[^1], at);
        car.Wait(at);
        if (Time.Now < nextTick) return;
        nextTick = Time.Now + TickEvery;
        level.gameManager.sounds.PlayStuck();
    }

    /// <summary>The hedge in between loses a few leaves.</summary>
    void Rustle(Vector2 from, Vector2 to)
    {
        var wall = level.Plan.Walls.MinBy(w => Segments.Distance(from, to, w.A, w.B) - w.R)!;
        var near = Segments.Nearest(from, wall.A, wall.B);
        Scene.World.Burst(near + Vector2.Normalize(from - near) * wall.R, wall.Parked ? Pal.Steel : Pal.Fern, 5, order: 72);
    }

    void TouchEnd(BasicCar car)
    {
        var v = car.Data;
        v.touchData.id = -1;
        car.LetGo();
        if (!v.touchData.IsStroke || v.line.Points.Count < 2) Tapped(car);
        level.Bays[car.Number].Glow(Pen.IsFinished(v));
        level.Touched(v);
        tapping?.Leave();
        tapping = !car.Last.IsKnown && level.Cars.FirstOrDefault(c => !c.Data.hasDrawn && c.HasLastWay) is { } next ? Scene.Stage.PointAt(Scene.Camera.ToStage(next.Data.Car.Start)) : null;
    }

    /// <summary>Who has a way keeps it, only one who needn't park then stays where he is; who has none takes that of the last drive.</summary>
    void Tapped(BasicCar car)
    {
        var v = car.Data;
        bool had = v.touchData.Before.Length > 1;
        if (had && !v.Car.IsNotRequired) v.line.Take(v.touchData.Before);
        else if (had || !car.TakeLastWay()) Pen.Begin(v);
    }

    /// <summary>A panel has taken the finger: the car has its old way again, and nobody sets out.</summary>
    void TouchCancelled(BasicCar car)
    {
        var v = car.Data;
        v.touchData.id = -1;
        v.line.Take(v.touchData.Before);
        car.LetGo();
        level.Bays[car.Number].Glow(Pen.IsFinished(v));
        // if he was the last one, a tap on him gives the start
        if (level.Road.vehicles.All(o => o.hasDrawn)) v.hasDrawn = false;
    }
}
