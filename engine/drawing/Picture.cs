namespace Tessarine.Engine;

/// <summary>
/// A picture that is painted once and then only shown. Its key names exactly this look: equal keys are the same picture.
/// Measured in stage units around 0,0; soft shadows may reach up to <see cref="Overhang"/> beyond the bounds.
/// </summary>
public sealed record Picture(string Key, SKRect Bounds, Action<SKCanvas> Paint)
{
    public const float Overhang = 130;

    /// <summary>For small pieces that fly by the dozen: they reach no further than this, and so cost a fraction.</summary>
    public float? Margin { get; init; }

    public bool Equals(Picture? other) => other != null && Key == other.Key;
    public override int GetHashCode() => Key.GetHashCode();

    /// <summary>Room for lips and shadows, which grow with the piece.</summary>
    internal SKRect Whole
    {
        get
        {
            float more = Margin ?? Math.Clamp(.5f * MathF.Min(Bounds.Width, Bounds.Height), 24, Overhang);
            return SKRect.Inflate(Bounds, more, more);
        }
    }
}
