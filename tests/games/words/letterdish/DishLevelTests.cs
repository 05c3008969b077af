/*
 * Loads the levels of all parts in order and holds each against the rules for spelling, word
 * lists, layout and variety; a second test checks how BoardLayout splits answers into columns. The
 * first test collects its faults as text instead of stopping, so one run shows up to twenty of
 * them. WordLists supplies the real and the forbidden words.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Words.LetterDish;

namespace Tessarine.Tests.Games.Words;

/// <summary>What every one of the published dishes keeps to.</summary>
public class DishLevelTests
{
    static string Sorted(string word) => string.Concat(word.Order());

    static bool Spells(string dish, string word)
    {
        // Remove takes out one copy and returns false when none is left, so a letter counts only
        // as often as the dish has it: FRMO spells FORM but not ROOM, whose second O is missing.
        var left = dish.ToList();
        return word.All(left.Remove);
    }

    /// <summary>A bit for each letter that occurs.</summary>
    static int Letters(string word) => word.Aggregate(0, (all, c) => all | 1 << (c - 'A'));

    [Fact]
    public void AllLevelsKeepTheRules()
    {
        using var stage = Stage.Open("RuruVoverav", DishScenes.Game);
        List<GameLevel> all = [];
        List<string> faults = [];
        (double Letters, double Answers) before = default;
        // Forbidden words are taken out of known as well; otherwise a word on both sides would
        // break one rule when listed and another when left out.
        string[] never = [.. WordLists.Lines("never"), .. WordLists.Lines("refused")];
        (string Word, int Letters)[] known = [.. WordLists.Lines("scowl-common").Concat(WordLists.Lines("scowl-accepted")).Except(never).Where(w => w.Length >= 3).Select(w => (w, Letters(w)))];
        for (int part = 0; part < Utils.Worlds * Utils.NUM_SUBWORLD; part++)
        {
            int count = Utils.GetNumLevels(part / Utils.NUM_SUBWORLD, part % Utils.NUM_SUBWORLD);
            GameLevel[] levels = [.. Enumerable.Range(0, count).Select(i => Utils.Load(new(part / Utils.NUM_SUBWORLD, part % Utils.NUM_SUBWORLD, i))!)];
            // Average throws for a part without levels. The first part is compared with zeros and
            // so passes.
            var mean = (Letters: levels.Average(l => l.word.Length), Answers: levels.Average(l => l.answers.Length));
            if (mean.Letters < before.Letters || mean.Answers < before.Answers) faults.Add($"part {part} is easier than the one before");
            before = mean;
            all.AddRange(levels);
        }
        for (int i = 0; i < all.Count; i++)
        {
            var (word, answers, valid) = all[i];
            void Check(bool holds, string rule) { if (!holds) faults.Add($"{i} {word}: {rule}"); }
            Check(answers.Concat(valid).All(a => Spells(word, a)), "a word isn't spelt from the dish");
            Check(answers.All(a => a.Length >= 3) && answers.Distinct().Count() == answers.Length && !answers.Any(valid.Contains) && valid.All(v => v.Length >= 2), "short or double words");
            Check(answers.Any(a => a.Length == word.Length), "no answer uses all letters");
            Check(!answers.Concat(valid).Any(never.Contains), "a word that never appears");
            int dish = Letters(word);
            // The mask is a quick sieve: a word with a letter outside the dish is passed over
            // before the slower Spells runs. What remains must be listed, or need some letter more
            // often than the dish has it.
            Check(known.All(k => (k.Letters & ~dish) != 0 || valid.Contains(k.Word) || answers.Contains(k.Word) || !Spells(word, k.Word)), "a real word would be called wrong");
            int[] lengths = [.. answers.Select(a => a.Length)];
            var layout = BoardLayout.Of(lengths, WordRegion.Width, WordRegion.Height);
            // Answers fill column after column, and the last of each is its longest. Lengths 3, 4,
            // 5, 4, 5 in rows of three give 5 + 5 = 10.
            int across = lengths.Where((_, k) => k % layout.numRow == layout.numRow - 1 || k == lengths.Length - 1).Sum();
            Check(across <= (layout.numCol == 3 ? 15 : 12), "too many letters across the columns");
            // Where k is a multiple of numRow a new column begins, which may start shorter than
            // the last one ended.
            Check(!Enumerable.Range(1, lengths.Length - 1).Any(k => k % layout.numRow != 0 && lengths[k] < lengths[k - 1]), "a column doesn't ascend");
            Check(layout.Places.Select((p, k) => p.X + BoardLayout.LineWidth(lengths[k], layout.cellSize)).Max() <= WordRegion.Width + .5f
                && layout.Places.All(p => p.X >= -.5f && p.Y <= WordRegion.Height + .5f && p.Y - layout.cellSize >= -.5f), "the board is too small");
            // Doubling the word lets a run cross the end of the circle: ORMF becomes ORMFORMF,
            // which holds FORM. The reverse covers the other direction; answers of three letters
            // are let pass.
            string round = word + word, back = string.Concat(round.Reverse());
            Check(!answers.Any(a => a.Length >= 4 && (round.Contains(a) || back.Contains(a))), "the dish gives an answer away");
            // Level 25 is compared with levels 15 to 24, level 3 only with 0 to 2.
            Check(!all.Skip(Math.Max(0, i - 10)).Take(Math.Min(10, i)).Any(l => l.answers.Intersect(answers).Any()), "an answer comes back too soon");
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults.Take(20)));
        // With its letters sorted, a dish equals each of its anagrams, so FRMO and FORM would
        // count as one.
        Assert.Equal((894, 894), (all.Count, all.Select(l => Sorted(l.word)).Distinct().Count()));
        Assert.Equal(50, World.All.SelectMany(w => w.Parts).Distinct().Count());
    }

    [Theory]
    [InlineData(new[] { 3, 3, 4, 4 }, 1, 4, false)]
    [InlineData(new[] { 3, 4, 5, 4, 5 }, 2, 3, false)]
    [InlineData(new[] { 3, 3, 4, 4, 5, 3, 4, 4, 5, 6 }, 2, 5, false)]
    [InlineData(new[] { 3, 3, 3, 3, 4, 4, 4, 4, 5, 5, 6 }, 3, 4, false)]
    [InlineData(new[] { 3, 15 }, 1, 2, true)]
    public void AnswersStandInOneToThreeColumns(int[] lengths, int columns, int rows, bool wide)
    {
        var layout = BoardLayout.Of(lengths, 1000, 560);
        Assert.Equal((columns, rows, wide), (layout.numCol, layout.numRow, layout.hasLongLine));
        float end = layout.Places.Select((p, i) => p.X + BoardLayout.LineWidth(lengths[i], layout.cellSize)).Max();
        // The right end plus the left margin make the full width when both margins are equal, so
        // the board stands in the middle.
        Assert.Equal(1000, end + layout.Places.Min(p => p.X), 1f);
    }
}
