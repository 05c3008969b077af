/*
 * Holds the game's clips as static fields, shared by every instance, and offers two ways to play
 * them. The static Play goes straight to the session's mixer and takes a loudness share and a
 * pitch, while the instance methods hand a fixed clip to the inherited player. Callers that vary a
 * sound, such as the clock or a falling plank, need the static way.
 */
namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>The game's sounds: steel in wood, and wood on wood.</summary>
public sealed class GameAudio : ZOZAudioManager
{
    /// <summary>
    /// Searched anew at each call, and null while the current session has no such component.
    /// </summary>
    public static GameAudio? inst => Session.Current.Find<GameAudio>();

    public static readonly Clip
        bgm = Tunes.Sorting,
        click = Sounds.Tap,
        screwUp = new("ScrewUp", s => s.Ratchet(4, .03f).At(.11f).Plip("A4", .06f, .35f, .5f).Level(.7f)),
        screwDown = new("ScrewDown", s => s.Thud("G3", .08f).Wood("D4", .07f, .6f).At(.03f).Bell("E6", .09f, .3f).Level(.9f)),
        unscrew = new("Unscrew", s => s.Ratchet(16, .058f).Level(.6f)),
        destroy = new("ScrewGone", s => s.Pop("D4", .08f).Bell("A5", .14f, .3f).At(.05f).Wood("G4", .06f, .5f).Level(.9f)),
        creak = new("WoodCreak", s => s.Creak(.35f, 1, 210).Level(.32f)),
        // its octave is what a small speaker gives of it
        knock = new("WoodKnock", s => s.Wood("E3", .1f).Wood("E4", .07f, .8f).Thud("A2", .1f, .6f).Loud(-24.5f)),
        fall = new("WoodFall", s => s.Thud("D3", .1f).Wood("A3", .07f, .6f).Wood("A4", .06f, .6f).At(.11f).Thud("A2", .12f, .7f).Loud(-26)),
        timeTick = new("TimeTick", s => s.Felt(.035f, 1, 1100).Wood("C5", .03f, .25f).Level(.5f)),
        confetti = Sounds.Confetti,
        // the stars of the panel follow with bells of their own
        win = new("WoodWin", s => s.Marimba("F4", .5f).At(.1f).Marimba("A4", .5f).At(.2f).Marimba("C5", .8f).Reverb().Level(.7f)),
        lose = new("WoodLose", s => s.Wood("G3", .12f).Wood("G4", .1f, .6f).At(.18f).Wood("E3", .16f).Wood("E4", .12f, .6f).Loud(-25.5f));

    /// <summary>Over whatever plays; a heavier blow is louder and lower.</summary>
    public static void Play(Clip clip, float share = 1, float pitch = 1) => Session.Current.Mixer.PlayOnce(clip, share, pitch);

    /// <summary>
    /// Names no clip: which music loops is up to the base class.
    /// </summary>
    public void PlayBGM() => PlayMusicClip(loop: true);
    public void PlayWin() => PlaySoundClip(win, false, true);
    public void PlayLose() => PlaySoundClip(lose, false, true);
    public void PlayClick() => PlayOneShotSoundClip(click);
    public void PlayScrewUp() => PlayOneShotSoundClip(screwUp);
    public void PlayScrewDown() => PlayOneShotSoundClip(screwDown);
    public void PlayScrewDestroy() => PlayOneShotSoundClip(destroy);
    /// <summary>
    /// Takes no share, so the level clock calls Play instead: .35 until one minute is left, then 1.
    /// </summary>
    public void PlayTimeTick() => PlayOneShotSoundClip(timeTick);
    /// <summary>
    /// NutBoltManager calls it .2 seconds after PlayWin.
    /// </summary>
    public void Confetti() => PlayOneShotSoundClip(confetti);
}
