using Tessarine.Services;

namespace Tessarine.Games.Sorting.Rings;

/// <summary>The game's own switches, and the ways out.</summary>
static class PausePanel
{
    static readonly SKRect Board = new(110, 480, 970, 1500);

    public static void Show(UiController ui) => Panel.Show(ui.Scene, "pause panel", panel =>
    {
        var o = panel.Object;
        var sound = SoundController.Instance!;
        o.Board(Board, "Paused", Pal.Sky);
        Row(o, "Sound", 680, !sound.IsMuted(), _ => ui.HandleSoundButton());
        bool MusicPlays() => !sound.IsMusicOff() && !StaticsForEvents.isMusicOnOff;
        Toggle music = null!;
        music = Row(o, "Music", 810, MusicPlays(), _ => { sound.ToggleMusic(); music.Set(MusicPlays()); });
        o.Label("Volume", 200, 940, 56, align: 0);
        o.Slider("volume", 660, 940, 360, sound.Volume, ui.SoundSlider);
        o.Label($"Best score {ScoreController.Instance?.HighScore}", 540, 1062, 48);
        bool leaving = false;
        void Leave(Action how) { if (!leaving) { leaving = true; how(); } }
        o.Pill("Go on", 540, 1190, 720, 150, Pal.Fern, () => Leave(() => { ui.HandlePlayButtonOnPauseCanvas(); panel.Close(); }), Kit.Play, 76, "go on").Shortcut = Key.Escape;
        o.IconButton("home", 258, 1378, 76, Pal.Sky, Kit.Home, () => Leave(ui.gameManager.HomeToMain));
        o.Pill("Start again", 640, 1378, 520, 140, Pal.Tangerine, () => Leave(ui.HandleRestartButton), Kit.Retry, 56, "restart");
        Links(o, ui);
    });

    /// <summary>Below the board, a button for each page that has an address.</summary>
    static void Links(SceneObject o, UiController ui)
    {
        const int inRow = 3;
        (string Text, string Address, Action Open)[] all = [("Rate", AppInfo.PLAYSTORE_LINK, ui.RateApp), ("More games", AppInfo.PLAYSTORE_HOMEPAGE, Utilities.ShowMoreGames),
            ("Write to us", AppInfo.SUPPORT_EMAIL, ui.ContactUs), ("Facebook", AppInfo.FACEBOOK_LINK, ui.OpenFacebookPage), ("Twitter", AppInfo.TWITTER_LINK, ui.OpenTwitterPage)];
        var rows = all.Where(l => l.Address != "").Chunk(inRow).ToArray();
        for (int y = 0; y < rows.Length; y++)
            for (int x = 0; x < rows[y].Length; x++)
                o.Pill(rows[y][x].Text, 540 + (x - (rows[y].Length - 1) / 2f) * 330, 1620 + y * 140, 306, 110, Pal.Sky, rows[y][x].Open, size: 40);
    }

    static Toggle Row(SceneObject o, string name, float y, bool on, Action<bool> changed)
    {
        o.Label(name, 200, y, 56, align: 0);
        return o.Toggle(name, 792, y, on, changed);
    }
}
