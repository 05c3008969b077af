namespace Tessarine.Games.Drawing.Parking;

/// <summary>What is seen and heard of a car; where it is, the rules say.</summary>
public sealed class BasicCar : Component
{
    const float PuffEvery = .09f, RollBack = .4f;

    public VehicleData Data = null!;
    public int Number;
    public float Size = 1;
    public VistrelCarSounds sound = null!;
    /// <summary>The line that is still to be driven, and its pale trace.</summary>
    Stroke line = null!, trace = null!;
    SceneObject tip = null!, ring = null!;
    readonly List<Vector2> seen = [];
    float puff, blink;
    bool rolls;

    public Hue Hue => ParkingArt.HueOf(Number);

    protected override void OnCreated()
    {
        var world = Object.Parent!;
        float wide = Size < 1 ? .22f : .28f;
        world.Add("pad", Data.Car.Start, o => { o.Order = 4; o.Show(ParkingArt.Pad(Number, Size)); });
        ring = world.Add("ring", Data.Car.Start, o => { o.Order = 60; o.Show(ParkingArt.Ring(Size)); });
        world.Add("trace", o => { o.Order = 8; trace = o.Line(seen, wide * .86f, new Coat(Hue.Light.A(.35f))); });
        world.Add("line", o =>
        {
            o.Order = 12;
            line = o.Line(seen, wide, new(Pal.Ink.Shadow.A(.25f)) { Down = .45f }, new(Hue.Lip) { Down = .2f }, new(Hue.Body), new(SKColors.White.A(.55f), .24f));
        });
        tip = world.Add("tip", Data.Car.Start, o => { (o.Order, o.Alpha) = (70, 0); o.Show(ParkingArt.Tip); });
        Object.Order = 40 + Number;
        Object.ShowTurning(ParkingArt.Car(Number, Size, Data.Car.Pushes));
        Place();
    }

    void Place() => (Object.Position, Object.Turn) = (Data.Place, Data.Nose);

    // ------------------------------------------------------------------ drawing

    /// <summary>A finger begins a line here.</summary>
    public void Touched()
    {
        Object.Squash(.07f, .2f);
        sound.PlayDrawing();
        tip.KillTweens();
        (tip.Position, tip.Scale) = (Data.Car.Start, new(1));
    }

    public void Drawn(Vector2 at) { tip.Position = at; tip.Alpha = 1; }

    public void LetGo()
    {
        sound.StopDrawing();
        tip.FadeTo(0, .15f);
    }

    // ------------------------------------------------------------------ driving

    public void OnMove()
    {
        Object.Squash(-.05f, .18f);
        sound.PlayCarMoving();
    }

    public void OnLineEnd()
    {
        sound.StopCarMoving();
        Object.Squash(.05f, .22f);
    }

    /// <summary>Back to the start: it rolls there, if it has been away.</summary>
    public void ResetVehicle()
    {
        sound.StopCarMoving();
        Object.KillTweens();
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
        Wreck.Throw(Object, Data, hit, Size);
    }

    public void OnLevelComplete()
    {
        sound.StopCarMoving();
        Object.Parent!.Burst(Data.Place, Hue, 5);
        Object.Punch(.08f);
    }

    protected override void OnStep()
    {
        if (!rolls) Place();
        ShowLine();
        blink += Time.Delta;
        bool waits = !Data.hasDrawn && !Data.IsMoving && !Data.isMoved && Data.touchData.id < 0;
        ring.Alpha = waits ? .35f + .35f * MathF.Cos(blink * 4.5f) : MathF.Max(0, ring.Alpha - Time.Delta * 5);
        ring.Scale = new(waits ? 1 + .05f * MathF.Sin(blink * 4.5f) : 1);
        if (!Data.IsMoving || (puff -= Time.Delta) > 0) return;
        puff = PuffEvery;
        float nose = Data.Nose * MathF.PI / 180;
        var behind = new Vector2(MathF.Cos(nose), MathF.Sin(nose)) * -1.2f * Size;
        Puff(Data.Place + behind, behind * .35f);
    }

    void Puff(Vector2 at, Vector2 drift) => Object.Parent!.Add("puff", at, o =>
    {
        (o.Order, o.Scale) = (38, new(Size));
        o.Show(ParkingArt.Puff);
        o.MoveBy(drift, .35f);
        o.ScaleTo(0, .35f).After(.06f).Then(o.Destroy);
    });

    void ShowLine()
    {
        seen.Clear();
        seen.AddRange(Data.line.Points);
        bool shown = line.Enabled = trace.Enabled = seen.Count > 1;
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

/// <summary>The bay of one car.</summary>
public sealed class ParkingTarget : Component
{
    public VehicleData parkVehicle = null!;
    public int Number;
    public float Size = 1;
    SceneObject glow = null!;

    protected override void OnCreated()
    {
        Object.Order = 2;
        glow = Object.Add("glow", o => { (o.Order, o.Alpha) = (-1, 0); o.Show(ParkingArt.Glow(Size)); });
        Object.Show(ParkingArt.Bay(Number, Size, Object.Y > 0, parkVehicle.Car.Idle));
    }

    /// <summary>Its car's line is being drawn, or ends here.</summary>
    public void Glow(bool on) => glow.FadeTo(on ? 1 : 0, .15f);
    public void Snap() { Object.Punch(.05f); Glow(true); }
    /// <summary>The right car stands here.</summary>
    public void AlignVehicle() { Object.Punch(.06f); Object.Parent!.Sparkle(Object.Position); }
}

/// <summary>A cone: only cars with a bumper may touch it.</summary>
public sealed class ObstacleBasic : Component
{
    public ConeData Data = null!;

    protected override void OnCreated() { Object.Order = 30; Object.Show(ParkingArt.Cone); }

    protected override void OnStep()
    {
        float lean = Math.Clamp(-Data.Speed.X * 14, -50, 50);
        Object.Position = Data.Place;
        Object.Turn += (lean - Object.Turn) * MathF.Min(1, 12 * Time.Delta);
    }
}
