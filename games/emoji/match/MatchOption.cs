using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Match;

/// <summary>One of the six pictures: its card, and the dot at its inner edge.</summary>
public sealed class MatchOption : Component
{
    public const float Wide = 336, High = 424, Face = 136;
    const float PlugAway = 206;
    /// <summary>Bands lie above the plugs and beneath the balls.</summary>
    const int BallOrder = 40;
    static readonly SKRect card = Box(0, 0, Wide, High);
    /// <summary>The dots on the left have a colour from the start, from the top down.</summary>
    static readonly Hue[] hues = [Pal.Honey, Pal.Guava, Pal.Grape];

    SceneObject picture = null!, dot = null!, ring = null!;
    Sprite ball = null!;
    bool lit;

    public int Option { get; set; }
    /// <summary>0 to 2 from the top.</summary>
    public int Slot { get; set; }
    public string Picture { get; set; } = "";
    public bool isLeftSide => MatchingLevels.IsLeft(Option);

    public Vector2 Plug => Object.Position + new Vector2(isLeftSide ? PlugAway : -PlugAway, 0);
    public Hue Own => isLeftSide ? hues[Slot] : Pal.Cream;

    public static Vector2 Place(bool left, int slot) => new(left ? 204 : 876, 520 + slot * 466);

    protected override void OnCreated()
    {
        float inwards = isLeftSide ? PlugAway : -PlugAway;
        var (name, field) = (Picture, isLeftSide ? Pal.Guava : Pal.Sky);
        dot = Object.Add("dot", inwards, 0, o => { o.Order = 20; o.Show(new("match plug", Box(0, 0, 110, 120), c => FaceFamily.Plug(c, 0, 0, null))); });
        ring = Object.Add("ring", inwards, 0, o =>
        {
            o.Order = 19;
            o.Show(new("match ring", Box(0, 0, 190, 190), c =>
            {
                using var glow = Circle(0, 0, 74);
                Fill(c, glow, Pal.Honey.Light.A(.9f), 34);
                using var rim = Circle(0, 3, 62);
                Line(c, rim, SKColors.White, 10);
            }));
        });
        ring.Alpha = 0;
        ball = dot.Add("ball", 0, -2, o => o.Order = BallOrder).Add<Sprite>();
        picture = Object.Add("card", o => o.Show(new($"match card {name} {field.Name}", card, c => FaceFamily.PictureCard(c, card, name, field, Face)) { Margin = 90 }));
        Colour(null);
        Object.Add<Touch>(t => t.Area = isLeftSide ? new(-178, -222, 262, 226) : new(-262, -222, 178, 226));
    }

    public static Picture Ball(Hue hue, float r) => new($"match ball {hue.Name} {r}", Box(0, 0, r * 2.2f, r * 2.2f), c => Kit.Ball(c, 0, 0, r, hue, false));

    /// <summary>The colour of the band that ends here; nothing shows its own again.</summary>
    public void Colour(Hue? band) => ball.Picture = band is { } h ? Ball(h, 34) : isLeftSide ? Ball(Own, 30) : null;

    /// <summary>The ring shows that a line ends here, or that a finger is on it.</summary>
    public void Light(bool on)
    {
        if (lit == on) return;
        lit = on;
        ring.FadeTo(on ? 1 : 0, .12f);
        if (on) { ring.Scale = new(.7f); ring.ScaleTo(1, .18f).Eased(Eases.OutBack); }
    }

    // ------------------------------------------------------------------ what the card does

    public void Touched()
    {
        picture.TurnTo(isLeftSide ? -3 : 3, .09f).Eased(Eases.OutQuad);
        picture.Squash(.05f, .16f);
    }

    /// <summary>A band is near: the card leans towards it.</summary>
    public void Await(bool on)
    {
        picture.MoveYTo(on ? -8 : 0, .1f);
        picture.TurnTo(on ? isLeftSide ? -4 : 4 : 0, .1f);
    }

    public void Rest() => Await(false);

    public void Hop(float after = 0, float high = 20)
    {
        picture.MoveYTo(-high, .13f).Eased(Eases.OutQuad).After(after).Then(() =>
        {
            picture.MoveYTo(0, .12f).Eased(Eases.InQuad);
            picture.Squash(.07f, .2f).After(.12f);
        });
    }

    /// <summary>Dances after a won level.</summary>
    public void Dance(float after)
    {
        for (int i = 0; i < 3; i++) Hop(after + i * .3f, 26);
        picture.TurnTo(5, .15f).After(after).Then(() => picture.TurnTo(-5, .3f).Eased(Eases.InOutSine).Loop(2).Then(() => picture.TurnTo(0, .15f)));
    }

    public void ShakeHead(float after) => Object.Rest(after).Then(() => picture.Shake(14, .45f, 4));

    /// <summary>Two hearts for a pair that belongs together.</summary>
    public void Love()
    {
        foreach (var (x, size, turn, after) in new[] { (110f, 40f, 14f, 0f), (158f, 25f, -12f, .08f) })
        {
            var heart = Object.Add("heart", x, -150, o => { (o.Order, o.Turn, o.Scale) = (70, turn, new(.01f)); o.Show(new($"match heart {size}", Box(0, 0, size * 2.4f, size * 2.4f), c => Heart(c, 0, 0, size))); });
            heart.ScaleTo(1, .2f).Eased(Eases.OutBack).After(after);
            heart.MoveYTo(-232, .9f).Eased(Eases.OutQuad).After(after);
            heart.FadeTo(0, .3f).After(.6f + after).Then(heart.Destroy);
        }
    }
}
