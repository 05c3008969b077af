namespace Tessarine.Services;

/// <summary>
/// Lies over the buttons of a panel that comes by itself: a player who is still tapping the board shall not press
/// what he hasn't seen yet.
/// </summary>
public sealed class Cover : Component
{
    /// <summary>Who hasn't tapped for so long is done with the board. It is also the shortest time to see the buttons.</summary>
    const float Calm = .35f;
    /// <summary>From the first sight of the buttons: whoever taps on means them.</summary>
    const float Longest = 1;

    float calm;
    float? seen;

    /// <param name="tapped">Hears of taps that weren't meant for the board.</param>
    public static Cover Add(SceneObject panel, Action? tapped = null) => panel.Add("cover", o =>
    {
        o.Order = 1;
        var cover = o.Add<Cover>();
        o.Add<Touch>(t => t.Shape = _ => true).Pressed += _ =>
        {
            if (cover.calm >= Calm) tapped?.Invoke();
            cover.calm = 0;
        };
    }).Need<Cover>();

    /// <summary>The buttons can be seen from now on, and soon be pressed.</summary>
    public void Lift() => seen ??= 0;

    protected override void OnStep()
    {
        calm += Clock.StepSeconds;
        seen += Clock.StepSeconds;
        if (seen >= Longest || seen >= Calm && calm >= Calm) Object.Destroy();
    }
}
