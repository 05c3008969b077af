/*
 * Builds its clips once in static fields and answers each event of the jar with one of them. A
 * merge goes through PlaySoundClip, which takes a free voice or drops the clip; the other effects
 * go through PlayOneShotSoundClip, which needs no voice. For merges and landings the number of the
 * FruitType picks the clip, so the order of that enum decides the pitch.
 */
namespace Tessarine.Games.Blocks.Fruits;

/// <summary>The jar's sounds. Merges share three voices: when all are busy, one more would only be noise.</summary>
public sealed class AudioCaller : AudioManager
{
    /// <summary>
    /// Must stay above mergeSfx, because static fields are set in the order of the text. Eleven
    /// notes serve kinds 0 to 10; a higher one would throw in NoteOf and PlayMerge.
    /// </summary>
    static readonly string[] ladder = ["C4", "D4", "E4", "G4", "A4", "C5", "D5", "E5", "G5", "A5", "C6"];

    static readonly Clip[] popSfx = [.. Enumerable.Range(0, 3).Select(i => new Clip($"FruitPop{i}", s => s.Pop(new Pitch(294).Up(i), .07f).Felt(.05f, .3f, 900).Loud(-25)))];
    /// <summary>A round plop, one step up for each kind.</summary>
    static readonly Clip[] mergeSfx = [.. ladder.Select((n, i) => new Clip($"FruitMerge{i}", s =>
        s.Plip(n, .13f, 1, .45f).Pop(new Pitch(130).Up(-i / 2), .1f, .7f).At(.03f).Bell(n, .35f + .03f * i, .4f).Loud(-19 + .2f * i)))];
    /// <summary>Felt, deeper for larger ones.</summary>
    static readonly Clip[] landings =
        [.. Enumerable.Range(0, 4).Select(i => new Clip($"FruitLands{i}", s =>
            s.Thud(new Pitch(210).Up(-5 * i), .08f + .02f * i, .8f).Wood(new Pitch(840).Up(-5 * i), .07f, .22f * i).Felt(.05f + .01f * i, .5f, 1100 - 200 * i).Loud(-27)))];
    static readonly Clip sfx_watermelon = new("FruitMelonBells", s => s.At(.05f).Bell("C5", .5f).At(.17f).Bell("E5", .5f).At(.29f).Bell("G5", .9f).Reverb().Loud(-17).Hush(6));
    static readonly Clip sfx_firework = new("FruitRoom", s =>
    {
        for (int i = 0; i < 6; i++) s.At(i * .05f).Pop(new Pitch(220).Up(i * 3), .08f, .9f);
        s.At(.1f).Whoosh(.4f, .5f, 400, 1800).Loud(-20);
    });
    static readonly Clip sfx_click = new("FruitTick", s => s.Wood("E4", .05f).Loud(-31));
    static readonly Clip cut = new("FruitCut", s => s.Whoosh(.12f, .7f, 1800, 700).Felt(.05f, .8f, 2600).At(.03f).Plip("G3", .1f, .6f, -.3f).Loud(-21));
    static readonly Clip shuffle = new("FruitShuffle", s =>
    {
        // The remainder keeps the leaps within an octave: 0, 5, 10, 3, 8, 1, 6, no step twice.
        for (int i = 0; i < 7; i++) s.At(.05f + i * .035f).Pop(new Pitch(262).Up(i * 5 % 12), .07f, .8f);
        s.At(0).Whoosh(.3f, .5f, 500, 1500).Loud(-21);
    });

    public static Clip NoteOf(FruitType kind) => mergeSfx[(int)kind];
    public void PlayMerge(FruitType made) => PlaySoundClip(mergeSfx[(int)made]);
    public void PlayBGM() => PlayMusicClip(Tunes.Blocks, isInterrupt: true);
    public void PlayPop() => PlayOneShotSoundClip(popSfx[Session.Looks.Next(popSfx.Length)]);
    /// <summary>
    /// Whole division lets neighbours share a clip: kinds 0 to 2 take the first, 9 and 10 the last.
    /// Force 0 still sounds at a quarter of the volume, force 1 at full.
    /// </summary>
    public void PlayLanding(FruitType kind, float force) => PlayOneShotSoundClip(landings[(int)kind / 3], .25f + .75f * force);
    public void PlayWatermelon() => PlayOneShotSoundClip(sfx_watermelon);
    public void PlayFirework() => PlayOneShotSoundClip(sfx_firework);
    public void PlayTick() => PlayOneShotSoundClip(sfx_click);
    public void PlayCut() => PlayOneShotSoundClip(cut);
    public void PlayShuffle() => PlayOneShotSoundClip(shuffle);
}
