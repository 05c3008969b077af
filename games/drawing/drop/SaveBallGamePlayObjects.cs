/*
 * Handles blocks once they have been tapped, and the acid below them. ChangeSpr swaps the wooden
 * sprite for a green ToyPiece and sets isClicked; until then ContactEnter ignores what touches the
 * block. The acid reports a ball to the manager as sunk, and splashes for balls and blocks but for
 * nothing else, so a bee leaves no mark.
 */
namespace Tessarine.Games.Drawing.Drop;

/// <summary>A block: plain wood while it sleeps, green once it has been tapped.</summary>
public sealed class SaveBallGamePlayObjects : Component, IContacts
{
    const float Soft = 2;
    Sprite wood = null!;
    float quiet;

    public bool isClicked { get; private set; }
    public bool isLanded { get; set; }

    /// <summary>
    /// Half is in world units, the pictures are not. OnCreated reads this, so the Sleeper needs its
    /// Half before this component is added.
    /// </summary>
    Vector2 Size => 2 * DropField.Unit * Object.Need<Sleeper>().Half;

    protected override void OnCreated() => wood = Object.Show(DropArt.Crate(Size.X, Size.Y));

    public void ChangeSpr()
    {
        isClicked = true;
        var size = Size;
        Object.Add<ToyPiece>(p => (p.Shape, p.Hue, p.Lip, p.Marks) = (DropArt.Outline(size.X, size.Y), DropArt.Awake, 13, c => DropArt.Dent(c, size.X, size.Y)));
        wood.Destroy();
        Object.Squash(-.06f, .2f);
    }

    protected override void OnStep() => quiet -= Time.Delta;

    public void ContactEnter(Contact contact)
    {
        // Bees never count as a landing; quiet keeps a rattling block to one sound in .15 seconds.
        if (!isClicked || contact.Speed < Soft || quiet > 0 || contact.Other.Object.Get<SaveBeeEne>() != null) return;
        quiet = .15f;
        bool soft = contact.Other.Object.Get<Sleeper>() != null;
        isLanded = true;
        SaveSoundManager.inst?.PlaySfx(soft ? 5 : 4, Math.Clamp(contact.Speed / 12, .25f, 1));
        Scene.World.Dust(contact.Point, .9f);
    }
}

/// <summary>Marks what balls and blocks land on.</summary>
public sealed class SaveBallOnCollision : Component;

/// <summary>The acid: whoever falls in is lost.</summary>
public sealed class SaveBallEndCollider : Component, ISensing
{
    public void SensorEnter(Collider own, Collider other)
    {
        if (other.Object.Get<SaveBallPlayer>() is { } ball) SaveBallGamePlayManager.inst?.Sunk(ball);
        else if (other.Object.Get<SaveBallGamePlayObjects>() == null) return;
        Scene.World.Burst(new(other.Object.WorldPosition.X, DropField.Surface), Pal.Pear, 9, 520, 20);
    }
}
