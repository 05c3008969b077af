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

    sealed class Memory { public int Level; public List<(string Of, SKColor Colour, Vector2[] Points)> Lines = []; }

    LevelRun run = null!;
    /// <summary>Stage units.</summary>
    float dot;
    readonly HashSet<string> drawn = [];

    /// <summary>One a scene, as soon as its level is known; <paramref name="order"/> is the place of the dots in the world.</summary>
    public static LastTry Add(LevelRun run, int order, float dot = 14) =>
        run.Scene.World.Add("last try", o => (o.Order, o.Alpha) = (order, Faint)).Add<LastTry>(l => (l.run, l.dot) = (run, dot));

    protected override void OnCreated()
    {
        var memory = Session.GameState<Memory>();
        if (memory.Level != run.Number) (memory.Level, memory.Lines) = (run.Number, []);
        foreach (var (of, colour, points) in memory.Lines) Object.Add(of, o => o.Line(points, dot / Scene.Camera.Unit, new Coat(SKColors.White, 1.5f) { Gap = 2.8f }, new Coat(colour) { Gap = 2.8f }));
    }

    /// <summary>A line, or a way, is done; in the world. The first one takes the place of those of the last try.</summary>
    /// <param name="of">Where several have a way each, it only takes the place of its own.</param>
    public void Keep(IReadOnlyList<Vector2> line, string of = "", SKColor? colour = null)
    {
        if (IsSlip(Scene, line)) return;
        if (drawn.Add(of)) Forget(of);
        Session.GameState<Memory>().Lines.Add((of, colour ?? Pal.Ink.Light, [.. line]));
    }

    /// <summary>Takes its dots away, or all: something else shall be seen.</summary>
    public void Forget(string? of = null)
    {
        Session.GameState<Memory>().Lines.RemoveAll(l => of == null || l.Of == of);
        foreach (var o in Object.Children.Where(o => of == null || o.Name == of).ToArray()) o.FadeTo(0, Fade).Then(o.Destroy);
    }

    /// <param name="shorterThan">Stage units.</param>
    public static bool IsSlip(Scene scene, IReadOnlyList<Vector2> line, float shorterThan = Slip) => line.Zip(line.Skip(1), Vector2.Distance).Sum() * scene.Camera.Unit < shorterThan;

    protected override void OnDestroyed() { if (run.Outcome == LevelStatus.Win) Session.GameState<Memory>().Lines = []; }
}
