using SkiaSharp;

namespace Tessarine.App;

/// <summary>The backdrop wears the colours of the lit shelf. A new one fades in above the old, however quickly they follow each other.</summary>
sealed class ShelfGround : Component
{
    const float FadeTime = .4f;

    readonly List<(int Shelf, float Strength)> shown = [];
    Ground[] days = [];

    protected override void OnCreated()
    {
        days = [.. HubArt.Days.Select(day => new Ground(Session.Pictures, day))];
        Scene.Ground = Paint;
    }

    /// <summary>For a shelf that the player may soon light.</summary>
    public void Prepare(int shelf) => days[shelf].Prepare(Scene.Frame.View);

    /// <summary>The first one is there at once.</summary>
    public void Show(int shelf)
    {
        if (shown.Count == 0) shown.Add((shelf, 1));
        else if (shown[^1].Shelf != shelf) shown.Add((shelf, 0));
    }

    protected override void OnStep()
    {
        for (int i = 1; i < shown.Count; i++) shown[i] = shown[i] with { Strength = shown[i].Strength + Clock.StepSeconds / FadeTime };
        int whole = shown.FindLastIndex(s => s.Strength >= 1);
        if (whole > 0) shown.RemoveRange(0, whole);
    }

    void Paint(SKCanvas c, SKRect view)
    {
        foreach (var (shelf, strength) in shown) days[shelf].Paint(c, view, MathF.Min(1, strength));
    }
}
