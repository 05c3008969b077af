/*
 * Holds one gift of coins and a booster, drawn when the component is created. Open either offers
 * it or, while FreeGiftTaken is set, tells the player to win first. The offer's button runs
 * GiveReward from the callback of ui.ShowRewarded, which sets that flag and pays out.
 */
namespace Tessarine.Games.Tiles;

/// <summary>Coins and a booster for a short pause, once until the next win. What it offers is drawn once a level.</summary>
public sealed class HintReward : Component
{
    const int Least = 20, Most = 50;
    static readonly Help[] rewardObjects = [Help.Shuffle, Help.Magic, Help.Undo];

    public int coins { get; private set; }
    public int rewardIndex { get; private set; }

    /// <summary>
    /// The upper bound is exclusive, so Most + 1 lets 50 come up; the index runs from 0 to 2.
    /// </summary>
    protected override void OnCreated() => (coins, rewardIndex) = (Random.Next(Least, Most + 1), Random.Next(rewardObjects.Length));

    public void Open(UIManager ui)
    {
        if (Preferences.FreeGiftTaken != 0) Toast.Show(Scene, "Win a level for the next gift"); else Offer(ui);
    }

    void Offer(UIManager ui) => Panel.Show(Scene, "free gift", panel =>
    {
        var (help, count) = (rewardObjects[rewardIndex], coins);
        var o = panel.Object;
        o.Board(new(110, 560, 970, 1360), "Free gift", Pal.Tangerine, 600);
        // Booster and count are part of the picture's name, so different offers have different
        // names.
        o.Add("offer", 540, 880).Show(new($"gift {help} {count}", Kit.Box(0, 0, 720, 240), c =>
        {
            Kit.Coin(c, -278, 0, 72);
            Kit.Text(c, $"+{count}", -98, 2, 84, Pal.Ink.Lip);
            c.Translate(136, 0);
            c.Scale(1.5f);
            HelpArt.Draw(c, help, Kit.Deep(Pal.Sky));
            Kit.Text(c, "+1", 104, 2, 56, Pal.Ink.Lip);
        }));
        o.Pill("Get it", 540, 1190, 640, 170, Pal.Fern, () => ui.ShowRewarded("FreeReward", () =>
        {
            GiveReward();
            CoinsAnimator.MoveToTarget(Scene, new(300, 880));
            panel.Close();
        }), Kit.Play, 84, "get");
        o.IconButton("close", 930, 586, 58, Pal.Cherry, Kit.Close, () => panel.Close());
    }).Pause();

    public void GiveReward()
    {
        // From here on Open shows only the toast, until the preference is 0 again.
        Preferences.FreeGiftTaken = 1;
        Preferences.Coins += coins;
        UIManager.AddUses(rewardObjects[rewardIndex], 1);
        GameAudio.inst?.PlayFeatureUnlock();
    }
}
