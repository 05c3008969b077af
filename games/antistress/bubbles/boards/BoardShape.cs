namespace Tessarine.Games.Antistress.Bubbles;

/// <summary>One bubble of a board: its place in stage units around the board's middle.</summary>
public readonly record struct Spot(Vector2 At, Hue Hue);

/// <summary>
/// Where the bubbles of a board lie and what colour they have. The silicone around them follows from that, so a new
/// board is only a new pattern. It grows until it fills the room that a board has.
/// </summary>
public sealed class BoardShape
{
    /// <summary>The room for a board, without its lip.</summary>
    const float Width = 1010, Height = 1204;
    /// <summary>Shares of the distance between two bubbles.</summary>
    const float BubbleSize = .442f, Rim = .6f;

    /// <summary>What else the board shows, bubble by bubble: another picture after each time that it was full.</summary>
    readonly Hue[][] others;

    /// <param name="others">The same bubbles in other colours; a board without them moves its colours on.</param>
    public BoardShape(string name, IEnumerable<(float X, float Y, Hue Hue)> pattern, params IEnumerable<(float X, float Y, Hue Hue)>[] others)
    {
        Name = name;
        this.others = [.. others.Select(o => o.Select(b => b.Hue).ToArray())];
        var all = pattern.ToArray();
        float left = all.Min(b => b.X), right = all.Max(b => b.X), top = all.Min(b => b.Y), bottom = all.Max(b => b.Y);
        Pitch = MathF.Min(Width / (right - left + 2 * Rim), Height / (bottom - top + 2 * Rim));
        var middle = new Vector2(left + right, top + bottom) / 2;
        Spots = [.. all.Select(b => new Spot((new Vector2(b.X, b.Y) - middle) * Pitch, b.Hue))];
        var half = new Vector2(right - left + 2 * Rim, bottom - top + 2 * Rim) * Pitch / 2;
        Bounds = new(-half.X, -half.Y, half.X, half.Y);
    }

    BoardShape(BoardShape of, int order, IEnumerable<Hue> hues)
    {
        (Name, Pitch, Bounds, Order, others) = (of.Name, of.Pitch, of.Bounds, order, of.others);
        Spots = [.. of.Spots.Zip(hues, (s, hue) => s with { Hue = hue })];
    }

    /// <summary>The drawn board as it looks after it was full so many times: its next picture, or each colour moved on by so many places.</summary>
    public BoardShape Recoloured(int times)
    {
        if (others.Length > 0) return times % (others.Length + 1) is var n and > 0 ? new(this, n, others[n - 1]) : this;
        Hue[] hues = [.. Spots.Select(s => s.Hue).Distinct()];
        return new(this, times % hues.Length, Spots.Select(s => hues[(Array.IndexOf(hues, s.Hue) + times) % hues.Length]));
    }

    public string Name { get; }
    /// <summary>It comes back with other pictures, not only in other colours.</summary>
    public bool HasPictures => others.Length > 0;
    /// <summary>Which picture it shows, or which order its colours have; 0 is the drawn one.</summary>
    public int Order { get; }
    public IReadOnlyList<Spot> Spots { get; }
    /// <summary>From one bubble to the next.</summary>
    public float Pitch { get; }
    public float Radius => Pitch * BubbleSize;
    /// <summary>From the middle of an outer bubble to the edge.</summary>
    public float Edge => Pitch * Rim;
    public SKRect Bounds { get; }
}
