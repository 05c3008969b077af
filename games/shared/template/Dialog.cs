namespace Tessarine.Games.Template;

public enum DialogType
{
    QuitGame, Pause, Settings, YesNo, Ok, Shop, InviteFriends, PromoteQuit, PromotePopup, RateGame,
    Complete, DailyGift, LevelGift, HowtoPlay, ExtraWord, Win, RewardedVideo,
}

/// <summary>A dialog of the stack. Mostly it is a panel of the house; one without a panel only keeps its place.</summary>
public class Dialog : Component
{
    public DialogType dialogType { get; internal set; }
    public Action<Dialog>? onDialogOpened { get; set; }
    public Action<Dialog>? onDialogClosed { get; set; }
    public Action? onDialogCompleteClosed { get; set; }
    /// <summary>Escape closes it, when it is the uppermost.</summary>
    public bool enableEscape { get; set; } = true;
    /// <summary>Once it has opened, a break may follow.</summary>
    public bool enableAd { get; set; }
    const float BeforeAd = .3f;
    public bool isShowing { get; private set; }
    public Panel? Panel { get; private set; }

    /// <summary>A dialog on a panel of the house, still closed; <paramref name="build"/> fills it.</summary>
    public static T Make<T>(Scene scene, string name, Action<T, SceneObject> build, bool pauses = true) where T : Dialog, new()
    {
        T made = null!;
        var panel = Panel.Keep(scene, name, p => { made = p.Object.Add<T>(); made.Panel = p; build(made, p.Object); });
        made.pauses = pauses;
        made.Panel = panel;
        return made;
    }
    bool pauses;

    public virtual void Show()
    {
        if (isShowing) return;
        isShowing = true;
        Panel?.Open();
        if (pauses) Panel?.Pause();
        onDialogOpened?.Invoke(this);
        if (enableAd) Object.Rest(BeforeAd).Unscaled().Then(() => { if (isShowing) CUtils.ShowInterstitialAd(); });
    }

    /// <summary>Closes it for good.</summary>
    public virtual void Close()
    {
        if (!isShowing) return;
        isShowing = false;
        onDialogClosed?.Invoke(this);
        if (Panel == null) Leave(); else Panel.Close(Leave);
    }

    void Leave()
    {
        Discard();
        OnDialogCompleteClosed();
    }

    /// <summary>The dialog has gone from the screen.</summary>
    protected virtual void OnDialogCompleteClosed() => onDialogCompleteClosed?.Invoke();

    /// <summary>Another one lies above it now.</summary>
    internal void Hide()
    {
        isShowing = false;
        Panel?.Close();
    }

    internal void Discard() => (Panel?.Root ?? Object).Destroy();

    protected override void OnStep()
    {
        if (isShowing && enableEscape && Input.IsPressed(Key.Escape) && Panel is { IsCovered: false } && Panel.OpenIn(Scene).LastOrDefault() == Panel) Close();
    }
}

/// <summary>A question with two answers.</summary>
public class YesNoDialog : Dialog
{
    public Action? onYesClick { get; set; }
    public Action? onNoClick { get; set; }

    public void OnYesClick() { if (!isShowing) return; Close(); onYesClick?.Invoke(); }
    public void OnNoClick() { if (!isShowing) return; Close(); onNoClick?.Invoke(); }

    public static YesNoDialog Build(Scene scene, string title, string content) => Make<YesNoDialog>(scene, "yes no dialog", (dialog, o) =>
    {
        Words(o, title, content);
        o.Pill("No", 330, 1180, 330, 150, Pal.Sky, dialog.OnNoClick, size: 76);
        o.Pill("Yes", 720, 1180, 390, 150, Pal.Fern, dialog.OnYesClick, size: 76).Shortcut = Key.Enter;
    });

    internal static void Words(SceneObject o, string title, string content)
    {
        o.Board(new(110, 640, 970, 1320), title, Pal.Grape);
        o.Paragraph(content, 540, 940, 56, 760);
    }
}

/// <summary>Something to be read.</summary>
public class OkDialog : Dialog
{
    public Action? onOkClick { get; set; }
    public void OnOkClick() { if (!isShowing) return; onOkClick?.Invoke(); Close(); }

    public static OkDialog Build(Scene scene, string title, string content) => Make<OkDialog>(scene, "ok dialog", (dialog, o) =>
    {
        YesNoDialog.Words(o, title, content);
        o.Pill("OK", 540, 1180, 520, 150, Pal.Fern, dialog.OnOkClick, size: 76).Shortcut = Key.Enter;
    });
}
