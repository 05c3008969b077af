/*
 * Plays clips through a Mixer without a sound device and examines what comes out. Listen pulls
 * samples as a device would and so moves the voices on, while Advance lets time pass without
 * producing sound; Peak and Jump then measure loudness and clicks. Samples may be made in the
 * background, so tests that need sound from the first moment read Hum.Samples beforehand. A single
 * Hum at full volume peaks at .25, the figure that many tests compare with.
 */
using Tessarine.Engine.Testing;

namespace Tessarine.Tests.Engine.Sound;

public class MixerTests
{
    static readonly Clip Hum = new("Hum", s => s.Add(1, 1, (sound, rate) =>
    {
        for (int i = 0; i < sound.Length; i++) sound[i] = MathF.Sin(MathF.Tau * 200 * i / rate);
    }));

    static float[] Listen(Mixer mixer, float seconds)
    {
        // Two floats, left and right, for each frame; 738 floats are 369 whole frames, so no
        // request splits a pair.
        var all = new float[(int)(seconds * Mixer.Rate) * 2];
        // devices ask for odd amounts
        for (int at = 0; at < all.Length; at += 738) mixer.Fill(all.AsSpan(at, Math.Min(738, all.Length - at)));
        return all;
    }

    static float Peak(float[] s) => s.Max(Math.Abs);
    /// <summary>
    /// Compares with the value two places back, which belongs to the same channel.
    /// </summary>
    static float Jump(float[] s) => Enumerable.Range(2, s.Length - 2).Max(i => Math.Abs(s[i] - s[i - 2]));

    [Fact]
    public void ACrowdStaysUnderTheCeiling()
    {
        _ = Hum.Samples;
        var one = new Mixer();
        one.Play(Hum, Bus.Effects);
        Assert.Equal(.25f, Peak(Listen(one, .5f)), .01f);
        var crowd = new Mixer();
        for (int i = 0; i < 40; i++) crowd.Play(Hum, Bus.Effects);
        var heard = Listen(crowd, .5f);
        Assert.InRange(Peak(heard), .25f, Mixer.Ceiling + 1e-4f);
        // Limiting must not distort the wave into steps. A 200 Hz sine of height 1 rises by about
        // .026 a frame at 48000 frames a second, just within the limit.
        Assert.True(Jump(heard) < .03f);
    }

    [Fact]
    public void AStoredLoudnessThatIsNoNumberSilencesNothingElse()
    {
        _ = Hum.Samples;
        var mixer = new Mixer();
        mixer.Play(Hum, Bus.Music, volume: float.NaN, pitch: float.NaN);
        // The effect below is still heard at its full .25, so a bus volume of NaN must not be
        // multiplied in, and the voice with NaN must add nothing to the sum.
        mixer[Bus.Effects].Volume = float.NaN;
        mixer.Play(Hum, Bus.Effects);
        Assert.Equal(.25f, Peak(Listen(mixer, .5f)), .01f);
    }

    [Fact]
    public void TheSameMusicRunsOnFromSceneToSceneAndMakesWayForAFanfare()
    {
        _ = Hum.Samples;
        using var stage = Stage.Of(scene => scene.Stage.Add("music").Add<AudioSource>(a =>
            (a.Clip, a.Bus, a.Loop, a.PlayOnEnable) = (Hum, Bus.Music, true, true)));
        var mixer = stage.Session.Mixer;
        // Returns the quietest of the steps, so a gap in a single one shows. A step holds more
        // than three waves of 200 Hz, enough to reach the full peak.
        float Loudness(int steps) => Enumerable.Range(0, steps).Min(_ => { stage.Steps(1); return Peak(Listen(mixer, 1 / 60f)); });
        Loudness(10);
        stage.Session.Reload();
        Assert.Equal(.25f, Loudness(60), .01f);
        // The rebuilt scene asks for the same clip again, yet it counts as one play: the running
        // voice was taken over.
        Assert.Single(mixer.Played);
        mixer.Hush(.5f);
        Assert.InRange(Loudness(60), .06f, .08f);
        Loudness(120);
        Assert.Equal(.25f, Loudness(5), .01f);
    }

    /// <summary>Nobody hears the same first bars each time he comes to the menu.</summary>
    [Fact]
    public void ATuneThatComesBackLaterGoesOnOnceWithItsNextPart()
    {
        // each bar takes 3 s
        var score = Score.Read(["tune evening key=C tempo=80", "A C c...g... | C e...g...", "B F f...a... | F a...f..."])[0];
        Clip tune = new("evening", () => new TuneScore(score));
        var mixer = new Mixer();
        var voice = mixer.Play(tune, Bus.Music, loop: true);
        // Parts begin every two bars, at 0, 6 and 12 s. Leaving at 4 s means coming back at 6,
        // leaving at 7 means 12, and leaving in the last second wraps round to 0.
        foreach (var (place, next) in new[] { (0f, 6f), (4, 6), (7, 12), (tune.Seconds - 1, 0) })
        {
            voice.Position = place;
            mixer.Leave(voice, .6f);
            Assert.Equal(next, mixer.Onwards(tune), .01f);
            // The place is handed out once; asking again gives the beginning.
            Assert.Equal(0, mixer.Onwards(tune));
        }
    }

    [Fact]
    public void MutingStoppingPausingAndJumpingNeverClick()
    {
        _ = Hum.Samples;
        var mixer = new Mixer();
        var voice = mixer.Play(Hum, Bus.Effects, loop: true);
        var all = new List<float>(Listen(mixer, .1f));
        // Collects everything in one recording, so the Jump at the end also covers the moments of
        // change between two pieces.
        void Then(Action change) { change(); all.AddRange(Listen(mixer, .1f)); }
        Then(() => mixer[Bus.Effects].Muted = true);
        Assert.Equal(0, Peak([.. all.TakeLast(2000)]));
        Then(() => mixer[Bus.Effects].Muted = false);
        Assert.True(Peak([.. all.TakeLast(2000)]) > .2f);
        Then(() => voice.Paused = true);
        float at = voice.Position;
        Then(() => { });
        Assert.Equal(at, voice.Position);
        Then(() => voice.Paused = false);
        Then(() => voice.Position = .6f);
        Assert.InRange(voice.Position, .6f, .72f);
        Then(() => voice.Stop());
        Assert.False(voice.IsPlaying);
        Assert.Equal(0, Peak([.. all.TakeLast(2000)]));
        Assert.True(Jump([.. all]) < .02f, $"jumps by {Jump([.. all])}");
    }

    [Fact]
    public void WithoutADeviceSoundsStillEndAndAreRemembered()
    {
        var mixer = new Mixer();
        var once = mixer.Play(Hum, Bus.Effects, pitch: 2);
        var loop = mixer.Play(Hum, Bus.Music, loop: true);
        mixer[Bus.Effects].Muted = true;
        mixer.Play(Sounds.Tap, Bus.Effects);
        // At double pitch the clip of one second lasts .5 s: it still plays after 27 steps (.45 s)
        // and has ended after 72 (1.2 s). The loop is then .2 s into its second round.
        for (int i = 0; i < 27; i++) mixer.Advance(1 / 60f);
        Assert.True(once.IsPlaying);
        for (int i = 0; i < 45; i++) mixer.Advance(1 / 60f);
        Assert.False(once.IsPlaying);
        Assert.True(loop.IsPlaying);
        Assert.Equal(.2f, loop.Position, .01f);
        // The tap was asked for on a muted bus and isn't remembered. The first Hum was played
        // before the muting and is.
        Assert.Equal(["Hum", "Hum"], mixer.Played.Select(p => p.Name));
    }

    [Fact]
    public void TheSameEffectWaitsFortyMilliseconds()
    {
        var mixer = new Mixer();
        Assert.NotNull(mixer.PlayOnce(Sounds.Tap));
        Assert.NotNull(mixer.PlayOnce(Sounds.Drop));
        mixer.Advance(.039f);
        Assert.Null(mixer.PlayOnce(Sounds.Tap));
        mixer.Advance(.002f);
        var again = mixer.PlayOnce(Sounds.Tap);
        Assert.InRange(again!.Pitch, .97f, 1.03f);
        // what sings goes to where the tune is at home, and stays in tune
        var inG = Score.Read(["tune green key=G tempo=88", "A G B.d.g.d."])[0];
        mixer.Play(new("green", () => new TuneScore(inG)), Bus.Music, loop: true);
        // From C down to G is five semitones, a factor of about .749. The narrow tolerance shows
        // that this sound gets no random change of pitch as a tap may.
        Assert.Equal(MathF.Pow(2, -5 / 12f), mixer.PlayOnce(Sounds.Match(1))!.Pitch, .003f);
    }

    [Fact]
    public void ACrowdOfEffectsLosesItsOldest()
    {
        var mixer = new Mixer();
        var music = mixer.Play(Hum, Bus.Music, loop: true);
        var all = Enumerable.Range(0, 30).Select(_ => mixer.Play(Hum, Bus.Effects)).ToList();
        mixer.Advance(1 / 60f);
        // Six of the 30 effects have to go, the first ones. The music is older than all of them
        // but doesn't count among the effects.
        Assert.Equal(all.TakeLast(24), all.Where(v => v.IsPlaying));
        Assert.True(music.IsPlaying);
    }

    /// <summary>Both were asked for while the samples were still being made: they don't pile up, and only what is left of the last one is heard.</summary>
    [Theory]
    [InlineData(.1f, .5f)]
    [InlineData(.4f, .1f)]
    public void EffectsThatAreReadyLateKeepTheirTime(float late, float left)
    {
        using var made = new ManualResetEventSlim();
        Clip slow = new($"Slow {late}", s => s.Add(.5f, 1, (sound, rate) => { made.Wait(); for (int i = 0; i < sound.Length; i++) sound[i] = MathF.Sin(MathF.Tau * 200 * i / rate); }));
        var mixer = new Mixer();
        var first = mixer.Play(slow, Bus.Effects);
        Listen(mixer, .1f);
        var last = mixer.Play(slow, Bus.Effects);
        Listen(mixer, late);
        made.Set();
        _ = slow.Samples;
        var heard = Listen(mixer, 1);
        Assert.False(first.IsPlaying);
        Assert.False(last.IsPlaying);
        Assert.Equal(.25f, Peak(heard), .02f);
        // Halved because both channels are counted. A clip of .5 s that is .1 s late is still
        // heard in full; at .4 s late only its last .1 s is.
        Assert.Equal(left, heard.Count(s => Math.Abs(s) > .002f) / 2f / Mixer.Rate, .03f);
    }

    [Fact]
    public void AClipThatCannotBeMadeIsReportedAndEnds()
    {
        string? report = null;
        var mixer = new Mixer { Failed = (text, _) => report = text };
        // Writes one past the end, so making the samples throws. That happens apart from Play,
        // hence the polling below, and even a looping voice has to end.
        var voice = mixer.Play(new("Broken", s => s.Add(1, 1, (sound, _) => sound[sound.Length] = 1)), Bus.Effects, loop: true);
        Assert.True(SpinWait.SpinUntil(() => { Listen(mixer, .01f); return !voice.IsPlaying; }, 30_000));
        Assert.Contains("\"Broken\"", report);
    }
}
