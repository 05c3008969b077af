/*
 * Draws the pictures of the game on a canvas and holds the measures by which the controller places
 * things. Block, Band and Counter draw around the origin and are positioned by their objects,
 * while Board uses the same table coordinates as Place. Card puts Block and Counter together for
 * the game's picture.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers.SumOfTen;

/// <summary>Wooden blocks with enamel faces, the board and the counters of its lines.</summary>
static class SumArt
{
    /// <summary>
    /// Left and Top are the middle of the top left well, Pitch the distance from one well to the
    /// next.
    /// </summary>
    public const float Pitch = 164, Left = 147, Top = 524;
    public static readonly SKRect Frame = new(40, 316, 1040, 1290);

    /// <summary>
    /// The rules count y upwards, the canvas downwards: y = 4 lies at 520 and y = 0 at 1176. The 4
    /// lifts a brick a little above the middle of its well.
    /// </summary>
    public static Vector2 Place(Spot s) => new(Left + s.X * Pitch, Top + (SumRules.Size - 1 - s.Y) * Pitch - 4);

    /// <param name="ten">The golden one that a full line becomes.</param>
    public static void Block(SKCanvas c, int n, Hue h, float high = 1, bool ten = false, NumberFace face = NumberFace.None)
    {
        using (var b = Kit.Block(0, 0, 150, 146, 38))
        {
            Shadow(c, b, 20 * high, 18 * high, Pal.Wood.Shadow.A(.5f));
            Toy(c, b, ten ? Pal.Honey : Pal.Wood, 15, 0, false);
        }
        using (var enamel = Kit.Block(0, 0, 118, 114, 27)) { Fill(c, enamel, h.Shadow.A(.35f), 5); Toy(c, enamel, h, 4, 0, false); }
        using (var gloss = Kit.Block(0, -43, 76, 9, 4.5f)) Fill(c, gloss, SKColors.White.A(.45f));
        bool sleeps = face == NumberFace.None;
        // With 0 no digit is drawn, which is how a running brick loses its own. A waking face
        // makes room for the eyes by a smaller digit set lower.
        if (n > 0) NumberArt.Digit(c, n, 0, sleeps ? 4 : 4 + 130 * NumberFaces.Sinks, (n > 9 ? 72 : 84) * (sleeps ? 1 : NumberFaces.Smaller), h);
        NumberFaces.Eyes(c, 0, 0, 130, face);
    }

    public static void Board(SKCanvas c, Hue frame, Hue ground)
    {
        using (var p = Round(Frame, 64)) { Shadow(c, p, 28, 36, ground.Shadow.A(.5f)); Toy(c, p, frame, 20, 0, false); }
        // Here y counts from the top, unlike in Spot; as the wells are all alike, it needs no
        // turning.
        for (int y = 0; y < SumRules.Size; y++) for (int x = 0; x < SumRules.Size; x++)
        {
            using var w = Kit.Block(Left + x * Pitch, Top + y * Pitch, 152, 152, 40);
            Well(c, w, Pal.Mix(ground.Light, SKColors.White, .35f), 9);
        }
        using var goal = StarPath(966, 384, 50);
        Well(c, goal, Pal.Mix(frame.Lip, Pal.Wood.Light, .4f), 6);
        Text(c, "10", 966, 390, 38, Pal.Ink.Lip);
    }

    /// <summary>The light under a line that would clear; long in the direction of x.</summary>
    public static void Band(SKCanvas c)
    {
        var r = Box(0, 0, SumRules.Size * Pitch, Pitch);
        using (var band = Round(r, 46)) Fill(c, band, Pal.Honey.Body, 10);
        using (var inner = Round(SKRect.Inflate(r, -9, -9), 38)) Fill(c, inner, Pal.Honey.Light, 5);
    }

    /// <summary>The sum of a line: quiet below ten, a star at ten, cherry above.</summary>
    public static void Counter(SKCanvas c, int sum, bool star)
    {
        // The star says 10 whatever the sum is, since it also stands for a line that would only
        // come to ten.
        if (star)
        {
            using (var glow = Circle(0, 0, 56)) Fill(c, glow, Pal.Honey.Body, 26);
            Star(c, 0, -2, 56);
            Title(c, "10", 0, 4, 46, SKColors.White, SKColors.White, Deep(Pal.Tangerine), rim: .24f, lip: .05f);
            return;
        }
        using var w = Kit.Block(0, 0, 92, 74, 30);
        Well(c, w, sum > SumRules.maxNumber ? Pal.Cherry.Body : Pal.Mix(Pal.Cream.Lip, Pal.Wood.Light, .4f), 6);
        Text(c, $"{sum}", 0, 2, 46, sum > SumRules.maxNumber ? SKColors.White : Pal.Ink.Lip);
    }

    /// <summary>Seven and three make ten.</summary>
    public static void Card(SKCanvas c)
    {
        using (var band = Kit.Block(0, 38, 212, 110, 34)) { Fill(c, band, Pal.Honey.Body, 10); Fill(c, band, Pal.Honey.Light); }
        foreach (var (x, n) in new[] { (-78, 7), (78, 3) }) Frames.Small(c, x * .62f, 36, .62f, () => Block(c, n, NumberArt.Of(n)));
        Frames.Small(c, 0, -50, .84f, () => Counter(c, 10, true));
    }
}
