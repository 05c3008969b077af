/*
 * Builds the game's effects from layered strokes, each clip once in a static field that all
 * sessions share. KnifeGameManager plays those of throw, bounce and break; KnifeUIManager plays
 * the boss's entry and the relief.
 */
namespace Tessarine.Games.Arcade.Knives;

/// <summary>Air, muffled steel, what breaks; a blade that sticks sounds by its <see cref="DiscStuff"/>.</summary>
static class KnifeSounds
{
    /// <summary>
    /// Heard only for a throw that KnifeStage accepts, so taps during the pause between blades stay
    /// silent.
    /// </summary>
    public static readonly Clip Throw = new("BladeThrown", s => s.Whoosh(.1f, 1, 900, 2400).Loud(-25));
    public static readonly Clip Bounce = new("BladeBounces", s =>
        s.Strike(new Pitch(620), .3f, 1, .003f, new(1, 1, .07f), new(1.51f, .7f, .05f), new(2.27f, .4f, .04f)).Thud("C3", .12f, .8f).Dull(2600).Loud(-18));
    /// <summary>Somebody lets his breath go.</summary>
    public static readonly Clip Relief = new("BladeFits", s => s.Whoosh(.3f, .6f, 1500, 500).At(.06f).Bell("G5", .3f, .4f).At(.14f).Bell("E5", .4f, .4f).Loud(-22));
    public static readonly Clip Break = new("DiscBreaks", s => s.Thud("E2", .3f).Wood("C3", .18f).Felt(.22f, .9f, 2600).At(.05f)
        .Wood("G2", .2f, .8f).At(.1f).Wood("E3", .12f, .6f).At(.22f).Bell("G5", .5f, .6f).At(.34f).Bell("C6", .8f, .7f).Loud(-16));
    /// <summary>
    /// Picked by the stage's plan, since Finish has already cleared the counter's boss flag by
    /// then.
    /// </summary>
    public static readonly Clip BossBreaks = new("BossBreaks", s =>
    {
        // Five thuds at 0 to .24, raised by 0 to 8; the bells wait until .35.
        for (int i = 0; i < 5; i++) s.At(i * .06f).Thud(new Pitch(82).Up(i * 2), .24f).Felt(.12f, .8f, 2400);
        foreach (var (n, at) in new[] { ("C5", .35f), ("E5", .45f), ("G5", .55f), ("C6", .65f) }) s.At(at).Bell(n, .7f, .7f);
        s.Loud(-15).Hush(6);
    });
    public static readonly Clip Boss = new("BossComes", s =>
    {
        // The last gap halves, .14 after .28.
        foreach (float at in new[] { 0, .28f, .56f, .7f }) s.At(at).Thud("G2", .3f).Felt(.08f, .4f, 600).At(at + .01f).Wood("G4", .25f, .6f);
        s.Loud(-18);
    });
    /// <summary>
    /// Ends on G5 and C6, like a breaking disc.
    /// </summary>
    public static readonly Clip Unlock = new("BladeBought", s => s.Wood("G4", .06f).At(.06f).Bell("E5", .4f).At(.16f).Bell("G5", .4f).At(.26f).Bell("C6", .7f).Loud(-17));
}
