namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>The last move, for the undo: where every plank was before it, and the two holes (first the one that got the screw).</summary>
public sealed class Move
{
    public readonly Dictionary<Wood, PosRot> woodsPosRot = [];
    public (Hole? To, Hole? From) holes;
}

/// <summary>
/// One level: a tap lifts a screw, the next one names an empty hole. The move is decided at once; the screw's flight
/// only shows it.
/// </summary>
public sealed partial class WoodScrewLevelManager : Component
{
    const float FlightTime = .2f, UndoTime = 2, SetUpAfter = .1f;
    /// <summary>So many moves without a fallen plank, or one for each screw where there are more, are no play any more.</summary>
    const int MostInVain = 10;
    /// <summary>How loud planks are that arrive.</summary>
    const float ArriveShare = .3f;
    /// <summary>World units a second below which a plank seems to be at rest, and the same in degrees.</summary>
    const float Calm = .25f, CalmTurn = 14.25f;

    public static WoodScrewLevelManager? inst => Session.Current.Find<WoodScrewLevelManager>();
    /// <summary>A screw is lifted or on its way.</summary>
    public static bool isHoldingScrew => inst?.holdingScrew != null;

    public Wood[] woods = [];
    public Hole[] holes = [];
    /// <summary>The hole whose screw is lifted or on its way, and the one it flies to.</summary>
    public Hole? holdingScrew, newHole;
    public Move lastMove = new();
    /// <summary>Taps count; false from the end of the level on.</summary>
    public bool isPlaying = true;
    public bool isScrewDriver { get; private set; }
    public int woodCollected { get; private set; }
    public Action Completed = () => { };

    public bool IsUndoing { get; private set; }
    public bool IsBusy => newHole != null || IsUndoing || Array.Exists(holes, h => h.IsBeingDestroyed);

    /// <summary>A screw is lifted and waits for its new hole.</summary>
    public bool IsAiming => holdingScrew != null && newHole == null && !IsUndoing && isPlaying;

    public bool IsCalm => Array.TrueForAll(woods, w => w.IsCollected || w.rb.Velocity.Length() < Calm && MathF.Abs(w.rb.Spin) < CalmTurn);
    /// <summary>Everything is at rest, and no hole takes a screw.</summary>
    public bool IsStuck => isPlaying && !IsBusy && !Array.Exists(holes, h => h.IsFree) && IsCalm;
    /// <summary>Screws go round between the last free holes, nothing falls any more, and no plank is near it.</summary>
    public bool IsGoingRound => isPlaying && movesInVain >= Math.Max(MostInVain, holes.Count(h => h.HasScrew)) && !Array.Exists(woods, CanFall);
    /// <summary>There is room elsewhere for all of its screws.</summary>
    bool CanFall(Wood wood) => !wood.IsCollected && wood.ScrewCount <= holes.Count(h => h.IsFree && !h.overlapWoods.Contains(wood));
    int movesInVain;

    protected override void OnStart()
    {
        Call(SetWoodCollisions, SetUpAfter);
        Call(ActiveWoodDynamic, SetUpAfter);
        for (int i = 0; i < woods.Length; i++)
        {
            float pitch = .9f + .06f * i;
            Call(() => GameAudio.Play(Sounds.WoodTap, ArriveShare, pitch), i * WoodView.ArriveEvery);
        }
    }

    /// <summary>Planks that share a screw lie on top of each other and never collide.</summary>
    void SetWoodCollisions()
    {
        foreach (var h in holes) if (h.HasScrew) SetColliderCombinations(h.woodHoles);
    }

    void SetColliderCombinations(List<WoodHole> shared)
    {
        for (int i = 0; i < shared.Count; i++)
            for (int k = i + 1; k < shared.Count; k++) SetCollisionsOff(shared[i].wood.col, shared[k].wood.col);
    }

    void SetCollisionsOff(Collider a, Collider b) => Scene.Physics().Ignore(a, b);

    void ActiveWoodDynamic()
    {
        foreach (var w in woods) { w.SetDynamic(); w.SetGravity(); }
    }

    /// <summary>The screws that still hold a plank hop, one after the other, as long as none is lifted.</summary>
    public void Invite()
    {
        if (isPlaying && !IsBusy && holdingScrew == null) Hop(h => h.isOverlapping, .15f);
    }

    void Hop(Func<Hole, bool> which, float every)
    {
        int n = 0;
        foreach (var h in holes) if (h.HasScrew && which(h)) Call(h.Hop, n++ * every);
    }

    // ------------------------------------------------------------------ a move

    void Begin(Hole from, Hole to)
    {
        ClearLastMove();
        foreach (var w in woods) if (!w.IsCollected) AddWoodToLastMove(w, w.Remember(from));
        newHole = to;
        to.Await();
        from.ScrewGone();
        from.MoveScrew(to.Object.WorldPosition, FlightTime);
        Call(FinalScrewDown, FlightTime);
    }

    void FinalScrewDown()
    {
        if (newHole is not { } to || holdingScrew is not { } from) return;
        to.ScrewDown();
        AddHolesToLastMove(from, to);
        (holdingScrew, newHole) = (null, null);
        movesInVain++;
    }

    public void ClearLastMove() => lastMove = new();
    void AddHolesToLastMove(Hole oldHole, Hole newHole) => lastMove.holes = (newHole, oldHole);
    /// <summary>Its first place in a move is the one to go back to.</summary>
    public void AddWoodToLastMove(Wood wood, PosRot record) => lastMove.woodsPosRot.TryAdd(wood, record);
    public bool IsLastMoveAvailable => lastMove.holes is { To: not null, From: not null };

    // ------------------------------------------------------------------ boosters

    public bool CanUndo => isPlaying && !IsBusy && IsLastMoveAvailable;
    public bool CanUseScrewDriver => isPlaying && !IsBusy && !isScrewDriver && Array.Exists(holes, h => h.HasScrew);

    public void UndoLastMove()
    {
        if (!CanUndo) return;
        PutDown();
        IsUndoing = true;
        var (to, from) = (lastMove.holes.To!, lastMove.holes.From!);
        // all of them: what fell or was pushed may lie where the screw comes back, what lies still may rest on what goes
        foreach (var (wood, record) in lastMove.woodsPosRot)
        {
            if (wood.IsCollected) continue;
            wood.lastTrans = record;
            wood.RevertToLastTransform(UndoTime);
        }
        from.Await();
        to.ScrewUp();
        to.ScrewGone();
        to.MoveScrew(from.Object.WorldPosition, UndoTime);
        Call(UndoEnd, UndoTime);
    }

    void UndoEnd()
    {
        lastMove.holes.From!.ScrewDown();
        IsUndoing = false;
        ClearLastMove();
    }

    /// <summary>The next tap on a screw destroys it.</summary>
    public void ReadyScrewDriver()
    {
        isScrewDriver = true;
        foreach (var h in holes) h.DestroyReady();
    }

    public void NotReadyScrewDriver()
    {
        isScrewDriver = false;
        HideTargets();
    }

    void HideTargets() { foreach (var h in holes) h.DestroyNotReady(); }

    void UseScrewDriver(Hole hole)
    {
        NotReadyScrewDriver();
        NutBoltManager.inst?.ClosePowerupButtons();
        hole.DestroyScrew(() =>
        {
            WoodHolesOpenAfterHoleDestroy(hole);
            NutBoltManager.inst?.ReactivePowerupButtons();
        });
    }

    void WoodHolesOpenAfterHoleDestroy(Hole hole)
    {
        foreach (var w in woods) foreach (var h in w.holes) if (h.screwHole == hole) h.SetHingeInactive();
    }

    // ------------------------------------------------------------------ the end

    /// <summary>The collector has taken a plank.</summary>
    public void CheckWoodCount()
    {
        (woodCollected, movesInVain) = (woodCollected + 1, 0);
        if (!isPlaying) return;
        if (woodCollected >= woods.Length) CallLevelComplete();
        else GameAudio.Play(Sounds.Match(woodCollected));
    }

    void CallLevelComplete()
    {
        End();
        // the board is theirs now, until the panel comes
        Hop(_ => true, .5f / holes.Length);
        Completed();
    }

    public void LevelFailed() => End();
    public void ResetPlay() => isPlaying = true;
    public void AddCoinsToGive(int coins) { }

    void End()
    {
        isPlaying = false;
        PutDown();
        // the screwdriver itself stays in the hand: it wasn't used
        HideTargets();
    }
}
