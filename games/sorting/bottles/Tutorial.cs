namespace Tessarine.Games.Sorting.Bottles;

/// <summary>The first pour of the first level, shown by a hand: from this bottle, into that one.</summary>
static class Tutorial
{
    static readonly string[] texts = ["Tap a bottle", "Pour it in here"];

    public static void Add(GameControllerColorSorting game)
    {
        var first = BottleLevels.All[0].Steps[0];
        int[] bottles = [first.From, first.To];
        for (int i = 0; i < bottles.Length; i++)
        {
            var at = game.bottles[bottles[i]].Object;
            string text = texts[i];
            game.tutorial.Add(game.Object.Add($"tutorial {i}", at.X, at.Y - 250, step =>
            {
                step.Order = 80;
                step.PointAt(new(10, 0));
                // on the edge of the shelf, between the feet above and the lids below
                step.Add("text", Camera.StageWidth / 2 - at.X, 301, t => t.Show(new($"bottles tutorial {text}", Kit.Box(0, 0, 480, 100), c =>
                {
                    using var p = Kit.Block(0, 0, 480, 88, 40);
                    Kit.Toy(c, p, Pal.Cream, 10);
                    Kit.Text(c, text, 0, 0, 52, Pal.Ink.Lip);
                })));
                if (step.Name != "tutorial 0") step.SetActive(false);
            }));
        }
    }
}
