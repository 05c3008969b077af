namespace Tessarine.Games.Emoji;

/// <summary>Shakes what it sits on for a third of a second, and puts it back where it was.</summary>
public sealed class CameraShakeAddOn_Updated : Component
{
    /// <summary>In world units; a stage is ten of them wide.</summary>
    const float Intensity = .02f, DecayTime = .001f, Unit = 108;

    Vector2 place;
    float turn, strength;

    public bool ShakeCamera { get; set; }

    protected override void OnStep()
    {
        if (ShakeCamera)
        {
            if (strength <= 0) (place, turn) = (Object.Position, Object.Turn);
            (strength, ShakeCamera) = (Intensity, false);
        }
        if (strength <= 0) return;
        strength -= DecayTime;
        if (strength <= DecayTime / 2) { (strength, Object.Position, Object.Turn) = (0, place, turn); return; }
        var r = Session.Looks;
        float Any() => r.NextSingle() * 2 - 1;
        Object.Position = place + new Vector2(Any(), Any()) * strength * Unit * 3;
        Object.Turn = turn + Any() * strength * 23;
    }
}
