using Tessarine.Games.Template;

namespace Tessarine.Games.Words.LetterDish;

/// <summary>Begins the level and ends it: what a win brings is stored at the word that wins.</summary>
public sealed class WordMainController : BaseController
{
    /// <summary>Only counts the wins: which level is played stands in <see cref="GameState"/>. Word search has the other key at the gate.</summary>
    static readonly LevelRules counted = new(Name: null) { Count = LevelRules.Endless, LevelKey = "LevelRuruVoverav", GateKey = "WordSearch" };
    LevelRun run = null!;

    protected override TemplateRules rules { get; } = new() { Coins = 10 };
    public override Clip? music => Tunes.Words;
    /// <summary>Also on the way home: what is spelled behind the loading screen counts as never spelled.</summary>
    public bool isGameComplete => run.Ended;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Session.Progress.GetInt("FirstWCollect") == 0)
        {
            Session.Progress.Set("FirstWCollect", 1);
            Session.Progress.Set(counted.LevelKey, 1);
        }
        run = LevelRun.Begin(Scene, counted);
    }

    /// <summary>"0-2-9", each from 0.</summary>
    public static string BuildLevelName() => $"{GameState.Current.World}-{GameState.Current.SubWorld}-{GameState.Current.Level}";

    /// <param name="landed">Seconds until the last letter is in its place.</param>
    public void OnComplete(float landed)
    {
        WinDialog? dialog = null;
        var won = GameState.Current;
        if (!run.Won(panel: () => dialog?.ShowPanel())) return;
        WinDialog.CheckUnlock();
        Template.Timer.Schedule(this, 0, () =>
        {
            dialog = DialogController.instance.ShowDialog(DialogType.Win, DialogShow.REPLACE_CURRENT) as WinDialog;
            if (dialog != null) (dialog.Won, dialog.Level) = (won, run);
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
    public LevelPlace Won { get; set; }
    public LevelRun Level { get; set; } = null!;

    public static Dialog Build(Scene scene) => scene.Stage.Add("win dialog").Add<WinDialog>(d => d.enableEscape = false);

    /// <summary>The frontier moves only when its own level is won. Behind the last level the game begins anew.</summary>
    public static void CheckUnlock()
    {
        bool isLastLevel = Prefs.IsLastLevel;
        var next = GameState.Current.Next;
        if (isLastLevel) Prefs.Unlocked = next;
        GameState.Current = next.Exists ? next : default;
    }

    public void ShowPanel()
    {
        var (title, note, go) = Won.Next == LevelPlace.End ? WinPanel.AllDone(LevelPlace.End.Number)
            : (null, Won.EndsPart ? $"{World.All[Won.World].Parts[Won.SubWorld]} is complete!" : null, null);
        WinPanel.Show(Scene, NextClick, title: title, note: note, home: CallHome, link: ("Levels", MenuClick), go: go, after: 0);
    }

    public void NextClick() { if (!Session.IsLoading) Level.Next(); }

    /// <summary>Behind a part's last level the worlds are shown, else the levels.</summary>
    public void MenuClick() { if (!Session.IsLoading) Session.Load(Won.EndsPart ? DishScenes.Worlds : DishScenes.Levels); }

    /// <summary>There is no leaderboard that could take the figure.</summary>
    public void LeaderboardClick()
    {
        Sound.PlayButton();
        Log.Info($"Levels passed: {Utils.GetLeaderboardScore()}");
    }

    public void CallHome() => HomeBtnScript.Home();
}
