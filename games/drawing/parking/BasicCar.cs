namespace Tessarine.Games.Drawing.Parking;

/// <summary>What is seen and heard of a car; where it is, the rules say.</summary>
public sealed class BasicCar : Component
{
    const float PuffEvery = .09f, RollBack = .4f, Fill = .25f, MostSteer = 30, Track = .12f;

    public required VehicleData Data;
    public int Number;
    public float Size = 1;
    public required VistrelCarSounds sound;
    public required LastDrive Last;
    /// <summary>It waits in somebody's bay, whose floor is seen instead of its own pad.</summary>
    public bool IsOnBay;
    /// <summary>The line that is still to be driven, and its pale trace.</summary>
    Stroke line = null!, trace = null!, last = null!;
    Stroke thread = null!;
    SceneObject tip = null!, stop = null!, ring = null!, body = null!, beams = null!, brakes = null!;
    readonly SceneObject[] wheels = new SceneObject[2];
    readonly List<Vector2> seen = [], left = [], right = [];
    float puff, blink, nose;
    /// <summary>How far the body leans: forwards and to its left, in world units; and how fast.</summary>
    Vector2 lean, swing;
    bool rolls, hasHonked;

    public Hue Hue => ParkingArt.HueOf(Number);

    protected override void OnCreated()
    {
        var world = Object.Parent!;
        float wide = .3f + .12f * Size;
        if (!IsOnBay) world.Add("pad", Data.Car.Start, o => { o.Order = 4; o.Show(ParkingArt.Pad(Number, Size)); });
        ring = world.Add("ring", Data.Car.Start, o => { o.Order = 60; o.Show(ParkingArt.Ring(Size)); });
        foreach (var track in new[] { left, right })
            world.Add("tyre marks", o => { o.Order = 6; o.Line(track, .15f * Size, new Coat(Pal.Ink.Lip.A(.2f)) { Cut = true }); });
        world.Add("trace", o => { o.Order = 8; trace = o.Line(seen, wide * .86f, new Coat(Hue.Light.A(.28f))); });
        world.Add("line", o =>
        {
            o.Order = 12;
            line = o.Line(seen, wide, new(Pal.Ink.Shadow.A(.3f)) { Down = .34f }, new(Hue.Lip) { Down = .16f }, new(SKColors.White), new(Hue.Body, .74f),
                new(Pal.Mix(Hue.Light, SKColors.White, .5f), .2f) { Dash = .62f, Gap = .62f });
            line.Speed = .9f;
        });
        world.Add("last way", o => { o.Order = 7; last = o.Line(Last.Ways[Number], .14f, new Coat(Hue.Light.A(.6f)) { Dash = 1.6f, Gap = 1.9f }); });
        // the lanes bend as a car does, not from point to point
        trace.Round = line.Round = last.Round = 2;
        tip = world.Add("tip", Data.Car.Start, o => { (o.Order, o.Alpha) = (70, 0); o.Show(ParkingArt.Tip); });
        stop = world.Add("line waits", o => { (o.Order, o.Alpha) = (71, 0); o.Show(ParkingArt.Stop); });
        world.Add("thread", o => { o.Order = 69; thread = o.Line([], .13f, Coat.Dots(Pal.Cherry)); thread.Enabled = false; });
        Object.Order = 40 + Number;
        beams = Object.Add("beams", o => { (o.Order, o.Alpha) = (-1, 0); o.Show(ParkingArt.Beams(Size)); });
        Turning chassis = ParkingArt.Chassis(Size, Data.Car.CanPushObstacle), shell = ParkingArt.Body(Number, Size);
        // while the player draws, all angles get ready
        foreach (var look in new[] { shell, chassis }) look.Prepare(Session.Pictures);
        Object.ShowTurning(chassis);
        for (int i = 0; i < 2; i++)
            wheels[i] = Object.Add("front wheel", new Vector2(ParkingArt.Wheels.X, ParkingArt.Wheels.Y * (1 - 2 * i)) * Size, o => { o.Order = 1; o.ShowTurning(ParkingArt.Wheel(Size)); });
        body = Object.Add("body", o => { o.Order = 2; o.ShowTurning(shell); });
        brakes = body.Add("brake lights", o => { (o.Order, o.Alpha) = (1, 0); o.Show(ParkingArt.Brakes(Size)); });
        nose = Data.Nose;
        Place();
    }

    void Place() => (Object.Position, Object.Turn) = (Data.Place, Data.Nose);

    // ------------------------------------------------------------------ drawing

    /// <summary>A finger begins a line here.</summary>
    public void Touched()
    {
        Object.Squash(.07f, .2f);
        swing += new Vector2(0, 1.6f);
        beams.FadeTo(.8f, .1f);
        sound.PlayDrawing();
        tip.KillTweens();
        (tip.Position, tip.Scale) = (Data.Car.Start, new(1));
    }

    public void Drawn(Vector2 at) { tip.Position = at; tip.Alpha = 1; }

    /// <summary>The line stands before something while the finger is behind it.</summary>
    public bool IsStuck { get; private set; }

    /// <summary>Its end trembles, and a thin thread leads to where the finger is.</summary>
    public void Wait(Vector2 finger)
    {
        IsStuck = thread.Enabled = true;
        var end = Data.line.Points[^1];
        stop.Position = end + new Vector2(MathF.Sin((float)(Time.Now % 10) * 55), MathF.Cos((float)(Time.Now % 10) * 43)) * .05f;
        (stop.Alpha, tip.Alpha) = (1, 0);
        thread.Points = [end, finger];
    }

    public void Follow()
    {
        if (!IsStuck) return;
        IsStuck = thread.Enabled = false;
        (stop.Alpha, tip.Alpha) = (0, 1);
    }

    public void LetGo()
    {
        Follow();
        sound.StopDrawing();
        tip.FadeTo(0, .15f);
        if (!Data.IsMoving) beams.FadeTo(0, .3f);
    }

    // ------------------------------------------------------------------ driving

    /// <summary>It squats on its rear wheels and throws smoke.</summary>
    public void OnMove()
    {
        hasHonked = false;
        swing -= new Vector2(3.2f, 0);
        beams.FadeTo(1, .1f);
        for (int i = 0; i < 4; i++) Puff(Behind(1.1f) + Aside(i % 2 * 2 - 1, .4f), Behind(.5f + i * .2f) - Data.Place + Aside(i % 2 * 2 - 1, .3f), 1.5f);
        sound.PlayCarMoving();
    }

    /// <summary>It brakes: the nose dips, the rear lights flare, the tyres smoke.</summary>
    public void OnLineEnd()
    {
        sound.StopCarMoving();
        swing += new Vector2(3.4f, 0);
        beams.FadeTo(0, .4f);
        brakes.Alpha = 1;
        brakes.FadeTo(0, .4f).After(.35f);
        foreach (int side in new[] { -1, 1 }) Puff(Behind(.6f) + Aside(side, .7f), Aside(side, .4f), 1);
    }

    /// <summary>Somebody is about to run into it: a jerk, and rings from the horn. True the first time in a drive.</summary>
    public bool Honk()
    {
        if (hasHonked) return false;
        hasHonked = true;
        swing += new Vector2(1.5f, 0);
        for (int i = 0; i < 2; i++)
            Object.Parent!.Add("honk", Behind(-.9f), o =>
            {
                (o.Order, o.Scale, o.Alpha) = (75, new(.12f), .9f);
                o.Show(ParkingArt.Honk);
                o.ScaleTo(.8f + i * .3f, .38f).After(i * .1f).Eased(Eases.OutQuad);
                o.FadeTo(0, .38f).After(i * .1f).Then(o.Destroy);
            });
        return true;
    }

    /// <summary>The other one is in front of this one.</summary>
    public bool IsBefore(BasicCar other) => Vector2.Dot(other.Data.Place - Data.Place, Ahead) > .5f * Size;

    Vector2 Ahead => new(MathF.Cos(Data.Nose * MathF.PI / 180), MathF.Sin(Data.Nose * MathF.PI / 180));
    Vector2 Behind(float far) => Data.Place - Ahead * far * Size;
    Vector2 Aside(int side, float far) => new Vector2(-Ahead.Y, Ahead.X) * side * far * Size;

    /// <summary>This drive went wrong: a chalk trace of the way stays for the next try.</summary>
    public void Remember() => last.Points = Last.Ways[Number] = [.. Data.line.Points];

    public bool HasLastWay => Last.Ways[Number].Length > 1;

    /// <summary>The way of the last drive once more: it fills from the car to its end. False when there is none.</summary>
    public bool TakeLastWay()
    {
        if (!HasLastWay) return false;
        Last.IsKnown = true;
        Data.line.Take(Last.Ways[Number]);
        line.Object.Change(Fill, t => line.To = t);
        return true;
    }

    /// <summary>Back to the start: it rolls there, if it has been away.</summary>
    public void ResetVehicle()
    {
        sound.StopCarMoving();
        Object.KillTweens();
        left.Clear();
        right.Clear();
        if (Data.touchData.id < 0) beams.FadeTo(0, .2f);
        rolls = Vector2.Distance(Object.Position, Data.Place) > .05f;
        if (!rolls) return;
        var (from, turn) = (Object.Position, Object.Turn);
        Object.Change(RollBack, t => (Object.Position, Object.Turn) = (Vector2.Lerp(from, Data.Place, t), turn + MathF.IEEERemainder(Data.Nose - turn, 360) * t))
            .Eased(Eases.InOutSine).Then(() => rolls = false);
    }

    public void DestroyVehicle(Vector2 hit)
    {
        sound.StopCarMoving();
        rolls = true;
        Object.KillTweens();
        beams.FadeTo(0, .1f);
        wheels[Number % 2].TurnTo(38, .2f);
        Wreck.Throw(Object, Data, hit, Size);
    }

    public void OnLevelComplete()
    {
        sound.StopCarMoving();
        Object.Parent!.Burst(Data.Place, Hue, 5);
        Object.Punch(.08f);
        beams.FadeTo(1, .15f);
        hasHonked = false;
        Call(() => Honk(), .3f + Number * .12f);
    }

    protected override void OnStep()
    {
        if (!rolls) Place();
        Lean();
        ShowLine();
        blink += Time.Delta;
        bool waits = !Data.hasDrawn && !Data.IsMoving && !Data.isMoved && Data.touchData.id < 0;
        ring.Alpha = waits ? .35f + .35f * MathF.Cos(blink * 4.5f) : MathF.Max(0, ring.Alpha - Time.Delta * 5);
        ring.Scale = new(waits ? 1 + .05f * MathF.Sin(blink * 4.5f) : 1);
        if (!Data.IsMoving || (puff -= Time.Delta) > 0) return;
        puff = PuffEvery;
        Puff(Behind(1.2f), Behind(.4f) - Data.Place, 1);
        left.Add(Behind(.67f) + Aside(1, .57f));
        right.Add(Behind(.67f) + Aside(-1, .57f));
    }

    /// <summary>The body swings on its wheels: out of bends, back at the start, forwards at the end. The front wheels turn into the bend.</summary>
    void Lean()
    {
        if (Time.Delta <= 0) return;
        float turned = MathF.IEEERemainder(Data.Nose - nose, 360) / Time.Delta;
        nose = Data.Nose;
        Vector2 aim = new(0, Data.IsMoving ? Math.Clamp(-turned / 180, -1, 1) * Track * .45f : 0);
        // a spring, in small steps so that a slow picture doesn't tear it
        for (float t = Time.Delta; t > 0; t -= 1 / 120f)
        {
            float step = MathF.Min(t, 1 / 120f);
            swing += ((aim - lean) * 260 - swing * 13) * step;
            lean += swing * step;
        }
        lean = Vector2.Clamp(lean, new(-Track, -Track), new(Track, Track));
        body.Position = lean * Size;
        if (Data.IsHit) return;
        float steer = Data.IsMoving ? Math.Clamp(turned * .35f, -MostSteer, MostSteer) : 0;
        foreach (var w in wheels) w.Turn += (steer - w.Turn) * MathF.Min(1, 14 * Time.Delta);
    }

    void Puff(Vector2 at, Vector2 drift, float big) => Object.Parent!.Add("puff", at, o =>
    {
        (o.Order, o.Scale) = (38, new(Size * big));
        o.Show(ParkingArt.Puff);
        o.MoveBy(drift, .4f * big);
        o.ScaleTo(0, .35f * big).After(.06f).Then(o.Destroy);
    });

    void ShowLine()
    {
        seen.Clear();
        seen.AddRange(Data.line.Points);
        bool shown = line.Enabled = trace.Enabled = seen.Count > 1;
        last.Enabled = last.Points.Count > 1 && (!shown || Data.touchData.id >= 0);
        if (!shown) return;
        float whole = 0, gone = 0;
        for (int i = 1; i < seen.Count; i++)
        {
            float piece = Vector2.Distance(seen[i - 1], seen[i]);
            whole += piece;
            if (i < Data.line.nextIndex) gone += piece;
            else if (i == Data.line.nextIndex) gone += MathF.Max(0, piece - Vector2.Distance(Data.Place, seen[i]));
        }
        line.From = whole > 0 ? Math.Clamp(gone / whole, 0, 1) : 0;
    }
}
