/*
 * Defines the mixer's sounds as shared clips. Wheel asks Tick for a click that suits its speed,
 * and VadUzuzi plays the rest around selecting and merging.
 */
namespace Tessarine.Games.Emoji.Mixer;

/// <summary>Two ticking drums, and what happens when they jump together.</summary>
static class MixerSounds
{
    /// <summary>
    /// Tick multiplies the speed by 8 and cuts off the fraction, so .3 gives clip 2, and from .5
    /// upwards it stays on the highest, clip 4.
    /// </summary>
    static readonly Clip[] ticks = [.. Enumerable.Range(0, 5).Select(i => new Clip($"MixerTick{i}", s => s.Wood(new Pitch(330).Up(i * 2), .035f).Level(.35f)))];
    /// <summary>The slower, the lower; 0 to 1.</summary>
    public static Clip Tick(float speed) => ticks[Math.Clamp((int)(speed * 8), 0, 4)];

    public static readonly Clip Left = new("MixerLeft", s => s.Marimba("G4", .5f).Level(.7f));
    public static readonly Clip Right = new("MixerRight", s => s.Marimba("C5", .5f).Level(.7f));
    public static readonly Clip Jump = new("MixerJump", s => s.Whoosh(.5f, .7f, 260, 1300).Plip("C4", .12f, .5f).Level(.7f));
    public static readonly Clip Merged = new("MixerMerged", s => s.Pop("C3", .12f).Plip("E3", .14f, .8f).At(.1f).Bell("C5", .5f, .7f)
        .At(.19f).Bell("E5", .5f, .7f).At(.28f).Bell("G5", .9f, .8f).Reverb(.14f));
    public static readonly Clip Kept = new("MixerKept", s => s.Bell("E5", .25f, .6f).At(.09f).Bell("A5", .4f, .7f).Level(.6f));

    /// <summary>Each expression has a voice of its own: two syllables, by its number.</summary>
    static readonly Clip[] voices = [.. Enumerable.Range(0, Faces.Moods).Select(i => new Clip($"MixerVoice{i}", s =>
    {
        // For i = 3, 21 % 17 is 4, so the first syllable starts at 62 and the second 4 higher.
        Pitch first = 58 + i * 7 % 17, second = first.Up(i % 5 * 3 - 5);
        s.Glide(first, first.Up(i % 3 * 3 - 2).Hertz, .1f + i % 4 * .03f, .7f).At(.17f + i % 4 * .03f).Glide(second, second.Up(4 - i % 4 * 3).Hertz, .16f, .8f).Level(.5f);
    }))];
    /// <summary>
    /// Moods count from 1 and the array from 0, so mood 0 would throw.
    /// </summary>
    public static Clip Voice(int mood) => voices[mood - 1];
}
