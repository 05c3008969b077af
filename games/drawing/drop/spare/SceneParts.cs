namespace Tessarine.Games.Drawing.Drop;

/// <summary>Stretches its object to the camera's width; it was made for a width of 10 units.</summary>
public sealed class SaveBallSetWidthHeight : Component
{
    const float DesignWidth = 10;
    protected override void OnStart() => Object.Scale = new(2 * Scene.Camera.HalfWidth / DesignWidth, Object.Scale.Y);
}
