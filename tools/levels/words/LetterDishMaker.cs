using System.Text;

namespace Tessarine.Levels;

/// <summary>
/// Makes the dishes of letters. From part to part they grow from four letters with three answers to seven letters with twelve,
/// quickly at first; within a part easy, middle and hard ones take turns.
/// A dish asks for most of the common words that it spells, for few plurals, and for nothing that was asked a moment ago.
/// </summary>
static class LetterDishMaker
{
    const int Worlds = 10, Parts = 5, FirstPart = 12, Part = 18, Memory = 10, Tries = 60;
    const int FewestLetters = 4, MostLetters = 7, FewestAnswers = 3, MostAnswers = 12;
    /// <summary>What a hard level has more than the part's mean, and an easy one less.</summary>
    const float LetterWave = .4f, AnswerWave = 1;
    static readonly string[] Short = ["ah", "am", "an", "as", "at", "ax", "be", "by", "do", "eh", "er", "go", "ha", "he", "hi", "ho",
        "id", "if", "in", "is", "it", "ma", "me", "my", "no", "of", "oh", "on", "or", "ow", "ox", "pa", "pi", "so", "to", "uh", "um", "up", "us", "we", "ye", "yo"];

    /// <summary>The first dish, on which a hand draws the first word, is chosen for its plain words.</summary>
    const string Lesson = "frmo";
    static readonly string[] lessonWords = ["for", "form", "from"];

    sealed record Dish(string Letters, string[] Common, string[] Others);

    [Makes("letterdish")]
    public static string Make(Wanted w) => $"{Write(w.Beside("words"), w.Game("words/letterdish/levels"), w.Seed)} dishes of letters";

    static int Write(string lists, string folder, int seed)
    {
        var words = new DishWords(lists);
        var dishes = Dishes(words);
        var random = new Random(seed);
        var recent = new Queue<string[]>();
        var table = new LevelTable("letterdish", "letters", "answers", "repeated");
        int made = 0;
        for (int part = 0; part < Worlds * Parts; part++)
        {
            var text = new StringBuilder();
            foreach (var (letters, answers) in Plan(part))
            {
                HashSet<string> asked = [.. recent.SelectMany(r => r)];
                var (dish, picked, order) = made == 0 ? (dishes[letters].Find(d => d.Letters == Key(Lesson))!, lessonWords, Lesson) : Find(dishes, letters, answers, asked, words, random)
                    ?? throw new InvalidOperationException($"No dish of {letters} letters with {answers} answers is left for part {part}.");
                dishes[letters].Remove(dish);
                table.Add(null, null, letters, picked.Length, picked.Count(asked.Contains));
                recent.Enqueue(picked);
                if (recent.Count > Memory) recent.Dequeue();
                text.Append(order).Append(';').AppendJoin('|', picked).Append(';').AppendJoin('|', dish.Common.Concat(dish.Others).Except(picked).Order(StringComparer.Ordinal)).Append('\n');
                made++;
            }
            string file = $"{folder}/World_{part / Parts}/SubWorld_{part % Parts}.txt";
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text.ToString());
        }
        table.Save($"{lists}/letterdish.txt");
        return made;
    }

    /// <summary>Letters and answers of each level of a part.</summary>
    internal static IEnumerable<(int Letters, int Answers)> Plan(int part)
    {
        int count = part == 0 ? FirstPart : Part;
        float way = (part + 1f) / (Worlds * Parts);
        float letters = FewestLetters + (MostLetters - FewestLetters) * MathF.Pow(way, .5f), answers = FewestAnswers + (MostAnswers - FewestAnswers) * MathF.Pow(way, .7f);
        float lettersOwed = 0, answersOwed = 0;
        for (int i = 0; i < count; i++)
        {
            // the last of a part is a hard one
            int hard = i % 3 - 1;
            yield return (Next(letters + LetterWave * hard, ref lettersOwed, FewestLetters, MostLetters), Next(answers + AnswerWave * hard, ref answersOwed, FewestAnswers, MostAnswers));
        }

        // what rounding takes from one level the next ones get
        static int Next(float wanted, ref float owed, int least, int most)
        {
            int n = Math.Clamp((int)MathF.Round(wanted + owed), least, most);
            owed += wanted - n;
            return n;
        }
    }

    /// <summary>One dish for each set of letters that is a common word.</summary>
    static Dictionary<int, List<Dish>> Dishes(DishWords words)
    {
        var common = words.Asked.ToLookup(Key);
        var others = words.Accepted.Concat(Short).ToLookup(Key);
        return common.Where(g => g.Key.Length >= 4).Select(g =>
        {
            HashSet<string> parts = [];
            for (int mask = 1; mask < 1 << g.Key.Length; mask++) parts.Add(string.Concat(g.Key.Where((_, i) => (mask >> i & 1) != 0)));
            string[] asked = [.. parts.SelectMany(p => common[p]).Distinct()];
            return new Dish(g.Key, asked, [.. parts.SelectMany(p => others[p]).Distinct().Except(asked)]);
        }).GroupBy(d => d.Letters.Length).ToDictionary(g => g.Key, g => g.OrderBy(d => d.Letters, StringComparer.Ordinal).ToList());
    }

    static string Key(string word) => string.Concat(word.Order());

    static (Dish Dish, string[] Answers, string Order)? Find(Dictionary<int, List<Dish>> dishes, int letters, int answers, HashSet<string> asked, DishWords words, Random random)
    {
        int most = answers + Math.Max(2, answers / 2);
        // the fewest that do come first: rich dishes are needed later
        foreach (var dish in dishes[letters].Where(d => d.Common.Length >= answers && d.Common.Length <= most).OrderBy(d => d.Common.Length + random.NextDouble() * 3).ToList())
            for (int i = 0; i < Tries; i++)
                if (Pick(dish, answers, asked, words, random) is { } picked && Order(dish.Letters, picked, words, random) is { } order) return (dish, picked, order);
        return null;
    }

    static string[]? Pick(Dish dish, int count, HashSet<string> asked, DishWords words, Random random)
    {
        List<string> picked = [];
        int plurals = 0;
        foreach (string word in dish.Common.Where(w => !asked.Contains(w)).OrderByDescending(w => (w.Length == dish.Letters.Length ? 10 : 0) - (words.IsPlural(w) ? 1.5 : 0) + random.NextDouble() * 2))
        {
            if (picked.Count == 0 && word.Length < dish.Letters.Length) return null;
            bool plural = words.IsPlural(word);
            if (plural && plurals >= Math.Max(1, count / 5) || picked.Exists(p => words.AreForms(p, word))) continue;
            picked.Add(word);
            if (plural) plurals++;
            if (picked.Count == count) break;
        }
        string[] sorted = [.. picked.OrderBy(w => w.Length).ThenBy(w => w, StringComparer.Ordinal)];
        return picked.Count == count && FitsColumns(sorted) ? sorted : null;
    }

    /// <summary>The last words of the columns stand side by side.</summary>
    static bool FitsColumns(string[] answers)
    {
        int columns = answers.Length < 5 ? 1 : answers.Length >= 11 ? 3 : 2, rows = (answers.Length + columns - 1) / columns;
        int width = Enumerable.Range(1, columns).Sum(c => answers[Math.Min(c * rows, answers.Length) - 1].Length);
        return columns == 1 || width <= (columns == 2 ? 12 : 15);
    }

    /// <summary>An order in which the dish gives nothing away; nothing when there is none.</summary>
    static string? Order(string letters, string[] answers, DishWords words, Random random)
    {
        for (int i = 0; i < 200; i++)
        {
            char[] order = letters.ToCharArray();
            random.Shuffle(order);
            string round = new string(order) + new string(order), back = string.Concat(round.Reverse());
            if (!answers.Where(a => a.Length >= 4).Concat(words.Never).Any(w => w.Length <= letters.Length && (round.Contains(w) || back.Contains(w)))) return new(order);
        }
        return null;
    }
}
