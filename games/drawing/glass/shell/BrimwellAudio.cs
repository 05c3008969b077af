namespace Tessarine.Games.Drawing.Glass;

/// <summary>The game's sounds: water, glass and pencil.</summary>
public sealed class BrimwellAudio : ZOZAudioManager
{
    /// <summary>Semitones that the plip rises while the glass fills.</summary>
    const float FillRise = 9;

    public static BrimwellAudio? instance => Session.Current.Find<BrimwellAudio>();

    public static readonly Clip
        click = Sounds.Tap,
        win = new("GlassWin", s => s.Bell("G5", .4f).At(.1f).Bell("C6", .6f).Reverb().Level(.55f)),
        tapSound = new("Pour", s => s.Gurgle(2, .8f, 300, 420).Felt(2, .5f, 900).Level(.45f)),
        pencil = new("Pencil", s => s.Felt(.24f, .7f, 1900).At(.22f).Felt(.2f, .5f, 1500).Level(.3f)),
        fill = new("Plip", s => s.Plip("G4", .1f).Level(.55f)),
        smallConfetti = new("SmallConfetti", s => s.Pop("C4")),
        bigConfetti = Sounds.Confetti,
        // the panels bring their own music a little later
        fail = new("Dry", s => s.Whoosh(.45f, .6f, 520, 180).At(.1f).Thud("E3", .14f, .5f).Level(.5f)),
        lever = new("Lever", s => s.Creak(.4f).At(.38f).Thud("E3", .08f, .5f).Level(.6f)),
        cap = new("Cork", s => s.Pop("A3", .09f).Thud("C3", .1f, .7f)),
        complete = new("FullGlass", s => s.Plip("C5", .1f, 1, .3f).At(.08f).Plip("E5", .1f, 1, .3f).At(.16f).Plip("G5", .12f, 1, .3f).Level(.6f)),
        hiss = new("Hiss", s => s.Felt(.35f, 1, 3600).Level(.25f));

    protected override void OnCreated() { if (instance is { } other && other != this) Object.Destroy(); }

    public void PlayBGM() => PlayMusicClip(loop: true);
    /// <summary>Silent: buttons and switches tap by themselves as they sink, and twice would stutter.</summary>
    public void PlayClick() { }
    public void PlayTapSounds() => PlaySoundClip(tapSound, true, true);
    /// <summary>Scratches on as long as it is called again.</summary>
    public void PlayPencilSound() => PlaySoundClip(pencil);
    /// <summary>A drop falls in; <paramref name="full"/> is 1 for a full glass.</summary>
    public void PlayFill(float full) => Session.Mixer.PlayOnce(fill, .7f, MathF.Pow(2, FillRise * Math.Min(1, full) / 12));
    public void PlayBigConfetti() => PlaySoundClip(bigConfetti, false, true);
    public void PlaySmallConfetti() { }
    public void PlayWin() => PlayOneShotMusicClip(win);
    public void PlayComplete() => PlayOneShotMusicClip(complete);
    public void PlayFail() => PlayOneShotSoundClip(fail);
    public void PlayLever() => PlayOneShotSoundClip(lever);
    /// <summary>A closed tap was touched: its handle gives way a little.</summary>
    public void PlayStuckLever() => Session.Mixer.PlayOnce(lever, .35f, 1.4f);
    public void PlayCap() => PlayOneShotSoundClip(cap);
    public void PlayHiss() => PlayOneShotSoundClip(hiss);
}
