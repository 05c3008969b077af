using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Quiz;

/// <summary>
/// A figure in trouble, and a line from each of the two things that help it into its thoughts. It tries on whatever comes; the
/// second line decides.
/// </summary>
public sealed class MiniGame1 : CommonMiniGames
{
    const float WinPause = 3, LosePause = 2.1f, Asks = .68f, Leans = 5, Brightens = .7f;
    /// <summary>Seconds from a line's end until its thing has slid into the bubble and flies on to the figure.</summary>
    const float TriesAfter = DrawLineGame1.SlideTime + .3f;
    /// <summary>Who has done nothing for so long is shown once more what the figure lacks, and only much later a thing that helps.</summary>
    const float Patience = 8, LongPatience = 20;
    /// <summary>The cards share this width; with few of them there is room for full size.</summary>
    const float Row = 976, Step = 240;
    const string TutorialKey = "HasPlaedTutLine";

    readonly List<DrawLineGame1> options = [];
    SceneObject box = null!, question = null!, seats = null!;
    QuizFigure figure = null!;
    Label task = null!;
    DrawLineGame1? held;
    PointingHand? indicator;
    float idle;

    public int Place { get; set; }
    internal Game1Sublevels Level { get; private set; } = null!;
    public SceneObject Lines { get; private set; } = null!;
    public SceneObject Chosen { get; private set; } = null!;
    public Pencil Pencil { get; private set; } = null!;
    public Button SkipButton { get; set; } = null!;
    public IReadOnlyList<DrawLineGame1> Options => options;
    public bool hasMadeDecision => Level.IsDecided;

    internal static bool InBubble(Vector2 at) => QuizArt.Bubble.Contains(at.X, at.Y);
    bool InTutorial => Place == 0 && Progress.Store.GetInt(TutorialKey) == 0;

    protected override void OnCreated()
    {
        Level = Game1Sublevels.All[Place]();
        Object.Show(QuizArt.Question(Level.Scene));
        Session.Pictures.Prepare(QuizArt.Question(Level.Scene, solved: true));
        figure = Object.Add("figure", QuizArt.Figure, o => o.Order = 2).Add(new QuizFigure { Trouble = QuizArt.FigureOf($"{Place} trouble", Level.Trouble, QuizArt.FigureScale) });
        // whoever asks it, or its thoughts, is told once more
        figure.Object.Add<Touch>(t => t.Area = Box(0, 0, 440, 480)).Pressed += _ => Ask();
        box = Object.Add("box", QuizArt.Box, o => o.Order = 3);
        box.Add<Touch>(t => t.Area = Box(0, 0, 420, 420)).Pressed += _ => Ask();
        // two empty places: two things are asked for
        seats = box.Add("seats", o => o.Show(QuizArt.Seats));
        question = box.Add("question", 0, -50, o => { o.Scale = new(Asks); o.Show(new("quiz question", Box(0, 0, 230, 280), c => FaceFamily.Question(c, 0, 0, 84, 7))); });
        task = Object.Label("Two of them help!", 540, 1138, 56, name: "task");
        Lines = Object.Add("lines", o => o.Order = 20);
        Chosen = Object.Add("chosen", o => o.Order = 24);
        float step = Row / Level.Options.Length;
        for (int i = 0; i < Level.Options.Length; i++)
        {
            int index = i;
            options.Add(Object.Add($"option {i}", 540 + (i - (Level.Options.Length - 1) / 2f) * step, 1482, o => (o.Order, o.Scale) = (5, new(MathF.Min(1, step / Step))))
                .Add(new DrawLineGame1 { script = this, optionIndex = index, Picture = Level.Options[index].Picture }));
        }
        Pencil = Object.Add("pencil", o => o.Order = 60).Add<Pencil>();
    }

    protected override void StartFunction()
    {
        int first = Level.requiredOptions[0], other = Level.requiredOptions[1];
        if (InTutorial)
        {
            // its plug comes with the first answer, or as soon as somebody pulls at the card
            options[other].Open(false);
            Point(first);
        }
        // two more places begin with a finger on a right option
        else if (Place is 4 or 6) Point(first);
    }

    void Point(int option)
    {
        Vector2[] way = [options[option].Plug, QuizArt.Box + new Vector2(-40, 110)];
        if (indicator is { Alive: true }) indicator.Stroke(way); else indicator = Object.PointAlong(way);
    }

    // ------------------------------------------------------------------ lines

    internal bool Takes(DrawLineGame1 option)
    {
        if (hasMadeDecision || held != null || Leaving || GameManager.Instance.isSettingPanelOn) return false;
        (held, idle) = (option, 0);
        indicator?.Leave();
        return true;
    }

    internal void LetGo(DrawLineGame1 option) { if (held == option) held = null; }

    /// <summary>A line is near: the question ducks.</summary>
    internal void Await(bool near) => question.ScaleTo(near ? .86f * Asks : Asks, .1f);

    /// <summary>A mere press on a card shows what to do with it.</summary>
    internal void ShowHow(DrawLineGame1 option) { if (!hasMadeDecision) Point(option.optionIndex); }

    protected override void OnStep()
    {
        // curious about what is brought
        var o = figure.Object;
        float lean = held == null || !Level.HasFace ? 0 : Leans * Math.Clamp((Pencil.Object.X - o.X) / 300, -1, 1);
        o.Turn += (lean - o.Turn) * MathF.Min(1, Time.Delta * 8);
        float before = idle;
        idle = held != null || hasMadeDecision ? 0 : idle + Time.Delta;
        if (before < Patience && idle >= Patience) Ask();
        if (idle < LongPatience) return;
        idle = 0;
        options[Level.requiredOptions.First(o => !Level.submittedOptions.Contains(o))].Nudge();
    }

    void Ask()
    {
        if (hasMadeDecision) return;
        figure.Plead();
        question.Punch(.3f, .4f);
    }

    // ------------------------------------------------------------------ answers

    public void SubmitOption(int option)
    {
        if (hasMadeDecision) return;
        if (InTutorial)
        {
            // the second plug opens with the first answer; any other answer ends the tutorial for good
            bool first = option == 0;
            var second = options[Level.requiredOptions[1]];
            second.Open(true);
            if (first) Point(second.optionIndex); else Progress.Store.Set(TutorialKey, 1);
        }
        Level.submittedOptions.Add(option);
        question.Punch(.15f, .2f);
        // lines cross it from now on, and the empty seat says the same
        task.Object.FadeTo(0, .2f);
        if (!Level.IsDecided) return;
        SkipButton.Object.MoveYTo(Scene.Frame.View.Bottom + 120, .35f).Eased(Eases.InQuad);
        if (Level.IsWon) ShowSuccessPanel(); else ShowFailPanel();
    }

    bool Helps(int option) => Level.requiredOptions.Contains(option);

    /// <summary>From the bubble a thing goes on to the figure. What doesn't help leaves only a pale trace there: its place is taken.</summary>
    internal void TryOn(int option, SceneObject chosen, Vector2 seat)
    {
        figure.TryOn(Level.Options[option], seat, TriesAfter, Helps(option));
        if (!Helps(option)) chosen.FadeTo(.35f, .1f).After(TriesAfter);
    }

    public void ShowSuccessPanel()
    {
        // stored now; all that follows is only shown
        PlayCompletionSound();
        Progress.Level1SubLevel++;
        Run(Solve());
        ShowEnd(WinPause, () => WinPanel.Show(Scene, PressNext, after: 0), gate: true);
    }

    IEnumerator<Wait> Solve()
    {
        yield return Wait.Seconds(TriesAfter + .1f);
        var lid = Lid();
        Session.Play(QuizSounds.Lid);
        box.Shake(12, .45f, 4);
        yield return Wait.Seconds(.5f);
        Chosen.Destroy();
        question.Destroy();
        seats.Destroy();
        Lines.FadeTo(0, .2f);
        lid.MoveYTo(-300, .22f).Eased(Eases.InQuad);
        lid.FadeTo(0, .2f);
        box.Add("answer", o => { o.Scale = new(.2f); o.Show(QuizArt.FigureOf($"{Place} answer", Level.Happy, 2.3f)); }).ScaleTo(1, .25f).Eased(Eases.OutBack);
        Session.Play(QuizSounds.Solved);
        yield return Wait.Seconds(.2f);
        figure.Rejoice(QuizArt.FigureOf($"{Place} happy", Level.Happy, QuizArt.FigureScale), Level.Finish.Antic, Level.Finish.Puff);
        Brighten();
        task.Text = "That helps!";
        task.Object.FadeTo(1, .1f);
        task.Object.Punch(.2f, .3f);
        figure.Object.Cheer(default, Pal.Honey, 14);
    }

    /// <summary>From the figure outwards the weather turns.</summary>
    void Brighten()
    {
        var bright = QuizArt.Question(Level.Scene, solved: true);
        float reach = 0;
        Object.Add("bright", o => o.Order = 1).Add<Painting>(p => p.What = c =>
        {
            c.Save();
            c.ClipRect(QuizArt.View);
            using var light = Circle(QuizArt.Figure.X, QuizArt.Figure.Y, reach);
            c.ClipPath(light, SKClipOperation.Intersect, true);
            Session.Pictures.Draw(c, bright, 0, 0);
            c.Restore();
        }).Object.Change(Brightens, t => reach = 1200 * t).Eased(Eases.InOutQuad);
    }

    SceneObject Lid()
    {
        var lid = box.Add("lid", 0, -40, o =>
        {
            (o.Order, o.Alpha) = (30, 0);
            o.Show(new("quiz lid", Box(0, 0, 320, 330), c => { using var p = Block(0, 0, 300, 300, 64); Toy(c, p, Pal.Honey, 14, 0, false); FaceFamily.Question(c, 0, 0, 84, 7); }));
        });
        lid.FadeTo(1, .06f);
        lid.MoveYTo(0, .12f).Eased(Eases.InQuad);
        return lid;
    }

    public void ShowFailPanel()
    {
        Call(() =>
        {
            Session.Play(QuizSounds.Shivers);
            PlayFailSound();
            figure.Plead();
            foreach (var o in Chosen.Children.ToArray()) o.FlyOff(new(Session.Looks.Next(-260, 260), -500), 300);
            Lines.FadeTo(0, .2f);
        }, TriesAfter + (Helps(Level.submittedOptions[^1]) ? .3f : Antics.Seconds + .25f));
        string note = Level.submittedOptions.Any(Helps) ? "One of them helped" : "Neither of them helped";
        ShowEnd(LosePause, () => LosePanel.Show(Scene, "Not quite!", note, RestartLevel, second: SkipAfterLoss(SkipLevel)), gate: true);
    }

    public void SkipLevel() { if (!Level.IsWon) SkipPlace(); }
}

/// <summary>The way from the quiz to the mixer, for a button back. None is needed so far: won or skipped, a quiz leads to matching, whose bar has the mixer.</summary>
public sealed class Quiz_UIManager : Component
{
    protected override void OnStart() => FamilyProgress.Of(Session).Store.Set("ModeTst", 2);
    public void BackBtnFunc() => Session.Load(MiniGames.Mixer);
}
