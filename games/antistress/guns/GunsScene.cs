/*
 * Makes the game record of the blaster toy and, when the scene is built, puts its parts together.
 * The GamePlayManagerScript is the hub: it takes the frame and the wall, is handed the waves,
 * flash, caps, target, gun, listener and strip as they are made, and is itself given to the parts
 * that call back into it. So the wall has to exist before it, and it before the rest.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Guns;

/// <summary>Six fat toy blasters: a press anywhere pulls the trigger, foam balls fly.</summary>
public static class GunsScene
{
    const string Title = "Pop Blasters";
    /// <summary>
    /// 1000 wide and 1390 high. Build's mask lies 18 further in, so play is cut off at 58..1022
    /// across and 208..1562 down.
    /// </summary>
    internal static readonly SKRect Stand = new(40, 190, 1040, 1580);

    public static GameRecord Record => ToyScene.Record(GameName.GunSound, Title, Pal.Guava, Blasters.Card, Build);

    static void Build(Scene scene) => ToyScene.Lay(scene, Title, new("GunSound", "GunSoundLevel") { Unlock = "Gun" }, (toy, frame) =>
    {
        var wall = toy.Add("wall").Add<BlasterWall>();
        var guns = toy.Add(new GamePlayManagerScript { Toy = frame, Wall = wall });
        toy.Add("play", o =>
        {
            // balls and caps leave through the frame's edge
            o.Add<Mask>(m => (m.Area, m.Radius) = (SKRect.Inflate(Stand, -18, -18), 50));
            o.Add("waves", GunPlayManager.Muzzle.X, GunPlayManager.Muzzle.Y, w => guns.Waves = w);
            o.Add("flash", GunPlayManager.Muzzle.X + 46, GunPlayManager.Muzzle.Y - 36, f =>
            {
                f.Order = 30;
                f.Show(new("blaster flash", Box(0, 0, 560, 560), c => Flourish.Flash(c, 0, 0, 250, Pal.Honey.Body, 11, -36)));
                // The picture is made ready here but stays hidden until the flash is set active.
                f.SetActive(false);
                guns.Flash = f;
            });
            o.Add("caps", c => (c.Order, guns.Caps) = (20, c.Add(new Shells { Guns = guns })));
            o.Add("target", t => (t.Order, guns.Target) = (12, t.Add(new Dangling { Guns = guns })));
            guns.Gun = o.Add("gun", g => g.Order = 10).Add(new GunPlayManager { Controller = guns });
            guns.Listener = o.Add("listener", GunPlayManager.Seat, l => { l.Order = 25; l.Show(new("blaster listener", Box(0, 0, 320, 340), c => Blasters.GunsListener(c, 0, 0, 112))); });
        });
        toy.Add(new GameUiScripts { Guns = guns });
        // One index reads both Blasters.All and Blaster.All, so the two lists must keep the same
        // order.
        toy.Add("strip", o => guns.gunsBtn = o.Add(new ToyStrip
        {
            Toy = frame,
            Items = [.. Blasters.All.Select((k, i) => new Picture($"blaster small {i}", Box(0, 0, 170, 160), c =>
            {
                c.Translate(-8, 6);
                c.RotateDegrees(-30);
                c.Scale(.18f);
                Blasters.Draw(c, k, Blaster.All[i].Bullets, Blaster.All[i].Bullets);
            }))],
            Pressed = guns.selGun,
        }));
    });
}
