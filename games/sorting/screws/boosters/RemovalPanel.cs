/*
 * Runs the removal panel from registration to the last cleared kind. InitRemovalPanel has to come
 * first, as it makes the buttons that the rest uses. InitExtral then shows the single button at
 * once, or collects kinds until numTypeExtralInGame are there and shows the combination. Presses
 * spend a removal from UseProfile and call the kind's own action; HandleCompleteExtral reports
 * kinds that are done. Changes among several kinds end in AfterChange, which redraws the counts
 * and lets CheckExtrals fall back to the single button or close the panel.
 */
namespace Tessarine.Games.Sorting.Screws;

/// <summary>
/// The general panel for clearing obstacles by kind: one button for one kind; with several, one that clears all of them
/// and a row with a button for each. Kinds come by <see cref="InitExtral"/> and leave when they are done.
/// </summary>
partial class GameScene
{
    const float PanelY = 1560, RowY = 1390, RowStep = 230, BadgeX = 1018, BadgeSize = .6f;

    /// <summary>How many kinds the panel waits for before it shows.</summary>
    public int numTypeExtralInGame = 1;
    /// <summary>
    /// Kind and count behind the single button. OnClickBuyExtral trusts this count, so
    /// UpdateNumRemoveExtral has to follow when the profile's number changes.
    /// </summary>
    public ExtralPlayType currentExtralType { get; private set; }
    public int numOfExtral { get; private set; }
    /// <summary>All obstacles are done, or the one button was used.</summary>
    public bool isExtralSuccess;
    /// <summary>Registered and not yet cleared; and all that were ever registered, which fixes the places in the row.</summary>
    public List<HomeExtral> listActiveExtrals { get; } = [];
    public List<HomeExtral> listIngameExtrals { get; } = [];
    public RemovalButton extralBtn { get; private set; } = null!;
    public RemovalButton extralCombinationBtn { get; private set; } = null!;
    public RemovalButton chooseExtralBtn { get; private set; } = null!;
    public SceneObject subExtrals { get; private set; } = null!;
    public List<RemovalButton> subExtralBtns { get; } = [];
    /// <summary>The kind for which a rewarded pause would be needed; nothing while all have removals left.</summary>
    public HomeExtral? extralAdIcon { get; private set; }
    /// <summary>Beside the panel: that kind's icon under the sign of the pause.</summary>
    public SceneObject adIcon { get; private set; } = null!;
    /// <summary>
    /// What the single button clears; does nothing until ShowSingle sets it.
    /// </summary>
    Action clearCurrent = () => { };

    void InitRemovalPanel()
    {
        extralBtn = RemovalButton.Add(Object, "extralBtn", 540, PanelY);
        extralCombinationBtn = RemovalButton.Add(Object, "extralCombinationBtn", 440, PanelY);
        chooseExtralBtn = RemovalButton.Add(Object, "chooseExtralBtn", 860, PanelY);
        chooseExtralBtn.Clicked = () => subExtrals.SetActive(!subExtrals.ActiveSelf);
        subExtrals = Object.Add("subExtrals", o => o.SetActive(false));
        adIcon = Object.Add("adIcon", BadgeX, PanelY, o => { o.Add<Sprite>(); o.SetActive(false); });
    }

    /// <summary>
    /// Compares by the order of the enum: a member placed between Boom and LockStand would count as
    /// removable, yet have 0 removals until Removals and SpendRemoval know it.
    /// </summary>
    static bool IsRemovable(ExtralPlayType type) => type is >= ExtralPlayType.Boom and <= ExtralPlayType.LockStand;

    public static int Removals(ExtralPlayType type) => type switch
    {
        ExtralPlayType.Boom => UseProfile.CurrentNumRemoveBomb,
        ExtralPlayType.LockBird => UseProfile.CurrentNumRemoveCage,
        ExtralPlayType.EggLock => UseProfile.CurrentNumRemoveEgg,
        ExtralPlayType.SleepBird => UseProfile.CurrentNumRemoveSleep,
        ExtralPlayType.LockStand => UseProfile.CurrentNumRemoveJail,
        _ => 0,
    };

    /// <summary>
    /// Stops at 0, and leaves the profile alone for a kind without a counter.
    /// </summary>
    static void SpendRemoval(ExtralPlayType type)
    {
        int left = Math.Max(0, Removals(type) - 1);
        switch (type)
        {
            case ExtralPlayType.Boom: UseProfile.CurrentNumRemoveBomb = left; break;
            case ExtralPlayType.LockBird: UseProfile.CurrentNumRemoveCage = left; break;
            case ExtralPlayType.EggLock: UseProfile.CurrentNumRemoveEgg = left; break;
            case ExtralPlayType.SleepBird: UseProfile.CurrentNumRemoveSleep = left; break;
            case ExtralPlayType.LockStand: UseProfile.CurrentNumRemoveJail = left; break;
        }
    }

    // ------------------------------------------------------------------ kinds come and go

    public void InitExtral(ExtralPlayType type, Picture icon, Action done)
    {
        // A lone kind is not put into the lists. They stay empty, so the first
        // HandleCompleteExtral finds none left and closes the panel.
        if (numTypeExtralInGame == 1)
        {
            ShowSingle(type, icon, done);
            return;
        }
        if (!IsRemovable(type)) return;
        var kind = new HomeExtral(type, Removals(type), icon, done);
        listActiveExtrals.Add(kind);
        listIngameExtrals.Add(kind);
        // With two kinds expected, the first call only records its kind and the second brings up
        // the panel.
        if (listActiveExtrals.Count != numTypeExtralInGame) return;
        extralCombinationBtn.Appear();
        chooseExtralBtn.Object.SetActive(true);
        ActiveExtral(true);
        extralCombinationBtn.Clicked = OnClickBuyExtralCombination;
        RefreshPanel();
    }

    void ShowSingle(ExtralPlayType type, Picture icon, Action done)
    {
        (currentExtralType, clearCurrent) = (type, done);
        extralBtn.Show((icon, Removals(type)));
        extralBtn.Appear();
        // Has to come after Appear, because ActiveExtral passes over a single button that is not
        // active.
        ActiveExtral(true);
        extralBtn.Clicked = () => OnClickBuyExtral(clearCurrent);
        UpdateNumRemoveExtral();
    }

    public void ActiveExtral(bool on)
    {
        // Once isExtralSuccess is set, asking for on still gives an unready button.
        bool ready = on && !isExtralSuccess;
        if (extralBtn.Object.ActiveSelf) extralBtn.SetReady(ready);
        if (extralBtn.Object.ActiveSelf || extralCombinationBtn.Object.ActiveSelf) extralCombinationBtn.SetReady(ready);
    }

    /// <summary>Every obstacle of a kind is done.</summary>
    public void HandleCompleteExtral(ExtralPlayType type)
    {
        if (listActiveExtrals.Find(e => e.type == type) is { } kind) listActiveExtrals.Remove(kind);
        AfterChange();
    }

    void AfterChange()
    {
        RefreshPanel();
        CheckExtrals();
    }

    public void CheckExtrals()
    {
        if (listActiveExtrals is [var only])
        {
            subExtrals.SetActive(false);
            chooseExtralBtn.SetReady(false);
            extralCombinationBtn.Object.SetActive(false);
            // whichever kind is first when the button is pressed
            ShowSingle(only.type, only.icon, () => listActiveExtrals.FirstOrDefault()?.actionExtralDone());
        }
        else if (listActiveExtrals.Count == 0)
        {
            isExtralSuccess = true;
            extralCombinationBtn.SetReady(false);
            extralBtn.SetReady(false);
        }
        UpdateNumRemoveExtral();
    }

    // ------------------------------------------------------------------ what it shows

    public void UpdateNumRemoveExtral()
    {
        // For a kind that can't be removed the old number stays. The next line redraws only a
        // button that already shows one kind, so a call before ShowSingle changes no picture.
        if (IsRemovable(currentExtralType)) numOfExtral = Removals(currentExtralType);
        if (extralBtn.Kinds is [var (icon, _)]) extralBtn.Show((icon, numOfExtral));
    }

    void RefreshPanel()
    {
        SetupExtralIcons();
        SetAdIcon();
    }

    public void SetupExtralIcons()
    {
        if (numTypeExtralInGame <= 0 || listIngameExtrals.Count == 0) return;
        // Goes by the kinds ever registered, so a cleared one keeps its place and its count on the
        // button.
        extralCombinationBtn.Show([.. listIngameExtrals.Select(e => (e.icon, Removals(e.type)))]);
        chooseExtralBtn.Show((listIngameExtrals[0].icon, Removals(listIngameExtrals[0].type)));
        for (int i = 0; i < listIngameExtrals.Count; i++)
        {
            var kind = listIngameExtrals[i];
            if (i == subExtralBtns.Count)
            {
                // Made once per place and reused later. The row is centred on 540: two kinds stand
                // at 425 and 655, three at 310, 540 and 770.
                subExtralBtns.Add(RemovalButton.Add(subExtrals, $"subExtral {i}", 540 + (i - (numTypeExtralInGame - 1) / 2f) * RowStep, RowY));
                subExtralBtns[i].Object.SetActive(true);
            }
            subExtralBtns[i].Show((kind.icon, Removals(kind.type)));
            subExtralBtns[i].Clicked = () => OnClickBuySubExtral(kind);
        }
    }

    public void SetAdIcon()
    {
        // Takes the first uncleared kind whose removals are used up; if there is none, the badge
        // is hidden.
        extralAdIcon = listActiveExtrals.Find(e => IsRemovable(e.type) && Removals(e.type) <= 0);
        adIcon.SetActive(extralAdIcon != null);
        if (extralAdIcon?.icon is { } icon) adIcon.Need<Sprite>().Picture = new($"removal pause {icon.Key}", Kit.Box(0, 0, 110, 130), c =>
        {
            c.Save();
            c.Scale(BadgeSize);
            icon.Paint(c);
            c.Restore();
            Kit.Play(c, 22, 28, 20, Kit.Deep(Pal.Sky));
        });
    }

    // ------------------------------------------------------------------ presses

    public void OnClickBuyExtral(Action clear)
    {
        Play.Music.PlayClickSound();
        if (numOfExtral <= 0)
        {
            Log.Info("Coment");
            return;
        }
        SpendRemoval(currentExtralType);
        extralBtn.SetReady(false);
        // Set before clear runs, so that an ActiveExtral(true) called from it can't make the
        // button ready again.
        isExtralSuccess = true;
        clear();
        UpdateNumRemoveExtral();
    }

    public void OnClickBuySubExtral(HomeExtral kind)
    {
        Play.Music.PlayClickSound();
        // Remove is tried only when a removal is left, and is false for a kind already gone, so a
        // second press on the same button spends nothing.
        if (Removals(kind.type) > 0 && listActiveExtrals.Remove(kind))
        {
            SpendRemoval(kind.type);
            kind.actionExtralDone();
        }
        else Log.Info("Coment");
        AfterChange();
    }

    /// <summary>Clears every kind that has removals left.</summary>
    public void OnClickBuyExtralCombination()
    {
        Play.Music.PlayClickSound();
        // The copy is needed because the loop takes kinds out of the list, and changing a List
        // while it is enumerated throws. With 2, 0 and 1 removals left, the first and third kind
        // are cleared; the second stays and AfterChange gives it the single button.
        foreach (var kind in listActiveExtrals.Where(e => Removals(e.type) > 0).ToArray())
        {
            SpendRemoval(kind.type);
            listActiveExtrals.Remove(kind);
            kind.actionExtralDone();
        }
        if (listActiveExtrals.Count == 0) chooseExtralBtn.SetReady(false);
        else Log.Info("Coment");
        AfterChange();
    }
}
