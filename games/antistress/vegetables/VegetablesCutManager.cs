namespace Tessarine.Games.Antistress.Vegetables;

/// <summary>The knife, and one vegetable after another. After the sixth the board is cleared and the round begins anew.</summary>
public sealed class VegetablesCutManager : Component
{
    const float ChopTime = .1f, ComeTime = 1, BoxAt = .5f, NextAfter = .3f, Reload = 3.5f, Domino = .04f;
    const float Radius = 200, KnifeUp = 846, KnifeDown = 1090, KnifeX = 470;
    static readonly Vector2 lying = new(560, 1680);
    static readonly Clip boxOPen = new("VegComes", s => s.Felt(.2f, .7f, 900).At(.16f).Thud("C3", .12f, .6f).Wood("G4", .08f, .8f).Loud(-25));
    /// <summary>From so many chops on, each so soon after the last, the slices bounce off the board into the bowl.</summary>
    const int InFlow = 3;
    const float FlowTime = .6f;
    /// <summary>A toy cheers more softly than a game that is won.</summary>
    const float SaladVolume = .6f;
    static readonly string[] praise = ["Yummy!", "Crunchy!", "So fresh!", "Delicious!"];
    static readonly Clip lies = new("VegLies", s => s.Felt(.06f, .8f, 900).Level(.35f));
    static readonly Clip done = new("VegDone", s => s.Thud("C3", .12f).At(.05f).Bell("C5", .5f, .7f).Level(.8f));

    public required ToyFrame Toy { get; set; }
    public required SceneObject Knife { get; set; }
    public required SceneObject Vege { get; set; }
    public required SceneObject Slices { get; set; }
    public required SceneObject Board { get; set; }
    internal SaladBowl Bowl { get; set; } = null!;

    /// <summary>The vegetable in play and its next slice, both from 0.</summary>
    public int countVege { get; private set; }
    public int countPiece { get; private set; }
    /// <summary>The knife is on its way up, or a vegetable is changing.</summary>
    public bool isKnifeStart { get; private set; }
    public bool ispause { get; private set; }
    /// <summary>Where the last slice went: -1 is left, 1 right.</summary>
    public int rand { get; private set; }
    int fallen;
    bool isOver;
    /// <summary>Chops that have followed each other quickly.</summary>
    int flow;
    double lastChop;

    /// <summary>What one round leaves to the next of the same visit.</summary>
    sealed class Rounds
    {
        public bool Again;
        public int[] Order = [.. Enumerable.Range(0, AllVegies.Round)];

        /// <summary>Half of the next salad is something else, and so is what comes first.</summary>
        public void Next(Random random)
        {
            int[] others = [.. Enumerable.Range(0, AllVegies.All.Length).Except(Order)];
            random.Shuffle(others);
            int[] again = [.. Order.Skip(1)];
            random.Shuffle(again);
            int[] rest = [.. others.Skip(1).Take(AllVegies.Round / 2 - 1), .. again.Take(AllVegies.Round / 2)];
            random.Shuffle(rest);
            Order = [others[0], .. rest];
        }
    }

    int[] order = [];
    AllVegies Now => AllVegies.All[order[countVege]];

    protected override void OnStart()
    {
        var rounds = Session.GameState<Rounds>();
        // another day begins with another salad
        if (!rounds.Again && Toy.Begun > 0) rounds.Next(Random);
        order = rounds.Order;
        Knife.Position = rounds.Again ? lying : new(KnifeX, KnifeUp);
        isKnifeStart = true;
        SetVeg();
        Toy.Begin();
    }

    protected override void OnStep()
    {
        if (!Input.Fingers.Any(f => f.Pressed) || !Toy.TakesInput) return;
        if (isOver)
        {
            Bowl.Tickle();
            Knife.Shake(12, .2f, 2);
            return;
        }
        if (ispause) { Knife.Shake(8, .16f, 2); Session.Play(Sounds.Slide, .5f); }
        else if (isKnifeStart) Session.Play(Sounds.Tap, .5f);
        AsSoonAs(() => !ispause && !isKnifeStart, KnifeWork, twice: true);
    }

    /// <summary>The next vegetable rolls in, its shadow first.</summary>
    void SetVeg()
    {
        countPiece = 0;
        Show();
        for (int i = 0; i < Now.Slices; i++)
        {
            if (i > 0) Session.Pictures.Prepare(Look(Now, i));
            Session.Pictures.Prepare(Slice.Look(Now.vege, i, Girth(i)));
        }
        if (countVege + 1 < AllVegies.Round) Session.Pictures.Prepare(Look(AllVegies.All[order[countVege + 1]], 0));
        Vege.Position = new(540, -260);
        Vege.MoveTo(540, 1066, ComeTime).Eased(Eases.OutBack).Then(() => ispause = isKnifeStart = false);
        Knife.MoveTo(KnifeX, KnifeUp, ComeTime);
        Call(() => Session.Play(boxOPen), BoxAt);
    }

    static Picture Look(AllVegies v, int cuts) =>
        new($"veg {v.vege} {cuts}", new(-250, -v.Length - 220, 250, 240), c => VegArt.VegRest(c, v.vege, v.Length, Radius, (float)cuts / v.Slices));

    /// <summary>Of a slice beside the thickest.</summary>
    float Girth(int slice) => VegArt.Girth(Now.vege, (float)slice / Now.Slices);

    void Show()
    {
        var sprite = Vege.Get<Sprite>() ?? Vege.Add<Sprite>();
        sprite.Picture = Look(Now, countPiece);
    }

    // ------------------------------------------------------------------ cutting

    void KnifeWork()
    {
        flow = Time.Now - lastChop < FlowTime ? flow + 1 : 1;
        lastChop = Time.Now;
        int aimed = countVege;
        Knife.MoveYTo(KnifeDown, ChopTime).Eased(Eases.InQuad);
        // a chop that lands after its vegetable is finished cuts nothing
        Call(() => { if (!ispause && countVege == aimed) Cut(); }, ChopTime);
        Session.Play(Sounds.Slide, .25f);
    }

    void Cut()
    {
        // the shorter the rest, the higher it sounds
        Session.Mixer.PlayOnce(Now.Chop, pitch: MathF.Pow(2, 4f / 12 * countPiece / Now.Slices));
        Board.Change(.12f, t => Board.Y = 6 * MathF.Sin(t * MathF.PI));
        Bowl.Jolt();
        Knife.MoveYTo(KnifeUp, ChopTime).Eased(Eases.OutQuad).Then(() => { if (!ispause) isKnifeStart = false; });
        isKnifeStart = true;
        PieceVege();
    }

    void PieceVege()
    {
        var hue = VegArt.VegRind(Now.vege);
        Object.Burst(new(360, 1040), hue, 7, 520, 20, 45);
        Object.Burst(new(720, 1040), Pal.Cream, 5, 480, 16, 45);
        PieceSpread(0);
        countPiece++;
        if (countPiece >= Now.Slices - Now.compInt) { Finish(); return; }
        Show();
        // the rest moves up to the knife
        Vege.Y = 1066 - (Now.zPos[countPiece] - Now.zPos[countPiece - 1]);
        Vege.MoveYTo(1066, ChopTime).Eased(Eases.OutQuad);
    }

    /// <summary>A slice falls to the left or to the right, as chance will have it.</summary>
    void PieceSpread(float after)
    {
        rand = Random.Next(2) * 2 - 1;
        var (kind, number, girth) = (Now.vege, countPiece, Girth(countPiece));
        bool bounces = after == 0 && flow >= InFlow;
        var to = new Vector2(540 + rand * (250 + Session.Looks.Next(90)), 1190 + fallen++ * 83 % 480);
        Call(() =>
        {
            var slice = Slices.Add("slice", 540, 1100).Add<Slice>(s => (s.Kind, s.Number, s.Girth, s.To) = (kind, number, girth, to));
            if (bounces) slice.Leave(Bowl, 0, somersault: true);
            Call(() => Session.Play(lies), .26f);
        }, after);
    }

    void Finish()
    {
        isKnifeStart = ispause = true;
        for (int i = 0; i < Now.compInt; i++) { PieceSpread(Domino * (i + 1)); countPiece++; }
        Vege.Position = new(540, -2000);
        Session.Play(done);
        countPiece = 0;
        countVege++;
        if (countVege == AllVegies.Round) { countVege--; Clear(); return; }
        Call(() => { Tidy(); SetVeg(); }, NextAfter);
    }

    /// <summary>All that lies about hops into the bowl.</summary>
    void Tidy()
    {
        int i = 0;
        foreach (var s in Slices.All<Slice>()) s.Leave(Bowl, .04f * i++);
    }

    /// <summary>The salad is served and tasted, the knife lies down, and a fresh board comes.</summary>
    void Clear()
    {
        isOver = true;
        var rounds = Session.GameState<Rounds>();
        rounds.Again = true;
        rounds.Next(Random);
        Session.Pictures.Prepare(Look(AllVegies.All[rounds.Order[0]], 0));
        Call(() => Session.Play(boxOPen), BoxAt);
        Knife.MoveTo(lying, .8f).After(1.3f).Eased(Eases.InOutQuad);
        Call(Tidy, NextAfter);
        Call(() => Bowl.Serve(.5f), 1.2f);
        Call(() =>
        {
            Object.Cheer(new(540, 960), Pal.Fern, 20);
            Object.Praise(praise[Session.Looks.Next(praise.Length)], 540, 480);
            Session.Play(Sounds.Win, SaladVolume);
            Bowl.Hop();
        }, 1.6f);
        Call(Bowl.Eat, 2.2f);
        Call(Session.Reload, Reload);
    }

    public void Home() => Toy.Home();
}
