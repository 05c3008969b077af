/*
 * Plays the shield game's effects by number and keeps one looping hum whose volume follows the
 * number of bees. OnCreated sets up the hum's source at volume 0, and Swarm alone raises, starts
 * and stops it. OnStart connects the scene's GameSound to switches held in the session's state, so
 * they outlive this component.
 */
namespace Tessarine.Games.Drawing.Shield;

/// <summary>The game's own switches, true for off. They last while the program runs.</summary>
public sealed class SoundSwitches { public bool isMusicOnOff, isSoundOnOff; }

/// <summary>The game's sounds, called by number, and the hum that follows the size of the swarm.</summary>
public sealed class AudioManager : Component
{
    const float HumOfOne = .12f;

    /// <summary>
    /// The position is the number that SFXAudio takes, 0 to 8, so the nulls must stay: without them
    /// the shield's sound would no longer be number 6.
    /// </summary>
    static readonly Clip?[] clips =
    [
        Sounds.Click, null, Sounds.Confetti, Sounds.Star(1), null, null, // the panels bring their own music
        new("ShieldStands", s => s.Plip("C4", .14f, .9f, .5f).At(.05f).Plip("G4", .16f, .7f, .3f).Thud("C3", .1f, .5f).Level(.65f)),
        new("BeeGone", s => s.Plip("E4", .12f, .7f, -.5f).Level(.45f)),
        new("FriendGone", s => s.Plip("C3", .18f, 1, -.4f).At(.1f).Gurgle(.5f, .7f, 250, 430).Level(.7f)),
    ];
    static readonly Clip?[] EmojiClips =
    [
        new("FriendSighs", s => s.Whoosh(.5f, .4f, 900, 350).At(.12f).Plip("E5", .12f, .6f, .2f).At(.26f).Plip("G5", .16f, .6f, .2f).Level(.55f)),
        new("FriendOuch", s => s.Glide("A4", 190, .4f).Dull(1400).Level(.6f)),
        new("FriendGasps", s => s.Whoosh(.18f, .6f, 500, 1500).Level(.4f)),
    ];
    static readonly Clip boing = new("JellyBoing", s => s.Plip("A3", .16f, .9f, .5f).At(.04f).Plip("D4", .12f, .5f, -.3f).Felt(.05f, .3f).Level(.5f));
    static readonly Clip pen = new("WetFinger", s => s.Felt(.08f, .5f, 1700).Plip("C5", .05f, .25f, .15f).Level(.22f));
    static readonly Clip tick = new("CountTicks", s => s.Wood("C5", .06f).Level(.5f));
    static readonly Clip hum = new("SwarmHum", s => s.Add(1.2f, 1, (sound, rate) =>
    {
        // whole numbers of waves, so that the loop has no seam
        for (int i = 0; i < sound.Length; i++)
        {
            // 216, 7, 223 and 23 are all whole turns per pass. The tones at 216 and 223 drift
            // against each other, which makes the swarm throb 7 times a pass.
            float t = (float)i / sound.Length * 2 * MathF.PI, w = t * 216 + .7f * MathF.Sin(t * 7);
            sound[i] = (MathF.Sin(w) + .5f * MathF.Sin(2 * w) + .3f * MathF.Sin(3 * w) + .6f * MathF.Sin(t * 223)) * .3f * (1 + .25f * MathF.Sin(t * 23));
        }
    }).Dull(1600).Loop(1.2f).Level(.5f));

    AudioSource SoundEnemy = null!;

    protected override void OnCreated() => SoundEnemy = Object.Add<AudioSource>(a => (a.Clip, a.Loop, a.Volume) = (hum, true, 0));

    protected override void OnStart()
    {
        // The switches say off while GameSound asks for and reports on, so both directions negate.
        // Any bus but Music counts as sound.
        var off = Session.State<SoundSwitches>();
        Scene.Find<GameSound>()?.KeepSwitches(bus => !(bus == Bus.Music ? off.isMusicOnOff : off.isSoundOnOff),
            (bus, on) => { if (bus == Bus.Music) off.isMusicOnOff = !on; else off.isSoundOnOff = !on; });
    }

    public void SFXAudio(int n) => Session.Play(clips[n]);
    public void EmojiSFXAudio(int n) => Session.Play(EmojiClips[n]);
    /// <summary>
    /// The pitch climbs with the stroke from 1 to 1.236 at point 59 and starts again at point 60.
    /// </summary>
    public void Scratch(int point) => Session.Mixer.PlayOnce(pen, .8f, 1 + .004f * (point % 60));
    public void Boing() => Session.Mixer.PlayOnce(boing, .8f, .94f + .12f * Session.Looks.NextSingle());
    public void Tick() => Session.Play(tick);

    public void Swarm(int bees)
    {
        // Eight bees give .96; from nine on it stays at 1.
        SoundEnemy.Volume = MathF.Min(1, HumOfOne * bees);
        // Started only when silent, so that a changed count doesn't begin the loop anew.
        if (bees == 0) SoundEnemy.Stop(); else if (!SoundEnemy.IsPlaying) SoundEnemy.Play();
    }
}
