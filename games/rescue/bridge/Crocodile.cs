/*
 * Builds a crocodile from a throat, two jaws and an eye, sized to the gap between Left and Right,
 * which must be set before it is created. Each step stretches the throat to the opening of the
 * jaws and turns the pupil to what it watches. When the child falls in, DbCharacter calls Snap,
 * whose chained tweens shut the mouth, chew and throw out a shoe. Its own places are in stage
 * units.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.Bridge;

/// <summary>It waits in the widest gap, as large as that allows; its eye follows the pencil, later the child.</summary>
public sealed class Crocodile : Component
{
    const float Level = 1446, Gape = 50, Most = 1.1f;
    static readonly Hue skin = Pal.Fern with { Body = Pal.Mix(Pal.Fern.Body, Pal.Lagoon.Body, .25f) };

    public float Left, Right;
    SceneObject upper = null!, pupil = null!, throat = null!;
    float scale;

    protected override void OnCreated()
    {
        float room = Right - Left;
        // A gap of 165 gives half size; from 363 on the limit of 1.1 holds.
        scale = MathF.Min(Most, room / 330);
        // The drawing lies mostly to the right of its origin, so the origin is moved left, by a
        // scaled amount, to bring the animal near the gap's middle.
        Object.Position = new(Left + room / 2 - 88 * scale, Level);
        Object.Scale = new(scale);
        throat = Object.Add("throat", o => o.Show(new("croc throat", new(-40, -220, 230, 60), c =>
        {
            using var red = Poly(20, (-20, 0), (110, -150), (190, -20));
            Fill(c, red, Pal.Cherry.Lip);
        }), 0));
        Object.Add("lower", o => { o.Turn = -6; o.Show(new("croc lower jaw", new(-80, -60, 280, 90), c => Jaw(c, -1)), 1); });
        // The pupil hangs on this jaw and so tilts with it, which OnStep has to allow for.
        upper = Object.Add("upper", o =>
        {
            o.Turn = -Gape;
            o.Show(new("croc upper jaw", new(-80, -130, 290, 50), c => Jaw(c, 1)), 2);
            pupil = o.Add("pupil", 22, -76, p => p.Show(new("croc pupil", Box(0, 0, 40, 40), c =>
            {
                using var dark = Oval(0, 0, 11, 14);
                Fill(c, dark, Pal.Ink.Lip);
                using var light = Circle(4, -6, 5);
                Fill(c, light, SKColors.White);
            })
            { Margin = 2 }, 3));
        });
        upper.TurnTo(-Gape + 7, 1.3f).Eased(Eases.InOutSine).Loop();
    }

    /// <summary>
    /// The sign of up mirrors the teeth: 1 points them down from the upper jaw, -1 up from the
    /// lower. They are painted first, so that the jaw covers their roots.
    /// </summary>
    static void Jaw(SKCanvas c, int up)
    {
        for (int i = 0; i < 5; i++)
        {
            float x = 58 + i * 37;
            using var tooth = Poly(4, (x - 15, up * -18), (x + 15, up * -18), (x, up * 22));
            Toy(c, tooth, Pal.Cream, 2, 0, false);
        }
        using var jaw = up > 0 ? Svg("M-44 8 C-60 -50 -20 -74 40 -62 C100 -52 170 -60 214 -66 C262 -66 262 -10 222 -8 L20 -4 Z")
            : Svg("M-50 -10 L222 6 C252 10 250 52 214 54 L30 62 C-20 62 -54 30 -50 -10 Z");
        Toy(c, jaw, skin, 10, 0, false);
        if (up < 0) return;
        using var nose = Oval(220, -52, 15, 11);
        Fill(c, nose, skin.Lip);
        foreach (int k in new[] { 72, 112, 152 }) { using var wart = Circle(k, -36, 7); Fill(c, wart, skin.Lip.A(.5f)); }
        using var lid = Circle(16, -72, 36);
        Toy(c, lid, skin, 5, 0, false);
        using var white = Circle(20, -74, 25);
        Fill(c, white, SKColors.White);
    }

    protected override void OnStep()
    {
        // A running child comes before the pointer; with neither, it looks at a fixed place.
        var seen = Scene.Find<DbCharacter>() is { isMoving: true } child ? Scene.Camera.ToStage(child.Object.Position) : Input.Pointer.Seen ? Input.Pointer.Position : new Vector2(300, 900);
        // Fully open at -50 gives 42 / 42, so 1; at -14 it is about .14. Shut at -4 would fall
        // below zero, and the clamp keeps .01.
        throat.Scale = new(1, Math.Clamp((-upper.Turn - 8) / (Gape - 8), .01f, 1));
        var way = seen - Object.Position;
        // The pupil moves in the tilted jaw's own space, so the jaw's turn, in degrees, is taken
        // off the direction. Otherwise the look would be wrong by as much as the mouth is open.
        float turn = (float)Math.Atan2(way.Y, way.X) - upper.Turn * MathF.PI / 180;
        pupil.Position = new(20 + 10 * MathF.Cos(turn), -74 + 9 * MathF.Sin(turn));
    }

    /// <summary>Shuts, chews, and a shoe flies out again.</summary>
    public void Snap(float x, Dress dress)
    {
        // what falls into another gap only makes it look
        if (x < Left - 20 || x > Right + 20) return;
        // The endless idle swing turns the same jaw and would work against the bite.
        upper.KillTweens();
        upper.TurnTo(-4, .09f).After(.06f).Then(() =>
        {
            Session.Play(BridgeSounds.Jaws);
            Object.Squash(.06f, .2f);
            upper.TurnTo(-14, .14f).Eased(Eases.InOutSine).Loop(4).Then(() =>
            {
                upper.TurnTo(-Gape, .1f);
                Session.Play(BridgeSounds.Spit);
                // The shoe belongs to the parent and not to the crocodile, so it doesn't take over
                // the scale, and the offset to the mouth is scaled by hand.
                Object.Parent!.Add("shoe", Object.Position + new Vector2(120, -60) * scale, o =>
                {
                    o.Order = 30;
                    o.Show(new($"croc shoe {dress.Shoes.Name}", Box(0, 0, 90, 70), c =>
                    {
                        using var shoe = Svg("M-34 -16 Q-34 -22 -26 -22 L-6 -22 Q0 -4 22 -2 Q38 2 36 18 L-34 18 Z");
                        Toy(c, shoe, dress.Shoes, 6);
                    }));
                    o.FlyTo(o.WorldPosition + new Vector2(-.4f, -.8f), .9f, arc: 4);
                    // Lasts as long as the flight, so the shoe is removed just as it lands.
                    o.TurnTo(500, .9f).Then(() => { Session.Play(BridgeSounds.Plop); o.Destroy(); });
                });
            });
        });
    }
}
