namespace Tessarine.Engine;

/// <summary>The music that hub and games share. Each piece has four phrases or more: a thought, its answer, a look elsewhere, the way home.</summary>
public static class Tunes
{
    /// <summary>Friendly and warm: a thumb piano over felt.</summary>
    public static Clip Menu { get; } = new Tune
    {
        Tempo = 84, Swing = .14f,
        Chords = """
            Cmaj7 | Am7 | Fmaj7   | G6  |
            Cmaj7 | Am7 | Dm7     | G   |
            Fmaj7 | Em7 | Dm7     | G6  |
            Cmaj7 | Am7 | Fmaj7 G | C6  |
            Am7   | Em7 | Fmaj7   | C   |
            Dm7   | Am7 | Fmaj7   | Gsus |
            Fmaj7 | G6  | Em7     | Am7 |
            Dm7   | G6  | Cmaj7   | C6
            """,
        Melody = """
            E5 . G5 . . A5 G5 . | E5 . . D5 C5 . . .  | A4 . C5 . . D5 E5 .  | D5 . . . . . G4 . |
            E5 . G5 . . A5 G5 . | C6 . . A5 G5 . E5 . | F5 . E5 . D5 . A4 .  | D5 . . . . . . .  |
            A5 . . G5 A5 . C6 . | B5 . . G5 E5 . . .  | F5 . . E5 F5 . A5 .  | G5 . . . . D5 E5 . |
            G5 . E5 . . D5 E5 . | C5 . . D5 E5 . A4 . | A4 . C5 . D5 . B4 .  | C5 . . . . . . .  |
            A4 . C5 . E5 . . .  | D5 . . B4 G4 . . .  | A4 . C5 . . D5 C5 .  | G4 . . . . . . .  |
            F5 . E5 . D5 . C5 . | E5 . . . C5 . A4 .  | C5 . . A4 C5 . D5 .  | D5 . . . . . . .  |
            . . A4 C5 E5 . C5 . | D5 . . . B4 . . .   | . . G4 B4 D5 . B4 .  | C5 . . . . . . .  |
            A4 . D5 . F5 . E5 . | D5 . B4 . G4 . . .  | E5 . . D5 C5 . . .   | . . . . . . . .
            """,
        Figure = [". . 1 . 2 . 3 .", ". . 2 . 1 . 3 2"],
        Bass = ["r . . . . . f .", "r . . . r . . ."],
        Drums = ["o . x . . . x .", "o . x . o . x t"],
    }.Clip("Menu");

    /// <summary>For games that soothe: a slow felt piano with much air around it.</summary>
    public static Clip Calm { get; } = new Tune
    {
        Tempo = 66, Swing = .05f,
        Chords = """
            Gmaj7 | Cmaj7 | Gmaj7 | D6   |
            Gmaj7 | Cmaj7 | Am7   | Dsus |
            Em7   | Cmaj7 | Em7   | D    |
            Cmaj7 | Bm7   | Am7 D | Gadd9
            """,
        Melody = """
            D5 . . . B4 . . .   | E5 . . . . . D5 .  | B4 . . . . . A4 .  | A4 . . . . . . .   |
            D5 . . . B4 . . .   | E5 . . . G5 . . .  | E5 . . . C5 . . .  | D5 . . . . . . .   |
            G5 . . . F#5 . E5 . | E5 . . . . . D5 .  | G5 . . . A5 . B5 . | A5 . . . . . F#5 . |
            G5 . . . E5 . . .   | F#5 . . . D5 . . . | E5 . C5 . A4 . . . | B4 . . . . . . .
            """,
        Lead = (s, n, v) => s.FeltPiano(n, 2.6f, v),
        Under = (s, n, v) => s.Kalimba(n, 1.6f, v),
        Figure = ["0 . 2 . 3 . 4 .", ". . 1 . 3 . 2 ."],
        Bass = ["r . . . . . . ."],
        FigureVolume = .2f, PadVolume = .13f, Echo = .45f,
    }.Clip("Calm");

    /// <summary>For quick and funny games: a soft marimba that skips along.</summary>
    public static Clip Playful { get; } = new Tune
    {
        Tempo = 108, Swing = .24f,
        Chords = """
            F  | Dm | Gm7    | C7 | F  | Dm | Gm7 C7 | F  |
            Bb | C  | Am7    | Dm | Bb | C  | Gm7    | C7 |
            F  | Dm | Gm7    | C7 | F  | Dm | Gm7 C7 | F6
            """,
        Melody = """
            C5 . F5 A5 . F5 C5 .  | D5 . F5 A5 . . . .   | Bb4 . D5 G5 . F5 D5 . | E5 . G5 . C5 . . .  |
            C5 . F5 A5 . F5 C5 .  | D5 . F5 A5 . C6 A5 . | Bb5 . G5 . E5 . G5 .  | F5 . . C5 F5 . . .  |
            D5 . . F5 Bb5 . A5 .  | G5 . . E5 C5 . . .   | C5 . . E5 A5 . G5 .   | F5 . . D5 A4 . . .  |
            D5 . . F5 Bb5 . A5 .  | G5 . A5 . Bb5 . G5 . | D5 . F5 . G5 . Bb5 .  | C6 . . G5 E5 . . .  |
            A4 C5 F5 A5 . F5 C5 . | D5 . F5 A5 . . . .   | G5 . F5 D5 . Bb4 . .  | C5 . E5 . G5 . E5 . |
            F5 . A5 C6 . A5 F5 .  | A5 . F5 D5 . . . .   | G5 . D5 . E5 . C5 .   | F5 . . . . . . .
            """,
        Lead = (s, n, v) => s.Marimba(n, 1, v),
        Under = (s, n, v) => s.Pluck(n, .5f, v),
        Low = (s, n, v) => s.Marimba(n, 1.2f, v),
        Figure = [". . 1 . . . 2 .", ". . 2 . . 1 2 ."],
        Bass = ["r . . . f . . .", "r . . r f . . ."],
        Drums = ["o . x . o . x .", "o . x . o . x t", "o . x . o . x .", "o . x t . t x ."],
        FigureVolume = .3f, BassVolume = .75f, PadVolume = .06f, Echo = .18f,
    }.Clip("Playful");

    /// <summary>For puzzles: a quiet figure that turns like a thought, in a minor key without sorrow.</summary>
    public static Clip Thinking { get; } = new Tune
    {
        Tempo = 76, Swing = .06f,
        Chords = """
            Am7   | Fmaj7 | C       | Em7 |
            Am7   | Fmaj7 | Dm7     | Em7 |
            Fmaj7 | G6    | Em7     | Am7 |
            Dm7   | Em7   | Fmaj7 G | Am7
            """,
        Melody = """
            . . E5 . . . D5 .  | C5 . . . . . A4 .  | . . G4 . C5 . D5 . | B4 . . . . . . .  |
            . . E5 . . . G5 .  | A5 . . . G5 . E5 . | F5 . . . E5 . D5 . | E5 . . . . . . .  |
            A5 . . . . . C6 .  | B5 . . . G5 . . .  | G5 . . . . . B5 .  | A5 . . . E5 . . . |
            F5 . . . E5 . D5 . | G5 . . . D5 . . .  | C5 . E5 . D5 . B4 . | A4 . . . . . . .
            """,
        Lead = (s, n, v) => s.FeltPiano(n, 2, v),
        Under = (s, n, v) => s.Kalimba(n, 1.2f, v),
        Figure = ["0 . 2 3 . 2 4 .", "0 . 2 3 . 1 2 ."],
        Bass = ["r . . . . . r .", "r . . . . . f ."],
        Drums = ["o . . . x . . .", "o . . . x . t ."],
        FigureVolume = .3f, DrumVolume = .13f, Echo = .35f,
    }.Clip("Thinking");
}
