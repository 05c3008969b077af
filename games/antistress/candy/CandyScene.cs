/*
 * Lays out the candy toy as named layers and ties them to one controller. Record passes Build on
 * to ToyScene, and Build adds the table, the bar's place, the tray, the pieces, the scraper and
 * the strip of candies. The order numbers decide what hides what: the tray wall's 5000 must stay
 * above the 4950 that CandyDestruction gives a piece in flight, so that pieces drop behind the
 * wall.
 */
namespace Tessarine.Games.Antistress.Candy;

/// <summary>A scraper knocks slices off a bar of candy; each of them has a face.</summary>
public static class CandyScene
{
    const string Title = "Candy Cut";
    static readonly SKRect TrayArea = new(40, 1230, 1040, 1580);

    public static GameRecord Record => ToyScene.Record(GameName.CandyCutting, Title, Pal.Grape, CandyArt.Card, Build);

    static void Build(Scene scene) => ToyScene.Lay(scene, Title, new("CandyCutting", "CandyCuttingLevel") { Unlock = "Candies", ReportsOffers = true }, (toy, frame) =>
    {
        toy.Add("table").Show(new("candy table", new(40, 190, 1040, 960), Table));
        toy.Add("bar place", o => o.Order = 10);
        toy.Add("tray", o => { o.Order = 20; o.Show(new("candy tray", TrayArea, c => Tray(c, wall: false))); });
        // Scrapper.Knock finds this object by name among its own siblings, so the name and the
        // shared parent must stay.
        toy.Add("pieces", o => o.Order = 30);
        toy.Add("tray wall", o => { o.Order = 5000; o.Show(new("candy tray wall", TrayArea, c => Tray(c, wall: true))); });
        // Made before the onlookers, scraper and strip, because their setup writes them into it.
        var controller = toy.Add(new CandyBreakGameController { Toy = frame });
        // up the table's right edge, where neither the bar nor the scraper ever is
        toy.Add("freed", o => { o.Order = 45; controller.Freed = o.Add<Onlookers>(f => (f.First, f.Apart) = (new(966, 826), new(0, -106))); });
        toy.Add("scraper", Scrapper.Rest.X, Scrapper.Rest.Y, o =>
        {
            o.Order = 40;
            controller.scrapper = o.Add(new Scrapper { Controller = controller });
        });
        toy.Add("strip", o => controller.selBtn = o.Add(new ToyStrip
        {
            Toy = frame,
            Items = [.. CandyArt.Candies.Select((k, i) => new Picture($"candy small {i}", Kit.Box(0, 0, 146, 146), c => CandyArt.CandySlice(c, k, 0, -10, 68, 24, Mood.Happy)))],
            Pressed = controller.Selection,
        }));
    });

    static void Table(SKCanvas c)
    {
        using var top = Kit.Round(new(40, 190, 1040, 900), 64);
        Kit.Shadow(c, top, 96, 50, Pal.Ink.Shadow.A(.4f));
        Kit.Toy(c, top, Pal.Grape, 60, 0, false);
    }

    /// <summary>Its front wall stands before the pieces.</summary>
    static void Tray(SKCanvas c, bool wall)
    {
        using var all = Kit.Round(TrayArea, 80);
        if (!wall)
        {
            Kit.Toy(c, all, Pal.Sky, 22);
            using var inside = Kit.Round(new(66, 1252, 1014, 1556), 60);
            Kit.Well(c, inside, Pal.Sky.Lip, 12);
            return;
        }
        // Cut from the tray's own outline, so the corners match; only the strip from 1516 to 1580
        // is left. A piece at 1432 with radius 108 reaches 1540, so its foot is hidden.
        using var cut = Kit.Build(b => b.AddRect(new(0, 1516, 1080, 1620)));
        using var front = all.Op(cut, SKPathOp.Intersect)!;
        Kit.Toy(c, front, Pal.Sky, 22, 0, false);
    }
}
