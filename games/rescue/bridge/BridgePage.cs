/*
 * Holds the colour sets for the bridge levels and picks one by level number. BridgeArt.Paper uses
 * High, Middle and Low for the sky, Far for the hills, and Light and Mood for the sun; Ledge uses
 * Grass and Earth. The pages are built once, from shared hues, and then only read.
 */
namespace Tessarine.Games.Rescue.Bridge;

/// <summary>The hour and season of some levels: their sky, what lies far away, and what one walks on.</summary>
sealed record BridgePage(string Name, SKColor High, SKColor Middle, SKColor Low, Hue Far, Hue Grass, Hue Earth, Hue Light, Mood Mood)
{
    /// <summary>
    /// Static fields are set in the order they are written, so wood and meadow must stay above Day,
    /// and Day above all; otherwise a page would be built from hues not yet set.
    /// </summary>
    static readonly Hue wood = new("Earth", Pal.Tangerine.Light, Pal.Mix(Pal.Wood.Body, Pal.Tangerine.Body, .25f), Pal.Wood.Lip, Pal.Wood.Shadow);
    static readonly Hue meadow = Pal.Fern with { Light = Pal.Pear.Light, Body = Pal.Mix(Pal.Fern.Body, Pal.Pear.Body, .45f) };

    /// <summary>
    /// Public because BridgeArt.Card paints its ledges with it, whatever the level.
    /// </summary>
    public static readonly BridgePage Day = new("day", Pal.Mix(Pal.Sky.Light, Pal.Sky.Body, .25f), Pal.Mix(Pal.Sky.Light, SKColors.White, .35f),
        Pal.Cream.Body, Pal.Fern, meadow, wood, Pal.Honey, Mood.Happy);

    /// <summary>
    /// A hue made by with keeps what isn't named: the evening earth changes only Body and still has
    /// the Lip and Shadow of wood.
    /// </summary>
    static readonly BridgePage[] all =
    [
        Day,
        new("evening", Pal.Mix(Pal.Guava.Light, Pal.Grape.Light, .45f), Pal.Mix(Pal.Guava.Light, Pal.Honey.Light, .5f), Pal.Honey.Light, Pal.Guava,
            Pal.Pear with { Body = Pal.Mix(Pal.Pear.Body, Pal.Honey.Body, .4f) }, wood with { Body = Pal.Mix(Pal.Wood.Body, Pal.Guava.Body, .28f) }, Pal.Tangerine, Mood.Sleepy),
        new("winter", Pal.Mix(Pal.Sky.Light, Pal.Blueberry.Light, .4f), Pal.Mix(Pal.Sky.Light, SKColors.White, .6f), SKColors.White, Pal.Sky,
            Pal.Cream with { Light = SKColors.White, Body = SKColors.White, Lip = Pal.Sky.Light, Shadow = Pal.Sky.Lip },
            wood with { Body = Pal.Mix(Pal.Steel.Lip, Pal.Wood.Body, .45f) }, Pal.Cream, Mood.Happy),
        new("seaside", Pal.Lagoon.Light, Pal.Mix(Pal.Lagoon.Light, SKColors.White, .5f), Pal.Cream.Body, Pal.Lagoon,
            Pal.Honey with { Light = SKColors.White, Body = Pal.Mix(Pal.Honey.Light, Pal.Cream.Body, .3f) },
            Pal.Honey with { Name = "Sand", Body = Pal.Mix(Pal.Honey.Body, Pal.Wood.Body, .5f), Lip = Pal.Wood.Lip }, Pal.Honey, Mood.Joy),
    ];

    public static BridgePage Of(int level) => Scenery.At(level, all, 8);
}
