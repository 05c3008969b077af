/*
 * Holds the picture sets for tiles and turns a TileType into a painted face. TileArt picks a pack
 * by its index in All, takes the base colour from it and calls its Draw, which looks the face up
 * by the number of the type. Chosen gives the index of the player's pack.
 */
namespace Tessarine.Games.Tiles;

/// <summary>
/// Twenty faces in the order of <see cref="TileType"/>, and the colour of the base below them. A face is a name of the shared
/// pictures, or a drawing of its own in their language.
/// </summary>
sealed record TilePack(string Name, Hue Base, string[] Faces)
{
    public void Draw(SKCanvas c, TileType type, float r)
    {
        // The number of the type is the index, so a list shorter than the types in use would throw
        // here.
        string face = Faces[(int)type];
        // A semicolon marks a drawing; anything else is looked up as a name. A drawing of one part
        // without a semicolon would therefore be taken for a name. Drawings are scaled by r / 50:
        // the 68 used by TileArt gives 1.36.
        if (face.Contains(';')) Sketch.Paint(c, face, 0, 1, r / 50); else Catalogue.Draw(c, face, 0, 1, r);
    }
}

static class TilePacks
{
    const string
        Cap = "blueberry M-40 16 C-42 -30 -16 -42 4 -40 C30 -38 38 -14 36 14 Z; blueberry2 l 4 M0 -38 L0 12 M-20 -32 Q-28 -8 -24 12; cherry b 16 18 82 17 8; honey o 0 -40 7",
        Compass = "honey o 0 4 42 & o 0 -43 9; cream1 o 0 4 31; cherry1 p 2 18 -20 -8 -2 7 9; blueberry1 p 2 -18 28 -8 -2 7 9; ink2 o 0 4 4.5",
        Cone = "tangerine M-9 -44 Q0 -50 9 -44 L30 34 L-30 34 Z; cream1 p 0 -30 -20 30 -20 30 -4 -30 -4; cream1 p 0 -40 11 40 11 40 25 -40 25; tangerine b 0 38 90 17 7",
        Corn = "honey M0 -48 C20 -40 24 0 18 30 L-18 30 C-24 0 -20 -40 0 -48 Z; tangerine1 l 3 M-26 -24 L26 -24 M-26 -10 L26 -10 M-26 4 L26 4 M-26 18 L26 18 M-8 -50 L-8 34 M8 -50 L8 34; *fern M2 48 C34 40 38 10 34 -12 C18 2 6 20 2 48 Z",
        Crown = "honey M-41 30 L-46 -20 L-22 0 L0 -36 L22 0 L46 -20 L41 30 Z & o 0 -38 7 & o -46 -22 6 & o 46 -22 6; honey2 l 5 M-44 20 L44 20; cherry1 o 0 6 8; sky1 o -25 9 5.5; sky1 o 25 9 5.5",
        Eggplant = "at 0 0 1 35; grape M-14 -24 C-20 -30 20 -30 14 -24 C24 0 34 14 26 34 C16 54 -16 54 -26 34 C-34 14 -24 0 -14 -24 Z; fern s 0 -24 23 5 .4 .08 & l 7 M0 -26 L2 -46; shine -14 16 5 11 0",
        Sunflower = "fern l 8 M0 10 L0 48; *fern M2 44 C4 28 20 22 34 26 C32 40 18 48 2 44 Z; honey s 0 -11 42 12 .7 .1; cocoa o 0 -11 18",
        Axe = "at 0 0 1 38; wood b 0 8 12 84 5; steel M2 -42 C22 -48 40 -42 46 -26 C48 -8 42 4 36 10 C30 -6 16 -10 2 -11 Z; cherry b 0 -26 19 36 5; shine 28 -26 3 10 20";

    /// <summary>
    /// The place of a pack is what Preferences.TilePack stores, so reordering changes what players
    /// see; new packs belong at the end.
    /// </summary>
    public static readonly IReadOnlyList<TilePack> All =
    [
        new("Friends", Pal.Lagoon,
        [
            "bee", "rocket", "mushroom", "fox", "whale", "icecream", "chick", "cupcake", "lollipop", "frog",
            "pineapple", "strawberry", "octopus", "bunny", "gem", "doughnut", "grapes", "rainbow", "melon", "cactus",
        ]),
        new("Treasures", Pal.Tangerine,
        [
            "bee", "bolt", Cap, "carrot", Compass, Cone, Corn, Crown, Eggplant, "football",
            "flame", "rose", "flower", Sunflower, "gem", "gift", "grapes", Axe, "honey", "leaf",
        ]),
    ];

    /// <summary>
    /// A stored number outside the list falls to the nearest pack: with two packs, 5 gives 1 and -1
    /// gives 0. An empty list would make Clamp throw.
    /// </summary>
    public static int Chosen => Math.Clamp(Preferences.TilePack, 0, All.Count - 1);
}
