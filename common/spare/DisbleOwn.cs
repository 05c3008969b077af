namespace Tessarine.Common;

/// <summary>Hides its object when a motion has ended.</summary>
public sealed class DisbleOwn : Component
{
    public void DisableItself() => Object.SetActive(false);
}
