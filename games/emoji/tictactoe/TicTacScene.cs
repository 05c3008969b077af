/*
 * Lays the family's frame, whose "again" reloads the session, hides the banner and adds the
 * tic-tac-toe game.
 */
namespace Tessarine.Games.Emoji.TicTacToe;

static class TicTacScene
{
    public static void Build(Scene scene)
    {
        FamilyScene.Lay(scene, FamilyProgress.Of(scene.Session).Title, again: scene.Session.Reload);
        BigBanner.instance.bannerBigBannerHide();
        scene.Stage.Add("game", o => o.Add<CameraShakeAddOn_Updated>()).Add<TickTackToe>();
    }
}
