using static Tessarine.Games.Antistress.Vegetables.VegArt;

namespace Tessarine.Games.Antistress.Vegetables;

/// <summary>A slice: it tips over, slides aside, pushes others away, rocks and lies still.</summary>
sealed class Slice : Component
{
    const float Large = 200, Lying = 154, Fall = .26f, Settle = .3f, Near = 130, Push = 20;
    Action? landed;

    public Vegetable Kind { get; set; }
    /// <summary>Which of its vegetable's slices it is.</summary>
    public int Number { get; set; }
    /// <summary>Its thickness beside the thickest.</summary>
    public float Girth { get; set; } = 1;
    public Vector2 To { get; set; }
    public bool Lies { get; private set; }

    /// <summary>As it lies on the board: shown upright and at its own size it costs next to nothing.</summary>
    public static Picture Look(Vegetable kind, int number, float girth) => new($"veg slice {kind} {number}", Kit.Box(0, 16, 2 * Lying * girth, 2 * Lying * girth + 46),
        c => VegSlice(c, kind, 0, 0, Lying * girth, .82f, 42 * girth, 0, number % 4 * 23)) { Margin = 60 };

    protected override void OnCreated()
    {
        Object.Show(Look(Kind, Number, Girth));
        var from = Object.Position;
        float turn = (To.X < from.X ? -1 : 1) * (30 + Session.Looks.Next(20));
        Object.Scale = new(Large / Lying);
        Object.Order = 4000;
        Object.Change(Fall, t =>
        {
            Object.Position = Vector2.Lerp(from, To, t) + new Vector2(0, -90 * 4 * t * (1 - t));
            Object.Turn = turn * MathF.Sin(t * MathF.PI);
            Object.Scale = new(Large / Lying + (1 - Large / Lying) * t);
        }).Eased(Eases.OutQuad).Then(Land);
    }

    void Land()
    {
        Lies = true;
        Object.Order = (int)To.Y - 1000;
        // it rocks twice and lies still
        Object.Change(Settle, t => Object.Turn = 9 * (1 - t) * MathF.Sin(t * MathF.Tau * 2)).Eased(Eases.Linear);
        foreach (var other in Object.Parent!.All<Slice>()) if (other != this && other.Lies) other.GiveWay(To);
        landed?.Invoke();
    }

    /// <summary>One that comes down close by pushes it a little further away.</summary>
    void GiveWay(Vector2 from)
    {
        var away = To - from;
        if (away.Length() is < 1 or > Near) return;
        To += Vector2.Normalize(away) * Push;
        // neither off the board nor under the knife
        To = new(To.X < 540 ? Math.Clamp(To.X, 170, 310) : Math.Clamp(To.X, 770, 910), Math.Clamp(To.Y, 1150, 1700));
        Object.MoveTo(To, .12f).Eased(Eases.OutQuad);
    }

    /// <summary>Into the salad; one that still falls goes on from where it lands.</summary>
    public void Leave(SaladBowl bowl, float after, bool somersault = false)
    {
        if (!Lies) { landed = () => Leave(bowl, after, somersault); return; }
        Lies = false;
        if (somersault)
        {
            Object.KillTweens();
            Object.Change(SaladBowl.FlyTime, t => Object.Turn = (To.X < 540 ? 360 : -360) * t).Eased(Eases.Linear).Then(() => Object.Turn = 0);
        }
        bowl.Take(Object, Kind, after);
    }
}
