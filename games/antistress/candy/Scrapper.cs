namespace Tessarine.Games.Antistress.Candy;

/// <summary>The scraper: it draws back at the tap and knocks the front piece off a moment later.</summary>
public sealed class Scrapper : Component
{
    public static readonly Vector2 Rest = new(668, 700);
    const float Turn = 27, HitAfter = .07f, Lift = 46, Depth = 26, Back = .12f;
    static readonly Vector2 Off = new(624, 872);

    /// <summary>Three dry grains that break, each time a little different.</summary>
    static readonly Clip[] crunches = [.. new[] { "D4", "E4", "F4" }.Select((note, i) => new Clip($"CandyCrunch{i + 1}", s => s
        .Felt(.04f, .9f, 4200).Wood(note, .05f).At(.026f + .004f * i).Felt(.035f, .8f, 4800).At(.056f).Felt(.03f, .6f, 3600).Thud("C3", .06f, .5f).Level(.9f)))];

    /// <summary>The last piece comes off by itself: dry knocks that climb, so close together that they are one.</summary>
    static readonly Clip last = new("CandyLast", s => { for (int i = 0; i < 5; i++) s.At(.02f * i).Wood(new Pitch(440).Up(3 * i), .05f).Felt(.02f, .5f, 4000); });

    int struck;
    public required CandyBreakGameController Controller { get; set; }
    /// <summary>The piece it last knocked off.</summary>
    public CandyDestruction? candyDes { get; private set; }

    protected override void OnCreated()
    {
        // leaning in its picture: a turned one is dear without a graphics card
        Object.Show(new("candy scraper", new(-230, -640, 480, 130), c => CandyArt.CandyScraper(c, 0, 0, Turn)));
    }

    /// <summary>Answers every tap; only one that <paramref name="hits"/> knocks something off.</summary>
    public void Strike(bool hits)
    {
        var up = new Vector2(MathF.Sin(Turn * MathF.PI / 180), -MathF.Cos(Turn * MathF.PI / 180));
        Object.Position = Rest + up * Lift * .5f;
        Object.Change(HitAfter, t => Object.Position = Rest + up * (t < .5f ? Lift : Lift - (Lift + Depth) * (t - .5f) * 2)).Eased(Eases.Linear)
            .Then(() => Object.MoveTo(Rest, Back).Eased(Eases.OutBack));
        if (hits) Call(BreakTheCandy, HitAfter);
        else Session.Play(Sounds.Slide, .6f);
    }

    /// <summary>Another bar is coming: no strike that is still under way lands on it.</summary>
    public void Forget() => CancelCalls();

    void BreakTheCandy()
    {
        if (!Controller.isPlaying || Controller._candyObj is not { Left: > 0 } bar) return;
        Session.Play(crunches[Session.Looks.Next(crunches.Length)]);
        Controller.Toy.Buzz(Pulse.Medium);
        bool more = bar.Cut();
        Knock(bar);
        Controller.Freed.Feel(Mood.Joy);
        if (more) return;
        Session.Play(last);
        Controller.Freed.Join(mood => CandyDestruction.Sitting(bar.Variety, bar.Wears, mood), Off - new Vector2(40, 50), CandyDestruction.Larger);
        Controller.Finished();
    }

    void Knock(CandyObj bar)
    {
        var pieces = Object.Parent!.Child("pieces")!;
        candyDes = pieces.Add("piece", Off.X, Off.Y).Add<CandyDestruction>(p => (p.Variety, p.Wears, p.Step, p.Number) = (bar.Variety, bar.Wears, bar.Off, struck++));
        var k = CandyArt.Of(bar.Variety);
        Object.Parent!.Burst(Off, k.Coat, 6, 760, 22, 45);
        Object.Parent!.Burst(Off, Pal.Cream, 6, 640, 18, 45);
    }
}
