namespace Tessarine.Services;

/// <summary>
/// Lies over the buttons of a panel that comes by itself: a player who is still tapping the board shall not press
/// what he hasn't seen yet.
/// </summary>
public sealed class Cover : Component
{
    /// <summary>Who has touched nothing for so long is done with the board.</summary>
    const float Calm = .5f;
    /// <summary>Whoever taps on for so long after the first sight of the buttons means them.</summary>
    const float Longest = 1;

    float calm, shortest;
    float? seen;

    /// <param name="tapped">Hears of taps that weren't meant for the board.</param>
    public static Cover Add(SceneObject panel, Action? tapped = null)
    {
        var cover = panel.Add("cover", o => o.Order = 1).Add<Cover>();
        cover.Object.Add<Touch>(t => t.Shape = _ => true).Pressed += _ => { if (cover.calm >= Calm) tapped?.Invoke(); };
        return cover;
    }

    /// <summary>The buttons can be seen from now on, and be pressed after so many seconds at the earliest.</summary>
    public void Lift(float after) => (seen, shortest) = (0, after);

    protected override void OnStep()
    {
        calm = Input.Calm;
        seen += Clock.StepSeconds;
        if (seen >= Longest || seen >= shortest && calm >= Calm) Object.Destroy();
    }
}
