/*
 * Paints glass, lip, cork and the marks on the shelf as pictures in the bottle's own coordinates:
 * x 0 is its middle, the foot is near y 0 and up is negative. Front chooses between two pictures
 * of the wall, both painted by Wall. Card stands apart: it draws small tubes straight onto the
 * canvas it is given and shares the Ring hue with the lip.
 */
using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Bottles;

/// <summary>The still parts of a bottle, each painted once.</summary>
static class BottleArt
{
    /// <summary>
    /// Must stand above the pictures that take it: static fields are set in the order of the text,
    /// and a picture built earlier would get an empty rectangle.
    /// </summary>
    public static readonly SKRect Bounds = new(-90, -528, 90, 6);
    static readonly Hue Ring = new("Glass", SKColors.White, Pal.Sky.Light, Pal.Sky.Body, Pal.Sky.Shadow);

    public static readonly Picture AirShadow = new("bottle air shadow", Bounds, c => { using var o = BottleShape.Outer(); Kit.Fill(c, o, Pal.Ink.Shadow.A(.45f), 40); });

    public static readonly Picture Back = new("bottle back", Bounds, c =>
    {
        using var o = BottleShape.Outer();
        Kit.Fill(c, o, Pal.Sky.Light.A(.26f));
        Kit.Fill(c, BottleShape.Inner, Pal.Ink.Lip.A(.22f));
    });

    /// <summary>The wall with its lights. They stay on the upper side of a bottle that lies to the left.</summary>
    public static Picture Front(bool lyingLeft) => lyingLeft ? frontLying : front;
    static readonly Picture front = new("bottle front", Bounds, c => Wall(c, false)), frontLying = new("bottle front lying", Bounds, c => Wall(c, true));

    static void Wall(SKCanvas c, bool lyingLeft)
    {
        var inner = BottleShape.Inner;
        // a round body: the glass darkens to both sides
        using (var shade = SKShader.CreateLinearGradient(new(-71, 0), new(71, 0),
            [Pal.Ink.Lip.A(.34f), Pal.Ink.Lip.A(0), SKColors.White.A(.14f), Pal.Ink.Lip.A(0), Pal.Ink.Lip.A(.38f)], [0, .2f, .36f, .66f, 1], SKShaderTileMode.Clamp))
        using (var paint = new SKPaint { IsAntialias = true, Shader = shade }) c.DrawPath(inner, paint);
        Kit.Bevel(c, inner, 12, SKColors.Transparent, Pal.Ink.Lip.A(.25f));
        using var outer = BottleShape.Outer();
        // Outer less inner leaves the thickness of the glass alone, so this white does not veil
        // the liquid.
        using var wall = outer.Op(inner, SKPathOp.Difference)!;
        Kit.Fill(c, wall, SKColors.White.A(.38f));
        Kit.Line(c, outer, SKColors.White.A(.92f), 5);
        Kit.Line(c, inner, SKColors.White.A(.3f), 4);
        // Turned a quarter to the left, the bottle's right side is on top, so the lights move from
        // x -52 to 52; turned to the right, its left side is on top and they stay.
        int side = lyingLeft ? -1 : 1;
        Light(c, -52 * side, -226, 15, 250, .62f);
        Light(c, -52 * side, -72, 15, 22, .62f);
        // Left out when lying left, as the main light at 52 already covers that place.
        if (!lyingLeft) Light(c, 56, -250, 8, 180, .34f);
    }

    static void Light(SKCanvas c, float x, float y, float width, float height, float strength)
    {
        using var p = Kit.Block(x, y, width, height, width / 2);
        Kit.Fill(c, p, SKColors.White.A(strength));
    }

    public static readonly Picture Lip = new("bottle lip", Kit.Box(0, -510, 130, 40), c =>
    {
        using var lip = Kit.Block(0, -510, 124, 26, 13);
        Kit.Toy(c, lip, Ring, 5, 0, false);
        using var gloss = Kit.Block(-14, -515, 64, 6, 3);
        Kit.Fill(c, gloss, SKColors.White.A(.9f));
    });

    public static readonly Picture Cork = new("bottle cork", Kit.Box(0, -523, 150, 160), c =>
    {
        // Tapers from 96 wide to 72, and its lower end at -470 reaches below the lip at -510, so
        // it seems to sit in the neck.
        using var cork = Kit.Poly(12, (-48, -576), (48, -576), (36, -470), (-36, -470));
        // where shelves are close it stands before a plank of its own colour
        Kit.Fill(c, cork, Pal.Wood.Shadow, 12);
        Kit.Toy(c, cork, Pal.Wood, 5, 0, false);
        foreach (var (x, y) in new[] { (-24f, -554f), (8f, -542f), (-6f, -484f), (27f, -560f) })
            using (var pore = Kit.Oval(x, y, 6, 4)) Kit.Fill(c, pore, Pal.Wood.Lip.A(.6f));
    });

    public static Picture Mark(Hue hue) => new($"bottle mark {hue.Name}", Kit.Box(0, 0, 56, 56), c => StackArt.Mark(c, hue, 0, 0, 23));

    // ------------------------------------------------------------------ on the shelf

    public static readonly Picture Foot = new("bottle foot", Kit.Box(0, 4, 192, 40), c => { using var s = Kit.Oval(0, 4, 96, 20); Kit.Fill(c, s, Pal.Wood.Shadow.A(.75f), 16); });
    /// <summary>
    /// Fades in as the bottle goes away, while the foot's shadow fades out; BottleController sets
    /// both by the distance.
    /// </summary>
    public static readonly Picture Seat = new("bottle seat", Kit.Box(0, 2, 168, 40), c => { using var s = Kit.Oval(0, 2, 84, 20); Kit.Well(c, s, Pal.Mix(Pal.Wood.Lip, Pal.Wood.Body, .3f), 7); });

    public static readonly Picture Glint = new("bottle glint", Kit.Box(0, 0, 48, 48), c => StackArt.Glint(c, 22, SKColors.White));

    // ------------------------------------------------------------------ on the hub's card

    public static void Card(SKCanvas c)
    {
        Services.GamePicture.Floor(c, Pal.Blueberry, 68);
        c.Translate(12, 0);
        Tube(c, -88, 14, Pal.Cherry, Pal.Honey, Pal.Sky);
        Tube(c, -16, 14, Pal.Honey, Pal.Honey);
        // Runs from the mouth of the leaning tube, near 4,-66 once turned, to y 24 in the middle
        // tube, just under its surface at 14 + 6 = 20.
        using var line = Kit.Svg("M10 -66 Q-14 -66 -15 -44 L-16 24");
        using var pour = Kit.Tube(line, 13);
        Kit.Fill(c, pour, Pal.Honey.Body);
        // Adds to the shift of 12 above, and the turn then holds for what follows; the stream is
        // drawn before, so the leaning tube covers its start.
        c.Translate(68, -32);
        c.RotateDegrees(-62);
        Tube(c, 0, 0, Pal.Fern, Pal.Guava, Pal.Honey);
    }

    static void Tube(SKCanvas c, float x, float y, params Hue[] layers)
    {
        c.Save();
        c.Translate(x, y);
        using var t = Kit.Svg("M-25 -72 L25 -72 L25 50 Q25 76 0 76 Q-25 76 -25 50 Z");
        Kit.Shadow(c, t, 7, 10, Pal.Ink.Shadow.A(.35f));
        Kit.Fill(c, t, SKColors.White.A(.45f));
        // A second save, so that the clip ends before the rim, which is wider than the tube.
        c.Save();
        c.ClipPath(t, SKClipOperation.Intersect, true);
        // Layers are 36 high and stack upwards from 78, just below the outline's end at 76: three
        // have their tops at 42, 6 and -30.
        float bottom = 78;
        foreach (var h in layers)
        {
            // Reaches 1 into the layer below, so no gap shows between them, and leaves the lower
            // part of that one's light oval in sight.
            using var layer = Kit.Build(q => q.AddRect(new(-30, bottom - 36, 30, bottom + 1)));
            Kit.Grade(c, layer, h.Body, h.Body, Pal.Mix(h.Body, h.Lip, .3f));
            using var top = Kit.Oval(0, bottom - 36, 26, 5);
            Kit.Fill(c, top, h.Light);
            bottom -= 36;
        }
        c.Restore();
        Kit.Glass(c, t, 6);
        using var rim = Kit.Block(0, -74, 64, 16, 8);
        Kit.Toy(c, rim, Ring, 4, 0, false);
        c.Restore();
    }
}
