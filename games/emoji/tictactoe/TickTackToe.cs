/*
 * Runs a round of tic-tac-toe from the choice of a face to the closing panel, while TicTacBoard
 * decides the rules. SelectUserEmoji, or StartFunction in a rematch, leads to ShowBoard, which
 * creates the two big faces and only then opens the board. A touch goes from TickTackPlace through
 * OnClickPlace to Play, and Play calls AiTurn after a pause. Both change Board first and then show
 * the mark, moods, leaning and light from its new state. Whichever of them ends the game calls
 * Finish.
 */
using Tessarine.Games.Emoji.Mixer;
using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.TicTacToe;

/// <summary>Three faces in a row against a bot that plays at random. The player picks a face first.</summary>
public sealed class TickTackToe : CommonMiniGames
{
    const float PlayerY = 528, Half = 188, Small = 104;
    /// <summary>Who is about to win leans so far over the board, and so much to the side; drops fly off the other one that often.</summary>
    const float Down = 176, Lean = 17, Sweats = .34f;
    const float BotThinks = .5f, LineTime = .25f;
    /// <summary>Where the rule stands while the game is on.</summary>
    const float RuleY = 798, RuleSize = .74f;
    /// <summary>Seconds from the deciding move to the panel.</summary>
    const float WinPause = 1, LosePause = 1.1f;

    /// <summary>No two are alike in colour or outline; the bot's own face is none of them.</summary>
    static readonly string[] emojiBtns = ["star", "heart", "drop", "kitty", "apple", "toast"];
    const string BotFace = "tooth";

    /// <summary>
    /// The pictures on the cards, kept apart from their buttons so that the chosen one can fly off
    /// alone.
    /// </summary>
    readonly SceneObject[] choices = new SceneObject[emojiBtns.Length];
    readonly TickTackPlace[] places = new TickTackPlace[9];
    SceneObject emojiSelectionDialogue = null!, LinesObject = null!;
    /// <summary>The two big faces: the player's and the bot's. Each stands in an object of its own, which leans.</summary>
    readonly LiveFace[] players = new LiveFace[2];
    /// <summary>
    /// sweating is a player, 0 for the user and 1 for the bot; waiting is the place where the pale
    /// face is shown now. Null means nobody and nowhere.
    /// </summary>
    int? sweating, waiting;
    /// <summary>
    /// The place touched last; it counts only while IsPressKept.
    /// </summary>
    int early;
    float sweat;
    Label rule = null!, turn = null!;
    SceneObject light = null!, halo = null!;
    string userEmojiSp = "", aiEmojiSp = BotFace;
    bool chosen;

    public TicTacBoard Board { get; private set; } = null!;
    public bool IsOpen { get; private set; }
    public Vector2 PlaceOf(int place) => TicTacArt.Middle + TicTacArt.Place(place);

    protected override void OnCreated()
    {
        // The bot gets a random of its own, seeded from the game's, so other draws from Random
        // don't shift its moves.
        Board = new(new(Random.Next()));
        LinesObject = Object.Add("board", TicTacArt.Middle, o =>
        {
            o.Show(TicTacArt.Board);
            for (int i = 0; i < places.Length; i++)
            {
                int index = i;
                places[i] = o.Add($"place {i}", TicTacArt.Place(i)).Add(new TickTackPlace { index = index, _tickTackToe = this });
            }
        });
        rule = Object.Title("Three in a row wins!", 540, 440, 80, name: "rule");
        light = Object.Add("turn", 300, PlayerY);
        halo = light.Add("halo", o => o.Show(TicTacArt.Light));
        turn = light.Title("Your turn", 0, -262, 56);
        light.SetActive(false);
        LinesObject.SetActive(false);
        emojiSelectionDialogue = Object.Add("choice", 540, 1030, Choices);
    }

    void Choices(SceneObject o)
    {
        o.Show(new("faces choice", Box(0, 0, 960, 1010), c => Engine.Kit.Panel(c, Box(0, 0, 940, 980))));
        o.Label("Pick your face", 0, -380, 84);
        for (int i = 0; i < emojiBtns.Length; i++)
        {
            // A for loop has one i for all its lambdas; without this copy each button would later
            // pass 6, which is past the end of emojiBtns.
            int index = i;
            var area = Box(0, 0, 272, 316);
            var button = o.Button($"face {i + 1}", (i % 3 - 1) * 292, -110 + i / 3 * 350, area, "faces card", (c, press) => { Card(c, area, 52, 16, press, Pal.Pear); }, () => SelectUserEmoji(index));
            choices[i] = button.Object.Add("picture", 0, -2, p => { p.Order = 1; p.Show(TicTacArt.Face(emojiBtns[index], "happy", Small)); });
        }
    }

    // ------------------------------------------------------------------ choosing

    /// <summary>Who meets again after "Try again": nobody has to pick his face twice.</summary>
    sealed class Rematch { public (string User, string Ai)? Faces { get; set; } }

    /// <summary>
    /// Without stored faces the choice stays open. Stored ones are used up here, so they serve one
    /// restart only.
    /// </summary>
    protected override void StartFunction()
    {
        var rematch = Session.GameState<Rematch>();
        if (rematch.Faces is not { } faces) return;
        rematch.Faces = null;
        chosen = true;
        (userEmojiSp, aiEmojiSp) = faces;
        (rule.Object.Y, rule.Object.Scale) = (RuleY, new(RuleSize));
        // No picked picture has flown to the player's side this time, so his face grows from
        // almost nothing like the bot's.
        ShowBoard(.01f);
    }

    void PlayAgain()
    {
        Session.GameState<Rematch>().Faces = (userEmojiSp, aiEmojiSp);
        RestartLevel();
    }

    public void SelectUserEmoji(int n)
    {
        if (chosen) return;
        chosen = true;
        userEmojiSp = emojiBtns[n];
        int other = Random.Next(emojiBtns.Length);
        // One draw in six hits the player's own face; the bot then keeps BotFace, so the two
        // always differ.
        if (other != n) aiEmojiSp = emojiBtns[other];
        // the chosen one leaves its card for its place
        var face = choices[n];
        // It has to leave the dialogue, which shrinks and is switched off while the face is on its
        // way.
        face.MoveTo(Object);
        face.Order = 5;
        face.FlyTo(new(Side(0), PlayerY), .5f, 140).Eased(Eases.InOutQuad);
        // The picture was drawn at Small, so it grows by 188 / 104, about 1.8, to match the big
        // face that replaces it.
        face.ScaleTo(Half / Small, .5f).Then(face.Destroy);
        // The wait of .2, the swelling of .12 and the shrinking of .18 make .5, the time of the
        // flight: the real face appears as the flying one is destroyed.
        emojiSelectionDialogue.ScaleTo(1.06f, .12f).After(.2f).Then(() => emojiSelectionDialogue.ScaleTo(.3f, .18f).Eased(Eases.InBack).Then(() => ShowBoard(1)));
    }

    /// <param name="size">At which the player's face comes in: it may stand there already.</param>
    void ShowBoard(float size)
    {
        emojiSelectionDialogue.SetActive(false);
        LinesObject.SetActive(true);
        LinesObject.Scale = new(.8f);
        LinesObject.ScaleTo(1, .25f).Eased(Eases.OutBack);
        for (int i = 0; i < 2; i++) players[i] = Enter(i, i == 0 ? size : .01f);
        rule.Object.MoveYTo(RuleY, .3f).Eased(Eases.InOutQuad);
        rule.Object.ScaleTo(RuleSize, .3f);
        light.SetActive(true);
        // Set after the faces exist, because a move uses both entries of players.
        IsOpen = true;
        Session.Play(Sounds.Pop);
    }

    static float Side(int player) => player == 0 ? 300 : 780;

    LiveFace Enter(int player, float size)
    {
        Object.Add("ground", Side(player), PlayerY + Half, o => { o.Order = 1; o.Show(TicTacArt.Ground); });
        var o = Object.Add(player == 0 ? "user" : "bot", Side(player), PlayerY, o => (o.Order, o.Scale) = (2, new(size)));
        o.ScaleTo(1, .3f).Eased(Eases.OutBack);
        var face = o.Add("face").Add(new LiveFace { Body = Faces.BodyCalled(player == 0 ? userEmojiSp : aiEmojiSp), Mood = Faces.MoodCalled(player == 0 ? "happy" : "bored"), Half = Half });
        // The mood is read at the poke, so the voice fits the face as it looks then.
        face.Poked = () => Session.Play(MixerSounds.Voice(face.Mood));
        return face;
    }

    /// <summary>
    /// Call it before Watch, which replaces these moods with "starry" and "scared" when somebody is
    /// close to winning.
    /// </summary>
    void Moods(string user, string bot)
    {
        players[0].Show(Faces.MoodCalled(user));
        players[1].Show(Faces.MoodCalled(bot));
    }

    /// <summary>Whoever has two in a line and the third place free leans over the board, and the other one sweats; of two it is the one whose turn it is.</summary>
    void Watch()
    {
        bool user = Board.IsClose(Mark.User), bot = Board.IsClose(Mark.Ai);
        // Say the user has two in a line and the bot hasn't: close is 0 and the bot sweats. If
        // both are close on the bot's turn, close is 1.
        int? close = user && bot ? Board.isUserTurn ? 0 : 1 : user ? 0 : bot ? 1 : null;
        // With close null this is null too, so nobody sweats.
        sweating = 1 - close;
        for (int i = 0; i < 2; i++)
        {
            var (o, leans) = (players[i].Object.Parent!, i == close);
            // The leaning face also comes a fifth nearer to the middle: the user goes from (300,
            // 528) to (348, 704), the bot to (732, 704). Once the game is finished IsClose is
            // false for both, and they stand upright again.
            o.MoveTo(leans ? new(540 + (Side(i) - 540) * .8f, PlayerY + Down) : new(Side(i), PlayerY), .3f).Eased(Eases.OutBack);
            o.TurnTo(!leans ? 0 : i == 0 ? Lean : -Lean, .3f).Eased(Eases.OutBack);
            o.Order = leans ? 3 : 2;
        }
        // The halo goes down only when the leaning face is also the one whose turn it is;
        // otherwise it stays level with the upright one. ShowTurn moves it sideways through its
        // parent.
        halo.MoveYTo(close is { } c && c == (Board.isUserTurn ? 0 : 1) ? Down : 0, .3f);
        if (close is not { } who) return;
        // Nothing fades the rule in again, so it is gone from the first threat on.
        rule.Object.FadeTo(0, .15f);
        players[who].Show(Faces.MoodCalled("starry"));
        players[1 - who].Show(Faces.MoodCalled("scared"));
    }

    protected override void OnStep()
    {
        ShowWaiting();
        if (sweating is not { } who || Board.isGameFinished) return;
        sweat += Time.Delta;
        if (sweat < Sweats) return;
        sweat = 0;
        // Gives -1 or 1, which sets the side of the face, the tilt and the direction of flight
        // together.
        int side = Session.Looks.Next(2) * 2 - 1;
        Object.Add("sweat", new Vector2(Side(who) + side * .7f * Half, PlayerY - .6f * Half), o =>
        {
            (o.Order, o.Turn) = (4, 30 * side);
            o.Show(TicTacArt.Sweat);
        }).FlyOff(new(side * 190, -260), 60 * side, .6f);
    }

    void ShowWaiting()
    {
        int? now = IsPressKept && !Board.isGameFinished ? early : null;
        // Acts on a change only; otherwise the waiting face would be squashed anew at each step.
        if (now == waiting) return;
        // If the place has been taken meanwhile, its sprite already shows the mark, and Wait(null)
        // would wipe that out.
        if (waiting is { } old && Board[old] == Mark.None) places[old].Wait(null);
        if (now is { } place) places[place].Wait(TicTacArt.Face(userEmojiSp, "happy", 112));
        waiting = now;
    }

    // ------------------------------------------------------------------ playing

    public void OnClickPlace(int place)
    {
        if (!IsOpen || Leaving || Board.isGameFinished) return;
        if (Board[place] != Mark.None) { places[place].Refuse(); return; }
        // during the other one's turn the face waits there, pale
        early = place;
        // The place is tested again because the bot may have taken it since the touch. After the
        // deciding move isUserTurn stays false, so a kept press is not played into a finished
        // game.
        AsSoonAs(() => Board.isUserTurn, () => { if (Board[place] == Mark.None) Play(place); });
    }

    void Play(int place)
    {
        // First of all, since the counter, Watch and ShowTurn below read the board as it is after
        // the move.
        Board.Play(place);
        string mood = Board.userTurnCounter switch { 1 => "happy", 2 => "wink", 3 => "cool", 4 => "grin", _ => "wow" };
        Put(place, userEmojiSp, mood, FaceSounds.User(Board.userTurnCounter));
        Moods(mood, "wow");
        Watch();
        ShowTurn();
        // The return keeps the bot from being called: on a full board it would find no free place
        // and index with -1.
        if (Board.isGameFinished) { Finish(); return; }
        players[0].Play();
        Call(AiTurn, BotThinks);
    }

    void AiTurn()
    {
        // The argument is evaluated first, so the bot has moved before anything is shown.
        Put(Board.AiTurn(), aiEmojiSp, "happy", FaceSounds.Bot);
        Moods("happy", "grin");
        Watch();
        ShowTurn();
        if (Board.isGameFinished) Finish(); else players[1].Play();
    }

    /// <summary>The light stands behind whose turn it is.</summary>
    void ShowTurn()
    {
        if (Board.isGameFinished) { light.SetActive(false); return; }
        light.MoveXTo(Board.isUserTurn ? 300 : 780, .16f).Eased(Eases.OutQuad);
        turn.Text = Board.isUserTurn ? "Your turn" : "My turn";
    }

    void Put(int place, string body, string mood, Clip sound)
    {
        places[place].Show(TicTacArt.Face(body, mood, 112));
        LinesObject.Dust(places[place].Object.Position + new Vector2(0, 100));
        Session.Play(sound);
    }

    // ------------------------------------------------------------------ the end

    void Finish()
    {
        bool won = Board.hasUserWin;
        // stored now; all that follows is only shown
        if (won) { PlayCompletionSound(); Progress.Level1SubLevel++; }
        // A fifth mark that completes a line sets Line, so that is a win and not a full board.
        bool full = Board.Line == null;
        Moods(won ? "laugh" : full ? "sad" : "cry", won ? "cry" : full ? "sad" : "laugh");
        foreach (var p in players) p.Play();
        if (Board.Line is { } line) Draw(line, won);
        if (won) ShowEnd(WinPause, ShowSuccessPanel);
        else Call(PlayFailSound, .3f);
        if (!won) ShowEnd(LosePause, () => LosePanel.Show(Scene, Board.Line == null ? "Board full!" : "So close!",
            Board.Line == null ? "Nobody has three in a row" : "The other face was quicker", PlayAgain, second: SkipAfterLoss(SkipPlace)));
    }

    void Draw(int[] cells, bool won)
    {
        // Each entry of Lines runs from end to end, so cells 0 and 2 are the ends. The top row
        // spans -314 to 314 and is drawn from -374 to 374.
        var (from, to) = (TicTacArt.Place(cells[0]), TicTacArt.Place(cells[2]));
        var beyond = Vector2.Normalize(to - from) * 60;
        var line = LinesObject.Add("line", o => o.Order = 1).Line([from - beyond, to + beyond], 92, won ? TicTacArt.WinLine : TicTacArt.LossLine);
        line.To = .01f;
        line.Object.Change(LineTime, t => line.To = MathF.Max(.01f, t)).After(.12f);
        // The three hop one after the other, at .2, .32 and .44, while the line grows past them.
        for (int i = 0; i < cells.Length; i++) places[cells[i]].Hop(.2f + i * .12f);
        Session.Play(won ? FaceSounds.Line : Sounds.Wrong);
    }

    void ShowSuccessPanel()
    {
        // PressNext is both what the panel is given and what is called after LeadsOn, so the game
        // goes on without a press.
        WinPanel.Show(Scene, PressNext, after: 0);
        Call(PressNext, LeadsOn);
    }
}

/// <summary>One of the nine places.</summary>
public sealed class TickTackPlace : Component
{
    SceneObject emoji = null!;

    public int index { get; set; }
    public required TickTackToe _tickTackToe { get; set; }
    public bool isUserEmoji => _tickTackToe.Board[index] == Mark.User;
    public bool isAiEmoji => _tickTackToe.Board[index] == Mark.Ai;

    protected override void OnCreated()
    {
        emoji = Object.Add("emoji", o => { o.Order = 5; o.Add<Sprite>(); });
        // The area is as wide as the pitch, 314, not the visible 288, so neighbouring areas meet
        // and a touch between two wells still counts.
        Object.Add<Touch>(t => t.Area = Box(0, 0, TicTacArt.Pitch, TicTacArt.Pitch)).Pressed += _ => OnclickPlace();
    }

    public void OnclickPlace() => _tickTackToe.OnClickPlace(index);

    /// <summary>Somebody who wants to sit here; nothing: he doesn't any more.</summary>
    internal void Wait(Picture? face)
    {
        (emoji.Need<Sprite>().Picture, emoji.Alpha) = (face, .35f);
        emoji.Squash(.1f, .16f);
    }

    /// <summary>
    /// Sets full opacity as well, because Wait may have left the same sprite at .35.
    /// </summary>
    internal void Show(Picture face)
    {
        (emoji.Need<Sprite>().Picture, emoji.Alpha) = (face, 1);
        emoji.Scale = new(1.5f);
        emoji.ScaleTo(1, .14f).Eased(Eases.InQuad).Then(() => emoji.Squash(.12f, .2f));
    }

    internal void Refuse() { if (isUserEmoji || isAiEmoji) { emoji.Shake(); Session.Play(Sounds.Wrong, .5f); } }

    internal void Hop(float after) => emoji.MoveYTo(-34, .14f).Eased(Eases.OutQuad).After(after).Then(() => emoji.MoveYTo(0, .12f).Eased(Eases.InQuad));
}
