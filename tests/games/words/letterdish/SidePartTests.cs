/*
 * Adds dialogs, buttons and small components to the scene, uses them and checks what they leave
 * behind. The first test runs them all in one stage, so its steps depend on the scene and purse
 * left by those before; the second measures the pause before the win panel returns.
 */
using Tessarine.Engine.Testing;
using Tessarine.Games.Template;
using Tessarine.Games.Words.LetterDish;
using Tessarine.Services;

namespace Tessarine.Tests.Games.Words;

/// <summary>Parts of the game that no screen uses yet.</summary>
public class SidePartTests
{
    [Fact]
    public void TheyWorkWhenSomebodyGivesThemAButton()
    {
        using var stage = Stage.Open("RuruVoverav", DishScenes.Game);
        var social = stage.Scene.Stage.Add("social").Add<SocialRegion>();
        social.ShowPanel();
        stage.Run(.5f);
        stage.Press("Ask a friend");
        stage.Run(1);
        Assert.False(social.isShowing);
        ((RewardedVideoDialog)DialogController.instance.ShowDialog(DialogType.RewardedVideo)!).SetAmount(3);
        stage.Run(.5f);
        stage.Press("Claim");
        stage.Run(.5f);
        // The 10 rubies at the start and the 3 set on the dialog.
        Assert.Equal(13, CurrencyController.GetBalance());
        stage.Scene.Stage.Pill("again", 540, 960, 400, 120, Pal.Sky, () => { }).Object.Add<ButtonReplay>(b => b.showConfirmDialog = true);
        // Gives the added button its first steps before it is pressed.
        stage.Steps(2);
        stage.Press("again");
        stage.Run(.5f);
        stage.Press("Yes");
        stage.Run(.5f);
        // The pill was added only by this test, so its absence shows that the scene was built
        // anew.
        Assert.Null(stage.Scene.Child("again"));
        Picture[] pictures = [.. Enumerable.Range(0, 3).Select(i => new Picture($"background {i}", Kit.Box(0, 0, 9, 9), _ => { }))];
        var image = stage.Scene.Stage.Add("background").Add<Sprite>();
        // Level 9 lies between the bounds 5 and 10, so the picture of the bound already reached,
        // at index 1, must be chosen. The level is stored before the component is added.
        CPlayerPrefs.SetInt("current_level", 9);
        image.Object.Add(new BackgroundChanger { image = image, sprites = pictures, levelIndexes = [1, 5, 10] });
        stage.Steps(2);
        Assert.Equal(pictures[1], image.Picture);
        stage.Session.Load(DishScenes.Home);
        stage.Run(.5f);
        stage.Press("play");
        stage.Run(.5f);
        Assert.Equal(DishScenes.Worlds, stage.SceneName);
        stage.Scene.Stage.Pill("there", 540, 960, 400, 120, Pal.Sky, () => { }).Object.Add<ButtonGotoScene>(b => b.scene = DishScenes.Levels);
        stage.Steps(2);
        stage.Press("there");
        stage.Run(.5f);
        Assert.Equal(DishScenes.Levels, stage.SceneName);
    }

    [Fact]
    public void TheWinPanelComesAgainAfterItsPause()
    {
        using var stage = Stage.Open("RuruVoverav", DishScenes.Game);
        ((WinDialog)DialogController.instance.ShowDialog(DialogType.Win)!).NextBtn2();
        // Nothing may show at 0.9 seconds and exactly one panel at 1.2, so the pause ends between
        // the two.
        stage.Run(.9f);
        Assert.Empty(stage.All<WinPanel>());
        stage.Run(.3f);
        Assert.Single(stage.All<WinPanel>());
    }
}
