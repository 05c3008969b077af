/*
 * Plays the unlock sound and opens a pausing panel with the feature's title, picture and texts.
 * What follows hangs on the button: the large one closes and then calls ui.TryPress, the small one
 * ui.CloseUnlockPanel.
 */
namespace Tessarine.Games.Tiles;

/// <summary>Announces something new: its picture and two lines.</summary>
static class UnlockPanel
{
    public static void Show(UIManager ui, Feature feature)
    {
        GameAudio.inst?.PlayFeatureUnlock();
        Panel.Show(ui.Scene, "unlock panel", panel =>
        {
            var o = panel.Object;
            o.Board(new(110, 470, 970, 1440), feature.Title, Pal.Grape, 760);
            o.Add("picture", 540, 800, p =>
            {
                p.Show(new($"feature {feature.Title}", Kit.Box(0, 0, 560, 360), c =>
                {
                    using (var well = Kit.Block(0, 0, 560, 360, 60)) Kit.Well(c, well, Pal.Mix(Pal.Cream.Body, Pal.Sky.Light, .45f), 7);
                    feature.Picture(c);
                }));
            });
            o.Label(feature.Text, 540, 1052, 54).MaxWidth = 760;
            o.Label(feature.More, 540, 1122, 54).MaxWidth = 760;
            // A clock has nothing to decline: it gets no close button, and Escape joins Enter on
            // this one. For other features the second shortcut stays at its default.
            o.Pill(feature.IsClock ? "All right" : "Try it", 540, 1292, 620, 170, Pal.Fern, () => panel.Close(() => ui.TryPress(feature)), size: 84, name: "try").Shortcuts(Key.Enter, feature.IsClock ? Key.Escape : default);
            if (!feature.IsClock) o.IconButton("close", 930, 500, 58, Pal.Cherry, Kit.Close, () => panel.Close(() => ui.CloseUnlockPanel(feature)));
        }).Pause();
    }
}
