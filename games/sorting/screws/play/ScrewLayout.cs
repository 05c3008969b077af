using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Fits the posts of a level into the board: how large the pieces are and where each post stands, in stage units.</summary>
sealed class ScrewLayout
{
    /// <summary>The board between the frame's upper edge and the feet on the lowest shelf.</summary>
    const float Top = 206, LowestFeet = 1604, Middle = 540, HalfWidth = 390;
    /// <summary>Room above the tips for a lifted nut: the upper shelf keeps it free, the others may let it pass before the shelf above.</summary>
    const float AboveFirst = 140, AboveOthers = 20;
    const float Pitch = 195, WidestPitch = 248, Largest = 2;
    /// <summary>A higher row of small levels stands a little below the top, not in the middle.</summary>
    const float ShareAbove = .2f;

    public float Size { get; }
    /// <summary>Height of the feet on each shelf.</summary>
    public float[] Shelves { get; }
    /// <summary>One place for each post, then the spare ones.</summary>
    public Vector2[] Places { get; }

    /// <param name="spare">Keeps a place free for one more post.</param>
    public ScrewLayout(int posts, int slots, bool spare)
    {
        var places = StackLayout.Places(posts, spare);
        int rows = places.Max(p => p.Shelf) + 1;
        float stack = -PostArt.TipY(slots), widest = places.Max(p => MathF.Abs(p.X));
        float height = LowestFeet - Top - (rows - 1) * RackArt.BelowFeet;
        float needed = stack + AboveFirst + (rows - 1) * (stack + AboveOthers);
        Size = MathF.Min(Largest, MathF.Min(height / needed, 5 / (2 * widest + 1)));

        float left = height - needed * Size;
        float first = rows == 1 ? LowestFeet - left / 2 : Top + (stack + AboveFirst) * Size + left * ShareAbove;
        Shelves = [.. Enumerable.Range(0, rows).Select(r => rows == 1 ? first : first + (LowestFeet - first) * r / (rows - 1))];
        Places = [.. places.Select(p =>
        {
            float far = places.Where(q => q.Shelf == p.Shelf).Max(q => MathF.Abs(q.X));
            float pitch = far == 0 ? 0 : MathF.Min(WidestPitch * Size, HalfWidth / far);
            return new Vector2(Middle + p.X * MathF.Max(pitch, Pitch * Size), Shelves[p.Shelf]);
        })];
    }
}
