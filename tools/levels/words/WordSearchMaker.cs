using System.Text;
using Tessarine.Games.Words.Search;

namespace Tessarine.Levels;

/// <summary>
/// Makes the boards of word search from the words of each category. On most boards a player can take another word's letters
/// and spoil them: so the builder lays out lengths only, and words are then exchanged until each can be drawn in one way.
/// </summary>
static class WordSearchMaker
{
    static readonly int[] Sizes = [3, 4, 4, 5, 5, 5, 6, 6, 6, 6, 7, 7, 7, 7, 7];
    const int Days = 31, Exchanges = 1500;
    /// <summary>Letters that a build may try: a new beginning is quicker than a long search.</summary>
    const int Patience = 400;
    /// <summary>Words that not everybody knows count as used so often: small boards do without them, large ones take them last.</summary>
    const int Late = 3, Small = 5;
    /// <summary>Words that are remembered rest for so many boards.</summary>
    const int Long = 6, RestBoards = 5, FewestWords = 3;
    static bool Fits(int size, int uses) => size > Small || uses < Late;

    [Makes("wordsearch")]
    public static string Make(Wanted w) => $"{Write(w.Beside("words"), w.Game("words/search/levels/WordGameBoardFiles"), w.Seed)} boards of letters";

    static int Write(string lists, string folder, int seed)
    {
        string[] never = File.ReadAllLines($"{lists}/never.txt");
        var late = File.ReadAllText($"{lists}/late.txt").ToUpperInvariant().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).ToHashSet();
        Dictionary<string, int> Uses(string[] words) => words.ToDictionary(w => w, w => late.Contains(w) ? Late : 0);
        var categories = File.ReadAllLines($"{lists}/categories.txt").Select(l => l.Split(": "))
            .Select(l => (Name: l[0], Words: l[1].Split(' ').Except(never).Distinct().Select(w => w.ToUpperInvariant()).ToArray())).ToArray();
        string[] bad = [.. never.Select(w => w.ToUpperInvariant())];
        Directory.CreateDirectory(folder);
        var all = categories.Select(c => (c.Name, Boards: (Func<IEnumerable<WordBoard>>)(() => Category(c.Name, Uses(c.Words), bad, seed))))
            .Append(("DailyPuzzle", () => Daily([.. categories.Select(c => Uses(c.Words))], bad, seed))).ToArray();
        int made = 0;
        var rows = new SortedDictionary<string, string[]>(StringComparer.Ordinal);
        Parallel.ForEach(all, new ParallelOptions { MaxDegreeOfParallelism = 4 }, file =>
        {
            var text = new StringBuilder();
            HashSet<string> seen = [];
            List<string> lines = [];
            foreach (var board in file.Boards())
            {
                text.Append(board.Write()).Append('\n');
                lines.Add($"{board.id,-24}{board.size * board.size,8}{board.words.Length,9}{board.words.Count(seen.Contains),10}");
                seen.UnionWith(board.words);
                Console.WriteLine($"{Interlocked.Increment(ref made)} {board.id} {string.Join(' ', board.words)}");
            }
            lock (rows) rows[file.Name] = [.. lines];
            File.WriteAllText($"{folder}/{file.Name.Replace(' ', '_')}.txt", text.ToString());
        });
        File.WriteAllText($"{lists}/wordsearch.txt",
            $"Made by `dotnet run -c Release --project tools/levels -- wordsearch`. Repeated: words that an earlier board of the category had.\n\n{"board",-24}{"letters",8}{"answers",9}{"repeated",10}\n{string.Join('\n', rows.Values.SelectMany(r => r))}\n");
        return made;
    }

    static IEnumerable<WordBoard> Category(string name, Dictionary<string, int> uses, string[] never, int seed)
    {
        Queue<string> rests = [];
        for (int i = 0; i < Sizes.Length; i++) yield return Make($"{name}_{i}".Replace(' ', '_'), Sizes[i], uses, never, new(Mix(name, i, seed)), rests);
    }

    static IEnumerable<WordBoard> Daily(Dictionary<string, int>[] uses, string[] never, int seed)
    {
        var rests = uses.Select(_ => new Queue<string>()).ToArray();
        for (int i = 0; i < Days; i++) yield return Make($"DailyPuzzle_{i}", 5 + i % 3, uses[i % uses.Length], never, new(Mix("DailyPuzzle", i, seed)), rests[i % uses.Length]);
    }

    static int Mix(string name, int number, int seed) => name.Aggregate(seed, (h, c) => unchecked(h * 31 + c)) + number * 7919;

    /// <param name="rests">The long words of the last boards, a text for each board.</param>
    static WordBoard Make(string id, int size, Dictionary<string, int> all, string[] never, Random random, Queue<string> rests)
    {
        var resting = rests.SelectMany(r => r.Split(' ')).ToHashSet();
        var uses = all.Where(u => !resting.Contains(u.Key)).ToDictionary();
        while (true)
        {
            string[] words = Pick(size, uses, random);
            // letters that stand nowhere else tell afterwards which way each word has taken
            string[] standIns = [.. words.Select((w, i) => string.Concat(w.Select((_, k) => (char)(1000 + i * 50 + k))))];
            var board = new WordBoard { id = id, words = words, rand = new(random.Next()), Patience = Patience };
            WordLayout.ProcessBoard(board, standIns);
            if (board.boardState != WordBoard.BoardState.DoneSuccess) continue;
            int[][] ways = [.. standIns.Select(w => w.Select(c => Array.FindIndex(board.wordTiles, t => t.letter == c)).ToArray())];
            if (!Settle(board, ways, uses, all.Keys, never, random)) continue;
            foreach (string w in board.words) all[w]++;
            rests.Enqueue(string.Join(' ', board.words.Where(w => w.Length >= Long)));
            if (rests.Count > RestBoards) rests.Dequeue();
            return board;
        }
    }

    /// <summary>Exchanges words of equal length, and turns some round, as long as the board has faults. Rarely used words are preferred.</summary>
    static bool Settle(WordBoard board, int[][] ways, Dictionary<string, int> uses, IEnumerable<string> category, string[] never, Random random)
    {
        Fill();
        int faults = Faults(board, category, never), weight = Weight();
        for (int n = 0; n < Exchanges && faults > 0; n++)
        {
            int i = random.Next(ways.Length);
            string old = board.words[i];
            bool turn = random.Next(3) == 0;
            if (turn) Array.Reverse(ways[i]);
            else
            {
                string[] others = [.. uses.Keys.Where(w => w.Length == old.Length && !board.words.Contains(w) && Fits(board.size, uses[w]))];
                if (others.Length == 0) continue;
                board.words[i] = others[random.Next(others.Length)];
            }
            Fill();
            int now = Faults(board, category, never);
            if (now * 3 + Weight() <= faults * 3 + weight) { (faults, weight) = (now, Weight()); continue; }
            board.words[i] = old;
            if (turn) Array.Reverse(ways[i]);
            Fill();
        }
        return faults == 0;

        int Weight() => board.words.Sum(w => uses[w]);
        void Fill()
        {
            for (int i = 0; i < ways.Length; i++) for (int k = 0; k < ways[i].Length; k++) board.wordTiles[ways[i][k]].letter = board.words[i][k];
        }
    }

    /// <summary>
    /// Second ways of a word, words that must not be read anywhere, and other words of the category: they would look like a
    /// find and be none. On large boards no care can keep out the shortest ones.
    /// </summary>
    static int Faults(WordBoard board, IEnumerable<string> category, string[] never)
    {
        int least = board.size <= 5 ? 3 : 4;
        return 2 * board.words.Sum(w => Traces.Of(board, w, 3).Count - 1) + category.Count(w => w.Length >= least && !board.words.Contains(w) && Traces.Of(board, w, 1).Count > 0)
            + Traces.Lines(board).Count(line => never.Any(line.Contains));
    }

    /// <summary>Words that fill the board exactly, those first that have had no turn; a few long words are no fun to search.</summary>
    static string[] Pick(int size, Dictionary<string, int> uses, Random random)
    {
        while (true)
        {
            List<string> picked = [];
            int left = size * size;
            foreach (string word in uses.Keys.Where(w => Fits(size, uses[w])).OrderBy(w => uses[w] + random.NextDouble() * 1.6))
            {
                if (word.Length > left || left - word.Length is 1 or 2) continue;
                picked.Add(word);
                if ((left -= word.Length) == 0 && picked.Count >= Math.Max(FewestWords, size - 1)) return [.. picked.OrderByDescending(w => w.Length)];
            }
        }
    }
}
