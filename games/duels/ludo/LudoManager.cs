using static Tessarine.Games.Duels.GameStateEnum;

namespace Tessarine.Games.Duels.Ludo;

/// <summary>The turns: roll, choose, move, and whose turn comes next.</summary>
public sealed class LudoManager : Match
{
    const float BotRolls = .2f, BotChooses = .2f, Step = .255f, OutTime = .3f;
    /// <summary>With nothing to choose a token goes by itself after so many seconds; a press lets it go at once.</summary>
    const float Obvious = .5f;
    /// <summary>A step of those behind while somebody only waits for the last number.</summary>
    const float Hurry = .14f;
    /// <summary>The leap onto another's head, and the time to enjoy it.</summary>
    const float Pounce = .42f, Savour = .8f;
    /// <summary>A hand helps who has done nothing for so many seconds.</summary>
    const float Novice = 1.2f, Patience = 9;
    /// <summary>So few steps from home a loss was a narrow one.</summary>
    const int Near = 12;
    /// <summary>How near to a token's middle a press must be.</summary>
    const float Reach = 80;
    /// <summary>The first match reports level 0; there is no break at the end, only between turns.</summary>
    protected override MatchRules Rules { get; } = new(MatchRules.Levels("Ludo", "ludo") with { Reports = run => run.Label - 1 }) { WinPause = 2, LosePause = 2 };

    readonly LudoPlayer redPlayer = new(true), bluePlayer = new(false);
    LudoAI aiController = null!;
    Random chance = null!;
    IReadOnlyList<int> choices = [];

    public GameStateEnum currentState { get; private set; } = Player1Turn;
    public LudoView View { get; set; } = null!;
    public bool IsMoving { get; private set; }
    public LudoPlayer Side(bool red) => red ? redPlayer : bluePlayer;
    protected override bool Rests => !IsMoving;
    bool RedsTurn => currentState == Player1Turn;

    protected override void StartGame()
    {
        chance = new(Random.Next());
        aiController = new(new(Random.Next()));
        Strength.Here.Begin(DifficultyEnum.Hard);
        ChangeAIDifficulty((int)Strength.Here.Now);
        ChangeBoard();
    }

    public void ChangeAIDifficulty(int index) => aiController.currentDifficulty = (DifficultyEnum)index;

    // ------------------------------------------------------------------ rolling

    /// <summary>The player's press on the die. With nothing to choose it also lets the token go.</summary>
    public void Roll()
    {
        if (MayChoose && Only is { } token) { Move(token); return; }
        bool prompts = View.Dice(true).Prompts;
        // while tokens move or the robot plays, the press waits for the player's next throw
        if (!HasBegun || IsOver || !prompts && RedsTurn && !IsMoving) return;
        if (!prompts) View.Dice(true).Object.Shake(6, .2f);
        AsSoonAs(() => RedsTurn && View.Dice(true).Prompts, Throw);
    }

    void Throw()
    {
        if (AdsTimer.timeCompleted) return;
        bool red = RedsTurn;
        var side = Side(red);
        int rolled = side.Roll(chance);
        if (side.WinningRolls.Length > 0) Session.Play(LudoSounds.Heart);
        // once a token waits for its number only the throw that brings it takes its time: a die that tumbles on is good news
        bool misses = side.Waits && !side.WinningRolls.Contains(rolled);
        View.Dice(red).RollDice(rolled, quick: misses || side.IsStuck(rolled), value => View.Tell(red, value), value => Take(red, value));
    }

    void Take(bool red, int value)
    {
        var side = Side(red);
        choices = side.GetNumberFromDice(value);
        if (choices.Count == 0)
        {
            View.Pass(red, !side.isAnyOneOpenToMove ? "No 6!" : value == 6 && !side.isSix ? "Third 6!" : "Too far!");
            NextMove();
            return;
        }
        if (red)
        {
            View.Offer(choices);
            if (Only is { } token) Call(() => { if (MayChoose) Move(token); }, Obvious);
            return;
        }
        Call(() => Move(aiController.Choose(bluePlayer, redPlayer, choices, value)), BotChooses);
    }

    bool MayChoose => choices.Count > 0 && RedsTurn && !IsMoving && !AdsTimer.timeCompleted && !IsOver;
    /// <summary>All tokens that may move stand on the same place: any of them will do.</summary>
    int? Only => choices.Select(t => redPlayer.stepNum[t]).Distinct().Count() == 1 ? choices[0] : null;

    /// <summary>Where a press is waited for.</summary>
    Vector2? Awaits => !HasBegun || !RedsTurn || IsMoving || IsOver ? null
        : View.Dice(true).Prompts ? new(LudoBoard.Tray(true).MidX, LudoBoard.Tray(true).MidY + 60)
        : choices.Count > 0 ? View.Token(true, choices[0]).Centre : null;

    protected override void OnStep()
    {
        View.Teach(Awaits, Level.Label == 1 && redPlayer.stepNum.All(s => s <= 0) ? Novice : Patience);
        if (!MayChoose) return;
        var f = Input.Pointer;
        var near = f.Seen ? View.Tokens(true).Where(t => t.IsOpen).MinBy(t => Vector2.Distance(t.Centre, f.Position)) : null;
        if (near != null && Vector2.Distance(near.Centre, f.Position) > Reach) near = null;
        View.Preview((near?.Number ?? Only) is { } token ? LudoBoard.Place(true, redPlayer.stepNum[token] < 0 ? 0 : redPlayer.stepNum[token] + redPlayer.steps) : null);
        if (near != null && f.Pressed) Move(near.Number);
    }

    // ------------------------------------------------------------------ moving

    void Move(int token)
    {
        bool red = RedsTurn;
        (IsMoving, choices) = (true, []);
        View.Offer([]);
        var move = Side(red).MoveToken(token, Side(!red));
        if (move.Won)
        {
            // decided: stored now, seen when the token has arrived
            currentState = GameOver;
            int left = Side(!red).StepsLeft;
            string steps = left == 1 ? "1 step" : $"{left} steps";
            ShowWinner(red ? PlayerEnum.Player1 : PlayerEnum.AI, red ? $"{steps} ahead of the robot!" : left <= Near ? $"You were only {steps} away!" : null);
        }
        View.Preview(move.Won ? null : LudoBoard.Place(red, move.To));
        Run(Go(red, move));
    }

    IEnumerator<Wait> Go(bool red, LudoMove move)
    {
        if (move.LeftTheYard)
        {
            Session.Play(LudoSounds.Out);
            View.Token(red, move.Token).Hop(View.Foot(red, 0), OutTime);
            yield return Wait.Seconds(OutTime);
        }
        else
        {
            bool catches = move.Captured.Count > 0;
            float pace = !catches && (redPlayer.Waits || bluePlayer.Waits) && Side(red).stepNum.Max() > move.To ? Hurry : Step;
            if (catches) View.Fear(!red, move.Captured);
            for (int s = move.From + 1; s <= move.To; s++)
            {
                bool pounces = catches && s == move.To;
                float seconds = pounces ? Pounce : pace;
                Session.Play(pounces ? LudoSounds.Pounce : LudoSounds.Hop(s >= LudoBoard.Shared ? 1 + s - LudoBoard.Shared : (s - move.From) / 2));
                View.Hop(red, move.Token, s, seconds, pounces);
                if (s == move.From + 1) View.Arrange(except: (red, move.Token));
                yield return Wait.Seconds(seconds);
            }
        }
        View.Preview(null);
        if (move.Won) { View.Win(red); IsMoving = false; yield break; }
        if (move.Captured.Count > 0) View.Capture(red, move);
        View.Arrange();
        yield return move.Captured.Count > 0 ? Wait.Seconds(Savour) : Wait.Step;
        IsMoving = false;
        NextMove();
    }

    // ------------------------------------------------------------------ turns

    void NextMove()
    {
        if (currentState == GameOver) return;
        if (Side(RedsTurn).PlaysAgain()) SamePlayerState(); else ChangePlayerState();
    }

    void SamePlayerState()
    {
        ChangeBoard();
        View.Again(RedsTurn);
    }

    void ChangePlayerState()
    {
        if (RedsTurn)
        {
            Session.Play(LudoSounds.OpponentTurn);
            // a second player's turn for a moment, then the bot's
            currentState = Player2Turn;
            currentState = AITurn;
        }
        else
        {
            Session.Play(LudoSounds.MyTurn);
            currentState = Player1Turn;
        }
        ChangeBoard();
        AdsTimer.instance?.ShowAdWithoutAdBreak();
    }

    /// <summary>Shows whose turn it is; the bot throws by itself.</summary>
    void ChangeBoard()
    {
        View.Turn(RedsTurn);
        if (!RedsTurn) Run(BotThrow());
    }

    IEnumerator<Wait> BotThrow()
    {
        yield return Wait.Seconds(BotRolls);
        while (AdsTimer.timeCompleted) yield return Wait.Step;
        Throw();
    }
}
