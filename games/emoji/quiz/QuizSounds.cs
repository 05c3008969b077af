/*
 * Holds the sounds of the quiz as static clips, each a name and a recipe that chains tones, knocks
 * and noises. At takes a time counted from the start of the clip, so a loop can place its repeats
 * by multiplying the index.
 */
namespace Tessarine.Games.Emoji.Quiz;

static class QuizSounds
{
    public static readonly Clip Pen = new("QuizPen", s => s.Felt(.14f, .6f, 2000).At(.1f).Felt(.1f, .4f, 1700).Level(.35f));
    public static readonly Clip Arrives = new("QuizArrives", s => s.Pop("G3", .09f).At(.05f).Plip("C5", .09f, .5f).Level(.8f));
    public static readonly Clip Back = new("QuizBack", s => s.Whoosh(.14f, .7f, 1300, 400).Level(.4f));
    public static readonly Clip Lid = new("QuizLid", s => s.Wood("C3", .08f).Felt(.06f, .7f).At(.16f).Wood("C3", .08f).At(.32f).Wood("E3", .08f).Level(.8f));
    public static readonly Clip Solved = new("QuizSolved", s => s.Bell("C5", .6f, .7f).Bell("E5", .6f, .6f).Bell("G5", .8f, .7f).At(.12f).Bell("C6", .9f, .6f).Reverb(.15f));
    public static readonly Clip Shivers = new("QuizShivers", s =>
    {
        s.Wood("D3", .07f).Wood("D4", .06f, .8f).At(.07f).Wood("C3", .08f).Wood("C4", .07f, .8f);
        // Five glides follow the two knocks, starting at .2, .26, .32, .38 and .44.
        for (int i = 0; i < 5; i++) s.At(.2f + i * .06f).Glide(57, 185, .05f, .4f);
        s.Dull(1100).Loud(-24);
    });

    // what figures do
    public static readonly Clip Fits = new("QuizFits", s => s.Pop("C4", .09f).At(.06f).Bell("G5", .3f, .4f).Level(.7f));
    /// <summary>
    /// i % 2 * 3 swings the pitch between 57 and 60; the ninth glide starts at .64.
    /// </summary>
    public static readonly Clip Shiver = new("QuizShiver", s => { for (int i = 0; i < 9; i++) s.At(i * .08f).Glide(57 + i % 2 * 3, 190, .05f, .5f); s.Dull(1300).Level(.5f); });
    public static readonly Clip Hops = new("QuizHops", s =>
    {
        // Hops start at 0, .27 and .54, each higher than the last; the soft landing comes .25
        // after its start, just before the next hop.
        for (int i = 0; i < 3; i++) s.At(i * .27f).Glide(60 + 3 * i, 520 + 90 * i, .13f, .6f).At(i * .27f + .25f).Felt(.05f, .5f);
        s.Level(.6f);
    });
    /// <summary>
    /// Each whoosh is given .18 and the next starts .19 later, so they follow closely; the last
    /// sweeps from 950 to 2100.
    /// </summary>
    public static readonly Clip Spins = new("QuizSpins", s => { for (int i = 0; i < 4; i++) s.At(i * .19f).Whoosh(.18f, .8f, 500 + 150 * i, 1500 + 200 * i); s.Level(.5f); });
    public static readonly Clip Falls = new("QuizFalls", s => s.Glide(74, 180, .26f, .6f).At(.3f).Wood("C2", .12f).Felt(.12f, .9f, 500).At(.6f).Glide(55, 420, .16f, .4f).Level(.7f));
    public static readonly Clip Slips = new("QuizSlips", s => s.Glide(62, 900, .3f, .5f).Whoosh(.35f, .6f).At(.42f).Glide(78, 260, .3f, .5f).Level(.6f));
    public static readonly Clip Droops = new("QuizDroops", s => s.Glide(67, 190, .5f, .6f).Dull(1300).Level(.6f));
    public static readonly Clip Grows = new("QuizGrows", s => s.Glide(45, 420, .55f, .7f).Glide(64, 1260, .5f, .5f).Creak(.5f, .4f, 260).Dull(1800).Loud(-21));
    public static readonly Clip Floats = new("QuizFloats", s => s.Glide(62, 700, .4f, .5f).At(.42f).Glide(77, 300, .36f, .4f).Level(.5f));
}
