namespace Tessarine.Games.Antistress.Crocodile;

/// <summary>
/// The round: every pressed tooth pops out, until one of them snaps the mouth shut. Then a new round begins. Who has
/// left the trap for last has won: nothing is there to bite with.
/// </summary>
public sealed class TeethBurstManager : Component
{
    const int Teeth = 14;
    const float Snap = .07f, Startled = .08f, NextRound = 1, Opening = .24f, HeadDown = 130, JawUp = 110;
    /// <summary>Who has snapped dives, and a relative comes up.</summary>
    const float Depth = 1700, Diving = .2f, Rising = .26f;
    /// <summary>Now and then the jaw quivers; from the eighth tooth on it trembles, and the bird can't watch any more.</summary>
    const int Suspense = 8;
    const float QuiverEvery = 4, Quiver = 3, TrembleEvery = 1.1f, Tremor = 12;
    /// <summary>The last tooth of all drops out before the mouth closes, softly.</summary>
    const float Drops = .3f, Softly = .3f, FeatherTime = .5f;

    static readonly Clip[] clipTeethPop = [.. Enumerable.Range(0, Teeth).Select(i => new Clip($"CrocTooth{i + 1}", s => s
        .Pop(new Pitch(220).Up(new[] { 0, 2, 4, 7, 9 }[i % 5] + 12 * (i / 5)), .08f).Wood(new Pitch(440).Up(new[] { 0, 2, 4, 7, 9 }[i % 5]), .07f, .8f)))];
    /// <summary>When the jaws meet, all teeth clatter.</summary>
    static readonly Clip mouthCloseclip = new("CrocSnap", s =>
    {
        s.Whoosh(Startled + Snap, .25f, 900, 300).At(Startled + Snap).Thud("C3", .12f, .6f).Felt(.05f, .4f, 3000);
        float[] claps = [400, 1300, 700, 2000, 950];
        for (int i = 0; i < claps.Length; i++) s.At(Startled + Snap + .02f * i).Wood(new(claps[i]), .09f);
        s.Loud(-18);
    });
    static readonly Clip mump = new("CrocMump", s => s.Glide("A4", 262, .2f).Wood("A3", .12f, .7f).Felt(.08f, .6f, 1100).Loud(-19));
    static readonly Clip chuckle = new("CrocChuckle", s => s.Marimba("G3", .3f).At(.16f).Marimba("C4", .5f).Level(.75f));
    static readonly Clip purr = new("CrocPurr", s => { for (int i = 0; i < 9; i++) s.At(i * .035f).Thud("E3", .05f, .5f).Wood("E4", .03f, .3f); s.Dull(900).Loud(-29); });
    static readonly Clip chatter = new("CrocChatter", s => { for (int i = 0; i < 10; i++) s.At(i * .045f).Wood(i % 2 == 0 ? "E5" : "C5", .04f, .6f + .04f * i); s.Loud(-28); });

    static readonly Clip chirp = new("CrocBird", s => s.Glide("E6", 1760, .07f).At(.09f).Glide("G6", 2093, .08f).Level(.5f));
    static readonly Clip blink = new("CrocBlink", s => s.Pop("C4", .07f).Level(.75f)), sniff = new("CrocNose", s => s.Glide("C4", 330, .12f).Felt(.06f, .4f, 1200).Level(.9f));
    static readonly Vector2 Nose = new(540, 650);

    public TeethBlast[] teethBlasts { get; private set; } = [];
    public required SceneObject mouthOpen { get; set; }
    public required SceneObject mouthClose { get; set; }
    public required CamerShake CamerShake { get; set; }
    public required ToyFrame Toy { get; set; }
    internal CrocKin Kin { get; set; } = CrocKin.First;
    public required SceneObject Jaw { get; set; }
    public required SceneObject Head { get; set; }
    public required SceneObject Bird { get; set; }
    /// <summary>Nobody in the very first round.</summary>
    public required Mouthful? Guest { get; set; }
    public required SceneObject Snout { get; set; }
    public required CrocEye[] Eyes { get; set; }
    /// <summary>The trap has been pressed.</summary>
    public bool isDone { get; private set; }
    int popped;

    protected override void OnStart()
    {
        teethBlasts = [.. Enumerable.Range(0, Teeth).Select(i => Object.Add($"Teeth {i + 1}").Add<TeethBlast>(t => t.Number = i))];
        teethBlasts[Random.Next(Teeth)].isBlast = true;
        Toy.Begin();
        Open();
        Call(Tremble, QuiverEvery);
        Session.Pictures.Prepare(BirdLook(hides: true));
        CrocKin.Of(Toy.Begun).Prepare(Session.Pictures);
        Session.Pictures.Prepare(Mouthful.Look(Toy.Begun));
    }

    internal static Picture BirdLook(bool hides = false, Mood mood = Mood.Worried) => new($"croc bird {hides} {mood}", Kit.Box(0, 0, 170, 220), c => CrocArt.CrocBird(c, 0, 0, hides, mood));

    /// <summary>A new round: the next of the family comes up, and opens its mouth.</summary>
    void Open()
    {
        if (!Session.GameState<CrocRound>().Again) return;
        var croc = Object.Parent!;
        croc.Y = Depth;
        croc.MoveYTo(0, Rising).Eased(Eases.OutCubic);
        (Head.Y, Jaw.Y) = (HeadDown, -JawUp);
        Head.MoveYTo(0, Opening).Eased(Eases.OutBack);
        Jaw.MoveYTo(0, Opening).Eased(Eases.OutBack);
        Part(.01f);
        Object.Change(Opening, Part).Eased(Eases.OutQuad);
        Session.Play(Sounds.Pop);
    }

    /// <summary>The lips with all that stands in the gum: 1 is wide open, 0 closed.</summary>
    void Part(float open)
    {
        foreach (var o in new[] { mouthOpen, Object }) (o.Scale, o.Y) = (new(1, open), CrocArt.CrocY * (1 - open));
    }

    void Tremble()
    {
        bool tense = popped >= Suspense;
        // the whole mouth with its teeth; they are pressed where they were
        foreach (var o in tense ? new[] { Jaw, mouthOpen, Object } : [Jaw]) o.Shake(tense ? Tremor : Quiver, .45f, 6);
        Session.Play(tense ? chatter : purr);
        Call(Tremble, tense ? TrembleEvery : QuiverEvery);
    }

    protected override void OnStep()
    {
        Bird.X = 900 + (popped > 0 ? MathF.Sin((float)Time.Unscaled * 70) * popped * .35f : 0);
        if (Toy.TakesInput) foreach (var f in Input.Fingers) Feel(f);
    }

    void Feel(Finger finger)
    {
        if (finger.Pressed) Poke(finger.PressedAt);
        if (isDone || !finger.Held && !finger.Pressed) return;
        foreach (var place in finger.Stroke)
        {
            if (teethBlasts.FirstOrDefault(t => t.Object.Active && t.IsAt(place)) is not { } tooth) continue;
            if (tooth.isBlast && popped < Teeth - 1) { Bite(); return; }
            Pop(tooth);
            if (tooth.isBlast) { Mumble(); return; }
        }
    }

    void Pop(TeethBlast tooth)
    {
        tooth.Pop();
        Session.Play(clipTeethPop[popped++]);
        mouthOpen.Squash(.012f, .2f);
        foreach (var eye in Eyes) eye.Blink();
        Object.Parent!.Sparkle(tooth.Object.Position);
        Guest?.Startle(popped);
        if (popped != Suspense) return;
        Bird.Need<Sprite>().Picture = BirdLook(hides: true);
        CancelCalls(Tremble);
        Call(Tremble, .2f);
    }

    /// <summary>Beside the teeth it is ticklish: nose, eyes, bird and cheeks answer, each in its own way.</summary>
    void Poke(Vector2 at)
    {
        if (teethBlasts.Any(t => t.Object.Active && t.IsAt(at))) return;
        if (!isDone && Guest?.IsAt(at) == true) Guest.Poke();
        else if (!isDone && Vector2.Distance(at, Bird.WorldPosition) < 90)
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
        End(NextRound);
        Session.Play(mouthCloseclip);
        foreach (var eye in Eyes) eye.Shut = 0;
        // caught: for a moment nothing moves but the eyes
        Call(() => Close(Snap, () =>
        {
            Head.Squash(.05f, .3f);
            CamerShake.ShakeIt();
            Object.Parent!.Cheer(new(540, 1080), Pal.Cream, 14);
            Moult();
            Bird.MoveBy(new(60, -700), .6f).Eased(Eases.InQuad).Then(() => Bird.SetActive(false));
            Call(() => Session.Play(chuckle), .35f);
        }), Startled);
    }

    /// <summary>The bird is off in such a hurry that three feathers stay behind, one of them on the nose.</summary>
    void Moult()
    {
        var from = Bird.Position;
        foreach (var (x, y, lies) in new[] { (-352, 152, 14), (8, 62, 196), (-92, 262, -38) })
        {
            var to = from + new Vector2(x, y);
            Head.Add("feather", from.X, from.Y, f =>
            {
                f.Order = 6;
                f.Show(new("croc feather", Kit.Box(0, 0, 130, 90), CrocArt.Feather));
                f.Change(FeatherTime, t =>
                {
                    f.Position = Vector2.Lerp(from, to, t) + new Vector2(26 * MathF.Sin(t * MathF.Tau), -110 * MathF.Sin(t * MathF.PI));
                    f.Turn = lies + 50 * MathF.Sin(t * MathF.Tau);
                }).Eased(Eases.OutQuad);
            });
        }
    }

    /// <summary>All teeth are out: the mouth closes with no harm done, and the bird dares to look.</summary>
    void Mumble()
    {
        End(Drops + Softly + NextRound);
        Call(() => Close(Softly, () =>
        {
            Session.Play(mump);
            Head.Squash(.03f, .4f);
            Object.Parent!.Cheer(new(540, 1080), Pal.Honey, 20);
            Bird.Need<Sprite>().Picture = BirdLook(mood: Mood.Joy);
            Bird.Change(.3f, t => Bird.Y = 404 - 60 * MathF.Sin(t * MathF.PI)).Loop(3);
            Call(() => Session.Play(chirp), .3f);
        }), Drops);
    }

    /// <summary>Nothing more can be pressed out; a new round begins after so many seconds.</summary>
    void End(float next)
    {
        isDone = true;
        CancelCalls();
        Guest?.Leave(Object.Parent!);
        Call(() => Object.Parent!.MoveYTo(Depth, Diving).Eased(Eases.InBack), next - Diving);
        Call(Session.Reload, next);
        Session.GameState<CrocRound>().Again = true;
    }

    void Close(float seconds, Action met)
    {
        Head.MoveYTo(HeadDown, seconds).Eased(Eases.InQuad);
        Object.Change(seconds, t => Part(1 - .85f * t)).Eased(Eases.InQuad);
        Jaw.MoveYTo(-JawUp, seconds).Eased(Eases.InQuad).Then(() =>
        {
            mouthOpen.SetActive(false);
            bool[] gone = [.. teethBlasts.Select(t => !t.Object.Active)];
            foreach (var t in teethBlasts) t.Object.SetActive(false);
            mouthClose.Show(Kin.Grin(gone));
            mouthClose.SetActive(true);
            foreach (var eye in Eyes) eye.Shut = .5f;
            met();
        });
    }

    public void Home() => Toy.Home();
}
