namespace Tessarine.Games.Emoji.Draw;

static class DrawSounds
{
    public static readonly Clip Scratch = new("PenScratch", s => { for (int i = 0; i < 8; i++) s.At(i * .11f).Felt(.12f, .35f + i % 3 * .1f, 1500 + i % 4 * 260); s.Level(.3f); });
    static readonly Clip[] way = [.. new[] { "C4", "D4", "E4", "G4", "A4", "C5", "D5" }.Select((note, i) => new Clip($"PenWay{i}", s => s.Kalimba(note, .5f).Loud(-25)))];
    /// <summary>A scale that climbs along the way: one hears how near the answer is.</summary>
    public static Clip Way(int part) => way[part];
    public static int Parts => way.Length;
    static readonly Clip[] voices = [.. DrawPictures.All.Select((p, i) => new Clip($"DrawnSings{i}", s =>
    {
        Pitch note = $"{"CDEGA"[i % 5]}{3 + i / 5}";
        s.Marimba(note, .5f).Felt(.04f, .4f).Loud(-20);
        if (i < 5) s.Marimba(note.Up(12), .45f, .8f); // a small speaker has no deep notes
    }))];
    /// <summary>Each friend sings a note of his own, and none of them jars with another: a full meadow is an instrument.</summary>
    public static Clip Voice(int number) => voices[number];
    public static readonly Clip Flood = new("PenFlood", s => s.Whoosh(.7f, .8f, 260, 1500).At(.1f).Gurgle(.5f, .4f).Level(.6f));
    public static readonly Clip Lands = new("DrawnLands", s => s.Pop("G4").At(.08f).Marimba("C5", .3f).Level(.7f));
    public static readonly Clip Alive = new("PenAlive", s => s.Marimba("C5", .4f).At(.09f).Marimba("E5", .4f).At(.18f).Marimba("G5", .5f).At(.3f).Bell("C6", .8f, .6f).Reverb(.12f).Level(.8f));
}
