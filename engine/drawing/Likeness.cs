namespace Tessarine.Engine;

/// <summary>Numbers that are equal for equal looks, and else as good as never.</summary>
static class Likeness
{
    public static ulong Mix(ulong a, ulong b)
    {
        a = (a ^ b) * 0x9E3779B97F4A7C15;
        return a ^ a >> 32;
    }
    public static ulong Mix(ulong a, float b) => Mix(a, (ulong)BitConverter.SingleToUInt32Bits(b) + 1);
    public static ulong Mix(ulong a, in SKMatrix m) => Mix(Mix(Mix(Mix(Mix(Mix(a, m.ScaleX), m.SkewX), m.TransX), m.SkewY), m.ScaleY), m.TransY);
    public static ulong Mix(ulong a, in SKRect r) => Mix(Mix(Mix(Mix(a, r.Left), r.Top), r.Right), r.Bottom);
}
