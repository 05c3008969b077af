namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>Shows a new player the moves of the first level: a hand taps the screw that holds the wood, then a hole that is free.</summary>
public sealed class FirstMoves : Component
{
    const float SayAt = 1400, Fade = .2f;
    /// <summary>The hand leaves the head of the screw in view.</summary>
    static readonly Vector2 FingerTip = new(0, 22);

    readonly List<(SceneObject Object, bool Lifted)> texts = [];
    PointingHand hand = null!;
    Hole? shown;

    public required WoodScrewLevelManager Level;

    protected override void OnStart()
    {
        hand = Object.PointAlong([]);
        Say("Tap a screw", lifted: false);
        Say("Now tap an empty hole", lifted: true);
    }

    void Say(string text, bool lifted) => texts.Add((Object.Add("text", Camera.StageWidth / 2, SayAt, o =>
    {
        o.Alpha = 0;
        o.Show(new($"wood screws say {text}", Kit.Box(0, 0, 900, 190), c =>
        {
            using var p = Kit.Block(0, 0, 300 + text.Length * 22, 130, 54);
            Kit.Toy(c, p, Pal.Cream, 13);
            Kit.Text(c, text, 0, 0, 58, Pal.Ink.Lip);
        }));
    }), lifted));

    protected override void OnStep()
    {
        var next = Next();
        foreach (var (o, lifted) in texts) o.Alpha += ((next != null && lifted == Level.IsAiming ? 1 : 0) - o.Alpha) * Fade;
        if (next == shown) return;
        shown = next;
        if (next == null) { hand.Leave(); return; }
        hand.Tap(Scene.Camera.ToStage(next.Object.WorldPosition) + FingerTip);
    }

    /// <summary>What to touch now: nothing while something is on its way.</summary>
    Hole? Next()
    {
        if (!Level.isPlaying || Level.IsBusy || Level.isScrewDriver) return null;
        return Level.IsAiming
            ? Level.holes.Where(h => h is { IsFree: true, isOverlapping: false }).MaxBy(h => h.Object.WorldPosition.Y)
            : Level.holes.FirstOrDefault(h => h is { HasScrew: true, isOverlapping: true });
    }
}
