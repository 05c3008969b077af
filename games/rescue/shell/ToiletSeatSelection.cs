namespace Tessarine.Games.Rescue;

/// <summary>After every third level: one of two new toilet seats may be taken. Whoever shows a toilet listens to <see cref="toiletSelected"/>.</summary>
public sealed class ToiletSeatSelection : Component
{
    /// <summary>A second after the stars and coins of the win panel, which is to be enjoyed first; its buttons wait.</summary>
    const float After = 2.15f, BannerAfter = 1.5f;
    const int Every = 3;

    /// <summary>Its listeners belong to the running session, so that two at once don't hear each other.</summary>
    sealed class Ears { public Action? Selected; }
    public static event Action? toiletSelected
    {
        add => Session.Current.State<Ears>().Selected += value;
        remove => Session.Current.State<Ears>().Selected -= value;
    }

    Panel panel = null!;
    public int toilet1Index { get; private set; }
    public int toilet2Index { get; private set; }

    /// <summary>The house's win panel; a level whose number divides by three brings the seats when it is won for the first time.</summary>
    public static Action AfterWin(LevelRun run, int reward)
    {
        bool offers = !run.IsReplay && run.Label % Every == 0;
        if (run.IsReplay) reward = 0;
        return () => WinPanel.Show(run.Scene, run.Next, reward: reward, replay: run.Retry, after: 0, gift: offers ? (After, () => Show(run.Scene)) : null);
    }

    public static Panel Show(Scene scene) => Panel.Show(scene, "seat picker", p =>
    {
        p.IsAllButtons = true;
        p.Object.Board(new(90, 560, 990, 1410), "Pick a pair!", Pal.Sky);
        p.Object.Add<ToiletSeatSelection>(s => s.panel = p);
    });

    protected override void OnCreated()
    {
        // before the first choice all toilets have the first seat
        int worn = Math.Max(0, Preferences.GetToiletSeatUnlocked());
        var seats = Enumerable.Range(0, Seats.Count).Where(i => i != worn).ToArray();
        Random.Shuffle(seats);
        (toilet1Index, toilet2Index) = (seats[0], seats[1]);
        Card("seat 1", 326, toilet1Index, Toilet1);
        Card("seat 2", 754, toilet2Index, Toilet2);
        Object.Pill("No, thanks", 540, 1300, 460, 116, Pal.Sky, LoseIt, size: 50);
        Call(() => BigBanner.instance.bannerBigBannerShow(), BannerAfter);
    }

    void Card(string name, float x, int seat, Action take) => Object.Button(name, x, 940, Kit.Box(0, 0, 396, 500), $"seat card {seat}", (c, press) => Paint(c, seat, press), take);

    static void Paint(SKCanvas c, int seat, float press)
    {
        using var card = Kit.Block(0, 0, 396, 500, 48);
        Kit.Toy(c, card, Pal.Honey, 14, press);
        c.Translate(0, 14 * press);
        using var window = Kit.Block(0, 0, 356, 460, 36);
        Kit.Well(c, window, Pal.Honey.Light, 6);
        foreach (bool girl in new[] { false, true })
        {
            float x = girl ? 86 : -86;
            PottyArt.Draw(c, x, 186, 240, Seats.Hue(girl, seat));
            c.Save();
            c.Translate(x, -116);
            // the girl's pigtails stay inside the window
            c.Scale(.9f);
            Cast.Head(c, girl ? Cast.Girl : Cast.Boy, Feel.Joy, 0);
            c.Restore();
        }
    }

    public void Toilet1() => Take(toilet1Index);
    public void Toilet2() => Take(toilet2Index);

    void Take(int seat)
    {
        if (panel.IsClosing) return;
        Preferences.SetToiletSeatUnlocked(seat);
        Session.State<Ears>().Selected?.Invoke();
        Session.Play(Sounds.Star(3));
        Scene.Stage.Add("seat taken", o => { o.Layer = 2000; o.Cheer(new(seat == toilet1Index ? 326 : 754, 940), Pal.Honey, 14); o.Change(1, _ => { }).Unscaled().Then(o.Destroy); });
        panel.Close();
    }

    public void LoseIt() => panel.Close();
}
