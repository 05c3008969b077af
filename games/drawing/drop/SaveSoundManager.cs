namespace Tessarine.Games.Drawing.Drop;

/// <summary>The machine's buzzer, unless the player has switched it off.</summary>
public static class SaveVibration
{
    public static void Vibrate(long milliseconds) { if (!StaticsForEvents.isVibOnOff) Session.Current.Platform.Vibrate(milliseconds); }
}

/// <summary>The game's sounds. The hub's switches hold for all of them.</summary>
public sealed class SaveSoundManager : Component
{
    const int Tones = 3;

    public static SaveSoundManager? inst => Session.Current.Find<SaveSoundManager>();

    /// <summary>By number: lost, won, hive opens, into the acid, block on ground, ball or block on block, tap, first bump of a bee, confetti.</summary>
    static readonly Clip?[] sfxClip =
    [
        null, null, // the panels bring their own
        new("BeesOut", s => s.Add(1.1f, 1, (sound, rate) => Buzz(sound, rate, 150, 230), .08f).At(.02f).Pop("G2", .12f, .5f).Loud(-20)),
        new("AcidPlop", s => s.Plip("C3", .16f, 1, -.4f).At(.1f).Gurgle(.5f, .6f, 260, 420).Level(.7f)),
        new("BlockLands", s => s.Wood("A2", .12f).Wood("A4", .08f, .6f).Thud("C3", .1f, .8f).Loud(-22.5f)),
        new("BallLands", s => s.Thud("E3", .1f).Plip("A3", .07f, .35f, .3f).Felt(.04f, .3f).Level(.65f)),
        new("CloudPops", s => s.Felt(.05f, .5f, 2200).Pop("D4", .09f).At(.03f).Felt(.16f, .5f, 1500).Level(.8f)),
        new("BeeBumps", s => s.Wood("D4", .05f, .5f).Add(.16f, .6f, (sound, rate) => Buzz(sound, rate, 230, 150)).Level(.5f)),
        Sounds.Confetti,
    ];
    static readonly Clip[] winEmojiClip = [.. new[] { "C5", "D5", "E5" }.Select((n, i) => new Clip($"BallLaughs{i}", s =>
    {
        for (int k = 0; k < 4; k++) s.At(k * .11f).Plip(new Pitch(523).Up(2 * i + (k % 2 == 0 ? 0 : 4)), .09f, .8f, .25f);
        s.Level(.6f);
    }))];
    static readonly Clip[] loseEmojiClip = [.. Enumerable.Range(0, 2).Select(i => new Clip($"BallOuch{i}", s => s.Glide(new Pitch(440).Up(-2 * i), 200, .4f).Dull(1400).Level(.6f)))];
    /// <summary>In and out, each sleeper in its own tone.</summary>
    static readonly Clip[] sleep = [.. Enumerable.Range(0, Tones).Select(i => new Clip($"Snore{i}", s =>
        s.Whoosh(.9f, .5f, 180 + 30 * i, 420 + 50 * i, .5f).Add(.8f, .35f, (sound, rate) => Buzz(sound, rate, 62 + 9 * i, 74 + 9 * i), .3f)
            .At(1.1f).Whoosh(.8f, .35f, 420 + 40 * i, 200).Dull(900).Level(.22f)))];

    /// <summary>A soft saw, as wings and noses make it.</summary>
    static void Buzz(Span<float> sound, int rate, float from, float to)
    {
        float phase = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / sound.Length;
            phase += (from + (to - from) * t) * (1 + .03f * MathF.Sin(i * 60f / rate * 2 * MathF.PI)) / rate;
            float w = phase * 2 * MathF.PI;
            sound[i] = (MathF.Sin(w) + .5f * MathF.Sin(2 * w) + .25f * MathF.Sin(3 * w)) * MathF.Sin(MathF.PI * MathF.Min(1, t * 1.02f)) * .6f;
        }
    }

    public void PlaySfx(int index, float volume = 1) => Session.Play(sfxClip[index], volume);
    public void WinEmojiPlay() => Session.Play(winEmojiClip[Session.Looks.Next(winEmojiClip.Length)]);
    public void LoseEmojiPlay() => Session.Play(loseEmojiClip[Session.Looks.Next(loseEmojiClip.Length)]);
    public void Snore(int sleeper) => Session.Play(sleep[sleeper % Tones]);
}
