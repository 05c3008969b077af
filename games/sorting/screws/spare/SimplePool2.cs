namespace Tessarine.Games.Sorting.Screws;

/// <summary>The same once more, with pools of its own.</summary>
public sealed class SimplePool2 : PoolBook<SimplePool2>;

/// <summary>Hides its object some time after it appears, or lays it back into its pool.</summary>
public sealed class DisableMe : Component
{
    public bool isPool;
    /// <summary>Seconds of game time.</summary>
    public float time;

    protected override void OnEnabled() => Run(Helper.StartAction(DisableHandle, time));

    void DisableHandle()
    {
        if (isPool) SimplePool.Despawn(Object); else Object.SetActive(false);
    }
}
