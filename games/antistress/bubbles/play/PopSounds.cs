namespace Tessarine.Games.Antistress.Bubbles;

/// <summary>
/// The pops. One after the other they walk up a scale and down again, so that a stroke is a little tune; those of a
/// quick stroke are drawn apart, so that each is heard. They come from where the bubble lies.
/// </summary>
public sealed class PopSounds : Component
{
    /// <summary>The more of them wait, the closer they follow one another: all that wait share so many seconds.</summary>
    const float Apart = .04f, Share = .16f;
    /// <summary>After so many seconds without a pop the tune begins anew: higher on the board, higher on the scale.</summary>
    const float Rest = .9f;
    const int HighestStart = 2;
    const float PitchVariation = .03f, VolumeVariation = .2f;
    const float ReturnVolume = .5f, BellVolume = .4f, ColourVolume = .6f;
    const int Longest = 10;
    /// <summary>Half the board's size, for how high and how far aside a bubble lies.</summary>
    const float Half = 600, Aside = .35f;

    /// <summary>The scale of the bells that all games share, from further down: whatever sounds together is in tune.</summary>
    static readonly Clip[] popfx = [.. new Pitch[] { "A3", "C4", "D4", "E4", "G4", "A4", "C5", "D5", "E5", "G5", "A5", "C6", "D6", "E6" }.Select((note, i) => Rubber($"BubblePop{i + 1}", note))];
    /// <summary>So many of the scale are in play at a time, and so far up it can move: an octave.</summary>
    const int Range = 9, Octave = 5;
    static readonly Clip nudgefx = new("BubbleNudge", s => s.Thud("A3", .05f).Felt(.03f, .5f, 1200).Level(.8f));
    static readonly Clip successfx = new("BubbleBells", s => s.Bell("G5", .5f, .8f).At(.12f).Bell("C6", .5f, .85f).At(.24f).Bell("E6", .9f).Reverb().Loud(-19));

    /// <summary>A hollow rubber pop. Its octave is what small loudspeakers let through; the ear hears high ones louder, so they are softer.</summary>
    static Clip Rubber(string name, Pitch note) => new(name, s => s
        .Pop(note, .08f).Pop(note.Up(12), .055f, .6f).Thud(note.Up(-12), .05f, .25f).Felt(.018f, .3f, 2600).Level(MathF.Pow(220 / note.Hertz, .25f)));

    readonly record struct Note(Clip Clip, float Volume, float Pitch, float Pan, int Bell);

    readonly Queue<Note> waiting = new();
    float wait, quiet = Rest;
    int place, higher;

    /// <summary>Notes by which all pops are higher than those of a fresh board.</summary>
    public int Higher { get => higher; set => higher = Math.Min(value, Octave); }

    /// <summary>A bubble is pressed. The last ones of a board ring too, each <paramref name="bell"/> a step higher.</summary>
    public void Press(Vector2 at, int bell)
    {
        if (quiet >= Rest) place = (int)MathF.Round(HighestStart * Math.Clamp(.5f - at.Y / Half / 2, 0, 1));
        quiet = 0;
        Add(popfx[Higher + UpAndDown(place++)], 1 - VolumeVariation * Session.Looks.NextSingle(), at.X, bell);
    }

    /// <summary>A bubble gives way without a pop.</summary>
    public void Nudge() => Session.Play(nudgefx);

    /// <summary>The bubbles come back, row by row, and the scale runs down.</summary>
    public void Return(int rows)
    {
        for (int i = 0; i < rows; i++) Add(popfx[Higher + Math.Max(0, Range - 1 - i)], ReturnVolume, 0);
    }

    /// <summary>So many colours of the board are done.</summary>
    public void Colour(int done) => Session.Play(Sounds.Match(done), ColourVolume);

    public void Success() => Session.Play(successfx);

    static int UpAndDown(int step)
    {
        const int top = Range - 1;
        return top - Math.Abs(top - step % (2 * top));
    }

    void Add(Clip clip, float volume, float x, int bell = 0)
    {
        // a bell is never left out: it tells that the board is nearly full
        if (waiting.Count >= Longest && bell == 0) return;
        waiting.Enqueue(new(clip, volume, 1 + PitchVariation * (Session.Looks.NextSingle() - .5f), x / Half * Aside, bell));
        Play();
    }

    protected override void OnStep()
    {
        quiet += Time.Delta;
        // what a step came too late is made up for by the next pop, so that the beat stays even
        wait = MathF.Max(wait, 0) - Clock.StepSeconds;
        Play();
    }

    void Play()
    {
        if (wait > 0 || !waiting.TryDequeue(out var next)) return;
        wait += MathF.Min(Apart, Share / (waiting.Count + 1));
        Session.Mixer.Play(next.Clip, Bus.Effects, next.Volume, next.Pitch, pan: next.Pan);
        if (next.Bell > 0) Session.Play(Sounds.Match(next.Bell), BellVolume);
    }
}
