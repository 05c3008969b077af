namespace Tessarine.Games.Antistress.Candy;

/// <summary>One bar after another: taps strike, the last piece brings the next bar, a press on the strip brings another one at once.</summary>
public sealed class CandyBreakGameController : Component
{
    const float SlideIn = .2f, NextAfter = .2f;
    /// <summary>After each so many bars the strip shows that there are others.</summary>
    const int Boring = 4;
    static readonly Clip moveCandyClip = new("CandySlide", s => s.Felt(.16f, .8f, 1000).At(.14f).Bell("G5", .3f, .5f).Level(.6f));

    public static CandyBreakGameController? instance => Session.Current.Find<CandyBreakGameController>();

    public required ToyFrame Toy { get; set; }
    public ToyStrip selBtn { get; set; } = null!;
    public Scrapper scrapper { get; set; } = null!;
    /// <summary>The last piece of each bar.</summary>
    public Onlookers Freed { get; set; } = null!;

    /// <summary>The bar in play.</summary>
    public CandyObj? _candyObj { get; private set; }
    /// <summary>The bar that comes next, and the one that was last asked for.</summary>
    public int index { get; private set; }
    public int selIndex { get; private set; }
    /// <summary>Taps are accepted.</summary>
    public bool isPlaying { get; private set; }

    int bars, begun;
    /// <summary>How often each kind has been in play.</summary>
    readonly int[] had = new int[CandyArt.Candies.Length];

    protected override void OnStart()
    {
        begun = Toy.Begun;
        SpawnCandy();
        for (int i = 1; i < CandyArt.Candies.Length; i++) if (Toy.IsOpen(i)) CandyObj.Prepare(Session.Pictures, i);
        Toy.Begin();
    }

    protected override void OnStep()
    {
        if (Input.Fingers.FirstOrDefault(f => f.Pressed) is not { } finger || !Toy.TakesInput) return;
        Freed.Poke(finger.PressedAt);
        if (!isPlaying) scrapper.Strike(hits: false);
        AsSoonAs(() => isPlaying, () => scrapper.Strike(hits: true), twice: true);
    }

    // ------------------------------------------------------------------ bars

    public void SpawnCandy()
    {
        CancelCalls();
        scrapper.Forget();
        isPlaying = false;
        _candyObj?.Leave();
        // once all dresses have been worn they go to other kinds
        int kind = index, variety = CandyArt.VarietyOf(kind, had[kind]++, begun), wears = CandyArt.IsFilled(variety) ? 0 : (bars + bars / Dress.Count) % Dress.Count;
        bars++;
        selBtn.Choose(kind);
        Advance();
        _candyObj = Object.Child("bar place")!.Add("bar", CandyObj.Front.X, CandyObj.Front.Y).Add<CandyObj>(c => (c.Variety, c.Wears) = (variety, wears));
        CandyDestruction.Prepare(Session.Pictures, variety, wears);
        CandyObj.Prepare(Session.Pictures, CandyArt.VarietyOf(index, had[index], begun));
        if (bars % Boring == 0) selBtn.ShowMore();
        _candyObj.Enter(SlideIn);
        Session.Play(moveCandyClip);
        Call(() => isPlaying = true, SlideIn);
    }

    /// <summary>In order as long as the next one is open, else the round begins anew.</summary>
    void Advance() => index = index + 1 < CandyArt.Candies.Length && Toy.IsOpen(index + 1) ? index + 1 : 0;

    /// <summary>The last two pieces fall with one strike.</summary>
    public void Finished()
    {
        isPlaying = false;
        Call(SpawnCandy, NextAfter);
    }

    // ------------------------------------------------------------------ the player chooses

    public void Selection(int item)
    {
        if (_candyObj is { Left: > 0 } bar && bar.Kind == item) return;
        int before = selIndex;
        selIndex = item;
        if (Toy.IsOpen(item)) Show(item);
        else Toy.Offer(item, UnlockCandy, refused: () => selIndex = before);
    }

    void UnlockCandy(int item)
    {
        selBtn.Open(item);
        Show(item);
    }

    void Show(int item)
    {
        index = selIndex = item;
        SpawnCandy();
    }

    public void Home() => Toy.Home();
}
