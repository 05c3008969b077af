/*
 * Builds a face from a body picture and separate child objects for its features, so that each can
 * move alone. Build cuts the drawing of the mood into features as acts tells, and Show throws them
 * away and builds those of another mood. Play moves the head by the first word of the act and
 * hands each feature to Move, while OnStep counts down to the next blink. Both look at busyUntil,
 * so that an expression is neither started twice nor disturbed by a timed blink.
 */
using System.Globalization;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Mixer;

/// <summary>A face of the mixer whose features move by themselves: it blinks, and plays its expression whenever it is asked or poked.</summary>
public sealed class LiveFace : Component
{
    /// <summary>Seconds that an expression plays, and the least and the most between two blinks.</summary>
    public const float PlayTime = .8f;
    const float LidTime = .06f, SoonestBlink = 1.6f, LatestBlink = 4.2f;

    /// <summary>
    /// How each expression plays: what the head does, then its features from back to front, each with what it does and how many
    /// statements of the drawing belong to it. Eyes are marked by "blink".
    /// </summary>
    static readonly Dictionary<string, string> acts = new()
    {
        ["happy"] = "jump, blink 1, widen 1",
        ["sad"] = "droop, blink 1, frown 1, tremble 1",
        ["laugh"] = "nod, still 2, talk 3",
        ["love"] = "jump, talk 2, beat 1",
        ["cool"] = "nod, widen 1, slip 2",
        ["wink"] = "lean, blink 2, still 2, lick 1",
        ["sleepy"] = "droop, still 2, yawn 1, swell 2",
        ["angry"] = "shake, frown 1, blink 1, tremble 1",
        ["wow"] = "jump, blink+swell 2, gape 2",
        ["cry"] = "droop, blink 1, tremble 1, drip 1",
        ["dizzy"] = "lean, spin 1, tremble 1",
        ["starry"] = "jump, talk 2, spin 1",
        ["silly"] = "lean, blink 1, blink+roll 1, blink 1, blink+roll 1, still 1, lick 1",
        ["kiss"] = "lean, still 1, blink 2, beat 1, fly 1",
        ["nerd"] = "nod, blink 1, widen 2, lift 2",
        ["pirate"] = "lean, still 1, blink 2, widen 1, lift 1",
        ["fangs"] = "jump, blink 1, widen 1, bite 1",
        ["moustache"] = "nod, blink 1, still 1, wag 1",
        ["clown"] = "nod, blink 1, still 1, beat 2",
        ["grin"] = "shake, blink 1, tremble 3",
        ["shy"] = "lean, beat 1, still 1, widen 1",
        ["scared"] = "shake, blink+swell 1, blink+shrink 1, tremble 1",
        ["sick"] = "droop, still 2, tremble 1, wag 2",
        ["bored"] = "droop, blink 1, blink+roll 1, still 1, widen 1",
    };

    /// <summary>
    /// In the order of drawing, back to front. Side is -1 for the mirrored half of a pair and 1 for
    /// everything else.
    /// </summary>
    readonly List<(SceneObject Object, string Does, int Side)> features = [];
    string head = "";
    /// <summary>
    /// unit is the length of one unit of the drawing on this face; home is the height to which a
    /// jump returns.
    /// </summary>
    float unit, untilBlink, home;
    double busyUntil;

    public required int Body { get; init; }
    /// <summary>
    /// Change it through Show once the face is created, since setting it alone leaves the old
    /// features in place.
    /// </summary>
    public required int Mood { get; set; }
    /// <summary>Half its height.</summary>
    public required float Half { get; init; }
    /// <summary>
    /// Called just when a press really starts the expression, not while one still plays.
    /// </summary>
    public Action Poked { get; set; } = () => { };

    protected override void OnCreated()
    {
        // The object must already stand in its place, because a jump sets Y from this value and
        // not from the current one.
        home = Object.Y;
        Object.Show(Faces.Body(Body, Half));
        Object.Add<Touch>(t => t.Area = Box(0, 0, 1.7f * Half, 1.7f * Half)).Pressed += _ => { if (Play()) Poked(); };
        Build();
        untilBlink = SoonestBlink;
    }

    /// <summary>Another expression, at once.</summary>
    public void Show(int mood)
    {
        if (mood == Mood) return;
        Mood = mood;
        foreach (var f in features) f.Object.Destroy();
        features.Clear();
        // The new expression may play at once, even if the old one was cut short.
        busyUntil = 0;
        Build();
    }

    void Build()
    {
        var (name, statements, at) = Faces.Features(Body, Mood);
        // A mood without an entry in acts throws here, so a new one in the catalogue needs its
        // line there too.
        string[] parts = acts[name].Split(", ");
        head = parts[0];
        // With Half 100 and a face size of 1.12 this gives 2.24.
        unit = Half / 50 * at.Size;
        int from = 0;
        foreach (string part in parts[1..])
        {
            string[] words = part.Split(' ');
            int count = int.Parse(words[1], CultureInfo.InvariantCulture);
            // For "happy" the first statement goes to "blink 1" and the second to "widen 1".
            // Counts that add up to more than the statements throw; statements left over are not
            // drawn.
            string[] drawn = statements[from..(from + count)];
            // each eye or tear moves round its own middle
            bool pair = drawn.All(d => d.StartsWith('*'));
            // The star is dropped because the loop below draws the two halves itself, the second
            // one mirrored.
            string text = string.Join("; ", pair ? drawn.Select(d => d[1..]) : drawn);
            var middle = Middle(text);
            for (int side = 1; side >= (pair ? -1 : 1); side -= 2)
            {
                // The painter may run after the loop has moved on, so it needs its own copy of
                // side: even a single feature leaves side at -1, which would mirror it.
                var (x, mirror, scale) = (middle.X * side, side, unit);
                var o = Object.Add(words[0], new Vector2(at.X, at.Y) * Half / 50 + new Vector2(x, middle.Y) * unit, f => f.Order = from + 1);
                // The body is not in the key, as it changes only the feature's place and its unit,
                // and the unit is there.
                o.Show(new($"feature {name} {from} {side} {unit}", Box(0, 0, 70 * unit, 60 * unit), c =>
                {
                    if (mirror < 0) c.Scale(-1, 1);
                    // Shifted back by its middle, so that the feature lies round its object's
                    // origin and grows and turns about itself.
                    Sketch.Paint(c, text, -middle.X * scale, -middle.Y * scale, scale);
                }));
                features.Add((o, words[0], side));
            }
            from += count;
        }
    }

    /// <summary>Of the first statement: of the mouth, not of the tongue in it.</summary>
    static Vector2 Middle(string text)
    {
        // The first word is split from the rest, which holds the numbers or the outline.
        string[] words = text.Split(';')[0].TrimStart('*').Split(' ', 2);
        float N(int i) => float.Parse(words[1].Split(' ')[i], CultureInfo.InvariantCulture);
        if (words[0] == "eyes") return new(0, N(1));
        if (words[0] == "smile") return new(N(0), N(1));
        using var shape = Shapes.Outline(words[1]);
        // A star still here means a group of mixed statements; its first one belongs to both
        // sides, so the middle lies at x 0.
        return text.StartsWith('*') ? new(0, shape.TightBounds.MidY) : new(shape.TightBounds.MidX, shape.TightBounds.MidY);
    }

    protected override void OnStep()
    {
        untilBlink -= Time.Delta;
        if (untilBlink > 0) return;
        // A draw of .5 gives 1.6 + 2.6 * .5 = 2.9 seconds.
        untilBlink = SoonestBlink + (LatestBlink - SoonestBlink) * Session.Looks.NextSingle();
        // A blink that falls due during an expression is left out, not put off.
        if (Time.Now > busyUntil) Blink();
    }

    public void Blink()
    {
        // The prefix also catches "blink+roll" and its like. Lids close in .06 seconds and open in
        // .09.
        foreach (var (o, does, _) in features)
            if (does.StartsWith("blink", StringComparison.Ordinal)) o.ScaleTo(new Vector2(1, .08f), LidTime).Then(() => o.ScaleTo(1, 1.5f * LidTime));
    }

    /// <summary>Plays its expression once; false while it still does.</summary>
    public bool Play()
    {
        if (Time.Now < busyUntil) return false;
        busyUntil = Time.Now + PlayTime;
        switch (head)
        {
            // Two hops, the second lower: with Half 100 about 17.5 at t .25 and 12.5 at t .75. The
            // sine is back at 0 when t is 1, so the head ends at home, .7 seconds after the start.
            case "jump": Object.Squash(.07f, .16f); Object.Change(.6f, t => Object.Y = home - .2f * Half * (1 - .5f * t) * MathF.Abs(MathF.Sin(t * MathF.Tau))).Eased(Eases.Linear).After(.1f); break;
            case "nod": Object.Squash(.06f, .2f).Loop(4); break;
            case "droop": Object.Squash(.07f, PlayTime); break;
            case "shake": Object.Shake(.07f * Half, PlayTime, 9); break;
            // "lean" comes here, as does any word without a case.
            default: Object.Shake(.12f * Half, PlayTime, 2); break;
        }
        // "blink+roll" plays as "roll". Plain "blink" and "still" have no case in Move, so those
        // features rest.
        foreach (var (o, does, side) in features) Move(o, does.Replace("blink+", ""), side);
        return true;
    }

    void Move(SceneObject o, string does, int side)
    {
        const float half = PlayTime / 2, beat = PlayTime / 4;
        // Out and back are one leg each, hence twice the times; by is in units of the drawing.
        void There(Vector2 by, float seconds, int times = 1) => o.MoveBy(by * unit, seconds / 2).Eased(Eases.InOutSine).Loop(2 * times);
        switch (does)
        {
            case "widen": o.Punch(.35f, PlayTime); break;
            case "talk": o.Squash(-.24f, beat).Loop(4); break;
            case "tremble": o.Shake(2.2f * unit, PlayTime, 9); break;
            case "beat": o.Punch(.4f, half).Loop(2); break;
            case "swell": o.Punch(.26f, PlayTime); break;
            case "shrink": o.Punch(-.45f, PlayTime); break;
            case "gape": o.Squash(-.4f, PlayTime); break;
            case "yawn": o.Punch(2.2f, PlayTime); break;
            case "bite": o.Squash(-.5f, beat).Loop(3); There(new(0, 2), beat, 3); break;
            case "lick": o.Squash(-.55f, half).Loop(2); There(new(0, 4), half, 2); break;
            case "frown": There(new(0, 4), half, 2); break;
            case "slip": There(new(0, 12), PlayTime); break;
            case "lift": There(new(0, -10), PlayTime); break;
            // The side sends the two tears of a pair apart.
            case "drip": There(new(2 * side, 12), half, 2); break;
            case "fly": There(new(12, -26), PlayTime); o.Punch(.8f, PlayTime); break;
            // Set back to 0, or the next turn to 360 would start where it ends and show nothing.
            case "spin": o.TurnTo(360 * side, PlayTime).Then(() => o.Turn = 0); break;
            // .1 + 3 * .2 + .1 seconds fill the .8 of PlayTime.
            case "wag": o.TurnTo(14, beat / 2).Eased(Eases.InOutSine).Then(() => o.TurnTo(-14, beat).Eased(Eases.InOutSine).Loop(3).Then(() => o.TurnTo(0, .1f))); break;
            case "roll":
                var from = o.Position;
                // Cosine less 1 is 0 at both ends, so the eye starts and stops at its own place
                // without a jump.
                o.Change(PlayTime, t => o.Position = from + 3.4f * unit * new Vector2(MathF.Cos(t * MathF.Tau) - 1, MathF.Sin(t * MathF.Tau)));
                break;
        }
    }
}
