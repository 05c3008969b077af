using System.Runtime.InteropServices;

namespace Tessarine.Engine;

/// <summary>
/// The C library of Linux keeps the room of large pictures that have gone, for each thread that has painted: nearly 200 MB
/// after fifty games. With a fixed limit it gives large blocks back at once.
/// </summary>
static class PixelMemory
{
    /// <summary>Called M_MMAP_THRESHOLD there.</summary>
    const int MapFrom = -3;
    const int Large = 256 << 10;

    [DllImport("libc")]
    static extern int mallopt(int what, int value);

    public static void GiveBack()
    {
        if (!OperatingSystem.IsLinux()) return;
        try { _ = mallopt(MapFrom, Large); }
        // another C library, with habits of its own
        catch (EntryPointNotFoundException) { }
    }
}
