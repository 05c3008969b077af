namespace Tessarine.Games.Antistress.Crocodile;

/// <summary>One tooth. Nothing tells whether it is the trap.</summary>
public sealed class TeethBlast : Component
{
    const float Reach = 66, Sink = 12, FlyTime = .42f;

    /// <summary>Its place in the gum, from the upper left round the mouth.</summary>
    public int Number { get; set; }
    public bool isBlast { get; set; }
    bool IsUpper => Number < 7;

    float turn;
    Vector2 middle;

    protected override void OnCreated()
    {
        var at = CrocArt.CrocGumAt(CrocArt.CrocTeeth[Number], 8);
        turn = CrocArt.CrocInward(at);
        Object.Position = new(at.X, at.Y);
        var way = new Vector2(CrocArt.CrocX - at.X, CrocArt.CrocY - at.Y);
        middle = Object.Position + Vector2.Normalize(way) * 44;
        // each has its own picture: light and lip stay where they are
        Object.Show(new($"croc tooth {Number}", Kit.Box(0, 0, 300, 300), c => CrocArt.CrocTooth(c, 0, 0, turn)));
    }

    public bool IsAt(Vector2 place) => Vector2.Distance(place, middle) < Reach;

    /// <summary>Gives way a little before it springs out and tumbles through the mouth.</summary>
    public void Pop()
    {
        var (from, away) = (Object.Position, Vector2.Normalize(Object.Position - middle));
        Object.SetActive(false);
        Object.Parent!.Add("flying tooth", from.X, from.Y, o =>
        {
            o.Order = 30;
            o.Show(new($"croc tooth {Number}", Kit.Box(0, 0, 300, 300), c => CrocArt.CrocTooth(c, 0, 0, turn)));
            float aside = Session.Looks.Next(-160, 161), far = IsUpper ? 620 : 520;
            o.Change(FlyTime, t =>
            {
                // 40 ms of sinking, then the jump
                float s = MathF.Max(0, t - .1f) / .9f;
                o.Position = t < .1f ? from + away * Sink * t * 10 : from + new Vector2(aside * s, IsUpper ? -90 * MathF.Sin(s * MathF.PI) + far * s * s : -far * MathF.Sin(s * 2.2f));
                o.Turn = 300 * s * MathF.Sign(aside + .5f);
                o.Alpha = MathF.Min(1, 3 * (1 - t));
                o.Scale = new(1 + .25f * s);
            }).Eased(Eases.Linear).Then(o.Destroy);
        });
    }
}
