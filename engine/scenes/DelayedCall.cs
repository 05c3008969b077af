namespace Tessarine.Engine;

/// <summary>A call that comes later in game time, once or again and again, until its object is destroyed.</summary>
sealed class DelayedCall(SceneObject owner, Action what, double due, float every) : Timed(owner)
{
    public Action What => what;

    internal override void Step(Clock clock)
    {
        if (!Owner.Alive) { Stop(); return; }
        if (clock.Scale == 0 || clock.Now < due - Clock.Hair) return;
        if (every > 0) due += every; else Stop();
        what();
    }
}
