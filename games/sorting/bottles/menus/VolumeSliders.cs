namespace Tessarine.Games.Sorting.Bottles;

/// <summary>The player's grip on the volumes, on each panel that has them.</summary>
static class VolumeSliders
{
    /// <summary>Two rows of sign and slider, 130 apart.</summary>
    public static void Add(SceneObject panel, float y)
    {
        var volumes = new Volumes(panel.Scene.Session);
        Row(panel, "music volume", Pal.Grape, Kit.Note, y, volumes.Music, v => volumes.Music = v);
        Row(panel, "sound volume", Pal.Tangerine, Kit.Speaker, y + 130, volumes.Sound, v => volumes.Sound = v);
    }

    static void Row(SceneObject panel, string name, Hue hue, Sign sign, float y, float value, Action<float> changed)
    {
        panel.Add("sign", 250, y, o => o.Show(new($"volume {name}", Kit.Box(0, 0, 110, 110), c =>
        {
            using var chip = Kit.Block(0, 0, 104, 104, 34);
            Kit.Toy(c, chip, hue, 10);
            sign(c, 0, 0, 32, Kit.Deep(hue));
        })));
        panel.Slider(name, 600, y, 520, value, changed);
    }
}
