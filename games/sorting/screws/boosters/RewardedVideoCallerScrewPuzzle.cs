/*
 * Turns a press on the object's button into a rewarded request, and turns the granted reward into
 * whatever the flags ask for. The flags are tested one by one, so several set together all act. A
 * screw reward goes through the running scene, while the bottles skip writes the stored level
 * itself and reloads the session.
 */
using Tessarine.Services;

namespace Tessarine.Games.Sorting.Screws;

/// <summary>Gives a booster, or skips the level, for a rewarded pause.</summary>
public sealed class RewardedVideoCallerScrewPuzzle : Component
{
    const string Skip = "Skip", BottlesLevel = "LevelIsUnlocked";
    const int LastBottlesSkip = 15;

    public bool isRedoPuzzle, isAddPile, isBombRemove, isCageRemove, isSkipLevel, isSkipLvlColorSorting;
    /// <summary>The player left the pause early.</summary>
    public Action? Refused;

    protected override void OnCreated() { if (Get<Button>() is { } b) b.Clicked = WatchRewardedVideo; }

    public void WatchRewardedVideo() =>
        Rewards.Ask(this, isSkipLevel || isSkipLvlColorSorting ? Skip : EventsManager.Placement, VideoWatches, Refused);

    public void VideoWatches()
    {
        Log.Info("Rewarded video caller Screw puzzle");
        var scene = GameScene.instance;
        if (isRedoPuzzle) Give(scene.IncreaseRedoOnRewarded);
        if (isAddPile) Give(scene.AddPileOnRewarded);
        if (isBombRemove) Give(scene.BombRemoveOnRewarded);
        if (isCageRemove) Give(scene.CageRemoveOnRewarded);
        if (isSkipLevel) Give(scene.SkipLevelOnRew);
        if (!isSkipLvlColorSorting) return;
        Log.Info("rewarded pressed");
        // this one skips a level of the bottles
        var bottles = Session.Store.Section(nameof(GameName.WaterSort));
        int level = bottles.GetInt(BottlesLevel);
        // Levels up to 15 move on by one, so 15 becomes 16 and 16 stays. The reload below runs in
        // both cases.
        if (level <= LastBottlesSkip) bottles.Set(BottlesLevel, level + 1);
        Session.Reload();
    }

    void Give(Action what)
    {
        // Hidden before the reward acts.
        Object.SetActive(false);
        what();
    }
}
