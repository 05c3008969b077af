namespace Tessarine.Services;

/// <summary>A button that offers a reward. What the reward does is wired to <see cref="rewardEvent"/>.</summary>
public sealed class RewardedVideoAdCaller : Component
{
    /// <summary>Two games whose reward is the event itself; the third way runs it through <see cref="action"/>.</summary>
    public bool isBrimwell, isZedozEzizi, isAction;
    public Action? rewardEvent, action;

    public void WatchRewardedVideo()
    {
        action = () => rewardEvent?.Invoke();
        Rewards.Ask(this, EventsManager.Placement, VideoWatches);
    }

    public void VideoWatches()
    {
        if (isBrimwell || isZedozEzizi) rewardEvent?.Invoke();
        if (isAction) action?.Invoke();
    }
}
