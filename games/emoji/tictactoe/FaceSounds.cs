/*
 * Holds the sounds of the tic-tac-toe faces: a higher note for each turn of the player, one for
 * the bot, a run for the line.
 */
namespace Tessarine.Games.Emoji.TicTacToe;

static class FaceSounds
{
    static readonly Clip[] user = [.. new[] { "C4", "E4", "G4", "A4", "C5" }.Select(n => new Clip($"FacePut{n}", s => s.Wood(n, .07f).At(.04f).Plip(n, .1f, .5f).Level(.8f)))];
    /// <summary>
    /// Turns outside 1 to 5 take the nearest note, so 0 gives C4.
    /// </summary>
    public static Clip User(int turn) => user[Math.Clamp(turn, 1, 5) - 1];
    public static readonly Clip Bot = new("FaceBot", s => s.Thud("E3", .07f).At(.06f).Plip("G3", .12f, .5f, -.2f).Level(.7f));
    public static readonly Clip Line = new("FaceLine", s =>
    {
        for (int i = 0; i < 7; i++) s.At(i * .035f).Kalimba(new Pitch(392).Up(i * 2), .4f, .5f);
        s.At(.28f).Bell("C6", .7f).Reverb(.12f).Level(.8f);
    });
}
