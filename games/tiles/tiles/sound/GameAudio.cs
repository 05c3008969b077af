/*
 * Holds the sounds of a level as static clips, built once and shared, behind Play methods named
 * for what happens in the game. Add puts the component into a scene, and inst finds it in the
 * current session or gives null. The methods end in one of two base calls: PlayOneShotSoundClip
 * lays a sound over what is playing, while PlaySoundClip takes the source over. PlayFreed alone
 * keeps state, to thin out sounds that crowd together.
 */
namespace Tessarine.Games.Tiles;

/// <summary>The sounds of a level: soft wood for tiles, bells for what succeeds.</summary>
public sealed class GameAudio : AudioManager
{
    /// <summary>
    /// Must stand above tileClick: static initializers run in the order of the text, and Select
    /// would throw on an array that is still null.
    /// </summary>
    static readonly string[] tocks = ["C4", "D4", "E4", "G4", "A4", "C5", "D5", "E5"];

    /// <summary>
    /// One clip for each note, at the same index. PlayTileClick clamps its count into this array: 0
    /// tiles held gives C4, 7 gives E5, and 9 still gives E5. A note added to tocks widens the
    /// range by itself.
    /// </summary>
    static readonly Clip[] tileClick = [.. tocks.Select((n, i) => new Clip($"TileClick{i}", s => s.Wood(n, .08f).Thud("C3", .06f, .5f).Level(.75f)))];
    static readonly Clip tilePlace = new("TilePlace", s => s.Thud("G3", .05f, .6f).Felt(.03f, .2f).Level(.3f));
    static readonly Clip freed = new("TileFreed", s => s.Felt(.07f, .5f, 1800).Level(.16f));
    // deep sounds have an octave or a crack above them: a small speaker has no deep notes
    static readonly Clip wrongTile = new("TileWrong", s => s.Wood("E3", .05f, .6f).Wood("E4", .05f, .8f).At(.06f).Wood("D3", .06f, .6f).Wood("D4", .05f, .8f).Dull(1200).Loud(-29));
    static readonly Clip lowSpace = new("TileLowSpace", s => s.Wood("G3", .09f).Wood("G4", .06f, .5f).At(.13f).Wood("G3", .11f).Wood("G4", .07f, .5f).Dull(1600).Level(.55f));
    static readonly Clip shuffle = new("TileShuffle", s => s.Felt(.3f, 1).Ratchet(7, .035f, .25f).At(.26f).Felt(.34f, .8f).At(.58f).Thud("C3", .09f, .7f).Dull(2600).Level(.6f));
    static readonly Clip magic = new("TileMagic", s =>
    {
        string[] run = ["C5", "E5", "G5", "B5", "D6", "E6", "G6"];
        // Bell i is set at i times .06, so the seven run from 0 to .36, while the last argument
        // climbs from .5 to .86.
        for (int i = 0; i < run.Length; i++) s.At(i * .06f).Bell(run[i], .35f, .5f + .06f * i);
        s.Reverb(.2f).Level(.6f);
    });
    static readonly Clip undo = new("TileUndo", s => s.Whoosh(.24f, .6f, 900, 300).At(.26f).Wood("G3", .08f, .7f).Level(.5f));
    static readonly Clip iceBreak = new("TileIce", s => s.Strike("E6", .12f, .7f, .003f, new(1, 1, .03f), new(1.47f, .7f, .02f), new(2.3f, .4f, .015f))
        .At(.03f).Strike("B5", .16f, .6f, .003f, new(1, 1, .04f), new(1.63f, .6f, .02f)).Felt(.08f, .3f).Level(.5f));
    /// <summary>
    /// Belongs to the dispenser, whatever the field's name suggests: PlayCameraPop plays it when a
    /// tile is handed out.
    /// </summary>
    static readonly Clip cameraPop = new("TileDispenser", s => s.Ratchet(3, .03f, .3f).At(.1f).Pop("G3", .08f, .8f).Level(.45f));
    static readonly Clip leaves = new("TileLeaves", s => s.Felt(.16f, 1, 1900).At(.05f).Felt(.14f, .7f, 2400).Level(.45f));
    static readonly Clip curtain = new("TileCurtain", s => s.Felt(.22f, 1, 1300).Ratchet(4, .04f, .16f).Level(.35f));
    static readonly Clip unwrap = new("TileUnwrap", s => s.Felt(.1f, 1, 3000).At(.07f).Felt(.12f, .8f, 2600).At(.12f).Pop("E4", .07f, .6f).Level(.5f));
    static readonly Clip glue = new("TileGlue", s => s.Glide("C3", 320, .16f, .8f).At(.14f).Pop("C4", .08f).Level(.6f));
    static readonly Clip ladybug = new("TileLadybug", s => s.Ratchet(8, .028f, .5f).Felt(.2f, .3f, 2200).Level(.3f));
    /// <summary>
    /// The C2 thud is too deep for a small speaker, so the C4 pop has to carry the bang there.
    /// </summary>
    static readonly Clip bomb = new("TileBomb", s => s.Thud("C2", .5f).Felt(.4f, .8f, 600).Pop("C4", .12f, .7f).Felt(.12f, .9f, 2200).Loud(-17));
    static readonly Clip startUp = new("TileStartUp", s => s.Ratchet(9, .05f, .22f).Felt(.4f, .4f).Level(.3f));
    static readonly Clip final3 = new("TileFinal", s => s.Bell("G4", .3f, .7f).At(.12f).Bell("C5", .3f, .7f).At(.24f).Bell("E5", .3f, .7f).At(.36f).Bell("G5", .6f).Reverb(.15f).Level(.8f));
    static readonly Clip featureUnlock = new("TileFeature", s => s.Bell("E5", .4f, .7f).At(.1f).Bell("A5", .4f, .8f).At(.2f).Bell("E6", .8f).Reverb(.2f).Level(.7f));
    static readonly Clip powerUse = new("TilePower", s => s.Pop("C4", .1f).At(.07f).Bell("G5", .5f, .8f).Level(.7f));

    /// <summary>
    /// Far enough below zero that a call at time 0 still plays: 0 minus -1 is 1, which is not under
    /// .1.
    /// </summary>
    double freedAt = -1;

    public static GameAudio? inst => Session.Current.Find<GameAudio>();

    /// <summary>
    /// The base method fills in soundSource only; musicSource stays null, and the inherited music
    /// calls do nothing until it is set.
    /// </summary>
    public static GameAudio Add(Scene scene) => Add<GameAudio>(scene);

    public void PlayCoin() => PlayOneShotSoundClip(Sounds.Coin);
    public void PlayClick() => PlayOneShotSoundClip(Sounds.Tap);
    /// <summary>A little higher with each tile in the tray.</summary>
    public void PlayTileClick(int held = 0) => PlayOneShotSoundClip(tileClick[Math.Clamp(held, 0, tileClick.Length - 1)]);
    public void PlayTilePlace() => PlayOneShotSoundClip(tilePlace);
    /// <summary>Barely heard; several at once are one.</summary>
    public void PlayFreed()
    {
        // A skipped call leaves freedAt alone. With calls at 2.00, 2.05 and 2.12 the second is
        // dropped, and the third plays because it is measured from 2.00. Otherwise a steady stream
        // of calls would silence itself.
        if (Time.Now - freedAt < .1) return;
        freedAt = Time.Now;
        PlayOneShotSoundClip(freed);
    }
    public void PlayWrongTile() => PlayOneShotSoundClip(wrongTile);
    public void PlayLowSpace() => PlayOneShotSoundClip(lowSpace);
    /// <summary>One step higher with each triple that follows soon.</summary>
    public void PlayCollect(int chain = 1) => PlaySoundClip(Sounds.Match(chain));
    public void PlayStarFill(int star = 1) => PlayOneShotSoundClip(Sounds.Star(star));
    public void PlayFinal3() => PlayOneShotSoundClip(final3);
    public void PlayStartUp() => PlayOneShotSoundClip(startUp);
    /// <summary>
    /// This and the other calls of PlaySoundClip share one source, so a shuffle cuts off an undo or
    /// a triple that is still sounding there.
    /// </summary>
    public void PlayShuffle() => PlaySoundClip(shuffle);
    public void PlayMagic() => PlaySoundClip(magic);
    public void PlayUndo() => PlaySoundClip(undo);
    public void PlayPowerUse() => PlaySoundClip(powerUse);
    public void PlayFeatureUnlock() => PlaySoundClip(featureUnlock);
    public void PlayIceBreak() => PlayOneShotSoundClip(iceBreak);
    public void PlayGlue() => PlayOneShotSoundClip(glue);
    /// <summary>A dispenser hands out a tile.</summary>
    public void PlayCameraPop() => PlayOneShotSoundClip(cameraPop);
    public void PlayLeaves() => PlayOneShotSoundClip(leaves);
    public void PlayCurtain() => PlayOneShotSoundClip(curtain);
    public void PlayUnwrap() => PlayOneShotSoundClip(unwrap);
    public void PlayLadybug() => PlayOneShotSoundClip(ladybug);
    public void PlayBomb() => PlayOneShotSoundClip(bomb);
}
