/*
 * Builds the pause panel over the scene and holds it paused. Switches, slider and buttons hand
 * their work to the sound controller, the UiController or the game manager, so little is decided
 * here. The three ways out share one guard, and a row of link pills is added last.
 */
using Tessarine.Services;

namespace Tessarine.Games.Sorting.Rings;

/// <summary>The game's own switches and volume, and the ways out. Game time stands still.</summary>
static class PausePanel
{
    static readonly SKRect Board = new(110, 420, 970, 1560);

    public static void Show(UiController ui) => Panel.Show(ui.Scene, "pause panel", panel =>
    {
        var o = panel.Object;
        var sound = SoundController.Instance!;
        o.Board(Board, "Paused", Pal.Grape);
        // Music counts as playing only if neither the player's switch nor the shared event flag
        // silences it.
        bool MusicPlays() => !sound.IsMusicOff() && !StaticsForEvents.isMusicOnOff;
        Toggle music = null!;
        // Set from the state read back after toggling, since the event flag can keep music off
        // whatever was pressed.
        music = o.SwitchRow(636, "Music", Pal.Grape, Kit.Note, MusicPlays(), _ => { sound.ToggleMusic(); music.Set(MusicPlays()); });
        o.SwitchRow(812, "Sound", Pal.Tangerine, Kit.Speaker, !sound.IsMuted(), _ => ui.HandleSoundButton());
        o.Label("Volume", 200, 968, 56, align: 0);
        o.Slider("volume", 660, 968, 360, sound.Volume, ui.SoundSlider);
        o.Label($"Best score {ScoreController.Instance?.HighScore}", 540, 1084, 48);
        bool leaving = false;
        // The first way out wins; a second press, say restart after home, does nothing.
        void Leave(Action how) { if (!leaving) { leaving = true; how(); } }
        o.Pill("Go on", 540, 1226, 760, 166, Pal.Fern, () => Leave(() => { ui.HandlePlayButtonOnPauseCanvas(); panel.Close(); }), Kit.Play, 84, "go on").Shortcut = Key.Escape;
        o.IconButton("home", 236, 1420, 70, Pal.Sky, Kit.Home, () => Leave(ui.gameManager.HomeToMain));
        o.Pill("Start again", 626, 1420, 588, 130, Pal.Tangerine, () => Leave(ui.HandleRestartButton), Kit.Retry, 54, "restart");
        Links(o, ui);
    }).Pause();

    /// <summary>Below the board, a button for each page that has an address.</summary>
    static void Links(SceneObject o, UiController ui)
    {
        const int inRow = 3;
        (string Text, string Address, Action Open)[] all = [("Rate", AppInfo.PLAYSTORE_LINK, ui.RateApp), ("More games", AppInfo.PLAYSTORE_HOMEPAGE, Utilities.ShowMoreGames),
            ("Write to us", AppInfo.SUPPORT_EMAIL, ui.ContactUs), ("Facebook", AppInfo.FACEBOOK_LINK, ui.OpenFacebookPage), ("Twitter", AppInfo.TWITTER_LINK, ui.OpenTwitterPage)];
        // Filtering before chunking leaves no gaps: five addresses give rows of three and two.
        var rows = all.Where(l => l.Address != "").Chunk(inRow).ToArray();
        for (int y = 0; y < rows.Length; y++)
            for (int x = 0; x < rows[y].Length; x++)
                o.Pill(rows[y][x].Text, 540 + (x - (rows[y].Length - 1) / 2f) * 330, 1620 + y * 140, 306, 110, Pal.Sky, rows[y][x].Open, size: 40);
    }
}
