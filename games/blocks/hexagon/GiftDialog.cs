/*
 * Gives the player a random number of hints through a dialog, and limits an action to once per
 * interval of days. Show registers a builder for the dialog type and opens it; a press on the box
 * pays at once, and only the shaking and the view of the prize follow. DayAction checks its stored
 * day on start but does not record the day when it fires, so Done has to be called for the wait to
 * begin.
 */
using Tessarine.Games.Template;

namespace Tessarine.Games.Blocks.Hexagon;

/// <summary>A box with one to three hints. They are the player's from the press on, however the dialog ends.</summary>
public sealed class GiftDialog : Dialog
{
    const int minHint = 1, maxHint = 3;
    const float OpeningTime = 1, BoxSize = 200;

    SceneObject before = null!, after = null!;
    Button box = null!;
    Action taken = () => { };
    public bool isOpeningBox { get; private set; }

    /// <param name="taken">Runs when the box is pressed; closed unopened, it comes again.</param>
    public static void Show(DialogType type, Action taken)
    {
        var dialogs = DialogController.instance;
        // Registered anew on each call, so that the dialog is built with the title and the action
        // of this call.
        dialogs.baseDialogs[type] = scene => Build(scene, type == DialogType.DailyGift ? "Daily gift" : "A gift!", taken);
        dialogs.ShowDialog(type, DialogShow.REPLACE_CURRENT);
    }

    static GiftDialog Build(Scene scene, string title, Action taken) => Make<GiftDialog>(scene, "gift dialog", (dialog, o) =>
    {
        dialog.taken = taken;
        dialog.Panel!.IsAllButtons = true;
        o.Board(new(130, 520, 950, 1400), title, Pal.Guava);
        o.IconButton("close", 906, 540, 60, Pal.Cherry, Kit.Close, dialog.Close).Shortcut = default;
        dialog.before = o.Add("before", b =>
        {
            dialog.box = b.Button("gift", 540, 940, Kit.Box(0, 0, BoxSize * 2.2f, BoxSize * 2.2f), "gift box", (c, press) =>
            {
                c.Translate(0, 10 * press);
                Catalogue.Draw(c, "gift", 0, 0, BoxSize);
            }, dialog.OnOkClick);
            dialog.box.IsMain = true;
            b.Label("Tap to open", 540, 1270, 60);
        });
        dialog.after = o.Add("after", a => a.SetActive(false));
    });

    void OnOkClick()
    {
        // The box stays pressable while it shakes, so without this a second press would pay again.
        if (isOpeningBox || !isShowing) return;
        isOpeningBox = true;
        // The upper bound is exclusive, hence the one added to allow three.
        int n = Random.Next(minHint, maxHint + 1);
        // Both calls come before the animation, whose end is not needed for the gift to count.
        taken();
        GameState.hint.ChangeValue(n);
        box.Object.Shake(16, OpeningTime, 6).Unscaled();
        box.Object.ScaleTo(1.15f, OpeningTime).Unscaled().Then(() => Open(n));
    }

    void Open(int n)
    {
        before.SetActive(false);
        after.SetActive(true);
        Session.Play(Sounds.Record, .6f);
        var won = after.Add("hints", 540, 880);
        // A single hint stands in the middle; for two or three it moves 110 to the right and
        // leaves room for the count.
        won.Add("hint", n < 2 ? 0 : 110, 0).Show(new("gift hint", Kit.Box(0, 0, 200, 200), c => Kit.Hint(c, 0, 0, 92)));
        if (n > 1) won.Label($"{n} x", -100, 0, 130);
        won.Scale = new(.001f);
        won.ScaleTo(1.25f, .3f).Eased(Eases.OutBack).Unscaled();
        foreach (var hue in new[] { Pal.Honey, Pal.Guava, Pal.Sky }) after.Burst(new(540, 880), hue, 8);
        after.Label(n < 2 ? "Congratulations! You got a hint" : $"Congratulations! You got {n} hints", 540, 1070, 54).MaxWidth = 720;
        after.Pill("Thanks", 540, 1240, 520, 150, Pal.Fern, Close, size: 76);
    }
}

/// <summary>Something that may happen once in so many days.</summary>
public sealed class DayAction : Component
{
    public int dayInterval = 1;
    public string actionName = "";
    public Action? onActionReached;

    static int Today => (int)CUtils.GetCurrentTimeInDays();
    string Key => $"day_action_{actionName}";

    protected override void OnStart()
    {
        // Without a record -1 counts as the last day, so with an interval of 1 the action is due
        // from day 0 on.
        int last = CPlayerPrefs.GetInt(Key, -1);
        // after the clock was set back the wait begins anew, but only once
        if (last > Today) Done();
        else if (Today - last >= dayInterval) onActionReached?.Invoke();
    }

    public void Done() => CPlayerPrefs.SetInt(Key, Today);
}
