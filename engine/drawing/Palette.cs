namespace Tessarine.Engine;

/// <summary>One named colour family: light (top of a face), body, lip (the thick lower edge) and shadow.</summary>
public readonly record struct Hue(string Name, SKColor Light, SKColor Body, SKColor Lip, SKColor Shadow);

/// <summary>The palette. Every picture uses only these hues and mixes of their own four tones.</summary>
public static class Pal
{
    public static readonly Hue Cherry = H("Cherry", 0xFF9A8F, 0xF4505A, 0xB92545, 0x6B1336);
    public static readonly Hue Tangerine = H("Tangerine", 0xFFC276, 0xFF8B2E, 0xCB5413, 0x732C12);
    public static readonly Hue Honey = H("Honey", 0xFFEE9E, 0xFFCB37, 0xD78E12, 0x7A4A10);
    public static readonly Hue Pear = H("Pear", 0xDDF58A, 0xA2D93F, 0x629E20, 0x335A18);
    public static readonly Hue Fern = H("Fern", 0x8DEBAE, 0x37C274, 0x178852, 0x0C4B37);
    public static readonly Hue Lagoon = H("Lagoon", 0x8AEDE2, 0x27C2BD, 0x10868F, 0x0A4A5C);
    public static readonly Hue Sky = H("Sky", 0xABE4FF, 0x4BB8F8, 0x217CCB, 0x154780);
    public static readonly Hue Blueberry = H("Blueberry", 0x9CB2FF, 0x4F6DEC, 0x3044B2, 0x1D2A70);
    public static readonly Hue Grape = H("Grape", 0xD4B0FF, 0x9A66EE, 0x673BB8, 0x3B2272);
    public static readonly Hue Guava = H("Guava", 0xFFB6D2, 0xFA6BA3, 0xC23B79, 0x70204F);
    public static readonly Hue Wood = H("Wood", 0xF6D2A0, 0xD99F60, 0x9E6132, 0x54301C);
    public static readonly Hue Cream = H("Cream", 0xFFFFFF, 0xFFF3DF, 0xDCBB94, 0x7C5C48);
    public static readonly Hue Ink = H("Ink", 0x6A6FA6, 0x363B6E, 0x20244E, 0x12142F);
    public static readonly Hue Steel = H("Steel", 0xFFFFFF, 0xC9D6EA, 0x8093B8, 0x3A4672);

    /// <summary>Backdrop tones, top and bottom, for the three shelves of the collection.</summary>
    public static readonly (SKColor Top, SKColor Bottom) DayCasual = (Rgb(0x63C3D6), Rgb(0x2F6FB0));
    public static readonly (SKColor Top, SKColor Bottom) DayPuzzle = (Rgb(0x8C93E6), Rgb(0x4A4FA8));
    public static readonly (SKColor Top, SKColor Bottom) DayCalm = (Rgb(0x7FD3B4), Rgb(0x2F8A8E));

    public static SKColor Rgb(uint v) => new(0xFF000000u | v);
    static Hue H(string n, uint l, uint b, uint p, uint s) => new(n, Rgb(l), Rgb(b), Rgb(p), Rgb(s));

    public static SKColor Mix(SKColor a, SKColor b, float t) => new(
        (byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t),
        (byte)(a.Blue + (b.Blue - a.Blue) * t), (byte)(a.Alpha + (b.Alpha - a.Alpha) * t));
    public static SKColor A(this SKColor c, float alpha) => c.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255));
}

/// <summary>A white sign for buttons: centre, half size, rim colour.</summary>
public delegate void Sign(SKCanvas c, float x, float y, float r, SKColor rim);

public enum Mood { Happy, Joy, Worried, Sad, Sleepy, Wow }
