using Tessarine.Games.Emoji.Mixer;

namespace Tessarine.Games.Emoji.Match;

/// <summary>
/// The heart of the family: three pictures on the left, three on the right, and a rubber band from each to the one that it
/// belongs to. The third band decides.
/// </summary>
public sealed class MiniGameMatch : CommonMiniGames
{
    /// <summary>Seconds from the third band to the verdict, and from one band's verdict to the next.</summary>
    const float Verdict = .2f, Each = .15f;
    /// <summary>Seconds from the third band to the end panel.</summary>
    const float WinPause = 1.6f, LosePause = 1.6f;
    /// <summary>Seconds from a band until the cards change into what the pair becomes, or shake their heads.</summary>
    const float Change = .45f, Doubt = .3f;

    internal static readonly LevelRules Rules = new("ZezidEravAzoriz")
    {
        Count = MatchingLevels.Count,
        LevelKey = "MatchGameLevel",
        First = 0,
        GateKey = GateKey,
        WinPause = WinPause,
        LosePause = LosePause,
        Pay = _ => FamilyProgress.Of(Session.Current).Coins += Reward,
    };

    readonly MatchOption[] options = new MatchOption[2 * MatchingLevels.Sides];
    readonly RubberBand?[] lines = new RubberBand?[MatchingLevels.Sides];
    DragDot? held;
    PointingHand? handIndicator;

    public required LevelRun Level { get; set; }
    internal MatchingLevels Levels { get; private set; } = null!;
    internal IReadOnlyList<MatchOption> Options => options;
    /// <summary>All bands lie here, in the units of the stage.</summary>
    public SceneObject Bands { get; private set; } = null!;
    /// <summary>The level is decided, or about to be: no dot takes a touch.</summary>
    public bool isContralable { get; private set; }

    // ------------------------------------------------------------------ presenting

    protected override void OnCreated()
    {
        Levels = MatchList.Read(Level.Number - 1, Progress.MatchRound % MatchList.Rounds, Faces.Kept(Progress, MatchingLevels.Sides).Select(f => $"#{Faces.Name(f.Body, f.Mood)}"));
        int arrangement = Progress.Store.GetInt("ArrangementPref");
        if (arrangement < 0 || arrangement >= MatchingLevels.Arrangements) arrangement = 0;
        Progress.Store.Set("ArrangementPref", (arrangement + 1) % MatchingLevels.Arrangements);
        Bands = Object.Add("bands");
        for (int i = 0; i < options.Length; i++)
        {
            int option = i, slot = MatchingLevels.SlotOf(i, arrangement);
            var place = MatchOption.Place(MatchingLevels.IsLeft(i), slot);
            options[i] = Object.Add($"{Levels.Look(i)}", place, o =>
            {
                o.Add(new MatchOption { Option = option, Slot = slot, Look = Levels.Look(option) });
                o.Add(new DragDot { _script = this });
            }).Need<MatchOption>();
            options[i].Object.Scale = new(.01f);
            options[i].Object.ScaleTo(1, .26f).Eased(Eases.OutBack).After(.05f * slot + (option < 3 ? 0 : .03f));
        }
    }

    protected override void StartFunction()
    {
        Object.Add("headline").Add<Headline>(h => (h.Text, h.Asks) = (Levels.Headline, () => !isContralable && handIndicator == null));
        Call(PlayNextIndicator, Headline.Seconds);
    }

    /// <summary>On the very first level the hand shows the first pair that isn't joined; whoever comes round again knows how.</summary>
    void PlayNextIndicator()
    {
        if (Level.Number > 1 || Progress.MatchRound > 0 || isContralable) return;
        int next = Array.FindIndex([0, 1, 2], i => !Levels.submittedCombinations.Any(c => c.Has(i) && c.isCorrectMatch));
        if (next < 0) { handIndicator?.Leave(); return; }
        Vector2[] way = [options[next].Plug, options[Levels.Partner(next)].Plug];
        if (handIndicator == null) handIndicator = Object.PointAlong(way); else handIndicator.Stroke(way);
    }

    // ------------------------------------------------------------------ touches

    /// <summary>One finger at a time, and none once the level is decided.</summary>
    internal bool Takes(DragDot dot)
    {
        if (isContralable || held != null || GameManager.Instance.isSettingPanelOn) return false;
        held = dot;
        return true;
    }

    internal void LetGo(DragDot dot) { if (held == dot) held = null; }

    /// <summary>The option on the other side that lies there.</summary>
    internal MatchOption? OptionAt(Vector2 place, MatchOption from) =>
        options.FirstOrDefault(o => o.isLeftSide != from.isLeftSide && DragDot.Over(o.Object.Need<Touch>(), place));

    internal void OffAllRingBoxes()
    {
        foreach (var o in options) o.Light(Levels.currentPoint == o.Option || Levels.submittedCombinations.Any(c => c.Has(o.Option)));
    }

    internal void DrawAnswerLineWithTaps(MatchOption tapped)
    {
        if (isContralable) return;
        var partner = Levels.Tap(tapped.Option);
        Remove(tapped.Option);
        if (partner is { } p) DrawAnswerLine(options[p], tapped, from: options[p].Plug);
    }

    // ------------------------------------------------------------------ lines

    void Remove(int option)
    {
        foreach (int slot in Levels.Free(option))
        {
            var line = lines[slot]!;
            lines[slot] = null;
            foreach (int end in (int[])[Levels.submittedCombinations[slot].pointA, Levels.submittedCombinations[slot].pointB]) { options[end].Colour(null); options[end].Part(); }
            var (from, to) = (line.From, line.To);
            line.Object.Change(.12f, t => line.Pull(Vector2.Lerp(to, from, t))).Eased(Eases.InQuad).Then(line.Object.Destroy);
            Session.Play(MatchSounds.Home, .7f);
        }
    }

    /// <summary>Joins two options of different sides; whatever band ended at either of them is flicked off.</summary>
    internal void DrawAnswerLine(MatchOption a, MatchOption b, Vector2 from)
    {
        if (isContralable) return;
        Remove(a.Option);
        Remove(b.Option);
        int band = Levels.numberOfAnswersSubmitted, slot = Levels.Join(a.Option, b.Option);
        var (left, right) = a.isLeftSide ? (a, b) : (b, a);
        var line = lines[slot] = Bands.Add("band", o => o.Order = 30).Add<RubberBand>(r => (r.From, r.To, r.Hue) = (left.Plug, right.Plug, left.Own));
        line.Snap(right.Plug);
        left.Colour(left.Own);
        right.Colour(left.Own);
        Session.Play(MatchSounds.Snap(band));
        left.Hop();
        right.Hop(.04f);
        bool belong = Levels.submittedCombinations[slot].isCorrectMatch;
        Meet(left, right, belong);
        if (belong)
        {
            left.Love();
            Object.Sparkle(right.Object.Position + new Vector2(90, 120), 4);
            Call(() => Session.Play(MatchSounds.HappyClips[Session.Looks.Next(MatchSounds.HappyClips.Length)]), .12f);
            PlayNextIndicator();
        }
        else Call(() => Session.Play(MatchSounds.SadClips[Session.Looks.Next(MatchSounds.SadClips.Length)]), .12f);
        OffAllRingBoxes();
        if (Levels.numberOfAnswersSubmitted == MatchingLevels.Sides) CheckAnswers();
    }

    /// <summary>Joined cards show who they are, and a right pair plays its joke. Two halves show what they make, however odd.</summary>
    void Meet(MatchOption left, MatchOption right, bool belong)
    {
        if (left.Look.JoinedWith(right.Look) is { } whole)
        {
            left.Show(whole);
            right.Show(right.Look.JoinedWith(left.Look)!);
        }
        else
        {
            left.Reveal();
            right.Reveal();
        }
        if (!belong)
        {
            left.ShakeHead(Doubt);
            right.ShakeHead(Doubt);
            return;
        }
        if (Levels.Joke(left.Option) is not { } joke) return;
        if (joke is { Left: { } l, Right: { } r })
        {
            left.Show(l, Change);
            right.Show(r, Change);
        }
        else if (joke.ToLeft) left.Invite(right, joke);
        else right.Invite(left, joke);
    }

    // ------------------------------------------------------------------ the end

    void CheckAnswers()
    {
        isContralable = true;
        handIndicator?.Leave();
        if (Levels.IsWon) ShowSuccessPanel(); else ShowFailPanel();
        for (int i = 0; i < lines.Length; i++)
        {
            var (line, answer, after) = (lines[i]!, Levels.submittedCombinations[i], Verdict + Each * i);
            bool right = answer.isCorrectMatch;
            Call(() =>
            {
                line.Hue = right ? Pal.Fern : Pal.Cherry;
                line.Snap(line.To);
                foreach (int end in (int[])[answer.pointA, answer.pointB]) options[end].Colour(line.Hue);
                Session.Play(right ? MatchSounds.Right : MatchSounds.Wrong);
            }, after);
            foreach (int end in (int[])[answer.pointA, answer.pointB]) if (right) options[end].Dance(after); else options[end].ShakeHead(after);
        }
    }

    public void ShowSuccessPanel()
    {
        if (!Level.Won(panel: () => WinPanel.Show(Scene, PressNext, reward: Reward, after: 0, guest: Progress.IsAnyDue ? o => o.Add<Gift>() : null))) return;
        PlayCompletionSound();
        // after each pair of levels there is a surprise
        if (Progress.MatchGameLevel % 2 == 0) Progress.MakeNextDue();
        Scene.Find<ProgressBar>()?.CompleteProgress();
    }

    public void ShowFailPanel()
    {
        if (Level.Lost("Not quite!", "Some don't belong together", second: SkipAfterLoss(SkipLevel))) Call(PlayFailSound, Verdict + Each * lines.Length);
    }

    /// <summary>A surprise that waits stays due until it is played.</summary>
    protected override void PlayCompletionSound() => Progress.MatchAndMiniGames++;

    protected override void LoadNextScene()
    {
        // also one that was earned earlier, before the player went home
        if (Progress.IsAnyDue) MiniGames.LoadMiniGames(Session);
        if (!Session.IsLoading) Session.Reload();
    }

    /// <summary>The skip has been paid. After the last level the first comes again.</summary>
    void SkipLevel()
    {
        Progress.Skipped++;
        // the scene begins the list anew behind its end
        Progress.MatchGameLevel++;
        RestartLevel();
    }
}
