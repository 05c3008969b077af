using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.WoodScrews;

namespace Tessarine.Tests.Games.Sorting.WoodScrews;

/// <summary>What the tests of this game reach for on a stage.</summary>
static class WoodHands
{
    public static WoodScrewLevelManager Level(Stage stage) => stage.Find<WoodScrewLevelManager>();
    public static void Tap(Stage stage, int hole) => stage.PressWorld(Level(stage).holes[hole].Object.WorldPosition);
}
