namespace Tessarine.Games.Antistress.Keyboards;

/// <summary>How one keyboard sounds: its letters from left to right, what is larger than a letter, and a key that comes up.</summary>
sealed record KeyVoice(Clip[] clip, Clip spaceClip, Clip enterClip, Clip shiftClip, Clip release)
{
    /// <summary>LUFS, also from a small speaker: nothing that matters lies below 500 Hz. The tick of a key that comes up is heard above the music.</summary>
    const float Down = -23, Up = -30;
    /// <summary>Semitones from the left to the right: a little higher, or up the ladder C D E G A.</summary>
    static readonly int[] third = [0, 1, 2, 3, 4], ladder = [0, 2, 4, 7, 9, 12, 14, 16, 19, 21];

    /// <summary>In the order of the styles.</summary>
    public static KeyVoice[] All { get; } =
    [
        // soft wood
        Of("Tock", "C5", third, (s, note, ring) => s.Wood(note, .08f * ring).Wood(note.Up(12), .04f * ring, .5f).Felt(.012f, .4f, 3000)),
        // the type hits the paper, and its lever falls back
        Of("Type", "E5", third, (s, note, ring) => s.Strike(note, .1f * ring, 1, .003f, new(1, .7f, .014f * ring), new(2.71f, .6f, .01f), new(4.9f, .3f, .006f)).Felt(.02f, .9f, 4800)
            .At(.02f, x => x.Strike(note.Up(5), .06f * ring, .9f, .003f, new(1, .7f, .014f), new(2.71f, .5f, .008f))).At(.045f, x => x.Wood(note.Up(7), .03f, .35f))),
        // candy pops out of its wrapper
        Of("Candy", "E5", third, (s, note, ring) => s.Pop(note, .09f * ring).At(.03f, x => x.Pop(note.Up(7), .05f * ring, .5f))),
        // a fingernail on a glass
        Of("Glass", "G5", third, (s, note, ring) => s.Strike(note, .3f * ring, 1, .003f, new(1, .8f, .07f * ring), new(2.32f, .5f, .04f * ring), new(4.25f, .2f, .016f))),
        // drops fall into a pond
        Of("Drop", "D5", third, (s, note, ring) => s.Plip(note, .11f * ring, 1, 1.1f).At(.06f, x => x.Plip(note.Up(9), .06f * ring, .45f, .7f))),
        Of("Kalimba", "C5", ladder, (s, note, ring) => s.Kalimba(note, .7f * ring)),
    ];

    /// <param name="hit">One key at that height; a long one rings so many times longer.</param>
    static KeyVoice Of(string name, Pitch root, int[] heights, Action<Synth, Pitch, float> hit)
    {
        Clip Make(string key, float lufs, Action<Synth> write) => new($"Key{name}{key}", s => { write(s); s.Loud(lufs); });
        return new([.. heights.Select((n, i) => Make($"{i + 1}", Down, s => hit(s, root.Up(n), 1)))],
            Make("Space", Down, s => { hit(s, root, 1.8f); s.At(.04f, x => hit(x, root.Up(7), .7f)); }),
            Make("Enter", Down, s => { hit(s, root.Up(12), .8f); s.At(.07f, x => hit(x, root, 1.8f)); }),
            Make("Felt", Down - 2, s => { hit(s, root.Up(4), .6f); s.Felt(.05f, .5f, 2200); }),
            Make("Up", Up, s => s.Wood(root.Up(14), .03f).Felt(.012f, .5f, 4000)));
    }

    /// <summary>Ten letters fill a row.</summary>
    public Clip Letter(int column) => clip[Math.Clamp(column * clip.Length / 10, 0, clip.Length - 1)];
}
