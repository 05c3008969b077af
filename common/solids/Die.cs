using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>
/// A die on the table. Thrown, it leaps up, tumbles, touches down on an edge and tips flat; its number is known from the start.
/// Its object can be moved meanwhile: the die flies above it.
/// </summary>
public sealed class Die : Drawer
{
    const float Tilt = 36, Yaw = 24;
    /// <summary>Each hop: how long, and how high in widths of the die.</summary>
    static readonly (float Seconds, float High)[] hops = [(.56f, 1.5f), (.2f, .32f), (.14f, .06f)];
    static readonly float whole = hops.Sum(h => h.Seconds);
    const float Turns = 2.5f, Squash = .06f, SquashTime = .07f;
    /// <summary>It turns about a slanting axis.</summary>
    static readonly Vector3 axis = Vector3.Normalize(new(1, .15f, .55f));

    const float ShadowWidth = 150;
    static readonly Picture shadow = new("die shadow", Box(0, 0, 1.5f * ShadowWidth, ShadowWidth), c =>
    {
        using var foot = new Solid(ShadowWidth, ShadowWidth, ShadowWidth, ShadowWidth * .19f).Foot(Spot.Table(0, 8, Tilt).Turn(Yaw), 1.06f);
        Fill(c, foot, Pal.Ink.Shadow.A(.5f), ShadowWidth * .13f);
    });

    float at = whole, haste = 1;
    Action? landed;
    ((float, int, Hue, Hue) Look, Picture Picture)? still;

    public float Width { get; set; } = 150;
    public Hue Hue { get; set; } = Pal.Cream;
    public Hue Pips { get; set; } = Pal.Cherry;
    public int Number { get; private set; } = 6;
    public bool Rests => at >= whole;

    /// <summary>With more haste it is thrown lower, and rests sooner.</summary>
    public void Throw(int number, Action? landed = null, float haste = 1) => (Number, at, this.landed, this.haste) = (number, 0, landed, haste);

    protected override void OnStep()
    {
        if (Rests) return;
        at += Time.Delta * haste;
        if (!Rests) return;
        var then = landed;
        landed = null;
        then?.Invoke();
    }

    protected override void Paint(SKCanvas c)
    {
        var (height, sink) = Flight();
        float low = 1 - .3f * MathF.Min(1, height / Width);
        c.Save();
        c.Scale(low * Width / ShadowWidth);
        Session.Pictures.Draw(c, shadow, 0, 0, low);
        c.Restore();
        if (Rests)
        {
            Session.Pictures.Draw(c, Still(), 0, 0);
            return;
        }
        float left = 1 - at / whole;
        var turn = Quaternion.CreateFromAxisAngle(axis, Turns * 2 * MathF.PI * left * MathF.Sqrt(left));
        c.Save();
        c.Scale(1 + sink, 1 - sink);
        Dice.Draw(c, Spot.Table(0, 0, Tilt).Move(0, height + Reach(turn), 0).Turn(Yaw).Turn(turn).Move(0, -Width / 2, 0), Width, Number, Hue, Pips);
        c.Restore();
    }

    /// <summary>At rest it is one kept picture.</summary>
    Picture Still()
    {
        var look = (Width, Number, Hue, Pips);
        if (still is { } kept && kept.Look == look) return kept.Picture;
        var (width, number, hue, pips) = look;
        var picture = new Picture($"die {look}", Box(0, -width * .5f, width * 1.5f, width * 1.6f),
            c => Dice.Draw(c, Spot.Table(0, 0, Tilt).Turn(Yaw), width, number, hue, pips)) { Margin = 8 };
        still = (look, picture);
        return picture;
    }

    /// <summary>How high its lowest point is above the table, and how much it is squashed by the table.</summary>
    (float Height, float Squash) Flight()
    {
        float t = at;
        for (int i = 0; i < hops.Length; i++)
        {
            var (seconds, high) = hops[i];
            if (t < seconds)
            {
                float share = t / seconds, soft = i > 0 ? MathF.Max(0, 1 - t / SquashTime) : 0;
                return (4 * share * (1 - share) * high * Width / (haste * haste), soft > 0 ? Squash * soft / i : 0);
            }
            t -= seconds;
        }
        return default;
    }

    /// <summary>From its middle down to the lowest point of its rounded edges.</summary>
    float Reach(Quaternion turn)
    {
        const float round = .19f;
        var m = Matrix4x4.CreateFromQuaternion(turn);
        return Width * (round + (.5f - round) * (MathF.Abs(m.M12) + MathF.Abs(m.M22) + MathF.Abs(m.M32)));
    }
}
