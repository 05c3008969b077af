using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Emoji.TicTacToe;

/// <summary>Three faces in a row against a bot that plays at random. The player picks a face first.</summary>
public sealed class TickTackToe : CommonMiniGames
{
    const float PlayerY = 528;
    const float BotThinks = .5f, LineTime = .25f;
    /// <summary>Seconds from the deciding move to the panel, and from there until it leads on by itself.</summary>
    const float WinPause = 1, LosePause = 1.1f, LeadsOn = 2;

    /// <summary>No two are alike in colour or outline; the bot's own face is none of them.</summary>
    static readonly string[] emojiBtns = ["star", "heart", "drop", "kitty", "apple", "toast"];
    const string BotFace = "tooth";

    readonly TickTackPlace[] places = new TickTackPlace[9];
    SceneObject emojiSelectionDialogue = null!, LinesObject = null!;
    readonly Sprite[] players = new Sprite[2];
    Label rule = null!, turn = null!;
    SceneObject light = null!;
    string userEmojiSp = "", aiEmojiSp = BotFace;
    bool chosen;

    public TicTacBoard Board { get; private set; } = null!;
    public bool IsOpen { get; private set; }
    public Vector2 PlaceOf(int place) => TicTacArt.Middle + TicTacArt.Place(place);

    protected override void OnCreated()
    {
        Board = new(new(Random.Next()));
        LinesObject = Object.Add("board", TicTacArt.Middle, o =>
        {
            o.Show(TicTacArt.Board);
            for (int i = 0; i < places.Length; i++)
            {
                int index = i;
                places[i] = o.Add($"place {i}", TicTacArt.Place(i)).Add<TickTackPlace>(p => (p.index, p._tickTackToe) = (index, this));
            }
        });
        rule = Object.Title("Three in a row wins!", 540, 390, 80, name: "rule");
        light = Object.Add("turn", 300, PlayerY, o => o.Show(TicTacArt.Light));
        turn = light.Title("Your turn", 0, -262, 56);
        light.SetActive(false);
        for (int i = 0; i < 2; i++) players[i] = Object.Add(i == 0 ? "user" : "bot", i == 0 ? 300 : 780, PlayerY).Add<Sprite>();
        LinesObject.SetActive(false);
        emojiSelectionDialogue = Object.Add("choice", 540, 960, Choices);
    }

    void Choices(SceneObject o)
    {
        o.Show(new("faces choice", Box(0, 0, 960, 1010), c => Engine.Kit.Panel(c, Box(0, 0, 940, 980))));
        o.Label("Pick your face", 0, -380, 84);
        for (int i = 0; i < emojiBtns.Length; i++)
        {
            int index = i;
            var area = Box(0, 0, 272, 316);
            var button = o.Button($"face {i + 1}", (i % 3 - 1) * 292, -110 + i / 3 * 350, area, "faces card", (c, press) => { Card(c, area, 52, 16, press, Pal.Sky); }, () => SelectUserEmoji(index));
            button.Object.Add("picture", 0, -2, p => { p.Order = 1; p.Show(TicTacArt.Face(emojiBtns[index], "happy", 104)); });
        }
    }

    // ------------------------------------------------------------------ choosing

    public void SelectUserEmoji(int n)
    {
        if (chosen) return;
        chosen = true;
        userEmojiSp = emojiBtns[n];
        int other = Random.Next(emojiBtns.Length);
        if (other != n) aiEmojiSp = emojiBtns[other];
        emojiSelectionDialogue.ScaleTo(1.06f, .12f).After(.2f).Then(() => emojiSelectionDialogue.ScaleTo(.3f, .18f).Eased(Eases.InBack).Then(() =>
        {
            emojiSelectionDialogue.SetActive(false);
            LinesObject.SetActive(true);
            LinesObject.Scale = new(.8f);
            LinesObject.ScaleTo(1, .25f).Eased(Eases.OutBack);
            Moods("happy", "bored");
            foreach (var p in players) { p.Object.Scale = new(.01f); p.Object.ScaleTo(1, .3f).Eased(Eases.OutBack); }
            rule.Object.MoveYTo(798, .3f).Eased(Eases.InOutQuad);
            rule.Object.ScaleTo(.74f, .3f);
            light.SetActive(true);
            IsOpen = true;
            Session.Play(Sounds.Pop);
        }));
    }

    void Moods(string user, string bot)
    {
        (players[0].Picture, players[1].Picture) = (TicTacArt.Face(userEmojiSp, user, 194), TicTacArt.Face(aiEmojiSp, bot, 180));
    }

    // ------------------------------------------------------------------ playing

    public void OnClickPlace(int place)
    {
        if (!IsOpen || Leaving || Board.isGameFinished) return;
        if (!Board.Play(place)) { places[place].Refuse(); return; }
        string mood = Board.userTurnCounter switch { 1 => "happy", 2 => "wink", 3 => "cool", 4 => "grin", _ => "wow" };
        Put(place, userEmojiSp, mood, FaceSounds.User(Board.userTurnCounter));
        Moods(mood, "wow");
        Hop(0);
        ShowTurn();
        if (Board.isGameFinished) Finish(); else Call(AiTurn, BotThinks);
    }

    void AiTurn()
    {
        Put(Board.AiTurn(), aiEmojiSp, "happy", FaceSounds.Bot);
        Moods("happy", "grin");
        Hop(1);
        ShowTurn();
        if (Board.isGameFinished) Finish();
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

    void Hop(int player)
    {
        var o = players[player].Object;
        o.MoveYTo(PlayerY - 30, .12f).Eased(Eases.OutQuad).Then(() => { o.MoveYTo(PlayerY, .12f).Eased(Eases.InQuad); o.Squash(.06f, .2f); });
    }

    // ------------------------------------------------------------------ the end

    void Finish()
    {
        bool won = Board.hasUserWin;
        // stored now; all that follows is only shown
        if (won) { PlayCompletionSound(); Progress.Level1SubLevel++; }
        Moods(won ? "laugh" : "cry", won ? "cry" : "laugh");
        if (Board.Line is { } line) Draw(line, won);
        if (won) ShowEnd(WinPause, ShowSuccessPanel);
        else Call(PlayFailSound, .3f);
        if (!won) ShowEnd(LosePause, () => LosePanel.Show(Scene, Board.Line == null ? "Board full!" : "So close!", Board.Line == null ? "Nobody has three in a row" : "The other face was quicker", RestartLevel, after: 0));
    }

    void Draw(int[] cells, bool won)
    {
        var (from, to) = (TicTacArt.Place(cells[0]), TicTacArt.Place(cells[2]));
        var beyond = Vector2.Normalize(to - from) * 60;
        var line = LinesObject.Add("line", o => o.Order = 1).Line([from - beyond, to + beyond], 92, won ? TicTacArt.WinLine : TicTacArt.LossLine);
        line.To = .01f;
        line.Object.Change(LineTime, t => line.To = MathF.Max(.01f, t)).After(.12f);
        for (int i = 0; i < cells.Length; i++) places[cells[i]].Hop(.2f + i * .12f);
        Session.Play(won ? FaceSounds.Line : Sounds.Wrong);
    }

    void ShowSuccessPanel()
    {
        WinPanel.Show(Scene, PressNext, after: 0);
        Call(PressNext, LeadsOn);
    }
}

/// <summary>One of the nine places.</summary>
public sealed class TickTackPlace : Component
{
    SceneObject emoji = null!;

    public int index { get; set; }
    public TickTackToe _tickTackToe { get; set; } = null!;
    public bool isUserEmoji => _tickTackToe.Board[index] == Mark.User;
    public bool isAiEmoji => _tickTackToe.Board[index] == Mark.Ai;

    protected override void OnCreated()
    {
        emoji = Object.Add("emoji", o => { o.Order = 5; o.Add<Sprite>(); });
        Object.Add<Touch>(t => t.Area = Box(0, 0, TicTacArt.Pitch, TicTacArt.Pitch)).Pressed += _ => OnclickPlace();
    }

    public void OnclickPlace() => _tickTackToe.OnClickPlace(index);

    internal void Show(Picture face)
    {
        emoji.Need<Sprite>().Picture = face;
        emoji.Scale = new(1.5f);
        emoji.ScaleTo(1, .14f).Eased(Eases.InQuad).Then(() => emoji.Squash(.12f, .2f));
    }

    internal void Refuse() { if (isUserEmoji || isAiEmoji) { emoji.Shake(); Session.Play(Sounds.Wrong, .5f); } }

    internal void Hop(float after) => emoji.MoveYTo(-34, .14f).Eased(Eases.OutQuad).After(after).Then(() => emoji.MoveYTo(0, .12f).Eased(Eases.InQuad));
}
