/*
 * Holds the game's own sounds, each written as a chain of notes placed by their times in seconds;
 * the view plays them as marks land, lines light up or the board empties.
 */
namespace Tessarine.Games.Duels.TicTacToe;

static class TicSounds
{
    public static readonly Clip Cross = new("TicCross", s => s.At(.07f).Wood("E4", .09f).Thud("E3", .06f, .5f).At(.15f).Wood("C4", .1f).Thud("C3", .07f, .6f).Level(.85f));
    /// <summary>A marble rolls in, then a tap.</summary>
    public static readonly Clip Ring = new("TicRing", s =>
    {
        // Nine knocks rise from 300 to 412, the last at .336, before the tap at .44.
        for (int i = 0; i < 9; i++) s.At(i * .042f).Wood(new Pitch(300 + 14 * i), .04f, .25f);
        s.At(.44f).Wood("G3", .1f).Wood("G4", .08f, .6f).Thud("G2", .08f, .6f).Loud(-24);
    });
    /// <summary>The robot has overlooked something.</summary>
    public static readonly Clip Oops = new("TicOops", s => s.Marimba("G4", .2f).At(.12f).Marimba("D4", .3f).Level(.7f));
    public static readonly Clip Line = new("TicLine", s =>
    {
        // The last of these eight starts at .21, just ahead of the long bell.
        for (int i = 0; i < 8; i++) s.At(i * .03f).Bell(new Pitch(523).Up(2 * i), .2f, .4f);
        s.At(.26f).Bell("E6", .8f).Reverb(.15f).Level(.75f);
    });
    public static readonly Clip Away = new("TicAway", s => { for (int i = 0; i < 14; i++) s.At(i * .035f).Wood(new Pitch(420 - 16 * i), .05f, .45f); s.Level(.6f); });
}
