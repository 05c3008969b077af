/*
 * Holds the sounds of the drawing game as recipes for a synthesizer. Scratch and Flood are clips
 * of their own, while the voices are written as short recipes under a name, turned into clips when
 * the class is initialized and fetched through Of. Tremble and Rub serve recipes that a plain
 * chain of notes can't express: a bleating tone and the noise of the pencil.
 */
namespace Tessarine.Games.Drawing.Missing;

/// <summary>What the pictures say when they are whole, each in two or three soft tones, and the sounds of pencil and paint.</summary>
static class Voices
{
    /// <summary>Lead on paper: breathing noise, without a seam.</summary>
    public static readonly Clip Scratch = new("PencilScratch", s => s.Add(.8f, 1, Rub).Loop(.8f).Dull(3200).Level(.85f));
    /// <summary>
    /// The whoosh climbs from 260 to 1500 with a gurgle under it, and two plips, C5 and then G5,
    /// close it as the paint settles.
    /// </summary>
    public static readonly Clip Flood = new("PaintFlood", s => s.Whoosh(.7f, .8f, 260, 1500, 1.2f).At(.08f).Gurgle(.5f, .4f, 300, 620)
        .At(.5f).Plip("C5", .1f, .3f).At(.6f).Plip("G5", .1f, .3f).Level(.6f));

    /// <summary>
    /// At gives a time in seconds from the start of the clip, as the loops with i times a step
    /// show, so it isn't added to the one before. Glide begins at a Pitch, written as a name or a
    /// number, and ends at a frequency in hertz. The closing ToDictionary wraps each recipe and
    /// sets its level to .7 last, so a recipe needs no overall level. A name entered twice raises
    /// no error: the later recipe replaces the earlier one.
    /// </summary>
    static readonly Dictionary<string, Clip> voices = new Dictionary<string, Action<Synth>>
    {
        ["arf"] = s => s.Glide("D4", 210, .12f).At(.2f).Glide("E4", 220, .14f),
        ["baa"] = s => Tremble(s, "A4", 7, .55f),
        ["beep"] = s => s.Marimba("C5", .2f).At(.12f).Marimba("G5", .2f).At(.24f).Marimba("E5", .35f),
        ["bell"] = s => s.Bell("E5", .7f).At(.28f).Bell("C5", .9f),
        ["boing"] = s => s.Glide("C4", 620, .12f).At(.1f).Glide("G4", 250, .3f),
        ["bubble"] = s => s.Plip("C4", .12f).At(.12f).Plip("E4", .12f).At(.22f).Plip("A4", .14f),
        ["buzz"] = s => Tremble(s, "C4", 18, .6f),
        ["chatter"] = s => { for (int i = 0; i < 5; i++) s.At(i * .09f).Glide(67 + i % 2 * 4, 520 + 60 * (i % 2), .07f); },
        ["cheep"] = s => s.Glide("C6", 1500, .07f).At(.14f).Glide("D6", 1600, .09f),
        ["chime"] = s => s.Bell("G5", .5f, .7f).At(.1f).Bell("C6", .6f, .7f).At(.2f).Bell("E6", .9f, .7f).Reverb(.2f),
        ["cluck"] = s => s.Pop("E4", .06f).At(.13f).Pop("E4", .06f).At(.26f).Glide("A4", 760, .18f),
        ["croak"] = s => s.Ratchet(7, .028f).Glide("C3", 150, .22f, .6f).At(.32f).Ratchet(9, .026f).Glide("D3", 170, .26f, .6f),
        ["crunch"] = s => s.Ratchet(3, .06f).At(.22f).Ratchet(4, .05f),
        ["ding"] = s => s.Wood("C4", .08f).At(.03f).Bell("G5", 1.1f),
        ["drip"] = s => s.Plip("G4", .1f).At(.18f).Plip("C5", .1f).At(.34f).Plip("E5", .12f),
        ["grunt"] = s => s.Glide("D3", 120, .3f).Glide("A4", 360, .28f, .5f).At(.3f).Glide("E3", 110, .4f).Glide("B4", 330, .36f, .5f),
        ["hoot"] = s => s.Glide("E4", 300, .2f).At(.3f).Glide("E4", 262, .5f),
        ["honk"] = s => s.FeltPiano("F4", .2f).FeltPiano("A4", .2f).At(.2f).FeltPiano("F4", .35f).FeltPiano("A4", .35f),
        ["hum"] = s => s.Pluck("C4", .3f).At(.16f).Pluck("E4", .3f).At(.32f).Pluck("G4", .6f),
        ["jingle"] = s => { for (int i = 0; i < 6; i++) s.At(i * .1f).Bell(i % 2 == 0 ? "E6" : "C6", .2f, .5f); },
        ["knock"] = s => s.Wood("A3", .09f).At(.16f).Wood("A3", .09f).At(.32f).Wood("C4", .1f),
        ["miaow"] = s => s.Glide("E4", 700, .2f, .8f).At(.17f).Glide("F5", 370, .42f),
        ["munch"] = s => s.Felt(.08f, 1, 1800).Wood("E3", .05f).At(.18f).Felt(.08f, 1, 1500).Wood("D3", .05f).At(.36f).Felt(.1f, 1, 1800).Wood("E3", .05f),
        ["oink"] = s => s.Glide("A3", 330, .1f).At(.13f).Glide("D4", 200, .14f).At(.34f).Glide("A3", 360, .16f),
        ["quack"] = s => s.Glide("A4", 300, .11f).At(.17f).Glide("A4", 290, .12f).At(.34f).Glide("G4", 250, .18f),
        ["ring"] = s => { for (int i = 0; i < 10; i++) s.At(i * .055f).Bell(i % 2 == 0 ? "A5" : "G5", .12f, .6f); },
        ["roar"] = s => s.Whoosh(.7f, .7f, 180, 520).Whoosh(.7f, .7f, 800, 1300).Glide("A2", 160, .6f).Glide("E4", 480, .5f, .4f),
        ["rustle"] = s => s.Felt(.16f, .8f, 3000).At(.14f).Felt(.2f, 1, 3600).At(.34f).Felt(.16f, .6f, 2800),
        ["scribble"] = s => { for (int i = 0; i < 5; i++) s.At(i * .1f).Felt(.08f, 1, i % 2 == 0 ? 3400 : 2600); },
        ["slurp"] = s => s.Whoosh(.4f, .6f, 400, 1900).At(.4f).Plip("C5", .1f),
        ["snap"] = s => s.Thud("C3", .16f).At(.18f).Thud("D3", .16f).At(.36f).Wood("C4", .07f).Wood("G4", .07f),
        ["sneeze"] = s => s.Glide("C4", 420, .3f, .6f).At(.36f).Whoosh(.16f, 1, 900, 2400).Glide("G5", 500, .12f),
        ["snore"] = s => s.Creak(.6f, .5f, 70).At(.7f).Whoosh(.5f, .5f, 600, 250),
        ["sonar"] = s => s.Bell("C5", .9f).At(.5f).Bell("C5", .9f, .4f).Reverb(.3f),
        ["splash"] = s => s.Whoosh(.35f, .8f, 400, 2000).At(.2f).Plip("C4", .14f).At(.32f).Plip("G4", .12f).At(.4f).Plip("C5", .1f),
        ["squeak"] = s => s.Glide("C6", 1350, .08f).At(.13f).Glide("E6", 1100, .12f),
        ["tada"] = s => s.Marimba("G4", .2f).At(.14f).Marimba("C5", .7f).Bell("E5", .8f, .6f).Bell("G5", .8f, .5f).Reverb(.15f),
        ["thunder"] = s => s.Thud("C2", .5f).Felt(.5f, .7f, 500).Felt(.2f, 1, 2200).At(.12f).Thud("E2", .5f, .7f).At(.3f).Felt(.5f, .4f, 300),
        ["toot"] = s => s.FeltPiano("E4", .3f).FeltPiano("G4", .3f).Whoosh(.3f, .2f).At(.36f).FeltPiano("E4", .7f).FeltPiano("G4", .7f).Whoosh(.6f, .2f),
        ["trill"] = s => { for (int i = 0; i < 7; i++) s.At(i * .06f).Kalimba(i % 2 == 0 ? "E5" : "G5", .25f); },
        ["trumpet"] = s => s.Glide("C4", 390, .14f).At(.12f).Glide("G4", 700, .5f).At(.12f).Glide("E4", 520, .5f, .5f),
        ["whistle"] = s => s.Glide("G5", 1150, .6f).Whoosh(.6f, .35f, 900, 2200),
        ["whoosh"] = s => s.Whoosh(.6f, 1, 300, 1700).At(.3f).Glide("C4", 560, .4f, .4f),
        ["woof"] = s => s.Glide("C4", 170, .13f).Felt(.06f, .4f, 900).At(.24f).Glide("D4", 180, .16f).Felt(.06f, .4f, 900),
    }.ToDictionary(v => v.Key, v => new Clip($"Picture {v.Key}", s => { v.Value(s); s.Level(.7f); }));

    /// <summary>
    /// Names are case-sensitive, and an unknown one throws, so a picture's Voice must match a key
    /// above exactly.
    /// </summary>
    public static Clip Of(string name) => voices[name];

    /// <summary>
    /// Repeats one short glide that sinks by 7 percent, for instance from 440 to about 409 hertz
    /// for A4.
    /// </summary>
    static void Tremble(Synth s, Pitch note, int times, float seconds)
    {
        // For "baa", 7 glides in .55 seconds start about .079 apart and last .098 each. The extra
        // quarter makes neighbours overlap, which avoids gaps, and lets the last one run slightly
        // past the given time.
        float each = seconds / times;
        for (int i = 0; i < times; i++) s.At(i * each).Glide(note, note.Hertz * .93f, each * 1.25f);
    }

    /// <summary>
    /// Fills the span with softened noise that swells and fades.
    /// </summary>
    static void Rub(Span<float> sound, int rate)
    {
        // The fixed seed makes the noise come out the same at each run on the same random
        // generator.
        var grain = new Random(11);
        float soft = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            // Moves 45 percent of the way towards a new random value, which takes the sharpness
            // off the noise: from 0, a value of .6 gives .27. As a blend of values between -1 and
            // 1, soft can't leave that range.
            soft += (grain.NextSingle() * 2 - 1 - soft) * .45f;
            // The factor swings between .4 and 1, so the result stays within -1 and 1 too. Five
            // whole swings fit the span whatever its length; a fraction would make the loudness
            // jump where the loop starts again.
            sound[i] = soft * (.7f + .3f * MathF.Sin(MathF.Tau * 5 * i / sound.Length));
        }
    }
}
