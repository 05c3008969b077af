using static Tessarine.Engine.Kit;

namespace Tessarine.Games.Tiles;

/// <summary>On the win panel: the way to the next chest. All has been stored before; it only counts up.</summary>
public sealed class CompletePanel : Component
{
    /// <summary>Won levels for a chest, and what it holds.</summary>
    public const int max = 20, chestRewardCoins = 100, chestRewardSlots = 1;
    const float Begin = .6f, FillTime = .5f, OpenAfter = .5f;
    /// <summary>The reward on the panel has been counted: its coins rise beside it, so that they cross neither number nor face.</summary>
    const float CoinsAfter = 1.1f;
    static readonly Vector2 besideReward = new(820, 1194);

    int currentChest;
    ProgressBar bar = null!;
    Label text = null!;

    /// <summary>A won level: the chest fills by one, and a full one pays at once.</summary>
    public static void Count()
    {
        if (++Preferences.ChestCount < max) return;
        Preferences.ChestCount = 0;
        Preferences.Coins += chestRewardCoins;
        Preferences.ExtraSlotCount += chestRewardSlots;
    }

    /// <param name="chest">Levels in the chest before this one; nothing shows none.</param>
    public static void Show(UIManager ui, int coins, int? chest)
    {
        var panel = WinPanel.Show(ui.Scene, ui.NextLevel, note: chest == null ? null : " ", reward: coins, after: 0,
            gift: chest + 1 == max ? (Begin + FillTime + OpenAfter, () => OpenChestReward(ui)) : null);
        ui.CountUp(besideReward, coins, CoinsAfter);
        if (chest is { } before) panel.Object.Add("chest", 540, 1318).Add<CompletePanel>(c => c.currentChest = Math.Clamp(before, 0, max - 1));
    }

    protected override void OnCreated()
    {
        Object.Order = 1;
        bar = Object.Add("bar").Add<ProgressBar>(b => b.Area = new(-250, -27, 290, 27));
        bar.Jump((float)currentChest / max);
        Object.Add("chest", -268, -6, o => { o.Order = 2; o.Show(new("chest sign", Box(0, 0, 120, 120), c => Catalogue.Draw(c, "chest", 0, 0, 50)) { Margin = 10 }); });
        text = Object.Title($"{currentChest}/{max}", 20, 2, 44);
        text.Object.Order = 3;
        Object.Rest(Begin).Unscaled().Then(Fill);
    }

    void Fill()
    {
        text.Text = $"{currentChest + 1}/{max}";
        text.Object.Punch(.15f, .25f).Unscaled();
        float from = (float)currentChest / max, to = (currentChest + 1f) / max;
        Object.Change(FillTime, t => bar.Jump(from + (to - from) * t)).Eased(Eases.Linear).Unscaled();
    }

    /// <summary>What the chest held; its button pays nothing more.</summary>
    static Engine.Panel OpenChestReward(UIManager ui)
    {
        GameAudio.inst?.PlayFeatureUnlock();
        return Engine.Panel.Show(ui.Scene, "chest panel", panel =>
        {
            var o = panel.Object;
            o.Board(new(110, 520, 970, 1400), "Treasure!", Pal.Tangerine);
            o.Add("chest", 540, 800).Show(new("large chest", Box(0, 0, 320, 320), c => Catalogue.Draw(c, "chest", 0, 0, 150)));
            o.Add("coins", 400, 1050).Show(new("chest coins", Box(0, 0, 320, 130), c => { Coin(c, -86, 0, 50); Text(c, $"+{chestRewardCoins}", 54, 2, 80, Pal.Ink.Lip); }));
            o.Add("slot", 700, 1050).Show(new("chest slot", Box(0, 0, 240, 130), c =>
            {
                c.Save();
                c.Translate(-50, 0);
                HelpArt.Draw(c, Help.Slot, Deep(Pal.Sky));
                c.Restore();
                Text(c, $"+{chestRewardSlots}", 54, 2, 80, Pal.Ink.Lip);
            }));
            o.Pill("Thank you", 540, 1244, 620, 170, Pal.Fern, () => panel.Close(() => ui.CountUp(besideReward, chestRewardCoins)), size: 84, name: "collect").Shortcuts(Key.Escape, Key.Enter);
            ui.Scene.Confetti(layer: panel.Root.Layer + 1);
        });
    }
}
