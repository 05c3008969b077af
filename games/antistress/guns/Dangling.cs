namespace Tessarine.Games.Antistress.Guns;

/// <summary>
/// From the second magazine on something dangles before the muzzle, each time something else. It swings with every ball,
/// and the last one knocks it off its string.
/// </summary>
public sealed class Dangling : Drawer
{
    const float Half = 90, Length = 400, Comes = .45f, Falls = 1.05f;
    /// <summary>How quickly it swings, and calms down; what a ball gives it.</summary>
    const float Swing = 42, Calming = 1.7f, Push = 1, Fastest = 1.5f;
    const int Front = 45;
    /// <summary>Each visit begins so many things further on.</summary>
    const int Onwards = 7;
    static readonly Vector2 nail = new(916, 170);
    /// <summary>Each has something in its middle, where the string ends.</summary>
    static readonly string[] names =
    [
        "piggybank", "cookie", "football", "teapot", "ufo", "tooth", "gift", "pineapple", "drum", "pizza", "bell", "robot", "melon", "clock", "cupcake",
        "toilet", "bauble", "guitar", "cheese", "rocket", "basketball", "umbrella", "trophy", "beachball",
    ];
    static readonly Clip hit = new("BlasterHit", s => s.Wood("E5", .05f).Thud("E4", .06f, .5f).Loud(-28)), off = new("BlasterOff", s => s.Glide("G4", 784, .2f).Loud(-24));

    SceneObject? thing;
    int next;
    float length, angle, speed;

    public required GamePlayManagerScript Guns { get; set; }
    /// <summary>Where a ball meets it; nothing while nothing hangs there.</summary>
    public Vector2? Place => thing?.Position;

    static Picture Look(int i) => Catalogue.Picture(names[i % names.Length], Half);

    protected override void OnCreated() => Session.Pictures.Prepare(Look(next = Guns.Toy.Begun * Onwards));

    /// <summary>The next one is let down.</summary>
    public void Come()
    {
        if (thing != null) return;
        (length, angle, speed) = (0, 0, Push / 2);
        thing = Object.Add("thing", nail);
        thing.Show(Look(next++));
        Session.Pictures.Prepare(Look(next));
        Object.Change(Comes, t => length = Length * t).Eased(Eases.OutBack);
    }

    /// <summary>A ball has met it.</summary>
    public void Hit(bool last)
    {
        if (thing is not { } hanging) return;
        Guns.Play(hit);
        speed = MathF.Min(speed + Push, Fastest);
        hanging.Squash(.14f, .16f);
        if (!last) return;
        thing = null;
        Guns.Play(off);
        var from = hanging.Position;
        // the string jumps up without it
        Object.Change(.16f, t => length = Length * (1 - t)).Eased(Eases.OutQuad);
        // towards the player in a high arc over everything, and down through the floor
        hanging.MoveTo(Object.Parent!);
        hanging.Order = Front;
        hanging.ScaleTo(1.6f, Falls);
        hanging.Change(Falls, t => (hanging.Position, hanging.Turn) = (from + new Vector2(-700 * t, -1790 * t + 2970 * t * t), -540 * t)).Eased(Eases.Linear).Then(hanging.Destroy);
    }

    protected override void OnStep()
    {
        speed += (-Swing * MathF.Sin(angle) - Calming * speed) * Time.Delta;
        angle += speed * Time.Delta;
        if (thing != null) thing.Position = End;
    }

    Vector2 End => nail + length * new Vector2(MathF.Sin(angle), MathF.Cos(angle));

    protected override void Paint(SKCanvas c)
    {
        if (length < 1) return;
        using var rope = Kit.Build(b => { b.MoveTo(nail.X, nail.Y); b.LineTo(End.X, End.Y); });
        Kit.Line(c, rope, Pal.Cream.Body, 9);
    }
}
