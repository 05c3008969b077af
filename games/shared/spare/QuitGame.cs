namespace Tessarine.Games.Template;

public static class QuitGame
{
    /// <summary>A game that has something to offer to whoever leaves shows that in place of the question.</summary>
    public static void ShowConfirmDialog()
    {
        var all = DialogController.instance;
        if (all.ShowDialog(DialogType.PromoteQuit, DialogShow.REPLACE_CURRENT) == null) all.ShowDialog(DialogType.QuitGame, DialogShow.REPLACE_CURRENT);
    }
}
