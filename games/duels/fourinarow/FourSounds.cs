/*
 * Holds the board's clips, built once and shared, with one landing clip per row whose pitch climbs
 * by two for each row, from G3 at the bottom.
 */
namespace Tessarine.Games.Duels.FourInARow;

/// <summary>Hollow plastic: deeper at the bottom of the board.</summary>
static class FourSounds
{
    static readonly Clip[] lands = [.. Enumerable.Range(0, FourInARowBoard.Rows).Select(row => new Clip($"FourLands{row}", s =>
    {
        var note = ((Pitch)"G3").Up(2 * row);
        s.Wood(note, .1f).Wood(note.Up(12), .08f, .4f).Thud(note.Up(-12), .08f, .7f).At(.17f).Wood(note.Up(1), .06f, .4f).At(.25f).Wood(note.Up(2), .04f, .2f).Loud(-23.3f);
    }))];

    public static readonly Clip Over = new("FourOver", s => s.Felt(.035f, .8f, 1800).Level(.4f));
    public static readonly Clip Full = new("FourFull", s => s.Wood("D4", .06f).At(.06f).Wood("C4", .07f).Level(.7f));
    /// <summary>
    /// The notes are .08 seconds apart, the same beat as the hops of the marked discs.
    /// </summary>
    public static readonly Clip Line = new("FourLine", s => { string[] up = ["C5", "E5", "G5", "C6"]; for (int i = 0; i < 4; i++) s.At(i * .08f).Bell(up[i], .7f, .8f); s.Reverb(.15f).Level(.8f); });
    /// <summary>
    /// Multiplying by 7 modulo 17 scatters the pitches: 0, 7, 14, 4, 11, with no repeat before the
    /// eighteenth.
    /// </summary>
    public static readonly Clip Shower = new("FourShower", s => { for (int i = 0; i < 26; i++) s.At(i * .028f).Wood(((Pitch)"E3").Up(i * 7 % 17), .05f, .5f); s.Level(.6f); });
    public static Clip Lands(int row) => lands[row];
}
