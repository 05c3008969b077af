/*
 * Draws the rubber arm and its hand, and runs the arm back after the outcome. ArmView rebuilds its
 * stroke from Play.Rope on each step, and HandView follows Play.Hand.Place. ArmWhip is the one
 * that writes to this state: it shortens the rope and moves the hand, and both views follow
 * without being told. In Rope.Line the hand is at index 0 and the fixed end at the thief is last.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>The arm as it is seen: thin when stretched, swinging when a corner holds or lets go, limp when all is lost.</summary>
sealed class ArmView : Component
{
    const float LongArm = 22, SwingTime = .45f, Beat = 21;

    public required HandPlay Play;
    public required HandSkin Skin;
    Stroke stroke = null!;
    readonly List<Vector2> points = [];
    Coat[] coats = [];
    /// <summary>
    /// The swing clock starts at its end, so a new arm hangs still until Swing sets the clock to
    /// zero.
    /// </summary>
    float swing, swings = SwingTime, limp;
    bool isLimp, lit;
    /// <summary>
    /// No real step is -1, so the first Refresh is bound to make the coats.
    /// </summary>
    int stretched = -1;

    protected override void OnCreated() { stroke = Object.Line(points, 1); Refresh(); }

    /// <summary>
    /// Refresh looks at stretch and light but not at the skin, so the step is reset to force new
    /// coats.
    /// </summary>
    public void Wear(HandSkin skin) { (Skin, stretched) = (skin, -1); Refresh(); }

    public void Swing(float width) => (swing, swings) = (width, 0);
    public void Limp(bool on) => (isLimp, limp) = (on, 0);

    protected override void OnStep()
    {
        swings += Time.Delta;
        // Grows to 1 in .4 seconds, just before CaughtView starts the whip back at .42.
        if (isLimp) limp = MathF.Min(1, limp + Time.Delta * 2.5f);
        Refresh();
    }

    void Refresh()
    {
        // A length of 11 gives a share of .5 and step 6 of 12; beyond 22 the arm gets no thinner.
        float share = Math.Clamp(Play.Rope.Length / LongArm, 0, 1);
        bool light = Play.Hand.isPickedup;
        // rings move apart in small steps, so that the coats are seldom new
        if ((int)(share * 12) != stretched || light != lit) coats = HandArt.Arm(Skin, (stretched = (int)(share * 12)) / 12f, lit = light);
        (stroke.Coats, stroke.Width, stroke.Round) = (coats, (HandArt.Thick + (HandArt.Thin - HandArt.Thick) * share) / HandField.Unit, .3f);
        points.Clear();
        var line = Play.Rope.Line;
        // Runs from the thief to the hand. Each Piece adds its own start but not its end, so the
        // hand's point is added after the loop.
        for (int i = line.Count - 1; i > 0; i--) Piece(Shown(i), Shown(i - 1));
        points.Add(Shown(0));
        stroke.Points = points;
    }

    /// <summary>Rounded corners would cut into the furniture, so they are shown a little farther out.</summary>
    Vector2 Shown(int i)
    {
        // Held corners are stored the other way round: the last one belongs to line[1], next to
        // the hand. With a corner at x = 2 and the line at 2.2, the point is shown at 2.31. Both
        // ends stay where they are.
        var (line, held) = (Play.Rope.Line, Play.Rope.Held);
        if (i == 0 || i == line.Count - 1 || held.Count < i) return line[i];
        return line[i] + (line[i] - held[^i].Corner) * .55f;
    }

    void Piece(Vector2 a, Vector2 b)
    {
        points.Add(a);
        float left = MathF.Max(0, 1 - swings / SwingTime), length = Vector2.Distance(a, b);
        // A still arm needs no points in between. The length check also keeps very short pieces
        // from being divided by nearly zero below.
        if (left == 0 && limp == 0 || length < .8f) return;
        var side = new Vector2(a.Y - b.Y, b.X - a.X) / length;
        int n = (int)(length / .35f);
        float now = (float)Time.Now;
        for (int i = 1; i < n; i++)
        {
            // The bow is zero at both ends, so neighbouring pieces stay joined however far the
            // middle swings.
            float t = (float)i / n, bow = MathF.Sin(t * MathF.PI);
            var at = Vector2.Lerp(a, b, t) + side * (bow * swing * left * MathF.Sin(now * Beat + t * 4));
            // waves that run along it while it sinks
            if (limp > 0) at += side * (.16f * limp * bow * MathF.Sin(t * length * 2.4f - now * 5)) - new Vector2(0, .35f * limp * bow);
            points.Add(at);
        }
    }
}

/// <summary>The hand at the arm's end: it points along the last piece, leans into its speed, and closes on the loot.</summary>
sealed class HandView : Component
{
    const float Lag = .04f, Lean = 1.6f, MostLean = 16;

    public required HandPlay Play;
    public required HandSkin Skin;
    Sprite look = null!;
    SceneObject? bubble;
    Vector2 last;
    float turn;

    protected override void OnCreated()
    {
        look = Object.Show(HandArt.Picture(Skin, false));
        Session.Pictures.Prepare(HandArt.Picture(Skin, true));
        last = Play.Hand.Place;
        turn = Angle();
        Place();
    }

    public void Wear(HandSkin skin)
    {
        Skin = skin;
        look.Picture = HandArt.Picture(skin, Play.Back != null);
    }

    public void Close()
    {
        look.Picture = HandArt.Picture(Skin, true);
        Object.Squash(.14f, .18f);
    }

    /// <summary>
    /// Added to the parent, not to the hand, so that it neither turns nor flips with it. Place must
    /// therefore move it along, and OnDisabled must hide it.
    /// </summary>
    public void Protect() => bubble = Object.Parent!.Add("shield", Object.Position, o =>
    {
        (o.Order, o.Scale) = (LevelControl.Hand + 5, new(.2f));
        o.Show(new("hand shield", Box(0, 0, 260, 260), c =>
        {
            using var ball = Circle(0, 0, 118);
            Fill(c, ball, Pal.Sky.Light.A(.28f));
            Line(c, ball, Pal.Sky.Light.A(.9f), 9);
            using var shine = Svg("M-78 -30 Q-62 -72 -22 -84");
            Line(c, shine, SKColors.White.A(.9f), 12);
        }));
        o.ScaleTo(1, .3f).Eased(Eases.OutBack);
    });

    public void Ward() => bubble?.Punch(.22f, .3f);

    float Angle()
    {
        var way = Play.Rope.Line.Count > 1 ? Play.Rope.Line[0] - Play.Rope.Line[1] : default;
        // So short a piece, or a line of one point, gives no steady direction; the hand then
        // points the way the room faces.
        if (way.Length() < .2f) return Play.Room.LooksLeft ? 180 : 0;
        return MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
    }

    protected override void OnStep()
    {
        // Speed is divided by this, so a paused step must stop here.
        if (Time.Delta == 0) return;
        var speed = (Play.Hand.Place - last) / Time.Delta;
        last = Play.Hand.Place;
        // when it runs back it is pulled by its wrist
        float lean = Play.Back == null ? Math.Clamp(-speed.X * Lean, -MostLean, MostLean) : 0;
        // The remainder takes the short way round: from 170 to -170 degrees it turns by 20, not by
        // -340. Each step covers a share of the rest, and all of it once a step lasts .08 seconds.
        turn += MathF.IEEERemainder(Angle() + lean - turn, 360) * MathF.Min(1, Time.Delta / Lag * .5f);
        Place();
    }

    void Place()
    {
        Object.Position = Play.Hand.Place;
        Object.Turn = turn;
        // Flipped when pointing left, so that the hand is not upside down. The small margin keeps
        // it from flipping to and fro when it points straight up.
        Object.Scale = new(1, MathF.Cos(turn * MathF.PI / 180) < -.05f ? -1 : 1);
        if (bubble != null) bubble.Position = Object.Position;
    }

    protected override void OnDisabled() => bubble?.SetActive(false);
}

/// <summary>Lets the arm whip back to the thief when the rules are through with it.</summary>
sealed class ArmWhip : Component
{
    const float Speed = 30;

    public required HandPlay Play;
    public required ArmView Arm;
    public required Action Arrived;

    protected override void OnCreated()
    {
        Arm.Limp(false);
        Session.Play(ThiefGameAudio.StretchBack);
    }

    protected override void OnStep()
    {
        var line = Play.Rope.Line;
        // One step may use up several pieces. At .02 seconds there are .6 units to go: a piece of
        // .25 is passed and .35 remain for the next.
        for (float left = Speed * Time.Delta; ;)
        {
            float far = Vector2.Distance(line[0], line[1]);
            if (far > left) { line[0] = Play.Hand.Place = Vector2.Lerp(line[0], line[1], left / far); return; }
            left -= far;
            line[0] = Play.Hand.Place = line[1];
            if (line.Count == 2) break;
            // The loop relies on this to shorten the line; otherwise it would never come down to
            // the two points that end it.
            Play.Rope.DeleteLastLineRenderBendPoint();
            Session.Play(ThiefGameAudio.Loose);
            Arm.Swing(.2f);
        }
        Destroy();
        Arrived();
    }
}
