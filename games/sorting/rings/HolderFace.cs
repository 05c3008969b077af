/*
 * Draws a living face on the ring holder and picks its expression anew on each step. Laugh and
 * Wince set a feeling with an end time; until then it outranks blinking, and after that the game's
 * state decides between scared and calm. OnStep reads the drag and the board from the game
 * manager, reduces them to a feeling and a rounded gaze, and replaces the pictures only when that
 * pair changes.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Sorting.Rings;

/// <summary>
/// The holder is somebody: its eyes follow the set that it has given away, and each clearing makes it laugh.
/// Its peg is the nose; the mouth shows while no ring lies on it.
/// </summary>
public sealed class HolderFace : Component
{
    const float Laughs = .8f, More = .2f, Winces = .5f, Blink = .12f, Hop = .22f, Appears = .3f;
    const float Apart = 68, Up = 178, Lid = 43, White = 33, Pupil = 19;
    /// <summary>How far it looks to each side, in steps.</summary>
    const int Steps = 4;
    /// <summary>
    /// Holds both eyes with a margin: 2 * (68 + 43) + 20 = 242 wide and 2 * 43 + 30 = 116 high,
    /// centred 178 above the holder.
    /// </summary>
    static readonly SKRect Area = Box(0, -Up, 2 * (Apart + Lid) + 20, 2 * Lid + 30);

    public required GameManager gameManager;
    Sprite eyes = null!, mouth = null!;
    Feeling feeling;
    /// <summary>
    /// Both are times on the game clock: when the feeling ends, and when the next blink starts.
    /// </summary>
    double until, blinks;
    (Feeling, int X, int Y)? shown;

    protected override void OnCreated()
    {
        mouth = Object.Add("mouth", 0, 66, o => o.Alpha = 0).Add<Sprite>();
        eyes = Object.Add("eyes").Add<Sprite>();
    }

    /// <summary>The longer the row of clearings, the longer.</summary>
    public void Laugh(int combo)
    {
        // A combo of 2 laughs for .8 + .2 * 2 = 1.2 seconds, while the hops stop at three.
        Feel(Feeling.Glad, Laughs + More * combo);
        eyes.Object.Change(Hop, t => eyes.Object.Y = t >= 1 ? 0 : -16 * MathF.Sin(t * MathF.PI)).Eased(Eases.Linear).Loop(Math.Min(combo, 3));
    }

    public void Wince() => Feel(Feeling.Dizzy, Winces);

    void Feel(Feeling now, float seconds) => (feeling, until) = (now, Time.Now + seconds);

    protected override void OnStep()
    {
        double now = Time.Now;
        // Each step covers 30 percent of the remaining way, so the mouth fades in and out softly.
        mouth.Object.Alpha += ((gameManager.IsAway ? 1 : 0) - mouth.Object.Alpha) * Appears;
        // Once a blink has lasted its .12 seconds, the next is set 2 to 5 seconds ahead.
        if (now > blinks + Blink) blinks = now + 2 + 3 * Session.Looks.NextSingle();
        // The order is the rank: a running feeling, then a blink, then fear of a tight board.
        var f = now < until ? feeling : now >= blinks ? Feeling.Asleep : gameManager.IsTight ? Feeling.Scared : Feeling.Calm;
        // at rest it looks at what it offers
        var to = gameManager.IsDragging ? gameManager.SetPlace - RingScene.Holder + new Vector2(0, Up) : new(0, 1);
        // The eyes sit Up above the holder, so that is added to aim from them. The small x keeps
        // an exact zero vector from normalizing to NaN.
        var look = Vector2.Normalize(to + new Vector2(.01f, 0)) * Steps;
        var next = (f, (int)MathF.Round(look.X), (int)MathF.Round(look.Y));
        // Rounding the gaze to whole steps makes small pointer moves end here without a new
        // picture.
        if (next == shown) return;
        shown = next;
        eyes.Picture = new($"rings eyes {next}", Area, c => Eyes(c, f, new Vector2(next.Item2, next.Item3) / Steps));
        // A blink leaves the mouth as it was, for only the eyes close.
        if (f != Feeling.Asleep) mouth.Picture = new($"rings mouth {f}", Box(0, 0, 280, 130), c => Mouth(c, f));
    }

    static void Mouth(SKCanvas c, Feeling f)
    {
        foreach (int side in new[] { -1, 1 }) { using var cheek = Oval(side * 104, -26, 26, 18); Fill(c, cheek, Pal.Guava.Body.A(.6f)); }
        if (f == Feeling.Glad)
        {
            using var laugh = Svg("M-58 -14 Q0 4 58 -14 Q50 50 0 50 Q-50 50 -58 -14 Z");
            Fill(c, laugh, Pal.Ink.Lip);
            using var tongue = Oval(0, 34, 28, 13);
            Fill(c, tongue, Pal.Cherry.Body);
            return;
        }
        // Calm gets a smile; scared and dizzy share the wavy line.
        using var line = Svg(f == Feeling.Calm ? "M-52 -8 Q0 44 52 -8" : "M-46 18 Q-23 -12 0 12 T46 12");
        Line(c, line, Pal.Ink.Lip, 12);
    }

    static void Eyes(SKCanvas c, Feeling f, Vector2 look)
    {
        foreach (int side in new[] { -1, 1 })
        {
            float x = side * Apart, y = -Up;
            using var lid = Circle(x, y, Lid);
            Toy(c, lid, Pal.Cream, 8, 0, false);
            if (f is Feeling.Glad or Feeling.Asleep or Feeling.Dizzy)
            {
                using var shut = f switch
                {
                    Feeling.Glad => Svg("M-22 8 Q0 -30 22 8", x, y, 1),
                    Feeling.Asleep => Svg("M-22 0 Q0 20 22 0", x, y, 1),
                    _ => side < 0 ? Svg("M-16 -16 L14 0 L-16 16", x, y, 1) : Svg("M16 -16 L-14 0 L16 16", x, y, 1),
                };
                Line(c, shut, Pal.Ink.Lip, 11);
                continue;
            }
            float pupil = f == Feeling.Scared ? Pupil * .7f : Pupil;
            // The pupil stays inside the white: a full look moves it 33 - 19 - 3 = 11, and the
            // smaller scared one about 16.7.
            var at = new Vector2(x, y) + look * (White - pupil - 3);
            using SKPath white = Circle(x, y, White), dark = Circle(at.X, at.Y, pupil), light = Circle(at.X + pupil * .35f, at.Y - pupil * .4f, pupil * .36f);
            Well(c, white, SKColors.White, 4);
            Fill(c, dark, Pal.Ink.Lip);
            Fill(c, light, SKColors.White);
        }
    }
}
