using Tessarine.Engine.Testing;

namespace Tessarine.Tests;

static class Reports
{
    /// <summary>What has been told of levels, in short: "LevelStarted Level3".</summary>
    public static string[] Told(Stage stage) =>
        [.. stage.Events.Where(e => e.Name.StartsWith("Level", StringComparison.Ordinal)).Select(e => $"{e.Name} {e.Body.Split('"')[3]}")];
}
