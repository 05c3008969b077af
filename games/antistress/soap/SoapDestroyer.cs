/*
 * Shows what the blade has taken off as one growing roll, which breaks into three loose curls. The
 * controller calls Take for each cut slice, then Follow to bring the roll to the blade; Break
 * comes from Take at the seventh slice, or from the controller at the end of a pass. Clear empties
 * everything when the bar is changed, and a roll still growing then vanishes without curls.
 */
using static Tessarine.Games.Antistress.Soap.SoapArt;

namespace Tessarine.Games.Antistress.Soap;

/// <summary>What has been cut: the roll that grows before the blade, and the curls that it breaks into.</summary>
public sealed class SoapDestroyer : Component
{
    const int Stages = 7, MostCurls = 12;
    const float FallTime = .35f;
    static readonly Clip lands = new("SoapCurl", s => s.Felt(.05f, .7f, 900).Level(.57f));

    SceneObject roll = null!;
    int rolled, fallen;

    /// <summary>The slices in the roll.</summary>
    public int destroyedSoapPiece => rolled;

    protected override void OnCreated() => roll = Object.Add("roll", o => { o.Order = 800; o.Add<Sprite>(); o.SetActive(false); });

    public void Take(Hue hue)
    {
        rolled = Math.Min(Stages, rolled + 1);
        // Copied for the lambda, since Break may have set rolled back to 0 by the time the picture
        // is drawn.
        int stage = rolled;
        roll.SetActive(true);
        roll.Need<Sprite>().Picture = new($"soap roll {hue.Name} {stage}", Kit.Box(415, 760, 760, 460), c =>
            SoapCurl(c, SoapScene.Place, SoapW, 40 + 42f * stage / Stages, .5f + 1.05f * stage / Stages, hue, SKColors.Transparent));
        if (rolled == Stages) Break(hue);
    }

    /// <summary>The roll goes before the blade.</summary>
    public void Follow(float depth, float height)
    {
        // The roll is drawn around the bar's own place, so its position is only the difference
        // between two projected points.
        SKPoint at = SoapScene.Place.Point(new(0, height, Soap.Along(depth) - 46)), zero = SoapScene.Place.Point(System.Numerics.Vector3.Zero);
        roll.Position = new(at.X - zero.X, at.Y - zero.Y);
    }

    /// <summary>Three curls tip over the right edge, fall and rock.</summary>
    public void Break(Hue hue)
    {
        if (rolled == 0) return;
        rolled = 0;
        var from = roll.Position + new Vector2(620, 800);
        roll.SetActive(false);
        // The roll is a child too: 12 curls and the roll make 13, three go until 10 are left, and
        // the three new ones bring the curls back to 12.
        while (Object.Children.Count > MostCurls - 2) { var old = Object.Children.First(c => c != roll); old.Destroy(); }
        for (int i = 0; i < 3; i++)
        {
            int yaw = Session.Looks.Next(12) * 30, size = Session.Looks.Next(3);
            var to = new Vector2(800 + Session.Looks.Next(-60, 130), 640 + 190 * (fallen++ % 5) + Session.Looks.Next(-40, 40));
            Object.Add("curl", from.X, from.Y + 40 * i, o =>
            {
                o.Order = (int)to.Y / 10;
                o.Show(new($"soap curl {hue.Name} {yaw} {size}", Kit.Box(0, 0, 260, 260), c =>
                    SoapCurl(c, Spot.Table(0, 0, 50, 1.2f).Turn(yaw), 50, 38 + 7 * size, 2.4f, hue, Pal.Lagoon.Shadow, 105, 200)));
                var start = o.Position;
                // Sideways it moves evenly, downwards with t squared, less a hop that peaks at 80
                // when t = .5. The curve is in the formula, so the easing stays linear.
                o.Change(FallTime, t => o.Position = new(start.X + (to.X - start.X) * t, start.Y + (to.Y - start.Y) * t * t - 80 * 4 * t * (1 - t))).After(.04f * i).Eased(Eases.Linear).Then(() =>
                {
                    Session.Play(lands);
                    o.Squash(.08f, .16f);
                    o.Change(.4f, t => o.Turn = 8 * (1 - t) * MathF.Sin(t * MathF.Tau * 2)).Eased(Eases.Linear);
                });
            });
        }
    }

    /// <summary>The bar is done: everything slides away.</summary>
    public void Clear()
    {
        rolled = 0;
        roll.SetActive(false);
        foreach (var o in Object.Children.Where(c => c != roll).ToArray()) o.MoveBy(new(700, 200), .5f).Eased(Eases.InQuad).Then(o.Destroy);
    }
}
