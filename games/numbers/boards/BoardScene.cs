namespace Tessarine.Games.Numbers;

/// <summary>Five more boards in one scene: one pages through them, and it remembers the board played last.</summary>
public static class BoardScene
{
    public const string Name = "NumberBoards";
    /// <summary>The game in whose record the scene stands.</summary>
    public const string Game = nameof(GameName.FillNumber);
    const string Last = "BoardPlayedLast";

    /// <summary>The first one is free.</summary>
    public static IReadOnlyList<GamePreset> Presets { get; } =
    [
        Boxes.GameControllerTenByTen.Preset9, Walk.GameController.Square, Rings.GameControllerRings.Preset3, Boxes.GameControllerTenByTen.Preset10, Walk.GameController.Hexagonal,
    ];

    public static void Build(Scene scene) =>
        GameSelector.Open(scene, Presets.FirstOrDefault(p => p.Name == scene.Session.Store.Section(UserProgress.SectionName).GetText(Last)) ?? Presets[0], Presets);

    public static void Choose(Session session, GamePreset preset)
    {
        UserProgress.Store.Set(Last, preset.Name);
        session.Reload();
    }
}
