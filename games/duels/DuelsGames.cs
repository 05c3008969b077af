namespace Tessarine.Games.Duels;

/// <summary>The games of this family; each appears in the hub when its record stands here.</summary>
public static class DuelsGames
{
    public static IReadOnlyList<GameRecord> All { get; } =
    [
        Ludo.LudoScene.Record,
        Pool.PoolScene.Record,
        FourInARow.FourInARowScene.Record,
        TicTacToe.TicTacToeScene.Record,
    ];
}
