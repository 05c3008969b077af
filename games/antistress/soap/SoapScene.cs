/*
 * Builds the toy's stage and draws its fixed backdrop, the table and the tray. Record hands Build
 * and the card to ToyScene; Build makes the controller first, because the knife needs it, and then
 * fills the controller's parts as their objects are added. Place is the shared origin through
 * which bar, knife, roll and hidden friend are projected.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Soap;

/// <summary>A bar of soap in layers, and a knife that rolls them up, slice by slice.</summary>
public static class SoapScene
{
    const string Title = "Soap Curls";
    /// <summary>Where the bar lies: its middle on the tray.</summary>
    internal static readonly Spot Place = Spot.Table(415, 860, 50, 1.2f).Turn(-8);
    /// <summary>
    /// Soap.Rest repeats these numbers for the picture of the lower layers, so change both
    /// together; mask, tray picture and inner field all take them from here.
    /// </summary>
    static readonly SKRect Inside = new(58, 208, 1022, 1522);

    public static GameRecord Record => ToyScene.Record(GameName.SoapCutting, Title, Pal.Lagoon, SoapArt.Card, Build);

    static void Build(Scene scene) => ToyScene.Lay(scene, Title, new("SoapCutting", "SoapCuttingLevel") { Unlock = "Soap", Free = 2, Placement = null }, (toy, frame) =>
    {
        toy.Add("table").Show(new("soap table", new(40, 190, 1040, 1560), Table));
        var controller = toy.Add(new SoapCuttingController { Toy = frame });
        toy.Add("view", view =>
        {
            // Bars come in from x = 1000 and leave downwards, and old curls leave to the right;
            // the mask cuts them off at the table's inner rim.
            view.Add<Mask>(m => (m.Area, m.Radius) = (Inside, 44));
            view.Add("tray", o => { o.Order = 1; o.Show(new("soap tray", Inside, Tray)); controller.Tray = o; });
            view.Add("curls", o => { o.Order = 50; controller.Curls = o; });
            view.Add("soaps", o =>
            {
                o.Order = 10;
                // The names must match those that SpawnNewSoap asks for: kind 0 is P_1, kind 3 is
                // P_4.
                o.Add<ObjectsPooling>(p => p._pool = [.. Enumerable.Range(0, Soap.Count).Select(i => new pool($"P_{i + 1}", s => s.Add<Soap>(x => x.Kind = i), 1))]);
            });
            view.Add("freed", o => { o.Order = 960; controller.Freed = o.Add<Onlookers>(f => f.First = new(146, 1426)); });
            view.Add("foam", o => { o.Order = 950; controller.Foam = o.Add<Foam>(); });
            view.Add("knife", o => { o.Order = 900; controller._knife = o.Add(new KnifeDrag { Controller = controller }); });
        });
        toy.Add("strip", o => controller._selectionBtns = o.Add(new ToyStrip
        {
            Toy = frame,
            Items = [.. Enumerable.Range(0, Soap.Count).Select(i =>
                new Picture($"soap small {i}", Box(0, 0, 170, 150), c => SoapArt.SoapBar(c, Spot.Table(0, 40, 38, .32f).Turn(-32), Soap.Layers[i], 2, 7)))],
            Pressed = controller.Selection,
        }));
    });

    static void Table(SKCanvas c)
    {
        using var frame = Round(new(40, 190, 1040, 1540), 60);
        Toy(c, frame, Pal.Cream, 20);
        using var inner = Round(Inside, 44);
        Grade(c, inner, Pal.Mix(Pal.Lagoon.Light, Pal.Lagoon.Body, .5f), Pal.Mix(Pal.Lagoon.Light, Pal.Lagoon.Body, .12f));
        Bevel(c, inner, 12, Pal.Lagoon.Lip.A(.5f), SKColors.White.A(.35f));
        foreach (var (x, y, r) in new[] { (150f, 330f, 46f), (226f, 276f, 24f), (112f, 420f, 20f), (930f, 330f, 54f), (866f, 262f, 22f),
            (968f, 418f, 24f), (150f, 560f, 28f), (956f, 1090f, 26f) }) SoapArt.SoapBubble(c, x, y, r);
    }

    static void Tray(SKCanvas c)
    {
        var tray = new Solid(500, 34, 960, 14, 90);
        // The tray is 34 thick and lowered by as much, so its top lies at height 0, where the
        // lowest layer stands.
        var at = Place.Move(0, -34, 0);
        using (var s = tray.Outline(at)) Shadow(c, s, 34, 46, Pal.Lagoon.Shadow.A(.5f));
        tray.Draw(c, at, Pal.Wood);
        for (int i = -5; i <= 5; i++)
        {
            // Invariant, so that the path text does not vary with the player's culture.
            using var grain = tray.On(at, Side.Top, Svg(FormattableString.Invariant($"M{i * 44} -440 C{i * 44 + 12} -150 {i * 44 - 14} 150 {i * 44 + 6} 440")))!;
            Line(c, grain, Pal.Wood.Lip.A(.22f), 5);
        }
    }
}
