using Tessarine.Common;
using Tessarine.Games.Tiles;

namespace Tessarine.Levels;

/// <summary>
/// The tile levels by hand. Operations are named on the command line, one after another, each with its arguments behind it:
/// <code>
/// levels tiles ResetList 3 6                        an empty drawing of three layers, six cells wide and high: fill it in
/// levels tiles SendAndGenerateLevel CreateAndSaveNewLevel
/// levels tiles GetLevelData 11 LevelDataRandomizeAndShow SaveLevelAtIndex 11
/// </code>
/// A drawing is text: a dot is no tile, "?" any face, a letter the face of that number (a is 0), and behind it may stand
/// what lies on the tile, as in "c:Bomb". Behind a dispenser stand the faces that it hands out, as in "c:TileDrop:abbacc".
/// Nothing is written before an operation says so.
/// </summary>
sealed class LevelCreator(string file, string drawing)
{
    const int Tries = 200, UsualSize = 6;
    SaveData set = Read(file);
    LevelData levelData = new();
    int levelIndex;

    static SaveData Read(string file) => TileMatchJson.Read<SaveData>(File.ReadAllText(file));

    public void Run(IEnumerable<string> words)
    {
        var left = new Queue<string>(words);
        while (left.TryDequeue(out var operation))
        {
            int Number() => int.Parse(left.Dequeue());
            switch (operation)
            {
                case nameof(ResetList): ResetList(Number(), Number()); break;
                case nameof(SendAndGenerateLevel): SendAndGenerateLevel(); break;
                case nameof(CreateAndSaveNewLevel): CreateAndSaveNewLevel(); break;
                case nameof(ExchangeIndices): ExchangeIndices([.. left.Dequeue().Split(',').Select(int.Parse)]); break;
                case nameof(ReorderLayersinDaily): ReorderLayersinDaily(); break;
                case nameof(SaveCurrentDataToFile): Console.WriteLine(SaveCurrentDataToFile() ? "Current Data Saved To File" : "Not saving"); break;
                case nameof(GetCurentDataFromFile): GetCurentDataFromFile(); break;
                case nameof(GetLevelData): GetLevelData(Number()); break;
                case nameof(SaveLevelAtIndex): SaveLevelAtIndex(Number()); break;
                case nameof(RandomizeTileTypes): RandomizeTileTypes(); break;
                case nameof(LevelDataRandomizeAndShow): LevelDataRandomizeAndShow(); break;
                case nameof(ApplyTileSizeToAllLevels): ApplyTileSizeToAllLevels(); break;
                case nameof(RemoveAllTileDropLevels): RemoveAllTileDropLevels(); break;
                case nameof(RandomizeAllLevels): RandomizeAllLevels(); break;
                case nameof(AddChallengeLevelsToMainLevels): AddChallengeLevelsToMainLevels(); break;
                default: throw new ArgumentException($"There is no operation called {operation}.");
            }
        }
    }

    // ------------------------------------------------------------------ drawing

    public void ResetList(int layerCount, int gridSize)
    {
        string row = string.Join(' ', Enumerable.Repeat(".", gridSize));
        File.WriteAllText(drawing, string.Join("\n\n", Enumerable.Repeat(string.Join('\n', Enumerable.Repeat(row, gridSize)), layerCount)) + "\n");
        Console.WriteLine($"{drawing} waits to be filled in");
    }

    /// <summary>The drawing becomes the level at hand, and is shown.</summary>
    public void SendAndGenerateLevel()
    {
        Console.WriteLine("Sending...");
        GetCurentDataFromFile();
        string[][] layers = [.. File.ReadAllText(drawing).Trim().Split("\n\n").Select(l => l.Split('\n', StringSplitOptions.RemoveEmptyEntries))];
        levelData = new() { grid = TilePile.Grid(UsualSize, layers.Length) };
        foreach (var rows in layers)
            levelData.layers.Add(new() { values =
                [.. rows.SelectMany((row, y) => row.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select((word, x) => CellOf(word, x, rows.Length - 1 - y))).OfType<TileValue>()] });
        // numbered as the board meets them
        levelData.drop.drops = [.. layers.SelectMany(rows => rows).SelectMany(row => row.Split(' ')).Where(word => word.Contains(nameof(SpecialTile.TileDrop))).Select(QueueOf)];
        levelData.isRandom = levelData.Cells.Any(c => c.baseType == EditorTileType.Random);
        Show();
    }

    static TileType FaceOf(char letter) => (TileType)(letter - 'a');

    static DropTiles QueueOf(string word) => word.Split(':') is [_, _, { Length: > 0 } faces]
        ? new() { types = [.. faces.Select(FaceOf)] } : throw new ArgumentException($"{word} hands out nothing: write its faces behind it, as in {word}:abbacc");

    static TileValue? CellOf(string word, int x, int y) => word[0] == '.' ? null : new()
    {
        position = new(x, y),
        baseType = word[0] == '?' ? EditorTileType.Random : EditorTileType.Type,
        type = word[0] == '?' ? 0 : FaceOf(word[0]),
        special = word.Split(':') is [_, var special, ..] ? Enum.Parse<SpecialTile>(special) : SpecialTile.None,
        bombCount = word.EndsWith(nameof(SpecialTile.Bomb)) ? 6 : 0,
    };

    void Show()
    {
        foreach (var layer in levelData.layers)
        {
            foreach (var row in layer.values.GroupBy(v => v.position.y).OrderByDescending(r => r.Key))
                Console.WriteLine(string.Concat(Enumerable.Range(0, row.Max(v => v.position.x) + 1)
                    .Select(x => row.FirstOrDefault(v => v.position.x == x) is { } v ? $"{(char)('a' + (int)v.type)}{(v.special == SpecialTile.None ? " " : $"{v.special}"[..1])}" : ". ")));
            Console.WriteLine();
        }
        var made = TileMaker.Measure(levelData, Tries);
        Console.WriteLine($"{levelData.Cells.Count()} tiles; wins {made.Sensible:P0} sensible, {made.Wins:P0} with slips, {made.Careless:P0} anything");
    }

    // ------------------------------------------------------------------ the set

    public void GetCurentDataFromFile() => set = Read(file);

    public bool SaveCurrentDataToFile()
    {
        try { TileFile.Save(file, set); return true; }
        catch (IOException e) { Console.WriteLine($"SaveData Exception : {e.Message}"); return false; }
    }

    public void CreateAndSaveNewLevel()
    {
        set.levelDatas.Insert(set.levelDatas.Count == 1 ? Math.Clamp(levelIndex, 0, 1) : set.levelDatas.Count, LevelLoader.DeepCopy(levelData));
        if (!SaveCurrentDataToFile()) { Console.WriteLine("Not saving"); return; }
        Console.WriteLine($"Level Data Saved At Index : {levelIndex++}");
    }

    /// <summary>Old places in their new order, from 1.</summary>
    public void ExchangeIndices(int[] exchanges)
    {
        set.levelDatas = [.. set.levelDatas.ToArray().ReorderArray(exchanges)];
        set.currentLevel = 99;
    }

    public void GetLevelData(int index) { levelData = LevelLoader.DeepCopy(set.levelDatas[index]); Show(); }

    public void SaveLevelAtIndex(int index)
    {
        if (index > set.levelDatas.Count - 1) { Console.WriteLine("index higher then available levels"); return; }
        set.levelDatas[index] = LevelLoader.DeepCopy(levelData);
        SaveCurrentDataToFile();
    }

    public void LevelDataRandomizeAndShow() { RandomizeTileTypes(); Show(); }

    /// <summary>New faces for all cells and queues of the level at hand, each a multiple of three.</summary>
    public void RandomizeTileTypes()
    {
        if (!TileMaker.Deal(levelData, levelData.typesCount > 0 ? levelData.typesCount : Random.Shared.Next(5, 8), Random.Shared)) { Console.WriteLine("The tiles can't be dealt in threes"); return; }
        foreach (var cell in levelData.Cells) cell.baseType = EditorTileType.Type;
        levelData.isRandom = false;
    }

    IEnumerable<LevelData> All => set.levelDatas.Concat(set.dailyChallengeLevels).Concat(set.swapLevels);

    public void ApplyTileSizeToAllLevels() { foreach (var l in All) l.grid.tileSize = levelData.grid.tileSize; }
    public void RemoveAllTileDropLevels() => set.levelDatas.RemoveAll(l => l.drop.drops.Count > 0);
    public void ReorderLayersinDaily() { foreach (var layer in set.dailyChallengeLevels.SelectMany(l => l.layers)) layer.values.Reverse(); }

    /// <summary>All but the first, and those whose queues count into their threes.</summary>
    public void RandomizeAllLevels()
    {
        foreach (var l in All.Skip(1).Where(l => l.drop.drops.Count == 0))
        {
            l.isRandom = true;
            foreach (var cell in l.layers.SelectMany(x => x.values)) cell.type = 0;
        }
    }

    public void AddChallengeLevelsToMainLevels()
    {
        Console.WriteLine($"Last Levels Count: {set.levelDatas.Count}");
        set.levelDatas.AddRange(set.dailyChallengeLevels);
    }
}
