/*
 * Describes the game to the toy frame and builds one round of it as a tree of objects. The count
 * of begun rounds picks the crocodile and its guest. The pond stays outside the crocodile's
 * object, so that the crocodile can dive and rise as one. The manager comes last, as it is handed
 * the other parts, and runs the round from then on.
 */
namespace Tessarine.Games.Antistress.Crocodile;

/// <summary>Fourteen teeth, one of them a trap: press them one by one, and the crocodile snaps.</summary>
public static class CrocodileScene
{
    const string Title = "Croc Teeth";
    static readonly SKRect Whole = new(0, 190, 1080, 1900);

    public static GameRecord Record => ToyScene.Record(GameName.CrocodileTeeth, Title, Pal.Honey, CrocArt.Card, Build);

    static void Build(Scene scene) => ToyScene.Lay(scene, Title, new("CrocodileTeeth", "CrocodileTeethLevel"), (toy, frame) =>
    {
        int round = frame.Begun;
        var kin = CrocKin.Of(round);
        toy.Add("view", view =>
        {
            view.Add("pond").Show(new("croc pond", Whole, CrocArt.Pond));
            var shake = view.Add(new CamerShake { mainCamera = view });
            view.Add("croc", croc =>
            {
                foreach (int side in new[] { -1, 1 }) Part(croc, "paw", kin.Paw(side));
                var jaw = Part(croc, "jaw", kin.Jaw);
                var head = Part(croc, "head", kin.Head);
                var open = Part(croc, "mouth open", kin.Mouth);
                // It hangs on the open mouth, so it is squeezed along with the lips until it
                // leaves. Round 1 brings the first name of its list.
                var guest = round == 0 ? null : open.Add("guest").Add(new Mouthful { Round = round });
                // A direct child of the crocodile, because the manager on it moves its parent to
                // dive and rise.
                var teeth = croc.Add("teeth");
                // the head is in front of the mouth only above it
                var snout = Part(head, "snout", kin.Snout);
                snout.Order = 5;
                var eyes = new[] { Eye(head, 372, 410, 8), Eye(head, 708, 410, -8) };
                // The manager repeats 900 and 404 when the bird trembles and hops, so a new place
                // must be changed there too.
                var bird = head.Add("bird", 900, 404, o => { o.Order = 6; o.Show(TeethBurstManager.BirdLook()); });
                var closed = croc.Add("mouth closed", o => { o.Order = 4; o.SetActive(false); });
                teeth.Add(new TeethBurstManager
                {
                    Toy = frame,
                    Kin = kin,
                    mouthOpen = open,
                    mouthClose = closed,
                    Jaw = jaw,
                    Head = head,
                    Bird = bird,
                    Guest = guest,
                    Snout = snout,
                    Eyes = eyes,
                    CamerShake = shake,
                });
            });
        });

        static SceneObject Part(SceneObject on, string name, Picture look) => on.Add(name, o => o.Show(look));
        CrocEye Eye(SceneObject head, float x, float y, float tilt) => head.Add("eye", x, y, o => o.Order = 5).Add<CrocEye>(e => (e.Tilt, e.Kin) = (tilt, kin));
    });
}
