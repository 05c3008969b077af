namespace Tessarine.Services;

/// <summary>A button of a game's own on its pause panel: themes, shop, level list. It opens something above the panel or leads elsewhere.</summary>
public sealed record PauseLink(string Text, Action Act, Hue? Hue = null)
{
    /// <summary>The page about privacy, where the settings name one.</summary>
    public static IEnumerable<PauseLink> Privacy(Session session) =>
        session.Settings.GetText("PrivacyPolicyPage") is { Length: > 0 } page ? [new("Privacy", () => session.Platform.OpenLink(page))] : [];
}

/// <summary>What the gear opens, the same in every game: switches, the game's own ways, start again, home. Game time stands still.</summary>
public static class PausePanel
{
    const float Row = 184, Link = 148, Top = 470;
    /// <summary>A double tap is no answer to a question that it has brought up itself.</summary>
    const float ReadTime = .4f;

    /// <param name="again">Starts the level anew; without it the button stays away, and so it does when the level has been decided.</param>
    /// <param name="keeps">The board waits from visit to visit: "Start again" asks before it is given up.</param>
    public static Panel? Show(Scene scene, Action? again = null, IEnumerable<PauseLink>? links = null, IEnumerable<GameSwitch>? switches = null, Action? home = null, string title = "Paused",
        bool keeps = false)
    {
        if (Panel.OpenIn(scene).Any() || scene.Session.IsLoading || LoadingOnHomeBtn.instance is { IsOnTheWay: true }) return null;
        if (RunEnd.IsComing(scene)) again = null;
        PanelRow[] rows = [.. (scene.Find<GameSound>() ?? GameSound.Add(scene)).Rows, .. (switches ?? []).Where(s => !s.Buzzes || scene.Session.Platform.CanVibrate)];
        PauseLink[] ways = [.. links ?? []];
        int pairs = (ways.Length + 1) / 2;
        float height = 150 + rows.Length * Row + pairs * Link + 190 + 190, top = Math.Max(150, 1000 - height / 2);
        return Panel.Show(scene, "pause panel", panel =>
        {
            var o = panel.Object;
            bool left = false;
            void Leave(Action how) { if (left || panel.IsClosing) return; left = true; panel.Close(); how(); }
            o.Board(new(110, top, 970, top + height), title, Pal.Grape);
            float y = top + 220;
            foreach (var row in rows) { row.Lay(o, y); y += Row; }
            y += 10;
            for (int i = 0; i < ways.Length; i++)
            {
                var way = ways[i];
                bool wide = i == ways.Length - 1 && i % 2 == 0;
                o.Pill(way.Text, wide ? 540 : i % 2 == 0 ? 342 : 738, y - 20, wide ? 760 : 372, 118, way.Hue ?? Pal.Sky, () => { if (!left) way.Act(); }, size: 50);
                if (i % 2 == 1 || wide) y += Link;
            }
            y += 10;
            o.Pill("Go on", 540, y, 760, 166, Pal.Fern, () => panel.Close(), Kit.Play, 84, "go on").Shortcut = Key.Escape;
            y += 182;
            o.IconButton("pause home", again == null ? 540 : 236, y, 70, Pal.Sky, Kit.Home, () => Leave(home ?? HomeBtnScript.Home));
            if (again == null) return;
            Button start = null!;
            start = o.Pill("Start again", 626, y, 588, 130, Pal.Tangerine, () => { if (keeps) Ask(); else Leave(again); }, Kit.Retry, 54, "start again");

            void Ask()
            {
                double asked = scene.Session.Time.Unscaled;
                start.Object.Destroy();
                o.Pill("Give up this board?", 626, y, 588, 130, Pal.Cherry, () => { if (scene.Session.Time.Unscaled - asked > ReadTime) Leave(again); }, size: 48, name: "give up").Object.Punch(.06f).Unscaled();
            }
        }).Pause();
    }
}
