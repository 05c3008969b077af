namespace Tessarine.Games.Antistress.Vegetables;

/// <summary>Six vegetables under a broad knife: one tap, one slice.</summary>
public static class VegetableScene
{
    const string Title = "Veggie Chop";
    static readonly SKRect Board = new(40, 190, 1040, 1850);
    /// <summary>What comes from above slides in over the title, not beneath it.</summary>
    const int AboveTitle = 101;

    public static GameRecord Record => ToyScene.Record(GameName.VegetableCut, Title, Pal.Wood, VegArt.Card, Build);

    static void Build(Scene scene) => ToyScene.Lay(scene, Title, new("VegitableCutting", "VegitableCuttingLevel"), (toy, frame) =>
    {
        var board = toy.Add("board", o => o.Show(new("veg board", Board, c =>
        {
            using (var wood = Kit.Round(Board, 90)) Frames.Timber(c, wood, Pal.Wood, 90, 5, 32, 1, (-420, -330), (520, 300));
            using (var groove = Kit.Round(SKRect.Inflate(Board, -36, -36), 60)) Frames.Carve(c, groove, Pal.Wood, 9);
            using var hole = Kit.Block(540, 292, 250, 62, 31);
            Kit.Well(c, hole, Pal.Mix(Pal.DayCalm.Top, Pal.Lagoon.Shadow, .5f), 14);
        })));
        var slices = toy.Add("slices", o => (o.Layer, o.Order) = (AboveTitle, 1000));
        var vege = toy.Add("vegetable", 540, 1066, o => (o.Layer, o.Order) = (AboveTitle, 3000));
        var bowl = toy.Add("bowl", o => (o.Layer, o.Order) = (AboveTitle, 2000)).Add(new SaladBowl { Toy = frame });
        toy.Add("knife", o =>
        {
            (o.Layer, o.Order) = (AboveTitle, 6000);
            // leaning in its picture: a turned one is dear without a graphics card
            o.Add("blade").Show(new("veg knife", new(-450, -280, 620, 60), c => { c.Scale(.94f); VegArt.VegKnife(c, 0, 0, -5); }));
            toy.Add(new VegetablesCutManager { Toy = frame, Knife = o, Vege = vege, Slices = slices, Board = board, Bowl = bowl });
        });
    });
}
