/*
 * Draws a switch from two pairs of pictures, the on one above the off one, and blends each pair by
 * a single share from 0 to 1. A click runs Set, which stores Value and slides the share over, and
 * then Changed; Set alone calls no handler. Switches puts toggles and sliders on objects, also as
 * rows of a panel.
 */
namespace Tessarine.Engine;

/// <summary>A switch whose knob slides over.</summary>
public sealed class Toggle : Component
{
    /// <summary>
    /// Reach is (176 - 92) / 2 = 42, which brings the knob's box flush with either end of the
    /// track.
    /// </summary>
    const float Slide = .14f, Width = 176, Height = 92, Reach = (Width - Height) / 2;
    static readonly SKRect Track = Kit.Box(0, 0, Width + 24, Height + 24), Knob = Kit.Box(0, 0, Height, Height);

    SceneObject green = null!, knob = null!, tick = null!;
    Tween? motion;
    /// <summary>0 is off, 1 on; between them it is on its way.</summary>
    float shown;

    public bool Value { get; private set; }
    public Action<bool> Changed { get; set; } = _ => { };
    public Clip? Sound { get; set; } = Sounds.Click;

    protected override void OnCreated()
    {
        Object.Show(new("toggle off", Track, c => Kit.ToggleTrack(c, Width, Height, false)));
        (green = Object.Add("on")).Show(new("toggle on", Track, c => Kit.ToggleTrack(c, Width, Height, true)));
        (knob = Object.Add("knob")).Show(new("toggle knob off", Knob, c => Kit.ToggleKnob(c, Height, false)));
        (tick = knob.Add("tick")).Show(new("toggle knob on", Knob, c => Kit.ToggleKnob(c, Height, true)));
        Place(Value ? 1 : 0);
        var touch = Object.Add<Touch>(t => t.Area = Track);
        touch.Pressed += _ => { Session.Play(Sound); Object.Punch(.06f).Unscaled(); };
        // Set comes first, so Changed gets the new Value.
        touch.Clicked += () => { Set(!Value); Changed(Value); };
    }

    public void Set(bool value)
    {
        Value = value;
        // Before OnCreated there is no knob: just Value is kept, and OnCreated then places it
        // without a slide.
        if (knob == null) return;
        // Otherwise two tweens would both write the share through Place.
        motion?.Stop();
        // Starts from what is shown now, so a click halfway doesn't jump: at .4 on its way to on,
        // it runs from .4 back to 0.
        float from = shown, to = value ? 1 : 0;
        motion = Object.Change(Slide, t => Place(from + (to - from) * t)).Unscaled();
    }

    void Place(float share)
    {
        shown = green.Alpha = tick.Alpha = share;
        // Share 0 gives -42, .5 gives 0 and 1 gives 42.
        knob.X = (2 * share - 1) * Reach;
    }
}

public static class Switches
{
    public static Toggle Toggle(this SceneObject parent, string name, float x, float y, bool value, Action<bool> changed) =>
        parent.Add(name, x, y).Add<Toggle>(t => { t.Set(value); t.Changed = changed; });

    /// <summary>A row of a settings panel: sign, name and switch, over the width of a panel.</summary>
    public static Toggle SwitchRow(this SceneObject parent, float y, string text, Hue hue, Sign sign, bool on, Action<bool> changed)
    {
        Row(parent, y, text, hue, sign);
        // The track reaches from 732 to 908, inside the row's right edge at 930.
        return parent.Toggle(text, 820, y, on, changed);
    }

    /// <summary>The same with a slider.</summary>
    public static Slider SliderRow(this SceneObject parent, float y, string text, Hue hue, Sign sign, float value, Action<float> changed)
    {
        Row(parent, y, text, hue, sign);
        return parent.Slider(text, 742, y, 316, value, changed);
    }

    static void Row(SceneObject parent, float y, string text, Hue hue, Sign sign) =>
        parent.Show(new($"switch row {text} {y:0}", new(150, y - 90, 930, y + 90), c =>
        {
            // Eight units less than the picture's area above and below.
            using var row = Kit.Round(new(150, y - 82, 930, y + 82), 44);
            Kit.Well(c, row, Pal.Mix(Pal.Cream.Body, Pal.Wood.Light, .5f), 5);
            using var chip = Kit.Block(236, y - 4, 112, 112, 36);
            Kit.Toy(c, chip, hue, 10);
            sign(c, 236, y - 4, 34, Kit.Deep(hue));
            Kit.Text(c, text, 324, y, 56, Pal.Ink.Lip, 0);
        }));
}
