/*
 * Lays the common furniture of a family scene and returns the top bar, whose gear opens the
 * settings object added here; that panel can start the level anew through the action passed in.
 * Skip stands apart: a scene calls it itself and says through canSkip when the button may be used.
 */
namespace Tessarine.Games.Emoji;

/// <summary>What all scenes of the family show: ground, home, gear, label and coins.</summary>
static class FamilyScene
{
    public static TopBar Lay(Scene scene, string title, Clip? music = null, Action? again = null)
    {
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        GameSound.Add(scene, music ?? Tunes.Emoji, SettingScript.MusicKey, SettingScript.SoundKey, volume: .6f);
        var settings = scene.Stage.Add("settings").Add<SettingScript>(s => s.Again = again);
        var progress = FamilyProgress.Of(scene.Session);
        // Coins still in flight are left out: with 50 stored and 3 on the way the counter reads
        // 47.
        return TopBar.Add(scene, title, gear: settings.OpenSettingPanel,
            counter: Counter.Coins(() => progress.Coins - CoinFlight.OnTheWay(scene), () => Toast.Show(scene, "Coins are your score: collect them!")));
    }

    /// <summary>Past this level for a short pause.</summary>
    public static Button Skip(Scene scene, Action skip, Func<bool> canSkip)
    {
        var button = scene.Stage.Pill("Skip", 540, 1796, 460, 134, Pal.Sky, () => { }, Signs.Skip, 64, "skip");
        button.Object.Layer = 100;
        button.Object.Add("video", 206, -58, o => o.Order = 1).Add<TokenBadge>();
        // Set after creation, because the handler needs the button itself; canSkip is asked anew
        // at each press.
        button.Clicked = () => { if (canSkip()) Rewards.Ask(button, "Skip", skip); else button.Refuse(); };
        return button;
    }
}
