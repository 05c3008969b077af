/*
 * Describes how each setting looks and paints the still background from it. SettingLook.Of finds
 * the look by its setting, and RoomArt.Paint draws in layers: the floor's gradient, its pattern,
 * then the wall with its decor and whatever runs along its foot. The order matters, because later
 * layers cover the edges of earlier ones. Nothing here is random, so a setting is painted the same
 * way each time. The creatures and the fur aren't painted here but are handed to the views of the
 * traps.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>
/// A new value needs a case in RoomArt.Floor, or the floor stays a plain gradient.
/// </summary>
enum Ground { Tiles, Planks, Stones, Grass }
/// <summary>
/// Paint has one case for each; a wall without a case would leave the floor's gradient showing up
/// to the top.
/// </summary>
enum Wall { Frames, Sky, Shelf }
/// <summary>How furniture is made.</summary>
enum Make { Drawers, Crate, Hedge, Counter }

/// <summary>How a setting looks, and who lives there.</summary>
/// <param name="Walks">The creature that walks about, a picture of the catalogue.</param>
/// <param name="Swims">What rises from the water.</param>
/// <param name="Fur">Of whoever sleeps on the floor.</param>
/// <param name="Decor">Pictures for the wall.</param>
sealed record SettingLook(Ground Ground, SKColor Top, SKColor Bottom, Wall Wall, Hue Paper, Hue Furniture, Make Make, Hue Fur, string Walks, string Swims, string[] Decor)
{
    static SKColor Mix(Hue a, Hue b, float k = .4f) => Pal.Mix(a.Body, b.Body, k);
    static SKColor Low(Hue a, Hue b, float k = .35f) => Pal.Mix(a.Lip, b.Lip, k);
    /// <summary>
    /// Makes both floor colours from the same two hues, the top from their bodies and the bottom
    /// from their lips, so a row of the table names only the hues.
    /// </summary>
    static SettingLook Room(Ground ground, Hue a, Hue b, Wall wall, Hue paper, Hue furniture, Make make, Hue fur, string walks, string swims, params string[] decor) =>
        new(ground, Mix(a, b), Low(a, b), wall, paper, furniture, make, fur, walks, swims, decor);

    /// <summary>
    /// Each setting needs a row, and each row at least four decor pictures, because the walls read
    /// one for each of the four places. The names have to be known to the catalogue, except "tess"
    /// in a frame and "cloud" in the sky, which are drawn by code. The walker called "car" also has
    /// a sound of its own.
    /// </summary>
    static readonly Dictionary<Setting, SettingLook> all = new()
    {
        [Setting.Museum] = Room(Ground.Tiles, Pal.Blueberry, Pal.Grape, Wall.Frames, Pal.Grape, Pal.Wood, Make.Drawers, Pal.Wood, "robot", "octopus", "tess", "photo", "heart", "gem"),
        [Setting.Kitchen] = Room(Ground.Tiles, Pal.Lagoon, Pal.Sky, Wall.Shelf, Pal.Tangerine, Pal.Cream, Make.Drawers, Pal.Tangerine, "hen", "octopus", "teapot", "chef hat", "pan", "clock"),
        [Setting.Street] = Room(Ground.Stones, Pal.Ink, Pal.Blueberry, Wall.Sky, Pal.Blueberry, Pal.Cherry, Make.Counter, Pal.Steel, "car", "octopus", "moon", "cloud", "star", "cloud"),
        [Setting.Prison] = Room(Ground.Stones, Pal.Steel, Pal.Ink, Wall.Frames, Pal.Ink, Pal.Blueberry, Make.Counter, Pal.Steel, "robot", "octopus", "padlock", "moon", "clock", "key"),
        [Setting.Pond] = Room(Ground.Grass, Pal.Lagoon, Pal.Fern, Wall.Sky, Pal.Sky, Pal.Pear, Make.Hedge, Pal.Wood, "duck", "fish", "sun", "cloud", "cloud", "cloud"),
        [Setting.Office] = Room(Ground.Planks, Pal.Grape, Pal.Ink, Wall.Frames, Pal.Sky, Pal.Cream, Make.Drawers, Pal.Cream, "robot", "octopus", "clock", "map", "photo", "note"),
        [Setting.Ship] = Room(Ground.Planks, Pal.Blueberry, Pal.Lagoon, Wall.Sky, Pal.Sky, Pal.Wood, Make.Crate, Pal.Cream, "crab", "octopus", "sun", "cloud", "cloud", "cloud"),
        [Setting.Bank] = Room(Ground.Tiles, Pal.Fern, Pal.Ink, Wall.Frames, Pal.Fern, Pal.Steel, Make.Counter, Pal.Wood, "robot", "octopus", "coin", "clock", "gem", "piggybank"),
        [Setting.Farm] = Room(Ground.Grass, Pal.Pear, Pal.Fern, Wall.Sky, Pal.Sky, Pal.Cherry, Make.Crate, Pal.Wood, "hen", "duck", "sun", "cloud", "cloud", "cloud"),
        [Setting.Laboratory] = Room(Ground.Tiles, Pal.Sky, Pal.Grape, Wall.Shelf, Pal.Lagoon, Pal.Steel, Make.Counter, Pal.Guava, "robot", "octopus", "bulb", "battery", "rocket", "planet"),
        [Setting.Attic] = Room(Ground.Planks, Pal.Ink, Pal.Grape, Wall.Shelf, Pal.Grape, Pal.Wood, Make.Crate, Pal.Steel, "spider", "octopus", "owl", "top hat", "web", "dice"),
        [Setting.Garden] = Room(Ground.Grass, Pal.Fern, Pal.Pear, Wall.Sky, Pal.Sky, Pal.Pear, Make.Hedge, Pal.Tangerine, "hedgehog", "frog", "sun", "cloud", "cloud", "butterfly"),
    };
    /// <summary>
    /// Throws KeyNotFoundException for a setting without a row. The look it returns is shared, not
    /// made anew.
    /// </summary>
    public static SettingLook Of(Setting s) => all[s];
}

/// <summary>Floor and wall behind everything.</summary>
static class RoomArt
{
    /// <summary>
    /// Edges of the room on the canvas. Skirting is where wall and floor meet, and both the floor
    /// patterns and the things along the wall are measured from it.
    /// </summary>
    const float Left = 40, Right = 1040, Top = 190, Skirting = 400, Bottom = 1676;
    /// <summary>
    /// Middles of the four decor pictures, 244 apart; Decor is read with the same index.
    /// </summary>
    static readonly float[] places = [172, 416, 660, 904];

    public static void Paint(SKCanvas c, Setting setting)
    {
        var look = SettingLook.Of(setting);
        // The gradient runs over the whole room, so its upper end lies behind the wall, which is
        // painted after the floor.
        using (var all = Build(b => b.AddRect(new(Left, Top, Right, Bottom)))) Grade(c, all, look.Top, look.Bottom);
        Floor(c, look.Ground);
        using var wall = Build(b => b.AddRect(new(Left, Top, Right, Skirting)));
        switch (look.Wall)
        {
            case Wall.Frames:
                Grade(c, wall, look.Paper.Lip, Pal.Mix(look.Paper.Body, look.Paper.Lip, .5f));
                for (int i = 0; i < places.Length; i++) Frame(c, places[i], look.Decor[i], new[] { Pal.Sky, Pal.Pear, Pal.Guava, Pal.Honey }[i]);
                Board(c);
                break;
            case Wall.Shelf:
                Grade(c, wall, Pal.Mix(look.Paper.Body, look.Paper.Lip, .4f), Pal.Mix(look.Paper.Body, look.Paper.Light, .3f));
                for (float x = 90; x < Right; x += 100) { using var stripe = Build(b => b.AddRect(new(x, Top, x + 44, Skirting))); Fill(c, stripe, SKColors.White.A(.08f)); }
                using (var plank = Round(new(70, 340, 1010, 362), 10)) { Shadow(c, plank, 14, 14, Pal.Ink.Shadow.A(.4f)); Wood(c, plank, 10, 14); }
                for (int i = 0; i < places.Length; i++) Catalogue.Draw(c, look.Decor[i], places[i], 288, 54);
                Board(c);
                break;
            case Wall.Sky:
                // Night, sea and fence depend on the setting itself, not on the look: another
                // setting with a sky gets daylight and a hedge without further changes.
                bool night = setting == Setting.Street;
                Grade(c, wall, night ? Pal.Ink.Lip : Pal.Sky.Body, night ? Pal.Mix(Pal.Blueberry.Lip, Pal.Grape.Body, .4f) : Pal.Sky.Light);
                // Every second cloud hangs 22 lower, at 292 instead of 270, so that they don't
                // stand in a row.
                for (int i = 0; i < places.Length; i++) if (look.Decor[i] == "cloud") Cloud(c, places[i], 270 + i % 2 * 22); else Catalogue.Draw(c, look.Decor[i], places[i], 272, 50);
                if (night) Houses(c); else if (setting == Setting.Ship) Sea(c); else Hedge(c, setting == Setting.Farm);
                break;
        }
    }

    static void Floor(SKCanvas c, Ground ground)
    {
        switch (ground)
        {
            case Ground.Tiles:
                // Only the cells with an even sum are painted, which makes a chessboard; tiles of
                // 142 at steps of 148 leave a gap of 6.
                for (int i = 0; i < 7; i++) for (int j = 0; j < 9; j++) if ((i + j) % 2 == 0)
                {
                    using var t = Block(112 + i * 148, Skirting + 76 + j * 148, 142, 142, 20);
                    Fill(c, t, SKColors.White.A(.075f));
                }
                break;
            case Ground.Planks:
                // Odd rows are shifted by 165, half a plank's step. They need the plank at i = -1:
                // the one at i = 0 begins at 375 - 160 = 215 and would leave the floor bare from
                // 40 on.
                for (int j = 0; j < 10; j++) for (int i = -1; i < 4; i++)
                {
                    using var t = Block(210 + i * 330 + j % 2 * 165, Skirting + 66 + j * 132, 320, 122, 16);
                    // Brightens the planks where i and j differ by a multiple of four, so the
                    // bright one moves on by one place with each row.
                    Fill(c, t, SKColors.White.A((i * 3 + j * 5) % 4 == 0 ? .1f : .05f));
                }
                break;
            case Ground.Stones:
                for (int j = 0; j < 12; j++) for (int i = 0; i < 8; i++)
                {
                    using var t = Block(70 + i * 140 + j % 2 * 70, Skirting + 60 + j * 108, 128, 96, 38);
                    Fill(c, t, SKColors.White.A((i * 5 + j * 3) % 5 == 0 ? .1f : .055f));
                }
                break;
            case Ground.Grass:
                // Stripes of 74 at steps of 148, so mown and unmown are equally wide.
                for (int j = 0; j < 9; j++) { using var mown = Build(b => b.AddRect(new(Left, Skirting + j * 148, Right, Skirting + j * 148 + 74))); Fill(c, mown, SKColors.White.A(.06f)); }
                for (int i = 0; i < 26; i++)
                {
                    // Scatters the tufts without chance: the remainders jump about but stay in
                    // range, x from 80 to 1009 and y from 460 to 1639. Tuft 3 has 1191 % 930 = 261
                    // and stands at x = 341.
                    float x = 80 + i * 397 % 930, y = 460 + i * 271 % 1180;
                    // Invariant, because path data can't be read if the numbers follow the user's
                    // culture, with a decimal comma for instance.
                    using var tuft = Svg(FormattableString.Invariant($"M{x - 14} {y} q2 -14 -6 -22 M{x} {y} v-28 M{x + 14} {y} q-2 -14 6 -22"));
                    Line(c, tuft, SKColors.White.A(.16f), 7);
                }
                break;
        }
    }

    static void Board(SKCanvas c)
    {
        // The lowest 26 of the wall, painted after it so that the board's shadow falls on wall and
        // floor.
        using var low = Build(b => b.AddRect(new(Left, Skirting - 26, Right, Skirting)));
        Shadow(c, low, 16, 16, Pal.Ink.Shadow.A(.5f));
        Wood(c, low, 0, 14);
    }

    static void Frame(SKCanvas c, float x, string what, Hue ground)
    {
        using (var f = Block(x, 290, 170, 128, 16)) Toy(c, f, Pal.Honey, 9);
        // Smaller than the frame by 40 and 38, which leaves a border of 20 at the sides and 19
        // above and below.
        using var p = Block(x, 290, 130, 90, 8);
        Well(c, p, ground.Light, 5);
        if (what == "tess") Kit.Tess(c, x, 300, 30, Mood.Happy); else Catalogue.Draw(c, what, x, 290, 38);
    }

    /// <summary>
    /// Joins the three shapes before filling: white at .85 painted one by one would show brighter
    /// patches where they overlap.
    /// </summary>
    static void Cloud(SKCanvas c, float x, float y)
    {
        using SKPath a = Block(x, y + 16, 150, 48, 24), b = Circle(x - 22, y - 4, 34), d = Circle(x + 26, y + 2, 26), all = Joined(a, b, d);
        Fill(c, all, SKColors.White.A(.85f));
    }

    static void Hedge(SKCanvas c, bool fence)
    {
        // Circles of radius 54 at steps of 84 overlap by 24, and the strip below closes the gaps
        // at their feet.
        using var green = Build(b => { for (float x = 40; x < 1080; x += 84) b.AddCircle(x, 392, 54); b.AddRect(new(Left, 380, Right, Skirting + 6)); });
        c.Save();
        // Cuts off the bushes that stick out at both sides and the posts, which reach down to 430;
        // Restore lifts the clip again for whatever is painted next.
        c.ClipRect(new(Left, Top, Right, Skirting + 4));
        Shadow(c, green, 10, 12, Pal.Fern.Shadow.A(.4f));
        Grade(c, green, Pal.Fern.Body, Pal.Fern.Lip);
        if (fence) for (float x = 64; x < 1040; x += 70) { using var post = Round(new(x, 326, x + 34, 430), 14); Toy(c, post, Pal.Cream, 5, 0, false); }
        c.Restore();
    }

    static void Sea(SKCanvas c)
    {
        using (var sea = Build(b => b.AddRect(new(Left, 334, Right, Skirting)))) Grade(c, sea, Pal.Blueberry.Body, Pal.Blueberry.Lip);
        // The foam lies at three heights in turn, 350, 362 and 374. It comes before the railing,
        // which stands in front of the water.
        for (int i = 0; i < 9; i++) { using var foam = Block(90 + i * 118, 350 + i % 3 * 12, 56, 6, 3); Fill(c, foam, SKColors.White.A(.5f)); }
        for (float x = 70; x < 1040; x += 130) { using var post = Round(new(x, 340, x + 20, Skirting), 8); Toy(c, post, Pal.Cream, 4, 0, false); }
        Board(c);
    }

    static void Houses(SKCanvas c)
    {
        // Counts the windows on through all the houses. Every third stays dark, starting with the
        // first, and the count so far also tints the next house: the first has 3 by 2 windows, so
        // the second starts at 6 and gets .2, the third at 8 and gets .44.
        int k = 0;
        // Left edge, width and height. Each house starts where the last one ends, from 40 to 1040,
        // so a changed width has to be made up for in its neighbours.
        foreach (var (x, w, h) in new[] { (40f, 170f, 120f), (210f, 120f, 84f), (330f, 190f, 140f), (520f, 130f, 96f), (650f, 90f, 66f), (740f, 300f, 56f) })
        {
            using var house = Build(b => b.AddRect(new(x, Skirting - h, x + w, Skirting)));
            Fill(c, house, Pal.Mix(Pal.Ink.Lip, Pal.Blueberry.Lip, .2f + .12f * (k % 3)));
            for (float wx = x + 22; wx < x + w - 30; wx += 44) for (float wy = Skirting - h + 18; wy < Skirting - 34; wy += 40)
                if (k++ % 3 != 0) { using var light = Block(wx + 8, wy + 10, 20, 22, 5); Fill(c, light, Pal.Honey.Light.A(.85f)); }
        }
        // Painted last, so that it covers the feet of the houses.
        using var kerb = Build(b => b.AddRect(new(Left, Skirting - 18, Right, Skirting)));
        Shadow(c, kerb, 12, 12, Pal.Ink.Shadow.A(.5f));
        Fill(c, kerb, Pal.Steel.Lip);
    }
}
