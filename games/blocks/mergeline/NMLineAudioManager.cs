/*
 * Builds the game's sounds from synthesised notes and offers two of them as session methods that
 * choose a clip by place or number. The joining notes, the run and the feast share one major scale
 * through Note, so a change there retunes them all.
 */
namespace Tessarine.Games.Blocks.MergeLine;

/// <summary>Each sweet that joins plays the next note; a released chain ends in one soft bell, deeper for larger numbers.</summary>
static class NMLineAudioManager
{
    /// <summary>
    /// Semitones above the root; Note adds 12 for every seven steps, so step 9 is 4 + 12 = 16.
    /// </summary>
    static readonly int[] major = [0, 2, 4, 5, 7, 9, 11];
    static Pitch Note(int i) => new Pitch(261.63f).Up(major[i % 7] + 12 * (i / 7));

    static readonly Clip[] notes = [.. Enumerable.Range(0, 15).Select(i => new Clip($"ChainNote{i + 1}", s => s.Marimba(Note(i), .45f).Wood(Note(i), .04f, .3f).Level(.55f)))];
    /// <summary>
    /// The bell drops a semitone per clip, the piano one for every two, as -i / 2 rounds towards
    /// zero.
    /// </summary>
    static readonly Clip[] bells =
        [.. Enumerable.Range(0, 12).Select(i => new Clip($"ChainMerge{i + 1}", s => s.Bell(new Pitch(523).Up(-i), .7f).FeltPiano(new Pitch(131).Up(-i / 2), .6f, .5f).Reverb(.12f).Level(.85f)))];

    public static readonly Clip Turn = new("ChainTurn", s => s.Marimba("A3", .16f, .6f).Felt(.03f, .4f).Level(.45f));
    public static readonly Clip Delete = new("ChainRun", s => { for (int i = 0; i < 4; i++) s.At(i * .045f).Marimba(Note(i * 2), .2f, .5f); s.Level(.5f); });
    public static readonly Clip MaxValue = new("ChainRecord", s => s.Bell("C5", .5f).At(.12f).Bell("G5", .5f).At(.24f).Bell("C6", .6f).At(.36f).Bell("E6", .9f).Reverb(.15f));
    /// <summary>What a long chain adds to its bell.</summary>
    public static readonly Clip Feast = new("ChainFeast", s =>
    {
        // These are scale steps, not semitones: a major triad, then the same an octave higher.
        for (int i = 0; i < 6; i++) s.At(i * .06f).Bell(Note(7 + new[] { 0, 2, 4, 7, 9, 11 }[i]), .5f, .7f);
        s.At(0).Thud("C3", .12f, .8f).Reverb(.15f).Loud(-18).Hush(4);
    });
    public static readonly Clip Lands = new("ChainLands", s => s.Felt(.05f, .7f, 1100).Thud("E3", .05f, .5f).At(.04f).Thud("G3", .04f, .3f).Level(.45f));

    /// <summary>After the last note the scale begins again.</summary>
    public static void PianoSound(this Session session, int place) => session.Play(notes[place % notes.Length]);
    /// <summary>
    /// 4 and below take the highest bell, 8 the second, and from 8192 on the deepest stays.
    /// </summary>
    public static void Merge(this Session session, int number) => session.Play(bells[Math.Clamp((int)MathF.Log2(number) - 2, 0, bells.Length - 1)]);
}
