namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>Takes away the planks that have left the view, by whichever side, and has them counted.</summary>
public sealed class WoodCollector : Component
{
    /// <summary>World units from the middle to the edges of the widest window; from above a plank comes back.</summary>
    static readonly Vector2 View = new(21, 8.9f);

    public WoodScrewLevelManager levelManager = null!;

    protected override void OnStep()
    {
        foreach (var w in levelManager.woods)
        {
            if (w.IsCollected || w.ScrewCount > 0) continue;
            var c = w.rb.Centre;
            if (c.Y > -View.Y - w.Reach && MathF.Abs(c.X) < View.X + w.Reach) continue;
            w.Collect();
            levelManager.CheckWoodCount();
        }
    }
}
