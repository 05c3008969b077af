/*
 * Keeps a coloured picture behind the blasters and changes to the next of six hues when Next is
 * called, which GunPlayManager does on the last shot of a magazine. The new wall lies over the old
 * one and is uncovered by a mask growing from the muzzle; the old one goes when the mask has
 * finished. The following colour is prepared one step ahead.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Guns;

/// <summary>What hangs behind the blasters. With each magazine another colour bursts over it from the muzzle.</summary>
public sealed class BlasterWall : Component
{
    const float Spread = .4f, Far = 1300;
    static readonly Hue[] hues = [Pal.Grape, Pal.Blueberry, Pal.Guava, Pal.Lagoon, Pal.Cherry, Pal.Fern];
    int now;
    SceneObject seen = null!;

    protected override void OnCreated()
    {
        seen = Object.Add("colour", o => o.Show(Look(0)));
        Session.Pictures.Prepare(Look(1));
    }

    public void Next()
    {
        now = (now + 1) % hues.Length;
        // The old wall is kept in a local, because seen is overwritten at once while the removal
        // comes only after the spread.
        var (old, m) = (seen, GunPlayManager.Muzzle);
        seen = Object.Add("colour", o =>
        {
            o.Show(Look(now));
            var hole = o.Add<Mask>(k => k.Area = Box(m.X, m.Y, 2, 2));
            o.Change(Spread, t => (hole.Area, hole.Radius) = (Box(m.X, m.Y, 2 * Far * t, 2 * Far * t), Far * t)).Eased(Eases.OutQuad).Then(() =>
            {
                hole.Destroy();
                Session.Pictures.Return(old.Need<Sprite>().Picture!);
                old.Destroy();
            });
        });
        Session.Pictures.Prepare(Look((now + 1) % hues.Length));
    }

    static Picture Look(int i) => new($"blaster wall {hues[i].Name}", GunsScene.Stand, c => Paint(c, hues[i]));

    static void Paint(SKCanvas c, Hue hue) => Frames.Window(c, GunsScene.Stand, 64, 18, Pal.Cream, () =>
    {
        var m = GunPlayManager.Muzzle;
        using var wall = Kit.Build(b => b.AddRect(GunsScene.Stand));
        Grade(c, wall, hue.Body, hue.Lip, Pal.Mix(hue.Lip, hue.Shadow, .4f));
        for (int i = 0; i < 14; i++)
        {
            // A ray starts every 360 / 14, about 25.7 degrees, and is 13 wide, so rays and gaps
            // are nearly equal.
            using var ray = Poly(1, (m.X, m.Y), At(m.X, m.Y, 1700, i * 360f / 14 + 4), At(m.X, m.Y, 1700, i * 360f / 14 + 17));
            Fill(c, ray, hue.Light.A(.2f));
        }
        using var glow = Circle(m.X, m.Y, 420);
        Fill(c, glow, hue.Light.A(.75f), 260);
    });
}
