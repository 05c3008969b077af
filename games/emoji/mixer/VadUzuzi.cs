namespace Tessarine.Games.Emoji.Mixer;

/// <summary>
/// The face mixer: two wheels, and whatever rests in their middles jumps together into a face. The face stays, with its heart,
/// until the player goes on or spins again.
/// </summary>
public sealed partial class VadUzuzi : Component
{
    const int Reward = 10, SlowestPush = 2500, FastestPush = 10_000;
    /// <summary>After a search nothing changes behind the drums for so long, so that the chosen picture stays.</summary>
    const float RefillPause = 5;
    /// <summary>Seconds between two nods of the dice.</summary>
    const float Nods = 2.5f;
    /// <summary>The first merges are a scene; whoever mixes on wants to see his face.</summary>
    const float HopTime = .7f, QuickHop = .45f, RushTime = .2f, PopTime = .2f;
    static readonly Vector2 meeting = new(540, 482);
    /// <summary>Coins come from here, so that none covers the new face.</summary>
    static readonly Vector2 belowFace = new(540, 880);

    readonly Wheel[] scrolls = new Wheel[2];
    SceneObject? finalEmoji;
    bool swipes, merging, left;

    public TopBar Bar { get; set; } = null!;
    public Button MergeButton { get; set; } = null!;
    public Button NextButton { get; set; } = null!;
    public Button favBtn { get; set; } = null!;
    public SceneObject[] randomRotationSymbols { get; set; } = null!;
    public SceneObject FinalEmojiPlaceHolder { get; set; } = null!;
    /// <summary>Where faces appear; it shows nothing outside the machine's window.</summary>
    public SceneObject Stage { get; set; } = null!;

    /// <summary>Numbers of the last merge: body and expression, 0 before it.</summary>
    public int t_1 { get; private set; }
    public int t_2 { get; private set; }
    public IReadOnlyList<Wheel> Scrolls => scrolls;

    FamilyProgress Progress => FamilyProgress.Of(Session);
    bool Rest => scrolls.All(s => s.Rests);

    protected override void OnCreated()
    {
        for (int i = 0; i < 2; i++)
        {
            int index = i;
            var pool = new WheelPool(i == 0 ? Faces.Bodies : Faces.Moods, new(Random.Next()), InTutorial);
            scrolls[i] = Object.Add(i == 0 ? "bodies" : "expressions", i == 0 ? 286 : 794, MixerArt.DrumY, o => o.Order = 10).Add(new Wheel
            {
                Pool = pool,
                Look = index == 0 ? Faces.Body : Faces.Mood,
                Tutorial = InTutorial,
                Refills = !InTutorial,
                CanTouch = () => swipes && Takes(),
                Changing = () => OnPanelChanging(index),
                Selected = () => EmojiHasBeenSelected(index),
                Passed = index == 0 ? UpdateLeftScroll : UpdateRightScroll,
            });
        }
        Wake(false);
        Repeat(NodDice, Nods, Nods);
    }

    protected override void OnStart() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.Seconds(.2f);
        foreach (var s in scrolls) s.AddVelocity(Push());
        yield return Wait.Seconds(.5f);
        swipes = true;
        BeginTutorial();
    }

    int Push() => Random.Next(SlowestPush, FastestPush);

    /// <summary>While faces jump, and while the tutorial's wheels run, the machine takes no touch.</summary>
    bool Takes() => !merging && !left && !(InTutorial && !Rest);

    // ------------------------------------------------------------------ the wheels

    /// <summary>The dice of a wheel: 0 the bodies, 1 the expressions.</summary>
    public void RandomizeEmoji(int wheel)
    {
        if (!Takes()) return;
        SetSelectedScrollColor(wheel);
        scrolls[wheel].AddVelocity(Push());
        var symbol = randomRotationSymbols[wheel];
        symbol.KillTweens();
        symbol.Turn = 0;
        symbol.TurnTo(-360, .5f).Eased(Eases.OutQuad).Then(() => symbol.Turn = 0);
        DicePressed();
    }

    /// <summary>Next to a finished face they say that there are others.</summary>
    void NodDice()
    {
        if (finalEmoji == null || merging || Input.Calm < Nods) return;
        foreach (var symbol in randomRotationSymbols) symbol.Punch(.24f, .5f);
    }

    /// <summary>An item has passed the hidden side of its wheel and comes back with another picture.</summary>
    public void UpdateLeftScroll(int item) => scrolls[0].Refill(item);
    public void UpdateRightScroll(int item) => scrolls[1].Refill(item);

    void SetSelectedScrollColor(int wheel) { for (int i = 0; i < 2; i++) scrolls[i].Mark(i == wheel); }

    void OnPanelChanging(int wheel)
    {
        if (swipes) SetSelectedScrollColor(wheel);
        EmojisBeingChanged();
    }

    /// <summary>A shown face goes as soon as a wheel moves.</summary>
    void EmojisBeingChanged()
    {
        Wake(false);
        if (!InTutorial) tutIndicators?.Leave();
        if (finalEmoji == null) return;
        var old = finalEmoji;
        finalEmoji = null;
        old.KillTweens();
        old.ScaleTo(.01f, .16f).Eased(Eases.InBack).Then(old.Destroy);
        ShowResult(false);
    }

    void EmojiHasBeenSelected(int wheel)
    {
        scrolls[wheel].EnhanceScale();
        Session.Play(wheel == 0 ? MixerSounds.Left : MixerSounds.Right);
        if (!Rest || merging) return;
        Wake(true);
        MergeButton.Object.Punch(.05f, .3f);
        WheelsRest();
    }

    /// <summary>With a face on the stage the big button leads on, and the heart keeps the face.</summary>
    void ShowResult(bool on)
    {
        MergeButton.Object.SetActive(!on);
        NextButton.Object.SetActive(on);
        FinalEmojiPlaceHolder.FadeTo(on ? 0 : 1, .2f);
        SetHeart(false);
        favBtn.Object.SetActive(on);
        if (!on) Bar.Title = Progress.Title;
    }

    /// <summary>Merging sleeps, in steel, as long as a wheel runs.</summary>
    void Wake(bool awake)
    {
        MergeButton.Key = $"merge {awake}";
        MergeButton.Face = (c, press) => Kit.Pill(c, "Merge", MergeButton.Area, awake ? Pal.Fern : Pal.Steel, press, 92);
        MergeButton.Clicked = awake ? OnClickMerge : MergeSoon;
        MergeButton.Refresh();
    }

    // ------------------------------------------------------------------ merging

    /// <summary>Pressed while the wheels still run: they merge whatever they stop at.</summary>
    void MergeSoon()
    {
        if (merging || left) { MergeButton.Refuse(); return; }
        MergeButton.Object.Punch(.05f, .2f);
        AsSoonAs(() => swipes && Rest, OnClickMerge);
    }

    /// <summary>Decides at the press: what the wheels show is merged, counted and paid, whatever is seen of it.</summary>
    public void OnClickMerge()
    {
        if (!Takes() || !Rest || finalEmoji != null) return;
        TutorialMerge();
        merging = true;
        Wake(false);
        (t_1, t_2) = (scrolls[0].Number, scrolls[1].Number);
        GameManager.Instance.NoOfTotalMerges++;
        Progress.MatchAndMiniGames++;
        Progress.Coins += Reward;
        Run(Merge());
    }

    IEnumerator<Wait> Merge()
    {
        // the counter waits for the coins that are still to fly
        CoinFlight.Owe(Scene, Reward);
        SceneObject[] flying = new SceneObject[2];
        float hop = GameManager.Instance.NoOfTotalMerges > 2 ? QuickHop : HopTime;
        FinalEmojiPlaceHolder.FadeTo(0, .3f);
        for (int i = 0; i < 2; i++)
        {
            var (from, picture) = (scrolls[i].Object.Position, i == 0 ? Faces.Body(t_1, 120) : Faces.Mood(t_2, 120));
            flying[i] = Object.Add("flying", from, o => { o.Order = 60; o.Show(picture); });
            flying[i].FlyTo(new(i == 0 ? 360 : 720, 500), hop, 240);
            flying[i].ScaleTo(1.12f, hop);
            flying[i].TurnTo(i == 0 ? -12 : 12, hop).Eased(Eases.InOutSine);
            Session.Play(MixerSounds.Jump);
            yield return Wait.Seconds(hop);
            flying[i].Squash(.12f, .2f);
        }
        foreach (var f in flying) { f.MoveTo(meeting, RushTime).Eased(Eases.InBack); f.ScaleTo(.7f, RushTime).Eased(Eases.InBack); }
        yield return Wait.Seconds(RushTime);
        foreach (var f in flying) f.Destroy();
        Pop();
        CoinFlight.Pay(Scene, belowFace, TopBar.CounterPlace);
        yield return Wait.Seconds(.5f);
        merging = false;
        ShowResult(true);
        NextButton.Object.Punch(.08f, .3f);
        AfterMerge();
    }

    void Pop()
    {
        Session.Play(MixerSounds.Merged);
        // all that flies comes from behind the face
        foreach (var hue in (Hue[])[Pal.Honey, Pal.Guava, Pal.Sky, Pal.Fern]) Stage.Burst(meeting, hue, 12, 1100, 30, order: 8);
        var face = finalEmoji = Stage.Add("merged", meeting, o => { (o.Order, o.Scale, o.Turn) = (10, new(.01f), -6); });
        // the punchline: it blinks, then plays its own expression
        var live = face.Add(new LiveFace { Body = t_1, Mood = t_2, Half = 208 });
        void Speak() => Session.Play(MixerSounds.Voice(live.Mood));
        live.Poked = Speak;
        face.Rest(.3f).Then(live.Blink);
        face.Rest(.55f).Then(() => { if (live.Play()) Speak(); });
        Stage.Add("flash", meeting, o =>
        {
            o.Order = 9;
            o.Show(new("mixer halo", Kit.Box(0, 0, 700, 700), c => { using var halo = Kit.Circle(0, 0, 230); Kit.Fill(c, halo, Pal.Honey.Light.A(.85f), 110); }) { Shrink = 4 });
            o.Change(.5f, t => { if (!face.Alive) o.Destroy(); else o.Alpha = t; }).Then(() => o.Add(new Fades { With = face }));
        });
        face.ScaleTo(1.15f, PopTime * .6f).Eased(Eases.OutQuad).Then(() => face.ScaleTo(1, PopTime * .5f).Then(() =>
        {
            face.ScaleTo(1.02f, 1.1f).Eased(Eases.InOutSine).Loop();
            face.TurnTo(4, 1.6f).Eased(Eases.InOutSine).Loop();
        }));
    }

    /// <summary>The light behind a face goes with it.</summary>
    sealed class Fades : Component
    {
        public required SceneObject With;
        protected override void OnStep() { if (!With.Alive) Object.Destroy(); }
    }

    public void PressNext()
    {
        if (left || merging || Session.IsLoading) return;
        left = true;
        Session.Load(MiniGames.Match);
    }
}
