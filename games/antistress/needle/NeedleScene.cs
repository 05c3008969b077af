/*
 * Registers the game and lays out its table. Build creates the controller first and then hands it
 * the candy's place, the row of freed shapes, the needle and the strip. All of these must be set
 * before the controller's OnStart, which spawns the first candy and uses them at once. The Order
 * numbers, not the order of adding, stack the objects, from the candy at 100 to the strip at 1000.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Needle;

/// <summary>Honeycomb candy with a shape pressed into it: trace the outline, and the pieces round it snap off.</summary>
public static class NeedleScene
{
    const string Title = "Candy Needle";
    /// <summary>The table within its frame: the needle stays on it.</summary>
    internal static readonly SKRect Inside = new(58, 208, 1022, 1522);

    public static GameRecord Record => ToyScene.Record(GameName.MurrowelCandyCutting, Title, Pal.Fern, NeedleArt.Card, Build);

    static void Build(Scene scene) => ToyScene.Lay(scene, Title, new("MurrowelCandyCutting", "MurrowelCandyCuttingLevel") { Unlock = "Candy" }, (toy, frame) =>
    {
        toy.Add("table").Show(new("needle table", new(40, 190, 1040, 1560), Table));
        var controller = toy.Add(new MurrowelGameController { Toy = frame });
        toy.Add("candy place", o => { o.Order = 100; controller.SpawnPOint = o; });
        toy.Add("freed", o => { o.Order = 600; controller.Freed = o.Add<Onlookers>(f => (f.First, f.Apart) = (new(206, 346), new(166, 0))); });
        toy.Add("glint", o => { o.Order = 800; o.Add(new Glint { Controller = controller }); });
        toy.Add("dots", o =>
        {
            o.Order = 700;
            // The controller's Dot asks the pool for these very names: P_2 for a green dot, P_3
            // for a red one.
            o.Add<ObjectsPooling>(p => p._pool = [new("P_2", d => Dot(d, Pal.Fern), 40), new("P_3", d => Dot(d, Pal.Cherry), 20)]);
        });
        toy.Add("needle", o =>
        {
            o.Order = 900;
            // The tip is the object's 0,0, so its Position is where the needle touches. Turned by
            // 163, the far end of the grip lies near 152, 497, to the lower right, and the box
            // reaches to 370, 680.
            o.Show(new("needle pin", Box(90, 230, 560, 900), c => NeedleArt.NeedlePin(c, 0, 0, 163)));
            controller.needle_transform = o.Add(new NeedleDrag { Controller = controller });
        });
        toy.Add("strip", o =>
        {
            o.Order = 1000;
            controller.selection = o.Add(new ToyStrip
            {
                Toy = frame,
                Items = [.. Enumerable.Range(0, Candy.Kinds).Select(i => new Picture($"needle small {i}", Box(0, 0, 150, 160), c => Small(c, i)))],
                Pressed = controller.SelectTheCandy,
            });
        });
    });

    static void Dot(SceneObject o, Hue hue) => o.Show(new($"needle dot {hue.Name}", Box(0, 0, 28, 28), c => Ball(c, 0, 0, 12, hue, false)) { Margin = 8 });

    static void Small(SKCanvas c, int kind)
    {
        using var disc = Circle(0, 0, 70);
        // The groove is pressed in after baking, or the glaze would cover it.
        NeedleArt.NeedleBake(c, disc, 0, 0, 70, 9, kind);
        using var shape = NeedleArt.NeedleShape(kind, 42);
        using var groove = Tube(shape, 9);
        Well(c, groove, Candy.Dark, 3);
    }

    static void Table(SKCanvas c)
    {
        using var frame = Round(new(40, 190, 1040, 1540), 60);
        Toy(c, frame, Pal.Cream, 20);
        // The same rectangle bounds the needle in NeedleDrag, so a change here moves both the
        // picture and the limit.
        using var inner = Round(Inside, 44);
        Grade(c, inner, Pal.Mix(Pal.Sky.Light, Pal.Sky.Body, .5f), Pal.Mix(Pal.Sky.Light, Pal.Sky.Body, .12f));
        Bevel(c, inner, 12, Pal.Sky.Lip.A(.5f), SKColors.White.A(.35f));
        // The paper is tilted by 2 degrees about its own middle.
        using var paper = Turned(Block(540, 868, 890, 1220, 70), -2, 540, 868);
        Shadow(c, paper, 12, 22, Pal.Sky.Shadow.A(.4f));
        Grade(c, paper, SKColors.White, Pal.Cream.Body);
        Bevel(c, paper, 8, SKColors.White, Pal.Cream.Lip.A(.5f));
        NeedleArt.NeedleCrumbs(c, 240, 1420, 90, 6, 2);
    }
}
