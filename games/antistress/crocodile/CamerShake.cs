namespace Tessarine.Games.Antistress.Crocodile;

/// <summary>Lets the view wander about for a moment; it ends exactly where it began.</summary>
public sealed class CamerShake : Component
{
    const float Period = .005f;
    Vector2 cameraInitialPosition;

    public required SceneObject mainCamera { get; set; }
    /// <summary>World units of each small step, several of which fall into one step of the game.</summary>
    public float shakeMagnetude { get; set; } = .02f;
    public float shakeTime { get; set; } = .5f;

    public void ShakeIt()
    {
        cameraInitialPosition = mainCamera.Position;
        Repeat(Wander, 0, Period);
        Call(End, shakeTime);
    }

    void Wander()
    {
        float m = shakeMagnetude * Scene.Camera.Unit;
        mainCamera.Position += new Vector2((2 * Session.Looks.NextSingle() - 1) * m, (2 * Session.Looks.NextSingle() - 1) * m);
    }

    void End()
    {
        CancelCalls();
        mainCamera.Position = cameraInitialPosition;
    }
}
