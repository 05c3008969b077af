/*
 * Turns a press or drag along a track into a value from 0 to 1. OnCreated builds bar, knob and
 * touch area; each press or move then goes through Follow, which sets Value and hands the result
 * to Changed. Setting Value from code moves knob and bar without calling Changed.
 */
namespace Tessarine.Engine;

/// <summary>A knob on a track, 0 to 1.</summary>
public sealed class Slider : Component
{
    const float Knob = 48, Held = 1.12f;
    float value;
    SceneObject knob = null!;
    ProgressBar bar = null!;

    public float Width { get; set; } = 480;
    public Hue Hue { get; set; } = Pal.Honey;
    public Action<float> Changed { get; set; } = _ => { };
    public float Value
    {
        get => value;
        set
        {
            this.value = Math.Clamp(value, 0, 1);
            // Until OnCreated has made the knob, only the clamped value is kept; OnCreated assigns
            // it again to place the knob.
            if (knob == null) return;
            knob.X = (this.value - .5f) * (Width - 2 * Knob);
            bar.Jump(this.value);
        }
    }

    protected override void OnCreated()
    {
        bar = Object.Add<ProgressBar>(b => (b.Area, b.Hue, b.Value) = (Kit.Box(0, 0, Width, 56), Hue, value));
        knob = Object.Add("knob", o => o.Show(new($"slider knob {Hue.Name}", Kit.Box(0, 0, 2 * Knob, 2 * Knob), c => Kit.SliderKnob(c, Knob, Hue))));
        Value = value;
        var touch = Object.Add<Touch>(t => t.Area = Kit.Box(0, 0, Width + 40, 120));
        touch.Pressed += f => { Swell(Held); Follow(touch, f); };
        touch.Moved += f => Follow(touch, f);
        touch.Released += _ => { Swell(1); Session.Play(Sounds.Tap); };
        touch.Cancelled += _ => Swell(1);
    }

    void Swell(float size) => knob.ScaleTo(size, .08f).Unscaled();

    void Follow(Touch touch, Finger f)
    {
        // Reverses the setter's placing: at width 480 the knob travels 384, so a touch at 96 gives
        // 96 / 384 + .5 = .75.
        Value = touch.Local(f.Position).X / (Width - 2 * Knob) + .5f;
        Changed(value);
    }
}

public static class Sliders
{
    public static Slider Slider(this SceneObject parent, string name, float x, float y, float width, float value, Action<float> changed) =>
        parent.Add(name, x, y).Add<Slider>(s => (s.Width, s.Value, s.Changed) = (width, value, changed));
}
