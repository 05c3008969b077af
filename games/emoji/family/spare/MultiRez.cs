namespace Tessarine.Games.Emoji;

/// <summary>How far a layout follows the stage's height instead of its width: 0 for slim stages, 1 for broad ones.</summary>
public sealed class MultiRez : Component
{
    const double Slim = .439, Span = .311;

    public float MatchWidthOrHeight { get; private set; }

    protected override void OnCreated() => MatchWidthOrHeight = Match(Camera.StageWidth, Camera.StageHeight);

    internal static float Match(double width, double height) => (float)((Math.Round(width / height, 3) - Slim) / Span);
}
