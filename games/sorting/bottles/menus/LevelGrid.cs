/*
 * Lays out a button for each bottle level in a scrolling sheet of four columns, inside a drawn
 * cabinet. The player's progress is read once, on creation, and fixes each tile's look, which in
 * turn decides how it is drawn and whether it can be pressed. A press stores the chosen level and
 * then loads the bottle scene. Indexes here count from zero, while the stored level and the
 * printed number count from one.
 */
using Tessarine.Games.Sorting.Stacks;

namespace Tessarine.Games.Sorting.Bottles;

/// <summary>All levels on one long sheet; those that are open can be played.</summary>
public sealed class LevelGrid : Component
{
    const int Columns = 4;
    /// <summary>So many whole rows are seen above the current level.</summary>
    const int RowsBefore = 3;
    const float Tile = 206, Gap = 26, Left = 89, Top = 34, Shade = 30;
    static readonly SKRect Frame = new(40, 190, 1040, 1880), View = new(56, 208, 1024, 1864);

    protected override void OnCreated()
    {
        // Levels below open can be played, so with 5 done the indexes 0 to 5 are open. InOrder
        // must give a number here, as a null would throw.
        int open = LevelRun.Done(Session, LevelsController.Rules) + 1, current = LevelRun.InOrder(Session, LevelsController.Rules)!.Value - 1, count = BottleLevels.All.Count;
        Object.Show(new("bottle levels cabinet", Frame, c => StackArt.Cabinet(c, Frame, Pal.Blueberry)));
        var view = Object.ScrollView("levels", View);
        // The division rounds up to whole rows: 10 levels give (10 + 3) / 4 = 3 rows, so 34 + 3 *
        // 232 + 34 = 764.
        view.Length = Top + (count + Columns - 1) / Columns * (Tile + Gap) + Top;
        for (int i = 0; i < count; i++)
        {
            // A for loop shares one i among its closures, so each button needs its own copy to
            // draw and open the right level.
            int level = i;
            // Centres within the view, hence the minus View.Left: column 0 lies at 89 - 56 + 103 =
            // 136, column 1 at 368.
            float x = Left - View.Left + Tile / 2 + i % Columns * (Tile + Gap), y = Top + Tile / 2 + i / Columns * (Tile + Gap);
            // Locked is tested first, so a current level that is not yet open still shows as
            // locked.
            var look = i >= open ? Look.Locked : i == current ? Look.Current : Look.Won;
            var b = view.Content.Button($"level {i + 1}", x, y, Kit.Box(0, 0, Tile, Tile), $"bottle level {i} {look}", (c, press) => Face(c, level, look, press), () => Play(level));
            b.Ready = look != Look.Locked;
            b.Refresh();
            b.Object.Alpha = 1;
        }
        Object.Add("shade", o => o.Show(new("bottle levels shade", View, EdgeShade), 10));
        // Level index 21 is in row 5, so the sheet starts at (5 - 3) * 232 = 464; the first rows
        // stop at 0.
        view.Jump(Math.Max(0, current / Columns - RowsBefore) * (Tile + Gap));
    }

    /// <summary>The tiles go into the dark behind the frame.</summary>
    static void EdgeShade(SKCanvas c)
    {
        using var inside = Kit.Round(View, 46);
        c.ClipPath(inside, SKClipOperation.Intersect, true);
        var dark = Pal.Blueberry.Shadow;
        using var top = Kit.Build(b => b.AddRect(new(View.Left, View.Top, View.Right, View.Top + Shade)));
        Kit.Grade(c, top, dark.A(.8f), dark.A(0));
        using var bottom = Kit.Build(b => b.AddRect(new(View.Left, View.Bottom - Shade, View.Right, View.Bottom)));
        Kit.Grade(c, bottom, dark.A(0), dark.A(.8f));
    }

    void Play(int level)
    {
        // The choice must be stored before the scene is loaded.
        LevelRun.Choose(Session, LevelsController.Rules, level + 1);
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
            Kit.Well(c, tile, Pal.Mix(Pal.Blueberry.Lip, Pal.Blueberry.Shadow, .2f), 8);
            Kit.Text(c, text, 0, 0, 72, Pal.Blueberry.Light.A(.6f));
            return;
        }
        // each row of won levels has the colour of one of the liquids
        var hue = look == Look.Current ? Pal.Tangerine : StackArt.Hues[new[] { 2, 6, 7, 4 }[level / Columns % 4]];
        Kit.Toy(c, tile, hue, lip, press);
        // The number sinks with the pressed tile; on won levels it sits 14 higher to leave room
        // for the star.
        Kit.Title(c, text, 0, lip * press - (look == Look.Won ? 14 : 0), look == Look.Current ? 104 : 84, SKColors.White, SKColors.White, Kit.Deep(hue), rim: .2f, lip: .05f);
        if (look == Look.Won) Kit.Star(c, 0, 62 + lip * press, 26);
    }
}
