/*
 * Lays the family frame, then adds the game to the stage and gives it a skip button conditioned on
 * the picture being incomplete.
 */
namespace Tessarine.Games.Emoji.Connect;

static class ConnectScene
{
    public static void Build(Scene scene)
    {
        FamilyScene.Lay(scene, FamilyProgress.Of(scene.Session).Title, again: scene.Session.Reload);
        BigBanner.instance.bannerBigBannerHide();
        var game = scene.Stage.Add("game").Add<ConnectImage>();
        game.SkipButton = FamilyScene.Skip(scene, game.SkipLevelFunc, () => !game.IsComplete);
    }
}
