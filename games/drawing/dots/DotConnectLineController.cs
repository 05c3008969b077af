/*
 * Turns the finger's way into strokes on the board, and the board's answers into arms, faces and
 * sounds. OnStep starts a stroke with TryStartLine, feeds it through DrawLine and closes it by
 * Join, End or Forget; arms broken on the way come back through Break while DrawLine is still
 * running. The board owns the rules and the points, and this class only shows them. One index
 * means the same pair in pairs, in Board.dotsPairData and in the colours. After a win or a loss
 * isDone lets no stroke begin.
 */
namespace Tessarine.Games.Drawing.Dots;

/// <summary>Follows the finger from a ball to its partner, and shows what the board says of it.</summary>
public sealed class DotConnectLineController : Component
{
    const float SparkEvery = .1f, RestTime = .12f;
    /// <summary>With the finger so far from the arm's end, wood or the edge is in between.</summary>
    const float Held = .5f;

    public required DotsLevel Level;
    public required DotConnectLevelManager Manager;
    public DotsBoard Board { get; private set; } = null!;
    /// <summary>Shows the first stroke until somebody holds hands; it makes room for the player's own.</summary>
    public SceneObject? Lesson;
    readonly List<(DotConnectBalls[] Balls, Stroke Line)> pairs = [];
    /// <summary>From the end of an arm that can't follow to its finger.</summary>
    Stroke thread = null!;
    /// <summary>
    /// spark is the time left to the next sparkle, rest the time since the arm last grew.
    /// </summary>
    float spark, rest;
    bool isDone;

    protected override void OnCreated()
    {
        Board = new(Level);
        thread = Object.Add("thread", o => o.Order = 35).Line([], .12f, new Coat(SKColors.White.A(.8f)) { Gap = 2 });
        for (int i = 0; i < Board.dotsPairData.Length; i++)
        {
            var pair = Board.dotsPairData[i];
            // The loop shares one i among its lambdas; this copy keeps the pair's own number
            // whenever they run.
            int number = i;
            var line = Object.Add("arm", o => o.Order = 20 + number).Line(pair.points, DotsArt.Rope / DotsArt.Unit, DotsArt.Arm(DotsArt.HueOf(i)));
            // Balls keep the order of dots, so startDot and the partner's index fit both arrays.
            DotConnectBalls[] balls = [.. pair.dots.Select(p => Object.Add("friend", p).Add<DotConnectBalls>(b => b.Pair = number))];
            (balls[0].Partner, balls[1].Partner) = (balls[1], balls[0]);
            pairs.Add((balls, line));
        }
    }

    protected override void OnStep()
    {
        // Remembered before the thread is hidden, so the tap sounds only when the thread appears.
        // Hiding it first lets each early return below leave it hidden.
        bool wasHeld = thread.Enabled;
        thread.Enabled = false;
        if (isDone || Manager.Round.Ended) { Manager.Hum(false); return; }
        var pointer = Input.Pointer;
        // Starts from where the finger went down, as it may have moved on since.
        if (pointer.Pressed && !Board.isDrawing && Board.TryStartLine(Scene.Camera.ToWorld(pointer.PressedAt))) Begin();
        if (!Board.isDrawing) return;
        if (pointer.Cancelled) { Forget(); return; }
        bool grown = false;
        // Looked up before DrawLine, which sets dotsConnect to null when the pair joins.
        int now = Array.IndexOf(Board.dotsPairData, Board.dotsConnect);
        foreach (var p in pointer.Stroke)
        {
            var touching = Board.DrawLine(Scene.Camera.ToWorld(p), Break);
            grown |= touching == Touching.Grown;
            if (touching == Touching.Joined) { Join(now); return; }
        }
        // The hum outlasts short stops: it goes quiet once .12 seconds pass without growth.
        rest = grown ? 0 : rest + Time.Delta;
        Manager.Hum(rest < RestTime);
        var tip = Board.dotsConnect!.points[^1];
        foreach (var ball in pairs[now].Balls) ball.Tip = tip;
        // The countdown runs only in steps where the arm grows, so a resting finger gives no
        // sparks.
        if (grown && (spark -= Time.Delta) <= 0) { spark = SparkEvery; Object.Sparkle(tip, 3, DotsArt.HueOf(now), 260, 16); }
        // Checked after the stroke's points, so that a last move onto the partner still joins.
        if (!pointer.Down) { End(now); return; }
        if (Vector2.Distance(tip, pointer.World) < Held) return;
        (thread.Enabled, thread.Points) = (true, [tip, pointer.World]);
        if (!wasHeld) Session.Play(Sounds.WoodTap, .5f);
    }

    void Begin()
    {
        ShowLesson(false);
        // Counts as rested already, so the hum waits for the first growth.
        rest = RestTime;
        int now = Array.IndexOf(Board.dotsPairData, Board.dotsConnect);
        for (int i = 0; i < 2; i++) pairs[now].Balls[i].Drawing(i == Board.startDot);
        // it may still be tightening
        pairs[now].Line.Object.KillTweens();
        // A tween stopped halfway would leave the arm too thick.
        pairs[now].Line.Width = DotsArt.Rope / DotsArt.Unit;
        pairs[now].Line.Coats = DotsArt.Arm(DotsArt.HueOf(now), Board.dotsConnect!.isLineHit);
        Manager.Press(now);
    }

    void ShowLesson(bool on)
    {
        Lesson?.KillTweens();
        Lesson?.FadeTo(on ? 1 : 0, .2f);
    }

    void Join(int now)
    {
        // The first joined pair ends the lesson for good; ShowLesson then finds null and does
        // nothing.
        Lesson?.Destroy();
        Lesson = null;
        Manager.Hum(false);
        var (balls, line) = pairs[now];
        var ends = Board.dotsPairData[now].dots;
        // DrawLine has put the partner's own place last, so the end lying there is the one
        // reached: a stroke from dots[1] gives 0.
        int partner = Vector2.Distance(ends[0], Board.dotsPairData[now].points[^1]) < .01f ? 0 : 1;
        for (int i = 0; i < 2; i++) balls[i].DrawingComplete(i == partner);
        // the arm tightens
        line.Object.Change(.25f, t => line.Width = DotsArt.Rope / DotsArt.Unit * (1 + .3f * MathF.Sin(t * MathF.PI)));
        Object.Burst(ends[partner], DotsArt.HueOf(now), 12);
        Manager.Joined(now, (ends[0] + ends[1]) / 2);
        if (!Board.AllScriptsDone) return;
        isDone = true;
        for (int i = 0; i < pairs.Count; i++) foreach (var ball in pairs[i].Balls) ball.Hop(24, .3f + .09f * i);
        Manager.LevelComp(ShowCrossings());
    }

    /// <summary>Clean arms light up one after the other; those that cross turn grey. Returns the stars for it.</summary>
    int ShowCrossings()
    {
        // Clean arms light at .25, .4 and .55 seconds, each going out as the next lights; all
        // tangled ones turn grey at .25.
        const float first = .25f, each = .15f;
        var (tangled, count) = Board.Crossings();
        int clean = 0;
        for (int i = 0; i < pairs.Count; i++)
        {
            var (line, own) = (pairs[i].Line, pairs[i].Line.Coats);
            if (tangled[i]) { Call(() => line.Coats = DotsArt.Arm(Pal.Steel), first); continue; }
            // Only clean arms take a number, so tangled ones leave no gap in the tune.
            int tone = clean++;
            Call(() => { line.Coats = [.. own, new(SKColors.White.A(.75f))]; Manager.Flash(tone); }, first + each * tone);
            Call(() => line.Coats = own, first + each * (tone + 1));
        }
        return DotsBoard.StarsFor(count);
    }

    void Break(LineConnector other, Vector2 at)
    {
        int i = Array.IndexOf(Board.dotsPairData, other);
        foreach (var ball in pairs[i].Balls) ball.Broken();
        // both ends curl home from the gap
        int cut = Enumerable.Range(0, other.points.Count).MinBy(k => Vector2.DistanceSquared(other.points[k], at));
        // Both halves keep the cut point and start at their own ball. Five points cut at index 2
        // give 0, 1, 2 and 4, 3, 2. The board clears the points only after this call, hence the
        // copies.
        CurlHome(i, [.. other.points.Take(cut + 1)]);
        CurlHome(i, [.. other.points.Skip(cut).Reverse()]);
        Object.Burst(at, DotsArt.HueOf(i), 6);
        Manager.Snap();
    }

    void CurlHome(int pair, Vector2[] way)
    {
        // A cut at an end leaves one half with a single point, which has no length to draw.
        if (way.Length < 2) return;
        var o = Object.Add("loose arm", l => l.Order = 19);
        var line = o.Line(way, DotsArt.Rope / DotsArt.Unit, DotsArt.Arm(DotsArt.HueOf(pair)));
        o.Change(.18f, t => line.To = 1 - t).Eased(Eases.InQuad).Then(o.Destroy);
    }

    /// <summary>Let go too early.</summary>
    void End(int now)
    {
        Manager.Hum(false);
        // Copied first, because EndLine clears the points or puts the old ones back.
        Vector2[] way = [.. Board.dotsConnect!.points];
        bool counts = Board.EndLine();
        ShowLesson(!Board.IsLost);
        // A tap was undone by the board, so only the looks have to follow.
        if (!counts) { Restore(); return; }
        CurlHome(now, way);
        foreach (var ball in pairs[now].Balls) ball.DrawingStop();
        Manager.UpdateText(way[^1]);
        if (!Board.IsLost) return;
        isDone = true;
        Manager.LevelLose();
    }

    /// <summary>A panel or the way home has taken the finger: nothing happened.</summary>
    void Forget()
    {
        Manager.Hum(false);
        // Must come before Restore, which reads the board.
        Board.Cancel();
        Restore();
        ShowLesson(true);
    }

    /// <summary>Lines and faces again as the board has them.</summary>
    void Restore()
    {
        // Goes through all pairs, since the stroke may have broken others that Cancel has joined
        // again.
        for (int i = 0; i < pairs.Count; i++)
        {
            var pair = Board.dotsPairData[i];
            pairs[i].Line.Coats = DotsArt.Arm(DotsArt.HueOf(i), pair.isLineHit);
            foreach (var ball in pairs[i].Balls) ball.Restore(pair.isConnected);
        }
    }
}
