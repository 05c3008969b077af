using Tessarine.Games.Template;

namespace Tessarine.Games.Words.LetterDish;

/// <summary>Begins the level and ends it: what a win brings is stored at the word that wins.</summary>
public sealed class WordMainController : BaseController
{
    const string LevelKey = "LevelRuruVoverav";
    protected override TemplateRules rules { get; } = new() { Coins = 10 };
    public override Clip? music => Tunes.Words;
    public bool isGameComplete { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Session.Progress.GetInt("FirstWCollect") != 0) return;
        Session.Progress.Set("FirstWCollect", 1);
        Session.Progress.Set(LevelKey, 1);
    }

    protected override void OnStart()
    {
        base.OnStart();
        BigBanner.instance.bannerBigBannerHide();
        EventsManager.LevelNumber = Session.Progress.GetInt(LevelKey, 1);
        EventsManager.SendLevelStarted();
    }

    /// <summary>"0-2-9", each from 0.</summary>
    public static string BuildLevelName() => $"{GameState.Current.World}-{GameState.Current.SubWorld}-{GameState.Current.Level}";

    /// <param name="landed">Seconds until the last letter is in its place.</param>
    public void OnComplete(float landed)
    {
        if (isGameComplete || LoadingOnHomeBtn.instance is { IsOnTheWay: true }) return;
        isGameComplete = true;
        Session.Progress.Set(LevelKey, Session.Progress.GetInt(LevelKey, 1) + 1);
        var won = GameState.Current;
        WinDialog.CheckUnlock();
        EventsManager.SendLevelFinished(LevelStatus.Win);
        Template.Timer.Schedule(this, 0, () =>
        {
            if (DialogController.instance.ShowDialog(DialogType.Win, DialogShow.REPLACE_CURRENT) is WinDialog dialog) dialog.Won = won;
        });
        Call(() =>
        {
            Scene.Confetti();
            Session.Play(WordSoundManager.Win);
        }, landed);
    }
}

/// <summary>Keeps the board from further touches, then leads on.</summary>
public sealed class WinDialog : Dialog
{
    /// <summary>Key of this game at the gate before interstitials; word search uses the other one.</summary>
    const string GateKey = "WordSearch";
    const float Pause = 1, Breath = .1f;
    bool leaving;

    public LevelPlace Won { get; set; }

    public static Dialog Build(Scene scene) => scene.Stage.Add("win dialog").Add<WinDialog>(d => d.enableEscape = false);

    /// <summary>The frontier moves only when its own level is won. Behind the last level the game begins anew.</summary>
    public static void CheckUnlock()
    {
        bool isLastLevel = Prefs.IsLastLevel;
        var next = GameState.Current.Next;
        if (isLastLevel) Prefs.Unlocked = next;
        GameState.Current = next.Exists ? next : default;
    }

    protected override void OnStart() => Run(Finish());
    /// <summary>For a button that shows the panel again.</summary>
    public void NextBtn2() => Run(Finish());

    IEnumerator<Wait> Finish()
    {
        yield return Wait.Seconds(Pause);
        AdCaller.AfterLevel(GateKey, () => Template.Timer.Schedule(this, Breath, ShowPanel));
    }

    void ShowPanel()
    {
        BigBanner.instance.bannerBigBannerShow();
        WinPanel.Show(Scene, NextClick, home: CallHome, link: ("Levels", MenuClick), after: 0,
            note: Won.EndsPart ? $"{World.All[Won.World].Parts[Won.SubWorld]} is complete!" : null);
    }

    public void NextClick()
    {
        if (leaving) return;
        leaving = true;
        BigBanner.instance.bannerBigBannerHide();
        Session.Reload();
    }

    /// <summary>Behind a part's last level the worlds are shown, else the levels.</summary>
    public void MenuClick()
    {
        if (leaving) return;
        leaving = true;
        Session.Load(Won.EndsPart ? DishScenes.Worlds : DishScenes.Levels);
    }

    /// <summary>There is no leaderboard that could take the figure.</summary>
    public void LeaderboardClick()
    {
        Sound.PlayButton();
        Log.Info($"Levels passed: {Utils.GetLeaderboardScore()}");
    }

    public void CallHome() => HomeBtnScript.Home();
}
