/*
 * Draws the band that joins the letters of a word while the player picks them. Grow is called once
 * for each new letter: the first call builds the scene object, later ones lengthen the band and
 * put a fresh knob and letter on top. Leave ends the word, lets go of the object and leaves it to
 * its closing animation, so that the next Grow starts a new one. Draw stands apart from this state
 * and paints a finished ribbon straight onto a canvas.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Words.Search;

/// <summary>The stitched band over the letters of the word under way, its newest letter on a round knob.</summary>
public sealed class Ribbon : Component
{
    /// <summary>Shares of a tile.</summary>
    const float Wide = .77f, Knob = .53f, Letter = .62f;
    const float Lift = 12, GrowTime = .07f, FlashTime = .06f, SlackTime = .3f;

    /// <summary>
    /// Middles of the letters so far, in the order they were picked; Leave empties it, so the next
    /// word starts without a tail.
    /// </summary>
    readonly List<Vector2> points = [];
    /// <summary>
    /// Null between words, which is how Grow knows that it must build a new ribbon.
    /// </summary>
    SceneObject? shown;
    Engine.Stroke? band;
    SceneObject? knob;
    float size;

    /// <summary>The dark edge keeps the turns of a folded band apart.</summary>
    static Coat[] Cloth(Hue h) =>
    [
        new(Pal.Ink.Shadow.A(.2f), 1.06f) { Down = .26f }, new(h.Shadow.A(.8f), 1.14f) { Down = .08f }, new(h.Lip) { Down = .15f }, new(h.Lip) { Down = .08f }, new(h.Body),
        new(SKColors.White.A(.8f), .8f) { Dash = .13f, Gap = .13f, Cut = true }, new(h.Body, .7f),
        new(Pal.Mix(h.Body, h.Light, .35f), .5f), new(Pal.Mix(h.Body, h.Light, .6f), .26f),
    ];

    /// <summary>
    /// Only the first letter's hue colours the band, as its coats are set when it is built; the
    /// knob and the letter take the hue of each call.
    /// </summary>
    public void Grow(Vector2 to, char letter, float tile, Hue hue)
    {
        // Kept for Leave, which gets no tile size but has to narrow the band from its full width.
        size = tile;
        shown ??= Object.Add("ribbon", 0, -Lift, o =>
        {
            band = o.Add("band").Line([], tile * Wide, Cloth(hue));
            band.Round = tile * .06f;
        });
        // the band still grows when the player has already let go
        Vector2[] before = [.. points];
        // The first letter has no forerunner, so it starts and ends at its own place.
        Vector2 from = before.Length > 0 ? before[^1] : to;
        points.Add(to);
        knob?.Destroy();
        var line = band!;
        // Works on the copy in before, so a later change to points does not disturb this stretch.
        // The floor of .02 puts the moving end a little way past the previous letter from the
        // first step on.
        shown.Change(GrowTime, t => line.Points = [.. before, Vector2.Lerp(from, to, MathF.Max(t, .02f))]).Eased(Eases.OutQuad);
        line.Points = [.. before, from];
        knob = shown.Add("knob", to, o => { o.Order = 1; o.Show(KnobOf(hue, tile)); });
        knob.Scale = new(.8f);
        // Leave may have set the knob to null before the second half of this bounce begins, hence
        // the null check.
        knob.ScaleTo(1.15f, .07f).Then(() => knob?.ScaleTo(1, .07f));
        shown.Add("letter", to, o => { o.Order = 2; o.Show(LetterOf(letter, hue, tile)); });
    }

    /// <summary>
    /// Hue and tile size are part of the name because the drawing depends on both.
    /// </summary>
    static Picture KnobOf(Hue h, float tile) => new($"ribbon knob {h.Name} {tile:0.#}", Box(0, 0, tile * Knob * 2, tile * Knob * 2), c =>
    {
        float r = tile * Knob;
        using var p = Circle(0, 0, r);
        Toy(c, p, h with { Light = SKColors.White }, r * .17f);
        using var ring = Circle(0, 0, r * .82f);
        Line(c, ring, SKColors.White, r * .09f);
    });

    static Picture LetterOf(char letter, Hue h, float tile) => new($"ribbon letter {letter} {h.Name} {tile:0.#}", Box(0, 0, tile * .8f, tile * .8f),
        c => Title(c, letter.ToString(), 0, 0, tile * Letter, SKColors.White, SKColors.White, Deep(h), rim: .18f, lip: .05f));

    /// <summary>For still pictures: the whole ribbon with its word.</summary>
    public static void Draw(SKCanvas c, Hue h, string word, params SKPoint[] at)
    {
        // Needs at least one point, and word must have a letter for each point.
        using var line = Build(b => { b.MoveTo(at[0]); foreach (var q in at[1..]) b.LineTo(q); });
        using var band = Tube(line, 114);
        using var knob = Circle(at[^1].X, at[^1].Y, 78);
        // Band and knob become one outline, so that shadow and edge run round both without a line
        // where they meet.
        using var all = band.Op(knob, SKPathOp.Union)!;
        c.Save();
        c.Translate(0, -Lift);
        Shadow(c, all, 32, 26, Pal.Ink.Shadow.A(.55f));
        Toy(c, all, h, 17, 0, false);
        using (var seam = Tube(line, 84))
        using (var dash = SKPathEffect.CreateDash([15, 15], 0))
        using (var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 5.5f, StrokeCap = SKStrokeCap.Round, Color = SKColors.White.A(.8f), PathEffect = dash })
            c.DrawPath(seam, paint);
        Toy(c, knob, h with { Light = SKColors.White }, 13, 0, false);
        using (var ring = Circle(at[^1].X, at[^1].Y, 64)) Line(c, ring, SKColors.White, 7);
        for (int i = 0; i < at.Length; i++) Title(c, word[i].ToString(), at[i].X, at[i].Y, 96, SKColors.White, SKColors.White, Deep(h), rim: .18f, lip: .05f);
        c.Restore();
    }

    /// <summary>After a find it flashes and rolls up; else it goes slack and fades.</summary>
    public void Leave(bool found)
    {
        points.Clear();
        if (shown is not { } old) return;
        (shown, knob) = (null, null);
        if (found)
        {
            var line = band!;
            // Goes through a copy, since destroying children changes the list. Only the band stays
            // for the roll-up.
            foreach (var o in old.Children.ToArray()) if (o.Name != "band") o.Destroy();
            line.Coats = [new(SKColors.White)];
            // The start runs towards the end while the width falls to a tenth: with a tile of 100
            // it goes from 77 to 7.7. The cap of .99 keeps a last bit of band until the object is
            // destroyed.
            old.Change(.22f, t => (line.From, line.Width) = (MathF.Min(.99f, t), size * Wide * (1 - .9f * t))).After(FlashTime).Then(old.Destroy);
            return;
        }
        old.Shake(14, SlackTime, 3);
        old.MoveYTo(0, SlackTime).Eased(Eases.InQuad);
        // Starts at .21 s and takes .15 s, so it outlasts the shake and the drop, which end at .3
        // s; only then may the object go.
        old.FadeTo(0, SlackTime / 2).After(SlackTime * .7f).Then(old.Destroy);
    }
}
