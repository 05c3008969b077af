/*
 * Runs one match from the first touch to the way out. Each step reads the fingers, hands them to
 * the rules, passes the resulting news to the view and watches for the end. The rules are made
 * when the component is created and shared with the view, so both look at the same match. When the
 * match is over, its result goes into the visit's running streak, a panel follows after a pause,
 * and a button or an idle timer leads away.
 */
namespace Tessarine.Games.Arcade.PingPong;

/// <summary>Plays the match in its scene: fingers in, news out, the result at its end.</summary>
public sealed class PingPongMatch : Component
{
    const float PanelAfter = 2;
    /// <summary>Time to read the result and to want another match.</summary>
    const float HomeAfter = 6;
    /// <summary>The title of the last point beats once a second.</summary>
    const float Beat = 1;
    /// <summary>Whoever lets his serve wait so long is shown how.</summary>
    const float Waits = 3;

    MultiTouchRayInput input = null!;
    PointingHand? hand;
    SceneObject? hint;
    /// <summary>
    /// Seconds for which the current serve of the lower side has been left waiting; 0 also means
    /// that no serve hand has been put up.
    /// </summary>
    float waited;
    bool leaving, ended;
    PingPongScene.Matches Visit => Session.GameState<PingPongScene.Matches>();

    public PingPongManager Rules { get; private set; } = null!;
    public required PingPongView View { get; set; }
    public TopBar Bar { get; set; } = null!;

    protected override void OnCreated()
    {
        View.Rules = Rules = new(new(Random.Next()), wins: Visit.Won);
        input = new(Input, alone: Rules.bot != null);
    }

    protected override void OnStart()
    {
        // The scene counts this match in Played before it starts, so 1 is the first of the visit.
        if (Visit.Played > 1) return;
        hint = Scene.Stage.Title("Drag to swing", 540, 1300, 84).Object;
        hand = Scene.Stage.PointAlong([new(400, 1640), new(620, 1440), new(400, 1640)]);
    }

    protected override void OnStep()
    {
        input.Step();
        if (hint != null && input.currentPos1 != null)
        {
            hand?.Leave();
            hint.FadeTo(0, .15f).Then(hint.Destroy);
            hint = null;
        }
        // With no time passed, the last news would be told a second time, and the bat's swing
        // would be divided by zero.
        if (Time.Delta == 0) return;
        ShowServe();
        Rules.Step(Time.Delta, input.currentPos1, input.currentPos2);
        foreach (var news in Rules.News)
        {
            View.Tell(news);
            // At 6:5 the beat starts; a point to 6:6 is match point again, and the pending check
            // keeps a second beat from joining it.
            if (news.What == PingPongEvent.Point && Rules.IsMatchPoint && !IsPending(BeatTitle)) { Bar.Title = "Match point!"; Repeat(BeatTitle, 0, Beat); }
        }
        if (Rules.isCompleted && !ended) End();
    }

    /// <summary>Also after a point that was given from outside.</summary>
    void End()
    {
        ended = true;
        CancelCalls(BeatTitle);
        Bar.Title = $"First to {PingPongManager.maxScore}";
        // A streak of the other sign is dropped first: a win after -2 gives 1, a loss after 3
        // gives -1. The next match hands this number to its bot.
        Visit.Won = Rules.player1Score > Rules.player2Score ? Math.Max(0, Visit.Won) + 1 : Math.Min(0, Visit.Won) - 1;
        Call(ShowResult, PanelAfter);
    }

    void ShowServe()
    {
        bool mine = Rules is { playerTurn: 1, ball: { IsShown: true, isMoving: false } };
        // The sum passes Waits in just one step, so the hand comes up once for each waiting ball,
        // and not while the first hint still stands.
        if (mine && hint == null && waited < Waits && (waited += Time.Delta) >= Waits)
        {
            var ball = Scene.Camera.ToStage(Rules.ball.At);
            hand = Scene.Stage.PointAlong([ball + new Vector2(-60, 250), ball + new Vector2(20, -40)]);
        }
        if (mine || waited == 0) return;
        waited = 0;
        hand?.Leave();
        hand = null;
    }

    void BeatTitle() => Bar.PunchTitle(.1f, .4f);

    /// <summary>The result leads to the menu by itself, unless the player wants another match.</summary>
    void ShowResult()
    {
        bool won = Rules.player1Score > Rules.player2Score;
        Session.Play(won ? Sounds.Win : Sounds.Lose);
        if (won) Scene.Confetti();
        Panel.Show(Scene, "result", panel =>
        {
            var o = panel.Object;
            o.Board(new(110, 520, 970, 1420), won ? "You win!" : "You lose!", won ? Pal.Cherry : Pal.Sky);
            Tess.Add(o, 540, 790, 125, won ? Mood.Joy : Mood.Sad);
            o.Label($"{Rules.player1Score} : {Rules.player2Score}", 540, 1026, 120);
            if (Visit.LongestRally >= PingPongView.Counted) o.Label($"Longest rally: {Visit.LongestRally}", 540, 1130, 50);
            o.IconButton("home", 258, 1275, 88, Pal.Sky, Kit.Home, () => Leave(GoHome)).Shortcut = Key.Escape;
            o.Pill("Again", 640, 1275, 520, 170, Pal.Fern, () => Leave(Session.Reload), Kit.Retry, 84, "retry");
        });
        Run(LeaveUntouched());
    }

    /// <summary>Who has gone away meanwhile is led home; whoever touches anything stays until he chooses.</summary>
    IEnumerator<Wait> LeaveUntouched()
    {
        // Compared with the pointer's place as the panel opens, so a mouse at rest doesn't count
        // as a touch.
        var at = Input.Pointer.Position;
        for (float t = 0; t < HomeAfter; t += Clock.StepSeconds)
        {
            yield return Wait.Step;
            if (Input.Pointer.Position != at || Input.Fingers.Any(f => f.Down) || Input.PressedKeys.Count > 0) yield break;
        }
        Leave(GoHome);
    }

    void Leave(Action how)
    {
        // Buttons and timer can both get here; the first one decides.
        if (leaving) return;
        leaving = true;
        how();
    }

    static void GoHome() => LoadingOnHomeBtn.instance?.EnableLoading();
}
