namespace Tessarine.Games.Antistress.Needle;

/// <summary>While the needle rests, a gleam runs along what is still to be traced.</summary>
public sealed class Glint : Component
{
    const float Patience = 2.2f, Pace = .035f;
    /// <summary>Points of the outline from one spark to the next, and how many sparks run.</summary>
    const int Apart = 7, Most = 22;

    public required MurrowelGameController Controller { get; set; }
    float idle;

    protected override void OnStep()
    {
        bool rests = !Input.Pointer.Down && !Controller.isDone;
        idle = rests ? idle + Time.Delta : 0;
        if (idle < Patience || Controller.candy is not { } candy) return;
        idle = -Most * Pace;
        int sent = 0;
        foreach (var at in candy.Untraced(Apart).Take(Most)) Call(() => { if (idle < 0) Object.Sparkle(at, 1, null, 40, 30); }, Pace * sent++);
    }
}
