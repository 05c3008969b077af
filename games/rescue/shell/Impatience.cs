namespace Tessarine.Games.Rescue;

/// <summary>A child that says now and then that it can't wait much longer.</summary>
public sealed class Impatience : Component
{
    const float First = 1, Again = 11;

    public bool Girl;
    /// <summary>False while it has something better to do.</summary>
    public Func<bool> Waits = () => true;

    protected override void OnStart() => Run(Waiting());

    IEnumerator<Wait> Waiting()
    {
        // two children don't speak at once
        yield return Wait.Seconds(First + (Girl ? .5f : 0));
        while (true)
        {
            if (Waits()) { Session.Play(PottySounds.Wait(Girl)); Object.Squash(.05f, .3f); }
            yield return Wait.Seconds(Again);
        }
    }
}
