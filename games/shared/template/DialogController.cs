/*
 * Keeps a scene's dialogs on a stack whose top is the current one. Dialogs are built by type from
 * baseDialogs or from a title and a text, then go to the overload that takes a dialog, which deals
 * with the one already there, pushes the new one and shows it. When that dialog closes, its
 * onDialogClosed calls back here, the stack is popped and the dialog below is shown again;
 * onDialogsClosed is raised only once the stack is empty.
 */
namespace Tessarine.Games.Template;

/// <summary>How a new dialog treats the one on the screen.</summary>
public enum DialogShow { DONT_SHOW_IF_OTHERS_SHOWING, REPLACE_CURRENT, STACK, SHOW_PREVIOUS, OVER_CURRENT }

/// <summary>The scene's dialogs: one is current, those it has covered come back when it closes.</summary>
public sealed class DialogController : Component
{
    readonly Stack<Dialog> dialogs = [];

    public static DialogController instance => Session.Current.Scene.Find<DialogController>() ?? Session.Current.Scene.Stage.Add("dialogs").Add<DialogController>();

    /// <summary>Makes the game's dialogs, each still closed.</summary>
    public Dictionary<DialogType, Func<Scene, Dialog>> baseDialogs { get; } = new()
    {
        [DialogType.QuitGame] = scene =>
        {
            var quit = YesNoDialog.Build(scene, "Quit", "Back to all games?");
            quit.onYesClick = HomeBtnScript.Home;
            return quit;
        },
    };
    public Dialog? current { get; private set; }
    public Action? onDialogsOpened { get; set; }
    public Action? onDialogsClosed { get; set; }

    public bool IsDialogShowing() => current != null;
    public bool IsDialogShowing(DialogType type) => current?.dialogType == type;
    public void CloseCurrentDialog() => current?.Close();
    public void CloseDialog(DialogType type) { if (IsDialogShowing(type)) current!.Close(); }

    /// <summary>Nothing when the game has no such dialog, or another one stays.</summary>
    public Dialog? ShowDialog(DialogType type, DialogShow option = DialogShow.DONT_SHOW_IF_OTHERS_SHOWING)
    {
        if (!baseDialogs.TryGetValue(type, out var make)) return null;
        // Tested before make runs, so a refused type is not built at all; the overload that takes
        // a finished dialog has to discard it instead.
        if (current != null && option == DialogShow.DONT_SHOW_IF_OTHERS_SHOWING) return null;
        var dialog = make(Scene);
        dialog.dialogType = type;
        ShowDialog(dialog, option);
        return dialog;
    }

    public void ShowYesNoDialog(string title, string content, Action? yes, Action? no = null, DialogShow option = DialogShow.DONT_SHOW_IF_OTHERS_SHOWING)
    {
        var dialog = YesNoDialog.Build(Scene, title, content);
        (dialog.dialogType, dialog.onYesClick, dialog.onNoClick) = (DialogType.YesNo, yes, no);
        ShowDialog(dialog, option);
    }

    public void ShowOkDialog(string title, string content, Action? ok = null, DialogShow option = DialogShow.DONT_SHOW_IF_OTHERS_SHOWING)
    {
        var dialog = OkDialog.Build(Scene, title, content);
        (dialog.dialogType, dialog.onOkClick) = (DialogType.Ok, ok);
        ShowDialog(dialog, option);
    }

    public void ShowDialog(Dialog dialog, DialogShow option = DialogShow.DONT_SHOW_IF_OTHERS_SHOWING)
    {
        if (current is { } old)
            switch (option)
            {
                case DialogShow.DONT_SHOW_IF_OTHERS_SHOWING: dialog.Discard(); return;
                // it leaves the stack first, so it never comes back, and what it covers stays covered
                case DialogShow.REPLACE_CURRENT: current = null; dialogs.Pop(); old.Close(); break;
                case DialogShow.STACK: old.Hide(); break;
            }
        current = dialog;
        // A returning dialog is still on the stack and still subscribed, so pushing it again would
        // leave a duplicate. After A, then B with STACK, the stack holds A and B; closing B pops
        // it, and A returns as the only entry.
        if (option != DialogShow.SHOW_PREVIOUS)
        {
            dialog.onDialogClosed += OnOneDialogClosed;
            dialogs.Push(dialog);
        }
        // Returns at once for a dialog that is still showing, such as one left open beneath
        // another by OVER_CURRENT.
        dialog.Show();
        onDialogsOpened?.Invoke();
    }

    void OnOneDialogClosed(Dialog dialog)
    {
        // REPLACE_CURRENT clears current before it closes the old dialog, so that callback ends
        // here; otherwise it would pop a second entry and bring back the dialog below.
        if (dialog != current) return;
        current = null;
        dialogs.Pop();
        if (dialogs.TryPeek(out var below)) ShowDialog(below, DialogShow.SHOW_PREVIOUS);
        else onDialogsClosed?.Invoke();
    }
}
