using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Draw;

/// <summary>A sheet of paper, a pen that knows the way, and one picture after the other.</summary>
static class DrawScene
{
    /// <summary>How many pictures have been drawn; after the last one the first comes again.</summary>
    const string DrawnKey = "DrawnPictures";
    static readonly SKRect paper = new(30, 190, 1050, 1690);
    static readonly SKRect field = new(62, 222, 1018, 1420);
    static readonly Vector2 middle = new(540, 780);

    public static void Build(Scene scene)
    {
        var store = FamilyProgress.Of(scene.Session).Store;
        int Number() => Math.Max(0, store.GetInt(DrawnKey)) % DrawPictures.All.Length;
        FamilyScene.Lay(scene, "Draw", Tunes.Emoji);
        scene.Stage.Add("paper", o =>
        {
            o.Show(new("draw paper", paper, c =>
            {
                using (var sheet = Round(paper, 76)) Toy(c, sheet, Pal.Cream, 20);
                FaceFamily.Field(c, field, 52, Pal.Sky);
                Meadow.Grass(c, field);
            }));
            var hint = o.Add("hold to draw", h => { h.Order = 40; h.Label("Hold to draw", 540, 1546, 84); });
            var tip = o.Add("pen", t => { t.Order = 20; t.Show(new("draw pen", Box(0, -110, 330, 330), c => Catalogue.Draw(c, "pencil", 88, -104, 138, 10))); });
            var pen = o.Add("drawing", middle, d => d.Order = 10).Add<Pen>(p => (p.PenToolTip, p.HoldToDrawObj, p.First) = (tip, hint, Number()));
            var meadow = o.Add<Meadow>(m => (m.Pen, m.Drawn) = (pen, store.GetInt(DrawnKey)));
            int shown = Number();
            var next = o.Pill("Next", 540, 1546, 564, 158, Pal.Fern, () => { }, Kit.Play, 88, "next");
            next.Object.SetActive(false);
            next.Clicked = () =>
            {
                next.Object.SetActive(false);
                hint.SetActive(true);
                if (pen.Release() is { } picture) meadow.Welcome(shown, picture);
                pen.Begin(shown = Number());
            };
            pen.Finished = () =>
            {
                store.Set(DrawnKey, store.GetInt(DrawnKey) + 1);
                meadow.Cheer();
                next.Object.SetActive(true);
                next.Object.Scale = new(.6f);
                next.Object.ScaleTo(1, .25f).Eased(Eases.OutBack);
            };
        });
        BottomUIScript.Add(scene, BottomUIScript.Mode.Draw);
    }
}
