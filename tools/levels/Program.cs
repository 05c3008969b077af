/*
 * Runs one maker, chosen by the first argument from the methods that bear the Makes attribute, and
 * hands it the remaining words. The text it returns is printed with the seconds taken; a missing
 * or unknown word prints the usage and ends with 1.
 */
using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using Tessarine.Levels;

// Makes the levels of a game: the same files for the same seed, where the maker says nothing else.
const int Seed = 2027;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
// Starts from this source file's own path, so the working directory doesn't matter.
string root = Path.GetFullPath(Path.Combine(Here(), "../.."));
if (args.Length == 0 || !MakesAttribute.All.TryGetValue(args[0], out var make))
{
    Console.WriteLine($"""
        levels {string.Join('|', MakesAttribute.All.Keys.Except(["sheet", "careless", "fairness"]))}   [number ...]
        levels sheet GAME FILE.png [number ...]      pictures of its levels, side by side
        levels careless GAME [number ...]            how often its levels are won without thinking
        levels fairness                              how often all games are won, and by which tricks, from the makers' tables
        GAME is a name like WaterSort.
        """);
    return 1;
}
var clock = Stopwatch.StartNew();
Console.WriteLine($"{make(new(root, Seed, args[1..]))} ({clock.Elapsed.TotalSeconds:0} s)");
return 0;

// The default is filled in with the path of the calling source file, so call it without an
// argument.
static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
