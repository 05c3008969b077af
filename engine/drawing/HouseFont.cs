using System.Reflection;

namespace Tessarine.Engine;

/// <summary>The one typeface. It travels inside the program, so it looks the same on every machine.</summary>
static class HouseFont
{
    static readonly SKTypeface bold = Load();

    public static SKFont At(float size) => new(bold, size) { Hinting = SKFontHinting.None, Subpixel = true };

    /// <summary>The package's library holds its fonts in one resource: an index (path, offset, length), then the files.</summary>
    static SKTypeface Load()
    {
        using var library = Assembly.GetExecutingAssembly().GetManifestResourceStream("inter")!;
        var bytes = new byte[library.Length];
        library.ReadExactly(bytes);
        using var fonts = Assembly.Load(bytes).GetManifestResourceStream("!AvaloniaResources")!;
        using var read = new BinaryReader(fonts);
        int index = read.ReadInt32();
        read.ReadInt32();
        for (int left = read.ReadInt32(); left > 0; left--)
        {
            var (path, offset, length) = (read.ReadString(), read.ReadInt32(), read.ReadInt32());
            if (!path.EndsWith("Inter-Bold.ttf")) continue;
            fonts.Position = 4 + index + offset;
            return SKTypeface.FromData(SKData.CreateCopy(read.ReadBytes(length)));
        }

        throw new InvalidDataException("Inter Bold is missing from its package");
    }
}
