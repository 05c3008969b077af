using System.Numerics;
using Tessarine.App;
using AllGames = Tessarine.App.Games;
using Tessarine.Engine.Testing;
using Tessarine.Services;

namespace Tessarine.Tests.Hub;

public class HubTests
{
    static GameRecord Game(GameName name, GameType type) => new()
    {
        Name = name, Title = name.ToString(), Type = type, Picture = _ => { }, Ground = Pal.Sky,
        Scenes = [("Play", s => TopBar.Add(s, "Play"))],
    };

    static Stage Open(string scene, int games = 30, Action<Store>? fill = null, int memory = 4096) => Stage.Open("", scene, store =>
    {
        if (scene == HubScene.Name) store.Common.Set("AgePanelPuzzle", 1);
        fill?.Invoke(store);
    }, platform: new() { MemoryMegabytes = memory, Online = () => true },
        program: AllGames.Program([.. Enumerable.Range(0, games).Select(i => Game((GameName)i, (GameType)(i * 3 / games)))]));

    [Fact]
    public void AFreshPlayerAcceptsOnceAndFindsTheHub()
    {
        using var stage = Open(SplashScene.Name);
        stage.Run(3);
        Assert.Equal(SplashScene.Name, stage.SceneName);
        stage.Press("accept");
        Assert.True(stage.RunUntil(() => stage.SceneName == HubScene.Name, 5));
        stage.Session.Load(Session.SplashIndex);
        Assert.True(stage.RunUntil(() => stage.SceneName == SplashScene.Name, 1));
        Assert.True(stage.RunUntil(() => stage.SceneName == HubScene.Name, 5));
        Assert.Equal(1, stage.Store.Common.GetInt("hint_brimwell"));
        Assert.Equal(1, stage.Store.Common.GetInt("MiniPuzzle10"));
    }

    [Theory]
    [InlineData(1024, true, true, true)]
    [InlineData(1025, true, true, true)]
    [InlineData(1536, true, true, true)]
    [InlineData(1537, false, false, true)]
    [InlineData(2050, false, false, true)]
    [InlineData(2051, false, false, false)]
    public void MachinesAreClassedByTheirMemory(int megabytes, bool noAds, bool adsStop, bool maxAdStop)
    {
        using var stage = Open(SplashScene.Name, memory: megabytes);
        var common = stage.Store.Common;
        Assert.Equal((noAds, adsStop, maxAdStop), (common.Has("NoAds"), common.Has("AdsStop"), common.Has("MaxAdStop")));
        Assert.Equal(noAds, LoadingTessarine.isRequiedDev);
    }

    [Theory]
    [InlineData(1030, SplashScene.Name)]
    [InlineData(1536, HubScene.Name)]
    public void WhereTheMachineIsTooSmallThePlayerCanLeave(int megabytes, string where)
    {
        using var stage = Open(SplashScene.Name, memory: megabytes, fill: s => s.Common.Set("AgePanelPuzzle", 1));
        stage.Run(3);
        Assert.Equal(where, stage.SceneName);
        if (where == HubScene.Name) { stage.Press(nameof(GameName.OneLineDraw)); stage.Run(2); }
        Assert.True(stage.CanPress("Exit"));
    }

    [Fact]
    public void AGameOpensOnceAndTheListIsFoundWhereItWasLeft()
    {
        using var stage = Open(HubScene.Name);
        stage.Press("tab Puzzle");
        stage.Run(2);
        var menu = stage.Find<MainMenuTessarine>();
        float offset = menu.List.Offset;
        Assert.True(offset > 100);
        Assert.Equal(1, menu.currentSelectionIndex);
        string card = menu.Object.All<SelectGame>().First(s => stage.CanPress(s.Object.Name)).Object.Name;
        stage.Press(card);
        menu.SelectPuzzleGame(0);
        Assert.True(stage.RunUntil(() => stage.SceneName == "Play", 3));
        Assert.Equal(card, stage.Scene.Game);
        Assert.Equal(1, stage.Events.Count(e => e.Body.Contains("GameSelection") || e.Name == "GameSelection"));
        stage.Press("home");
        HomeBtnScript.Home();
        Assert.True(stage.RunUntil(() => stage.SceneName == HubScene.Name, 4));
        stage.Steps(2);
        Assert.Equal(offset, stage.Find<MainMenuTessarine>().List.Offset, 2f);
        Assert.Equal(1, stage.Find<MainMenuTessarine>().currentSelectionIndex);
    }

    /// <summary>Wants its next level whenever the scene is about to change, once.</summary>
    sealed class Stubborn : Component
    {
        sealed class Memory { public bool Tried; }
        protected override void OnLateStep()
        {
            var memory = Session.State<Memory>();
            if (!Session.IsLoading || memory.Tried) return;
            memory.Tried = true;
            Session.Reload();
        }
    }

    [Fact]
    public void AGameThatLoadsItsNextLevelOnTheWayHomeKeepsNobody()
    {
        var game = Game(GameName.Ludo, GameType.Casual) with { Scenes = [("Play", s => s.Stage.Add("game").Add<Stubborn>())] };
        using var stage = Stage.Open(game.Key, "Play", program: AllGames.Program([game]));
        HomeBtnScript.Home();
        Assert.True(stage.RunUntil(() => stage.SceneName == HubScene.Name, 4));
    }

    [Fact]
    public void APressedTabStaysLitUntilThePlayerScrollsThenThePlaceDecides()
    {
        using var stage = Open(HubScene.Name);
        var menu = stage.Find<MainMenuTessarine>();
        stage.Press("tab Antistress");
        Assert.Equal(2, menu.currentSelectionIndex);
        stage.Run(2);
        Assert.True(menu.List.Offset < menu.Layout.SectionTop(2));
        Assert.Equal(2, menu.currentSelectionIndex);
        stage.Press("tab Casual");
        stage.Run(2);
        stage.Drag((500, 1500), (500, 700), .08f);
        Assert.Equal(0, menu.currentSelectionIndex);
        stage.Run(3);   // the flick runs on to the end of the list
        Assert.Equal(2, menu.currentSelectionIndex);
    }

    [Theory]
    [InlineData(1080, 1920, 3)]
    [InlineData(1600, 1000, 6)]
    [InlineData(3840, 1080, 8)]
    [InlineData(600, 600, 3)]
    [InlineData(400, 900, 3)]
    public void EveryWindowShapeShowsWholeCardsSideBySide(int width, int height, int columns)
    {
        var layout = new HubLayout(HubLayout.Frame(width, height).View, [7, 9, 5]);
        Assert.Equal(columns, layout.Columns);
        var cards = Enumerable.Range(0, 9).Select(i => layout.Card(1, i)).ToArray();
        Assert.All(cards, c => Assert.True(c.Left >= 0 && c.Right <= layout.View.Width));
        Assert.All(cards, a => Assert.DoesNotContain(cards, b => a != b && a.IntersectsWith(b)));
        var last = Enumerable.Range(0, 5).Select(i => layout.Card(2, i)).ToArray();
        Assert.All(layout.Free, free => Assert.DoesNotContain(last, free.IntersectsWith));
        Assert.True(layout.Tab(2).Right <= layout.View.Width);
    }

    [Theory]
    [InlineData(1080, 1920, 2)]
    [InlineData(1600, 1000, 5)]
    public void AFewGamesGetLargerCardsThatFitTheWindow(int width, int height, int columns)
    {
        var layout = new HubLayout(HubLayout.Frame(width, height).View, [0, 5, 0]);
        Assert.Equal(columns, layout.Columns);
        Assert.True(layout.Length <= layout.List.Height);
        Assert.Equal(layout.Right, layout.Card(1, columns - 1).Right, 1f);
        Assert.Empty(layout.Tabs);
    }

    [Theory]
    [InlineData(1600, 1000)]
    [InlineData(500, 900)]
    public void APanelOfTheHubStandsInTheMiddleOfAnyWindow(int width, int height)
    {
        using var stage = Open(HubScene.Name);
        stage.Session.Resize(width, height);
        stage.Steps(2);
        stage.Press("settings");
        stage.Run(.5f);
        var middle = stage.Scene.Frame.ToPixels(Panel.OpenIn(stage.Scene).Single().Object.ToWorld(new(540, 960)));
        Assert.Equal(new Vector2(width / 2, height / 2), middle, (x, y) => Vector2.Distance(x, y) < 1);
        stage.Press("close");
        stage.Run(.5f);
        Assert.Empty(Panel.OpenIn(stage.Scene));
    }

    [Fact]
    public void TheSwitchesSilenceTheirBusFromTheStart()
    {
        using var stage = Open(HubScene.Name, fill: s => s.Common.Set("SOUND", 2));
        Assert.True(stage.Session.Mixer[Bus.Effects].Muted);
        Assert.False(stage.Session.Mixer[Bus.Music].Muted);
        stage.Press("settings");
        stage.Run(.5f);
        stage.Press("Sound");
        stage.Press("Vibration");
        Assert.False(stage.Session.Mixer[Bus.Effects].Muted);
        Assert.Equal((0, 1, 0), (stage.Store.Common.GetInt("SOUND", 9), stage.Store.Common.GetInt("VIB"), stage.Store.Common.GetInt("Vibration", 9)));
        stage.Press("close");
        stage.Run(.5f);
        Assert.Empty(Panel.OpenIn(stage.Scene));
    }

    [Fact]
    public void ADoublePressOnStartingOverErasesNothing()
    {
        using var stage = Open(HubScene.Name, fill: s => s.Common.Set("TockensAvailable", 7));
        stage.Press("settings");
        stage.Run(.5f);
        var button = stage.All<Touch>().Single(t => t.Object.Name == "Start over").Object.ToWorld(default);
        for (int i = 0; i < 3; i++) { stage.Press(button.X, button.Y); stage.Run(.1f); }
        stage.Run(1);
        Assert.Equal(7, stage.Store.Common.GetInt("TockensAvailable"));
    }

    [Fact]
    public void StartingOverGreetsThePlayerAsOnTheFirstDay()
    {
        using var stage = Open(HubScene.Name, fill: s => { s.Common.Set("TockensAvailable", 7); s.Section("Ludo").Set("Level", 7); });
        foreach (string button in new[] { "settings", "Start over", "erase" }) { stage.Press(button); stage.Run(.5f); }
        Assert.True(stage.CanPress("accept"));
        Assert.Equal((0, 1, 0), (stage.Store.Common.GetInt("TockensAvailable"), stage.Store.Common.GetInt("hint_ksq"), stage.Store.Section("Ludo").GetInt("Level")));
    }

    [Fact]
    public void RandomTapsRaiseNoError()
    {
        using var stage = Open(HubScene.Name);
        var random = new Random(5);
        for (int i = 0; i < 400; i++) stage.Press(random.Next(1080), random.Next(1920));
        Assert.Empty(stage.Log.Errors);
    }
}
