namespace Tessarine.Games.Words;

/// <summary>The sounds of both word games. Each letter of a word plays the next note; a found word plays them all again as bells.</summary>
static class WordSoundManager
{
    static readonly string[] notes = ["C4", "D4", "E4", "G4", "A4", "C5", "D5", "E5", "G5", "A5", "C6", "D6"];

    static readonly Clip[] taps = [.. notes.Select((n, i) => new Clip($"Letter{i + 1}", s => s.Marimba(n, .35f).Wood(n, .05f, .4f).Level(.5f)))];
    static readonly Clip[] matches = [.. notes.Select((_, last) => new Clip($"Word{last + 1}", s =>
    {
        for (int i = 0; i < last; i++) s.At(i * .05f).Marimba(notes[i], .3f, .7f);
        s.At(last * .05f).Marimba(notes[last], .4f, .5f).Bell(new Pitch(523).Up(last), .8f).Reverb(.12f).Level(.7f);
    }))];

    /// <summary>The finger lets the word go: heard after every word, also a right one.</summary>
    public static readonly Clip LetGo = new("WordLetGo", s => s.Felt(.07f, .6f, 900).At(.05f).Felt(.05f, .35f, 700).Level(.4f));
    public static readonly Clip wrong = new("WordWrong", s => s.Wood("D3", .07f).Wood("D4", .06f, .8f).At(.06f).Wood("C3", .08f).Wood("C4", .07f, .8f).Dull(1100).Loud(-26));
    public static readonly Clip Lands = new("WordLetterLands", s => s.Wood("G5", .035f, .5f).Level(.25f));
    public static readonly Clip Hint = new("WordHint", s => s.Bell("E5", .3f, .6f).At(.08f).Bell("B5", .5f, .7f).Level(.6f));
    public static readonly Clip Win = new("WordsDone", s => { string[] up = ["C5", "E5", "G5", "C6"]; for (int i = 0; i < 4; i++) s.At(i * .07f).Bell(up[i], .5f, .7f); s.Reverb(.15f).Level(.7f); });

    /// <param name="letter">Its place in the word, from 1.</param>
    public static Clip tap(int letter) => taps[Math.Clamp(letter, 1, taps.Length) - 1];
    public static Clip Match(int letters) => matches[Math.Clamp(letters, 1, matches.Length) - 1];
}
