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
    /// <summary>Half the camera's height by the screen's shape: narrow screens need more of it.</summary>
    public void HandleCanculateCamera()
    {
        float a = MathF.Round(Session.WindowWidth / Session.WindowHeight, 2);
        if (a <= .43f) Scene.Camera.HalfHeight = 4.7f;
        else if (a < .48f) Scene.Camera.HalfHeight = 4;
        Log.Error($"HandleCanculateCamera {a}");
    }
}
