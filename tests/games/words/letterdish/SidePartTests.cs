using Tessarine.Engine;
using Tessarine.Engine.Testing;
using Tessarine.Games.Template;
using Tessarine.Games.Words.LetterDish;

namespace Tessarine.Tests.Games.Words;

/// <summary>Parts of the game that no screen uses yet.</summary>
public class SidePartTests
{
    [Fact]
    public void They_work_when_somebody_gives_them_a_button()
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
        Assert.Equal(13, CurrencyController.GetBalance());
        stage.Scene.Stage.Pill("again", 540, 960, 400, 120, Pal.Sky, () => { }).Object.Add<ButtonReplay>(b => b.showConfirmDialog = true);
        stage.Steps(2);
        stage.Press("again");
        stage.Run(.5f);
        stage.Press("Yes");
        stage.Run(.5f);
        Assert.Null(stage.Scene.Child("again"));
        stage.Session.Load(DishScenes.Home);
        stage.Run(.5f);
        stage.Press("play");
        stage.Run(.5f);
        Assert.Equal(DishScenes.Worlds, stage.SceneName);
    }
}
