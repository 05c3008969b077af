namespace Tessarine.Games.Sorting.Stacks;

/// <summary>
/// Taps that came before their turn, the oldest first: a quick hand is several moves ahead of what it sees.
/// Whatever makes the board forget a kept press empties it.
/// </summary>
sealed class TapQueue<T>(Component board, Func<T, bool> isOpen, Action<T> play) where T : class
{
    const float DoubleTap = .2f;

    T[] waiting = [];
    T? last;
    double at = double.MinValue;

    /// <summary>What was tapped before doesn't count any more.</summary>
    public void Forget() => waiting = [];

    /// <summary>Plays it now or in its turn, and tells which. The second half of a double tap never waits, unless <paramref name="twice"/>.</summary>
    public bool Tap(T tapped, bool twice = false)
    {
        double now = board.Session.Time.Now;
        bool isSecond = !twice && tapped == last && now - at < DoubleTap;
        (last, at) = (tapped, now);
        if (!board.IsPressKept) waiting = [];
        bool isNow = waiting.Length == 0 && isOpen(tapped);
        if (!isNow && isSecond) return false;
        waiting = [.. waiting, tapped];
        PlayNext();
        return isNow;
    }

    void PlayNext() => board.AsSoonAs(() => waiting.Length == 0 || isOpen(waiting[0]), () =>
    {
        if (waiting.Length == 0) return;
        var next = waiting[0];
        waiting = waiting[1..];
        play(next);
        if (waiting.Length > 0) PlayNext();
    }, twice: true);
}
