using Tessarine.Services;

namespace Tessarine.Games.Rescue.StretchyHand;

/// <summary>A button's way to a rewarded pause: it skips, hints, or revives by whatever it is given. The game's own buttons ask by themselves.</summary>
public sealed class ThiefVideoAdCaller : Component
{
    public bool isSkip, isHint;
    /// <summary>What "Revive" does, in whichever game has the button.</summary>
    public Action? Revive;
    public event Action? rewardEvent;

    public void WatchRewardedVideo() => Rewards.Ask(this, isSkip ? "Skip" : isHint ? "Hint" : "Revive", VideoWatches);
    public void WatchRewardedVideoEvent() => Rewards.Ask(this, "UnlockItem", EventReward);

    public void VideoWatches()
    {
        var game = Scene.Find<GameManager>();
        if (isSkip) game?.SkipReward(); else if (isHint) game?.HintReward(); else Revive?.Invoke();
    }

    public void EventReward() => rewardEvent?.Invoke();
}
