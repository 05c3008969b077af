/*
 * Plays the home screen, its ranking list and the loading scene through a test stage, with
 * presses, drags and simulated time. Open starts in a level, leaves it by the gear and the menu,
 * and returns the stage together with the home scene found on it. The caller owns that stage and
 * has to dispose it. Time must run after a press before the page or scene is read, because changes
 * take a moment to arrive. The random taps and the loading bar use stages of their own.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Sorting.Screws;

namespace Tessarine.Tests.Games.Sorting.Screws.Shell;

public class HomeTests
{
    static (Stage, HomeScene) Open(int level = 5)
    {
        // The level is written to the store before the scene is built, so the later return from
        // home can be checked against a number other than the default 1.
        var stage = Stage.Open("NutGame", ScrewScene.Name, s => s.Section("NutGame").Set("CURRENT_LEVEL", level));
        stage.Run(.5f);
        stage.Press("gear");
        stage.PressWhenReady("Menu");
        stage.Run(.3f);
        return (stage, stage.Find<HomeScene>());
    }

    static ButtonType Selected(HomeScene home) => home.lsMenuTabButtons.Single(t => t.isSelected).buttonType;

    [Fact]
    public void ThePlayerComesFromALevelAndGoesOnWithIt()
    {
        var (stage, home) = Open();
        using (stage)
        {
            Assert.Equal((1, ButtonType.HomeButton), (home.CurrentPage, Selected(home)));
            stage.Press("btnHome");
            stage.Run(.2f);
            Assert.Equal((ScrewScene.Name, 5), (stage.SceneName, stage.Find<PlayerContain>().Level));
        }
    }

    [Fact]
    public void TabsAndPagesFollowEachOther()
    {
        var (stage, home) = Open();
        using (stage)
        {
            // btnCoin must lead to the same page as ShopButton, and the second HomeButton press
            // lands on the page already shown, where nothing may move.
            foreach (var (button, page) in new[] { ("btnCoin", 0), ("HomeButton", 1), ("HomeButton", 1), ("ShopButton", 0) })
            {
                stage.Press(button);
                // The tab changes with the press itself; CurrentPage is compared only after a
                // second has run.
                Assert.Equal(page, HomeScene.NumberPage(Selected(home)));
                stage.Run(1);
                Assert.Equal((page, page), (home.CurrentPage, HomeScene.NumberPage(Selected(home))));
            }
            stage.Drag((900, 600), (300, 600));
            stage.Run(1);
            Assert.Equal((1, ButtonType.HomeButton), (home.CurrentPage, Selected(home)));
            // 7 is the number of no page here, so the selected tab has to stay.
            home.OnScreenChange(7);
            Assert.Equal(ButtonType.HomeButton, Selected(home));
        }
    }

    [Fact]
    public void TheRankingFallsAndNoNameComesTwice()
    {
        var (stage, _) = Open();
        using (stage)
        {
            var ranking = RankSceneController.Add(stage.Scene.Stage.Add("ranking"));
            ranking.Init();
            var rows = ranking.lsLableRank;
            Assert.Equal(rows.Select(r => r.score).OrderDescending(), rows.Select(r => r.score));
            Assert.Equal(Enumerable.Range(1, rows.Count).Select(i => $"{i}"), rows.Select(r => r.tvRank.Text));
            Assert.Equal(rows.Count, rows.Select(r => r.tvName.Text).Distinct().Count());
            Assert.All(rows, r => Assert.InRange(r.score, 100, 9999));
        }
    }

    [Fact]
    public void RandomTapsDoNoHarm()
    {
        for (int seed = 1; seed <= 4; seed++)
        {
            // One seed feeds both the stage and the taps, so a failing run can be repeated.
            using var stage = Stage.Open("NutGame", HomeScreen.Name, s => s.Section("NutGame").Set("coin", 500), seed);
            var random = new Random(seed);
            for (int i = 0; i < 500 && stage.Session.Scene.Game != ""; i++)
            {
                stage.Press(random.Next(20, 1060), random.Next(190, 1900));
                stage.Run(random.NextSingle() * .4f);
            }
            Assert.Empty(stage.Log.Errors);
            Assert.True(UseProfile.Coin >= 0);
        }
    }

    // ------------------------------------------------------------------ loading, and the tiles behind it

    [Fact]
    public void TheTileBarOpensAtOnce()
    {
        var (stage, _) = Open();
        using (stage)
        {
            stage.Press("btnTiles");
            stage.Run(.1f);
            Assert.Equal(SceneName.GAME_PLAY, stage.SceneName);
        }
    }

    [Fact]
    public void TheLoadingBarCreepsForFiveSeconds()
    {
        using var stage = Stage.Open("NutGame", HomeScreen.Name);
        StartLoading.Build(stage.Scene);
        stage.Run(.1f);
        var loading = stage.Find<StartLoading>();
        List<float> bar = [];
        // The samples fall at 1.1, 2.1 up to 5.1 seconds, clear of the full seconds. The values
        // follow 1 - 1/n: 0, 1/2, 2/3, 3/4, 4/5, so the bar slows down and isn't full when the
        // scene changes.
        for (int i = 0; i < 5; i++) { stage.Run(1); bar.Add(MathF.Round(loading.progressBar.Value, 2)); }
        Assert.Equal([0, .5f, .67f, .75f, .8f], bar);
        Assert.Equal("LOADING ...", loading.txtLoading.Text);
        stage.Run(1);
        Assert.Equal(SceneName.GAME_PLAY, stage.SceneName);
    }
}
