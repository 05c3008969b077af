/*
 * Asks for a rewarded pause on a click and, once it is granted, calls the GameScene method for
 * each flag that is set. With no flag set, nothing is given and the object stays visible.
 */
using Tessarine.Services;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Gives a booster, or skips the level, for a rewarded pause.</summary>
public sealed class RewardedVideoCallerScrewPuzzle : Component
{
    const string Skip = "Skip";

    public bool isRedoPuzzle, isAddPile, isBombRemove, isCageRemove, isSkipLevel;

    /// <summary>
    /// This assignment replaces a handler the button already had.
    /// </summary>
    protected override void OnCreated() { if (Get<Button>() is { } b) b.Clicked = WatchRewardedVideo; }

    public void WatchRewardedVideo() => Rewards.Ask(this, isSkipLevel ? Skip : EventsManager.Placement, VideoWatches);

    public void VideoWatches()
    {
        Log.Info("Rewarded video caller Screw puzzle");
        var scene = GameScene.instance;
        if (isRedoPuzzle) Give(scene.IncreaseRedoOnRewarded);
        if (isAddPile) Give(scene.AddPileOnRewarded);
        if (isBombRemove) Give(scene.BombRemoveOnRewarded);
        if (isCageRemove) Give(scene.CageRemoveOnRewarded);
        if (isSkipLevel) Give(scene.SkipLevelOnRew);
    }

    void Give(Action what)
    {
        // The object is hidden before the reward's own code runs.
        Object.SetActive(false);
        what();
    }
}
