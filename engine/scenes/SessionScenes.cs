namespace Tessarine.Engine;

/// <summary>Scene changes, and what happens when one goes wrong.</summary>
public sealed partial class Session
{
    public const int SplashIndex = 0, HubIndex = 1;
    ScenePage? next;
    string? notice;

    /// <summary>Set by tests: a failing callback throws instead of leading back to the hub.</summary>
    public bool Strict { get; set; }
    public bool IsLoading => next != null;

    /// <summary>
    /// Changes the scene once the running callbacks have finished. A name is looked up in the running game first.
    /// An unknown name leads back to the hub with a notice.
    /// </summary>
    public void Load(string scene, string? game = null)
    {
        next = Program.Scenes.Find(scene, game ?? Scene.Game);
        if (next == null) BackToHub($"unknown scene \"{scene}\"");
    }

    public void Load(int index)
    {
        if (index >= 0 && index < Program.Scenes.Pages.Count) next = Program.Scenes.Pages[index];
        else BackToHub($"unknown scene number {index}");
    }

    /// <summary>The same scene from its start: the ordinary way to the next level.</summary>
    public void Reload() => next = Program.Scenes.Find(Scene.Name, Scene.Game);

    /// <summary>The notice that a failed scene left for the hub, once.</summary>
    public string? TakeNotice() { var n = notice; notice = null; return n; }

    void ChangeScene()
    {
        for (int tries = 0; next is { } page && tries < 3; tries++)
        {
            Guard(Scene.World, Scene.End);
            Store.Hurry();
            // whatever the old scene still asked for on its way out
            next = null;
            // a game that goes on after all has nothing to be sorry for
            if (page.Game != "") notice = null;
            Moved();
            if (page.Game != Scene.Game) visit.Clear();
            Time.SceneLoaded();
            Input.Forget();
            Scene = new(this, page.Game, page.Name);
            Pictures.Game = page.Game;
            Moved();
            try
            {
                page.Build(Scene);
                Scene.Join();
                // nobody sees a scene before all of it has started
                StartAll();
                Log.Info($"Scene changed to: {page.Name}{(page.Game == "" ? "" : $" of {page.Game}")}");
            }
            catch (Exception e) { Failed(Scene.World, e); }
        }
    }

    internal void Failed(SceneObject where, Exception e)
    {
        Log.Error($"{Scene.Name}: {where} failed", e);
        if (Strict) throw new InvalidOperationException($"{Scene.Name}: {where} failed: {e.Message}", e);
        if (Scene.Game != "" && where.Scene == Scene && Scene.World.Alive) BackToHub(null);
    }

    void BackToHub(string? why)
    {
        if (why != null) Log.Error(why);
        notice = "This game could not go on";
        next = Program.Scenes.Pages.Count > HubIndex ? Program.Scenes.Pages[HubIndex] : null;
    }
}
