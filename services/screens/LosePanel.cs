namespace Tessarine.Services;

/// <summary>The end of a lost level: Tess comforts, one button tries again.</summary>
public static class LosePanel
{
    const float Pause = .5f;
    /// <summary>From the first sight of the buttons until they can be pressed.</summary>
    const float Grace = .35f;

    /// <summary>
    /// Shows the panel after a short pause. <paramref name="progress"/> fills the bar (how near it was);
    /// <paramref name="second"/> is a way to go on, such as a revival.
    /// </summary>
    public static void Show(Scene scene, string title, string note, Action retry, float? progress = null, Action? home = null, (string Text, Action Act)? second = null)
    {
        bool leaving = false;
        void Leave(Action how) { if (!leaving) { leaving = true; how(); } }
        scene.Stage.Add("lose pause").Rest(Pause).Unscaled().Then(() => Panel.Show(scene, "lose panel", panel =>
        {
            panel.Session.Play(Sounds.Lose);
            panel.Session.Mixer.Hush(1.6f);
            var o = panel.Object;
            float bottom = second == null ? 1470 : 1660;
            o.Board(new(110, 560, 970, bottom));
            o.Add("plaque").Show(new($"plaque lose {title}", new(200, 460, 880, 660), c => Kit.Plaque(c, title, 540, 560, 640, Pal.Grape, MathF.Min(92, 540 / MathF.Max(1, Kit.TitleWidth(title, 1))))));
            var tess = Tess.Add(o, 540, 840, 130, Mood.Sad).Object;
            tess.Turn = -5;
            tess.TurnTo(5, 1.2f).Loop().Unscaled();
            var line = o.Label(note, 540, 1052, 58);
            line.MaxWidth = 760;
            if (progress is { } p) o.Add("bar").Add<ProgressBar>(b => (b.Area, b.Value) = (new(210, 1108, 870, 1182), p));
            if (second is { } s) o.Pill(s.Text, 540, 1296, 720, 160, Pal.Fern, () => Leave(() => panel.Close(s.Act)), size: 64, name: "second");
            float y = bottom - 142;
            o.IconButton("home", 258, y, 88, Pal.Sky, Kit.Home, () => Leave(home ?? LevelFinishEvents.GoHome)).Shortcut = Key.Escape;
            o.Pill("Try again", 640, y, 520, 176, Pal.Tangerine, () => Leave(retry), Kit.Retry, 64, "retry");
            Cover.Lift(Cover.Add(o), Grace);
        }));
    }
}
