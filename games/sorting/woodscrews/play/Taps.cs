namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>What a finger means on the board: a screw, a hole for it, or just wood.</summary>
public sealed partial class WoodScrewLevelManager
{
    /// <summary>World units around a tap in which the nearest hole is meant.</summary>
    const float TapReach = .8f;
    const int MostWaiting = 3;
    const float KnockShare = .5f;

    readonly Queue<Vector2> waitingTaps = [];
    /// <summary>The hole whose screw the last press lifted or put down.</summary>
    internal Hole? grabbed;

    protected override void OnStep()
    {
        while (newHole == null && !IsUndoing && waitingTaps.TryDequeue(out var tap)) HandleInputs(tap);
        foreach (var h in holes) h.Welcome(IsAiming);
    }

    public void HandleInputs(Vector2 world)
    {
        grabbed = null;
        if (AdsTimer.timeCompleted || !isPlaying) return;
        if (IsUndoing) Nearest(world)?.TapParticles();
        // a quick player is ahead of the flying screw, and of the planks that swing back
        if (newHole != null || IsUndoing) { if (waitingTaps.Count < MostWaiting) waitingTaps.Enqueue(world); return; }
        if ((Nearest(world) ?? LiftedAt(world)) is not { } hole) { Knock(world); return; }
        if (hole.IsBeingDestroyed) return;
        if (hole.isAdBlocked) { hole.AdBlock(); return; }
        if (isScrewDriver) { if (hole.HasScrew) UseScrewDriver(hole); return; }
        if (hole.HasScrew)
        {
            var old = holdingScrew;
            PutDown();
            grabbed = hole;
            if (hole != old) (holdingScrew = hole).ScrewUp();
        }
        else if (holdingScrew == null) { hole.TapParticles(); GameAudio.Play(Sounds.WoodTap, KnockShare, .85f); }
        else if (hole.IsFree) Begin(holdingScrew, hole);
        else holdingScrew.Refuse();
    }

    /// <summary>A screw may also be dragged to its new hole.</summary>
    public void HandleDrag(Vector2 world)
    {
        if (grabbed is not { HasScrew: true } screw || IsBusy || !isPlaying) return;
        // the press has just put it down
        if (holdingScrew == null) (holdingScrew = screw).ScrewUp();
        screw.Carry(world);
    }

    public void HandleRelease(Vector2 world)
    {
        if (!IsAiming) return;
        var to = Nearest(world);
        if (to is { IsFree: true }) { HandleInputs(world); return; }
        if (to != null && to != grabbed) GameAudio.Play(Sounds.Wrong);
        LetGo();
    }

    public void LetGo() => holdingScrew?.Carry(null);

    /// <summary>Wood answers too: small planks higher than large ones, the board lowest.</summary>
    void Knock(Vector2 world)
    {
        var wood = Scene.Physics().At(world, sensors: false).Select(c => c.Object.Get<Wood>()).MaxBy(w => w?.Number ?? -1);
        wood?.Knock(world);
        GameAudio.Play(Sounds.WoodTap, KnockShare, wood == null ? .7f : 1.5f - MathF.Min(.6f, wood.Reach * .12f));
    }

    Hole? Nearest(Vector2 world)
    {
        Hole? best = null;
        float distance = TapReach;
        foreach (var h in holes)
            if (Vector2.Distance(h.Object.WorldPosition, world) is var d && d < distance) (best, distance) = (h, d);
        return best;
    }

    /// <summary>Its head stands far above its hole, but it is what a finger goes for.</summary>
    Hole? LiftedAt(Vector2 world) => holdingScrew is { } h && Vector2.Distance(h.LiftedHead, world) < TapReach ? h : null;

    /// <summary>The lifted screw goes back into its hole, and no finger carries it any more.</summary>
    public void PutDown()
    {
        if (newHole != null) return;
        grabbed = null;
        holdingScrew?.ScrewDown();
        holdingScrew = null;
    }
}
