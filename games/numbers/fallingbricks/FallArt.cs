/*
 * Draws the board of the falling bricks and all that lies on it: bricks, the light in a column,
 * the goal, rims, trails, the warning edge and a small card. Place turns a cell into a point of
 * the scene, and Board uses it too, so stripes and bricks share one grid. Board, Window and Danger
 * are drawn at fixed places in the scene, the others round 0,0 for the caller to place. Nothing is
 * kept between calls.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Numbers.FallingBricks;

/// <summary>Enamel bricks, the dark board with its columns of light, and the next brick's window.</summary>
static class FallArt
{
    /// <summary>
    /// Pitch is the distance of neighbouring cells; a brick is 176 wide, which leaves a gap of 10.
    /// </summary>
    public const float Pitch = 186, Ceiling = 348, BarLength = 1000, GoalY = 790, TrailLength = 330;
    public static readonly SKRect Frame = new(40, 326, 1040, 1690), Inside = new(62, 348, 1018, 1670), NextWell = new(862, 174, 1040, 306);

    /// <summary>
    /// Column 2 is the middle of five and lies at 540, so this 2 depends on FallingRules.Columns.
    /// Row 0 is the lowest, at 1560; row 6 is at 444.
    /// </summary>
    public static Vector2 Place(Spot s) => new(540 + (s.X - 2) * Pitch, 1560 - s.Y * Pitch);

    /// <summary>
    /// A greater high throws a larger shadow, as if the brick were lifted: 1.8 makes 36 and 28.8 of
    /// 20 and 16.
    /// </summary>
    public static void Brick(SKCanvas c, int number, Hue h, float high = 1, NumberFace face = NumberFace.None)
    {
        using (var p = Block(0, 0, 176, 166, 40)) { Shadow(c, p, 20 * high, 16 * high, Pal.Ink.Shadow.A(.6f)); Toy(c, p, h, 20, 0, false); }
        using (var f = Block(0, 0, 140, 128, 28)) { Grade(c, f, Pal.Mix(h.Body, h.Lip, .28f), Pal.Mix(h.Body, h.Lip, .06f)); Bevel(c, f, 4, h.Lip.A(.55f), h.Light.A(.7f)); }
        // One step for each digit more, so 8 gets 100 and 1024 gets 52; from seven digits on it
        // stays 26.
        float size = number switch { < 10 => 100, < 100 => 86, < 1000 => 66, < 10_000 => 52, < 100_000 => 42, < 1_000_000 => 35, _ => 26 };
        if (face == NumberFace.None) { NumberArt.Digit(c, number, 0, 4, size, h); return; }
        // With a face the number is smaller and sits lower, to make room for the eyes.
        NumberArt.Digit(c, number, 0, 4 + 166 * NumberFaces.Sinks, size * NumberFaces.Smaller, h);
        // they look where the brick is going
        NumberFaces.Eyes(c, 0, 0, 166, face, new(0, 1));
    }

    public static void Board(SKCanvas c, Hue frame, Hue floor)
    {
        using (var p = Round(Frame, 64)) { Shadow(c, p, 26, 36, Pal.Ink.Shadow.A(.5f)); Toy(c, p, frame, 20, 0, false); }
        // Used twice, as the hollow itself and as the clip that keeps the stripes inside its round
        // corners.
        using var well = Round(Inside, 46);
        Well(c, well, Pal.Ink.Lip, 14);
        c.Save();
        c.ClipPath(well, SKClipOperation.Intersect, true);
        // Every second column is tinted: 0, 2 and 4.
        for (int i = 0; i < FallingRules.Columns; i += 2)
        {
            // the outer ones reach to the frame
            float x = Place(new(i, 0)).X, left = i == 0 ? Inside.Left : x - Pitch / 2, right = i == FallingRules.Columns - 1 ? Inside.Right : x + Pitch / 2;
            // Reaches beyond the well above and below, 310 to 1710 against 348 to 1670; the clip
            // cuts it off.
            using var s = Build(b => b.AddRect(new(left, 310, right, 1710)));
            Fill(c, s, floor.Lip.A(.38f));
        }
        // Ends the clip, which would otherwise cut whatever is drawn later on this canvas.
        c.Restore();
    }

    /// <summary>The light in the column of the held brick, clear above, bright where it will land.</summary>
    public static void Bar(SKCanvas c, Hue floor)
    {
        // Runs from nearly clear at 0 to nearly full at BarLength, so the light is strongest at
        // the lower end.
        using var sh = SKShader.CreateLinearGradient(new(0, 0), new(0, BarLength), [floor.Body.A(.12f), Pal.Mix(floor.Light, SKColors.White, .35f).A(.9f)], SKShaderTileMode.Clamp);
        using var q = new SKPaint { Shader = sh };
        c.DrawRect(-Pitch / 2, 0, Pitch, BarLength, q);
    }

    /// <summary>The number to be made next, with the star that it brings, both pressed into the floor.</summary>
    public static void Goal(SKCanvas c, int number, Hue floor)
    {
        // The colours are partly clear, so the stripes of the floor show through.
        using (var p = Block(0, 50, 330, 310, 76)) { Fill(c, p, floor.Lip.A(.42f)); Bevel(c, p, 8, Pal.Ink.Shadow.A(.5f), floor.Light.A(.3f)); }
        // Five digits such as 16384 get 86, longer ones 64, to stay within the panel of 330.
        float size = number switch { < 100 => 170, < 1000 => 136, < 10_000 => 106, < 100_000 => 86, _ => 64 };
        Title(c, $"{number}", 0, 54, size, floor.Light.A(.75f), floor.Light.A(.6f), Pal.Ink.Lip.A(.8f), rim: .16f);
        using var star = StarPath(0, -170, 62);
        Fill(c, star, floor.Light.A(.6f));
        Bevel(c, star, 5, Pal.Ink.Shadow.A(.5f), floor.Light.A(.4f));
    }

    /// <summary>Round a brick that the falling one will join.</summary>
    public static void Rim(SKCanvas c)
    {
        // Filled all over, so it must lie under the brick. Moved down by 10 it spans -90 to 110,
        // the brick with its lip of 20 -83 to 103: 7 stand out above and below.
        using (var soft = Block(0, 10, 196, 206, 50)) Fill(c, soft, SKColors.White.A(.6f), 14);
        using var rim = Block(0, 10, 190, 200, 48);
        Fill(c, rim, SKColors.White);
    }

    /// <summary>Four white trails above a brick that falls, up from 0,0.</summary>
    public static void Trails(SKCanvas c)
    {
        // The inner trails reach higher: they begin at -298, the outer ones at -258. All end at 0.
        foreach (int d in new[] { -62, -22, 22, 62 }) BoardParts.Streak(c, d, -320 + MathF.Abs(d), d, 0, 20, SKColors.White.A(.9f));
    }

    public static void Window(SKCanvas c, Hue ground) { using var w = Round(NextWell, 40); Well(c, w, Deep(ground), 10); }

    /// <summary>The upper edge when there is hardly room.</summary>
    public static void Danger(SKCanvas c)
    {
        // Follows the top of the frame and bends down at both ends, round its corners.
        using var edge = Build(b => { b.MoveTo(70, 380); b.QuadTo(74, 340, 130, 338); b.LineTo(950, 338); b.QuadTo(1006, 340, 1010, 380); });
        Line(c, edge, Pal.Cherry.Body.A(.5f), 44);
        Line(c, edge, Pal.Cherry.Light, 18);
    }

    /// <summary>Eight falls on eight.</summary>
    public static void Card(SKCanvas c) => Frames.Small(c, 0, 0, .42f, () =>
    {
        // Here n is the power, not the number: 3 draws an 8.
        void Draw(float x, float y, int n, float s = 1, float high = 1) => Frames.Small(c, x, y, s, () => Brick(c, 1 << n, NumberArt.Of(n), high));
        using (var lane = Block(0, -60, 178, 500, 0)) Grade(c, lane, SKColors.White.A(0), SKColors.White.A(.55f));
        // Column, row and power; y grows downwards, so row 1 lies under row 0, and (2, 0, 6) is a
        // 64 at 372, 0.
        foreach (var (x, y, n) in new[] { (-2, 1, 4), (-1, 1, 1), (-1, 0, 2), (1, 1, 5), (2, 1, 1), (2, 0, 6) }) Draw(x * 186, y * 178, n);
        // Before the lying 8, which covers its middle and leaves only the edge to be seen.
        using (var rim = Block(0, 182, 198, 198, 50)) { Fill(c, rim, SKColors.White.A(.7f), 24); Fill(c, rim, SKColors.White); }
        Draw(0, 178, 3);
        // The trails end at -130, while the falling brick's top is at about -167; drawn after
        // them, it hides their ends.
        foreach (int d in new[] { -60, -20, 20, 60 }) BoardParts.Streak(c, d, -300, d, -130, 20, SKColors.White.A(.9f));
        Draw(0, -76, 3, 1.1f, 1.8f);
    });
}
