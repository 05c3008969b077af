using System.Diagnostics.CodeAnalysis;

namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>
/// A hole in the board. Whether it has a screw is plain data; what the screw pins follows from it in every step:
/// the plank holes that lie over it now.
/// </summary>
public sealed partial class Hole : Component, ISensing
{
    public enum HoleState { Empty, Screw }

    /// <summary>World units. A plank hole that lies further off would jerk into place.</summary>
    public const float distanceToCheck = .05f;
    /// <summary>World units: the shaft that planks bump into, and a little more room that it needs to go in.</summary>
    public const float ShaftRadius = .24f, TriggerRadius = .26f;

    public int Number;
    public HoleState holeState;
    /// <summary>It takes no screw until a reward opens it.</summary>
    public bool isAdBlocked;
    public CircleCollider trigger = null!;
    CircleCollider shaft = null!;

    public bool HasScrew => holeState == HoleState.Screw;
    /// <summary>Planks that lie over it now.</summary>
    public readonly List<Wood> overlapWoods = [];
    /// <summary>Their holes that line up with it.</summary>
    public readonly List<WoodHole> woodHoles = [];
    public bool isOverlapping => overlapWoods.Count > 0;
    /// <summary>Nothing lies over it, or a plank with a hole in the right place.</summary>
    public bool isWoodAligned { get; private set; } = true;
    /// <summary>A screw fits in without going through solid wood.</summary>
    public bool IsFree => !HasScrew && !isAdBlocked && isWoodAligned && woodHoles.Count >= overlapWoods.Count;

    protected override void OnCreated()
    {
        trigger = Object.Add<CircleCollider>(c => (c.Radius, c.IsSensor, c.Layer) = (TriggerRadius, true, WoodLayers.Trigger));
        CreateScrew();
        shaft = screw.Parent!.Add("shaft").Add<CircleCollider>(c => (c.Radius, c.Layer, c.Enabled) = (ShaftRadius, WoodLayers.Screw, false));
    }

    // ------------------------------------------------------------------ what lies over it

    public void SensorEnter(Collider own, Collider other)
    {
        if (own == trigger && other.Object.Get<Wood>() is { } w && !overlapWoods.Contains(w)) overlapWoods.Add(w);
    }

    public void SensorExit(Collider own, Collider other)
    {
        // a plank that is being taken away is not found by the ordinary way any more
        if (own == trigger && other.Object.Components.OfType<Wood>().FirstOrDefault() is { } w) overlapWoods.Remove(w);
    }

    protected override void OnStep() => Refresh();

    /// <summary>Finds the plank holes over it and pins or releases them.</summary>
    public void Refresh()
    {
        woodHoles.Clear();
        foreach (var w in overlapWoods)
            if (IsWoodSameAsHole(w, out var tempHole)) woodHoles.Add(tempHole);
        isWoodAligned = !isOverlapping || woodHoles.Count > 0;
        foreach (var h in woodHoles) if (HasScrew) h.SetHingeActive(this); else h.SetHingeInactive();
        StateUpdate();
    }

    /// <summary>Whether one of the plank's holes lines up with this one, and which.</summary>
    public bool IsWoodSameAsHole(Wood wood, [NotNullWhen(true)] out WoodHole? tempHole)
    {
        foreach (var h in wood.holes)
            if (h.screwHole == this || !h.IsOff && h.Distance(this) <= distanceToCheck) { tempHole = h; return true; }
        tempHole = null;
        return false;
    }

    /// <summary>The screw moves a plank only when it doesn't hold it.</summary>
    public void LetPass(Wood wood, bool pass) => Scene.Physics().Ignore(shaft, wood.col, pass);

    void StateUpdate()
    {
        shaft.Enabled = HasScrew;
        ShowScrew();
    }

    /// <summary>Lets the shaft glide to a place beside its hole.</summary>
    public void ScrewColliderOffset(float x, float y)
    {
        var from = shaft.Offset;
        Object.Change(Clock.StepSeconds, t => shaft.Offset = Vector2.Lerp(from, new(x, y), t));
    }

    // ------------------------------------------------------------------ the lock

    /// <summary>A locked hole opens for a rewarded pause.</summary>
    public void AdBlock()
    {
        Nudge(adBlocker!);
        Rewards.Ask(this, "Hole", RemoveAdBlock);
    }

    public void RemoveAdBlock()
    {
        if (!isAdBlocked) return;
        isAdBlocked = false;
        adBlocker!.SetActive(false);
        Object.Parent!.Burst(Object.Position, Pal.Honey);
        Session.Play(Sounds.Match());
    }
}

/// <summary>Which layer of the physics a thing is on.</summary>
public static class WoodLayers
{
    public const int Screw = 8, Trigger = 9, Pinned = 24, Loose = 26;

    /// <summary>Pinned planks can't move and need not push one another: a level stands still until the first tap.</summary>
    public static void Set(Physics physics)
    {
        for (int i = 0; i < 32; i++)
        {
            physics.LetMeet(Trigger, i, i is Pinned or Loose);
            physics.LetMeet(Screw, i, i is Loose);
        }
        physics.LetMeet(Pinned, Pinned, false);
        physics.SubSteps = 2;
    }
}
