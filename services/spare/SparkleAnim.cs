/*
 * Starts a scale tween on each listed object, with size, length and delay drawn at random, so that
 * the decorations don't pulse in step.
 */
namespace Tessarine.Services;

/// <summary>Lets decorations pulse, each at its own pace.</summary>
public sealed class sparkleAnim : Component
{
    public List<SceneObject> objectsToScale = [];
    public float minScale = .8f, maxScale = 1.2f, durationMin = .5f, durationMax = 1.5f;
    /// <summary>
    /// Keep just the last draw, since the loop overwrites them for each object.
    /// </summary>
    public float randomScale, duration;

    protected override void OnStart()
    {
        foreach (var o in objectsToScale)
        {
            randomScale = Between(minScale, maxScale);
            duration = Between(durationMin, durationMax);
            o.ScaleTo(randomScale, duration).Eased(Eases.InOutSine).Loop().After(Session.Looks.NextSingle());
        }
    }

    float Between(float a, float b) => a + (b - a) * Session.Looks.NextSingle();
}
