using Tessarine.Services;

namespace Tessarine.App;

/// <summary>The settings of the whole collection: music, sound, vibration. A stored flag of 1 means off.</summary>
public static class SettingTessarine
{
    public static Panel Open(Scene scene, MainMenuTessarine menu) => Panel.Show(scene, "settings panel", panel =>
    {
        var session = scene.Session;
        var o = panel.Object;
        string privacy = session.Settings.GetText("PrivacyPolicyPage");
        const float bottom = 1424;
        o.Show(new("settings board", new(100, 470, 980, bottom), c => Kit.Panel(c, new(100, 470, 980, bottom))));
        o.Show(new("settings plaque", new(220, 380, 860, 580), c => Kit.Plaque(c, "Settings", 540, 470, 560, Pal.Sky)));
        o.IconButton("close", 946, 486, 60, Pal.Cherry, Kit.Close, () => panel.Close());

        o.SwitchRow(690, "Music", Pal.Grape, Kit.Note, !StaticsForEvents.isMusicOnOff, on =>
        {
            StaticsForEvents.isMusicOnOff = !on;
            HouseSwitches.Apply(session);
            if (on) menu.PlayMusic(); else menu.StopMusic();
        });
        o.SwitchRow(874, "Sound", Pal.Tangerine, Kit.Speaker, !StaticsForEvents.isSoundOnOff, on =>
        {
            StaticsForEvents.isSoundOnOff = !on;
            HouseSwitches.Apply(session);
        });
        o.SwitchRow(1058, "Vibration", Pal.Guava, Kit.Buzz, !StaticsForEvents.isVibOnOff, on =>
        {
            StaticsForEvents.isVibOnOff = !on;
            session.Store.Common.Set("Vibration", on ? 1 : 0);
        });
        bool links = privacy != "";
        if (links) o.Pill("Privacy", 345, 1269, 370, 120, Pal.Sky, () => session.Platform.OpenLink(privacy), size: 54);
        o.Pill("Start over", links ? 735 : 540, 1269, links ? 370 : 560, 120, Pal.Sky, () => session.Find<UmpManager>()?.Restart(), size: 54);
    });
}

/// <summary>The hub's switches hold for every game: they mute the two buses, from the start of the program.</summary>
static class HouseSwitches
{
    public static void Apply(Session session)
    {
        session.Mixer[Bus.Music].Muted = StaticsForEvents.isMusicOnOff;
        session.Mixer[Bus.Effects].Muted = StaticsForEvents.isSoundOnOff;
    }
}
