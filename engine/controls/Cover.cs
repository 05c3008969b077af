namespace Tessarine.Engine;

/// <summary>
/// Keeps back the buttons of a panel that comes by itself: who still taps the board shall answer nothing unread. They pop in
/// when his hand has rested, or when he has had the time to see the panel. A button that is seen works.
/// </summary>
public sealed class Cover : Component
{
    /// <summary>A hand that has touched nothing for so long is done with the board; taps on the panel don't change that.</summary>
    const float Rest = 1;
    const float Soonest = .3f, Latest = .8f, Pop = .2f;

    readonly List<SceneObject> buttons = [];
    float age;
    bool rested;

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
        foreach (var b in buttons)
        {
            b.FadeTo(1, Pop / 2).Unscaled();
            b.Punch(.1f, Pop).Unscaled();
        }
    }

    protected override void OnCreated() => Hide();

    /// <summary>The player has closed another panel to get here.</summary>
    protected override void OnEnabled() { if (Input.IsAnswered) Lift(); }

    protected override void OnStep()
    {
        age += Clock.StepSeconds;
        rested |= Input.Calm >= Rest;
        // some come when the panel is already open
        if (Hides) Hide();
        if (rested && age >= Soonest) Lift();
        else if (age >= Latest + Pop) Object.Destroy();
        // under a hand that still taps they are seen before they can be hit
        else if (age >= Latest) Show();
    }
}
