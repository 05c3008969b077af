namespace Tessarine.Engine;

/// <summary>
/// Keeps back the buttons of a panel that comes by itself: who still taps the board shall answer nothing unread. They pop in
/// when his hand has rested, or when he has had the time to see the panel. They work as soon as they are all there.
/// </summary>
public sealed class Cover : Component
{
    /// <summary>A hand that has touched nothing for so long is done with the board; taps on the panel don't change that.</summary>
    const float Rest = 1;
    const float Soonest = .1f, Latest = .7f, Pop = .3f;

    readonly List<SceneObject> buttons = [];
    float left = Latest;

    /// <summary>Its buttons aren't seen yet.</summary>
    public bool Hides { get; private set; } = true;

    /// <summary>Call it when the panel is built. Disabled, it waits: something else is to be seen first.</summary>
    public static Cover Add(SceneObject panel)
    {
        var o = panel.Add("cover", c => c.Order = 1);
        o.Add<Touch>(t => t.Shape = _ => true);
        return o.Add<Cover>();
    }

    /// <summary>Shows the buttons now: the player has asked for them.</summary>
    public void Lift()
    {
        Show();
        Object.Destroy();
    }

    void Hide()
    {
        foreach (var b in Object.Parent!.All<Button>().Select(b => b.Object).Except(buttons).ToArray())
        {
            b.Alpha = 0;
            buttons.Add(b);
        }
    }

    void Show()
    {
        if (!Hides) return;
        Hides = false;
        // a panel that is nothing but buttons comes as a whole
        bool whole = Object.Parent!.Get<Panel>() is { IsAllButtons: true };
        foreach (var b in buttons)
        {
            if (whole) { b.Alpha = 1; continue; }
            b.FadeTo(1, Pop).Unscaled();
            b.Punch(.1f, Pop).Unscaled();
        }
        Object.Rest(Pop).Unscaled().Then(Object.Destroy);
    }

    protected override void OnCreated() => Hide();

    protected override void OnStep()
    {
        if (!Hides) return;
        // some come when the panel is already open
        Hide();
        if (Input.Calm >= Rest) left = MathF.Min(left, Soonest);
        if ((left -= Clock.StepSeconds) <= 0) Show();
    }
}
