namespace Tessarine.Games.Sorting.Bottles;

/// <summary>A finished bottle is awake: it looks after the one that is in the air, and laughs whenever another is finished.</summary>
public sealed class BottleFace : Component
{
    const float Wakes = .3f, Laughs = 1.2f, Blink = .12f, Away = 12;
    /// <summary>Half its width, and how far it looks to each side in steps.</summary>
    const float Size = 65;
    const int Steps = 3;
    static readonly SKRect Area = Kit.Box(0, 0, 2.2f * Size, 2 * Size);

    public required BottleView View;
    IReadOnlyList<BottleController> others = [];
    double glad, blinks;
    (Feeling, int X, int Y) shown;

    protected override void OnCreated()
    {
        others = [.. Scene.All<BottleController>()];
        View.Marks = false;
        Laugh();
        Object.Change(Wakes, t => View.FaceSize = Eases.OutBack(t)).Eased(Eases.Linear);
    }

    public void Laugh() => glad = Time.Now + Laughs;

    protected override void OnStep()
    {
        double now = Time.Now;
        if (now > blinks + Blink) blinks = now + 2 + 3 * Session.Looks.NextSingle();
        var feeling = now < glad ? Feeling.Glad : now >= blinks ? Feeling.Asleep : Feeling.Calm;
        var moving = others.FirstOrDefault(b => !b.IsComplete && Vector2.Distance(b.Object.Position, b.originalPosition) > Away);
        var look = moving == null ? default : Vector2.Normalize(moving.Object.Position - Object.Position + new Vector2(.01f, 0)) * Steps;
        var next = (feeling, (int)MathF.Round(look.X), (int)MathF.Round(look.Y));
        if (next == shown && View.Face != null) return;
        shown = next;
        View.Face = Of(next);
    }

    static Picture Of((Feeling Feeling, int X, int Y) f) =>
        new($"bottle face {f}", Area, c => Doodle.Face(c, 0, 0, Size, f.Feeling, (float)f.X / Steps, (float)f.Y / Steps));
}
