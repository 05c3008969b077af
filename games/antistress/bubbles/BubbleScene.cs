/*
 * Describes the bubble toy to the hub and builds its scene. Build hands ToyScene.Lay a callback
 * that creates the controller first and then the strip, counter, onlookers, boards and show,
 * storing each in the controller, which ties them together. Card paints the toy's picture from the
 * same board and bubble art.
 */
namespace Tessarine.Games.Antistress.Bubbles;

/// <summary>Rows of rubber bubbles to slide over and press in, board after board.</summary>
public static class BubbleScene
{
    public const string Name = "BubbleBoard", Title = "Bubble Pop";
    static readonly Vector2 Board = new(540, 940);
    const float CounterY = 256;
    /// <summary>Each visit begins so many pictures further on.</summary>
    const int Onwards = 5;

    public static GameRecord Record => ToyScene.Record(GameName.BubbleBoard, Title, Pal.Sky, Card, Build);

    static void Build(Scene scene) => ToyScene.Lay(scene, Title, new("BubbleBoard", "BubbleBoardLevel") { Unlock = "BubbleBoards", ReportsOffers = true }, (toy, frame) =>
    {
        var sounds = toy.Add<PopSounds>();
        var controller = toy.Add(new PopController { Toy = frame, Sound = sounds });
        toy.Add(new SlidingScreen { Controller = controller });
        // The strip's items and the boards below both follow BoardShapes.All; keep that order the
        // same, so that an item's position matches its board in popIts.
        toy.Add("strip", o => controller.btn_transform = o.Add(new ToyStrip
        {
            Toy = frame,
            Items = [.. BoardShapes.All.Select(BoardArt.Small)],
            Pressed = controller.BubbleBoardsSelection,
        }));
        toy.Add("counter", Board.X, CounterY, o => controller.showCount = o.Add<PopCounter>());
        // on both sides of the counter
        toy.Add("friends", o =>
        {
            o.Order = 15;
            controller.Friends = o.Add<Onlookers>(f => (f.First, f.Apart, f.Seats, f.Gap) = (new(94, CounterY), new(108, 0), 6, new(352, 0)));
        });
        foreach (var shape in BoardShapes.All)
            toy.Add($"{shape.Name} board", Board.X, Board.Y, o =>
            {
                o.Order = 10;
                // On boards with pictures the start moves by five a visit: Begun 3 gives 15. The
                // others start at 0.
                controller.popIts.Add(o.Add(new BubbleBoard { Shape = shape, First = shape.HasPictures ? frame.Begun * Onwards : 0 }));
                // All boards share one place, so each is laid out inactive.
                o.SetActive(false);
            });
        toy.Add("show", o => { o.Order = 20; controller.Show = o.Add<PopShow>(s => s.Place = Board); });
    });

    /// <summary>Three rows of the rainbow board from nearby, the first bubbles pressed.</summary>
    static void Card(SKCanvas c)
    {
        Hue[] rows = [Pal.Cherry, Pal.Honey, Pal.Fern];
        // y is the outer loop, so twelve spots are listed row by row, four to each colour.
        var board = new BoardShape("card", from y in Enumerable.Range(0, 3) from x in Enumerable.Range(0, 4) select ((float)x, (float)y, rows[y]));
        c.Save();
        c.RotateDegrees(-7);
        c.Translate(0, -7);
        // Fits the board's width to 208 units, whatever its own measure; the bubbles below are
        // then placed in the board's units.
        c.Scale(208 / board.Bounds.Width);
        BoardArt.Body(board).Paint(c);
        for (int i = 0; i < board.Spots.Count; i++)
        {
            var s = board.Spots[i];
            c.Save();
            c.Translate(s.At.X, s.At.Y);
            BubbleArt.Bubble(s.Hue, board.Radius, i < 6 ? BubbleArt.Stages : 0).Paint(c);
            c.Restore();
        }
        c.Restore();
    }
}
