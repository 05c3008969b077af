namespace Tessarine.Engine;

/// <summary>A note as it is played: by whom, when and how long in seconds.</summary>
readonly record struct Played(string Voice, string Instrument, float At, float Seconds, int Note, float Strength, float Pan, Bar Bar, int Step);

/// <summary>Plays a score: hands out the notes to the voices, then makes them sound in one room.</summary>
static class Band
{
    public const int Rate = Mixer.Rate / 2;
    /// <summary>The second round differs from the first; then the tune begins anew.</summary>
    const int Rounds = 2;
    const float PhraseTail = 2.2f, WarmUp = 2.5f, TuneLoudness = -24, PhraseLoudness = -18;
    const float Unevenness = .006f; // hands are never quite together
    /// <summary>How much softer than the melody each voice is to the ear, whatever instrument plays it.</summary>
    static readonly Dictionary<string, float> Balance = new() { ["lead"] = 0, ["bass"] = -4, ["inner"] = -7.5f, ["drum"] = -13, ["pad"] = -15 };

    /// <summary>Known without playing it.</summary>
    public static float Seconds(Score score) => (score.Once ? 1 : Rounds) * score.Bars.Count * score.Steps * 30 / score.Number("tempo") + (score.Once ? PhraseTail : 0);

    /// <summary>All notes of some rounds. In every second one another instrument leads and part A has no drums; part A" is always sung in two voices.</summary>
    public static (List<Played> Notes, float Seconds) Arrange(Score score, int rounds)
    {
        var notes = new List<Played>();
        var random = new Random(3);
        string[] leads = score.Words("lead");
        float step = 30 / score.Number("tempo"), now = 0;
        int melody = 76;
        for (int b = 0; b < rounds * score.Bars.Count; b++, now += score.Steps * step)
        {
            int round = b / score.Bars.Count;
            Bar bar = score.Bars[b % score.Bars.Count], next = score.Bars[(b + 1) % score.Bars.Count];
            string inner = score.Pattern("inner", bar), bass = score.Pattern("bass", bar), drum = score.Pattern("drum", bar);
            for (int i = 0; i < score.Steps; i++)
            {
                var chord = bar.At(i);
                bool turn = i > 0 && chord != bar.At(i - 1);
                if (bar.Melody[i] > 0) Add("lead", leads[round % leads.Length], melody = bar.Melody[i], -.08f);
                if (bar.Melody[i] > 0 && bar.Part == "A\"" && i % 2 == 0) Add("inner", score.Words("inner")[0], chord.Beneath(melody), .32f);
                else if (inner[i] != '.')
                {
                    int tone = chord.Tone(inner[i] - '0');
                    while (tone > melody - 3) tone -= 12; // it stays beneath the melody
                    Add("inner", score.Words("inner")[0], tone, .32f);
                }
                if (turn || bass[i] != '.') Add("bass", score.Words("bass")[0], Low(score, turn ? 'r' : bass[i], chord, next.Chords[0]), 0);
                if (drum[i] != '.' && (round % 2 == 0 || bar.Part != "A")) Add("drum", drum[i..(i + 1)], drum[i] == 'o' ? 38 : 76, 0);
                if (turn || i == 0)
                    foreach (int tone in chord.Tones) Add("pad", "hum", tone, tone % 2 - .5f);

                void Add(string voice, string who, int note, float pan)
                {
                    float weight = i == 0 ? 1 : score.IsHeavy(i) ? .93f : i % 2 == 0 ? .86f : .77f;
                    float at = now + (i + i % 2 * score.Number("swing")) * step + Unevenness * random.NextSingle();
                    notes.Add(new(voice, who, at, score.Steps * step / bar.Chords.Length, note, weight, pan, bar, i));
                }
            }
        }
        for (int i = 0; i < notes.Count; i++)
            if (notes[i] is { Voice: "lead" or "inner" or "bass" } n)
            {
                // the bass stops when its hand moves on, the others ring over a little
                int after = notes.FindIndex(i + 1, o => o.Voice == n.Voice && o.At > n.At + 2 * Unevenness);
                notes[i] = n with { Seconds = (after < 0 ? now : notes[after].At) - n.At + (n.Voice == "bass" ? 0 : score.Once ? 2 : .6f) };
            }
        return (notes, now + (score.Once ? PhraseTail : 0));
    }

    /// <summary>r the chord's bass, f its fifth, n the neighbour in the scale that leads into the next bar.</summary>
    static int Low(Score score, char kind, Chord chord, Chord next)
    {
        int way = next.Bass > chord.Bass ? -1 : 1;
        return kind switch { 'f' => chord.Fifth, 'n' => score.Fits(next.Bass + way) ? next.Bass + way : next.Bass + 2 * way, _ => chord.Bass };
    }

    /// <summary>The tune on a tape of its own, which is the caller's to dispose.</summary>
    public static Tape Play(Score score, int rounds = Rounds)
    {
        var (notes, seconds) = Arrange(score, score.Once ? 1 : rounds);
        int length = 2 * (int)MathF.Round(seconds * Rate);
        var whole = new Tape(length);
        using var track = new Tape(length);
        foreach (var voice in notes.GroupBy(n => (n.Voice, n.Voice == "drum" ? "" : n.Instrument)))
        {
            track.Samples.Clear();
            var players = new Players(track, Rate, !score.Once);
            foreach (var n in voice) players.Play(n.Instrument, n.At, n.Seconds, n.Note, n.Strength, n.Pan);
            float share = Gain(track, Balance[voice.Key.Voice] + (voice.Key.Voice == "pad" ? score.Number("pad") : 0));
            Span<float> from = track.Samples, into = whole.Samples;
            for (int i = 0; i < from.Length; i++) into[i] += share * from[i];
        }
        Finish(whole.Samples, score.Number("echo"), !score.Once);
        float gain = Gain(whole, (score.Once ? PhraseLoudness : TuneLoudness) + score.Number("level"));
        foreach (ref float s in whole.Samples) s *= gain;
        return whole;

        static float Gain(Tape track, float loudness) => MathF.Pow(10, (loudness - (float)Loudness.Of(track.Samples, Rate)) / 20);
    }

    /// <summary>Room, no rumble, no sting. A circle runs its last seconds through first, so that its seam can't be heard.</summary>
    static void Finish(Span<float> track, float echo, bool circle)
    {
        int frames = track.Length / 2, fall = circle ? 0 : Rate / 2;
        Room[] rooms = [new(Rate, 1), new(Rate, 1.03f)];
        Filter[] chain = [.. new[] { 0, 1 }.SelectMany(_ => new[] { Filter.High(45, .7, Rate), Filter.High(220, .7, Rate), Filter.Low(5200, .54, Rate), Filter.Low(5200, 1.3, Rate) })];
        for (int i = circle ? -(int)(WarmUp * Rate) : 0; i < frames; i++)
            for (int side = 0; side < 2; side++)
            {
                int k = 2 * ((i + frames) % frames) + side, c = 4 * side;
                // the bass stays out of the room: it would drone there
                float s = chain[c].Next(track[k]), wet = s + echo * rooms[side].Next(chain[c + 1].Next(s));
                float soft = chain[c + 3].Next(chain[c + 2].Next(wet));
                if (i >= 0) track[k] = soft * Math.Min(1, (frames - i) / (fall + 1f));
            }
    }
}
