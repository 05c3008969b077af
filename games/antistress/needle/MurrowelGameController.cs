namespace Tessarine.Games.Antistress.Needle;

/// <summary>One candy after another: carved, it gives way to the next open one; cracked, the same comes back.</summary>
public sealed class MurrowelGameController : Component
{
    static readonly Vector2 Place = new(530, 880), Aside = new(800, 1190);
    /// <summary>Burnt sugar that snaps: five knocks, so close together that they are one, and each piece a step higher.</summary>
    static readonly Clip[] breakSfx = [.. Enumerable.Range(0, 7).Select(i => new Clip($"CandySnap{i + 1}", s =>
    {
        for (int k = 0; k < 5; k++) s.At(.02f * k).Wood(new Pitch(660).Up(i + 2 * k), .045f).Felt(.02f, .6f, 5000);
        s.Loud(-19);
    }))];
    static readonly Clip comes = new("CandyComes", s => s.Wood("A3", .08f).Wood("E4", .06f, .7f).Felt(.03f, .5f, 1800).Thud("D3", .1f, .5f).Loud(-23));
    static readonly Clip astray = new("CandyCreak", s => s.Creak(.22f, .8f, 260).Level(.7f)), cracked = new("CandyCracks", s =>
    {
        for (int k = 0; k < 5; k++) s.At(.02f * k).Wood(new Pitch(523).Up(-3 * k), .06f).Felt(.03f, .6f, 4200);
        s.At(.1f).Thud("A2", .14f, .6f).Loud(-19.5f);
    });
    static readonly Clip congretsFx = new("CandyCheer", s => s.Bell("C5", .5f).At(.1f).Bell("E5", .5f).At(.2f).Bell("G5", .8f).At(.35f).Marimba("C3", .5f, .4f).Reverb(.15f).Loud(-18.5f));
    /// <summary>For who has left no red bead.</summary>
    static readonly Clip golden = new("CandyGolden", s => s.Bell("A5", .4f).At(.12f).Bell("C6", .9f).Reverb(.15f).Loud(-20));

    static readonly Hue[] icings = [Pal.Guava, Pal.Sky, Pal.Fern, Pal.Honey, Pal.Grape];
    /// <summary>How large a freed one is in its row.</summary>
    const float Small = 66;
    const float GoldenAfter = .6f;
    /// <summary>Of so many candies the last has somebody else in it.</summary>
    const int SecretEvery = 3;
    /// <summary>Each visit begins so many of them further on.</summary>
    const int SecretsOnwards = 4;

    public static MurrowelGameController? instance => Session.Current.Find<MurrowelGameController>();

    readonly List<SceneObject> dots = [];
    Routine? change;
    int carved, firstSecret;
    /// <summary>What a carved shape does when the next candy comes, however soon.</summary>
    Action? makesRoom;

    public required ToyFrame Toy { get; set; }
    public ToyStrip selection { get; set; } = null!;
    public SceneObject SpawnPOint { get; set; } = null!;
    public NeedleDrag needle_transform { get; set; } = null!;
    public Onlookers Freed { get; set; } = null!;

    /// <summary>The item that the player chose last, and the candy in play.</summary>
    public int selectionIndex { get; private set; }
    public int currentIndex { get; private set; }
    public Candy? candy { get; private set; }
    /// <summary>The needle has left no red bead on this candy.</summary>
    public bool IsClean { get; private set; }
    /// <summary>The needle rests.</summary>
    public bool isDone { get; private set; }

    protected override void OnStart()
    {
        firstSecret = Toy.Begun * SecretsOnwards;
        SpawnCandy(currentIndex = selectionIndex);
        Toy.Begin();
    }

    /// <param name="secret">What is in it instead of the usual shape.</param>
    void SpawnCandy(int kind, int? secret = null)
    {
        makesRoom?.Invoke();
        makesRoom = null;
        candy?.Object.Destroy();
        InActiveAllDots();
        candy = SpawnPOint.Add("candy", Place.X, Place.Y).Add(new Candy { Kind = secret ?? kind, Controller = this });
        candy.Object.Y = Place.Y - 60;
        candy.Object.MoveYTo(Place.Y, .2f).Eased(Eases.OutBack);
        needle_transform.Put(Place + candy.Shape.Outline[0]);
        selection.Choose(kind);
        (isDone, IsClean) = (false, true);
        Session.Play(comes);
    }

    // ------------------------------------------------------------------ what the candy tells

    public void Dot(Vector2 at, bool green)
    {
        IsClean &= green;
        if (ObjectsPooling.instance?.getTheObject(green ? "P_2" : "P_3") is not { } dot) return;
        dot.Position = at;
        dots.Add(dot);
    }

    public void InActiveAllDots()
    {
        foreach (var d in dots) d.SetActive(false);
        dots.Clear();
    }

    public void Broke(int pieces)
    {
        Toy.Buzz(Pulse.Medium);
        Session.Play(breakSfx[Math.Min(pieces, breakSfx.Length) - 1]);
        SpawnPOint.Shake(4, .05f, 1);
        Freed.Feel(Mood.Joy);
    }

    public void Warned(int times)
    {
        Session.Play(astray, .5f + .12f * times);
        SpawnPOint.Shake(2 + times, .1f, 2);
        Freed.Feel(Mood.Worried);
    }

    /// <summary>The same candy comes back.</summary>
    public void Cracked()
    {
        isDone = true;
        Toy.Buzz(Pulse.Medium);
        Session.Play(cracked);
        SpawnPOint.Shake(14, .3f);
        Freed.Feel(Mood.Wow);
        change = Run(Again());
    }

    IEnumerator<Wait> Again()
    {
        yield return Wait.Seconds(.2f);
        InActiveAllDots();
        yield return Wait.Seconds(.2f + .8f);
        SpawnCandy(currentIndex, candy!.Kind);
    }

    /// <summary>With the last piece the needle rests: a carved candy can't crack any more.</summary>
    public void Completed()
    {
        isDone = true;
        change = Run(Celebrate());
    }

    IEnumerator<Wait> Celebrate()
    {
        var (done, icing, trim, clean) = (candy!, icings[carved % icings.Length], (Trim)(carved % Enum.GetValues<Trim>().Length), IsClean);
        carved++;
        var next = Following();
        Candy.Prepare(Session.Pictures, next.Secret ?? next.Item);
        foreach (float radius in new[] { CandyShape.Size, Small }) Session.Pictures.Prepare(NeedleArt.Iced(done.Kind, radius, icing, trim, Mood.Joy, clean));
        makesRoom = () => Freed.Join(mood => NeedleArt.Iced(done.Kind, Small, icing, trim, mood, clean), Place, 1.2f * CandyShape.Size / Small);
        foreach (var d in dots) Object.Sparkle(d.Position, 1, Pal.Honey, 200, 20);
        InActiveAllDots();
        yield return Wait.Seconds(.15f);
        Toy.Buzz(Pulse.Medium);
        // nothing hides the face that wakes
        needle_transform.Object.MoveTo(Aside, .45f).Eased(Eases.InOutQuad);
        done.candy_transform.ScaleTo(1.2f, .5f).Eased(Eases.InOutSine);
        yield return Wait.Seconds(.5f);
        Session.Play(congretsFx);
        done.Wake(icing, trim, clean);
        Object.Cheer(Place, Pal.Honey, 24);
        Scene.Confetti(60);
        yield return Wait.Seconds(GoldenAfter);
        if (clean)
        {
            Session.Play(golden);
            Object.Sparkle(Place, 9, Pal.Honey, 420, 40);
        }
        yield return Wait.Seconds(1.5f - GoldenAfter);
        Next();
    }

    /// <summary>The next open candy, after the last one the first; now and then with somebody else in it.</summary>
    (int Item, int? Secret) Following()
    {
        int next = currentIndex;
        do next = (next + 1) % Candy.Kinds; while (next != 0 && !Toy.IsOpen(next));
        return (next, carved % SecretEvery == SecretEvery - 1 ? Candy.Kinds + (firstSecret + carved / SecretEvery) % NeedleArt.Secrets.Length : null);
    }

    public void Next()
    {
        int before = currentIndex;
        (currentIndex, var secret) = Following();
        SpawnCandy(currentIndex, secret);
        // all open shapes have been had
        if (currentIndex <= before) selection.ShowMore();
    }

    // ------------------------------------------------------------------ the player chooses

    /// <summary>Whatever change was under way is dropped.</summary>
    public void SelectTheCandy(int index)
    {
        int before = selectionIndex;
        selectionIndex = index;
        if (Toy.IsOpen(index)) Show(index);
        else Toy.Offer(index, UnloclCandy, refused: () => selectionIndex = before);
    }

    void UnloclCandy(int index)
    {
        selection.Open(index);
        Show(index);
    }

    void Show(int index)
    {
        change?.Stop();
        SpawnCandy(currentIndex = selectionIndex = index);
    }

    public void Home() => Toy.Home();
}
