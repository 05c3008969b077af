namespace Tessarine.Services;

/// <summary>
/// Lies over the buttons of a panel that comes by itself: a player who is still tapping the board shall not press
/// what he hasn't seen yet.
/// </summary>
public static class Cover
{
    public static SceneObject Add(SceneObject panel, Action? pressed = null) => panel.Add("cover", o =>
    {
        o.Order = 1;
        o.Add<Touch>(t => t.Shape = _ => true).Pressed += _ => pressed?.Invoke();
    });

    public static void Lift(SceneObject cover, float after) => cover.Rest(after).Unscaled().Then(cover.Destroy);
}
