/*
 * Puts one extreme or wrongly typed value under each listed key, opens the menu on that store,
 * presses play and completes the level through the UIManager. Coins must then have grown unless
 * they already stood at a billion, and level, piggy bank and chests must lie in their ranges.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Tiles;

namespace Tessarine.Tests.Games.Tiles;

/// <summary>Whatever the store holds, the game can be played, and a win is never lost in it.</summary>
public class StoreTests
{
    static readonly string[] keys =
    [
        "Level", "Coins", "Lives", "LifeInfiniteTime", "LifeTime", "MagicCount", "ShuffleCount", "UndoCount", "ExtraSlotCount", "MagicUnlock", "ShuffleUnlock", "UndoUnlock",
        "ChestCount", "PiggyBankCoins", "SpecialTileLevel", "TimeTutorial", "Theme", "TilePack", "Music", "Sound",
    ];

    [Theory]
    [InlineData(int.MaxValue)]
    [InlineData(int.MinValue)]
    [InlineData("nonsense")]
    [InlineData(.5f)]
    public void AnyStoredValueLeadsIntoAGameThatPays(object value)
    {
        using var stage = Stage.Open("TileMatch", "Menu", store =>
        {
            var own = store.Section("TileMatch");
            // The value arrives boxed, so it is unpacked to pick the Set for int, float or string.
            foreach (string key in keys)
                if (value is int i) own.Set(key, i); else if (value is float f) own.Set(key, f); else own.Set(key, (string)value);
        });
        Assert.InRange(Preferences.Level, 0, 1_000_000_000);
        Lives.Refill();
        stage.Press("play");
        stage.Run(1);
        // Read after play and before the win, since the last checks compare against them.
        var (ui, before, newest) = (stage.Find<UIManager>(), Preferences.Coins, Preferences.Level);
        ui.OnLevelCompleted();
        Assert.True(Preferences.Coins > before || before >= 1_000_000_000, $"{before} coins became {Preferences.Coins}");
        Assert.InRange(Preferences.PiggyBankCoins, 1, PiggyBank.maxCoins);
        Assert.InRange(Preferences.ChestCount, 0, CompletePanel.max - 1);
        // A win adds exactly one level, unless newest had already reached totalLevels.
        Assert.True(newest >= ui.levelLoader.totalLevels || Preferences.Level == newest + 1);
    }
}
