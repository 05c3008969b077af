namespace Tessarine.Services;

public sealed class AdsManager : Component
{
    /// <summary>What the player gets for watching to the end.</summary>
    public delegate void Rewarded();

    public static AdsManager instance => AdServices.The<AdsManager>();

    /// <summary>The pending reward; each request replaces it.</summary>
    public Rewarded? _rewarded;

    public void ShowRewardedAd()
    {
        var granted = _rewarded;
        _rewarded = null;
        if (granted != null) Session.Scene.Stage.Add("reward").Change(2, _ => { }).Unscaled().Then(() => granted());
    }
}
