/*
 * Tests the bottle game's menus and what the store does to them. A stage opens the play scene with
 * a chosen stored level, then button presses lead through the pause panel, level grid and start
 * screen. The stored number counts from 0, the buttons from 1.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Bottles;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Sorting.Bottles;

public sealed class BottleMenuTests
{
    const string Game = nameof(GameName.WaterSort), Key = "LevelIsUnlocked";

    /// <summary>
    /// A stored 3 plays index 3 and opens levels 1 to 4. Negative numbers and texts count as
    /// nothing stored. A number beyond the last level starts again at 0 but opens the whole grid.
    /// </summary>
    [Theory]
    [InlineData(null, 0, 1)]
    [InlineData(3, 3, 4)]
    [InlineData(-5, 0, 1)]
    [InlineData("7", 0, 1)]
    [InlineData(1000, 0, 1000)]
    public void TheStoredLevelIsPlayedAndOpensTheGrid(object? stored, int played, int open)
    {
        using var stage = Stage.Open(Game, BottleScene.Name, store =>
        {
            if (stored is int i) store.Section(Game).Set(Key, i);
            if (stored is string s) store.Section(Game).Set(Key, s);
        });
        Assert.Equal(played, stage.Find<LevelsController>().Index);
        stage.Session.Load(BottleMenus.LevelsName);
        stage.Steps(2);
        int shown = stage.All<Button>().Count(b => b.Object.Name.StartsWith("level ") && b.Ready);
        Assert.Equal(Math.Min(open, BottleLevels.All.Count), shown);
    }

    [Fact]
    public void TheWaysThroughTheMenus()
    {
        // A stored 6 opens levels 1 to 7, so level 8 is the first that doesn't react.
        using var stage = Stage.Open(Game, BottleScene.Name, store => store.Section(Game).Set(Key, 6));
        stage.Run(.2f);
        stage.Press("gear");
        stage.Run(.5f);
        Assert.True(stage.Session.Time.IsHeld);
        stage.Press("Levels");
        stage.Run(.2f);
        Assert.False(stage.Session.Time.IsHeld);
        stage.Press("home");
        stage.Run(.2f);
        Assert.Equal(BottleMenus.StartName, stage.SceneName);
        stage.Press("play");
        stage.Run(.2f);
        stage.Press("level 8"); // locked
        stage.Run(.2f);
        Assert.Equal(BottleMenus.LevelsName, stage.SceneName);
        stage.Press("level 3");
        stage.Run(.2f);
        Assert.Equal(2, stage.Find<LevelsController>().Index);
        // skipping an old level moves on by one and opens nothing
        stage.Press("skip");
        stage.Run(4);
        // The skip went from index 2 to 3, below the stored 6, which therefore stays.
        Assert.Equal((3, 6), (stage.Find<LevelsController>().Index, stage.Session.Progress.GetInt(Key)));
    }

    [Fact]
    public void VolumesAreFullForANewPlayerKeptAndLeftBehindInTheHub()
    {
        using var stage = Stage.Open(Game, BottleScene.Name);
        var effects = stage.Session.Mixer[Bus.Effects];
        Assert.Equal(1, effects.Volume);
        stage.Run(.2f);
        stage.Press("gear");
        stage.Run(.5f);
        var slider = stage.Scene.Child("Sound")!.Need<Slider>();
        // Sets the slider by calling its handler directly, without a drag.
        slider.Changed(.25f);
        Assert.Equal((.25f, .25f), (effects.Volume, stage.Session.Progress.GetFloat("soundVolume")));
        stage.Press("pause home");
        Assert.True(stage.RunUntil(() => stage.Scene.Game == "", 5));
        stage.Steps(2);
        // The hub's effects are at full volume again although .25 was stored, and the game's
        // GameSound has gone with its scene.
        Assert.Equal(1, effects.Volume);
        Assert.Null(stage.Session.Find<GameSound>());
    }
}
