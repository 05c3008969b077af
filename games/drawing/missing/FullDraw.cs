namespace Tessarine.Games.Drawing.Missing;

/// <summary>Sits on a finished picture: it is looked at for a while, then the way on comes.</summary>
public sealed class FullDraw : Component
{
    public bool useTime;
    public float time;
    public required GamePlayController gamePlayController;
    protected override void OnStart() { if (useTime) Call(gamePlayController.NextBtn, time); }
}
