/*
 * Explains a new obstacle on a modal-like panel, drawn from the title, text lines and small scene
 * that each concrete lesson supplies. The controller calls StartTut, which leads to Open at once
 * for the bomb and after a short delay for the lock. The OK button calls the controller's NextTut,
 * which asks IsCanShowTut again, closes the panel through IsCanEndTut and then stores the lesson
 * as done. The panel field is the only state: null means nothing is shown.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>A panel that shows a new obstacle and says what to do about it. Its button ends the lesson.</summary>
public abstract class ObstacleLesson : TutorialBase
{
    static readonly SKRect Board = new(130, 560, 950, 1330);
    Panel? panel;

    protected abstract string Title { get; }
    protected abstract string[] Lines { get; }
    /// <summary>
    /// Draws around 0,0; Open moves that point to 540, 800.
    /// </summary>
    protected abstract Action<SKCanvas> Scene { get; }

    protected void Open()
    {
        // A second call while the panel is up changes nothing.
        if (panel != null) return;
        panel = Panel.Show(controller.Scene, "obstacle lesson", p =>
        {
            var o = p.Object;
            o.Show(new($"lesson {Title}", new(90, 440, 990, 1400), c =>
            {
                Kit.Panel(c, Board);
                Kit.Plaque(c, Title, 540, 560, 560, Pal.Honey, 84);
                using (var well = Kit.Block(540, 800, 620, 270, 60)) Kit.Well(c, well, RackArt.Inside, 10);
                c.Save();
                c.Translate(540, 800);
                Scene(c);
                c.Restore();
                for (int i = 0; i < Lines.Length; i++) Kit.Text(c, Lines[i], 540, 1000 + i * 68, 50, Pal.Ink.Lip);
            }));
            var end = o.Pill("OK", 540, 1230, 520, 150, Pal.Fern, controller.NextTut, size: 84, name: "btnEndTut");
            (end.Object.Order, end.Shortcut) = (1, Key.Escape);
        });
    }

    /// <summary>
    /// Clearing the field lets Open show the panel again. With no panel up it still returns true,
    /// so the controller can advance.
    /// </summary>
    public override bool IsCanEndTut()
    {
        panel?.Close();
        panel = null;
        return true;
    }

    /// <summary>A nut with an obstacle beside a plain one.</summary>
    protected static void Nuts(SKCanvas c, int left, int right, Action<SKCanvas> onLeft, Action<SKCanvas> onRight)
    {
        // Save and Restore keep the shifts apart: without them the right nut would land at -130 +
        // 130 = 0 instead of 130.
        foreach (var (x, colour, more) in new[] { (-130, left, onLeft), (130, right, onRight) })
        {
            c.Save();
            c.Translate(x, -6);
            NutArt.Resting(colour, true).Paint(c);
            more(c);
            c.Restore();
        }
    }

    protected static void Place(SKCanvas c, Picture p, float x, float y)
    {
        c.Save();
        c.Translate(x, y);
        p.Paint(c);
        c.Restore();
    }
}

public sealed class Tutorial_Extra_Boom_Step_1 : ObstacleLesson
{
    public override string nameTut => "Tutorial_Extra_Boom_Step_1";
    protected override string Title => "Bomb";
    protected override string[] Lines => ["Each move counts it down.", "Finish its colour in time!"];
    /// <summary>
    /// Both nuts have colour 0, so only the bomb tells them apart.
    /// </summary>
    protected override Action<SKCanvas> Scene => c => Nuts(c, 0, 0, _ => { }, d =>
    {
        Place(d, ObstacleArt.Bomb, 59, 30);
        Kit.Title(d, "9", 59, 34, 58, SKColors.White, Pal.Honey.Light, Pal.Ink.Shadow, rim: .16f, lip: .04f);
    });

    public override bool IsCanShowTut() => !UseProfile.IsShowTutExtralBoom && base.IsCanShowTut();
    public override void StartTut() => Open();
}

public sealed class Tutorial_Extra_Lock_Step_1 : ObstacleLesson
{
    const float ShowAfter = .7f;
    public override string nameTut => "Tutorial_Extra_Lock_Step_1";
    protected override string Title => "Lock";
    protected override string[] Lines => ["This piece can't move.", "Finish the colour of its key!"];
    /// <summary>
    /// The lock body takes colour 2, that of the right nut with the key, not colour 6 of the nut it
    /// holds.
    /// </summary>
    protected override Action<SKCanvas> Scene => c => Nuts(c, 6, 2, d =>
    {
        Place(d, ObstacleArt.Chain, 0, 0);
        Place(d, ObstacleArt.LockBow, 56, 30);
        Place(d, ObstacleArt.LockBody(2), 56, 30);
    }, d => Place(d, ObstacleArt.Key, 50, 30));

    public override bool IsCanShowTut() => !UseProfile.IsShowTutExtralLock && base.IsCanShowTut();
    /// <summary>
    /// The pending check keeps a repeated start within the .7 delay from queuing Open twice.
    /// </summary>
    public override void StartTut() { if (!controller.IsPending(Open)) controller.Call(Open, ShowAfter); }
}
