namespace Tessarine.Games.Antistress.Crocodile;

/// <summary>From the very second round on something lies on the tongue, each time something else. It leaves just before the mouth closes.</summary>
public sealed class Mouthful : Component
{
    const float Half = 88, Hop = 12, HopMore = 5, HopTime = .26f;
    /// <summary>It bounces off the nose, and on out of the picture.</summary>
    const float ToNose = .34f, Away = .46f, High = 240;
    const int Front = 35;
    static readonly Vector2 seat = new(540, 1204), nose = new(540, 640);
    static readonly string[] names =
    [
        "duck", "beachball", "snail", "teapot", "frog", "guitar", "mouse", "umbrella", "crab", "football",
        "chick", "toilet", "octopus", "cake", "hedgehog", "ufo", "monkey", "boots",
    ];
    static readonly Clip pokes = new("CrocGuest", s => s.Pop("G4", .06f).Marimba("D5", .3f, .6f).Level(.6f)),
        bounces = new("CrocBoing", s => s.Glide("G4", 784, .18f).Wood("C5", .06f).Loud(-23));

    /// <summary>Rounds that have been begun before, also on other days.</summary>
    public required int Round { get; set; }

    public static Picture Look(int round) => Catalogue.Picture(names[(round + names.Length - 1) % names.Length], Half);

    protected override void OnCreated()
    {
        Object.Position = seat;
        Object.Show(Look(Round));
    }

    public bool IsAt(Vector2 place) => Vector2.Distance(place, seat) < Half;

    public void Poke()
    {
        Session.Play(pokes);
        Jump(HopMore * 8);
    }

    /// <summary>Another tooth is gone: it gets more and more restless.</summary>
    public void Startle(int popped) => Jump(Hop + HopMore * popped);

    void Jump(float high) => Object.Change(HopTime, t => Object.Position = seat - new Vector2(0, high * 4 * t * (1 - t))).Eased(Eases.Linear).Then(() => Object.Squash(.12f, .16f));

    /// <summary>Out of the mouth, as part of the whole crocodile.</summary>
    public void Leave(SceneObject croc)
    {
        Object.KillTweens();
        Object.MoveTo(croc);
        (Object.Order, Object.Scale) = (Front, Vector2.One);
        var from = Object.Position;
        float side = Session.Looks.Next(2) * 2 - 1;
        Object.Change(ToNose, t => Object.Position = Vector2.Lerp(from, nose, t) - new Vector2(0, High * 4 * t * (1 - t))).Eased(Eases.Linear).Then(() =>
        {
            Session.Play(bounces);
            Object.Change(Away, t =>
            {
                Object.Position = nose + new Vector2(side * 760 * t, -1500 * t + 620 * t * t);
                Object.Turn = side * 400 * t;
            }).Eased(Eases.Linear).Then(Object.Destroy);
        });
    }
}
