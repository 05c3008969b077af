namespace Tessarine.Games.Antistress.Candy;

/// <summary>A bar of candy, cut from its front. What is left moves up to the scraper.</summary>
public sealed class CandyObj : Component
{
    /// <summary>Middle of the cut face, and the way to the far end of a whole bar.</summary>
    public static readonly Vector2 Front = new(566, 780), Way = new(-296, -410);
    const float R = 236, Shrink = 66, Foil = .21f, MoveUp = .1f, Shiver = 4;
    /// <summary>Between two pieces the bar is a little thinner, and dark for so far to both sides.</summary>
    const float Waist = 1.6f, Notch = 3;
    /// <summary>Pieces of each kind of bar.</summary>
    static readonly int[] Pieces = [8, 9, 10, 12, 11, 8];

    Sprite sprite = null!;

    /// <summary>See <see cref="CandyArt.Of"/>.</summary>
    public int Variety { get; set; }
    public int Kind => CandyArt.KindOf(Variety);
    /// <summary>What all its faces wear.</summary>
    public int Wears { get; set; }
    public int Left { get; private set; }
    int Whole => Pieces[Kind];
    /// <summary>Pieces that have come off.</summary>
    public int Off => Whole - Left;

    /// <summary>A whole bar takes longest to paint: it is ready before it comes in.</summary>
    public static void Prepare(PictureCache pictures, int variety) => pictures.Prepare(Look(variety, Pieces[CandyArt.KindOf(variety)]));

    protected override void OnCreated()
    {
        Left = Whole;
        sprite = Object.Show(Look(Variety, Left));
        Object.Put(Wears, R);
        // each length takes a while to paint: the next ones are ready before they are seen
        for (int i = Left - 1; i > 0; i--) Session.Pictures.Prepare(Look(Variety, i));
    }

    /// <summary>Slides in from behind and settles.</summary>
    public void Enter(float seconds)
    {
        Object.Position = Front + Way * 1.3f;
        Object.MoveTo(Front, seconds).Eased(Eases.OutBack);
    }

    public void Leave()
    {
        Object.MoveBy(Way * .4f, .16f);
        Object.FadeTo(0, .16f).Then(Object.Destroy);
    }

    /// <summary>One piece less; false when that was the last but one, and both are gone.</summary>
    public bool Cut()
    {
        if (--Left <= 1) { Left = 0; Object.Destroy(); return false; }
        sprite.Picture = Look(Variety, Left);
        Object.Position = Front + Way * (1 - Foil) / Whole;
        Object.MoveTo(Front, MoveUp).Eased(Eases.OutQuad);
        Object.Shake(Shiver, .12f, 2);
        return true;
    }

    static Picture Look(int variety, int left) => new($"candy bar {variety} {left}", new(Way.X - R, Way.Y - R, R, R), c =>
    {
        var k = CandyArt.Of(variety);
        var stripes = CandyArt.CandyStripes(k);
        float piece = (1 - Foil) / Pieces[CandyArt.KindOf(variety)], length = left * piece + Foil, paper = left * piece;
        using (var shade = Kit.Tube(Kit.Svg(FormattableString.Invariant($"M{Way.X * length + 30} {Way.Y * length + 90} L10 70")), R * 1.6f)) Kit.Fill(c, shade, Pal.Grape.Shadow.A(.4f), 50);
        Rolls.Draw(c, new(0, 0), new(Way.X * length, Way.Y * length), t =>
        {
            float at = t * length;
            // a deeper waist would hide its own bottom
            return at > paper ? R - Shrink * at + 7 : R - Shrink * at - Waist * (.5f + .5f * MathF.Cos(at / piece * MathF.Tau));
        }, (t, a) =>
        {
            float at = t * length;
            if (at > paper) return (int)(a / 7.5f) % 2 == 0 ? Pal.Honey : Pal.Honey with { Body = Pal.Mix(Pal.Honey.Body, Pal.Honey.Lip, .3f) };
            var h = CandyArt.Coating(stripes, a + at * 110);
            float groove = Way.Length() * MathF.Abs(MathF.IEEERemainder(at, piece)), dark = Math.Clamp(1.5f - groove / Notch, 0, 1);
            return dark == 0 ? h : h with { Body = Pal.Mix(h.Body, h.Lip, dark), Light = Pal.Mix(h.Light, h.Lip, dark * .8f) };
        });
        c.Scale(R / 100);
        CandyArt.CandyFace(c, k, Mood.Happy);
    });
}
