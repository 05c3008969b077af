/*
 * Runs the toy from bar to bar: one slides in, is cut in three passes, lets its friend out and
 * makes way for the next open one. KnifeDrag asks IsFree, then calls Cut on strokes away and
 * PassDone at the far end; cut slices go on to SoapDestroyer, finished layers to Soap.Lay. Both
 * the timer after a finished bar and the player's choice lead to SpawnNewSoap, which resets bar,
 * knife and curls together.
 */
using static Tessarine.Games.Antistress.Soap.SoapArt;

namespace Tessarine.Games.Antistress.Soap;

/// <summary>One soap after another, three layers each.</summary>
public sealed class SoapCuttingController : Component
{
    const float SlideIn = .75f;
    internal const float NextAfter = .5f;
    const int AboveKnife = 1000;
    // a little higher towards the far end
    static readonly Clip[] _cutSfx = [.. Enumerable.Range(0, 6).Select(i => new Clip($"SoapCut{i + 1}", s =>
    {
        for (int k = 0; k < 5; k++) s.At(k * .009f).Felt(.014f, .9f - .1f * k, 2600 + 300 * i);
        s.At(0).Wood(new Pitch(330).Up(i), .04f, .4f);
    }))];
    static readonly Clip layerDone = new("SoapLayer", s => s.Wood("C4", .09f).Wood("C5", .07f, .7f).Thud("C3", .09f, .5f).Loud(-22)),
        slide = new("SoapSlide", s => s.Felt(.3f, .7f, 1600).At(.24f).Wood("D4", .08f).Wood("A4", .06f, .6f).Thud("D3", .1f, .5f).Loud(-23));
    /// <summary>The last layer: soft knocks that climb, so close together that they are one.</summary>
    static readonly Clip barDone = new("SoapDone", s => { for (int i = 0; i < 5; i++) s.At(.02f * i).Wood(new Pitch(330).Up(5 * i), .07f); s.Loud(-19); });
    static readonly string[] words = ["Smooth!", "Silky!", "Squeaky!", "Bubbly!", "Fresh!"];
    /// <summary>So long somebody may look at the first bar until a hand shows the way.</summary>
    const float Patience = 1.5f, Shows = 1.9f;

    public static SoapCuttingController? instance => Session.Current.Find<SoapCuttingController>();

    public required ToyFrame Toy { get; set; }
    public ToyStrip _selectionBtns { get; set; } = null!;
    public KnifeDrag _knife { get; set; } = null!;
    public SceneObject Tray { get; set; } = null!;
    public SceneObject Curls { get; set; } = null!;
    public Foam Foam { get; set; } = null!;
    public Onlookers Freed { get; set; } = null!;
    SoapDestroyer destroyer = null!;
    int freed;

    PointingHand? hand;
    /// <summary>
    /// Seconds that the free knife has waited. Minus infinity stays so whatever is added, which
    /// switches the hint off for good.
    /// </summary>
    float untouched;

    public Soap? _soap { get; private set; }
    /// <summary>The soap shown, and the one last chosen.</summary>
    public int currentIndex { get; private set; }
    public int selectionindex { get; private set; }
    /// <summary>A soap is coming; or the time between two soaps. The knife rests.</summary>
    public bool isCamMove { get; internal set; }
    public bool isPause { get; private set; }
    /// <summary>
    /// KnifeDrag asks this again within a stroke, so the pause or a change of bars stops a drag
    /// midway.
    /// </summary>
    public bool IsFree => !isCamMove && !isPause && Toy.TakesInput;
    /// <summary>Of the layer that is cut now.</summary>
    public float Height => _soap?.Height ?? 0;

    protected override void OnStart()
    {
        destroyer = Curls.Add<SoapDestroyer>();
        freed = Toy.Begun * Freed.Seats;
        SpawnNewSoap(0);
        Toy.Begin();
    }

    protected override void OnStep()
    {
        // The field still points to the hand after its object is destroyed, 2.4 s (1.9 + .5) after
        // it appeared; hence OrGone before the call.
        if (Input.Pointer.Pressed) { untouched = float.NegativeInfinity; hand.OrGone()?.Leave(); }
        if (IsFree) untouched += Time.Delta;
        if (untouched < Patience) return;
        untouched = float.NegativeInfinity;
        hand = Object.PointAlong(_knife.Way);
        hand.Object.Order = AboveKnife;
        hand.Call(hand.Leave, Shows);
        hand.Call(hand.Object.Destroy, Shows + .5f);
    }

    void SpawnNewSoap(int kind)
    {
        // A choice made during the pause drops the waiting Next, which would otherwise soon swap
        // the fresh bar away.
        CancelCalls();
        (isCamMove, isPause, currentIndex) = (true, false, kind);
        var pool = ObjectsPooling.instance!;
        if (_soap != null)
        {
            // never handed out again
            pool.poolObj.Remove(_soap.Object);
            var old = _soap.Object;
            old.MoveBy(new(-160, 900), .4f).Eased(Eases.InQuad).Then(old.Destroy);
            destroyer.Clear();
        }
        var o = pool.getTheObject($"P_{kind + 1}")!;
        _soap = o.Need<Soap>();
        // Only Free raises the count, so a bar left half cut passes its friend on to the next.
        _soap.Friend = HiddenFriend.Name(freed);
        o.Position = new(1000, -120);
        o.MoveTo(default, SlideIn).Eased(Eases.OutBack).Then(() => isCamMove = false);
        Tray.Change(.3f, t => Tray.Y = 8 * MathF.Sin(t * MathF.PI)).After(SlideIn * .7f);
        // Needs the new _soap: before its first pass the height is 3 * 66 = 198. Rest also sets
        // the knife's count of passes back to 0.
        _knife.Rest(_soap.Height);
        _selectionBtns.Choose(kind);
        Session.Play(slide);
    }

    // ------------------------------------------------------------------ the knife

    public void Cut(float from, float to)
    {
        // Depth falls towards the far end, so only a stroke away from the player cuts.
        if (to >= from) return;
        bool any = false;
        foreach (var slice in _soap!.Between(from, to).ToArray())
        {
            slice.Cut();
            destroyer.Take(_soap.Top);
            any = true;
        }
        destroyer.Follow(to, _soap.Height);
        if (!any) return;
        var at = SoapScene.Place.Point(new(SoapW / 2, _soap.Height, Antistress.Soap.Soap.Along(to)));
        Foam.Object.Burst(new(at.X, at.Y), _soap.Top, 2, 420, 13, 60);
        // Six clips share the way from 2.271 to .1: halfway, at 1.1855, gives index 3. Right at .1
        // the result is 6, one past the end, so it is clamped to 5.
        Session.Play(_cutSfx[Math.Clamp((int)((Soap.Near - to) / (Soap.Near - Soap.Far) * _cutSfx.Length), 0, _cutSfx.Length - 1)]);
        Toy.Buzz(Pulse.Medium);
    }

    public void PassDone(int passes)
    {
        // Must come before Lay, because Top changes with Pass and the leftover roll breaks in the
        // colour of the layer just cut. If the last slice has already filled and broken the roll,
        // this does nothing.
        destroyer.Break(_soap!.Top);
        _soap.Lay(passes);
        Session.Play(passes < Soap.Passes ? layerDone : barDone);
        if (passes < Soap.Passes) { Freed.Feel(Mood.Joy); return; }
        isPause = true;
        Free();
        Scene.Stage.Praise(words[(freed - 1) % words.Length], 540, 520).Order = AboveKnife;
        Scene.Stage.Cheer(new(430, 860), _soap.Top, 18);
        Call(Next, NextAfter);
    }

    /// <summary>Whoever was in the soap jumps out and joins the others.</summary>
    void Free()
    {
        // Copied first, as the lambda below may run after Friend has been cleared.
        string friend = _soap!.Friend;
        _soap.Friend = "";
        freed++;
        Freed.Join(_ => HiddenFriend.Freed(friend), HiddenFriend.Place(SoapLayer), HiddenFriend.Larger);
    }

    /// <summary>The next open soap; the first two always are.</summary>
    void Next()
    {
        // With only 0 and 1 open, 0 leads to 1, while 1 skips 2 and 3 and wraps to 0; next <=
        // currentIndex marks that wrap. The loop ends only if some soap is open.
        int next = currentIndex;
        do next = (next + 1) % Soap.Count; while (!Toy.IsOpen(next));
        bool isRound = next <= currentIndex;
        SpawnNewSoap(next);
        // all open ones have been had
        if (isRound) _selectionBtns.ShowMore();
    }

    // ------------------------------------------------------------------ the player chooses

    public void Selection(int index)
    {
        // Kept for a refused offer, which puts the earlier choice back.
        int before = selectionindex;
        selectionindex = index;
        if (Toy.IsOpen(index)) SpawnNewSoap(index);
        else Toy.Offer(index, UnlockNewFan, refused: () => selectionindex = before);
    }

    void UnlockNewFan(int index)
    {
        _selectionBtns.Open(index);
        SpawnNewSoap(selectionindex = index);
    }

    public void Home() => Toy.Home();
}
