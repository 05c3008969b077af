/*
 * Defines three short clips, made once and shared; each At sets when the next note starts, so the
 * shuffle is four quick knocks and the other two are rising pairs of bells.
 */
namespace Tessarine.Games.Words.LetterDish;

/// <summary>What the dish has beside the sounds of both word games.</summary>
static class DishSounds
{
    public static readonly Clip Shuffle = new("DishShuffle", s => s.Wood("G4", .05f, .7f).At(.04f).Wood("D4", .05f, .6f).At(.08f).Wood("A4", .05f, .7f).At(.12f).Wood("E4", .06f, .5f).Level(.5f));
    public static readonly Clip Extra = new("DishExtra", s => s.Bell("A5", .25f, .5f).At(.07f).Bell("E6", .5f, .6f).Reverb(.2f).Level(.55f));
    public static readonly Clip Ruby = new("DishRuby", s => s.Bell("C6", .2f, .5f).At(.05f).Bell("G6", .35f, .5f).Level(.5f));
}
