/*
 * Holds two commands for the quizzes. Make works out how often a blind choice of two things wins,
 * tries the best fixed pair on every quiz, and plays each scene for a while to see whether a card
 * moves by itself; its tables are saved only if the blind share is low enough. Sheet draws every
 * quiz as a strip, first the happy figure and then the troubled one with each thing put on.
 */
using SkiaSharp;
using Tessarine.App;
using Tessarine.Engine.Testing;
using Tessarine.Games.Emoji;
using Tessarine.Games.Emoji.Quiz;

namespace Tessarine.Levels;

/// <summary>Measures the quizzes against players who don't look at the figure, and draws every thing put on.</summary>
static class QuizMaker
{
    /// <summary>Any two things may win so many of a hundred quizzes.</summary>
    const double Blind = .12;
    /// <summary>So long the waiter sits still, and hopes that a card hops.</summary>
    const float Waits = 10;

    [Makes("quizzes")]
    public static string Make(Wanted w)
    {
        // Each value is a function that builds its quiz; the list keeps the results, so the passes
        // below work on the same objects.
        var all = Game1Sublevels.All.Select(q => (Place: q.Key, Quiz: q.Value())).OrderBy(q => q.Place).ToList();
        // always the same two cards: the best two there are
        var best = all.GroupBy(q => (q.Quiz.requiredOptions.Min(), q.Quiz.requiredOptions.Max())).MaxBy(g => g.Count())!.Key;
        var tricks = new Tricks("quizzes", 0, ("same two cards", 3), ("waiter", 0));
        var table = new LevelTable("quizzes", "place", "things");
        double blind = 0;
        foreach (var (place, quiz) in all)
        {
            int things = quiz.Options.Length;
            // One pair out of all that can be chosen: 4 things make 6 pairs, and 2 / (4 * 3) is
            // one in six.
            double share = 2d / (things * (things - 1));
            blind += share / all.Count;
            // Lowest and highest index name the pair, so the order in which a quiz lists its two
            // answers doesn't matter.
            tricks.Add(place, best == (quiz.requiredOptions.Min(), quiz.requiredOptions.Max()), ACardHops(place));
            table.Add(share, null, place, things);
        }
        if (blind > Blind) throw new FormatException($"any two things win {blind:P0} of the quizzes; at most {Blind:P0} may be");
        tricks.Save(w, "emoji/quiz");
        table.Save(w.Beside("emoji/quiz.txt"));
        return $"{all.Count} quizzes measured; any two things win {blind:P1}";
    }

    /// <summary>
    /// Opens the real scene at this quiz and gives no input, so a card that leaves its resting
    /// height of 0 has moved unasked and would show the waiter something.
    /// </summary>
    static bool ACardHops(int place)
    {
        using var stage = Stage.Open("EmojiPuzzle", MiniGames.SceneOf(place)!, s =>
        {
            s.Common.Set("AgePanelPuzzle", 1);
            s.Section("EmojiPuzzle").Set("HasPlaedTutLine", 1);
            s.Section("EmojiPuzzle").Set("Level1SubLevel", place);
        }, program: Collection.Program());
        var cards = stage.All<DrawLineGame1>().Select(o => o.Object.Child("card")!).ToList();
        return stage.RunUntil(() => cards.Any(c => c.Y != 0), Waits);
    }

    [Makes("quizsheet")]
    public static string Sheet(Wanted wanted)
    {
        const int Size = 190, Columns = 14;
        const float Scale = 1.45f;
        var all = Game1Sublevels.All.OrderBy(q => q.Key).Select(q => (Place: q.Key, Quiz: q.Value())).ToList();
        // Two quizzes share a row, and an odd last one still gets its own: 41 make 21 rows. Each
        // has seven cells, one for the happy figure and six for things.
        using var surface = SKSurface.Create(new SKImageInfo(Columns * Size, (all.Count + 1) / 2 * Size));
        var c = surface.Canvas;
        c.Clear(Pal.Ink.Shadow);
        for (int n = 0; n < all.Count; n++)
        {
            var (place, quiz) = all[n];
            for (int i = -1; i < quiz.Options.Length; i++)
            {
                c.Save();
                // Quiz n = 3 starts in column 7 of row 1, because i = -1 is the happy figure; its
                // centre is at 1425, 285.
                c.Translate((n % 2 * Columns / 2 + i + 1) * Size + Size / 2, n / 2 * Size + Size / 2);
                // Honey marks the happy figure, fern the things that the answer needs, sky the
                // others.
                using (var field = Kit.Block(0, 0, Size - 8, Size - 8, 24)) Kit.Fill(c, field, i < 0 ? Pal.Honey.Light : quiz.requiredOptions.Contains(i) ? Pal.Fern.Light : Pal.Sky.Light);
                QuizArt.FigureOf("", i < 0 ? quiz.Happy : quiz.Trouble, Scale).Paint(c);
                if (i >= 0)
                {
                    var thing = quiz.Options[i];
                    c.Translate(thing.Place.X * Scale, thing.Place.Y * Scale);
                    thing.Worn(Scale).Paint(c);
                    // Goes back to the middle of the cell, or the label below would be shifted
                    // along with the thing.
                    c.Translate(-thing.Place.X * Scale, -thing.Place.Y * Scale);
                }
                Kit.Text(c, i < 0 ? $"{place}" : $"{quiz.Options[i].Picture} {quiz.Options[i].Antic}", 0, Size / 2 - 16, 15, Pal.Ink.Shadow);
                c.Restore();
            }
        }
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(wanted.More[0], png.ToArray());
        return $"{all.Count} quizzes: {wanted.More[0]}";
    }
}
