namespace Tessarine.Games.Numbers;

/// <summary>A cell by column and row, row 0 at the foot of the board.</summary>
public readonly record struct Spot(int X, int Y)
{
    public override string ToString() => $"{X},{Y}";
    public Spot Down => new(X, Y - 1);
    public static Spot operator +(Spot a, Spot b) => new(a.X + b.X, a.Y + b.Y);
    public static Spot operator -(Spot a, Spot b) => new(a.X - b.X, a.Y - b.Y);
}
