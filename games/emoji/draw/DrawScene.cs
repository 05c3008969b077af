using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Draw;

/// <summary>Lays out a sheet of paper, a pen that knows the way, and the meadow on which all that was drawn lives.</summary>
static class DrawScene
{
    static readonly SKRect paper = new(30, 190, 1050, 1690);
    public static readonly SKRect Field = new(62, 222, 1018, 1420);
    static readonly Vector2 middle = new(540, 800);

    public static void Build(Scene scene)
    {
        FamilyScene.Lay(scene, "Draw", Tunes.Emoji);
        scene.Stage.Add("paper", o =>
        {
            o.Show(new("draw paper", paper, c =>
            {
                using (var sheet = Round(paper, 76)) Toy(c, sheet, Pal.Cream, 20);
                FaceFamily.Field(c, Field, 52, Pal.Sky);
                Meadow.Grass(c, Field);
            }));
            var hint = o.Add("hold to draw", h => { h.Order = 40; h.Label("Hold to draw", 540, 1546, 84); });
            // its tip is its place; it hangs down from there
            var tip = o.Add("pen", t => { t.Order = 20; t.Show(new("draw pen", Box(0, 150, 120, 320), c => Catalogue.Draw(c, "pencil", 0, 149, 138, 140))); });
            var pen = o.Add("drawing", middle, d => d.Order = 1500).Add(new Pen { PenToolTip = tip, HoldToDrawObj = hint });
            var meadow = o.Add(new Meadow { Pen = pen });
            var says = o.Title("", 540, 306, 84, name: "riddle");
            says.Object.Order = 3000;
            var next = o.Pill("Next", 540, 1546, 564, 158, Pal.Fern, () => { }, Kit.Play, 88, "next");
            o.Add(new DrawTable { Pen = pen, Meadow = meadow, Says = says, Hint = hint, Next = next });
        });
        BottomUIScript.Add(scene, BottomUIScript.Mode.Draw);
    }
}
