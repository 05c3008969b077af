using SkiaSharp;

namespace Tessarine.App;

/// <summary>Where everything of the hub lies, for any shape of window: more columns where there is room.</summary>
public sealed class HubLayout
{
    public const float CardWidth = 320, Gap = 20, SectionHead = 84;
    const float Pitch = CardWidth + Gap, Margin = 40, DesignHeight = 1307, LeastScale = .6f;
    const int FewestColumns = 3, MostColumns = 8;
    /// <summary>From so many columns on, logo, tabs and tokens share one row.</summary>
    const int OneRow = 6;

    readonly List<int> counts;

    public HubLayout(SKRect view, IEnumerable<int> gamesPerSection)
    {
        View = view;
        counts = [.. gamesPerSection];
        Columns = Math.Clamp((int)((view.Width - 50) / Pitch), FewestColumns, MostColumns);
        Left = (view.Width - Columns * Pitch + Gap) / 2;
        IsWide = Columns >= OneRow;
        CardHeight = Columns >= 5 ? 288 : 256;
        RowHeight = CardHeight + 34;
    }

    public SKRect View { get; }
    public int Columns { get; }
    public float Left { get; }
    public float Right => View.Width - Left;
    public bool IsWide { get; }
    public float CardHeight { get; }
    public float RowHeight { get; }

    /// <summary>The hub fills the window: its stage begins at the window's corner, and its scale follows the height.</summary>
    public static Frame Frame(float width, float height)
    {
        float k = MathF.Max(height / DesignHeight, LeastScale);
        return new(MathF.Min(k, width / Camera.StageWidth), 0, 0, width, height);
    }

    public SKRect Tab(int i)
    {
        if (IsWide) return new(Left + 632 + i * 328, 44, Left + 944 + i * 328, 146);
        float pitch = MathF.Min(Pitch, (Right - Left + Gap) / 3), x = View.MidX - pitch * 1.5f + Gap / 2 + i * pitch;
        return new(x, 196, x + pitch - Gap, 300);
    }

    public (float X, float Y) Logo => (Left + 14, IsWide ? 98 : 102);
    public float HeaderY => 92;

    /// <summary>The list scrolls beneath header and tabs.</summary>
    public SKRect List => new(0, IsWide ? 168 : 322, View.Width, View.Height);

    public float SectionTop(int section)
    {
        float y = 0;
        for (int i = 0; i < section; i++) if (counts[i] > 0) y += SectionHead + Rows(i) * RowHeight;
        return y;
    }

    /// <summary>A card's place in the list's content.</summary>
    public SKRect Card(int section, int index)
    {
        float x = Left + index % Columns * Pitch, y = SectionTop(section) + SectionHead + index / Columns * RowHeight;
        return new(x, y, x + CardWidth, y + CardHeight);
    }

    public float Length => SectionTop(counts.Count) + Margin;

    int Rows(int section) => (counts[section] + Columns - 1) / Columns;
}
