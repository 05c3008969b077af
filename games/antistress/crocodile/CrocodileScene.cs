namespace Tessarine.Games.Antistress.Crocodile;

/// <summary>Fourteen teeth, one of them a trap: press them one by one, and the crocodile snaps.</summary>
public static class CrocodileScene
{
    const string Title = "Croc Teeth";
    static readonly SKRect Whole = new(0, 190, 1080, 1900);

    public static GameRecord Record => ToyScene.Record(GameName.CrocodileTeeth, Title, Pal.Honey, CrocArt.Card, Build);

    static void Build(Scene scene) => ToyScene.Lay(scene, Title, Toy.CrocodileTeeth, (toy, frame) =>
    {
        TeethBurstManager manager = null!;
        toy.Add("view", view =>
        {
            view.Add("pond").Show(new("croc pond", Whole, CrocArt.Pond));
            foreach (int side in new[] { -1, 1 }) view.Add("paw").Show(new($"croc paw {side}", Kit.Box(540 + side * 350, 1760, 340, 400), c => CrocArt.CrocPaw(c, 540 + side * 350, 1826, side)));
            var jaw = Part(view, "jaw", new(60, 1000, 1020, 1720), CrocArt.Jaw);
            var head = Part(view, "head", new(20, 400, 1060, 1200), CrocArt.Head);
            var open = Part(view, "mouth open", new(60, 640, 1020, 1560), CrocArt.Mouth);
            manager = view.Add("teeth").Add<TeethBurstManager>();
            // the head is in front of the mouth only above it
            var snout = Part(head, "snout", new(340, 540, 740, 760), CrocArt.Snout);
            snout.Order = 5;
            var eyes = new[] { Eye(head, 372, 410, 8), Eye(head, 708, 410, -8) };
            var bird = head.Add("bird", 900, 404, o => { o.Order = 6; o.Show(TeethBurstManager.BirdLook()); });
            var closed = view.Add("mouth closed", o => { o.Order = 4; o.SetActive(false); });
            (manager.Toy, manager.mouthOpen, manager.mouthClose, manager.Jaw, manager.Head, manager.Bird, manager.Snout, manager.Eyes) = (frame, open, closed, jaw, head, bird, snout, eyes);
            manager.CamerShake = view.Add<CamerShake>(s => s.mainCamera = view);
        });
    });

    static SceneObject Part(SceneObject view, string name, SKRect area, Action<SKCanvas> paint) => view.Add(name, o => o.Show(new($"croc {name}", area, paint)));

    static CrocEye Eye(SceneObject head, float x, float y, float tilt) => head.Add("eye", x, y, o => o.Order = 5).Add<CrocEye>(e => e.Tilt = tilt);
}
