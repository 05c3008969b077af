namespace Tessarine.Services;

/// <summary>Asks once, ever, how the player likes it.</summary>
public sealed class RateUsPanel : Component
{
    const string Shown = "HasRateShown";
    public static RateUsPanel? inst => Session.Current.Find<RateUsPanel>();

    public static void Install(Session session) => session.Lasting.Stage.Add("rate us").Add<RateUsPanel>();

    public void ShowRateusPanel()
    {
        var common = Session.Store.Common;
        if (common.GetInt(Shown) != 0) return;
        common.Set(Shown, 1);
        BigBanner.instance.bannerBigBannerHide();
        string page = Session.Settings.GetText("StorePage");
        // still there in the next level
        Panel.Show(Session.Lasting, "rate us panel", panel =>
        {
            var o = panel.Object;
            o.Show(new("rate board", new(110, 560, 970, 1420), c => Kit.Panel(c, new(110, 560, 970, 1420))));
            Tess.Add(o, 540, 590, 150, Mood.Happy);
            o.Label("Do you like it here?", 540, 850, 64);
            o.Show(new("rate stars", new(180, 900, 900, 1100), c => { for (int i = 0; i < 5; i++) Kit.Star(c, 280 + i * 130, 1000, 62); }));
            if (page != "") o.Pill("Rate it", 540, 1180, 640, 130, Pal.Sky, () => { Session.Platform.OpenLink(page); panel.Close(); }, size: 60);
            o.Pill("Play on", 540, page == "" ? 1230 : 1330, 640, page == "" ? 170 : 120, Pal.Fern, () => panel.Close(), size: 66);
        });
    }
}
