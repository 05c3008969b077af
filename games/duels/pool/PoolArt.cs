/*
 * Draws the pool game on a Skia canvas: the table as one picture per cloth, the gutters, the
 * balls, the cue and a small card that combines them. A ball is built in three layers that must
 * keep their order: Base, then Pattern, then Shine, so that the light stays put while the pattern
 * turns beneath it. Pattern works on a unit sphere with x to the right, y up and z towards the
 * viewer; Cap and Band build outlines there and Seen lays them flat. The cue is a bare shape plus
 * marks that need clipping to it.
 */
using static System.FormattableString;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Duels.Pool;

/// <summary>How table, balls, cue and gutters are drawn.</summary>
static class PoolArt
{
    static readonly Hue rail = new("Rail", Pal.Wood.Body, Pal.Mix(Pal.Wood.Lip, Pal.Wood.Body, .2f), Pal.Mix(Pal.Wood.Lip, Pal.Wood.Shadow, .7f), Pal.Wood.Shadow);
    static readonly Hue ivory = Pal.Cream with { Lip = Pal.Steel.Lip, Shadow = Pal.Steel.Shadow };

    /// <summary>
    /// Ball goes the other way, from the hue's name back to the type, so a change of hue here has
    /// to be made there too.
    /// </summary>
    public static Hue HueOf(BallType type) => type switch { BallType.RedBall => Pal.Cherry, BallType.BlueBall => Pal.Blueberry, BallType.BlackBall => Pal.Ink, _ => ivory };

    // ------------------------------------------------------------------ table

    static readonly Hue[] cloths = [Pal.Fern, Pal.Lagoon, Pal.Honey, Pal.Pear];
    /// <summary>Each win brings a cloth of another colour.</summary>
    public static Picture Table(int level)
    {
        var cloth = Scenery.At(level, cloths, 1);
        return new($"pool table {cloth.Name}", new(15, 150, 1065, 1730), c => Table(c, cloth));
    }

    static void Table(SKCanvas c, Hue cloth)
    {
        // The cloth's edges on the stage, centred on 540, 940. They are plain numbers, while
        // spots, cushions and pockets come from PoolTable, so both must be kept in step.
        const float left = 122, top = 272, right = 958, bottom = 1608;
        using (var frame = Round(PoolTable.Frame, 84))
        {
            Shadow(c, frame, 30, 44, Pal.Ink.Shadow.A(.45f));
            Toy(c, frame, rail, 22, 0, false);
        }
        foreach (float x in new[] { 76f, 1004 }) { using var v = Round(new(x - 30, 330, x + 30, 1550), 24); Wood(c, v, 0, 15, 90); }
        foreach (float y in new[] { 228f, 1648 }) { using var v = Round(new(190, y - 30, 890, y + 30), 24); Wood(c, v, 0, 15); }
        // The whole-number division i / 3 splits the six marks into two groups, at 475, 630, 785
        // and 1095, 1250, 1405; the middle of the side, 940, stays free.
        foreach (float x in new[] { 76f, 1004 })
            for (int i = 0; i < 6; i++) Diamond(c, x, 320 + i / 3 * 620 + (i % 3 + 1) * 155);
        foreach (float x in new[] { 331f, 540, 749 }) { Diamond(c, x, 228); Diamond(c, x, 1648); }

        using (var floor = Round(new(left - 20, top - 20, right + 20, bottom + 20), 20))
        {
            Grade(c, floor, Pal.Mix(cloth.Body, cloth.Lip, .12f), Pal.Mix(cloth.Body, cloth.Lip, .4f));
            // The clip keeps the lamp's light within the rounded cloth. It has to be restored
            // before the cushions and pockets, or they would be cut off at the cloth's edge too.
            c.Save();
            c.ClipPath(floor, SKClipOperation.Intersect, true);
            using (var lamp = Oval(540, 860, 330, 520)) Fill(c, lamp, cloth.Light.A(.5f), 300);
            var spot = PoolTable.ToStage(PoolTable.CueSpot);
            // Invariant writes a decimal point in every culture; a decimal comma would be read as
            // a separator and spoil the path.
            using (var head = Svg(Invariant($"M{left} {spot.Y} H{right}"))) Line(c, head, SKColors.White.A(.28f), 6);
            foreach (var at in new[] { spot, PoolTable.ToStage(PoolTable.RackSpot) }) { using var dot = Circle(at.X, at.Y, 10); Fill(c, dot, SKColors.White.A(.5f)); }
            c.Restore();
            Bevel(c, floor, 12, cloth.Shadow.A(.7f), SKColors.Transparent);
        }
        foreach (var cushion in PoolTable.Cushions)
        {
            using var q = Poly(9, [.. cushion.Select(PoolTable.ToStage).Select(p => (p.X, p.Y))]);
            Shadow(c, q, 16, 18, cloth.Shadow.A(.6f));
            Toy(c, q, cloth with { Body = Pal.Mix(cloth.Body, cloth.Lip, .5f), Light = cloth.Body }, 9, 0, false);
        }
        // Drawn last, so the rims cover what lies beneath them. The centres are those that
        // PoolBalls tests, but the radii 54 and 48 are only for the eye: a ball is caught by
        // PoolTable.PocketReach.
        for (int i = 0; i < PoolTable.Pockets.Length; i++) Pocket(c, PoolTable.ToStage(PoolTable.Pockets[i]), PoolTable.IsCorner(i) ? 54 : 48);
    }

    static void Diamond(SKCanvas c, float x, float y)
    {
        using var d = Turned(Block(x, y, 19, 19, 5), 45, x, y);
        Fill(c, d, Pal.Cream.Body);
    }

    static void Pocket(SKCanvas c, Vector2 at, float r)
    {
        // The hole covers all but the outer 15 of the brass: a radius of 54 leaves a ring from 54
        // to 69.
        using (var brass = Circle(at.X, at.Y, r + 15)) Toy(c, brass, Pal.Honey, 8, 0, false);
        using var hole = Circle(at.X, at.Y, r);
        Well(c, hole, Pal.Mix(Pal.Ink.Lip, Pal.Ink.Shadow, .6f), 13);
    }

    /// <summary>Seven seats for what a side has potted; the side on turn wears a white rim.</summary>
    public static void Gutter(SKCanvas c, float x, Hue h, bool turn)
    {
        var r = new SKRect(x, 1742, x + 488, 1858);
        // The rim is 9 larger on each side and goes under the tray, which leaves just its border
        // showing. Its corner radius of 55 is the tray's 46 plus the same 9, so the border keeps
        // its width round the corners.
        if (turn)
        {
            using var rim = Round(SKRect.Inflate(r, 9, 9), 55);
            Fill(c, rim, Pal.Cream.Lip, down: 14);
            Fill(c, rim, SKColors.White);
        }
        using (var tray = Round(r, 46)) Toy(c, tray, h, 15, 0, !turn);
        using (var track = Round(SKRect.Inflate(r, -14, -18), 40)) Well(c, track, Deep(h), 8);
        // The spacing fits seven seats: the last stands at x + 434.6, about as far from the right
        // end as the first from the left. An eighth would fall outside the tray's 488.
        for (int i = 0; i < PoolMatch.PerSide; i++) { using var seat = Circle(x + 53 + i * 63.6f, 1800, 24); Well(c, seat, Pal.Mix(h.Shadow, Pal.Ink.Shadow, .3f), 5); }
    }

    // ------------------------------------------------------------------ balls

    /// <summary>Shadow and colour; the pattern comes between them and <see cref="Shine"/>.</summary>
    public static void Base(SKCanvas c, float r, Hue h, bool shadow = true)
    {
        if (shadow) { using var s = Circle(0, r * .5f, r * .94f); Fill(c, s, Pal.Fern.Shadow.A(.62f), r * .42f); }
        using var p = Circle(0, 0, r);
        // The light's middle lies up and to the left. The farthest point of the rim is about 1.47
        // r from it, so a radius of 1.5 r spreads the four colours over the whole ball.
        using var shade = SKShader.CreateRadialGradient(new(-r * .25f, -r * .4f), r * 1.5f, [Pal.Mix(h.Light, h.Body, .3f), h.Body, Pal.Mix(h.Body, h.Lip, .5f), h.Lip],
            [0, .4f, .8f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shade };
        c.DrawPath(p, paint);
    }

    public static void Shine(SKCanvas c, float r, Hue h)
    {
        using var p = Circle(0, 0, r);
        // Clear as far as .84 r from its middle, then darker towards the lower right rim. The
        // clear stops use the shadow's own colour at zero alpha, so the fade brings in no other
        // tint.
        using (var shade = SKShader.CreateRadialGradient(new(-r * .16f, -r * .3f), r * 1.36f, [h.Shadow.A(0), h.Shadow.A(0), h.Shadow.A(.5f)], [0, .62f, 1], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { IsAntialias = true, Shader = shade }) c.DrawPath(p, paint);
        Bevel(c, p, r * .09f, SKColors.Transparent, h.Light.A(.4f));
        using var window = Turned(Oval(-r * .34f, -r * .46f, r * .29f, r * .17f), -34, -r * .34f, -r * .46f);
        Fill(c, window, SKColors.White.A(.95f), r * .04f);
    }

    /// <summary>
    /// Shared by all balls and kept for good, so Cap and Band must not dispose of them.
    /// </summary>
    static readonly SKPaint cream = new() { Color = Pal.Cream.Body, IsAntialias = true }, ink = new() { Color = Pal.Ink.Lip, IsAntialias = true };

    /// <summary>Red balls carry a band, blue ones an eye, the black one a star: colour is not the only difference, and rolling shows.</summary>
    public static void Pattern(SKCanvas c, float r, BallType type, Quaternion turn)
    {
        if (type == BallType.CueBall) return;
        // A point fixed to the ball, carried along by its turn. Unturned, its z is about .92, so
        // the mark nearly faces the viewer and the opposite one is hidden.
        var pole = Vector3.Transform(Vector3.Normalize(new(.25f, -.3f, .9f)), turn);
        if (type == BallType.RedBall) { Band(c, r, Vector3.Transform(Vector3.Normalize(new(.2f, .9f, .4f)), turn)); return; }
        foreach (var p in new[] { pole, -pole })
        {
            // A cap reaching .44 radians is wholly behind the edge once z falls below -sin .44,
            // about -.43. It must be skipped, not just left to Seen: with the pole pointing
            // straight away, every outline point would be pushed to the rim and the cap would fill
            // the whole ball.
            if (p.Z < -.42f) continue;
            Cap(c, r, p, _ => .44f, 20, cream);
            // Ten points at reaches of .32 and .15 in turn make a star of five spikes, well inside
            // the cream cap of .44.
            if (type == BallType.BlackBall && p.Z > .05f) Cap(c, r, p, i => i % 2 == 0 ? .32f : .15f, 10, ink);
        }
    }

    /// <summary>A shape around a point of the sphere, by its angular reach in each direction; what lies behind the edge ends there.</summary>
    static void Cap(SKCanvas c, float r, Vector3 pole, Func<int, float> reach, int points, SKPaint paint)
    {
        // The pole must have length 1; u and v then span the plane square to it. Near the z axis
        // the cross product with UnitZ would shrink towards zero and couldn't be normalised, so
        // UnitX takes its place.
        var u = Vector3.Normalize(Vector3.Cross(pole, MathF.Abs(pole.Z) > .9f ? Vector3.UnitX : Vector3.UnitZ));
        var v = Vector3.Cross(pole, u);
        var outline = new SKPoint[points];
        for (int i = 0; i < points; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / points);
            // Sine and cosine of the reach: so much of the way goes sideways, so much along the
            // pole, which keeps the point on the sphere.
            var (far, near) = MathF.SinCos(reach(i));
            outline[i] = Seen(r, near * pole + far * (u * cos + v * sin));
        }
        using var path = Build(b => b.AddPoly(outline, true));
        c.DrawPath(path, paint);
    }

    /// <summary>A belt round the sphere; its visible half is one closed shape.</summary>
    static void Band(SKCanvas c, float r, Vector3 axis)
    {
        const int points = 14;
        const float half = .27f;
        // Square to both the axis and the line of sight, so the belt's middle line meets the
        // ball's rim at u and -u. The half circle from one to the other by way of w is the visible
        // half once w points towards the viewer. For an axis straight up, u is (1, 0, 0) and w is
        // turned round to (0, 0, 1).
        var flat = Vector3.Cross(axis, Vector3.UnitZ);
        var u = flat.LengthSquared() < 1e-4f ? Vector3.UnitX : Vector3.Normalize(flat);
        var w = Vector3.Cross(axis, u);
        if (w.Z < 0) w = -w;
        var outline = new SKPoint[2 * points + 2];
        for (int i = 0; i <= points; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / points);
            var middle = MathF.Cos(half) * (u * cos + w * sin);
            outline[i] = Seen(r, middle + MathF.Sin(half) * axis);
            // The second edge is filled in from the end of the array, so the outline goes out
            // along one edge and back along the other. Run the same way, the two would cross.
            outline[^(i + 1)] = Seen(r, middle - MathF.Sin(half) * axis);
        }
        using var path = Build(b => b.AddPoly(outline, true));
        c.DrawPath(path, cream);
    }

    /// <summary>Where a point of the sphere is seen; one behind the edge lies on the edge.</summary>
    static SKPoint Seen(float r, Vector3 p)
    {
        // Stretches the flat part to length 1: (.3, .4) behind the edge becomes (.6, .8). A point
        // exactly behind the middle has no direction and is left alone, which avoids dividing by
        // zero.
        if (p.Z < 0 && p.X * p.X + p.Y * p.Y is > 0 and var flat) p /= MathF.Sqrt(flat);
        // The canvas counts y downwards, hence the minus; .99 keeps the pattern just inside the
        // rim.
        return new(p.X * r * .99f, -p.Y * r * .99f);
    }

    /// <summary>A still ball, for gutters and the card.</summary>
    public static void Ball(SKCanvas c, float x, float y, float r, Hue h, bool shadow = true, float roll = 0)
    {
        c.Save();
        c.Translate(x, y);
        Base(c, r, h, shadow);
        // A hue with another name, such as ivory, counts as the cue ball and gets no pattern.
        var type = h.Name == "Cherry" ? BallType.RedBall : h.Name == "Blueberry" ? BallType.BlueBall : h.Name == "Ink" ? BallType.BlackBall : BallType.CueBall;
        Pattern(c, r, type, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, roll * MathF.PI / 180));
        Shine(c, r, h);
        c.Restore();
    }

    // ------------------------------------------------------------------ cue

    const float CueLength = 900;
    /// <summary>Its tip at 0,0; it runs away to the right.</summary>
    public static SKPath CueShape() => Poly(6, (0, -10), (CueLength, -25), (CueLength, 25), (0, 10));

    /// <summary>
    /// The bars reach 34 to each side while the cue is at most 25, so the caller has to clip to
    /// CueShape, as Card does.
    /// </summary>
    public static void CueMarks(SKCanvas c, Hue side)
    {
        using (var grip = Build(b => b.AddRect(new(CueLength * .5f, -34, CueLength, 34)))) Grade(c, grip, side.Light, side.Body, side.Lip);
        // Comes after the grip because the first ring, from 441 to 456, covers the grip's front
        // edge at 450.
        foreach (float k in new[] { .49f, .53f, .9f }) { using var ring = Build(b => b.AddRect(new(CueLength * k, -34, CueLength * k + 15, 34))); Fill(c, ring, Pal.Honey.Body); }
        using (var ferrule = Build(b => b.AddRect(new(16, -30, 42, 30)))) Fill(c, ferrule, SKColors.White);
        using (var chalk = Build(b => b.AddRect(new(-4, -30, 16, 30)))) Fill(c, chalk, Pal.Sky.Body);
        using (var dark = Svg(Invariant($"M0 9 L{CueLength} 20"))) Line(c, dark, Pal.Wood.Lip.A(.35f), 9);
        using var shine = Svg(Invariant($"M46 -4 L{CueLength} -10"));
        Line(c, shine, SKColors.White.A(.6f), 7);
    }

    /// <summary>The red ball rolls into the pocket.</summary>
    public static void Card(SKCanvas c)
    {
        using (var wood = Build(b => b.AddRect(new(-200, -130, 200, -64))))
        {
            Shadow(c, wood, 10, 14, Pal.Fern.Shadow.A(.6f));
            Wood(c, wood, 9, 16);
        }
        Frames.Small(c, 52, -58, .5f, () => Pocket(c, default, 70));
        Flourish.Trail(c, "M-26 26 L38 -14", 10, 60, SKColors.White, .5f);
        Frames.Small(c, 0, 0, .5f, () =>
        {
            Ball(c, 84, -38, 68, Pal.Cherry, roll: 20);
            Ball(c, 232, 70, 62, Pal.Ink);
            c.Save();
            // The cue runs right from its tip, so 148 degrees sends its butt down to the left and
            // points the tip at the white ball, about 37 short of its rim.
            c.Translate(-150, 118);
            c.RotateDegrees(148);
            // The clip follows Toy, so it trims the marks but not what Toy draws around the shape.
            using (var cue = CueShape()) { Toy(c, cue, Pal.Wood with { Body = Pal.Wood.Light, Light = SKColors.White }, 8); c.ClipPath(cue, SKClipOperation.Intersect, true); CueMarks(c, Pal.Cherry); }
            c.Restore();
            Ball(c, -54, 62, 74, ivory);
        });
    }
}
