namespace Tessarine.Games.Duels;

/// <summary>Each duel is played before the colour of its card.</summary>
static class DuelGround
{
    public static Action<SKCanvas, SKRect> Of(Scene scene, Hue hue) =>
        Ground.Of(scene, (Pal.Mix(hue.Light, hue.Body, .7f), Pal.Mix(hue.Body, hue.Lip, .72f)));
}
