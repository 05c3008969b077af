using SkiaSharp;
using System.Numerics;
using Tessarine.Games.Template;
using Tessarine.Services;

namespace Tessarine.Games.Words.LetterDish;

/// <summary>The panel for telling friends. It lies beside the stage until somebody gives it a button; there is nowhere to share to.</summary>
public sealed class SocialRegion : Component
{
    const float SlideTime = .3f, ShareWait = .35f;
    static readonly Vector2 panelIn = new(540, 960), panelOut = new(540, 2500);
    SceneObject overlay = null!, panel = null!, bottomBanner = null!;

    public static SocialRegion? instance => Session.Current.Find<SocialRegion>();
    public bool isShowing { get; private set; }

    protected override void OnCreated()
    {
        Object.Layer = Panel.BaseLayer - 20;
        overlay = Object.Add("overlay", o => { o.Paint(c => c.DrawColor(Pal.Ink.Lip.A(.5f), SKBlendMode.SrcOver)); o.Add<Touch>(t => t.Shape = _ => true).Clicked += HidePanel; });
        panel = Object.Add("share panel", panelOut, o =>
        {
            o.Board(Kit.Box(0, 0, 860, 620), "Share", Pal.Sky);
            o.Pill("Ask a friend", 0, 40, 620, 150, Pal.Fern, OnAskFriendClick, size: 70);
        });
        bottomBanner = Object.Add("banner", 540, 1860, o => o.Title("Letter Dish", 0, 0, 90));
        overlay.SetActive(false);
        bottomBanner.SetActive(false);
    }

    public void ShowPanel() => Slide(true);
    public void HidePanel() => Slide(false);
    void Slide(bool on)
    {
        isShowing = on;
        overlay.SetActive(on);
        if (on) panel.Position = panelOut;
        panel.MoveTo(on ? panelIn : panelOut, SlideTime);
    }

    public void OnSocialClick() => Run(OneStep());
    public void OnAskFriendClick() => Run(OneStep());

    /// <summary>The banner stands for the one picture that would be shared.</summary>
    IEnumerator<Wait> OneStep()
    {
        yield return Wait.Step;
        HidePanel();
        yield return Wait.Seconds(ShareWait);
        bottomBanner.SetActive(true);
        yield return Wait.Step;
        bottomBanner.SetActive(false);
    }
}

/// <summary>Makes the button on the same object start the scene anew, after a question if wanted.</summary>
public sealed class ButtonReplay : Component
{
    public bool showConfirmDialog { get; set; }
    protected override void OnStart() => Object.Need<Button>().Clicked = OnButtonClick;

    public void OnButtonClick()
    {
        if (showConfirmDialog) DialogController.instance.ShowYesNoDialog("Replay", "Do you want to replay the game ?", Session.Reload, option: DialogShow.STACK);
        else Session.Reload();
    }
}

/// <summary>Makes the button on the same object open a dialog.</summary>
public sealed class ButtonOpenDialog : Component
{
    public DialogType dialogType { get; set; }
    public DialogShow dialogShow { get; set; }
    protected override void OnStart() => Object.Need<Button>().Clicked = () => DialogController.instance.ShowDialog(dialogType, dialogShow);
}

/// <summary>Leads to another scene; a key can do it, unless a dialog is open.</summary>
public class GotoScene : Component
{
    public string scene { get; set; } = DishScenes.Worlds;
    public Key keyCode { get; set; }
    public void Go() => Session.Load(scene);
    protected override void OnStep() { if (keyCode != Key.None && Input.IsPressed(keyCode) && !DialogController.instance.IsDialogShowing()) Go(); }
}

/// <summary>The button on the same object leads there, too.</summary>
public sealed class ButtonGotoScene : GotoScene
{
    protected override void OnStart() => Object.Need<Button>().Clicked = Go;
}

/// <summary>Shows one of several pictures, each from a level on. The lands have taken its place.</summary>
public sealed class BackgroundChanger : Component
{
    public required Sprite image { get; set; }
    public Picture[] sprites { get; set; } = [];
    /// <summary>The first level of each picture, ascending.</summary>
    public int[] levelIndexes { get; set; } = [];

    protected override void OnStart() => image.Picture = sprites[Math.Max(0, Array.FindLastIndex(levelIndexes, from => from <= LevelController.GetCurrentLevel()))];
}

/// <summary>Home and next for buttons outside the win dialog.</summary>
public sealed class WorldCollectMAnager : Component
{
    public void CallHome() => HomeBtnScript.Home();

    public void NextBtn()
    {
        BigBanner.instance.bannerBigBannerHide();
        Scene.Find<WinPanel>()?.Object.SetActive(false);
    }
}

public static class WinCalls
{
    /// <summary>For a button that shows the panel again, with the pause before it.</summary>
    public static void NextBtn2(this WinDialog dialog) => dialog.ShowEnd(1, null, "WordSearch", dialog.ShowPanel);
}
