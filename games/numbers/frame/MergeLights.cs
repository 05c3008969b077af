using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers;

/// <summary>The light and the words of a merge, and of a board that begins.</summary>
static class MergeLights
{
    const int MostLinks = 5;
    /// <summary>How far beside a brick its points rise; behind this edge of the board to the left.</summary>
    const float Beside = 115, PointsEdge = 850;

    static readonly Picture halo = new("merge glow", Box(0, 0, 400, 400), c =>
    {
        using var disc = Circle(0, 0, 120);
        Fill(c, disc, SKColors.White.A(.85f), 50);
    })
    { Shrink = 4 };

    /// <summary>A flash behind the raised brick, wider with each link of the chain.</summary>
    public static void Glow(this SceneObject board, Vector2 at, int link, int order) => board.Add("glow", at, o =>
    {
        (o.Order, o.Scale) = (order, new(.5f));
        o.Show(halo);
        o.ScaleTo(1 + .22f * (Math.Min(MostLinks, link) - 1), .16f).Eased(Eases.OutQuad);
        o.FadeTo(0, .3f).After(.1f).Then(o.Destroy);
    });

    /// <summary>What the chain has earned so far rises beside the brick, whose number stays in sight.</summary>
    public static SceneObject Points(this SceneObject board, Vector2 at, long earned, Hue hue, int link, int order) =>
        board.Add("points", at + new Vector2(at.X > PointsEdge ? -Beside : Beside, -60), o =>
        {
            float size = 62 + 10 * Math.Min(MostLinks, link);
            string text = $"+{earned}";
            (o.Order, o.Scale) = (order, new(.001f));
            o.Show(new($"points {text} {hue.Name} {size}", Box(0, 0, TitleWidth(text, size) + size * .5f, size * 1.6f), c =>
                Title(c, text, 0, 0, size, SKColors.White, hue.Light, Deep(hue), rim: .25f)));
            o.ScaleTo(1, .18f).Eased(Eases.OutBack).After(.06f);
            o.MoveYTo(at.Y - 150, .5f).Eased(Eases.OutQuad).After(.06f);
            o.FadeTo(0, .15f).After(.48f).Then(o.Destroy);
        });

    /// <summary>A cell lights up for a moment.</summary>
    public static void Flash(this SceneObject board, Vector2 at, float after) => board.Add("flash", at, o =>
    {
        (o.Alpha, o.Scale) = (0, new(.6f));
        o.Show(halo);
        o.Change(.4f, t => o.Alpha = .55f * MathF.Sin(t * MathF.PI)).Eased(Eases.Linear).After(after).Then(o.Destroy);
    });
}
