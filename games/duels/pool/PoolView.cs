/*
 * Turns the state of a match into pictures, faces, words and sounds, and changes nothing in that
 * state itself. OnCreated builds the ring, balls, gutters, robot and title once; from then on each
 * PoolBall follows its RollingBall by itself, while PoolView acts when Turn, Tighten, Fear,
 * Struck, Tell or End is called. View, match types and hits number the balls alike, with the cue
 * ball at 0. Tell passes pocketed balls to Sink, which plays the fall and later rolls the coloured
 * ones into the gutters.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Duels.Pool;

/// <summary>What is seen and heard of a match: balls that roll and sink, the ring of him who may shoot, gutters, title.</summary>
public sealed class PoolView : Component
{
    /// <summary>
    /// At power 1 the ring shrinks to .74: its inner edge, 62.5 from the middle, comes to 46.25,
    /// just outside the ball's 46.
    /// </summary>
    const float Tightest = .26f;
    /// <summary>
    /// ToGutter has to stay longer than Sinks, or a ball would show up in the gutter while it still
    /// shrinks in the pocket.
    /// </summary>
    const float Sinks = .3f, ToGutter = .4f, HardHit = 4, Stuns = 2.5f, SoundsAStep = 3;
    /// <summary>The warning is longer than whose turn it is: it fills the room between the buttons and the robot.</summary>
    const float TitleX = 540, WarningX = 594, WarningWidth = 500;
    /// <summary>Where on the table a word may stand, and so far from its middle line it covers no ball.</summary>
    const float NoteTop = 340, NoteBottom = 1540, NoteStep = 40, NoteRoom = 110, NoteWidth = 860, NoteSize = 96;
    /// <summary>
    /// In the order of match.Types, so that the ball number of a hit finds its picture here.
    /// </summary>
    readonly List<PoolBall> balls = [];
    readonly SceneObject[] gutters = new SceneObject[2];
    /// <summary>
    /// Seats already given away in each gutter, red at 0 and blue at 1.
    /// </summary>
    readonly int[] seats = new int[2];
    SceneObject ring = null!, title = null!, fear = null!;
    /// <summary>
    /// The latest note, which may have destroyed itself since; it is therefore read through OrGone.
    /// </summary>
    SceneObject? note;
    bool redsTurn = true;
    Opponent robot = null!;
    CueFace face = null!;

    public required BilliardTurnManager Turns { get; set; }
    public required SceneObject Table { get; set; }
    public required Sprite Cloth { get; set; }

    protected override void OnCreated()
    {
        ring = Table.Add("ring", o =>
        {
            o.Order = 8;
            o.Show(new("pool ring", Box(0, 0, 200, 200), c =>
            {
                using var p = Circle(0, 0, 68);
                Fill(c, p, Pal.Honey.Light.A(.35f), 30);
                Line(c, p, Pal.Honey.Lip.A(.6f), 17);
                Line(c, p, Pal.Honey.Body, 11);
            }));
            // Scale zero hides the ring until Turn lets it grow on the player's turn.
            o.Scale = default;
        });
        var match = Turns.Match;
        for (int i = 0; i < match.Types.Count; i++)
            balls.Add(Table.Add($"ball {i}", o => o.Order = 10).Add(new PoolBall { Type = match.Types[i], Ball = match.Table.Balls[i] }));
        // The face hangs on the cue ball's object and so moves and shrinks with it.
        face = balls[0].Object.Add("face").Add(new CueFace { Ball = match.Cue });
        // The black ball is looked up by its type, so the rack may be laid out anew without a
        // change here.
        fear = balls[match.Types.ToList().IndexOf(BallType.BlackBall)].Object.Add("fear", o =>
        {
            o.Order = 1;
            o.Show(new("pool fear", Box(0, 0, 200, 200), c =>
            {
                const float r = PoolTable.Radius * PoolTable.Unit;
                using (var p = Circle(0, 0, r + 12)) { Line(c, p, Pal.Cherry.Shadow.A(.5f), 17); Line(c, p, Pal.Cherry.Body, 11); }
                // light enough for a frown, and still the black ball
                using (var face = Circle(0, 0, r * .76f)) Fill(c, face, Pal.Ink.Light);
                Doodle.Face(c, 0, 0, .62f * r, Feeling.Scared);
            }));
            // Whether this object is active is also the mark that the warning is on: Fear and
            // SayTurn both read it.
            o.SetActive(false);
        });
        for (int i = 0; i < 2; i++) gutters[i] = Object.Add(i == 0 ? "red gutter" : "blue gutter", o => o.Order = 1);
        Gutters();
        robot = Object.Add("robot", 952, 114, o => o.Layer = 100).Add<Opponent>();
        title = Object.Title("", TitleX, 94, 72, name: "turn").Object;
        title.Need<Label>().MaxWidth = WarningWidth;
        // Needs fear and title, so it comes after both are made.
        SayTurn();
        title.Layer = 100;
        // The title stays unseen until Turn is first called with passed set, which fades it in.
        title.Alpha = 0;
    }

    protected override void OnStart() => Cloth.Picture = PoolArt.Table(Turns.Manager.Level.Label);

    protected override void OnStep()
    {
        ring.Position = PoolTable.ToStage(Turns.Match.Cue.Position);
        robot.Watch(ring.Position.X);
    }

    // ------------------------------------------------------------------ turns

    public void Turn(bool red, bool passed)
    {
        // Set before the rest, because Gutters, and later SayTurn, Explain and Sink, go by this
        // field and not by the match.
        redsTurn = red;
        Gutters();
        ring.ScaleTo(red ? 1 : 0, .3f).Eased(red ? Eases.OutBack : Eases.InQuad);
        robot.Rests = red ? Feel.Happy : Feel.Sly;
        face.Rest(red ? Feeling.Calm : Feeling.Scared);
        if (red) ShowOwn();
        // The same side shoots again: a note says so, and the title with its sound is left alone.
        if (!passed) { Note(red ? "Shoot again!" : "I go again!", red ? Pal.Cherry : Pal.Blueberry); return; }
        // The words change only while the title is above the screen's edge; then it comes back
        // from below, from 190 up to 94.
        title.MoveYTo(-60, .15f).Eased(Eases.InQuad).Then(() =>
        {
            SayTurn();
            (title.Y, title.Alpha) = (190, 0);
            title.FadeTo(1, .1f);
            title.MoveYTo(94, .18f).Eased(Eases.OutBack);
        });
        Session.Play(red ? PoolSounds.YourTurn : PoolSounds.MyTurn);
    }

    void SayTurn()
    {
        // The warning goes before the turn, so that a title which changes while fear is on still
        // warns.
        title.Need<Label>().Text = fear.ActiveSelf ? "Not the black ball!" : redsTurn ? "Your turn!" : "My turn!";
        title.X = fear.ActiveSelf ? WarningX : TitleX;
    }

    /// <summary>A white ring runs over each ball that the player has to sink.</summary>
    void ShowOwn()
    {
        // Each ring starts .04 after the one before: the first at .14, the seventh at .38.
        float after = .1f;
        foreach (int i in Turns.Match.Wanted())
            Table.Add("own", PoolTable.ToStage(Turns.Match.Table.Balls[i].Position), o =>
            {
                (o.Order, o.Scale, o.Alpha) = (9, new(.8f), 0);
                o.Show(new("pool own", Box(0, 0, 150, 150), c => { using var p = Circle(0, 0, 56); Line(c, p, SKColors.White, 12); }));
                // Fading in and out takes .1 and .5, as long as the .6 of the growth below, so the
                // ring is gone from sight when it is destroyed.
                o.FadeTo(1, .1f).After(after += .04f).Then(() => o.FadeTo(0, .5f).Eased(Eases.InQuad));
                o.ScaleTo(1.2f, .6f).Eased(Eases.OutQuad).After(after).Then(o.Destroy);
            });
    }

    /// <summary>The height nearest to the middle at which words so wide cover no ball, or the fewest.</summary>
    float FreeHeight(float width)
    {
        // Only balls whose disc reaches into the width of the words count; the others can't be
        // covered at any height.
        Vector2[] beside = [.. Turns.Match.Table.Balls.Where(b => b.IsIn).Select(b => PoolTable.ToStage(b.Position))
            .Where(at => MathF.Abs(at.X - PoolTable.MiddleX) < width / 2 + PoolTable.Radius * PoolTable.Unit)];
        // Tries 31 heights from 340 to 1540. With one ball in the middle, at 940, those from 860
        // to 1020 are nearer than 110; 820 and 1060 are free and equally far, and the stable sort
        // takes the first, 820.
        return Enumerable.Range(0, 1 + (int)((NoteBottom - NoteTop) / NoteStep)).Select(i => NoteTop + i * NoteStep)
            .OrderBy(y => beside.Count(at => MathF.Abs(at.Y - y) < NoteRoom)).ThenBy(y => MathF.Abs(y - PoolTable.MiddleY)).First();
    }

    /// <summary>What has just happened, in a few words across the table.</summary>
    public void Note(string text, Hue hue)
    {
        // Only one note stands at a time: the old one goes at once, even in the middle of its
        // fade.
        note.OrGone()?.Destroy();
        float y = FreeHeight(MathF.Min(NoteWidth, TitleWidth(text, NoteSize)));
        var label = Object.Title(text, PoolTable.MiddleX, y, NoteSize, Deep(hue));
        label.MaxWidth = NoteWidth;
        var o = note = label.Object;
        (o.Order, o.Alpha, o.Scale) = (70, 0, new(.7f));
        o.FadeTo(1, .1f);
        o.ScaleTo(1, .2f).Eased(Eases.OutBack);
        o.MoveYTo(y - 40, .25f).After(1.1f);
        o.FadeTo(0, .25f).After(1.1f).Then(o.Destroy);
    }

    /// <summary>The player aims: nothing may lie over the balls.</summary>
    public void EndNote()
    {
        if (note.OrGone() is not { } o) return;
        // Drops the fade still to come, and the destroying that hangs on it, so the shorter fade
        // has to destroy the note itself.
        o.KillTweens();
        o.FadeTo(0, .1f).Then(o.Destroy);
    }

    /// <summary>Balls that bring their shooter nothing: he is told why.</summary>
    void Explain(BallType type)
    {
        // A ball of the shooter's own and the black one get no words here.
        if (type == BallType.CueBall) Note(redsTurn ? "Oops, the white ball!" : "Oops, my white ball!", Pal.Grape);
        else if (type == BallType.BlueBall && redsTurn) Note("That one was mine!", Pal.Blueberry);
        else if (type == BallType.RedBall && !redsTurn) Note("A gift for you!", Pal.Cherry);
    }

    /// <summary>This shot would sink the black ball too early: it and the white one see it coming, and the title says it.</summary>
    public void Fear(bool on)
    {
        // May be called again and again during the aim: sound and punch come only when the warning
        // switches on.
        if (fear.ActiveSelf == on) return;
        // Has to come before SayTurn, which reads the active state to choose the words.
        fear.SetActive(on);
        face.Fears = on;
        SayTurn();
        if (!on) return;
        title.Punch(.06f, .25f);
        fear.Punch(.3f, .25f);
        Session.Play(PoolSounds.Fear);
    }

    /// <summary>At full power the ring lies close round the ball, and the ball braces itself.</summary>
    public void Tighten(float power, Vector2 way = default)
    {
        face.Aim(way, power);
        // The face follows the aim of either side, but the ring tightens only for the player, and
        // only in battle time.
        if (redsTurn && Turns.isBattleTime) ring.Scale = new(1 - Tightest * power);
    }

    public void Struck(float power)
    {
        // Even the softest shot is heard at .35; from a power of 3.25 on the volume stays at 1.
        Session.Play(PoolSounds.Strike, Math.Clamp(.35f + power / 5, 0, 1));
        ring.ScaleTo(1.5f, .2f).Eased(Eases.OutQuad);
        // Once faded, the ring goes back to scale zero and full alpha; otherwise the next Turn
        // would grow a ring that can't be seen.
        ring.FadeTo(0, .2f).Then(() => (ring.Scale, ring.Alpha) = (default, 1));
    }

    // ------------------------------------------------------------------ what happens on the table

    public void Tell(IReadOnlyList<Hit> hits)
    {
        // Balls and cushions share this count, so a break with many hits in one step makes three
        // sounds at most, besides those of the pockets.
        int sounds = 0;
        foreach (var hit in hits)
        {
            switch (hit.Kind)
            {
                case HitKind.Ball:
                    // The count rises before the speed is looked at, so a touch too slow to be
                    // heard uses up a sound as well.
                    if (sounds++ < SoundsAStep && hit.Speed > .05f) Session.Play(PoolSounds.Click(hit.Speed), Math.Clamp(hit.Speed / 5, .06f, 1));
                    if (hit.Ball == 0 && hit.Speed > Stuns) face.Feel(Feeling.Dizzy);
                    // Halfway between the two middles is where balls of equal size touch.
                    if (hit.Speed > HardHit) Spark((Turns.Match.Table.Balls[hit.Ball].Position + Turns.Match.Table.Balls[hit.Other].Position) / 2);
                    break;
                case HitKind.Cushion:
                    if (sounds++ < SoundsAStep) Session.Play(PoolSounds.Cushion, Math.Clamp(hit.Speed / 6, .04f, .8f));
                    break;
                // For a pocket hit, Other is the number of the pocket, not of a ball.
                case HitKind.Pocket: Sink(hit.Ball, hit.Other); break;
            }
        }
    }

    void Spark(Vector2 at) => Table.Add("spark", PoolTable.ToStage(at), o =>
    {
        o.Order = 30;
        o.Show(new("pool spark", Box(0, 0, 90, 90), c => Signs.Spark(c, 0, 0, 34)));
        o.ScaleTo(1.4f, .07f).Then(o.Destroy);
    });

    /// <summary>The ball tips over the brass edge, shrinks, and rolls into its gutter a little later.</summary>
    void Sink(int ball, int pocket)
    {
        Session.Play(PoolSounds.Pocket);
        var (o, type) = (balls[ball].Object, Turns.Match.Types[ball]);
        var to = PoolTable.ToStage(PoolTable.Pockets[pocket]);
        // Keeps PoolBall from placing or regrowing the ball until the shrinking has ended, even if
        // the match has put it back in play.
        balls[ball].IsSinking = true;
        Explain(type);
        face.Feel(type == BallType.CueBall ? Feeling.Gasp : type == BallType.RedBall ? Feeling.Glad : Feeling.Scared);
        // The robot is glad of its own blue ball and of the player's potted white one, and dizzy
        // at its own. A red or black ball makes it marvel on the player's turn and worry on its
        // own.
        robot.Feels(type == BallType.BlueBall || type == BallType.CueBall && redsTurn ? Feel.Joy : type == BallType.CueBall ? Feel.Dizzy : redsTurn ? Feel.Wow : Feel.Worried);
        Table.Add("brass", to, b =>
        {
            b.Order = 2;
            b.Show(new("pool brass", Box(0, 0, 170, 170), c => { using var p = Circle(0, 0, 62); Line(c, p, Pal.Honey.Light, 16); }));
            b.FadeTo(0, .4f).Then(b.Destroy);
        });
        o.MoveTo(to, Sinks).Eased(Eases.OutQuad);
        o.ScaleTo(0, Sinks).Eased(Eases.InQuad).Then(() => balls[ball].IsSinking = false);
        // The white and the black ball have no gutter and are done here.
        int side = type == BallType.RedBall ? 0 : type == BallType.BlueBall ? 1 : -1;
        if (side < 0) return;
        // The seat is taken now and not on arrival, so two balls of one colour sunk in the same
        // shot get different ones.
        int seat = seats[side]++;
        Object.Rest(ToGutter).Then(() => Object.Add($"potted {side}", GutterX(side) + 20, GutterY, p =>
        {
            p.Order = 3;
            p.Show(new($"pool potted {type}", Box(0, 0, 66, 70), c =>
                Doodle.Friend(c, 0, 0, 29, type == BallType.RedBall ? Pal.Cherry : Pal.Blueberry, side == 0 ? Feeling.Glad : Feeling.Cheeky, shadow: false)));
            // Farther seats take longer: .3 for the first, .6 for the seventh.
            p.MoveXTo(Seat(side, seat), .3f + .05f * seat).Eased(Eases.OutQuad).Then(() => Greet(side));
            // One whole turn, from -360 to 0, in the same time as the way, so the face arrives
            // upright.
            p.Change(.3f + .05f * seat, t => p.Turn = -360 * (1 - t)).Eased(Eases.OutQuad);
        }));
    }

    /// <summary>The new one knocks against the last; all in the gutter hop.</summary>
    void Greet(int side)
    {
        Session.Play(PoolSounds.Click(2), .4f);
        int i = 0;
        // Potted balls are found by the name Sink gave them. Each hop is a parabola, 26 high at t
        // = .5 and back on the ground at t = 1, and starts .05 after the one before.
        foreach (var p in Object.Children.Where(c => c.Name == $"potted {side}").Reverse())
            p.Change(.26f, t => p.Y = GutterY - 26 * 4 * t * (1 - t)).Eased(Eases.Linear).After(.05f * i++);
    }

    const float GutterY = 1800;
    static float GutterX(int side) => side == 0 ? 40 : 552;
    /// <summary>
    /// Red seats run from 93 to 474.6 and blue ones from 605 to 986.6 for seven balls.
    /// </summary>
    static float Seat(int side, int i) => GutterX(side) + 53 + i * 63.6f;

    void Gutters()
    {
        for (int i = 0; i < 2; i++)
        {
            // Copies for the painter below: the loop's own i is shared by all its closures and
            // would have moved on if the picture is drawn later.
            var (side, on) = (i, redsTurn == (i == 0));
            var sprite = gutters[i].Get<Sprite>() ?? gutters[i].Add<Sprite>();
            // The name carries side and state, so the lit and the unlit gutter are different
            // pictures. The two meet at 540.
            sprite.Picture = new($"pool gutter {i} {on}", new(GutterX(i) - 12, 1726, GutterX(i) + 500, 1890), c => PoolArt.Gutter(c, GutterX(side), side == 0 ? Pal.Cherry : Pal.Blueberry, on));
        }
    }

    public void End(bool redWins)
    {
        robot.Rests = redWins ? Feel.Dizzy : Feel.Joy;
        robot.Feels(robot.Rests);
        face.Rest(redWins ? Feeling.Glad : Feeling.Dizzy);
        title.FadeTo(0, .2f);
        ring.ScaleTo(0, .2f);
        // A lost match ends here, under a slow dimming; sound and confetti are for the player's
        // win.
        if (!redWins) { Object.Add("dim", o => { o.Order = 50; o.Paint(c => c.DrawPaint(Dim)); o.Alpha = 0; o.FadeTo(1, .8f); }); return; }
        Session.Play(Sounds.Confetti);
        Scene.Confetti();
    }
    static readonly SKPaint Dim = new() { Color = Pal.Ink.Shadow.A(.35f) };
}

/// <summary>A ball whose pattern turns with the way that it has rolled; light and shade stand still.</summary>
public sealed class PoolBall : Drawer
{
    const float R = PoolTable.Radius * PoolTable.Unit;
    Picture below = null!, shine = null!;

    public BallType Type { get; set; }
    public required RollingBall Ball { get; set; }
    public bool IsSinking { get; set; }

    protected override void OnStep()
    {
        if (Ball.IsIn)
        {
            // A ball in play that is still small has come back from a pocket: it is set in its new
            // place and grows there.
            if (Object.Scale.X < 1 && !IsSinking)
            {
                Object.Position = PoolTable.ToStage(Ball.Position);
                // Scale zero is left at once for .01, so the next step doesn't start the growth
                // again.
                if (Object.Scale == default) { Object.Scale = new(.01f); Object.ScaleTo(1, .2f).Eased(Eases.OutBack); }
            }
            if (!IsSinking) Object.Position = PoolTable.ToStage(Ball.Position);
        }
    }

    protected override void OnCreated()
    {
        var hue = PoolArt.HueOf(Type);
        // Named by type alone, since balls of one type look the same but for their turn.
        below = new($"pool base {Type}", Box(0, 10, 2 * R + 70, 2 * R + 80), k => PoolArt.Base(k, R, hue));
        shine = new($"pool shine {Type}", Box(0, 0, 2 * R + 8, 2 * R + 8), k => PoolArt.Shine(k, R, hue)) { Margin = 2 };
    }

    protected override void Paint(SKCanvas c)
    {
        // Only the pattern between the two pictures is given the ball's turn; the object isn't
        // turned, and so the light stays where it is.
        Session.Pictures.Draw(c, below, 0, 0);
        PoolArt.Pattern(c, R, Type, Ball.Turn);
        Session.Pictures.Draw(c, shine, 0, 0);
    }
}
