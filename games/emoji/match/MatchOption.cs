using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Match;

/// <summary>One of the six pictures: its card, and the dot at its inner edge.</summary>
sealed class MatchOption : Component
{
    const float PlugAway = 206;
    /// <summary>Bands lie above the plugs and beneath the balls.</summary>
    const int BallOrder = 40;
    /// <summary>Seconds in which a card fills with its new picture, in which a guest flies over, and from the band until he does.</summary>
    const float FloodTime = .35f, FlightTime = .34f, FlightAfter = .3f;
    /// <summary>The dots on the left have a colour from the start, from the top down.</summary>
    static readonly Hue[] hues = [Pal.Honey, Pal.Guava, Pal.Grape];

    SceneObject card = null!, dot = null!, ring = null!;
    SceneObject? flood, guest;
    Sprite face = null!, ball = null!;
    bool lit;

    public int Option { get; set; }
    /// <summary>0 to 2 from the top.</summary>
    public int Slot { get; set; }
    public required CardLook Look { get; set; }
    /// <summary>What it shows by now.</summary>
    public CardLook Shown { get; private set; } = null!;
    public bool isLeftSide => MatchingLevels.IsLeft(Option);

    public Vector2 Plug => Object.Position + new Vector2(isLeftSide ? PlugAway : -PlugAway, 0);
    public Hue Own => isLeftSide ? hues[Slot] : Pal.Cream;
    Hue Field => isLeftSide ? Pal.Guava : Pal.Sky;

    public static Vector2 Place(bool left, int slot) => new(left ? 204 : 876, 520 + slot * 466);

    protected override void OnCreated()
    {
        float inwards = isLeftSide ? PlugAway : -PlugAway;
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
        Shown = Look;
        card = Object.Add("card", o => face = o.Show(CardArt.Of(Look, Field)));
        if (Look.Hides) Session.Pictures.Prepare(CardArt.Of(Look.Open, Field));
        Colour(null);
        Object.Add<Touch>(t => (t.Area, t.IsHandle) = (isLeftSide ? new(-178, -222, 262, 226) : new(-262, -222, 178, 226), true));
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

    // ------------------------------------------------------------------ what the card shows

    /// <summary>The new picture floods the card from below, like water.</summary>
    public void Show(CardLook next, float after = 0)
    {
        if (next == Shown) return;
        Shown = next;
        var picture = CardArt.Of(next, Field);
        Session.Pictures.Prepare(picture);
        flood?.Destroy();
        float level = 0;
        flood = card.Add("flood", o => o.Order = 1);
        flood.Paint(c =>
        {
            if (level == 0) return;
            float y = CardArt.Card.Bottom - level * (CardArt.Card.Height + 40), sway = level * 130;
            using var water = Svg($"M-300 400 L-300 {y} Q{-220 + sway} {y - 26} {-150 + sway} {y} T{sway} {y} T{150 + sway} {y} T300 {y} L300 400 Z");
            c.Save();
            c.ClipPath(water, SKClipOperation.Intersect, true);
            Session.Pictures.Draw(c, picture, 0, 0);
            c.Restore();
        });
        var mine = flood;
        mine.Change(FloodTime, t => level = t).Eased(Eases.InOutSine).After(after).Then(() => { face.Picture = picture; mine.Destroy(); });
    }

    /// <summary>Whoever was hidden is known now.</summary>
    public void Reveal() { if (!Look.IsHalf) Show(Look.Open); }

    /// <summary>A small copy of the other card's picture comes over and stays.</summary>
    public void Invite(MatchOption from, Joke joke)
    {
        var place = joke.Place * (CardArt.Face / 50) + new Vector2(0, CardArt.Lift);
        var visitor = guest = Object.Parent!.Add("guest", from.Object.Position, o =>
        {
            (o.Order, o.Alpha, o.Scale) = (60, 0, new(.6f));
            o.Show(CardPictures.Picture(from.Look.Picture, CardArt.Face * joke.Size, joke.Turn));
        });
        visitor.FadeTo(1, .05f).After(FlightAfter);
        visitor.ScaleTo(1, FlightTime).Eased(Eases.OutBack).After(FlightAfter);
        visitor.FlyTo(Object.WorldPosition + place, FlightTime, 90).Eased(Eases.InOutQuad).After(FlightAfter).Then(() =>
        {
            visitor.MoveTo(card);
            (visitor.Position, visitor.Turn, visitor.Scale, visitor.Order) = (place, 0, Vector2.One, 2);
            Session.Play(MatchSounds.Arrives);
            Hop();
            from.Hop(.04f);
        });
    }

    /// <summary>The band is off: whoever came is gone, and the card shows its own picture; a half is a half again.</summary>
    public void Part()
    {
        if (guest is { Alive: true } old)
        {
            old.KillTweens();
            old.ScaleTo(.01f, .12f).Eased(Eases.InBack).Then(old.Destroy);
        }
        guest = null;
        Show(Look.IsHalf ? Look : Look.Open);
    }

    // ------------------------------------------------------------------ what the card does

    public void Touched()
    {
        card.TurnTo(isLeftSide ? -3 : 3, .09f).Eased(Eases.OutQuad);
        card.Squash(.05f, .16f);
    }

    /// <summary>A band is near: the card leans towards it.</summary>
    public void Await(bool on)
    {
        card.MoveYTo(on ? -8 : 0, .1f);
        card.TurnTo(on ? isLeftSide ? -4 : 4 : 0, .1f);
    }

    public void Rest() => Await(false);

    public void Hop(float after = 0, float high = 20)
    {
        card.MoveYTo(-high, .13f).Eased(Eases.OutQuad).After(after).Then(() =>
        {
            card.MoveYTo(0, .12f).Eased(Eases.InQuad);
            card.Squash(.07f, .2f).After(.12f);
        });
    }

    /// <summary>Dances after a won level.</summary>
    public void Dance(float after)
    {
        // each hop is ordered in its time: a guest who arrives meanwhile would end those that wait
        for (int i = 0; i < 3; i++) Object.Rest(after + i * .3f).Then(() => Hop(high: 26));
        card.TurnTo(5, .15f).After(after).Then(() => card.TurnTo(-5, .3f).Eased(Eases.InOutSine).Loop(2).Then(() => card.TurnTo(0, .15f)));
    }

    public void ShakeHead(float after) => Object.Rest(after).Then(() => card.Shake(14, .45f, 4));

    /// <summary>Two hearts for a pair that belongs together.</summary>
    public void Love()
    {
        foreach (var (x, size, turn, after) in new[] { (110f, 40f, 14f, 0f), (158f, 25f, -12f, .08f) })
        {
            var heart = Object.Add("heart", x, -150, o =>
            {
                (o.Order, o.Turn, o.Scale) = (70, turn, new(.01f));
                o.Show(new($"match heart {size}", Box(0, 0, size * 2.4f, size * 2.4f), c => Heart(c, 0, 0, size)));
            });
            heart.ScaleTo(1, .2f).Eased(Eases.OutBack).After(after);
            heart.MoveYTo(-232, .9f).Eased(Eases.OutQuad).After(after);
            heart.FadeTo(0, .3f).After(.6f + after).Then(heart.Destroy);
        }
    }
}
