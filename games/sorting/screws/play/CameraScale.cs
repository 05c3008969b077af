namespace Tessarine.Games.Sorting.Screws;

/// <summary>Widens the camera until both edges of the board are on the screen; it never comes closer.</summary>
public sealed class CameraScale : Component
{
    const float LeftGrowth = .001f, RightGrowth = .005f;

    /// <summary>The first step, in units of half the camera's height.</summary>
    public float Speed = .1f;
    public Vector2 transformLeftPost, transformRightPost;

    public void Init() => Run(Fit(transformLeftPost, transformRightPost));

    IEnumerator<Wait> Fit(Vector2 left, Vector2 right)
    {
        var cam = Scene.Camera;
        float step = Speed;
        while (cam.ToStage(left).X < 0) { cam.HalfHeight += step; step += LeftGrowth; yield return Wait.Step; }
        while (cam.ToStage(right).X > Camera.StageWidth) { cam.HalfHeight += step; step += RightGrowth; yield return Wait.Step; }
        Log.Info("DONE");
    }
}

partial class GameScene
{
    const float NarrowScreen = .48f, NarrowestScreen = .43f, Wider = 1.175f;
    /// <summary>Half the height that the camera shows on a screen of the usual shape.</summary>
    float usualHalfHeight;

    /// <summary>Half the camera's height by the screen's shape: the narrowest ones need more of it.</summary>
    public void HandleCanculateCamera()
    {
        float a = MathF.Round(Session.WindowWidth / Session.WindowHeight, 2);
        if (usualHalfHeight == 0) usualHalfHeight = Scene.Camera.HalfHeight;
        if (a <= NarrowestScreen) Scene.Camera.HalfHeight = usualHalfHeight * Wider;
        else if (a < NarrowScreen) Scene.Camera.HalfHeight = usualHalfHeight;
        Log.Error($"HandleCanculateCamera {a}");
    }
}
