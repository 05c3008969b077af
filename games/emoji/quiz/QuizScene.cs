/*
 * Puts the quiz scene together: the family's frame first, then the quiz UI, and last the game with
 * its place and skip button.
 */
namespace Tessarine.Games.Emoji.Quiz;

static class QuizScene
{
    public static void Build(Scene scene)
    {
        int level = FamilyProgress.Of(scene.Session).Level1SubLevel;
        // a place without a quiz of its own shows any of them
        int place = Game1Sublevels.All.ContainsKey(level) ? level : Game1Sublevels.All.Keys.ElementAt(scene.Session.Random.Next(Game1Sublevels.All.Count));
        FamilyScene.Lay(scene, FamilyProgress.Of(scene.Session).Title, again: scene.Session.Reload);
        BigBanner.instance.bannerBigBannerHide();
        scene.Stage.Add("ui").Add<Quiz_UIManager>();
        var game = scene.Stage.Add("game", o => o.Add<CameraShakeAddOn_Updated>()).Add<MiniGame1>(m => m.Place = place);
        // The condition is a lambda, so hasMadeDecision is read whenever it is asked, not once
        // here.
        game.SkipButton = FamilyScene.Skip(scene, game.SkipLevel, () => !game.hasMadeDecision);
    }
}
