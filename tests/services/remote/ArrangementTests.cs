/*
 * Checks that a delivered order of games is used as a whole or not at all, by comparing the keys
 * after Arrange with the built-in order.
 */
using Tessarine.Services;

namespace Tessarine.Tests.Services.Remote;

public class ArrangementTests
{
    static GameRecord Game(GameName name, GameType type) => new() { Name = name, Title = "", Type = type, Scenes = [], Picture = _ => { }, Ground = Pal.Sky };

    /// <summary>
    /// The numbers in an order count within one type: Casual has 0 to 2, Puzzle and Antistress only
    /// 0 each.
    /// </summary>
    static readonly GameRecord[] Games =
    [
        Game(GameName.Ludo, GameType.Casual), Game(GameName.Billiard, GameType.Casual), Game(GameName.FourInARow, GameType.Casual),
        Game(GameName.WaterSort, GameType.Puzzle), Game(GameName.GunSound, GameType.Antistress),
    ];

    /// <summary>
    /// In the first row [2,0,1] puts FourInARow before Ludo and Billiard. The others name a game
    /// twice, name a number past the end, leave a list empty or leave it out; null stands for the
    /// unchanged order.
    /// </summary>
    [Theory]
    [InlineData("[2,0,1]", "[0]", "[0]", "FourInARow Ludo Billiard WaterSort GunSound")]
    [InlineData("[0,0,1]", "[0]", "[0]", null)]
    [InlineData("[2,0,3]", "[0]", "[0]", null)]
    [InlineData("[2,0,1]", "[0]", "[]", null)]
    [InlineData("[2,0,1]", "[0]", null, null)]
    public void AnOrderCountsOnlyWhenEachListNamesEveryGameOnce(string casual, string puzzle, string? antistress, string? arranged)
    {
        string Shelf(string list) => $$"""{"gameCategory":"x","takedataFromJ":{{list}} }""";
        // OfType drops the null, so that shelf is missing altogether, unlike one with an empty
        // list.
        var shelves = new[] { casual, puzzle, antistress }.OfType<string>().Select(Shelf);
        var order = LevelDataList.Read($$"""{"levels":[{{string.Join(",", shelves)}}]}""");
        Assert.Equal(arranged ?? "Ludo Billiard FourInARow WaterSort GunSound", string.Join(" ", ArrangeGameByRemote.Arrange(Games, order).Select(g => g.Key)));
    }
}
