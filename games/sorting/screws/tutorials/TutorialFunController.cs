namespace Tessarine.Games.Sorting.Screws;

/// <summary>A set of lessons, shown one after another at fixed points of play.</summary>
public class TutorialFunController : Component
{
    public IReadOnlyList<TutorialBase> tutorials { get; internal set; } = [];
    public int currentIDTut { get; protected set; }
    public TutorialBase? currentTutorial => currentIDTut < tutorials.Count ? tutorials[currentIDTut] : null;
    public GamePlayController Play { get; internal set; } = null!;

    public virtual void Init()
    {
        currentIDTut = 0;
        foreach (var t in tutorials) t.Init(this);
    }

    /// <summary>Begins with the first lesson that may show.</summary>
    public void StartTut()
    {
        for (int i = 0; i < tutorials.Count; i++)
        {
            if (!tutorials[i].IsCanShowTut()) continue;
            currentIDTut = i;
            tutorials[i].StartTut();
            return;
        }
    }

    public virtual void NextTut() => Advance(done: true);
    public virtual void EndTut() { }

    protected void Advance(bool done)
    {
        if (currentTutorial is not { } now || !now.IsCanShowTut() || !now.IsCanEndTut()) return;
        if (done) now.OnEndTut();
        currentIDTut++;
        if (currentTutorial is { } next && next.IsCanShowTut()) next.StartTut();
    }
}

/// <summary>Its lessons are only done when the level is: a retry shows them again.</summary>
public sealed class Tutorial_Level_1 : TutorialFunController
{
    public override void NextTut() => Advance(done: false);
    public override void EndTut()
    {
        if (UseProfile.CurrentLevel > 1) return;
        foreach (var t in tutorials) { t.IsCanEndTut(); t.OnEndTut(); }
    }
}

/// <summary>One lesson: when it may show, how it shows, how it goes.</summary>
public abstract class TutorialBase
{
    protected TutorialFunController controller = null!;
    protected GamePlayController Play => controller.Play;
    string Key => "is_done_tut" + nameTut;

    public abstract string nameTut { get; }

    public virtual void Init(TutorialFunController controller) => this.controller = controller;
    public virtual bool IsCanShowTut() => controller.Session.Progress.GetInt(Key) == 0;
    public abstract void StartTut();
    /// <summary>Takes away what the lesson shows.</summary>
    public abstract bool IsCanEndTut();
    public void OnEndTut() => controller.Session.Progress.Set(Key, 1);
}
