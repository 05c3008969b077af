/*
 * Draws the parts of the mixing machine that do not move by themselves. Body and Rays use the
 * coordinates of the stage, while the drum's parts, the plus and the die lie round 0,0 and are
 * placed by whoever shows them. Most are pictures with a key; Rays and the signs for buttons paint
 * straight onto the canvas they are given, at each call.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Mixer;

/// <summary>The still parts of the mixing machine.</summary>
static class MixerArt
{
    /// <summary>
    /// DrumHalf is half the height, so a drum is 636 high.
    /// </summary>
    public const float DrumWide = 424, DrumHalf = 318, DrumY = 1108;
    /// <summary>
    /// Must stay above Body and window: static initializers run from top to bottom, and those two
    /// read these rectangles.
    /// </summary>
    public static readonly SKRect Machine = new(30, 190, 1050, 1678), Stage = new(66, 226, 1014, 744);

    public static Picture Body { get; } = new("mixer machine", Machine, c =>
    {
        using (var body = Round(Machine, 84)) Toy(c, body, Pal.Guava, 24);
        using var stage = Round(Stage, 62);
        Well(c, stage, Pal.Grape.Shadow, 12);
        c.Save();
        c.ClipPath(stage, SKClipOperation.Intersect, true);
        // The glow reaches from y 170 to 830 but the stage only from 226 to 744, so it needs the
        // clip.
        using (var glow = Circle(540, 500, 330)) Fill(c, glow, Pal.Grape.Body.A(.9f), 220);
        c.Restore();
    });

    /// <summary>
    /// Kept and shared by all calls of Rays, so it must not be disposed there. The corner shrinks
    /// by the same 4 as the sides.
    /// </summary>
    static readonly SKPath window = Round(SKRect.Inflate(Stage, -4, -4), 58);

    /// <summary>Twelve rays behind the new face; they turn slowly, so they are painted each time.</summary>
    public static void Rays(SKCanvas c, float turn)
    {
        c.Save();
        c.ClipPath(window);
        using var rays = Build(b =>
        {
            for (int i = 0; i < 12; i++)
            {
                // Each ray is 13 degrees wide with a gap of 17. The length of 620 passes the
                // window's furthest corner, about 535 away, so the clip hides the outer ends at
                // any turn. A turn of 30 gives the same picture again.
                var (p, q) = (At(540, 486, 620, i * 30 - 6 + turn), At(540, 486, 620, i * 30 + 7 + turn));
                b.AddPoly([new(540, 486), new(p.X, p.Y), new(q.X, q.Y)], true);
            }
        });
        Fill(c, rays, Pal.Honey.Light.A(.16f));
        c.Restore();
    }

    public static Picture Plus { get; } = new("mixer plus", Box(0, 0, 130, 140), c =>
    {
        using var plus = Tube(Svg("M0 -38 L0 38 M-38 0 L38 0"), 32);
        // Painted first and wider than the plus, so that a dark edge stays visible round it.
        Line(c, plus, Deep(Pal.Guava), 18);
        Toy(c, plus, Pal.Cream, 8);
    });

    // ------------------------------------------------------------------ a drum, round 0,0

    static SKPath Roller() => Block(0, 0, DrumWide, DrumHalf * 2, 50);

    public static Picture Roll { get; } = new("mixer roll", Box(0, 0, DrumWide + 40, DrumHalf * 2 + 60), c =>
    {
        var h = Pal.Sky;
        using (var rim = Block(0, 0, DrumWide + 36, DrumHalf * 2 + 36, 66)) Toy(c, rim, Pal.Honey, 14);
        // The drum's opening, which hides the field of the same name in here.
        using var window = Roller();
        Well(c, window, h.Lip, 10);
        // Dark at both ends and palest in the middle, the same both ways, which makes the flat
        // shape look round.
        Grade(c, window, h.Lip, h.Body, Pal.Mix(h.Light, SKColors.White, .35f), Pal.Mix(h.Light, SKColors.White, .5f), Pal.Mix(h.Light, SKColors.White, .35f), h.Body, h.Lip);
    });

    public static Picture Shade { get; } = new("mixer shade", Box(0, 0, DrumWide + 80, DrumHalf * 2), c =>
    {
        var dark = Pal.Sky.Shadow;
        // Fully clear in the middle, so that only what nears the upper and lower edge darkens.
        using (var window = Roller()) Grade(c, window, dark.A(.75f), dark.A(.12f), dark.A(0), dark.A(0), dark.A(0), dark.A(.12f), dark.A(.75f));
    });

    /// <summary>Marks the chosen place. The wheel that was moved last has the brighter one.</summary>
    public static Picture Frame(bool selected) => new($"mixer frame {selected}", Box(0, 0, DrumWide + 130, 330), c =>
    {
        using var frame = Tube(Block(0, 0, DrumWide + 8, 272, 50), 16);
        Toy(c, frame, selected ? Pal.Cream : Pal.Steel, 7);
        foreach (int d in (int[])[-1, 1])
        {
            // The arrows' bases lie at 234 to either side and their tips at 194, so they point
            // inward across the frame.
            float e = d * (DrumWide / 2 + 22);
            using var arrow = Poly(7, (e, -30), (e, 30), (e - d * 40, 0));
            Toy(c, arrow, Pal.Cherry, 6);
        }
    });

    // ------------------------------------------------------------------ signs on the buttons

    public static void Album(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        // Cover and back turn by the same angle round the same point, or the back would slip off
        // the cover's edge.
        using var cover = Turned(Block(x, y, 62, 72, 12), -6, x, y);
        Line(c, cover, rim, 9);
        Toy(c, cover, Pal.Grape, 6, 0, false);
        using var back = Turned(Block(x - 24, y, 12, 72, 5), -6, x, y);
        Fill(c, back, Pal.Grape.Lip);
        Catalogue.Draw(c, "happy", x + 6, y - 1, 19);
    }

    public static void Lens(SKCanvas c, float x, float y, float r, SKColor rim)
    {
        // Invariant, because a decimal comma from the player's language would spoil the path.
        using var grip = Tube(Svg(FormattableString.Invariant($"M{x + 12} {y + 12} L{x + 28} {y + 28}")), 17);
        using var ring = Circle(x - 7, y - 7, 25);
        // Both rims come before both bodies, so that the ring's rim does not cut across the grip.
        Line(c, grip, rim, 10);
        Line(c, ring, rim, 19);
        Toy(c, grip, Pal.Cherry, 4, 0, false);
        Fill(c, ring, Pal.Sky.Light);
        using var glass = Tube(ring, 10);
        Toy(c, glass, Pal.Cream, 3, 0, false);
        using var shine = Svg(FormattableString.Invariant($"M{x - 20} {y - 10} Q{x - 18} {y - 20} {x - 8} {y - 21}"));
        Line(c, shine, SKColors.White, 5);
    }

    /// <summary>
    /// Both hearts have the same size, so a change of colour does not shift the button's sign.
    /// </summary>
    public static void WhiteHeart(SKCanvas c, float x, float y, float r, SKColor rim) => Kit.Heart(c, x, y, 33, Pal.Cream);
    public static void RedHeart(SKCanvas c, float x, float y, float r, SKColor rim) => Kit.Heart(c, x, y, 33);

    /// <summary>Round its own middle, so that it can turn.</summary>
    public static Picture Cube { get; } = new("mixer die", Box(0, 0, 130, 130), c => Dice.Draw(c, Spot.Table(0, 36, 36).Turn(45), 74, 5, Pal.Cream, Pal.Cherry)) { Margin = 16 };
}
