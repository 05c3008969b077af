/*
 * Build lays out one LockedLevels button per level, and LevelCounter then names these objects from
 * 1 up. That name is the key to everything else: each button looks up its stars, win and open
 * state by it, and a press loads the scene of that name.
 */
namespace Tessarine.Games.Drawing.Glass;

/// <summary>All fifty levels with their stars, and the way to the settings.</summary>
static class LevelSelect
{
    public const string SceneName = "BrimwellLevels";
    const int Columns = 5;
    const float Left = 156, Apart = 192, Top = 268, Row = 163;

    public static void Build(Scene scene)
    {
        scene.Ground = Ground.Of(scene, Pal.DayPuzzle);
        var stage = scene.Stage;
        ZOZAudioManager.Add<BrimwellAudio>(scene, Tunes.Drawing);
        // back to the level to play, not out of the game
        var bar = TopBar.Add(scene, "Levels", home: () => scene.Session.Load(BrimwellSplashLoading.SceneName), tokens: false);
        bar.Home.Face = (c, press) => Kit.RoundButton(c, 0, 0, 54, Pal.Sky, Kit.Back, press);
        bar.Home.Key = "back to the glass";
        stage.IconButton("settings", 984, 92, 54, Pal.Sky, Kit.Gear, () => BrimwellSettingsManager.Show(scene));
        stage.Add("levels", o =>
        {
            // Fills row by row: i = 7 falls in column 2 of row 1, at 156 + 2 * 192 = 540 and 268 +
            // 163 = 431.
            for (int i = 0; i < BrimwellStatic.BrimwellTotalLevels; i++)
                o.Add("", Left + i % Columns * Apart, Top + i / Columns * Row).Add<LockedLevels>();
            // Added after the buttons, because it numbers only the children that exist when it is
            // created.
            o.Add<LevelCounter>();
        });
    }
}

/// <summary>Numbers its children from 1 by their place.</summary>
public sealed class LevelCounter : Component
{
    protected override void OnCreated() { for (int i = 0; i < Object.Children.Count; i++) Object.Children[i].Name = $"{i + 1}"; }
}

/// <summary>The button of one level; its object's name is the number.</summary>
public sealed class LockedLevels : Component
{
    const int Keys = 100;
    const float Width = 164, Height = 118;
    static readonly SKRect Area = Kit.Box(0, 0, Width, Height);
    Button button = null!;

    string Name => Object.Name;

    protected override void OnStart()
    {
        var store = Session.Progress;
        // Marks keys 0 to 100 as open, writing only those that aren't yet 1. It must run before
        // UnLockLevels, which reads the same keys to set Ready.
        for (int i = 0; i <= Keys; i++) if (store.GetInt($"{i}") != 1) store.Set($"{i}", 1);
        button = Object.Add<Button>(b => (b.Area, b.Clicked) = (Area, LevelMenu));
        UnLockLevels();
    }

    /// <summary>Open levels are bright and show what can be won; a closed one can't be pressed.</summary>
    public void UnLockLevels()
    {
        int stars = BrimwellPreferences.Stars(Name);
        // Once all levels are done, Level is one past the last, so no button matches as next.
        bool next = Name == $"{BrimwellPreferences.Level}", won = BrimwellPreferences.WasWon(Name);
        string name = Name;
        button.Ready = Session.Progress.GetInt(name) == 1;
        // Holds every value the face is drawn from, so buttons that look different have different
        // keys.
        button.Key = $"glass level {name} {stars} {next} {won}";
        // The next level's colour wins over the won one, for a level that is both.
        button.Face = (c, press) => Face(c, press, name, stars, next ? Pal.Fern : won ? Pal.Cream : Pal.Sky, won);
        button.Refresh();
    }

    static void Face(SKCanvas c, float press, string name, int stars, Hue hue, bool won)
    {
        const float lip = 12;
        using var p = Kit.Round(Area, 34);
        Kit.Toy(c, p, hue, lip, press);
        // Number and stars sink with the button, by up to 12 units at full press.
        c.Translate(0, press * lip);
        if (won) Kit.Text(c, name, 0, -20, 54, Pal.Ink.Lip);
        else Kit.Title(c, name, 0, -18, 56, SKColors.White, SKColors.White, Kit.Deep(hue));
        // Stars stand at -44, 0 and 44; with stars = 2 the first two are lit.
        for (int i = 0; i < 3; i++) Kit.Star(c, (i - 1) * 44, 30, 19, i < stars);
    }

    public void LevelMenu()
    {
        // Remembered before loading, so that LevelTextSet.Text shows this level's own number even
        // when all levels are done.
        LevelTextSet.Choose(Session, Name);
        Session.Load(Name);
    }
}
