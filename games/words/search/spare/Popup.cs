/*
 * Fades a ground and scales a container together, with the object switched on before and off
 * after; both properties must be set before Show or Hide runs.
 */
namespace Tessarine.Games.Words.Search;

/// <summary>A group that appears swelling over a dimmed ground, for any button.</summary>
public sealed class Popup : Component
{
    const float backgroundAlpha = .5f, animationDuration = .25f;
    public SceneObject Background { get; set; } = null!;
    public SceneObject Container { get; set; } = null!;

    public void Show()
    {
        Object.SetActive(true);
        (Background.Alpha, Container.Scale) = (0, new(.001f));
        Background.FadeTo(backgroundAlpha, animationDuration).Eased(Eases.OutQuad);
        Container.ScaleTo(1, animationDuration).Eased(Eases.OutQuad);
    }

    public void Hide()
    {
        Background.FadeTo(0, animationDuration).Eased(Eases.OutQuad);
        // Switched off only when the shrinking has ended, or the closing would not be seen.
        Container.ScaleTo(.001f, animationDuration).Eased(Eases.OutQuad).Then(() => Object.SetActive(false));
    }
}
