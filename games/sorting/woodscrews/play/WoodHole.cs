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

    public bool IsPinned => screwHole != null;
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
}
