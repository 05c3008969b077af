namespace Tessarine.Games.Antistress.Keyboards;

/// <summary>Whoever is called by name comes: a typed word of which there is a picture jumps out of the screen and sits on the keyboard.</summary>
public sealed class KeyGuest : Component
{
    const float R = 62, Larger = 1.5f, Flight = .5f, High = 90;
    const string First = "cat";
    static readonly Vector2 word = new(700, 330);
    static readonly Clip comes = new("KeyGuest", s => s.Pop("C5", .07f).At(.09f).Kalimba("E5", .3f).At(.18f).Kalimba("A5", .5f).Loud(-20)),
        lands = new("KeyGuestLands", s => s.Wood("C5", .05f).At(.05f).Wood("G5", .04f, .6f).Loud(-25));
    static readonly string[] names = [.. Catalogue.All.Where(n => n.All(char.IsAsciiLetter))];

    public required ToyFrame Toy { get; set; }
    readonly HashSet<string> been = [];
    SceneObject? guest;

    /// <summary>Who could be called next: first the one that belongs to the last guest.</summary>
    public string Next { get; private set; } = First;
    public string Name { get; private set; } = "";

    /// <summary>Another day somebody else is offered first.</summary>
    protected override void OnCreated() { if (Toy.Begun > 0) Next = names[Session.Looks.Next(names.Length)]; }

    /// <summary>A word has been finished.</summary>
    public void Call(string typed)
    {
        string name = typed.ToLowerInvariant();
        if (name == Name || !names.Contains(name)) return;
        Leave();
        Name = name;
        been.Add(name);
        string friend = Catalogue.Partner(name);
        string[] others = [.. names.Where(n => !been.Contains(n))];
        Next = names.Contains(friend) && !been.Contains(friend) ? friend : others.Length > 0 ? others[Session.Looks.Next(others.Length)] : First;
        Session.Play(comes);
        var from = word - Object.Position;
        guest = Object.Add("guest", from, o =>
        {
            (o.Layer, o.Scale) = (60, new(.3f));
            o.Show(Catalogue.Picture(name, R));
            o.ScaleTo(Larger, Flight / 2).Eased(Eases.OutQuad).Then(() => o.ScaleTo(1, Flight / 2).Eased(Eases.InQuad));
            o.Change(Flight, t => o.Position = from * (1 - t) - new Vector2(0, High * 4 * t * (1 - t))).Eased(Eases.Linear).Then(() =>
            {
                o.Squash(.2f, .25f);
                Session.Play(lands);
            });
        });
    }

    /// <summary>Touched, it hops.</summary>
    public bool Poke(Vector2 at)
    {
        if (guest.OrGone() is not { } o || Vector2.Distance(at, o.WorldPosition) > R * 1.3f) return false;
        Session.Play(lands);
        if (!o.Tweens().Any()) o.Change(.3f, t => o.Position = new(0, -High * 4 * t * (1 - t))).Eased(Eases.Linear).Then(() => o.Squash(.2f, .25f));
        return true;
    }

    /// <summary>It makes room with a leap.</summary>
    void Leave()
    {
        if (guest.OrGone() is not { } old) return;
        old.KillTweens();
        old.MoveBy(new Vector2(60, -260), .3f).Eased(Eases.OutQuad);
        old.ScaleTo(.001f, .3f).Eased(Eases.InQuad).Then(old.Destroy);
    }
}
