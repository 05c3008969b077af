namespace Tessarine.Games.Rescue;

/// <summary>The toilet seats that can be chosen: six hues for the boys, six for the girls.</summary>
static class Seats
{
    static readonly Hue[] boys = [Pal.Sky, Pal.Blueberry, Pal.Fern, Pal.Lagoon, Pal.Tangerine, Pal.Ink], girls = [Pal.Guava, Pal.Grape, Pal.Cherry, Pal.Honey, Pal.Pear, Pal.Cream];
    public static int Count => boys.Length;

    /// <summary>-1, or anything that isn't there, is the seat of the beginning.</summary>
    public static Hue Hue(bool girl, int seat) => (girl ? girls : boys)[seat >= 0 && seat < Count ? seat : 0];

    /// <summary>The toilet with the chosen seat; it stands on 0,0.</summary>
    public static Picture Toilet(bool girl, float height) => Toilet(girl, height, Preferences.GetToiletSeatUnlocked());
    public static Picture Toilet(bool girl, float height, int seat)
    {
        var hue = Hue(girl, seat);
        return new($"toilet {hue.Name} {height:0}", new(-.32f * height, -.84f * height, .32f * height, .06f * height), c => PottyArt.Draw(c, 0, 0, height, hue));
    }
}
