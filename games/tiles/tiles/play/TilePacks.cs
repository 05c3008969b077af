namespace Tessarine.Games.Tiles;

/// <summary>Twenty faces in the order of <see cref="TileType"/>, and the colour of the base below them.</summary>
sealed record TilePack(string Name, Hue Base, string[] Faces)
{
    public void Draw(SKCanvas c, TileType type, float r) => Catalogue.Draw(c, Faces[(int)type], 0, 1, r);
}

static class TilePacks
{
    public static readonly IReadOnlyList<TilePack> All =
    [
        new("Friends", Pal.Lagoon,
        [
            "bee", "rocket", "mushroom", "fox", "whale", "icecream", "chick", "cupcake", "lollipop", "frog",
            "pineapple", "strawberry", "octopus", "bunny", "gem", "doughnut", "grapes", "rainbow", "melon", "cactus",
        ]),
    ];
}
