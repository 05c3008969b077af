/*
 * Throws small shapes out of a finished picture while its joke plays. OnCreated looks up the
 * picture's kind of treat and prepares the particles with one look; after that, Play is called
 * with the progress of the joke and emits whatever is due. The count in thrown carries over
 * between calls, and only a call with 1 or more clears it for the next joke.
 */
namespace Tessarine.Games.Drawing.Missing;

/// <summary>What a finished picture lets fly while its part plays its joke: drops, hearts, steam from a chimney.</summary>
public enum Treat { None, Drop, Heart, Leaf, Star, Puff, Snow, Sleep, Bubble, Note, Petal, Chip, Flame, Egg, Banana }

/// <summary>Throws the treats of one picture.</summary>
public sealed class Treats : Component
{
    /// <summary>Stage units a second.</summary>
    const float Rise = 330, Toss = 820, Aside = 420, Spread = 230;

    /// <param name="Each">So many a joke.</param>
    /// <param name="Floats">It rises and stays upright; anything else is tossed and falls.</param>
    sealed record Kind(Hue Hue, string Shape, int Each, bool Floats = false);

    /// <summary>
    /// Treat.None has no entry, so a picture without a treat must not get this component: the
    /// lookup in OnCreated would throw.
    /// </summary>
    static readonly Dictionary<Treat, Kind> kinds = new()
    {
        [Treat.Drop] = new(Pal.Sky, "M0 -10 C6 -2 8 2 8 5 C8 13 -8 13 -8 5 C-8 2 -6 -2 0 -10 Z", 8),
        [Treat.Heart] = new(Pal.Guava, "h 0 0 10", 4, true),
        [Treat.Leaf] = new(Pal.Fern, "M-11 7 C-9 -9 5 -11 12 -8 C10 5 2 12 -11 7 Z", 6),
        [Treat.Star] = new(Pal.Honey, "s 0 0 11", 7),
        [Treat.Puff] = new(Pal.Cream, "f 0 0 13 6", 5, true),
        [Treat.Snow] = new(Sketch.Hue("snow"), "s 0 0 9 6 .5 .2", 9),
        [Treat.Sleep] = new(Pal.Blueberry, "M-8 -9 L8 -9 L8 -4 L-1 4 L8 4 L8 9 L-8 9 L-8 4 L1 -4 L-8 -4 Z", 3, true),
        [Treat.Bubble] = new(Pal.Sky, "o 0 0 9", 5, true),
        [Treat.Note] = new(Pal.Grape, "o -4 7 6 5 & b 1 -3 4 20 2 & M-1 -13 Q10 -10 9 1 Q6 -5 -1 -5 Z", 3, true),
        [Treat.Petal] = new(Pal.Guava, "o 0 0 9 6", 7),
        [Treat.Chip] = new(Pal.Wood, "b 0 0 13 8 2", 7),
        [Treat.Flame] = new(Pal.Tangerine, "M0 -13 C10 -2 9 10 0 10 C-9 10 -10 -2 0 -13 Z", 6),
        [Treat.Egg] = new(Pal.Cream, "M0 -12 C8 -12 11 0 11 4 C11 14 -11 14 -11 4 C-11 0 -8 -12 0 -12 Z", 1),
        [Treat.Banana] = new(Pal.Honey, "M-12 -5 C-8 6 6 4 11 -9 C16 8 -6 18 -12 -5 Z", 2),
    };

    /// <summary>
    /// OnCreated reads it, so it has to be set in the initializer.
    /// </summary>
    public required DrawnPicture Picture { get; set; }
    Kind kind = null!;
    Particles pieces = null!;
    int thrown;

    protected override void OnCreated()
    {
        kind = kinds[Picture.Treat];
        var (hue, shape) = (kind.Hue, kind.Shape);
        pieces = Object.Add<Particles>(p =>
        {
            (p.Once, p.Gravity, p.Drag) = (false, kind.Floats ? -60 : 1500, kind.Floats ? .6f : .3f);
            // The box is 40 picture units wide, 196 on the stage, and leaves room round the
            // shapes, which are drawn about 0,0.
            p.Looks.Add(new($"treat {Picture.Treat}", Kit.Box(0, 0, 40 * DrawnPicture.Scale, 40 * DrawnPicture.Scale), c =>
            {
                c.Scale(DrawnPicture.Scale);
                using var outline = Shapes.Outline(shape);
                PictureArt.Colour(c, outline, hue);
            }));
        });
    }

    /// <param name="joke">From 0 to 1 while it lasts.</param>
    public void Play(float joke)
    {
        // Without this call at the end, thrown would stay at Each and the next joke would throw
        // nothing.
        if (joke >= 1) { thrown = 0; return; }
        // the last one leaves in time to be seen with the joke
        for (; thrown < kind.Each && joke * 1.4f >= (thrown + .5f) / kind.Each; thrown++)
        {
            var r = Session.Looks;
            // A treat sent to one side gets half the toss, so it flies flatter: 410 instead of
            // 820, before the random factor of .75 to 1.15. Floating ones spread by 92 instead of
            // 230.
            float across = Picture.TreatWay * Aside + (r.NextSingle() * 2 - 1) * Spread * (kind.Floats ? .4f : 1), up = kind.Floats ? Rise : Toss * (Picture.TreatWay == 0 ? 1 : .5f);
            // Upwards is negative here, against the positive gravity of tossed treats. With four
            // hearts, they leave at about .09, .27, .45 and .63 of the joke; a long frame may
            // release several at once.
            pieces.Emit(Picture.TreatFrom * DrawnPicture.Scale, new(across, -up * (.75f + .4f * r.NextSingle())), kind.Floats ? 1.5f : 1.2f, .8f + .4f * r.NextSingle(),
                kind.Floats ? 0 : r.Next(-260, 260), turn: kind.Floats ? r.Next(-12, 13) : null);
        }
    }
}
