namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>Takes away the planks that have left the view, by whichever side, and has them counted. One that falls out below lands with a thump.</summary>
public sealed class WoodCollector : Component
{
    /// <summary>World units from the middle to the edges of the widest window; from above a plank comes back.</summary>
    static readonly Vector2 View = new(21, 8.9f);

    /// <summary>Stage units: where the floor seems to be, and how high the chips fly that a plank throws up from it.</summary>
    const float Floor = 1900, ChipsFly = 1500;
    const int LeastChips = 7, ChipsByReach = 3;
    const float Jolt = 5, JoltTime = .22f;

    public required WoodScrewLevelManager levelManager;
    readonly HashSet<Wood> below = [];

    protected override void OnStep()
    {
        foreach (var w in levelManager.woods)
        {
            if (w.IsCollected || w.ScrewCount > 0) continue;
            var c = w.rb.Centre;
            if (Scene.Camera.ToStage(c) is var at && at.Y < Floor) below.Remove(w);
            else if (below.Add(w)) Thump(w, at.X);
            if (c.Y > -View.Y - w.Reach && MathF.Abs(c.X) < View.X + w.Reach) continue;
            w.Collect();
            levelManager.CheckWoodCount();
        }
    }

    /// <summary>The heavier the plank, the more chips and the deeper the sound.</summary>
    void Thump(Wood wood, float x)
    {
        var (r, tone) = (Session.Looks, wood.Get<WoodView>()?.Tone ?? Pal.Wood);
        Scene.Stage.Fling("splinters", new(x, Floor), p =>
        {
            p.Order = 60;
            for (int i = 0; i < 4; i++) p.Looks.Add(Bursts.Chip(tone, i == 2 ? 1 : i, 26));
        }, p =>
        {
            for (int i = LeastChips + (int)(wood.Reach * ChipsByReach); i > 0; i--)
                p.Emit(new((r.NextSingle() - .5f) * 160, 0), new((r.NextSingle() - .5f) * 900, -ChipsFly * (.45f + .55f * r.NextSingle())), 1.1f, .7f + .6f * r.NextSingle(), r.Next(-600, 600));
        });
        Scene.Camera.Shake(Jolt, JoltTime);
        GameAudio.Play(GameAudio.knock, 1, 1 - wood.Reach * .05f);
    }
}
