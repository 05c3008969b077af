using SkiaSharp;

namespace Tessarine.Services;

public static class TokenCounter
{
    /// <summary>Lets the counter at the upper edge say what it counts when it is pressed.</summary>
    public static void Explain(this SceneObject counter, SKRect area) => counter.Add<Touch>(t => t.Area = area).Pressed += _ =>
    {
        counter.Scene.Session.Play(Sounds.Tap);
        counter.Punch(.06f).Unscaled();
        Toast.Show(counter.Scene, "Hint tokens pay for help in the games");
    };
}
