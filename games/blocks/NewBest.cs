namespace Tessarine.Games.Blocks;

public static class NewBest
{
    /// <summary>Says so in the middle of play, once a round, when the old best score is passed.</summary>
    public static void CheerBest(this EndlessRun run, float y) => run.Passed = () =>
    {
        run.Scene.Stage.Praise("New best!", Camera.StageWidth / 2, y, Pal.Fern, 120, after: .5f);
        run.Scene.Stage.Sparkle(new(Camera.StageWidth / 2, y));
        run.Session.Play(Sounds.Match(8));
    };
}
