/*
 * Builds each room read from a file as a running stage, asks for the hint, and draws the stages
 * side by side into one PNG. More holds the file to read, then the picture to write, then the
 * numbers of the rooms if only some are wanted.
 */
using System.Text.Json;
using SkiaSharp;
using Tessarine.Engine.Testing;
using Tessarine.Games.Rescue.StretchyHand;
using Tessarine.Services;

namespace Tessarine.Levels;

/// <summary>Pictures of rooms that lie in a file, with the way that wins.</summary>
static class HandSheet
{
    const int Width = 270, Height = 480, Columns = 8;

    [Makes("hand-sheet")]
    public static string Save(Wanted w)
    {
        // Only lines that begin with a brace are read, so each room has to fill exactly one line.
        HandRoom[] rooms = [.. File.ReadLines(w.More[0]).Where(l => l.StartsWith('{')).Select(l => JsonSerializer.Deserialize(l.TrimEnd(','), HandJson.Default.HandRoom)!)];
        // Numbers count from 1, and their order is the order in the picture.
        if (w.More.Count > 2) rooms = [.. w.More.Skip(2).Select(n => rooms[int.Parse(n) - 1])];
        // Rows are rounded up: 9 rooms make (9 + 7) / 8 = 2.
        using var sheet = SKSurface.Create(new SKImageInfo(Math.Min(Columns, rooms.Length) * Width, (rooms.Length + Columns - 1) / Columns * Height));
        for (int i = 0; i < rooms.Length; i++)
        {
            using var stage = Stage.Of(scene => HandScene.Build(scene, LevelRun.Begin(scene, HandScene.Rules), rooms[i]), s => s.Section("Test").Set("ThiefLevel", 8));
            stage.Run(.5f);
            stage.Find<GameManager>().HintReward();
            stage.Run(4.5f);
            stage.Session.Resize(Width, Height);
            using var one = SKSurface.Create(new SKImageInfo(Width, Height));
            stage.Session.Draw(one.Canvas);
            one.Draw(sheet.Canvas, i % Columns * Width, i / Columns * Height, null);
        }
        using var image = sheet.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(w.More[1], png.ToArray());
        return $"{rooms.Length} rooms";
    }
}
