using static Tessarine.Engine.Kit;

namespace Tessarine.Common;

/// <summary>How a kept picture comes onto the canvas, around 0,0.</summary>
delegate void Show(SKCanvas c, Picture p);

/// <summary>
/// Puts a figure together in puppet units: kept pictures for head, trunk, hands and shoes, plain round strokes for the limbs.
/// </summary>
static class Figure
{
    public const float Height = 200;
    const float ArmLength = 50, ArmWidth = 16, SleeveWidth = 21, ElbowBend = .55f;
    const float LegLength = 42, LegWidth = 17, TrouserWidth = 23, KneeBend = -.5f;
    const float LimbLip = 3, Seam = 2.6f;
    /// <summary>Hands above this reach past the head, and lie behind it.</summary>
    const float Raised = 110;

    static readonly Picture ground = new("puppet ground", Box(0, 0, 100, 20), c =>
    {
        using var shadow = Oval(0, 0, 50, 10);
        Fill(c, shadow, Pal.Ink.Shadow.A(.38f), 9);
    }) { Margin = 10 };
    static readonly Picture star = new("puppet star", Box(0, 0, 32, 32), c =>
    {
        using var p = StarPath(0, 0, 15);
        Costume.Part(c, p, Pal.Honey, 2);
    }) { Margin = 4 };

    /// <param name="streams">How far the ends of a scarf are blown from where they hang when the figure is still.</param>
    /// <param name="stars">Phase of the stars that circle round a dizzy head.</param>
    public static void Draw(SKCanvas c, Show show, Costume costume, Pose p, Feel feel, bool blinks = false, bool left = false, bool ground = true,
        Vector2 streams = default, float stars = .2f)
    {
        var d = costume.Dress;
        if (ground) Ground(c, show, p, d.Wide);
        // matrices are set back, not saved: see Print.Draw
        var before = c.TotalMatrix;
        if (left) c.Scale(-1, 1);
        using var pen = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        // the trunk leans about the hip, and carries head and shoulders
        var lean = Matrix3x2.CreateTranslation(0, -p.Lift) * Matrix3x2.CreateRotation(p.Lean * MathF.PI / 180, new(0, -48 - p.Lift));
        Vector2 On(float x, float y) => Vector2.Transform(new(x, y), lean);

        void Leg(int side, Tip foot)
        {
            var leg = Limb.Between(On(side * 14 * d.Wide, -50), new(foot.X, foot.Y - 11), LegLength, KneeBend);
            float trousers = d.Skirt ? 0 : d.Sleeve == 1 ? 1 : .5f;
            if (trousers < 1) leg.Draw(c, pen, trousers * .8f, 1, d.Skin, LegWidth);
            if (trousers > 0) leg.Draw(c, pen, 0, trousers, d.Legs, trousers == 1 ? LegWidth + 2 : TrouserWidth);
            // toes point where the figure looks, else outwards
            float toe = MathF.Abs(p.Look) > .4f ? 7 : side * 4;
            Put(c, show, costume.Shoe, new(foot.X, foot.Y - 10), foot.Turn, new(toe, 1));
        }
        void Arm(int side, Tip hand)
        {
            var arm = Limb.Between(On(side * 25 * d.Wide, -93), new(hand.X, hand.Y), ArmLength, hand.Turn * ElbowBend);
            float sleeve = d.Sleeve == 1 ? .82f : d.Sleeve;
            arm.Draw(c, pen, sleeve * .8f, 1, d.Skin, ArmWidth);
            arm.Draw(c, pen, 0, sleeve, d.Top, SleeveWidth);
            Put(c, show, costume.Hand, new(hand.X, hand.Y));
        }
        bool Up(Tip hand) => hand.Y < -Raised - p.Lift;

        if (d.Scarf is { } scarf) Scarf(c, pen, On(-8, -102), scarf, streams + new Vector2(0, -p.Lift * .8f));
        Leg(-1, p.FootL);
        if (Up(p.HandL)) Arm(-1, p.HandL);
        if (Up(p.HandR)) Arm(1, p.HandR);
        Leg(1, p.FootR);
        // on its way aside it turns one shoulder back, unless that arm is held in front
        bool turned = p.Look > .5f && p.HandL.Turn > 0;
        if (turned && !Up(p.HandL)) Arm(-1, p.HandL);
        Put(c, show, costume.Trunk, On(0, 0), p.Lean);
        if (!turned && !Up(p.HandL)) Arm(-1, p.HandL);
        if (!Up(p.HandR)) Arm(1, p.HandR);

        var head = On(0, -148);
        c.Translate(head.X, head.Y);
        c.RotateDegrees(p.Lean * .5f + p.Nod);
        Head(c, show, costume, feel, p.Look, blinks, stars);
        c.SetMatrix(before);
    }

    public static void Head(SKCanvas c, Show show, Costume costume, Feel feel, float look, bool blinks = false, float stars = .2f)
    {
        const float slide = 9;
        if (costume.Dress.OwnHead != null) Put(c, show, costume.Face(feel, blinks), new(look * slide, 0));
        else if (look == 0) show(c, costume.Head(feel, blinks));
        else
        {
            show(c, costume.Skull);
            Put(c, show, costume.Face(feel, blinks), new(look * slide, 0));
            if (costume.Hair is { } hair) show(c, hair);
        }
        if (feel != Feel.Dizzy) return;
        for (int i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos((stars + i / 3f) * MathF.Tau);
            Put(c, show, star, new(62 * cos, -70 + 14 * sin), 0, default, .85f + .15f * sin);
        }
    }

    static void Put(SKCanvas c, Show show, Picture p, Vector2 at, float turn = 0, Vector2 inside = default, float size = 1)
    {
        var before = c.TotalMatrix;
        c.Translate(at.X, at.Y);
        if (turn != 0) c.RotateDegrees(turn);
        if (inside != default) c.Translate(inside.X, inside.Y);
        if (size != 1) c.Scale(size);
        show(c, p);
        c.SetMatrix(before);
    }

    /// <summary>The higher it is in the air, the smaller and paler its shadow.</summary>
    static void Ground(SKCanvas c, Show show, Pose p, float wide)
    {
        float near = Math.Clamp(1 - MathF.Max(0, p.Lift) / 60, .4f, 1);
        var before = c.TotalMatrix;
        c.Translate(0, 3);
        c.Scale(near * wide, near);
        show(c, ground);
        c.SetMatrix(before);
    }

    static void Scarf(SKCanvas c, SKPaint pen, Vector2 neck, Hue h, Vector2 blown)
    {
        for (int i = 0; i < 2; i++)
        {
            var end = neck + (i == 0 ? new Vector2(-62, 16) : new(-74, -10)) + blown * (i == 0 ? 1 : .8f);
            new Limb(neck, neck + (end - neck) * .5f + new Vector2(0, -12 + 6 * i), end).Draw(c, pen, 0, 1, h, 15);
        }
    }

    /// <summary>An arm or a leg: a curve from joint to hand or foot.</summary>
    readonly record struct Limb(Vector2 From, Vector2 Bend, Vector2 To)
    {
        /// <summary>Made of rubber: what is left of its length becomes the bend; pulled further, it stretches.</summary>
        public static Limb Between(Vector2 a, Vector2 b, float length, float bend)
        {
            var way = b - a;
            float far = MathF.Max(1, way.Length()), slack = MathF.Sqrt(MathF.Max(0, length * length - far * far));
            return new(a, (a + b) / 2 + new Vector2(-way.Y, way.X) / far * slack * bend, b);
        }

        /// <summary>The part between two shares of its length.</summary>
        public void Draw(SKCanvas c, SKPaint pen, float from, float to, Hue h, float width)
        {
            Vector2 a = At(from), z = At(to), tangent = Vector2.Lerp(Bend - From, To - Bend, from), middle = a + tangent * (to - from);
            using var way = Build(b =>
            {
                b.MoveTo(a.X, a.Y);
                b.QuadTo(middle.X, middle.Y, z.X, z.Y);
            });
            void Stroke(SKColor colour, float wide, float down)
            {
                (pen.Color, pen.StrokeWidth) = (colour, wide);
                c.Translate(0, down);
                c.DrawPath(way, pen);
                c.Translate(0, -down);
            }
            Stroke(h.Shadow.A(.5f), width + Seam, LimbLip / 2);
            Stroke(h.Lip, width, LimbLip);
            Stroke(h.Body, width, 0);
            Stroke(Pal.Mix(h.Body, h.Light, .35f), width * .45f, -width * .12f);
        }

        Vector2 At(float t) => Vector2.Lerp(Vector2.Lerp(From, Bend, t), Vector2.Lerp(Bend, To, t), t);
    }
}
