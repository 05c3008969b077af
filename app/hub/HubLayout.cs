using SkiaSharp;

namespace Tessarine.App;

/// <summary>
/// Where everything of the hub lies, for any shape of window: more columns where there is room, larger cards where the
/// whole collection still fits without scrolling.
/// </summary>
public sealed class HubLayout
{
    public const float CardWidth = 320, Gap = 20, SectionHead = 84;
    /// <summary>How far a badge rises above its card, at most.</summary>
    const float BadgeRise = 24;
    const float Usual = CardWidth + Gap, Margin = 40, RowGap = 34, DesignHeight = 1307, LeastScale = .6f;
    const int FewestColumns = 3, MostColumns = 9;
    /// <summary>Cards never grow beyond this, and shrink no further for one more column that saves a row.</summary>
    const float MostZoom = 2.1f, LeastZoom = .9f;
    /// <summary>In one row with them, the tabs stand in the middle between the logo and the counters.</summary>
    const float LogoWidth = 620, CountersWidth = 340, WideTab = 332;
    /// <summary>From so many columns on, logo, tabs and tokens share one row.</summary>
    const int OneRow = 6;

    readonly List<int> counts;
    /// <summary>Width of a row, with a gap after each card.</summary>
    readonly float row;

    public HubLayout(SKRect view, IEnumerable<int> gamesPerSection)
    {
        View = view;
        counts = [.. gamesPerSection];
        int usual = Math.Clamp((int)((view.Width - 50) / Usual), FewestColumns, MostColumns);
        IsWide = usual >= OneRow;
        CardHeight = usual >= 5 ? 288 : 256;
        float whole = view.Width - 2 * Margin + Gap;
        bool oneMore = usual < MostColumns && ZoomOf(usual + 1, whole) >= LeastZoom && counts.Sum(n => Rows(n, usual + 1)) < counts.Sum(n => Rows(n, usual));
        row = oneMore ? whole : usual * Usual;
        if (oneMore) usual++;
        Left = (view.Width - row + Gap) / 2;
        Set(usual);
        for (int fewer = usual - 1; fewer >= 2; fewer--)
        {
            int empty = Empty;
            Set(fewer);
            if (Zoom <= MostZoom && End <= List.Height && Empty <= empty) continue;
            Set(fewer + 1);
            break;
        }
    }

    static float ZoomOf(int columns, float row) => (row / columns - Gap) / CardWidth;

    /// <summary>Fewer columns than usual make larger cards.</summary>
    void Set(int columns) => (Columns, Zoom) = (columns, ZoomOf(columns, row));

    /// <summary>Places without a card at the ends of the shelves.</summary>
    int Empty => counts.Sum(n => Rows(n) * Columns - n);

    public SKRect View { get; }
    public int Columns { get; private set; }
    public float Left { get; }
    public float Right => View.Width - Left;
    public bool IsWide { get; }
    /// <summary>Of a card before it is enlarged.</summary>
    public float CardHeight { get; }
    /// <summary>How much larger than usual the cards are, or smaller.</summary>
    public float Zoom { get; private set; }
    /// <summary>From the top of a section to its first card.</summary>
    float HeadHeight => SectionHead + BadgeRise * (Zoom - 1);
    public float RowHeight => CardHeight * Zoom + RowGap;

    /// <summary>The hub fills the window: its stage begins at the window's corner, and its scale follows the height.</summary>
    public static Frame Frame(float width, float height)
    {
        float k = MathF.Max(height / DesignHeight, LeastScale);
        return new(MathF.Min(k, width / Camera.StageWidth), 0, 0, width, height);
    }

    /// <summary>The shelves that hold games, from left to right. A single one needs no tab.</summary>
    public IReadOnlyList<int> Tabs => [.. Enumerable.Range(0, counts.Count).Where(i => counts[i] > 0 && counts.Count(n => n > 0) > 1)];

    public SKRect Tab(int shelf)
    {
        int i = Tabs.ToList().IndexOf(shelf);
        if (IsWide)
        {
            float first = (Left + LogoWidth + Right - CountersWidth - Tabs.Count * WideTab + Gap) / 2 + i * WideTab;
            return new(first, 44, first + WideTab - Gap, 146);
        }
        float pitch = (Right - Left + Gap) / Tabs.Count, x = Left + i * pitch;
        return new(x, 196, x + pitch - Gap, 300);
    }

    public (float X, float Y) Logo => (Left + 14, IsWide ? 98 : 102);
    public float HeaderY => 92;

    /// <summary>The list scrolls beneath header and tabs.</summary>
    public SKRect List => new(0, IsWide ? 174 : Tabs.Count == 0 ? 196 : 322, View.Width, View.Height);

    public float SectionTop(int section)
    {
        float y = 0;
        for (int i = 0; i < section; i++) if (counts[i] > 0) y += HeadHeight + Rows(counts[i]) * RowHeight;
        return y;
    }

    /// <summary>A card's place in the list's content.</summary>
    public SKRect Card(int section, int index)
    {
        float x = Left + index % Columns * (CardWidth * Zoom + Gap), y = SectionTop(section) + HeadHeight + index / Columns * RowHeight;
        return new(x, y, x + CardWidth * Zoom, y + CardHeight * Zoom);
    }

    /// <summary>Beneath the last card.</summary>
    float End => SectionTop(counts.Count) + Margin;

    /// <summary>A list that scrolls goes on until the last shelf can stand at its top, too.</summary>
    public float Length => End <= List.Height ? End : MathF.Max(End, SectionTop(counts.FindLastIndex(n => n > 0)) + List.Height);

    /// <summary>The places in the list's content without a card, large enough for something else: beneath all, and beside the last cards.</summary>
    public IEnumerable<SKRect> Free
    {
        get
        {
            float bottom = MathF.Max(Length, List.Height);
            yield return new(Left, End, Right, bottom);
            int last = counts.FindLastIndex(n => n > 0);
            if (last < 0 || counts[last] % Columns == 0) yield break;
            var card = Card(last, counts[last] - 1);
            yield return new(card.Right + Gap, card.Top, Right, bottom);
        }
    }

    /// <summary>Where the first shelf with an unfilled row would have its next card.</summary>
    public SKRect? Missing
    {
        get
        {
            int shelf = counts.FindIndex(n => n % Columns != 0);
            return shelf < 0 ? null : Card(shelf, counts[shelf]);
        }
    }

    int Rows(int games) => Rows(games, Columns);
    static int Rows(int games, int columns) => (games + columns - 1) / columns;
}
