using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers.FallingBricks;

/// <summary>
/// All that is seen round the bricks: the board, the light down to where the falling one will lie, the goal pressed into the
/// floor, and the edge that breathes in danger.
/// </summary>
public sealed class Shaft : Component
{
    /// <summary>As long as no bricks lie as high as this row, the goal can be seen.</summary>
    const int GoalRow = 3;
    static readonly Clip heart = new("FallDanger", s => s.Thud("A2", .1f, .8f).Wood("A4", .07f, .5f).At(.18f).Thud("G2", .12f, .6f).Wood("G4", .07f, .4f).Loud(-29.5f));

    readonly List<SceneObject> rims = [];
    Sprite frame = null!, goal = null!, bar = null!;
    SceneObject danger = null!;

    public required FallingRules Rules { get; set; }

    protected override void OnCreated()
    {
        frame = Object.Add("frame").Add<Sprite>();
        bar = Object.Add("bar", o => (o.Order, o.Alpha) = (1, 0)).Add<Sprite>();
        goal = Object.Add("goal", 540, FallArt.GoalY, o => o.Order = 2).Add<Sprite>();
        danger = Object.Add("danger", o => { (o.Order, o.Alpha) = (2, 0); o.Show(new("fall danger", new(60, 330, 1020, 390), FallArt.Danger)); });
    }

    /// <param name="next">The number that the player hasn't made yet.</param>
    public void Dress(Hue floor, int next)
    {
        var edge = Pal.Ink with { Light = floor.Light, Body = Pal.Mix(floor.Lip, Pal.Ink.Body, .3f) };
        frame.Picture = new($"fall frame {floor.Name}", FallArt.Frame, c => FallArt.Board(c, edge, floor));
        bar.Picture = new($"fall bar {floor.Name}", new(-FallArt.Pitch / 2, 0, FallArt.Pitch / 2, FallArt.BarLength), c => FallArt.Bar(c, floor)) { Margin = 0 };
        goal.Picture = new($"fall goal {next} {floor.Name}", Box(0, 0, 420, 520), c => FallArt.Goal(c, next, floor));
    }

    /// <summary>The next goal takes the place of one that has been reached.</summary>
    public void Reached() => goal.Object.Punch(.35f, .4f).After(.5f);

    /// <summary>Light runs over the columns from the middle outwards.</summary>
    public void Flash() { for (int x = 0; x < FallingRules.Columns; x++) Flash(x, .06f * Math.Abs(x - FallingRules.Columns / 2)); }

    /// <summary>One column lights up.</summary>
    public void Flash(int column, float after = 0) => Object.Add("flash", FallArt.Place(new(column, 0)).X, FallArt.Ceiling, o =>
    {
        (o.Order, o.Alpha, o.Scale) = (1, 0, new(1, 1.32f));
        o.Add<Sprite>(s => s.Picture = bar.Picture);
        o.Change(.35f, t => o.Alpha = MathF.Sin(t * MathF.PI)).After(after).Then(o.Destroy);
    });

    /// <summary>Light down to where the falling brick will lie, and a rim round each that it will join.</summary>
    public void Light()
    {
        Clear();
        var at = Rules.Landing;
        float floor = FallArt.Place(at).Y + 93;
        bar.Object.Y = FallArt.Ceiling;
        if (bar.Object.Alpha == 0) bar.Object.X = FallArt.Place(at).X; else bar.Object.MoveXTo(FallArt.Place(at).X, GameControllerFallingBricks.SlideTime).Eased(Eases.OutQuad);
        bar.Object.Scale = new(1, (floor - FallArt.Ceiling) / FallArt.BarLength);
        bar.Object.FadeTo(1, .1f);
        foreach (var s in Rules.Field.GetAdjacentCoords(at).Where(s => Rules.Field[s] == Rules.Current))
            rims.Add(Object.Add("rim", FallArt.Place(s), o => { o.Order = 3; o.Show(new("fall rim", Box(0, 10, 200, 210), FallArt.Rim)); }));
    }

    public void Unlight()
    {
        bar.Object.FadeTo(0, .1f);
        Clear();
    }

    void Clear()
    {
        foreach (var rim in rims) rim.Destroy();
        rims.Clear();
    }

    /// <summary>The bricks lie anew: they may hide the goal, and the upper edge breathes when the next one has hardly room.</summary>
    public void Settle()
    {
        goal.Object.FadeTo(Rules.Field.Bricks.Any(s => s.Y >= GoalRow && s.X is > 0 and < FallingRules.Columns - 1) ? 0 : 1, .2f);
        danger.KillTweens();
        danger.Alpha = 0;
        if (!Rules.IsTight) return;
        danger.Change(1.2f, t => danger.Alpha = .5f - .5f * MathF.Cos(t * MathF.Tau)).Eased(Eases.Linear).Loop();
        Session.Play(heart);
    }
}
