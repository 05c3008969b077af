using Tessarine.Services;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>The screw colour-sort: each level is one load of its scene.</summary>
public static class ScrewGame
{
    /// <summary>By this name the gate before interstitials knows the game.</summary>
    public const string AdKey = "ScrewColorPuzzleGame";

    public static GameRecord Record => new()
    {
        Name = GameName.NutGame,
        Title = "Screw Sort",
        Type = GameType.Puzzle,
        EventName = ScrewScene.Name,
        CountsRetries = true,
        Proof = ScrewProof.Proof,
        Scenes =
        [
            (ScrewScene.Name, ScrewScene.Build), (HomeScreen.Name, HomeScreen.Build),
            (StartLoading.Name, StartLoading.Build), (SceneName.GAME_PLAY, TileBarScene.Build),
        ],
        Picture = CardArt.Paint,
        Ground = Pal.Honey,
        Starts = ApplicationStart.OnStartBeforeSceneLoad,
    };
}
