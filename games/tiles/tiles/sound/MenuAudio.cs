/*
 * Gives the menu its sounds, from clips of its own and the shared ones in Sounds. Play methods go
 * through AudioManager: reward and wheel take the source over, the other effects sound on top.
 * Music is the exception, set on the scene's GameSound.
 */
namespace Tessarine.Games.Tiles;

/// <summary>The sounds of the menu.</summary>
public sealed class MenuAudio : AudioManager
{
    static readonly Clip rewardGiven = new("TileReward", s => s.Bell("G5", .3f, .7f).At(.09f).Bell("C6", .3f, .8f).At(.18f).Bell("E6", .7f).Reverb(.2f).Level(.7f));
    static readonly Clip wheelSpin = new("TileWheel", s => s.Ratchet(16, .045f, .4f).At(.74f).Ratchet(4, .11f, .4f).Level(.5f));
    static readonly Clip streakStep = new("TileStreak", s => s.Wood("E5", .06f).At(.05f).Bell("B5", .3f, .7f).Level(.6f));

    public static MenuAudio? inst => Session.Current.Find<MenuAudio>();
    public static MenuAudio Add(Scene scene) => Add<MenuAudio>(scene);

    /// <summary>
    /// Throws when the scene has no GameSound; Add sets one up first.
    /// </summary>
    public void PlayBGM() => Scene.Find<GameSound>()!.Music = Tunes.Tiles;
    public void PlayClick() => PlayOneShotSoundClip(Sounds.Tap);
    public void PlayReward() => PlaySoundClip(rewardGiven);
    public void PlayWheelSpin() => PlaySoundClip(wheelSpin);
    public void PlayConfetti() => PlayOneShotSoundClip(Sounds.Confetti);
    public void PlayCoin() => PlayOneShotSoundClip(Sounds.Coin);
    public void PlayStreakStep() => PlayOneShotSoundClip(streakStep);
}
