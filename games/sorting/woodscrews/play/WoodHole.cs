namespace Tessarine.Games.Sorting.WoodScrews;

/// <summary>A hole in a plank. A screw through it pins the plank, which can then only turn about it.</summary>
public sealed class WoodHole : Component
{
    /// <summary>The screw rubs a little: a wheel pinned through its middle stays as it is.</summary>
    const float Friction = .35f;

    public Wood wood = null!;
    /// <summary>The board hole whose screw holds it.</summary>
    public Hole? screwHole { get; private set; }
    public Hinge hinge = null!;

    protected override void OnCreated()
    {
        wood = Object.InParents<Wood>()!;
        hinge = Object.Add<Hinge>(h => (h.Enabled, h.Motor) = (false, (0, Friction)));
    }

    public bool isAttachWithScrew => screwHole != null;
    /// <summary>Its plank falls: no screw can catch it any more.</summary>
    public bool IsOff { get; set; }
    public float Distance(Hole hole) => Vector2.Distance(Object.WorldPosition, hole.Object.WorldPosition);

    public void SetHingeActive(Hole hole)
    {
        if (screwHole == hole) return;
        SetHingeInactive();
        screwHole = hole;
        hole.LetPass(wood, true);
        hinge.Place = hole.Object.WorldPosition;
        hinge.Enabled = true;
    }

    public void SetHingeInactive()
    {
        if (screwHole == null) return;
        screwHole.LetPass(wood, false);
        screwHole = null;
        hinge.Enabled = false;
    }

    public void ColliderOff() => IsOff = true;

    /// <summary>Puts whatever is drawn at the hole, and the first thing in it, at one place in the order.</summary>
    public void SetSortingOrder(int order)
    {
        Object.Order = order;
        SortingOrder();
    }

    public void SortingOrder() { if (Object.Children is [var first, ..]) first.Order = Object.Order; }
}
