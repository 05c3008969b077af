namespace Tessarine.Games.Rescue;

/// <summary>Builds a level, or leads home with a notice when that can't be done: nobody is left in an empty room.</summary>
public static class LevelDoor
{
    const float ReadFor = 2;

    /// <param name="failure">What the log says first.</param>
    public static T? Open<T>(LevelRun run, Func<T> build, string failure = "async operation handle status failed") where T : class
    {
        var before = run.Scene.Stage.Children.ToArray();
        try { return build(); }
        catch (Exception e)
        {
            var log = run.Scene.Session.Log;
            log.Error(failure);
            log.Error("Goto Home scene");
            log.Error($"{e}");
            // half a level would only stumble on
            foreach (var o in run.Scene.World.Children.Concat(run.Scene.Stage.Children.Except(before)).ToArray()) o.Destroy();
            Toast.Show(run.Scene, "This level is missing");
            run.Call(HomeBtnScript.Home, ReadFor);
            return null;
        }
    }
}
