namespace Tessarine.Games.Emoji.Match;

/// <summary>Lays out matching, and tells how its levels are won.</summary>
static class MatchScene
{
    public static void Build(Scene scene)
    {
        var progress = FamilyProgress.Of(scene.Session);
        // a gift that was opened is played first, also after a way home
        if (progress.IsAnyDue) { MiniGames.LoadMiniGames(scene.Session); return; }
        if (progress.MatchGameLevel >= MatchingLevels.Count) (progress.MatchGameLevel, progress.MatchRound) = (0, progress.MatchRound + 1);
        var level = LevelRun.Begin(scene, MiniGameMatch.Rules);
        FamilyScene.Lay(scene, progress.Title, again: level.Retry);
        scene.Stage.Add("steps").Add<ProgressBar>(p => p.Step = (level.Number - 1) % 2);
        scene.Stage.Add("game", o => o.Add<CameraShakeAddOn_Updated>()).Add(new MiniGameMatch { Level = level });
        BottomUIScript.Add(scene, BottomUIScript.Mode.Pairs);
    }

    /// <summary>All levels in all their guises: those of the second round follow the first forty.</summary>
    public static Proof Proof
    {
        get
        {
            var first = Proof.Of(GameName.EmojiPuzzle, MiniGames.Match, MiniGameMatch.Rules, (session, _) =>
            {
                var game = session.Find<MiniGameMatch>()!;
                return new([.. Enumerable.Range(0, MatchingLevels.Sides).Select(i => new Gesture(game.Options[i].Plug, game.Options[game.Levels.Partner(i)].Plug) { Pause = .3f })]);
            });
            return first with
            {
                Count = first.Count * MatchList.Rounds,
                Open = (store, level) =>
                {
                    store.Section($"{GameName.EmojiPuzzle}").Set("MatchRound", (level - 1) / first.Count);
                    return first.Open(store, (level - 1) % first.Count + 1);
                },
            };
        }
    }
}
