using static Tessarine.Games.Antistress.Vegetables.VegArt;

namespace Tessarine.Games.Antistress.Vegetables;

/// <summary>A slice: it tips over, slides aside, rocks and lies still.</summary>
sealed class Slice : Component
{
    const float Large = 200, Lying = 154, Fall = .26f, Settle = .3f;

    public Vegetable Kind { get; set; }
    /// <summary>Its thickness beside the thickest.</summary>
    public float Girth { get; set; } = 1;
    public Vector2 To { get; set; }
    public int Number { get; set; }

    protected override void OnCreated()
    {
        Object.Show(new($"veg slice {Kind} {Number % 4}", Kit.Box(0, 20, 2 * Large, 2 * Large + 60), c => VegSlice(c, Kind, 0, 0, Large, .82f, 54, 0, Number % 4 * 23)));
        var from = Object.Position;
        float turn = (To.X < from.X ? -1 : 1) * (30 + Session.Looks.Next(20)), size = Girth * Lying / Large;
        Object.Scale = new(Girth);
        Object.Order = 4000;
        Object.Change(Fall, t =>
        {
            Object.Position = Vector2.Lerp(from, To, t) + new Vector2(0, -90 * 4 * t * (1 - t));
            Object.Turn = turn * t;
            Object.Scale = new(Girth + (size - Girth) * t);
        }).Eased(Eases.OutQuad).Then(() =>
        {
            Object.Order = (int)To.Y - 1000;
            float rest = Object.Turn;
            // it rocks twice and lies still
            Object.Change(Settle, t => Object.Turn = rest + 9 * (1 - t) * MathF.Sin(t * MathF.Tau * 2)).Eased(Eases.Linear);
        });
    }

    /// <summary>Makes room for the next vegetable.</summary>
    public void MakeRoom(Vector2 to, float after)
    {
        Object.MoveTo(to, .5f).After(after).Eased(Eases.InOutQuad);
        Object.ScaleTo(Girth * Lying / Large * .6f, .5f).After(after).Then(() => Object.Order = (int)to.Y - 1000);
    }
}
