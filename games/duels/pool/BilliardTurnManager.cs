/*
 * Runs a match between the player, who is red, and a bot. BilliardManager calls Begin, which opens
 * the first turn; from then on OnStep moves the balls while they roll, hands hits to the view and
 * points to the match frame, then ends the match or opens the next turn. Both sides shoot through
 * StrikeBall, which the cue calls once its stick has shot forward. canShoot lets the player in,
 * and isBattleTime stops a shot or turn that comes after the end.
 */
namespace Tessarine.Games.Duels.Pool;

public sealed class BilliardManager : Match
{
    protected override MatchRules Rules { get; } = new(MatchRules.Levels("Billiard", "Billiard")) { PointsToWin = PoolMatch.PerSide + 1, WinPause = 1.6f, LosePause = 1.6f };
    protected override void StartGame() => Scene.Find<BilliardTurnManager>()!.Begin();
}

/// <summary>Runs the shot, tells what it has brought, lets the bot play.</summary>
public sealed class BilliardTurnManager : Component
{
    /// <summary>
    /// Seconds from the start of the bot's turn to its strike: .5 of waiting, then .9 (AiAims) with
    /// the stick laid.
    /// </summary>
    internal const float AiWaits = 1.4f;
    const float AiAims = .9f, BreakAfter = 1;
    BilliardAI aiPlayer = null!;
    /// <summary>Points that the match frame has been told.</summary>
    int reds, blues;

    public PoolMatch Match { get; } = new();
    public required BilliardManager Manager { get; set; }
    public PoolView View { get; set; } = null!;
    public BilliardCue Cue { get; set; } = null!;
    /// <summary>The match is running.</summary>
    public bool isBattleTime { get; private set; }
    /// <summary>The player may take a shot.</summary>
    public bool canShoot { get; private set; }

    protected override void OnCreated() => aiPlayer = new(new(Random.Next()));

    public void Begin()
    {
        isBattleTime = true;
        Turn(passed: true);
        if (Manager.Level.Label == 1) View.Note("You play red!", Pal.Cherry);
    }

    public void StrikeBall(Vector2 direction, float power)
    {
        if (!isBattleTime || Match.IsRolling) return;
        canShoot = false;
        Match.StrikeBall(direction, power);
        View.Struck(power);
    }

    protected override void OnStep()
    {
        if (!Match.IsRolling) return;
        // Step may change the turn, so the old one is kept to tell a pass from another shot by the
        // same side.
        var before = Match.billiardTurn;
        bool ended = Match.Step(Time.Delta);
        View.Tell(Match.Table.Hits);
        // Catches up point by point: with RedPoints at 5 and reds at 3 it adds two.
        for (int i = Match.RedPoints - reds; i > 0; i--, reds++) Manager.AddRedPoint();
        for (int i = Match.BluePoints - blues; i > 0; i--, blues++) Manager.AddBluePoint();
        // End clears isBattleTime, so the shot that decides the match opens no further turn.
        if (Match.Winner is { } winner && isBattleTime) End(winner);
        if (ended && isBattleTime) Turn(passed: before != Match.billiardTurn);
    }

    void End(BilliardTurn winner)
    {
        (isBattleTime, canShoot) = (false, false);
        // The side on turn decides who is named: a loss on red's own turn reads "The black ball
        // comes last!", while on the bot's turn both results name the robot.
        bool redSank = Match.billiardTurn == BilliardTurn.RedTurn, red = winner == BilliardTurn.RedTurn;
        View.End(red);
        if (red) Manager.RedWinFunc(redSank ? "You sank the black ball!" : "Robot sank the black ball!");
        else Manager.BlueWinFunc(redSank ? "The black ball comes last!" : "Robot sank the black ball!");
    }

    void Turn(bool passed)
    {
        bool red = Match.billiardTurn == BilliardTurn.RedTurn;
        View.Turn(red, passed);
        canShoot = red;
        if (!red) StartAITurn();
        if (passed) Call(() => AdsTimer.instance?.ShowAdWithoutAdBreak(), red ? BreakAfter : 0);
    }

    public void StartAITurn() => Run(AiMove());

    /// <summary>It looks along the ball for a while before it shoots.</summary>
    IEnumerator<Wait> AiMove()
    {
        yield return Wait.Seconds(AiWaits - AiAims);
        var (direction, power) = aiPlayer.MakeMove(Match);
        Cue.Aim(direction, power, sways: true);
        yield return Wait.Seconds(AiAims);
        if (isBattleTime) Cue.Strike(direction, power);
    }
}
