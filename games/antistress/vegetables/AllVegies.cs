using static Tessarine.Games.Antistress.Vegetables.VegArt;

namespace Tessarine.Games.Antistress.Vegetables;

/// <summary>One vegetable: how long it is, how many slices it gives, and how it sounds.</summary>
/// <param name="Slices">All of its slices; the last <paramref name="compInt"/> fall together.</param>
sealed record AllVegies(Vegetable vege, int Slices, int compInt, float Length, Clip Chop)
{
    /// <summary>How far the rest has moved up to the knife, by the number of cuts.</summary>
    public float[] zPos { get; } = [.. Enumerable.Range(0, Slices + 1).Select(k => Length * k / Slices)];

    static Clip Sound(string name, float bite, float dull, string wood) => new($"Veg{name}", s => s
        .Felt(.05f, bite, dull).Wood(wood, .05f, bite * .6f).At(.045f).Wood("E4", .09f).Wood("B4", .06f, .7f).Thud("A2", .08f, .3f).Loud(-21));

    /// <summary>So many make a salad.</summary>
    public const int Round = 6;

    /// <summary>The first salad in its order, then what the later ones bring.</summary>
    public static AllVegies[] All { get; } =
    [
        new(Vegetable.Cucumber, 11, 2, 600, Sound("Cucumber", .9f, 2600, "A4")),
        new(Vegetable.Carrot, 10, 2, 560, Sound("Carrot", 1.1f, 4800, "E5")),
        new(Vegetable.Tomato, 6, 2, 240, Sound("Tomato", .6f, 1300, "D4")),
        new(Vegetable.Onion, 6, 2, 240, Sound("Onion", 1, 4200, "G4")),
        new(Vegetable.Aubergine, 10, 2, 560, Sound("Aubergine", .6f, 1700, "C4")),
        new(Vegetable.Radish, 6, 2, 240, Sound("Radish", 1.1f, 4600, "G5")),
        new(Vegetable.Pepper, 8, 2, 360, Sound("Pepper", 1.1f, 3600, "A4")),
        new(Vegetable.Beetroot, 6, 2, 240, Sound("Beetroot", .9f, 2200, "C4")),
        new(Vegetable.Egg, 6, 2, 270, Sound("Egg", .4f, 1000, "E4")),
        new(Vegetable.Kiwi, 6, 2, 240, Sound("Kiwi", .6f, 1500, "D5")),
        new(Vegetable.Melon, 7, 2, 300, Sound("Melon", 1.1f, 3000, "G4")),
    ];
}
