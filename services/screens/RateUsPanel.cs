namespace Tessarine.Services;

/// <summary>Asks once, ever, how the player likes it; not where the settings name no page for the answer.</summary>
public sealed class RateUsPanel : Component
{
    const string Shown = "HasRateShown";
    public static RateUsPanel? inst => Session.Current.Find<RateUsPanel>();

    public static void Install(Session session) => session.Lasting.Stage.Add("rate us").Add<RateUsPanel>();

    public void ShowRateusPanel()
    {
        var common = Session.Store.Common;
        string page = Session.Settings.GetText("StorePage");
        if (page == "" || common.GetInt(Shown) != 0) return;
        common.Set(Shown, 1);
        BigBanner.instance.bannerBigBannerHide();
        // still there in the next level
        Panel.Show(Session.Lasting, "rate us panel", panel =>
        {
            var o = panel.Object;
            o.Board(new(110, 560, 970, 1500));
            var tess = Tess.Add(o, 540, 590, 150, Mood.Happy);
            o.Label("Do you like it here?", 540, 850, 64);
            Stars(o, tess);
            o.Pill("Rate it", 540, 1172, 640, 130, Pal.Sky, () => { Session.Platform.OpenLink(page); panel.Close(); }, size: 60);
            o.Pill("Play on", 540, 1364, 640, 170, Pal.Fern, () => panel.Close(), size: 66).Shortcut = Key.Escape;
        }).Pause();
    }

    /// <summary>Five empty places; those up to the pressed one get their star. Tess is glad of each.</summary>
    static void Stars(SceneObject panel, Tess tess)
    {
        const int count = 5;
        const float radius = 62, pitch = 130, pop = .2f, stagger = .05f, hidden = .001f;
        var area = Kit.Box(0, 0, pitch, pitch);
        var stars = new SceneObject[count];
        for (int i = 0; i < count; i++)
        {
            int number = i + 1;
            var place = panel.Add($"star {number}", Camera.StageWidth / 2 + (i - count / 2) * pitch, 1000);
            // above the panel's cover: they are seen from the start, and lighting them answers nothing
            place.Order = 2;
            place.Show(new("rate place", area, c => Kit.Star(c, 0, 0, radius, false)));
            place.Add<Touch>(t => t.Area = area).Pressed += _ => Light(number);
            stars[i] = place.Add("star");
            stars[i].Show(new("rate star", area, c => Kit.Star(c, 0, 0, radius)));
            stars[i].Scale = new(hidden);
        }

        void Light(int lit)
        {
            tess.Mood = lit == count ? Mood.Joy : Mood.Happy;
            tess.Session.Play(Sounds.Star(lit - 2));
            for (int i = 0; i < count; i++)
            {
                stars[i].KillTweens();
                if (i < lit) stars[i].ScaleTo(1, pop).Eased(Eases.OutBack).After(i * stagger).Unscaled();
                else stars[i].ScaleTo(hidden, pop).Unscaled();
            }
        }
    }
}
