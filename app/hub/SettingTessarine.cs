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
        o.Show(new("settings plaque", new(220, 380, 860, 580), c => Kit.Plaque(c, "Settings", 540, 470, 560, Pal.Sky)), 1);
        o.IconButton("close", 946, 486, 60, Pal.Cherry, Kit.Close, () => panel.Close()).Object.Order = 2;

        Row(o, 690, "Music", Pal.Grape, Kit.Note, !StaticsForEvents.isMusicOnOff, on =>
        {
            StaticsForEvents.isMusicOnOff = !on;
            HouseSwitches.Apply(session);
            if (on) menu.PlayMusic(); else menu.StopMusic();
        });
        Row(o, 874, "Sound", Pal.Tangerine, Kit.Speaker, !StaticsForEvents.isSoundOnOff, on =>
        {
            StaticsForEvents.isSoundOnOff = !on;
            HouseSwitches.Apply(session);
        });
        Row(o, 1058, "Vibration", Pal.Guava, Kit.Buzz, !StaticsForEvents.isVibOnOff, on =>
        {
            StaticsForEvents.isVibOnOff = !on;
            session.Store.Common.Set("Vibration", on ? 1 : 0);
        });
        bool links = privacy != "";
        if (links) o.Pill("Privacy", 345, 1269, 370, 120, Pal.Sky, () => session.Platform.OpenLink(privacy), size: 54).Object.Order = 1;
        o.Pill("Start over", links ? 735 : 540, 1269, links ? 370 : 560, 120, Pal.Sky, () => session.Find<UmpManager>()?.Restart(), size: 54).Object.Order = 1;
    });

    static void Row(SceneObject o, float y, string text, Hue hue, Sign sign, bool on, Action<bool> changed)
    {
        o.Show(new($"settings row {text}", new(150, y - 90, 930, y + 90), c =>
        {
            using var row = Kit.Round(new(150, y - 82, 930, y + 82), 44);
            Kit.Well(c, row, Pal.Mix(Pal.Cream.Body, Pal.Wood.Light, .5f), 5);
            using var chip = Kit.Block(236, y - 4, 112, 112, 36);
            Kit.Toy(c, chip, hue, 10);
            sign(c, 236, y - 4, 34, Kit.Deep(hue));
            Kit.Text(c, text, 324, y, 56, Pal.Ink.Lip, 0);
        }), 1);
        o.Toggle(text, 820, y, on, changed).Object.Order = 2;
    }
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
