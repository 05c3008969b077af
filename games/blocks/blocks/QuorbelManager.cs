namespace Tessarine.Games.Blocks.Placing;

/// <summary>Score, praise, sounds and the end of the block game.</summary>
public sealed class QuorbelManager : Component
{
    const int LineScore = 10;
    const float ComplimentApart = .5f, Burst = .45f;
    /// <summary>The new colour of the board starts when the line has burst, and runs so long for each unit.</summary>
    const float RoomAfter = .5f, RoomPace = .0007f;
    /// <summary>Three kinds, each of whose words take turns: a long round has a hundred lines.</summary>
    static readonly string[][] praise = [["Shiny!", "Sparkly!", "Glowing!"], ["Splendid!", "Lovely!", "Superb!"], ["Brilliant!", "Dazzling!", "Precious!"]];
    static readonly string[] scale = ["C5", "D5", "E5", "F5", "G5", "A5", "B5", "C6"];

    static readonly Clip pick = new("BlockPick", s => s.Bell("G5", .09f, .5f).Wood("D5", .04f, .6f).Level(.8f));
    /// <summary>Piece after piece a note higher, until a line plays them all.</summary>
    static readonly Clip[] place = [.. Sounds.Ladder.Select((note, i) => new Clip($"BlockPlace{i}", s => s.Thud("C3", .11f, .8f).Bell(note, .16f, .7f).Felt(.04f, .4f, 1400).Loud(-23)))];
    static readonly Clip fail = new("BlockFail", s => { for (int i = 0; i < 6; i++) s.At(i * .16f).FeltPiano(new Pitch(440).Up(-2 * i), .5f, .8f); s.Level(.5f).Dull(1500); });
    static readonly Clip startPop = new("BlockStart", s => { for (int i = 0; i < 8; i++) s.At(i * .03f).Pop(scale[i], .06f, .6f); s.Level(.6f); });
    /// <summary>One note for each jewel; a second line in the same breath adds the third above.</summary>
    static readonly Clip[] complete = [.. new[] { 0, 4 }.Select(up => new Clip($"BlockLine{up}", s =>
    {
        for (int i = 0; i < 8; i++) s.At(i * .05f).Bell(new Pitch(523.25f).Up(new[] { 0, 2, 4, 5, 7, 9, 11, 12 }[i] + up), .26f, .6f);
        s.Level(.9f);
    }))];
    static readonly Clip compliment = new("BlockPraise", s => s.At(.3f).Bell("E6", .4f, .5f).At(.4f).Bell("G6", .5f, .5f).Level(.65f));

    public static QuorbelManager? inst => Session.Current.Find<QuorbelManager>();

    public required EndlessRun Round { get; set; }
    public Grid Grid { get; set; } = null!;
    public ShapeManager Tray { get; set; } = null!;
    public Sprite Frame { get; set; } = null!;
    /// <summary>She sits on the board and feels with the player.</summary>
    public Tess Tess { get; set; } = null!;
    public Label scoreText { get; set; } = null!;
    public Label bestText { get; set; } = null!;

    public int score => Round.Score;
    public int bestScore => Round.Best;
    /// <summary>Pieces ignore all input.</summary>
    public bool isEnded { get; private set; }
    public SceneObject? noSpaceText { get; private set; }
    public bool isComplimentReady { get; private set; } = true;
    double lastLine = -1, praisedAt = -1;
    bool isTight;
    int praised;
    int sinceLine;

    public static int GetQuorbelBestScore() => Session.Current.Progress.GetInt("BlockBestScore");
    public static void SetQuorbelBestScore(int value) => Session.Current.Progress.Set("BlockBestScore", value);

    protected override void OnCreated() => ScoreUpdate();

    public void ScoreUpdate()
    {
        scoreText.Text = $"Score: {score}";
        bestText.Text = $"Best Score: {bestScore}";
    }

    public void AddScore(int more)
    {
        Round.Score += more;
        ScoreUpdate();
    }

    /// <summary>Some piece of the tray has no place any more.</summary>
    public void Watch(bool tight)
    {
        isTight = tight;
        if (!IsPending(Calm)) Calm();
    }
    void Calm() => Tess.Mood = isEnded ? Mood.Sad : isTight ? Mood.Worried : Mood.Happy;

    void Rejoice()
    {
        Tess.Mood = Mood.Joy;
        float y = Tess.Object.Y;
        if (!IsPending(Calm)) Tess.Object.Change(.5f, t => Tess.Object.Y = y - 46 * MathF.Abs(MathF.Sin(t * MathF.PI * 2))).Eased(Eases.Linear);
        CancelCalls(Calm);
        Call(Calm, 1.3f);
    }

    /// <summary>The new colour runs over the board from the line that has earned it.</summary>
    void Redecorate(Vector2 from)
    {
        var room = Rooms.At(score);
        foreach (var b in Grid.blocks) b.Paint(room, RoomAfter + RoomPace * Vector2.Distance(b.Object.Position, from));
        Call(() =>
        {
            Frame.Picture = Rooms.Frame(room, BlockScene.Frame);
            Frame.Object.Squash(-.02f, .25f);
            Scene.Stage.Sparkle(Tess.Object.Position, 9);
            Session.Play(Sounds.Star(3));
        }, RoomAfter + .3f);
    }

    /// <summary>A piece lies there, and no line has gone with it.</summary>
    public void Landed(IReadOnlyCollection<GridBlock> piece)
    {
        Tess.Object.Squash(.07f, .2f);
        if (Grid.Nestle(piece))
        {
            Rejoice();
            Scene.Stage.PraiseMove("Snug!", BlockScene.Frame, .08f, Pal.Sky, 84);
        }
        Grid.ShowGap(piece);
    }

    public void LineCleared(Vector2 fourth)
    {
        var room = Rooms.At(score);
        AddScore(LineScore);
        if (Rooms.At(score) != room) Redecorate(fourth);
        Rejoice();
        scoreText.Object.Punch(.14f);
        PlayComplete();
        int k = Session.Looks.Next(praise.Length);
        Compliment(k);
        PlayCompliment();
    }

    /// <summary>One word, when the last jewel of the line has burst; for lines that went together it is larger.</summary>
    public void Compliment(int index)
    {
        if (Time.Now == praisedAt) Scene.Confetti(40);
        praisedAt = Time.Now;
        Scene.Stage.PraiseMove(praise[index][praised++ % praise[index].Length], BlockScene.Frame, Burst);
    }

    // ------------------------------------------------------------------ the end

    /// <summary>No piece fits any more.</summary>
    public void OnComplete()
    {
        if (isEnded) return;
        isEnded = true;
        Session.Play(fail);
        Calm();
        Grid.OnFailed();
        // between the board and the pieces that are left: both stay in sight
        noSpaceText = Scene.Stage.Add("no space", 540, BlockScene.Frame.Bottom + 34, o =>
        {
            (o.Order, o.Scale) = (700, new(.01f));
            o.Show(new("no space", Kit.Box(0, 0, 860, 260), c => Kit.Plaque(c, "No more room", 0, 0, 800, Pal.Grape, 92)));
            o.ScaleTo(1, .3f).After(.25f).Eased(Eases.OutBack);
        });
        TakeAdjustProgresEvents.inst.checkMiniLevels();
        Round.End();
    }

    public void RestartLevel() => Session.Reload();
    public void Home() => HomeBtnScript.Home();

    // ------------------------------------------------------------------ sounds

    public void PlayPick() => Session.Play(pick);
    public void PlayPlace() => Session.Play(place[Math.Min(sinceLine++, place.Length - 1)]);
    public void PlayStartPop() => Session.Play(startPop);

    void PlayComplete()
    {
        Session.Play(complete[Time.Now == lastLine ? 1 : 0]);
        lastLine = Time.Now;
        sinceLine = 0;
    }

    /// <summary>Every cleared line is praised, but only the first of several is heard.</summary>
    void PlayCompliment()
    {
        if (isComplimentReady) Session.Play(compliment);
        isComplimentReady = false;
        CancelCalls(ResetCompliment);
        Call(ResetCompliment, ComplimentApart);
    }

    void ResetCompliment() => isComplimentReady = true;
}
