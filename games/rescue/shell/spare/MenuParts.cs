using Tessarine.Common;
using Tessarine.Services;

namespace Tessarine.Games.Rescue;

/// <summary>A button's way to a rewarded pause. On a locked game of a menu it is the lock itself, and hides once that is lifted.</summary>
public sealed class ToiletRewardedVideoAdCaller : Component
{
    public int gameIndex, unlockLevel;
    public event Action? unlockEvent;

    public void WatchRewardedVideo() => Rewards.Ask(this, "UnlockItem", VideoWatches);
    public void VideoWatches() => unlockEvent?.Invoke();

    /// <summary>Asked whenever the menu opens.</summary>
    public void CheckLock() { if (Statics.IsLockLifted(gameIndex, unlockLevel)) Lift(); }

    /// <summary>What a lock gives for the pause.</summary>
    public void UnlockGame()
    {
        if (Preferences.WasGameUnlocked(gameIndex)) return;
        Preferences.SetGameUnlocked(gameIndex);
        Lift();
        Session.Play(Sounds.Coin);
    }

    void Lift() { CheckUnlocks(); Object.SetActive(false); }

    /// <summary>Level 5 opens the second game, level 10 the third.</summary>
    public void CheckUnlocks() { if (unlockLevel is 5 or 10) Statics.Unlock(Statics.Order(Statics.Menu)[unlockLevel / 5]); }
}

/// <summary>The three game buttons of a menu, in the order of its type.</summary>
public sealed class RemoteConfigManager : Component
{
    const float ReadAfter = 2;
    public Button[] Buttons = [];

    protected override void OnStart() => Call(GetAndSetConfigs, ReadAfter);
    public void GetAndSetConfigs() { Log.Info($"Num: {Statics.Menu}"); SetMenuConfiguration(Statics.Menu); }

    public void SetMenuConfiguration(int type)
    {
        foreach (var (button, game) in Buttons.Zip(Statics.Order(type)))
        {
            button.Key = $"potty game {game}";
            button.Face = (c, press) => Kit.Pill(c, game switch { LevelType.PinPull => "Pins", LevelType.DrawBridge => "Bridge", _ => "Paths" }, button.Area, Pal.Sky, press);
            button.Clicked = () => Session.Load(SceneLoader.SceneOf(game));
            button.Refresh();
        }
    }
}

/// <summary>Offers to double what a level has paid; closed without that it pays the plain points.</summary>
public static class DoublePointsPopup
{
    public static Panel Show(Scene scene) => Panel.Show(scene, "double points", panel =>
    {
        var o = panel.Object;
        bool paid = false;
        void Pay(int points) { if (paid) return; paid = true; Preferences.AddToiletPoints(points); panel.Close(); }
        o.Board(new(140, 640, 940, 1280), "Points", Pal.Honey);
        o.Pill($"+{2 * Preferences.WinPoints}", 540, 900, 520, 160, Pal.Fern, () => Rewards.Ask(panel, "DoublePoints", () => Pay(2 * Preferences.WinPoints)), Kit.Play, 80, "double");
        o.Pill($"+{Preferences.WinPoints}", 540, 1110, 380, 120, Pal.Sky, () => Pay(Preferences.WinPoints), size: 56, name: "plain");
    });
}

public static class Vibration
{
    public static void CallVibrate(long milliseconds) { if (Preferences.GetVibrationStatus() != 0) VovaZarudVibration.Vibrate(milliseconds); }
}
