/*
 * Tests the template that games share: stored values, coins and stars, dialogs, notices, sound
 * switches and small helpers. Except for the last test, each begins with Open, whose stage holds a
 * Controller with known rules, and then calls the static classes. What CPlayerPrefs writes can be
 * seen, in its stored form, in the stage's Session.Progress.
 */
using Tessarine.Common;
using Tessarine.Engine.Testing;
using Tessarine.Games.Template;
using Tessarine.Services;
using Toast = Tessarine.Games.Template.Toast;

namespace Tessarine.Tests.Games.Shared;

public class TemplateTests
{
    /// <summary>
    /// The checks below rest on these numbers: a debit of 1001 is one too many, and a notice that
    /// would wait 5 seconds is given up after 4.
    /// </summary>
    sealed class Controller : BaseController { protected override TemplateRules rules { get; } = new() { Coins = 1000, NoticePatience = 4 }; }

    static Stage Open() => Stage.Of(scene => scene.Stage.Add("controller").Add<Controller>());

    [Fact]
    public void ValuesComeBackAndStandNowhereInTheClear()
    {
        using var stage = Open();
        CPlayerPrefs.SetString("name", "Größe|1");
        CPlayerPrefs.SetDouble("time", 1234.5678);
        CPlayerPrefs.SetBool("on", false);
        Assert.Equal(("Größe|1", 1234.5678, false, true), (CPlayerPrefs.GetString("name"), CPlayerPrefs.GetDouble("time"), CPlayerPrefs.GetBool("on", true), CPlayerPrefs.GetBool("missing", true)));
        Assert.DoesNotContain("1234", stage.Session.Progress.GetText("time"));
        // The array is built before the first Set, so its last entry still comes from the good
        // value. It differs only in the last four characters, and even that must lead to the
        // default.
        foreach (string spoilt in new[] { "", "abc", "7", stage.Session.Progress.GetText("name")[..^4] + "AAAA" })
        {
            stage.Session.Progress.Set("name", spoilt);
            Assert.Equal("as ever", CPlayerPrefs.GetString("name", "as ever"));
        }
        // without its key nothing can be read, and play goes on
        stage.Store.Common.Delete("template_cipher_key");
        CPlayerPrefs.SetInt("n", 5);
        Assert.Equal(5, CPlayerPrefs.GetInt("n"));
    }

    [Fact]
    public void ListsOfTextsKeepTheirEntriesAndRefuseWhatDoesNotFit()
    {
        using var stage = Open();
        // The entries hold a bar, nothing at all and a letter outside ASCII, so neither the
        // lengths nor the separator may be confused by content.
        Assert.True(CryptoPlayerPrefsX.SetStringArray("list", ["10|", "", "é"]));
        Assert.Equal(["10|", "", "é"], CryptoPlayerPrefsX.GetStringArray("list"));
        Assert.False(CryptoPlayerPrefsX.SetStringArray("list", []));
        Assert.False(CryptoPlayerPrefsX.SetStringArray("list", [new string('x', 256)]));
        // A refused list leaves the stored one as it was, with its three entries.
        Assert.Equal(3, CryptoPlayerPrefsX.GetStringArray("list").Length);
        CPlayerPrefs.SetString("list", "no bar");
        Assert.Empty(CryptoPlayerPrefsX.GetStringArray("list"));
    }

    [Fact]
    public void CoinsAreNeverOverdrawnAndStarsNeverLost()
    {
        using var stage = Open();
        int changes = 0;
        CurrencyController.onBalanceChanged += () => changes++;
        Assert.False(CurrencyController.DebitBalance(1001));
        Assert.True(CurrencyController.DebitBalance(400));
        // 600 coins are left, and adding int.MaxValue would overflow; the balance stops at the
        // maximum instead. The refused debit raised no event, so two changes are counted.
        CurrencyController.CreditBalance(int.MaxValue);
        Assert.Equal((int.MaxValue, 2), (CurrencyController.GetBalance(), changes));
        LevelController.SetNumStar(3, 2);
        LevelController.SetNumStar(3, 1);
        Assert.Equal(2, LevelController.GetNumStar(3));
    }

    [Fact]
    public void ACoveredDialogComesBackAndAReplacedOneDoesNot()
    {
        using var stage = Open();
        var all = DialogController.instance;
        int opened = 0, closed = 0;
        (all.onDialogsOpened, all.onDialogsClosed) = (() => opened++, () => closed++);
        all.ShowOkDialog("One", "first");
        // Without an option a dialog is dropped while another is open.
        all.ShowOkDialog("Two", "stays away");
        stage.Run(.5f);
        Assert.Single(stage.All<OkDialog>());
        all.ShowYesNoDialog("Three", "on top", null, option: DialogShow.STACK);
        stage.Run(.5f);
        // Three gives way to Four, while One stays covered below. Nothing counts as closed until
        // the last dialog has gone.
        all.ShowOkDialog("Four", "instead", option: DialogShow.REPLACE_CURRENT);
        stage.Run(.5f);
        Assert.Equal(0, closed);
        // what the replaced one had covered stays covered
        Assert.Single(Panel.OpenIn(stage.Scene));
        // Escape closes only the uppermost
        stage.Session.Input.KeyDown(Key.Escape);
        // The key stays down for the whole half second, so one press must not go on to close the
        // dialog that comes back.
        stage.Run(.5f);
        stage.Session.Input.KeyUp(Key.Escape);
        Assert.True(all.IsDialogShowing(DialogType.Ok));
        Assert.Equal(0, closed);
        stage.Press("OK");
        stage.Run(.5f);
        Assert.Equal((false, 1), (all.IsDialogShowing(), closed));
        Assert.Empty(stage.All<Dialog>());
        Assert.False(stage.Session.Time.IsHeld);
    }

    [Fact]
    public void NoticesWaitForOneAnother()
    {
        using var stage = Open();
        Toast.instance.ShowMessage("one", .5f);
        Toast.instance.ShowMessage("two", .5f);
        // The first notice's half second is long over, so the second was kept waiting and not
        // lost.
        stage.Run(1.2f);
        Assert.True(Toast.instance.isShowing);
        stage.Run(3);
        Assert.False(Toast.instance.isShowing);
        // what has waited too long is never shown
        Toast.instance.ShowMessage("long", 5);
        Toast.instance.ShowMessage("late", 5);
        // "late" would have to wait 5 seconds for "long", beyond the patience of 4, so nothing
        // follows once "long" has gone.
        stage.Run(6.2f);
        Assert.False(Toast.instance.isShowing);
    }

    [Fact]
    public void ThePausePanelTurnsTheGamesOwnSwitches()
    {
        using var stage = Open();
        Music.Play(Tunes.Words);
        var sound = stage.Find<GameSound>()!;
        foreach (bool on in new[] { false, true })
        {
            (sound.MusicOn, sound.SoundOn) = (on, on);
            // the hub and the other games hear nothing of it
            Assert.Equal((on, on, false, false), (Music.IsEnabled, Sound.IsEnabled, StaticsForEvents.isMusicOnOff, StaticsForEvents.isSoundOnOff));
            Assert.Equal((!on, !on), (stage.Session.Mixer[Bus.Music].Muted, stage.Session.Mixer[Bus.Effects].Muted));
        }
        // Switching the music off and on again keeps the tune.
        Assert.Equal(Tunes.Words, sound.Music);
    }

    [Fact]
    public void ACurveRisesToItsLeft()
    {
        // Going right with y growing downwards, left is up: the point lies 30 above the line, at
        // -30.
        Assert.InRange(CUtils.GetMiddlePoint(new(0, 0), new(100, 0), 30).Y, -30.01f, -29.99f);
        // Entries that are empty or no number are passed over.
        Assert.Equal([2, 0, 1], CUtils.BuildListFromString<int>("2|x||0|1"));
    }
}
