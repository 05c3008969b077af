using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Tiles;

/// <summary>What a pack of uses costs in coins, and how many it holds.</summary>
public readonly record struct GetPanel(string Title, Help Help, int price, int count);

/// <summary>The four buttons at the foot: magic, undo, shuffle, one more slot.</summary>
public sealed partial class UIManager
{
    const float MagicTime = .5f, ShuffleTime = .62f, UndoTime = .4f;
    static readonly GetPanel magicGetPanel = new("Magic wand", Help.Magic, 60, 3), undoGetPanel = new("Undo", Help.Undo, 30, 3), shuffleGetPanel = new("Shuffle", Help.Shuffle, 45, 3);

    readonly List<(TockenManagerScript Button, SceneObject Lock, Func<int> State)> boosters = [];
    TockenManagerScript slot = null!;

    public void AddBoosters()
    {
        Scene.Stage.Add("boosters", row =>
        {
            row.Layer = 100;
            const float width = 235, step = width + 20, first = 40 + width / 2;
            Add(0, "magic", "MagicCount", Help.Magic, () => Level.CanMagic, MagicPress, magicGetPanel, () => Preferences.MagicUnlockState);
            Add(1, "undo", "UndoCount", Help.Undo, () => Level.IsUndo, UndoPress, undoGetPanel, () => Preferences.UndoUnlockState);
            Add(2, "shuffle", "ShuffleCount", Help.Shuffle, () => Level.CanShuffle, ShufflePress, shuffleGetPanel, () => Preferences.ShuffleUnlockState);
            slot = FootRow.Button(row, new("slot", "ExtraSlotCount", HelpArt.On(Pal.Sky, Help.Slot), () => Level is { IsOpen: true, holder.HasExtraSlot: false },
                ExtraSlotPress) { Placement = "HolderUnlock" }, first + 3 * step, FootRow.Y, width, Pal.Sky);
            // neither tokens nor coins pay for it
            (slot.Coins, slot.Price, slot.onRewardUsed) = (Purse.Own("Coins"), int.MaxValue, HolderUnlockReward);
            Pressed(slot, slot.OnHintButtonClick);

            void Add(int i, string name, string key, Help help, Func<bool> canUse, Action use, GetPanel get, Func<int> state)
            {
                var made = FootRow.Button(row, new(name, key, HelpArt.On(Pal.Sky, help), () => Level.IsOpen && canUse(), use), first + i * step, FootRow.Y, width, Pal.Sky);
                var locked = row.Add($"{name} locked", first + i * step, FootRow.Y);
                locked.Show(new("locked booster", Box(0, 0, width, 134), c =>
                {
                    using var p = Block(0, 0, width, 134, 52);
                    Toy(c, p, Pal.Ink with { Body = Pal.Mix(Pal.Ink.Body, Pal.Blueberry.Lip, .4f) }, 17);
                    Catalogue.Draw(c, "padlock", 0, 2, 48);
                }));
                boosters.Add((made, locked, state));
                // who can't pay is offered a pack; the button itself would ask for a pause at once
                Pressed(made, () => { if (Level.IsOpen && canUse() && made.GetHintCount() <= 0 && Purse.Tokens == 0) GetBoosterPanel.Show(this, get); else made.OnHintButtonClick(); });
            }
        });
        UpdatePowerupState();
    }

    /// <summary>While the one before is still at work, a press waits for its end.</summary>
    void Pressed(TockenManagerScript booster, Action act)
    {
        // after its start, which gives the button a press of its own
        Call(() => booster.hintButton.Clicked = Press, 0);
        void Press() { if (Level is { Busy: > 0, Outcome: Outcome.Playing }) AsSoonAs(() => Level.IsOpen, Press); else act(); }
    }

    /// <summary>Those that are still locked show a padlock.</summary>
    public void UpdatePowerupState()
    {
        Log.Info($"Preferences.UndoUnlockState : {Preferences.UndoUnlockState}");
        Log.Info($"Preferences.MagicUnlockState : {Preferences.MagicUnlockState}");
        Log.Info($"Preferences.ShuffleUnlockState : {Preferences.ShuffleUnlockState}");
        foreach (var (button, padlock, state) in boosters)
        {
            bool open = state() != 0;
            if (open && !button.Object.ActiveSelf && Time.SinceLoad > .5) button.Object.Punch(.12f, .3f);
            button.Object.SetActive(open);
            padlock.SetActive(!open);
        }
    }

    /// <summary>The tray is nearly full: shows what the player has in stock and could use now.</summary>
    public void OfferHelp() => FootRow.Offer(boosters.Select(b => b.Button).Where(b => b.Object.ActiveSelf && b.GetHintCount() > 0 && b.CanBeUsed()).Select(b => b.Object));

    // ------------------------------------------------------------------ used: the button has taken its price

    public void MagicPress()
    {
        if (!Level.IsOpen || !Level.MagicPowerup()) return;
        Hold(MagicTime);
        GameAudio.inst?.PlayMagic();
        Used();
    }

    public void ShufflePress() { Shuffle(); Used(); }

    void Shuffle()
    {
        if (!Level.IsOpen || !Level.CallShuffle()) return;
        Hold(ShuffleTime);
        GameAudio.inst?.PlayShuffle();
    }

    public void UndoPress()
    {
        if (!Level.IsOpen || !Level.UndoLastMove()) return;
        Log.Info("done Undo");
        Hold(UndoTime);
        GameAudio.inst?.PlayUndo();
        Used();
    }

    void Used()
    {
        EndPointing();
        // it may have moved what the first level points at
        if (hand != null) EndTutorial();
        Settle();
    }

    public void ExtraSlotPress()
    {
        if (!Level.holder.HolderUnlockReward()) return;
        slot.hintButton.Ready = false;
        GameAudio.inst?.PlayPowerUse();
    }

    void HolderUnlockReward()
    {
        Static.SetRewardInLevel(levelLoader.loadLevel + 1, "HolderUnlock");
        ExtraSlotPress();
        Static.RewardPlacementEvent("HolderUnlock");
        Static.RewardInLevelEvent();
    }

    // ------------------------------------------------------------------ packs

    public static void AddUses(Help help, int count)
    {
        if (help == Help.Magic) Preferences.Magic += count;
        if (help == Help.Undo) Preferences.Undo += count;
        if (help == Help.Shuffle) Preferences.Shuffle += count;
    }

    // one use for a reward, as long as there is something to use it on
    public void RewardBoosterMagic() { if (HasTiles) AddUses(Help.Magic, 1); }
    public void RewardBoosterShuffle() { if (HasTiles) AddUses(Help.Shuffle, 1); }
    public void RewardBoosterUndo() { if (HasTiles && Level.IsUndo) AddUses(Help.Undo, 1); }
    bool HasTiles => Level.generator.presentTiles.Count > 0;

    public bool BuyBooster(GetPanel get)
    {
        if (Preferences.Coins < get.price) return false;
        Preferences.Coins -= get.price;
        AddUses(get.Help, get.count);
        return true;
    }

    public void CallRewardedBooster(GetPanel get, Action granted)
    {
        Static.SetRewardInLevel(levelLoader.loadLevel + 1, $"Booster:{get.Help}");
        ShowRewarded($"Booster{get.Help}", () =>
        {
            AddUses(get.Help, get.count);
            granted();
            Static.RewardPlacementEvent($"Booster{get.Help}Reward");
        });
    }
}
