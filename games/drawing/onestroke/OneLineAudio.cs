namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>The stroke hums while it runs, one tone of C D E G A higher with each path; corners knock on wood; the whole rings once more at the end.</summary>
public sealed class OneLineAudio : ZOZAudioManager
{
    /// <summary>Two octaves, no higher.</summary>
    static readonly int[] ladder = [0, 2, 4, 7, 9, 12, 14, 16, 19, 21, 24];
    const float Quiet = .06f, EchoStep = .055f;

    static readonly Clip hum = new("OneLineHum", s => s.Add(2, 1, Hum).At(1).Add(2, 1, Hum).Loop(2).Dull(1600).Level(.62f));
    static readonly Clip[] corners = [.. ladder.Select(n => new Clip($"OneLineCorner{n}", s => s.Marimba(60 + n, .5f).Wood(60 + n, .06f, .4f).Level(.55f)))];
    static readonly Clip[] bells = [.. ladder.Select(n => new Clip($"OneLineBell{n}", s => s.Bell(72 + n, .5f).Level(.45f).Reverb(.1f)))];
    static readonly Clip fail = new("OneLineFail", s => s.Wood("D3", .08f).Thud("D3", .08f, .5f).Wood("D4", .07f).At(.06f).Wood("C3", .09f)
        .Thud("C3", .09f, .5f).Wood("C4", .08f).At(.04f).Glide("E3", 98, .4f, .35f).Dull(1100).Loud(-21.5f));
    static readonly Clip startLevel = new("OneLineStart", s => s.Marimba("C4", .4f, .7f).At(.09f).Marimba("G4", .5f, .7f).Level(.5f));
    static readonly Clip hardLevel = new("OneLineHard", s => s.Thud("C3", .2f).Pluck("C4", .5f, .7f).At(.16f).Thud("C3", .2f)
        .Pluck("G4", .5f, .7f).At(.32f).Thud("C3", .3f).Pluck("C5", .8f, .8f).Level(.8f));

    public static OneLineAudio? inst => Session.Current.Find<OneLineAudio>();

    AudioSource drawSource = null!;
    float quiet;

    /// <summary>A flute over felt. Two of them, each swelling while the other sinks, make a loop without a seam.</summary>
    static void Hum(Span<float> sound, int rate)
    {
        const float tone = 262;
        var air = new Random(5);
        float breath = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / rate, swell = .5f - .5f * MathF.Cos(MathF.PI * t), a = MathF.Tau * tone * t % MathF.Tau;
            breath += (air.NextSingle() * 2 - 1 - breath) * .08f;
            sound[i] = swell * (MathF.Sin(a) * (1 + .12f * MathF.Sin(MathF.Tau * 5 * t)) + .16f * MathF.Sin(2 * a) + .05f * MathF.Sin(3 * a) + .5f * breath);
        }
    }

    protected override void OnCreated() => drawSource = Object.Add<AudioSource>(a => (a.Clip, a.Loop, a.Volume) = (hum, true, 0));

    /// <summary>The stroke has moved, on its path number <paramref name="path"/> from 0.</summary>
    public void PlayDraw(int path)
    {
        quiet = 0;
        drawSource.Pitch = MathF.Pow(2, ladder[Math.Min(path, ladder.Length - 1)] / 12f);
        if (!drawSource.IsPlaying) drawSource.Play();
    }

    /// <summary>It sinks with the hand that rests, and also behind a panel or on the way home, where game time stands still.</summary>
    protected override void OnStep()
    {
        quiet += Clock.StepSeconds;
        drawSource.Volume += ((quiet < Quiet ? 1 : 0) - drawSource.Volume) * .2f;
        if (drawSource.IsPlaying && drawSource.Volume < .01f && quiet > Quiet) drawSource.Stop();
    }

    public void StopDraw() => quiet = 1;

    public void PlayCorner(int path) => PlayOneShotSoundClip(corners[Math.Min(path, corners.Length - 1)]);
    public void PlayFail() => PlayOneShotSoundClip(fail);
    public void PlayWin() => PlayOneShotSoundClip(Sounds.Win);
    public void PlayClick() => PlayOneShotSoundClip(Sounds.Click);
    public void PlayBGM() => PlayMusicClip(loop: true);
    public void PlayHard() => PlayOneShotSoundClip(hardLevel);
    public void PlayStartGame() => PlayOneShotSoundClip(startLevel);
    public void PlayConffCom() => PlayOneShotSoundClip(Sounds.Confetti);

    /// <summary>The tones of the way once more.</summary>
    public void PlayCompleted(int paths)
    {
        for (int i = 0; i < paths; i++) { var bell = bells[Math.Min(i, bells.Length - 1)]; Call(() => PlayOneShotSoundClip(bell), i * EchoStep); }
    }
}
