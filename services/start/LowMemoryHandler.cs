namespace Tessarine.Services;

/// <summary>Gives back what can be drawn anew when the system runs short of memory.</summary>
public sealed class LowMemoryHandler : Component
{
    protected override void OnEnabled() => Session.LowMemory += OnLowMemory;
    protected override void OnDisabled() => Session.LowMemory -= OnLowMemory;

    void OnLowMemory()
    {
        Log.Warn("LOW MEMORY WARNING RECEIVED");
        Run(Release());
    }

    IEnumerator<Wait> Release()
    {
        yield return Wait.Step;
        Session.Pictures.Clear();
        GC.Collect();
    }
}
