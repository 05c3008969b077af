namespace Tessarine.Games.Emoji.Match;

/// <summary>Lays out matching, and tells how its levels are won.</summary>
static class MatchScene
{
    public static void Build(Scene scene)
    {
        // past the last level it waits for the first one
        var progress = FamilyProgress.Of(scene.Session);
        if (progress.MatchGameLevel >= MatchingLevels.Count) progress.MatchGameLevel = 0;
        var level = LevelRun.Begin(scene, MiniGameMatch.Rules);
        FamilyScene.Lay(scene, progress.Title, again: level.Retry);
        scene.Stage.Add("steps").Add<ProgressBar>(p => p.Step = (level.Number - 1) % 2);
        scene.Stage.Add("game", o => o.Add<CameraShakeAddOn_Updated>()).Add<MiniGameMatch>(m => m.Level = level);
        BottomUIScript.Add(scene, BottomUIScript.Mode.Quiz);
    }

    public static Proof Proof => Proof.Of(GameName.EmojiPuzzle, MiniGames.Match, MiniGameMatch.Rules, (session, _) =>
    {
        var game = session.Find<MiniGameMatch>()!;
        return new([.. Enumerable.Range(0, MatchingLevels.Sides).Select(i => new Gesture(game.Options[i].Plug, game.Options[game.Levels.Partner(i)].Plug) { Pause = .3f })]);
    });
}
