/*
 * Paints what the hand must not touch, along with the cage, the cover and the frost that go with
 * it. As with the furniture, a picture is a name built from its varying inputs, a box around its
 * origin and a callback that paints from back to front. Sleep or a flag picks the face, the pose
 * and the colours while the rest of the drawing stays the same. Light alone gives no picture but a
 * set of coats that is built anew from the pulse at each call.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>How awake somebody is.</summary>
enum Sleep { Deep, Peeks, Awake }

/// <summary>All that must not be touched; 0,0 is the middle of what catches.</summary>
static class TrapArt
{
    const float GuardSize = .8f;

    public static Picture Guard(Sleep sleep) => new($"guard {sleep}", new(-130, -165, 130, 130), c =>
    {
        // Puts the origin on the floor under the chair before scaling, so what follows is measured
        // upward from there in unscaled units. The chair's top at -310 ends up at 122 - 248 =
        // -126. Both stay in force to the end of the drawing.
        c.Translate(0, 122);
        c.Scale(GuardSize);
        using (var sh = Oval(0, 0, 130, 22)) Fill(c, sh, Pal.Ink.Shadow.A(.45f), 18);
        using (var back = Round(new(-120, -310, 120, -40), 56)) Toy(c, back, Pal.Cherry, 12);
        foreach (int k in new[] { -1, 1 }) { using var arm = Block(k * 118, -90, 62, 136, 28); Toy(c, arm, Pal.Cherry, 12); }
        using (var seat = Block(0, -68, 190, 84, 26)) Toy(c, seat, Pal.Cherry with { Body = Pal.Mix(Pal.Cherry.Body, Pal.Cherry.Light, .4f) }, 12);
        // Painted after the chair so that he sits in front of it. Only deep sleep lets the head
        // nod.
        Cast.Draw(c, 0, 6, 330, Cast.Guard, Pose.Sit() with { Nod = sleep == Sleep.Deep ? 9 : 0 },
            sleep switch { Sleep.Deep => Feel.Sleepy, Sleep.Peeks => Feel.Worried, _ => Feel.Angry }, ground: false);
    });

    public static Picture Dog(Sleep sleep, Hue coat) => new($"sleeping dog {sleep} {coat.Name}", new(-110, -75, 115, 70), c =>
    {
        c.Translate(-4, 2);
        c.Scale(.84f);
        // A wood-coloured coat has a fifth of Tangerine mixed into its body colour. The ears below
        // take their colours from the coat itself, so the mix doesn't reach them.
        var fur = coat.Name == Pal.Wood.Name ? Pal.Wood with { Body = Pal.Mix(Pal.Wood.Body, Pal.Tangerine.Body, .2f) } : coat;
        using (var sh = Oval(0, 40, 110, 18)) Fill(c, sh, Pal.Ink.Shadow.A(.45f), 16);
        using (var tail = Tube(Svg("M86 20 Q126 16 118 -16"), 20)) Toy(c, tail, fur, 4, 0, false);
        using (var body = Svg("M-40 40 C-60 -40 20 -64 66 -40 C112 -16 110 44 78 44 Z")) Toy(c, body, fur, 7, 0, false);
        // An awake dog lifts its head by 20. Body and tail are already painted and stay down;
        // head, snout, eyes and ears move together until the shift is taken back.
        float up = sleep == Sleep.Awake ? -20 : 0;
        c.Translate(0, up);
        using (var head = Oval(-48, 4, 58, 46)) Toy(c, head, fur, 7, 0, false);
        using (var snout = Oval(-52, 22, 34, 22)) Toy(c, snout, Pal.Cream, 4, 0, false);
        using (var nose = Oval(-52, 12, 12, 8)) Fill(c, nose, Pal.Ink.Lip);
        if (sleep == Sleep.Awake) { using var mouth = Oval(-52, 32, 14, 9); Fill(c, mouth, Pal.Cherry.Lip); }
        foreach (int k in new[] { -1, 1 })
        {
            // Awake, the ears rise by a further 12 on top of the head's 20, and swing out by 50
            // degrees instead of 14, mirrored by k.
            using var ear = Turned(Oval(-48 + k * 52, -4 + up * .6f, 17, 34), k * (sleep == Sleep.Awake ? -50 : -14), -48, 0);
            Toy(c, ear, coat with { Body = coat.Lip, Light = coat.Body, Lip = coat.Shadow }, 4, 0, false);
            // Peeking opens only the eye with k = 1, the one on the right.
            bool open = sleep == Sleep.Awake || sleep == Sleep.Peeks && k == 1;
            if (open) { using SKPath white = Circle(-48 + k * 22, -8, 12), ink = Circle(-48 + k * 22 + 2, -7, 7); Fill(c, white, SKColors.White); Fill(c, ink, Pal.Ink.Lip); }
            else { using var e = Svg($"M{-48 + k * 22 - 9} -10 q9 9 18 0"); Line(c, e, Pal.Ink.Lip, 6); }
        }
        // Takes the lift back, so the collar stays at the same place on the body in each state.
        c.Translate(0, -up);
        using var collar = Svg("M-2 34 Q10 22 10 2");
        Line(c, collar, Pal.Cherry.Body, 13);
    });

    public static Picture Bomb(bool awake) => new($"room bomb {awake}", Box(0, -6, 150, 170), c =>
    {
        const float r = 54;
        using (var sh = Oval(0, 52, 52, 14)) Fill(c, sh, Pal.Ink.Shadow.A(.5f), 14);
        // The fuse starts about .89 r from the middle, inside the ball, so its foot is hidden by
        // the rim and ball painted after it.
        using var fuse = Svg(Invariant($"M{r * .4f} {-r * .8f} q{r * .2f} {-r * .6f} {r * .62f} {-r * .42f}"));
        // The dark line of 13 under the light one of 7 leaves a border of 3 on both sides.
        Line(c, fuse, Pal.Wood.Shadow, 13);
        Line(c, fuse, Pal.Wood.Light, 7);
        // Sticks out 4 beyond the ball and shows as a thin light ring around it.
        using var rim = Circle(0, 0, r + 4);
        Fill(c, rim, Pal.Ink.Light);
        Ball(c, 0, 0, r, awake ? Pal.Cherry : Pal.Ink, false);
        Face(c, 0, 5, r * .82f, awake ? Mood.Wow : Mood.Sleepy, SKColors.White);
    });

    public static Picture Post { get; } = new("light post", Box(0, 0, 64, 94), c =>
    {
        using var post = Round(new(-30, -42, 30, 36), 18);
        Toy(c, post, Pal.Steel, 10);
        using var eye = Circle(0, -2, 15);
        Well(c, eye, Pal.Cherry.Body, 4);
    });

    /// <summary>Falls over a thief; the ground between his feet is 0,0. The bars leave his face free.</summary>
    public static Picture Cage { get; } = new("cage", new(-150, -430, 150, 40), c =>
    {
        var iron = Pal.Steel with { Body = Pal.Mix(Pal.Steel.Body, Pal.Steel.Lip, .55f) };
        using (var sh = Oval(0, 12, 140, 24)) Fill(c, sh, Pal.Ink.Shadow.A(.45f), 16);
        // The inner bars at -72 and 72 are 20 wide, which leaves 124 free between them. Their ends
        // at -376 and -4 lie behind the top and foot, so those have to be painted later.
        foreach (int x in new[] { -118, -72, 72, 118 }) { using var bar = Block(x, -190, 20, 372, 10); Line(c, bar, iron.Shadow.A(.5f), 5); Toy(c, bar, iron, 5, 0, false); }
        using (var ring = Circle(0, -402, 17)) Line(c, ring, iron.Lip, 10);
        using (var top = Block(0, -376, 276, 42, 19)) Toy(c, top, iron, 10, 0, false);
        using var foot = Block(0, 8, 276, 34, 16);
        Toy(c, foot, iron, 10, 0, false);
    });

    /// <summary>
    /// Only the first coat answers to the pulse: 0 gives an alpha of .16, .5 gives .2 and 1 gives
    /// .24.
    /// </summary>
    public static Coat[] Light(float pulse) =>
        [new(Pal.Cherry.Body.A(.16f + .08f * pulse), 4.4f), new(Pal.Cherry.Body.A(.28f), 2.4f), new(Pal.Cherry.Body), new(Pal.Cherry.Light, .4f)];

    public static Picture Pool(float w, float h) => new(Invariant($"pool {w:0}x{h:0}"), Box(0, 0, w, h), c =>
    {
        float r = MathF.Min(w, h) * .45f;
        // The border is 12 wider on each side, and its corner radius grows by the same 12, so it
        // runs evenly around the water. For 200 by 100 the radii are 45 and 57. It lies outside
        // the box, within the Margin of 30.
        using (var edge = Block(0, 0, w + 24, h + 24, r + 12)) Toy(c, edge, Pal.Steel, 8);
        using var water = Block(0, 0, w, h, r);
        Well(c, water, Pal.Mix(Pal.Sky.Body, Pal.Blueberry.Body, .35f), 10);
        c.Save();
        c.ClipPath(water, SKClipOperation.Intersect, true);
        // Remainders spread the waves the same way each time: w = 200 starts them at 0, 83, 166,
        // 49 and 132 from the left. A wave is 48 long and may pass the right edge, where the clip
        // ends it.
        for (int i = 0; i < 5; i++) { using var wave = Svg(Invariant($"M{-w / 2 + i * 83 % w} {-h / 2 + 26 + i * 47 % (h - 40)} q12 -10 24 0 t24 0")); Line(c, wave, SKColors.White.A(.55f), 6); }
        c.Restore();
    }) { Margin = 30 };

    /// <summary>
    /// Letters grow by 15 with the number, 40 for 0 and 70 for 2, while the box stays the same.
    /// </summary>
    public static Picture Z(int number) => new($"snore {number}", Box(0, 0, 80, 90), c => Title(c, "z", 0, 0, 40 + number * 15, SKColors.White, Pal.Sky.Light, Pal.Ink.Lip, rim: .24f)) { Margin = 8 };

    /// <summary>Covers a trap until the hand comes near.</summary>
    public static Picture Cover { get; } = new("dust sheet", Box(0, 0, 230, 190), c =>
    {
        using (var sh = Oval(0, 74, 106, 18)) Fill(c, sh, Pal.Ink.Shadow.A(.45f), 16);
        using var sheet = Svg("M-88 70 C-96 0 -70 -78 0 -80 C70 -78 96 0 88 70 Q76 84 60 70 Q44 58 30 72 Q14 86 0 72 Q-14 58 -30 72 Q-46 86 -60 70 Q-74 58 -88 70 Z");
        Toy(c, sheet, Pal.Cream, 9, 0, false);
        using var folds = Svg("M-44 -40 Q-54 10 -50 48 M6 -60 Q2 0 8 50 M50 -36 Q58 10 54 46");
        Line(c, folds, Pal.Cream.Lip.A(.7f), 7);
        Title(c, "?", 0, -2, 84, SKColors.White, Pal.Honey.Light, Pal.Ink.Lip, rim: .2f);
    });

    /// <summary>Frost over whatever the freeze has stopped.</summary>
    public static Picture Ice(float w, float h) => new(Invariant($"ice {w:0}x{h:0}"), Box(0, 0, w, h), c =>
    {
        using var block = Block(0, 0, w, h, 34);
        Fill(c, block, Pal.Sky.Light.A(.42f));
        // The blue line is wider than the white one over it, so 4 of blue shows on either side.
        // Its outer half goes 7.5 beyond the box, within the Margin of 12.
        Line(c, block, Pal.Sky.Body.A(.8f), 15);
        Line(c, block, SKColors.White.A(.95f), 7);
        // The glints are placed from the corners with fixed lengths, two at the upper left and one
        // at the lower right, so they don't stretch with the block.
        using var shine = Svg(Invariant($"M{-w / 2 + 18} {-h / 2 + 52} l34 -34 M{-w / 2 + 20} {-h / 2 + 78} l58 -58 M{w / 2 - 20} {h / 2 - 46} l-26 26"));
        Line(c, shine, SKColors.White.A(.85f), 8);
    }) { Margin = 12 };
}
