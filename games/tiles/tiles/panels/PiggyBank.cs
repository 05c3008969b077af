/*
 * Shows the coins saved in the preferences as a number and a bar, and pays them out on request.
 * Show first brings the stored sum into range; its button calls GivePiggyBankCoins, which moves
 * the whole sum to the player's coins, or returns false when there is none and the button refuses.
 */
namespace Tessarine.Games.Tiles;

/// <summary>Every won level puts its coins in here once more. The player takes them out when he likes.</summary>
public static class PiggyBank
{
    public const int maxCoins = 1000;

    public static void Show(Scene scene)
    {
        // The clamped sum is stored again, so the payout matches the number shown: a stored 1200
        // becomes 1000.
        int coins = Preferences.PiggyBankCoins = Math.Clamp(Preferences.PiggyBankCoins, 0, maxCoins);
        Panel.Show(scene, "piggy bank", panel =>
        {
            var o = panel.Object;
            o.Board(new(110, 520, 970, 1420), "Piggy bank", Pal.Guava, 640);
            o.Add("pig", 540, 810).Show(new("piggy bank", Kit.Box(0, 0, 320, 320), c => Catalogue.Draw(c, "piggybank", 0, 0, 150)));
            var text = o.Title($"{coins}", 540, 1058, 60);
            text.Object.Order = 2;
            var bar = o.Add("fill").Add<ProgressBar>(b => b.Area = new(210, 1020, 870, 1096));
            bar.Jump(0);
            // Time and distance both grow with the sum, so the bar fills at one speed: 250 coins
            // take .25 and end at a quarter. The .01 keeps an empty bank from a duration of zero.
            o.Change(MathF.Max(.01f, (float)coins / maxCoins), t => bar.Jump(t * coins / maxCoins)).Eased(Eases.Linear).Unscaled();
            Button take = null!;
            take = o.Pill("Get Coins", 540, 1264, 640, 170, Pal.Fern, () =>
            {
                if (!GivePiggyBankCoins()) { take.Refuse(); return; }
                GameAudio.inst?.PlayPowerUse();
                CoinsAnimator.MoveToTarget(scene, new(540, 810));
                panel.Close();
            }, size: 84, name: "collect");
            o.IconButton("close", 930, 546, 58, Pal.Cherry, Kit.Close, () => panel.Close());
        }).Pause();
    }

    public static bool GivePiggyBankCoins()
    {
        if (Preferences.PiggyBankCoins <= 0) return false;
        Preferences.Coins += Preferences.PiggyBankCoins;
        Preferences.PiggyBankCoins = 0;
        return true;
    }
}
