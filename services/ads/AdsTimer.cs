namespace Tessarine.Services;

/// <summary>Placed in the scenes of games without level ends.</summary>
public sealed class AdsTimer : Component
{
    sealed class Shared { public bool TimeCompleted; public Action? Complete; }

    public static AdsTimer? instance => Session.Current.Find<AdsTimer>();
    /// <summary>Games that carry the countdown ignore input while it is true.</summary>
    public static bool timeCompleted { get => Session.Current.State<Shared>().TimeCompleted; set => Session.Current.State<Shared>().TimeCompleted = value; }
    public static Action? OnInterstitialComplete { get => Session.Current.State<Shared>().Complete; set => Session.Current.State<Shared>().Complete = value; }

    /// <summary>Called by turn-based games at a turn break.</summary>
    public void ShowAdWithoutAdBreak() { }
}
