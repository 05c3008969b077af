/*
 * Shows a dialog with a title, a message and one or two answers. Setup opens it, and the caller
 * then picks one of the AddMessage methods, which sets the texts, arranges the buttons and binds
 * their actions. A pressed answer closes the box and then runs its action; the cross runs its
 * action and then closes. Closing ends in DoClose, which calls moreActionOff at once and
 * actionHide after the shrink.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>Asks a question with one or two answers.</summary>
public sealed class ConfirmBox : BaseBox
{
    const float ShrinkTime = .5f, ButtonsY = 1250, Width = 340;

    Plaque titleText = null!;
    Label messegerText = null!;
    public AnswerButton yesBtn { get; private set; } = null!;
    public AnswerButton noBtn { get; private set; } = null!;
    public Button closeBtn { get; private set; } = null!;
    /// <summary>
    /// The first two stay set after they run and are called again next time; actionHide is dropped
    /// once used.
    /// </summary>
    public Action? moreActionOff, actionCloseButton, actionHide;

    public string Title => titleText.Text;
    public string Message => messegerText.Text;

    public static ConfirmBox Setup()
    {
        var box = Popups.Keep<ConfirmBox>();
        box.Show();
        return box;
    }

    internal override void Lay(SceneObject o)
    {
        titleText = BoxArt.Board(o, 660, 1400, "", Pal.Sky);
        Tess.Add(o, 540, 900, 100, Mood.Happy);
        messegerText = o.Label("", 540, 1080, 56);
        messegerText.MaxWidth = 760;
        noBtn = AnswerButton.Add(o, "noBtn", 345, Pal.Sky);
        yesBtn = AnswerButton.Add(o, "yesBtn", 735, Pal.Fern);
        closeBtn = o.IconButton("closeBtn", 946, 676, 60, Pal.Cherry, Kit.Close, Live(() => { actionCloseButton?.Invoke(); Close(); }));
    }

    public void AddMessageYesNo(string str, string message, Action? actionYes, Action? actionNo, string stringYes = "", string stringNo = "")
    {
        Say(str, message, hasClose: false);
        Answer(yesBtn, actionYes, stringYes == "" ? "Yes" : stringYes, 735, default);
        // Escape answers no here, as the cross is hidden.
        Answer(noBtn, actionNo, stringNo == "" ? "No" : stringNo, 345, Key.Escape);
    }

    public void AddMessageYes(string str, string message, Action? actionYes) => OnlyYes(str, message, actionYes, hasClose: false);
    public void AddMessageYesHasCloseBtn(string str, string message, Action? actionYes) => OnlyYes(str, message, actionYes, hasClose: true);

    void OnlyYes(string str, string message, Action? actionYes, bool hasClose)
    {
        Say(str, message, hasClose);
        // The lone button stands at 540, midway between 345 and 735, and takes Escape only when
        // there is no cross.
        Answer(yesBtn, actionYes, yesBtn.Text, 540, hasClose ? default : Key.Escape);
        noBtn.Object.SetActive(false);
    }

    void Say(string title, string message, bool hasClose)
    {
        (titleText.Text, messegerText.Text) = (title, message);
        closeBtn.Object.SetActive(hasClose);
    }

    void Answer(AnswerButton button, Action? act, string text, float x, Key shortcut)
    {
        button.Object.SetActive(true);
        button.Object.X = x;
        // Closing first lets the action open this same box with a new question, which a later
        // Close would shut again.
        button.Say(text, Live(() => { Close(); act?.Invoke(); }), shortcut);
    }

    public override void DoClose()
    {
        base.DoClose();
        moreActionOff?.Invoke();
        // the panel shrinks away by itself; whoever waits for the end hears of it once
        Object.Rest(ShrinkTime).Unscaled().Then(() =>
        {
            // Cleared before the call, so a handler can set a new actionHide without losing it.
            var hidden = actionHide;
            actionHide = null;
            hidden?.Invoke();
        });
    }

    /// <summary>A pill whose text can change.</summary>
    public sealed class AnswerButton : Component
    {
        Button button = null!;
        Hue hue;
        public string Text { get; private set; } = "";

        internal static AnswerButton Add(SceneObject parent, string name, float x, Hue hue)
        {
            AnswerButton made = null!;
            parent.Add(name, x, ButtonsY, o =>
            {
                var b = o.Add<Button>(b => b.Area = Kit.Box(0, 0, Width, 150));
                made = o.Add<AnswerButton>(a => (a.button, a.hue) = (b, hue));
            });
            // Gives the button a text from the start, which OnlyYes reuses.
            made.Say("Yes", () => { }, default);
            return made;
        }

        internal void Say(string text, Action clicked, Key shortcut)
        {
            Text = text;
            // Long texts shrink to fit 340 - 70 = 270 units: one 3 wide at size 1 stays at 72, one
            // 6 wide gets 45. The floor of .1 avoids dividing by zero.
            float size = MathF.Min(72, (Width - 70) / MathF.Max(.1f, Kit.TitleWidth(text, 1)));
            (button.Key, button.Shortcut, button.Face, button.Clicked) = ($"answer {text} {hue.Name}", shortcut, (c, press) => Kit.Pill(c, text, button.Area, hue, press, size), clicked);
            button.Refresh();
        }
    }
}
