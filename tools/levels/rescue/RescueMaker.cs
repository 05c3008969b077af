namespace Tessarine.Levels;

/// <summary>The makers of the rescues, by the names of their games.</summary>
static class RescueMaker
{
    public static int Write(string game, string root, int seed) => game switch
    {
        "paths" => PathMaker.Write($"{root}/games/rescue/toiletpath/levels/paths.json", $"{root}/tools/levels/rescue/paths.txt", seed),
        _ => throw new ArgumentException($"No maker for {game} yet"),
    };
}
