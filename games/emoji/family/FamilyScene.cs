namespace Tessarine.Games.Emoji;

/// <summary>What all scenes of the family show: ground, home, gear, label and coins.</summary>
static class FamilyScene
{
    public static TopBar Lay(Scene scene, string title, Clip? music = null, Action? again = null)
    {
        scene.Ground = Ground.Of(scene, Pal.DayCasual);
        GameSound.Add(scene, music ?? Tunes.Playful, SettingScript.MusicKey, SettingScript.SoundKey, volume: .6f);
        var settings = scene.Stage.Add("settings").Add<SettingScript>(s => s.Again = again);
        var progress = FamilyProgress.Of(scene.Session);
        return TopBar.Add(scene, title, gear: settings.OpenSettingPanel, counter: Counter.Coins(() => progress.Coins - CoinFlight.OnTheWay(scene)));
    }
}
