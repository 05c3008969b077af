namespace Tessarine.Games.Antistress.Guns;

/// <summary>What one blaster does: its magazine, its way of firing, its comic words and sound.</summary>
/// <param name="Words">What its shots say in turn, parted by spaces.</param>
/// <param name="Last">What the last shots of the magazines say in turn, parted by "|".</param>
sealed record Blaster(string Words, string Last, int Bullets, Clip Shot)
{
    readonly string[] words = Words.Split(' '), lasts = Last.Split('|');
    /// <param name="shot">Counted from 0, on through all magazines.</param>
    public string Word(int shot, bool last) => last && Last != "" ? lasts[shot / Bullets % lasts.Length] : words[shot % words.Length];
    public IEnumerable<string> AllWords => words.Concat(lasts).Where(w => w != "");
    public bool IsLast(string word) => word != "" && lasts.Contains(word);
    /// <summary>One pull of the trigger empties the magazine.</summary>
    public bool isBurst { get; init; }
    /// <summary>Fires on as long as the trigger is held.</summary>
    public bool isAuto { get; init; }
    public bool isSniperGun { get; init; }
    public bool isHandGun => !isBurst && !isAuto && !isSniperGun;
    /// <summary>Seconds that a shot takes; the next one of a burst or of an automatic follows then.</summary>
    public float ShotTime { get; init; } = .18f;
    /// <summary>A magazine is a little tune: semitones above the first shot.</summary>
    public int[] Tune { get; init; } = [0];
    /// <summary>What the shells on the floor ring to its shots: semitones above C, all of them on the ladder C D E G A.</summary>
    public int[] Song { get; init; } = [0];
    public float Pitch(int shot) => MathF.Pow(2, Tune[shot % Tune.Length] / 12f);

    /// <summary>In the order of <see cref="Blasters.All"/>.</summary>
    public static Blaster[] All { get; } =
    [
        new("POP! PIFF! PLOP! PAFF! PIP! PUFF! PAP!", "KAPOP!|POPPADOO!|KAPLOP!|PIFFPAFF!", 9, new("BlasterPop", s => s.Pop("E3", .1f, .8f).Pop("E4", .09f, 1.2f).Pop("E5", .05f, .5f).Whoosh(.14f, .5f, 700, 1600))) { Tune = [0, 3, 5, 8, 5, 8, 10, 12, 15],
            Song = [0, 4, 7, 4, 9, 7, 4, 2, 0, 4, 7, 12, 9, 7, 2, 0] },
        new("PLINK! TING! PLONK! DING! PLING!", "DING DONG!|TA-TING!|RING-A-DING!", 5, new("BlasterPlink", s => s.Bell("E6", .3f, .7f).Marimba("E5", .35f).At(.05f).Bell("B6", .2f, .3f).Loud(-21))) { isSniperGun = true,
            ShotTime = .3f, Tune = [0, 3, 5, 8, 12], Song = [12, 7, 9, 4, 7, 2, 4, 0] },
        new("TOOT! HONK! TUUT! PARP! BEEP! MOOP! TOOOOT!", "TADAAA!|TOOTEROO!|HONK HONK!", 6, new("BlasterToot", s => s.Add(.2f, .9f, Horn).Felt(.05f, .3f, 1200).Loud(-21))) { Tune = [0, 3, 8, 12, 8, 15], Song = [0, 0, 7, 7, 4, 4, 9, 7, 2, 2, 4, 0] },
        new("RA RATA RATATA! TA TATA TATATAT! BR BRRR BRRRUM!", "", 3, new("BlasterRata", s => s.Wood("A4", .08f).Wood("E5", .07f, .8f).Pop("A4", .07f, .8f))) { isBurst = true,
            ShotTime = .09f, Tune = [0, 3, 7], Song = [0, 4, 7, 2, 7, 9, 4, 9, 12, 9, 7, 0] },
        new("BLOOP! BLUB! BLIP! GLUG! BLOB! PLIP! GLOOP!", "SPLASH!|SPLOSH!|GLUG GLUG!", 9, new("BlasterBloop", s => s.Glide("A4", 293, .16f).Plip("D5", .07f, .5f))) { isAuto = true, ShotTime = .15f,
            Tune = [0, -2, -5, -7, -9, -7, -5, -2, 3], Song = [12, 9, 7, 4, 7, 4, 2, 0, 2, 4, 7, 9, 7, 9, 14, 12] },
        new("BOING! DOING! SPROING! TOING! BOIOING! WOING! ZOING!", "KABOING!|BOINGAROO!|SPROINGGG!", 6, new("BlasterBoing", s => s.Add(.42f, .9f, Spring).Loud(-20))) { ShotTime = .22f, Tune = [0, 2, 5, 7, 10, 12], Song = [0, 12, 4, 12, 7, 12, 9, 7, 2, 9, 4, 0] },
    ];

    /// <summary>A small round horn: odd overtones that swell and sink.</summary>
    static void Horn(Span<float> sound, int rate)
    {
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / sound.Length, a = MathF.Tau * 330 * i / rate;
            sound[i] = MathF.Sin(MathF.PI * MathF.Sqrt(t)) * (MathF.Sin(a) + .4f * MathF.Sin(3 * a) + .2f * MathF.Sin(5 * a)) * .6f;
        }
    }

    /// <summary>A tongue of steel whose overtones wander while it dies away.</summary>
    static void Spring(Span<float> sound, int rate)
    {
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / rate, a = MathF.Tau * 196 * t, bend = 3 + 2 * MathF.Sin(t * 34);
            sound[i] = MathF.Exp(-t * 8) * (MathF.Sin(a) + .7f * MathF.Sin(a * bend) * MathF.Exp(-t * 4));
        }
    }
}
