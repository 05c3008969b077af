/*
 * Holds the sounds of the pool table as clips, each made once from a short recipe of knocks, thuds
 * and notes. PoolView picks them by what happened and sets the volume; Click alone also chooses
 * its clip by speed.
 */
namespace Tessarine.Games.Duels.Pool;

/// <summary>Felt on wood, ivory on ivory; the louder ones are higher.</summary>
static class PoolSounds
{
    static readonly Clip[] clicks =
        [.. Enumerable.Range(0, 5).Select(i => new Clip($"PoolClick{i}", s => s.Wood(new Pitch(1500 + 160 * i), .035f).Wood(new Pitch(2600 + 200 * i), .02f, .5f).Thud("C4", .03f, .25f)))];

    /// <summary>
    /// The speed loses its fraction and is held within the five clips: 2.7 plays number 2, and 9
    /// plays number 4.
    /// </summary>
    public static Clip Click(float speed) => clicks[Math.Clamp((int)speed, 0, clicks.Length - 1)];
    /// <summary>The black ball has seen where it would go.</summary>
    public static readonly Clip Fear = new("PoolFear", s => s.Pop("E5", .06f).At(.08f).Pop("C5", .08f).Level(.5f));
    public static readonly Clip Strike = new("PoolStrike", s => s.Wood("D5", .05f).Thud("D3", .07f, .7f).Felt(.05f, .5f, 1400));
    public static readonly Clip Cushion = new("PoolCushion", s => s.Felt(.07f, .9f, 700).Thud("A2", .08f, .7f).Level(.88f));
    public static readonly Clip Pocket = new("PoolPocket", s =>
    {
        s.Thud("E3", .1f).Wood("E4", .08f, .6f).At(.09f).Thud("C3", .12f, .8f).Wood("C4", .09f, .6f);
        // Six knocks follow .05 apart, from .2 to .45, each lower and weaker: from 260 at .3 down
        // to 200 at .1.
        for (int i = 0; i < 6; i++) s.At(.2f + i * .05f).Wood(new Pitch(260 - 12 * i), .04f, .3f - .04f * i);
        s.Loud(-22.3f);
    });
    public static readonly Clip YourTurn = new("PoolYourTurn", s => s.Marimba("G4", .25f, .6f).At(.1f).Marimba("C5", .35f, .6f).Level(.5f));
    public static readonly Clip MyTurn = new("PoolMyTurn", s => s.Marimba("C5", .25f, .6f).At(.1f).Marimba("G4", .35f, .6f).Level(.5f));
}
