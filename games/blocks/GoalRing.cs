using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Blocks;

/// <summary>A ring round the next great number fills with what already lies on the board for it.</summary>
static class GoalRing
{
    /// <summary>It fills in so many steps.</summary>
    public const int Steps = 16;
    const float Width = 10;
    /// <summary>Numbers up to this one come by themselves: they don't count.</summary>
    const int Common = 16;

    /// <summary>From 0 to <see cref="Steps"/>. The first half of a goal is the highest number, which is there already; the rest shall equal it.</summary>
    public static int Share(IEnumerable<int> numbers, int goal)
    {
        long half = goal / 2, lie = numbers.Where(n => n > Common).Sum(n => (long)n) - half;
        return (int)Math.Clamp(Steps * lie / half, 0, Steps);
    }

    public static void Draw(SKCanvas c, float x, float y, float r, int share, SKColor empty)
    {
        using var ring = Circle(x, y, r);
        using var done = Build(b => b.AddArc(Box(x, y, 2 * r, 2 * r), -90, 359.9f * share / Steps));
        Line(c, ring, empty, Width);
        if (share > 0) Line(c, done, Pal.Honey.Body, Width);
    }
}
