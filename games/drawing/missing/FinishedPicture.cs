/*
 * Builds the finished picture as nested scene objects and poses them afresh each step from one
 * running age. Scenery, treats and foreground hang on the component's own object and stay put,
 * while the figure turns and scales about its feet and carries the missing part, which has its own
 * pivot. OnCreated reads Picture, so it must be set before then.
 */
namespace Tessarine.Games.Drawing.Missing;

/// <summary>The coloured picture alive: it hops for joy, breathes, and the part that was missing plays its joke now and then.</summary>
public sealed class FinishedPicture : Component
{
    const float Every = 2.5f, Lasts = 1.1f;
    const float HopTime = .36f, Hop = 12 * DrawnPicture.Scale, Squash = .04f, Breath = .012f, BreathTime = 2.8f;
    /// <summary>Where the figure stands, in units of the picture.</summary>
    static readonly Vector2 feet = new(0, 112);

    SceneObject figure = null!, part = null!;
    Treats? treats;
    float age;

    public DrawnPicture Picture { get; set; } = null!;

    protected override void OnCreated()
    {
        Object.Add("scenery", o => o.Show(PictureArt.Of(Picture, Layer.Scenery)));
        figure = Turning(Object, feet, 1);
        Still(figure, Layer.Behind, feet, 0);
        part = Turning(figure, Picture.Pivot - feet, 1);
        Still(part, Layer.Missing, Picture.Pivot, 0);
        Still(figure, Layer.Before, feet, 2);
        if (Picture.Treat != Treat.None) Object.Add("treats", o => { o.Order = 4; treats = o.Add(new Treats { Picture = Picture }); });
        Object.Add("foreground", o => { o.Order = 5; o.Show(PictureArt.Of(Picture, Layer.Foreground)); });
    }

    static SceneObject Turning(SceneObject parent, Vector2 at, int order) => parent.Add("turning", at * DrawnPicture.Scale, o => o.Order = order);
    /// <summary>
    /// Shifts the art back by its parent's pivot, so it lies where it was drawn while the parent
    /// scales or turns about that point. A layer with no parts gets no object.
    /// </summary>
    void Still(SceneObject parent, Layer layer, Vector2 from, int order)
    {
        if (Picture.Parts.Any(p => p.Layer == layer)) parent.Add($"{layer}", -from * DrawnPicture.Scale, o => { o.Order = order; o.Show(PictureArt.Of(Picture, layer)); });
    }

    protected override void OnStep()
    {
        age += Time.Delta;
        // The hop is a single half sine: highest at .18 s, and held at its end from .36 s on,
        // while the breath goes on.
        float hop = MathF.Sin(MathF.PI * MathF.Min(1, age / HopTime)), breath = Breath * MathF.Sin(age * MathF.Tau / BreathTime);
        var (lift, stretch) = (new Vector2(0, -Hop * hop), new Vector2(1 - Squash * hop - breath, 1 + Squash * hop + breath));
        // Remainder first, then division: at age 3.05 this is .55 / 1.1 = .5, and from 3.6 to 5 it
        // stays 1.
        float joke = MathF.Min(1, age % Every / Lasts);
        Play(joke, ref lift, ref stretch);
        treats?.Play(joke);
        figure.Position = feet * DrawnPicture.Scale + lift;
        figure.Scale = stretch;
    }

    /// <param name="t">From 0 to 1 while the joke lasts, and 1 until the next.</param>
    void Play(float t, ref Vector2 lift, ref Vector2 stretch)
    {
        // All three are 0 at t = 1, so jokes built on them end at rest and the next starts without
        // a jump.
        float once = MathF.Sin(MathF.PI * t), twice = MathF.Abs(MathF.Sin(MathF.Tau * t)), away = 1 - t;
        (part.Turn, part.Scale) = (0, Vector2.One);
        var home = (Picture.Pivot - feet) * DrawnPicture.Scale;
        part.Position = home;
        switch (Picture.Joke)
        {
            case Joke.Wag: part.Turn = 17 * MathF.Sin(3 * MathF.Tau * t) * away; break;
            case Joke.Nod: part.Turn = 9 * MathF.Sin(MathF.Tau * t); break;
            case Joke.Spin: part.Turn = 360 * Eases.InOutSine(t); break;
            case Joke.Pulse: part.Scale = new(1 + .13f * twice * (1 - .5f * t)); break;
            case Joke.Stretch: part.Scale = new(1 - .1f * once, 1 + .28f * MathF.Sin(3 * MathF.PI * t) * away); break;
            case Joke.Flicker: part.Scale = new(1 + .1f * MathF.Sin(40 * t) * once, 1 + .14f * MathF.Sin(31 * t) * once); break;
            // Two bounces, the second lower: 67.5 up at t = .25, 22.5 at .75.
            case Joke.Hop: part.Position = home + new Vector2(0, -90 * twice * away); break;
            case Joke.Roll: lift.X += 110 * MathF.Sin(MathF.Tau * t); break;
            case Joke.Tall: stretch *= new Vector2(1 - .05f * once, 1 + .1f * once); break;
            case Joke.Long: stretch *= new Vector2(1 + .1f * once, 1 - .05f * once); break;
            case Joke.Lift: lift.Y -= 110 * once; break;
        }
    }
}
