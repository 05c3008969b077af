/*
 * Builds an eye from bulge, iris and lid once, from Kin and Tilt, then on each step eases iris and
 * lid a fixed share of the way to their targets.
 */
namespace Tessarine.Games.Antistress.Crocodile;

/// <summary>An eye that follows the pointer; its lid tells the mood.</summary>
public sealed class CrocEye : Component
{
    const float Ball = 104, Reach = 34, Haste = .18f, BlinkTime = .12f;
    SceneObject iris = null!, lid = null!;
    float shut = .22f, blink;

    public float Tilt { get; set; }
    internal CrocKin Kin { get; set; } = CrocKin.First;
    /// <summary>0 is wide open, 1 closed.</summary>
    public float Shut { get; set; } = .22f;

    protected override void OnCreated()
    {
        Object.Show(Kin.Bulge);
        Object.Add("inside", 0, 10, o =>
        {
            o.Order = 1;
            o.Add<Mask>(m => (m.Area, m.Radius) = (Kit.Box(0, 0, 2 * Ball, 2 * Ball), Ball));
            (iris = o.Add("iris")).Show(new("croc iris", Kit.Box(0, 0, 124, 124), CrocArt.Iris));
            (lid = o.Add("lid")).Show(Kin.Lid);
            lid.Turn = Tilt;
        });
    }

    public void Blink() => blink = BlinkTime;

    protected override void OnStep()
    {
        blink -= Clock.StepSeconds;
        var at = Object.ToLocal(Input.Pointer.Seen ? Input.Pointer.Position : new(540, 1200));
        // A tenth of the distance, capped at 34 from 340 units on. Within one unit it is zero, as
        // normalizing a zero vector gives NaN, which would stay in the iris position.
        var look = at.Length() > 1 ? Vector2.Normalize(at) * MathF.Min(Reach, at.Length() * .1f) : default;
        iris.Position += (look - iris.Position) * Haste;
        // A blink only overrides the target, so the lid returns to Shut by itself.
        shut += ((blink > 0 ? 1 : Shut) - shut) * .4f;
        lid.Y = -Ball + 2 * Ball * shut;
    }
}
