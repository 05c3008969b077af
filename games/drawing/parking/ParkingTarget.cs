namespace Tessarine.Games.Drawing.Parking;

/// <summary>The bay of one car.</summary>
public sealed class ParkingTarget : Component
{
    public required VehicleData parkVehicle;
    public int Number;
    public float Size = 1;
    /// <summary>Somebody waits here who has to leave first: the bay shows its mark once more beside him.</summary>
    public bool IsTaken;
    SceneObject glow = null!;

    protected override void OnCreated()
    {
        Object.Order = 2;
        float shut = parkVehicle.Car.BayNose;
        glow = Object.Add("glow", o => { (o.Order, o.Alpha) = (-1, 0); o.Show(ParkingArt.Glow(Size, shut)); });
        if (IsTaken) Object.Add("mat", o => { o.Order = 1; o.Show(ParkingArt.Mat(Number, Size, shut)); });
        Object.Show(ParkingArt.Bay(Number, Size, shut, parkVehicle.Car.IsNotRequired));
    }

    /// <summary>Its car's line is being drawn, or ends here.</summary>
    public void Glow(bool on) => glow.FadeTo(on ? 1 : 0, .15f);
    public void Snap() { Object.Punch(.05f); Glow(true); }
    /// <summary>Its car stopped somewhere else: here it should have gone.</summary>
    public void Miss()
    {
        Object.Punch(.16f, .35f);
        Object.Punch(.16f, .35f).After(.4f);
    }
    /// <summary>The right car stands here.</summary>
    public void AlignVehicle() { Object.Punch(.06f); Object.Parent!.Sparkle(Object.Position); }
}

/// <summary>A cone: only cars with a bumper may touch it.</summary>
public sealed class ObstacleBasic : Component
{
    /// <summary>Share of its way home in a second, when the cars begin anew.</summary>
    const float Home = 12;

    public required ConeData Data;

    protected override void OnCreated() { Object.Order = 30; Object.Show(ParkingArt.Cone); }

    protected override void OnStep()
    {
        float lean = Math.Clamp(-Data.Speed.X * 14, -50, 50);
        Object.Position = Data.Speed == default ? Vector2.Lerp(Object.Position, Data.Place, MathF.Min(1, Home * Time.Delta)) : Data.Place;
        Object.Turn += (lean - Object.Turn) * MathF.Min(1, 12 * Time.Delta);
    }
}
