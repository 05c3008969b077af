using Tessarine.Common;

namespace Tessarine.Services;

/// <summary>
/// The second button of an end panel: a way to go on. <paramref name="Ask"/> gets the call that closes the panel and goes on;
/// it is made only when the player's answer is yes, so that a refused reward leaves him where he was.
/// </summary>
public sealed record SecondWay(string Text, Action<Action> Ask, Sign? Icon = null)
{
    /// <summary>For a rewarded pause: <paramref name="granted"/> runs once the panel has closed.</summary>
    public static SecondWay Rewarded(Component asker, string text, string placement, Action granted) =>
        new(text, close => Rewards.Ask(asker, placement, () => { close(); granted(); }), Kit.Play);
}

public readonly record struct FinalScore(int Score, int Best, bool IsRecord);

/// <summary>The end of a lost level or an endless round: Tess comforts, one button tries again.</summary>
public static class LosePanel
{
    /// <summary>Heights of the rows from above: plaque and face, score, note, bar, way to go on, buttons with the lower margin, skip, link.</summary>
    const float Face = 545, ScoreRow = 256, NoteRow = 100, BarRow = 112, SecondRow = 214, Buttons = 253, SkipRow = 153, LinkRow = 147;

    /// <summary>
    /// Shows the panel. <paramref name="progress"/> fills the bar (how near it was); <paramref name="score"/>
    /// shows what an endless round has brought; <paramref name="link"/> is a small way elsewhere, such as a shop.
    /// <paramref name="prize"/>, some 280 units wide, stands beside Tess: the best that was made.
    /// </summary>
    public static void Show(Scene scene, string title, string note, Action retry, float? progress = null, Action? home = null, SecondWay? second = null,
        FinalScore? score = null, (string Text, Action Act)? link = null, Picture? prize = null)
    {
        bool leaving = false;
        void Leave(Panel panel, Action how)
        {
            if (leaving) return;
            leaving = true;
            how();
            // a game that goes on in the same scene has no use for the panel any more
            if (!scene.Session.IsLoading && LoadingOnHomeBtn.instance is not { IsOnTheWay: true }) panel.Close();
        }
        if (LoadingOnHomeBtn.instance is { IsOnTheWay: true }) return;
        Panel.Show(scene, "lose panel", panel =>
        {
            bool record = score is { IsRecord: true };
            bool goesOn = second != null && score != null;
            panel.Session.Play(record ? Sounds.Record : Sounds.Lose);
            var o = panel.Object;
            float y = 1000 - Height() / 2, top = y;
            var board = o.Add("board");
            var tess = Tess.Add(o, prize == null ? 540 : 370, top + 390, 130, record ? Mood.Joy : score == null ? Mood.Sad : Mood.Happy).Object;
            tess.Turn = -5;
            tess.TurnTo(5, 1.2f).Loop().Unscaled();
            if (prize != null) o.Add("prize", 700, top + 375, p =>
            {
                p.Scale = new(.01f);
                p.Show(prize);
                p.ScaleTo(1, .3f).After(.25f).Eased(Eases.OutBack).Unscaled();
            });
            y += Face;
            if (score is { } s) { Score(o, y + 88, s); y += ScoreRow; }
            if (note != "") { o.Label(note, 540, y + 47, 58).MaxWidth = 760; y += NoteRow; }
            if (progress is { } p) { o.Add("bar").Add<ProgressBar>(b => (b.Area, b.Value) = (new(210, y + 3, 870, y + 77), p)); y += BarRow; }
            // a way on in the same round comes first; a level that was lost is meant to be tried again, and skipping it is only offered
            if (goesOn) Second(94, 720, 160, SecondRow, Pal.Fern, 64);
            o.IconButton("home", 258, y + 111, 88, Pal.Sky, Kit.Home, () => Leave(panel, home ?? LevelFinishEvents.GoHome)).Shortcut = Key.Escape;
            o.Pill(score == null ? "Try again" : "Again", 640, y + 111, 520, 176, second == null && score != null ? Pal.Fern : Pal.Tangerine,
                () => Leave(panel, retry), Kit.Retry, 64, "retry").IsMain = !goesOn;
            y += Buttons;
            if (!goesOn) Second(52, 480, 110, SkipRow, Pal.Sky, 50);
            if (link is { } l) { o.Pill(l.Text, 540, y + 49, 420, 104, Pal.Sky, () => { if (!leaving) l.Act(); }, size: 46, name: "link"); y += LinkRow; }
            board.Board(new(110, top + 100, 970, y));
            o.Add("plaque", 540, top + 100).Show(new($"plaque lose {title}", Kit.Box(0, 0, 680, 200),
                c => Kit.Plaque(c, title, 0, 0, 640, Pal.Grape, MathF.Min(92, 540 / MathF.Max(1, Kit.TitleWidth(title, 1))))));

            void Second(float middle, float width, float height, float row, Hue hue, float size)
            {
                if (second is not { } way) return;
                o.Pill(way.Text, 540, y + middle, width, height, hue, () =>
                {
                    if (!leaving) way.Ask(() => { if (leaving) return; leaving = true; panel.Close(); });
                }, way.Icon, size, "second");
                y += row;
            }
        });

        float Height() => Face + (score == null ? 0 : ScoreRow) + (note == "" ? 0 : NoteRow) + (progress == null ? 0 : BarRow)
            + (second == null ? 0 : score == null ? SkipRow : SecondRow) + Buttons + (link == null ? 0 : LinkRow);
    }

    static void Score(SceneObject o, float y, FinalScore s)
    {
        const float count = .5f;
        var number = o.Label("0", 540, y - 6, 132, name: "score");
        number.MaxWidth = 760;
        o.Change(count, t => number.Text = $"{(int)MathF.Round(s.Score * t):N0}").Unscaled();
        string best = s.IsRecord ? "New best!" : $"Best {s.Best:N0}";
        o.Add("best", 540, y + 112, b =>
        {
            float half = Kit.TextWidth(best, 54) / 2;
            b.Show(new($"best {best}", Kit.Box(0, 0, 2 * half + 200, 100), c =>
            {
                Signs.Crown(c, -half - 20, -2, 32);
                Kit.Text(c, best, 38, 0, 54, s.IsRecord ? Pal.Tangerine.Lip : Pal.Ink.Lip);
            }));
            if (s.IsRecord) b.Punch(.2f, .5f).After(count).Unscaled();
        });
    }
}
