/*
 * Puts this game's builders into the dialog controller's table and defines two of the dialogs. A
 * builder only makes the dialog; what happens on opening and closing is in Show and Close. The
 * pause dialog stands in for a panel that it opens and closes along with itself, while the present
 * pays its rubies on closing.
 */
using Tessarine.Games.Template;

namespace Tessarine.Games.Words.LetterDish;

/// <summary>The dialogs that the game adds to those of the template.</summary>
static class DishDialogs
{
    /// <summary>
    /// Sets entries by key, so a builder that already stood under one of these types is replaced.
    /// It needs a controller that exists.
    /// </summary>
    public static void Install(DialogController dialogs)
    {
        dialogs.baseDialogs[DialogType.Pause] = PauseDialog.Build;
        dialogs.baseDialogs[DialogType.HowtoPlay] = HowTo;
        dialogs.baseDialogs[DialogType.ExtraWord] = ExtraWordDialog.Build;
        dialogs.baseDialogs[DialogType.RewardedVideo] = RewardedVideoDialog.Build;
        dialogs.baseDialogs[DialogType.Win] = WinDialog.Build;
    }

    static Dialog HowTo(Scene scene) => OkDialog.Build(scene, "How to play", "Draw through the letters to spell the hidden words. You can type them, too!");
}

/// <summary>The house's pause panel, in its place among the dialogs.</summary>
public sealed class PauseDialog : Dialog
{
    Panel? house;

    /// <summary>
    /// Only a bare object: the panel that the player sees is made in Show.
    /// </summary>
    public static Dialog Build(Scene scene) => scene.Stage.Add("pause dialog").Add<PauseDialog>();

    public override void Show()
    {
        base.Show();
        house = PausePanel.Show(Scene, links: [new("Levels", OnMenuClick), new("How to play", OnHowToPlayClick)], home: OnQuitClick);
        // Without a panel there is nothing to see or to tap, so the dialog closes at once.
        // Otherwise it goes when the panel closes.
        if (house == null) Close(); else house.Closed += Close;
    }

    public override void Close()
    {
        house?.Close();
        base.Close();
    }

    public void OnContinueClick() => Close();
    public void OnShareClick() => Close();
    /// <summary>
    /// Does nothing unless the dialog is showing, so a late tap can't load the scene.
    /// </summary>
    public void OnMenuClick() { if (isShowing) Session.Load(DishScenes.Levels); }
    public void OnQuitClick() => HomeBtnScript.Home();
    public void OnHowToPlayClick() { if (isShowing) DialogController.instance.ShowDialog(DialogType.HowtoPlay, DialogShow.REPLACE_CURRENT); }
}

/// <summary>Rubies as a present. Whatever closes it, they are the player's.</summary>
public sealed class RewardedVideoDialog : Dialog
{
    Label amountText = null!;
    Paragraph messageText = null!;
    int amount;

    public static Dialog Build(Scene scene) => Make<RewardedVideoDialog>(scene, "reward dialog", (d, o) =>
    {
        o.Board(new(110, 600, 970, 1340), "A present", Pal.Guava);
        d.amountText = o.Title("", 540, 850, 130);
        d.messageText = o.Paragraph("", 540, 1000, 52, 720);
        o.Pill("Claim", 540, 1200, 520, 150, Pal.Fern, d.Claim, size: 76);
    });

    /// <summary>
    /// To be called after Build, which leaves both texts empty and the amount at 0; closed like
    /// that, the dialog pays nothing.
    /// </summary>
    public void SetAmount(int rubies)
    {
        amount = rubies;
        (amountText.Text, messageText.Text) = ($"{rubies}", $"You got {rubies} free rubies");
    }
    public void Claim() => Close();

    public override void Close()
    {
        // Paid here and not in Claim, so that the close button isn't the only way to get it. The
        // amount is then set to 0: after SetAmount(5) the first Close credits 5 and a second one
        // nothing.
        if (isShowing && amount > 0) CurrencyController.CreditBalance(amount);
        amount = 0;
        base.Close();
    }
}
