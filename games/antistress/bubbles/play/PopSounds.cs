namespace Tessarine.Games.Antistress.Bubbles;

/// <summary>
/// The pops. Those of a quick stroke are drawn apart, so that each is heard; they climb a little along the stroke and
/// towards the top of the board, and come from where the bubble lies.
/// </summary>
public sealed class PopSounds : Component
{
    const float Apart = .04f;
    const float Variation = .06f, HigherAtTop = .14f, Climb = .012f, Fifth = 1.5f;
    const int HighestClimb = 14, Longest = 10;
    /// <summary>Half the board's size, for how high and how far aside a bubble lies.</summary>
    const float Half = 600, Aside = .35f;

    static readonly Clip popfx = new("BubblePop", s => s.Pop("A3").Thud("A2", .06f, .45f).Felt(.018f, .25f, 2600).Level(.9f));
    static readonly Clip successfx = new("BubbleBells", s => s.Bell("G5", .5f, .8f).At(.12f).Bell("C6", .5f, .85f).At(.24f).Bell("E6", .9f).Reverb().Level(.7f));

    readonly Queue<(float Volume, float Pitch, float Pan)> waiting = new();
    float wait;
    int stroke;

    public void BeginStroke() => stroke = 0;

    public void Press(Vector2 at)
    {
        float pitch = 1 - HigherAtTop * at.Y / Half + Climb * Math.Min(stroke++, HighestClimb) + Variation * (Random.NextSingle() - .5f);
        Add(1, pitch, at.X / Half * Aside);
    }

    /// <summary>The bubbles come back, row by row.</summary>
    public void Return(int rows)
    {
        for (int i = 0; i < rows; i++) Add(.5f, Fifth * (1 + HigherAtTop * (.5f - (float)i / rows)), 0);
    }

    /// <summary>One of the last bubbles of a board; the step rises.</summary>
    public void Ring(int step) => Session.Play(Sounds.Match(step), .45f);
    public void Success() => Session.Play(successfx);

    void Add(float volume, float pitch, float pan)
    {
        if (waiting.Count >= Longest) return;
        waiting.Enqueue((volume, pitch, pan));
        Play();
    }

    protected override void OnStep()
    {
        // what a step came too late is made up for by the next pop, so that the beat stays even
        wait = MathF.Max(wait, 0) - Clock.StepSeconds;
        Play();
    }

    void Play()
    {
        if (wait > 0 || !waiting.TryDequeue(out var next)) return;
        wait += Apart;
        Session.Mixer.Play(popfx, Bus.Effects, next.Volume, next.Pitch, pan: next.Pan);
    }
}
