using System.Text.Json;
using System.Text.Json.Serialization;
using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>The shipped levels, 1 to 100.</summary>
public static class ScrewLevels
{
    public const int Count = 100;
    public const int Colours = 12;

    public static string ResourceName(int level) => $"LevelTest/Level_{level}";

    /// <summary>
    /// The document of a level; numbers outside 1 to 100 are held within. One that is missing or can't be played is logged, and level 1 opens.
    /// </summary>
    /// <param name="read">Where the texts come from; the program itself when left out.</param>
    public static LevelConfig Load(int level, Log log, Func<string, string?>? read = null)
    {
        read ??= ReadResource;
        string name = ResourceName(Math.Clamp(level, 1, Count));
        log.Info(name);
        log.Info("Event here");
        if (Parse(read(name), out string? fault) is { } config) return config;

        log.Error($"{name} can't be played, level 1 opens: {fault}");
        return Parse(read(ResourceName(1)), out fault) ?? throw new InvalidDataException($"{ResourceName(1)}: {fault}");
    }

    /// <summary>The moves that win a level as shipped, without boosters.</summary>
    public static StackStep[] Solution(int level) => StackStep.Read(solutions.Value[level - 1]);

    static readonly Lazy<string[]> solutions = new(() =>
        JsonSerializer.Deserialize(ReadResource("LevelTest/Solutions")!, ScrewJson.Default.StringArray)!);

    public static LevelConfig? Parse(string? text, out string? fault)
    {
        fault = "there is no document";
        if (text == null) return null;
        try
        {
            var config = JsonSerializer.Deserialize(text, ScrewJson.Default.LevelConfig);
            fault = config == null ? "the document is empty" : config.Tidy();
            return fault == null ? config : null;
        }
        catch (JsonException e) { fault = e.Message; return null; }
    }

    static string? ReadResource(string name) => LevelFile.Find($"sorting/screws/levels/{name}.json");
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(LevelConfig))]
[JsonSerializable(typeof(string[]))]
sealed partial class ScrewJson : JsonSerializerContext;
