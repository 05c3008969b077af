/*
 * Holds the game's sounds as clips, each a name and a recipe that chains notes, noises and a
 * closing loudness. Hit chooses between two of them by the shape struck; the rest are played
 * directly, such as Miss and Bump by BalloonLook. Wind alone is computed sample by sample and
 * looped.
 */
namespace Tessarine.Games.Arcade.Balloon;

/// <summary>Soft drums for what bounces off, a glass bell for rubies, air for what just misses, a rubber pop and a falling whistle; wind behind all.</summary>
static class BalloonSounds
{
    static readonly Clip small = new("ShieldHitSmall", s => s.Thud("G3", .12f).Felt(.05f, .4f, 1800).Loud(-22));
    static readonly Clip large = new("ShieldHitLarge", s => s.Thud("C3", .16f).Thud("C4", .12f, .6f).Felt(.07f, .5f, 1200).Loud(-21));
    /// <summary>
    /// The long pieces, bar and wheel, sound lower and fuller; any other shape gets the small thud.
    /// </summary>
    public static Clip Hit(Shape shape) => shape is Shape.Bar or Shape.Wheel ? large : small;
    public static readonly Clip Ruby = new("RubyBell", s => s.Bell("E6", .35f, .8f).At(.06f).Bell("A6", .4f, .6f).Loud(-19));
    public static readonly Clip Miss = new("BalloonMiss", s => s.Whoosh(.22f, 1, 500, 1900).Loud(-24));
    public static readonly Clip Bump = new("BalloonBump", s => s.Plip("G3", .08f, .7f, .25f).Plip("G4", .07f, .35f, .25f).Loud(-28));
    public static readonly Clip Level = new("BalloonLevel", s => s.Bell("C5", .4f).At(.09f).Bell("G5", .5f).Loud(-20));
    public static readonly Clip Soars = new("BalloonSoars", s =>
        s.Whoosh(.8f, .8f, 300, 2200).At(.1f).Kalimba("C5", .4f).At(.22f).Kalimba("E5", .4f).At(.34f).Kalimba("G5", .4f).At(.46f).Kalimba("C6", .6f).Loud(-20));
    public static readonly Clip Break = new("BalloonBreak", s => s.Pop("C4", .09f).Felt(.09f, 1, 4800).Loud(-16));
    public static readonly Clip Die = new("BalloonFall", s => s.Glide("A5", 240, .8f, .6f).Loud(-23));
    public static readonly Clip Shot = new("CannonShot", s => s.Thud("E3", .1f).Pop("E4", .07f, .6f).Loud(-24));
    /// <summary>Gusts that swell and sink twice in each round.</summary>
    public static readonly Clip Wind = new("BalloonWind", s => s.Add(6, 1, (sound, rate) =>
    {
        // The fixed seed gives the same noise at each run.
        var noise = new Random(5);
        for (int i = 0; i < sound.Length; i++)
        {
            float t = (float)i / sound.Length * MathF.Tau;
            // Loudness moves between .1 and 1 times .3 and never turns negative. Both waves make
            // whole rounds, 2 and 5, over the clip, so the swell ends at the level where it began
            // and the loop has no jump in loudness.
            sound[i] = (noise.NextSingle() * 2 - 1) * .3f * (.55f + .3f * MathF.Sin(2 * t) + .15f * MathF.Sin(5 * t));
        }
    }).Dull(420).Loop(6).Level(.12f));
}
