/*
 * Shows a Ludo match on the board and turns what happens in it into movement, faces, words and
 * hints. Positions and winning rolls are read from the players through Manager, while this class
 * keeps only what is on the screen: tokens, dice, heads, flowers, crowns and the teaching hand.
 * Turn brings labels, title and moods up to date when a side's turn begins; Hop, Arrange and
 * Capture then show a move, and Win sets the last picture. A press on the red tray goes to
 * Manager.Roll, so no rule is decided here.
 */
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Duels.Ludo;

/// <summary>Tokens, dice, heads and all that moves on the board.</summary>
public sealed class LudoView : Component
{
    /// <summary>From a cell's middle down to the feet on it.</summary>
    const float FootDown = 26, ArcFade = .5f, Beat = .28f;
    readonly List<LudoToken> tokens = [];
    /// <summary>
    /// In this and the other arrays of two, index 1 is red and 0 is blue.
    /// </summary>
    readonly LudoDice[] dice = new LudoDice[2];
    readonly Sprite[] heads = new Sprite[2];
    readonly SceneObject[] rings = new SceneObject[2];
    /// <summary>By the cell of the ring on which they grow.</summary>
    readonly Dictionary<int, (bool Red, SceneObject Object)> flowers = [];
    /// <summary>
    /// The text is also the memory of the last count: Count parses it back, so it must stay a bare
    /// whole number.
    /// </summary>
    readonly Label[] left = new Label[2];
    /// <summary>
    /// One for each side at most; null until a token of that side has first led.
    /// </summary>
    readonly SceneObject[] crowns = new SceneObject[2];
    /// <summary>The head shows a feeling that passes.</summary>
    readonly bool[] feels = new bool[2];
    SceneObject preview = null!, star = null!, pieces = null!;
    /// <summary>
    /// The cell last given to Preview, and the place for which Teach is counting time.
    /// </summary>
    Vector2? previewed, awaited;
    PointingHand? hand;
    float waited;
    /// <summary>
    /// The hand is showing now; it is only set where hand gets its value, so hand isn't null while
    /// this is true.
    /// </summary>
    bool points;

    public required LudoManager Manager { get; set; }
    public TopBar? Bar { get; set; }

    protected override void OnCreated()
    {
        star = Object.Add("goal star", LudoBoard.At((5, 9)) + new Vector2(0, 2), o => o.Show(new("ludo goal star", Box(0, 0, 260, 260), c => Star(c, 0, 0, 92))));
        preview = Object.Add("preview", o =>
        {
            o.Order = 1;
            o.Show(new("ludo preview", Box(0, 0, 110, 110), c => { using var p = Block(0, 0, 82, 82, 24); Fill(c, p, Pal.Honey.Light.A(.75f)); Line(c, p, SKColors.White, 9); }));
            o.SetActive(false);
        });
        foreach (bool red in new[] { true, false })
        {
            var at = LudoBoard.Head(red);
            rings[red ? 1 : 0] = Object.Add("turn ring", at, o =>
            {
                o.Show(new("ludo turn ring", Box(0, 0, 330, 340), c =>
                {
                    using var d = Circle(0, 0, 132);
                    using var ring = Tube(d, 22);
                    Fill(c, ring, Pal.Honey.Light.A(.8f), 40);
                    Toy(c, ring, Pal.Honey, 8);
                }));
                o.SetActive(false);
            });
            heads[red ? 1 : 0] = Object.Add("head", at, o => o.Order = 1).Add<Sprite>();
            heads[red ? 1 : 0].Object.Add<Touch>(t => { t.Area = Box(0, 0, 240, 240); t.Pressed += _ => Poke(red); });
            // The head's sprite must exist by now, as Face writes to it.
            Face(red, Feel.Happy);
            Object.Add("to go", at + new Vector2(86, 78), o =>
            {
                o.Order = 2;
                o.Show(new("ludo to go", Box(0, 0, 120, 100), c => { using var p = Block(0, 0, 92, 66, 33); Toy(c, p, Pal.Honey, 8); }));
                left[red ? 1 : 0] = o.Title($"{LudoBoard.Goal}", 0, -2, 48, Deep(Pal.Honey));
            });
            var tray = LudoBoard.Tray(red);
            dice[red ? 1 : 0] = Object.Add(red ? "red die" : "blue die", tray.MidX, tray.MidY + 60, o => o.Order = 500).Add<LudoDice>(d => d.IsRed = red);
            // Only red's tray takes presses; blue's die has no such area.
            if (red) Object.Add("throw", tray.MidX, tray.MidY).Add<Touch>(t => { t.Area = Box(0, 0, tray.Width, tray.Height); t.Pressed += _ => Manager.Roll(); });
        }
        pieces = Object.Add("tokens", o => o.Order = 10);
        // Blue goes in first and each side by number. Arrange keeps this order, so on a shared
        // cell blue gets the places behind. Side and number go in with Add because a token finds
        // its yard place from them when it is created.
        foreach (bool red in new[] { false, true })
            for (int i = 0; i < LudoPlayer.Tokens; i++) tokens.Add(pieces.Add($"token {i}").Add<LudoToken>(t => (t.IsRed, t.Number) = (red, i)));
    }

    /// <summary>At each head: how many steps its front token still needs, and who that is.</summary>
    void Count()
    {
        foreach (bool red in new[] { true, false })
        {
            // Of two equally far the lower number counts as front, since MaxBy keeps the first one
            // found. With all in the yard the front one's step is -1.
            var front = Tokens(red).MaxBy(Step)!;
            var (text, crown) = (left[red ? 1 : 0], crowns[red ? 1 : 0]);
            // A rising number means that the front token was caught. From 30 to 42 the label runs
            // up over half a second and shows 36 halfway; a falling number is written at once.
            int now = Manager.Side(red).StepsLeft, before = int.Parse(text.Text);
            if (now != before) text.Object.Punch(.2f, .2f);
            // who was caught sees it run up
            if (now > before) text.Object.Change(.5f, t => text.Text = $"{before + (int)MathF.Round((now - before) * t)}");
            else text.Text = $"{now}";
            if (Step(front) < 0) { crown?.Destroy(); continue; }
            // The crown hangs on the token's body, so its parent's parent is the token. If that is
            // still the front one, the crown stays and doesn't pop up anew each turn.
            if (crown.OrGone()?.Parent?.Parent == front.Object) continue;
            crown?.Destroy();
            crowns[red ? 1 : 0] = front.Crown();
        }
    }

    public LudoDice Dice(bool red) => dice[red ? 1 : 0];
    public IEnumerable<LudoToken> Tokens(bool red) => tokens.Where(t => t.IsRed == red);
    /// <summary>
    /// Throws if there is no such token, so number must be from 0 to 3.
    /// </summary>
    public LudoToken Token(bool red, int number) => tokens.First(t => t.IsRed == red && t.Number == number);
    public Vector2 Foot(bool red, int step) => LudoBoard.Place(red, step) + new Vector2(0, FootDown);

    void Face(bool red, Feel feel) => heads[red ? 1 : 0].Picture = new($"ludo head {red} {feel}", Box(0, 0, 330, 330), c =>
    {
        if (!red) { RobotHead.Draw(c, 0, 18, 1.45f, feel); return; }
        c.Translate(0, 4);
        c.Scale(1.6f);
        Cast.Head(c, Players.RedDress, feel);
    });

    /// <summary>
    /// Call it when the players' positions are final for the last move, because labels, title,
    /// faces and moods are all worked out from them here.
    /// </summary>
    public void Turn(bool red)
    {
        Count();
        Expect(red);
        foreach (bool side in new[] { true, false })
        {
            Dice(side).Show(side == red, prompts: side == red && red);
            rings[side ? 1 : 0].SetActive(side == red);
        }
        heads[red ? 1 : 0].Object.Punch(.1f, .25f);
        // A token is chased if it isn't on a safe cell and an opponent on the path stands 1 to 6
        // steps behind it. Setting Usual changes the face only of a token that shows its usual
        // mood, so one that is still dizzy stays so until its time is up.
        foreach (var t in tokens) t.Usual = IsChased(t) ? Mood.Worried : Mood.Happy;
    }

    /// <summary>With the right number this throw wins: the title names it, the star beats, and the other side sees it coming.</summary>
    void Expect(bool red)
    {
        // With tokens 2 and 5 steps from the goal this gives "2 or 5"; with none within six steps
        // it is empty.
        string Rolls(bool side) => string.Join(" or ", Manager.Side(side).WinningRolls);
        string rolls = Rolls(red);
        if (Bar is { } bar)
        {
            // it stays through the turns of who needs none yet
            bool side = rolls != "" ? red : !red;
            // The side to move comes first. If red is to roll and needs nothing yet while blue
            // needs a 3, the title says "Robot needs a 3!"; if neither is near, it is the general
            // goal.
            string needed = Rolls(side), title = needed == "" ? LudoScene.Goal : side ? $"You need a {needed}!" : $"Robot needs a {needed}!";
            // Compared before the new title is set, so that an unchanged one doesn't jump every
            // turn.
            if (bar.Title != title) bar.PunchTitle();
            bar.Title = title;
        }
        // The beat loops without end, so it is stopped and the star put back to its plain size
        // first; it starts again only if the side to move can win with this roll.
        star.KillTweens();
        (star.Scale, star.Turn) = (Vector2.One, 0);
        if (rolls != "") star.ScaleTo(1.16f, Beat).Loop();
        // A head with a passing feeling is left alone; Feels gives it its resting face when the
        // time is up.
        foreach (bool side in new[] { true, false }) if (!feels[side ? 1 : 0]) Face(side, Rests(side));
    }

    /// <summary>
    /// It looks at the other side's chances: red worries when blue could win with one roll.
    /// </summary>
    Feel Rests(bool red) => Manager.Side(!red).WinningRolls.Length > 0 ? Feel.Worried : Feel.Happy;

    /// <summary>One throw of the other side may catch it.</summary>
    bool IsChased(LudoToken t) => !LudoBoard.IsSafe(t.IsRed, Step(t)) && LudoBoard.RingCell(t.IsRed, Step(t)) is { } cell
        && Manager.Side(!t.IsRed).stepNum.Any(s => s >= 0 && Enumerable.Range(1, 6).Any(n => LudoBoard.RingCell(!t.IsRed, s + n) == cell));

    /// <summary>The head shows it for a moment.</summary>
    void Feels(bool red, Feel feel, float seconds)
    {
        Face(red, feel);
        feels[red ? 1 : 0] = true;
        heads[red ? 1 : 0].Object.Rest(seconds).Then(() =>
        {
            feels[red ? 1 : 0] = false;
            // Once the match is over the faces set by Win must stay, so a feeling that runs out
            // later paints nothing.
            if (!Manager.IsOver) Face(red, Rests(red));
        });
    }

    void Poke(bool red)
    {
        Session.Play(Sounds.Match(red ? 4 : 2), .5f);
        heads[red ? 1 : 0].Object.Squash(.07f, .3f);
        // After the end a poke still sounds and squashes the head, but doesn't change the winner's
        // or loser's face.
        if (!Manager.IsOver) Feels(red, Feel.Joy, .7f);
    }

    /// <summary>The number in digits: a die shows three faces at once.</summary>
    public void Tell(bool red, int value)
    {
        Say(red, $"{value}", value == 6 ? Pal.Honey : red ? Pal.Cherry : Pal.Blueberry, 160);
        if (value != 6) return;
        // those at home may come out
        Feels(red, Feel.Joy, 1);
        foreach (var t in Tokens(red)) if (Step(t) < 0) t.Jump(.07f * t.Number);
    }

    /// <summary>Nobody may move: why, and the tokens shake their heads.</summary>
    public void Pass(bool red, string why)
    {
        Say(red, why, Pal.Grape, 80);
        Feels(red, Feel.Sad, 1);
        foreach (var t in Tokens(red)) t.Object.Shake(8, .3f);
    }

    /// <summary>The same side throws once more.</summary>
    public void Again(bool red) => Say(red, "Again!", Pal.Honey, 80);

    void Say(bool red, string text, Hue hue, float size)
    {
        // The last words are ended first, so that a quick "Again!" doesn't lie over the number.
        Object.EndPraise();
        Object.Praise(text, LudoBoard.Tray(red).MidX, LudoBoard.Tray(red).MidY - 205, hue, size, turn: 0);
    }

    /// <summary>A hand taps where a press has been waited for so long.</summary>
    public void Teach(Vector2? place, float patience)
    {
        // Meant to be called every step, as each call adds one step's time. No place, a first
        // place or one more than 60 away starts the count anew and sends the hand off. A smaller
        // drift doesn't: the count goes on, and the hand taps where the place was first noted.
        if (place == null || awaited is not { } at || Vector2.Distance(at, place.Value) > 60)
        {
            (awaited, waited) = (place, 0);
            if (points) hand!.Leave();
            points = false;
            return;
        }
        waited += Time.Delta;
        if (waited <= patience || points) return;
        points = true;
        if (hand == null) hand = Object.PointAt(at); else hand.Tap(at);
    }

    public void Offer(IReadOnlyList<int> numbers)
    {
        // Tokens not in the list are closed, so an empty list ends the choice. Only red's are
        // offered.
        foreach (var t in Tokens(true)) t.Open(numbers.Contains(t.Number));
    }

    /// <summary>The cell on which the token under the pointer would land.</summary>
    public void Preview(Vector2? cell)
    {
        // Cheap to call again with the same cell; null hides the mark.
        if (cell == previewed) return;
        previewed = cell;
        preview.SetActive(cell != null);
        if (cell is { } at) preview.Position = at;
    }

    /// <param name="pounces">It comes down on somebody's head.</param>
    public void Hop(bool red, int number, int step, float seconds, bool pounces)
    {
        var token = Token(red, number);
        // The start must be read before the flight begins, as the arc is drawn from it.
        Vector2 from = token.Object.Position, to = Foot(red, step);
        // A pounce goes 2.4 times as high, 201.6 instead of 84.
        float height = pounces ? 2.4f * LudoToken.HopHeight : LudoToken.HopHeight;
        token.Hop(to, seconds, height);
        // The flower belongs on the cell just left, not on the one where the token lands.
        Plant(red, step - 1);
        // a fading arc shows where it has come from
        var arc = Enumerable.Range(0, 13).Select(i => i / 12f).Select(t => Vector2.Lerp(from, to, t) - new Vector2(0, 30 + 4 * height * t * (1 - t))).ToArray();
        // Its 13 points run from start to landing. The term 4t(1 - t) is 0 at both ends and 1 in
        // the middle, so an ordinary hop's line rises there to 84 + 30 = 114 above the straight
        // way. It removes itself once faded.
        var trail = Object.Add("arc", o => o.Order = 5);
        trail.Line(arc, 13, Coat.Trail((red ? Pal.Cherry : Pal.Blueberry).Body, .6f));
        trail.FadeTo(0, ArcFade).After(.2f).Then(trail.Destroy);
    }

    /// <summary>A flower, or what else grows by now, in the side's colour comes up behind its tokens, in place of one of the other side's.</summary>
    void Plant(bool red, int step)
    {
        // Nothing grows on safe cells or off the shared ring. The key is the ring's cell, which
        // both sides have in common, so there is never more than one flower on it.
        if (LudoBoard.IsSafe(red, step) || LudoBoard.RingCell(red, step) is not { } cell) return;
        if (flowers.TryGetValue(cell, out var old))
        {
            // The side's own flower stays as it is and doesn't grow again.
            if (old.Red == red) return;
            old.Object.Destroy();
        }
        flowers[cell] = (red, Object.Add("flower", LudoBoard.Place(red, step), o =>
        {
            o.Show(LudoArt.Plant(red, Manager.Level.Label));
            o.Scale = default;
            o.ScaleTo(1, .35f).After(.12f).Eased(Eases.OutBack);
        }));
    }

    /// <summary>Tokens that share a cell stand side by side, those behind first.</summary>
    public void Arrange((bool Red, int Number)? except = null)
    {
        // Tokens in the yard are left where they are. The excepted one is neither moved nor
        // counted, so the others take their places as if it weren't there. Grouping goes by the
        // cell on the board and not by the step, since the two sides reach the same cell at
        // different steps.
        foreach (var cell in tokens.Where(t => Step(t) >= 0 && (t.IsRed, t.Number) != except).GroupBy(t => LudoBoard.Cell(t.IsRed, Step(t))))
        {
            var all = cell.ToArray();
            for (int i = 0; i < all.Length; i++)
            {
                var (at, scale) = Slot(i, all.Length);
                all[i].Stand(LudoBoard.At(cell.Key) + at, scale);
            }
        }
    }

    /// <summary>
    /// Where the rules have the token, which may differ from where it is drawn while it flies.
    /// </summary>
    int Step(LudoToken t) => Manager.Side(t.IsRed).stepNum[t.Number];

    static (Vector2 At, float Scale) Slot(int i, int n)
    {
        // A token alone gets full size. Up to four stand two to a row, more stand three to a row
        // and smaller.
        if (n == 1) return (new(0, FootDown), LudoToken.Size);
        int row = n <= 4 ? 2 : 3, inRow = n == 2 ? 2 : row;
        float scale = n == 2 ? .92f : n <= 4 ? .7f : .56f, apart = n == 2 ? 40 : n <= 4 ? 38 : 27;
        // The last row may be short and is centred by its own count. With three tokens, 0 and 1
        // stand at x -19 and 19 with y -4, and 2 stands before them at x 0, y 22.
        int rows = (n + inRow - 1) / inRow, r = i / inRow, last = Math.Min(inRow, n - r * inRow);
        return (new((i % inRow - (last - 1) / 2f) * apart, FootDown - 4 - (rows - 1 - r) * 26), scale);
    }

    /// <summary>They see who is coming for them.</summary>
    public void Fear(bool red, IReadOnlyList<int> tokens)
    {
        // The parameter hides the field of the same name here; these are numbers, which Token
        // looks up in the field.
        foreach (int i in tokens)
        {
            var token = Token(red, i);
            token.Mood = Mood.Wow;
            token.Object.Shake(5, .5f, 6);
        }
    }

    /// <summary>The mover lands with a bang, the others whirl home.</summary>
    public void Capture(bool red, LudoMove move)
    {
        Session.Play(LudoSounds.Caught);
        var mover = Token(red, move.Token);
        mover.Mood = Mood.Joy;
        mover.Object.Punch(.45f, .4f);
        Object.Cheer(mover.Centre, Pal.Honey, 18);
        Object.Shake(9, .25f);
        // above it, or below where the title is near
        float beside = mover.Centre.Y > 480 ? -180 : 170;
        Object.Praise(red ? "Caught!" : "Ouch!", mover.Centre.X, mover.Centre.Y + beside, red ? Pal.Honey : Pal.Cherry, 130);
        // The captured numbers are those of the other side, hence !red.
        foreach (int i in move.Captured) Token(!red, i).OnDeath();
        Feels(red, Feel.Joy, 1.4f);
        Feels(!red, Feel.Wow, 1.4f);
        // Usual is read only when the time is up, so a change made by Turn in the meantime counts.
        Object.Rest(1.4f).Then(() => mover.Mood = mover.Usual);
    }

    public void Win(bool red)
    {
        Session.Play(LudoSounds.Goal);
        // With a token on the goal this brings the winner's label to 0.
        Count();
        if (Bar != null) Bar.Title = red ? "Home!" : "Robot is home!";
        star.KillTweens();
        star.Scale = Vector2.One;
        star.TurnTo(360, .9f).Eased(Eases.OutQuad);
        star.Punch(.35f, .5f);
        Object.Cheer(star.Position, Pal.Honey, 20);
        foreach (var t in tokens) t.Mood = t.IsRed == red ? Mood.Joy : Mood.Sad;
        // Face and not Feels, because these faces are to last.
        Face(red, Feel.Joy);
        Face(!red, Feel.Sad);
        foreach (var d in dice) d.Show(false, false);
        // its flowers dance, one after the other round the board
        foreach (var (cell, flower) in flowers) if (flower.Red == red) flower.Object.Rest(.02f * cell).Then(() => { flower.Object.Punch(.6f, .4f); flower.Object.TurnTo(360, .6f); });
        // Confetti is for red only; the flowers above dance for either winner.
        if (!red) return;
        Session.Play(Sounds.Confetti);
        Scene.Confetti();
    }
}
