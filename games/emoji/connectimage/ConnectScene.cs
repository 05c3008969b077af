namespace Tessarine.Games.Emoji.Connect;

static class ConnectScene
{
    public static void Build(Scene scene)
    {
        FamilyScene.Lay(scene, $"LEVEL {FamilyProgress.Of(scene.Session).MatchAndMiniGames + 1}", again: scene.Session.Reload);
        BigBanner.instance.bannerBigBannerHide();
        var game = scene.Stage.Add("game").Add<ConnectImage>();
        FamilyScene.Skip(scene, game.SkipLevelFunc, () => !game.IsComplete);
    }
}
