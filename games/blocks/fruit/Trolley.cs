/*
 * After each step the trolley follows the GameManager's SpawnLoc with a lag and a lean, and takes
 * the held fruit or booster along. It then compares the next kind and the held object with those
 * it showed last, and changes window or claws only if they differ. AimDots reads the same
 * GameManager while painting, to find where the held thing would land.
 */
using static Tessarine.Engine.Kit;
using static System.FormattableString;

namespace Tessarine.Games.Blocks.Fruits;

/// <summary>Runs along the rail: the next fruit behind its window, the held one in its claws, white dots to where it will fall.</summary>
public sealed class Trolley : Component
{
    /// <summary>
    /// Held is 163 stage units, from the trolley's middle down to the middle of what it holds.
    /// </summary>
    const float Y = 246, Held = 409 - Y;
    /// <summary>A sudden way is made up for so quickly: this share is left after a step.</summary>
    const float LagKept = .55f;
    /// <summary>Swings so many degrees behind the pointer, one for each so many units of haste.</summary>
    const float Swing = 6, Haste = 9;
    const float Opens = .08f, Open = 20;

    readonly SceneObject[] claws = new SceneObject[2];
    SceneObject body = null!;
    Sprite next = null!;
    /// <summary>
    /// Null at first, so the first late step fills the window.
    /// </summary>
    FruitType? shownNext;
    SceneObject? seen;
    float clawsFor, x, lag, lean;

    public required GameManager MyGM { get; set; }

    protected override void OnCreated() => body = Object.AddStaged(o =>
    {
        foreach (int side in new[] { -1, 1 })
            claws[side < 0 ? 0 : 1] = o.Add("claw", side * 40, 54, c => { c.Order = -20; c.Add<Sprite>(); });
        o.Add("dots", d => d.Order = -30).Add(new AimDots { MyGM = MyGM });
        o.Add("box", b =>
        {
            b.Order = 500;
            b.Show(new("fruit trolley", Box(0, 0, 178, 150), Paint));
            next = b.Add("next", 0, 10, n => n.Order = 1).Add<Sprite>();
            b.Add("glass", g => g.Order = 2).Show(new("fruit trolley glass", Box(0, 6, 110, 110), c =>
            {
                using var glass = Circle(0, 6, 52);
                Line(c, glass, SKColors.White, 7);
                using var light = Build(q => q.AddArc(Box(0, 6, 84, 84), 200, 50));
                Line(c, light, SKColors.White.A(.9f), 7);
            }) { Margin = 4 });
        });
    });

    static void Paint(SKCanvas c)
    {
        using var p = Block(0, 0, 178, 150, 58);
        Toy(c, p, Pal.Guava, 17);
        using var shine = Block(0, -59, 96, 11, 5);
        Fill(c, shine, SKColors.White.A(.5f));
        using var window = Circle(0, 6, 52);
        Well(c, window, Pal.Mix(Pal.Guava.Light, SKColors.White, .55f), 7);
    }

    protected override void OnLateStep()
    {
        // The lag shrinks by steps, not by time, so it must not go on while time stands still.
        if (Time.Delta > 0) Follow();
        if (shownNext != MyGM.NextFuitIndex) ShowNext();
        var held = MyGM.Held.OrGone();
        // Grip starts tweens, so it runs at a change only; otherwise they would begin again at
        // every step.
        if (held == seen) return;
        seen = held;
        Grip(held);
    }

    void Follow()
    {
        var at = MyGM.SpawnLoc;
        // Kept in stage units. A jump of 100 to the right gives -100, so the trolley is still
        // drawn at its old place, then -55, then about -30.
        lag = lag * LagKept + (x - at.X) * Jar.Unit;
        x = at.X;
        lean += (Math.Clamp(lag / Haste, -Swing, Swing) - lean) * .3f;
        // Ends the endless approach to 0. From rest it also swallows targets below a third of a
        // degree, as one step covers just .3 of the way.
        if (MathF.Abs(lean) < .1f) lean = 0;
        Object.Position = new(x + lag / Jar.Unit, Jar.Height(Y));
        Object.Turn = -lean;
        // A fruit is shifted by its look alone and its position is left as it is; a booster has
        // its position moved.
        if (MyGM.currentFruit is { } fruit)
        {
            // hangs from the box
            var (sin, _) = MathF.SinCos(lean * MathF.PI / 180);
            // The lean carries the hanging fruit sideways as well: 6 degrees over 163 units make
            // about 17.
            fruit.Look.Lag = new(lag - sin * Held, 0);
            fruit.Object.Turn = -lean;
        }
        else if (MyGM.Held is { } thing) thing.Position = at + new Vector2(lag / Jar.Unit, 0);
    }

    void ShowNext()
    {
        var (kind, theme) = (MyGM.NextFuitIndex, Static.theme);
        shownNext = kind;
        next.Picture = new($"next {theme} {kind}", Box(0, 0, 96, 96), c => ObjectDataSO.Draw(c, theme, kind, 0, 0, 36, Mood.Happy)) { Margin = 4 };
        next.Object.Scale = new(.3f);
        next.Object.ScaleTo(1, .25f).Eased(Eases.OutBack);
    }

    /// <summary>The claws open for what falls, and close round what has come.</summary>
    void Grip(SceneObject? held)
    {
        // In stage units; a booster is gripped as if its radius were 50.
        float r = held?.Get<Fruit>() is { } fruit ? ObjectDataSO.Radius(fruit.MyType) : held != null ? 50 : 0;
        for (int i = 0; i < 2; i++)
        {
            int side = i == 0 ? -1 : 1;
            if (held == null) { claws[i].TurnTo(-side * Open, Opens).Eased(Eases.OutQuad); continue; }
            if (r != clawsFor) claws[i].Need<Sprite>().Picture = Claw(side, r);
            claws[i].TurnTo(0, .2f).Eased(Eases.OutBack);
        }
        // Set after the loop, or the second claw would keep its old picture. An empty grip leaves
        // it, so the same size needs no new picture.
        if (held != null) clawsFor = r;
    }

    static Picture Claw(int side, float r) => new($"fruit claw {side} {r:0}", Box(0, 0, 2 * r + 120, 2 * r + 240), c =>
    {
        // Takes back the claw's own offset, so the path can be written from the trolley's middle.
        c.Translate(-side * 40, -54);
        // Invariant keeps the decimal point in every culture, as the path needs. For the right
        // claw and r = 50 the arm runs from 40, 54 to 52.5, 169.
        using var arm = Tube(Svg(Invariant($"M{side * 40} 54 Q{side * (r + 44)} {Held - r * .8f} {side * (r * .97f + 4)} {Held + r * .12f}")), 24);
        Toy(c, arm, Pal.Tangerine, 6, 0, false);
    }) { Margin = 8 };

    /// <summary>From what is held down to where it would touch first; the knife stops at nothing.</summary>
    sealed class AimDots : Drawer
    {
        const float Apart = 46, Gap = 34, BoosterRadius = .5f;
        static readonly Picture dot = new("aim dot", Box(0, 0, 20, 20), c =>
        {
            using var d = Circle(0, 0, 9);
            Fill(c, d, Pal.Sky.Lip.A(.3f), 6);
            Fill(c, d, SKColors.White);
        }) { Margin = 6 };

        public required GameManager MyGM { get; set; }
        protected override bool FadesItself => true;

        protected override void Paint(SKCanvas c)
        {
            if (MyGM.Held == null) return;
            float r = MyGM.currentFruit?.raduis ?? BoosterRadius, land = Jar.Floor + r, x = MyGM.SpawnLoc.X;
            if (MyGM.currentKnife == null) foreach (var f in MyGM.Released)
            {
                float reach = f.raduis + r, aside = f.Object.X - x;
                // Two circles touch when their middles are reach apart: with reach 1 and aside .6
                // the held one stops .8 above the other. The highest such place wins over the
                // floor.
                if (MathF.Abs(aside) < reach) land = MathF.Max(land, f.Object.Y + MathF.Sqrt(reach * reach - aside * aside));
            }
            // Height grows upward but the canvas downward, hence the subtraction. The dots begin
            // below the held thing and end short of its lower edge at landing; if that leaves no
            // room, none are drawn.
            float from = Held + r * Jar.Unit + Gap, to = Held + (GameManager.YSpawnPosition - land) * Jar.Unit + r * Jar.Unit - Gap / 2;
            for (float y = from; y < to; y += Apart) Session.Pictures.Draw(c, dot, 0, y, Alpha * (1 - .5f * (y - from) / 1100));
        }
    }
}
