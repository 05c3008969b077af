namespace Tessarine.Engine;

/// <summary>A call that comes later in game time, once or again and again, until its component is destroyed.</summary>
sealed class DelayedCall(Component by, Action what, double due, float every) : Timed(by.Object)
{
    public Component By => by;
    public Action What => what;

    internal override void Step(Clock clock)
    {
        if (!by.Alive) { Stop(); return; }
        if (clock.Scale == 0 || clock.Now < due - Clock.Hair) return;
        if (every <= 0) { Stop(); what(); return; }
        // shorter than a step: several times in it
        do { due += every; what(); } while (!Ended && by.Alive && clock.Now >= due - Clock.Hair);
    }
}
