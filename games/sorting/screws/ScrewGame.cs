/*
 * Describes the screw game through its level rules and the record that lists its scenes. Both take
 * the name from ScrewScene, so levels, events and retries keep to one scene name.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>The screw colour-sort: each level is one load of its scene.</summary>
public static class ScrewGame
{
    internal static readonly LevelRules Rules = new(ScrewScene.Name)
    {
        Count = ScrewLevels.Count, Section = nameof(GameName.NutGame), LevelKey = "CURRENT_LEVEL", LastStays = true,
        GateKey = "ScrewColorPuzzleGame", WinPause = 1.8f, LosePause = 0,
    };

    /// <summary>
    /// Made anew at each access. Proves is a lambda, so ScrewProof.Proof is read only when it is
    /// called.
    /// </summary>
    public static GameRecord Record => new()
    {
        Name = GameName.NutGame,
        Title = "Screw Sort",
        Type = GameType.Puzzle,
        EventName = ScrewScene.Name,
        CountsRetriesIn = ScrewScene.Name,
        Proves = () => ScrewProof.Proof,
        Scenes =
        [
            (ScrewScene.Name, ScrewScene.Build), (HomeScreen.Name, HomeScreen.Build),
            (SceneName.GAME_PLAY, TileBarScene.Build),
        ],
        Picture = CardArt.Paint,
        Ground = Pal.Honey,
        Starts = ApplicationStart.OnStartBeforeSceneLoad,
    };
}
