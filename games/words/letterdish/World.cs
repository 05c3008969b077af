/*
 * Holds the fixed table of lands, each with its hue and the names of its parts, and picks the one
 * on show by using GameState.Shown.World as an index into that table.
 */
namespace Tessarine.Games.Words.LetterDish;

/// <summary>A land with its five parts.</summary>
public sealed record World(int Index, string Name, Hue Hue, string[] Parts)
{
    /// <summary>
    /// Current looks a land up by its position here, and each Index repeats that position, so
    /// moving or inserting a land means renumbering those after it.
    /// </summary>
    public static readonly World[] All =
    [
        new(0, "Orchard", Pal.Tangerine, ["Apple Gate", "Pear Row", "Plum Corner", "Cherry Hill", "Cider Barn"]),
        new(1, "Beach", Pal.Honey, ["Shell Bay", "Sandy Steps", "Crab Rock", "Sunny Pier", "Palm Point"]),
        new(2, "Lake", Pal.Lagoon, ["Lily Cove", "Duck Landing", "Frog Island", "Reed Path", "Heron Bridge"]),
        new(3, "Forest", Pal.Fern, ["Mossy Trail", "Fern Hollow", "Owl Oak", "Toadstool Ring", "Pine Cabin"]),
        new(4, "Snow", Pal.Sky, ["First Flake", "Sledge Hill", "Ice Pond", "Frosty Pass", "Cocoa Lodge"]),
        new(5, "Desert", Pal.Cherry, ["Cactus Flat", "Red Canyon", "Camel Track", "Palm Well", "Dune Top"]),
        new(6, "Night camp", Pal.Grape, ["Tent Meadow", "Fireside", "Firefly Field", "Star Ridge", "Moon Lookout"]),
        new(7, "Village", Pal.Guava, ["Market Square", "Bakery Lane", "Mill Bridge", "Clock Tower", "Flower Yard"]),
        new(8, "Reef", Pal.Blueberry, ["Coral Garden", "Pearl Cave", "Seahorse Bend", "Kelp Wood", "Whale Deep"]),
        new(9, "Clouds", Pal.Pear, ["Feather Steps", "Kite Corner", "Rainbow Arch", "Balloon Dock", "Sky Castle"]),
    ];

    /// <summary>
    /// Looked up anew at each read; a World outside 0 to 9 throws.
    /// </summary>
    public static World Current => All[GameState.Shown.World];
}
