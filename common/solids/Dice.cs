using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>Dice as drawings: opposite sides make seven, the one is a single large pip. What is thrown in a game is a <see cref="Die"/>.</summary>
public static class Dice
{
    const float Size = 100, Grid = .235f;
    static readonly Solid cube = new(Size, Size, Size, .19f * Size);
    static readonly (int X, int Y)[][] pips =
    [
        [(0, 0)], [(-1, -1), (1, 1)], [(-1, -1), (0, 0), (1, 1)], [(-1, -1), (1, -1), (-1, 1), (1, 1)],
        [(-1, -1), (1, -1), (0, 0), (-1, 1), (1, 1)], [(-1, -1), (-1, 0), (-1, 1), (1, -1), (1, 0), (1, 1)],
    ];

    /// <summary>What stands on each <see cref="Side"/> while <paramref name="top"/> lies on top: always the same die, only turned.</summary>
    public static int[] Sides(int top) => top switch
    {
        1 => [1, 6, 2, 5, 4, 3],
        2 => [2, 5, 6, 1, 4, 3],
        3 => [3, 4, 2, 5, 1, 6],
        4 => [4, 3, 2, 5, 6, 1],
        5 => [5, 2, 1, 6, 4, 3],
        6 => [6, 1, 5, 2, 4, 3],
        _ => throw new ArgumentOutOfRangeException(nameof(top), top, "a die shows 1 to 6"),
    };

    /// <summary>The die stands on the spot and shows <paramref name="number"/> on top, unless the spot is tipped over.</summary>
    public static void Draw(SKCanvas c, Spot spot, float width, int number, Hue hue, Hue pip)
    {
        spot = new(Matrix4x4.CreateScale(width / Size) * spot.M);
        cube.Draw(c, spot, hue);
        int[] sides = Sides(number);
        for (int side = 0; side < 6; side++)
        {
            bool one = sides[side] == 1;
            foreach (var (x, y) in pips[sides[side] - 1])
            {
                using var dot = Circle(x * Grid * Size, y * Grid * Size, Size * (one ? .15f : .088f));
                using var seen = cube.On(spot, (Side)side, dot);
                if (seen != null) Well(c, seen, one ? pip.Body : pip.Lip, width * (one ? .034f : .024f));
            }
        }
    }
}
