using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Bottles;

/// <summary>All levels on one long sheet; those that are open can be played.</summary>
public sealed class LevelGrid : Component
{
    const int Columns = 4;
    const float Tile = 216, Gap = 29, Left = 66, Top = 30;
    static readonly SKRect View = new(0, 190, 1080, 1920);

    public LevelProgress Progress = null!;

    protected override void OnCreated()
    {
        int open = Progress.Open, current = Progress.Current, count = BottleLevels.All.Count;
        var view = Object.ScrollView("levels", View);
        view.Length = Top + (count + Columns - 1) / Columns * (Tile + Gap) + 60;
        for (int i = 0; i < count; i++)
        {
            int level = i;
            float x = Left + Tile / 2 + i % Columns * (Tile + Gap), y = Top + Tile / 2 + i / Columns * (Tile + Gap);
            var look = i >= open ? Look.Locked : i == current ? Look.Current : Look.Won;
            var b = view.Content.Button($"level {i + 1}", x, y, Kit.Box(0, 0, Tile, Tile), $"bottle level {i} {look}", (c, press) => Face(c, level, look, press), () => Play(level));
            b.Ready = look != Look.Locked;
            b.Refresh();
            b.Object.Alpha = 1;
        }
        view.Jump(current / Columns * (Tile + Gap) - View.Height / 2 + Tile);
    }

    void Play(int level)
    {
        Progress.Choose(level);
        Session.Load(BottleScene.Name);
    }

    enum Look { Won, Current, Locked }

    static void Face(SKCanvas c, int level, Look look, float press)
    {
        const float lip = 20;
        using var tile = Kit.Block(0, 0, Tile - 8, Tile - 20, 54);
        string text = $"{level + 1}";
        if (look == Look.Locked)
        {
            Kit.Well(c, tile, Pal.Mix(Pal.Blueberry.Lip, Pal.Blueberry.Shadow, .35f).A(.75f), 8);
            Kit.Text(c, text, 0, 0, 72, Pal.Blueberry.Light.A(.6f));
            return;
        }
        // each row of won levels has the colour of one of the liquids
        var hue = look == Look.Current ? Pal.Tangerine : StackArt.Hues[new[] { 3, 6, 7, 4 }[level / Columns % 4]];
        Kit.Toy(c, tile, hue, lip, press);
        Kit.Title(c, text, 0, lip * press - (look == Look.Won ? 14 : 0), look == Look.Current ? 104 : 84, SKColors.White, SKColors.White, Kit.Deep(hue), rim: .2f, lip: .05f);
        if (look == Look.Won) Kit.Star(c, 0, 62 + lip * press, 26);
    }
}
