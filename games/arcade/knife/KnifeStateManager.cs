namespace Tessarine.Games.Arcade.Knives;

/// <summary>
/// Which stage is played. A run goes on from stage to stage until a game over; the next one begins after the last boss that
/// was beaten. Lives as long as the program, so whoever comes back from the menu meets the same stage.
/// </summary>
public sealed class KnifeStateManager
{
    public const string StateSavedPoint_PPK = "STATE_SAVED_POINT", BossState_PPK = "BOSS_SAVED_STATE", HighestKey = "HIGHESTSTATE";

    /// <summary>The next set-up goes one further: a run begins, or the stage before was finished.</summary>
    bool advances = true;
    bool begun;
    const int Farthest = 100_000;

    public static KnifeStateManager Instance => Session.Current.State<KnifeStateManager>();
    static Section Store => Session.Current.Store.Section(nameof(GameName.Zarquell));

    /// <summary>0 before the first stage of a run that begins at the saved point.</summary>
    public int CurrentState { get; private set; }
    public int HighestState { get; private set; }
    public bool IsBossState { get; private set; }
    /// <summary>A blade has bounced and nobody has paid for it: leaving now doesn't undo it.</summary>
    public bool IsLost { get; set; }
    /// <summary>Nobody has ever passed a stage here.</summary>
    public bool IsFirst => HighestState <= 1 && !IsBossState;
    /// <summary>The run that has just ended went further than any before.</summary>
    public bool IsRecord { get; private set; }
    int highestBefore;

    /// <summary>The stage after whose normal round the next boss waits; an impossible number is the first.</summary>
    static int NextBoss
    {
        get
        {
            int first = StageTable.listBossStateConfig[0].FinishedState, stored = Store.GetInt(BossState_PPK);
            return stored >= first && stored < Farthest && (stored - first) % StageTable.BossesApart == 0 ? stored : first;
        }
        set => Store.Set(BossState_PPK, value);
    }

    /// <summary>The stage with which the run goes on, or a new one begins.</summary>
    public int NextState => CurrentState > 0 ? CurrentState + 1 : Math.Clamp(Store.GetInt(StateSavedPoint_PPK, 1), 1, NextBoss);

    public void ResetState()
    {
        CurrentState = Math.Max(0, NextBoss - StageTable.BossesApart);
        HighestState = Math.Max(0, Store.GetInt(HighestKey));
        (IsRecord, highestBefore) = (highestBefore > 0 && HighestState > highestBefore, HighestState);
        (advances, IsBossState, IsLost) = (true, false, false);
    }

    public void AddState(int amount)
    {
        CurrentState += amount;
        if (CurrentState > HighestState) UpdateHighState(CurrentState);
    }

    public void UpdateHighState(int stage) => Store.Set(HighestKey, HighestState = stage);

    /// <summary>Settles which stage comes now, and draws it.</summary>
    public StagePlan HandleState(Random chance)
    {
        // a stage that has begun is always stored: without it the player has erased everything meanwhile
        if (!begun || IsLost || !Store.Has(HighestKey)) { begun = true; ResetState(); }
        // the first run stores the first boss; a damaged number is replaced as well
        int boss = NextBoss;
        NextBoss = boss;
        if (advances)
        {
            advances = false;
            AddState(NextState - CurrentState);
        }
        return IsBossState ? StageTable.Boss(CurrentState).Draw(chance) : StageTable.Normal(CurrentState).Draw(chance);
    }

    /// <summary>All blades stick: what comes next is settled now, whatever happens to the picture.</summary>
    public void Finish()
    {
        if (StageTable.listSavedState.Contains(CurrentState)) Store.Set(StateSavedPoint_PPK, CurrentState);
        if (IsBossState) { (IsBossState, advances) = (false, true); NextBoss = CurrentState + StageTable.BossesApart; }
        else if (CurrentState == NextBoss) IsBossState = true;
        else advances = true;
    }
}
