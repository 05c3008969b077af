/*
 * Builds the sounds of a Ludo match from short recipes of struck, ringing and sliding tones. The
 * clips are made once and kept in static fields, so Roll and Hop only pick a ready one. Each
 * recipe sets its sounds at their times and ends with how loud the whole is.
 */
namespace Tessarine.Games.Duels.Ludo;

/// <summary>Wood on felt and wood on wood.</summary>
static class LudoSounds
{
    /// <summary>
    /// Both sides and both lengths share this recipe; only note, number of taps and their spacing
    /// differ.
    /// </summary>
    static Clip Tumble(string name, string note, int taps, float apart) => new(name, s =>
    {
        float at = 0;
        // The pitch goes round in threes, up 0, 2 and 4, while each tap is weaker than the last:
        // with 8 taps the wood falls from 1 to .37 and the felt from .5 to .22. More than 11 taps
        // would bring the wood below zero.
        for (int i = 0; i < taps; i++, at += apart) s.At(at).Wood(((Pitch)note).Up(i % 3 * 2), .05f, 1 - .09f * i).Felt(.04f, .5f - .04f * i);
        s.Level(.75f);
    });
    static readonly Clip red = Tumble("LudoRollRed", "E4", 8, .105f), blue = Tumble("LudoRollBlue", "C4", 8, .105f),
        redQuick = Tumble("LudoFlickRed", "E4", 5, .09f), blueQuick = Tumble("LudoFlickBlue", "C4", 5, .09f);
    static readonly Clip[] hops = [.. Enumerable.Range(0, 7).Select(i => new Clip($"LudoHop{i}", s => s.Wood(((Pitch)"E4").Up(2 * i), .07f).Thud(((Pitch)"E3").Up(2 * i), .05f, .5f).Level(.8f)))];

    /// <summary>
    /// The inner choice belongs to the side: red with quick gives redQuick, blue without it gives
    /// blue.
    /// </summary>
    public static Clip Roll(bool isRed, bool quick) => isRed ? quick ? redQuick : red : quick ? blueQuick : blue;
    /// <summary>This throw can win.</summary>
    public static readonly Clip Heart = new("LudoHeart", s =>
    {
        for (int i = 0; i < 2; i++) s.At(i * .5f).Thud("C3", .1f).Wood("C4", .08f, .4f).At(i * .5f + .02f).Wood("C5", .08f, .4f).At(i * .5f + .15f).Thud("G2", .12f, .7f).Wood("G4", .09f, .5f);
        s.Loud(-21);
    });
    /// <summary>Somebody comes down on another's head.</summary>
    public static readonly Clip Pounce = new("LudoPounce", s => s.Whoosh(.34f, .6f, 500, 2200).Level(.6f));
    /// <summary>
    /// Hops climb through seven clips and then stay on the highest: step 9 plays number 6, and a
    /// negative step plays number 0.
    /// </summary>
    public static Clip Hop(int step) => hops[Math.Clamp(step, 0, hops.Length - 1)];
    public static readonly Clip Six = new("LudoSix", s => s.Marimba("G4", .25f).At(.11f).Marimba("C5", .5f).Level(.7f));
    public static readonly Clip Out = new("LudoOut", s => s.Pop("C4").At(.08f).Wood("G4", .07f).Level(.8f));
    public static readonly Clip Caught = new("LudoCaught", s => s.Thud("C3", .12f).Wood("C4", .08f).Glide("C4", 620, .12f).At(.1f).Glide(new Pitch(1400), 420, .56f, .5f).At(.7f).Pop("G3").Level(.7f));
    public static readonly Clip Goal = new("LudoGoal", s =>
    {
        string[] up = ["C5", "E5", "G5", "C6", "E6"];
        for (int i = 0; i < up.Length; i++) s.At(i * .09f).Bell(up[i], .6f, .8f);
        s.Reverb(.15f).Level(.8f);
    });
    public static readonly Clip MyTurn = new("LudoMyTurn", s => s.Marimba("G4", .3f, .6f).At(.12f).Marimba("C5", .4f, .6f).Level(.5f));
    public static readonly Clip OpponentTurn = new("LudoOpponentTurn", s => s.Marimba("C5", .3f, .6f).At(.12f).Marimba("G4", .4f, .6f).Level(.5f));
}
