namespace Tessarine.Games.Sorting.Screws;

/// <summary>Grows from nothing when it appears, and shrinks away when told to.</summary>
public sealed class ScaleTransision : Component
{
    const float Seconds = .2f;
    public bool scaleOnEnable = true;

    protected override void OnEnabled()
    {
        if (!scaleOnEnable) return;
        Object.Scale = new(.001f);
        Object.ScaleTo(1, Seconds).Eased(Eases.Linear);
    }

    public void Disable()
    {
        Object.Scale = Vector2.One;
        Object.ScaleTo(.001f, Seconds).Eased(Eases.Linear).Then(() => Object.SetActive(false));
    }
}
