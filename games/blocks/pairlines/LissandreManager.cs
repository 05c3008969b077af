/*
 * Turns the pointer's state into calls on the board, and the board's answers into sound and
 * movement. OnStep handles cancel, press, stroke and release in that order, then lets the view
 * follow and asks whether the level is done. What the board reports through Told arrives in Hear;
 * presses that begin nothing and friends in the way are answered by Refuse and Draw. Once the run
 * has ended, input is no longer read.
 */
namespace Tessarine.Games.Blocks.PairLines;

/// <summary>Brings finger, rules and picture together, and leads from the last pair to the next level.</summary>
public sealed class LissandreManager : Component
{
    /// <summary>
    /// Has to stand before Rules: static fields are set in the order of the text, and Rules reads
    /// Levels.Count.
    /// </summary>
    public static readonly IReadOnlyList<LineLevel> Levels = LineLevel.All("blocks/pairlines/levels/pairlines.txt");
    public static readonly LevelRules Rules = new("Lissandre")
    {
        Count = Levels.Count, LevelKey = "LissandreLevel", First = 0, RandomFrom = 1,
        // past the end of the list only wins are told
        Reports = run => run.Label <= Levels.Count || run.Outcome == LevelStatus.Win ? run.Label : null,
    };

    const float PanelAfter = 1.5f, CompleteAfter = .35f;

    /// <summary>Who stands in the way of the line, and has said so.</summary>
    Cell? blocking;

    public required LevelRun LevelRun { get; set; }
    public required Board currentLevel { get; set; }
    public required BoardView View { get; set; }
    CellGrid Grid => View.Grid;

    public bool isCompleted => LevelRun.Ended;

    public int GetLissandreBest() => Session.Progress.GetInt("LissandreBest");
    public void SetLissandreBest(int best) => Session.Progress.Set("LissandreBest", best);

    protected override void OnStart() => currentLevel.Told = Hear;

    protected override void OnStep()
    {
        if (isCompleted) return;
        var f = Input.Pointer;
        if (f.Cancelled) currentLevel.Drop();
        if (f.Pressed && Grid.At(f.PressedAt) is { } pressed)
        {
            blocking = null;
            currentLevel.OnDown(pressed);
            if (currentLevel.Pressed is { } friend) View.Hop(friend);
            // OnDown has just run, so a board that isn't updating means that this press began no
            // line.
            if (!currentLevel.isUpdating) Refuse(pressed, f.PressedAt);
        }
        // Each place of the stroke is taken in turn, not just the latest, so cells passed on the
        // way are drawn too. This comes before OnUp, or the last stretch before release would be
        // lost.
        if (currentLevel.isUpdating) foreach (var place in f.Stroke) if (Grid.Under(place, c => currentLevel.Cuts(c) || currentLevel.Blocks(c)) is { } cell) Draw(cell);
        if (!f.Held) currentLevel.OnUp();
        View.Follow(f.Position);
        if (currentLevel.IsDone) OnComplete();
    }

    void Refuse(Cell cell, Vector2 at)
    {
        if (currentLevel.Sleeps(cell)) { View.Refuse(cell); Session.Play(PairSounds.Blocked); return; }
        View.LookAt(at);
        Session.Play(PairSounds.Empty);
    }

    void Draw(Cell cell)
    {
        // If the board names a corner for this cell, the line is led through it first.
        if (currentLevel.Corner(cell) is { } corner) currentLevel.Draw(corner);
        currentLevel.Draw(cell);
        // Remembering the friend gives one refusal for each arrival, not one for each place of the
        // stroke. A cell that doesn't block, or a new press, clears it.
        Cell? now = currentLevel.Blocks(cell) ? cell : null;
        if (now == blocking) return;
        blocking = now;
        if (now is not { } friend) return;
        View.Refuse(friend);
        Session.Play(PairSounds.Blocked);
    }

    void Hear(Drawn what, int pair)
    {
        // Shifted like the view's colours: pair 1 with FirstHue 2 gives 3. PairSounds wraps
        // numbers beyond its notes.
        int hue = pair + View.FirstHue;
        Session.Play(what switch
        {
            Drawn.Begun => PairSounds.Click(hue),
            Drawn.Joined => PairSounds.Connect(hue),
            Drawn.Cut => PairSounds.Disconnect,
            _ => PairSounds.Tick(currentLevel.filledPairs[pair].pathBlocks.Count),
        });
        // With Pressed set, OnStep makes that friend hop; a line begun without one pulses instead.
        if (what == Drawn.Begun && currentLevel.Pressed == null) View.Pulse(pair);
        if (what == Drawn.Joined) View.Meet(pair);
    }

    void OnComplete()
    {
        // Unless Won accepts the win, neither the celebration nor its sound starts.
        if (!LevelRun.Won(panelAfter: PanelAfter)) return;
        View.Celebrate();
        Call(() => Session.Play(PairSounds.Complete), CompleteAfter);
    }
}
