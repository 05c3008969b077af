namespace Tessarine.Games.Antistress.Sequins;

/// <summary>One finger leads the brush; its whole way counts, in small steps, so a quick stroke leaves no gaps.</summary>
public sealed class SequinGameController : Component
{
    const float Piece = 10, Pulses = .3f, TurnHaste = .3f, Louder = 10, Softer = 7;
    /// <summary>The hiss is full when the brush goes so far in one step, and that much deeper downwards.</summary>
    const float Fast = 60, Quiet = .3f, Deeper = .12f;
    /// <summary>Waits for the scene to stand, then draws.</summary>
    const float GreetAfter = .35f;
    /// <summary>
    /// With this share of the sequins turned the rest follows by itself. The whole picture stays a while, then a wave covers
    /// it; whoever brushes on after a glance at it waits no longer.
    /// </summary>
    const float Enough = .9f, Admire = 3.5f, Glance = 1.4f;
    const int Sparkles = 7;
    /// <summary>A stroke that begins so soon after the last one only uncovers: whoever rubs to and fro wipes nothing.</summary>
    const float Rubbing = 1.5f;
    const float PictureVolume = .8f;
    /// <summary>Whoever is in the picture blinks: eyes close and open at these moments.</summary>
    static readonly float[] blinks = [.8f, 1.05f, 1.3f, 1.55f, 2.7f, 2.95f];
    const float WaveStep = 48, WaveTop = 100, WaveBottom = 1920;
    const int WaveNotes = 5;
    static readonly Clip pat = new("SequinPat", s => s.Felt(.05f, .7f, 1100).Level(.8f));
    static readonly Clip hiss = new("SequinHiss", s => s.Add(1.2f, 1, Brushing).Loop(1.2f).Loud(-24));
    static readonly Clip[] ticks = [.. new[] { "E6", "G6", "A6", "C7" }.Select((n, i) => new Clip($"SequinTick{i}", s => s.Bell(n, .05f, .5f).Level(.28f)))];

    public required ToyFrame Toy { get; set; }
    public required SequinGroup Field { get; set; }
    /// <summary>The brush.</summary>
    public required SceneObject circle { get; set; }

    /// <summary>A touch began on the field; the finger moved in this step.</summary>
    public bool isDrag { get; private set; }
    public bool isLoop { get; private set; }
    /// <summary>Seconds of movement until the next pulse.</summary>
    float hapticDelay;
    AudioSource loop_audiosource = null!;
    Vector2 last;
    float way = 90, moved;
    int turned;
    /// <summary>A second finger interrupts the stroke; the next move of one alone goes on with it.</summary>
    bool isInterrupted;
    /// <summary>The one that brushes: whichever was last alone.</summary>
    Finger? finger;
    double lastStroke = double.NegativeInfinity;
    Greeting? greeting;
    int picture;

    protected override void OnStart()
    {
        loop_audiosource = Object.Add<AudioSource>(a => (a.Clip, a.Loop, a.Volume) = (hiss, true, 0));
        loop_audiosource.Play();
        circle.Position = new(860, 1560);
        circle.SetActive(true);
        // each visit begins with another picture
        Field.Hide(picture = Toy.Begun);
        Call(() => { if (!isDrag) greeting = new(Session.Looks.Next(Greeting.Count)); }, GreetAfter);
        Toy.Begin();
    }

    protected override void OnStep()
    {
        (isLoop, moved) = (false, 0);
        int fingers = Input.Fingers.Count(x => x.Down);
        if (fingers == 1) finger = Input.Fingers.First(x => x.Down);
        var f = finger ?? Input.Pointer;
        bool brushed = isDrag;
        if (!Toy.TakesInput || !f.Held) isDrag = isInterrupted = false;
        else if (fingers > 1) (isInterrupted, isDrag) = (isInterrupted || isDrag || f.Pressed, false);
        else if (isInterrupted && f.Path.Count > 0)
        {
            (isDrag, isInterrupted) = (true, false);
            circle.Position = last = f.Stroke[0];
        }
        else if (f.Pressed)
        {
            isDrag = true;
            greeting = null;
            Field.BeginStroke(wipes: Time.Now - lastStroke > Rubbing);
            circle.Position = last = f.PressedAt;
            circle.Squash(.08f, .16f);
            Session.Play(pat);
        }
        if (isDrag || brushed && f.Released)
        {
            lastStroke = Time.Now;
            foreach (var at in f.Stroke) Sweep(at);
        }
        Greet();
        Hiss();
        if (moved > 0 && !Field.IsShown && Field.Golden > Enough * Field.Count) Run(Reveal());
        if (!isLoop || (hapticDelay -= Time.Delta) > 0) return;
        hapticDelay = Pulses;
        Toy.Buzz(Pulse.Light);
    }

    void Greet()
    {
        if (greeting == null) return;
        if (greeting.Next() is not { } next) greeting = null;
        else if (!next.Begins) Sweep(next.At);
        else
        {
            Field.BeginGreeting();
            circle.Position = last = next.At;
        }
        isLoop = false;
    }

    /// <summary>The last sequins turn over from above, the picture gleams, and another one hides.</summary>
    IEnumerator<Wait> Reveal()
    {
        Field.IsShown = true;
        Toy.Buzz(Pulse.Light);
        foreach (var wait in Wave(gold: true)) yield return wait;
        Session.Play(Sounds.WinEnd, PictureVolume);
        foreach (float after in blinks) Call(Field.Blink, after);
        double whole = Time.Now;
        bool isSeen() => Time.Now - whole >= (isDrag ? Glance : Admire);
        for (int i = 1; !isSeen(); i++)
        {
            Object.Sparkle(new(180 + Session.Looks.Next(720), 400 + Session.Looks.Next(1240)), 4, Pal.Honey, 320, 40);
            double next = whole + i * Admire / Sparkles;
            yield return Wait.Until(() => Time.Now >= next || isSeen());
        }
        CancelCalls(Field.Blink);
        foreach (var wait in Wave(gold: false)) yield return wait;
        Field.Hide(++picture);
        Field.IsShown = false;
        // a finger that has never left goes on with the new one
        if (isDrag) Field.BeginStroke(wipes: false);
        else greeting = new(Session.Looks.Next(Greeting.Count));
    }

    IEnumerable<Wait> Wave(bool gold)
    {
        int steps = 0, notes = 0;
        for (float y = WaveTop; y < WaveBottom; y += WaveStep)
        {
            Field.Wave(y, gold);
            if (++steps % WaveNotes == 0) Session.Play(Sounds.Match(gold ? ++notes : 8 - notes++), gold ? .8f : .3f);
            // covering is quicker than showing
            if (gold || steps % 2 == 0) yield return Wait.Step;
        }
    }

    /// <summary>Fuller with speed, a little deeper downwards, and gone soon after the stop.</summary>
    void Hiss()
    {
        float wanted = moved == 0 ? 0 : Quiet + (1 - Quiet) * MathF.Min(1, moved / Fast), volume = loop_audiosource.Volume;
        loop_audiosource.Volume = wanted > volume ? MathF.Min(wanted, volume + Louder * Clock.StepSeconds) : MathF.Max(wanted, volume - Softer * Clock.StepSeconds);
        if (moved > 0) loop_audiosource.Pitch += (1 - Deeper * MathF.Sin(way * MathF.PI / 180) - loop_audiosource.Pitch) * .2f;
    }

    void Sweep(Vector2 to)
    {
        var by = to - last;
        float length = by.Length();
        if (length < 1) return;
        isLoop = true;
        moved += length;
        way = MathF.Atan2(by.Y, by.X) * 180 / MathF.PI;
        int pieces = Math.Max(1, (int)(length / Piece));
        int before = turned;
        for (int i = 1; i <= pieces; i++) turned += Field.Brush(last + by * i / pieces, way);
        if (turned / 8 != before / 8) Session.Play(ticks[Session.Looks.Next(ticks.Length)]);
        if (turned / 12 != before / 12) Object.Sparkle(to, 2, Pal.Honey, 260, 24);
        last = to;
        circle.Position = to;
        // it turns towards a new direction, never jumps
        circle.Turn += MathF.IEEERemainder(way + 90 - circle.Turn, 360) * TurnHaste;
    }

    /// <summary>Soft hair over many thin discs: a hiss with a grain in it.</summary>
    static void Brushing(Span<float> sound, int rate)
    {
        var random = new Random(9);
        float low = 0, high = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            float noise = random.NextSingle() * 2 - 1, t = (float)i / rate;
            low += (noise - low) * .32f;
            high += (low - high) * .06f;
            sound[i] = (low - high) * (.7f + .3f * MathF.Sin(MathF.Tau * 12.5f * t));
        }
    }

    public void Home() => Toy.Home();
}
