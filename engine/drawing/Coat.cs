namespace Tessarine.Engine;

/// <summary>One layer of paint along a line. All its lengths are shares of the line's width.</summary>
public readonly record struct Coat(SKColor Colour, float Wide = 1)
{
    /// <summary>The colour at the line's beginning; it turns into <see cref="Colour"/> towards the end.</summary>
    public SKColor? Tail { get; init; }
    /// <summary>Lies so much lower (or higher, below 0): for lip, light and shadow.</summary>
    public float Down { get; init; }
    /// <summary>Dashes of that length with room between them; length 0 with a <see cref="Gap"/> makes dots.</summary>
    public float Dash { get; init; }
    public float Gap { get; init; }
    /// <summary>Its ends are cut straight.</summary>
    public bool Cut { get; init; }
    /// <summary>Only for what is painted once into a picture.</summary>
    public float Blur { get; init; }

    internal SKColor At(float share) => Tail is { } tail ? Pal.Mix(tail, Colour, share) : Colour;

    /// <summary>Dots with a white rim, as on the way that a hint shows.</summary>
    public static Coat[] Dots(Hue h) => [new(SKColors.White, 1.6f) { Gap = 2.3f }, new(h.Body) { Gap = 2.3f }];

    /// <summary>Behind something that flies: faint at its beginning.</summary>
    public static Coat[] Trail(SKColor colour, float strength = .6f) => [new(colour.A(strength)) { Tail = colour.A(0) }];

    /// <summary>Round and thick, with lip and light; <paramref name="strand"/> is the distance of its twists, 0 for none.</summary>
    public static Coat[] Rope(Hue h, float strand = .6f) =>
    [
        new(h.Shadow.A(.22f)) { Down = .42f },
        new(h.Lip) { Down = .22f }, new(h.Lip) { Down = .11f }, new(h.Lip),
        new(h.Body, .9f) { Down = -.03f },
        new(Pal.Mix(h.Body, h.Light, .5f), .54f) { Down = -.14f },
        .. (ReadOnlySpan<Coat>)(strand > 0 ? [new(h.Lip.A(.3f), .8f) { Dash = strand * .3f, Gap = strand * .7f, Cut = true }] : []),
        new(SKColors.White.A(.5f), .12f) { Down = -.27f },
    ];
}
