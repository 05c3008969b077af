namespace Tessarine.Games.Drawing.OneStroke;

/// <summary>A greeting that leads to the program's second scene. The menu opens the figures at once, so no scene has it.</summary>
public sealed class OneLineSplash : Component
{
    public float loadTime = 6;
    float time;

    protected override void OnStep()
    {
        time += Time.Delta;
        if (time < loadTime) return;
        time = 0;
        Session.Load(1);
    }
}

/// <summary>A button that opens something locked; everything is open, so it hides itself.</summary>
public sealed class OneLineVideoAdCaller : Component
{
    public bool isUnlock;
    protected override void OnStart() { if (isUnlock) Object.SetActive(false); }
}
