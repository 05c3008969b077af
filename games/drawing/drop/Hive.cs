namespace Tessarine.Games.Drawing.Drop;

/// <summary>Hangs on the branch, shakes a little more with each drop, and opens after the last one.</summary>
public sealed class Hive : Component
{
    const float Angle = 12;
    Sprite sprite = null!;
    SceneObject swing = null!;

    protected override void OnCreated()
    {
        const float up = 180 / DropField.Unit;
        Object.Order = 5;
        // it hangs on the upper end of its rope
        swing = Object.Add("swing", 0, up, o => o.Add("body", 0, -up, b => sprite = b.Show(DropArt.Hive(true))));
        swing.Turn = -1.2f;
        swing.TurnTo(1.2f, 1.7f).Loop();
    }

    public void Shake(float share) => swing.Shake(6 + 14 * share, .3f, 4);

    /// <summary>Swings until the bees are out.</summary>
    public void Stir()
    {
        swing.KillTweens();
        swing.Change(1, t => swing.Turn = Angle * MathF.Sin(t * 4 * MathF.PI) * MathF.Min(1, 2 * t)).Eased(Eases.Linear);
    }

    public void Open() { sprite.Picture = DropArt.Hive(false); sprite.Object.Squash(.14f, .3f); }
}
