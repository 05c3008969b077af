/*
 * Checks what the three games around the toilet share: points and rooms, seats, locks, the order
 * of the games, sound, reports and what happens past the last level. Some tests open a real scene
 * through Open with values written to the store beforehand; others use an empty stage and call
 * Preferences and Statics directly. Much of the state is static or stored, so a test sets what it
 * depends on, such as menuType, before the call that reads it.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Rescue;
using Tessarine.Games.Rescue.Bridge;
using Tessarine.Games.Rescue.Pins;
using Tessarine.Games.Rescue.ToiletPath;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Rescue.Shell;

public class ShellTests
{
    /// <summary>
    /// Marks the bridge tutorial as done before the scene starts. The fill action comes after it
    /// and has the last word.
    /// </summary>
    static Stage Open(Action<Section>? fill = null, string scene = BridgeScene.SceneName, GameName game = GameName.DrawBridge) =>
        Stage.Open($"{game}", scene, s => { s.Section(Preferences.Section).Set("DB_TUTORIAL", 1); fill?.Invoke(s.Section(Preferences.Section)); });

    [Fact]
    public void PointsFurnishTheRooms()
    {
        using var s = Open(k => k.Set("ToiletPoints", 60));
        s.Press(960, 96);
        s.Run(.5f);
        var menu = s.Find<MenuManager>();
        // Searches anew at every call, so it also finds an item that has been replaced since.
        ToiletItem Item(int i) => s.All<ToiletItem>().First(t => t.itemIndex == i);
        Item(3).UnlockItem(); // too dear
        Item(1).UnlockItem();
        Item(1).UnlockItem();
        // Item 1 costs 50 of the 60 points and is paid once although it is unlocked twice. The
        // attempt on item 3 takes nothing.
        Assert.Equal((10, 0, 1), (Preferences.GetToiletPoints(), Preferences.GetToiletItem(3), Preferences.GetToiletItem(1)));
        menu.Give150Points();
        Assert.Equal(160, Preferences.GetToiletPoints());
        menu.PreviousRoom();
        // The rooms form a circle of three: back from 0 leads to 2, and forward from there to 0
        // again.
        Assert.Equal(2, menu.currentIndex);
        menu.NextRoom();
        Assert.Equal(0, menu.currentIndex);
        // Scaled time is zero, so the level behind the menu stands still.
        Assert.Equal(0, s.Session.Time.Scale * s.Session.Time.Delta);
        Assert.All(Enumerable.Range(0, 15), i => Assert.InRange(RoomArt.Thing(i).Cost, 20, 200));
    }

    [Theory]
    [InlineData(3, true)]
    [InlineData(4, false)]
    public void EveryThirdLevelBringsSeats(int level, bool offers)
    {
        // DrawBridgeLevel picks the level that is played, the third in both rows. The other number
        // is the one the player sees, and it alone decides: 3 brings seats and 4 doesn't.
        using var s = Open(k => { k.Set("DrawBridgeLevel", 3); k.Set("DrawBridgeCurrentLevel", level); k.Set("ToiletSeatUnlocked", 2); });
        s.Play(BridgeLevels.All[2].Solution);
        Assert.True(s.RunUntil(() => s.Find<LevelRun>().Ended));
        s.Run(4);
        var picker = s.All<ToiletSeatSelection>().FirstOrDefault();
        Assert.Equal(offers, picker != null);
        if (picker == null) return;
        // Three different numbers in the set mean that the two offers differ from each other and
        // from seat 2, which is in use.
        Assert.Equal(3, new HashSet<int> { picker.toilet1Index, picker.toilet2Index, 2 }.Count);
        int told = 0;
        ToiletSeatSelection.toiletSelected += () => told++;
        // The first choice stands. The second call neither tells the listener again nor changes
        // the stored seat.
        picker.Toilet2();
        picker.Toilet1();
        Assert.Equal((1, picker.toilet2Index), (told, Preferences.GetToiletSeatUnlocked()));
    }

    [Theory]
    [InlineData("1", LevelType.DrawBridge, 1, 5, 1, LevelType.PinPull)]
    [InlineData("1", LevelType.DrawBridge, 1, 10, 1, LevelType.Skellion)] // too late for the second game alone
    [InlineData("0", LevelType.PinPull, 5, 1, 1, LevelType.DrawBridge)]
    [InlineData("0", LevelType.DrawBridge, 5, 5, 1, null)]
    [InlineData("2", LevelType.Skellion, 1, 1, 9, LevelType.DrawBridge)]
    [InlineData("2", LevelType.DrawBridge, 1, 5, 6, LevelType.PinPull)]
    [InlineData("7", LevelType.PinPull, 9, 9, 9, null)]
    public void LevelsOpenTheOtherGames(string menu, LevelType game, int pins, int bridge, int paths, LevelType? opened)
    {
        using var s = Stage.Of(_ => { });
        // The menu type decides which game comes first and must be set before LevelStarted reads
        // it.
        Statics.menuType = menu;
        Preferences.SetPinPullLevel(pins);
        Preferences.SetDrawBridgeLevel(bridge);
        s.Store.Section(Preferences.Section).Set("LevelHighest", paths);
        // Returns the other game that the levels open, or null. With menu 1, five bridge levels
        // open the pins, while ten open Skellion instead. The game just started must be unlocked
        // in every row.
        Assert.Equal(opened, Statics.LevelStarted(game));
        Assert.True(Statics.IsUnlocked(game));
    }

    [Fact]
    public void ALockIsLiftedByLevelsOrByAReward()
    {
        using var s = Stage.Of(_ => { });
        var caller = s.Scene.Stage.Add("lock").Add<ToiletRewardedVideoAdCaller>(c => (c.gameIndex, c.unlockLevel) = (1, 5));
        // With no levels stored yet, 5 is not reached and the lock stays visible.
        caller.CheckLock();
        Assert.True(caller.Object.ActiveSelf);
        Preferences.SetDrawBridgeLevel(4);
        Preferences.SetPinPullLevel(2); // 6 together
        // Levels of both games are added up, 4 + 2 = 6, which passes the 5 that neither reaches
        // alone.
        caller.CheckLock();
        Assert.False(caller.Object.ActiveSelf);
        Assert.True(Statics.isPinPullUnlocked);
        var other = s.Scene.Stage.Add("lock").Add<ToiletRewardedVideoAdCaller>(c => (c.gameIndex, c.unlockLevel) = (2, 10));
        // Opens the game without looking at levels. That must show in three places: the flag, the
        // store and the hidden lock.
        other.UnlockGame();
        Assert.True(Statics.isSkellionUnlocked && Preferences.WasGameUnlocked(2) && !other.Object.ActiveSelf);
    }

    [Theory]
    [InlineData(0, LevelType.PinPull, 2)]
    [InlineData(3, LevelType.Skellion, 1)]
    [InlineData(7, LevelType.PinPull, 2)]
    public void TheGamesFollowEachOtherInACircle(int stored, LevelType first, int next)
    {
        using var s = Stage.Of(_ => { });
        // A stored 7 belongs to no game and leads to the pins, as 0 does.
        Preferences.SetLevelType(stored);
        Assert.Equal(first, SceneLoader.currentLevelType);
        SceneLoader.NextSceneLevel(LevelType.PinPull);
        // The next game depends on the stored place and not only on the argument: from 3 it goes
        // round to 1. The pins' level rises from 1 to 2 either way.
        Assert.Equal((next, 2), (Preferences.GetLevelType(), Preferences.GetPinPullLevel()));
    }

    [Theory]
    [InlineData("0", PinScene.SceneName)]
    [InlineData("1", BridgeScene.SceneName)]
    [InlineData("2", PathScene.SceneName)]
    public void TheMenusFirstButtonOpensTheFirstGame(string menu, string scene)
    {
        using var s = Open();
        Statics.menuType = menu;
        // The buttons start with an empty action, so a change of scene below proves that the
        // manager gave the first one its target.
        var buttons = Enumerable.Range(0, 3).Select(i => s.Scene.Stage.Pill("", 540, 600 + 200 * i, 500, 120, Pal.Sky, () => { }, name: $"game {i}")).ToArray();
        s.Scene.Stage.Add("menu").Add<RemoteConfigManager>(r => r.Buttons = buttons);
        // The manager needs some time before the buttons carry their actions.
        s.Run(2.1f);
        buttons[0].Clicked!();
        s.Steps(2);
        Assert.Equal(scene, s.SceneName);
    }

    [Fact]
    public void OneSwitchSilencesTheThreeGamesAlone()
    {
        using var s = Open();
        // One call has to reach the stored settings, the mixer and the flags for the reports; the
        // second must bring back the settings and the mixer.
        HomeMenu.TurnSound(s.Scene);
        Assert.Equal((0, 0, true), (Preferences.GetMusicStatus(), Preferences.GetSoundStatus(), s.Session.Mixer[Bus.Effects].Muted));
        Assert.False(StaticsForEvents.isSoundOnOff || StaticsForEvents.isMusicOnOff);
        HomeMenu.TurnSound(s.Scene);
        Assert.Equal((1, 1, false), (Preferences.GetMusicStatus(), Preferences.GetSoundStatus(), s.Session.Mixer[Bus.Effects].Muted));
    }

    [Theory]
    [InlineData(GameName.PinPulling, PinScene.SceneName, "PinPullLevel", "PinPullCurrentLevel", "Level99")]
    [InlineData(GameName.DrawBridge, BridgeScene.SceneName, "DrawBridgeLevel", "DrawBridgeCurrentLevel", "Level33")] // its reports know the place in the list
    public void ASkippedLevelIsReportedAsCompleted(GameName game, string scene, string key, string label, string reported)
    {
        // The place in the list is 33 and the number shown is 99, chosen to differ so that the
        // report tells which of them it uses.
        using var s = Open(k => { k.Set(key, 33); k.Set(label, 99); }, scene, game);
        s.Find<LevelRun>().Skip();
        Assert.Contains(reported, Assert.Single(s.Events, e => e.Name == "LevelCompleted").ToString());
        // Skipping raises the shown number to 100, while the place in the list stays 33.
        Assert.Equal((33, 100), (s.Store.Section(Preferences.Section).GetInt(key), s.Store.Section(Preferences.Section).GetInt(label)));
    }

    [Fact]
    public void ScreensFadeAndBarsFill()
    {
        using var s = Stage.Of(_ => { });
        var black = s.Scene.Stage.Add("black").Add<BlackScreen>();
        var bar = s.Scene.Stage.Add("bar").Add<LoadingScript>(b => b.fillRate = 2);
        // Time enough for the screen to fade out and for the bar to fill and hide itself.
        s.Run(.65f);
        Assert.Equal((0, false), (black.Object.Alpha, bar.Object.ActiveSelf));
        black.Show(.2f);
        s.Run(.25f);
        Assert.Equal(1, black.Object.Alpha);
    }

    [Fact]
    public void ALevelThatCantBeBuiltLeadsHome()
    {
        using var s = Open();
        // An error from the builder must not get out of Open; it becomes null, two log entries and
        // a way home.
        Assert.Null(LevelDoor.Open<string>(s.Find<LevelRun>(), () => throw new InvalidDataException("nothing there")));
        Assert.Equal(["async operation handle status failed", "Goto Home scene"], s.Log.Errors.Select(e => e.Text).Take(2));
        // Leaving takes a while, so the scene is given up to 12 to change.
        Assert.True(s.RunUntil(() => s.SceneName != BridgeScene.SceneName, 12));
    }

    [Theory]
    [InlineData(GameName.PinPulling, PinScene.SceneName, "PinPullLevel", 99, false)]
    [InlineData(GameName.DrawBridge, BridgeScene.SceneName, "DrawBridgeLevel", 99, false)]
    [InlineData(GameName.Skellion, PathScene.SceneName, "LevelHighest", 99, true)] // shows the number of the level drawn
    public void PastTheListLevelsComeAtRandom(GameName game, string scene, string key, int level, bool named)
    {
        using var s = Open(k => k.Set(key, level), scene, game);
        var run = s.Find<LevelRun>();
        Assert.InRange(run.Number, 16, 60);
        // The drawn number lies between 16 and 60 and so can't be 99. That tells a label that
        // shows the drawn level from one that keeps counting.
        Assert.Equal(named ? run.Number : level, run.Label);
    }
}
