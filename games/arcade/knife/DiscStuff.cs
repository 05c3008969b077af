/*
 * Pairs each material's look with the sounds of a blade hitting it. Of picks the material for a
 * stage, Face gives its picture, and Hit gives the clip for the number of blades that already
 * stick. Wood is painted by DiscArt.PaintWood; the other four go through Slab, which lays rim and
 * face and runs their pattern inside a clip. The materials are made once, together with their
 * clips, and do not change afterwards.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Arcade.Knives;

/// <summary>What the discs are made of: each boss that is beaten brings another stuff. It changes how they look and sound, never how they turn.</summary>
sealed record DiscStuff(string Name, Hue Edge, Action<SKCanvas> Paint, Func<Pitch, Clip> Sound)
{
    const float R = DiscArt.Radius;
    /// <summary>Sounds of a stage rise with each blade that sticks.</summary>
    const int Steps = 12;

    /// <summary>
    /// The order is the order of play: the first serves the first BossesApart stages, and after the
    /// last it starts over. Names go into the names of pictures, so they have to differ.
    /// </summary>
    static readonly DiscStuff[] all =
    [
        new("wood", DiscArt.Bark, DiscArt.PaintWood, p =>
            new($"BladeInWood{p}", s => s.Thud(new Pitch(98), .16f).Wood(p, .14f, .9f).Felt(.04f, .5f, 2200).At(.015f).Wood(p.Up(24), .12f, .65f).Loud(-22))),
        new("cheese", Pal.Tangerine, Cheese, p => new($"BladeInCheese{p}", s => s.Thud(new Pitch(110), .14f).Pop(p.Up(12), .09f, .8f).Felt(.07f, .8f, 1200).Loud(-19))),
        new("cake", Pal.Guava, Cake, p => new($"BladeInCake{p}", s => s.Thud(new Pitch(92), .14f).Felt(.1f, .9f, 900).Marimba(p.Up(12), .2f, .6f).Loud(-19))),
        new("ice", Pal.Sky, Ice, p => new($"BladeInIce{p}", s => s.Thud(new Pitch(130), .1f).Bell(p.Up(24), .25f, .6f).Felt(.05f, .6f, 3600).Loud(-19))),
        new("gold", Pal.Honey, Gold, p =>
            new($"BladeInGold{p}", s => s.Thud(new Pitch(98), .12f).Strike(p.Up(19), .3f, .6f, .003f, new(1, 1, .12f), new(2.76f, .4f, .08f)).Felt(.03f, .4f, 2600).Loud(-19))),
    ];

    /// <summary>
    /// Built once per material, each clip 5 percent higher than the one before: 147 for the first,
    /// about 251 for the twelfth. A copy made by a with expression would keep these clips even if
    /// it were given another Sound.
    /// </summary>
    readonly Clip[] hits = [.. Enumerable.Range(0, Steps).Select(i => Sound(new Pitch(147 * MathF.Pow(1.05f, i))))];
    /// <summary>
    /// From the twelfth clip on the sound no longer rises: 11 and anything above give the last one.
    /// </summary>
    public Clip Hit(int stuck) => hits[Math.Clamp(stuck, 0, Steps - 1)];

    public static DiscStuff Of(int stage) => all[stage / StageTable.BossesApart % all.Length];

    public Picture Face => new($"disc {Name}", Box(0, 0, 2 * R + 16, 2 * R + 16), Paint) { Margin = 4 };

    /// <summary>A thick round slab with its rim; what it is made of comes on top, inside.</summary>
    static void Slab(SKCanvas c, Hue rim, Hue face, Action inside)
    {
        using SKPath outer = Circle(0, 0, R), inner = Circle(0, 0, R - 26);
        Grade(c, outer, Pal.Mix(rim.Body, rim.Light, .3f), rim.Body);
        Bevel(c, outer, 8, rim.Light.A(.6f), rim.Lip.A(.5f));
        Grade(c, inner, Pal.Mix(face.Light, face.Body, .35f), face.Body);
        c.Save();
        // The patterns may run over the edge: the cracks in Ice go out to R, 276, and are cut here
        // at 250.
        c.ClipPath(inner, SKClipOperation.Intersect, true);
        inside();
        c.Restore();
    }

    static void Cheese(SKCanvas c) => Slab(c, Pal.Tangerine, Pal.Honey, () =>
    {
        foreach (var (a, far, r) in new[] { (20f, 150f, 46f), (80, 205, 26), (135, 120, 34), (180, 200, 40), (232, 150, 24), (262, 70, 38), (300, 190, 48), (340, 225, 20), (0, 30, 22) })
        {
            var (x, y) = At(0, 0, far, a);
            using var hole = Circle(x, y, r);
            Well(c, hole, Pal.Mix(Pal.Honey.Lip, Pal.Honey.Body, .45f), r * .22f);
        }
    });

    static void Cake(SKCanvas c) => Slab(c, Pal.Wood, Pal.Cream, () =>
    {
        // An even number of points, so far and near ones alternate all the way round and make 18
        // lobes.
        using (var icing = Poly(30, [.. Enumerable.Range(0, 36).Select(i => At(0, 0, i % 2 == 0 ? 214 : 176, i * 10))])) Toy(c, icing, Pal.Guava, 8, 0, false);
        Hue[] sugar = [Pal.Honey, Pal.Sky, Pal.Fern, Pal.Cream];
        for (int i = 0; i < 30; i++)
        {
            // Spreads the grains without chance, between 66 and 175 from the middle: i = 4 gives
            // 66 + 148 % 110 = 104 at 188 degrees. They stay clear of the cream, which has radius
            // 50.
            var (x, y) = At(0, 0, 66 + i * 37 % 110, i * 47);
            using var grain = Turned(Block(x, y, 26, 9, 4.5f), i * 71, x, y);
            Fill(c, grain, sugar[i % sugar.Length].Body);
        }
        using (var cream = Circle(0, 0, 50)) Toy(c, cream, Pal.Cream, 8);
        using (var cherry = Circle(0, -4, 30)) Toy(c, cherry, Pal.Cherry, 6);
    });

    static void Ice(SKCanvas c) => Slab(c, Pal.Sky, Pal.Sky with { Light = SKColors.White, Body = Pal.Sky.Light }, () =>
    {
        foreach (var (a, bend) in new[] { (12f, 22f), (74, -18), (131, 26), (196, -24), (251, 16), (318, -20) })
        {
            // The crack runs from the middle to the rim at a, with a knee at 130 that is bend
            // degrees off: 12 and 22 put the knee at 34 degrees.
            var ((x, y), (mx, my)) = (At(0, 0, R, a), At(0, 0, 130, a + bend));
            using var crack = Build(b => { b.MoveTo(0, 0); b.LineTo(mx, my); b.LineTo(x, y); });
            Line(c, crack, Pal.Sky.Body.A(.7f), 9);
            Line(c, crack, SKColors.White, 5);
        }
        foreach (var (a, far, r) in new[] { (45f, 150f, 15f), (160, 90, 10), (222, 180, 18), (285, 120, 12), (100, 200, 11) })
        {
            var (x, y) = At(0, 0, far, a);
            using var bubble = Circle(x, y, r);
            Fill(c, bubble, SKColors.White.A(.75f));
        }
    });

    static void Gold(SKCanvas c) => Slab(c, Pal.Honey with { Body = Pal.Honey.Lip }, Pal.Honey, () =>
    {
        using (var ring = Circle(0, 0, 206)) { Line(c, ring, Pal.Honey.Lip, 14); Line(c, ring, Pal.Honey.Light, 5); }
        for (int i = 0; i < 24; i++)
        {
            var (x, y) = At(0, 0, 228, i * 15);
            using var stud = Circle(x, y, 8);
            Toy(c, stud, Pal.Honey, 3, 0, false);
        }
        using var star = StarPath(0, 0, 150);
        Fill(c, star, Pal.Mix(Pal.Honey.Body, Pal.Honey.Lip, .35f));
        // Dark comes before light here, the other way round than in Slab, so the star looks
        // pressed into the gold.
        Bevel(c, star, 9, Pal.Honey.Shadow.A(.45f), SKColors.White.A(.7f));
    });
}
