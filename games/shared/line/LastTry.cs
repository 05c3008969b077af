using Tessarine.Services;

namespace Tessarine.Games;

/// <summary>
/// What was drawn at the last try lies there as pale dots when the same level begins again, until the next line is done.
/// A won level leaves nothing behind, nor does another level or the menu.
/// </summary>
public sealed class LastTry : Component
{
    /// <summary>A stroke that is shorter was a slip of the hand, no try; stage units.</summary>
    public const float Slip = 120;
    const float Faint = .6f, Fade = .4f;

    sealed class Memory { public int Level; public List<Vector2[]> Lines = []; }

    LevelRun run = null!;
    /// <summary>Stage units.</summary>
    float dot;
    bool drawn;

    /// <summary>One a scene, as soon as its level is known; <paramref name="order"/> is the place of the dots in the world.</summary>
    public static LastTry Add(LevelRun run, int order, float dot = 14) =>
        run.Scene.World.Add("last try", o => (o.Order, o.Alpha) = (order, Faint)).Add<LastTry>(l => (l.run, l.dot) = (run, dot));

    protected override void OnCreated()
    {
        var memory = Session.GameState<Memory>();
        if (memory.Level != run.Number) (memory.Level, memory.Lines) = (run.Number, []);
        foreach (var line in memory.Lines) Object.Line(line, dot / Scene.Camera.Unit, new Coat(SKColors.White, 1.5f) { Gap = 2.8f }, new Coat(Pal.Ink.Light) { Gap = 2.8f });
    }

    /// <summary>A line, or a way, is done; in the world. The first one takes the place of those of the last try.</summary>
    public void Keep(IReadOnlyList<Vector2> line)
    {
        if (IsSlip(Scene, line)) return;
        var memory = Session.GameState<Memory>();
        if (!drawn) { drawn = true; memory.Lines = []; Object.FadeTo(0, Fade); }
        memory.Lines.Add([.. line]);
    }

    public static bool IsSlip(Scene scene, IReadOnlyList<Vector2> line) => line.Zip(line.Skip(1), Vector2.Distance).Sum() * scene.Camera.Unit < Slip;

    protected override void OnDestroyed() { if (run.Outcome == LevelStatus.Win) Session.GameState<Memory>().Lines = []; }
}
