namespace Tessarine.Games.Drawing.Drop;

/// <summary>
/// Hangs on the branch. In its door sleep as many bees as there are drops; each drop wakes one, and when nobody sleeps any more
/// they come: so everyone sees how many taps are left.
/// </summary>
public sealed class Hive : Component
{
    const float Angle = 12;
    /// <summary>Places of the eyes in the door for one to five pairs, in stage units from its middle, and their sizes.</summary>
    static readonly (float Size, Vector2[] At)[] places =
    [
        (1.3f, [new(0, 4)]),
        (1.05f, [new(-42, 4), new(42, 4)]),
        (.9f, [new(-42, -12), new(42, -12), new(0, 32)]),
        (.82f, [new(-38, -16), new(38, -16), new(-36, 28), new(36, 28)]),
        (.7f, [new(-44, -18), new(44, -18), new(0, 6), new(-40, 32), new(40, 32)]),
    ];

    readonly List<SceneObject> eyes = [];
    SceneObject swing = null!, body = null!;

    public int Sleepers { get; set; }

    protected override void OnCreated()
    {
        const float unit = DropField.Unit, up = 180 / unit;
        Object.Order = 5;
        // it hangs on the upper end of its rope
        swing = Object.Add("swing", 0, up, o => body = o.Add("body", 0, -up, b => b.Show(DropArt.Hive)));
        var (size, at) = places[Math.Clamp(Sleepers, 1, places.Length) - 1];
        foreach (var p in at)
            eyes.Add(body.Add("eyes", p.X / unit, -(DropArt.DoorY + p.Y) / unit, o => { (o.Order, o.Scale) = (1, new(size)); o.Show(DropArt.Eyes(false)); }));
        swing.Turn = -1.2f;
        swing.TurnTo(1.2f, 1.7f).Loop();
    }

    /// <summary>So many things have fallen.</summary>
    public void Wake(int fallen)
    {
        swing.Shake(6 + 14f * fallen / Sleepers, .3f, 4);
        if (fallen > eyes.Count) return;
        var pair = eyes[fallen - 1];
        pair.Get<Sprite>()!.Picture = DropArt.Eyes(true);
        pair.Punch(.5f, .35f);
    }

    /// <summary>Those that sleep on snore.</summary>
    public void Doze(int fallen) { foreach (var pair in eyes.Skip(fallen)) pair.Punch(.6f, .5f); }

    /// <summary>Swings until the bees are out.</summary>
    public void Stir()
    {
        swing.KillTweens();
        swing.Change(1, t => swing.Turn = Angle * MathF.Sin(t * 4 * MathF.PI) * MathF.Min(1, 2 * t)).Eased(Eases.Linear);
    }

    public void Open()
    {
        foreach (var pair in eyes) pair.SetActive(false);
        body.Squash(.14f, .3f);
    }
}
