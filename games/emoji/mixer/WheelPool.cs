namespace Tessarine.Games.Emoji.Mixer;

/// <summary>
/// Which pictures lie on a wheel and which wait beside it. Each of them is always in exactly one place. Pictures have numbers from 1.
/// </summary>
public sealed class WheelPool
{
    /// <summary>Places on a wheel; in the tutorial only the first so many that wait are drawn.</summary>
    public const int Items = 5, FirstDraw = 19;

    readonly Random random;
    readonly List<int> waiting;
    readonly int[] shown = new int[Items];

    public WheelPool(int pictures, Random random, bool tutorial)
    {
        this.random = random;
        waiting = [.. Enumerable.Range(1, pictures)];
        for (int i = 0; i < Items; i++) shown[i] = Draw(tutorial);
    }

    public int this[int item] => shown[item];
    public IReadOnlyList<int> Waiting => waiting;

    int Draw(bool tutorial)
    {
        int at = random.Next(tutorial ? Math.Min(FirstDraw, waiting.Count) : waiting.Count), number = waiting[at];
        waiting.RemoveAt(at);
        return number;
    }

    /// <summary>The item's picture goes back behind the others before a new one is drawn.</summary>
    public void Refill(int item, bool tutorial)
    {
        waiting.Add(shown[item]);
        shown[item] = Draw(tutorial);
    }

    /// <summary>The item gets that picture; whoever had it gets the item's.</summary>
    public void Choose(int item, int number)
    {
        int before = shown[item];
        if (before == number) return;
        if (Array.IndexOf(shown, number) is >= 0 and var other) shown[other] = before;
        else waiting[waiting.IndexOf(number)] = before;
        shown[item] = number;
    }
}
