using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Tessarine.Levels;

// Remakes all levels of a game: the same files for the same seed.
const int Seed = 2027;

string root = Path.GetFullPath(Path.Combine(Here(), "../.."));
var clock = Stopwatch.StartNew();
switch (args.FirstOrDefault())
{
    case "screws":
        var levels = Partitioner.Create(ScrewPlan.Wishes, loadBalance: true).AsParallel().AsOrdered().Select(w => ScrewMaker.Make(w, Seed)).ToList();
        ScrewFiles.Write($"{root}/games/sorting/screws/levels/LevelTest", $"{root}/tools/levels/screws.txt", levels);
        Console.WriteLine($"{levels.Count} screw levels in {clock.Elapsed.TotalSeconds:0} s, see tools/levels/screws.txt");
        break;
    case "tiles" when args.Length > 1:
        new LevelCreator($"{root}/games/tiles/tiles/levels/levels.json", $"{root}/tools/levels/tiles/drawing.txt").Run(args.Skip(1));
        break;
    case "tiles":
        int tiles = TileFile.Write($"{root}/games/tiles/tiles/levels/levels.json", $"{root}/tools/levels/tiles/levels.txt", Seed);
        Console.WriteLine($"{tiles} tile levels in {clock.Elapsed.TotalSeconds:0} s, see tools/levels/tiles/levels.txt");
        break;
    case "bottles":
        int bottles = BottleMaker.Write($"{root}/games/sorting/bottles/levels/bottles.json", $"{root}/tools/levels/bottles.txt", Seed);
        Console.WriteLine($"{bottles} bottle levels in {clock.Elapsed.TotalSeconds:0} s, see tools/levels/bottles.txt");
        break;
    case "glass":
        GlassMaker.Run($"{root}/games/drawing/glass/levels/glass.json", [.. args.Skip(1).Select(int.Parse)]);
        break;
    case "drop":
        DropMaker.Run($"{root}/games/drawing/drop/levels/drop.json", [.. args.Skip(1).Select(int.Parse)]);
        break;
    case "wood":
        int wood = WoodMaker.Write($"{root}/tools/levels/wood/pictures.txt", $"{root}/games/sorting/woodscrews/levels/woodscrews.json", $"{root}/tools/levels/woodscrews.txt", Seed);
        Console.WriteLine($"{wood} wood screw levels in {clock.Elapsed.TotalSeconds:0} s, see tools/levels/woodscrews.txt");
        break;
    case "faces":
        int faces = MatchMaker.Write($"{root}/tools/levels/faces/pairs.txt", $"{root}/games/emoji/match/levels/levels.txt", Seed);
        Console.WriteLine($"{faces} levels of pictures to match");
        break;
    case "wordsearch":
        int boards = WordSearchMaker.Write($"{root}/tools/levels/words", $"{root}/games/words/search/levels/WordGameBoardFiles", Seed);
        Console.WriteLine($"{boards} boards of letters in {clock.Elapsed.TotalSeconds:0} s");
        break;
    case "letterdish":
        int dishes = LetterDishMaker.Write($"{root}/tools/levels/words", $"{root}/games/words/letterdish/levels", Seed);
        Console.WriteLine($"{dishes} dishes of letters in {clock.Elapsed.TotalSeconds:0} s");
        break;
    case "paths" or "pins" or "bridge" or "rope":
        Console.WriteLine($"{RescueMaker.Write(args[0], root, Seed)} levels in {clock.Elapsed.TotalSeconds:0} s, see tools/levels/rescue/{args[0]}.txt");
        break;
    case "missing":
        MissingSheet.Save(args.ElementAtOrDefault(1) ?? "missing.png");
        break;
    default:
        Console.WriteLine("levels screws|bottles|tiles|wood|glass|faces|wordsearch|letterdish|paths|pins|bridge|rope|drop [NUMBER ...], or missing SHEET.png");
        return 1;
}
return 0;

static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
