/*
 * Lists the hands that can be worn and paints any of them around 0,0. A skin has no number of its
 * own: its place in All is the number that ShopManager saves, opens and wears, and that
 * FlyingReward draws from the locked ones. New skins therefore belong at the end, since inserting
 * or moving one would give players a different hand from the one they chose. Paint draws the arm
 * and leaves the hand to HandArt, and the helpers below it make the signs.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>How hand and arm look.</summary>
/// <param name="Rings">Of the arm; nothing leaves fine ones in its own colour.</param>
/// <param name="Sign">On the back of the hand.</param>
sealed record HandSkin(string Name, Hue Hue, Hue Cuff, Hue? Rings = null, Sign? Sign = null)
{
    /// <summary>The first ten are plain and free.</summary>
    public static IReadOnlyList<HandSkin> All { get; } =
    [
        .. new[] { Pal.Honey, Pal.Cherry, Pal.Sky, Pal.Fern, Pal.Guava, Pal.Tangerine, Pal.Grape, Pal.Lagoon, Pal.Blueberry, Pal.Pear }.Select(h => new HandSkin(h.Name, h, Pal.Cream)),
        new("Bee", Pal.Honey, Pal.Ink, Pal.Ink, Thing("flower")),
        new("Candy cane", Pal.Cream, Pal.Cherry, Pal.Cherry, Heart(Pal.Cherry)),
        new("Zebra", Pal.Cream, Pal.Ink, Pal.Ink),
        new("Tiger", Pal.Tangerine, Pal.Ink, Pal.Ink, Paw),
        new("Robot", Pal.Steel, Pal.Sky, Pal.Sky, Thing("battery")),
        new("Melon", Pal.Cherry, Pal.Fern, Pal.Fern, Thing("watermelon")),
        new("Frog", Pal.Fern, Pal.Pear, Pal.Pear, Thing("frog")),
        new("Valentine", Pal.Guava, Pal.Cherry, Pal.Cream, Heart(Pal.Cherry)),
        new("Night sky", Pal.Blueberry, Pal.Honey, Pal.Grape, Star),
        new("King", Pal.Grape, Pal.Honey, Pal.Honey, (c, x, y, r, _) => Signs.Crown(c, x, y, r)),
        new("Snow", Pal.Sky, Pal.Cream, Pal.Cream, Thing("snowflake")),
        new("Fire", Pal.Cherry, Pal.Honey, Pal.Tangerine, Thing("flame")),
        new("Sailor", Pal.Cream, Pal.Blueberry, Pal.Blueberry, Thing("anchor")),
        new("Black cat", Pal.Ink, Pal.Guava, null, Paw),
        new("Gold", Pal.Honey, Pal.Honey, Pal.Tangerine, (c, x, y, r, _) => Coin(c, x, y, r)),
        new("Ladybird", Pal.Cherry, Pal.Ink, Pal.Ink, Thing("ladybird")),
        new("Pumpkin", Pal.Tangerine, Pal.Fern, Pal.Fern, Thing("pumpkin")),
        new("Unicorn", Pal.Guava, Pal.Grape, Pal.Sky, Thing("rainbow")),
        new("Alien", Pal.Pear, Pal.Grape, Pal.Grape, Thing("alien")),
        new("Diamond", Pal.Lagoon, Pal.Cream, Pal.Sky, Thing("gem")),
    ];

    /// <summary>For shelves and for the one that flies by: the hand with a bit of its arm, within 100 units of 0,0.</summary>
    public void Paint(SKCanvas c)
    {
        // The arm comes first, so that the hand, set almost on the end of this curve, is drawn
        // over the joint.
        using (var arm = Svg("M-96 74 Q-80 30 -40 14")) Line(c, arm, 42, HandArt.Arm(this, 0, false));
        // The hand turns about its own origin and is then moved to the wrist; Restore gives the
        // caller its canvas back unmoved.
        c.Save();
        c.Translate(-38, 12);
        c.RotateDegrees(-16);
        HandArt.Draw(c, this, .82f);
        c.Restore();
    }

    /// <summary>
    /// Only the name is kept; the picture is looked up at each drawing. A radius of 20 asks for 23.
    /// </summary>
    static Sign Thing(string name) => (c, x, y, r, _) => Catalogue.Draw(c, name, x, y, r * 1.15f);
    static Sign Heart(Hue h) => (c, x, y, r, _) => { using var heart = HeartPath(x, y, r * .9f); Toy(c, heart, h, 3, 0, false); };
    static void Star(SKCanvas c, float x, float y, float r, SKColor rim) { using var s = StarPath(x, y, r); Toy(c, s, Pal.Honey, 3, 0, false); }
    static void Paw(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        using (var pad = Oval(x - r * .25f, y, r * .5f, r * .6f)) Toy(c, pad, Pal.Guava, 3, 0, false);
        // The middle toe sits farther out than its neighbours: at r = 20 it is at x + 14.4, the
        // others at x + 11 and 12.4 to either side.
        foreach (int i in new[] { -1, 0, 1 }) { using var toe = Circle(x + r * (i == 0 ? .72f : .55f), y + i * r * .62f, r * .25f); Toy(c, toe, Pal.Guava, 2, 0, false); }
    }
}
