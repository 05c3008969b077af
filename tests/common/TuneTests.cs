/*
 * Checks the composed music twice: as notes against rules of harmony, and as rendered sound for
 * loudness, length and a clean loop. Faults walks through the arranged notes moment by moment and
 * yields a readable line for each offence, so a failing test names tune, bar and step. The loop
 * test renders every score that is not played just once.
 */
using Tessarine.Common;

namespace Tessarine.Tests.Common;

public class TuneTests
{
    /// <summary>The bells of the games ring C D E G A at any moment: C#, Eb and G# would rub against them.</summary>
    static readonly int[] Rubbing = [1, 3, 8];

    static readonly IEnumerable<Score> scores = [.. Tunes.Book.Scores, .. Sounds.Phrases.Scores];

    [Fact]
    public void EveryTuneKeepsToTheRulesOfHarmony() => Assert.Empty(scores.SelectMany(s => Faults(s).Select(f => $"{s.Name} {f}")));

    /// <summary>Equally loud to the ear, without a click where it begins anew; and long.</summary>
    [Fact, Trait("Category", "Levels")]
    public void TunesAreEquallyLoudAndComeRoundWithoutASeam() => Assert.All(scores.Where(s => !s.Once).AsParallel().Select(s =>
    {
        // The samples are copied out before the tape is disposed. Rendering runs in parallel, and
        // ToList ends it before the first check.
        using var tape = Band.Play(s);
        return (Score: s, Sound: tape.Samples.ToArray());
    }).ToList(), tune =>
    {
        var s = tune.Sound;
        // The tune antistress is held two units quieter than the others.
        Assert.InRange(Loudness.Of(s, Band.Rate), tune.Score.Name == "antistress" ? -26.5 : -24.5, tune.Score.Name == "antistress" ? -25.5 : -23.5);
        // Two samples make a frame, one for each side.
        int frames = s.Length / 2;
        Assert.InRange(frames / (float)Band.Rate, 100, 260);
        // a bend in the wave is what an ear calls a click
        float Bend(int i) => Math.Abs(s[(i + frames - 1) % frames * 2] - 2 * s[i % frames * 2] + s[(i + 1) % frames * 2]);
        // Bend is the second difference of one side, wrapped round the end: .1, .2, .3 gives 0,
        // but .1, .2, 0 gives .3. The four frames around the seam may bend less than twice as much
        // as the thousand frames shortly before it; the small addend keeps silence from failing.
        Assert.True(Enumerable.Range(frames - 2, 4).Max(Bend) < 2 * Enumerable.Range(frames - 1200, 1000).Max(Bend) + 1e-5f, tune.Score.Name);
    });

    /// <summary>Every offence against the rules of harmony.</summary>
    static IEnumerable<string> Faults(Score score)
    {
        if (!score.Once && score.Bars.Count < 32) yield return "fewer than 32 bars";
        (int Top, int Low, int Last) before = default;
        // Notes that begin at the same bar and step form one moment. Groups keep the order of the
        // notes, which the comparison with the moment before relies on.
        foreach (var moment in Band.Arrange(score, 1).Notes.Where(n => n.Voice is "lead" or "inner" or "bass").GroupBy(n => (n.Bar, n.Step)))
        {
            var ((bar, step), chord, heavy) = (moment.Key, moment.Key.Bar.At(moment.Key.Step), score.IsHeavy(moment.Key.Step));
            // A 0 stands for no note, in the melody as in the bass.
            int top = bar.Melody[step], low = moment.FirstOrDefault(n => n.Voice == "bass").Note;
            var tones = moment.Select(n => n.Note).Distinct().Order().ToArray();
            string place = $"{bar} step {step + 1}: ";
            if (chord.Classes.Concat(tones.Select(n => n % 12)).Any(Rubbing.Contains)) yield return place + "it rubs against the bells";
            // Below note 52 the lowest tone needs room: 45 with 49 fails for being 4 semitones
            // apart, 40 with 47 because the second tone is under 48, and 45 with 50 passes.
            if (tones.Length > 1 && tones[0] < 52 && (tones[1] < 48 || tones[1] - tones[0] < 5)) yield return place + "mud in the bass";
            // A rest leaves the last melody note in memory, so a leap is also measured across it.
            if (top == 0) continue;
            if (heavy && !chord.Has(top)) yield return place + "the melody has no tone of its chord";
            if (top is < 66 or > 86) yield return place + "the melody leaves F#4 to D6";
            if (before.Last > 0 && Math.Abs(top - before.Last) > 12) yield return place + "a leap beyond the octave";
            before.Last = top;
            if (low == 0 || !heavy) continue;
            // Equal steps in the same direction at a fifth or octave: 67 over 48 going to 69 over
            // 50 moves both by 2 and keeps 19 semitones, which is 7 past the octave.
            if (top != before.Top && top - before.Top == low - before.Low && (top - low) % 12 is 0 or 7) yield return place + "melody and bass walk in parallel";
            // Top and Low change just on heavy steps with a bass, so parallels are sought from one
            // such step to the next.
            before = (top, low, top);
        }
    }
}
