/*
 * Draws the opening of each wanted level on a stage of its own, several at once, and then puts the
 * pictures into one numbered PNG grid. Game and Levels turn command words into a game and its
 * level numbers, and the careless player uses them too.
 */
using SkiaSharp;
using Tessarine.App;
using Tessarine.Services;

namespace Tessarine.Levels;

/// <summary>Pictures of any game's levels as they begin, side by side.</summary>
static class Sheets
{
    const int Width = 180, Height = 320, Gap = 6, Columns = 10;

    [Makes("sheet")]
    public static string Save(Wanted wanted)
    {
        var game = Game(wanted.More[0]);
        // The first word is the game and the second the target file, so level numbers start at the
        // third.
        int[] levels = Levels(game, wanted.More.Skip(2));
        // AsOrdered keeps pictures[i] the picture of levels[i], on which the numbering below
        // relies.
        var pictures = levels.AsParallel().AsOrdered().WithDegreeOfParallelism(3).Select(level =>
        {
            using var stage = game.OpenLevel(level, program: Collection.Program());
            stage.Run(.5f);
            // Drawn at twice the cell's size and shrunk on the sheet, which gives smoother edges.
            stage.Session.Resize(Width * 2, Height * 2);
            using var surface = SKSurface.Create(new SKImageInfo(Width * 2, Height * 2));
            stage.Session.Draw(surface.Canvas);
            return surface.Snapshot();
        }).ToList();
        // Rows round up: 23 levels give 10 columns and (23 + 9) / 10 = 3 rows.
        int columns = Math.Min(Columns, levels.Length), rows = (levels.Length + columns - 1) / columns;
        using var sheet = SKSurface.Create(new SKImageInfo(columns * (Width + Gap) - Gap, rows * (Height + Gap) - Gap));
        using var font = new SKFont(SKTypeface.Default, 22);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        for (int i = 0; i < levels.Length; i++)
        {
            int x = i % columns * (Width + Gap), y = i / columns * (Height + Gap);
            sheet.Canvas.DrawImage(pictures[i], SKRect.Create(x, y, Width, Height), new SKSamplingOptions(SKCubicResampler.Mitchell));
            sheet.Canvas.DrawText($"{levels[i]}", x + 6, y + Height - 8, SKTextAlign.Left, font, ink);
            pictures[i].Dispose();
        }
        using var image = sheet.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(wanted.More[1], png.ToArray());
        return $"{levels.Length} levels of {game.Key}: {wanted.More[1]}";
    }

    /// <summary>
    /// A game without Proof is refused like an unknown one, so callers may use game.Proof without a
    /// check.
    /// </summary>
    public static GameRecord Game(string name) =>
        Collection.All.FirstOrDefault(g => g.Key == name && g.Proof != null)
            ?? throw new ArgumentException($"No game {name} with levels; there are {string.Join(", ", Collection.All.Where(g => g.Proof != null).Select(g => g.Key))}.");

    /// <summary>
    /// No numbers means every level from 1 to the count; a word that is no number throws.
    /// </summary>
    public static int[] Levels(GameRecord game, IEnumerable<string> numbers) => numbers.Select(int.Parse).ToArray() is { Length: > 0 } some ? some : [.. Enumerable.Range(1, game.Proof!.Count)];
}
