namespace Tessarine.Services;

/// <summary>
/// Lies over the buttons of a panel that comes by itself: a player who is still tapping the board shall not press
/// what he hasn't seen yet.
/// </summary>
public sealed class Cover : Component
{
    /// <summary>Who has touched nothing for so long is done with the board.</summary>
    const float Calm = .5f;
    /// <summary>From the first sight of the buttons: nobody presses them sooner; and whoever taps on for so long means them.</summary>
    const float Shortest = .15f, Longest = 1;

    float calm;
    float? seen;

    /// <param name="tapped">Hears of taps that weren't meant for the board.</param>
    public static Cover Add(SceneObject panel, Action? tapped = null)
    {
        var cover = panel.Add("cover", o => o.Order = 1).Add<Cover>();
        cover.Object.Add<Touch>(t => t.Shape = _ => true).Pressed += _ => { if (cover.calm >= Calm) tapped?.Invoke(); };
        return cover;
    }

    /// <summary>The buttons can be seen from now on, and soon be pressed.</summary>
    public void Lift() => seen ??= 0;

    protected override void OnStep()
    {
        calm = Input.Calm;
        seen += Clock.StepSeconds;
        if (seen >= Longest || seen >= Shortest && calm >= Calm) Object.Destroy();
    }
}
