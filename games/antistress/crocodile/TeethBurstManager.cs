namespace Tessarine.Games.Antistress.Crocodile;

/// <summary>The round: every pressed tooth pops out, until one of them snaps the mouth shut. Then a new round begins.</summary>
public sealed class TeethBurstManager : Component
{
    const int Teeth = 14;
    const float Snap = .07f, Startled = .08f, NextRound = 1, Opening = .24f, HeadDown = 130, JawUp = 110, TrembleEvery = 4;

    static readonly Clip[] clipTeethPop = [.. Enumerable.Range(0, Teeth).Select(i => new Clip($"CrocTooth{i + 1}", s => s
        .Pop(new Pitch(220).Up(new[] { 0, 2, 4, 7, 9 }[i % 5] + 12 * (i / 5)), .08f).Wood(new Pitch(440).Up(new[] { 0, 2, 4, 7, 9 }[i % 5]), .05f, .4f)))];
    static readonly Clip mouthCloseclip = new("CrocSnap", s => s.Whoosh(Startled + .02f, .7f, 900, 300).At(Startled).Thud("C2", .3f, 1.2f).Wood("C3", .12f).Felt(.06f, .9f, 3000).At(Startled + .13f).Wood("G2", .1f, .4f).Reverb(.2f));
    static readonly Clip chuckle = new("CrocChuckle", s => s.Marimba("G3", .3f).At(.16f).Marimba("C4", .5f).Level(.75f));
    static readonly Clip purr = new("CrocPurr", s => { for (int i = 0; i < 9; i++) s.At(i * .035f).Thud("E2", .05f, .5f); s.Dull(500).Level(.4f); });

    static readonly Clip chirp = new("CrocBird", s => s.Glide("E6", 1760, .07f).At(.09f).Glide("G6", 2093, .08f).Level(.5f));
    static readonly Clip blink = new("CrocBlink", s => s.Pop("C4", .07f).Level(.75f)), sniff = new("CrocNose", s => s.Glide("C4", 330, .12f).Felt(.06f, .4f, 1200).Level(.9f));
    static readonly Vector2 Nose = new(540, 650);

    sealed class Last { public bool Closed; public bool[] Gone = new bool[Teeth]; }

    public TeethBlast[] teethBlasts { get; private set; } = [];
    public SceneObject mouthOpen { get; set; } = null!;
    public SceneObject mouthClose { get; set; } = null!;
    public CamerShake CamerShake { get; set; } = null!;
    public ToyFrame Toy { get; set; } = null!;
    public SceneObject Jaw { get; set; } = null!;
    public SceneObject Head { get; set; } = null!;
    public SceneObject Bird { get; set; } = null!;
    public SceneObject Snout { get; set; } = null!;
    public CrocEye[] Eyes { get; set; } = [];
    /// <summary>The trap has been pressed.</summary>
    public bool isDone { get; private set; }
    int popped;

    protected override void OnStart()
    {
        teethBlasts = [.. Enumerable.Range(0, Teeth).Select(i => Object.Add($"Teeth {i + 1}").Add<TeethBlast>(t => t.Number = i))];
        teethBlasts[Random.Next(Teeth)].isBlast = true;
        Toy.Begin();
        Open();
        Repeat(Tremble, TrembleEvery, TrembleEvery);
    }

    /// <summary>A new round opens from the closed mouth of the last one.</summary>
    void Open()
    {
        var last = Session.GameState<Last>();
        if (!last.Closed) return;
        last.Closed = false;
        (Head.Y, Jaw.Y) = (HeadDown, -JawUp);
        Head.MoveYTo(0, Opening).Eased(Eases.OutBack);
        Jaw.MoveYTo(0, Opening).Eased(Eases.OutBack);
        foreach (var o in new[] { mouthOpen, Object })
        {
            o.Change(Opening, t => (o.Scale, o.Y) = (new(1, t), CrocArt.CrocY * (1 - t))).Eased(Eases.OutQuad);
            (o.Scale, o.Y) = (new(1, .01f), CrocArt.CrocY);
        }
        Session.Play(Sounds.Pop);
    }

    void Tremble()
    {
        if (isDone) return;
        Jaw.Shake(3, .4f, 6);
        Session.Play(purr);
    }

    protected override void OnStep()
    {
        Bird.X = 900 + (popped > 0 ? MathF.Sin((float)Time.Unscaled * 70) * popped * .35f : 0);
        if (!isDone && Toy.TakesInput && Input.Pointer.Pressed) Poke(Input.Pointer.PressedAt);
        if (isDone || !Toy.TakesInput || !Input.Pointer.Held && !Input.Pointer.Pressed) return;
        foreach (var place in Input.Pointer.Stroke)
        {
            var at = Object.ToLocal(place);
            if (teethBlasts.FirstOrDefault(t => t.Object.Active && t.IsAt(at)) is not { } tooth) continue;
            if (tooth.isBlast) { Bite(); return; }
            tooth.Pop();
            Session.Play(clipTeethPop[Math.Min(popped++, Teeth - 1)]);
            mouthOpen.Squash(.012f, .2f);
            foreach (var eye in Eyes) eye.Blink();
            Object.Parent!.Sparkle(tooth.Object.Position);
        }
    }

    /// <summary>Beside the teeth it is ticklish: nose, eyes, bird and cheeks answer, each in its own way.</summary>
    void Poke(Vector2 at)
    {
        if (teethBlasts.Any(t => t.Object.Active && t.IsAt(Object.ToLocal(at)))) return;
        if (Vector2.Distance(at, Bird.WorldPosition) < 90)
        {
            Session.Play(chirp);
            Bird.Change(.26f, t => Bird.Y = 404 - 46 * MathF.Sin(t * MathF.PI));
        }
        else if (Eyes.MinBy(e => Vector2.Distance(at, e.Object.WorldPosition)) is { } eye && Vector2.Distance(at, eye.Object.WorldPosition) < 130)
        {
            Session.Play(blink);
            eye.Blink();
            eye.Object.Squash(.08f, .2f);
        }
        else if (Vector2.Distance(at, Nose) < 150)
        {
            Session.Play(sniff);
            Snout.Shake(9, .3f, 3);
            foreach (var e in Eyes) e.Blink();
        }
        else
        {
            Session.Play(Sounds.Tap, .8f);
            Head.Shake(4, .16f, 1);
        }
    }

    void Bite()
    {
        isDone = true;
        CancelCalls();
        Session.Play(mouthCloseclip);
        foreach (var eye in Eyes) eye.Shut = 0;
        // caught: for a moment nothing moves but the eyes
        Call(Close, Startled);
        Call(Session.Reload, NextRound);
        var last = Session.GameState<Last>();
        (last.Closed, last.Gone) = (true, [.. teethBlasts.Select(t => !t.Object.Active)]);
    }

    void Close()
    {
        Head.MoveYTo(HeadDown, Snap).Eased(Eases.InQuad);
        Jaw.MoveYTo(-JawUp, Snap).Eased(Eases.InQuad).Then(() =>
        {
            mouthOpen.SetActive(false);
            foreach (var t in teethBlasts) t.Object.SetActive(false);
            mouthClose.Show(new($"croc grin {string.Concat(Session.GameState<Last>().Gone.Select(g => g ? 1 : 0))}", new(60, 880, 1020, 1260), c => CrocArt.Grin(c, Session.GameState<Last>().Gone)));
            mouthClose.SetActive(true);
            Head.Squash(.05f, .3f);
            CamerShake.ShakeIt();
            Object.Parent!.Cheer(new(540, 1080), Pal.Cream, 14);
            foreach (var eye in Eyes) eye.Shut = .5f;
            Bird.MoveBy(new(60, -700), .6f).Eased(Eases.InQuad);
            Call(() => Session.Play(chuckle), .35f);
        });
    }

    public void Home() => Toy.Home();
}
