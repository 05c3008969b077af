using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Bottles;

/// <summary>Where the bottles stand: two or three shelves, the bottles as large as they can be.</summary>
static class BottleRack
{
    static readonly float[] two = [906, 1604], three = [640, 1131, 1622];
    /// <summary>The room that a bottle of size 1 needs on its shelf; what the frame has for a full one.</summary>
    const float Room = 182, Width = 980;
    /// <summary>As high as two or three shelves allow.</summary>
    const float Large = 1.12f, Small = .8f;
    /// <summary>A larger one leaves the stage when it pours into a bottle in the middle.</summary>
    const float BesideMiddle = 1.01f;
    /// <summary>From bottle to bottle, by their number on the shelf.</summary>
    static readonly float[] steps = [0, 0, 400, 312, 248, 196, 163];

    public static void Fill(SceneObject rack, GameControllerColorSorting game)
    {
        var board = game.Board;
        var places = StackLayout.Places(board.PostCount);
        int[] row = [.. places.GroupBy(p => p.Shelf).OrderBy(s => s.Key).Select(s => s.Count())];
        float most = row.Length > 2 ? Small : row.Any(n => n % 2 == 1) ? BesideMiddle : Large, size = MathF.Min(most, Width / row.Max() / Room);
        float[] shelves = row.Length > 2 ? three : two;
        rack.Show(StackArt.Rack(shelves, MathF.Min(1, size), Walls.Of(game.Levels.Level.Number)));
        bool marks = board.PieceCount / BottleLevel.Layers >= StackArt.MarksFrom;
        for (int i = 0; i < places.Length; i++)
        {
            float step = steps[row[places[i].Shelf]], x = Camera.StageWidth / 2 + places[i].X * step, y = shelves[places[i].Shelf];
            SceneObject foot = rack.Add("foot", x, y, o => { o.Scale = new(size); o.Show(BottleArt.Foot); });
            SceneObject seat = rack.Add("seat", x, y, o => { o.Scale = new(size); o.Alpha = 0; o.Show(BottleArt.Seat); });
            float wide = MathF.Min(step, 260) / size;
            var touch = rack.Add($"bottle {i}", x, y, o => (o.Scale, o.Order) = (new(size), 10)).Add<Touch>(t => t.Area = new(-wide / 2, -BottleShape.Height - 60, wide / 2, 60));
            rack.Add($"glass {i}", x, y, o =>
            {
                (o.Scale, o.Order) = (new(size), 10);
                var view = o.Add<BottleView>(v => v.Marks = marks);
                var bottle = o.Add(new BottleController { Board = board, Number = i, View = view, Foot = foot, Seat = seat, Touch = touch });
                game.bottles.Add(bottle);
                game.Listen(bottle);
            });
        }
    }
}
