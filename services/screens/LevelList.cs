/*
 * Builds one page of level buttons at a time inside a pausing panel and hands a pressed open level
 * to the caller's callback. Show fills in the counts and the callback, which OnCreated needs to
 * pick the first page. Arrows and keys all go through Turn, which keeps the page in range, and
 * then Fill, which rebuilds the buttons. The list doesn't close itself after a choice; leading on
 * is left to the callback.
 */
using SkiaSharp;

namespace Tessarine.Services;

/// <summary>The levels of a game in pages of twenty: won, the next one, and those still closed.</summary>
public sealed class LevelList : Component
{
    const int Columns = 4, Rows = 5, Page = Columns * Rows;
    const float Left = 150, Width = 780, Pitch = Width / Columns, Top = 420, RowPitch = 196, Size = 164;

    int count, done, page;
    Action<int> choose = _ => { };
    SceneObject? shown;
    Label number = null!;
    Button back = null!, on = null!;
    bool leaving;

    /// <param name="done">Levels that are won; the one after them is open, too.</param>
    /// <param name="choose">Gets the number of the pressed level, from 1, and leads there.</param>
    public static Panel Show(Scene scene, int count, int done, Action<int> choose, string title = "Levels") => Panel.Show(scene, "level list", panel =>
    {
        var o = panel.Object;
        o.Board(new(90, 250, 990, 1640), title, Pal.Sky);
        o.IconButton("close", 946, 266, 60, Pal.Cherry, Kit.Close, () => panel.Close());
        o.Add<LevelList>(l => (l.count, l.done, l.choose) = (count, done, choose));
    }).Pause();

    protected override void OnCreated()
    {
        // Opens at the next level to play; the clamp keeps a finished list on its last page. With
        // 45 levels, 20 won gives page 1, and 45 won gives 44 / 20 = 2.
        page = Math.Clamp(done, 0, count - 1) / Page;
        number = Object.Label("", 540, 1530, 54);
        back = Object.IconButton("page back", 250, 1530, 64, Pal.Sky, Kit.Back, () => Turn(-1)).Shortcuts(Key.Left, Key.PageUp);
        on = Object.IconButton("page on", 830, 1530, 64, Pal.Sky, Kit.Forth, () => Turn(1)).Shortcuts(Key.Right, Key.PageDown);
        Fill(0);
    }

    /// <summary>
    /// Index of the last page, from 0: 40 levels give 1, 41 give 2.
    /// </summary>
    int Last => (count - 1) / Page;

    protected override void OnStep()
    {
        // Home and End count only while this panel is the last of the open ones.
        if (Panel.OpenIn(Scene).LastOrDefault()?.Object != Object) return;
        if (Input.IsPressed(Key.Home)) Turn(-page);
        if (Input.IsPressed(Key.End)) Turn(Last - page);
    }

    void Turn(int by)
    {
        if (by == 0 || page + by < 0 || page + by > Last) return;
        page += by;
        Fill(Math.Sign(by));
    }

    /// <summary>
    /// The sign of from is the side the new page slides in from; 0 shows it at once.
    /// </summary>
    void Fill(int from)
    {
        shown?.Destroy();
        number.Text = $"{page + 1} / {Last + 1}";
        (back.Ready, on.Ready) = (page > 0, page < Last);
        shown = Object.Add("page", from * 60, 0, o =>
        {
            for (int i = 0; i < Page && page * Page + i < count; i++)
            {
                int level = page * Page + i + 1;
                // With 7 won, level 8 is open and 9 is closed.
                bool won = level <= done, open = level <= done + 1;
                var hue = won ? Pal.Fern : open ? Pal.Honey : Pal.Cream;
                var button = o.Button($"level {level}", Left + Pitch * (i % Columns + .5f), Top + RowPitch * (i / Columns + .5f), Kit.Box(0, 0, Size, Size), $"level {level} {hue.Name}", (c, press) =>
                {
                    using var p = Kit.Block(0, 0, Size, Size, 44);
                    Kit.Toy(c, p, hue, 14, press);
                    float y = 14 * press;
                    if (open) Kit.Title(c, $"{level}", 0, y, 66, SKColors.White, SKColors.White, Kit.Deep(hue));
                    else Kit.Text(c, $"{level}", 0, y, 60, Pal.Cream.Shadow.A(.6f));
                }, () => { });
                // Set after creation because the handler needs the button itself to refuse a
                // press.
                button.Clicked = () =>
                {
                    if (!open) { button.Refuse(); return; }
                    if (leaving) return;
                    // Never reset, so a second press can't call choose again.
                    leaving = true;
                    choose(level);
                };
            }
        });
        if (from != 0) { shown.Alpha = 0; shown.FadeTo(1, .12f).Unscaled(); shown.MoveXTo(0, .16f).Eased(Eases.OutQuad).Unscaled(); }
    }
}
