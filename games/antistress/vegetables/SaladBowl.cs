using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Antistress.Vegetables;

/// <summary>It stands below the knife, collects the slices of all six vegetables and can hardly wait. Each round has a bowl of another colour.</summary>
sealed class SaladBowl : Component
{
    public const float FlyTime = .4f;
    const float Scale = .64f, Comes = .6f;
    /// <summary>How much smaller than on the board a slice gets on its way; its radius in the bowl's own measure; slices in a layer.</summary>
    const float Small = .45f, Radius = 104;
    const int Layer = 7;
    static readonly Vector2 home = new(540, 1672);
    static readonly Hue[] hues = [Pal.Lagoon, Pal.Honey, Pal.Blueberry, Pal.Guava, Pal.Tangerine, Pal.Grape];
    /// <summary>Each slice lands a little higher than the last, up the notes of a chord.</summary>
    static readonly Clip[] plops = [.. new[] { "C4", "E4", "G4", "C5", "E5" }.Select(n => new Clip($"VegPlop{n}", s => s.Pop(n).Felt(.05f, .5f, 900).Level(.5f)))];

    static readonly Clip pick = new("VegFork", s => s.Strike("E6", .2f, 1, .003f, new(1, 1, .05f), new(2.3f, .4f, .03f)).Felt(.04f, .5f, 2400).Loud(-25));
    static readonly Clip munch = new("VegMunch", s => s.Felt(.06f, 1, 3200).Wood("A4", .04f, .5f).At(.05f).Felt(.04f, .6f, 2200).Loud(-23));

    public required ToyFrame Toy { get; set; }

    Hue hue = Pal.Lagoon;
    Sprite face = null!;
    SceneObject heap = null!;
    int taken, coming, fallen;
    bool served;

    protected override void OnStart()
    {
        hue = hues[Toy.Begun % hues.Length];
        Picture inside = new($"veg bowl inside {hue.Name}", Box(0, -92, 720, 140), c =>
        {
            using var hollow = Oval(0, -92, 350, 62);
            Fill(c, hollow, Pal.Mix(hue.Lip, hue.Shadow, .5f));
        }), front = new($"veg bowl {hue.Name}", Box(0, 40, 780, 330), c =>
        {
            using var body = Svg("M-350 -92 Q0 -6 350 -92 C340 110 190 170 0 170 S-340 110 -350 -92 Z");
            Toy(c, body, hue, 26);
            using var rim = Svg("M-352 -92 Q0 -6 352 -92");
            Line(c, rim, Pal.Cream.Lip, 40);
            Line(c, rim, Pal.Cream.Body, 28);
        });
        // the board comes first, so that nobody waits for a bowl
        Call(() =>
        {
            Session.Pictures.Prepare(inside, Scale);
            Session.Pictures.Prepare(front, Scale);
            Call(() => Come(inside, front), .2f);
        }, .1f);
    }

    void Come(Picture inside, Picture front)
    {
        Object.Scale = new(Scale);
        Object.Show(inside);
        heap = Object.Add("salad", o => o.Order = 1);
        Object.Add("front", o =>
        {
            o.Order = 200;
            o.Show(front);
            face = o.Add("face", 0, 46, f => f.Order = 1).Add<Sprite>();
            Feel(Mood.Happy);
        });
        Object.Position = home + new Vector2(0, 500);
        Object.MoveTo(home, Comes).Eased(Eases.OutBack);
    }

    /// <summary>Three of a kind are enough among so many.</summary>
    static Picture InSalad(VegArt.Vegetable kind, int turn) => new($"veg salad {kind} {turn}", Box(0, 10, 2 * Radius, 2 * Radius + 30),
        c => VegArt.VegSlice(c, kind, 0, 0, Radius, .82f, 28, 0, turn * 23)) { Margin = 30 };

    void Feel(Mood mood) => face.Picture = new($"veg bowl face {mood}", Box(0, 0, 420, 300), c => Face(c, 0, 0, 150, mood));

    /// <summary>The knife has hit the board.</summary>
    public void Jolt() => Object.Squash(.04f, .12f);

    /// <summary>A slice hops in and stays.</summary>
    public void Take(SceneObject slice, VegArt.Vegetable kind, float after)
    {
        coming++;
        int number = taken++;
        // a heap: the higher, the narrower
        int row = number / Layer;
        float wide = 250 - 26 * row, x = ((number % Layer * 3 % Layer) - (Layer - 1) / 2f) / ((Layer - 1) / 2f) * wide;
        var place = new Vector2(x, -80 - 34 * row + 24 * (1 - x * x / (wide * wide)));
        slice.Rest(after).Then(() =>
        {
            Feel(Mood.Wow);
            slice.Order = 4000;
            slice.ScaleTo(Small, FlyTime);
            slice.FlyTo(home + place * Scale, FlyTime, 260).Then(() =>
            {
                slice.MoveTo(heap);
                (slice.Position, slice.Scale, slice.Order) = (place, Vector2.One, number);
                slice.Need<Sprite>().Picture = InSalad(kind, number % 3);
                Object.Squash(.05f, .12f);
                Session.Play(plops[fallen++ % plops.Length]);
                if (--coming == 0) Feel(Mood.Joy);
                Object.Rest(1.2f).Then(() => { if (coming == 0 && !served) Feel(Mood.Happy); });
            });
        });
    }

    /// <summary>The salad is served: the bowl comes to the middle and hops.</summary>
    public void Serve(float seconds)
    {
        served = true;
        Feel(Mood.Joy);
        Object.Order = 7000;
        Object.MoveTo(540, 1120, seconds).Eased(Eases.InOutQuad);
        Object.ScaleTo(1.15f, seconds).Eased(Eases.OutBack);
    }

    /// <summary>Whoever can't stop tapping makes it laugh.</summary>
    public void Tickle()
    {
        Object.Squash(.06f, .14f);
        Session.Play(plops[fallen++ % plops.Length]);
    }

    /// <summary>A fork brings it the topmost slices of its own salad; it munches, bows and goes. All of it takes 1.3 s.</summary>
    public void Eat()
    {
        var mouth = new Vector2(0, 78);
        var bite = heap.Children.TakeLast(3).ToArray();
        var at = bite.Length > 0 ? bite[^1].Position : new(0, -120);
        var fork = Object.Add("fork", 900, -560, f =>
        {
            (f.Order, f.Turn) = (300, 46);
            f.Add("tines").Show(new("veg fork", Box(0, -250, 150, 560), VegArt.Fork) { Margin = 20 });
        });
        fork.MoveTo(at, .2f).Eased(Eases.OutQuad).Then(() =>
        {
            Session.Play(pick);
            foreach (var slice in bite) { slice.MoveTo(fork); (slice.Order, slice.Position) = (-1, slice.Position * .5f); }
            Feel(Mood.Wow);
            fork.MoveTo(mouth, .24f).Eased(Eases.InOutQuad).Then(() =>
            {
                foreach (var slice in bite) slice.ScaleTo(0, .08f).Then(slice.Destroy);
                fork.MoveTo(new(900, -560), .3f).Eased(Eases.InQuad).After(.06f).Then(fork.Destroy);
                Feel(Mood.Joy);
                for (int i = 0; i < 3; i++) Call(() => { Session.Play(munch); Object.Squash(.07f, .12f); }, .06f + .14f * i);
            });
        });
        Object.TurnTo(9, .12f).After(.9f).Then(() => Object.TurnTo(0, .1f));
        Object.MoveYTo(2300, .26f).Eased(Eases.InBack).After(1.03f);
    }

    public void Hop() => Object.MoveYTo(1050, .18f).Eased(Eases.OutQuad).Then(() => Object.MoveYTo(1120, .2f).Eased(Eases.OutBounce));
}
