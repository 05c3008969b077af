/*
 * Keeps tabs, pages and coin label of the home screen in step. HomeController starts Init, which
 * connects the buttons and opens the home page. A pressed tab goes through HandleClickButton,
 * which changes tab and page; a page turned by hand is noticed in OnStep, which changes only the
 * tab. shownPage is the page both ways last agreed on and tells them apart.
 */
namespace Tessarine.Games.Sorting.Screws;

public enum ButtonType { HomeButton, ShopButton, RankButton }

/// <summary>The home screen: its tabs and its pages follow each other, its coins follow the profile.</summary>
public sealed class HomeScene : BaseScene
{
    internal const int Pages = 2;

    public Button btnSetting = null!, btnCoin = null!;
    public Label tvCoin = null!;
    public required ScrollView horizontalScrollSnap;
    public List<MenuTabButton> lsMenuTabButtons = [];
    public List<SceneBase> lsSceneBases = [];
    int shownPage;

    /// <summary>
    /// The nearest page: at .6 of a page's width it is already 1. Clamped, because the view may be
    /// pulled past its ends.
    /// </summary>
    public int CurrentPage => Math.Clamp((int)MathF.Round(horizontalScrollSnap.Offset / HomeScreen.PageWidth), 0, Pages - 1);

    public void Init()
    {
        // Must come before a tab is chosen, as it clears the choice.
        foreach (var tab in lsMenuTabButtons) tab.Init(this);
        // it opens on its page, without the way there
        horizontalScrollSnap.Jump(NumberPage(ButtonType.HomeButton) * HomeScreen.PageWidth);
        HandleClickButton(ButtonType.HomeButton);
        foreach (var page in lsSceneBases) page.Init();
        // The event tells only of changes, so the first number is set by hand. The payload is not
        // read; the number comes from the profile.
        OnCoinChange(null);
        btnSetting.Clicked = OnSettingClick;
        EventDispatcher.Instance.RegisterListener(EventID.CHANGE_COIN, OnCoinChange);
        btnCoin.Clicked = () => HandleClickButton(ButtonType.ShopButton);
    }

    public void HandleClickButton(ButtonType buttonType)
    {
        ChangeTab(buttonType);
        ChangePage(NumberPage(buttonType));
        Haptic.MediumImpact();
    }

    public void ChangeTab(ButtonType buttonType)
    {
        // All are cleared first, because GetSelected does nothing on a tab that is still selected.
        foreach (var tab in lsMenuTabButtons) tab.GetBackToNormal();
        lsMenuTabButtons.Find(t => t.buttonType == buttonType)?.GetSelected();
    }

    /// <summary>
    /// These numbers must fit the places HomeScreen gives its pages, and OnScreenChange, which goes
    /// the other way.
    /// </summary>
    public static int NumberPage(ButtonType buttonType) => buttonType switch { ButtonType.HomeButton => 1, ButtonType.RankButton => 2, _ => 0 };

    public void ChangePage(int param)
    {
        // Set before the glide, so that OnStep does not take the arrival for a turn by the player.
        shownPage = param;
        horizontalScrollSnap.Glide(param * HomeScreen.PageWidth);
    }

    /// <summary>The player has turned the page.</summary>
    public void OnScreenChange(int currentPage)
    {
        if (currentPage is >= 0 and < Pages) ChangeTab(currentPage == 0 ? ButtonType.ShopButton : ButtonType.HomeButton);
    }

    protected override void OnStep()
    {
        if (horizontalScrollSnap.IsMoving || CurrentPage == shownPage) return;
        OnScreenChange(shownPage = CurrentPage);
    }

    /// <summary>A page that leaves fades, and may pass the edges of the stage; at rest nothing beside the page can be touched.</summary>
    protected override void OnLateStep()
    {
        var view = horizontalScrollSnap;
        float at = view.Offset / HomeScreen.PageWidth;
        bool rests = MathF.Abs(at - MathF.Round(at)) < .002f;
        // At rest the work is done once, in the step that narrows the mask again.
        if (rests && view.Object.Need<Mask>().Area == view.Area) return;
        var seen = Scene.Frame.View;
        view.Object.Need<Mask>().Area = rests ? view.Area : new(seen.Left, view.Area.Top, seen.Right, view.Area.Bottom);
        // A page is full up to a sixth of a width away, half faded at .5 and gone at five sixths.
        // The pages must be the content's first children, in order.
        for (int i = 0; i < Pages; i++) view.Content.Children[i].Alpha = Math.Clamp(1.25f - 1.5f * MathF.Abs(i - at), 0, 1);
    }

    public void OnSettingClick()
    {
        SettingBox.Setup().Show();
        Haptic.MediumImpact();
    }

    public void OnCoinChange(object? payload) => tvCoin.Text = $"{UseProfile.Coin}";
    public override void OnEscapeWhenStackBoxEmpty() { }
}

/// <summary>Starts the home screen, once.</summary>
public sealed class HomeController : Singleton<HomeController>
{
    public required HomeScene homeScene;
    /// <summary>
    /// The controller belongs to this scene and is not kept for the next one.
    /// </summary>
    public HomeController() => m_DontDestroyOnLoad = false;
    protected override void OnStart() => homeScene.Init();
}
