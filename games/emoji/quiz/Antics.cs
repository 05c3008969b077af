namespace Tessarine.Games.Emoji.Quiz;

/// <summary>What figures do: with a thing that doesn't help, and when they are happy. All begin and end at rest.</summary>
static class Antics
{
    public const float Seconds = .8f;

    /// <summary>Turn and size are taken round the feet.</summary>
    readonly record struct Pose(float X, float Y, float Turn, float Wide, float High);
    sealed record Antic(Clip Sound, Func<float, Pose> At);

    static readonly Dictionary<string, Antic> all = new()
    {
        ["shiver"] = new(QuizSounds.Shiver, t => new(16 * Wave(t * 11), 0, 0, 1, 1)),
        ["hop"] = new(QuizSounds.Hops, t => new(0, -70 * MathF.Abs(MathF.Sin(t * 3 * MathF.PI)), 4 * Wave(t * 1.5f), 1, 1)),
        // about the upright axis, like a top
        ["spin"] = new(QuizSounds.Spins, t => new(0, -24 * Hump(t), 0, MathF.Cos(Smooth(t) * 4 * MathF.PI), 1)),
        ["faint"] = new(QuizSounds.Falls, t => new(0, 0, t < .15f ? -8 * t / .15f : t < .4f ? -8 - 62 * Square((t - .15f) / .25f) : t < .7f ? -70 : -70 * (1 - Smooth((t - .7f) / .3f)), 1, 1)),
        ["slip"] = new(QuizSounds.Slips, t => new(130 * Hump(t), 0, -34 * Hump(t), 1, 1)),
        ["droop"] = new(QuizSounds.Droops, t => new(0, 0, 0, 1 + .1f * Plateau(t), 1 - .26f * Plateau(t))),
        ["grow"] = new(QuizSounds.Grows, t => new(5 * Plateau(t) * Wave(t * 14), 0, 0, 1 + .2f * Plateau(t), 1 + .2f * Plateau(t))),
        ["float"] = new(QuizSounds.Floats, t => new(12 * Wave(t), -150 * Hump(t), 5 * Wave(t), 1, 1)),
    };

    public static bool Exists(string name) => all.ContainsKey(name);

    /// <summary>The object stands between the figure's feet.</summary>
    public static Tween Play(SceneObject figure, string name)
    {
        var antic = all[name];
        figure.Scene.Session.Play(antic.Sound);
        return figure.Change(Seconds, t =>
        {
            var (x, y, turn, wide, high) = t >= 1 ? new(0, 0, 0, 1, 1) : antic.At(t);
            (figure.Position, figure.Turn, figure.Scale) = (new(x, y), turn, new(wide, high));
        }).Eased(Eases.Linear);
    }

    static float Wave(float rounds) => MathF.Sin(rounds * 2 * MathF.PI);
    static float Square(float t) => t * t;
    static float Smooth(float t) => t * t * (3 - 2 * t);
    /// <summary>Up to 1 in the middle, and down again.</summary>
    static float Hump(float t) => MathF.Sin(t * MathF.PI);
    /// <summary>Quickly up to 1, where it stays for a while.</summary>
    static float Plateau(float t) => MathF.Min(1, 1.6f * Hump(t));
}
