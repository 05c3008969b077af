/*
 * Turns a touch on an option card into an inked line that follows the finger. Pull redraws it and
 * tells the script whether the finger is in the bubble; Release then chooses between Arrive, which
 * slides the picture in and submits the option, and Back, which draws the line in again. A card
 * already chosen goes another way: Lift picks it up, Follow carries it and PutBack returns it. The
 * touch handlers call the methods of both ways, and pulls and grip decide which of them act.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.Quiz;

/// <summary>One option: the whole card starts a line, and the whole thought bubble takes it.</summary>
public sealed class DrawLineGame1 : Component
{
    public const float Wide = 230, High = 336, PlugUp = -208;
    const float Bow = 46, BackTime = .14f;
    /// <summary>Seconds in which a thing slides into the bubble.</summary>
    public const float SlideTime = .25f;
    /// <summary>
    /// Indexed by the level's counter at the press, so each value it can have there needs an ink.
    /// </summary>
    static readonly Hue[] inks = [Pal.Cherry, Pal.Blueberry];

    /// <summary>How pale a chosen card is.</summary>
    const float Chosen = .6f;

    SceneObject card = null!, plug = null!;
    Sprite ball = null!;
    Stroke? line;
    Hue ink;
    Vector2 tip;
    bool pulls;
    /// <summary>Where the finger holds a card that has been chosen already.</summary>
    Vector2? grip;

    public required MiniGame1 script { get; set; }
    public int optionIndex { get; set; }
    public string Picture { get; set; } = "";
    /// <summary>Not yet chosen.</summary>
    public bool canDrawLine { get; private set; } = true;
    /// <summary>
    /// The offset is scaled with the option, so the line starts at the plug on shrunken cards too.
    /// The card's own tilt doesn't matter, as the plug hangs on Object and not on the card.
    /// </summary>
    public Vector2 Plug => Object.Position + new Vector2(0, PlugUp) * Object.Scale;

    protected override void OnCreated()
    {
        var (area, name) = (Box(0, 0, Wide, High), Picture);
        card = Object.Add("card", o => o.Show(new($"quiz card {name}", area, c => FaceFamily.PictureCard(c, area, name, Pal.Guava, 98)) { Margin = 80 }));
        plug = Object.Add("plug", 0, PlugUp, o => { o.Order = 10; o.Show(new("match plug", Box(0, 0, 110, 120), c => FaceFamily.Plug(c, 0, 0, null))); });
        ball = plug.Add("ball", 0, -2, o => o.Order = 20).Add<Sprite>();
        // Reaches from 56 above the plug's centre to 16 below the card, from -264 to 184, so plug
        // and card are one handle.
        var touch = Object.Add<Touch>(t => (t.Area, t.IsHandle) = (new(-Wide / 2 - 6, PlugUp - 56, Wide / 2 + 6, High / 2 + 16), true));
        touch.Pressed += Press;
        touch.Moved += f => { Pull(f.Position); Follow(f.Position); };
        // The last position is pulled first, because Release judges the bubble by tip. A cancelled
        // touch never arrives, wherever it ended.
        touch.Released += f => { Pull(f.Position); Release(given: true); PutBack(); };
        touch.Cancelled += _ => { Release(given: false); PutBack(); };
    }

    /// <summary>Shows the plug or hides it: the card takes a line either way.</summary>
    public void Open(bool open)
    {
        if (plug.ActiveSelf == open) return;
        plug.SetActive(open);
        if (open) plug.Punch(.3f, .2f);
    }

    void Press(Finger f)
    {
        if (!canDrawLine) { Lift(f.Position); return; }
        if (!script.Takes(this)) return;
        Open(true);
        pulls = true;
        ink = inks[script.Level.counter];
        card.MoveYTo(-8, .08f);
        card.TurnTo(3, .08f);
        ball.Picture = Ball(ink, 34);
        line = script.Lines.Add("line", o => o.Order = 0).Line([Plug, Plug], 28, QuizArt.Ink(ink));
        tip = Plug;
        script.Pencil.Come(Plug);
        Session.Play(QuizSounds.Pen);
        // Draws to the finger at once, so a press without any movement also has a line and a tip.
        Pull(f.Position);
    }

    /// <summary>What has been chosen answers too: it comes along with the finger, and goes back to its place.</summary>
    void Lift(Vector2 at)
    {
        if (grip != null || script.hasMadeDecision) return;
        grip = at;
        Object.Order = 30;
        // The glide home from an earlier PutBack may still be running and would work against
        // Follow.
        card.KillTweens();
        card.Alpha = 1;
        card.ScaleTo(1.06f, .08f);
        Session.Play(QuizSounds.Pen, .6f);
        Follow(at);
    }

    /// <summary>
    /// The finger's way is divided by the scale because the card moves inside the scaled option: at
    /// scale .5, 30 to the side becomes 60.
    /// </summary>
    void Follow(Vector2 at) { if (grip is { } from) card.Position = (at - from) / Object.Scale + new Vector2(0, -14); }

    void PutBack()
    {
        if (grip == null) return;
        grip = null;
        card.Alpha = Chosen;
        card.ScaleTo(1, .16f);
        // The order drops only on arrival, so the card stays above its neighbours on the way back.
        card.MoveTo(default, .2f).Eased(Eases.OutBack).Then(() => Object.Order = 5);
        Session.Play(QuizSounds.Back);
    }

    static Picture Ball(Hue hue, float r) => new($"quiz ball {hue.Name} {r}", Box(0, 0, r * 2.2f, r * 2.2f), c => Kit.Ball(c, 0, 0, r, hue, false));

    void Pull(Vector2 at)
    {
        if (!pulls) return;
        tip = at;
        Draw(at);
        script.Pencil.Point(at);
        script.Await(MiniGame1.InBubble(at));
    }

    /// <summary>
    /// Even options bow one way and odd ones the other. The bow grows with the distance up to 400:
    /// at 100 it is a quarter of 46, or 11.5.
    /// </summary>
    void Draw(Vector2 to) => line!.Points = QuizArt.Curve(Plug, to, (optionIndex % 2 == 0 ? Bow : -Bow) * MathF.Min(1, Vector2.Distance(Plug, to) / 400));

    void Release(bool given)
    {
        if (!pulls) return;
        pulls = false;
        card.MoveYTo(0, .12f);
        card.TurnTo(0, .12f);
        script.Pencil.Leave();
        script.Await(false);
        script.LetGo(this);
        if (given && MiniGame1.InBubble(tip)) Arrive(); else Back();
    }

    /// <summary>The line runs back into its plug.</summary>
    void Back()
    {
        // The tween works on local copies, since a new press may set line and tip before it has
        // ended.
        var (old, from) = (line!, tip);
        line = null;
        ball.Picture = null;
        Session.Play(QuizSounds.Back);
        old.Object.Change(BackTime, t => old.Points = QuizArt.Curve(Plug, Vector2.Lerp(from, Plug, t), 0)).Eased(Eases.InQuad).Then(old.Object.Destroy);
        // A pull shorter than a card's height brings up the hint. A mere tap on the card's middle
        // counts too: at scale 1 it is 208 from the plug, below 336.
        if (Vector2.Distance(from, Plug) < High) script.ShowHow(this);
    }

    /// <summary>The line pulls tight, and the picture slides along it into the bubble.</summary>
    void Arrive()
    {
        canDrawLine = false;
        // Read before SubmitOption, so that seat and line belong to this pick whatever that call
        // does to the counter.
        int corner = script.Level.counter;
        var place = QuizArt.Box + QuizArt.Seat(corner);
        var end = place + new Vector2(0, 76);
        Draw(end);
        script.Lines.Add("end", end, o => { o.Order = 2; o.Show(Ball(ink, 26)); });
        card.Alpha = Chosen;
        Session.Play(QuizSounds.Arrives);
        var copy = script.Chosen.Add("chosen", Plug, o => { o.Scale = new(.9f); o.Show(Catalogue.Picture(Picture, 84)); });
        // The path uses the points that Draw(end) has just set, then goes 76 further up from the
        // line's end to the seat.
        copy.PathTo([.. line!.Points, place], SlideTime).Eased(Eases.InOutQuad);
        copy.ScaleTo(.66f, SlideTime).Then(() => copy.Squash(.12f, .18f));
        script.SubmitOption(optionIndex);
        script.TryOn(optionIndex, copy, place);
    }

    public void Nudge() { card.MoveYTo(-16, .14f).Eased(Eases.OutQuad).Then(() => card.MoveYTo(0, .14f).Eased(Eases.InQuad)); }
}
