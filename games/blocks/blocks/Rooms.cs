namespace Tessarine.Games.Blocks.Placing;

/// <summary>The colours of the board: it takes another one after fifty points, then after every hundred.</summary>
static class Rooms
{
    const int Points = 100, First = 50;
    static readonly Hue[] all = [Pal.Blueberry, Pal.Lagoon, Pal.Grape, Pal.Guava, Pal.Fern, Pal.Tangerine];

    public static Hue At(int score) => all[(score + Points - First) / Points % all.Length];

    /// <summary>An empty cell; fields of four by four differ a little.</summary>
    public static SKColor Cell(Hue room, bool light) => room == all[0] ? Pal.Mix(Pal.Ink.Body, room.Lip, light ? .16f : .3f) : Pal.Mix(Pal.Ink.Body, room.Lip, light ? .34f : .5f);

    public static Picture Frame(Hue room, SKRect area) => new($"block frame {room.Name}", area, c => BoardParts.Frame(c, area, 62,
        room == all[0] ? BoardParts.Night : new($"{room.Name} night", Pal.Mix(Pal.Ink.Light, room.Light, .5f), Pal.Mix(Pal.Ink.Body, room.Lip, .6f),
            Pal.Mix(Pal.Ink.Lip, room.Shadow, .5f), Pal.Ink.Shadow),
        Pal.Mix(Pal.Ink.Lip, room == all[0] ? Pal.Ink.Body : room.Shadow, .3f), 14, 22));
}
