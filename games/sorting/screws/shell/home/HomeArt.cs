/*
 * Draws the pictures and signs of the home screen with Kit's shapes. MainSceneController shows
 * Rack and uses Window and Parcel for its cards; HomeScreen hands Nut and Bag to the tabs as
 * signs, which are drawn round a given point at a given radius. Later shapes cover earlier ones,
 * so the order of the calls is part of each picture.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>What the home screen shows beside its buttons.</summary>
static class HomeArt
{
    /// <summary>
    /// The shelf is drawn 38 above this and the posts are set on it, so both move together.
    /// </summary>
    public const float FeetY = 226;

    /// <summary>A board with a shelf for three posts. Its middle is 0,0.</summary>
    public static Picture Rack { get; } = new("home rack", Box(0, 0, 960, 720), c =>
    {
        using (var p = Round(new(-440, -350, 440, 320), 60)) Toy(c, p, RackArt.Case, 18);
        using (var w = Round(new(-424, -334, 424, 304), 48)) Well(c, w, RackArt.Inside, 12);
        using (var g = Oval(0, -40, 330, 200)) Fill(c, g, Pal.Ink.Light.A(.7f), 150);
        Stacks.StackArt.Plank(c, -470, 470, FeetY - 38, 74, 50);
    });

    /// <summary>The ground of a card's picture: pressed in, with a light in its middle.</summary>
    public static void Window(SKCanvas c, SKRect area, Hue hue)
    {
        using var p = Round(area, 30);
        Well(c, p, hue.Body, 6);
        c.Save();
        c.ClipPath(p, SKClipOperation.Intersect, true);
        Grade(c, p, Pal.Mix(hue.Light, hue.Body, .2f).A(.9f), hue.Body.A(.5f));
        // A home card's window is 164 high, so a halo of radius 92 reaches past it; the clip cuts
        // it off.
        using var halo = Circle(area.MidX, area.MidY, 92);
        Fill(c, halo, SKColors.White.A(.36f), 40);
        c.Restore();
    }

    // ------------------------------------------------------------------ signs

    public static readonly Sign Nut = (c, x, y, r, rim) =>
    {
        using var nut = Ngon(x, y, r * 1.1f, 6, r * .2f, 0);
        using var hole = Circle(x, y, r * .42f);
        // The hole is taken out of the shape, not painted on, so the ground shows through it.
        using var ring = nut.Op(hole, SKPathOp.Difference)!;
        Cut(c, ring, r, rim);
    };

    public static readonly Sign Bag = (c, x, y, r, rim) =>
    {
        using var body = Poly(r * .22f, (x - r * .78f, y - r * .3f), (x + r * .78f, y - r * .3f), (x + r * .92f, y + r * .95f), (x - r * .92f, y + r * .95f));
        // The handle is drawn in units of r, then sized and moved to the sign's place. Joined with
        // the body it makes one outline, with no edge where they cross.
        using var handle = Tube(Moved(Scaled(Svg("M-.42 -.2 C-.42 -1.12 .42 -1.12 .42 -.2"), r), x, y), r * .26f);
        using var all = body.Op(handle, SKPathOp.Union)!;
        Cut(c, all, r, rim);
    };

    /// <summary>A box with a bow: something for nothing.</summary>
    public static void Parcel(SKCanvas c, float x, float y, float r)
    {
        c.Save();
        // From here on all is measured from the parcel's middle in parts of r. The lid comes after
        // the box and overlaps its top, and the knot comes last to cover the place where the loops
        // meet.
        c.Translate(x, y);
        using (var b = Block(0, r * .3f, r * 1.6f, r * 1.3f, r * .24f)) Toy(c, b, Pal.Guava, r * .14f);
        using (var b = Block(0, r * .34f, r * .36f, r * 1.22f, r * .06f)) Fill(c, b, Pal.Honey.Body);
        using (var b = Block(0, -r * .3f, r * 1.86f, r * .56f, r * .18f)) Toy(c, b, Pal.Guava, r * .1f, 0, false);
        using (var b = Block(0, -r * .3f, r * .38f, r * .56f, r * .06f)) Fill(c, b, Pal.Honey.Light);
        foreach (int side in new[] { -1, 1 })
        {
            // Each loop is turned about its own middle, the two in opposite directions, so they
            // mirror each other.
            using var bow = Turned(Oval(side * r * .36f, -r * .8f, r * .4f, r * .24f), side * -28, side * r * .36f, -r * .8f);
            Toy(c, bow, Pal.Honey, r * .07f, 0, false);
        }
        using (var k = Circle(0, -r * .66f, r * .17f)) Toy(c, k, Pal.Honey, r * .06f, 0, false);
        c.Restore();
    }
}
