/*
 * Lists the rooms with their things and prices, and paints both. Thing finds one by its index
 * through all rooms. One Paint draws a whole room, with Indoors or Meadow inside the frame; the
 * other draws a single thing around its own middle, as bought or as a dent with a price. Places
 * count from the middle of the room, y downwards, and are matched by hand to the shelves and
 * ground painted here.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue;

/// <param name="X">From the middle of the room's picture.</param>
public sealed record RoomThing(string Name, float X, float Y, float Radius, int Cost);

public sealed record Room(string Name, Hue Wall, RoomThing[] Things);

/// <summary>The rooms, and what can be bought for them.</summary>
static class RoomArt
{
    public const float Wide = 860, High = 980, Ground = 190;
    public const int Things = 5;

    /// <summary>
    /// Bought things are stored by their index, so another order here would give players other
    /// things than they paid for. Each room must have exactly as many as Things says. A room costs
    /// 20 + 50 + 80 + 130 + 200 = 480 points.
    /// </summary>
    public static IReadOnlyList<Room> Rooms { get; } =
    [
        new("Bathroom", Pal.Lagoon,
            [new("duck", -90, 392, 76, 20), new("sprout", 292, -94, 84, 50), new("mirror", -220, -210, 104, 80), new("toilet", -250, 160, 140, 130), new("bath", 180, 180, 190, 200)]),
        new("Bedroom", Pal.Grape,
            [new("football", -280, 370, 78, 20), new("book", -300, -172, 72, 50), new("clock", -130, -176, 76, 80), new("bed", 130, 200, 216, 130), new("rocket", 230, -240, 128, 200)]),
        new("Garden", Pal.Sky, [new("flower", -310, 330, 88, 20), new("watering can", -60, 370, 90, 50), new("kite", -200, -260, 118, 80),
            new("telescope", -250, 80, 128, 130), new("tent", 190, 150, 200, 200)]),
    ];

    /// <summary>
    /// Index 7 is room 7 / 5 = 1, place 7 % 5 = 2: the clock. Valid are 0 to 14; others throw.
    /// </summary>
    public static RoomThing Thing(int index) => Rooms[index / Things].Things[index % Things];

    public static void Paint(SKCanvas c, int number)
    {
        var room = Rooms[number];
        using var frame = Kit.Block(0, 0, Wide, High, 56);
        // Painted before the clip is set, which would cut off what lies outside the frame.
        using (var rim = Tube(Kit.Block(0, 0, Wide, High, 56), 16)) Fill(c, rim, Pal.Wood.Light);
        c.Save();
        c.ClipPath(frame, SKClipOperation.Intersect, true);
        Grade(c, frame, Pal.Mix(room.Wall.Light, SKColors.White, .25f), Pal.Mix(room.Wall.Light, SKColors.White, .55f));
        // The scenery goes by the room's place in the list, not by its name, so moving a room
        // means changing the numbers here and in Indoors.
        if (number == 2) Meadow(c); else Indoors(c, room, number);
        c.Restore();
        Bevel(c, frame, 8, room.Wall.Shadow.A(.3f), SKColors.White.A(.4f));
    }

    static void Indoors(SKCanvas c, Room room, int number)
    {
        for (int i = 0; i < 8; i++)
            for (int j = 0; j < 7; j++)
            {
                float x = -376 + i * 108, y = -436 + j * 100;
                // Tiles of 98 by 90 on steps of 108 by 100 leave joints of 10. In the other indoor
                // room every second row of stars is shifted by 54, half a step. The lowest row
                // reaches below Ground, and the floor painted next covers that.
                using var tile = number == 0 ? Kit.Block(x, y, 98, 90, 16) : StarPath(x + j % 2 * 54, y, 15);
                Fill(c, tile, SKColors.White.A(number == 0 ? .35f : .5f));
            }
        using (var floor = Build(b => b.AddRect(new(-Wide / 2, Ground, Wide / 2, High / 2)))) Wood(c, floor, 0, 44);
        using (var strip = Build(b => b.AddRect(new(-Wide / 2, Ground - 26, Wide / 2, Ground)))) Toy(c, strip, Pal.Cream, 8, 0, false);
        using (var rug = Oval(60, 350, 320, 92)) Toy(c, rug, number == 0 ? Pal.Sky : Pal.Guava, 8);
        using (var inner = Oval(60, 346, 270, 70)) Fill(c, inner, SKColors.White.A(.28f));
        // what small things stand on
        foreach (var (x, y, w) in number == 0 ? [(292f, 4f, 240f)] : new[] { (-215f, -84f, 360f) })
        {
            using var board = Kit.Block(x, y, w, 32, 12);
            Toy(c, board, Pal.Wood, 9);
        }
        // Only the bathroom gets the window; in the bedroom the rocket has its place there.
        if (number != 0) return;
        using var window = Kit.Block(250, -320, 230, 210, 40);
        Toy(c, window, Pal.Cream, 10);
        using var pane = Kit.Block(250, -320, 186, 166, 26);
        Well(c, pane, Pal.Sky.Light, 6);
        Star(c, 276, -332, 30);
    }

    static void Meadow(SKCanvas c)
    {
        using (var sun = Circle(290, -350, 74)) { Toy(c, sun, Pal.Honey, 8); Face(c, 290, -346, 54, Mood.Happy); }
        foreach (var (d, k) in new[] { ("M-440 60 Q-240 -110 0 20 T440 -20 V500 H-440 Z", .5f), ("M-440 190 Q-160 90 120 180 T440 160 V500 H-440 Z", 1f) })
        {
            using var hill = Svg(d);
            Toy(c, hill, Pal.Fern with { Body = Pal.Mix(Pal.Fern.Light, Pal.Fern.Body, k * .45f), Light = Pal.Pear.Light }, 0, 0, false);
        }
        for (int i = 0; i < 9; i++)
        {
            using var post = Kit.Block(-400 + i * 100, 70, 44, 130, 18);
            Toy(c, post, Pal.Cream, 6);
        }
        using var rail = Kit.Block(0, 60, 900, 26, 12);
        Toy(c, rail, Pal.Cream, 6);
        // Comes after the fence to cover the feet of the posts, which reach down to 70 + 65 = 135.
        using var grass = Svg("M-440 110 Q-160 140 120 112 T440 120 V500 H-440 Z");
        Toy(c, grass, Pal.Fern with { Light = Pal.Pear.Light, Body = Pal.Mix(Pal.Fern.Light, Pal.Fern.Body, .5f) }, 0, 0, false);
    }

    /// <summary>The thing, or the dent that waits for it, with its price.</summary>
    public static void Paint(SKCanvas c, RoomThing t, int room, bool bought, float press)
    {
        if (bought) { Catalogue.Draw(c, t.Name, 0, 4 * press, t.Radius * .94f); return; }
        // Dividing by 50 brings the outline to the size in which the bought thing is drawn, so
        // that it fits its dent: for the duck 76 * .94 / 50, about 1.43.
        using (var outline = Scaled(Catalogue.Outline(t.Name), t.Radius * .94f / 50)) Well(c, outline, Pal.Mix(Rooms[room].Wall.Light, Rooms[room].Wall.Body, .35f), 6);
        c.Translate(0, t.Radius * .5f);
        using var chip = Kit.Block(0, 0, t.Cost > 99 ? 168 : 146, 68, 30);
        Toy(c, chip, Pal.Cream, 8, press, false);
        // Coin and number sink with the chip when it is pressed.
        float y = 8 * press;
        Coin(c, t.Cost > 99 ? -50 : -40, y, 23);
        Text(c, $"{t.Cost}", 22, y, 42, Pal.Ink.Lip);
    }
}
